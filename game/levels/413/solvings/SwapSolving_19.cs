using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_413.solving1;

/// <summary>The four carved listeners of the right dish: any two change places, once the lines between them and their mountains can be seen.</summary>
public sealed class SwapSolving_19 : TwoClickSwap
{
    public SwapSolving_19() => (Layout, moveDuration, SelectedScale, TapsHeard) = (SwapLayout.AnyTwo, 1, 1.5f, TapsHeard.AllUncovered);

    protected override bool CoversLevel => true;
    protected override (float Before, float After) Rests => (0.45f, 0.35f);
    protected override float EndSeconds => 1.5f;

    // The second one grows, too, and none can be tapped while one does.
    protected override void Chosen(SwapPiece piece)
    {
        if (piece == Selected) KeepHandsOff(Rests.Before);
        else Spotlight.Resize(piece.button.Object, SelectedScale);
    }

    protected override void Swapped(SwapPiece first, SwapPiece other) => Spotlight.Resize(other.button.Object, 1);

    // Nobody leaves them before the level has heard that they stand right.
    protected override void Celebrate()
    {
        base.Celebrate();
        BaseLevelManager.SetFullScreenCanvasState(true);
    }

    protected override void Win()
    {
        BaseLevelManager.SetFullScreenCanvasState(false);
        base.Win();
    }

    // For scenes to bind.
    public void OnClueViewed()
    {
        CanPlay = true;
        (Frame as SolvingManager)?.SetCanShowSolvingCanvas(true);
    }

    public void buttonpress(SceneObject clickobj) => clickobj.ScaleTo(0.9f, 0.15f);
    public void ShowAlphaText() { }
    public void PlayClickSound() { }
    public void OnCompleted() { }
}
