/*
 * Plays whole challenges between friends, each a Neighbour with a game of its own, on the shared
 * depot. An open challenge is a document in the receiver's cloud list and leaves it when it is
 * settled. The challenger's history and claims are kept by PlayerDatabase, and the claims are paid
 * out at the menu. While one is played, CurrentActiveChallenge is set, and many tests end by
 * checking that it no longer is. Challenge puts a document there directly, without a sender's
 * game, and Finish ends a level with a chosen time.
 */
using Orun_Plix;
using UTF;
using Zeza_Common;

namespace Zeza.Tests;

[Collection(nameof(Depot))]
public class ChallengeTests(Depot depot)
{
    /// <summary>
    /// New players find this level locked, so it can show that a challenge opens it for the moment
    /// only. Level 396 is the first one.
    /// </summary>
    const int Level = 397;

    static string Challenges(Neighbour of) => $"ZezaPlayerChallenges/{of.Id}/Challenges";
    /// <summary>
    /// Translates the keys as the game does, so that texts on a page can be compared whatever
    /// language is set.
    /// </summary>
    static string[] Words(params string[] keys) => Array.ConvertAll(keys, LocalizationManager.Localize);

    /// <summary>
    /// Writes only the receiver's document, and nothing into the challenger's history. "Old name"
    /// differs from the name in the database, so a test can see whether the challenger was looked
    /// up.
    /// </summary>
    internal static void Challenge(Neighbour receiver, Neighbour challenger, int seconds, int level = Level) => receiver.Receive(Challenges(receiver),
        $$"""{ "TargetTimer": {{seconds}}, "LevelNo": {{level}}, "ChallengerID": "{{challenger.Id}}", "ChallengerName": "Old name" }""");

    static void UntilIn(Neighbour player, string scene) => player.Until(() => player.Stage.Scenes.Main?.Name == scene, scene);

    /// <summary>
    /// Waits for the level, gives it the wanted time and skips to its end. The skipping is posted
    /// so that it happens within the game's own loop, and the method returns once the
    /// congratulation page is there.
    /// </summary>
    static void Finish(Neighbour player, int seconds)
    {
        UntilIn(player, $"Zeza_{Level}");
        player.Do("wait 0.1");
        player.Stage.Find.First<TimerManager>()!.Timer = seconds;
        player.Stage.Post(player.Stage.Find.First<GameManager>()!.SkipLevel);
        UntilIn(player, UtilityData.congratulationPage);
    }

    /// <summary>
    /// The history belongs to the challenger, while player is only the one whose running game asks
    /// for it. They are often different people.
    /// </summary>
    static void UntilHistoryHolds(Neighbour player, Neighbour challenger, string status) =>
        player.Until(() => player.Await(() => PlayerDatabase.GetChallenges(challenger.Id).Answer()).Contains(status), status);

