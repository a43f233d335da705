using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A level with nothing in it but what a test puts there: a hub and a game manager that only answer.</summary>
sealed class ActivityRun : IDisposable
{
    readonly GameRun run = new();

    public ActivityRun() => Begin();

    public BaseLevelManager Hub { get; private set; } = null!;
    public ZezaGameManager Game => Hub.MainContainerLevelManager.GameManager;
    public Stage Stage => run.Stage;

    /// <summary>What has happened, in its order.</summary>
    public List<string> Heard { get; } = [];

    /// <summary>The keys in the level's record.</summary>
    public static List<string> Keys => SaveManager.LevelData.customSave;

    /// <summary>Ends the game without a word to anybody, and loads the level again, still empty.</summary>
    public void KillAndRestart()
    {
        run.KillAndRestart();
        Begin();
    }

    void Begin()
    {
        // What is never shown does nothing by itself, but all that is asked of it.
        var hidden = Thing("hub", shown: false);
        Hub = hidden.Add<BaseLevelManager>();
        Hub.CurrentLevelName = "Cellar";
        Hub.FullScreenCanvasObject = Thing("cover", shown: false);
        Hub.MainContainerLevelManager = hidden.Add<MainContainerLevelManager>();
        Hub.MainContainerLevelManager.GameManager = hidden.Add<ZezaGameManager>();
        Game.ZezaDataManager = hidden.Add<ZezaDataManager>();
        Hub.ZoomShotManager = hidden.Add<ZoomShotManager>();
        Hub.InnerPanelManager = hidden.Add<InnerPanelManager>();
        Hub.InventoryObjectManager = hidden.Add<InventoryObjectManager>();
        Hub.AnimationManager = hidden.Add<AnimationManager>();
        Hub.SetCanShowHint(true);
        Directory.CreateDirectory(Path.Combine(run.DataFolder, Hub.GetFolderName()));
        Hub.LoadCurrentLevelSaveData();
    }

    public void Play(float seconds) => run.Play(seconds);

    public SceneObject Thing(string name, bool shown = true) => new(Stage.Scenes.Lasting, name) { Shown = shown };
    public Button Button(string name) => Thing(name).Add<Button>();

    /// <summary>Puts a component into the level; its first callback comes when it is set up, and shown.</summary>
    public T Put<T>(Action<T> setUp, bool shown = true) where T : Component, new()
    {
        var component = Thing(typeof(T).Name, shown: false).Add<T>();
        setUp(component);
        component.Object.Shown = shown;
        Stage.Frame();
        return component;
    }

    /// <summary>Writes down each time an event is raised.</summary>
    public void Note(string what, SceneEvent raised) => raised.Add(() => Heard.Add(what));

    /// <summary>All that has happened since this was last asked.</summary>
    public string Tell()
    {
        string all = string.Join(", ", Heard);
        Heard.Clear();
        return all;
    }

    public void Dispose() => run.Dispose();
}
