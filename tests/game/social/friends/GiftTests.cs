/*
 * Plays the giving, asking, claiming and refusing of gold and keys between friends, with
 * Neighbours on the shared Depot. A gift is a document under the receiver's Sharing, a wish one
 * under the receiver's Requests, and documents under the giver's Taken are settled by
 * GiftsUnderWay.CatchUp. The tests work through the panels of the game or write such documents
 * directly, and then compare the player's record with what is left in the cloud. The sums rest on
 * a new player having 50 gold coins and 5 keys, and on one tap on "more" adding 10 coins or 2
 * keys. The later tests start with mail: true, where what friends have sent opens by itself, page
 * after page.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

[Collection(nameof(Depot))]
public class GiftTests(Depot depot)
{
    static string Gifts(Neighbour of) => $"ZaraVeduruz/{of.Id}/Sharing";
    static string Wishes(Neighbour of) => $"ZaraVeduruz/{of.Id}/Requests";
    /// <summary>
    /// Builds the document of a gift or a wish without any check, so that tests can also send
    /// values and types that the game has to turn down.
    /// </summary>
    static string From(Neighbour sender, int value, string type) => $$"""{ "value": {{value}}, "type": "{{type}}", "senderId": "{{sender.Id}}" }""";

    [Fact]
    public void Friends_give_claim_ask_grant_and_refuse()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        ada.Start().Tap("go-donate");
        ada.Tap("sharing/give-key amounts/more");
        // The place is looked up once and then clicked twice, whatever the first click has changed
        // on the screen. The double click must give one gift: 50 - 10 = 40, not 30.
        var place = new Finder(ada.Stage).Place("amounts/give");
        for (int click = 0; click < 2; click++) new Headless(ada.Stage).Tap(place);
        ada.Until(() => ada.Record.GoldCoinCount == 40);
        ada.UntilCloudHolds(Gifts(bruno), 1);

        bruno.Start().UntilRead("go-borrow/t-badge", "1");
        bruno.Tap("go-borrow");
        bruno.Tap("gifts/key");
        bruno.UntilRead("store/t-count-gold", "60");
        bruno.UntilGone("gifts-badge");
        bruno.Tap("sharing/tab-ask");
        bruno.Tap("sharing/ask-key amounts/keys amounts/more");
        // Two wishes for 2 keys each, sent one after the other, which ada's badge then counts as
        // 2.
        for (int wish = 0; wish < 2; wish++) bruno.Tap("amounts/ask amounts/fine");

        ada.Start().UntilRead("go-donate/t-badge", "2");
        ada.Tap("go-donate");
        ada.Until("wishes/short-key");
        // The first "give" grants one wish, and the second sends as much again as a gift of its
        // own. That costs 4 of the 5 keys, while the second wish stays in the list to be refused.
        ada.Tap("wishes/short-key amounts/give amounts/fine amounts/give amounts/fine amounts/close");
        ada.UntilRead("wishes/t-amount", "2 keys");
        ada.Tap("wishes/refusal");
        ada.UntilCloudHolds(Wishes(ada), 0);
        Assert.Equal((1, 40), (ada.Record.KeyCount, ada.Record.GoldCoinCount)); // the wish, and as much again
        // The gift of gold was claimed and is gone, so these two are the gifts of keys.
        ada.UntilCloudHolds(Gifts(bruno), 2);
    }

    /// <summary>
    /// A comparison that runs while the answer to a gift is lost must not settle that gift, neither
    /// as paid nor as failed. In one case the gift had already been lost once and is given again,
    /// in the other it is on its way for the first time.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_gift_sent_while_others_are_compared_is_charged_the_next_time(bool again)
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Start();
        var gift = new GiftsUnderWay.Gift(ada.Id, Guid.NewGuid().ToString("N"), "Gold Coin", 10, null);
        // The parcel carries the id of the gift, by which what has arrived can be matched with
        // what is still to be charged.
        var parcel = new SharingData { SharingId = gift.Id, value = 10, type = gift.Type, senderId = bruno.Id, senderName = "Bruno" };
        // Without the earlier try, a document under Taken tells that the receiver has had the
        // gift, although its giver never got an answer.
        if (again) Assert.False(bruno.Await(() => GiftsUnderWay.Give(gift, Lost)));
        else bruno.Await(async () => { await CloudDocuments.Set($"ZaraVeduruz/{bruno.Id}/Taken/{gift.Id}", new() { ["receiverId"] = ada.Id }); return true; });

        // Its answer is lost before the comparison has heard all that it asks for.
        bruno.Await(async () =>
        {
            var answer = new TaskCompletionSource<bool>();
            // The order matters: the gift is under way before CatchUp begins, and its answer fails
            // while CatchUp may still be waiting for the cloud.
            var giving = again ? null : GiftsUnderWay.Give(gift, () => answer.Task);
            var comparing = GiftsUnderWay.CatchUp();
            answer.SetResult(false);
            await (giving ?? GiftsUnderWay.Give(gift, Lost));
            await comparing;
            return true;
        });
        // Nothing is charged yet, because the outcome was open while the comparison ran.
        Assert.Equal(50, bruno.Record.GoldCoinCount);

        if (again) Assert.True(bruno.Await(() => new SharingManager().CreateShare(ada.Id, parcel))); // it was only late
        // This comparison begins after the answer was lost and finds that the gift did arrive. It
        // charges the 10 coins and clears the entry under Taken.
        bruno.Await(async () => { await GiftsUnderWay.CatchUp(); return true; });
        Assert.Equal(40, bruno.Record.GoldCoinCount);
        bruno.UntilCloudHolds($"ZaraVeduruz/{bruno.Id}/Taken", 0);

        // A delivery whose answer never came: false says that it wasn't confirmed, not that the
        // gift didn't arrive.
        static Task<bool> Lost() => Task.FromResult(false);
    }

    [Fact]
    public void An_amount_that_will_not_do_is_answered_and_a_failed_gift_costs_nothing()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Start().Tap("go-donate");
        (string Deed, string Amount, string Word)[] tries =
        [
            ("give", "12.5", "Share_Number"),
            ("give", "51", "Share_Short"),
            ("ask", "20001", "Share_Most"), ("ask", "20000", "Share_Asked"),
        ];
        foreach (var (deed, amount, word) in tries)
        {
            bruno.Tap($"sharing/{deed}-key amounts/amount");
            // The 0 comes first to show that it brings up no word. The word read afterwards
            // therefore belongs to the amount that was typed last.
            bruno.Do($"type 0; key enter; wait 0.2; hidden amounts/t-word; tap amounts/amount; type {amount}; key enter");
            bruno.UntilRead("amounts/t-word", LocalizationManager.Localize(word));
            bruno.Do("key back; wait 0.1; key back; wait 0.4; hidden amounts");
        }
        bruno.Tap("sharing/give-key amounts/amount");
        // "less" leaves an amount below zero as it is, while "more" adds its 10 even there: -5
        // becomes 5.
        bruno.Do("type -5; tap amounts/less; text amounts/t-amount -5; tap amounts/more; text amounts/t-amount 5; key back; wait 0.4; hidden amounts");
        bruno.Receive(Wishes(bruno), From(ada, 5, "Silver Coin"));
        bruno.Tap("sharing/tab-wishes wishes/short-key amounts/give");
        bruno.Do("wait 0.5; hidden amounts/t-word; key back; wait 0.4; hidden amounts");
        bruno.Tap("sharing/tab-give");
        bruno.Failing("sharing/give-key amounts/more amounts/give", "amounts/t-word");
        Assert.Equal(50, bruno.Record.GoldCoinCount);
        bruno.UntilCloudHolds(Gifts(ada), 0);
    }

    /// <summary>
    /// The search text outlasts the closing of the panel and of the store within one run of the
    /// game.
    /// </summary>
    [Fact]
    public void Who_searches_for_a_friend_finds_his_search_again()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Start().Tap("go-donate sharing/search");
        bruno.Do("type Ada; wait 0.4");
        bruno.Tap("sharing/close store/close go-donate");
        bruno.UntilRead("sharing/t-search", "Ada");
    }

    /// <summary>
    /// The failed gift was for Ada. The next one must go to Cleo, be charged once and not bring
    /// Ada's along.
    /// </summary>
    [Fact]
    public void After_a_gift_that_was_lost_the_next_one_goes_to_whom_it_is_for()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var cleo = new Neighbour(depot, "Cleo");
        using var bruno = new Neighbour(depot, "Bruno", ada, cleo);
        bruno.Start().Tap("go-donate sharing/search");
        bruno.Do("type Ada; wait 0.4");
        bruno.Failing("sharing/give-key amounts/more amounts/give", "amounts/t-word");
        bruno.Do("key back; wait 0.1; key back; wait 0.4; hidden amounts");
        bruno.Tap("sharing/search");
        // Selecting the old text makes "Cleo" replace "Ada" instead of being added to it.
        bruno.Do("key selectall; type Cleo; wait 0.4");
        bruno.Tap("sharing/give-key amounts/more amounts/give");
        bruno.Until(() => bruno.Record.GoldCoinCount == 40);
        bruno.UntilCloudHolds(Gifts(cleo), 1);
        bruno.UntilCloudHolds(Gifts(ada), 0);
    }

    [Fact]
    public void While_a_gift_is_on_its_way_the_next_friend_can_be_chosen_but_not_given_to()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var cleo = new Neighbour(depot, "Cleo");
        using var bruno = new Neighbour(depot, "Bruno", ada, cleo);
        bruno.Start().Tap("go-donate sharing/give-key amounts/more");
        var panel = bruno.Stage.Find.First<ValuePanel>()!;
        // Posted as one action, so the calls follow each other while Ada's gift is still waiting
        // for its answer. The second share, now for Cleo, must therefore do nothing.
        bruno.Stage.Post(() =>
        {
            panel.share();
            panel.deActivateObject();
            panel.OpenForShareItems(ZezaUserProfileData.PlayerFriends[cleo.Id]);
            panel.incrementValue();
            panel.share();
        });
        bruno.UntilRead("amounts/t-name", "Cleo");
        bruno.UntilCloudHolds(Gifts(ada), 1);
        bruno.Tap("amounts/fine amounts/give");
        bruno.UntilCloudHolds(Gifts(cleo), 1);
        // Two gifts of 10 coins have been paid, 50 - 20 = 30. The share that was turned down costs
        // nothing, and Ada is checked again for a second parcel.
        bruno.Until(() => bruno.Record.GoldCoinCount == 30);
        bruno.UntilCloudHolds(Gifts(ada), 1);
    }

    [Fact]
    public void A_gift_whose_document_stays_is_paid_once_and_nonsense_is_left_out()
    {
        LoggedErrors.Expect("Error deleting sharing record");
        LoggedErrors.Allow("DEV : ");
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        // A value below zero and an unknown type are left out, so the badge shows 1. The largest
        // int is a valid gift, but adding it to the keys bruno has would overflow.
        foreach (var (value, type) in new[] { (-5, "Key"), (5, "Cat"), (int.MaxValue, "Key") }) bruno.Receive(Gifts(bruno), From(ada, value, type));
        bruno.Start().UntilRead("go-borrow/t-badge", "1");
        bruno.Tap("go-borrow");
        bruno.Until(() => bruno.Sees("gifts/key") && !bruno.Sees("gifts/waiting"));
        LoggedErrors.Allow("Error loading");
        // Cut after the list has loaded and before the claim, so that the gift is paid on the
        // device while its document can't be deleted. The count stops at Sense.Most.
        bruno.Stage.Device.Offline = true;
        bruno.Tap("gifts/key");
        bruno.UntilRead("store/t-count-key", $"{Sense.Most}");

        bruno.Start().Tap("go-borrow sharing/tab-gifts");
        bruno.Until("gifts/note");
        // After the restart the paid gift isn't offered again and its document is removed at last.
        // The two that remain are the ones that were left out.
        bruno.UntilCloudHolds(Gifts(bruno), 2);
    }

    [Fact]
    public void A_gift_that_is_listed_before_the_friends_gets_its_givers_face_with_them()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Receive(Gifts(bruno), From(ada, 5, "Key"));
        // Empties the list of friends before the gifts are shown, so the gift is listed while its
        // giver is unknown. When the friends are loaded, the face has to change in the open list.
        bruno.Start().Stage.Post(() => ZezaUserProfileData.SetFriends([]));
        bruno.Tap("go-borrow");
        bruno.Until("gifts/key");
        bruno.Await(bruno.Data.GetFriendsListFromDB);
        Assert.Equal(ZezaUserProfileImages.GetUserProfileImages(4), new Finder(bruno.Stage).Thing("gifts/face").Get<Picture>()!.Image);
    }

    /// <summary>
    /// The pages must not cover each other: the challenge stays hidden while the gifts are open and
    /// comes when they have been closed.
    /// </summary>
    [Fact]
    public void A_gift_and_a_challenge_that_wait_open_one_after_the_other()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Receive(Gifts(bruno), From(ada, 5, "Key"));
        ChallengeTests.Challenge(bruno, ada, 60);
        bruno.Start(mail: true).Until("gifts/key");
        bruno.Do("wait 2; hidden races; key back; wait 0.6; key back");
        bruno.Until("received/short-key");
        bruno.Do("hidden store");
    }

    /// <summary>
    /// A page that opens by itself can slide under a click that was aimed at the hall. It therefore
    /// ignores clicks for a short time after it has opened.
    /// </summary>
    [Fact]
    public void What_friends_have_sent_takes_no_click_that_was_meant_for_the_hall()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Receive(Gifts(bruno), From(ada, 5, "Key"));
        bruno.Receive($"ZezaFriendRequest/{bruno.Id}/Requests", $$"""{ "SenderPlayerID": "{{ada.Id}}", "RequestStatus": "Pending" }""");
        bruno.Receive(Wishes(bruno), From(ada, 5, "Key"));
        ChallengeTests.Challenge(bruno, ada, 60);
        bruno.Start(mail: true).Tap("sharing/close");
        foreach (string close in (string[])["friends/close", "sharing/close", "races/close"])
        {
            bruno.Until(close);
            bruno.Do("wait 0.3");
            // Clicks where the close button lies, 0.3 seconds after it was first seen. The page
            // must still be there afterwards, and the same button has to work on the later tap.
            new Headless(bruno.Stage).Tap(new Finder(bruno.Stage).Thing(close).CanvasAt);
            bruno.Do($"wait 0.3; see {close}; tap {close}");
            bruno.UntilGone(close);
        }
    }

    /// <summary>
    /// Looking at the wishes by hand doesn't use up their turn: they still open when the gifts are
    /// closed. Once they have had it, the panel must stay closed.
    /// </summary>
    [Fact]
    public void A_list_comes_in_its_turn_also_to_who_has_looked_into_it()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Receive(Gifts(bruno), From(ada, 5, "Key"));
        bruno.Receive(Wishes(bruno), From(ada, 5, "Key"));
        bruno.Start(mail: true).Until("gifts/key");
        bruno.Tap("sharing/tab-wishes");
        bruno.Until("wishes/short-key");
        bruno.Tap("sharing/tab-gifts");
        bruno.Do("hidden wishes/short-key; key back");
        bruno.Until("wishes/short-key");
        bruno.Do("wait 0.5; key back; wait 1; hidden sharing");
    }

    /// <summary>
    /// The wish arrives long after the page of friends has opened, so what is to come next can't be
    /// settled at the start. Closing the page has to bring it up.
    /// </summary>
    [Fact]
    public void What_is_sent_while_a_page_of_friends_lies_open_comes_after_it()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Receive($"ZezaFriendRequest/{bruno.Id}/Requests", $$"""{ "SenderPlayerID": "{{ada.Id}}", "RequestStatus": "Pending" }""");
        bruno.Start(mail: true).Until("friends/asking");
        bruno.Do("wait 2");
        bruno.Receive(Wishes(bruno), From(ada, 5, "Key"));
        bruno.Do("key back");
        bruno.Until("wishes/short-key");
    }

    [Fact]
    public void What_friends_have_sent_goes_on_coming_after_a_game_over_the_menu()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Receive(Gifts(bruno), From(ada, 5, "Key"));
        bruno.Receive(Wishes(bruno), From(ada, 5, "Key"));
        bruno.Start(mail: true).Until("gifts/key");
        // The menu is hidden and shown again, as when a game is played in between. The row of
        // pages must go on from where it was, with the wishes after the gifts.
        bruno.Do("hide office; wait 0.2; show office; wait 0.5; key back");
        bruno.Until("wishes/short-key");
    }
}
