using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Zeza.Tests;

/// <summary>The whole game with a server of its own, where all goes as it did the last time: clocks stand still, lots fall the same way, and no frame passes while the game waits for an answer.</summary>
sealed class Evening : IDisposable
{
    static readonly DateTime now = new(2030, 3, 14, 19, 30, 0, DateTimeKind.Utc);

    readonly string folder = Directory.CreateTempSubdirectory("zeza-evening-").FullName;
    readonly ZezaServer server;
    readonly StageOptions options;

    public Evening(Depot depot)
    {
        server = Task.Run(() => ZezaServer.Start(new ServerOptions { DataFolder = Path.Combine(folder, "server"), ContentFolders = [depot.Bundles, new StageOptions().ContentFolder] })).Result;
        server.Clock.StandsAt = now;
        options = new StageOptions { Headless = true, Language = "en", DataFolder = Path.Combine(folder, "player"), ContentFolder = depot.Content };
        Directory.CreateDirectory(options.DataFolder);
        File.WriteAllText(Path.Combine(options.DataFolder, "settings.json"), $$"""{ "server": "{{server.Address}}" }""");
        Begin();
    }

    public Stage Stage { get; private set; } = null!;

    /// <param name="steps">What the player does; a "restart" kills the game and starts it again, and "finish" ends a level.</param>
    public void Do(string steps)
    {
        Stage.Chance = new Random(1); // lest a lot more in one step changes all that come after it
        if (steps == "restart")
        {
            Stage.Dispose();
            Begin();
        }
        else if (steps == "finish")
        {
            var shell = Stage.Find.First<GameManager>()!;
            Stage.Post(shell.SkipLevel);
            new Steps(new Headless(Stage)).Do("wait claim; wait 3");
        }
        else new Steps(new Headless(Stage)).Do(steps);
    }

    void Begin()
    {
        Stage = Game.Begin(options);
        (DeviceClock.StandsAt, Stage.Chance) = (now, new Random(1));
        Stage.Onlooker = () =>
        {
            Stage.Frame();
            SpinWait.SpinUntil(() => !Stage.Scenes.IsReading && !Stage.IsWaiting);
        };
        new Headless(Stage).Open(Game.FirstScene);
    }

    public void Dispose()
    {
        Stage.Dispose();
        Task.Run(async () => await server.DisposeAsync()).Wait();
        Directory.Delete(folder, recursive: true);
    }
}
