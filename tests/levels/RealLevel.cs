using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A level of the story with its real scene, draft or not, and a player who has only the pointer.</summary>
/// <param name="settling">The seconds that it plays whenever it has been opened.</param>
public abstract class RealLevel(int number, float settling = 0) : IDisposable
{
    protected static readonly SwipeDirection[] AllWays = [SwipeDirection.Left, SwipeDirection.Right, SwipeDirection.Up, SwipeDirection.Down];

    private protected readonly GameRun run = new();

    public Stage Stage => run.Stage;
    public BaseLevelManager Hub => Find<BaseLevelManager>();
    public string Remark => Hub.AlphaTextManager!.AlphaText.LocalizationKey;

    public void Dispose() => run.Dispose();

    public T Find<T>() where T : class => Stage.Find.First<T>(hiddenToo: true)!;
    public SceneObject Thing(string name) => new Finder(Stage).Thing(name);
    public T The<T>(string thing) where T : Component => Thing(thing).Get<T>()!;
    public static bool IsSaved(string key) => BaseLevelManager.IsKeySaved(key);

    public void Do(string steps) => new Steps(new Headless(Stage)).Do(steps);
    public void Do(Action deed) => run.Do(deed);

    /// <summary>The lines that win a game, after that with its pace.</summary>
    protected string[] Solution(string game) =>
    [
        .. File.ReadLines(Path.Combine(Stage.Content.FolderOf($"Zeza_{number}")!, "solutions.steps"))
            .SkipWhile(line => line != $"game {game}").TakeWhile(line => line != "").Skip(2),
    ];

    /// <summary>Does steps of the level's script, by their names.</summary>
    public void Tell(params string[] steps) => Array.ForEach(steps, step => run.Do(() => Find<LevelScript>().Do(step)));

    /// <summary>Counts how often the level ends from now on.</summary>
    public Func<int> CountEnds()
    {
        int ends = 0;
        Hub.OnLevelCompleted.Add(() => ends++);
        return () => ends;
    }

    public void Give(params int[] items) => Array.ForEach(items, item => run.Do(() => Hub.InventoryObjectManager.AddInventoryObjectToSlot(item, 0)));
    public bool Has(int item) => Hub.InventoryObjectManager.FindInventoryObject(item)!.InventorySlot.CurrentCount > 0;

    public void Open()
    {
        Stage.Content.AddFolder(new Workshop(Stage.Options).Drafts);
        new Headless(Stage).Open($"Zeza_{number}");
        run.Play(settling);
    }

    public void KillAndOpen()
    {
        run.KillAndRestart();
        Open();
    }

    /// <summary>Comes back to the level as somebody who has left it in a place, with these keys in its record.</summary>
    public void ComeBack(int place, IEnumerable<string> keys)
    {
        Open();
        foreach (string key in keys) Hub.AddCustomStringToSaveData(key);
        SaveManager.LevelData.currentBGIndex = place;
        Hub.Save();
        KillAndOpen();
    }

    /// <summary>Goes straight to a close-up, whatever lies between.</summary>
    public void LookAt(int background, int closeUp)
    {
        Do(() => Hub.ChangeToBG(background));
        run.Play(1);
        Do(() => Hub.ZoomShotManager.OpenNewZoomShot(closeUp));
        run.Play(1);
    }

    /// <summary>Whether some row of moves leads from a start to a goal.</summary>
    public static bool Reaches<T>(T start, Func<T, IEnumerable<T>> moves, Func<T, bool> isGoal)
    {
        HashSet<T> seen = [start];
        for (var open = new Queue<T>(seen); open.TryDequeue(out var state);)
        {
            if (isGoal(state)) return true;
            foreach (var next in moves(state).Where(seen.Add)) open.Enqueue(next);
        }
        return false;
    }
}
