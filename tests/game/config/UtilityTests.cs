/*
 * Checks the rules in UtilityClass: how times are written, how long waits and pauses between ads
 * last, what levels cost, how progress is merged and what settings override. Plain calculations
 * are tested with tables. Rules that depend on the player's records need a GameRun, because
 * UtilityClass finds the data of the present run without being handed it. DeviceClock.Ahead moves
 * the time, so that no test has to wait.
 */
using System.Runtime.CompilerServices;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

public class UtilityTests
{
    [Theory]
    [InlineData(0, "00:00:00")]
    [InlineData(3599, "00:59:59")]
    [InlineData(3600, "01:00:00")]
    [InlineData(360000, "100:00:00")]
    public void Durations_read_like_a_clock(int seconds, string text) => Assert.Equal(text, UtilityClass.SecondsToHoursFormat(seconds));

    /// <summary>
    /// C# doesn't fix what a cast of infinity to an integer gives, so the expected text pins the
    /// hours to the smallest int and the rest to zero.
    /// </summary>
    [Fact]
    public void An_infinite_time_reads_the_same_on_every_runtime() =>
        Assert.Equal("-2147483648:00:00", UtilityClass.MillisecondsToHoursFormat(float.PositiveInfinity));

    /// <summary>
    /// Leading units of zero are left out, but those after the first one stay: 7203 seconds are 2
    /// hours, 0 minutes and 3 seconds.
    /// </summary>
    [Theory]
    [InlineData(59, "59s")]
    [InlineData(60, "1m 0s")]
    [InlineData(7203, "2h 0m 3s")]
    [InlineData(86405, "1d 0h 0m 5s")]
    [InlineData(-5, "-5s")]
    public void Short_durations_begin_with_what_counts(int seconds, string text) =>
        Assert.Equal(text, UtilityClass.FormatTimeLeft(TimeSpan.FromSeconds(seconds)));

    [Fact]
    public void A_day_after_the_stamp_nothing_is_left_of_the_wait()
    {
        using var run = new GameRun();
        var stamp = new LifeLeft { Moment = DateTime.Now };
        // The wait is 24 hours, or 86400 seconds: 23 hours later 3600 are left, and after 24 none.
        // The ranges allow ten seconds for a slow run.
        Assert.InRange(UtilityClass.CalculateTimeLeftRetSeconds(stamp), 86390, 86400);
        DeviceClock.Ahead = TimeSpan.FromHours(23);
        Assert.InRange(UtilityClass.CalculateTimeLeftRetSeconds(stamp), 3590, 3600);
        DeviceClock.Ahead = TimeSpan.FromHours(24);
        Assert.Equal(0, UtilityClass.CalculateTimeLeftRetSeconds(stamp));
        Assert.Equal("00:00:00", UtilityClass.CalculateTimeLeft(stamp));
    }

    /// <summary>
    /// The rows give the size first, the method takes the level first. A level beyond the size,
    /// such as 26 of 25, costs nothing.
    /// </summary>
    [Theory] // size of the chapter, level, keys
    [InlineData(10, 10, 10)]
    [InlineData(20, 1, 0)]
    [InlineData(20, 19, 11)]
    [InlineData(25, 18, 10)]
    [InlineData(25, 25, 11)]
    [InlineData(25, 26, 0)]
    [InlineData(35, 30, 11)]
    [InlineData(50, 29, 11)]
    [InlineData(50, 41, 13)]
    [InlineData(30, 3, 0)]
    public void Levels_cost_keys_by_their_place(int size, int level, int keys) =>
        Assert.Equal(keys, UtilityClass.GetLevelUnlockKeyValue(level, size));

    [Fact]
    public void The_first_levels_are_cheap_for_beginners()
    {
        using var run = new GameRun();
        Assert.Equal((1, 2), (UtilityClass.GetLevelUnlockKeyCountValue(5), UtilityClass.GetLevelUnlockKeyCountValue(6)));
        // Ten completed levels end the cheap start: level 5 rises from 1 key to 2.
        run.Data.levelData[EnumLevelCategory.Zeza2].LevelCompleted = [3, 3, 3, 3, 3, 3, 3, 3, 3, 3];
        Assert.Equal(2, UtilityClass.GetLevelUnlockKeyCountValue(5));
    }

    [Fact]
    public void Full_screen_ads_keep_ten_minutes_distance()
    {
        using var run = new GameRun();
        var shown = 0;
        AdNetwork.All[0].ShowInterstitial = () => shown++;

        UtilityClass.PlayInterstitialAdInLevel();
        UtilityClass.PlayInterstitialAdInLevel();
        Assert.Equal((1, false), (shown, UtilityClass.CheckCanPlayInterstitialAd()));

        DeviceClock.Ahead = TimeSpan.FromHours(-1); // set back
        // A clock set back makes the time since the last ad negative, which mustn't count as
        // enough.
        Assert.False(UtilityClass.CheckCanPlayInterstitialAd());

        DeviceClock.Ahead = TimeSpan.FromSeconds(601);
        Assert.True(UtilityClass.CheckCanPlayInterstitialAd());
        UtilityClass.ResetLastAdSeenTime(); // a rewarded ad closes
        // After 601 seconds an ad was due, but the reset has begun the ten minutes anew, so the
        // count stays 1.
        UtilityClass.PlayInterstitialAdInLevel();
        Assert.Equal(1, shown);
    }

