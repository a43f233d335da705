/*
 * Checks what surrounds the arcade games: pay, win and loss panels, leaving, stored records, gold
 * and the timed result page. The pay tests call PayTable directly with a new GameData. The others
 * drive an ArcadeRun: they call its Host as a game would, send taps, keys and waits as a script
 * through run.Do, and read the screen, the record or DataManager. Many close, kill or reopen the
 * run first, so that what was stored counts and not only what was shown.
 */
using Orun_Plix;
using UTF;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class ShellTests
{
    /// <summary>
    /// A pay of null, as for game 9, means that the table has no price. Progress outside the levels
    /// still pays: -4 gives 5 in game 3, and 77 in game 4 gives 25 and completes it like its last
    /// level, 9.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 5, false)]
    [InlineData(2, 5, 3, false)]
    [InlineData(2, 24, 25, false)]
    [InlineData(2, 29, 25, true)]
    [InlineData(3, -4, 5, false)]
    [InlineData(4, 8, 20, false)]
    [InlineData(4, 77, 25, true)]
    [InlineData(6, 7, 7, false)]
    [InlineData(9, 3, null, false)]
    public void A_table_pays_by_the_progress_and_who_takes_its_last_column_has_completed_the_game(int state, int progress, int? stars, bool completed)
    {
        var record = new GameData();
        Assert.Equal(stars, PayTable.Pay(state, progress, record));
        Assert.False(IsCompletedOnce(record));
        PayTable.NoteTaken(state, progress, stars ?? 0, record);
        Assert.Equal(completed, IsCompletedOnce(record));
        // Once EarnCoinsP2OnceCompleted is set, the first level of game 2 pays 2 instead of 3; the
        // other two flags leave it at 3.
        Assert.Equal(record.EarnCoinsP2OnceCompleted ? 2 : 3, PayTable.Pay(2, 0, record));
    }

    static bool IsCompletedOnce(GameData record) => record.EarnCoinsP2OnceCompleted || record.EarnCoinsP3OnceCompleted || record.EarnCoinsP4OnceCompleted;

    [Theory] // a game, and the progress of its last level
    [InlineData(1, 10)]
    [InlineData(2, 29)]
    [InlineData(3, 19)]
    [InlineData(4, 9)]
    [InlineData(5, 10)]
    public void No_level_pays_less_than_the_one_before_and_only_the_last_completes_the_game(int state, int last)
    {
        var before = 1;
        for (var progress = 0; progress <= last; progress++)
        {
            var record = new GameData();
            var pay = PayTable.Pay(state, progress, record)!.Value;
            PayTable.NoteTaken(state, progress, pay, record);
            Assert.InRange(pay, before, 25);
            // The pattern covers 2, 3 and 4 together, so in games 1 and 5 even the last level must
            // leave all three flags unset.
            Assert.Equal(progress == last && state is 2 or 3 or 4, IsCompletedOnce(record));
            before = pay;
        }
    }

    [Theory]
    [InlineData(9, "reset continue")]
    [InlineData(10, "continue")]
    [InlineData(12, "continue next")]
    public void A_win_closes_a_loss_pays_once_and_tells_the_game_how_to_go_on(int state, string told)
    {
        using var run = new ArcadeRun(8);
        // The scene of game 8 stays open while dailyPuzzleState names another game, so the host's
        // answers for 9, 10 and 12 are tested without their boards.
        UtilityData.dailyPuzzleState = state;
        var heard = new List<string>();
        run.Host.OnPuzzleReset.Add(() => heard.Add("reset"));
        run.Host.OnPuzzleContinue.Add(() => heard.Add("continue"));
        run.Host.OnPuzzleNext.Add(() => heard.Add("next"));
        run.Host.SaveCurrentEarnedCoinsPuzzleState(50); // beyond the record of game 12

        run.Host.ShowCurrentPuzzleOutOfMovesPanel();
        run.Host.ShowCoinCollectEffect(2, 0);
        run.Host.ShowCurrentPuzzleResetPanel();
        // Two taps and the enter key all try to collect, but the 2 stars may be added only once.
        run.Do("wait 1.5; hidden out-of-moves; hidden reset; text t-amount 2; see tray-2; hidden tray-3; tap collect; key enter; tap collect; wait 5; hidden win; text star-counter 2");
        Assert.Equal((told, 2), (string.Join(' ', heard), run.Stars));
        Assert.Equal((state == 10 ? 1 : 0, 0), (DataManager.Instance.GetLevelCompletedHexaGame(), DataManager.Instance.GetLevelCompletedEyesBlasterGame()));
    }

    [Theory]
    [InlineData("wait 0.3")]
    [InlineData("wait 1.5")]
    [InlineData("wait 1.5; tap collect")]
    public void Who_goes_home_from_a_win_takes_its_stars_along_once(string first)
    {
        using var run = new ArcadeRun(1);
        CardsTests.TurnAll(run.Player);
        // Home is tapped 0.3 or 1.5 seconds after the win, or right after a tap on collect; the 5
        // stars may be neither lost nor paid twice.
        run.Do($"{first}; tap home; wait 0.5");
        Assert.Equal(5, run.Stars);
        run.Open(1);
        run.Do("text level 2; text star-counter 5");
    }

    [Theory]
    [InlineData(1, "")]
    [InlineData(3, "reset")]
    [InlineData(3, "restart")]
    public void Escape_asks_whether_to_leave_also_from_a_loss(int state, string panel)
    {
        using var run = new ArcadeRun(state);
        if (panel == "reset") run.Host.ShowCurrentPuzzleResetPanel();
        if (panel == "restart") run.Host.ShowCurrentPuzzleRestartPanel();
        run.Do("wait 0.5; key back; wait 1");
        Assert.True(run.Stage.Scenes.IsLoaded(UtilityData.popSceneName));
        run.Do("key back; wait 1; see corner/home");
    }

    [Fact]
    public void Who_closes_the_game_on_a_win_finds_its_stars_the_next_time()
    {
        using var run = new ArcadeRun(1);
        CardsTests.TurnAll(run.Player);
        run.Until(() => run.Won);
        run.CloseAndRestart();
        run.Do("text level 2; text star-counter 5");
    }

    [Theory]
    [InlineData(2, 29, 2)] // a last level that isn't paid by the table
    [InlineData(4, 9, 25)]
    public void A_win_outlasts_a_kill_on_its_panel_and_completes_the_game_only_when_it_is_taken(int state, int progress, int stars)
    {
        using var run = new ArcadeRun(state, progress);
        // Game 2 gets its stars by argument, 2 instead of the table's 25 for progress 29, and so
        // isn't completed even when they are taken. Game 4 uses the overload without a number and
        // gets the table's 25.
        if (state == 2) run.Host.ShowCoinCollectEffect(stars, 0);
        else run.Host.ShowCoinCollectEffect(0);
        run.Do("wait 0.5; see win");
        run.KillAndRestart();
        Assert.Equal((state == 2 ? 1 : 0, false), (DataManager.Instance.GetLevelCompletedFruitsGame(), IsCompletedOnce(run.Record)));
        // Tuples are evaluated from left to right, so the flag is read after Collect has taken the
        // stars.
        Assert.Equal((stars, state == 4), (run.Collect(), IsCompletedOnce(run.Record)));
    }

    [Fact]
    public void Gold_is_spent_only_if_there_is_enough_and_only_some_games_pay_while_they_run()
    {
        using var run = new ArcadeRun(1, prepare: run => run.Record.GoldCoinCount = 5);
        // The prices are tried in order on 5 gold: 6 is refused and takes nothing, 5 leaves 0, and
        // then even 1 is refused.
        Assert.Equal([false, true, false], new[] { 6, 5, 1 }.Select(price => run.Host.reduceCoinCountOfMini(price, 0)));
        run.Host.GiveCoinsRuntime(3);
        Assert.Equal((0, 0), (run.Record.GoldCoinCount, run.Stars));
        Assert.All(DataManager.Instance.levelData.GoldCoinsSpent!, spent => Assert.Equal(0, spent)); // that is told of levels
    }

    [Fact]
    public void A_spoiled_file_begins_anew_and_harms_no_other_game()
    {
        using var run = new ArcadeRun(5, progress: 7);
        run.Open(1);
        run.Host.SaveCurrentEarnedCoinsPuzzleState(4);
        run.Player.Frame();
        run.CloseAndRestart(meanwhile: () =>
        {
            foreach (var copy in new[] { "", ".old" }) File.WriteAllText(Path.Combine(run.Folder, "Earned Coins", "HardMemoryGame_Data.json" + copy), "spoiled");
        });
        LoggedErrors.Expect("Failed To Load Earned Coins");
        run.Open(5);
        run.Do("text level 1");
        run.Open(1);
        run.Do("text level 4");
    }

    [Fact]
    public void A_game_played_in_a_challenge_leaves_both_files_as_they_were()
    {
        using var run = new ArcadeRun(5, progress: 7);
        run.Open(1);
        run.Host.SaveCurrentEarnedCoinsPuzzleState(4);
        // While the flag is set, opening game 5 and saving 5 must change neither file: game 1
        // keeps 4 and game 5 keeps 7. The flag is static, so it is cleared before the games are
        // reopened to look.
        CurrentActiveChallenge.IsInChallenge = true;
        run.Open(5);
        run.Host.SaveCurrentEarnedCoinsPuzzleState(5);
        CurrentActiveChallenge.IsInChallenge = false;
        run.Open(1);
        run.Do("text level 4");
        run.Open(5);
        run.Do("text level 7");
    }

    [Theory]
    [InlineData(299, "00:04:59", 10000, 3)]
    [InlineData(300, "00:05:00", 5000, 3)]
    [InlineData(600, "00:10:00", 4000, 2)]
    [InlineData(3725, "01:02:05", 4000, 1)]
    public void A_timed_level_shows_this_run_and_the_grid_the_best(int seconds, string time, int score, int stars)
    {
        using var run = new ArcadeRun(1, prepare: run => run.Record.TotalStarCount = 41);
        // A first run of 400 seconds sets a best time; 299 and 300 beat it, 600 and 3725 don't.
        run.Host.onLevelComplete(3, 400);
        run.Player.Play(0.1f);
        run.Open(1);
        run.Host.onLevelComplete(3, seconds);
        run.Do($"wait 2; scene MinigameCongratulationPage; text t-time-value {time}; text t-score-value {score}; text stars 41");
        Assert.Equal(stars, run.Find<MiniGameCongratulationPage>().stars.Count(star => star.Shown));
        Assert.Equal(Math.Min(400, seconds), Assert.Single(run.Record.miniGames).Timing);

        var grid = run.Stage.Content.Template("Earned Coins/Levels").Copy<MinigameLevelSelectionPage>(run.Find<MiniGameCongratulationPage>().Object);
        grid.miniGameName = MiniGameType.MiniGameName.CardFlipEasy;
        run.Do("wait 0.1; see level-2/lock; hidden level-3/lock; see level-3/star-2");
        // The grid rates the best time. 400 seconds are worth two stars, so after a run of 3725 it
        // still shows two although the page showed one.
        Assert.Equal(stars == 3, run.Sees("level-3/star-3"));
    }
}
