/*
 * Checks the puzzles of one level in two ways. For the wheels and the cans it reads the real board
 * and lets Reaches search from the starting state, move by move, for the solved one, so a change
 * to the layout that makes a puzzle unsolvable fails here. The other tests play by taps, drags and
 * swipes with exact waits, then read the puzzle object, the picture or the saved keys. Those waits
 * are tied to the length of the movements, so changing an animation's speed can break a test whose
 * rule still holds.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common;
using Zeza_Common.Zeza_Level_407;
using Zeza_Common_407.Solving1;

namespace Zeza.Tests;

/// <summary>The rules of the pump, the barrier's wheels, the cans and the ball machine.</summary>
public sealed class GoodMorningPuzzleTests : GoodMorning
{
    const int GaugeView = 7, CansView = 19, BallsView = 23;

    [Fact]
    public void The_wheels_can_be_set_upright_from_where_they_stand()
    {
        Resume(Barrier);
        var wheels = The<L12QivPuzzManager>("#gate-wheels").Wheels;
        // Choosing a wheel moves each wheel linked to it by one eighth of a turn, and 7 wraps
        // round to 0. From 3 1 1 6, a wheel linked to the first two would give 4 2 1 6.
        int[] Turned(int[] steps, L12QivPuzzWheel chosen) => [.. steps.Select((step, i) => (step + (chosen.linkedWheels.Contains(wheels[i].Object) ? 1 : 0)) % 8)];
        // Adding 360 before the remainder brings a negative angle into range: -90 becomes 270,
        // which is step 6. The starting angles 135, 45, 45 and 270 thus read "3 1 1 6".
        string start = string.Join(' ', wheels.Select(wheel => (int)MathF.Round((wheel.Object.Turn + 360) % 360 / 45)));
        Assert.True(Reaches(start,
            state => wheels.Select(wheel => string.Join(' ', Turned([.. state.Split(' ').Select(int.Parse)], wheel))),
            state => state == "0 0 0 0"));
    }

    [Fact]
    public void A_reset_forgets_the_chosen_wheel()
    {
        Resume(Barrier);
        Do("tap #to-winch; wait 1; tap #zoom-winch/wheels; wait 1; tap #wheel-2; tap #gate-wheels/turn-cw; wait 1.2; see #glow-2; tap #gate-game/reset; wait 1.5");
        float[] Angles() => [.. The<L12QivPuzzManager>("#gate-wheels").Wheels.Select(wheel => (wheel.Object.Turn + 360) % 360)];
        float[] start = Angles();
        // Nothing is chosen after the reset, so the turn button must leave the angles as they are.
        // If the choice had survived, this press would move the linked wheels.
        Do("hidden #glow-2; tap #gate-wheels/turn-cw; wait 1.2");
        Assert.Equal([135, 45, 45, 270], start);
        Assert.Equal(start, Angles());
    }

    [Fact]
    public void A_pull_chooses_a_wheel_and_turns_none()
    {
        Resume(Barrier);
        Do("tap #to-winch; wait 1; tap #zoom-winch/wheels; wait 1; drag #wheel-1 #wheel-2; wait 1.2; see #glow-1");
        // 135 is the angle at which this wheel starts, so the drag has lit it without turning it.
        Assert.Equal(135, Thing("#wheel-1").Turn);
    }

    [Theory]
    [InlineData("-15,-105")] // its head
    [InlineData("36,-128")] // its handle
    public void The_torch_hangs_by_whichever_end_it_is_brought_to_the_hook(string end)
    {
        const int torch = 11;
        const string hook = "230,110";
        Resume(House);
        Give(torch);
        // The coordinates are where the pointer grips the torch. Both cases let go at the same
        // hook point, so the hook has to accept either end.
        string toHook = $"drag #inventory/Torch {hook}; wait 3;";
        Do($"tap #to-corner; wait 1; {toHook} {toHook} see #lying; drag {end} {hook}; wait 1; see #zoom-corner/shine-right");
    }

    [Fact]
    public void The_cans_can_be_brought_home_one_at_a_time()
    {
        Resume(House);
        var board = The<point_407>("#zoom-cans");
        static string State(IEnumerable<int> places) => string.Join(' ', places);
        // A state lists the place of each can, in the order of PieceScript. One move takes one can
        // to a place its rail leads to, and places that are already occupied are left out. The
        // goal is that every can stands on its own WinIndex.
        Assert.True(Reaches(State(board.PieceScript.Select(can => can.OriginalPlace)), state =>
        {
            int[] places = [.. state.Split(' ').Select(int.Parse)];
            return from can in Enumerable.Range(0, places.Length)
                from way in AllWays
                from next in board.Points[places[can]].Towards(way)
                where !places.Contains(next)
                select State(places.Select((place, i) => i == can ? next : place));
        }, state => state == State(board.PieceScript.Select(can => can.WinIndex))));
    }

    /// <summary>
    /// The can starts at place 9 and goes to 5 when the swipe is accepted. A swipe of 30,90 leans
    /// about 18 degrees from the upright and still counts, while 60,90 leans about 34 degrees and
    /// does not.
    /// </summary>
    [Theory]
    [InlineData("0,90", 5)]
    [InlineData("30,90", 5)] // still along the rail
    [InlineData("60,90", 9)] // neither up nor to the right
    [InlineData("90,0", 9)] // another can stands there
    public void A_can_only_follows_a_swipe_along_its_rail(string swipe, int place)
    {
        Resume(House);
        LookAt(House, CansView);
        Do($"swipe #zoom-cans/can-drop {swipe}; wait 0.8");
        Assert.Equal(place, The<move_407>("#zoom-cans/can-drop").CurrentPlace);
    }

    [Fact]
    public void A_can_glows_until_it_has_arrived()
    {
        Resume(House);
        LookAt(House, CansView);
        bool Glows() => The<Picture>("#zoom-cans/can-drop").Glow is not null;
        // The two checks lie 0.2 and 0.7 seconds after the swipe, one during the slide and one
        // after it.
        Do("swipe #zoom-cans/can-drop 0,90; wait 0.2");
        Assert.True(Glows());
        Do("wait 0.5");
        Assert.False(Glows());
    }

    [Fact]
    public void A_long_swipe_takes_a_can_no_further_than_a_short_one()
    {
        Resume(House);
        LookAt(House, CansView);
        // The second swipe is 440 long against 90 for the first, yet it may carry the can only as
        // far as place 5.
        Do("swipe #zoom-cans/can-flame 0,90; wait 1; swipe #zoom-cans/can-flame 440,0; wait 2");
        Assert.Equal(5, The<move_407>("#zoom-cans/can-flame").CurrentPlace);
    }

    [Fact]
    public void One_ball_in_a_wrong_place_counts_until_the_lever_is_pulled()
    {
        Resume(House, "ButtonIn", "ballsolvingclueviewed");
        LookAt(House, BallsView);
        var machine = The<CoinMove>("#zoom-balls");
        static string Taps(string tubes) => string.Join("; ", tubes.Select(tube => $"tap #tube-{tube}; wait 0.7"));
        // Five balls are in, the first of them in tube 2, although the solving order 1 2 2 3 2 3 3
        // 1 1 begins with tube 1.
        Do($"{Taps("2")}; {Taps("2233")}");
        Assert.Equal((0, false), (machine.WinIndex, machine.isWIn));
        // The lever clears the tubes, so the full order counts from its first ball. Each of the
        // three tubes gets three balls.
        Do($"tap #zoom-balls/lever; wait 0.5; {Taps("122323311")}; wait 2");
        Assert.True(IsSaved("ballsolving"));
        Do("wait 1; see #bg3/tile-22");
    }

    [Fact]
    public void Nobody_waits_for_a_ball_that_falls()
    {
        Resume(House, "ButtonIn", "ballsolvingclueviewed");
        LookAt(House, BallsView);
        // There are no waits between the taps, so the lever is pulled while balls may still be
        // falling, and these have to be gone as well.
        Do("tap #tube-2; tap #tube-2; tap #zoom-balls/lever");
        Assert.Empty(Thing("#fallen").Children);
        Do($"{string.Join("; ", "122323311".Select(tube => $"tap #tube-{tube}"))}; wait 2.5");
        Assert.True(IsSaved("ballsolving"));
    }

    [Fact]
    public void A_full_tube_takes_no_ball_and_the_next_one_still_waits()
    {
        Resume(House, "ButtonIn", "ballsolvingclueviewed");
        LookAt(House, BallsView);
        Do("tap #tube-1; wait 0.7; tap #tube-1; wait 0.7; tap #tube-1; wait 0.7");
        // Three balls fill a tube. The place of the waiting ball is noted before the fourth tap,
        // which must make no sound, drop nothing and leave that ball where it is.
        var next = Thing("#next-4").At;
        Assert.False(Stage.Hears(() => Do("tap #tube-1; wait 0.7")));
        Assert.Equal((3, next), (Thing("#fallen").Children.Count(), Thing("#next-4").At));
    }

    /// <summary>
    /// A case that names the same key twice stands for a pump with only that one part.
    /// </summary>
    [Theory]
    [InlineData("BeltOn", "BeltOn", false)]
    [InlineData("NozzleIn", "NozzleIn", false)]
    [InlineData("BeltOn", "NozzleIn", true)]
    public void The_pump_needs_its_belt_and_a_tank_to_fill(string one, string other, bool runs)
    {
        Resume(Shed, one, other);
        LookAt(Shed, GaugeView);
        // A pump that should run is pressed at the moment #gauge-bites shows. Otherwise the press
        // comes after a fixed 2.5 seconds and must record nothing.
        Do(runs ? "wait #gauge-bites; tap #zoom-gauge/button; wait 2" : "wait 2.5; tap #zoom-gauge/button; wait 2");
        Assert.Equal(runs, IsSaved("petrolmachine"));
    }

    [Fact]
    public void A_press_beside_the_hatched_field_costs_nothing()
    {
        Resume(Shed, "BeltOn", "NozzleIn");
        LookAt(Shed, GaugeView);
        // Half a second later the mark is gone again, so this press misses. The second press, on
        // the mark, must still succeed without the view being reopened.
        Do("wait #gauge-bites; wait 0.5; hidden #gauge-bites; tap #zoom-gauge/button; wait 1");
        Assert.False(IsSaved("petrolmachine"));
        Do("wait #gauge-bites; tap #zoom-gauge/button; wait 2");
        Assert.True(IsSaved("petrolmachine"));
    }

    [Fact]
    public void The_button_of_the_gauge_is_heard_when_the_pump_runs_already()
    {
        // With PumpBites in the record the pump already runs, and the press is judged only by its
        // sound.
        Resume(Shed, "BeltOn", "NozzleIn", "PumpBites");
        LookAt(Shed, GaugeView);
        Do("wait 1");
        Assert.True(Stage.Hears(() => Do("tap #zoom-gauge/button; wait 0.1")));
    }
}
