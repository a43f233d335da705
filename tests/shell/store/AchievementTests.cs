/*
 * Checks when achievements are reached, in which order they are listed and that their rules fit
 * together. Some tests act by steps on the screen, others set the game's records and call the
 * manager directly. Every test has its own StoreRun, but the server behind it is shared by the
 * class, so a test that moves the server's clock must put it back.
 */
using Orun_Plix;
using UTF;
using static Orun_Plix.EnumLevelCategory;

namespace Zeza.Tests;

public sealed class AchievementTests(ServedGames served) : IClassFixture<ServedGames>, IDisposable
{
    readonly StoreRun run = new(served);

    static AchievementManager Manager => AchievementManager.Instance!;
    /// <summary>
    /// Numbers start at 1 and follow the order of Achievement.All, which is why lookups below use
    /// Number - 1.
    /// </summary>
    static int[] Reached => [.. Achievement.All.Where(one => one.Reached).Select(one => one.Number)];

    public void Dispose() => run.Dispose();

    /// <summary>
    /// The level and its time must stand in the game's records before the call, because
    /// OnLevelCompleted is handed neither. The chapter stays the current one afterwards.
    /// </summary>
    void Complete(EnumLevelCategory chapter, int level, int seconds = 60)
    {
        (run.Game.CurrentLevelCategory, run.Game.CurrentLevel) = (chapter, Chapter.All[(int)chapter].Offset + level);
        run.Game.lastLevelCompletedTime = seconds;
        Manager.OnLevelCompleted();
    }

    [Fact]
    public async Task The_tenth_spin_is_told_once_by_its_name_and_reported_after_signing_in()
    {
        (run.Game.achievementData.FreeSpinWheelCount, run.Game.FreeSpinCount) = (8, 5);
        // From 8, the first spin makes 9 and tells nothing, the second makes 10 and tells the
        // name, and the third is silent.
        run.Do("show wheel; wait 0.4; tap wheel/spin; wait 1; hidden achievement; wait 4");
        run.Do("tap wheel/spin; text achievement/t-name \"Round and Round\"; wait 6; tap wheel/spin; hidden achievement");
        run.KillAndRestart();
        Assert.Equal("Round and Round", Achievement.Listed.Single(one => one.Reached).Name);

        run.Stage.Post(() => run.Data.StartSignIn());
        run.Do("wait sign-in/name; wait 0.4; tap sign-in/name; type Wanda; tap sign-in/yes");
        run.Until(() => GamesService.LocalUser is not null);
        Task<Dictionary<string, double>>? known = null;
        // An empty answer is asked for again, since the report may still be under way. A new
        // request starts only when the last one has completed.
        run.Until(() =>
        {
            if (known is { IsCompleted: true, Result.Count: > 0 }) return true;
            if (known is not { IsCompleted: false }) known = GamesService.LoadAchievements();
            return false;
        });
        Assert.Equal(new() { [Achievement.All[46].Id] = 100 }, await known!);
    }

    [Fact]
    public void A_gift_counts_once_a_day_whichever_drawers_are_emptied_and_the_seventh_is_told()
    {
        run.Game.achievementData.DayCountDailyReward = 5;
        // Three free drawers on one day raise the count from 5 to 6 only, so nothing is reached
        // until the next day makes it 7.
        run.Do("show gift; wait 0.6; tap gift/right; wait 0.2; tap gift/lanterns/free; tap gift/skips/free; wait 4; tap gift/left; tap gift/gold/free; wait 1");
        Assert.Empty(Reached);

        served.Server.Clock.Offset = TimeSpan.FromDays(1);
        try { run.KillAndRestart(); }
        finally { served.Server.Clock.Offset = TimeSpan.Zero; }
        run.Do("show gift; wait 0.6; tap gift/keys/free; wait 0.4; text achievement/t-name \"Seven Nights on Duty\"");
        Assert.Equal([44], Reached);
    }

