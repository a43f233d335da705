using Zeza.Engine;

namespace Zeza_Common;

// The player does things in his own order, so what the clues' order or a level's rule names may not be possible yet. Then hints lead to something that is.
public partial class BaseHintManager
{
    // The views that hints have led out of since something was last done: they aren't led in again before. Each has the clue that it was left for, or null if the hint was only the way out.
    readonly Dictionary<Overlay, HintClueObjects?> left = [];
    (int, int, int) leftAt;

    Whereabouts Places => field ??= new(BaseLevelManager);

    /// <summary>A hint, or another one in its place if it would lead nowhere.</summary>
    NextHint PossibleOr(NextHint hint)
    {
        ForgetAfterDeed();
        if (IsPossible(hint)) return hint;
        if (Places.OpenView is not { } view) return InRoom(hint);

        // What was reached last may lie behind what has to come first.
        if (OpenerOf(view) is { } opener && NotYetDone(HintFrom(opener)) is var first && IsPossible(first)) return first;
        var here = HintClueObjects.Find(clue => !clue.IsCompleted && clue.Button.Alive() is { } button && Places.ViewOf(button.Object) == view && IsPossible(clue));
        return here is null ? WayOut() : here;
    }

    NextHint InRoom(NextHint hint)
    {
        if (hint.Clue is null) return hint;
        if (hint.Clue.Button.Alive() is { } button && Places.ViewBehind(button) is { } view && left.GetValueOrDefault(view) is { } instead && IsPossible(instead)) return Away(instead);
        return FirstPossible() is { } clue ? Away(clue) : hint;
    }

    bool IsPossible(NextHint hint) => hint.Clue is { } clue ? IsPossible(clue) : hint.Place is { ShownInScene: true };

    bool IsPossible(HintClueObjects clue)
    {
        if (!CanBeDone(clue)) return false;
        if (clue.Button.Alive() is not { } button) return true;
        if (Places.ViewBehind(button) is { } behind && (behind == Places.OpenView || left.ContainsKey(behind))) return false;
        foreach (var view in Places.ViewsAround(button.Object).TakeWhile(view => view != Places.OpenView))
            if (!view.CanClick || left.ContainsKey(view)) return false;
        if (button.Object.Size == Vec.Zero && BaseLevelManager.AnimationManager.Alive()?.AwaitedTrigger(clue) is { } trigger) return Places.IsThere(trigger.Object);
        return Places.IsThere(button.Object) || Places.IsUnderLid(button.Object);
    }

    /// <summary>Whether a clue's own step can be done now.</summary>
    private protected virtual bool CanBeDone(HintClueObjects clue)
    {
        // Who left in the middle of a step has given the item already, and finds the rest of it there.
        if (clue.HintType == HintType.Inventory && !IsHeld(clue.InventoryObjectUniqueID) && BaseLevelManager.AnimationManager.Alive()?.HasTaken(clue) != true) return false;
        return BaseLevelManager.InventoryObjectManager.Alive()?.Keeps(clue) != true && BaseLevelManager.AnimationManager.Alive()?.Keeps(clue) != true;
    }

    // The clue that a tap on a view's spot selects.
    HintClueObjects? OpenerOf(Overlay view) => view.Spot is { } spot ? HintClueObjects.FindLast(clue => clue.CanClick && clue.Button == spot) : null;

    // In this room or another one in which the player has done something; the ways between rooms only if nothing else is left.
    HintClueObjects? FirstPossible()
    {
        int rooms = HintBGStartIndex.Count - 1;
        for (int next = 0; next < rooms; next++)
            if (FirstPossible((BaseLevelManager.CurrentBGIndex + next) % rooms, isWay: false) is { } clue) return clue;
        return FirstPossible(BaseLevelManager.CurrentBGIndex, isWay: true);
    }

    HintClueObjects? FirstPossible(int room, bool isWay)
    {
        var clues = HintClueObjects.GetRange(HintBGStartIndex[room], HintBGStartIndex[room + 1] - HintBGStartIndex[room]);
        if (room != BaseLevelManager.CurrentBGIndex && !clues.Exists(clue => SaveManager.LevelData.completedHints.Contains(clue.UniqueID))) return null;
        return clues.Find(clue => !clue.IsCompleted && clue.HintType != HintType.Nothing && IsWay(clue) == isWay && IsPossible(clue) && CanBeShown(clue));
    }

    // What is opened on the bar has no button.
    bool CanBeShown(HintClueObjects clue) => clue.HintType != HintType.InnerPanel || clue.Button.Alive() is not null || IsHeld(clue.InventoryObjectUniqueID);

    bool IsWay(HintClueObjects clue) => clue is { HintType: HintType.BG, IsLast: false } && clue.Button.Alive() is { } button && Places.ViewBehind(button) is null;

    void ForgetAfterDeed()
    {
        var now = (SaveManager.LevelData.currentObjectCount, SaveManager.LevelData.customSave.Count, SaveManager.LevelData.completedHints.Count);
        if (now == leftAt) return;
        leftAt = now;
        left.Clear();
    }

    // Asked before the view is closed for it.
    void NoteLeaving(NextHint hint)
    {
        if (Places.OpenView is not { } view) return;
        if (hint.Place is not null && hint.Place == WayOut().Place) left[view] = null;
        else if (hint.Clue?.Button.Alive() is { } button && !Places.ViewsAround(button.Object).Contains(view)) left[view] = hint.Clue;
    }
}
