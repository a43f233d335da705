/*
 * Checks that what friends send each other happens once even if the server's answer gets lost.
 * Both games reach the depot's server through a Wire, which lets a chosen request arrive and then
 * breaks, until Mend is called. Each test breaks one step, starts the game again and looks at
 * coins, badges, history and cloud. The repair is left to that next start or to a second tap, and
 * where CatchUp is called once more, it must change nothing.
 */
using Orun_Plix;
using Zeza_Common;

namespace Zeza.Tests;

[Collection(nameof(Depot))]
public sealed class BrokenLineTests : IDisposable
{
    readonly Wire wire;
    readonly Neighbour ada, bruno;

    /// <summary>
    /// Ada comes first because Bruno is given her as his friend. Both are sent to the wire's
    /// address before any game starts, so no request goes round it.
    /// </summary>
    public BrokenLineTests(Depot depot)
    {
        wire = new Wire(new Uri($"{depot.Server.Address}"));
        ada = new Neighbour(depot, "Ada").Reach(wire.Address);
        bruno = new Neighbour(depot, "Bruno", ada).Reach(wire.Address);
    }

    public void Dispose()
    {
        wire.Dispose();
        bruno.Dispose();
        ada.Dispose();
    }

    /// <summary>The request arrives, its answer doesn't, and the player is told so.</summary>
    void Lose(Neighbour player, string request, string taps, string word = "message/t-banner")
    {
        // Set before the tap, or the request could slip through. The wire stays broken until the
        // player has read of the failure.
        wire.BreakAt(request);
        player.Tap(taps);
        player.UntilRead(word, LocalizationManager.Localize("Social_Failed"));
        wire.Mend();
    }

    /// <summary>
    /// The gift costs 10 of Bruno's 50 coins. He still has 50 after the loss, because he hasn't
    /// been charged without an answer. Whether he gives again or just starts anew, he ends with 40,
    /// and one gift lies with Ada.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_gift_whose_answer_is_lost_is_given_and_charged_once(bool triesAgain)
    {
        bruno.Start().Tap("go-donate sharing/give-key amounts/more");
        Lose(bruno, $"{ada.Id}/Sharing/", "amounts/give", "amounts/t-word");
        Assert.Equal(50, bruno.Record.GoldCoinCount);
        if (triesAgain) bruno.Tap("amounts/fine amounts/give amounts/fine");

        bruno.Start().Until(() => bruno.Record.GoldCoinCount == 40);
        // A second catching up must find nothing left to charge. Await wants a value, hence the
        // true.
        bruno.Start().Await(async () => { await GiftsUnderWay.CatchUp(); return true; });
        Assert.Equal(40, bruno.Record.GoldCoinCount);
        bruno.UntilCloudHolds($"ZaraVeduruz/{ada.Id}/Sharing", 1);
    }

    /// <summary>
    /// Here the gift is gone from Ada's Sharing before Bruno looks again, so its absence there must
    /// not pass for a gift that never arrived. Ada has 60 coins, Bruno pays his 10, and his own
    /// Taken list is empty afterwards.
    /// </summary>
    [Fact]
    public void A_gift_that_the_friend_has_taken_is_charged_although_its_giver_never_heard_of_it_and_gave_up()
    {
        bruno.Start().Tap("go-donate sharing/give-key amounts/more");
        Lose(bruno, $"{ada.Id}/Sharing/", "amounts/give", "amounts/t-word");
        ada.Start().Tap("go-borrow gifts/key");
        ada.UntilCloudHolds($"ZaraVeduruz/{ada.Id}/Sharing", 0);
        Assert.Equal(60, ada.Record.GoldCoinCount);

        bruno.Start().Until(() => bruno.Record.GoldCoinCount == 40);
        bruno.UntilCloudHolds($"ZaraVeduruz/{bruno.Id}/Taken", 0);
        bruno.Start().Await(async () => { await GiftsUnderWay.CatchUp(); return true; });
        Assert.Equal(40, bruno.Record.GoldCoinCount);
    }

    [Fact]
    public void A_wish_that_was_granted_without_an_answer_is_gone_from_the_badge_as_from_the_list()
    {
        bruno.Receive($"ZaraVeduruz/{bruno.Id}/Requests", $$"""{ "value": 10, "type": "Gold Coin", "senderId": "{{ada.Id}}" }""");
        bruno.Start().UntilRead("go-donate/t-badge", "1");
        bruno.Tap("go-donate wishes/short-key");
        Lose(bruno, $"{ada.Id}/Sharing/", "amounts/give", "amounts/t-word");

        bruno.Start().Until(() => bruno.Record.GoldCoinCount == 40);
        bruno.UntilGone("go-donate/badge");
        bruno.UntilCloudHolds($"ZaraVeduruz/{bruno.Id}/Requests", 0);
    }

