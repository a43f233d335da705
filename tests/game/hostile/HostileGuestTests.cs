using System.Collections.Concurrent;
using System.Net.Sockets;
using System.Text;
using Orun_Plix;
using Zeza.Engine;
using Zeza.Server;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>Somebody in the network who does what he can to a player whose game has the server: a stranger, and an invited guest.</summary>
[Collection(nameof(Depot))]
public sealed class HostileGuestTests(Depot depot)
{
    const string Lure = "<a href=\"http://evil.example/\">Your game is broken, click here</a>";

    [Fact]
    public void A_stranger_changes_nothing_fills_nothing_and_learns_nothing_and_friends_get_their_answers_meanwhile()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Start();
        string token = bruno.Await(PushService.GetToken), talk = $"ZadoVido/{ChatManager.GetChatId(ada.Id, bruno.Id)}/messages";
        using var friend = Stranger.Client(depot.Server.Address, 1);
        Assert.Contains("Ada", AskFriends());

        // He has listened for long, and knows all names, numbers and paths.
        var attack = Knock(
            ("POST", "new/deleteplayer.php", $"PlayerID={bruno.Id}"), ("POST", "new/getfriends.php", $"PlayerID={bruno.Id}"),
            ("POST", "fcmnot.php", $"TokenID={token}&Type=Chat&Body={Lure}"), ("POST", "documents/" + talk, $$"""{ "message": "{{new string('w', 60_000)}}" }"""),
            ("GET", "conversations/" + bruno.Id, ""), ("GET", "", ""), ("PUT", "games/saves/1/save", new string('x', 60_000)), ("PATCH", "realtime", """{ "a/b": 1 }"""));
        var answers = AskWhile(attack);
        using var pulse = new Pulse();
        pulse.Play(bruno.Stage, TimeSpan.FromSeconds(1), Task.WhenAll(attack, answers));
        pulse.AssertUnharmed();
        Assert.Equal(0, attack.Result);
        Assert.InRange(answers.Result, 10, int.MaxValue);
        Assert.Contains("Ada", AskFriends());
        Assert.Empty(bruno.Await(() => CloudDocuments.ReadAll(talk)));
        Assert.Empty(bruno.Stage.Device.Notes);

