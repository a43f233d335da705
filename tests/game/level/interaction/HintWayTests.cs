/*
 * Opens a small scene in a headless run and checks which spot the hint pointer shows next while
 * the player opens views, takes things or leaves clues undone. The constructor writes the scene to
 * a folder of its own, opens it and marks the clues as shown, so that hints cost nothing unless a
 * test takes that back. Some tests walk the route with Follow, which asks for a hint, taps where
 * the pointer stands and collects the ids it hit; others ask ShowHint which clue comes next. Tap
 * is for what the player does unasked, and run.Play must pass time between steps.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A room with a box, a dial inside the box, and a shelf, for a player who does things in his own order.</summary>
public sealed class HintWayTests : IDisposable
{
    /// <summary>
    /// The clues form chains through NextHintID: 0 to 3 go from the box to the lever, the dial and
    /// its knob, 4 and 5 from the shelf to the plan, while 6 and 7 stand alone. The lever and the
    /// lid share one place in the box and both start hidden, so at first the box offers just the
    /// way to the dial. The expected routes below rest on these ids, places and hidden flags.
    /// </summary>
    const string Room = """
        <scene uses="Zeza_Common">
          <template id="spot" size="60,60"><Picture/><Button/></template>
          <object id="room">
            <copy of="spot" id="to-box" at="-300,0"/>
            <copy of="spot" id="to-shelf" at="-100,0"/>
            <copy of="spot" id="pot" at="0,-100"/>
            <copy of="spot" id="hook" at="100,-100"/>
          </object>
          <object id="views" order="3">
            <object id="box" hidden="true"><copy of="spot" id="lever" at="100,0" hidden="true"/><copy of="spot" id="lid" at="100,0" hidden="true"/><copy of="spot" id="to-dial" at="200,0"/></object>
            <object id="dial" hidden="true"><copy of="spot" id="knob" at="0,100"/></object>
            <object id="shelf" hidden="true"><copy of="spot" id="plan" at="0,200"/></object>
          </object>
          <copy of="Level/CloseUps" id="close-ups">
            <NewZoomShotManager>
              <ZoomShots UniqueID="0" TriggerButton="#to-box" ZoomShotObject="#box" CanClick="true"/>
              <ZoomShots UniqueID="1" TriggerButton="#to-dial" ZoomShotObject="#dial" CanClick="true"/>
              <ZoomShots UniqueID="2" TriggerButton="#to-shelf" ZoomShotObject="#shelf" CanClick="true"/>
            </NewZoomShotManager>
          </copy>
          <copy of="Level/Inventory" id="inventory">
            <InventoryObjectManager><InventoryObject UniqueID="0" Name="Lamp" Sprite="ui/icons.svg#icon-clock" LocalizationText="Lamp" TotalCount="1"><Collectables UniqueID="0" ObjectLifeTime="1"/></InventoryObject></InventoryObjectManager>
          </copy>
          <copy of="Level/Hud" id="hud"><BaseLevelManager CurrentLevelName="Room" BGs="#room" ZoomShots="#views"/><AnimationManager/></copy>
          <copy of="Level/Pointer" id="hints">
            <NewBaseHintManager HintGameObject="#hints/pointer" HandGameObject="#hints/hand" HintButton="#hud/hint" HintBGStartIndex="0 8">
              <HintClueObjects UniqueID="0" Button="#to-box" HintType="BG" OrderIDs="0" NextHintID="1"/>
              <HintClueObjects UniqueID="1" Button="#lever" HintType="DirectCollect" IsLast="true" OrderIDs="0 1" NextHintID="2"/>
              <HintClueObjects UniqueID="2" Button="#to-dial" HintType="ZoomShot" OrderIDs="2" NextHintID="3"/>
              <HintClueObjects UniqueID="3" Button="#knob" HintType="DirectCollect" IsLast="true" OrderIDs="2 3" IsClose="true"/>
              <HintClueObjects UniqueID="4" Button="#to-shelf" HintType="BG" OrderIDs="4" NextHintID="5"/>
              <HintClueObjects UniqueID="5" Button="#plan" HintType="DirectCollect" IsLast="true" OrderIDs="4 5" IsClose="true"/>
              <HintClueObjects UniqueID="6" Button="#pot" HintType="BG" IsLast="true" OrderIDs="6"/>
              <HintClueObjects UniqueID="7" Button="#hook" HintType="Inventory" InventoryObjectUniqueID="0" IsLast="true" OrderIDs="7"/>
            </NewBaseHintManager>
          </copy>
        </scene>
        """;

    readonly GameRun run = new();
    /// <summary>
    /// A fresh folder for each test, as xUnit builds a new instance per test; no test sees the clue
    /// changes of another.
    /// </summary>
    readonly string content = Directory.CreateTempSubdirectory("zeza-hints-").FullName;

    public HintWayTests()
    {
        // The scene must lie in the folder, and the folder be known to the stage, before Open can
        // find it by the name Room.
        File.WriteAllText(Path.Combine(content, "Room.scene"), Room);
        run.Stage.Content.AddFolder(content);
        new Headless(run.Stage).Open("Room");
        // A clue that counts as shown is not charged again. Without this, asking for a hint would
        // bring the price into tests that are about the way.
        Hints.HintClueObjects.ForEach(clue => clue.IsShown = true);
    }

    BaseHintManager Hints => run.Stage.Find.First<BaseHintManager>()!;

    public void Dispose()
    {
        // The run ends before its folder is deleted, since its stage was given that folder as
        // content.
        run.Dispose();
        Directory.Delete(content, recursive: true);
    }

    SceneObject Thing(string id) => run.Stage.Scenes.Main!.ById(id)!;

    /// <summary>Asks for hints and does what they show; gives all that was tapped.</summary>
    string Follow(int times)
    {
        var tapped = new List<string>();
        for (int i = 0; i < times; i++)
        {
            run.Do(Hints.OnClickHintButton);
            // No pointer after a request ends the walk early, and "nothing" in the result tells at
            // which step.
            if (!Hints.HintGameObject.Shown) return string.Join(" ", [.. tapped, "nothing"]);
            var at = Hints.HintGameObject.CanvasAt;
            // Read before the tap, which may hide the thing or change the view. It names what
            // really lies under the pointer, not the button of the clue, so a covered spot would
            // show up as its cover; "?" means that nothing with an id was hit.
            tapped.Add(run.Stage.Pointer.Under(at)?.Id ?? "?");
            new Headless(run.Stage).Tap(at);
            run.Play(0.6f);
        }
        return string.Join(" ", tapped);
    }

    SceneObject CloseKey => Hints.BaseLevelManager.ZoomShotManager.ZoomShotFramePanel.closeButton.Object;

    void Tap(params SceneObject[] things)
    {
        foreach (var thing in things)
        {
            // Taps the place, not the object: whatever lies on top there gets the tap. The pause
            // afterwards lets a view open or close before the next thing is tapped.
            new Headless(run.Stage).Tap(thing.CanvasAt);
            run.Play(0.6f);
        }
    }

    [Fact]
    public void A_clue_is_paid_for_once_wherever_it_is_shown_and_the_way_out_is_free()
    {
        Hints.HintClueObjects.ForEach(clue => clue.IsShown = false);
        run.Data.OnToggleNeedHint.Raise(false);
        run.Data.AddGoldCoinCount(100, 0);
        run.Play(0.1f);
        int gold = run.Data.gameData.GoldCoinCount;
        Assert.Equal("to-box to-dial", Follow(2));
        // Two clues at 5 coins each. Asking twice for the knob then adds 5 once, giving 15, and
        // the pointer to the close key adds nothing.
        Assert.Equal(10, Paid());
        run.Do(Hints.OnClickHintButton);
        run.Do(Hints.OnClickHintButton);
        Assert.Equal(15, Paid());
        Tap(Thing("knob"));
        Assert.Equal("close", Follow(1));
        Assert.Equal(15, Paid());

        int Paid()
        {
            // Lets time pass before reading the gold, then gives the total spent since the start,
            // not the price of the last hint.
            run.Play(1.1f);
            return gold - run.Data.gameData.GoldCoinCount;
        }
    }

    [Fact]
    public void Who_finds_nothing_to_do_in_a_view_is_led_out_and_not_in_again_before_something_has_changed()
    {
        // With the knob done and the lever hidden, the box holds nothing to do. The player is led
        // in, out again, and then to the shelf instead of back into the box.
        Hints.CompleteGivenHints(3);
        Assert.Equal("to-box close to-shelf plan close", Follow(5));
        // This is the change that makes the box worth a second visit.
        Thing("lever").Show();
        Assert.Equal("to-box lever", Follow(2));
    }

    [Fact]
    public void A_hint_that_was_not_paid_for_leads_out_of_no_view()
    {
        var pot = Hints.GetHintClueObject(6)!;
        (pot.IsShown, pot.HintType, pot.Button) = (false, HintType.Custom, Hints.HintButton); // What lies in no room has no way to it, which would be free.
        Tap(Thing("to-box"));
        // From here on, a hint asked for in the box view is about the pot, which has not been paid
        // for.
        Hints.LinkClue(0, 6);
        run.Play(0.3f);
        run.Do(Hints.OnClickHintButton); // asks whether to pay for the pot
        run.Play(0.6f);
        // Declines to pay. The pointer must stay away altogether, even from the close key, or the
        // refusal would still tell the player that he is in the wrong view.
        run.Stage.Keys.Press(Key.Back);
        run.Play(0.6f);
        Assert.False(Hints.HintGameObject.Shown);
        // The refused hint must not mark the box as a view without anything to do: once its next
        // clue is the dial again, the route leads straight back in.
        Hints.LinkClue(0, 2);
        Tap(CloseKey);
        Assert.Equal("to-box to-dial", Follow(2));
    }

    [Fact]
    public void What_comes_later_in_a_view_is_shown_if_it_can_be_done_first()
    {
        // Clue 1, the lever, comes before clue 2 but is still hidden, so the way to the dial is
        // shown first.
        Assert.Equal("to-box to-dial knob close", Follow(4));
    }

    [Fact]
    public void What_still_lies_under_something_else_is_not_pointed_at()
    {
        // Both lie at 100,0, and the lid, written later in the scene, covers the lever. The lever
        // is visible now, yet the hint passes on to the dial.
        Thing("lever").Show();
        Thing("lid").Show();
        Assert.Equal("to-box to-dial", Follow(2));
    }

    [Fact]
    public void Back_in_the_outer_view_hints_go_on_there()
    {
        Thing("lever").Show();
        // Ends in the box with the dial closed. The next hint must be the lever there, not the way
        // into the box the player already stands in.
        Tap(Thing("to-box"), Thing("to-dial"), CloseKey);
        Assert.Equal("lever", Follow(1));
    }

    [Fact]
    public void What_the_level_plans_holds_as_long_as_it_is_possible()
    {
        const int box = 0;
        Tap(Thing("to-box"), CloseKey); // He has looked already,
        run.Do(() => Hints.BaseLevelManager.InventoryObjectManager.AddInventoryObjectToSlot(0, 0)); // and could hang up the lamp.
        // The lamp makes clue 7 possible as well, but clue 0 is still possible and comes first in
        // the plan, so it wins although the box was opened before.
        Assert.Equal(box, Hints.ShowHint().Clue?.UniqueID);
    }

    [Fact]
    public void Pieces_that_are_only_taken_all_at_once_are_not_pointed_at_before()
    {
        // Both are clue ids: the drop step on the hook names 6 as its hint, while 7 is the clue
        // whose button is the hook.
        const int box = 0, first = 6, second = 7;
        Tap(Thing("to-box"));
        Hints.LinkClue(box, second);
        var steps = Hints.BaseLevelManager.AnimationManager;
        steps.Animations.Add(new()
        {
            UniqueID = 0,
            AnimationsControllerScript = Thing("hook").Add<AnimationController>(),
            AnimationTypes = [new() { UniqueID = 0, AnimationTriggerType = AnimationTriggerType.DragDrop, InventoryUniqueID = 0, HintUniqueID = first }],
        });
        run.Do(() => Hints.BaseLevelManager.InventoryObjectManager.AddInventoryObjectToSlot(0, 0));
        Assert.NotEqual(second, Hints.ShowHint().Clue?.UniqueID);
        // The lamp was already held at the first check, so this switch alone decides whether clue
        // 7 may be shown.
        steps.SetCanDragDrop(0, 0, true);
        Assert.Equal(second, Hints.ShowHint().Clue?.UniqueID);
    }

    [Fact]
    public void A_thing_is_not_to_be_put_into_what_is_not_there_yet()
    {
        const int box = 0, lamp = 7;
        Hints.GetHintClueObject(box)!.HintType = HintType.Inventory;
        (Hints.GetHintClueObject(box)!.InventoryObjectUniqueID, Hints.GetHintClueObject(lamp)!.IsCompleted) = (0, true);
        Hints.BaseLevelManager.AnimationManager.Animations.Add(new()
        {
            UniqueID = 0,
            AnimationsControllerScript = Thing("pot").Add<AnimationController>(),
            AnimationTypes = [new() { UniqueID = 0, AnimationTriggerType = AnimationTriggerType.DragDrop, InventoryUniqueID = 0, HintUniqueID = box, CanDragDrop = true }],
        });
        run.Do(() => Hints.BaseLevelManager.InventoryObjectManager.AddInventoryObjectToSlot(0, 0));
        // The step allows the drop and the lamp is held; what differs between the two checks is
        // whether the pot, the target, is visible.
        Thing("pot").Hide();
        Assert.NotEqual(box, Hints.ShowHint().Clue?.UniqueID);
        Thing("pot").Show();
        Assert.Equal(box, Hints.ShowHint().Clue?.UniqueID);
    }

    [Fact]
    public void The_help_of_a_game_is_not_sold_before_its_piece_is_in_place()
    {
        const int game = 0, piece = 7;
        (Hints.GetHintClueObject(game)!.HintType, Hints.GetHintClueObject(game)!.Button) = (HintType.Solving, Hints.GetHintClueObject(piece)!.Button);
        Assert.NotEqual(game, Hints.ShowHint().Clue?.UniqueID);
        Hints.CompleteGivenHints(piece);
        Assert.Equal(game, Hints.ShowHint().Clue?.UniqueID);
    }

    [Fact]
    public void What_lies_in_closed_views_is_found_through_the_spots_that_open_them()
    {
        // Leaves the knob as the one open clue. The clues for the box and the dial are done, so
        // the way there has to come from the trigger buttons of the views.
        Hints.HintClueObjects.ForEach(clue => clue.IsCompleted = clue.UniqueID != 3);
        Assert.Equal("to-box to-dial knob", Follow(3));
    }

    [Theory]
    [InlineData("followed")]
    [InlineData("its view closes by itself")]
    [InlineData("its game takes its keys away")]
    public void A_pointer_goes_as_soon_as_it_means_nothing_any_more(string happens)
    {
        Tap(Thing("to-box"));
        var key = Thing("lid"); // No clue knows it.
        key.Show();
        run.Do(() => Hints.ShowPopUpHint(new() { Place = key }));
        run.Play(0.6f);
        // Makes sure that the pointer was there at all; otherwise the last check would pass
        // without proving anything.
        Assert.True(Hints.HintGameObject.Shown);
        // The second case takes away the view around the key, the third the key itself while its
        // view stays open.
        if (happens == "followed") Tap(key);
        else run.Do(happens == "its view closes by itself" ? () => Hints.BaseLevelManager.ZoomShotManager.CloseAllZoomShots(false) : key.Hide);
        run.Play(0.1f);
        Assert.False(Hints.HintGameObject.Shown);
    }
}