    /// <summary>
    /// A refusal removes the challenge from Bruno's list and reports it to Ada's history. Each row
    /// loses the answer to one of these, and the next start has to complete both.
    /// </summary>
    [Theory]
    [InlineData("DELETE /documents/ZezaPlayerChallenges/")]
    [InlineData("updatechallenge.php")]
    public void The_challenger_hears_of_a_refusal_whichever_answer_is_lost_before_the_game_is_killed(string request)
    {
        ada.Start().Record.AllCompletedLevels = [new() { LevelNo = 397, LevelTime = 2 }];
        ada.Tap("go-challenge levels/ticket rivals/key");
        ada.Until(() => ada.Await(() => PlayerDatabase.GetChallenges(ada.Id).Answer()).Contains("Pending"));

        bruno.Start().Tap("go-challenge");
        bruno.Until("received/refusal");
        wire.BreakAt(request);
        bruno.Tap("received/refusal");
        // No message is awaited here. The test only makes sure that the request has gone out
        // before the line is mended and the game begins anew.
        bruno.Until(() => wire.IsBroken);
        wire.Mend();

        bruno.Start().Until(() => bruno.Await(() => PlayerDatabase.GetChallenges(ada.Id).Answer()).Contains("Declined"));
        bruno.UntilCloudHolds($"ZezaPlayerChallenges/{bruno.Id}/Challenges", 0);
        bruno.UntilGone("go-challenge/badge");
    }

    /// <summary>
    /// The first loss hits the sending: the second tap must not leave two challenges with Bruno.
    /// The second loss hits the report of his defeat, and Ada may be credited with one claim only.
    /// </summary>
    [Theory]
    [InlineData("updateplayerchallengeclaimcount.php")]
    [InlineData("updatechallenge.php")]
    public void A_challenge_and_its_defeat_reach_the_history_once_whichever_answer_is_lost(string request)
    {
        // Two seconds are so few that Bruno is beaten without doing anything.
        ada.Start().Record.AllCompletedLevels = [new() { LevelNo = 397, LevelTime = 2 }];
        ada.Tap("go-challenge levels/ticket");
        ada.Do("wait 0.5");
        Lose(ada, $"POST /documents/ZezaPlayerChallenges/{bruno.Id}", "rivals/key");
        ada.Tap("rivals/key");
        ada.Until(() => ada.Await(() => PlayerDatabase.GetChallenges(ada.Id).Answer()).Contains("Pending"));
        ada.UntilCloudHolds($"ZezaPlayerChallenges/{bruno.Id}/Challenges", 1);

        bruno.Start().Tap("go-challenge received/short-key");
        wire.BreakAt(request);
        bruno.Tap("versus/play");
        bruno.Until(() => wire.IsBroken && bruno.Sees("result/lost"));
        wire.Mend();

        bruno.Start().Until(() => bruno.Await(() => PlayerDatabase.GetChallenges(ada.Id).Answer()).Contains("Defeat"));
        // Reports once more after all is settled. The count of 1 below shows that nothing was
        // added.
        Assert.True(bruno.Await(ChallengeReports.CatchUp));
        Assert.Equal("1", bruno.Await(() => PlayerDatabase.GetClaimCount(ada.Id).Answer()));
    }

    [Fact]
    public void A_message_whose_answer_is_lost_stays_in_the_talk_and_arrives_once()
    {
        bruno.Start().Tap("go-chat");
        bruno.Until("chat/talk");
        bruno.Do("wait 0.5; type Miaow");
        wire.BreakAt("PUT /documents/ZadoVido/");
        bruno.Do("key enter");
        bruno.UntilRead("talk/t-text", "Miaow");
        bruno.Until(() => wire.IsBroken);
        wire.Mend();
        var chat = ChatManager.Instance!;
        // The message has to be in the history and out of the unsent ones. Until both hold, it may
        // still be on its way.
        bruno.Until(() => chat.HistoryOf(ada.Id).messages.Count > 0 && !bruno.Stage.Prefs.Text("UnsentMessages").Contains("Miaow"));
        bruno.UntilRead("talk/t-text", "Miaow");
        bruno.UntilCloudHolds(chat.CollectionOf(ada.Id), 1);
    }
}