    [Fact]
    public void The_next_that_can_be_reached_comes_first_and_chapters_that_wait_for_their_turn_come_last()
    {
        string Next() => Achievement.Listed.First(one => !one.Reached).Name;
        Assert.Equal("Seven Nights on Duty", Next());
        Assert.All(Achievement.Listed.Skip(4), one => Assert.Equal(Zeza12, one.Chapter?.Category));
        // Being played lifts this level to the front of the list; once it is completed, the coins
        // at 990 come next.
        run.Data.levelData[Zeza12].LevelState[0] = UtilityData.CURRENTLY_PLAYING_STATE;
        Assert.Equal("Eleven Umbrellas: Level 1", Next());
        run.Game.achievementData.SilverCoinCount = 990;
        run.Data.levelData[Zeza12].LevelCompleted[0] = UtilityData.COMPLETED_STATE;
        Complete(Zeza12, 1);
        Assert.Equal("A Thousand Small Things", Next());
    }

    [Fact]
    public void Every_number_of_a_chapter_has_a_rule_in_that_chapter_and_names_its_level()
    {
        Assert.All(AchievementRules.Levels, rule => Assert.Equal(rule.Chapter, Achievement.All[rule.Number - 1].Chapter?.Category));
        // The spaces around the number keep level 1 from being found in level 10.
        Assert.All(AchievementRules.Levels, rule => Assert.Contains($" level {rule.Level} ", Achievement.All[rule.Number - 1].Text));
        Assert.All(AchievementRules.WholeChapters, rule => Assert.Equal(rule.Key, Achievement.All[rule.Value - 1].Chapter?.Category));
        int[] ruled =
        [
            .. AchievementRules.Levels.Select(rule => rule.Number), .. AchievementRules.WholeChapters.Values,
            .. AchievementRules.Events.SelectMany(rule => rule.Numbers), AchievementRules.SingleDay,
        ];
        // Exactly 44 to 53 stand in none of these tables. Among them are 44 for the days of gifts
        // and 47 for the spins.
        Assert.Equal(Enumerable.Range(44, 10), Enumerable.Range(1, 115).Except(ruled));
        Assert.All(Achievement.All.Where(one => one.Chapter is not null), one => Assert.DoesNotContain('_', one.Name + one.Text));
    }

    [Fact]
    public void Levels_events_and_whole_chapters_give_theirs()
    {
        // Everything up to the first assertion falls short: 2701 seconds is one too many, for
        // example, and nine unlocked levels do not make the chapter.
        Complete(Zeza12, 2);
        Complete(Zeza6, 5, seconds: 2701);
        Manager.OnLevelEvent(55);
        Manager.OnLevelEvent(65); // in another chapter
        Manager.OnLevelEvent(25); // counts from the second time on
        var states = run.Data.levelData[Zeza12].LevelState;
        Array.Fill(states, UtilityData.UNLOCK_STATE, 0, 9);
        run.Game.CurrentLevelCategory = Zeza12;
        Manager.OnLevelOpened();
        Assert.Empty(Reached);

        Complete(Zeza12, 3);
        Complete(Zeza6, 5, seconds: 2700);
        Manager.OnLevelEvent(0);
        Manager.OnLevelEvent(25);
        (states[9], run.Game.CurrentLevelCategory) = (UtilityData.UNLOCK_STATE, Zeza12);
        // The tenth state completes the chapter. Zeza12 had to be made current again, because the
        // last Complete left Zeza6 there.
        Manager.OnLevelOpened();
        Assert.Equal([1, 3, 26, 94, 96], Reached);
    }

    [Fact]
    public void Five_different_levels_count_only_on_one_day()
    {
        foreach (int level in new[] { 2, 3, 4, 5 }) Complete(Zeza7, level);
        // With the stored day a year back, the first four levels no longer count. Then 6, 7, 8 and
        // 9 make four, the second 7 adds nothing, and level 10 is the fifth.
        run.Game.achievementData.SingleDayCheckZeza6.Year--;
        foreach (int level in new[] { 6, 7, 7, 8, 9 }) Complete(Zeza7, level);
        Assert.Empty(Reached);
        Complete(Zeza7, 10);
        Assert.Equal([11], Reached);
    }
}
