using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The hub of a level: turns the managers of a scene into one level, and is what its script talks to.</summary>
[Order(-100)] // Everybody else in the scene finds the level's record and links ready.
public partial class BaseLevelManager : Component
{
    /// <summary>The name under which the level is saved; its scene's, if none is given.</summary>
    public string CurrentLevelName = "";

    /// <summary>The chapter: the one that the player has opened, or what the scene says when nobody knows.</summary>
    public EnumLevelCategory FolderName;

    // Those that the scene leaves out are found when the level is created.
    public ZoomShotManager ZoomShotManager = null!;
    public InventoryObjectManager InventoryObjectManager = null!;
    public AnimationManager AnimationManager = null!;
    public InnerPanelManager InnerPanelManager = null!;
    public TaskManager TaskManager = null!;
    public TimerManager TimerManager = null!;
    public ProgressManager ProgressManager = null!;
    public AlphaTextManager? AlphaTextManager;
    public MainContainerLevelManager MainContainerLevelManager = null!;
    public BaseHintManager? BaseHintManager;
    public InventoryManager? InventoryManager;
    public BaseHiddenObjectManager? BaseHiddenObjectManager;
    public SolvingHintPanelManager? SolvingHintPanelManager;

    // Each covers the screen and takes all input while something moves.
    public SceneObject? FullScreenCanvasObject;
    public SceneObject? AnimationCanvasObject;
    public SceneObject? InventoryCanvasObject;

    /// <summary>A close-up or an inner panel has finished opening.</summary>
    public SceneEvent OnZoomShotFullyOpened = new();

    /// <summary>Ends the level.</summary>
    public SceneEvent OnLevelCompleted = new();

    /// <summary>The sounds that become quieter while something covers the scene.</summary>
    public List<AudioManager> BGAudioManagers = [];

    /// <summary>The backgrounds, of which one is shown.</summary>
    public List<SceneObject> BGs = [];

    /// <summary>For each background the object that holds its close-ups.</summary>
    [AsLongAs(nameof(BGs))]
    public List<SceneObject> ZoomShots = [];

    /// <summary>Whether the backgrounds can be zoomed by hand.</summary>
    public bool HasBGPinchZoom;
    public List<ZezaScrollRect> ZezaScrollRects = [];

    public int CurrentBGIndex;

    /// <summary>What <see cref="Debug_LocalizeText"/> switches to.</summary>
    public Languages LocalizationLanguage;

    /// <summary>Registers itself, if the level has one.</summary>
    public GetTopInLeaderBoard? getTopInLeaderBoard;

    /// <summary>What was begun and saved but isn't finished yet.</summary>
    public StepsUnderWay UnderWay { get; }

    /// <summary>In which order the player has changed the scene.</summary>
    public SceneChanges Changes { get; }

    public BaseLevelManager() => (UnderWay, Changes) = (new StepsUnderWay(this), new SceneChanges(this));

    protected override void OnCreated()
    {
        ZezaMainMenu.LastLevel = Object.Scene.Name;
        if (CurrentLevelName == "") TakeNameFromScene();
        if (DataManager.Instance.Alive()?.gameData is { } player)
        {
            FolderName = player.CurrentLevelCategory;
            int chapter = (int)FolderName;
            UtilityClass.AnalyticsLevelCategoryLevelStateEventStart(chapter, UtilityClass.GetCurrentLevelNumberFromCategory(chapter, player.CurrentLevel));
        }
        LocalizationManager.MergeTextsBeside(Object.Scene); // The loading page has done so, if there was one.
        LoadCurrentLevelSaveData();
        SetClassReferences();
        ZoomShotManager.SetUpZoomShotManager();
        AnimationManager.SetUpAnimationManager();
        InnerPanelManager.SetUpInnerPanelManager();
        InventoryObjectManager.SetUpInventoryObjectManager();
    }

    // The number in a name such as Zeza_397 tells the chapter too, and the level's place in it.
    void TakeNameFromScene()
    {
        CurrentLevelName = Object.Scene.Name;
        if (!int.TryParse(CurrentLevelName.Split('_')[^1], out int level) || Chapter.OfLevel(level) is not { } chapter) return;
        FolderName = chapter.Category;
        Get<MainContainerLevelManager>()?.LevelID = level - chapter.Offset;
    }

    protected override void OnStarted()
    {
        SetFullScreenCanvasState(false);
        SetAnimationCanvasState(false);
        SetInventoryCanvasState(false);
        SetCanShowHint(true);
        After(0, UnderWay.FinishCutOff); // The scripts replay their keys while they are started.
    }

    /// <summary>Begins the level's run: with its own files, or with the records that a friend's challenge has begun in memory.</summary>
    public void LoadCurrentLevelSaveData()
    {
        if (LevelRun.Begin(GetFolderName(), CurrentLevelName).IsSaved) SaveManager.LoadLevelData(GetFolderName(), CurrentLevelName, Fits);
        if (SaveManager.LevelData.currentLevelName == CurrentLevelName) return;
        SaveManager.LevelData.currentLevelName = CurrentLevelName;
        Save();
    }

    // A level without backgrounds or tasks has the first of them in its record all the same.
    bool Fits(LevelData saved) => saved.currentBGIndex < Math.Max(1, BGs.Count)
        && saved.currentTaskIndex < Math.Max(1, (TaskManager.Alive() ?? Stage.Find.First<TaskManager>())?.TaskTexts.Count ?? 0);

    /// <summary>Finds the managers that the scene hasn't linked.</summary>
    public void SetClassReferences()
    {
        Find(ref ZoomShotManager);
        Find(ref InventoryObjectManager);
        Find(ref AnimationManager);
        Find(ref InnerPanelManager);
        Find(ref TaskManager);
        Find(ref TimerManager);
        Find(ref ProgressManager);
        Find(ref AlphaTextManager!);
        Find(ref MainContainerLevelManager);
        Find(ref BaseHintManager!);
        Find(ref InventoryManager!);
        Find(ref BaseHiddenObjectManager!);
        Find(ref SolvingHintPanelManager!);
    }

    void Find<T>(ref T link) where T : Component
    {
        if (link == null) link = Stage.Find.First<T>()!;
    }

    /// <summary>The chapter's folder among the player's files.</summary>
    public string GetFolderName() => FolderName.ToString();

    /// <summary>Saves the level's record.</summary>
    internal void Save() => SaveManager.SaveLevelData(GetFolderName(), CurrentLevelName);

    public override IEnumerable<string> Check()
    {
        if (CurrentLevelName == "" && BGs.Count == 0) yield break; // a template for levels
        if (CurrentLevelName != "" && !SaveManager.IsPlainName(CurrentLevelName)) yield return "CurrentLevelName: expected a name that a file can have";
        if (BGs.Count == 0) yield return "BGs: a level needs a background";
        if (this.InScene<ZoomShotManager>() is null) yield return "a level needs a ZoomShotManager";
        if (this.InScene<InnerPanelManager>() is null) yield return "a level needs an InnerPanelManager";
        if (this.InScene<AnimationManager>() is null) yield return "a level needs an AnimationManager";
        if (this.InScene<InventoryObjectManager>() is null) yield return "a level needs an InventoryObjectManager";
    }
}
