/*
 * Plays the friends' chat end to end against the shared Depot, with a Neighbour for each player. A
 * test starts the game for one or more of them and drives it by taps, keys and typed text, while
 * messages of friends whose game isn't running are written straight into the cloud collection that
 * Talk names. Results are read from the screen by element path, from ChatManager's histories and
 * from the documents left in the cloud. Messages travel asynchronously, so an Until wait comes
 * before a plain Assert. Start on a neighbour that already runs is a restart, which shows what the
 * device has kept. Two tests work without neighbours, on Message and NewContainer directly.
 */
using System.Globalization;
using Orun_Plix;

namespace Zeza.Tests;

/// <summary>
/// xUnit runs the classes of one collection one after the other. The tests rely on that, since they
/// reach the running game through static members such as ChatManager.Instance and LoggedErrors.
/// </summary>
[Collection(nameof(Depot))]
public class ChatTests(Depot depot)
{
    /// <summary>
    /// Mixed joins right-to-left text, Japanese, an emoji that takes two chars and markup. Tests
    /// compare it unchanged with the bubble's text, so the tags have to come through as plain
    /// characters.
    /// </summary>
    const string Mixed = "مرحبا こんにちは 🐈 <b>bold</b>", Bubbles = "talk/t-text";

    /// <summary>
    /// The tests pass the two players in either order and expect the same collection, so they
    /// depend on GetChatId giving one id for both orders.
    /// </summary>
    static string Talk(Neighbour one, Neighbour other) => $"ZadoVido/{ChatManager.GetChatId(one.Id, other.Id)}/messages";

    /// <summary>
    /// Puts a message into the cloud as if the writer had sent it, without running the writer's
    /// game. The text goes into the JSON as it is, so it must hold no quotes, backslashes or line
    /// breaks. The empty seenBy means that nobody has read it yet, not even the writer.
    /// </summary>
    static void Hear(Neighbour reader, Neighbour writer, string text) => reader.Receive(Talk(reader, writer),
        $$"""{ "message": "{{text}}", "senderId": "{{writer.Id}}", "timestamp": { "$time": "now" }, "seenBy": {} }""");

    /// <summary>
    /// Follows two messages through their life: they wait in the cloud until both ids are in
    /// seenBy, are then removed there, and live on in the history of each device.
    /// </summary>
    [Fact]
    public void What_both_have_read_leaves_the_cloud_and_stays_on_both_devices()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        ada.Start().Tap("go-chat");
        ada.Until("silence");
        ada.Stage.Device.Clipboard = Mixed;
        // The second Enter meets an empty field and must send nothing, which is why one "Hello" is
        // expected.
        ada.Do("type Hello; key enter; key enter");
        ada.UntilRead(Bubbles, "Hello");
        ada.Do("key paste; key enter");
        ada.UntilRead(Bubbles, "Hello", Mixed);
        ada.UntilCloudHolds(Talk(ada, bruno), 2);
        // TrueForAll also holds for an empty list, so the wait for two documents has to come
        // first. Here they carry the id of ada, their writer, while bruno hasn't started yet.
        ada.Until(() => ada.Await(() => CloudDocuments.ReadAll(Talk(ada, bruno))).TrueForAll(message => message.Data["seenBy"]![ada.Id] is not null));

