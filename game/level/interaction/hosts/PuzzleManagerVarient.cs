/*
 * Turns button clicks into events and hint views, without the states, gates and rewards of
 * PuzzleManager. Reset and skip are passed straight on to whoever listens to their events. Opening
 * a hint raises OnPuzzleStop and closing it raises OnPuzzleContinue, so listeners can hold the
 * puzzle still in between. Completion is only logged.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A smaller frame for puzzles that need hints, reset, skip and a video only; nothing in it is paid for.</summary>
/// <remarks>Only scenes from outside this repository have it.</remarks>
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

    protected override void OnStarted()
    {
        PuzzleResetButton.OnClick.Add(OnPuzzleReset.Raise);
        PuzzleSkipButton.OnClick.Add(OnPuzzleSkip.Raise);
        FreeHintButton.OnClick.Add(openFreeHint);
        PaidHintButton.OnClick.Add(openPaidHint);
        PuzzleHintCloseButton.OnClick.Add(PuzzleHintClose);
        WalkThroughButton.OnClick.Add(openWalkThrough);
    }

    public void openFreeHint() => OpenHint(FreeHint);
    public void openPaidHint() => OpenHint(PaidHint);

    /// <summary>
    /// Both hints share one parent, which has to be shown along with either of them.
    /// </summary>
    void OpenHint(SceneObject hint)
    {
        PuzzleHintParent.Show();
        hint.Show();
        OnPuzzleStop.Raise();
    }

    /// <summary>
    /// Doesn't ask which hint was open: it hides both, then the parent, and lets the puzzle go on
    /// only afterwards.
    /// </summary>
    public void PuzzleHintClose()
    {
        PaidHint.Hide();
        FreeHint.Hide();
        PuzzleHintParent.Hide();
        OnPuzzleContinue.Raise();
    }

    public void openWalkThrough() => Stage.Device.OpenLink(walkThrougLink);
    public void PuzzleContinue() => OnPuzzleContinue.Raise();
    public void OnPuzzleCompleted() => Log.Info("Puzzle completed");

    public override IEnumerable<string> Check()
    {
        // The fields are declared as never null, but a scene can leave them empty, and OnStarted
        // uses each of these six without asking. Hence the nullable array.
        Button?[] buttons = [PuzzleResetButton, PuzzleSkipButton, FreeHintButton, PaidHintButton, PuzzleHintCloseButton, WalkThroughButton];
        if (buttons.Contains(null)) yield return "all its buttons must be there, except for BackButton";
    }
}
