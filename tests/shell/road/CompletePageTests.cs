/*
 * Finishes levels and checks the page that follows: stars, rewards, replays, the next level, the
 * board and the pages at a chapter's end. A test makes a Traveller on the shared Depot, sets up
 * its record, enters a level and finishes it in a given time; After does this in one call. Steps
 * written as text then work the page, and the record and chapter data show what was kept. What
 * concerns the level itself, such as a challenge, has to be set before Enter. Times sent to the
 * server outlive the player, so a later player can meet them on the board.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

[Collection(nameof(Depot))]
public sealed class CompletePageTests(Depot depot)
{
    /// <summary>
    /// Enters and finishes a level as a new player, whom the caller has to dispose of. The first
    /// completedBefore levels of the first chapter are marked as completed before Enter, so 24
    /// makes the level played here the twenty-fifth.
    /// </summary>
    Traveller After(int level, int seconds = 100, string? account = null, int completedBefore = 0)
    {
        var player = new Traveller(depot, account);
        Array.Fill(player.Data.levelData.Chapters[0].LevelCompleted, UtilityData.COMPLETED_STATE, 0, completedBefore);
        player.Enter(level);
        player.Finish(seconds);
        return player;
    }

    /// <summary>
    /// Plays the current level once more. The board is closed first because it can come by itself
    /// and lie over the keys; CloseBoard is also called where no board is open.
    /// </summary>
    static void Replay(Traveller player, int seconds)
    {
        player.CloseBoard();
        player.Do("tap keys/again");
        player.UntilIn($"Zeza_{player.Record.CurrentLevel}");
        player.Finish(seconds);
    }

    /// <summary>
    /// The limits belong to the better side: 1200 seconds still give three stars and 1800 still
    /// two, and one second more costs a star and half the score.
    /// </summary>
    [Theory]
    [InlineData(1200, 3, 20000)]
    [InlineData(1201, 2, 10000)]
    [InlineData(1800, 2, 10000)]
    [InlineData(1801, 1, 5000)]
    public void Time_gives_stars(int seconds, int stars, int score) => Assert.Equal((stars, score), CongratulationPage.ConvertTimeToScore(seconds));

    /// <summary>
    /// Level 52 opens a second part, so this page goes on after the 26 levels of the first and
    /// shows 27, while the map of the same chapter begins again with 1. Level 396 opens a chapter
    /// of its own and shows 1.
    /// </summary>
    [Theory]
    [InlineData(52, 27)]
    [InlineData(95, 20)]
    [InlineData(346, 16)]
    [InlineData(576, 11)]
    [InlineData(396, 1)]
    public void Second_parts_go_on_counting(int level, int shown) =>
        Assert.Equal(shown, CongratulationPage.SetCurrentLevelNumber(UtilityClass.GetCategoryFromLevelNumber(level), level));

    /// <summary>
    /// In chapter 1 a tenth comes back, with halves going to the even number: 65 gives 6.5 and so
    /// 6, 75 gives 7.5 and so 8. The other two chapters give less than a tenth, 5 of 120 and 20 of
    /// 300.
    /// </summary>
    [Theory]
    [InlineData(EnumLevelCategory.Zeza1, 120, 12)]
    [InlineData(EnumLevelCategory.Zeza1, 65, 6)]
    [InlineData(EnumLevelCategory.Zeza1, 75, 8)]
    [InlineData(EnumLevelCategory.Zeza2, 120, 5)]
    [InlineData(EnumLevelCategory.Zeza21, 300, 20)]
    public void A_part_of_what_was_spent_comes_back(EnumLevelCategory chapter, int spent, int refund) =>
        Assert.Equal(refund, CongratulationPage.Refund(chapter, spent));

    [Fact]
    public void Also_who_has_no_friend_yet_finds_the_list_of_those_to_challenge()
    {
        using var player = After(397);
        player.Do("tap claim; wait 6; tap keys/challenge; wait 0.5; see rivals; key back; wait 0.5; hidden rivals");
    }

    [Fact]
    public async Task Who_signs_in_at_the_board_is_listed_from_his_next_time_on()
    {
        After(397, account: "Nora").Dispose(); // or there would be nothing to open
        using var player = After(397);
        player.Do("tap keys/board; wait 0.5; see arrivals; tap arrivals/sign-in; wait 0.5; type Dora; tap sign-in/page/yes");
        player.Until(() => !player.Stage.Find.First<LeaderboardCongratualtionPage>()!.LoginBtn.Object.Shown);
        player.Do("wait 1; see arrivals; hidden arrivals/sign-in");
        var own = player.Data.GetPlayerScore(LevelBoard.OfChapter!.Id);
        // Until keeps the stage going while the answer is on its way, and the await then only
        // reads it. It is null because signing in doesn't send the time played before it.
        player.Until(() => own.IsCompleted);
        Assert.Null(await own);
    }

    [Fact]
    public void Killed_while_the_coins_fly_the_player_has_everything_once()
    {
        using var player = After(397, seconds: 1300);
        int silver = player.Stage.Find.First<CongratulationPage>()!.silverCoinReward;
        player.Do("tap claim; key enter");
        // Raised after the claim, this must no longer double anything: one key is expected below,
        // not two.
        player.Do(player.Data.RewardedIntertitialAdsDoubleEvent.Raise);
        player.KillAndRestart();
        var record = player.Record;
        Assert.Equal((5, silver, 1, 2), (record.GoldCoinCount, record.SilverCoinCount, record.KeyCount, record.TotalStarCount));
        Assert.Equal((1300, 2), (UtilityClass.GetBestTimeCompletion(397), player.Chapter.LevelStars[1]));
        Assert.Equal(UtilityData.UNLOCK_STATE, player.Chapter.LevelState[2]);
        Assert.False(DownloadedLevels.IsHere(397));
    }

    [Theory]
    [InlineData("tap home; wait 0.5")]
    [InlineData("wait 0.1")] // and the game ends
    public void The_drawer_is_the_players_however_he_leaves_it(string way)
    {
        using var player = After(397);
        int silver = player.Stage.Find.First<CongratulationPage>()!.silverCoinReward;
        player.Do($"see claim; text t-count-gold 0; {way}");
        // The second restart shows that the reward isn't paid again each time the game starts.
        for (var start = 0; start < 2; start++)
        {
            player.KillAndRestart();
            Assert.Equal((5, silver, 1), (player.Record.GoldCoinCount, player.Record.SilverCoinCount, player.Record.KeyCount));
        }
    }

    [Fact]
    public void A_poster_doubles_the_keys_once()
    {
        using var player = After(397);
        player.Do("tap double; see reel");
        player.Until(() => Billboard.Instance!.IsShowing);
        player.Do("wait 0.5; key back; wait 0.5; tap leave-poster; wait 0.5");
        // A poster broken off with back, here for the second time, leaves the reward to claim and
        // the double key to tap. Only the one that runs for 8.1 seconds counts, and raising the
        // event once more afterwards must leave the keys at 2.
        foreach (var watched in new[] { "key back; wait 0.5; tap leave-poster; wait 0.5; see claim", "wait 8.1" })
        {
            player.Do("tap double");
            player.Until(() => Billboard.Instance!.IsShowing);
            player.Do($"wait 0.5; {watched}");
        }
        player.Do(player.Data.RewardedIntertitialAdsDoubleEvent.Raise);
        player.Do("wait 3; text t-count-gold 5; text t-count-key 0; wait 9; text t-count-key 2; hidden claim");
    }

    [Fact]
    public void A_replay_pays_the_unclaimed_reward_has_none_of_its_own_and_only_betters_the_totals()
    {
        using var player = After(397, seconds: 1300);
        // The first run took 1300 seconds and earned 2 stars. A replay in 1900 is worse and
        // changes neither, while one in 600 sets 3 stars and the new best time. The stars are
        // replaced, not added, and the 5 gold and the key of the first run are paid once.
        foreach (var (seconds, stars, best) in new[] { (1900, 2, 1300), (600, 3, 600) })
        {
            Replay(player, seconds);
            Assert.False(player.Sees("claim"));
            Assert.Equal((5, 1, stars), (player.Record.GoldCoinCount, player.Record.KeyCount, player.Record.TotalStarCount));
            Assert.Equal((best, best), (UtilityClass.GetBestTimeCompletion(397), player.Record.AllCompletedLevels.Single().LevelTime));
            Assert.Equal(398, player.Chapter.CurrentLevel);
        }
    }

    [Fact]
    public void A_level_that_is_solved_in_a_challenge_has_its_time_but_is_not_completed_and_opens_nothing()
    {
        using var player = new Traveller(depot);
        (CurrentActiveChallenge.IsInChallenge, CurrentActiveChallenge.CurrentChallenge) = (true, new ChallengeFriends { TargetTimer = 500 });
        player.Enter(397);
        player.Finish(100);
        // Level 396 is at index 0, so 397 is at index 1 and the level after it at index 2.
        Assert.Equal((100, 0, UtilityData.LOCK_STATE), (UtilityClass.GetBestTimeCompletion(397), player.Chapter.LevelCompleted[1], player.Chapter.LevelState[2]));
        Assert.False(player.Sees("keys/board"));
    }

    [Fact]
    public void A_level_is_left_out_for_skips_and_opens_the_next_but_has_no_stars_no_best_time_and_nothing_to_challenge_with()
    {
        using var player = new Traveller(depot);
        // The skip costs 5, so 1 of the 6 has to be left.
        player.Record.SkipCount = 6;
        player.Enter(397);
        player.Do("tap hud/settings; wait 0.5; tap radio/key-skip; wait 0.5; text popups/t-price 5; tap popups/yes");
        player.UntilIn(UtilityData.congratulationPage);
        player.Do("wait 3; text t-score-value 0; text t-best-value –; hidden claim; hidden keys/challenge");
        Assert.Equal(UtilityClass.SecondsToHoursFormat(player.Record.lastLevelCompletedTime), player.TextOf("t-time-value"));
        Assert.Equal((1, 0, 0, 0), (player.Record.SkipCount, player.Record.TotalStarCount, UtilityClass.GetBestTimeCompletion(397), player.Record.AllCompletedLevels.Count));
        Assert.Equal(UtilityData.UNLOCK_STATE, player.Chapter.LevelState[2]);
        player.Stage.Focus(false);
        player.Do("see pause-complete; hidden pause");
    }

    [Fact]
    public void Next_leads_to_the_level_behind_this_one_which_stands_open_whatever_it_was()
    {
        using var player = new Traveller(depot);
        (player.Chapter.LevelCompleted[2], player.Chapter.LevelState[2]) = (UtilityData.COMPLETED_STATE, UtilityData.CURRENTLY_PLAYING_STATE);
        player.Enter(397);
        player.Finish(100);
        // Level 398 was completed and in play before; finishing 397 sets it back to merely
        // unlocked.
        Assert.Equal(UtilityData.UNLOCK_STATE, player.Chapter.LevelState[2]);
        player.Do("tap next");
        player.UntilIn("Zeza_398");
    }

    [Fact]
    public void A_challenge_is_played_not_left_out()
    {
        using var player = new Traveller(depot);
        (CurrentActiveChallenge.IsInChallenge, CurrentActiveChallenge.CurrentChallenge) = (true, new ChallengeFriends { TargetTimer = 500 });
        player.Enter(397);
        player.Do("tap hud/settings; wait 0.5; see radio/key-map; hidden radio/key-skip");
    }

    [Fact]
    public void Next_before_a_level_that_is_not_out_only_says_so()
    {
        // Level 400 isn't among the depot's levels. The key stays at 0 because a failed next must
        // not pay out the unclaimed reward either.
        using var player = After(399);
        player.Do("tap next; wait 0.5; see popups; scene CongratulationPage");
        Assert.Equal((399, 0), (player.Record.CurrentLevel, player.Record.KeyCount));
    }

    [Fact]
    public void A_locked_next_level_opens_as_soon_as_it_is_paid_for()
    {
        using var player = After(397);
        // Finishing 397 has just unlocked the next level, so it is locked again here to bring up
        // the price.
        player.Chapter.LevelState[2] = UtilityData.LOCK_STATE;
        player.Record.KeyCount = 50;
        player.Do("tap next; wait 0.5; tap popups/yes");
        player.UntilIn("Zeza_398");
    }

    /// <summary>
    /// With no other level out, chapter 21 stays the current one and mainMenuId is 0. Otherwise
    /// mainMenuId is 1, for the map, and where both chapters are out, chapter 1 comes before 12.
    /// </summary>
    [Theory] // the first levels of other chapters that are out, and whose map comes
    [InlineData(new int[0], null)]
    [InlineData(new[] { 251 }, EnumLevelCategory.Zeza12)]
    [InlineData(new[] { 1, 251 }, EnumLevelCategory.Zeza1)]
    public void The_last_level_closes_its_chapter_and_leads_to_one_that_is_out(int[] others, EnumLevelCategory? next)
    {
        using var player = After(415, completedBefore: 24);
        string more = Directory.CreateDirectory(Path.Combine(player.Stage.Options.DataFolder, "more")).FullName;
        foreach (int level in others) File.WriteAllText(Path.Combine(more, $"Zeza_{level}.scene"), "<scene/>");
        player.Stage.Content.AddFolder(more);
        player.Do("hidden next; see next-chapter; see finished; hidden claim");
        Assert.Equal("The Hush of Tollmere", player.TextOf("finished/t-chapter"));
        // The values are read in the same step as the call, before the wait for the menu's scene.
        player.Do(() =>
        {
            player.Stage.Find.First<CongratulationPage>()!.OpenNextLevelSelection();
            Assert.Equal((next ?? EnumLevelCategory.Zeza21, next is null ? 0 : 1), (player.Record.CurrentLevelCategory, UtilityData.mainMenuId));
        });
        player.UntilIn(UtilityData.newMainMenu);
    }

    [Fact]
    public void At_a_chapters_end_each_page_waits_for_the_one_before_and_takes_no_click_at_once()
    {
        using var player = new Traveller(depot);
        // False is the value at which the popup for a review comes, whatever the name suggests;
        // the last page of the loop depends on it.
        player.Record.CanShowRateUs = false;
        player.Enter(415);
        player.End(100);
        foreach (var (page, key) in new[] { ("finished", "onward"), ("boxes", "gold-10"), ("popups", "yes") })
        {
            player.Until(() => player.Sees(page));
            // A tap 0.3 seconds after a page has come must fail because something still lies over
            // its keys. After 0.4 more, the same tap goes through.
            var tooEarly = Assert.Throws<StepException>(() => player.Do($"wait 0.3; tap {page}/{key}"));
            Assert.Contains("unread lies over it", tooEarly.Message);
            player.Do($"wait 0.4; tap {page}/{key}");
        }
        Assert.Equal((10, 1), (player.Record.GoldCoinCount, player.Stage.Device.OpenedLinks.Count));
    }

    [Fact]
    public void The_twenty_fifth_level_is_a_milestone_with_a_picture_and_its_replay_is_none()
    {
        using var player = After(397, completedBefore: 24);
        player.Do("tap claim; wait 14; text milestone/t-count 25; tap milestone/share; wait 1.5");
        var share = player.Stage.Find.First<ShareWindow>()!;
        Assert.NotNull(share.Picture!.Image);
        // In a PNG the colour type follows 8 bytes of signature, 8 of chunk head, 8 of width and
        // height and 1 of bit depth, so it is at 25.
        const int colourType = 25, withoutAlpha = 2;
        Assert.Equal(withoutAlpha, File.ReadAllBytes(Path.Combine(player.Stage.Options.DataFolder, "quarry_tale.png"))[colourType]);
        Assert.False(player.Data.canvasObjCongartulation!.Shown); // the player hasn't looked away
        Assert.Equal(player.Stage.Device.Id, DataManager.DecryptToken(DataManager.ExtractReferralCode(share.Message))!.name);

        player.Do(share.CloseButton.Click);
        player.Do("wait 0.5; key back; wait 0.5; hidden milestone");
        Replay(player, 100);
        Assert.False(player.Sees("milestone"));
    }

    [Fact]
    public void A_review_is_asked_for_whenever_the_stars_have_come_until_the_player_says_yes()
    {
        using var player = new Traveller(depot);
        player.Record.CanShowRateUs = false;
        player.Enter(397);
        player.Finish(100);
        // The popup comes before the claim. After a no it comes again once the coins are claimed,
        // and the yes there ends it for the replay too.
        player.Do("hidden claim; tap popups/no; wait 0.5; tap claim; wait 14; tap popups/yes; wait 0.5");
        Assert.Equal([UtilityData.rateUsUrl], player.Stage.Device.OpenedLinks);
        Replay(player, 100);
        Assert.False(player.Sees("popups"));
    }

    [Fact]
    public void Players_see_one_board_with_their_own_ranks_and_a_guest_sees_it_without_one()
    {
        // Who plays, in what time, and the rank that he sees. A minute or less isn't reported.
        (string? Account, int Seconds, string? Rank)[] players = [("Ada", 3723, "1"), ("Bo", 4000, "2"), ("Cy", 60, null), (null, 100, null)];
        // The order matters, as each player finds the times of those before. The first sees a
        // single line, the others two. The third line stays empty, since a time of 60 seconds
        // isn't sent and a guest isn't listed. The other tests of this class finish other levels,
        // which keeps them off this board.
        foreach (var (account, seconds, rank) in players)
        {
            using var player = After(398, seconds, account);
            Assert.Equal(seconds > 60, player.Sees("keys/board"));
            if (seconds <= 60) continue;
            player.Do("tap keys/board; wait 0.5");
            Assert.Equal(rank, player.Sees("arrivals/own") ? player.TextOf("arrivals/t-own-rank") : null);
            if (rank is not null) Assert.True(player.Sees($"line-{rank}/lamp"));
            Assert.Equal(("Ada", "01:02:03"), (player.TextOf("line-1/name"), player.TextOf("line-1/time")));
            Assert.Equal((account != "Ada", false), (player.Sees("line-2/name"), player.Sees("line-3/name")));
            Assert.Equal(account is null, player.Sees("arrivals/sign-in"));
        }
    }

    [Fact]
    public void A_board_with_somebody_on_it_comes_when_the_stars_have_unless_the_player_has_opened_it()
    {
        using var player = After(399, account: "Dee");
        player.Do("see claim; hidden arrivals; tap claim; wait 14; see arrivals; hidden claim");
        player.CloseBoard();
        // Left alone, the board comes by itself, but after the third star. Once the player has
        // opened and closed it, it must stay away for the 3 seconds watched.
        foreach (bool looks in (bool[])[false, true])
        {
            player.Do("tap keys/again");
            player.UntilIn("Zeza_399");
            player.End(100);
            player.Do(looks ? "tap keys/board; wait 0.4; tap arrivals/close; wait 3; hidden arrivals" : "wait 1.2; see star-3; hidden arrivals; wait 1.5; see arrivals");
            player.CloseBoard();
        }
    }

    [Fact]
    public void A_board_that_can_not_be_read_says_so()
    {
        using var player = new Traveller(depot);
        player.Enter(399);
        // The connection goes only after the level is entered, so just the board is hit by it.
        player.Stage.Device.Offline = true;
        player.Finish(100);
        player.Do("tap keys/board; wait 0.5; see arrivals/unreadable; tap arrivals/share; wait 1.5; see copy; key back; wait 0.3; see arrivals/share");
    }
}
