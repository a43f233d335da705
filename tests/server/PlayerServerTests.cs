/*
 * Replays the form requests of the game against a running server and compares the replies with the
 * exact texts expected. The long exchange in Conversation is run line by line by the first test,
 * and the others make players of their own for one rule each: friends, deletion, hidden countries,
 * ranks, ratings and invitations. They share one server and its store, so what one test leaves
 * behind is seen by the others, in whatever order they run. Ids are therefore never fixed but
 * taken from the replies that create the players.
 */
namespace Zeza.Tests;

/// <summary>
/// In the expected replies |--|--| separates fields and |---|---| separates records. A player in a
/// list has id, name, avatar, account, stars, levels, country, state and city; the ranked list puts
/// the rank before the country. Errors are plain words in the reply, such as "Player does not
/// exist", and belong to the text that must match. A line can't be moved freely: the friendship of
/// {A} and {B}, for example, has to exist before the ranks are asked for, and goes only at the end,
/// when {B} removes it for both.
/// </summary>
public sealed class PlayerServerTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    // {A}, {B} and {C} stand for the ids of three players; each line builds on those before it.
    static readonly (string Path, string Form, string Reply)[] Conversation =
    [
        ("new/getplayer.php", "PlayerID=1", "Player does not exist"),
        ("new/getplayer.php", "PlayerID={A}", "{A}|--|--|Ada|--|--|0|--|--|acc|--|--|0|--|--|0|--|--|0|--|--|"),
        ("new/updateplayer.php", "PlayerID={A}&PlayerUserID=acc&PlayerUserName=Ada L&PlayerAvatar=4&PlayerStarCount=30&PlayerLevelCount=12", "Successful"),
        ("new/updateplayer.php", "PlayerID=1&PlayerUserID=&PlayerUserName=X&PlayerAvatar=4&PlayerStarCount=30&PlayerLevelCount=12", "Player does not exist"),
        ("new/updateplayerlocation.php", "PlayerID={A}&PlayerCountry=Peru&PlayerState=Ica&PlayerCity=Pisco&PlayerCountryVisibility=1", "Successful"),
        ("new/getplayer.php", "PlayerID={A}", "{A}|--|--|Ada L|--|--|4|--|--|acc|--|--|30|--|--|12|--|--|0|--|--|Peru"),
        ("new/updateplayergoldcoincount.php", "PlayerID={A}&PlayerGoldCoinCount=250", "Successful"),
        ("new/updateadblockuser.php", "PlayerID={A}&AdBlockUser=0", "Successful"),

        ("new/checkplayerdeviceid.php", "DeviceID=phone", "ID Does Not Exist"),
        ("new/addplayerdeviceid.php", "PlayerID={A}&DeviceID=phone", "Successful"),
        ("new/addplayerdeviceid.php", "PlayerID={A}&DeviceID=phone", "Successful"),
        ("new/addplayerdeviceid.php", "PlayerID={B}&DeviceID=phone", "ERROR"),
        ("new/checkplayerdeviceid.php", "DeviceID=phone", "{A}"),

        ("new/getfriends.php", "PlayerID={A}", "You Have No Friends"),
        ("new/addfriend.php", "PlayerID={A}&FriendPlayerID=1", "Enter valid Friend Player ID"),
        ("new/addfriend.php", "PlayerID={A}&FriendPlayerID={A}", "Enter valid Friend Player ID"),
        ("new/addfriend.php", "PlayerID={A}&FriendPlayerID={B}", "Added Friend"),
        ("new/addfriend.php", "PlayerID={B}&FriendPlayerID={A}", "Already Friends"),
        ("new/getfriends.php", "PlayerID={B}", "{A}|--|--|Ada L|--|--|4|--|--|acc|--|--|30|--|--|12|--|--|Peru|--|--|Ica|--|--|Pisco"),

        ("new/addfriendrequest.php", "FriendRequestID=r1&PlayerID={A}&FriendPlayerID={C}&RequestStatus=Pending", "Added Friend Request"),
        ("new/addfriendrequest.php", "FriendRequestID=r9&PlayerID={A}&FriendPlayerID=1&RequestStatus=Pending", "Player does not exist"),
        ("new/getfriendrequest.php", "PlayerID={A}", "{C}|--|--|Pending"),
        ("new/getfriendrequest.php", "PlayerID={C}", ""),
        ("new/updatefriendrequest.php", "FriendRequestID=r1&PlayerID={A}&FriendPlayerID={C}&RequestStatus=Rejected", "Successful"),
        ("new/getfriendrequest.php", "PlayerID={A}", "{C}|--|--|Rejected"),

        ("new/findplayer.php", "PlayerUserName=ada&SearchIndex=0&PlayerCountry=&PlayerState=&PlayerCity=",
            "{A}|--|--|Ada L|--|--|4|--|--|acc|--|--|30|--|--|12|--|--|Peru|--|--|Ica|--|--|Pisco"),
        ("new/findplayer.php", "PlayerUserName=ada&SearchIndex=1&PlayerCountry=Chile&PlayerState=&PlayerCity=", "Player does not exist"),
        ("new/findplayer.php", "PlayerUserName=ada&SearchIndex=7&PlayerCountry=&PlayerState=&PlayerCity=", "ERROR"),
        ("new/findfriends.php", "PlayerID={C}&SearchIndex=2&PlayerCountry=Peru&PlayerState=Ica&PlayerCity=",
            "{A}|--|--|Ada L|--|--|4|--|--|acc|--|--|30|--|--|12|--|--|Peru|--|--|Ica|--|--|Pisco"),
        ("new/findfriends.php", "PlayerID={C}&SearchIndex=3&PlayerCountry=Peru&PlayerState=Ica&PlayerCity=Nazca", ""),
        ("new/findfriends.php", "PlayerID={C}&SearchIndex=3&PlayerCountry=Peru&PlayerState=Ica&PlayerCity=Pisco",
            "{A}|--|--|Ada L|--|--|4|--|--|acc|--|--|30|--|--|12|--|--|Peru|--|--|Ica|--|--|Pisco"),

        ("new/getplayerfriendrank.php", "PlayerID={B}&SearchBy=00&PlayerCountry=&PlayerState=&PlayerCity=", "2"),
        ("new/getallplayersfriendsrank.php", "PlayerID={B}&SearchBy=01&PlayerCountry=&PlayerState=&PlayerCity=",
            "{A}|--|--|Ada L|--|--|4|--|--|acc|--|--|30|--|--|12|--|--|1|--|--|Peru|--|--|Ica|--|--|Pisco"
            + "|---|---|{B}|--|--|Ben|--|--|0|--|--||--|--|0|--|--|0|--|--|2|--|--||--|--||--|--|"),
        ("new/getallplayersfriendsrank.php", "PlayerID={B}&SearchBy=90&PlayerCountry=&PlayerState=&PlayerCity=", "ERROR"),

        ("new/getchallengestatus.php", "PlayerID={A}", "No Data"),
        ("new/getchallenges.php", "PlayerID={A}", "No Challenge Records"),
        ("new/addchallenge.php", "ChallengeID=c1&PlayerID={B}&ChallengerID={A}&LevelNo=412&TargetName=The Mill Level 3&TargetTimer=83"
            + "&TargetType=Level&ChallengeDescription=Level Challenge&ChallengeStatus=Pending&TargetType=Level", "Successful"),
        ("new/getchallenges.php", "PlayerID={A}", "{B}|--|--|The Mill Level 3|--|--|83|--|--|Pending"),
        ("new/getchallenges.php", "PlayerID={B}", "No Challenge Records"),
        ("new/updatechallenge.php", "ChallengeID=c1&PlayerID={B}&ChallengerID={A}&LevelNo=412&ChallengeStatus=Defeat", "Successful"),
        ("new/getchallengestatus.php", "PlayerID={A}", "1|---|---|0"),
        ("new/getchallengestatus.php", "PlayerID={B}", "0|---|---|1"),
        ("new/getplayerchallengeclaimcount.php", "PlayerID={A}", "0"),
        ("new/updateplayerchallengeclaimcount.php", "PlayerID={A}&SetCount=Add", "Successful"),
        ("new/getplayerchallengeclaimcount.php", "PlayerID={A}", "1"),
        ("new/updateplayerchallengeclaimcount.php", "PlayerID={A}&SetCount=Reset", "Successful"),
        ("new/getplayerchallengeclaimcount.php", "PlayerID={A}", "0"),
        ("new/getplayerchallengeclaimcount.php", "PlayerID=1", "Player does not exist"),
        // Whoever missed the answer asks again: nothing is counted or paid twice.
        ("new/updateplayerchallengeclaimcount.php", "PlayerID={A}&SetCount=Add&ClaimID=c1", "Successful"),
        ("new/updateplayerchallengeclaimcount.php", "PlayerID={A}&SetCount=Add&ClaimID=c1", "Successful"),
        ("new/updateplayerchallengeclaimcount.php", "PlayerID={A}&SetCount=Add&ClaimID=c2", "Successful"),
        ("new/updateplayerchallengeclaimcount.php", "PlayerID={A}&SetCount=Reset&ClaimID=paid1", "Gave up 2"),
        ("new/updateplayerchallengeclaimcount.php", "PlayerID={A}&SetCount=Reset&ClaimID=paid1", "Gave up 2"),
        ("new/getplayerchallengeclaimcount.php", "PlayerID={A}", "0"),
        ("new/updateplayerchallengeclaimcount.php", "PlayerID={A}&SetCount=Reset&ClaimID=paid2", "Gave up 0"),
        ("new/updateplayerchallengeclaimcount.php", "PlayerID=1&SetCount=Reset&ClaimID=paid3", "Player does not exist"),

        ("new/getplayertokenid.php", "PlayerID=1", ""),
        ("new/adduser.php", "PlayerID={A}&TokenID=t0k3n", "Successful"),
        ("new/getplayertokenid.php", "PlayerID={A}", "t0k3n"),

        ("new/removefriend.php", "PlayerID={B}&FriendPlayerID={A}", "Successful"),
        ("new/getfriends.php", "PlayerID={A}", "You Have No Friends"),
    ];

    /// <summary>
    /// The searches for "ada" and for players in Ica expect {A} alone, although players of the
    /// other tests may already be in the store. A new test in this class must therefore not use a
    /// name containing "ada", nor place a visible player in Peru, and should leave the device
    /// "phone" to this one.
    /// </summary>
    [Fact]
    public async Task Every_request_is_answered_to_the_letter()
    {
        // The only one of the three with an account, which comes back as "acc" in the replies; the
        // row for {B} has an empty field there.
        var a = await server.Post("new/addplayer.php", ("PlayerUserID", "acc"), ("PlayerUserName", "Ada"));
        var (b, c) = (await server.AddPlayer("Ben"), await server.AddPlayer("Cleo"));
        // Used for both the form and the expected reply, so that both speak of the same players.
        string Fill(string text) => text.Replace("{A}", a).Replace("{B}", b).Replace("{C}", c);

        // Ids made of digits alone can't contain a separator, nor one of the placeholders that are
        // filled in after them.
        Assert.All([a, b, c], id => Assert.Matches("^[0-9]+$", id));
        // The claims show why the order counts. Adding c1 twice and c2 once makes 2, as a repeated
        // ClaimID isn't counted again. The reset paid1 answers "Gave up 2", and does so again when
        // repeated, although the count is 0 by then. The new reset paid2 finds nothing left and
        // answers "Gave up 0". Without a ClaimID both requests simply take effect and answer
        // "Successful".
        foreach (var (path, form, reply) in Conversation)
        {
            // Values are cut at & and = and not decoded, so the table can't use these signs inside
            // a value. An empty value stays as an empty text, and a field given twice, like
            // TargetType in the challenge, is sent twice.
            var fields = Fill(form).Split('&').Select(field => field.Split('=')).Select(field => (field[0], field[1]));
            // Path and form stand on both sides only so that a failure shows which line of the
            // table it was.
            Assert.Equal((path, form, Fill(reply)), (path, form, await server.Post(path, [.. fields])));
        }
    }

    [Fact]
    public async Task Five_hundred_new_friends_push_no_old_one_out()
    {
        var (player, old) = (await server.AddPlayer("Popular"), await server.AddPlayer("Zoe"));
        Task Befriend(string friend) => server.Post("new/addfriend.php", ("PlayerID", player), ("FriendPlayerID", friend));
        // Awaited before the others start, so that this friendship is certainly the oldest.
        await Befriend(old);
        // Each of the 500 tasks first makes a player and then befriends him, all at the same time,
        // so the new friendships come in no fixed order.
        await Task.WhenAll(Enumerable.Range(0, 500).Select(async _ => await Befriend(await server.AddPlayer(""))));
        var friends = (await server.Post("new/getfriends.php", ("PlayerID", player))).Split("|---|---|");
        // There are 501 friends but the reply holds 500 records, so one of the new ones is
        // missing. The old friend must be there, and he comes last.
        Assert.Equal((500, true), (friends.Length, friends[^1].StartsWith(old)));
    }

    [Fact]
    public async Task Who_tells_no_country_is_found_all_the_same()
    {
        var (seeker, found) = (await server.AddPlayer("Dora"), await server.AddPlayer("Emil"));
        // Index 0 searches without regard to the place, so the three empty fields exclude nobody.
        var reply = await server.Post("new/findfriends.php", ("PlayerID", seeker), ("SearchIndex", "0"), ("PlayerCountry", ""), ("PlayerState", ""), ("PlayerCity", ""));
        // A country that was never told is shown as "-" here, while state and city stay empty.
        // Other players may be in the reply as well, hence Contains and not Equal.
        Assert.Contains($"{found}|--|--|Emil|--|--|0|--|--||--|--|0|--|--|0|--|--|-|--|--||--|--|", reply);
    }

    [Fact]
    public async Task A_deleted_player_leaves_nothing_behind_but_his_number()
    {
        // The friend stays and is used afterwards to look for traces of the deleted one: in his
        // friends, his requests and their conversation.
        var (gone, friend) = (await server.AddPlayer("Gone"), await server.AddPlayer("Friend"));
        await server.Post("new/addplayerdeviceid.php", ("PlayerID", gone), ("DeviceID", "tablet"));
        await server.Post("new/addfriend.php", ("PlayerID", friend), ("FriendPlayerID", gone));
        await server.Post("new/addfriendrequest.php",
            ("FriendRequestID", "r2"), ("PlayerID", friend), ("FriendPlayerID", gone), ("RequestStatus", "Pending"));
        // The documents are tied to him only by their path: his id stands alone in the one, and as
        // the second half of a pair in the other. Both collections must be emptied by the
        // deletion.
        var gifts = $"ZaraVeduruz/{gone}/Sharing";
        var chat = $"ZadoVido/{friend}_{gone}/messages";
        await server.Http.PostAsync("documents/" + gifts, new StringContent("""{"value":5}"""));
        await server.Http.PostAsync("documents/" + chat, new StringContent("""{"message":"hello"}"""));

        Assert.Equal("Successful", await server.Post("new/deleteplayer.php", ("PlayerID", gone)));

        // The device is reported as unknown from now on. Still, a player added from it at the end
        // gets the old number back, so the tie between device and number is not wholly forgotten.
        Assert.Equal("ID Does Not Exist", await server.Post("new/checkplayerdeviceid.php", ("DeviceID", "tablet")));
        Assert.Equal("You Have No Friends", await server.Post("new/getfriends.php", ("PlayerID", friend)));
        Assert.Equal("", await server.Post("new/getfriendrequest.php", ("PlayerID", friend)));
        Assert.Empty(await server.Documents(gifts));
        Assert.Empty(await server.Documents(chat));
        // A repeated deletion is answered like the first, so a client that missed the answer can
        // simply ask again.
        Assert.Equal("Successful", await server.Post("new/deleteplayer.php", ("PlayerID", gone)));

        // Anybody can have him deleted; whoever comes from his device is himself again.
        Assert.Equal(gone, await server.Post("new/addplayer.php", ("PlayerUserName", "Gone"), ("DeviceID", "tablet")));
    }

    [Fact]
    public async Task Who_hides_his_country_is_placed_nowhere_but_in_his_own_eyes()
    {
        var (shy, other) = (await server.AddPlayer("Shy"), await server.AddPlayer("Other"));
        // Both live in the same place and differ only in the visibility, so a difference in the
        // ranks can come from nothing else.
        foreach (var (id, shown) in new[] { (shy, "0"), (other, "1") })
        {
            await server.Post("new/updateplayerlocation.php",
                ("PlayerID", id), ("PlayerCountry", "Malta"), ("PlayerState", "Gozo"), ("PlayerCity", "Xagħra"), ("PlayerCountryVisibility", shown));
        }
        // Asks for the ranking within Malta as seen by the given player; who asks decides whether
        // the shy one is in it.
        Task<string> Ranks(string id) => server.Post("new/getallplayersfriendsrank.php",
            ("PlayerID", id), ("SearchBy", "10"), ("PlayerCountry", "Malta"), ("PlayerState", ""), ("PlayerCity", ""));

        // The country is the last field of this reply, so ending in a separator means that it is
        // empty.
        Assert.EndsWith("|--|--|", await server.Post("new/getplayer.php", ("PlayerID", shy)));
        Assert.DoesNotContain(shy, await Ranks(other));
        // He is left out for the other player but finds himself in the ranking of his own country.
        Assert.Contains(shy, await Ranks(shy));
    }

    [Fact]
    public async Task Who_has_not_said_his_name_yet_has_a_rank_and_is_listed()
    {
        // A name of this form is what a player has before he chooses one, and it must not keep him
        // out of the ranking.
        var unnamed = await server.AddPlayer("Player 123456");
        Task<string> Ask(string script) => server.Post($"new/{script}.php", ("PlayerID", unnamed), ("SearchBy", "00"), ("PlayerCountry", ""), ("PlayerState", ""), ("PlayerCity", ""));

        // An error would come as words, on which int.Parse throws, so this checks for a number as
        // well as for its being above zero.
        Assert.True(int.Parse(await Ask("getplayerfriendrank")) > 0);
        Assert.Contains(unnamed, await Ask("getallplayersfriendsrank"));
    }

    [Fact]
    public async Task A_chapters_average_skips_those_who_have_not_rated_it()
    {
        // A 0 stands for no rating. The average is (2 + 5) / 2 = 3.5; with the third player
        // counted in it would be 7 / 3, about 2.33.
        foreach (var (name, stars) in new[] { ("One", '2'), ("Two", '5'), ("Three", '0') })
        {
            // One digit for each chapter, 7 + 1 + 42 = 50 in all. The digit of chapter 7 has seven
            // others before it, so positions are counted from zero.
            var ratings = new string('0', 7) + stars + new string('0', 42);
            await server.Post("chapter_rating/submit_chapter_rating1_50.php",
                ("user_id", await server.AddPlayer(name)), ("chapter_id", "7"), ("ratings", ratings));
        }
        Assert.Equal("""{"average":3.5}""", await server.Http.GetStringAsync("chapter_rating/get_avg_chapter_rating.php?chapter_id=7"));
        // Only zeros were sent for this chapter. With nobody to divide by, the answer is 0 and not
        // an error.
        Assert.Equal("""{"average":0}""", await server.Http.GetStringAsync("chapter_rating/get_avg_chapter_rating.php?chapter_id=8"));
    }

    [Fact]
    public async Task An_invitation_opened_in_the_browser_reaches_the_game_once()
    {
        // %26 is an encoded &, so the invitation is "abc&def" as a whole; a bare & would end the
        // value after "abc".
        await server.Http.GetStringAsync("Referral/track_referral.php?invite=abc%26def");
        Assert.Equal("""{"invite":"abc&def"}""", await server.Http.GetStringAsync("Referral/get_referral.php?os=unKnown"));
        // The first request has taken the invitation away, and the second gets an empty text in
        // the same form of answer.
        Assert.Equal("""{"invite":""}""", await server.Http.GetStringAsync("Referral/get_referral.php?os=unKnown"));
    }
}
