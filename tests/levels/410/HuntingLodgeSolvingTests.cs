/*
 * Checks the solvings of the hunting lodge by playing them and, for the grain, by searching all
 * its positions. Most tests resume a room, look at one view, play a string of deeds and then read
 * the state of the solving's own component. The grain test instead turns the board into a string
 * and lets Reaches try the moves that Swipes and Turns list. The coordinates in the deeds depend
 * on how the level is laid out, so moving a thing there can break a test.
 */
using Zeza_Common.Zeza_Level_410;
using Zeza_Common.Zeza_Level_410.ColorSolving;
using Zeza_Common.Zeza_Level_410.Swipe;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>The rules of the solvings in the hunting lodge.</summary>
public sealed class HuntingLodgeSolvingTests : HuntingLodge
{
    const int Butterflies = 14, Pecker = 18, Grain = 20, Lens = 28;

    /// <summary>
    /// The directions in which a plug may go: straight up and down and the four diagonals, but not
    /// sideways.
    /// </summary>
    static readonly Vec[] Ways = [new(0, 1), new(0, -1), new(1, 1), new(1, -1), new(-1, 1), new(-1, -1)];

    /// <summary>
    /// Joins without a separator at the end, so three times gives "tap; tap; tap" and the caller
    /// adds what follows.
    /// </summary>
    static string Times(string tap, int times) => string.Join("; ", Enumerable.Repeat(tap, times));

    [Theory]
    [InlineData("tap #zoom-pecker/bird; wait 2; tap #turn-wheel; wait 1; tap #zoom-pecker/bird; wait 2", "0 1", 1)]
    [InlineData("tap #zoom-pecker/bird; wait 0.3; tap #turn-wheel; wait 2", "1", 1)] // what counts is where the beak lands
    [InlineData("tap #zoom-pecker/bird; wait 1; tap #turn-wheel; wait 2", "1", 1)] // also while it is only just being turned there
    [InlineData("tap #zoom-pecker/bird; wait 2; tap #zoom-pecker/bird; wait 2", "", 0)] // a second knock puts all out
    [InlineData("tap #zoom-pecker/bird; wait 2; tap #turn-wheel; wait 1; key back; wait 1; tap #to-pecker; wait 1", "0", 1)]
    public void The_woodpecker_lights_the_field_before_his_beak(string deeds, string lit, int turns)
    {
        Resume(Study);
        LookAt(Study, 17);
        Do($"tap #to-pecker; wait 1; {deeds}");
        var wheel = The<SL_L15_ColorSolving>("#zoom-pecker");
        // Comparing the whole list of lit fields also proves that the others are dark. In the
        // first case the knocks before and after one turn light fields 0 and 1, hence "0 1" and a
        // CircleIndex of 1.
        Assert.Equal((lit, turns), (string.Join(' ', wheel.Glow.Index().Where(light => light.Item.Shown).Select(light => light.Index)), wheel.CircleIndex));
    }

    [Fact]
    public void The_grain_can_be_made_to_run_through_and_only_by_turning_the_dial()
    {
        Resume(Study, "GrainSeen");
        LookAt(Study, Grain);
        var board = The<SwipeSG_208>("#zoom-grain");
        var middle = board.Dial.WorldAt;

        // A state is how the dial stands, and the hollow of each plug.
        Vec At(ColSG0_464 hollow, int thirds) =>
            hollow.Object.Parent == board.Dial ? middle + Vec.FromAngle((hollow.Object.WorldAt - middle).Angle + 120 * thirds) * Vec.Distance(hollow.Object.WorldAt, middle) : hollow.Object.WorldAt;
        // Tries each plug with each empty hollow. The step counts if it is shorter than
        // RayDistanse and within 22.5 degrees of one of the Ways. IEEERemainder folds the
        // difference of two angles, so 350 and 10 are 20 apart and not 340.
        IEnumerable<string> Swipes(string state)
        {
            int thirds = state[0] - '0';
            for (int plug = 1; plug < state.Length; plug++)
                foreach (var (place, hollow) in board.colSG0_464.Index().Where(hollow => !state[1..].Contains((char)('0' + hollow.Index))))
                {
                    var way = At(hollow, thirds) - At(board.colSG0_464[state[plug] - '0'], thirds);
                    if (way.Length < board.RayDistanse && Ways.Any(one => MathF.Abs(MathF.IEEERemainder(one.Angle - way.Angle, 360)) < 22.5f))
                        yield return state[..plug] + (char)('0' + place) + state[(plug + 1)..];
                }
        }
        // Turning changes only the first character, modulo 3: from 2, one third more gives 0. The
        // plugs keep their hollows and so ride along.
        IEnumerable<string> Turns(string state) => new[] { 1, 2 }.Select(more => (char)('0' + (state[0] - '0' + more) % 3) + state[1..]);
        string State(Func<SwiperTiles_464, ColSG0_464> placeOf) =>
            "0" + string.Concat(board.swiperTiles_464s.Select(tile => (char)('0' + board.colSG0_464.IndexOf(placeOf(tile)))));

        // The goal leaves out the first character, because the dial may stand in any of its three
        // positions when the plugs are home.
        string start = State(tile => tile.Initial), goal = State(tile => tile.Final)[1..];
        Assert.True(Reaches(start, state => Swipes(state).Concat(Turns(state)), state => state[1..] == goal));
        // Without this second search the test would also pass on a board that can be solved with
        // the dial left alone.
        Assert.False(Reaches(start, Swipes, state => state[1..] == goal));
    }

