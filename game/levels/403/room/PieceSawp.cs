namespace Zeza_Common.Zeza_Level_403;

/// <summary>The medals on the chest's lid: any two change places.</summary>
public sealed class PieceSawp : TwoClickSwap
{
    public PieceSawp() => (Layout, moveDuration, TapsHeard) = (SwapLayout.AnyTwo, 1, TapsHeard.ThatChoose);

    protected override bool GlidesWhenSkipped => true;
    protected override float EndSeconds => IsSkipped ? 1 : 0.3f;

    protected override void Celebrate()
    {
        if (IsSkipped) Sound(PuzzleSound.Move);
        base.Celebrate();
    }
}
