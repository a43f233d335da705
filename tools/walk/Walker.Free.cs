/*
 * Lets the player of a walk with a free seed do one thing after another by his own choice.
 * ActFreely hands the Mind what PossibleDeeds finds in the scene at that moment, each deed with a
 * wish that sorts it and a function that carries it out. The Touch methods do the tapping and
 * dragging, and return false if they can't reach what they need. What a tap teaches about doors is
 * kept in a set and sorts the deeds of later turns.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// A player who sees what can be done, but not what he ought to do next.
internal sealed partial class Walker
{
    readonly Mind? mind = way.FreeSeed is { } seed ? new Mind(seed) : null;

    // What he has found to lead into another room.
    readonly HashSet<string> doors = [];

    void ActFreely(Mind mind)
    {
        lastStray = deeds;
        Rest(mind.Calm);
        int room = Hub.CurrentBGIndex;
        var record = SaveManager.LevelData;
        // Three counts of the level's record in one text, such as "3 2 5 ", taken before the deed;
        // it changes as soon as one of them does.
        var deed = mind.DoOne(PossibleDeeds(), $"{record.currentObjectCount} {record.customSave.Count} {record.completedHints.Count} ");
        if (deed is { Wish: Wish.Die }) throw new Interrupted();
        // Only a tap of unknown use can teach a door. The rest after it gives the room time to
        // change before the two are compared.
        if (deed is not { Wish: Wish.Tap }) return;
        Rest(mind.Calm);
        if (Hub.CurrentBGIndex != room) doors.Add(deed.Name);
    }

    IEnumerable<Deed> PossibleDeeds()
    {
        bool plays = OpenHiddenGame is not null || OpenGame(covering: true) is not null || SolvingToSkip is not null;
        yield return new Deed(plays ? Wish.Play : Wish.Ask, "go on", () =>
        {
            Rest(Calm);
            GoOn();
            return true;
        });
        // Does nothing itself: ActFreely throws Interrupted when this one is chosen.
        yield return new Deed(Wish.Die, "die", () => true);

        var slots = now.Stage.Find.All<InventorySlot>().Where(slot => slot.IsOnBar && slot.CurrentCount > 0).ToList();
        var pieces = Hub.InventoryObjectManager.InventoryObject.SelectMany(kind => kind.Collectables)
            .Where(piece => piece is { CanClick: true, IsCollected: false }).Select(piece => piece.TriggerButton.Alive()?.Object).OfType<SceneObject>().ToHashSet();
        // A step that needs an item counts only while that item is on the bar, unless a click does
        // it too. A null slot means that a tap is enough, and the set merges steps with the same
        // place and slot.
        var steps = (from animation in Hub.AnimationManager.Animations
                     from step in animation.AnimationTypes
                     let place = animation.PlaceOf(step).Alive()
                     let slot = step.CanDragDrop ? slots.Find(slot => slot.InventoryObject.UniqueID == step.InventoryUniqueID) : null
                     where !step.IsDone && place is not null && (step.CanClick || slot is not null)
                     select (Place: place.Object, Slot: slot)).ToHashSet();
        var views = Hub.ZoomShotManager.ZoomShots.Concat<Overlay>(Hub.InnerPanelManager.InnerPanels).Where(view => view.Spot.Alive() is not null).ToLookup(view => view.Spot!.Object);

        foreach (var button in now.Stage.Find.All<Button>())
            yield return new Deed(WishFor(button.Object), button.Object.Path, () => Touch(button));
        // Steps without a slot are left out here; their places are among the buttons above, where
        // WishFor finds them.
        foreach (var (place, slot) in steps)
            if (slot is not null) yield return new Deed(Wish.Use, $"{slot.InventoryObject.Name} on {place.Path}", () => Touch(slot, place));
        foreach (var slot in slots)
            if (slot.InventoryObject.HasInnerPanel) yield return new Deed(Wish.Look, slot.InventoryObject.Name, () => Touch(slot, null));

        // The first match wins. What opens a view is worth a look only while something in it can
        // be taken or worked; after that it counts as a way out or a plain tap.
        Wish WishFor(SceneObject thing) =>
            pieces.Contains(thing) ? Wish.Take
            : steps.Contains((thing, null)) ? Wish.Work
            : views[thing].Any(view => pieces.Any(piece => piece.IsBelow(view.View)) || steps.Any(step => step.Place.IsBelow(view.View))) ? Wish.Look
            : doors.Contains(thing.Path) || IsWayOut(thing) ? Wish.Leave
            : Wish.Tap;
    }

    bool IsWayOut(SceneObject thing) =>
        thing == Hub.ZoomShotManager.ZoomShotFramePanel.closeButton.Object || thing == Hub.InnerPanelManager.InnerPanelFrame.closeButton.Object
        || Array.Exists(hosted, game => game.Close.Alive()?.Object == thing || game.Reset.Alive()?.Object == thing);

    bool Touch(Button button)
    {
        if (!now.TryTap(button)) return false;
        Note($"free: tap {button.Object.Path}");
        return true;
    }

    /// <summary>Drags an item from the bar to a place, or as near to it as he can, or only taps it.</summary>
    bool Touch(InventorySlot slot, SceneObject? place)
    {
        // A place in a closed view can't be reached, so the item goes to what opens that view. If
        // that is out of reach too, he gives up before the bar is moved.
        if (place is not null && now.Finder.Reach(place) is null) place = SpotOf(place);
        if (place is not null && now.Finder.Reach(place) is null) return false;
        // The bar has to show the slot first, and a few frames have to pass, before its position
        // is asked for.
        Hub.InventoryManager.Alive()?.ShowSlot(slot);
        Player.Play(Glance);
        if (now.Finder.Reach(slot.Object) is not { } from) return false;
        Note($"free: {slot.InventoryObject.Name}{(place is null ? "" : $" on {place.Path}")}");
        if (place is null) Player.Tap(from);
        else if (now.Finder.Reach(place) is { } to) Drag(from, to, fromBar: true);
        return true;
    }

    /// <summary>What opens the closed view in which something lies: a spot in the room, or an item on the bar.</summary>
    SceneObject SpotOf(SceneObject place)
    {
        if (Hub.ZoomShotManager.ZoomShots.Find(shot => place.IsBelow(shot.View)) is { } closeUp) return closeUp.TriggerButton.Object;
        if (Hub.InnerPanelManager.InnerPanels.Find(panel => place.IsBelow(panel.View)) is not { } inner) return place;
        // A panel without a living spot is opened by an item, found by the panel's ID. If there is
        // none, the place comes back as it was, and Touch fails on it.
        return inner.Spot.Alive()?.Object
            ?? Hub.InventoryObjectManager.InventoryObject.Find(kind => kind.HasInnerPanel && kind.InnerPanelIDToOpen == inner.UniqueID)?.InventorySlot.Object ?? place;
    }
}
