using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A lock with wheels of numbers or signs, whose combination is found in clues around the level.</summary>
public partial class BaseNumberSolving : LevelPart, IClickable, IFinishesSteps
{
    /// <summary>The key that says in the level's record that the lock is open, or nothing.</summary>
    public string SaveCompleteString = "";

    /// <summary>The wheels, in order.</summary>
    public List<ClickingButton> ObjButtons = [];

    public string SolvingName = ""; // for the level's author

    // Texts by their keys: that a clue is missing, and that the combination is wrong.
    public string KeyClueNotViewed = "";
    public string KeyLockButtonPress = "";

    /// <summary>Tries the combination.</summary>
    public Button LockButton = null!;
    public SceneObject? LockImage;
    public SceneObject? UnlockImage;
    public Button? AutoSolveButton;
    public SceneObject? SideHint;

    /// <summary>The frame whose buttons are shown while the lock can be tried.</summary>
    public SolvingManager? SideSolvingManager;

    /// <summary>For each clue whether the player has read it.</summary>
    public List<bool> NumberOfClues = [];

    /// <summary>The clue of the level's hints that the open lock answers, or -1.</summary>
    public int HintUniqueID = -1;

    /// <summary>Sounds of a wheel (0) and of the lock (1).</summary>
    public AudioManager? AudioManager;

    public SceneEvent OnClueViewed = new();
    public SceneEvent OnSideClueViewed = new();
    public SceneEvent OnCompleted = new();

    // The lock remembers these while the level runs; after a load the level's script tells it again, unless its key says that it is open.
    public bool IsAllCluesViewed { get; set; }
    public bool IsSideHintViewed { get; set; }
    public bool IsCompleted { get; set; }

    public override bool IsLostByLeaving => !IsCompleted && Object.ShownInScene && ObjButtons.Exists(wheel => wheel.thisObjects.currentIndex != 0);

    protected override void OnStarted()
    {
        LockButton.OnClick.Add(OnClickLockButton);
        foreach (var wheel in ObjButtons)
        {
            Bind(wheel, wheel.upButton, wheel.upButtonType);
            Bind(wheel, wheel.downButton, wheel.downButtonType);
        }
        AutoSolveButton.Alive()?.OnClick.Add(AutoSolveSolving);
    }

    void Bind(ClickingButton wheel, Button? button, SolvingButton type) => button.Alive()?.OnClick.Add(() =>
    {
        wheel.OnButtonClick(type);
        OnClickSolvingButton();
        wheel.DoShakeRotation(button!);
    });

    protected override void OnEnabled()
    {
        if (!IsCompleted && BaseLevelManager.IsKeySaved(SaveCompleteString))
        {
            IsCompleted = true;
            OnSolvingClosed();
        }
        foreach (var wheel in ObjButtons) wheel.thisObjects.ShowFirstObject();
        bool canBeTried = IsAllCluesViewed && !IsCompleted;
        SetCanClick(canBeTried);
        if (canBeTried)
        {
            SideSolvingManager.Alive()?.SetCanShowSolvingCanvas(true);
            LockButton.Object.Show();
            LockImage.Alive()?.Show();
            UnlockImage.Alive()?.Hide();
        }
        ShowSideHelp(canBeTried && IsSideHintViewed);
    }

    protected override void OnDisabled() => SideSolvingManager.Alive()?.SetCanShowSolvingCanvas(false);

    void ShowSideHelp(bool value)
    {
        SideHint.Alive()?.Shown = value;
        AutoSolveButton.Alive()?.Object.Shown = value;
    }

    /// <summary>The player has read a clue; with the last one the wheels turn.</summary>
    public void ClueViewed(int index)
    {
        if (index < 0 || index >= NumberOfClues.Count) return;
        NumberOfClues[index] = true;
        if (NumberOfClues.Contains(false)) return;
        IsAllCluesViewed = true;
        SetCanClick(!IsCompleted);
        OnClueViewed.Raise();
    }

    public void SetCanClick(bool value)
    {
        foreach (var wheel in ObjButtons) wheel.canClick = value;
    }

    /// <summary>Gives the player the help at the lock's side that was paid for.</summary>
    public void ShowSideHintClue()
    {
        IsSideHintViewed = true;
        ShowSideHelp(true);
        OnSideClueViewed.Raise();
    }

    /// <summary>Says that clues are missing, as long as they are.</summary>
    public void ShowAlphaText()
    {
        if (!IsAllCluesViewed) BaseLevelManager.ShowAlphaText(KeyClueNotViewed);
    }

    void IClickable.OnClick(PointerEvent e) => ShowAlphaText();

    public void PlayClickSound() => AudioManager.Alive()?.StartPlayingAudio(0);
    public void PlayLockSound() => AudioManager.Alive()?.StartPlayingAudio(1);

    public override IEnumerable<string> Check()
    {
        if (!this.HasClue(HintUniqueID)) yield return $"there is no clue {HintUniqueID}";
        foreach (var wheel in ObjButtons)
            if (wheel.thisObjects is var faces && (faces.winIndex < 0 || faces.winIndex >= faces.objectsToChange.Count))
                yield return $"wheel {ObjButtons.IndexOf(wheel)} has no face {faces.winIndex}";
    }
}
