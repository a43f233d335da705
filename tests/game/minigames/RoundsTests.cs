/*
 * Plays arcade rounds up to a chosen moment, leaves them by the home button, by closing or by a
 * kill, and checks that play goes on from there. Many tests share one path: a helper such as Tray
 * or Jug writes the state into a string, LeaveAndReturn goes out and back in, and the same helper
 * is read again. Others kill the game in the middle of a chain, a drop or a win and count the
 * stars, so that nothing is lost or paid twice. Managers found before a return are out of date
 * after it and have to be looked up again. The last test puts spoilt saves in place of a round.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common.Bubbles;
using Zeza_Common.Earn_Coins_P6;
using Zeza_Common.ExtraHex;

namespace Zeza.Tests;

/// <summary>Who leaves a round or a level, or is cut off in it, goes on where he was.</summary>
public sealed class RoundsTests
{
    public static readonly TheoryData<string> Ends = ["home", "close", "kill"];

    /// <summary>
    /// Crosses two states with the three ends, six cases in all: EndsOf(4, 16) gives 4 with home,
    /// close and kill, then 16 with the same three.
    /// </summary>
    public static TheoryData<int, string> EndsOf(int one, int other) => [.. from state in new[] { one, other } from end in new[] { "home", "close", "kill" } select (state, end)];

    /// <summary>
    /// Only the way home needs the state, because it stops in the menu and has to open the game
    /// from there. Any word other than kill and close counts as home.
    /// </summary>
    static void LeaveAndReturn(ArcadeRun run, int state, string end)
    {
        if (end == "kill") run.KillAndRestart();
        else if (end == "close") run.CloseAndRestart();
        else
        {
            run.Do("tap corner/home; wait 1.2");
            run.Until(() => run.Stage.Scenes.Main!.Name == "NewMainMenu");
            run.Open(state);
        }
    }

    /// <summary>
    /// An empty cell is written as 0, so that a piece which has moved to another cell changes the
    /// text even if its value is the same.
    /// </summary>
    static string Tray(ArcadeRun run)
    {
        var game = run.Find<Manager>();
        return string.Join(' ', game.allPoints.Select(cell => cell.card?.value ?? 0).Append(game.SpwanedObject!.value).Append(game.CoinsCount));
    }

    /// <summary>
    /// The rows of the field come first, then the colours of the loaded, next and spare balls, the
    /// misses and the coins. The coins are read from the label, so what the player sees is compared
    /// too.
    /// </summary>
    static string Jug(ArcadeRun run)
    {
        var board = run.Find<BallShooterManager>();
        return string.Join(' ', [.. board.Field.Write(), board.ballHolder.Ball!.Color, board.Next.Image, board.exchangeBall.Ball!.Color, board.ballCount, board.coinCountText.Text]);
    }

    [Theory, MemberData(nameof(Ends))]
    public void The_tray_lies_as_it_lay(string end)
    {
        using var run = new ArcadeRun(8);
        // The three 1s merge when the one on cell 8 closes the gap, and pay the single star that
        // the score shows below. The 3 and the 5 lie apart and must come back untouched.
        foreach (var (kind, cell) in ((int, int)[])[(1, 7), (1, 9), (1, 8), (3, 0), (5, 18)]) TrayMoment.Place(run.Player, kind, cell);
        run.Until(() => run.Find<Manager>().canPlay);
        run.Player.Play(0.5f);
        string before = Tray(run);
        LeaveAndReturn(run, 8, end);
        Assert.Equal(before, Tray(run));
        // Cell 17 was left empty above, so a piece that lands there shows that the restored tray
        // can be played on.
        run.Do("text score 1; drag 440,-50 0,-200; wait 0.3");
        Assert.False(run.Find<Manager>().allPoints[17].isEmpty);
    }

    [Fact]
    public void A_chain_that_was_cut_off_goes_off_to_its_end_and_each_link_pays_once()
    {
        using var run = new ArcadeRun(8);
        // The last piece sets off three links: the 1s on 7, 8 and 9 become a 2 on cell 9, which
        // joins the 2s on 10 and 11 as a 3, which joins the 3s on 13 and 14 as a 4. Cell 9 has to
        // be filled last, or the chain would start too early.
        foreach (var (kind, cell) in ((int, int)[])[(3, 14), (3, 13), (2, 10), (2, 11), (1, 7), (1, 8), (1, 9)]) TrayMoment.Place(run.Player, kind, cell);
        // Nothing is paid yet, so the first kill comes before the first pay. The stars then go
        // from 0 to 2 and to 3, one for each link, although the chain is cut off twice.
        Assert.Equal(0, run.Stars);
        run.KillAndRestart();
        Assert.Equal(2, run.Stars);
        run.KillAndRestart();
        run.Until(() => run.Find<Manager>().canPlay);
        Assert.Equal((3, 4), (run.Stars, run.Find<Manager>().allPoints[9].card!.value));
        run.Do("text score 3");
    }

    [Theory, MemberData(nameof(Ends))]
    public void The_bubbles_hang_as_they_hung_with_the_misses_and_the_swapped_ball(string end)
    {
        using var run = new ArcadeRun(9);
        run.Do("tap start");
        var board = run.Find<BallShooterManager>();
        var colour = board.ballHolder.Ball!.Color;
        // Row 5 takes the colour of the loaded ball, so that the first shot finds its match.
        foreach (var cell in board.Field.Taken.Where(cell => cell.Row == 5).ToList()) board.Field.Put(cell, colour);
        run.Player.Fire(90);
        run.Until(() => board.ballHolder.isballSpawned);
        // The second shot has to miss. What still hangs turns dark blue, and a loaded ball of that
        // colour is replaced by a green one; this is the 1 that ballCount must show below.
        foreach (var cell in board.Field.Taken.ToList()) board.Field.Put(cell, BallColors.DarkBlue);
        if (board.ballHolder.Ball!.Color == BallColors.DarkBlue) board.ballHolder.SpawnBall(BallColors.Green);
        run.Player.Fire(60);
        run.Until(() => board.ballHolder.isballSpawned);
        run.Player.Tap(board.exchangeBall.Object.CanvasAt);
        run.Player.Play(0.5f);
        string before = Jug(run);
        Assert.Equal(1, board.ballCount);

        LeaveAndReturn(run, 9, end);
        // Jug reads the colour of the loaded ball, so there has to be one before the states can be
        // compared.
        run.Until(() => run.Find<BallShooterManager>().ballHolder.isballSpawned);
        Assert.Equal(before, Jug(run));
        run.Do("tap start");
        run.Player.Fire(120);
    }

    [Fact]
    public void A_pop_that_was_cut_off_still_drops_what_it_loosened_and_pays_for_it_once()
    {
        using var run = new ArcadeRun(9);
        run.Do("tap start");
        var board = run.Find<BallShooterManager>();
        var colour = board.ballHolder.Ball!.Color;
        // Row 4 and the cells of row 5 with X from 11 to 25 take the colour of the loaded ball.
        // When they pop, whatever hung from them has lost its hold.
        foreach (var cell in board.Field.Taken.ToList()) board.Field.Put(cell, cell.Row == 4 || cell is { Row: 5, X: > 10 and < 26 } ? colour : BallColors.Pink);
        // Pink cells turn green, or orange if the loaded ball is green itself, so they don't match
        // the shot. The cells are listed before Put changes the field.
        foreach (var cell in board.Field.Taken.Where(cell => board.Field[cell] == BallColors.Pink).ToList())
            board.Field.Put(cell, colour == BallColors.Green ? BallColors.Orange : BallColors.Green);
        run.Player.Fire(90);
        // The first star is the pop's own, so the kill falls between it and the pay for the drop.
        run.Until(() => run.Stars == 1);
        run.KillAndRestart();
        run.Until(() => run.Find<BallShooterManager>().ballHolder.isballSpawned);
        // The second star pays for what fell, and 4 * 19 = 76 bubbles still hang. After one more
        // kill the count must stay at 2, or the drop would have been paid twice.
        Assert.Equal((2, 4 * 19), (run.Stars, run.Find<BallShooterManager>().Field.Taken.Count));
        run.KillAndRestart();
        run.Do("wait 3; text earned 2");
        Assert.Equal(2, run.Stars);
    }

    [Theory, MemberData(nameof(Ends))]
    public void The_moth_takes_off_again_with_its_stars_and_its_speed(string end)
    {
        using var run = new ArcadeRun(6);
        var game = run.Find<ZezaFlapManager>();
        run.Do("key space; wait 0.15");
        // Flying on until the night is over brings the moth to a later speed, speedStages[1], so
        // that a return which kept the stars but not the stage would be noticed.
        new MothPilot(run.Player).FlyUntil(() => !game.night);
        int stars = game.coinCount;
        LeaveAndReturn(run, 6, end);
        run.Do($"wait 2; text score {stars}; key space; wait 0.3");
        game = run.Find<ZezaFlapManager>();
        Assert.Equal((stars, false, game.speedStages[1]), (game.coinCount, game.night, game.mainParaSpeed));

        // A round that is over isn't taken up again: the score is back at 0 and its stars are left
        // only in the record.
        run.Do("wait restart");
        LeaveAndReturn(run, 6, end);
        run.Do($"text score 0; text t-record {stars}");
    }

    /// <summary>
    /// The face is written as its place in one flat list of images, so two cards that have swapped
    /// pictures give a different text although their ids and order are the same.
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
        // Cards 0 and 1 are a pair and stay open, 2 and 4 are a slip and close again, and 6 is
        // left open alone. Card 7 completes it after the return, which makes the four open cards
        // counted at the end: 0, 1, 6 and 7.
        CardsTests.Turn(run.Player, cards[0], cards[1], cards[2], cards[4], cards[6]);
        run.Player.Play(0.5f);
        string before = Tags(run);
        LeaveAndReturn(run, state, end);
        run.Player.Play(0.9f);
        Assert.Equal(before, Tags(run));
        cards = [.. run.Find<Zeza_Common.Earn_Coins_P1.Manager>().Cards.OrderBy(card => card.id)];
        CardsTests.Turn(run.Player, cards[7]);
        run.Player.Play(1);
        Assert.Equal(4, cards.Count(card => card.isOpened));
    }

    [Fact]
    public void Who_leaves_before_a_slip_has_closed_the_tags_finds_them_closed()
    {
        using var run = new ArcadeRun(5, progress: 3);
        var cards = run.Find<Zeza_Common.Earn_Coins_P1.Manager>().Cards.OrderBy(card => card.id).ToList();
        CardsTests.Turn(run.Player, cards[0], cards[1], cards[2]);
        // Turn isn't used for the fourth card, because it waits for CanTurn and the slip would be
        // over by then. After the kill no card may be open, not even the matched cards 0 and 1.
        run.Player.Tap(cards[4].Object.CanvasAt);
        run.Player.Play(0.6f);
        run.KillAndRestart();
        Assert.DoesNotContain(run.Find<Zeza_Common.Earn_Coins_P1.Manager>().Cards, card => card.isOpened);
    }

    /// <summary>
    /// Places are rounded to a tenth, so that tiny differences in a piece's resting place don't
    /// count. A piece that isn't shown is written as gone, wherever it may be.
    /// </summary>
    static string Crate(ArcadeRun run)
    {
        var game = run.Find<Zeza.ExtraPuzzle_2.Manager>();
        var pieces = game.Level!.Pieces.Select(piece => piece.Object.Shown ? $"{piece.Object.WorldAt.X:0.0},{piece.Object.WorldAt.Y:0.0}" : "gone");
        return string.Join(' ', pieces.Append($"{game.levelIndex} {game.CurrentMove}"));
    }

    [Theory, MemberData(nameof(Ends))]
    public void The_crate_hangs_as_it_hung_and_a_move_that_was_cut_off_is_made_to_its_end(string end)
    {
        using var run = new ArcadeRun(2, progress: 14);
        foreach (string move in new[] { "flip", "left", "flip" })
        {
            run.Do($"tap {move}");
            run.Until(() => !run.Find<Zeza.ExtraPuzzle_2.Manager>().isMoving);
        }
        string before = Crate(run);
        LeaveAndReturn(run, 2, end);
        Assert.Equal(before, Crate(run));
        // This time the move is left while it is still running, so the position is read only once
        // isMoving has gone false after the return.
        run.Do("tap right; wait 0.2");
        LeaveAndReturn(run, 2, end);
        run.Until(() => !run.Find<Zeza.ExtraPuzzle_2.Manager>().isMoving);
        string cutOff = Crate(run);

        // The same four moves, played without a break from the start, give the position that the
        // cut-off move must have ended in.
        run.Do("tap start-again; wait 0.5");
        foreach (string move in new[] { "flip", "left", "flip", "right" })
        {
            run.Do($"tap {move}");
            run.Until(() => !run.Find<Zeza.ExtraPuzzle_2.Manager>().isMoving);
        }
        Assert.Equal(Crate(run), cutOff);
    }

    /// <summary>
    /// Unlike in Jug, the spare ball may be missing here; it then leaves an empty entry. The index
    /// of the level takes the place of the coins.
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
        run.Until(() => board.ballHolder.isballSpawned);
        run.Player.Tap(board.exchangeBall.Object.CanvasAt);
        run.Player.Play(0.5f);
        string before = Level(run);
        LeaveAndReturn(run, state, end);
        run.Player.Play(0.5f);
        Assert.Equal(before, Level(run));

        run.Player.Fire(70);
        // The rows stand first in the text and are longer than 8 characters, so TakeWhile gets
        // them back and stops at the first colour. The wait ends when the shot has changed the
        // field, and the game is left shortly after that.
        run.Until(() => !run.Find<BallManager>().Field.Write().SequenceEqual(before.Split(' ').TakeWhile(row => row.Length > 8)), 4);
        run.Player.Play(0.3f);
        string[] fired = run.Find<BallManager>().Field.Write();
        LeaveAndReturn(run, state, end);
        Assert.Equal(fired, run.Find<BallManager>().Field.Write());
        run.Player.Fire(110);
    }

    /// <summary>
    /// A bean is written as the index of the wheel that holds it, or -1 if none does.
    /// </summary>
    static string Sorter(ArcadeRun run)
    {
        var stage = run.Find<Zeza_Common.Zeza_Extra_3.Manager>();
        var beans = stage.cannon.Balls.Select(bean => $"{stage.allWheels.FindIndex(wheel => wheel.Holds(bean))}");
        return string.Join(' ', [.. beans, .. stage.allBuckets.Select(tin => tin.IsFilled), stage.cannon.BallIndex]);
    }

    [Theory, MemberData(nameof(Ends))]
    public void The_beans_lie_in_their_wheels_and_tins_and_a_lost_try_still_costs_its_star(string end)
    {
        using var run = new ArcadeRun(3);
        run.Player.Play(2);
        run.Do("key right; wait 2");
        run.Until(() => run.Shell.ResetPanelObj.Active);
        // The first try was lost on purpose, and the second is stopped halfway. The text expected
        // below says: the first bean in no wheel, the second in wheel 0, the first tin filled, the
        // second not, and BallIndex at 2.
        run.Do("wait 1; tap again; wait 2; key left; wait 3; key space; wait 2");
        string before = Sorter(run);
        Assert.Equal("-1 0 True False 2", before);
        LeaveAndReturn(run, 3, end);
        run.Player.Play(1);
        Assert.Equal(before, Sorter(run));
        run.Do("key right");
        // The try lost before the return has to count still, so 2 stars are paid.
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
        // The key counts from 0, so level 10 is stored as 9. It has to be set before the game
        // opens and reads it.
        using var run = new ArcadeRun(12, prepare: fresh => fresh.Stage.Prefs.Set(Zeza_Common.VoviDidud.CellarLevels.LevelKey, level - 1));
        if (run.Find<Zeza_Common.VoviDidud.CellarLevels>().HintCanvas.Active) run.Do("tap understood; wait 0.3");
        string[] steps = run.Find<Zeza_Common.VoviDidud.CellarLevels>().Level!.Steps;
        for (int made = 0; made < steps.Length; made++)
        {
            new ParcelPilot(run.Player).Play(steps[made]);
            // A step that ends in an exclamation mark is played straight after the one before it,
            // without waiting for rest, so the game isn't left on either side of it.
            if (steps[made].EndsWith('!') || made + 1 < steps.Length && steps[made + 1].EndsWith('!')) continue;
            var board = run.Find<Zeza_Common.VoviDidud.Manager>();
            run.Until(() => board.IsAtRest || board.isWin);
            // The game is left after every third step only, at made 2, 5, 8 and so on, and not
            // once it is won. A third step that was skipped above isn't made up for.
            if (made % 3 != 2 || board.isWin) continue;
            run.Player.Frame();
            string before = Boxes(run);
            LeaveAndReturn(run, 12, end);
            run.Until(() => run.Find<Zeza_Common.VoviDidud.Manager>().IsAtRest);
            // The step's number stands on both sides, so that a failure tells after which move the
            // parcels differed.
            Assert.Equal((made, before), (made, Boxes(run)));
        }
        Assert.Equal(3, run.Collect());
    }

    /// <summary>
    /// An empty cell adds an empty entry, so the others keep their places. A chute also gives its
    /// DestroyableCount, and a magnified loose box a ^, because the code alone wouldn't show these.
    /// </summary>
    static string Boxes(ArcadeRun run)
    {
        var board = run.Find<Zeza_Common.VoviDidud.Manager>();
        return string.Join(' ', Zeza_Common.VoviDidud.GameData.Cells.Select(cell => board.getBox(cell.Row, cell.Col)).Select(box =>
            $"{box?.code}{(box is Zeza_Common.VoviDidud.Chute chute ? $"x{chute.DestroyableCount}" : "")}{(box is Zeza_Common.VoviDidud.LooseBox { isMagnified: true } ? "^" : "")}"));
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
        // The first kill comes before the stars are collected, so the win has to appear again. The
        // second comes 0.3 after the tap on collect; from then on the win must be gone, the stars
        // paid exactly once and level 2 shown.
        run.KillAndRestart();
        run.Until(() => run.Won);
        run.Do("wait 0.4; tap collect; wait 0.3");
        run.KillAndRestart();
        run.Player.Play(3);
        Assert.Equal((false, stars), (run.Won, run.Stars));
        Assert.Equal("2", run.Stage.Find.ByName("level")!.Find("t-number")!.Get<Label>()!.Text.Trim());
    }

    /// <summary>
    /// Wins the first level by the shortest way each game offers: its own stored steps, a pilot or
    /// fixed keys. A state without a branch goes to FireSolution, which only suits games with a
    /// cannon.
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

    [Fact]
    public void A_moth_that_crashes_on_the_way_home_loses_nothing()
    {
        using var run = new ArcadeRun(6);
        var game = run.Find<ZezaFlapManager>();
        run.Do("key space; wait 0.15");
        new MothPilot(run.Player).FlyUntil(() => game.coinCount > 0);
        int stars = game.coinCount;
        // The crash is called right after GoHome, with no frame between them, so the round is over
        // while the way home has already begun. At least one star is held by then, or a round
        // begun anew with 0 would pass too.
        run.Shell.GoHome();
        game.GameOver(game.Bird.Object);
        run.Until(() => run.Stage.Scenes.Main!.Name == "NewMainMenu");
        run.Open(6);
        run.Do($"wait 1; text score {stars}");
    }

    /// <summary>
    /// Each case spoils one thing, such as two pieces on cell 3, a list that is null or missing, a
    /// negative count or a text that breaks off. The game has to drop the whole round, not just the
    /// bad part.
    /// </summary>
    [Theory]
    [InlineData(8, """{"Merges":5,"Waiting":1,"Pieces":[{"Cell":19,"Kind":1}]}""")]
    [InlineData(8, """{"Merges":5,"Waiting":1,"Pieces":[{"Cell":3,"Kind":1},{"Cell":3,"Kind":2}]}""")]
    [InlineData(8, """{"Merges":5,"Waiting":9,"Pieces":[]}""")]
    [InlineData(8, """{"Merges":5,"Waiting":1,"Pieces":null}""")]
    [InlineData(8, """{"Merges":5,"Wai""")]
    [InlineData(9, """{"Stars":5,"Misses":4,"Loaded":0,"Next":0,"Spare":0,"Rows":"tttt"}""")]
    [InlineData(9, """{"Stars":5,"Misses":0,"Loaded":6,"Next":0,"Spare":0,"Rows":"tttt"}""")]
    [InlineData(9, """{"Stars":5,"Misses":0,"Loaded":0,"Next":0,"Spare":0,"Rows":"ttxt"}""")]
    [InlineData(9, """{"Stars":5,"Misses":0,"Loaded":0,"Next":0,"Spare":0,"Rows":"t////////////////"}""")]
    [InlineData(9, """{"Stars":5,"Misses":0,"Loaded":0,"Next":0,"Spare":0}""")]
    [InlineData(6, """{"Stars":5,"Stage":13,"Stretches":0}""")]
    [InlineData(6, """{"Stars":5,"Stage":0,"Stretches":-1}""")]
    [InlineData(6, "null")]
    public void What_makes_no_sense_begins_anew_and_the_record_stays(int state, string round)
    {
        using var run = new ArcadeRun(state);
        // The running round is ended first, so that the spoilt one is what the game finds when it
        // is opened again.
        run.Host.EndRound();
        run.Host.AddCustomStringToSaveData("round " + round);
        run.Reopen(progress: 7);
        run.Do($"{(state == 9 ? "text earned 0; tap start" : "text score 0")}; text t-record 7");
        if (state == 9) run.Player.Fire(90);
        if (state == 8) run.Do("drag 440,-50 0,0; wait 0.3");
        // The one piece is that of the drag just made, so none of the saved pieces has slipped in.
        if (state == 8) Assert.Single(run.Find<Manager>().allPoints, cell => !cell.isEmpty);
    }
}
