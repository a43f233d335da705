using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_404;

/// <summary>The nine panes of the X-ray screen, of which neighbours change places.</summary>
public sealed class SwapSolving_404 : TwoClickSwap
{
    public SwapSolving_404() => Layout = SwapLayout.Grid;

    // A tap is also heard while panes move.
    protected override void SetUp()
    {
        foreach (var piece in Pieces) Bind(piece.button, () =>
        {
            if (IsMoving || IsWin) Sound(PuzzleSound.Press);
        });
        base.SetUp();
    }

    // Who skips it sees the panes go where they belong.
    protected override void LayOutSolved()
    {
        var panes = Pieces.ConvertAll(piece => piece.button.Object);
        var from = panes.ConvertAll(pane => pane.At);
        base.LayOutSolved();
        if (!IsSkipped) return;
        foreach (var (pane, start) in panes.Zip(from))
        {
            var home = pane.At;
            pane.At = start;
            pane.MoveLocalTo(home, moveDuration);
        }
    }
}
