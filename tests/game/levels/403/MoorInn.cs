using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>"Breakfast at the Moor Inn" after its opening, and a player who has only the pointer.</summary>
public abstract class MoorInn : IDisposable
{
    readonly GameRun run = new();

    public void Dispose() => run.Dispose();

    /// <summary>Opens the level as it was left with these keys.</summary>
    protected void Resume(params string[] keys)
    {
        Open();
        foreach (string key in keys.Append("CarTextCompleted")) The<BaseLevelManager>().AddCustomStringToSaveData(key);
        Kill();
    }

    protected void Kill()
    {
        run.KillAndRestart();
        Open();
    }

    void Open()
    {
        run.Stage.Content.AddFolder(Path.Combine(run.Stage.Options.ContentFolder, "..", "drafts"));
        Do("open Zeza_403; wait 0.5");
    }

    protected void Do(string steps) => new Steps(new Headless(run.Stage)).Do(steps);

    protected T The<T>(string thing = "#hud") where T : Component => new Finder(run.Stage).Thing(thing).Get<T>()!;

    protected static bool IsSaved(string key) => BaseLevelManager.IsKeySaved(key);

    /// <summary>The lines that win a game.</summary>
    protected string[] Solution(string game) =>
    [
        .. File.ReadLines(Path.Combine(run.Stage.Content.FolderOf("Zeza_403")!, "solutions.steps"))
            .SkipWhile(line => line != $"game {game}").TakeWhile(line => line != "").Skip(2),
    ];
}
