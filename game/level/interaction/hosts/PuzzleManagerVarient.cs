using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A smaller frame for puzzles that need hints, reset, skip and a video only; nothing in it is paid for.</summary>
public sealed class PuzzleManagerVarient : Component
{
    public Button PuzzleResetButton = null!;
    public Button PuzzleSkipButton = null!;
    public Button FreeHintButton = null!;
    public Button PaidHintButton = null!;
    public Button PuzzleHintCloseButton = null!;
    public Button WalkThroughButton = null!;
    public Button? BackButton;
    public Label? PaidHitCountText;
    public Label? WalkThroughCountText;
    public string walkThrougLink = "";
    public SceneObject FreeHint = null!;
    public SceneObject PaidHint = null!;
    public SceneObject PuzzleHintParent = null!;
    public SceneEvent OnPuzzleReset = new();
    public SceneEvent OnPuzzleSkip = new();
    public SceneEvent OnPuzzleStop = new();
    public SceneEvent OnPuzzleContinue = new();

    public void openFreeHint() => throw new NotImplementedException();
    public void openPaidHint() => throw new NotImplementedException();
    public void PuzzleHintClose() => throw new NotImplementedException();
    public void openWalkThrough() => throw new NotImplementedException();
    public void PuzzleContinue() => throw new NotImplementedException();
    public void OnPuzzleCompleted() => throw new NotImplementedException();
}
