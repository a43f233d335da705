/*
 * Follows things from the scene to the bar, through their use or removal, and across a restart.
 * Tests take things by tapping them or let a script give them, pass time with Play for the
 * flights, then compare OnBar, the bar's contents, with Tell, the collecting reports since the
 * last reading or restart. KillAndOpen leaves the level abruptly and opens it from its save;
 * Replay holds what a script does again at that point.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class InventoryTests : IDisposable
{
    readonly ItemLevel level = new();

    public void Dispose() => level.Dispose();

    [Fact]
    public void A_thing_is_shown_with_its_name_and_flies_to_the_bar()
    {
        level.Tap("key");
        var frame = level.Bar.CollectableItemFrame;
        Assert.AllTrue(frame.collectedItemFrameCanvas.Shown, !level.Thing("key").Shown, level.Hub.InventoryCanvasObject!.Shown, !level.Hub.CanShowHint);
        // The reports come at the tap, before the flight. The slot exists already with a count of
        // 0, and hints are blocked until the key has landed.
        Assert.Equal(("key", "Key 0, all Key", "Keyx0"), (frame.collectedItemText.LocalizationKey, level.Tell(), level.OnBar));
        level.Play(1.3f);
        // After 1.3 seconds the name is gone but the key is still in flight; 0.4 later it lies in
        // its slot.
        Assert.AllTrue(!frame.collectedItemFrameCanvas.Shown, !level.Slot(0).Object.Shown);
        level.Play(0.4f);
        Assert.AllTrue(level.Slot(0).Object.Shown, level.OnBar == "Key", !level.Hub.InventoryCanvasObject.Shown, level.Hub.CanShowHint);
        Assert.Equal(1, SaveManager.LevelData.currentObjectCount);
    }

    [Fact]
    public void The_others_make_room_before_a_thing_flies()
    {
        level.Give(0);
        float place = level.Slot(0).Object.WorldAt.X;
        level.Tap("oil");
        level.Play(0.3f);
        Assert.True(level.Slot(0).Object.WorldAt.X > place + 0.5f);
        level.Play(1.3f);
        // The oil lands exactly where the key stood, the key having moved to the right to make
        // room.
        Assert.Equal(("Oil Key", place), (level.OnBar, level.Slot(2).Object.WorldAt.X));
    }

    [Fact]
    public void What_is_tapped_while_another_thing_flies_stays()
    {
        level.Tap("coin-0");
        level.Play(0.3f);
        level.Tap("map");
        // Long enough for the map to have arrived too, had the tap been taken; neither the reports
        // nor the saved count know of it.
        level.Play(4);
        Assert.Equal(("Coin 0", "Coin", 1), (level.Tell(), level.OnBar, SaveManager.LevelData.currentObjectCount));
    }

    [Fact]
    public void What_was_taken_or_used_up_stays_away_whoever_shows_it()
    {
        string[] gone = ["key", "flap"];
        void ShowAll() => Array.ForEach(gone, thing => level.Thing(thing).Show());
        void TapAll() => Array.ForEach(gone, thing =>
        {
            level.Tap(thing);
            level.Play(2);
        });
        TapAll();
        level.Replay = ShowAll;
        // The second round opens a save that was itself written after a restart, so the things
        // must stay away there too.
        for (int times = 0; times < 2; times++)
        {
            ShowAll();
            // Showing them has no effect even without a restart.
            Assert.All(gone, thing => Assert.False(level.Thing(thing).Shown));
            level.KillAndOpen();
            TapAll();
            Assert.Equal(("", "Key", 2), (level.Tell(), level.OnBar, SaveManager.LevelData.currentObjectCount));
        }
    }

    [Fact]
    public void Things_given_in_a_row_fly_one_after_the_other_without_their_names()
    {
        foreach (int piece in new[] { 0, 1, 2 }) level.Items.MoveInventoryObjectToSlot(1, piece);
        // Just the first piece is reported at once; the others wait their turn and are reported
        // when their own flight begins.
        Assert.Equal("Coin 0", level.Tell());
        Assert.False(level.Bar.CollectableItemFrame.collectedItemFrameCanvas.Shown);
        level.Play(0.6f);
        Assert.Equal(("Coin 1", "Coin"), (level.Tell(), level.OnBar));
        level.Play(1.1f);
        Assert.Equal(("Coin 2, all Coin", "Coinx3"), (level.Tell(), level.OnBar));
        level.Tap("key");
        // Leaving out the name holds for things given by a script; one that is tapped gets its
        // frame again.
        Assert.True(level.Bar.CollectableItemFrame.collectedItemFrameCanvas.Shown);
    }

    [Fact]
    public void Things_that_waited_when_the_player_left_are_taken_up_later()
    {
        level.Items.MoveInventoryObjectToSlot(0, 0);
        foreach (int piece in new[] { 0, 1, 2 }) level.Items.MoveInventoryObjectToSlot(1, piece);
        Assert.Equal("Key 0, all Key", level.Tell());
        level.KillAndOpen();
        // The key was under way and is not reported again. The three waiting coins are taken up
        // together on opening, and the next restart finds none left to give.
        Assert.Equal(("Coin 0, Coin 1, Coin 2, all Coin", "Coinx3 Key"), (level.Tell(), level.OnBar));
        level.KillAndOpen();
        Assert.Equal(("", "Coinx3 Key"), (level.Tell(), level.OnBar));
    }

    [Fact]
    public void Things_that_waited_are_taken_up_once_also_if_the_script_gives_them_again()
    {
        level.Replay = () =>
        {
            // Waiting pieces are not collected yet, so the script may ask for them a second time;
            // the count must still end at 3.
            foreach (int piece in new[] { 0, 1, 2 })
                if (!level.Items.FindInventoryObjectCollectable(1, piece)!.IsCollected) level.Items.MoveInventoryObjectToSlot(1, piece);
        };
        level.Replay();
        level.KillAndOpen();
        level.Play(2);
        Assert.Equal(("Coin 1, Coin 2, all Coin", "Coinx3"), (level.Tell(), level.OnBar));
        Assert.Equal(3, level.Items.FindInventoryObject(1)!.CurrentCount);
    }

    [Fact]
    public void A_thing_can_be_used_as_often_as_it_lasts()
    {
        level.Give(0, 2);
        level.Drop(2, "door");
        Assert.Equal("Key", level.OnBar);
        level.Play(0.6f);
        Assert.False(level.Slot(2).Object.Shown); // on its way
        level.Play(0.5f);
        Assert.Equal("Oil Key", level.OnBar);

        level.KillAndOpen();
        // The first drop cost one use and the oil came back to the bar; the save remembers that
        // one is left.
        Assert.Equal(("Oil Key", 1), (level.OnBar, level.Items.FindInventoryObjectCollectable(2, 0)!.ObjectLifeTime));
        // The door's step is done after the first drop. It is reset and allowed again so that the
        // oil can be dropped there a second time, which uses it up.
        level.Door.AnimationTypes[2].IsDone = false;
        level.Hub.AnimationManager.SetCanDragDrop(4, 2, true);
        level.Drop(2, "door");
        level.Play(1.2f);
        Assert.Equal("Key", level.OnBar);
        level.KillAndOpen();
        Assert.Equal("Key", level.OnBar);
        Assert.True(level.Items.FindInventoryObject(2)!.IsAllCollected);
    }

    [Fact]
    public void The_last_thing_out_of_a_close_up_leads_on()
    {
        var drawer = level.Hub.ZoomShotManager.FindZoomShot(5)!;
        level.Give(15);
        level.Play(0.1f);
        Assert.AllTrue(drawer.NumberOfCollectableObjects == 0, level.Hub.IsInInnerPanel);
        level.KillAndOpen();
        level.Play(0.1f);
        // Looked up anew, since drawer belongs to the level before the restart. The count of 0 is
        // kept, but the panel it led to does not open again.
        Assert.AllTrue(level.Hub.ZoomShotManager.FindZoomShot(5)!.NumberOfCollectableObjects == 0, !level.Hub.IsInInnerPanel);
    }

    [Fact]
    public void Scripts_take_things_away()
    {
        level.Items.RemoveInventoryObject(0);
        // Removing what was never held must leave no trace in the save.
        Assert.Empty(SaveManager.LevelData.JSONCollectableObjectLifeTime);

        level.Give(0, 1, 2);
        level.Items.AddInventoryObjectToSlot(1, 1);
        level.Items.RemoveInventoryObject(1, 0, true);
        Assert.Equal("Oil Coin Key", level.OnBar);
        Assert.Equal(1, level.Slot(1).InventoryItemQueue[0].InventoryObjectCollectable.UniqueID); // it isn't the one that is dragged next
        level.Items.RemoveInventoryObject(2, true);
        level.Items.RemoveInventoryObject(1, true); // while the others still glide
        level.Play(0.3f);
        Assert.Equal("Key", level.OnBar);
        // After two removals in quick succession the key has to end in the first place with no
        // offset left over from gliding.
        Assert.Equal(level.Bar.InventoryUI[0], level.Slot(0).Object.Parent);
        Assert.Equal(Vec.Zero, level.Slot(0).Object.At);

        level.Items.MoveInventoryObjectToSlot(1, 2);
        level.Items.RemoveInventoryObject(1); // before it has arrived
        level.Play(0.6f);
        Assert.Equal("Key", level.OnBar);
        level.KillAndOpen();
        Assert.Equal("Oil Key", level.OnBar); // it had another use; a script repeats the removal
    }

    [Fact]
    public void The_last_of_a_kind_goes_while_the_next_one_comes()
    {
        level.Give(1);
        level.Items.MoveInventoryObjectToSlot(1, 1);
        // Removes the coin on the bar while the second is in flight. The slot has to survive, or
        // the arriving piece would have no place to land.
        level.Items.RemoveInventoryObject(1);
        level.Play(0.6f);
        Assert.AllTrue(level.OnBar == "Coin", level.Slot(1).Object.ShownInScene);
    }
}
