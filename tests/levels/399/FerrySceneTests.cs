/*
 * Plays level 399 in its real scene, for cases that depend on the saved record or on how the scene
 * is laid out. OpenWith writes keys into the record and restarts, so the level has to build itself
 * from them; the tests then fetch a puzzle's manager through Hidden and drive it by calls or by
 * scripted steps. For the pistol, Search finds the shortest solution of a board from its pieces.
 * One test plays that solution to get past the first board, another only measures its length.
 */
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_399;

namespace Zeza.Tests;

/// <summary>What no walk asks of "The Ferry That Turns Back", in its real scene.</summary>
public sealed class FerrySceneTests() : RealLevel(399, settling: 0.3f)
{
    LevelManager_399 Script => run.Stage.Find.First<LevelManager_399>()!;

    T Hidden<T>() where T : class => Hub.InScene<T>()!;

    /// <summary>Comes back to a level whose opening was seen, and whose record has these keys.</summary>
    void OpenWith(string keys)
    {
        // The level is opened once just to have a script to save through. The restart throws that
        // run away, and the second opening reads the record.
        Open();
        // Removing empty entries lets a test pass "" for no further keys, which would otherwise
        // save a blank one.
        foreach (string key in $"StartScene FirstCut {keys}".Split(' ', StringSplitOptions.RemoveEmptyEntries)) Script.Save(key);
        run.KillAndRestart();
        Open();
    }

    [Theory]
    [InlineData("Bottle Binaclur", 2, 0)]
    [InlineData("ChestBottle ChestBinaclur", 0, 2)]
    public void A_find_comes_back_in_its_own_game_only(string keys, int inBoxes, int inChest)
    {
        OpenWith(keys);
        Assert.Equal((inBoxes, inChest), (Script.HiddenGameManager.CurrentCount, Script.HiddenGameManager1.CurrentCount));
    }

    /// <summary>
    /// A shot has one key for its start and another for its end. With MiddleCutScene alone the
    /// second shot comes again; with MiddleCut as well it doesn't.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("MiddleCutScene", "shot2")]
    [InlineData("MiddleCutScene MiddleCut", "")]
    [InlineData("MiddleCutScene MiddleCut EndCutScne", "shot3")]
    public void A_shot_that_was_cut_short_comes_again(string keys, string shown)
    {
        OpenWith(keys);
        Assert.Equal(shown, string.Join(' ', new[] { Script.Shot1, Script.Shot2, Script.Shot3 }.Where(shot => shot.ShownInScene).Select(shot => shot.Name)));
    }

    [Fact]
    public void The_telegraph_goes_round_keeps_a_wrong_count_and_begins_each_creature_at_two()
    {
        OpenWith("");
        var telegraph = Hidden<AlienWatchSolving>();
        (string Lamps, int) After(int turns)
        {
            for (int turn = 0; turn < turns; turn++) telegraph.TurnWatch();
            telegraph.CheckAlien();
            return (string.Concat(telegraph.allAlienDetails.Select(creature => creature.Lamp!.Shown ? '*' : '-')), telegraph.number);
        }

        // Five turns go round to 2 again. Two more give 4, which is wrong and stays. One more
        // gives 5, which lights the first lamp and returns to 2; then 3 lights the second, and 6
        // the third. ToList makes the lazy Select run these steps once and in order.
        Assert.Equal([("---", 2), ("---", 4), ("*--", 2), ("**-", 2), ("***", 6)], new[] { 5, 2, 1, 1, 4 }.Select(After).ToList());
        Assert.True(telegraph.IsWin);
    }

    [Fact]
    public void The_telegraphs_lever_is_pulled_to_any_number_and_stays_where_it_is_let_go()
    {
        OpenWith("TelegraphBare");
        Do(() => Hub.ChangeToBG(1));
        Thing("#telegraph-game").Shown = true;
        Thing("#zoom-telegraph/felt").Shown = false;
        var telegraph = Hidden<AlienWatchSolving>();
        // The number carries over from one call to the next: the drags set 5 and then 3, and a
        // plain tap on 3 moves one on to 4.
        int After(string steps)
        {
            Do(steps);
            return telegraph.number;
        }

        Do("wait 1; tap #to-telegraph; wait 1.5");
        Assert.Equal(5, After("drag #to-number-2 #to-number-5; wait 0.5"));
        Assert.Equal(3, After("drag #to-number-5 #to-number-3; wait 0.5"));
        Assert.Equal(4, After("tap #to-number-3; wait 0.5"));
    }

    [Fact]
    public void The_cigar_box_in_the_sea_chest_opens_by_its_front_too()
    {
        OpenWith("");
        Do(Script.HiddenGameManager1.HiddenGameOpen);
        Do("wait 1; tap -507,-205; wait 0.5");
        Assert.False(Thing("#sea-chest/cigars-lid").Shown);
    }

    [Fact]
    public void No_one_turn_of_the_disc_brings_every_animal_before_its_home()
    {
        OpenWith("");
        var animals = Hidden<RotateSol>().allDragObject;
        // Works out how many steps forward each animal needs; adding the count keeps this from
        // going negative. With five animals, one at 3 that belongs at 1 needs 3 steps. If all
        // needed the same number, a single turn would line them all up.
        Assert.True(animals.Select(animal => (animal.finalId - animal.currentId + animals.Count) % animals.Count).Distinct().Count() > 1);
    }

