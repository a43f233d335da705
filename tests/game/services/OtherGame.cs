using System.Diagnostics;
using System.Runtime.CompilerServices;
using Orun_Plix;

namespace Zeza.Tests;

/// <summary>A friend's game in a process of its own, which does what it is told.</summary>
sealed class OtherGame : IDisposable
{
    const string Folder = "ZEZA_FRIEND_IN";

    readonly Process game;

    /// <param name="dataFolder">Names the server in its settings.</param>
    public OtherGame(string dataFolder) => game = AnotherProcess.Start(Folder, dataFolder);

    /// <summary>Tells it to do something, and gives the answer's first line.</summary>
    public string Ask(string order)
    {
        game.StandardInput.WriteLine(order);
        return Hear();
    }

    public string Hear() => game.StandardOutput.ReadLineAsync().WaitAsync(TimeSpan.FromMinutes(1)).GetAwaiter().GetResult()!;

    public void Dispose()
    {
        game.Kill();
        game.Dispose();
    }

    // Only the process that is to play sees the folder.
    [ModuleInitializer]
    internal static void Play()
    {
        if (Environment.GetEnvironmentVariable(Folder) is not { } folder) return;
        using var run = new GameRun(folder);
        var order = Task.Run(Console.In.ReadLine);
        while (true)
        {
            if (order.IsCompleted)
            {
                var told = order.Result!.Split(' ', 2);
                run.Stage.Post(() => Obey(run.Data, told[0], told[1]));
                order = Task.Run(Console.In.ReadLine);
            }
            run.Stage.Frame();
            Thread.Sleep(5);
        }
    }

    static async void Obey(DataManager data, string order, string what)
    {
        switch (order)
        {
            case "register":
                data.userData.PlayerID = (await PlayerDatabase.AddPlayer("", what)).Text;
                Console.WriteLine(data.userData.PlayerID);
                break;
            case "befriend":
                await data.AcceptFriendRequestToDB(what, data.userData.PlayerID);
                await data.GetFriendsListFromDB();
                Console.WriteLine(string.Join(' ', ZezaUserProfileData.PlayerFriends.Keys));
                break;
            case "listen":
                CloudDocuments.Listen(what, documents => Console.WriteLine($"{documents.Count} {documents.LastOrDefault()?.Data["text"]}"));
                break;
        }
    }
}
