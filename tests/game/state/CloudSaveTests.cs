/*
 * Checks how a player's progress on a device and its copy in the cloud are brought together, and
 * what the account service does with scores. The first tests call the merging methods directly on
 * records in memory. The others run whole games against one shared server: they wait for an
 * exchange, change the data, save, and often start a second game under the same account to see
 * what arrives. An exchange goes on while the game plays, so tests wait for isSaving to fall or
 * for the first-login flags before they go on.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Zeza.Tests;

/// <summary>
/// All tests here share one server and its accounts. Each therefore signs in under names that no
/// other test uses, or it would meet saves and scores left by another.
/// </summary>
public sealed class CloudSaveTests(ServedGames served) : IClassFixture<ServedGames>
{
    /// <summary>
    /// Pull changes only the device: 100 coins against 80 stay 100, against 120 they become 120,
    /// and levels 30 and 03 join to 33. Push lets the device's 50 coins replace the cloud's 500,
    /// yet still joins the levels, on both sides. Restore makes the device equal to the cloud, even
    /// where that is less.
    /// </summary>
    [Theory] // coins, stars and completed levels of the device and of the cloud; of both after the first exchange, a later one, and a restore
    [InlineData("pull", 100, 9, "30", 80, 4, "03", 100, 9, "33", 80, 4, "03")]
    [InlineData("pull", 100, 9, "30", 120, 4, "03", 120, 9, "33", 120, 4, "03")]
    [InlineData("push", 50, 9, "30", 500, 4, "03", 50, 9, "33", 50, 9, "33")]
    [InlineData("restore", 100, 9, "30", 80, 4, "03", 80, 4, "03", 80, 4, "03")]
    public void The_game_record_and_its_copy_come_together(string how, int ownCoins, int ownStars, string ownLevels,
        int coins, int stars, string levels, int ownCoinsThen, int ownStarsThen, string ownLevelsThen, int coinsThen, int starsThen, string levelsThen)
    {
        // Each digit is the state of one level, so "30" becomes the list 3, 0, and Values turns it
        // back into text for the comparison.
        static GameData Record(int coins, int stars, string levels) =>
            new() { GoldCoinCount = coins, TotalStarCount = stars, levelCompleted = [.. levels.Select(level => level - '0')] };
        static (int, int, string) Values(GameData record) => (record.GoldCoinCount, record.TotalStarCount, string.Concat(record.levelCompleted));

        var (own, copy) = (Record(ownCoins, ownStars, ownLevels), Record(coins, stars, levels));
        Action<GameData, GameData> exchange = how switch { "pull" => GooglePlaySaveManager.Pull, "push" => GooglePlaySaveManager.Push, _ => GooglePlaySaveManager.Restore };
        exchange(own, copy);
        Assert.Equal((ownCoinsThen, ownStarsThen, ownLevelsThen), Values(own));
        Assert.Equal((coinsThen, starsThen, levelsThen), Values(copy));
    }

    [Fact]
    public void The_first_exchange_keeps_what_either_has_reached()
    {
        // A missing time is null in these lists, which has to lose against any real time of the
        // other side.
        static BestTimeCompletion Best(int seconds) => new() { initialCheck = true, bestTimeCompletion = seconds };
        var own = new GameData { bestTimeCompletions = [Best(70), Best(90), null], AllCompletedLevels = [new() { LevelNo = 1, LevelTime = 80 }] };
        var copy = new GameData { bestTimeCompletions = [null, Best(60), Best(50)], AllCompletedLevels = [new() { LevelNo = 3, LevelTime = 50 }, new() { LevelNo = 1, LevelTime = 99 }] };
        own.miniLevelData.hexaCount[4] = copy.miniLevelData.hexaCount[6] = 1;
        GooglePlaySaveManager.Pull(own, copy);
        // The shorter time wins where both have one: 90 against 60 gives 60. The first and the
        // last exist on one side only and are taken as they are.
        Assert.Equal([70, 60, 50], own.bestTimeCompletions.Select(best => best!.bestTimeCompletion));
        // Level 1 keeps the device's 80 against 99, and level 3 comes from the copy. The order is
        // compared too, with level 3 in front.
        Assert.Equal([(3, 50), (1, 80)], own.AllCompletedLevels.Select(entry => (entry.LevelNo, entry.LevelTime)));
        // Each side had counted one game at a different index. The device ends with both, while
        // the copy's index 4 stays 0, as a pull doesn't write to it.
        Assert.Equal((1, 1, 0), (own.miniLevelData.hexaCount[4], own.miniLevelData.hexaCount[6], copy.miniLevelData.hexaCount[4]));
    }

    [Fact]
    public void Progress_only_goes_on()
    {
        using var run = new GameRun();
        // This is the game's live record. TakeProgress is handed only the copy and changes this
        // one.
        var (own, copy) = (run.Data.levelData[EnumLevelCategory.Zeza12], new LevelData());
        (own.LevelState, own.LevelStars, own.LevelCompleted) = ([3, 3, 1, 2, 2], [3, 1, 0, 0, 0], [3, 3, 0, 0, 0]);
        var other = copy[EnumLevelCategory.Zeza12];
        (other.LevelState, other.LevelStars, other.LevelCompleted, other.CurrentLevel) = ([3, 1, 3, 1, 2], [2, 2, 1, 0, 0], [3, 3, 3, 0, 0], 254);
        (own.HintRewardGiven, other.HintRewardGiven) = ([true, false, false], [false, true, false]);
        GooglePlaySaveManager.TakeProgress(copy);
        // The larger number doesn't simply win: 3 goes before 1, and 1 before 2. So the third
        // level, 1 here and 3 there, becomes 3, and the fourth, 2 here and 1 there, becomes 1.
        Assert.Equal([3, 3, 3, 1, 2], own.LevelState);
        // Stars go by the larger number, level by level: 3 and 2 give 3, 1 and 2 give 2, 0 and 1
        // give 1.
        Assert.Equal([3, 2, 1, 0, 0], own.LevelStars);
        Assert.Equal([3, 3, 3, 0, 0], own.LevelCompleted);
        Assert.Equal([true, true, false], own.HintRewardGiven);
        // 254 is the copy's current level, which doesn't come along with the states.
        Assert.NotEqual(254, own.CurrentLevel);
    }

    [Fact]
    public void Progress_comes_back_to_an_empty_device()
    {
        using (var old = new GameRun(null, served.Address, "Ada"))
        {
            // Both first exchanges have to be over, so that the progress made below goes out with
            // a later save and not with the first meeting of the two sides.
            old.PlayUntil(() => old.Data.gameData.firstTimeLogin && old.Data.levelData.FirstTimeLogin);
            foreach (var (chapter, levels) in new[] { (EnumLevelCategory.Zeza5, 3), (EnumLevelCategory.Zeza21, 1) })
            {
                old.Data.gameData.CurrentLevelCategory = chapter;
                for (var i = 0; i < levels; i++)
                {
                    // Completing works on the current level of the current chapter, so both are
                    // set before each round.
                    old.Data.SetCurrentLevel(Chapter.All[(int)chapter].FirstLevel + i);
                    old.Data.levelData[chapter].LevelStars[i] = 2;
                    old.Data.UpdateLevelStateOnComplete();
                }
            }
            old.Data.AddGoldCoinCount(70, -1);
            bool saved = false;
            old.Do(() => GooglePlaySaveManager.SaveGameCallBack(good => saved = good));
            // The callback comes once the save is through. Without this wait the game could be
            // disposed with its progress still on the way.
            old.PlayUntil(() => saved);
        }

        // A name in small letters has to lead to the same account as "Ada".
        using var fresh = new GameRun(null, served.Address, "ada");
        fresh.PlayUntil(() => fresh.Data.gameData.firstTimeLogin && fresh.Data.levelData.FirstTimeLogin);
        var data = fresh.Data;
        // Three levels in one chapter and one in the other make four in all.
        Assert.Equal((4, 3, 1), (data.GetTotalLevelsCompleted(), data.levelData[EnumLevelCategory.Zeza5].CompletedLevels, data.levelData[EnumLevelCategory.Zeza21].CompletedLevels));
        Assert.Equal([3, 3, 3, 1, 2], data.levelData[EnumLevelCategory.Zeza5].LevelState[..5]);
        Assert.Equal([2, 2, 2, 0], data.levelData[EnumLevelCategory.Zeza5].LevelStars[..4]);
        // The chapter begins with level 396, so after one completed level the next is 397.
        Assert.Equal(397, data.levelData[EnumLevelCategory.Zeza21].CurrentLevel);
        // The coins that a new game starts with count once. Adding up both sides would count them
        // twice.
        Assert.Equal(new GameData().GoldCoinCount + 70, data.GetGoldCoinCount());
    }

    [Fact]
    public void Another_account_is_not_overwritten_by_who_played_here_before()
    {
        using (var rich = new GameRun(null, served.Address, "Bob"))
        {
            rich.Data.gameData.GoldCoinCount = 900;
            // Waits until nothing is being saved, so that the 900 coins are in the cloud before
            // this game ends.
            rich.PlayUntil(() => rich.Data.gameData.firstTimeLogin && !GooglePlaySaveManager.isSaving);
        }

        using var shared = new GameRun(null, served.Address, "Eve");
        shared.PlayUntil(() => shared.Data.gameData.firstTimeLogin && !GooglePlaySaveManager.isSaving);
        GamesService.SignOut();
        shared.Play(0.1f);
        // The device keeps the data of a game whose first exchange is done, but under Eve. If that
        // counted for Bob too, a push would put Eve's coins in place of his 900.
        shared.KillAndRestart(account: "Bob");
        shared.PlayUntil(() => shared.Data.GetGoldCoinCount() == 900);
    }

    [Theory]
    [InlineData("""{"TotalStarCount":-2147483648,"GoldCoinCount":2147483647,"KeyCount":-5,"AllCompletedLevels":[null,{"LevelNo":5000,"LevelTime":3}],"bestTimeCompletions":[{"bestTimeCompletion":-9}],"miniLevelData":{"hexaCount":[99000000,1,99000000]}}""",
        """{"Zeza21CurrentLevel":415,"Zeza21LevelStars":[-2147483648,99],"Zeza21LevelState":[77,-1],"Zeza5CurrentLevel":-3}""")]
    [InlineData("nonsense", "[]")]
    [InlineData("null", "5")]
    public void Nonsense_in_the_cloud_takes_nothing_from_the_player(string game, string levels)
    {
        LoggedErrors.Allow("Failed to load game");
        using var run = new GameRun(null, served.Address);
        run.Play(0.1f);
        (run.Data.gameData.TotalStarCount, run.Data.gameData.GoldCoinCount) = (7, 70);
        // The device's own values are modest and valid, so any of the cloud's nonsense that gets
        // through shows up in the asserts below.
        run.Data.gameData.AllCompletedLevels = [new() { LevelNo = 396, LevelTime = 60 }];
        var chapter = run.Data.levelData[EnumLevelCategory.Zeza21];
        (chapter.CurrentLevel, chapter.LevelState[1], chapter.LevelStars[0]) = (397, UtilityData.UNLOCK_STATE, 3);

        // The Guid makes a new account for each case and is long enough that the cut to 30
        // characters can't run past the end.
        var name = $"Nora {game.Length} {Guid.NewGuid()}"[..30];
        var account = run.PlayFor(async () =>
        {
            // Signs in by a bare request, past the game's own sign-in, so that the damaged saves
            // are in place before the game first exchanges anything with this account.
            var account = await GamesService.Post("signin", ("Name", name)).Answer<Account>();
            foreach (var (file, text) in new[] { (UtilityData.onlineSaveFileName, game), (UtilityData.onlineLevelDataSaveFileName, levels) })
                await WebRequest.Put($"{served.Address}games/saves/{account.Id}/{file}?version=0&played=1", text).Answer();
            return account;
        });
        // With these two preferences the game goes on as the account made above, and the next save
        // meets the damaged files.
        run.Stage.Prefs.Set("games.account", account.Id);
        run.Stage.Prefs.Set("games.name", name);
        run.Do(GooglePlaySaveManager.SaveGame);
        run.PlayUntil(() => run.Data.gameData.firstTimeLogin && run.Data.levelData.FirstTimeLogin);
        // The cloud's 2147483647 coins would win a plain comparison with 70, and its KeyCount of
        // -5 would pass for a number. Values out of range have to be turned down before the larger
        // one is chosen.
        Assert.Equal((7, 70, 0), (run.Data.gameData.TotalStarCount, run.Data.gameData.GoldCoinCount, run.Data.gameData.KeyCount));
        // Of the three counts in the first case only the 1 is believable, so the total may be 1 at
        // most. The other cases have none.
        Assert.InRange(run.Data.GetLevelCompletedHexaGame(), 0, 1);
        // Neither the null entry nor level 5000 may get into the list.
        Assert.All(run.Data.gameData.AllCompletedLevels, entry => Assert.Equal(396, entry.LevelNo));
        // The cloud named 415 as current level and 99 stars for the second level. The device keeps
        // 397, and the second level stays at 0.
        Assert.Equal((397, 3, 0), (chapter.CurrentLevel, chapter.LevelStars[0], chapter.LevelStars[1]));
        Assert.False(run.Data.IsLocked(chapter.CurrentLevel));
        var aside = run.PlayFor(() => GamesService.Open(UtilityData.onlineSaveFileName + "Damaged"));
        // A text that isn't a JSON object is set aside under a name with "Damaged" at its end. The
        // first case is an object, with only its values wrong, so nothing is set aside and the
        // answer is empty.
        Assert.Equal(game.StartsWith('{') ? "" : game, aside.Data);
    }

    [Fact]
    public void No_current_level_comes_from_the_cloud_while_a_level_is_played()
    {
        using (var far = new GameRun(null, served.Address, "Greta"))
        {
            far.PlayUntil(() => far.Data.levelData.FirstTimeLogin && !GooglePlaySaveManager.isSaving);
            var chapter = far.Data.levelData[EnumLevelCategory.Zeza21];
            // Completes levels 396 to 404 on the far device, which makes 405 its current one.
            for (var level = 0; level < 9; level++) chapter.LevelState[level] = chapter.LevelCompleted[level] = UtilityData.COMPLETED_STATE;
            (chapter.CurrentLevel, chapter.LevelState[9]) = (405, UtilityData.UNLOCK_STATE);
            far.Do(GooglePlaySaveManager.SaveGame);
            far.PlayUntil(() => !GooglePlaySaveManager.isSaving);
        }

        using var run = new GameRun(null, served.Address, "Greta");
        run.Play(0.01f);
        // The level is entered before the cloud's progress has come, so the exchange finds the
        // player in the middle of it.
        run.Data.EnterLevel(396);
        run.PlayUntil(() => run.Data.GetTotalLevelsCompleted() == 9);
        run.Data.UpdateLevelStateOnComplete();
        // The nine completed levels have arrived, but the level being played is still 396, so
        // completing it leads to 397. Had 405 been taken over, the completion would have counted
        // for the wrong level.
        Assert.Equal(397, run.Data.levelData[EnumLevelCategory.Zeza21].CurrentLevel);

        run.PlayUntil(() => !GooglePlaySaveManager.isSaving);
        // Out of the level, the next save may finish the first exchange of the level data, and
        // only now does the cloud's 405 arrive.
        run.Data.gameData.isPlayerInLevel = 0;
        run.Do(GooglePlaySaveManager.SaveGame);
        run.PlayUntil(() => run.Data.levelData.FirstTimeLogin);
        Assert.Equal(405, run.Data.levelData[EnumLevelCategory.Zeza21].CurrentLevel);
    }

    [Fact]
    public void A_write_after_somebody_who_played_longer_is_refused()
    {
        using var run = new GameRun(null, served.Address, "Twins");
        run.PlayUntil(() => GamesService.LocalUser is not null);
        var results = run.PlayFor(async () =>
        {
            var opened = await GamesService.Open("game");
            var longer = await GamesService.Commit("game", opened, "long", played: 900);
            // Uses the same opened state as the commit before it, so it knows nothing of the 900
            // played in between. With only 20 of its own it is refused, and "long" stays.
            var shorter = await GamesService.Commit("game", opened, "short", played: 20);
            return (opened.Data, longer, shorter, (await GamesService.Open("game")).Data);
        });
        // The first value is empty because a save that nobody has written yet opens as an empty
        // text.
        Assert.Equal(("", true, false, "long"), results);
    }

    [Fact]
    public void Who_keeps_the_devices_progress_hears_whether_the_cloud_has_it()
    {
        using var run = new GameRun(null, served.Address, "Olga");
        run.PlayUntil(() => run.Data.levelData.FirstTimeLogin && !GooglePlaySaveManager.isSaving);
        foreach (bool offline in new[] { false, true })
        {
            run.Stage.Device.Offline = offline;
            // Null means that no answer has come. The callback has to come offline too, with
            // false, or a caller would wait for ever.
            bool? kept = null;
            run.Do(() => GooglePlaySaveManager.SaveGameCallBack(good => kept = good));
            run.PlayUntil(() => kept is not null);
            Assert.Equal(!offline, kept);
        }
    }

    [Fact]
    public void Who_signs_out_meanwhile_ends_an_exchange_without_an_error()
    {
        using var run = new GameRun(null, served.Address, "Hanna");
        run.PlayUntil(() => run.Data.levelData.FirstTimeLogin && !GooglePlaySaveManager.isSaving);
        // Both calls are made in one step, so the sign-out falls into an exchange that has begun
        // and can't have ended.
        run.Do(() =>
        {
            GooglePlaySaveManager.SaveGame();
            GamesService.SignOut();
        });
        run.PlayUntil(() => !GooglePlaySaveManager.isSaving);
    }

    [Fact]
    public void The_time_of_a_level_reaches_its_board()
    {
        using var run = new GameRun(null, served.Address, "Racer");
        run.PlayUntil(() => AccountService.Player is not null);
        var board = run.Data.GetLeaderboardID() + "7";
        Assert.Equal("The_Hush_of_Tollmere_Level_7", board);
        run.Do(() => AccountService.SignInAnonymously()); // under a name that the player has never seen
        run.PlayUntil(() => AccountService.Player!.Name != "Racer");
        var kept = 0;
        // Three of the four times are expected to be kept, and the board then shows 83000, which
        // is neither the lowest, the highest nor the last of them.
        foreach (var time in new[] { 60000, 95000, 83000, 99000 }) run.Do(() => run.Data.AddScore(time, board, () => kept++));
        run.PlayUntil(() => kept == 3);
        var own = run.PlayFor(() => run.Data.GetPlayerScore(board));
        var page = run.PlayFor(() => run.Data.GetScoresPlayers(board));
        // Ranks count from 0. The name is the player's own again, though the scores were sent
        // after an anonymous sign-in.
        Assert.Equal(("Racer", 0, 83000d), (own!.PlayerName, own.Rank, own.Score));
        Assert.Equal(own.PlayerId, Assert.Single(page!.Results).PlayerId);
    }

    [Fact]
    public void A_replay_leads_on_to_the_level_behind_it_and_a_restore_pays_nothing_twice()
    {
        using var run = new GameRun(null, served.Address, "Rita");
        run.PlayUntil(() => run.Data.levelData.FirstTimeLogin && !GooglePlaySaveManager.isSaving);
        // A function and not a variable, so that each use gets the record that run.Data holds at
        // that moment, also after a restore.
        ChapterProgress Chapter() => run.Data.levelData[EnumLevelCategory.Zeza21];
        // Plays level 396 three times. The current level has to be 397 after the last round as
        // after the first, and not move on with each replay.
        for (var replay = 0; replay < 3; replay++)
        {
            run.Do(() => run.Data.EnterLevel(396));
            run.PlayUntil(() => !GooglePlaySaveManager.isSaving);
            run.Data.UpdateLevelStateOnComplete();
            (Chapter().HintSpent[0], Chapter().HintRewardGiven[0], Chapter().LevelSilverCoin[0], run.Data.levelData.GoldCoinsSpent![395]) = (4, true, 3, 50);
            run.Do(GooglePlaySaveManager.SaveGame);
            run.PlayUntil(() => !GooglePlaySaveManager.isSaving);
        }
        Assert.Equal(397, Chapter().CurrentLevel);

        var restored = false;
        run.Do(() => GooglePlaySaveManager.LoadGameCallBack(good => restored = good));
        run.PlayUntil(() => restored);
        // Had the restore lost the note that the hint reward was given, it could be given a second
        // time. The spent hints and coins have to survive for the same reason.
        Assert.Equal((4, true, 3, 50), (Chapter().HintSpent[0], Chapter().HintRewardGiven[0], Chapter().LevelSilverCoin[0], run.Data.levelData.GoldCoinsSpent![395]));
    }

    [Fact]
    public void Scores_without_a_name_become_the_players_own_once()
    {
        LoggedErrors.Expect("already linked with another account");
        using var run = new GameRun(null, served.Address, "Linda");
        run.PlayUntil(() => AccountService.Player is not null);
        var names = run.PlayFor(async () =>
        {
            for (var player = 0; player < 12; player++)
            {
                await AccountService.SignInAnonymously();
                await GamesService.ReportScore("links", 70000 + player, AccountService.Player!.Id);
                // The first anonymous player is linked with Linda's account. The second tries the
                // same and is refused, which logs the error expected above.
                if (player < 2) await run.Data.LinkWithGamesServiceAsync(await GamesService.RequestServerSideAccess());
            }
            return await run.Data.GetScoresPlayers("links");
        });
        // All 12 players are counted, but a page holds 10. The lowest score comes first: 70000,
        // sent by the player who was then linked with Linda.
        Assert.Equal((12, 10, "Linda"), (names!.Total, names.Results.Count, names.Results[0].PlayerName));
        // The score of 70001 belongs to the player whose link was refused, so it still stands
        // under a made-up name.
        Assert.StartsWith("Player ", names.Results[1].PlayerName);
    }
}
