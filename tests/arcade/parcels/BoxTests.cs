/*
 * Tests the rules of the parcel game on rooms written as text, with a slash between rows. Play
 * turns the letters into codes, has the board draw them and lets ParcelPilot make moves such as
 * 0,0R, which pulls the box in row 0, column 0 to the right. Seen writes the board back in the
 * same letters for comparison. A test may play many rooms in one scene, so resetCount goes on from
 * room to room.
 */
using Zeza.Tools;
using Zeza_Common.VoviDidud;
using GameData = Zeza_Common.VoviDidud.GameData;

namespace Zeza.Tests;

/// <summary>Small rooms, drawn as letters in the board's upper left corner, in the real scene.</summary>
public sealed class BoxTests : IDisposable
{
    /// <summary>
    /// Seen finds a letter by its code, so no two letters may share one. T and O are the two ends
    /// of a tube; P is the switch of magnet M, and m is a magnet it must not work.
    /// </summary>
    static readonly Dictionary<char, int> Letters = new()
    {
        ['.'] = Codes.Empty, ['#'] = Codes.Shelf, ['1'] = 1, ['2'] = 2, ['s'] = Codes.Sack, ['F'] = Codes.Stove, ['C'] = Codes.Cardboard,
        ['J'] = Codes.Jack, ['k'] = Codes.Clock, ['Y'] = Codes.Flypaper, ['>'] = Codes.FlapToRight, ['W'] = Codes.DoubleChute,
        ['-'] = Codes.FullChute, ['T'] = 101, ['O'] = -101, ['M'] = 201, ['m'] = 200, ['P'] = -201,
        ['L'] = Codes.LanternRight, ['^'] = Codes.LanternUp,
    };

    readonly ArcadeRun run = new(12, prepare: fresh => fresh.Stage.Prefs.Set(CellarLevels.LevelKey, 2));

    public void Dispose() => run.Dispose();

    Manager Board => run.Find<Manager>();
    int Resets => run.Find<CellarLevels>().resetCount;

