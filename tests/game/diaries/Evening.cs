using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Zeza.Tests;

/// <summary>The whole game with a server of its own, where all goes as it did the last time: clocks stand still, lots fall the same way, and no frame passes while the game waits for an answer.</summary>
sealed class Evening : IDisposable
{
    /// <summary>Those that are out. They are as empty as most levels.</summary>
    static readonly string[] MiniGames = ["P2", "P5", "P6", "P15_Init"];

    readonly string folder = Directory.CreateTempSubdirectory("zeza-evening-").FullName;
    readonly string content, games;
    readonly string[] players;
    readonly ZezaServer server;
    DateTime now = new(2030, 3, 14, 19, 30, 0, DateTimeKind.Utc);

    /// <param name="players">Those who take turns, the first one first. They are asked for their names, and for nothing else; if nobody is named, somebody plays who has never been here.</param>
    public Evening(Depot depot, params string[] players)
    {
        server = Task.Run(() => ZezaServer.Start(new ServerOptions { DataFolder = Path.Combine(folder, "server"), ContentFolders = [depot.Bundles, new StageOptions().ContentFolder] })).Result;
        (content, this.players, Exchange) = (depot.Content, players, new Exchange(server.Address));
        games = Directory.CreateDirectory(Path.Combine(folder, "games")).FullName;
        foreach (string game in MiniGames) File.WriteAllText(Path.Combine(games, $"Zeza_EarnedCoins_{game}.scene"), "<scene/>");
        Begin(players.FirstOrDefault("player"));
    }

    public Stage Stage { get; private set; } = null!;

    public Exchange Exchange { get; }

    /// <param name="steps">
    /// What the player does; "restart" kills the game and starts it again, "tomorrow" a day later, and "NAME comes" that of another player;
    /// "finish SECONDS" ends a level, "offline" and "online" cut and mend the line, and "has FIELD NUMBER" changes his record.
    /// </param>
    public void Do(string steps)
    {
        Stage.Chance = new Random(1); // lest a lot more in one step changes all that come after it
        switch (steps.Split(' '))
        {
            case ["restart"]: Restart(Path.GetFileName(Stage.Options.DataFolder)); break;
            case [var player, "comes"]:
                Restart(player);
                new Steps(new Headless(Stage)).Do("tap splash; wait 10");
                break;
            case ["finish", .. var seconds]: Finish(seconds); break;
            case ["tomorrow"]:
                now += TimeSpan.FromDays(1);
                Restart(Path.GetFileName(Stage.Options.DataFolder));
                break;
            case ["offline"]: Stage.Device.Offline = true; break;
            case ["online"]: Stage.Device.Offline = false; break;
            case ["has", var field, var value]: Give(field, int.Parse(value)); break;
            default: new Steps(new Headless(Stage)).Do(steps); break;
        }
    }

    void Give(string field, int count)
    {
        var data = DataManager.Instance;
        (typeof(GameData).GetField(field) ?? throw new StepException($"there is no {field}")).SetValue(data.gameData, count);
        data.SaveGameData();
        data.InvokeUIUpdate();
        new Headless(Stage).Frame();
    }

    void Finish(string[] seconds)
    {
        var shell = Stage.Find.First<GameManager>() ?? throw new StepException("no level is open");
        if (seconds is [var time]) Stage.Find.First<Zeza_Common.TimerManager>()!.Timer = int.Parse(time);
        Stage.Post(shell.SkipLevel);
        var player = new Headless(Stage);
        player.Until(() => Stage.Scenes.Main!.Name == UtilityData.congratulationPage);
        player.Play(5);
    }

    // What one has copied another can paste.
    void Restart(string player)
    {
        string copied = Stage.Device.Clipboard;
        Stage.Kill();
        Begin(player);
        Stage.Device.Clipboard = copied;
    }

    void Begin(string player)
    {
        string own = Path.Combine(folder, player);
        bool isNew = !Directory.Exists(own);
        if (isNew) Prepare(own, Array.IndexOf(players, player));
        Stage = Game.Begin(new StageOptions { Headless = true, Language = "en", DataFolder = own, ContentFolder = content });
        Stage.Content.AddFolder(games);
        server.Clock.StandsAt = now;
        (DeviceClock.StandsAt, Stage.Chance, Stage.Device.Carrier) = (now, new Random(1), new HttpMessageInvoker(Exchange, disposeHandler: false));
        Stage.Onlooker = () =>
        {
            Stage.Frame();
            do SpinWait.SpinUntil(() => !Stage.Scenes.IsReading && !Stage.IsWaiting);
            while (Exchange.Tell());
        };
        bool isPrepared = isNew && players.Contains(player);
        if (isPrepared) UtilityData.UnaskedPosters = false;
        new Headless(Stage).Open(Game.FirstScene);
        if (isPrepared) LetNothingWait(player);
    }

    // Links name the device that they come from.
    void Prepare(string own, int number)
    {
        Directory.CreateDirectory(own);
        File.WriteAllText(Path.Combine(own, "settings.json"), $$"""
            { "server": "{{server.Address}}", "place": { "country": "Germany", "regionName": "Holstein", "city": "Lübeck" } }
            """);
        if (number >= 0) File.WriteAllText(Path.Combine(own, "device"), new string((char)('a' + number), 32));
    }

    static void LetNothingWait(string name)
    {
        var data = DataManager.Instance;
        MenuRun.LetNothingWait(data.gameData);
        data.userData.PlayerUserName = name;
        (data.gameData.GoldCoinCount, data.gameData.SilverCoinCount, data.gameData.KeyCount) = (50, 40, 5);
        data.SaveGameData();
    }

    public void Dispose()
    {
        Stage.Kill();
        Task.Run(async () => await server.DisposeAsync()).Wait();
        Directory.Delete(folder, recursive: true);
    }
}
