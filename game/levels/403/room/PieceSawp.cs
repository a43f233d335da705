namespace Zeza_Common.Zeza_Level_403;

/// <summary>The medals on the chest's lid: any two change places.</summary>
public sealed class PieceSawp : TwoClickSwap
{
    public PieceSawp() => (Layout, moveDuration, AlsoByDrag) = (SwapLayout.AnyTwo, 1, true);

    protected override float EndSeconds => 0.3f;
}
