using System.Net.Http.Json;
using Orun_Plix;
using Zeza.Engine;
using Zeza.Server;

namespace Zeza.Tests;

/// <summary>A server of one test's own, which can be stopped, and other players who speak to it as their games would.</summary>
sealed class Town : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zeza-town-").FullName;
    readonly HttpClient http = new();
    ZezaServer? server;

    public Town() => Start();

    public Uri Address { get; private set; } = null!;

    /// <summary>Where those come in who aren't at its computer.</summary>
    public Uri Door => server!.Addresses[1];

    public void Start()
    {
        var options = new ServerOptions { DataFolder = folder, ContentFolders = [new StageOptions().ContentFolder] };
        if (Address is not null) options = options.At(Address);
        server = Task.Run(() => ZezaServer.Start(options with { Urls = options.Urls + ";https://127.0.0.1:0" })).Result;
        Address = server.Address;
    }

    /// <summary>From now on the game may log whatever it fails to reach.</summary>
    public void Stop()
    {
        LoggedErrors.AllowOutage();
        Close();
    }

    void Close()
    {
        if (server is { } running) Task.Run(async () => await running.DisposeAsync()).Wait();
        server = null;
    }

    /// <summary>A real game in Lübeck, in its first menu.</summary>
    /// <param name="named">He has said how he is called, or taken what was offered.</param>
    public MenuRun Play(string? account = null, Action<GameData>? prepare = null, Wire? through = null, bool named = true) =>
        new MenuRun(through?.Address ?? Address, account, settings: """ "place": { "country": "Germany", "regionName": "Holstein", "city": "Lübeck" }, """)
            .Enter(record =>
            {
                (record.PlayerSessionCount, DataManager.Instance.userData.IsPlayerUserCreated) = (1, named);
                prepare?.Invoke(record);
            });

    public string Ask(string script, params (string Name, object Value)[] fields) => Task.Run(async () =>
    {
        var form = new FormUrlEncodedContent(fields.Select(field => KeyValuePair.Create(field.Name, $"{field.Value}")));
        return await (await http.PostAsync($"{Address}new/{script}.php", form)).Content.ReadAsStringAsync();
    }).Result;

    /// <param name="place">Country, state and city, with commas between.</param>
    public string Settle(string name, int stars = 0, string place = "Germany,Holstein,Lübeck", int face = 0)
    {
        string id = Ask("addplayer", ("PlayerUserID", ""), ("PlayerUserName", name));
        Ask("updateplayer", ("PlayerID", id), ("PlayerUserID", ""), ("PlayerUserName", name), ("PlayerAvatar", face),
            ("PlayerStarCount", stars), ("PlayerLevelCount", stars / 3));
        string[] at = place.Split(',');
        Ask("updateplayerlocation", ("PlayerID", id), ("PlayerCountry", at[0]), ("PlayerState", at[1]), ("PlayerCity", at[2]),
            ("PlayerCountryVisibility", 1));
        return id;
    }

    public void Befriend(string one, string other) => Ask("addfriend", ("PlayerID", one), ("FriendPlayerID", other));

    public void Request(string sender, string receiver) => Task.Run(() => http.PostAsync($"{Address}documents/ZezaFriendRequest/{receiver}/Requests",
        JsonContent.Create(new Dictionary<string, string> { ["SenderPlayerID"] = sender, ["RequestStatus"] = "Pending" }))).Wait();

    /// <summary>A player's record as others get it.</summary>
    public string[] Seen(string id) => PlayerDatabase.Fields(Ask("getplayer", ("PlayerID", id)));

    public void Dispose()
    {
        Close();
        http.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>What players do again and again on the pages of other players.</summary>
static class SocialSteps
{
    extension(MenuRun run)
    {
        public string Id => run.Data.userData.PlayerID;

        /// <summary>Taps a button of the desk, and waits for its page. Who has a name is registered before.</summary>
        public void Visit(string button, string page)
        {
            if (run.Data.userData.IsPlayerUserCreated) run.Until(() => run.Id != "" && !PlayerIdentity.IsFetchingPlayerInfo);
            run.Tap(button);
            run.Until(page);
            run.Do("wait 0.4");
        }

        public void UntilSent() => run.Stage.PlayUntilSent();

        public void UntilSaid(string key) => run.UntilText("word/t-text", key);

        public void UntilListed(string list, string names)
        {
            var players = run.Get<PlayerList>(list);
            run.Until(() => !players.Waiting.Shown && string.Join(' ', players.Shown.Select(player => player.Name)) == names);
        }

        public void Paste(string field, string text)
        {
            run.Stage.Device.Clipboard = text;
            run.Do($"tap {field}; key selectall; key paste; key enter");
        }
    }
}
