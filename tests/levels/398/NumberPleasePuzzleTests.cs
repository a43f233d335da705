/*
 * Opens the puzzles of level 398 in a running level, plays them through short scripts of taps,
 * drags and waits, and checks where things lie, what is shown and what the puzzle managers report.
 * Open and OpenNumbers start a puzzle and hand back its manager, so a test can mix played steps
 * with direct calls. AssertOn and Quarters turn the state of the scene into something to compare.
 * Waits matter throughout, because moves and fades take time and a check made too early sees them
 * half done. One test doesn't play its board but searches its layouts for the shortest solution.
 */
using Zeza.Common.Zeza_Level_398.Puzzle1;
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_398.ClickSolving;
using Zeza_Common.Zeza_Level_398.DotSolving;
using Zeza_Common.Zeza_Level_398.SymbolSolving;

namespace Zeza.Tests;

/// <summary>The rules of the four puzzles of "Number, Please".</summary>
public sealed class NumberPleasePuzzleTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of this class for each test case, so no test sees the level
    /// another has played; Dispose then ends it.
    /// </summary>
    readonly NumberPleaseRun level = new();

    public void Dispose() => level.Dispose();

    /// <summary>
    /// The host must carry a PuzzleManager. The puzzle's own manager is looked up only after the
    /// wait, when the opening has run.
    /// </summary>
    T Open<T>(string host) where T : BasePuzzle
    {
        level.Thing(host).Get<PuzzleManager>()!.PuzzleOpen();
        level.Do("wait 1");
        return level.Stage.Find.First<T>()!;
    }

    /// <summary>
    /// The clue has to be reported before the panel is used, or the tiles would not answer.
    /// </summary>
    L3_ClickSolvingManager OpenNumbers()
    {
        level.Script.Do("OnClueViewedForNumberSolving");
        level.Hub.InnerPanelManager.OpenNewInnerPanel(4);
        level.Do("wait 1");
        return level.Stage.Find.First<L3_ClickSolvingManager>()!;
    }

    /// <summary>
    /// Compares places in the world, so the two may have different parents. The margin is so small
    /// that a piece still on its way fails: wait for the move first.
    /// </summary>
    void AssertOn(string place, string piece) => Assert.True(Vec.Distance(level.Thing(place).WorldAt, level.Thing(piece).WorldAt) < 0.001f, $"{piece} isn't on {place}");

    [Fact]
    public void The_newest_sign_takes_the_first_place_and_a_wrong_one_sends_all_home()
    {
        // The bird is tapped while the crown still moves, and the crown again when it already lies
        // in the row; neither tap leaves a trace. Key and moon then each push the earlier signs
        // one place on, which leaves moon, key, crown.
        var signs = Open<L3_SymbolSol_Manager>("#signs-frame");
        var home = level.Thing("#signs/crown").At;
        level.Do("tap #signs/crown; tap #signs/bird; wait 0.6; tap #signs/key; wait 0.6; tap #signs/crown; tap #signs/moon; wait 0.6");
        AssertOn("#row-place-0", "#signs/moon");
        AssertOn("#row-place-1", "#signs/key");
        AssertOn("#row-place-2", "#signs/crown");

        level.Do("tap #signs/bird; wait 0.6");
        Assert.Equal((0, home, "L398_Signs_Out"), (signs.currentGlowIndex, level.Thing("#signs/crown").At, level.Remark));

        level.Do("tap #signs/bird; wait 0.1; tap #signs/crown; wait 0.6");
        AssertOn("#row-place-0", "#signs/crown");
    }

    [Fact]
    public void A_plate_goes_only_to_a_free_neighbour_by_taps_or_a_drag_and_turns_on_the_way()
    {
        var plates = Open<Manager>("#plates-frame");
        // Low-left is taken by plate 1, so plate 4 can't go there, and the last tap, on a free
        // bed, finds nothing selected. Plate 4 is therefore still top-left for the drag below.
        level.Do("tap #bed-top-left; tap #bed-low-left; tap #bed-low-left; tap #bed-top-right; wait 0.6");
        Assert.Null(plates.selectPoint);
        AssertOn("#bed-low-left", "#plate-1");

        level.Do("drag #bed-top-left #bed-top-right; wait 0.6; tap #plates/swap; wait 0.6");
        AssertOn("#bed-top-right", "#plate-4");
        AssertOn("#bed-top-spare", "#plate-2");
        Assert.Equal((3, 1), (Quarters(level.Thing("#plate-4")), Quarters(level.Thing("#plate-2"))));
    }

    [Fact]
    public void A_reset_clears_the_selected_plate()
    {
        var plates = Open<Manager>("#plates-frame");
        // Plate 4 starts top-left and could go top-right. If the reset kept the selection, the
        // last tap would move it.
        level.Do("tap #bed-top-left; see #plates/chosen; tap #plates-frame/reset; wait 3; hidden #plates/chosen; tap #bed-top-right; wait 0.6");
        AssertOn("#bed-top-left", "#plate-4");
        Assert.Null(plates.selectPoint);
    }

    [Theory]
    [InlineData(false, 0, false)]
    [InlineData(true, 180, false)]
    [InlineData(true, 0, true)]
    public void Only_a_board_with_its_plates_upright_at_home_is_won(bool plates, float turn, bool won)
    {
        var board = Open<Manager>("#plates-frame");
        // Writes the position straight into the beds instead of playing it. A plate belongs on the
        // bed of its own name, and a bed without a namesake gets null. The three cases are empty
        // beds, one plate upside down, and everything right.
        foreach (var point in board.allPoints) point.currentObject = plates ? board.allObjects.Find(plate => plate.Name == point.Object.Name) : null;
        board.allObjects.ForEach(plate => plate.Turn = 0);
        board.allObjects[0].Turn = turn;
        board.CheckWin();
        Assert.Equal(won, board.IsWin);
        level.Do("wait 0.6");
        Assert.Equal(!won, board.CanPlay);
    }

    [Fact]
    public void The_start_of_the_plates_is_twelve_moves_from_the_bell()
    {
        var board = Open<Manager>("#plates-frame");
        var beds = board.allPoints;
        // A layout lists bed and quarter turns for each plate, in the fixed order of allObjects,
        // so two layouts can be compared item by item and their text can serve as a key.
        int one = beds.IndexOf(board.swapPoint1), other = beds.IndexOf(board.swapPoint2);
        (int Bed, int Quarters)[] start = [.. board.allObjects.Select(plate => (beds.FindIndex(bed => bed.currentObject == plate), Quarters(plate)))];
        (int Bed, int Quarters)[] bell = [.. board.allObjects.Select(plate => (beds.FindIndex(bed => bed.Object.Name == plate.Name), 0))];

        HashSet<string> seen = [];
        List<(int Bed, int Quarters)[]> reached = [start];
        int moves = 0;
        // Goes breadth first: each round replaces the layouts with the new ones exactly one move
        // further on, so the round in which the bell appears is the smallest number of moves.
        // Without the set of seen layouts the search would go round in circles. It also stops when
        // no new layout is left.
        for (; reached.Count > 0 && !reached.Exists(layout => layout.SequenceEqual(bell)); moves++)
            reached = [.. reached.SelectMany(Next).Where(layout => seen.Add(string.Concat(layout)))];
        Assert.Equal(12, moves);

        IEnumerable<(int, int)[]> Next((int Bed, int Quarters)[] layout)
        {
            yield return Exchanged(layout, one, other);
            // A plate may go to a bed that no plate lies on and whose MoveablePoints name the bed
            // it comes from.
            foreach (var (from, _) in layout)
                foreach (var (to, bed) in beds.Index())
                    if (bed.MoveablePoints.Contains(beds[from]) && layout.All(plate => plate.Bed != to)) yield return Exchanged(layout, from, to);
        }

        // Serves the swap and the single move alike, as a free bed simply has no plate to send
        // back. With beds 2 and 5, a plate on 2 goes to 7 - 2 = 5 and one on 5 to 2. Each gains a
        // quarter turn, and 3 wraps to 0.
        static (int, int)[] Exchanged((int Bed, int Quarters)[] layout, int a, int b) =>
            [.. layout.Select(plate => plate.Bed == a || plate.Bed == b ? (a + b - plate.Bed, (plate.Quarters + 1) % 4) : plate)];
    }

    /// <summary>
    /// The mask folds full and backward turns into 0 to 3: 360 gives 4 and so 0, -90 gives -1 and
    /// so 3.
    /// </summary>
    static int Quarters(SceneObject plate) => (int)Math.Round(plate.Turn / 90) & 3;

    [Fact]
    public void The_tiles_stay_dark_until_page_one_was_seen()
    {
        level.Hub.InnerPanelManager.OpenNewInnerPanel(4);
        level.Do("wait 1; tap -154,125; wait 0.3; hidden #panel-numbers/glow-1; hidden #numbers-keys/skip");
        level.Script.Do("OnClueViewedForNumberSolving");
        level.Do("tap -154,125; wait 0.3; see #panel-numbers/glow-1; see #numbers-keys/skip");
    }

    [Fact]
    public void A_tile_that_is_tapped_again_while_it_fades_stays_lit()
    {
        var numbers = OpenNumbers();
        // Tiles are named from 1 but clicked from 0, so index 1 is tile 2. The first click below
        // starts its fade, the second comes 0.1 later, and the old fade must not finish the job
        // afterwards.
        level.Do("tap #tile-2; wait 0.3");
        numbers.OnClickTile(1);
        level.Do("wait 0.1");
        numbers.OnClickTile(1);
        level.Do("wait 0.5; see #panel-numbers/glow-2");
        Assert.Equal(1, numbers.Glow[1].Alpha);
    }

    [Fact]
    public void One_tile_too_many_holds_the_win_back_until_it_has_faded()
    {
        var numbers = OpenNumbers();
        // Tile 5 is the one too many. Clicking index 4 puts it out, but the win comes only when
        // its light is gone.
        level.Do("tap #tile-5; tap #tile-2; tap #tile-4; tap #tile-7; tap #tile-9; tap #tile-11; wait 0.5");
        numbers.OnClickTile(4);
        Assert.False(numbers.IsWin);
        level.Do("wait 0.3");
        Assert.True(numbers.IsWin);
    }

    [Fact]
    public void A_box_lights_as_many_lamps_as_it_has_dots_and_only_it_puts_them_out()
    {
        Open<L3_DotSolving_Manager>("#lamps-frame");
        // Blue can feed lamps 3, 4 and 7 but not 1, and has two dots. With 3 and 4 lit it offers
        // nothing more; putting 3 out gives back a dot, and lamp 7 is on offer again.
        level.Do("tap #lamp-3; hidden #shine-3; tap #box-blue; see #offer-7; hidden #offer-1; tap #lamp-1; hidden #shine-1");
        level.Do("tap #lamp-3; tap #lamp-4; hidden #dot-blue-1; hidden #offer-7; tap #lamp-7; hidden #shine-7");
        level.Do("tap #box-yellow; tap #lamp-3; see #shine-3; tap #box-blue; tap #lamp-3; hidden #shine-3; see #dot-blue-1; see #offer-7");
        level.Do("tap #lamps-frame/reset; wait 1; hidden #shine-4; see #dot-blue-2; hidden #offer-7; hidden #halo-blue");
    }

    [Fact]
    public void A_lamp_tapped_before_any_box_shows_the_boxes_that_could_feed_it()
    {
        var board = Open<L3_DotSolving_Manager>("#lamps-frame");
        // The halos around blue and yellow are only a hint and select nothing. Choosing blue has
        // to keep its halo after the hint has passed.
        level.Do("tap #lamp-3; see #halo-blue; see #halo-yellow; hidden #halo-red");
        Assert.Null(board.Selected);
        level.Do("tap #box-blue; wait 2; see #halo-blue; hidden #halo-yellow");
    }
}
