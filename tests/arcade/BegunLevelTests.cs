/*
 * Plays a game to some point, leaves it by home, close or kill, returns, and compares. For that,
 * Tags, Crate, Level, Sorter and Boxes each write a game's whole position as one string, so that a
 * single Assert.Equal covers it and a failure shows both positions. Leaving opens the scene anew,
 * so whatever is read after LeaveAndReturn or KillAndRestart has to be found again; objects found
 * before belong to the scene that was left. The last tests do the same around a win, and check
 * that its stars are paid once.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common.Bubbles;

namespace Zeza.Tests;

/// <summary>The games with levels: who leaves one that he has begun or just won, or is cut off in it, goes on where he was.</summary>
public sealed class BegunLevelTests
{
    /// <summary>
    /// Crosses both games with each way to leave.
    /// </summary>
    public static TheoryData<int, string> EndsOf(int one, int other) => [.. from state in new[] { one, other } from end in RoundsTests.Ends select (state, end.Data)];

    /// <summary>
    /// A card with id 3 that lies open and shows the eighth of all face images reads "3open-7". The
    /// level and the count of wrong pairs come last, so a forgotten slip is noticed as well.
    /// </summary>
    static string Tags(ArcadeRun run)
    {
        var game = run.Find<Zeza_Common.Earn_Coins_P1.Manager>();
        return string.Join(' ', game.Cards.Select(card => $"{card.id}{(card.Front.Shown ? "open" : "")}-{game.Faces.SelectMany(kind => kind.Images).ToList().IndexOf(card.Face.Image!)}").Append($"{game.LevelId} {game.WrongPairs}"));
    }

    [Theory, MemberData(nameof(EndsOf), 1, 15)]
    public void The_tags_lie_as_they_lay_the_first_of_a_pair_too(int state, string end)
    {
        using var run = new ArcadeRun(state, progress: 3);
        var cards = run.Find<Zeza_Common.Earn_Coins_P1.Manager>().Cards.OrderBy(card => card.id).ToList();
        run.Player.Play(0.9f);
        // By id the two of a pair are neighbours: 0 and 1 match, 2 and 4 are a slip, and 6 is the
        // first of a pair that stays unfinished.
        CardsTests.Turn(run.Player, cards[0], cards[1], cards[2], cards[4], cards[6]);
        run.Player.Play(0.5f);
        string before = Tags(run);
        run.LeaveAndReturn(end);
        run.Player.Play(0.9f);
        Assert.Equal(before, Tags(run));
        cards = [.. run.Find<Zeza_Common.Earn_Coins_P1.Manager>().Cards.OrderBy(card => card.id)];
        CardsTests.Turn(run.Player, cards[7]);
        run.Player.Play(1);
        // Card 7 completes the pair that 6 began before the leave. With 0 and 1 that makes four;
        // the slip of 2 and 4 must not be among them.
        Assert.Equal(4, cards.Count(card => card.isOpened));
    }

    [Fact]
    public void Who_leaves_before_a_slip_has_closed_the_tags_finds_them_closed()
    {
        using var run = new ArcadeRun(5, progress: 3);
        var cards = run.Find<Zeza_Common.Earn_Coins_P1.Manager>().Cards.OrderBy(card => card.id).ToList();
        CardsTests.Turn(run.Player, cards[0], cards[1], cards[2]);
        // Only a tap, since Turn would wait until the game takes cards again, and the run has to
        // be killed before that. In this game a slip closes the found pair too, so afterwards no
        // card may be open.
        run.Player.Tap(cards[4].Object.CanvasAt);
        run.Player.Play(0.6f);
        run.KillAndRestart();
        Assert.DoesNotContain(run.Find<Zeza_Common.Earn_Coins_P1.Manager>().Cards, card => card.isOpened);
    }

    /// <summary>
    /// Positions are rounded to a tenth, so that a tiny difference after the return doesn't count.
    /// The number of moves is part of the string.
    /// </summary>
    static string Crate(ArcadeRun run)
    {
        var game = run.Find<Zeza.ExtraPuzzle_2.Manager>();
        var pieces = game.Level!.Pieces.Select(piece => piece.Object.Shown ? $"{piece.Object.WorldAt.X:0.0},{piece.Object.WorldAt.Y:0.0}" : "gone");
        return string.Join(' ', pieces.Append($"{game.levelIndex} {game.CurrentMove}"));
    }

    [Theory, MemberData(nameof(RoundsTests.Ends), MemberType = typeof(RoundsTests))]
    public void The_crate_hangs_as_it_hung_and_a_move_that_was_cut_off_is_made_to_its_end(string end)
    {
        using var run = new ArcadeRun(2, progress: 14);
        foreach (string move in new[] { "flip", "left", "flip" })
        {
            run.Do($"tap {move}");
            run.Until(() => !run.Find<Zeza.ExtraPuzzle_2.Manager>().isMoving);
        }
        string before = Crate(run);
        run.LeaveAndReturn(end);
        Assert.Equal(before, Crate(run));
        // Leaves 0.2 seconds into the move. What the game has made of it after the return is kept
        // in cutOff, to be compared below with the same four moves played without a break.
        run.Do("tap right; wait 0.2");
        run.LeaveAndReturn(end);
        run.Until(() => !run.Find<Zeza.ExtraPuzzle_2.Manager>().isMoving);
        string cutOff = Crate(run);

        // Starting the level again also sets a clean base: the moves flip, left, flip, right must
        // lead to the same position and the same move count as the interrupted way did.
        run.Do("tap start-again; wait 0.5");
        foreach (string move in new[] { "flip", "left", "flip", "right" })
        {
            run.Do($"tap {move}");
            run.Until(() => !run.Find<Zeza.ExtraPuzzle_2.Manager>().isMoving);
        }
        Assert.Equal(Crate(run), cutOff);
    }

    /// <summary>
    /// The field's rows have to come first, because the test below cuts them out of this string
    /// again.
    /// </summary>
    static string Level(ArcadeRun run)
    {
        var board = run.Find<BallManager>();
        return string.Join(' ', [.. board.Field.Write(), board.ballHolder.Ball!.Color, board.Next.Image, board.exchangeBall.Ball?.Color, board.ballCount, board.levelManager.levelIndex]);
    }

    [Theory, MemberData(nameof(EndsOf), 4, 16)]
    public void The_levels_bubbles_hang_as_they_hung_with_the_shots_that_are_left(int state, string end)
    {
        using var run = new ArcadeRun(state, progress: 4);
        var board = run.Find<BallManager>();
        run.Player.Fire(90);
        // The next ball must be in the holder before the tap on the other one can exchange them.
        run.Until(() => board.ballHolder.isballSpawned);
        run.Player.Tap(board.exchangeBall.Object.CanvasAt);
        run.Player.Play(0.5f);
        string before = Level(run);
        run.LeaveAndReturn(end);
        run.Player.Play(0.5f);
        Assert.Equal(before, Level(run));

        run.Player.Fire(70);
        // Waits until the shot has changed the field. The old rows are taken back out of the
        // string as its leading words of more than 8 characters, so a row may hold no space, and
        // the colour that follows them must be shorter than that.
        run.Until(() => !run.Find<BallManager>().Field.Write().SequenceEqual(before.Split(' ').TakeWhile(row => row.Length > 8)), 4);
        run.Player.Play(0.3f);
        string[] fired = run.Find<BallManager>().Field.Write();
        run.LeaveAndReturn(end);
        Assert.Equal(fired, run.Find<BallManager>().Field.Write());
        // Nothing is compared after this shot; it only has to be possible in the restored level.
        run.Player.Fire(110);
    }

    /// <summary>
    /// Gives each bean the index of the wheel that holds it, or -1 if none does, then whether each
    /// tin is filled, then the cannon's index.
    /// </summary>
    static string Sorter(ArcadeRun run)
    {
        var stage = run.Find<Zeza_Common.Zeza_Extra_3.Manager>();
        var beans = stage.cannon.Balls.Select(bean => $"{stage.allWheels.FindIndex(wheel => wheel.Holds(bean))}");
        return string.Join(' ', [.. beans, .. stage.allBuckets.Select(tin => tin.IsFilled), stage.cannon.BallIndex]);
    }

    [Theory, MemberData(nameof(RoundsTests.Ends), MemberType = typeof(RoundsTests))]
    public void The_beans_lie_in_their_wheels_and_tins_and_a_lost_try_still_costs_its_star(string end)
    {
        using var run = new ArcadeRun(3);
        run.Player.Play(2);
        run.Do("key right; wait 2");
        // The first key loses the try on purpose, and the reset panel proves it. The moves after
        // "tap again" are those that win the level.
        run.Until(() => run.Shell.ResetPanelObj.Active);
        run.Do("wait 1; tap again; wait 2; key left; wait 3; key space; wait 2");
        string before = Sorter(run);
        // The first bean is in no wheel any more and the first tin is filled; the second bean lies
        // in wheel 0, and the second tin is still empty.
        Assert.Equal("-1 0 True False 2", before);
        run.LeaveAndReturn(end);
        run.Player.Play(1);
        Assert.Equal(before, Sorter(run));
        run.Do("key right");
        // The lost try was made before the leave, so its cost must have been stored along with the
        // position.
        Assert.Equal(2, run.Collect());
    }

    // Chute, cardboard, flypaper, magnet, jack: whatever a level's solution has come through halfway.
    [Theory]
    [InlineData(10, "home")]
    [InlineData(11, "close")]
    [InlineData(13, "kill")]
    [InlineData(15, "kill")]
    [InlineData(22, "home")]
    [InlineData(24, "close")]
    [InlineData(32, "kill")]
    [InlineData(46, "kill")]
    [InlineData(47, "home")]
    public void The_parcels_lie_as_they_lay_after_each_move_and_the_level_can_still_be_won(int level, string end)
    {
        // The stored level counts from 0: for level 10 a 9 is stored.
        using var run = new ArcadeRun(12, prepare: fresh => fresh.Stage.Prefs.Set(Zeza_Common.VoviDidud.CellarLevels.LevelKey, level - 1));
        if (run.Find<Zeza_Common.VoviDidud.CellarLevels>().HintCanvas.Active) run.Do("tap understood; wait 0.3");
        string[] steps = run.Find<Zeza_Common.VoviDidud.CellarLevels>().Level!.Steps;
        for (int made = 0; made < steps.Length; made++)
        {
            new ParcelPilot(run.Player).Play(steps[made]);
            // A step that ends with "!" is played right after the one before it, and the one after
            // it follows at once too. Waiting for rest on either side would spoil its timing.
            if (steps[made].EndsWith('!') || made + 1 < steps.Length && steps[made + 1].EndsWith('!')) continue;
            var board = run.Find<Zeza_Common.VoviDidud.Manager>();
            run.Until(() => board.IsAtRest || board.isWin);
            // Leaves after the third, sixth and ninth step and so on, where made is 2, 5 or 8, and
            // not once the level is won, for then there is no position left to compare.
            if (made % 3 != 2 || board.isWin) continue;
            run.Player.Frame();
            string before = Boxes(run);
            run.LeaveAndReturn(end);
            run.Until(() => run.Find<Zeza_Common.VoviDidud.Manager>().IsAtRest);
            // The step's index is compared along with the boxes only so that a failure tells after
            // which move it happened.
            Assert.Equal((made, before), (made, Boxes(run)));
        }
        Assert.Equal(3, run.Collect());
    }

    [Theory]
    [InlineData(5)]
    [InlineData(21)]
    [InlineData(41)]
    public void A_parcel_that_was_cut_off_on_its_way_goes_there_and_wins(int level)
    {
        using var run = ArcadeRun.AtLevel(12, level);
        if (run.Sees("understood")) run.Do("tap understood; wait 0.3");
        new ParcelPilot(run.Player).Play(run.Find<Zeza_Common.VoviDidud.CellarLevels>().Level!.Steps);
        // Proves that the run is killed while the parcel is still on its way. After the restart no
        // move is made, so the win has to come from the game carrying on by itself.
        Assert.False(run.Find<Zeza_Common.VoviDidud.Manager>().isWin);
        run.KillAndRestart();
        Assert.Equal(3, run.Collect());
    }

    /// <summary>
    /// Goes through the cells in a fixed order. An empty one adds an empty word, so a box that has
    /// moved changes the string even if its code stays the same.
    /// </summary>
    static string Boxes(ArcadeRun run)
    {
        var board = run.Find<Zeza_Common.VoviDidud.Manager>();
        return string.Join(' ', Zeza_Common.VoviDidud.GameData.Cells.Select(cell => board.getBox(cell.Row, cell.Col)).Select(box =>
            $"{box?.code}{(box is Zeza_Common.VoviDidud.Chute chute ? $"x{chute.DestroyableCount}" : "")}{(box is Zeza_Common.VoviDidud.LooseBox { isMagnified: true } ? "^" : "")}"));
    }

    /// <summary>
    /// Ten games, three ways to leave and three moments after the last move make 90 cases.
    /// </summary>
    public static TheoryData<int, string, float> WaysOut =>
    [
        .. from state in new[] { 1, 2, 3, 4, 5, 10, 11, 12, 15, 16 }
           from end in new[] { "home", "close", "kill" }
           from later in new[] { 0, 0.5f, 0.8f }
           select (state, end, later),
    ];

    [Theory, MemberData(nameof(WaysOut))]
    public void A_level_counts_from_its_last_move_on_however_the_player_leaves(int state, string end, float later)
    {
        using var run = new ArcadeRun(state);
        run.PlayToTheLastMove();
        run.Player.Play(later);
        // The moment is useful only while the panel isn't up yet; the stars must already be kept
        // by then.
        Assert.False(run.Shell.winPanel.Page.ShownInScene);
        int stars = run.Host.KeptStars;
        Assert.InRange(stars, 1, 25);
        run.LeaveAndReturn(end);
        // After a kill the panel comes up again and its stars are collected there. After home or
        // close there is nothing to collect, yet the total below must be the same.
        if (end == "kill") Assert.Equal(stars, run.Collect());
        run.Player.Play(3);
        Assert.Equal((false, stars), (run.Won, run.Stars));
        Assert.Equal("2", run.Stage.Find.ByName("level")!.Find("t-number")!.Get<Label>()!.Text.Trim());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(10)]
    [InlineData(11)]
    [InlineData(12)]
    public void A_win_that_was_cut_off_is_paid_once_and_then_comes_the_next_level(int state)
    {
        using var run = new ArcadeRun(state);
        Win(run, state);
        run.Until(() => run.Won);
        int stars = run.Shell.collectValue;
        run.KillAndRestart();
        run.Until(() => run.Won);
        // Not Collect, which plays on until the panel has gone: this run is killed 0.3 seconds
        // after the tap, and the stars must have been counted by then, but not twice.
        run.Do("wait 0.4; tap collect; wait 0.3");
        run.KillAndRestart();
        run.Player.Play(3);
        Assert.Equal((false, stars), (run.Won, run.Stars));
        Assert.Equal("2", run.Stage.Find.ByName("level")!.Find("t-number")!.Get<Label>()!.Text.Trim());
    }

    /// <summary>
    /// Makes the winning moves only; the caller waits for the panel.
    /// </summary>
    static void Win(ArcadeRun run, int state)
    {
        if (state == 1) CardsTests.TurnAll(run.Player);
        else if (state == 2) run.Find<Zeza.ExtraPuzzle_2.Manager>().Level!.Steps.ToList().ForEach(move => run.Do($"tap {move}; wait 2"));
        else if (state == 10) foreach (var piece in run.Find<Zeza_Common.Quilt.TileRegion>().pieces.ToList()) QuiltTests.Carry(run, piece, piece.Patch.Cells[0]);
        else if (state == 11) new RoadPilot(run.Player).Play(run.Find<Zeza_Common.Earned_Coins.P11.MainManager>().Level!.Steps);
        else if (state == 12)
        {
            run.Do("tap understood; wait 0.3");
            new ParcelPilot(run.Player).Play(run.Find<Zeza_Common.VoviDidud.CellarLevels>().Level!.Steps);
        }
        else if (state == 3) run.Do("wait 2; key left; wait 3; key space; wait 2; key right");
        else run.Player.FireSolution();
    }
}
