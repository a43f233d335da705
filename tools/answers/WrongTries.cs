/*
 * Finds, for each inventory item, the likeliest wrong places that have no answer for it, until the
 * item would have enough lines of its own. Missing works item by item: it sets aside the things
 * that take the item, ranks the others with Likely and subtracts what is already answered. Lines
 * then turns this round and groups the items by place, the places with the most items first.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>Where a sensible player tries an item in vain: on what takes other items, or can be moved, first of all in the rooms where it is found and used.</summary>
internal sealed class WrongTries(WrittenScene scene, BaseLevelManager hub)
{
    const int Enough = 3;

    /// <summary>
    /// Requiring a controller here is what lets PlaceOf do without a null check.
    /// </summary>
    readonly List<Animations> things = [.. scene.All<Animations>().Where(thing => thing is { Name: not "", AnimationsControllerScript: not null }
        && thing.AnimationTypes.Exists(step => step.AnimationTriggerType is AnimationTriggerType.DragDrop or AnimationTriggerType.Clicking))];

    readonly List<ItemAnswer> answers = [.. scene.All<ItemAnswers>().Where(all => all.Get<BaseHiddenObjectManager>() is null).SelectMany(all => all.Answers)];

    /// <summary>One for each place, since one line can answer several items there.</summary>
    public IEnumerable<string> Lines =>
        from item in scene.All<InventoryObjects>()
        from place in Missing(item)
        group item by place into refused
        orderby refused.Count() descending
        select $"{refused.Key.Name} {Answers.Named(PlaceOf(refused.Key))}: {string.Join(", ", refused.Select(item => $"{item.Name} {item.UniqueID}"))}";

    IEnumerable<Animations> Missing(InventoryObjects item)
    {
        var wanted = things.Where(thing => Takes(thing, item)).ToList();
        // Rooms where the item is used, then those where its pieces are found; a piece without a
        // trigger button gives -1.
        int[] rooms = [.. wanted.Select(thing => RoomOf(PlaceOf(thing))), .. item.Collectables.Select(piece => piece.TriggerButton is { } there ? RoomOf(there.Object) : -1)];
        var wrong = things.Except(wanted).OrderByDescending(thing => Likely(thing, rooms)).ToList();
        // Counts the wrong places that answer this item, and the answers that name it for use on
        // other items.
        int own = wrong.Count(thing => IsAnswered(item, thing)) + answers.Count(answer => answer.Items.Contains(item.UniqueID) && answer.OnItems.Count > 0);
        // With one line of its own, an item gets up to two places; with three or more, Take gets 0
        // or less and yields none.
        return wrong.Where(thing => !IsAnswered(item, thing)).Take(Enough - own);
    }

    static SceneObject PlaceOf(Animations thing) => thing.AnimationsControllerScript!.Object;

    static bool Takes(Animations thing, InventoryObjects item) =>
        thing.AnimationTypes.Exists(step => step.AnimationTriggerType == AnimationTriggerType.DragDrop && step.InventoryUniqueID == item.UniqueID);

    /// <summary>
    /// The room weighs 2 and taking some item 1, so a thing to click in the right room (2) comes
    /// before one that takes items elsewhere (1).
    /// </summary>
    int Likely(Animations thing, int[] rooms) =>
        (thing.AnimationTypes.Exists(step => step.AnimationTriggerType == AnimationTriggerType.DragDrop) ? 1 : 0) + (rooms.Contains(RoomOf(PlaceOf(thing))) ? 2 : 0);

    /// <summary>
    /// FindIndex gives -1 where nothing matches, so the larger is the index that was found. A zoom
    /// shot counts as the same room as the background with its index.
    /// </summary>
    int RoomOf(SceneObject place) => Math.Max(hub.BGs.FindIndex(place.IsBelow), hub.ZoomShots.FindIndex(place.IsBelow));

    /// <summary>
    /// An answer without items holds for any item.
    /// </summary>
    bool IsAnswered(InventoryObjects item, Animations thing) =>
        answers.Exists(answer => (answer.Items.Count == 0 || answer.Items.Contains(item.UniqueID))
            && answer.On.Exists(on => on.IsBelow(PlaceOf(thing)) || PlaceOf(thing).IsBelow(on)));
}
