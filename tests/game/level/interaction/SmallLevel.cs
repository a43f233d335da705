/*
 * Builds, on a fresh GameRun, a scene with a hub, two close-ups and two inner panels, so that
 * tests can open and close them without any level content. The constructor ties hub and managers
 * to each other, fills the managers' lists, and only then sets them up and runs a frame. Listeners
 * on the managers and on each view write into one Log, so its order is the order of events, and
 * Heard hands it out and empties it.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A level with nothing but close-ups and inner panels, and a record of what happened in it.</summary>
sealed class SmallLevel : IDisposable
{
    readonly GameRun run = new();
    readonly Scene scene;

    public SmallLevel(bool stacks = false, bool panelsFly = true)
    {
        scene = run.Stage.Scenes.Lasting;
        var level = new SceneObject(scene, "level");
        // A hub that is never shown does nothing by itself, but all that is asked of it.
        var hidden = new SceneObject(scene, "hub", building: true);
        hidden.Hide();
        Hub = hidden.Add<BaseLevelManager>();
        Hub.CurrentLevelName = "Cellar";
        // Covered reads whether this object is shown, so the tests learn from it when input is
        // kept out.
        Hub.FullScreenCanvasObject = new SceneObject(scene, "blocker");
        Hub.OnZoomShotFullyOpened.Add(() => Log.Add("fully opened"));
        Directory.CreateDirectory(Path.Combine(run.DataFolder, Hub.GetFolderName()));
        Hub.LoadCurrentLevelSaveData();

        Shots = stacks ? new NewZoomShotManager() : new ZoomShotManager();
        Panels = panelsFly ? new NewInnerPanelManager() : new InnerPanelManager();
        (Hub.ZoomShotManager, Hub.InnerPanelManager) = (Shots, Panels);
        (Shots.BaseLevelManager, Panels.BaseLevelManager) = (Hub, Hub);
        level.Add(Shots);
        level.Add(Panels);
        Shots.OnZoomShotOpening.Add(() => Log.Add("opening"));
        Shots.OnZoomShotClosing.Add(() => Log.Add("closing"));
        Shots.OnZoomShotOpenNew.Add(() => Log.Add("open now"));
        Shots.OnZoomShotCloseNow.Add(() => Log.Add("close now"));

        Shots.ZoomShotFramePanel = new() { framePanel = Thing("frame"), closeButton = Button("close") };
        Panels.InnerPanelFrame = new() { innerPanelFrame = Thing("panel frame"), closeButton = Button("close panel") };
        // The ids 1 and 2 are what tests hand to the managers. The triggers of the close-ups stand
        // at (200, 64) and (400, 64), away from zero, so a view that starts at its spot can be
        // told from one that has arrived.
        foreach (var (name, id) in new[] { ("A", 1), ("B", 2) })
        {
            var shot = new ZoomShots { Name = name, UniqueID = id, CanClick = true, TriggerButton = Button("to " + name, new Vec(200 * id, 64)), ZoomShotObject = Thing(name), NumberOfCollectableObjects = 2 };
            shot.OnZoomShotOpened.Add(() => Log.Add(name + " opened"));
            shot.OnZoomShotClosed.Add(() => Log.Add(name + " closed"));
            Shots.ZoomShots.Add(shot);
            var panel = new InnerPanels { Name = name, UniqueID = id, CanClick = true, ShowAnimation = true, TriggerButton = Button("to panel " + name), InnerPanel = Thing("panel " + name), NumberOfCollectableObjects = 1 };
            panel.OnInnerPanelOpened.Add(() => Log.Add("panel " + name + " opened"));
            panel.OnInnerPanelClosed.Add(() => Log.Add("panel " + name + " closed"));
            Panels.InnerPanels.Add(panel);
        }
        // Both managers are set up last, when their lists, frames and buttons are filled in.
        Shots.SetUpZoomShotManager();
        Panels.SetUpInnerPanelManager();
        run.Stage.Frame();
    }

    public Stage Stage => run.Stage;
    public List<string> Log { get; } = [];
    public BaseLevelManager Hub { get; }
    public ZoomShotManager Shots { get; }
    public InnerPanelManager Panels { get; }
    /// <summary>
    /// A and B go by their place in the list, so the loop in the constructor must add them in this
    /// order.
    /// </summary>
    public ZoomShots A => Shots.ZoomShots[0];
    public ZoomShots B => Shots.ZoomShots[1];

    /// <summary>Whether the player's input is kept out.</summary>
    public bool Covered => Hub.FullScreenCanvasObject!.Shown;

    public void Play(float seconds) => run.Play(seconds);

    /// <summary>What has happened since this was last asked.</summary>
    public string Heard()
    {
        string all = string.Join(", ", Log);
        Log.Clear();
        return all;
    }

    /// <summary>
    /// Views and frames begin hidden, while Button asks for a shown thing, because a trigger has to
    /// be there from the start.
    /// </summary>
    public SceneObject Thing(string name, bool shown = false, Vec at = default) => new(scene, name) { Shown = shown, At = at };

    Button Button(string name, Vec at = default) => Thing(name, shown: true, at).Add<Button>();

    public void Dispose() => run.Dispose();
}
