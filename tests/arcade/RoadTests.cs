/*
 * Plays the road game, state 11, in which slabs are slid and turned until a car can drive home.
 * RoadPilot turns written moves such as "2,2U" or "3,0T" into pointer gestures, and TileAt looks
 * up which slab now lies on a cell, so a test proves a move by finding the same object elsewhere.
 * At sets the level and the gold before the game starts. Gestures need playing time after them,
 * since slabs glide to their new places.
 */
using Zeza.Tools;
using Zeza_Common;
using Zeza_Common.Earned_Coins.P11;
using Tile = Zeza_Common.Earned_Coins.P11.Tile;

namespace Zeza.Tests;

public sealed class RoadTests
{
    /// <summary>
    /// The stored level counts from 0 while the parameter counts from 1, so level 45 is saved as
    /// 44.
    /// </summary>
    static ArcadeRun At(int level, int gold = 0) => new(11, prepare: fresh =>
    {
        fresh.Stage.Prefs.Set(MainManager.LevelKey, level - 1);
        fresh.Record.GoldCoinCount = gold;
    });

    static MainManager Game(ArcadeRun run) => run.Find<MainManager>();

    /// <summary>
    /// Looks the slab up by its present position, not by where it began, and gives null for an
    /// empty cell. The result is outdated as soon as a slab moves.
    /// </summary>
    static Tile? TileAt(ArcadeRun run, (int, int) cell) => Game(run).Level!.tiles.FirstOrDefault(tile => Board.CellOf(tile.Object) == cell);

    [Theory]
    [InlineData(1, 120)]
    [InlineData(121, 200)]
    public void Every_level_is_won_with_three_stars_and_the_next_comes_by_itself(int first, int last)
    {
        using var run = At(first);
        var (game, pilot) = (Game(run), new RoadPilot(run.Player));
        // Time runs six times as fast, which keeps playing up to 120 levels in one run bearable.
        run.Stage.Time.Scale = 6;
        for (int level = first; level <= last; level++)
        {
            Assert.Equal(level - 1, game.levelindex);
            // The last step is held back to prove that the road is not complete before it; a level
            // that could be won sooner would fail here.
            pilot.Play(game.Level!.Steps.SkipLast(1));
            Assert.False(game.Level.isWin, $"level {level}");
            pilot.Play(game.Level.Steps[^1]);
            run.Until(() => run.Won);
            Assert.Equal((level, 3), (level, run.Shell.collectValue));
            run.Shell.CollectValue();
            // Both conditions are needed: the next index must be set and the win panel gone before
            // the pilot may touch the board.
            run.Until(() => game.levelindex != level - 1 && !run.Shell.winPanel.Active);
        }
        // After level 120 the index is 120; after level 200 it wraps to 0, and only then is the
        // puzzle marked complete.
        Assert.Equal((last % 200, last == 200), (game.levelindex, run.Record.earnedCoinsLevelCompleteCheck.earnedCoinsPuzzle11));
        Assert.Equal(last - first + 1, run.Record.miniLevelData.carCount.Sum());
    }

    [Fact]
    public void Loose_slabs_fly_off_and_who_leaves_after_collecting_keeps_the_level()
    {
        using var run = At(45);
        var level = Game(run).Level!;
        new RoadPilot(run.Player).Play(level.Steps);
        // The places are noted before collecting, to tell afterwards which slabs stayed. As many
        // stay as the hint has arrows, plus one; the others must have dropped to a height of -20.
        var places = level.tiles.ToDictionary(tile => tile, tile => tile.Object.At);
        Assert.Equal(3, run.Collect());
        Assert.Equal(level.hint.Object.Children.Count + 1, places.Count(place => place.Key.Object.At == place.Value));
        Assert.All(places.Where(place => place.Key.Object.At != place.Value), gone => Assert.Equal(-20, gone.Key.Object.WorldAt.Y, 0.01f));
        run.KillAndRestart();
        run.Do("text level 46");
    }