        bruno.Start().UntilRead("go-chat/t-badge", "1");
        bruno.Tap("go-chat");
        bruno.UntilRead(Bubbles, "Hello", Mixed);
        // Bruno was the last who had to read them, so his reading empties the collection.
        bruno.UntilCloudHolds(Talk(ada, bruno), 0);
        bruno.Do("wait 0.4; key back; wait 0.4; hidden chat; hidden go-chat/badge");
        // The cloud holds nothing more of this talk, so after these restarts the texts can come
        // from nowhere but the devices.
        foreach (var reader in new[] { bruno, ada })
        {
            reader.Start().Tap("go-chat");
            reader.UntilRead(Bubbles, "Hello", Mixed);
        }
    }

    /// <summary>
    /// Cleo is no friend of bruno at first. Her early message must wait in the cloud and show up as
    /// soon as the request is accepted, without a restart.
    /// </summary>
    [Fact]
    public void A_new_friend_is_heard_at_once_and_a_deleted_message_never_comes_back()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var cleo = new Neighbour(depot, "Cleo");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Start().Tap("go-chat");
        Hear(bruno, cleo, "Early");
        bruno.Await(() => bruno.Data.AcceptFriendRequestToDB(cleo.Id, bruno.Id));
        bruno.UntilRead("sockets/t-badge", "1");
        Assert.Equal(["Cleo", "Ada"], bruno.Read("sockets/t-name"));
        // The search ignores case and looks inside the name: "LE" finds Cleo but not Ada. The
        // button that clears it is hidden until something is typed.
        bruno.Do("wait 0.4; hidden chat/clear; tap chat/search; type LE; see chat/clear");
        bruno.UntilRead("sockets/t-name", "Cleo");
        bruno.Do("tap \"Friend Cleo\"");
        Hear(bruno, cleo, "Late");
        bruno.UntilRead(Bubbles, "Early", "Late");
        bruno.Tap("bin");
        bruno.Do("tap talk/delete; tap talk/delete; wait 0.4"); // the second half of a double tap deletes no other one
        // Which of the two messages was deleted doesn't matter here. The one that remains is kept
        // and compared after the restart.
        var left = Assert.Single(bruno.Read(Bubbles));

        bruno.Start().Tap("go-chat");
        bruno.Do("tap \"Friend Cleo\"");
        // The Assert below doesn't wait, so the talk with Cleo has to be known to ChatManager
        // before the bubbles are read.
        bruno.Until(() => ChatManager.Instance!.lastMessageTime.ContainsKey(cleo.Id));
        Assert.Equal([left], bruno.Read(Bubbles));
    }

    /// <summary>
    /// Messages written offline show at once with IsWaiting set, are kept over the restart and then
    /// reach the cloud once each.
    /// </summary>
    [Fact]
    public void A_message_without_a_line_stays_grey_in_the_talk_and_goes_after_a_restart()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Start().Tap("go-chat");
        bruno.Until("silence");
        LoggedErrors.Allow("DEV : ");
        bruno.Stage.Device.Offline = true;
        bruno.Do("type Hello; key enter; type Again; key enter; wait 0.5");
        Assert.Equal(["Hello", "Again"], bruno.Read(Bubbles));
        Assert.All(bruno.Stage.Find.All<MessagePresenter>(), bubble => Assert.True(bubble.Message!.IsWaiting));
        // Offline was set on the device of the run that ends here. Nothing sets it back, yet the
        // two documents expected below show that the new run has a connection.
        bruno.Start().Tap("go-chat");
        // Exactly two: a message that was kept as unsent and then comes back from the cloud must
        // not stand in the history twice.
        bruno.Until(() => ChatManager.Instance!.HistoryOf(ada.Id).messages.Count == 2);
        bruno.UntilRead(Bubbles, "Hello", "Again");
        Assert.All(bruno.Stage.Find.All<MessagePresenter>(), bubble => Assert.False(bubble.Message!.IsWaiting));
        bruno.UntilCloudHolds(Talk(ada, bruno), 2);
    }

    /// <summary>
    /// A message counts as seen when the cloud has the reader's id in seenBy, not when its bubble
    /// was shown.
    /// </summary>
    [Fact]
    public void What_was_read_without_a_line_counts_as_unseen_until_the_cloud_knows_of_it()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var cleo = new Neighbour(depot, "Cleo");
        using var bruno = new Neighbour(depot, "Bruno", ada, cleo);
        Hear(bruno, cleo, "Hello?");
        bruno.Start().Tap("go-chat");
        bruno.UntilRead("sockets/t-badge", "1");
        foreach (var failure in new[] { "DEV : ", "Marking messages" }) LoggedErrors.Allow(failure);
        bruno.Stage.Device.Offline = true;
        // The talk opens from what was loaded before the line was cut. Marking it as seen fails,
        // so the badge has to stay at 1.
        bruno.Do("tap \"Friend Cleo\"; wait 1");
        Assert.Equal(["Hello?"], bruno.Read(Bubbles));
        Assert.Equal(["1"], bruno.Read("sockets/t-badge"));
        bruno.Stage.Device.Offline = false;
        // Choosing the same friend again, now with a connection, makes up for the marking that
        // failed.
        bruno.Do("tap \"Friend Cleo\"");
        bruno.UntilGone("sockets/t-badge");
        bruno.Until(() => bruno.Await(() => CloudDocuments.ReadAll(Talk(bruno, cleo))).TrueForAll(message => message.Data["seenBy"]![bruno.Id] is not null));
    }

    [Fact]
    public void The_recent_partners_stay_below_the_others_and_a_search_looks_through_all()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var cleo = new Neighbour(depot, "Cleo");
        using var dora = new Neighbour(depot, "Dora");
        using var bruno = new Neighbour(depot, "Bruno", ada, cleo, dora);
        // Set before the chat is opened, so that it opens with these two and leaves out Ada, who
        // is a friend but no recent partner.
        bruno.Start().Data.chatData.RecentFriends = [cleo.Id, dora.Id];
        bruno.Tap("go-chat");
        bruno.UntilRead("sockets/t-name", "Cleo", "Dora");
        // "A" is in Ada and at the end of Dora, but not in Cleo. Finding Ada proves that the
        // search isn't limited to the recent partners.
        bruno.Do("tap chat/search; type A; wait 0.2; see chat/recent-on");
        Assert.Equal(["Ada", "Dora"], bruno.Read("sockets/t-name"));
        bruno.Do("tap chat/clear; wait 0.2");
        Assert.Equal(["Ada", "Cleo", "Dora"], bruno.Read("sockets/t-name"));
        bruno.Do("tap \"Friend Ada\"; type Hello; key enter");
        // Writing to Ada moves her id to the front of RecentFriends, so the list of recent
        // partners is expected to begin with her.
        bruno.Until(() => bruno.Data.chatData.RecentFriends[0] == ada.Id);
        bruno.Do("tap chat/recent; wait 0.2");
        Assert.Equal(["Ada", "Cleo", "Dora"], bruno.Read("sockets/t-name"));
    }

    /// <summary>
    /// Cleo has written, but the chat must open on Ada, the first in the list. Cleo's badge stays
    /// lit, since her talk hasn't been opened.
    /// </summary>
    [Fact]
    public void The_chat_opens_on_the_first_friend_whoever_has_written()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var cleo = new Neighbour(depot, "Cleo");
        using var dora = new Neighbour(depot, "Dora");
        using var bruno = new Neighbour(depot, "Bruno", ada, cleo, dora);
        Hear(bruno, cleo, "Hello?");
        bruno.Start().UntilRead("go-chat/t-badge", "1");
        bruno.Tap("go-chat");
        bruno.UntilRead("chat/t-who", "Ada");
        bruno.UntilRead("sockets/t-badge", "1");
        bruno.Do("tap \"Friend Cleo\"");
        bruno.UntilRead(Bubbles, "Hello?");

        // What he reads at once lights no badge.
        bruno.UntilGone("sockets/t-badge");
        Hear(bruno, cleo, "News");
        bool lit = false;
        // The badge is looked at on each pass and lit remembers even a short flash. A flash ends
        // the wait at once and fails the Assert. Otherwise the wait ends when the second bubble is
        // there and nothing of Cleo's counts as unseen.
        bruno.Until(() => (lit |= bruno.Sees("sockets/t-badge")) || bruno.Read(Bubbles).Length == 2 && ChatManager.Instance!.GetUnseenMessageCount(cleo.Id) == 0);
        Assert.False(lit);
    }

    /// <summary>
    /// 14:05 is told on the twelve-hour clock as 02:05, followed by the culture's own word for the
    /// afternoon.
    /// </summary>
    [Theory]
    [InlineData("en-US", "02:05 PM")]
    [InlineData("ja-JP", "02:05 午後")]
    [InlineData("ar-SA", "02:05 م")]
    public void Times_are_told_with_the_devices_own_words_for_the_half_of_the_day(string culture, string told)
    {
        // The culture belongs to the running thread, which may serve other tests later, so it is
        // put back even when the Assert fails.
        var own = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo(culture);
        try { Assert.Equal(told, Message.TimeOfDay(new DateTime(2030, 1, 1, 14, 5, 0))); }
        finally { CultureInfo.CurrentCulture = own; }
    }

    [Fact]
    public void The_head_of_a_talk_follows_a_friend_who_renames_himself_and_each_message_is_told()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        Hear(bruno, ada, "Hello?");
        var token = bruno.Start().Await(PushService.GetToken);
        // Sends one notification to bruno's device and returns when the relay holds none for his
        // token, so that the checks after it don't run before the delivery.
        void Push(string writer)
        {
            bruno.Await(() => PlayerDatabase.SendMessage(token, writer + " Sent a message", "Chat").Answer());
            bruno.UntilCloudHolds(Zeza.Server.PushRelay.MessagesOf(token), 0);
        }

        Push("Ada");
        bruno.UntilRead("message/t-sender", "Ada");
        bruno.Tap("go-chat");
        bruno.UntilRead("talk/t-writer", "Ada");
        // The first banner has to be gone, so that the one awaited at the end can only come from
        // the second push.
        bruno.UntilGone("message/banner");

        // The same PlayerID with a new name. Bruno's game isn't restarted, so the head and the
        // bubbles must change while the talk lies open.
        var renamed = new UserData { PlayerID = ada.Id, PlayerUserName = "Zoe", PlayerUserImage = 7 };
        bruno.Await(() => PlayerDatabase.UpdatePlayer(renamed).Answer());
        Push("Zoe");
        bruno.UntilRead("chat/t-who", "Zoe");
        bruno.UntilRead("talk/t-writer", "Zoe");
        bruno.UntilRead("message/t-sender", "Zoe"); // although he reads it
    }

    [Fact]
    public void No_accents_and_no_date_of_a_friends_game_can_spoil_a_talk()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        var culture = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = new CultureInfo("ar-SA"); // its calendar ends in 2077
            // The years 9999 and 2078 lie after the range of this culture's calendar and 0001 lies
            // before it. .NET throws when it formats such a date with that calendar.
            foreach (var year in new[] { "9999", "2078", "0001" })
                bruno.Receive(Talk(ada, bruno), $$"""
                    { "message": "e{{new string('\u0301', 999)}}", "senderId": "{{ada.Id}}", "timestamp": { "$time": "{{year}}-12-01T00:00:00Z" }, "seenBy": {} }
                    """);
            bruno.Start().Tap("go-chat");
            bruno.Until(() => bruno.Read(Bubbles).Length == 3);
            // Each message has 1000 characters, an e with 999 combining accents. What is shown has
            // 2 to 5, so one to four of the accents are left.
            Assert.All(bruno.Read(Bubbles), text => Assert.InRange(text.Length, 2, 5));
            Hear(bruno, ada, "News");
            // A message sent now must still be the last one, although another in the talk claims
            // to be from the year 9999.
            bruno.Until(() => bruno.Read(Bubbles) is [.., "News"]);
            bruno.Do("key back; wait 0.4; hidden chat");
            bruno.UntilGone("go-chat/badge");
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    [Fact]
    public void A_flood_of_long_messages_holds_up_no_other_talk()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var cleo = new Neighbour(depot, "Cleo");
        using var bruno = new Neighbour(depot, "Bruno", ada, cleo);
        // 300 of these make 18 million characters in Cleo's talk, which must not delay what Ada
        // writes or what bruno sends.
        var flood = $$"""{ "message": "{{new string('w', 60_000)}}", "senderId": "{{cleo.Id}}", "timestamp": { "$time": "now" }, "seenBy": {} }""";
        // Parsed anew for each document, since a JsonNode can have just one parent and can't be
        // put into several trees.
        bruno.Await(() => Task.WhenAll(Enumerable.Range(0, 300).Select(_ =>
            CloudDocuments.Add(Talk(cleo, bruno), System.Text.Json.Nodes.JsonNode.Parse(flood)!.AsObject()))));
        Hear(bruno, ada, "Hello");
        // The badge counts talks with something unseen, not messages: 301 are waiting here, from
        // two friends.
        bruno.Start().UntilRead("go-chat/t-badge", "2");
        bruno.Tap("go-chat");
        bruno.Do("wait 0.5; type Yes; key enter");
        bruno.UntilRead(Bubbles, "Hello", "Yes");
        // A message leaves UnsentMessages when it has been sent. The bubbles are read once more
        // after that, because this is when it could vanish or appear twice.
        bruno.Until(() => !bruno.Stage.Prefs.Text("UnsentMessages").Contains("Yes"));
        bruno.UntilRead(Bubbles, "Hello", "Yes");
    }

    [Fact]
    public void Whoever_writes_little_is_heard_though_others_pour_out_thousands_of_messages()
    {
        using var ada = new Neighbour(depot, "Ada");
        Neighbour[] loud = [new(depot, "Cleo"), new(depot, "Dora"), new(depot, "Emil")];
        using var bruno = new Neighbour(depot, "Bruno", [ada, .. loud]);
        using var http = new HttpClient { BaseAddress = depot.Server.Address };
        // 3 times 2000 documents, posted before Ada's single message, so hers is the latest of
        // 6001.
        bruno.Await(() => Task.WhenAll(loud.SelectMany(friend => Enumerable.Range(0, 2000).Select(_ =>
            http.PostAsync($"documents/{Talk(friend, bruno)}", new StringContent($$"""{ "message": "w", "senderId": "{{friend.Id}}", "timestamp": { "$time": "now" }, "seenBy": {} }"""))))));
        Hear(bruno, ada, "Hello");
        bruno.Start().Until(() => ChatManager.Instance!.GetUnseenMessageCount(ada.Id) == 1);
        Array.ForEach(loud, friend => friend.Dispose());
    }

    /// <summary>
    /// 52 friends with 200 messages each make 10,400. Each friend must be heard with at least 50,
    /// but one run must not take in the whole flood.
    /// </summary>
    [Fact]
    public void However_many_friends_pour_out_messages_each_is_heard_and_a_run_takes_in_only_so_much()
    {
        using var bruno = new Neighbour(depot, "Bruno");
        string[] crowd = bruno.Await(() => Task.WhenAll(Enumerable.Range(0, 52).Select(i => PlayerDatabase.AddPlayer("", $"Ann {i}").Answer())));
        using var http = new HttpClient(new SocketsHttpHandler { MaxConnectionsPerServer = 32 }) { BaseAddress = depot.Server.Address };
        bruno.Await(() => Task.WhenAll(crowd.Select(friend => PlayerDatabase.AddFriend(bruno.Id, friend).Answer())));
        bruno.Await(() => Task.WhenAll(crowd.SelectMany(friend => Enumerable.Range(0, 200).Select(_ =>
            http.PostAsync($"documents/ZadoVido/{ChatManager.GetChatId(friend, bruno.Id)}/messages",
                new StringContent($$"""{ "message": "w", "senderId": "{{friend}}", "timestamp": { "$time": "now" }, "seenBy": {} }"""))))));
        int Heard(string friend) => ChatManager.Instance!.HistoryOf(friend).messages.Count;
        bruno.Start().Until(() => crowd.All(friend => Heard(friend) >= 50));
        bruno.Do("wait 2");
        // The upper limit is 5000 + 50 * 52 = 7600: the bound for a run, and 50 more for each
        // friend. The two seconds before give a run that doesn't stop the time to go past it.
        Assert.InRange(crowd.Sum(Heard), 5000, 5000 + 50 * crowd.Length);
    }

    [Fact]
    public void A_long_talk_opens_at_its_end_and_leaves_a_reader_where_he_is()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        // Written into the device's history before the game starts. The texts have 0 to 120
        // letters, so the bubbles differ in height: number 299 gets 299 % 7 * 20 = 100 letters and
        // then its number, by which the end of the talk is recognised.
        new NewContainer(ChatManager.GetChatId(ada.Id, bruno.Id)).AddMessages([.. Enumerable.Range(0, 300).Select(number =>
            new Message($"m{number}", number % 3 == 0 ? ada.Id : bruno.Id,
                new string('w', number % 7 * 20) + number, new DateTime(2020, 1, 1).AddHours(number)))]);
        bruno.Start().Tap("go-chat");
        bruno.Until(() => bruno.Read(Bubbles) is [.., var last] && last.EndsWith("299"));
        bruno.Do("wait 0.4; wheel talk 40; wait 0.7; see chat/date; wait 1");
        var view = bruno.Stage.Find.First<MessageContainer>()!.List.View!;
        for (int notch = 0; notch < 8; notch++)
        {
            // Wherever the bubbles and their gaps have come to lie.
            float toEnd = view.Hidden.Y - view.Scrolled.Y;
            // Each notch must lead further from the end. A list that corrects its position when
            // bubbles of other heights come into view could jump back here.
            bruno.Do("wheel 300,0 1; wait 0.3");
            Assert.True(view.Hidden.Y - view.Scrolled.Y > toEnd);
        }
        var reading = bruno.Read(Bubbles);
        Hear(bruno, ada, "News");
        // Waits until the new message is in the history, since an unchanged view would prove
        // nothing before that.
        bruno.Until(() => ChatManager.Instance!.HistoryOf(ada.Id).messages.Count == 301);
        bruno.Do("wait 0.3");
        Assert.Equal(reading, bruno.Read(Bubbles));
    }

    [Fact]
    public void A_damaged_history_is_put_aside_and_one_that_cannot_be_written_is_not_given_up()
    {
        LoggedErrors.Expect("A chat can't be read");
        LoggedErrors.Expect("A chat can't be saved");
        using var run = new GameRun();
        var file = Path.Combine(run.DataFolder, "chatMessages1_2.json");
        // JSON that breaks off in the middle. The container must start all the same and put the
        // file aside under another name instead of writing over it.
        File.WriteAllText(file, "{ \"messages\": [");
        var history = new NewContainer("1_2");
        Assert.True(File.Exists(file + ".damaged1"));

        // A folder with the name of the file that is written first makes saving fail until it is
        // deleted again.
        Directory.CreateDirectory(file + ".new");
        Message late = new("b", "1", "late", new DateTime(2020, 1, 2)), early = new("a", "2", "early", new DateTime(2020, 1, 1));
        history.AddMessages([late]);
        Assert.False(history.IsKept(late));
        run.Play(0.5f);
        Directory.Delete(file + ".new");
        // "late" is already in memory but not on disk. Adding it again must save it and not skip
        // it as known.
        history.AddMessages([early, late]);
        Assert.True(history.IsKept(late));
        // A fresh container reads from the disk. It has each message once and in order of time,
        // although the later one was added first.
        Assert.Equal([("early", early.Time), ("late", late.Time)],
            new NewContainer("1_2").messages.Select(message => (message.Content, message.Time)));
    }
}
