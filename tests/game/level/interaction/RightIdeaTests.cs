/*
 * Checks that an item dropped on the button of a close-up flies on to the lock inside, and that it
 * stays on the bar whenever the aim is unclear or the player steps in. AtShelf opens the shelf
 * with the given items; a drop on "to-chest" then opens the chest, and the flight takes place
 * during the next 1.2 seconds. Tests interrupt it at 0.6 or 0.7 seconds, when it is under way.
 */
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>What is let go on the way to its place goes on there by itself, but only if nothing else can be meant.</summary>
public sealed class RightIdeaTests
{
    /// <summary>
    /// The first two are kinds of items, the others numbers of animations; all must agree with the
    /// scene in ItemLevel.
    /// </summary>
    const int A = 10, Coin = 1, Lock = 6, SecondLock = 7, Slit = 8;

    /// <summary>
    /// A canvas point clear of the things in the room and in the chest, so a tap there is only a
    /// tap.
    /// </summary>
    static readonly Vec Nowhere = new(0, 200);

    /// <summary>
    /// Does nothing with a drop. That it is a drop target at all is enough to make the aim unclear.
    /// </summary>
    sealed class AsksForAll : Component, IDropTarget
    {
        void IDropTarget.OnDrop(PointerEvent e) { }
    }

    /// <summary>A chest on a shelf, whose lock takes A and whose slit takes coins.</summary>
    static ItemLevel AtShelf(params int[] held)
    {
        var level = new ItemLevel();
        level.Give(held);
        level.Tap("to-shelf");
        // Lets the shelf open, so that "to-chest" can be reached.
        level.Play(0.6f);
        return level;
    }

    static bool IsDone(ItemLevel level, int animation) => level.Hub.AnimationManager.FindAnimations(animation)!.AnimationTypes[0].IsDone;

    [Fact]
    public void A_thing_goes_on_to_the_one_place_that_wants_it()
    {
        using var level = AtShelf(A, Coin);
        // The second coin has to be piece 1, because AtShelf has given piece 0.
        level.Items.AddInventoryObjectToSlot(Coin, 1);
        level.Drop(A, "to-chest");
        var item = level.Slot(A).InventoryItemQueue[0].Object;
        var start = item.CanvasAt;
        level.Play(0.8f);
        // After 0.8 seconds the item is seen on its way, more than 20 from where it started, and
        // the lock is not yet done.
        Assert.AllTrue(level.Thing("chest").Shown, item.Shown, !IsDone(level, Lock), Vec.Distance(item.CanvasAt, start) > 20);
        level.Play(0.4f);
        Assert.AllTrue(IsDone(level, Lock), level.OnBar == "Coinx2", !level.Bar.IsDragging, !level.Hub.AlphaTextManager!.IsShowingText);

        // One piece of several goes; the next one is the player's turn.
        level.Hub.ZoomShotManager.CloseCurrentZoomShot(false);
        level.Play(0.6f);
        // The slit's second step wants a coin too, but only one coin goes by itself and the other
        // stays on the bar.
        level.Drop(Coin, "to-chest");
        level.Play(3);
        Assert.AllTrue(IsDone(level, Slit), level.OnBar == "Coin", !level.Bar.IsDragging);
    }

    [Fact]
    public void Nothing_goes_by_itself_where_the_player_may_mean_something_else()
    {
        foreach (var (when, prepare, on, meanwhile, says) in new (string, Action<ItemLevel>, string, Action<ItemLevel>?, string)[]
        {
            ("two places want it", level => level.Hub.AnimationManager.FindAnimations(SecondLock)!.AnimationTypes[0].InventoryUniqueID = A, "to-chest", null, "Level_Closer"),
            ("something else asks for it, if only to refuse it", level => level.Thing("second-lock").Add<AsksForAll>(), "to-chest", null, "Level_Closer"),
            ("it can't be taken yet", level => level.Hub.AnimationManager.SetCanDragDrop(Lock, 0, false), "to-chest", null, "Level_Closer"),
            ("something lies before the place", level => level.Thing("lid").Show(), "to-chest", null, "Level_Closer"),
            ("the place is one view further in", level => level.Hub.ZoomShotManager.CloseCurrentZoomShot(false), "to-shelf", null, "Level_Closer"),
            ("he taps while the view opens", _ => { }, "to-chest", level => new Headless(level.Stage).Tap(Nowhere), ""),
            ("he taps while it is on its way", _ => { }, "to-chest", level => { level.Play(0.6f); new Headless(level.Stage).Tap(Nowhere); }, ""),
            ("he leaves", _ => { }, "to-chest", level => { level.Play(0.6f); level.Hub.ZoomShotManager.CloseCurrentZoomShot(); }, ""),
            ("a cut-scene takes the bar away", _ => { }, "to-chest", level => { level.Play(0.7f); level.Bar.Object.Hide(); level.Play(1); level.Bar.Object.Show(); }, ""),
            ("his game is killed", _ => { }, "to-chest", level => { level.Play(0.7f); level.KillAndOpen(); }, ""),
        })
        {
            // Each case gets a level of its own, since the one before leaves its view open or its
            // steps changed.
            using var level = AtShelf(A);
            prepare(level);
            level.Drop(A, on);
            meanwhile?.Invoke(level);
            // Longer than the 1.2 seconds a whole flight needs, so a flight wrongly begun would
            // have ended in the lock.
            level.Play(2);
            // The name of the case stands on both sides only to appear in the failure message. The
            // text "Level_Closer" is expected where no flight begins, and none where one is broken
            // off.
            Assert.Equal((when, says, "A", false), (when, level.Hub.AlphaTextManager!.IsShowingText ? level.Hub.AlphaTextManager.AlphaText.LocalizationKey : "", level.OnBar, IsDone(level, Lock)));
            Assert.NoneTrue(level.Bar.IsDragging, level.Slot(A).InventoryItemQueue[0].Object.Shown, !level.Slot(A).InventoryObjectImage.Object.ShownInScene);
        }
    }

    [Fact]
    public void What_he_taps_or_pulls_meanwhile_is_done_at_once()
    {
        using var level = AtShelf(A, Coin);
        level.Drop(A, "to-chest");
        level.Play(0.7f);
        // Another drag ends the flight: the coin is used, A is back on the bar and can be dropped
        // by hand later.
        level.Drop(Coin, "slit");
        Assert.AllTrue(IsDone(level, Slit), !IsDone(level, Lock), level.OnBar == "A");
        level.Play(1);
        level.Drop(A, "lock");
        Assert.AllTrue(IsDone(level, Lock), level.OnBar == "");
    }

    [Fact]
    public void What_a_script_takes_on_its_way_is_used_only_once()
    {
        using var level = AtShelf(A);
        level.Drop(A, "to-chest");
        level.Play(0.7f);
        // Takes the item away in mid-flight. The lock must stay shut, and the bar must not be left
        // dragging.
        level.Items.RemoveInventoryObject(A);
        level.Play(2);
        Assert.AllTrue(level.OnBar == "", !IsDone(level, Lock), !level.Bar.IsDragging);
    }
}