    [Fact]
    public void A_held_drag_slides_on_but_a_jump_or_a_fixed_slab_moves_nothing()
    {
        using var run = At(1);
        var pilot = new RoadPilot(run.Player);
        var slab = TileAt(run, (2, 0));
        // Press and release two cells apart with no movement between them: the slab must not
        // follow such a jump.
        run.Stage.Pointer.Press(pilot.At(2, 0));
        run.Player.Frame();
        run.Stage.Pointer.Release(pilot.At(0, 0));
        run.Player.Play(0.5f);
        Assert.Same(slab, TileAt(run, (2, 0)));

        // The same way with a real drag: while the pointer is held, the slab slides over both
        // cells, from column 2 to column 0.
        run.Player.Press(pilot.At(2, 0));
        run.Player.MoveTo(pilot.At(0, 0));
        run.Player.Play(0.4f);
        run.Player.Release();
        Assert.Same(slab, TileAt(run, (0, 0)));

        // The start slab is fixed, so the upward move leaves it on 2,2.
        pilot.Play("2,2U");
        Assert.True(TileAt(run, (2, 2))!.isStartTile);
        run.Do("tap start-again");
        Assert.NotNull(TileAt(run, (2, 0)));
    }

    /// <summary>
    /// The offsets are fractions of a cell. A flick of 0.15 to the left moves the slab one cell,
    /// while one of 0.25 upwards finds no way. A tap leaves the slab on 2,0 alone but pushes the
    /// one on 0,1 to 0,0.
    /// </summary>
    [Theory]
    [InlineData(2, 0, -0.15f, 0, 1, 0)]
    [InlineData(2, 0, 0, 0.25f, 2, 0)]
    [InlineData(2, 0, 0, 0, 2, 0)]
    [InlineData(0, 1, 0, 0, 0, 0)]
    public void A_flick_sends_a_slab_on_and_a_tap_the_only_free_way(int column, int row, float right, float up, int toColumn, int toRow)
    {
        using var run = At(1);
        var (slab, at) = (TileAt(run, (column, row)), new RoadPilot(run.Player).At(column, row));
        // The width of a cell is the distance to the neighbouring column. For column 0 this asks
        // for column -1, which is fine as a mere position.
        float cell = at.X - new RoadPilot(run.Player).At(column - 1, row).X;
        run.Player.Press(at);
        run.Player.Play(0.05f);
        run.Player.MoveTo(at + new Engine.Vec(right, up) * cell);
        run.Player.Release();
        run.Player.Play(0.4f);
        Assert.Same(slab, TileAt(run, (toColumn, toRow)));
    }

    [Fact]
    public void A_tap_turns_only_a_round_slab_and_clockwise()
    {
        using var run = At(11);
        foreach (var tile in Game(run).Level!.tiles.ToList())
        {
            var ((column, row), before) = (Board.CellOf(tile.Object), tile.Object.Turn);
            new RoadPilot(run.Player).Play($"{column},{row}T");
            // Angles grow anticlockwise, so a clockwise quarter is +270: 90 becomes 0, and 0
            // becomes 270. Slabs that are not round keep their angle.
            Assert.Equal(tile.isRotatable ? (before + 270) % 360 : before, tile.Object.Turn);
        }
    }

    [Fact]
    public void A_round_slab_turns_also_if_the_pointer_moves_a_little_on_it()
    {
        using var run = At(101);
        var (pilot, slab) = (new RoadPilot(run.Player), TileAt(run, (1, 1))!);
        float before = slab.Object.Turn;
        // The cell to the left must be empty, or the test would prove nothing: the slab could
        // slide there, yet a move of a quarter cell has to count as a tap.
        Assert.Null(TileAt(run, (0, 1)));
        run.Player.Press(pilot.At(1, 1));
        run.Player.MoveTo(pilot.At(1, 1) + (pilot.At(0, 1) - pilot.At(1, 1)) * 0.25f);
        run.Player.Release();
        run.Player.Play(0.4f);
        Assert.Equal((slab, (before + 270) % 360), (TileAt(run, (1, 1)), slab.Object.Turn));
    }

    [Fact]
    public void A_tap_on_a_page_over_the_board_turns_no_slab()
    {
        using var run = At(11);
        var slab = TileAt(run, (3, 0))!;
        float before = slab.Object.Turn;
        run.Host.OpenStorePanel(0);
        run.Do("wait 0.5");
        new RoadPilot(run.Player).Play("3,0T");
        // The store must be open and the slab able to turn; otherwise an unchanged angle would not
        // show that the page caught the tap.
        Assert.Equal((true, true, before), (run.Sees("game-store"), slab.isRotatable, slab.Object.Turn));
    }

