/*
 * Checks that the merging tray (8), the bubble shooter (9) and the flying moth (6) save a running
 * round and restore it. Tray and Jug write a whole game state as one string, so a test compares
 * the state before and after LeaveAndReturn or KillAndRestart in a single step. After a return the
 * game objects are looked up again, because the earlier ones belong to the scene that was left.
 * Restored rounds are also played on, to show that they accept input.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common.Bubbles;
using Zeza_Common.Earn_Coins_P6;
using Zeza_Common.ExtraHex;

namespace Zeza.Tests;

/// <summary>The endless games: who leaves a round, or is cut off in it, goes on where he was.</summary>
public sealed class RoundsTests
{
    /// <summary>
    /// The ways of leaving that LeaveAndReturn understands; a theory fed with them runs once for
    /// each.
    /// </summary>
    public static readonly TheoryData<string> Ends = ["home", "close", "kill"];

    /// <summary>
    /// Lists the value of every cell, 0 for an empty one, then the waiting piece and the coins. It
    /// needs a waiting piece, so let canPlay come true first.
    /// </summary>
    static string Tray(ArcadeRun run)
    {
        var game = run.Find<Manager>();
        return string.Join(' ', game.allPoints.Select(cell => cell.card?.value ?? 0).Append(game.SpwanedObject!.value).Append(game.CoinsCount));
    }

    /// <summary>
    /// Lists the field, the loaded, next and spare balls, the misses and the stars. It needs a
    /// loaded ball, so wait for isballSpawned before calling it.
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
        // Cell 8 is filled last and joins the equal pieces on 7 and 9, which gives the one point
        // checked after the return.
        foreach (var (kind, cell) in ((int, int)[])[(1, 7), (1, 9), (1, 8), (3, 0), (5, 18)]) TrayMoment.Place(run.Player, kind, cell);
        run.Until(() => run.Find<Manager>().canPlay);
        run.Player.Play(0.5f);
        string before = Tray(run);
        run.LeaveAndReturn(end);
        Assert.Equal(before, Tray(run));
        run.Do("text score 1; drag 440,-50 0,-200; wait 0.3");
        Assert.False(run.Find<Manager>().allPoints[17].isEmpty);
    }

    [Fact]
    public void A_chain_that_was_cut_off_goes_off_to_its_end_and_each_link_pays_once()
    {
        using var run = new ArcadeRun(8);
        // The last piece sets off three merges: three 1s make a 2 on cell 9, with the 2s on 10 and
        // 11 a 3, with the 3s on 13 and 14 a 4. That makes three stars in all, even with two kills
        // in between.
        foreach (var (kind, cell) in ((int, int)[])[(3, 14), (3, 13), (2, 10), (2, 11), (1, 7), (1, 8), (1, 9)]) TrayMoment.Place(run.Player, kind, cell);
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
        // Row 5 gets the colour of the loaded ball so that the first shot is a hit. ToList is
        // needed because Put changes the field that Taken is read from.
        foreach (var cell in board.Field.Taken.Where(cell => cell.Row == 5).ToList()) board.Field.Put(cell, colour);
        run.Player.Fire(90);
        run.Until(() => board.ballHolder.isballSpawned);
        // Now the whole field has one colour and the loaded ball another, which makes the second
        // shot a sure miss and ballCount 1.
        foreach (var cell in board.Field.Taken.ToList()) board.Field.Put(cell, BallColors.DarkBlue);
        if (board.ballHolder.Ball!.Color == BallColors.DarkBlue) board.ballHolder.SpawnBall(BallColors.Green);
        run.Player.Fire(60);
        run.Until(() => board.ballHolder.isballSpawned);
        run.Player.Tap(board.exchangeBall.Object.CanvasAt);
        run.Player.Play(0.5f);
        string before = Jug(run);
        Assert.Equal(1, board.ballCount);

        run.LeaveAndReturn(end);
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
        // Row 4 and the middle of row 5 match the loaded ball and will pop. The ends of row 5 get
        // a different colour and hang from row 4, so they come loose.
        foreach (var cell in board.Field.Taken.ToList()) board.Field.Put(cell, cell.Row == 4 || cell is { Row: 5, X: > 10 and < 26 } ? colour : BallColors.Pink);
        foreach (var cell in board.Field.Taken.Where(cell => board.Field[cell] == BallColors.Pink).ToList())
            board.Field.Put(cell, colour == BallColors.Green ? BallColors.Orange : BallColors.Green);
        run.Player.Fire(90);
        // The first star is for the pop; the kill falls before the loosened bubbles have paid
        // theirs.
        run.Until(() => run.Stars == 1);
        run.KillAndRestart();
        run.Until(() => run.Find<BallShooterManager>().ballHolder.isballSpawned);
        // Rows 4 and 5 are gone, leaving four rows of 19, or 76 bubbles. The second restart must
        // not pay again.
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
        // Flying on until night ends takes the moth into the next speed stage, so the return has
        // more to restore than the stars.
        new MothPilot(run.Player).FlyUntil(() => !game.night);
        int stars = game.coinCount;
        run.LeaveAndReturn(end);
        run.Do($"wait 2; text score {stars}; key space; wait 0.3");
        game = run.Find<ZezaFlapManager>();
        Assert.Equal((stars, false, game.speedStages[1]), (game.coinCount, game.night, game.mainParaSpeed));

        // This flight ends in a crash. The round is then over, so the score starts at 0 while the
        // earlier stars remain as the record.
        new MothPilot(run.Player).FlyPastTheLesson();
        run.Do("wait restart");
        run.LeaveAndReturn(end);
        run.Do($"text score 0; text t-record {stars}");
    }

    [Fact]
    public void A_moth_that_crashes_on_the_way_home_loses_nothing()
    {
        using var run = new ArcadeRun(6);
        var game = run.Find<ZezaFlapManager>();
        run.Do("key space; wait 0.15");
        new MothPilot(run.Player).FlyUntil(() => game.coinCount > 0);
        int stars = game.coinCount;
        run.Shell.GoHome();
        // The crash comes after the way home has begun but before the menu is loaded; the saved
        // round must not be wiped by it.
        game.GameOver(game.Bird.Object);
        run.Until(() => run.Stage.Scenes.Main!.Name == "NewMainMenu");
        run.Open(6);
        run.Do($"wait 1; text score {stars}");
    }

    /// <summary>
    /// Each round breaks one rule. Tray: a cell past the last, two pieces on one cell, an unknown
    /// waiting kind, no list, torn text. Bubbles: too many misses, an unknown ball, an unknown
    /// letter, too many rows, no rows. Moth: a stage too high, a negative count, and null.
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
        // The current round is ended first, so that the text added next is the one found on
        // reopening.
        run.Host.EndRound();
        run.Host.AddCustomStringToSaveData("round " + round);
        run.Reopen(progress: 7);
        run.Do($"{(state == 9 ? "text earned 0; tap start" : "text score 0")}; text t-record 7");
        // A fresh label is not enough: the game must also take a shot or a piece, and on the tray
        // exactly one cell may be filled afterwards.
        if (state == 9) run.Player.Fire(90);
        if (state == 8) run.Do("drag 440,-50 0,0; wait 0.3");
        if (state == 8) Assert.Single(run.Find<Manager>().allPoints, cell => !cell.isEmpty);
    }
}
