/*
 * Opens level 400 for the tests that derive from it, puts its opening behind it, and gives them
 * steps, look-ups and a way to kill the game and go on. Find also meets hidden things, so a test
 * can reach what the player can't see yet.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common;
using Zeza_Common.Zeza_Level_400;

namespace Zeza.Tests;

/// <summary>The fifth level with its real scene, after its opening.</summary>
public abstract class QuietOffice : IDisposable
{
    readonly GameRun run = new();

    protected QuietOffice()
    {
        Open();
        run.Do(() => Script.Save("isFirstCutscenePlayed"));
        Thing("#opening").Hide();
    }

    protected BaseLevelManager Hub => Find<BaseLevelManager>();
    protected LevelManager_400 Script => Find<LevelManager_400>();
    /// <summary>
    /// The key last set; it doesn't tell whether the remark still shows.
    /// </summary>
    protected string Remark => Hub.AlphaTextManager!.AlphaText.LocalizationKey;

    public void Dispose() => run.Dispose();

    void Open()
    {
        run.Stage.Content.AddFolder(new Workshop(run.Stage.Options).Drafts);
        new Headless(run.Stage).Open("Zeza_400");
    }

    protected T Find<T>() where T : class => run.Stage.Find.First<T>(hiddenToo: true)!;
    protected SceneObject Thing(string name) => new Finder(run.Stage).Thing(name);
    protected void Do(string steps) => new Steps(new Headless(run.Stage)).Do(steps);
    protected void Do(Action deed) => run.Do(deed);

    protected void KillAndOpen()
    {
        run.KillAndRestart();
        Open();
        run.Play(1);
    }

    /// <summary>Goes straight to a close-up, whatever lies between.</summary>
    protected void LookAt(int background, int closeUp)
    {
        run.Do(() => Hub.ChangeToBG(background));
        run.Play(1);
        // The background comes first and gets a second to settle before the close-up opens.
        run.Do(() => Hub.ZoomShotManager.OpenNewZoomShot(closeUp));
        run.Play(1);
    }

    /// <summary>Whether some row of moves leads from a start to a goal.</summary>
    protected static bool Reaches<T>(T start, Func<T, IEnumerable<T>> moves, Func<T, bool> isGoal)
    {
        // A breadth-first search. A start that is a goal counts without a move. T needs equality
        // by value, or states met again look new and the search may not end.
        HashSet<T> seen = [start];
        for (var open = new Queue<T>(seen); open.TryDequeue(out var state);)
        {
            if (isGoal(state)) return true;
            // Add is false for a state already seen, so each is queued once.
            foreach (var next in moves(state).Where(seen.Add)) open.Enqueue(next);
        }
        return false;
    }
}