    [Fact]
    public void A_hint_costs_one_until_the_level_begins_anew_and_an_empty_stock_leads_to_the_store()
    {
        using var run = At(30);
        // The second tap on the same attempt is free, so the stock goes from 2 to 1 and not to 0.
        // Starting again hides the hint and makes the next one cost again.
        run.Do("text t-hints (2); tap Hint-Button; wait 1.5; tap Hint-Button; text t-hints (1)");
        Assert.All(Game(run).Level!.hint.Object.Children, arrow => Assert.True(arrow.Shown));
        run.Do("tap start-again; tap Hint-Button; text t-hints (0)");
        // With nothing in stock the button opens the store and the hint stays hidden. The reward
        // that follows must survive a restart.
        run.Do("tap start-again; tap Hint-Button; wait 0.5; see game-store");
        Assert.False(Game(run).Level!.hint.isHintShowed);
        Orun_Plix.DataManager.Instance.GiveEarnedCoinsRewardWatchAds.Raise();
        run.Do("wait 0.5; text t-hints (1)");
        run.KillAndRestart();
        run.Do("text t-hints (1)");
    }

    [Fact]
    public void Who_starts_again_while_the_car_drives_has_not_won_yet()
    {
        using var run = At(3);
        // Starting again after the final move must call off the pending win, so that neither the
        // level nor the stars change.
        run.PlayToTheLastMove();
        run.Do("tap start-again");
        run.LeaveAndReturn("home");
        run.Do("text level 3");
        Assert.Equal(0, run.Stars);
    }

    [Fact]
    public void A_road_without_stars_pays_one()
    {
        using var run = At(71);
        var level = Game(run).Level!;
        // With the stars hidden the car picks up none, but a win still pays the minimum of one.
        foreach (var tile in level.tiles) tile.Star?.Hide();
        new RoadPilot(run.Player).Play(level.Steps);
        Assert.Equal(1, run.Collect());
    }

    [Fact]
    public void The_sound_switch_survives_a_restart()
    {
        using var run = At(1);
        Assert.True(Game(run).Sounds.music.IsPlaying);
        run.Do("tap sound-switch");
        run.KillAndRestart();
        Assert.False(Game(run).Sounds.music.IsPlaying);
        run.Do("tap sound-switch");
        Assert.True(Game(run).Sounds.music.IsPlaying);
    }

    [Fact]
    public void A_walkthrough_is_paid_once_and_its_hand_leads_to_the_lake()
    {
        using var run = At(12, gold: 9);
        var (game, walk) = (Game(run), run.Find<Walkthrough>());
        // The first step is made by hand, so the walkthrough has to start from a board that is
        // already changed.
        new RoadPilot(run.Player).Play(game.Level!.Steps[0]);
        run.Do("text t-price X5");
        Assert.Equal(9, run.Record.GoldCoinCount);
        // The key is tapped twice but the price of 5 is taken once: 9 - 5 = 4.
        run.Do("tap walk-key; wait 0.5; tap walk-key; wait 1");
        run.Follow(move =>
        {
            var hand = run.Find<Hand>().Object;
            // The starting point is read before the wait and the target after it, when the hand
            // has moved on. A turn ends where it began, so the drag stays in place and acts as a
            // tap.
            var from = game.cam.ToScreen(hand.WorldAt);
            run.Player.Play(1.6f);
            run.Player.Drag(from, () => game.cam.ToScreen(move.EndsWith('T') ? game.cam.ToWorld(from) : hand.WorldAt));
            run.Until(() => !game.Level.IsMoving);
        });
        Assert.Equal((3, 4), (run.Collect(), run.Record.GoldCoinCount));

        run.Until(() => game.levelindex == 12);
        // Four gold pieces do not cover the price: the key only shakes, nothing is taken and no
        // move is offered.
        run.Do("tap walk-key");
        Assert.True(run.Stage.Tweens.IsMoving(walk.Key));
        Assert.Equal((4, null), (run.Record.GoldCoinCount, walk.Next));
    }
}
