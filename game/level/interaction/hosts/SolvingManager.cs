using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The frame around a solving, a small riddle in the scene: its buttons and its clue pictures.</summary>
public sealed partial class SolvingManager : ActivityHost, ISolvingManager
{
    /// <summary>Its number within the level, from 1 to 10.</summary>
    public int SolvingUniqueID = -1;

    public ValueCountButton SolvingHintText = new();
    public ValueCountButton SolvingSkipText = new();
    public Button? SkipButton;
    public Button? ResetSolvingButton;

    /// <summary>Holds the buttons.</summary>
    public SceneObject SolvingButtonPanel = null!;

    /// <summary>Helps from within the scene.</summary>
    public SceneObject? SolvingSideHint;
    public SceneObject? SolvingCompletionAnimation;

    // Which page of the level's help each hint shows: a scene names it, code may give its number instead.
    public SceneObject? FreeHintPage;
    public SceneObject? PaidHintPage;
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

    internal override ActivityEvents Events => new(OnSolvingReset, OnSolvingSkipped, OnSolvingStop, OnSolvingContinue, OnSolvingCompleted);
    private protected override (SceneEvent, SceneEvent) Pages => (GameManager.OnSolvingStop, GameManager.OnSolvingContinue);
    private protected override int Number => SolvingUniqueID;

    // Its game may speak before the host is ever shown.
    public SolvingManager()
    {
        OnSolvingCompleted.Gate = TakeEnd;
        OnSolvingCompletionAnimation.Gate = () => End < EndState.Telling;
        OnSolvingCompletionAnimation.Add(SolvingCompletionAnimationOn);
        OnSolvingCompleted.Add(OnCompleted);
    }

    /// <summary>The record says that what it frames is won. Pieces that are no longer shown can't say so by themselves.</summary>
    internal bool IsWon => BaseLevelManager.Puzzles.Exists(puzzle => puzzle.Frame == this && BaseLevelManager.IsKeySaved(puzzle.SaveString));

    protected override void OnEnabled()
    {
        if (CanShowSolvingCanvas && !IsWon) ShowSolvingCanvas();
        else HideSolvingCanvas();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Bind(FreeHintButton, SolvingFreeHint);
        Bind(ResetSolvingButton, SolvingReset);
        Bind(PaidHintButton, SolvingPaidHint);
        AddAudioListener();
    }

    public void AddAudioListener() => GiveSound(FreeHintButton, PaidHintButton, SkipButton, ResetSolvingButton);

    public void SetCanShowSolvingCanvas(bool value) => CanShowSolvingCanvas = value;

    /// <summary>Shows the buttons if the solving's view is open. Otherwise they come with it.</summary>
    public void ShowSolvingCanvas()
    {
        if (!Object.ShownInScene) return;
        OnSolvingOpened.Raise();
        SolvingButtonPanel.Show();
        Opened();
    }

    /// <summary>To be bound to the closing of the solving's view: the music stays quiet until then.</summary>
    public void HideSolvingCanvas()
    {
        SolvingButtonPanel.Hide();
        Closed();
    }

    // Some still answer taps by a sound until their end is told.
    private protected override bool IsCoveredWhenWon => false;

    // It may be looked at again, and another one may take its place.
    internal override void PutKeysAway()
    {
        SetCanShowSolvingCanvas(false);
        SolvingButtonPanel.Hide();
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        var pages = this.InScene<SolvingHintPanelManager>()?.SolvingHints ?? [];
        foreach (var page in new[] { FreeHintPage, PaidHintPage })
            if (page is not null && !pages.Contains(page)) yield return $"{page.Name} is no page that helps: it doesn't lie in the part \"pages\" of Level/Clues";
        foreach (int index in new[] { FreeHintPanelIndex, PaidHintPanelIndex })
            if (index >= pages.Count) yield return $"the level has no page {index} that helps, only {pages.Count} of them";
    }

    public void SolvingStop() => Stop();
    public void SolvingContinue() => Continue();

    public void SolvingSkip()
    {
        IsSkipped = true;
        Decide();
        OnSolvingSkipped.Raise();
    }

    public void SolvingReset()
    {
        OnSolvingReset.Raise();
        BlockForAMoment();
    }

    public void HideSolvingBlockCanvas() => Unblock();
}
