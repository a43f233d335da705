using Zeza.Engine;

namespace Zeza_Common;

// What the player can do here with what he holds comes before a new errand: he has the thing in his hand, and somebody may be waiting for it.
public partial class BaseHintManager
{
    NextHint ReadyBefore(NextHint planned)
    {
        if (Places.OpenView is { } view) return LeadsOutOf(view, planned) && FirstReady(use => LiesIn(view, use)) is { } here ? here : planned;
        return NewErrand(planned) is { } errand && FirstReady(IsWorthTheWay) is { } ready && !LiesIn(errand, ready) ? ready : planned;
    }

    bool LeadsOutOf(Overlay view, NextHint planned) =>
        planned.Clue is { } clue ? clue.HintType != HintType.InnerPanel && !LiesIn(view, clue) : planned.Place is not null;

    bool LiesIn(Overlay view, HintClueObjects clue) => clue.Button.Alive() is { } button && Places.ViewsAround(button.Object).Contains(view);

    // The view that a hint leads into, if he has done nothing there yet.
    Overlay? NewErrand(NextHint planned)
    {
        if (planned.Clue?.Button.Alive() is not { } button) return null;
        var view = Places.ViewBehind(button) ?? Places.ViewsAround(button.Object).LastOrDefault();
        return view is null || HintClueObjects.Exists(clue => clue.IsCompleted && LiesIn(view, clue)) ? null : view;
    }

    HintClueObjects? FirstReady(Predicate<HintClueObjects> isMeant)
    {
        int room = BaseLevelManager.CurrentBGIndex;
        for (int i = HintBGStartIndex[room]; i < HintBGStartIndex[room + 1]; i++)
            if (HintClueObjects[i] is { IsCompleted: false } clue && IsUseOfHeld(clue) && isMeant(clue) && IsPossible(clue) && IsWayFree(clue)) return clue;
        return null;
    }

    bool IsUseOfHeld(HintClueObjects clue) => clue.HintType == HintType.Inventory && IsHeld(clue.InventoryObjectUniqueID)
        && BaseLevelManager.InventoryObjectManager.FindInventoryObject(clue.InventoryObjectUniqueID) is { IsAllCollected: true };

    // Where something else is wanted that he can't do yet, he would have to come again.
    bool IsWorthTheWay(HintClueObjects use) => use.Button.Alive() is not { } button || Places.ViewOf(button.Object) is not { } view
        || HintClueObjects.TrueForAll(clue => clue.IsCompleted || clue.HintType == HintType.DirectCollect || IsUseOfHeld(clue) || !LiesIn(view, clue));

    // The panel of a thing on the bar has no spot that could be pointed at.
    bool IsWayFree(HintClueObjects clue)
    {
        if (clue.Button.Alive()?.Object is not { } thing || Places.Towards(thing) is not { } first) return true;
        if (first == thing) return Places.ViewOf(thing) == Places.OpenView;
        return Places.IsThere(first) && (Places.ViewOf(first) != Places.OpenView || Whereabouts.IsFree(first)); // An open view covers what lies in the room.
    }
}
