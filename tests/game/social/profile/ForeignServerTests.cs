/*
 * Plays the game's profile, friends, chat, challenge and rank pages against a ForeignServer that
 * is built on the address of a Town. A test puts players into players.People, starts a game with
 * Play, steers it through its MenuRun and waits with Until before it asserts, since answers arrive
 * while the game plays on. Two things are checked side by side: what the pages show, and how often
 * a script turns up in players.Asked. Calls into the game's own classes mostly go through
 * Stage.Post. Players entered while a page is open come into view by its refresh key.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza.Server;

namespace Zeza.Tests;

public sealed class ForeignServerTests : IDisposable
{
    /// <summary>
    /// Own is the id under which the tests find the player's own record. Odd holds a parent path, a
    /// percent sign, a blank, an accented letter and the underscore that also joins the two ids of
    /// a talk, so an id used raw in a path, a query or a file name would show.
    /// </summary>
    const string Own = "ZQ7K2M9", Odd = "../B_%7 É";

    readonly Town town = new();
    readonly ForeignServer players;

    /// <summary>
    /// The town is made by its field initializer, which runs before this body, so its address can
    /// be read here.
    /// </summary>
    public ForeignServerTests() => players = new ForeignServer(town.Address, Own);

    public void Dispose()
    {
        // Goes in the reverse order of their making, as players was given the town's address.
        players.Dispose();
        town.Dispose();
    }

    /// <summary>
    /// Names the player "Me", which is what the tests look for on the server and in the ranks.
    /// </summary>
    MenuRun Play() => new MenuRun(players.Address).Enter(record =>
    {
        var user = DataManager.Instance.userData;
        (record.PlayerSessionCount, user.IsPlayerUserCreated, user.PlayerUserName) = (1, true, "Me");
    });

    // The menu lies behind a game from there, and goes on after it.
    static void PlayInArcade(MenuRun run) => run.Stage.Post(() =>
    {
        var menu = new Finder(run.Stage).Thing("office");
        menu.Hide();
        menu.Show();
    });

    /// <summary>
    /// Waiting for the city as well as the name shows that the whole record has arrived. The single
    /// "addplayer" at the end is counted after the face and the stars have been reported, so
    /// neither report may register the player anew.
    /// </summary>
    [Fact]
    public void Whoever_is_unknown_gets_an_id_once_and_what_he_reports_counts_as_told()
    {
        using var run = Play();
        run.Visit("player-frame", "profile");
        run.Until(() => players.People[Own] is { Name: "Me", City: "Innsbruck" });
        run.Do($"text profile/t-id {Own}");
        run.UntilRead("profile/t-rate-value", "0%");
        run.Tap("profile/show-country profile/face-3");
        // Lets what the taps have set off be sent first, or the absence of a word would prove
        // nothing.
        run.UntilSent();
        run.Do("hidden word");
        run.Record.TotalStarCount = 42;
        run.Data.InvokeUIUpdate();
        run.Until(() => players.People[Own] is { Stars: "42", Face: "3" });
        Assert.Single(players.Asked, "addplayer");
    }

    /// <summary>
    /// The id is typed in lower case, yet the request has to lie under the path of Odd as it is
    /// spelled here.
    /// </summary>
    [Fact]
    public void A_friend_is_found_by_his_id_and_heard_whatever_it_is_made_of()
    {
        players.People[Odd] = new() { Name = "Odd" };
        using var run = Play();
        run.Visit("go-friends", "friends");
        run.Tap("friends/keys/add");
        run.Do($"tap add-friend/field; type \"{Odd.ToLowerInvariant()}\"; key enter");
        run.UntilSaid("Social_Sent");
        Assert.Single(Await(() => CloudDocuments.ReadAll($"ZezaFriendRequest/{PathName.OfPlayer(Odd)}/Requests")));

        // Each record has its own list of friends, so a friendship is entered on both sides.
        foreach (var (one, other) in new[] { (Own, Odd), (Odd, Own) }) players.People[one].Friends.Add(other);
        run.Do("key back; wait 0.4");
        run.Tap("friends/known/refresh");
        run.UntilListed("friends/known", "Odd");
        Await(() => CloudDocuments.Add($"ZadoVido/{ChatManager.GetChatId(Odd, Own)}/messages", new() { ["message"] = "Hello", ["senderId"] = Odd }));
        run.Until(() => ChatManager.Instance!.GetUnseenMessageCount(Odd) == 1);
        // GetFiles looks into the data folder itself and not below or above it, so a file led
        // elsewhere by the "../" of the id would not be counted.
        run.Until(() => Directory.GetFiles(run.Stage.Options.DataFolder, "chatMessages*.json").Length == 1);

        // Starts the question within the game and plays on until it is answered. A failed task
        // counts as completed too, and then Result throws its error.
        T Await<T>(Func<Task<T>> question)
        {
            Task<T>? answer = null;
            run.Stage.Post(() => answer = question());
            run.Until(() => answer is { IsCompleted: true });
            return answer!.Result;
        }
    }

    /// <summary>
    /// The expected name is "abc_ZQ7K2M9", although by character code "Z" comes before "a". History
    /// and message are both left under the turned name, and both have to end up in the one talk.
    /// </summary>
    [Fact]
    public void A_talk_is_one_whichever_of_its_two_ids_its_name_begins_with()
    {
        const string friend = "abc", turned = $"{Own}_{friend}";
        Assert.Equal($"{friend}_{Own}", ChatManager.GetChatId(Own, friend));
        players.People[friend] = new() { Name = "Ann" };
        using var run = Play();
        run.Stage.Post(() => new NewContainer(turned).AddMessages([new Message("1", friend, "Kept", new DateTime(2020, 1, 1))]));
        run.Visit("go-friends", "friends");
        players.People[Own].Friends.Add(friend);
        run.Tap("friends/known/refresh");
        run.UntilListed("friends/known", "Ann");
        // Only the friend stands in seenBy, so the message counts as unseen for the player.
        run.Stage.Post(() => CloudDocuments.Add($"ZadoVido/{turned}/messages",
            new() { ["message"] = "Hello", ["senderId"] = friend, ["seenBy"] = new System.Text.Json.Nodes.JsonObject { [friend] = true } }));
        run.Until(() => ChatManager.Instance!.GetUnseenMessageCount(friend) == 1);
        run.Do("key back; wait 0.4");
        run.Tap("go-chat");
        run.Until(() => ChatManager.Instance!.HistoryOf(friend).messages.Select(message => message.Content).SequenceEqual(["Kept", "Hello"]));
        Task<List<CloudDocument>>? left = null;
        run.Until(() =>
        {
            // Asks anew only when the last reading succeeded and still found messages, so that
            // readings don't pile up. The loop ends once the collection under the turned name is
            // empty.
            if (left is null or { IsCompletedSuccessfully: true, Result.Count: > 0 }) run.Stage.Post(() => left = CloudDocuments.ReadAll($"ZadoVido/{turned}/messages"));
            return left is { IsCompletedSuccessfully: true, Result.Count: 0 };
        });
    }

    /// <summary>
    /// The game is restarted between posting and looking, so "rivals/done" has to come from what
    /// outlasts a run. The two visits to the history then share one question, and only the refresh
    /// key adds a second.
    /// </summary>
    [Fact]
    public void A_challenge_is_posted_once_and_the_history_is_asked_for_once_or_by_its_refresh_key()
    {
        players.People["f"] = new() { Name = "Far" };
        using var run = Play();
        run.Visit("go-friends", "friends");
        players.People[Own].Friends.Add("f");
        run.Tap("friends/known/refresh");
        run.UntilListed("friends/known", "Far");
        run.Record.AllCompletedLevels = [new() { LevelNo = 396, LevelTime = 61 }];
        run.Data.SaveGameData();
        run.Do("key back; wait 0.4");
        run.Visit("go-challenge", "levels/ticket");
        run.Tap("levels/ticket rivals/key");
        run.Until(() => players.Asked.Contains("addchallenge"));
        run.UntilSent();

        run.KillAndRestart();
        run.Enter();
        run.Until("go-challenge");
        run.Visit("go-challenge", "levels/ticket");
        run.Tap("levels/ticket");
        run.Until("rivals/done");
        for (int visit = 0; visit < 2; visit++)
        {
            run.Tap("tab-history");
            run.Until("sent/t-outcome");
            run.Tap("tab-new");
        }
        Assert.Single(players.Asked, "addchallenge");
        Assert.Single(players.Asked, "getchallenges");
        run.Tap("tab-history sent/refresh");
        run.Until(() => players.Asked.Count(script => script == "getchallenges") == 2);
    }

    /// <summary>
    /// The request of B comes first and his record fails, so C is listed only if that failure is
    /// passed over. As C stands alone there, the key that is tapped is his.
    /// </summary>
    [Fact]
    public void A_sender_whose_record_cannot_be_had_keeps_nobody_else_from_being_answered()
    {
        LoggedErrors.AllowOutage();
        using var run = Play();
        run.Visit("go-friends", "friends");
        foreach (string sender in (string[])["B", "C"])
        {
            players.People[sender] = new() { Name = $"Friend {sender}" };
            town.Request(sender, Own);
        }
        players.Broken = "getplayer B";
        run.Tap("friends/tab-3");
        run.UntilListed("friends/asking", "Friend C");
        run.Tap("friends/asking/key");
        run.Until(() => ZezaUserProfileData.PlayerFriends.ContainsKey("C"));
    }

    /// <summary>
    /// Cy is the one without a country, which matters once the player's own place is emptied, too.
    /// </summary>
    [Fact]
    public void Friends_stand_as_the_server_lists_them_until_they_are_searched_in_four_scopes_also_without_a_place()
    {
        using var run = Play();
        run.Visit("go-friends", "friends");
        foreach (string friend in (string[])["Zoe", "Dan", "Cy", "Andy"])
        {
            players.People[friend] = new() { Name = friend, Country = friend == "Cy" ? "" : "Peru" };
            players.People[Own].Friends.Add(friend);
        }
        run.Tap("friends/known/refresh");
        run.UntilListed("friends/known", "Zoe Dan Cy Andy");
        // Those who match come first, Andy who begins with it before Dan who contains it. The
        // others stay behind them as the server lists them, Zoe before Cy. Clearing the search
        // leaves the list in order of names.
        run.Do("tap friends/known/search; type an");
        run.UntilListed("friends/known", "Andy Dan Zoe Cy");
        run.Tap("friends/known/clear");
        run.UntilListed("friends/known", "Andy Cy Dan Zoe");

        // Without a place of his own the player sees general words on the tabs, and the country
        // scope matches an empty country with an empty one, which leaves Cy.
        var user = run.Data.userData;
        (user.PlayerCountry, user.PlayerState, user.PlayerCity) = ("", "", "");
        run.Do("key back; wait 0.4");
        run.Visit("go-friends", "friends");
        run.UntilListed("friends/known", "Zoe Dan Cy Andy");
        run.Do("text friends/known/t-scope-2 Country; text friends/known/t-scope-3 Region; text friends/known/t-scope-4 City; tap friends/known/scope-2");
        run.UntilListed("friends/known", "Cy");

        int asked = Asked();
        run.Stage.Post(() =>
        {
            // All of this happens in one go while the first answer is out, so just one question
            // may follow. The choice of scope 0 doesn't count meanwhile: the scope stays 1, the
            // index of the tab named scope-2.
            var list = run.Get<PlayerList>("friends/known");
            list.Refresh();
            list.Refresh();
            list.Scopes!.OnChosen.Raise(0);
            list.ClearSearch();
            Assert.Empty(list.Shown);
        });
        run.Until(() => Asked() > asked);
        run.UntilListed("friends/known", "Cy");
        Assert.Equal((asked + 1, 1), (Asked(), run.Get<PlayerList>("friends/known").Scope));

        int Asked() => players.Asked.Count(script => script == "getfriends");
    }

    /// <summary>
    /// Coming back from the arcade asks for friend requests again but not for the rank. With 5
    /// stars against 40 the player stays second, and two visits to the page need one question.
    /// </summary>
    [Fact]
    public void Ranks_are_asked_for_once_in_each_scope_and_again_by_the_refresh_key()
    {
        players.People["f"] = new() { Name = "Far", Stars = "40", Country = "Peru" };
        using var run = Play();
        run.Until(() => players.Asked.Contains("getfriendrequest") && run.Get<Label>("t-player-rank").Text == "2");
        PlayInArcade(run);
        run.Until(() => players.Asked.Count(script => script == "getfriendrequest") == 2);
        run.UntilSent();
        Assert.Single(players.Asked, "getplayerfriendrank");

        run.Record.TotalStarCount = 5;
        run.Data.InvokeUIUpdate();
        for (int visit = 0; visit < 2; visit++)
        {
            run.Visit("go-rank", "ranks");
            run.UntilListed("ranks/list", "Far Me");
            run.Do("text ranks/t-my-rank 2; tap ranks/second; wait 0.4; see ranks/list; hidden profile; key back; wait 0.4");
        }
        Assert.Single(players.Asked, "getallplayersfriendsrank");
        // One star puts Far below the player's 5. The key in the menu renews the rank there, and
        // the list follows by its own refresh.
        players.People["f"].Stars = "1";
        run.Tap("player-rank");
        run.UntilRead("t-player-rank", "1");
        run.Visit("go-rank", "ranks");
        run.Tap("ranks/refresh");
        run.UntilListed("ranks/list", "Me Far");
        // With two players at 50 stars the list holds just these, so the player's rank of 3 can't
        // be read off his place in it.
        foreach (string star in (string[])["Ann", "Bo"]) players.People[star] = new() { Name = star, Stars = "50" };
        run.Tap("ranks/refresh");
        run.UntilListed("ranks/list", "Ann Bo");
        run.UntilRead("ranks/t-my-rank", "3");

        run.Do("key back; wait 0.4");
        run.Visit("go-friends", "friends");
        run.Do("tap friends/tab-2; tap friends/found/search; type Fa");
        run.UntilListed("friends/found", "Far");
    }

    /// <summary>
    /// A claim is worth 5 gold. Two of them give 10, and twenty million give 1000 * 5 = 5000.
    /// </summary>
    [Fact]
    public void Won_challenges_are_paid_as_they_were_counted_once_the_server_has_heard_of_it_and_no_more_than_a_thousand()
    {
        LoggedErrors.AllowOutage();
        using var run = Play();
        run.Visit("go-friends", "friends");
        int gold = run.Record.GoldCoinCount;
        (players.Claims, players.Broken) = (2, "updateplayerchallengeclaimcount");
        Restart();
        run.Until("wins/claim");
        run.Do("wait 0.5; tap wins/claim");
        // The failed claim leaves the gold as it was and the key in its place. After the next
        // restart the 10 are paid without another tap.
        run.Until(() => players.Asked.Contains(players.Broken) && run.Sees("wins/claim"));
        Assert.Equal(gold, run.Record.GoldCoinCount);

        players.Broken = "";
        Restart();
        run.Until(() => run.Record.GoldCoinCount == gold + 10);
        Assert.Equal(0, players.Claims);

        players.Claims = 20_000_000;
        Restart();
        run.Until("wins/claim");
        run.Do("wait 0.5; tap wins/claim");
        run.Until(() => run.Record.GoldCoinCount == gold + 10 + 5000 && !run.Sees("wins/cup"));
        // Three seconds after the return from the arcade the cup must still be away, so the wins
        // aren't offered twice.
        PlayInArcade(run);
        run.Do("wait 3; hidden wins/cup");

        void Restart()
        {
            run.KillAndRestart();
            run.Enter();
        }
    }
}
