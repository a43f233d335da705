using Zeza.Engine;

namespace Zeza_Common;

// What has been done, and what has been paid for.
public partial class BaseHintManager
{
    /// <summary>Marks what the level's record says is done; levels set their own rules' flags after it.</summary>
    public virtual void LoadFromSaveData()
    {
        foreach (int id in SaveManager.LevelData.completedHints) CompleteGroup(id);
        foreach (int id in SaveManager.LevelData.closedHints) GetHintClueObject(id)?.IsClose = true;
        foreach (var link in SaveManager.LevelData.linkedHints) GetHintClueObject(link.key)?.NextHintID = link.value;
    }

    /// <summary>Lets a clue count as that of the open view.</summary>
    public void SelectClue(int hintUniqueID) => SelectedHint = GetHintClueObject(hintUniqueID);

    /// <summary>Changes which clue comes next in a clue's view, and saves it.</summary>
    public void LinkClue(int hintUniqueID, int nextHintID)
    {
        if (GetHintClueObject(hintUniqueID) is not { } clue || clue.NextHintID == nextHintID) return;
        clue.NextHintID = nextHintID;
        SaveManager.LevelData.linkedHints.RemoveAll(link => link.key == hintUniqueID);
        SaveManager.LevelData.linkedHints.Add(new() { key = hintUniqueID, value = nextHintID });
        BaseLevelManager.Save();
    }

    internal static bool IsLinked(int hintUniqueID) => SaveManager.LevelData.linkedHints.Exists(link => link.key == hintUniqueID);

    /// <summary>Nothing is left to do in a clue's view; saves it.</summary>
    public void CloseClue(int hintUniqueID)
    {
        if (GetHintClueObject(hintUniqueID) is not { IsClose: false } clue) return;
        clue.IsClose = true;
        SaveManager.LevelData.closedHints.Add(hintUniqueID);
        BaseLevelManager.Save();
    }

    void CompleteGroup(int id)
    {
        foreach (int member in GetHintClueObject(id)?.OrderIDs ?? []) GetHintClueObject(member)?.IsCompleted = true;
    }

    /// <summary>The player did a clue's step, or something else reports it as done.</summary>
    public void OnHintObjectClicked(HintClueObjects hintClue)
    {
        if (!hintClue.CanClick) return;
        HideHintGameObject();
        SelectedHint = hintClue;
        if (hintClue.IsLast) CompleteGivenHints(hintClue.UniqueID);
        OnObjectHintCompleted(hintClue);
    }

    /// <summary>For the level's own rules.</summary>
    public virtual void OnObjectHintCompleted(HintClueObjects hintClue) { }

    public virtual void OnHintObjectAnimation(int hintUniqueID) => Report(hintUniqueID);
    public virtual void OnHintObjectInnerPanel(int hintUniqueID) => Report(hintUniqueID);
    public virtual void OnHintObjectSolved(int hintUniqueID) => Report(hintUniqueID);

    void Report(int id)
    {
        if (GetHintClueObject(id) is { } clue) OnHintObjectClicked(clue);
    }

    /// <summary>Completes a clue with all of its group, and saves it.</summary>
    public void CompleteGivenHints(int hintUniqueID)
    {
        CompleteGroup(hintUniqueID);
        AddCompletedHints(hintUniqueID);
    }

    public void AddCompletedHints(int hintID)
    {
        var completed = SaveManager.LevelData.completedHints;
        if (completed.Contains(hintID)) return;
        completed.Add(hintID);
        BaseLevelManager.Save();
    }

    public override void AddShownHints(int hintID)
    {
        var levels = SaveManager.LevelHintData.JSONShownHint;
        if (GetSaveHintIndex(BaseLevelManager.CurrentLevelName) is >= 0 and var index)
        {
            if (levels[index].values.Contains(hintID)) return;
            levels[index].values.Add(hintID);
        }
        else levels.Add(new JSONHint { key = BaseLevelManager.CurrentLevelName, values = [hintID] });
        SaveManager.SaveHintData(BaseLevelManager.GetFolderName());
    }

    /// <summary>The place of a level in the chapter's record of hints, or -1.</summary>
    public int GetSaveHintIndex(string levelName) => SaveManager.LevelHintData.JSONShownHint.FindIndex(level => level.key == levelName);

    /// <summary>The player leaves a view, which is still open: hints begin at the background again.</summary>
    public virtual void OnCloseButtonClicked() => LeaveView(null);

    private protected void LeaveView(HintClueObjects? outer)
    {
        HideHintGameObject();
        SelectedHint = outer;
        IsShowingHint = IsRedirect = false;
    }
}
