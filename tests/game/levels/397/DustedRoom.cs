using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_397;

namespace Zeza.Tests;

/// <summary>The second level with its real scene, played with the pointer.</summary>
public abstract class DustedRoom : IDisposable
{
    readonly GameRun run = new();

    protected DustedRoom() => Open();

    protected BaseLevelManager Hub => Find<BaseLevelManager>();
    protected LevelManager_397 Script => Find<LevelManager_397>();

    public void Dispose() => run.Dispose();

    void Open() => new Headless(run.Stage).Open("Zeza_397");

    protected T Find<T>() where T : class => run.Stage.Find.First<T>(hiddenToo: true)!;
    protected SceneObject Thing(string name) => new Finder(run.Stage).Thing(name);
    protected static bool IsSaved(string key) => BaseLevelManager.IsKeySaved(key);
    protected void Do(string steps) => new Steps(new Headless(run.Stage)).Do(steps);

    protected void KillAndOpen()
    {
        run.KillAndRestart();
        Open();
    }

    /// <summary>Skips the opening, and lets the script do these steps.</summary>
    protected void After(params string[] steps)
    {
        run.Do(() => Script.Do("CutsceneSkipFun"));
        run.Play(6);
        foreach (string step in steps) run.Do(() => Script.Do(step));
    }

    /// <summary>Goes straight to a close-up, whatever lies between.</summary>
    protected void LookAt(int background, int closeUp)
    {
        run.Do(() => Hub.ChangeToBG(background));
        run.Play(1);
        run.Do(() => Hub.ZoomShotManager.OpenNewZoomShot(closeUp));
        run.Play(1);
    }
}
