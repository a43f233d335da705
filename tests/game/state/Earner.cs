using System.Globalization;
using System.Runtime.CompilerServices;

namespace Zeza.Tests;

/// <summary>A game in a process of its own that earns a coin a frame and tells what its player sees, until it is killed.</summary>
static class Earner
{
    const string Folder = "ZEZA_EARN_IN";

    /// <summary>Plays until it has shown some more coins, kills the process at once, and gives the last number that it showed.</summary>
    public static int PlayAndKill(string dataFolder, int frames)
    {
        using var game = AnotherProcess.Start(Folder, dataFolder);
        var shown = 0;
        for (; frames > 0; frames--) shown = Read(game.StandardOutput.ReadLine(), shown);
        game.Kill();
        while (game.StandardOutput.ReadLine() is { } line) shown = Read(line, shown);
        return shown;
    }

    static int Read(string? line, int before) => int.TryParse(line, CultureInfo.InvariantCulture, out var coins) ? coins : before;

    // Only the process that is to play sees the folder.
    [ModuleInitializer]
    internal static void Play()
    {
        if (Environment.GetEnvironmentVariable(Folder) is not { } folder) return;
        using var run = new GameRun(folder);
        while (true)
        {
            run.Data.AddGoldCoinCount(1, -1);
            run.Stage.Frame(() =>
            {
                run.Stage.Files.Await(); // as the window does before it shows a picture
                Console.WriteLine(run.Data.GetGoldCoinCount());
            });
        }
    }
}
