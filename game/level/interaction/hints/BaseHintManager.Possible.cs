using Zeza.Engine;

namespace Zeza_Common;

// What the player can do now: a clue's step may need something that he hasn't got, or lie where he can't go yet.
public partial class BaseHintManager
{
    Whereabouts Places => field ??= new(BaseLevelManager);

    bool IsPossible(NextHint hint) => hint.Clue is { } clue ? IsPossible(clue) : hint.Place is { ShownInScene: true };

    bool IsPossible(HintClueObjects clue)
    {
        if (!CanBeDone(clue) || !IsTakerThere(clue)) return false;
        if (clue.Button.Alive() is { } button) return CanBeReached(button) && CanBeTapped(clue, button.Object);
        return clue.HintType != HintType.InnerPanel || IsHeld(clue.InventoryObjectUniqueID); // What is opened on the bar has no button.
    }

    /// <summary>Whether everything else that a clue's step needs is there.</summary>
    private protected virtual bool CanBeDone(HintClueObjects clue)
    {
        var (items, steps) = (BaseLevelManager.InventoryObjectManager, BaseLevelManager.AnimationManager);
        if (items.Keeps(clue) || steps.Keeps(clue) || LacksPiece(clue)) return false;

        // Who left in the middle of a step has given the item already, and finds the rest of it there.
        return clue.HintType != HintType.Inventory || IsHeld(clue.InventoryObjectUniqueID) || steps.HasTaken(clue);
    }

    // The clue's spot may only mark the place of what takes the thing, such as a fire that isn't lit yet.
    bool IsTakerThere(HintClueObjects clue) => BaseLevelManager.AnimationManager.TakerFor(clue) is not { } taker || Places.IsThere(taker.Object);

    // A game is played with what is put in its place first.
    bool LacksPiece(HintClueObjects clue) => clue.HintType == HintType.Solving && clue.Button.Alive() is { } place
        && HintClueObjects.Exists(piece => piece is { HintType: HintType.Inventory, IsCompleted: false } && piece.Button == place);

    bool CanBeReached(Button button)
    {
        if (Places.ViewBehind(button) is { } behind && (behind == Places.OpenView || deadEnds.Contains(behind))) return false;
        foreach (var view in Places.ViewsAround(button.Object))
        {
            if (view == Places.OpenView) break;
            if (!view.CanClick || deadEnds.Contains(view) || IsOpenedOnTheBar(view)) return false;
        }
        return true;
    }

    // What lies in a thing of the bar comes after that thing's own clue.
    bool IsOpenedOnTheBar(Overlay view) => view.Spot is null && view is InnerPanels
        && BaseLevelManager.InventoryObjectManager.InventoryObject.Exists(kind => kind.HasInnerPanel && kind.InnerPanelIDToOpen == view.UniqueID);

    bool CanBeTapped(HintClueObjects clue, SceneObject thing)
    {
        // Without a size it only marks the place of what is really tapped.
        if (thing.Size == Vec.Zero && BaseLevelManager.AnimationManager.AwaitedTrigger(clue) is { } trigger) return Places.IsThere(trigger.Object);
        return Places.IsThere(thing) ? clue.HintType == HintType.Inventory || !Places.IsCovered(thing) : Places.IsUnderLid(thing);
    }
}