    void Play(string room, string moves)
    {
        string[] rows = room.Split('/');
        // Cells outside the drawing stay empty. The width comes from the first row, so the rows
        // must be equally long.
        List<int> codes = [.. GameData.Cells.Select(cell =>
            cell.Row < rows.Length && cell.Col < rows[0].Length ? Letters[rows[cell.Row][cell.Col]] : 0)];
        Board.draw(new BoxMatrixData { integers = codes, DestroyableObjects = codes.Count(Codes.IsParcel) });
        run.Player.Frame();
        new ParcelPilot(run.Player).Play(moves.Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }

    /// <summary>
    /// The room gives only the size to read. What getBox finds hides what getPropsBox has in the
    /// same cell, and a cell with neither reads as a dot.
    /// </summary>
    string Seen(string room) => string.Join('/', room.Split('/').Select((row, y) => string.Concat(row.Select((_, x) =>
        Letters.First(letter => letter.Value == ((Board.getBox(y, x) ?? Board.getPropsBox(y, x))?.code ?? 0)).Key))));

    /// <summary>
    /// Two cases traced: the jack at 1,1 clears rows 0 to 2 in columns 0 to 2, so the 2 in column 3
    /// stays. The double chute is full after the 1 and the 2, so the sack pulled onto it stays on
    /// top.
    /// </summary>
    [Fact]
    public void Every_special_box_does_its_work()
    {
        (string What, string Room, string Moves, string Then)[] cases =
        [
            ("two of three go", "1.1.1/#####", "0,0R", "....1/#####"),
            ("a sack burns for free", "s.2/#F#", "0,0R", "..2/#F#"),
            ("cardboard drops", "1../#C#/#.#/###", "0,0R", ".../#.#/#1#/###"),
            ("cardboard is crossed", "1../#C#", "0,0R 0,1R!", "..1/#.#"),
            ("flypaper holds", "1../#Y#", "0,0R 0,1R", ".1./#Y#"),
            ("a flap opens one way", "1>./###", "0,0R 0,1R 0,2L", ".>1/###"),
            ("a flap lets fall", ".1/>#/.#/##", "0,1L", "../>#/1#/##"),
            ("the jack takes all round it", "1.s2/#J##/####", "0,0R", "...2/...#/...#"),
            ("a chute fills up", "1.2s1/#W###", "0,0R 0,2L 0,3L 0,2L", ".s..1/#-###"),
            ("the tube", "1.O/T#./###", "0,0D", "..O/T#1/###"),
            ("a switch's own magnet lifts", "..M.m/s..../#P1#2/#####", "1,0R", "..M.m/.s1../#P.#2/#####"),
            ("and lets go", "..M/s../#P1/###", "1,0R 1,1L", "..M/s../#P1/###"),
            ("also of what is pulled aside", "..M./s.../#P1./####", "1,0R 1,2R", "..M./.s../#P.1/####"),
            ("and when the switch is left by tube", "s..MO/#.T../#P#1./#####", "0,0R 1,1R", "...MO/#.T../#P#1s/#####"),
            ("and when the switch is blown up", "M...../....../1.s..s/#.#P.#/....J./######/######", "2,2R 2,5L", "M...../....../1...../#.#.../....../###s../######"),
            ("flypaper doesn't hold what is lifted off it", "..M.../s...../#P1.../##Y#.#/######", "1,0R 1,2R", "..M.../.s..../#P.1../##Y#.#/######"),
            ("what shakes already is pulled from wherever it goes", "...M../s...../#P.1../######", "1,0R 2,3R!", "...M../.s.1../#P..../######"),
            ("a sack gives cover", "L.s1/####", "", "L.s1/####"),
        ];
        // Four seconds let falls, pulls and blasts end. Resets must stay 0, as none of these cases
        // may cost a try. The case's name is compared with itself only to appear in a failure.
        foreach (var (what, room, moves, then) in cases)
        {
            Play(room, moves);
            run.Player.Play(4);
            Assert.Equal((what, then, 0), (what, Seen(room), Resets));
        }
    }

    [Fact]
    public void What_stood_on_the_last_parcels_falls_before_the_room_does()
    {
        Play("s../1.1/###", "1,2L");
        // After the win the sack must first drop into the place the parcels left, and only then
        // sink below -5 with the room.
        run.Until(() => Board.isWin);
        run.Player.Play(0.2f);
        Assert.Equal(".../s../###", Seen("s../1.1/###"));
        run.Until(() => Board.getBox(1, 0)!.Object.WorldAt.Y < -5);
    }

    [Fact]
    public void A_full_chute_that_was_blown_up_is_not_put_up_again()
    {
        const string room = "ss...s1/##W.###/...J.../#######";
        // Two sacks fill the chute. The third then falls on the jack, whose blast also takes the
        // chute at 1,2, and it must stay gone.
        Play(room, "0,1R 0,0R 0,1R");
        run.Player.Play(1);
        Assert.Equal("-", Seen(room).Split('/')[1][2..3]);
        new ParcelPilot(run.Player).Play(["0,5L", "0,4L"]);
        run.Player.Play(2);
        Assert.Equal("......1/##...##/......./##...##", Seen(room));
    }

    [Fact]
    public void Stove_clock_and_lantern_each_lose_one_try_after_their_time_even_with_the_last_parcels()
    {
        (string Room, float Seconds)[] cases = [("1../#F#", 0.5f), ("1.k/#J#", 1.5f), ("1../L../###", 0.3f), ("1../#../#^#", 0.3f)];
        // The loss must still hold 0.05 seconds before its time is up; 5 seconds later the room is
        // drawn again, not won, and takes input. Resets count on through the rooms, hence tries +
        // 1.
        foreach (var (tries, (room, seconds)) in cases.Index())
        {
            Play(room, "0,0R");
            run.Until(() => Board.IsLost);
            run.Player.Play(seconds - 0.05f);
            Assert.True(Board.IsLost, room);
            run.Player.Play(5);
            Assert.Equal((room, tries + 1, false, true), (Seen(room), Resets, run.Won, Board.TakesInput));
        }
    }

    [Fact]
    public void Who_was_seen_has_lost_even_if_he_gets_home_during_the_flash()
    {
        Play("1.1.2/^####", "");
        var lantern = run.Find<Lantern>();
        run.Until(() => lantern.Charge >= 1);
        // The lantern under 0,0 is fully charged when the parcel leaves for its partner. Both are
        // gone before IsLost is set, yet the try must be lost.
        new ParcelPilot(run.Player).Play(["0,0R!"]);
        run.Until(() => Board.destroyedObjects == 2);
        Assert.False(Board.IsLost);
        run.Player.Play(0.6f);
        Assert.Equal(1, Resets);
    }

    [Fact]
    public void What_is_taken_shows_by_which_box()
    {
        foreach (var (room, sign) in new[] { ("1../#F#", "singed"), ("1.2/#W#", "posted"), ("1../#../#^#", "spotted"), ("1.s/#J#", "sprung") })
        {
            Play(room, "0,0R");
            Assert.True(run.Player.PlayUntil(() => run.Stage.Find.Objects().Any(thing => thing.Name == sign), 6), $"{room}: nothing is {sign}");
        }
    }

    [Fact]
    public void A_magnet_pulls_nothing_more_once_the_lantern_has_seen_what_it_holds()
    {
        // The sack on the switch makes the magnet lift the 1 through row 1, where the lantern
        // looks. The 2 must then stay at 4,3.
        Play("...M/L.../..../s.#1/#P#2/####", "3,0R");
        Assert.True(run.Player.PlayUntil(() => Board.IsLost, 8));
        run.Player.Play(0.2f);
        Assert.Equal((true, "...M/L.../..../.s#./#P#2/####"), (Board.IsLost, Seen("...M/L.../..../s.#1/#P#2/####")));
    }

    [Fact]
    public void A_dead_end_lets_the_restart_key_breathe()
    {
        (string Room, bool IsDeadEnd)[] rooms =
        [
            ("1.1#/####", false), ("1#1#/####", true), ("12.1#/#####", true), ("1#1#/...#/####", false), ("1..#/##1#/####", false),
            ("1.##/##1#/####", true), ("1#W#/####", true), ("1.W#/####", true), ("1../#W#/###", false), ("1#1#/###J", true), ("1.1#/#J##/####", false), ("1C1#/#.##/####", true), ("1..#/#C1#/####", false),
            ("12.12#/######", true), ("12.12#/##.###/######", false), ("1...1/#Y#Y#/#####", true), ("1..1/#YY#/####", false), ("..M.#/s...#/#P.1#/#1###/#####", true),
        ];
        // 12.12# on a closed floor is stuck, as the parcels can't pass each other. With a pit
        // under column 2, one 2 waits there while the 1s join above it, and then the other 2 comes
        // to it.
        foreach (var (room, isDeadEnd) in rooms)
        {
            Play(room, "");
            run.Player.Play(0.5f);
            Assert.Equal((room, isDeadEnd), (room, run.Find<CellarLevels>().Again.Scale.X > 1));
            Assert.Equal(isDeadEnd, run.Find<CellarLevels>().Rule.LocalizationKey == "Parcels_Stuck");
        }
    }

    [Fact]
    public void A_restart_during_a_loss_counts_once_and_during_a_pull_drops_it()
    {
        Play("1.k/#J#", "0,0R");
        // The loss would reset the room by itself after 1.5 seconds; with the tap at 0.3 there
        // must still be only one reset.
        run.Do("wait 0.3; tap start-again; wait 3");
        Assert.Equal(1, Resets);

        const string room = "..M/s../#P1/###";
        Play(room, "1,0R");
        run.Do("wait 0.2; tap start-again; wait 2");
        Assert.Equal(room, Seen(room));
    }

    [Fact]
    public void A_short_drag_does_nothing_and_a_long_one_moves_on()
    {
        const string room = "1..2/####";
        Play(room, "");
        var pilot = new ParcelPilot(run.Player);
        // A drag of 38 units is too short to move the box, while the second one takes it two cells
        // on without a release between.
        run.Player.Drag(pilot.At(0, 0), () => pilot.At(0, 0) + new Engine.Vec(38, 0));
        Assert.Equal(room, Seen(room));
        run.Player.Press(pilot.At(0, 0));
        run.Player.MoveTo(pilot.At(0, 2));
        run.Player.Play(0.5f);
        Assert.Equal("..12/####", Seen(room));
    }
}
