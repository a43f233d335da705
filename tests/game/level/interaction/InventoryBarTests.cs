/*
 * Checks the inventory bar under the pointer: tapping, pulling, dropping, growing and scrolling.
 * ItemLevel supplies the level; Give puts kinds on the bar by their ids, and OnBar lists them with
 * the newest first and a count such as "x2" for several pieces. The pointer is moved by hand, and
 * Frame or Play has to run before the bar reacts.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class InventoryBarTests : IDisposable
{
    readonly ItemLevel level = new();

    Pointer Pointer => level.Stage.Pointer;
    string Text => level.Hub.AlphaTextManager!.AlphaText.LocalizationKey;

    public void Dispose() => level.Dispose();

    // How long a slot is pressed, whether it is pulled then, and when that was a tap: while it was pressed, or when it was let go.
    [Theory]
    [InlineData(0.1f, false, false, true)]
    [InlineData(0.3f, false, true, false)]
    [InlineData(0.1f, true, false, false)]
    public void A_press_is_one_tap_unless_it_becomes_a_pull(float seconds, bool pulled, bool whilePressed, bool whenLetGo)
    {
        level.Give(0);
        var slot = level.Slot(0).Object.CanvasAt;
        Pointer.Press(slot);
        level.Play(seconds);
        // A slot held for 0.3 seconds acts while it is still pressed; after 0.1 it has not yet.
        Assert.Equal(whilePressed, Text == "key");
        // Cleared so that the last check sees just a tap made by letting go, not the one made
        // while pressing.
        level.Hub.AlphaTextManager!.AlphaText.LocalizationKey = "";
        if (pulled) Pointer.Move(slot + new Vec(20, 0));
        // Lets go where the press began, so a pull of 20 that comes back still does not count as a
        // tap.
        Pointer.Release(slot);
        level.Play(0.3f);
        Assert.Equal(whenLetGo, Text == "key");
    }

    // The mouse is touch 0, and hides nothing.
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 100)]
    public void An_item_leaves_the_bar_when_it_is_pulled_far_enough(int touch, int aboveFinger)
    {
        level.Give(1);
        level.Items.AddInventoryObjectToSlot(1, 1);
        var (slot, item) = (level.Slot(1), level.Slot(1).InventoryItemQueue[0].Object);
        var start = slot.Object.CanvasAt;
        Pointer.Press(start, touch);
        level.Play(0.05f);
        // The edge lies between 45 and 55 units. The step back to 30 shows that the item returns
        // to the bar while still held.
        foreach (var (up, outside) in new[] { (45, false), (55, true), (30, false), (300, true) })
        {
            Pointer.Move(start + new Vec(0, up), touch);
            level.Stage.Frame();
            Assert.Equal(outside, item.Shown);
            // With touch 1 the item floats 100 units higher, so that the finger does not cover it.
            if (outside) Assert.Equal(start + new Vec(0, up + aboveFinger), item.CanvasAt);
        }
        Pointer.Release(start + new Vec(0, 300), touch);
        level.Play(0.1f);
        level.Tap("key"); // too early
        Assert.AllTrue(level.Bar.IsDragging, level.Thing("key").Shown);
        level.Play(0.3f);
        Assert.AllTrue(!level.Bar.IsDragging, !item.Shown, level.OnBar == "Coinx2");
        level.Tap("key");
        Assert.False(level.Thing("key").Shown);
    }

    [Fact]
    public void What_can_be_opened_stays_on_the_bar()
    {
        level.Give(3);
        // Empties the list of reports, so that the next Tell holds just what the drop caused.
        level.Tell();
        level.Drop(3, "door");
        Assert.Equal("", level.Tell()); // nothing was held over it
        Assert.NoneTrue(level.Slot(3).InventoryItemQueue[0].Object.Shown, level.Bar.IsDragging);
        new Headless(level.Stage).Tap(level.Slot(3).Object.CanvasAt);
        Assert.AllTrue(Text == "map", level.Hub.IsInInnerPanel);
    }

    [Fact]
    public void A_pull_ends_when_its_slot_disappears()
    {
        level.Give(0);
        Pointer.Press(level.Slot(0).Object.CanvasAt);
        level.Stage.Frame();
        Pointer.Move(Vec.Zero);
        level.Stage.Frame();
        Assert.True(level.Bar.IsDragging);
        // The slot goes away in the middle of the drag; the release that follows must still leave
        // neither dragging nor scrolling switched on.
        level.Items.RemoveInventoryObject(0);
        Pointer.Release(Vec.Zero);
        level.Play(0.1f);
        Assert.NoneTrue(level.Bar.IsDragging, level.Bar.IsScrolling);
    }

    [Fact]
    public void The_bar_grows_with_what_is_carried()
    {
        level.Give(0, 1, 2, 3, 10, 11, 12, 13);
        // Eight kinds fit with nothing hidden and count as 7; the ninth makes it 8 and gives the
        // bar something to scroll.
        Assert.Equal((7, Vec.Zero), (level.Bar.GetTotalInventoryUI(), level.Bar.ScrollRect.Hidden));
        level.Give(14);
        Assert.Equal("E D C B A Map Oil Coin Key", level.OnBar);
        Assert.Equal(8, level.Bar.GetTotalInventoryUI());
        // The key came first, so it sits at the far end, place 1. Using it up on the door shrinks
        // the bar again and takes the scrolling back to 0.
        level.Bar.ShowSlot(level.Slot(0));
        Assert.Equal(1, level.Bar.ScrollRect.HorizontalPlace);
        level.Drop(0, "door");
        Assert.Equal((7, 0), (level.Bar.GetTotalInventoryUI(), level.Bar.ScrollRect.Scrolled.X));
    }

    [Fact]
    public void The_bar_comes_back_in_the_order_in_which_the_kinds_were_first_found()
    {
        level.Give(1);
        level.Items.RemoveInventoryObject(1);
        level.Give(0, 2);
        level.Items.AddInventoryObjectToSlot(1, 1);
        level.Play(2);
        // The coin was found first, lost, and found again last, so it now stands in front. After
        // reopening, its first find counts and it goes to the end, behind Oil and Key.
        Assert.Equal("Coin Oil Key", level.OnBar);
        level.KillAndOpen();
        Assert.Equal("Oil Key Coin", level.OnBar);
    }

    [Fact]
    public void The_bar_shows_where_another_piece_of_a_kind_flies()
    {
        level.Give(0, 1, 2, 3, 10, 11, 12, 13, 14);
        level.Tap("coin-1");
        // Coin is the eighth of nine slots, index 7 with the last at 8, which gives 7 / 8.
        Assert.Equal(7 / 8f, level.Bar.ScrollRect.HorizontalPlace, 0.01f);
    }

    [Theory]
    [InlineData(0, 60)]
    [InlineData(200, 30)]
    public void The_bar_scrolls_along_until_the_thing_has_left_it(int up, int scrolled)
    {
        level.Give(0, 1, 2, 3, 10, 11, 12, 13, 14);
        var start = level.Slot(13).Object.CanvasAt;
        Pointer.Press(start);
        level.Play(0.05f);
        // A level pull of 90 units scrolls the bar by 60. When the second move rises to 200, the
        // thing leaves the bar and the scrolling stays at 30.
        foreach (var way in new[] { new Vec(-30, up * 0.1f), new Vec(-60, up), new Vec(-90, up) })
        {
            Pointer.Move(start + way);
            level.Stage.Frame();
        }
        Assert.Equal(scrolled, level.Bar.ScrollRect.Scrolled.X, 1f);
    }
}