    [Fact]
    public void A_challenge_is_lost_won_or_declined_and_its_sender_is_paid_once()
    {
        // Both friends must exist before Ada, whose constructor takes them.
        using var bruno = new Neighbour(depot, "Bruno");
        using var cleo = new Neighbour(depot, "Cleo");
        using var ada = new Neighbour(depot, "Ada", bruno, cleo);
        // The level is locked for Ada, so she is put into it directly instead of through the menu.
        ada.Start().Stage.Post(() =>
        {
            ada.Data.EnterLevel(Level);
            ada.Stage.Find.First<LoadingPage>(hiddenToo: true)!.LoadCurrentLevel();
        });
        Finish(ada, 4);
        ada.Tap("keys/challenge rivals/key");
        UntilHistoryHolds(ada, ada, "Pending");
        ada.Start().Tap("go-challenge levels/ticket");
        // Bruno is marked as done by now, so the next key belongs to Cleo. The history proves it
        // by her ID.
        ada.Until("rivals/done");
        ada.Tap("rivals/key");
        UntilHistoryHolds(ada, ada, cleo.Id);
        ada.Tap("tab-history");
        ada.Until("stands/card");

        bruno.Start().UntilRead("go-challenge/t-badge", "1");
        bruno.Tap("go-challenge");
        bruno.Tap("received/short-key");
        bruno.Tap("versus/play");
        // Ada's 4 seconds run out while Bruno does nothing, so he loses first. Then he finishes in
        // 3 and wins, and his claim takes him from 50 coins to 60.
        bruno.Until("result/lost");
        bruno.Tap("result/once-more");
        Finish(bruno, 3);
        bruno.Until("result/won");
        bruno.UntilRead("result/t-count-gold", "50");
        bruno.Tap("result/claim");
        bruno.UntilRead("result/t-count-gold", "60");
        Assert.Equal(60, bruno.Record.GoldCoinCount);
        bruno.Tap("result/more");
        bruno.Until("races");
        bruno.UntilCloudHolds(Challenges(bruno), 0);
        UntilHistoryHolds(bruno, ada, "Victory");

        cleo.Start().Tap("go-challenge");
        cleo.Until(() => cleo.Sees("received/refusal") && !cleo.Sees("received/waiting"));
        // The first refusal fails, and the same button must serve for the second.
        cleo.Failing("received/refusal", word: null);
        cleo.Tap("received/refusal");
        cleo.Until("received/note");
        UntilHistoryHolds(cleo, ada, "Declined");

        ada.Start().Until("wins/claim");
        var (gold, stars) = (ada.Record.GoldCoinCount, ada.Record.TotalStarCount);
        ada.Do("wait 0.5"); // nobody means a page that has just come
        // A claim that fails must pay nothing and leave the page usable.
        ada.Failing("wins/claim");
        Assert.Equal(gold, ada.Record.GoldCoinCount);
        // One more claim arrives while the page still shows 1. The tap has to pay what the server
        // holds by then: 2 claims at 5 coins and 1 star each make 10 coins and 2 stars, and the
        // server's count falls to 0.
        ada.Await(() => PlayerDatabase.AddClaim(ada.Id, "while the page is open").Answer());
        Assert.Equal(["1"], ada.Read("wins/t-count"));
        ada.Tap("wins/claim");
        ada.UntilRead("wins/t-count", "2");
        ada.UntilGone("wins/cup");
        Assert.Equal((gold + 10, stars + 2), (ada.Record.GoldCoinCount, ada.Record.TotalStarCount));
        Assert.Equal("0", ada.Await(() => PlayerDatabase.GetClaimCount(ada.Id).Answer()));
        ada.Tap("go-challenge tab-history");
        ada.UntilRead("sent/t-outcome", Words("Zeza_C_B341", "Zeza_C_B50"));
        Assert.False(ada.Sees("stands/card")); // no time of hers is unbeaten
    }

    [Fact]
    public void A_refusal_stays_in_the_history_when_the_challenge_itself_is_reported_only_later()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        Challenge(bruno, ada, 90);
        // Read before the refusal, which removes the document. The copy serves as the late report.
        var late = bruno.Start().Await(() => new ChallengeFriendsManager().LoadChallenge(bruno.Id)).Single();
        late.ChallengeStatus = "Pending";
        bruno.Tap("go-challenge received/refusal");
        bruno.UntilCloudHolds(Challenges(bruno), 0);

