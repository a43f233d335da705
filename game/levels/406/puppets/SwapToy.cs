namespace Zeza_Common.Zeza_Level_406.SwapSolving;

/// <summary>Six marionettes on a rail: neighbours change places, until they hang as the playbill says.</summary>
public sealed class SwapToy : TwoClickSwap
{
    public SwapToy() => (onlyMoveX, CanPlay) = (true, false);

    protected override bool CoversLevel => true;
    protected override float EndSeconds => IsSkipped ? 0.5f : 0;
}
