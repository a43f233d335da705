using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A lock with wheels of numbers or signs, whose combination is found in clues around the level.</summary>
public class BaseNumberSolving : Component, IClickable
{
    public BaseLevelManager BaseLevelManager = null!;

    /// <summary>The key that says in the level's record that the lock is open, or nothing.</summary>
    public string SaveCompleteString = "";

    /// <summary>The wheels, in order.</summary>
    public List<ClickingButton> ObjButtons = [];

    public string SolvingName = "";

    // Texts by their keys: what is missing, and that the combination is wrong.
    public string KeyClueNotViewed = "";
    public string KeyLockButtonPress = "";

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

    public AudioManager? AudioManager;
    public SceneEvent OnClueViewed = new();
    public SceneEvent OnSideClueViewed = new();
    public SceneEvent OnCompleted = new();

    public bool IsAllCluesViewed { get; set; }
    public bool IsSideHintViewed { get; set; }
    public bool IsCompleted { get; set; }

    public void ClueViewed(int index) => throw new NotImplementedException();
    public void ShowSideHintClue() => throw new NotImplementedException();
    public bool CheckShowLock() => throw new NotImplementedException();
    public void OnClickLockButton() => throw new NotImplementedException();
    public void OnClickSolvingButton() => throw new NotImplementedException();
    public void CheckWin() => throw new NotImplementedException();
    public void AutoSolveSolving() => throw new NotImplementedException();
    public void SOLVE() => AutoSolveSolving();
    public void SetCanClick(bool value) => throw new NotImplementedException();
    public void ShowAlphaText() => throw new NotImplementedException();
    public void PlayClickSound() => throw new NotImplementedException();
    public void PlayLockSound() => throw new NotImplementedException();
    public void OnSolvingClosed() => throw new NotImplementedException();
    public void InvokeOnCompleted() => throw new NotImplementedException();

    void IClickable.OnClick(PointerEvent e) => ShowAlphaText();
}
