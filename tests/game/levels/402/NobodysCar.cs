using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The level "Nobody's Car" after its opening, and a player who has only the pointer.</summary>
public abstract class NobodysCar : IDisposable
{
    protected const int Yard = 0, Workshop = 1, Platform = 2, Inn = 3;

    readonly GameRun run = new();

    public void Dispose() => run.Dispose();

    protected BaseLevelManager Hub => The<BaseLevelManager>("#hud");

    /// <summary>Opens the level as it was left in a place, with these keys in its record.</summary>
    protected void Resume(int place, params string[] keys)
    {
        Open();
        foreach (string key in keys.Append("taskshowfun")) Hub.AddCustomStringToSaveData(key);
        SaveManager.LevelData.currentBGIndex = place;
        Hub.Save();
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
        Do("open Zeza_402; wait 0.5");
    }

    protected void Do(string steps) => new Steps(new Headless(run.Stage)).Do(steps);

    /// <summary>A drag that is over after three frames.</summary>
    protected void Flick(Vec from, Vec to)
    {
        var pointer = run.Stage.Pointer;
        foreach (var act in new Action[] { () => pointer.Press(from), () => pointer.Move(to), () => pointer.Release(to) })
        {
            act();
            run.Stage.Frame();
        }
    }

    protected T The<T>(string thing) where T : Component => new Finder(run.Stage).Thing(thing).Get<T>()!;

    protected static bool IsSaved(string key) => BaseLevelManager.IsKeySaved(key);
}
