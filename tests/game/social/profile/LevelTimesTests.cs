/*
 * Plays levels to their end as one Traveller after another and checks what the leaderboards then
 * show. The Depot is one fixture for the whole class, so a time that one player leaves is there
 * for the next. Each test therefore keeps to its own level number. The low levels go through End,
 * which writes a time into the record and opens the closing page; the others are entered and
 * finished.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class LevelTimesTests(Depot depot) : IClassFixture<Depot>
{
    [Fact]
    public void A_time_of_more_than_a_minute_is_in_the_top_three_of_whoever_plays_the_level_next()
    {
        // Quick's 60 seconds are not more than a minute, so only Anna's 61 may be listed. The
        // check for t-name-2 below fails if Quick gets in.
        foreach (var (name, seconds) in new[] { ("Quick", 60), ("Anna", 61) })
        {
            using var first = new Traveller(depot, name);
            first.Enter(396);
            first.Finish(seconds);
            if (seconds > 60) first.Until(() => first.Stage.Find.First<LeaderboardCongratualtionPage>()!.OwnLine.Object.Shown);
        }
        using var player = new Traveller(depot, "Ben");
        player.Enter(396);
        var tasks = player.Stage.Find.First<TaskManager>()!;
        player.Do(() =>
        {
            tasks.SetCurrentTaskIndex(0);
            tasks.JustShowTask();
        });
        player.Until(() => player.Sees("t-name-1"));
        player.Do("wait 0.5; text t-name-1 Anna; text t-time-1 00:01:01; hidden t-name-2");
        // Time is stopped before the card is closed, so the last assertion shows that closing it
        // does not start time again.
        player.Stage.Time.Scale = 0;
        player.Stage.Find.Objects().First(thing => thing.Id == "t-name-1").GetInParents<PageKeys>()!.Escape!.Click();
        player.Do("hidden t-name-1");
        Assert.Equal(0, player.Stage.Time.Scale);
    }

    [Fact]
    public void The_card_of_the_fastest_stays_away_while_nobody_is_on_it()
    {
        using var player = new Traveller(depot, "Cleo");
        player.Enter(397);
        player.Do(player.Stage.Find.First<BaseLevelManager>()!.OnShowLeaderboard);
        // A card that is still waiting for its answer would be hidden as well, so the requests are
        // played out first.
        player.Stage.PlayUntilSent();
        player.Do("wait 0.5; hidden top-three");
    }

    /// <summary>The end of a level with a low number, which has a board of its own.</summary>
    static void End(Traveller player, int level, int seconds)
    {
        (player.Record.CurrentLevel, player.Record.CurrentLevelCategory) = (level, Chapter.OfLevel(level)!.Category);
        // Times lie at level - 1, so level 7 fills slot 6. The new array leaves the other levels
        // null, and it must be filled before the page opens.
        player.Record.bestTimeCompletions = new BestTimeCompletion?[UtilityData.totalLevels];
        player.Record.bestTimeCompletions[level - 1] = new BestTimeCompletion { bestTimeCompletion = seconds };
        player.Do("open CongratulationPage; wait 3");
    }

    [Fact]
    public void A_level_with_a_board_of_its_own_shows_everybody_and_friends_and_shares_its_picture()
    {
        using (var first = new Traveller(depot, "Ada"))
        {
            End(first, 7, 70);
            first.Until(() => first.Sees("friends-board"));
        }
        using var player = new Traveller(depot, "Bob");
        End(player, 7, 95);
        player.Until(() => player.Sees("friends-board"));
        player.Do("tap friends-board; wait 4; text best-1/t-name Ada; text best-2/t-name Bob; text level-times/t-own-rank 2");
        player.Do("tap level-times/tab-2");
        player.Until(() => player.Sees("friend-1"));
        // Bob's 95 seconds read 00:01:35. He and Ada are not friends, so his is the only line
        // here. The sign of waiting still stands after 2.5 seconds and is gone by 3.2.
        player.Do("text friend-1/t-time 00:01:35; hidden friend-2; tap level-times/refresh; wait 2.5; see level-times/waiting; wait 0.7; hidden level-times/waiting");
        player.Do("tap level-times/share; wait 1.2");
        Assert.Contains(UtilityData.ReferralLink, player.Stage.Find.First<ShareWindow>()!.Message);
        player.Do("key back; wait 0.4; hidden pause-complete; see level-times/close; see home");
        Assert.True(player.Record.IsUserShareThroughLink);
    }

    [Fact]
    public void Seconds_that_a_bridge_brings_are_shown_as_the_times_they_are()
    {
        using var player = new Traveller(depot);
        End(player, 8, 90);
        var bridge = player.Stage.Find.First<LeaderboardManager>()!;
        bridge.OnTopLeaderboardScoresLoaded("""[{"rank":1,"value":45,"userName":"Unfair"},{"rank":2,"value":61,"userName":"Ada"}]""");
        // An answer that is no JSON must neither throw nor wipe the list before it. In that list
        // the 45 seconds are passed over, so Ada moves up to best-1 with 61 seconds, 00:01:01.
        bridge.OnTopLeaderboardScoresLoaded("<html>");
        Assert.Equal(("Ada", "00:01:01"), (player.TextOf("best-1/t-name"), player.TextOf("best-1/t-time")));
    }
}
