using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The frame around a solving, a small riddle in the scene: its buttons and its clue pictures.</summary>
public sealed class SolvingManager : ActivityHost, ISolvingManager
{
    /// <summary>Its number within the level, from 1 to 10.</summary>
    public int SolvingUniqueID = -1;

    public ValueCountButton SolvingHintText = new();
    public ValueCountButton SolvingSkipText = new();
    public Button? FreeHintButton;
    public Button? PaidHintButton;
    public Button? SkipButton;
    public Button? ResetSolvingButton;

    /// <summary>Holds the buttons.</summary>
    public SceneObject SolvingButtonPanel = null!;

    /// <summary>Helps from within the scene.</summary>
    public SceneObject? SolvingSideHint;
    public SceneObject? SolvingCompletionAnimation;

    // Which picture of the level's hint panel each hint shows.
    public int FreeHintPanelIndex = -1;
    public int PaidHintPanelIndex = -1;

    // The solving itself raises OnSolvingCompleted and OnSolvingCompletionAnimation; the others tell it what its frame does.
    public SceneEvent OnSolvingOpened = new();
    public SceneEvent OnSolvingSkipped = new();
    public SceneEvent OnSolvingSideHint = new();
    public SceneEvent OnSolvingPaidHint = new();
    public SceneEvent OnSolvingFreeHint = new();
    public SceneEvent OnSolvingReset = new();
    public SceneEvent OnSolvingCompleted = new();
    public SceneEvent OnSolvingCompletionAnimation = new();
    public SceneEvent OnSolvingStop = new();
    public SceneEvent OnSolvingContinue = new();

    /// <summary>Whether the buttons appear when the host is shown.</summary>
    public bool CanShowSolvingCanvas;

    public void ShowSolvingCanvas() => throw new NotImplementedException();
    public void HideSolvingCanvas() => throw new NotImplementedException();
    public void SetCanShowSolvingCanvas(bool value) => CanShowSolvingCanvas = value;
    public void SolvingSkip() => throw new NotImplementedException();
    public void SolvingStop() => throw new NotImplementedException();
    public void SolvingContinue() => throw new NotImplementedException();
    public void SolvingFreeHint() => throw new NotImplementedException();
    public void SolvingPaidHint() => throw new NotImplementedException();
    public void ShowSolvingPaidHint() => throw new NotImplementedException();
    public void ShowSolvingSideHint() => throw new NotImplementedException();
    public void SolvingCloseHintPanel() => throw new NotImplementedException();
    public void SolvingReset() => throw new NotImplementedException();
    public void HideSolvingBlockCanvas() => throw new NotImplementedException();
    public void SolvingCompletionAnimationOn() => throw new NotImplementedException();
    public void SolvingAfterAnimationCompletion() => throw new NotImplementedException();
    public void SolvingCompleted() => throw new NotImplementedException();
}
