/*
 * Takes the lock from a try to its open state. A press on LockButton reaches CheckWin only once
 * the clues are read; a right combination is recorded at once, and a second later
 * InvokeOnCompleted raises the events and hides the lock. IsCompleted keeps this from running
 * twice.
 */
using Zeza.Engine;

namespace Zeza_Common;

// Trying the lock, and what happens when it opens.
public partial class BaseNumberSolving
{
    string Step => $"Lock {Object.Path}";

    public void OnClickSolvingButton()
    {
        if (IsAllCluesViewed) PlayClickSound();
        LookHere();
        ShowAlphaText();
    }

    /// <summary>Whether every wheel shows its right face.</summary>
    public bool CheckShowLock() => ObjButtons.TrueForAll(wheel => wheel.thisObjects.CheckCorrect());

    public void OnClickLockButton()
    {
        PlayLockSound();
        if (!IsAllCluesViewed || IsCompleted) BaseLevelManager.ShowAlphaText(KeyClueNotViewed);
        else CheckWin();
    }

    public void CheckWin()
    {
        if (IsCompleted) return;
        // A lock without wheels counts as right, since TrueForAll holds for an empty list.
        if (!CheckShowLock())
        {
            BaseLevelManager.ShowAlphaText(KeyLockButtonPress);
            return;
        }
        IsCompleted = true;
        BaseLevelManager.SetFullScreenCanvasState(true);
        SetCanClick(false);
        LockButton.OnClick.RemoveAll();
        LockImage.Alive()?.Hide();
        UnlockImage.Alive()?.Show();
        if (HintUniqueID != -1) BaseLevelManager.BaseHintManager.Alive()?.OnHintObjectSolved(HintUniqueID);
        // Begun before the save and ended only after TellEnd, so the step stays under way until
        // the events have been raised.
        BaseLevelManager.UnderWay.Begin(Step, 0);
        BaseLevelManager.Save();
        BaseLevelManager.AddCustomStringToSaveData(SaveCompleteString);
        After(1, InvokeOnCompleted);
    }

    public void InvokeOnCompleted()
    {
        BaseLevelManager.SetFullScreenCanvasState(false);
        TellEnd();
        BaseLevelManager.UnderWay.End(Step, 0);
        OnSolvingClosed();
    }

    void TellEnd()
    {
        OnCompleted.Raise();
        SideSolvingManager.Alive()?.OnSolvingCompleted.Raise();
    }

    void IFinishesSteps.TellFinishes(StepsUnderWay steps) => steps.Finishes(Step, (_, _) => TellEnd());

    /// <summary>
    /// OnEnabled also calls this for a lock that was saved as open, so it only hides things and
    /// raises no OnCompleted.
    /// </summary>
    public void OnSolvingClosed()
    {
        SideSolvingManager.Alive()?.SetCanShowSolvingCanvas(false);
        LockButton.OnClick.RemoveAll();
        LockButton.Object.Hide();
        LockImage.Alive()?.Hide();
        UnlockImage.Alive()?.Hide();
        SideHint.Alive()?.Hide();
    }

    /// <summary>Opens the lock at once, for who has the help at its side.</summary>
    public void AutoSolveSolving()
    {
        if (IsCompleted) return;
        OnClickSolvingButton();
        foreach (var wheel in ObjButtons) wheel.thisObjects.SetToCorrectObject();
        // CheckWin doesn't ask for the clues, so this opens the lock even if some are unread.
        CheckWin();
    }

    public void SOLVE() => AutoSolveSolving();
}
