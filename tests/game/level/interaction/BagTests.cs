/*
 * Tries out the bag of things to look for: how it trades places with the inventory bar, and what
 * becomes of things that are dragged out of it. ItemLevel supplies the scene and the drops, and
 * level.Play lets slides and returns run to their end or stops them halfway. Positions are
 * compared with those taken before a move, so the tests need no knowledge of the layout.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class BagTests : IDisposable
{
    readonly ItemLevel level = new();

    /// <summary>
    /// Looked up at each use, like the properties below, so it finds the new bag after the level
    /// was opened again.
    /// </summary>
    HiddenObjectBagManager Bag => level.Thing("bag").Get<HiddenObjectBagManager>()!;
    BaseHiddenObjectManager Things => level.Thing("bag").Get<BaseHiddenObjectManager>()!;
    SceneObject Thing(int index) => Things.HiddenObjects[index].HiddenObjectItem.Object;
    Vec Tray => level.Bar.InventoryPanel.At;

    public void Dispose() => level.Dispose();

    [Fact]
    public void The_bag_opens_in_place_of_the_bar_once_there_is_something_to_look_for()
    {
        // With nothing to look for yet, the button only answers with a line, and which one depends
        // on the level's category.
        Bag.OpenCloseBagButton.Click();
        Assert.Equal("Zeza_Common_Bag", level.Hub.AlphaTextManager!.AlphaText.LocalizationKey);
        level.Hub.FolderName = EnumLevelCategory.Zeza7;
        Bag.OpenCloseBagButton.Click();
        Assert.Equal("Zeza_Common_Bag_2", level.Hub.AlphaTextManager.AlphaText.LocalizationKey);

        var (closed, tray) = (Bag.HiddenObjectInventoryPanel.At, Tray);
        // Opens the bag without a click: the tray sinks by more than 100 while the panel moves in
        // by 200.
        Bag.OnHiddenPageProcessStarted();
        level.Play(0.6f);
        Assert.AllTrue(Bag.IsOpen, Tray.Y < tray.Y - 100, Bag.HiddenObjectInventoryPanel.At == closed + new Vec(200, 0));
        Bag.OpenCloseBagButton.Click();
        Bag.OpenCloseBagButton.Click(); // not while it slides
        level.Play(0.6f);
        Assert.AllTrue(!Bag.IsOpen, Tray == tray);

        Bag.OpenCloseBagButton.Click();
        level.Play(0.1f);
        // Comes 0.1 seconds into a slide. Both panels still have to end where they began, and
        // hints must be allowed again.
        Bag.OnHiddenBagProcessCompleted(); // in the middle of it
        level.Play(0.6f);
        Assert.AllTrue(Tray == tray, Bag.HiddenObjectInventoryPanel.At == closed, level.Hub.CanShowHint);
    }

    [Fact]
    public void A_level_that_is_opened_again_may_open_it_at_once()
    {
        var tray = Tray;
        level.Thing("script").Get<SceneScript>()!.Do("bag given");
        // The step done by the script is in the record, so the bag opens without another call.
        level.KillAndOpen();
        level.Play(0.6f);
        Assert.AllTrue(Bag is { IsOpen: true, CanOpenClose: true }, Tray.Y < tray.Y - 100, level.Hub.CanShowHint);
    }

    [Fact]
    public void Things_go_where_they_belong_and_come_back_from_elsewhere()
    {
        Bag.OnHiddenPageProcessStarted();
        level.Play(0.6f);
        var place = Thing(0).CanvasAt;
        level.Drop(Thing(0), "nest");
        // The thing does not belong there and is on its way back, which still counts as dragging.
        Assert.AllTrue(level.Thing("wrong").Shown, Bag.IsDragging);
        // Has no effect during the return, so the bag is still open afterwards.
        Bag.OpenCloseBagButton.Click();
        level.Play(0.3f);
        Assert.AllTrue(Thing(0).CanvasAt == place, Bag is { IsDragging: false, IsOpen: true });

        level.Drop(Thing(1), "nest");
        level.Play(0.1f);
        Assert.AllTrue(level.Thing("secret").Shown, !Thing(1).Shown, !Bag.IsDragging);
        // Puts the used thing back into its slot for another try.
        Things.AddHiddenObjectToUI(1);
        level.Drop(Thing(1), "door");
        level.Play(0.3f);
        // Zero is the thing's resting place within its slot.
        Assert.AllTrue(Thing(1).Shown, Thing(1).At == Vec.Zero);
    }

    [Theory]
    [InlineData(0, "Level_Closer")]
    [InlineData(1, "Level_No_Thought")]
    public void What_is_dropped_on_a_place_from_afar_is_answered_and_comes_back(int thing, string says)
    {
        Bag.OnHiddenPageProcessStarted();
        level.Play(0.6f);
        // Both things are dropped on the same spot; the answer depends on the thing, and neither
        // is used up.
        level.Drop(Thing(thing), "to-shelf");
        Assert.Equal(says, level.Hub.AlphaTextManager!.AlphaText.LocalizationKey);
        level.Play(0.3f);
        Assert.AllTrue(!level.Thing("shelf").Shown, Thing(thing).Shown, Thing(thing).At == Vec.Zero, !Bag.IsDragging);
    }

    [Fact]
    public void A_small_thing_is_as_easy_to_touch_as_a_large_one()
    {
        Bag.OnHiddenPageProcessStarted();
        level.Play(0.6f);
        // Touches 73 units beside the centre in both directions, and the thing still answers.
        new Headless(level.Stage).Tap(Thing(0).CanvasAt + new Vec(73, 73));
        Assert.Equal("shell", level.Hub.AlphaTextManager!.AlphaText.LocalizationKey);
    }

    [Fact]
    public void One_place_takes_one_thing_and_the_level_goes_on_meanwhile()
    {
        level.Drop(level.Thing("pebble"), "well");
        // The pebble is not what the well wants: it comes to lie at the beach and does not set off
        // the secret.
        Assert.False(level.Thing("secret").Shown);
        level.Play(0.3f);
        Assert.Equal(level.Thing("beach").CanvasAt, level.Thing("pebble").CanvasAt);
        level.Drop(level.Thing("stone"), "well");
        level.Play(0.1f);
        // The stone is taken, and no inner panel holds up the level meanwhile.
        Assert.AllTrue(!level.Thing("stone").Shown, level.Thing("secret").Shown, !level.Hub.IsInInnerPanel);
    }
}