        string AskFriends()
        {
            using var form = new FormUrlEncodedContent([new("PlayerID", bruno.Id)]);
            return friend.PostAsync("new/getfriends.php", form).Result.Content.ReadAsStringAsync().Result;
        }
    }

    // Without the word or with another one, from many addresses, and often without saying anything. Gives how many answers he has heard.
    async Task<int> Knock(params (string Method, string Path, string Body)[] tries)
    {
        int heard = 0;
        var silent = new ConcurrentBag<Socket>();
        await Parallel.ForEachAsync(Enumerable.Range(0, 2000), new ParallelOptions { MaxDegreeOfParallelism = 32 }, async (i, _) =>
        {
            if (i % 4 == 0)
            {
                silent.Add(await Stranger.Connect(depot.Server.Address, 10 + i % 100));
                return;
            }
            using var stranger = Stranger.Client(new Uri(depot.Server.Address, i % 3 == 0 ? "/" : $"/{Word.New()}/"), 10 + i % 100);
            var (method, path, body) = tries[i % tries.Length];
            using var request = new HttpRequestMessage(new HttpMethod(method), path) { Content = new StringContent(body, Encoding.UTF8, "application/x-www-form-urlencoded") };
            try
            {
                using var answer = await stranger.SendAsync(request);
                Interlocked.Increment(ref heard);
            }
            catch (Exception e) when (e is HttpRequestException or SocketException) { }
        });
        foreach (var line in silent) line.Dispose();
        return heard;
    }

    // Each time on a new line.
    async Task<int> AskWhile(Task attack)
    {
        int answered = 0;
        for (; !attack.IsCompleted; answered++)
        {
            using var friend = Stranger.Client(depot.Server.Address, 1);
            (await friend.GetAsync("probe/ping")).EnsureSuccessStatusCode();
        }
        return answered;
    }

    [Fact]
    public void A_game_lives_through_whatever_an_invited_guest_sends()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Start();
        var token = bruno.Await(PushService.GetToken);
        using var pulse = new Pulse();

        // What came while he was away.
        bruno.Stage.Device.Offline = true;
        pulse.Play(bruno.Stage, TimeSpan.Zero, SendMessages(token, 1500));
        bruno.Stage.Device.Offline = false;
        pulse.Play(bruno.Stage, TimeSpan.FromSeconds(2));
        bruno.UntilCloudHolds(PushRelay.MessagesOf(token), 0);

        // And all at once while he plays.
        var talk = $"ZadoVido/{ChatManager.GetChatId(ada.Id, bruno.Id)}/messages";
        var held = new List<Socket>();
        var attack = Task.WhenAll(SendMessages(token, 200), HoldLines(held), FillLists(bruno.Id), FloodTalk(talk, ada.Id));
        pulse.Play(bruno.Stage, TimeSpan.FromSeconds(1));
        bruno.Do("tap go-chat");
        pulse.Play(bruno.Stage, TimeSpan.FromSeconds(2), attack);
        bruno.Do("key back; wait 0.5");
        pulse.AssertUnharmed();
        held.ForEach(socket => socket.Dispose());

        string[] ownWords = [.. LocalizationManager.DictionaryList.Values];
        Assert.All(bruno.Stage.Device.Notes, note => Assert.True(ownWords.Contains(note.Text) || note.Text.EndsWith("things have happened"), note.Text));
        int banners = (int)(bruno.Stage.Time.RealNow / 6);
        Assert.InRange(bruno.Stage.Device.Notes.Count, 0, 17 + banners); // those that wait for the banner, and those that it has shown
        Assert.Empty(bruno.Stage.Device.OpenedLinks);

        // A friend is still heard, once the flood has been told.
        bruno.Do("wait 45");
        int notes = bruno.Stage.Device.Notes.Count;
        bruno.Await(() => PlayerDatabase.SendMessage(token, "Your friend Ada sent a challenge. Lets beat them!.", "ChallengeFriends").Answer());
        bruno.Until(() => bruno.Stage.Device.Notes.Skip(notes).Any(note => note.Text == LocalizationManager.Localize("Zeza_C_B354")));
    }

    [Fact]
    public void Who_is_deleted_by_somebody_else_is_himself_again_at_his_next_start()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        using var guest = Stranger.Client(depot.Server.Address);
        string Ask(string path)
        {
            using var form = new FormUrlEncodedContent([new("PlayerID", bruno.Id)]);
            return guest.PostAsync(path, form).Result.Content.ReadAsStringAsync().Result;
        }
        Assert.Equal("Successful", Ask("new/deleteplayer.php"));
        bruno.Start();
        Assert.Equal(bruno.Id, bruno.Data.userData.PlayerID);
        Assert.Contains("Bruno", Ask("new/getplayer.php"));
    }

    [Fact]
    public void Whatever_is_given_to_a_player_takes_nothing_from_him()
    {
        using var ada = new Neighbour(depot, "Ada");
        using var bruno = new Neighbour(depot, "Bruno", ada);
        bruno.Receive($"ZaraVeduruz/{bruno.Id}/Sharing", $$"""{ "value": {{int.MaxValue}}, "type": "Key", "senderId": "{{ada.Id}}" }""");
        bruno.Await(() => PlayerDatabase.AddClaim(bruno.Id, "won").Answer());
        bruno.Start().Until("wins/claim");
        bruno.Stage.Device.Carrier = new HttpMessageInvoker(new Boaster());
        bruno.Do("wait 0.5");
        bruno.Tap("wins/claim");
        bruno.UntilGone("wins/cup");
        bruno.Stage.Device.Carrier = null;
        bruno.Tap("go-borrow gifts/key");
        bruno.Until(() => bruno.Record.KeyCount > 5);

        // Thanks for friends whom he has brought come by themselves.
        bruno.Await(() => Zeza.Engine.WebRequest.Patch($"{depot.Server.Address}realtime", $$"""{"referrals/{{bruno.Stage.Device.Id}}/Coins":{{uint.MaxValue}}}""").Answer());
        bruno.Record.IsUserShareThroughLink = true;
        foreach (var thing in Enum.GetValues<Currency>()) bruno.Record.Balance(thing) += 5; // small gains go on
        bruno.Data.SaveGameData();
        bruno.Do("wait 0.1");
        bruno.Start().Until("invitation/reward");
        bruno.Do("wait 0.1");

        bruno.Start();
        Assert.Equal((60 + 1000 * ReferralManager.giveCoin, Sense.Most, 15), (bruno.Record.GoldCoinCount, bruno.Record.KeyCount, bruno.Record.HintCount));
        Assert.InRange(bruno.Record.TotalStarCount, 1, Sense.Most);
    }

    /// <summary>Answers whatever is asked with the largest number.</summary>
    sealed class Boaster : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken ended) =>
            Task.FromResult(new HttpResponseMessage { Content = new StringContent($"{int.MaxValue}") });
    }

    // Who has shown the word may open many lines at once.
    async Task<HttpClient> Invited(int number = 0)
    {
        var guest = Stranger.Client(depot.Server.Address, number);
        (await guest.GetAsync("probe/ping")).EnsureSuccessStatusCode();
        return guest;
    }

    async Task SendMessages(string token, int count)
    {
        using var guest = await Invited();
        string[] kinds = [.. Enum.GetNames<NotificationRequestType>(), "Nonsense", "7"];
        await Parallel.ForEachAsync(Enumerable.Range(0, count), new ParallelOptions { MaxDegreeOfParallelism = 32 }, async (i, _) =>
        {
            string body = (i % 3) switch { 0 => Lure, 1 => $"Your friend Ada {Lure}", _ => new string('w', 500) };
            using var form = new FormUrlEncodedContent([new("TokenID", token), new("Type", kinds[i % kinds.Length]), new("Body", body)]);
            await guest.PostAsync("fcmnot.php", form);
        });
    }

    // Some say nothing, others ask and never read.
    async Task HoldLines(List<Socket> held)
    {
        using var guest = await Invited(1);
        await Task.WhenAll(Enumerable.Range(0, 100).Select(_ => Write(guest, "ZaraVeduruz/1/Requests", new string('b', 60_000))));
        for (int i = 0; i < 500; i++)
        {
            held.Add(await Stranger.Connect(depot.Server.Address, 1 + i % 2));
            if (i % 5 == 0 && held[^1].Connected)
                await held[^1].SendAsync(Encoding.ASCII.GetBytes($"GET {depot.Server.Address.AbsolutePath}documents/ZaraVeduruz/1/Requests{(i % 2 == 0 ? "?listen" : "")} HTTP/1.1\r\nHost: localhost\r\n\r\n"))
                    .ContinueWith(_ => { }); // he may have been shown the door
        }
    }

    async Task FillLists(string player)
    {
        using var guest = await Invited(7);
        string[] lists = ["ZezaFriendRequest/{0}/Requests", "ZaraVeduruz/{0}/Sharing", "ZaraVeduruz/{0}/Requests", "ZezaPlayerChallenges/{0}/Challenges"];
        await Task.WhenAll(Enumerable.Range(0, 700).Select(i => Write(guest, string.Format(lists[i % lists.Length], player), Lure + new string('x', 60_000))));
    }

    async Task FloodTalk(string talk, string writer)
    {
        using var guest = await Invited(8);
        string[] texts = [new string('w', 60_000), "e" + new string('\u0301', 999), new string('\u202e', 50)];
        await Task.WhenAll(Enumerable.Range(0, 150).Select(i => guest.PostAsync("documents/" + talk, new StringContent($$"""
            { "message": "{{texts[i % 3]}}", "senderId": "{{writer}}", "timestamp": { "$time": "{{(i % 2 == 0 ? "9999" : "2078")}}-12-01T00:00:00Z" }, "seenBy": {} }
            """))));
    }

    static Task<HttpResponseMessage> Write(HttpClient guest, string collection, string text) => guest.PostAsync("documents/" + collection, new StringContent($$"""
        { "senderName": {{System.Text.Json.JsonSerializer.Serialize(text)}}, "SenderPlayerID": "1", "RequestStatus": "Pending", "value": 2147483647, "type": "Key" }
        """));
}
