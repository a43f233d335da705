using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Zeza.Tests;

public sealed class MessageTests(ServedGames served) : IClassFixture<ServedGames>
{
    static T Add<T>(GameRun run) where T : Component, new() => new SceneObject(run.Stage.Scenes.Lasting, typeof(T).Name).Add<T>();

    [Fact]
    public void A_message_reaches_a_friend_once()
    {
        using var run = new GameRun(null, served.Address);
        var banner = Add<DereDevuvaraDuziruz>(run);
        banner.InGameNotificationObject = new SceneObject(run.Stage.Scenes.Lasting, "banner") { Shown = false };
        banner.InGameNotificationSender = Add<Label>(run);
        run.Data.userData.PlayerID = run.PlayFor(async () => await PlayerDatabase.AddPlayer("", "Away")).Text;
        run.Data.InvokeUIUpdate();
        run.PlayUntil(() => run.Data.userData.IsPlayerAddedToDB);
        var device = run.Stage.Device;
        var ada = run.PlayFor(async () => await PlayerDatabase.AddPlayer("", "Ada")).Text;
        run.PlayFor(async () => await PlayerDatabase.AddFriend(ada, run.Data.userData.PlayerID));
        run.Data.userData.PlayerUserName = "Ada";
        run.Data.SendNotification(run.Data.userData.PlayerID, NotificationRequestType.FriendAdded);
        run.Data.SendNotification("", NotificationRequestType.FriendAdded);
        run.PlayUntil(() => device.Notes.Count > 0);
        Assert.Equal([("Zeza", "You have a new friend")], device.Notes);
        Assert.Equal(("FriendAdded", true, "Ada"), (UtilityData.NotificationType, banner.InGameNotificationObject.Shown, banner.InGameNotificationSender.Text));
        run.Play(6.1f);
        Assert.False(banner.InGameNotificationObject.Shown);

        var token = run.PlayFor(PushService.GetToken);
        run.PlayUntil(() => run.PlayFor(() => CloudDocuments.ReadAll($"Push/{token}/Messages")).Count == 0);
    }

    [Fact]
    public void Only_what_friends_tell_is_shown_in_the_games_own_words()
    {
        using var run = new GameRun(null, served.Address);
        ZezaUserProfileData.SetFriends([new PlayerProfile("1", "Ada")]);
        var messages = PushRelay.MessagesOf(run.PlayFor(PushService.GetToken));
        var sent = new List<(string, string)> { ("Nonsense", "Your friend Ada sent"), ("7", "Your friend Ada sent"), ("Chat", "Adam Sent a message") };
        foreach (var kind in Enum.GetNames<NotificationRequestType>()) sent.AddRange([(kind, "Your friend Ada <a href='x'>"), (kind, "Mallory is here")]);
        foreach (var (kind, body) in sent) run.PlayFor(() => CloudDocuments.Add(messages, new() { ["Type"] = kind, ["Body"] = body }));
        run.Do(() => Log.Watch(Add<DereDevuvaraDuziruz>(run).Begin(), "Messages"));
        for (int wish = 0; wish < 9; wish++) run.PlayFor(() => CloudDocuments.Add(messages, new() { ["Type"] = "FriendRequest", ["Body"] = "Mallory is here" }));
        int kinds = Enum.GetNames<NotificationRequestType>().Length;
        const int unknown = 2, wishes = 2; // a stranger may ask for friendship, but not for ever
        run.PlayUntil(() => run.Stage.Device.Notes.Count >= kinds + unknown + wishes);
        run.Play(6);
        Assert.Equal(kinds + unknown + wishes, run.Stage.Device.Notes.Count);
        Assert.Equal(["There is news from a friend", "There is news from a friend", "A friend asks you for help"], run.Stage.Device.Notes.Select(note => note.Text).Take(3));
    }

    [Fact]
    public void A_message_that_makes_no_sense_stops_none_behind_it()
    {
        using var run = new GameRun(null, served.Address);
        foreach (var message in (JsonObject[])[new() { ["Type"] = 7 }, new() { ["Type"] = "Chat", ["Body"] = "Hello" }])
            run.PlayFor(() => CloudDocuments.Add(PushRelay.MessagesOf("odd"), message));
        var heard = new List<PushMessage>();
        run.Stage.Post(() => PushService.Listen("odd", heard.Add));
        run.PlayUntil(() => heard.Count == 2);
        Assert.Equal(new PushMessage("Chat", "Hello"), heard[1]);
    }

    [Fact]
    public void Banners_come_one_after_the_other_in_real_time()
    {
        using var run = new GameRun();
        var banner = Add<DereDevuvaraDuziruz>(run);
        var (sign, label) = (new SceneObject(run.Stage.Scenes.Lasting, "banner"), Add<Label>(run));
        (banner.InGameNotificationObject, banner.InGameNotificationText, run.Stage.Time.Scale) = (sign, label, 0);
        foreach (var text in "gift chat chat challenge".Split(' ')) banner.SendCustomInGameNotification(text);
        var seen = new List<string>();
        for (run.Play(3); sign.Shown && seen.Count < 9; run.Play(6)) seen.Add(label.Text);
        Assert.Equal(["gift", "chat", "chat", "challenge"], seen);
    }

