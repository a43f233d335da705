/*
 * Tests four puzzles of level 399 on a bench, with boards built from bare parts instead of the
 * real scene. Valves, Disc and Winch each build and open a small board and return its puzzle with
 * the buttons to press; the depth meter is built inside its only test. The tests tap, let time
 * pass with Play and ask Ends whether the game was won. Tap leaves no time between taps, TapSlowly
 * lets each move finish, and several tests turn on that difference.
 */
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_399;

namespace Zeza.Tests;

/// <summary>The valves, the depth meter, the animal disc and the winch of the ferry, each by its own rules.</summary>
public sealed class FerrySolvingTests : PuzzleBench
{
    (RotationChecker Valves, List<Button> Wheels) Valves()
    {
        var wheels = Row(4);
        float[] targets = [270, 0, 180, 180];
        return (Open(new RotationChecker { Dials = [.. wheels.Zip(targets, (wheel, target) => new Dial { Part = wheel.Object, Button = wheel, Targets = [target] })] }), wheels);
    }

    /// <summary>
    /// The 0.7 after each tap outlasts a turn, a flight or the rise of the net. Use Tap where the
    /// next tap should come in the middle of one.
    /// </summary>
    void TapSlowly(params IEnumerable<Button> buttons)
    {
        foreach (var button in buttons)
        {
            Tap(button);
            Play(0.7f);
        }
    }

    [Fact]
    public void Four_valves_at_nought_win_nothing_and_their_targets_do()
    {
        var (_, wheels) = Valves();
        TapSlowly(wheels);
        Assert.False(Ends());
        // After one tap each the wheels stand at 0, already the second one's target. One more tap
        // brings 270 and two more bring 180.
        TapSlowly(wheels[0], wheels[2], wheels[2], wheels[3], wheels[3]);
        Assert.True(Ends());
    }

    [Fact]
    public void Skipped_valves_show_their_targets()
    {
        var (valves, wheels) = Valves();
        valves.Skip();
        // A wheel may stand at -90 instead of 270; adding 360 before the remainder makes both the
        // same.
        Assert.Equal([270, 0, 180, 180], wheels.Select(wheel => (wheel.Object.Turn + 360) % 360));
        Assert.True(Ends());
    }

    [Fact]
    public void The_depth_meter_waits_for_its_clue_and_then_answers_at_once()
    {
        var (keys, enter) = (Row(3), Key(0, 200));
        var meter = Open(new Zeza_Common.Zeza_Level_399.System { Code = "2 1", buttons = keys, enterButton = enter, Boxes = [(Label)Spot().Add(new Label())] });
        // This is the right code, since "2 1" counts the keys from 0, but it must win nothing
        // while CanPlay is not set. Later a wrong 2 2 has to empty the box, so that the next try
        // starts afresh.
        Tap(keys[2], keys[1], enter);
        Assert.False(Ends());
        meter.CanPlay = true;
        Tap(keys[2], keys[2], enter);
        Assert.Equal("", meter.Boxes[0].Text);
        Tap(keys[2], keys[1], enter);
        Play(0.1f);
        Assert.Equal(("told", false), (Run.Tell(), meter.Boxes[0].Object.Shown));
    }

    /// <summary>Two animals face each other on a disc that turns by halves; each belongs where the other starts.</summary>
    (RotateSol Disc, Button Turn, Button[] Animals) Disc()
    {
        var (disc, turn) = (Spot(), Key(0, 250));
        int[] sides = [0, 1];
        float X(int side) => side == 0 ? 100 : -100;
        List<DragObject_399> animals = [.. sides.Select(side =>
        {
            var animal = Piece(0);
            // The animals hang under the disc, so its turns carry them along.
            animal.SetParent(new SceneObject(View.Scene, "", disc) { At = new Vec(X(side), 0) }, stay: false);
            // Animal 0 starts at 100 and belongs to side 1, animal 1 the other way round. One half
            // turn therefore brings both before their homes, which lie three times as far out.
            return (DragObject_399)animal.Add(new DragObject_399 { currentId = side, finalId = 1 - side });
        })];
        var solving = Open(new RotateSol
        {
            Dials = [new() { Part = disc, Button = turn, Step = 180 }],
            allDragObject = animals,
            Markers = [.. sides.Select(side => (Placer_399)Spot(X(side)).Add(new Placer_399 { id = side }))],
            allInformations = [.. sides.Select(side => new RotateSolSlot { centerPoint = Spot(3 * X(side)) })],
        });
        return (solving, turn, [.. animals.Select(animal => animal.Get<Button>()!)]);
    }

    [Fact]
    public void The_disc_is_judged_when_an_animal_arrives_and_counts_those_that_still_ride()
    {
        var (disc, turn, animals) = Disc();
        TapSlowly(turn);
        Assert.False(Ends());
        // One tap is enough: the other animal still rides but already faces its own home, and the
        // win then brings it there as well.
        TapSlowly(animals[0]);
        Assert.True(Ends());
        Assert.All(disc.allDragObject, animal => Assert.Equal(disc.allInformations[animal.finalId].centerPoint, animal.Object.Parent));
    }

