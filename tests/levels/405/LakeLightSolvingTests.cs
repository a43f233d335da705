/*
 * Checks three puzzles of level 405. For the lens tray, Pushed repeats the rule of a push on a
 * layout written as a string, and Flood uses it to search every layout that pushes can reach; the
 * tray itself is then played for one sequence of swipes. The search speaks for the game only as
 * long as Pushed moves lenses as the tray does. The log machine and the storm clock are played on
 * the stage and judged by the key they save.
 */
using Zeza_Common;
using Zeza_Common.Zeza_Level_405;

namespace Zeza.Tests;

/// <summary>The rules of the lens tray, the log machine and the storm clock.</summary>
public sealed class LakeLightSolvingTests : LakeLight
{
    const string ToKeys = "tap #to-machine; wait 1; tap #to-keys; wait 1";

    static string Typing(string text) => string.Join("; ", text.Select(key => $"tap #zoom-keys/key-{key}"));

    [Fact]
    public void However_the_lenses_were_pushed_they_can_still_be_sorted()
    {
        Resume(Foot);
        var tray = The<Managerr_405>("#zoom-tray");
        var cameFrom = new Dictionary<string, List<string>>();
        var reached = Flood(Layout(tray.PieceScript.Select(lens => lens.OriginalPlace)), layout => AllWays.Select(way =>
        {
            // Notes for each layout which ones lead to it, while the forward search runs. A push
            // cannot simply be undone, so the search back from the solution needs these notes.
            string next = Pushed(tray, layout, way);
            (cameFrom[next] = cameFrom.GetValueOrDefault(next, [])).Add(layout);
            return next;
        }));
        // Goes backwards from the solved layout. A reached layout missing here would be a dead end
        // from which the lenses can't be sorted.
        var solvable = Flood(Layout(tray.PieceScript.Select(lens => lens.WinIndex)), layout => cameFrom.GetValueOrDefault(layout, []));
        Assert.Empty(reached.Except(solvable));
    }

    // One letter for the place of each lens.
    static string Layout(IEnumerable<int> places) => string.Concat(places.Select(place => (char)('a' + place)));

    static string Pushed(Managerr_405 tray, string layout, SwipeDirection way)
    {
        // Undoes Layout: "ejib" gives the places 4, 9, 8 and 1.
        int[] places = [.. layout.Select(letter => letter - 'a')];
        // Finds the lenses that have another one right behind them. They go first, so that of two
        // in a row the front one frees its place and the other can follow.
        var inFront = places.SelectMany(place => tray.Points[place].Towards(way)).Select(next => Array.IndexOf(places, next)).Where(lens => lens != -1);
        // ToList fixes the order before the first move; the query reads places, which the loop
        // changes. A lens moves only if exactly one place lies that way and no lens is on it.
        foreach (int lens in inFront.Union(Enumerable.Range(0, places.Length)).ToList())
            if (tray.Points[places[lens]].Towards(way) is [var next] && !places.Contains(next)) places[lens] = next;
        return Layout(places);
    }

    /// <summary>
    /// Add returns false for a layout already seen, so each is queued once and the search ends even
    /// where pushes lead in circles.
    /// </summary>
    static HashSet<string> Flood(string start, Func<string, IEnumerable<string>> next)
    {
        HashSet<string> seen = [start];
        for (Queue<string> open = new([start]); open.TryDequeue(out string? layout);)
            foreach (string other in next(layout).Where(seen.Add)) open.Enqueue(other);
        return seen;
    }

    [Fact]
    public void One_push_moves_every_lens_that_has_room_the_front_one_first()
    {
        Resume(Foot);
        Do("tap #to-case; wait 1; show #full-tray; tap #to-tray; wait 1; swipe #zoom-tray/lens-3 right; wait 1.2; swipe #zoom-tray/lens-3 right; wait 1.2; swipe #zoom-tray/lens-3 left; wait 1.2");
        Assert.Equal([4, 9, 8, 1], The<Managerr_405>("#zoom-tray").PieceScript.Select(lens => lens.CurrentPlace));
    }

    /// <summary>
    /// The last two cases tell the same clue twice, so the other is missing and even the right
    /// password prints nothing.
    /// </summary>
    [Theory]
    [InlineData("FlagsRead", "TidesRead", "pbmv1408", true)]
    [InlineData("FlagsRead", "TidesRead", "pbmv14089", true)] // there is no room for a ninth
    [InlineData("FlagsRead", "TidesRead", "pbmv0753", false)] // low water
    [InlineData("FlagsRead", "FlagsRead", "pbmv1408", false)]
    [InlineData("TidesRead", "TidesRead", "pbmv1408", false)]
    public void The_machine_takes_its_password_from_who_has_seen_flags_and_tides(string one, string other, string typed, bool prints)
    {
        Resume(Foot, "systemmmsolving1", "systemmmsolving2", one, other);
        Do($"{ToKeys}; {Typing(typed)}; tap #zoom-keys/enter; wait 4");
        Assert.Equal(prints, IsSaved("Bg1_systemsolving"));
    }

    [Fact]
    public void The_hands_turn_opposite_ways_stay_where_they_were_left_and_may_go_round()
    {
        static string Taps(string knob, int times) => string.Join("; ", Enumerable.Repeat($"tap {knob}", times));
        Resume(KeepersRoom);
        Do($"tap #to-clock; wait 1; show #whole-dial; tap #to-dial; wait 1; {Taps("#wave-knob", 15)}; {Taps("#bolt-knob", 5)}");
        Do("key back; wait 1; tap #to-dial; wait 3");
        Assert.False(IsSaved("Bg2_clocksolving"));
        // This sixth tap on the bolt knob solves the clock only because the 15 and 5 taps made
        // before leaving the dial still count.
        Do("tap #bolt-knob; wait 5");
        Assert.True(IsSaved("Bg2_clocksolving"));
    }
}
