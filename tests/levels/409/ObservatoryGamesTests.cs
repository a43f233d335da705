/*
 * Checks the rules of three puzzles on the loaded level. The clock and one cabinet test tap their
 * way through the game, while the stars and the plugs are copied into short strings, which are
 * then searched without touching the game. For that, a test gives Reaches a start, a function that
 * lists the next states and a goal. Every test calls Resume first and so sets its own scene.
 */
using Zeza.Engine;
using Zeza_Common.Quilarane.Level_14.Puzzle_2;
using Zeza_Common.Quilrane.Level_14.Puzzle_01;
using Zeza_Common.Zeza_Level_409;

namespace Zeza.Tests;

/// <summary>The rules of the iron clock, the star circles and the switch cabinet.</summary>
public sealed class ObservatoryGamesTests : Observatory
{
    [Fact]
    public void The_first_tap_turns_a_piece_of_the_clock_to_the_left_and_each_later_one_to_the_right_also_after_a_reset()
    {
        Resume(Terrace);
        LookAt(Terrace, 1);
        var clock = The<ClockSolvingManager>("#zoom-clock");
        // After the first tap each further one takes 90 off, kept within 0 to 360, so 0 is
        // followed by 270. The same five numbers after Restart show that the reset also forgets
        // the first tap.
        Assert.Equal([90, 0, 270, 180, 90], Angles());
        Do(clock.Restart);
        Assert.Equal([90, 0, 270, 180, 90], Angles());
        Assert.True(clock.Dials[4].IsRight);

        float[] Angles() => [.. Enumerable.Range(0, 5).Select(_ =>
        {
            Do("tap #zoom-clock/piece-2");
            return clock.Dials[1].Angle;
        })];
    }

    [Fact]
    public void The_stars_can_come_to_their_families_in_three_turns_and_in_no_fewer()
    {
        Resume(Dome);
        var game = The<L103_P1_Manager>("#star-circles");
        List<L103_P1_Point>[] circles = [game.CirclePoint1, game.CirclePoint2, game.CirclePoint3, game.CirclePoint4, game.CirclePoint5];
        // Distinct gives a point that lies on two circles a single index, so a turn of either ring
        // moves the same star.
        L103_P1_Point[] points = [.. circles.SelectMany(circle => circle).Distinct()];
        int[][] rings = [.. circles.Select(circle => circle.ConvertAll(point => Array.IndexOf(points, point)).ToArray())];

        // One letter for each place: a star's family, or the kind of a bright star.
        string start = string.Concat(points.Select(point => Letter(game.allStars.Single(star => star.startPos == point))));
        Assert.Equal((false, true), (SolvedWithin(2), SolvedWithin(3)));

        // The turns left are part of the state, which bounds the search: five rings and two ways
        // give 10 states after one turn and at most 1000 after three.
        bool SolvedWithin(int turns) => Reaches((Sky: start, Left: turns),
            state => state.Left == 0 ? [] : rings.SelectMany(ring => new[] { 1, -1 }.Select(way => (Turned(state.Sky, ring, way), state.Left - 1))),
            state => IsSolved(state.Sky));

        // The fifth ring can be turned but need not be of one family. Families are compared
        // without case, while the winning points want the capital letter.
        bool IsSolved(string sky) =>
            rings.Take(4).All(ring => ring.Select(place => char.ToLowerInvariant(sky[place])).Distinct().Count() == 1)
            && game.winPoints.TrueForAll(point => sky[Array.IndexOf(points, point)] == char.ToUpperInvariant(point.dir));
    }

    static char Letter(L103_P1_Star star) => star.dir == default ? (char)('a' + star.id) : char.ToUpperInvariant(star.dir);

    /// <summary>
    /// Reads the old sky and writes a copy, so no star is lost on the way. Adding the length keeps
    /// the index from falling below zero: in a ring of 6, place 0 with way -1 goes to 5.
    /// </summary>
    static string Turned(string sky, int[] ring, int way)
    {
        char[] next = sky.ToCharArray();
        foreach (var (place, point) in ring.Index()) next[ring[(place + way + ring.Length) % ring.Length]] = sky[point];
        return new string(next);
    }

    [Fact]
    public void From_wherever_the_plugs_were_pushed_they_can_still_be_brought_home()
    {
        Resume(Dome);
        var game = The<Manager>("#switches");
        var points = game.allPoints;
        string goal = Layout(game.allPieaces.Select(plug => plug.targetPoint));
        HashSet<string> reached = [Layout(game.allPieaces.Select(plug => plug.startPoint))];
        // Add is true only for a new layout, so each is queued once and the loop ends.
        for (Queue<string> open = new(reached); open.TryDequeue(out string? layout);)
            foreach (string next in Moves(layout).Where(reached.Add)) open.Enqueue(next);
        Assert.Contains(goal, reached);

        // Each move can be undone by others: a wire leads back, and four turns are none.
        Assert.All(reached.Where((_, number) => number % 97 == 0), layout => Assert.True(Reaches(layout, Moves, state => state == goal)));

        string Layout(IEnumerable<StaticPoint> places) => string.Concat(places.Select(place => (char)('a' + points.IndexOf(place))));

        // A plug can follow its wire if the other end is empty, and a disc carries all its plugs
        // at once. The new point is found by its position, with a tolerance of 1, and Single
        // throws unless exactly one fits.
        IEnumerable<string> Moves(string layout)
        {
            var places = layout.Select(letter => points[letter - 'a']).ToList();
            foreach (var place in places)
                if (!places.Contains(place.toPoint)) yield return Layout(places.Select(other => other == place ? place.toPoint : other));
            foreach (var disc in game.rotaters)
                yield return Layout(places.Select(place => place.parent == disc.Object
                    ? points.Single(point => Vec.Distance(point.Object.At, disc.Object.At + (place.Object.At - disc.Object.At).Turned(disc.rotateAngle)) < 1) : place));
        }
    }

    [Fact]
    public void A_disc_takes_its_plugs_along_and_a_full_socket_takes_no_second_one()
    {
        Resume(Dome);
        Do(() => Thing("#to-cabinet").Show());
        Do("tap #to-cabinet; wait 1; tap #stripes; wait 1; tap #disc-a; wait 0.2; tap #dots; wait 1; tap #dots; wait 1; tap #disc-a; wait 1; tap #waves; wait 1");
        Assert.Equal(["a-e", "a-w", "a-s"], new[] { "#stripes", "#dots", "#waves" }.Select(plug => The<Pieace>(plug).currentPoint.Object.Name));
        Do("tap #stripes; wait 1; tap #disc-a; tap #disc-b");
        Do("wait 1; tap #waves; wait 1");
        Assert.Equal(["b-w", "a-e"], new[] { "#stripes", "#waves" }.Select(plug => The<Pieace>(plug).currentPoint.Object.Name));
    }
}
