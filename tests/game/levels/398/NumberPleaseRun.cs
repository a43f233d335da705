/*
 * Runs level 398 for tests, which steer it by steps and look things up by name. Stage, Hub and
 * Script are fetched at each use, so they follow the run through Reopen.
 */
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_398;

namespace Zeza.Tests;

/// <summary>"Number, Please" in the running game.</summary>
sealed class NumberPleaseRun : IDisposable
{
    readonly GameRun run = new();

    public NumberPleaseRun(bool pastOpening = true)
    {
        Open();
        // The opening is only hidden, not played, and Reopen doesn't hide it again.
        if (pastOpening) Thing("#opening").Hide();
    }

    public Stage Stage => run.Stage;
    public BaseLevelManager Hub => Stage.Find.First<BaseLevelManager>()!;
    public LevelManager_398 Script => Stage.Find.First<LevelManager_398>()!;

    public void Do(string steps) => new Steps(new Headless(Stage)).Do(steps);

    public SceneObject Thing(string name) => new Finder(Stage).Thing(name);

    /// <summary>Kills the game and opens the level again.</summary>
    public void Reopen()
    {
        run.KillAndRestart();
        Open();
    }

    void Open()
    {
        Stage.Content.AddFolder(Path.Combine(Stage.Options.ContentFolder, "..", "drafts"));
        Do("open Zeza_398; wait 0.2");
    }

    public void Dispose() => run.Dispose();
}
