using System.Runtime.CompilerServices;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>The game of a new player without any scene: only the records and what is known of them.</summary>
sealed class GameRun : IDisposable
{
    StageOptions options;

    /// <param name="server">The server it plays with; without one nothing is sent.</param>
    public GameRun(string? dataFolder = null, Uri? server = null, string? account = null, params string[] links)
    {
        DataFolder = dataFolder ?? Directory.CreateTempSubdirectory("zeza-game-").FullName;
        options = new StageOptions { Headless = true, DataFolder = DataFolder, Account = account, Arguments = links };
        if (server is not null) File.WriteAllText(Path.Combine(DataFolder, "settings.json"), $$"""{ "server": "{{server}}" }""");
        Begin();
    }

    public string DataFolder { get; }
    public Stage Stage { get; private set; } = null!;
    public DataManager Data { get; private set; } = null!;

    public void Play(float seconds) => new Headless(Stage).Play(seconds);

    public void PlayUntil(Func<bool> done, [CallerArgumentExpression(nameof(done))] string? what = null) => Stage.PlayUntil(done, what, rest: 10);

    /// <summary>Does something as the game does it: within a frame, so that all that follows from it stays on this thread.</summary>
    public void Do(Action action)
    {
        Stage.Post(action);
        Stage.Frame();
    }

    /// <summary>Plays until an answer has come.</summary>
    public T PlayFor<T>(Func<Task<T>> question, [CallerArgumentExpression(nameof(question))] string? what = null)
    {
        Task<T>? answer = null;
        Stage.Post(() => answer = question());
        PlayUntil(() => answer is { IsCompleted: true }, what);
        return answer!.GetAwaiter().GetResult();
    }

    /// <summary>Ends the game without a word to anybody, and starts it again for the same player.</summary>
    /// <param name="inFrame">What a test has done since the last frame counts as a whole frame, unless the end comes in the middle of it.</param>
    public void KillAndRestart(string? account = null, bool inFrame = false)
    {
        if (!inFrame) DueRecords.WriteAll();
        options = options with { Account = account ?? options.Account };
        Stage.Kill();
        Begin();
    }

    /// <summary>Ends the game as a player does, and starts it again.</summary>
    public void CloseAndRestart(Action? meanwhile = null)
    {
        Stage.Close();
        meanwhile?.Invoke();
        Begin();
    }

    void Begin()
    {
        Stage = new Stage(options);
        Data = new SceneObject(Stage.Scenes.Lasting, "data").Add<DataManager>();
    }

    public void Dispose()
    {
        Stage.Kill();
        Directory.Delete(DataFolder, recursive: true);
    }
}