    [Theory]
    [InlineData("swipe #zoom-grain/plug-left 0,60", "rest-top")]
    [InlineData("swipe #zoom-grain/plug-left 60,0", "hollow-top")] // none goes sideways
    [InlineData("swipe #zoom-grain/plug-left 0,45", "hollow-top")] // too short
    [InlineData("press 99,21; move 86,71; release 86,71; wait 1; swipe #zoom-grain/plug-left 0,60", "hollow-top")] // the dial stands askew
    public void A_plug_moves_where_dial_and_board_meet(string deeds, string hollow)
    {
        Resume(Study, "GrainSeen");
        LookAt(Study, Grain);
        Do($"{deeds}; wait 1");
        Assert.Equal(hollow, The<SwiperTiles_464>("#zoom-grain/plug-left").Current.Object.Name);
    }

    [Fact]
    public void Dial_and_plugs_taken_too_early_follow_once_all_lies_still()
    {
        Resume(Study, "GrainSeen");
        LookAt(Study, Grain);
        var board = The<SwipeSG_208>("#zoom-grain");
        // The second press comes right after the release, before the dial has settled. The hand
        // stays down for 0.7 seconds and only then moves back, and the dial must follow it to 0.
        // The plug below is seized early in the same way.
        Do("press 99,21; move 86,71; release 86,71; press 86,71; wait 0.7; move 99,21; wait 0.1; release 99,21");
        Assert.Equal(0, MathF.Round(board.Dial.Turn));

        Do("press #zoom-grain/plug-left; wait 0.7; move 0,300; release 0,300");
        Assert.True(board.IsMoving);
    }

    [Fact]
    public void Before_the_grain_was_seen_only_the_dial_stands_fast()
    {
        Resume(Study);
        LookAt(Study, Grain);
        Do("press 99,21; move 86,71; release 86,71; wait 1; swipe #zoom-grain/plug-left 0,60; wait 1");
        // Without "GrainSeen" in the record the same grip leaves the dial at 0, yet the plug gets
        // to its new hollow.
        Assert.Equal((0, "rest-top"), (The<SwipeSG_208>("#zoom-grain").Dial.Turn, The<SwiperTiles_464>("#zoom-grain/plug-left").Current.Object.Name));
    }

    [Fact]
    public void Who_skips_the_grain_sees_the_dial_turn_home_and_then_the_plugs_go()
    {
        Resume(Study, "GrainSeen");
        LookAt(Study, Grain);
        var board = The<SwipeSG_208>("#zoom-grain");
        Do("press 86,71; move 99,21; move 86,-29; release 86,-29; wait 1");
        float askew = Askew();
        Do(board.Skip);
        Do("wait 0.25");
        // A quarter of a second after the skip the dial must be under way: at least 1 degree from
        // where it stood and at least 1 from home. This needs a start of more than 2 degrees.
        Assert.InRange(Askew(), 1, askew - 1);
        Do("wait 0.9");
        Assert.Equal(0, board.Dial.Turn);
        // World positions are compared only now, since a hollow on the dial lies at its proper
        // place only once the dial is home.
        Assert.All(board.swiperTiles_464s, plug => Assert.True(Vec.Distance(plug.Object.WorldAt, plug.Final.Object.WorldAt) < 0.01f));

        // Folds the turn to between 0 and 180, so that 300 counts as 60 away from home.
        float Askew() => MathF.Abs(MathF.IEEERemainder(board.Dial.Turn, 360));
    }

    [Theory]
    [InlineData("star", 1, "moon sun")] // a press lights the marker beside it, and puts out only its own
    [InlineData("star drop moon", 3, "leaf sun")]
    [InlineData("star moon", 0, "moon")]
    [InlineData("drop", 0, "moon")]
    public void The_lights_ask_for_the_order_on_the_wall(string presses, int right, string marked)
    {
        Resume(Darkroom, "BathFilled", "FilmIn");
        LookAt(Darkroom, Lens);
        Do(string.Join("; ", presses.Split(' ').Select(sign => $"tap #zoom-lens/sign-{sign}")));
        // currentGlowIndex counts the right presses in a row and falls back to 0 at a wrong one,
        // as "star moon" shows. The marker names follow the order of OrderGlow, not that of the
        // presses.
        var lights = The<Fianalsolving_410>("#zoom-lens");
        Assert.Equal((right, marked), (lights.currentGlowIndex, string.Join(' ', lights.OrderGlow.Where(marker => marker.Shown).Select(marker => marker.Name["mark-".Length..]))));
    }

    [Theory]
    [InlineData(11, true)]
    [InlineData(15, false)]
    public void A_butterfly_is_at_home_only_on_its_shadow(int beside, bool atHome)
    {
        Resume(ClockRoom, "Feather", "Feather1", "Feather2");
        LookAt(ClockRoom, Butterflies);
        // The two cases let go at x -155 and -151, so the limit of what still counts as home lies
        // between them.
        Do($"drag #zoom-butterflies/fly-round {-166 + beside},147; wait 1");
        Assert.Equal(atHome, The<Manager_410>("#flies").Pieces.Exists(piece => piece.Place is not null));
    }

    [Fact]
    public void The_clock_begins_anew_when_it_is_closed()
    {
        Resume(ClockRoom);
        LookAt(ClockRoom, 10);
        // The three taps on each knob are parted by closing the view, so they must not add up to a
        // solved clock. The last wait leaves time for a late saving.
        Do($"tap #to-dial; wait 1; {Times("tap #zoom-dial/short-knob", 3)}; key back; wait 1; tap #to-dial; wait 1; {Times("tap #zoom-dial/long-knob", 3)}; wait 3");
        Assert.False(IsSaved("HandsSet"));
    }
}
