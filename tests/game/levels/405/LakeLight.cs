using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The level "The Light That Looks Away", and a player who has only the pointer.</summary>
public abstract class LakeLight : IDisposable
{
    protected const int Foot = 0, KeepersRoom = 1, LampRoom = 2;

    readonly GameRun run = new();

    public void Dispose() => run.Dispose();

    protected BaseLevelManager Hub => The<BaseLevelManager>("#hud");

    /// <summary>Opens the level as it was left in a place after its opening, with these keys in its record.</summary>
    protected void Resume(int place, params string[] keys)
    {
        Open();
        foreach (string key in keys.Append("0 Started")) Hub.AddCustomStringToSaveData(key);
        SaveManager.LevelData.currentBGIndex = place;
        Hub.Save();
        Kill();
    }

    protected void Kill()
    {
        run.KillAndRestart();
        Open();
    }

    protected void Open()
    {
        run.Stage.Content.AddFolder(Path.Combine(run.Stage.Options.ContentFolder, "..", "drafts"));
        Do("open Zeza_405; wait 0.5");
    }

    protected void Do(string steps) => new Steps(new Headless(run.Stage)).Do(steps);

    protected T The<T>(string thing) where T : Component => new Finder(run.Stage).Thing(thing).Get<T>()!;

    protected static bool IsSaved(string key) => BaseLevelManager.IsKeySaved(key);
}
