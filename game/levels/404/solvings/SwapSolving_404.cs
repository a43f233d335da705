namespace Zeza_Common.Zeza_Level_404;

/// <summary>The nine panes of the X-ray screen, of which neighbours change places.</summary>
public sealed class SwapSolving_404 : TwoClickSwap
{
    public SwapSolving_404() => (Layout, TapsHeard) = (SwapLayout.Grid, TapsHeard.All);

    protected override bool CoversLevel => true;
    protected override bool GlidesWhenSkipped => true;
}