    [Fact]
    public void Gifts_wait_until_they_are_taken()
    {
        using var run = new GameRun(null, served.Address);
        var sharing = new SharingManager();
        var counts = new List<int>();
        run.Stage.Post(() => sharing.ListenToSharesCount("7", counts.Add));
        var loaded = run.PlayFor(async () =>
        {
            static SharingData Gift() => new() { value = 5, type = "Key", senderId = "3", senderName = "Grace" };
            await sharing.CreateShare("7", Gift());
            await sharing.CreateShare("7", Gift());
            await sharing.CreateRequest("7", Gift());
            return await sharing.LoadShares("7");
        });
        run.PlayUntil(() => counts.LastOrDefault() == 2);
        Assert.Equal((2, 5, "Key", "Grace"), (loaded.Count, loaded[0].value, loaded[0].type, loaded[0].senderName));
        run.Stage.Post(() => sharing.RemoveShare("7", loaded[0].SharingId));
        run.PlayUntil(() => counts.Last() == 1);
    }

    [Fact]
    public async Task A_listener_goes_on_when_the_server_is_back()
    {
        LoggedErrors.AllowOutage(); // what the start has asked may be under way when the server goes
        var options = new ServerOptions { DataFolder = Directory.CreateTempSubdirectory("zeza-gone-").FullName };
        var server = await ZezaServer.Start(options);
        using var run = new GameRun(null, server.Address);
        var (counts, log) = (new List<int>(), new ConcurrentQueue<string>());
        void Read(Log.Level level, string text) => log.Enqueue(text);
        Log.Written += Read;
        run.Stage.Post(() => CloudDocuments.Listen("Notes/1/Lines", lines => counts.Add(lines.Count)));
        run.PlayUntil(() => counts is [0]);

        await server.DisposeAsync();
        Assert.Throws<HttpRequestException>(() => run.PlayFor(() => CloudDocuments.Add("Notes/1/Lines", [])));
        run.PlayUntil(() => log.Any(text => text.Contains("listening again")));
        server = await ZezaServer.Start(options.At(server.Address));
        run.PlayFor(() => CloudDocuments.Add("Notes/1/Lines", []));
        run.PlayUntil(() => counts.Last() == 1);
        Log.Written -= Read;
        Assert.DoesNotContain(log, text => text.Contains(Word.In(server.Address)));

        await server.DisposeAsync();
        Directory.Delete(options.DataFolder, recursive: true);
    }

    [Fact]
    public void Who_brings_a_friend_gets_coins_for_him_once()
    {
        using var sender = new GameRun(null, served.Address);
        sender.Data.gameData.IsUserShareThroughLink = true;
        sender.Data.SaveGameData();
        sender.Play(0.1f);
        var sharer = sender.Stage.Device.Id;
        var token = DataManager.EncryptString(JsonSerializer.Serialize(new ReferralData { name = sharer }, RecordJson.Options), UtilityData.key, UtilityData.iv);
        sender.Stage.Dispose();

        for (var friend = 0; friend < 2; friend++)
        {
            using var run = new GameRun(null, served.Address, null, UtilityData.ReferralLink + token);
            Add<ReferralManager>(run);
            var credited = $$"""{"Coins":{{(friend + 1) * ReferralManager.giveCoin}}}""";
            run.PlayUntil(() => run.PlayFor(() => WebRequest.Get($"{served.Address}realtime/referrals/{sharer}").Answer()) == credited);
            run.KillAndRestart();
            Add<ReferralManager>(run);
            run.Play(0.2f);
        }

        foreach (var (friends, paid) in new[] { (2, false), (2, true), (1, true) })
        {
            sender.KillAndRestart();
            Add<ReferralManager>(sender);
            sender.PlayUntil(() => ReferralManager.OpenIntsallPopUp);
            Assert.Equal(friends * ReferralManager.giveCoin, UtilityData.REFERRAL_GIVE_COINS);
            if (!paid) continue;
            ReferralManager.OpenIntsallPopUp = false;
            sender.PlayFor(() => RealtimeValues.Add($"referrals/{sharer}/Coins", ReferralManager.giveCoin));
        }
    }

    [Fact]
    public void Ratings_of_chapters_come_together()
    {
        using var run = new GameRun(null, served.Address);
        foreach (var (name, stars) in new[] { ("Kind", '5'), ("Stern", '2') })
        {
            run.Data.userData.PlayerID = run.PlayFor(async () => await PlayerDatabase.AddPlayer("", name)).Text;
            run.Data.gameData.ratingValues.rating_1_50 = new string('0', 20) + stars + new string('0', 29);
            run.Data.gameData.CurrentLevelCategory = EnumLevelCategory.Zeza21;
            ChapterRatingManager.SubmitRating();
        }
        run.PlayUntil(() => Average() == 3.5f);

        float Average()
        {
            var average = -1f;
            ChapterRatingManager.FetchChapterRating(20, value => average = value);
            run.PlayUntil(() => average >= 0);
            return average;
        }
    }
}