    [Fact]
    public void Merging_progress_never_loses_a_completed_level()
    {
        using var run = new GameRun();
        var own = run.Data.levelData[EnumLevelCategory.Zeza4];
        own.LevelCompleted = [3, 4, 2];
        var other = new LevelData();
        other[EnumLevelCategory.Zeza4].LevelCompleted = [2, 3, 3, 3];
        // The merge changes the run's own record, which own still refers to. A 3 on either side
        // wins, even over the 4, and the other's fourth entry is dropped because own has three.
        UtilityClass.ChangeZezaLevelState(other);
        Assert.Equal([3, 3, 3], own.LevelCompleted);

        Assert.Equal([1, 1, 2, 3], UtilityClass.GainLevelState([4, 5, 0, 3], [3, 3, 3, 3]));
        Assert.Equal([0, 0], UtilityClass.GainLevelComplete([3], [0, 0]));
    }

    /// <summary>
    /// Counting comes to a stop: stage 111 stays at 7, and 110 without a promoted game at 4. With a
    /// promoted game, 110 goes from 0 to 2 in one entry.
    /// </summary>
    [Theory] // stage, promoted game, entries counted, entries afterwards
    [InlineData("111", 0, 6, 7)]
    [InlineData("111", 0, 7, 7)]
    [InlineData("110", 1, 0, 2)]
    [InlineData("110", 0, 4, 4)]
    [InlineData("000", 1, 10, 11)]
    public void Level_entries_count_towards_the_promotion(string stage, int promoted, int before, int after)
    {
        using var run = new GameRun();
        // Made without running a constructor: it serves as a value that isn't null, and its fields
        // hold nothing.
        run.Data.promoImg = (Engine.Image)RuntimeHelpers.GetUninitializedObject(typeof(Engine.Image)); // any picture
        run.Data.gameData.promotionCondition = stage;
        run.Data.gameData.newPromotionIndex = promoted;
        run.Data.gameData.promotionNormallyGoToLevel = before;
        UtilityClass.CheckPromotionForEnterLevels();
        Assert.Equal(after, run.Data.gameData.promotionNormallyGoToLevel);
    }

    [Fact]
    public void Settings_of_the_data_folder_override_what_they_name()
    {
        using var run = new GameRun();
        File.WriteAllText(Path.Combine(run.DataFolder, "settings.json"),
            """{"server":"https://zeza.example/","links":{"store":"https://store.example/z"}}""");
        run.KillAndRestart();
        Assert.Equal("https://zeza.example/Timer.php?", UtilityData.TimerServerLink);
        Assert.Equal("https://store.example/z", UtilityData.rateUsUrl);
        // The file doesn't name this page, so its address is built from the server that the file
        // does name.
        Assert.Equal("https://zeza.example/first/pages/privacy.html", UtilityData.privacyPolicy);
        Assert.Equal(16, UtilityData.key.Length);

        LoggedErrors.Expect("settings.json can't be used");
        // JSON cut short, an array instead of an object, a number instead of text, and a key that
        // isn't Base64.
        foreach (var wrong in new[] { "{", "[]", "{\"server\":5}", "{\"recordKey\":\"?\"}" })
        {
            File.WriteAllText(Path.Combine(run.DataFolder, "settings.json"), wrong);
            var read = Settings.Read(run.Stage.Options);
            Assert.Contains(run.DataFolder, read.Fault);
            Assert.Equal("https://zeza.example/", read.Server); // the last good ones hold
        }
    }

    [Fact]
    public void Every_promoted_game_has_its_place_on_the_page_that_its_link_opens()
    {
        using var run = new GameRun(server: new Uri("https://zeza.example/"));
        var page = File.ReadAllText(Path.Combine(new StageOptions().ContentFolder, "pages", "games.html"));
        foreach (var (kind, games) in new[] { (FullPromotionType.LatestGame, 10), (FullPromotionType.NewReleaseGame, 1),
            (FullPromotionType.RecommendedGame, 13), (FullPromotionType.TrendingGame, 18), ((FullPromotionType)4, 0) })
        {
            Assert.Equal(games, UtilityClass.FullPromotionData(kind));
            // The part of a link behind the # must be the id of an element, or the browser would
            // not jump to the game's place.
            Assert.All(PromotedGames.Of(kind), game => Assert.Contains($"id=\"{game.Link.Split('#')[1]}\"", page));
        }
    }
}
