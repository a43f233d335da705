/*
 * Plays the friends and ranks pages, and the links that invite, against a Town that the games of
 * one test share. The tests enter players, friendships and requests straight into the town, then
 * tap and read the pages as a player would. A network fails here by Device.Offline, by town.Stop,
 * or by a Carrier that holds back one answer (LateAnswer). WayTo lets a game believe in another
 * server while its calls still reach the town. Where two players meet, the game of one is ended
 * before that of the other begins.
 */
using System.Net;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class FriendsPageTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test meets the players of
    /// another.
    /// </summary>
    readonly Town town = new();

    public void Dispose() => town.Dispose();

    /// <summary>
    /// Ada copies her number, Bob asks her with it, and she accepts and later ends the friendship.
    /// Their games take turns: her stage is disposed before he starts, and KillAndRestart brings
    /// her back.
    /// </summary>
    [Fact]
    public void A_pasted_number_becomes_a_request_and_a_friendship_that_can_be_ended()
    {
        using var ada = town.Play();
        ada.Visit("go-friends", "friends");
        ada.UntilText("friends/known/t-note", "Social_No_Friends");
        ada.Tap("friends/keys/copy");
        var (number, name) = (ada.Stage.Device.Clipboard, ada.Data.userData.PlayerUserName);
        ada.Stage.Dispose();

        LoggedErrors.AllowOutage();
        using var bob = town.Play();
        bob.Visit("go-friends", "friends");
        bob.Tap("friends/keys/add");
        // The blank and Bob's own id are answered without a network, so they are judged before the
        // server is asked. "../7" needs the server to be found unknown. Ada's number comes last,
        // as it is the one that is sent.
        foreach (var (written, said, offline) in new[] { (" ", "Zeza_C_B285", true), (bob.Id, "Zeza_C_B290", true), ("../7", "Social_Unknown", false), (number, "Social_Sent", false) })
        {
            bob.Stage.Device.Offline = offline;
            bob.Paste("add-friend/field", written);
            bob.UntilSaid(said);
        }
        bob.Do("key back; wait 0.4; hidden add-friend; see friends");
        string asker = bob.Data.userData.PlayerUserName;
        bob.UntilSent();

        // Whom he has asked he doesn't ask again on another day.
        bob.KillAndRestart();
        bob.Enter(record => record.PlayerSessionCount = 1).Visit("go-friends", "friends");
        bob.UntilSent();
        bob.Tap("friends/keys/add");
        bob.Paste("add-friend/field", number);
        bob.UntilSent();
        bob.Do("wait 0.5; hidden word");
        bob.Stage.Dispose();

        ada.KillAndRestart();
        ada.Until(() => UtilityData.NotificationType != ""); // the message of it leads the menu to the request
        ada.Enter(record => record.PlayerSessionCount = 1);
        ada.UntilListed("friends/asking", asker);
        ada.Until("friends/badge");
        ada.Do("text friends/t-badge 1");
        ada.Tap("friends/asking/key");
        ada.UntilListed("friends/asking", "");
        ada.Until(() => !ada.Sees("friends/badge"));
        // Asks both sides: the game knows the asker by name, and the town lists Ada among the
        // friends of that player.
        Assert.Equal(asker, ZezaUserProfileData.PlayerFriends.Values.Single().Name);
        Assert.Contains(name, town.Ask("getfriends", ("PlayerID", ZezaUserProfileData.PlayerFriends.Keys.Single())));

        // Without a network the removal ends at "no-internet" and the friend stays, so the same
        // row can be tapped again afterwards. Once he is removed, his page offers neither to
        // remove nor to add him.
        ada.Stage.Device.Offline = true;
        ada.Tap("friends/tab-1 friends/known/frame other-player/remove");
        ada.Do("see no-internet; hidden other-player/remove; key back; wait 0.4; key back; wait 0.4");
        ada.Stage.Device.Offline = false;
        ada.Tap("friends/known/frame other-player/remove");
        ada.Until(() => ZezaUserProfileData.PlayerFriends.Count == 0);
        ada.Do("hidden other-player/remove; hidden other-player/add; key back; wait 0.4");
        ada.UntilListed("friends/known", "");
    }

    /// <summary>
    /// The held answer was fetched before the removal, so it still names Bob. Dan, whom the shown
    /// list didn't have yet, proves that this answer was taken in, and Bob's absence that the
    /// removal outweighs it.
    /// </summary>
    [Fact]
    public void Who_is_no_friend_any_more_doesnt_come_back_with_a_list_that_was_on_its_way()
    {
        using var run = town.Play();
        run.Visit("go-friends", "friends");
        foreach (string friend in (string[])["Bob", "Carl"]) town.Befriend(run.Id, town.Settle(friend));
        run.Tap("friends/known/refresh");
        run.UntilListed("friends/known", "Bob Carl");
        town.Befriend(run.Id, town.Settle("Dan"));
        var late = new LateAnswer("getfriends.php");
        run.Stage.Device.Carrier = new HttpMessageInvoker(late);
        run.Tap("friends/known/frame");
        // Has to come before the removal, so that the list on its way is older than it.
        run.Data.CheckZezaUserProfile();
        run.Tap("other-player/remove");
        run.Until(() => ZezaUserProfileData.PlayerFriends.Count == 1);
        late.Arrive();
        run.UntilListed("friends/known", "Carl Dan");
    }

    /// <summary>
    /// After 20 seconds the list still waits and doesn't call it a failure. Both names appear in
    /// the end, although "b" was typed meanwhile.
    /// </summary>
    [Fact]
    public void A_list_is_waited_for_as_long_as_its_answer_can_come()
    {
        using var run = town.Play();
        run.Visit("go-friends", "friends");
        foreach (string friend in (string[])["Ann", "Bob"]) town.Befriend(run.Id, town.Settle(friend));
        var late = new LateAnswer("getfriends.php");
        run.Stage.Device.Carrier = new HttpMessageInvoker(late);
        run.Tap("friends/known/refresh");
        run.Do("tap friends/known/search; type b"); // a search meanwhile counts for nothing
        run.Do("see friends/known/waiting; wait 20; see friends/known/waiting; hidden friends/known/failed");
        late.Arrive();
        run.UntilListed("friends/known", "Ann Bob");
        run.Do("hidden friends/known/waiting");
    }

    /// <summary>
    /// In the search for players, neither the scope nor the refresh key counts while the first
    /// answer is out: Far from Peru is still listed, and one question was asked. In the ranks the
    /// new scope is a question of its own, which makes two, and the refresh keys add none.
    /// </summary>
    [Fact]
    public void While_players_are_waited_for_they_arent_asked_for_again()
    {
        town.Settle("Near");
        town.Settle("Far", place: "Peru,Lima,Lima");
        using var run = town.Play();
        run.Visit("go-friends", "friends");
        var found = new LateAnswer("findfriends.php");
        run.Stage.Device.Carrier = new HttpMessageInvoker(found);
        run.Tap("friends/tab-2 friends/found/scope-2 friends/found/refresh");
        run.Until(() => found.Asked > 0);
        found.Arrive();
        run.UntilListed("friends/found", "Far Near");
        Assert.Equal(1, found.Asked);

        run.Do("key back; wait 0.4");
        var ranks = new LateAnswer("getallplayersfriendsrank.php");
        run.Stage.Device.Carrier = new HttpMessageInvoker(ranks);
        run.Visit("go-rank", "ranks");
        run.Tap("ranks/refresh ranks/scope-2 ranks/refresh");
        run.Until(() => ranks.Asked > 1);
        ranks.Arrive();
        // The count is taken only after the waiting is over, when a further question would have
        // been asked.
        run.Until(() => !run.Sees("ranks/list/waiting"));
        Assert.Equal((2, 1), (ranks.Asked, run.Get<PlayerList>("ranks/list").Scope));
    }

    /// <summary>
    /// The answer is held until the player's page is closed and the ranks are in view again, which
    /// is when a word about it would lie over them.
    /// </summary>
    [Fact]
    public void A_request_from_the_ranks_isnt_told_over_them()
    {
        town.Settle("Near", 5);
        using var run = town.Play();
        run.Visit("go-rank", "ranks");
        run.Until(() => run.Sees("ranks/first"));
        var late = new LateAnswer("addfriendrequest.php");
        run.Stage.Device.Carrier = new HttpMessageInvoker(late);
        run.Tap("ranks/first other-player/add");
        run.Do("key back; wait 0.4; see ranks");
        run.Until(() => late.Asked > 0);
        late.Arrive();
        run.UntilSent();
        run.Do("wait 0.5; hidden word");
    }

    /// <summary>
    /// Without a search the friends stand by name. For "an" Andy comes first, then Dan, then the
    /// two who don't match. The region scope keeps Dan and Zoe, who both live in Holstein.
    /// </summary>
    [Fact]
    public void The_best_match_of_a_search_stands_first_and_friends_stay_when_the_server_goes()
    {
        using var run = town.Play();
        run.Visit("go-friends", "friends");
        foreach (string friend in (string[])["Zoe Germany,Holstein,Kiel", "Dan Denmark,Holstein,Ribe", "Cy Peru,Lima,Lima", "Andy Peru,Lima,Lima"])
            town.Befriend(run.Id, town.Settle(friend.Split(' ')[0], place: friend.Split(' ')[1]));
        run.Tap("friends/known/refresh");
        run.UntilListed("friends/known", "Andy Cy Dan Zoe");
        run.Do("tap friends/known/search; type an");
        run.UntilListed("friends/known", "Andy Dan Cy Zoe");
        run.Tap("friends/known/scope-3");
        run.UntilListed("friends/known", "Dan Zoe");
        // The tab counts all four friends although the scope shows two. Opened anew, the page
        // starts with everyone again.
        run.Do("text friends/t-tab-1 \"Friends (4)\"; key back; wait 0.4");
        run.Visit("go-friends", "friends");
        run.UntilListed("friends/known", "Andy Cy Dan Zoe");
        run.Tap("friends/known/scope-3");
        run.UntilListed("friends/known", "Dan Zoe");
        run.Data.userData.PlayerCity = "Ribe";
        run.Tap("friends/known/refresh");
        // Tabs[3] is the tab that taps call scope-4. It takes up the new city with the refresh,
        // while the chosen scope stays the region.
        Assert.Equal("Ribe", run.Get<PlayerList>("friends/known").Scopes!.Tabs[3].Label!.Text);
        run.UntilListed("friends/known", "Dan Zoe");

        // A failed refresh adds its notice but leaves the names that were there, and the "again"
        // key takes the notice away once the server answers.
        town.Stop();
        run.Tap("friends/known/refresh");
        run.Until("friends/known/failed");
        run.UntilListed("friends/known", "Dan Zoe");
        town.Start();
        run.Tap("friends/known/again");
        run.Until(() => !run.Sees("friends/known/failed") && !run.Sees("friends/known/waiting"));
    }

    /// <summary>
    /// The place is given as country, region and city, here all empty. Ida still appears as soon as
    /// the tab is opened.
    /// </summary>
    [Fact]
    public void Who_plays_at_a_computer_without_a_region_is_found_without_being_searched()
    {
        town.Settle("Ida", place: ",,");
        using var run = town.Play();
        run.Visit("go-friends", "friends");
        run.Tap("friends/tab-2");
        run.UntilListed("friends/found", "Ida");
    }

    [Fact]
    public void Who_meets_nobody_new_is_told_how_to_let_others_in_unless_he_plays_at_a_friends_computer()
    {
        using var run = town.Play();
        run.Visit("go-friends", "friends");
        run.Tap("friends/tab-2");
        run.UntilText("friends/found/t-note", "Social_No_Players");
        run.Tap("friends/tab-1");
        // Set before the server's name is changed, so that the calls for the invented host go to
        // the town. The town's path is kept in that name, because WayTo swaps only what stands
        // before the path.
        run.Stage.Device.Carrier = new HttpMessageInvoker(new WayTo(town.Address));
        Settings.Current.Server = "http://192.0.2.1:5080" + town.Address.AbsolutePath;
        run.Tap("friends/tab-2");
        run.UntilText("friends/found/t-note", "Social_Nobody_New");
    }

    /// <summary>
    /// The same link is pasted twice. While the game's server differs from the one in the link, it
    /// asks for the missing word. Once both name the same server, the link alone makes the
    /// friendship.
    /// </summary>
    [Fact]
    public void An_invitation_that_has_lost_its_word_still_makes_friends_where_it_comes_from_and_tells_others_to_ask_for_it()
    {
        string link;
        using (var ada = town.Play("Ada"))
        {
            ada.Visit("go-friends", "friends");
            Settings.Current.OpenServer = "https://192.0.2.1:5080" + town.Address.AbsolutePath;
            // Takes the last piece after a blank, which is the link without the text before it.
            link = LinkShare.Invitation.Split(' ')[^1];
        }
        using var run = town.Play();
        run.Visit("go-friends", "friends");
        run.Tap("friends/keys/add");
        run.Paste("add-friend/field", link);
        run.UntilSaid("Settings_Word");
        run.Stage.Device.Carrier = new HttpMessageInvoker(new WayTo(town.Address));
        Settings.Current.Server = "https://192.0.2.1:5080" + town.Address.AbsolutePath;
        run.Paste("add-friend/field", link);
        run.UntilSaid("Social_Befriended");
    }

    /// <summary>
    /// The town is stopped before the restart, so the list is empty at first and Bob can't have
    /// come from anything saved. He then appears without a tap once the town is back.
    /// </summary>
    [Fact]
    public void A_friends_name_comes_as_soon_as_the_server_does()
    {
        using var run = town.Play();
        run.Visit("go-friends", "friends");
        town.Befriend(run.Id, town.Settle("Bob"));
        run.Tap("friends/known/refresh");
        run.UntilListed("friends/known", "Bob");

        town.Stop();
        run.KillAndRestart();
        run.Enter(record => record.PlayerSessionCount = 1);
        Assert.Empty(ZezaUserProfileData.PlayerFriends);
        town.Start();
        run.Until(() => ZezaUserProfileData.PlayerFriends.Count == 1);
    }

    /// <summary>
    /// Each deed is tried with the town stopped and then with it running. The second tap works only
    /// if the failed one has set the key back.
    /// </summary>
    [Fact]
    public void A_request_that_fails_is_set_back_and_an_answer_that_fails_can_be_given_again()
    {
        string carl = town.Settle("Carl");
        town.Settle("Oscar", place: "Peru,Lima,Lima");
        using var run = town.Play();
        run.Visit("go-friends", "friends");
        run.Do("tap friends/tab-2; tap friends/found/search; type carl");
        run.UntilListed("friends/found", "Carl");
        town.Stop();
        run.Tap("friends/found/key");
        run.UntilSaid("Social_Failed");
        town.Start();
        run.Tap("friends/found/key");
        run.UntilSaid("Social_Sent");
        run.Do("see friends/found/done");
        // With the town stopped again, Carl's page still says that he was asked, so the game knows
        // this by itself.
        town.Stop();
        run.Tap("friends/found/frame");
        run.Until(() => !run.Stage.IsWaiting);
        run.Do("see other-player/asked; hidden other-player/add; key back; wait 0.4");
        town.Start();
        // Oscar stands alone after the search is cleared, since Carl has already been asked.
        run.Tap("friends/found/clear");
        run.UntilListed("friends/found", "Oscar");

        town.Request(carl, run.Id);
        run.Tap("friends/tab-3");
        run.UntilListed("friends/asking", "Carl");
        // The failed acceptance leaves the request listed, so it can still be refused. That no
        // friend is there at the end shows that the failed answer didn't count.
        town.Stop();
        run.Tap("friends/asking/key");
        run.UntilSaid("Social_Failed");
        town.Start();
        run.Tap("friends/asking/refusal");
        run.UntilListed("friends/asking", "");
        Assert.Empty(ZezaUserProfileData.PlayerFriends);
    }

    /// <summary>
    /// The list of friends follows a message by itself. A new request raises the badge at once, but
    /// joins the open list only by the refresh key.
    /// </summary>
    [Fact]
    public void Who_is_accepted_sees_it_without_a_refresh_and_requests_are_counted_as_they_come()
    {
        using var run = town.Play();
        run.Visit("go-friends", "friends");
        run.UntilListed("friends/known", "");
        // The next steps use the player's id and ask for his token, so he has to be registered
        // first.
        run.Until(() => run.Data.userData.IsPlayerAddedToDB);
        town.Befriend(town.Settle("Bob"), run.Id);
        town.Ask("../fcmnot", ("TokenID", town.Ask("getplayertokenid", ("PlayerID", run.Id))), ("Type", "FriendAdded"));
        run.UntilListed("friends/known", "Bob");

        run.Do("wait 7; tap friends/tab-3");
        run.UntilListed("friends/asking", "");
        // There is no player of this id. His request counts in the badge all the same and is
        // listed without a name, hence the blank before "Carl".
        town.Request("no/number", run.Id);
        town.Request(town.Settle("Carl"), run.Id);
        run.Until(() => run.Sees("friends/badge") && run.Get<Label>("friends/t-badge").Text == "2");
        run.UntilListed("friends/asking", "");
        run.Tap("friends/asking/refresh");
        run.UntilListed("friends/asking", " Carl");

        // Who taps "no" twice means only the one who stood there at first, whether the next one has moved up meanwhile or the key has just gone.
        run.Do("tap friends/asking/refusal");
        // Waits until Carl has moved up to where the first one stood, so that the second tap falls
        // on his key. It mustn't refuse him.
        run.Stage.PlayUntil(() => run.Get<PlayerList>("friends/asking").Shown is [{ Name: "Carl" }], rest: 50);
        run.Do("tap friends/asking/refusal");
        run.UntilSent();
        run.UntilListed("friends/asking", "Carl");
        // The position is read while the key is there, as the second of the two taps meets the
        // place after it has gone. That tap mustn't open the player's page instead.
        var no = run.Get<Button>("friends/asking/refusal").Object.CanvasAt;
        // The invariant culture writes decimals with a point; a decimal comma would be mixed up
        // with the one between x and y.
        run.Do(FormattableString.Invariant($"wait 0.4; tap {no.X},{no.Y}; tap {no.X},{no.Y}; wait 0.4; hidden other-player"));
        run.UntilListed("friends/asking", "");
    }

    /// <summary>
    /// The first link is handed over right after the start and has to be kept until the player has
    /// an id. The second is pasted with words before it and a line break behind it, which must not
    /// spoil it.
    /// </summary>
    [Fact]
    public void A_friend_link_works_when_it_is_pasted_and_when_it_came_before_the_id()
    {
        string early = town.Settle("Early"), late = town.Settle("Late");
        using var run = town.Play();
        run.Stage.Post(() => run.Data.Instance_LinkActivated(LinkOf(early)));
        run.Visit("go-friends", "friends");
        run.UntilListed("friends/known", "Early");
        run.Tap("friends/keys/add");
        run.Paste("add-friend/field", $"Let's join with us: {LinkOf(late)}\n");
        run.UntilListed("friends/known", "Early Late");

        // Builds a link as the game reads it: the prefix, then the encrypted JSON with the id of
        // the player to befriend.
        static string LinkOf(string id) =>
            UTF.UtilityData.AddFriendsLink + DataManager.EncryptString($$"""{"playerId":"{{id}}"}""", UTF.UtilityData.key, UTF.UtilityData.iv);
    }

    /// <summary>
    /// The link arrives after the restart but before Enter, so it has to wait for the menu. Opened
    /// again, it gets a different answer and makes no second friend.
    /// </summary>
    [Fact]
    public void An_invitation_with_which_the_game_is_opened_is_followed_in_the_menu()
    {
        string link;
        using (var ada = town.Play())
        {
            ada.Visit("go-friends", "friends");
            link = LinkShare.Invitation;
        }
        using var bob = town.Play();
        bob.Visit("go-friends", "friends");
        bob.KillAndRestart();
        bob.Stage.Post(() => bob.Data.Instance_LinkActivated(link));
        bob.Enter().UntilSaid("Social_Befriended");
        Assert.Single(ZezaUserProfileData.PlayerFriends);
        bob.Stage.Post(() => bob.Data.Instance_LinkActivated(link));
        bob.UntilSaid("Zeza_C_B287");

        // Who comes from his browser finds the game waiting, and reads the answer when he plays on.
        bob.Do("wait 6; hidden word");
        // During the pause the word appears but doesn't run out in 6 seconds. After the pause it
        // is still there, and its time passes only then.
        bob.Data.CallIfGamePaused();
        bob.Stage.Post(() => bob.Data.Instance_LinkActivated(link));
        bob.UntilSaid("Zeza_C_B287");
        bob.Do("wait 6");
        bob.Data.CloseGamePause();
        bob.Do("wait 1; see word; wait 6; hidden word");
    }

    /// <summary>
    /// The link is opened once, without a network. The game is killed before the network returns,
    /// so the friendship can only come from what was saved, with no second opening.
    /// </summary>
    [Fact]
    public void An_invitation_that_comes_without_a_network_makes_a_friend_later()
    {
        string link;
        using (var ada = town.Play())
        {
            ada.Visit("go-friends", "friends");
            link = LinkShare.Invitation;
        }
        LoggedErrors.AllowOutage();
        using var bob = town.Play();
        bob.Visit("go-friends", "friends");
        bob.Stage.Device.Offline = true;
        bob.Stage.Post(() => bob.Data.Instance_LinkActivated(link));
        bob.UntilSaid("Social_Failed");
        bob.KillAndRestart();
        bob.Stage.Device.Offline = false;
        bob.Enter(record => record.PlayerSessionCount = 1);
        bob.Until(() => ZezaUserProfileData.PlayerFriends.Count == 1);
    }

    /// <summary>
    /// Far has 40 stars, South 30, Coast 20, the player 5 and Door 2, which makes him fourth. Door
    /// is settled without a place and shows up in the player's own city, while Coast shares only
    /// the region with him.
    /// </summary>
    [Fact]
    public void Ranks_go_by_stars_in_each_scope_and_the_last_choice_wins()
    {
        const string me = "Me";
        using var run = town.Play(prepare: record => record.TotalStarCount = 5);
        run.Until(() => run.Id != "");
        run.Data.userData.PlayerUserName = me;
        var named = PlayerIdentity.UpdatePlayerInDB();
        // The ranks show the name that the server has, so the update must be finished before the
        // page is opened.
        run.Until(() => named.IsCompleted);
        run.Visit("go-rank", "ranks");
        run.UntilListed("ranks/list", me);
        run.Do("see ranks/alone; see ranks/first; hidden ranks/second");
        run.UntilRead("ranks/t-my-rank", "1");

        town.Settle("Far", 40, "Peru,Lima,Lima");
        town.Befriend(run.Id, town.Settle("South", 30, "Germany,Bavaria,Hof"));
        town.Settle("Coast", 20, "Germany,Holstein,Kiel");
        town.Settle("Door", 2);
        run.Tap("ranks/refresh");
        run.UntilListed("ranks/list", $"Far South Coast {me} Door");
        run.UntilRead("ranks/t-my-rank", "4");
        // Three scopes are tapped in a row, and the list has to be that of the last, the region,
        // whatever order the answers come in.
        run.Do("hidden ranks/alone; text t-player-rank 4; tap ranks/scope-2; tap ranks/scope-4; tap ranks/scope-3");
        run.UntilListed("ranks/list", $"Coast {me} Door");
        run.Tap("ranks/scope-4");
        run.UntilListed("ranks/list", $"{me} Door");
        run.Tap("ranks/scope-2 ranks/friends-only");
        run.UntilListed("ranks/list", $"South {me}");
        // South leads this list of friends in the country, but his page says 2, as Far is ahead of
        // him among all players.
        run.Tap("ranks/first");
        run.UntilRead("other-player/t-rank", "2");

        // The lists outlast the menu, the player's own ranks don't, and may come later than he looks.
        var place = new LateAnswer("getplayerfriendrank.php");
        run.Stage.Device.Carrier = new HttpMessageInvoker(place);
        run.Stage.Post(() => run.Stage.Scenes.Load(UtilityData.newMainMenuSceneName));
        run.Do("wait 2");
        run.Visit("go-rank", "ranks");
        run.Do("text ranks/t-my-rank -");
        place.Arrive();
        run.UntilRead("ranks/t-my-rank", "4");
        run.Tap("ranks/scope-3");
        run.UntilListed("ranks/list", $"Coast {me} Door");
        run.Do("text ranks/t-my-rank -; key back; wait 0.4");

        run.Record.TotalStarCount = 25;
        run.Data.InvokeUIUpdate();
        // Field 4 of what the town holds of a player is his star count. With 25 he passes Coast
        // and stays behind South, and the page shows this without its refresh key.
        run.Until(() => town.Seen(run.Id)[4] == "25");
        run.Visit("go-rank", "ranks");
        run.UntilListed("ranks/list", $"Far South {me} Coast Door");
        run.UntilRead("ranks/t-my-rank", "3");
    }

    /// <summary>
    /// Ann has all nine fields and counts everywhere. Near, with seven, counts in a search by name
    /// but not nearby. Among friends even Short with three fields and Nan with "many" for a number
    /// count, with defaults for what can't be read. The second record of id 1 is dropped, and so is
    /// Few with two fields.
    /// </summary>
    [Fact]
    public void Of_a_list_only_what_is_a_record_counts_and_of_a_friend_whatever_there_is()
    {
        // Written with commas and semicolons to be readable, then turned into the separators of
        // fields and records that the server uses.
        string answer = "1,Ann,99,,3,1,A,B,C;Q/7,Near,0,,0,0,D;2,Short,x;3,Nan,0,,many,0,,,;1,Twice,0,,0,0,,,;4,Few;".Replace(",", "|--|--|").Replace(";", "|---|---|");
        PlayerProfile ann = new("1", "Ann", 99, "", 3, 1, "A", "B", "C"), near = new("Q/7", "Near", Country: "D");
        Assert.Equal([ann], PlayerProfile.ReadFound(answer, PlayerProfile.NearBy));
        Assert.Equal([ann, near], PlayerProfile.ReadFound(answer, PlayerProfile.ByName));
        Assert.Equal([ann, near, new("2", "Short"), new("3", "Nan")], PlayerProfile.ReadFriends(answer));
    }

    /// <summary>Carries all that is asked, but keeps the answer to one question until it is let go.</summary>
    sealed class LateAnswer(string question) : DelegatingHandler(new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All })
    {
        // Without this option Arrive would carry on the waiting requests on the caller's own
        // thread, inside SetResult.
        readonly TaskCompletionSource arrival = new(TaskCreationOptions.RunContinuationsAsynchronously);

        // Counts the questions whose answers have come in, held or not. It is a field because
        // Interlocked needs a reference to it.
        public int Asked;

        // May be called once for each instance, as a second SetResult throws. Afterwards answers
        // to the same question pass without a stop.
        public void Arrive() => arrival.SetResult();

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage message, CancellationToken ended)
        {
            // The answer is fetched before it is held, so it tells how things stood when it was
            // asked for, not when it is let go.
            var answer = await base.SendAsync(message, ended);
            if (!message.RequestUri!.AbsolutePath.EndsWith(question, StringComparison.Ordinal)) return answer;
            Interlocked.Increment(ref Asked);
            await arrival.Task;
            return answer;
        }
    }

    /// <summary>Leads whatever is asked, of whichever server, to one.</summary>
    sealed class WayTo(Uri server) : HttpClientHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken ended)
        {
            // Keeps path and query and takes scheme, host and port from the given server.
            request.RequestUri = new Uri(server, request.RequestUri!.PathAndQuery);
            return base.SendAsync(request, ended);
        }
    }
}