    [Fact]
    public void A_home_is_taken_at_the_tap_and_takes_no_second_animal()
    {
        var (disc, turn, animals) = Disc();
        // Without a turn, animal 0 flies to home 0, which isn't its own. The home counts as full
        // before the flight ends, and the turn then brings animal 1 before it in vain.
        Tap(animals[0]);
        Assert.True(disc.allInformations[0].isCenterFull);
        Play(0.7f);
        TapSlowly(turn, animals[1]);
        Assert.False(disc.allDragObject[1].IsHome);
    }

    [Fact]
    public void An_animal_needs_no_other_to_be_home_first()
    {
        var (disc, turn, animals) = Disc();
        Tap(animals);
        Assert.All(disc.allDragObject, animal => Assert.True(animal.IsHome));
        disc.Restart();
        Play(1);
        Assert.Equal([100, -100], animals.Select(animal => MathF.Round(animal.Object.CanvasAt.X)));
        TapSlowly(turn);
        Tap(animals[0]);
        // Hidden in mid-flight, the game must not end, although more time passes than a flight
        // takes. Once shown again it ends almost at once.
        View.Hide();
        Play(1);
        Assert.False(Ends());
        View.Show();
        Play(0.1f);
        Assert.True(Ends());
    }

    [Fact]
    public void Animals_in_the_wrong_homes_stay_there_until_a_reset()
    {
        var (disc, turn, animals) = Disc();
        TapSlowly(animals);
        TapSlowly(turn);
        Assert.False(Ends());
        Assert.All(disc.allDragObject, animal => Assert.True(animal.IsHome));
        disc.Restart();
        // Read with no time played after the reset, so the animals must be back at their starts
        // immediately.
        Assert.Equal([100, -100], animals.Select(animal => MathF.Round(animal.Object.CanvasAt.X)));
        TapSlowly(turn, animals[1]);
        Assert.True(Ends());
    }

    /// <summary>The first stage wants two of kind 5 and one of kind 7, the second one of kind 9.</summary>
    (Manager Winch, List<Button> Things) Winch()
    {
        (int Kind, int Stage)[] things = [(5, 0), (5, 0), (5, 0), (7, 0), (8, 0), (9, 1)];
        var buttons = Row(things.Length);
        // The mark becomes the thing's first child, which the test of the marks reads as
        // Children[0].
        foreach (var button in buttons) _ = new SceneObject(View.Scene, "mark", button.Object);
        List<SceneObject> cards = [Spot(), Spot()];
        foreach (var (card, kind, count) in new[] { (0, 5, 2), (0, 7, 1), (1, 9, 1) })
            new SceneObject(View.Scene, "", cards[card]).Add(new InventoryObject { inventoryObjectid = kind, count = count });
        return (Open(new Manager
        {
            Stages = cards,
            Hexparent = Spot(),
            movingDistance = [0, 100],
            maxDistance = 200,
            objectItems = [.. buttons.Zip(things, (button, thing) => (ObjectItem)button.Object.Add(new ObjectItem { objectId = thing.Kind, stageCount = thing.Stage }))],
        }), buttons);
    }

    /// <summary>
    /// Marks stand for the six things in order. A second tap on a taken thing changes nothing, nor
    /// does one on a thing of another stage. A third of kind 5, or the unwanted kind 8, clears all
    /// marks, so in "0 1 2 2" the last tap starts a new count.
    /// </summary>
    [Theory]
    [InlineData("0 3 2", 1, "*-**--")]
    [InlineData("0 0 5 3", 0, "*--*--")]
    [InlineData("0 1 2", 0, "------")]
    [InlineData("0 4", 0, "------")]
    [InlineData("0 1 2 2", 0, "--*---")]
    [InlineData("0 1 3 4", 1, "**-*--")]
    public void The_winch_takes_exactly_what_its_card_asks(string taps, int stage, string marks)
    {
        var (winch, things) = Winch();
        foreach (string thing in taps.Split(' '))
        {
            Tap(things[int.Parse(thing)]);
            if (winch.stageIndex == 1) Play(0.7f); // The net rises.
        }
        Assert.Equal((stage, marks, 100f * stage), (winch.stageIndex, Lit(things.Select(thing => thing.Object.Children[0])), winch.Hexparent.At.Y));
    }

    [Fact]
    public void A_reset_in_the_middle_of_a_rise_leaves_a_winch_that_can_be_won()
    {
        var (winch, things) = Winch();
        // The third tap completes the first card, and the fourth falls into the rise. The stage
        // index has already changed by then, while the net is still moving.
        Tap(things[0], things[1], things[3], things[5]);
        Assert.Equal(1, winch.stageIndex);
        winch.Restart();
        // The reset must put the net back at once and stop the rise, or the second attempt would
        // start from a wrong height.
        Assert.Equal(0, winch.Hexparent.At.Y);
        TapSlowly(things[0], things[1], things[3], things[5]);
        Assert.True(Ends());
    }
}
