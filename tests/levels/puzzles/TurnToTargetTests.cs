/*
 * Tests of puzzles made of dials that are tapped step by step or dragged round until they rest on
 * a target angle. Hand makes a dial with a button beside it, Disc one that is turned by the
 * finger, and Arc the finger's way round it. Angles are compared by where they point, so -90 and
 * 270 are the same target.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class TurnToTargetTests : PuzzleBench
{
    sealed class Watch : TurnToTarget;

    sealed class Coins : TurnToTarget
    {
        public Coins() => (TurnSeconds, EachWaitsAlone) = (0.5f, true);
    }

    Dial Hand(float step, float target, float y = 0) => new() { Part = Piece(0, y), Button = Key(200, y), Step = step, Targets = [target] };
    Dial Disc(float step, params float[] targets) => new() { Part = Piece(0, 0, 300), Dragged = true, Step = step, Targets = [.. targets] };

    /// <summary>
    /// Nine points at radius 100, well inside a disc 300 wide. Even a turn of 345 degrees is cut
    /// into steps of about 43, each under half a turn, so which way round the finger goes is never
    /// in doubt.
    /// </summary>
    static Vec[] Arc(float degrees) => [.. Enumerable.Range(0, 9).Select(eighth => Vec.FromAngle(degrees * eighth / 8) * 100)];

    [Theory]
    [InlineData(30, 300, 10)]
    [InlineData(-30, 30, 11)]
    [InlineData(90, -180, 2)]
    [InlineData(-27.6923f, 27.69f, 12)]
    public void Taps_in_quick_succession_all_count_and_the_last_hand_wins(float step, float target, int taps)
    {
        var watch = Open(new Watch { Dials = [Hand(step, target), Hand(180, 180, y: 100)] });
        int round = (int)Math.Round(360 / MathF.Abs(step));
        // Two whole rounds come first, so lost taps or a drifting angle would show. With a step of
        // 30 that is 24 + 10 = 34 taps, or 1020 degrees, which is 300 after two rounds.
        Tap(Enumerable.Repeat(watch.Dials[0].Button, 2 * round + taps));
        Assert.False(Ends());
        Assert.Equal(0, MathF.IEEERemainder(watch.Dials[0].Part.Turn - target, 360), 0.01f);
        // The first tap solves the puzzle, and the second must no longer turn the hand away from
        // 180.
        Tap(watch.Dials[1].Button, watch.Dials[1].Button);
        Assert.True(Ends());
        Assert.Equal(180, watch.Dials[1].Part.Turn);
    }

    [Fact]
    public void A_knob_swings_between_its_stops_and_takes_no_tap_while_it_turns()
    {
        var knob = Hand(-90, 0);
        (knob.Stops, knob.Targets) = (4, []);
        // The second dial is left off its target, which keeps the puzzle in play while the knob is
        // tried.
        Open(new Watch { Dials = [knob, Hand(90, 90, y: 100)], TurnSeconds = 0.5f });
        foreach (float angle in new[] { 270, 180, 90, 180, 270, 0, 270 })
        {
            // The second tap falls into the turn of 0.5 s and is dropped, so each pass moves one
            // stop. Four stops of -90 lie at 0, 270, 180 and 90, where the knob turns back.
            Tap(knob.Button, knob.Button);
            Play(0.5f);
            Assert.Equal(angle, knob.Part.Turn);
        }
        Tap(knob.Button);
        Host.SolvingReset();
        // Time for the interrupted turn to end, had the reset not stopped it.
        Play(1);
        Assert.Equal(0, knob.Part.Turn);
    }

    [Fact]
    public void A_coin_that_turns_takes_no_tap_while_the_others_do()
    {
        var coins = Open(new Coins { Dials = [Hand(30, 60), Hand(30, 30, y: 100)] });
        // The second tap on the first coin is lost while it turns, but the other coin takes its
        // own tap meanwhile. Both stand at 30, and the first needs one more for 60.
        Tap(coins.Dials[0].Button, coins.Dials[0].Button, coins.Dials[1].Button);
        Play(0.6f);
        Assert.Equal([30, 30], coins.Dials.Select(coin => coin.Part.Turn));
        Tap(coins.Dials[0].Button);
        Assert.True(Ends());
    }

    /// <summary>
    /// With a step of 45, 200 is nearer to 180 than to 225, and -100 goes to -90, seen as 270. With
    /// a step of 0 the disc rests where it is let go: 177 is within the tolerance of 5 around 180,
    /// 170 is not.
    /// </summary>
    [Theory]
    [InlineData(45, 200, 180, true)]
    [InlineData(45, -100, 270, true)]
    [InlineData(45, 345, 0, false)]
    [InlineData(0, 177, 177, true)]
    [InlineData(0, 170, 170, false)]
    public void A_dragged_disc_snaps_to_its_nearest_rest(float step, float dragged, float rests, bool wins)
    {
        var disc = Disc(step, -180, -90);
        disc.Tolerance = 5;
        Open(new Watch { Dials = [disc] });
        Hold(Arc(dragged));
        Assert.True(Glows(disc.Part));
        Release(Arc(dragged)[^1]);
        Assert.Equal(dragged, disc.Swept, 0.01f);
        Assert.Equal(rests, disc.Part.Turn, 0.01f);
        Assert.Equal((wins, false), (Ends(), Glows(disc.Part)));
    }

    [Theory]
    [InlineData(1, 0.5f)]
    [InlineData(-1, 1)]
    public void A_disc_on_ground_that_is_seen_at_an_angle_or_in_a_mirror_stays_under_the_finger(float width, float height)
    {
        var disc = Disc(0);
        disc.Part.Parent!.Scale = new Vec(width, height);
        Open(new Watch { Dials = [disc] });
        // The finger's way is squashed or mirrored like the ground, so seen from the disc it is
        // still an arc of 60 degrees.
        Vec[] way = [.. Arc(60).Select(point => point * disc.Part.Parent.Scale)];
        Hold(way);
        Assert.Equal(60, disc.Part.Turn, 0.1f);
        Release(way[^1]);
    }

    /// <summary>
    /// 22.5 is half a step and goes down to 0, 67.5 is one and a half and goes up to step 2, and
    /// 337.5 is seven and a half and goes to step 8, a full round that reads as 0.
    /// </summary>
    [Theory]
    [InlineData(22.5f, 0)]
    [InlineData(67.5f, 90)]
    [InlineData(337.5f, 0)]
    public void Halves_snap_to_the_even_step(float angle, float rests)
    {
        var disc = Disc(45);
        disc.StandNear(angle);
        Assert.Equal(rests, disc.Angle);
    }

    [Fact]
    public void A_reset_takes_a_disc_out_of_the_hand_and_a_skip_shows_its_target()
    {
        var disc = Disc(45, 90);
        Open(new Watch { Dials = [disc] });
        Hold(Arc(90));
        Host.SolvingReset();
        // The finger comes up at the target angle, but the reset has ended the drag, so this must
        // not count as a win.
        Release(Arc(90)[^1]);
        Assert.Equal((false, 0), (Ends(), disc.Part.Turn));
        Host.SolvingSkip();
        Assert.Equal((true, 90), (Ends(), disc.Part.Turn));
    }

    [Fact]
    public void A_disc_that_may_no_longer_be_tapped_goes_back_when_it_is_let_go()
    {
        var disc = Disc(45, 90);
        disc.AlsoByTap = true;
        var watch = Open(new Watch { Dials = [disc] });
        // A move of 3 at radius 100 turns the disc by less than 2 degrees, small enough to pass
        // for a tap.
        Vec[] barely = [new(100, 0), new(100, 3)];
        Hold(barely);
        Assert.NotEqual(0, disc.Part.Turn);
        watch.CanPlay = false;
        Release(barely[^1]);
        Assert.Equal(0, disc.Part.Turn);
    }

    /// <summary>
    /// Steps of 20 never meet 85, and a target of 360 is where a dial at 0 already points. The
    /// puzzle is added straight to the view because Open would fail on any fault.
    /// </summary>
    [Theory]
    [InlineData(20, 85, "no step of dial 0 leads to its target")]
    [InlineData(30, 360, "it is solved from the start")]
    public void The_check_names_a_dial_that_is_no_puzzle(float step, float target, string fault) =>
        Assert.Equal([fault], ((Watch)View.Add(new Watch { Dials = [Hand(step, target)] })).Check());
}