    [Fact]
    public void A_cartridge_pushed_in_by_dark_lamps_begins_the_lock_again_from_its_first_board()
    {
        OpenWith("");
        Hub.MainContainerLevelManager.PuzzleManagers[1].PuzzleOpen();
        var pistol = Hidden<L4QivPuzzManager>();
        Do("wait 1");
        // Taken before the first swipe and across all stages, so the comparison at the end covers
        // the board that was solved as well as the one that was lost.
        Vec[] start = [.. pistol.stages.SelectMany(stage => stage.Pieces).Select(piece => piece.At)];
        // The invariant format keeps a point in fractions whatever the machine's culture, because
        // the comma separates the two coordinates.
        foreach (var (place, way) in Search(pistol.stages[0])) Do(FormattableString.Invariant($"swipe {place.X},{place.Y} {$"{way}".ToLowerInvariant()}; wait 0.4"));
        Do("wait 1; see #stage-2; pace 0.4; swipe #cartridge-2 right; swipe #cartridge-2 right; swipe #cartridge-2 right; wait 1.5; see #stage-1");
        Assert.Equal(start, pistol.stages.SelectMany(stage => stage.Pieces).Select(piece => piece.At));
        Assert.False(pistol.IsWin);
    }

    [Fact]
    public void A_skipped_pistol_shows_its_ticked_lamps_behind_the_cartridge()
    {
        OpenWith("");
        Hub.MainContainerLevelManager.PuzzleManagers[1].PuzzleOpen();
        var pistol = Hidden<L4QivPuzzManager>();
        Do("wait 0.5");
        pistol.Skip();
        var last = pistol.stages[^1];
        Assert.True(last.Board.Shown);
        Assert.Equal(last.gun.At, last.gunSlot.At);
        // Skipping must lay the ticked lamps in the cartridge's line, and no two pieces may end on
        // the same place.
        Assert.All(last.greenPieces, lamp => Assert.Equal(last.gun.At.Y, lamp.At.Y));
        Assert.Distinct(last.Pieces.Select(piece => piece.At));
    }

    [Fact]
    public void Both_boards_of_the_pistol_can_be_solved_and_neither_in_a_few_pushes()
    {
        OpenWith("");
        // Search returns an empty list for a board that can't be won, so the lower bound catches
        // that too.
        Assert.All(Hidden<L4QivPuzzManager>().stages, stage => Assert.InRange(Search(stage).Count, 6, 12));
    }

    /// <summary>The shortest way to win a board. A position is a bit for each place with a ticked lamp, and the cartridge's place.</summary>
    static List<(Vec Place, SwipeDirection Way)> Search(PistolStage stage)
    {
        // The index in this list stands for a place from here on. The last one, gun, is where the
        // cartridge must arrive, and no piece starts there.
        List<Vec> places = [.. stage.Pieces.Select(piece => piece.At), stage.gun.At];
        int gun = places.Count - 1;
        // Works out once, for each place the cartridge can be in, what every swipe would move.
        // Swipes with the same effect are kept only once.
        var shifts = Enumerable.Range(0, gun).Select(slot => (
            from place in places[..gun]
            from way in AllWays
            let moves = LineShift.Of(places, place, way, places[gun], places[slot])
            select (Swipe: (place, way), Moves: moves.Select(move => (From: places.IndexOf(move.Key), To: places.IndexOf(move.Value))).Order().ToArray()))
            .DistinctBy(shift => string.Concat(shift.Moves)).ToArray()).ToArray();

        // Relies on Pieces listing the ticked lamps first and the cartridge last. Three ticked
        // lamps give (1 << 3) - 1 = 7, which is places 0 to 2.
        var start = (Ticked: (1 << stage.greenPieces.Count) - 1, Slot: gun - 1);
        // Holds the swipes that lead to each position and also marks it as visited. The queue
        // takes positions in order of length, so the first win found is a shortest one.
        var ways = new Dictionary<(int, int), List<(Vec, SwipeDirection)>> { [start] = [] };
        for (var open = new Queue<(int Ticked, int Slot)>([start]); open.TryDequeue(out var now);)
            foreach (var (swipe, moves) in shifts[now.Slot])
            {
                var next = now;
                int along = 0;
                // All places are emptied before any is filled, as one piece may move to where
                // another just left. With lamps on 0 and 1 and the moves 0 to 1 and 1 to 2, the
                // bits go from 011 to 000 to 110.
                foreach (var (from, _) in moves) next.Ticked &= ~(1 << from);
                foreach (var (from, to) in moves)
                {
                    next.Ticked |= (now.Ticked >> from & 1) << to;
                    along += now.Ticked >> from & 1;
                    if (from == now.Slot) next.Slot = to;
                }
                // The cartridge wins only if exactly the wanted number of ticked lamps moves in
                // the same push.
                if (next.Slot == gun && along == stage.stageWinCount) return [.. ways[now], swipe];
                // Arriving with the wrong number is a dead end, and shifts has no entry for that
                // place.
                if (next.Slot == gun || ways.ContainsKey(next)) continue;
                ways[next] = [.. ways[now], swipe];
                open.Enqueue(next);
            }
        return [];
    }
}