        Assert.Equal("Successful", bruno.Await(() => PlayerDatabase.AddChallenge(bruno.Id, late).Answer()));
        var sent = PlayerDatabase.Records(bruno.Await(() => PlayerDatabase.GetChallenges(ada.Id).Answer())).Single();
        // The late report says Pending, but the refusal came before it and stands. Its 90 seconds
        // are kept as well.
        Assert.Equal((bruno.Id, "90", "Declined"), (PlayerDatabase.Fields(sent)[0], PlayerDatabase.Fields(sent)[2], PlayerDatabase.Fields(sent)[3]));
    }

    /// <summary>
    /// The time to beat is 90. With 89 Bruno wins and has 6 stars in the end, with 90 he has none.
    /// </summary>
    [Theory] // a tie is a defeat; the level itself has three stars
    [InlineData(89, "Zeza_C_B10", 1)]
    [InlineData(89, "Zeza_C_B10", 1, true)]
    [InlineData(90, "Zeza_C_B50", 0)]
    public void Who_leaves_the_result_is_paid_his_victory_all_the_same(int seconds, string word, int victories, bool killed = false)
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        Challenge(bruno, ada, 90);
        bruno.Start().Tap("go-challenge");
        bruno.UntilRead("received/t-name", "Ada");
        bruno.Tap("received/short-key versus/play");
        Finish(bruno, seconds);
        bruno.UntilRead("result/t-result", Words(word));
        // Either way he never taps claim. After a restart the game must settle from what it had
        // saved before.
        if (killed) bruno.Start();
        else bruno.Tap("result/home");
        bruno.UntilCloudHolds(Challenges(bruno), 0);
        Assert.Equal((6 * victories, false), (bruno.Record.TotalStarCount, CurrentActiveChallenge.IsInChallenge));
        // No settlement may be noted twice, for that could mean it was paid twice.
        Assert.Distinct(bruno.Record.SettledWithFriends);
    }

    [Fact]
    public void Who_quits_the_first_level_loses_the_challenge_and_nothing_of_his_own()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        // 600 seconds leave ample time, so it is the quitting that loses the challenge and not the
        // clock.
        Challenge(bruno, ada, 600, level: 396);
        bruno.Start().Tap("go-challenge received/short-key versus/play");
        UntilIn(bruno, "Zeza_396");
        bruno.Do("wait 1; key back");
        bruno.Tap("yes");
        UntilIn(bruno, UtilityData.newMainMenuSceneName);
        bruno.UntilCloudHolds(Challenges(bruno), 0);
        bruno.Until(() => bruno.Await(() => PlayerDatabase.GetClaimCount(ada.Id).Answer()) == "1");
        Assert.False(CurrentActiveChallenge.IsInChallenge);
        // Playing for a challenge must leave no saved state of the level among Bruno's files.
        Assert.Empty(Directory.GetFiles(bruno.Folder, "*396*.json", SearchOption.AllDirectories));
    }

    [Theory] // the way out, the level, and where it leads
    [InlineData("key-home", 396, "NewMainMenu")]
    [InlineData("key-reset", 396, "Zeza_396")]
    [InlineData("key-reset", 397, "NewMainMenu")] // locked: only the challenge had opened it
    public void Every_way_out_of_a_challenge_asks_gives_it_up_and_opens_no_level(string way, int level, string to)
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        Challenge(bruno, ada, 600, level);
        bruno.Start().Tap("go-challenge received/short-key versus/play");
        UntilIn(bruno, $"Zeza_{level}");
        // The scene itself is kept, not its name: a reset of level 396 leads to a scene that is
        // called the same, and only a different object shows that it was opened anew.
        var played = bruno.Stage.Scenes.Main;
        // First a no, which must keep the challenge going, and only then the yes that gives it up.
        bruno.Tap($"hud/settings radio/{way} popups/no");
        Assert.True(CurrentActiveChallenge.IsInChallenge);
        bruno.Tap($"radio/{way} popups/yes");
        bruno.Until(() => bruno.Stage.Scenes.Main is { } now && now != played && now.Name == to, to);
        bruno.UntilCloudHolds(Challenges(bruno), 0);
        Assert.Equal((false, true), (CurrentActiveChallenge.IsInChallenge, bruno.Data.IsLocked(397)));
    }

    [Fact]
    public void A_challenge_goes_on_in_a_level_that_is_fetched_anew()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        Challenge(bruno, ada, 600);
        bruno.Start().Tap("go-challenge received/short-key versus/play");
        UntilIn(bruno, $"Zeza_{Level}");
        bruno.Do("wait 0.1");
        // The time and the saved entry are marks that a fresh start of the level wouldn't have.
        // The clock may have run on a little after the reload, hence the range from 80 to 90.
        bruno.Stage.Find.First<TimerManager>()!.Timer = 80;
        SaveManager.LevelData.customSave.Add("door open");
        bruno.Tap("hud/settings radio/key-reload");
        UntilIn(bruno, "ReloadAssets");
        UntilIn(bruno, $"Zeza_{Level}");
        bruno.Do("wait 0.1");
        Assert.InRange(bruno.Stage.Find.First<TimerManager>()!.Timer, 80, 90);
        Assert.Equal(["door open"], SaveManager.LevelData.customSave);
        // Coming back through the reload must not unlock the level for good.
        Assert.Equal((true, true), (CurrentActiveChallenge.IsInChallenge, bruno.Data.IsLocked(Level)));
    }

    [Fact]
    public void A_better_time_can_be_sent_while_the_older_one_still_waits()
    {
        using var bruno = new Neighbour(depot, "Bruno");
        using var ada = new Neighbour(depot, "Ada", bruno);
        // The first round sends 80 seconds and the second 70. Bruno holds two challenges then, so
        // the better time neither replaces the older one nor is held back by it.
        for (int sent = 1; sent <= 2; sent++)
        {
            ada.Start().Stage.Post(() =>
            {
                ada.Data.EnterLevel(Level);
                ada.Stage.Find.First<LoadingPage>(hiddenToo: true)!.LoadCurrentLevel();
            });
            Finish(ada, 90 - 10 * sent);
            ada.Tap("keys/challenge rivals/key");
            ada.UntilCloudHolds(Challenges(bruno), sent);
            ada.Until("rivals/done");
        }
    }

    [Fact]
    public void An_administrator_finds_a_level_challenges_everybody_and_settles_without_playing()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var cleo = new Neighbour(depot, "Cleo");
        using var bruno = new Neighbour(depot, "Bruno", ada, cleo);
        bruno.Start().Record.AllCompletedLevels = [new() { LevelNo = Level, LevelTime = 61 }, new() { LevelNo = 1, LevelTime = 5 }];
        bruno.Await(() => PlayerIdentity.CheckIfPlayerExists());
        UtilityData.bIsAdmin = 1;
        bruno.Tap("go-challenge new/search");
        // The times stand for levels 1 and 397, and 61 seconds read as 00:01:01.
        bruno.UntilRead("levels/t-time", "00:00:05", "00:01:01");
        bruno.UntilRead("rivals/t-key", "Challenge", "Challenge");
        // A tap on a rival before a level is chosen must send nothing. The search for TOLL then
        // moves level 397 to the front but keeps the other in the list.
        bruno.Do("tap rivals/key; hidden rivals/done; tap new/search; type TOLL");
        bruno.UntilRead("levels/t-time", "00:01:01", "00:00:05");
        bruno.Tap("levels/ticket");
        bruno.Do("tap new/to-all; tap rivals/search; type cl");
        // Both friends have one challenge each, so sending to all reached everybody, and just
        // once.
        foreach (var friend in new[] { ada, cleo }) bruno.UntilCloudHolds(Challenges(friend), 1);

        Challenge(bruno, ada, 60);
        // Settles without entering the level, and still the document goes and Ada gets her claim
        // as after a game.
        bruno.Tap("tab-incoming received/win");
        bruno.UntilCloudHolds(Challenges(bruno), 0);
        bruno.Until(() => bruno.Await(() => PlayerDatabase.GetClaimCount(ada.Id).Answer()) == "1");
    }

    [Fact]
    public void No_challenge_stays_set_that_is_not_played_and_a_level_that_the_game_lacks_is_not_accepted()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        // Its level isn't a number. It must not keep the challenge beside it from being listed and
        // opened.
        bruno.Receive(Challenges(bruno), """{ "LevelNo": "none" }""");
        Challenge(bruno, ada, 60, level: 700);
        bruno.Start().Tap("go-challenge received/short-key");
        bruno.Do("see too-new; key back; wait 0.4");
        // Going back from the page must also leave no challenge set, or the next level played
        // could count for it.
        Assert.False(CurrentActiveChallenge.IsInChallenge);
        bruno.Tap("received/refusal");
        bruno.Until("received/note");
        Challenge(bruno, ada, 60);
        // The new document was written after the list had been loaded, so the list has to be
        // refreshed first.
        bruno.Tap("received/refresh received/short-key");
        Assert.True(CurrentActiveChallenge.IsInChallenge);
        bruno.Do("key back; wait 0.1; hidden versus; see races");
        Assert.False(CurrentActiveChallenge.IsInChallenge);
    }

    [Fact]
    public void A_send_that_failed_can_be_made_again_and_wins_whose_answer_was_lost_are_paid_at_the_next_menu()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        for (int win = 0; win < 2; win++) bruno.Await(() => PlayerDatabase.AddClaim(bruno.Id, $"{bruno.Id}{win}").Answer());
        // The server hands the two claims out under the ID "lost", and the game never notes the
        // answer. With that ID in his record, the next start can ask again and is paid for both:
        // 50 coins become 60.
        bruno.Await(() => PlayerDatabase.TakeClaimCount(bruno.Id, "lost").Answer());
        (bruno.Record.ChallengeClaimID, bruno.Record.AllCompletedLevels) = ("lost", [new() { LevelNo = 1, LevelTime = 5 }, new() { LevelNo = Level, LevelTime = 61 }]);
        // Saved before the start, because the game reads its record from the folder then.
        bruno.Data.SaveGameData();
        bruno.Start().Until(() => bruno.Record.GoldCoinCount == 60);
        bruno.Tap("go-challenge levels/ticket");
        bruno.Failing("rivals/key");
        bruno.Tap("rivals/key");
        bruno.UntilCloudHolds(Challenges(ada), 1);

        // Each choice of a level asks anew.
        Challenge(ada, bruno, 5, level: 1);
        // Nothing was sent to Ada for level 1 from these pages. The mark of being done must
        // therefore come from her list in the cloud, asked for again with the new choice.
        bruno.Stage.Post(() => bruno.Stage.Find.First<ChallengeFriendsMainMenu>()!.ShowFriendsListForLevelChallenge(1, 5));
        bruno.Do("wait 0.1");
        bruno.Until("rivals/done");
    }

    [Fact]
    public void A_challenger_who_couldnt_be_looked_up_is_looked_up_again_with_the_list()
    {
        LoggedErrors.Expect("DEV : ERROR GETPLAYER");
        using var carl = new Neighbour(depot, "Carl");
        using var bruno = new Neighbour(depot, "Bruno");
        Challenge(bruno, carl, 60);
        Unknowing line = new();
        // The carrier is replaced before the page is opened, so that the very first look-up fails.
        bruno.Start().Stage.Device.Carrier = new HttpMessageInvoker(line);
        bruno.Tap("go-challenge");
        bruno.UntilRead("received/t-name", "Old name");
        // Waits until the question has been asked and has failed. Otherwise the refresh might only
        // overtake the first look-up instead of repeating it.
        bruno.Until(() => line.Asked > 0 && !bruno.Stage.IsWaiting);
        line.Knows = true;
        bruno.Tap("received/refresh");
        bruno.UntilRead("received/t-name", "Carl");
    }

    /// <summary>Carries all but the questions who somebody is.</summary>
    sealed class Unknowing() : DelegatingHandler(new SocketsHttpHandler { AutomaticDecompression = System.Net.DecompressionMethods.All })
    {
        public bool Knows;
        // Counts only the questions that were turned away, since all others are passed on before
        // the counting.
        public int Asked;

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage message, CancellationToken ended)
        {
            if (Knows || !message.RequestUri!.AbsolutePath.EndsWith("getplayer.php", StringComparison.Ordinal)) return base.SendAsync(message, ended);
            Asked++;
            // It throws instead of answering, so the game sees a failed connection and not a reply
            // from the server.
            throw new HttpRequestException("nobody knows");
        }
    }
}
