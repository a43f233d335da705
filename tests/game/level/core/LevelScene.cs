/*
 * Builds a complete small level in code and runs it on a GameRun, so that tests need no scene
 * file. Open hands Make to the stage as the source of the scene, loads it and runs one frame; Make
 * creates the objects, wires the managers to each other and leaves Hub, Container and Pages
 * pointing to the newest ones. KillAndOpen restarts the run and opens again, with the saved data
 * in the same run and the Script still in place. A component in the scene calls that Script when
 * it starts.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A level of two rooms with everything that the hub needs, and nothing to do in it but what a test does.</summary>
sealed class LevelScene : IDisposable
{
    readonly GameRun run = new();

    /// <summary>
    /// The script is set before Open, which already runs it; a script assigned later waits for the
    /// next opening.
    /// </summary>
    public LevelScene(Action<LevelScene>? script = null)
    {
        Script = script;
        run.Data.gameData.CurrentLevelCategory = EnumLevelCategory.Zeza21;
        run.Data.gameData.CurrentLevel = 397;
        Open();
    }

    public Stage Stage => run.Stage;
    public DataManager Data => run.Data;
    public string DataFolder => run.DataFolder;

    /// <summary>What the level's script does when it starts.</summary>
    public Action<LevelScene>? Script { get; set; }

    /// <summary>
    /// Make replaces these at each opening. A reference taken before KillAndOpen points to a level
    /// that is gone.
    /// </summary>
    public BaseLevelManager Hub { get; private set; } = null!;
    public MainContainerLevelManager Container { get; private set; } = null!;
    public ShellPages Pages { get; private set; } = null!;
    public SceneObject Cover => Hub.FullScreenCanvasObject!;

    /// <summary>Loads the scene, as for a player who comes back.</summary>
    public void Open()
    {
        // Set at each opening, because the stage is read from the run anew and a restart must not
        // leave it without a source for the scene.
        Stage.Scenes.Source = name => new CodeScene(name, Make);
        Stage.Scenes.Load("Cellar");
        // One frame lets the components start, so a test finds a running level as soon as Open
        // returns.
        Stage.Frame();
    }

    public void KillAndOpen()
    {
        run.KillAndRestart();
        Open();
    }

    public void Play(float seconds) => run.Play(seconds);
    public void Dispose() => run.Dispose();

    void Make(Scene scene)
    {
        SceneObject Thing(string name, bool shown = true) => new(scene, name) { Shown = shown };
        // Gives each component an object of its own and returns the component, which lets the
        // parts be made inside the initializer of the manager that refers to them.
        T On<T>(string name, T component) where T : Component
        {
            Thing(name).Add(component);
            return component;
        }

        // The script stands before everything else in the file, and still starts after the hub.
        On("script", new LevelScript { Level = this });
        Pages = On("shell", new ShellPages());
        var game = Thing("game");
        var wallet = game.Add<ZezaDataManager>();
        wallet.SaveFolderName = EnumLevelCategory.Zeza21;
        var manager = game.Add<ZezaGameManager>();
        manager.ZezaDataManager = wallet;

        // One frame and one close button serve both managers, and the frame also stands in for the
        // inventory's panel and position. A test that looks at it can't tell who showed or hid it.
        var (frame, button) = (Thing("frame", false), On("close", new Button()));
        On("shots", new ZoomShotManager { ZoomShotFramePanel = new() { framePanel = frame, closeButton = button } });
        On("panels", new InnerPanelManager { InnerPanelFrame = new() { innerPanelFrame = frame, closeButton = button } });
        On("animations", new AnimationManager());
        On("items", new InventoryObjectManager { InventoryManager = On("bar", new InventoryManager { InventoryPanel = frame, initialPosition = frame, ScrollRect = On("scroll", new ScrollView()) }) });
        // The total of 3 is what the expected 33%, 66% and 100% rest on.
        On("progress", new ProgressManager { totalObjectCount = 3, progressImage = On("bar fill", new Picture()), progressText = On("percent", new TextManager { TextUI = On("percent label", new Label()) }) });
        On("timer", new TimerManager { TimerText = On("clock", new TextManager { TextUI = On("clock label", new Label()) }) });
        // The texts and both sprite lists have one entry for each of the two tasks and must stay
        // equally long.
        On("tasks", new TaskManager
        {
            TaskTexts = ["Find", "Open"], TaskStartSprites = [null, null], TaskEndSprites = [null, null],
            LevelPhone = new()
            {
                LevelPhoneCanvas = Thing("phone", false), PhoneUpButton = On("up", new Button()), PhoneDownButton = On("down", new Button()), animator = On("moves", new Animator { Clips = [new() { Name = "Show Task" }, new() { Name = "Hide Task" }] }),
                taskText = On("task", new LocalizeText { TextUI = On("task label", new Label()) }), taskImage = On("picture", new Picture()), TickMark = Thing("tick", false),
            },
        });
        Container = On("container", new MainContainerLevelManager { LevelID = 2, GameManager = manager });
        Container.HintCountButton = new() { CountText = On("coins", new Label()), ReduceValueText = On("hint price", new Label()) };
        Container.VideoCountButton = new() { ReduceValueText = On("video price", new Label()) };
        // The rooms, close-ups and cover are all made visible; it is up to the hub to hide what
        // doesn't belong to the current room. The level's name is part of the name of its record.
        Hub = On("hub", new BaseLevelManager { CurrentLevelName = "Cellar", BGs = [Thing("room 0"), Thing("room 1")], ZoomShots = [Thing("shots 0"), Thing("shots 1")], FullScreenCanvasObject = Thing("cover") });
        Container.BaseLevelManager = Hub;
    }

    sealed class LevelScript : Component
    {
        public LevelScene Level = null!;

        /// <summary>
        /// Reads Script at the start and not when the scene is made; with null nothing happens.
        /// </summary>
        protected override void OnStarted() => Level.Script?.Invoke(Level);
    }
}
