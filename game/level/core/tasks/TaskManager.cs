using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What the player has to do next, told by the level's phone.</summary>
public partial class TaskManager : LevelPart
{
    const string UnderWay = "tasks";

    public StartEndTextPanel StartEndTextPanel = new();
    public LevelPhone LevelPhone = new();
    public Image? SpotDiffSprite;
    public SpotDifferenceManager? SpotDifferenceManager;
    public string TaskCompletedText = "Task_Completed";

    // Each task: its text, and its picture while it is open and when it is done.
    public List<string> TaskTexts = [];
    [AsLongAs(nameof(TaskTexts))] public List<Image?> TaskStartSprites = [];
    [AsLongAs(nameof(TaskTexts))] public List<Image?> TaskEndSprites = [];

    /// <summary>For each task whether the player has seen it ticked off.</summary>
    public readonly List<bool> IsTaskShown = [];

    /// <summary>The task on the phone, or -1.</summary>
    public int CurrentTaskIndex;

    public SceneEvent OnAllTaskShown = new();

    /// <summary>Plays clip 0 when a text is closed, and clip 1 for each movement of the phone.</summary>
    public AudioManager? StartEndAudioManager;

    protected override void OnEnabled() => LevelPhone.ImageSize = BaseZezaCommonClass.GetInventoryCollectImageSize(BaseLevelManager.FolderName);

    protected override void OnStarted()
    {
        LevelPhone.PhoneUpButton.OnClick.Add(ShowPhoneUp);
        LevelPhone.PhoneDownButton.OnClick.Add(ShowPhoneDown);
        BindDifferences();
        if (!CurrentActiveChallenge.IsInChallenge) UtilityClass.isIntertitialAdsAvailable(); // Asking begins to load one.
        if (!IsEndingTextShown && !IsStartingTextShown && HasStartingText) ShowStartingText();
    }

    void BindDifferences()
    {
        LevelPhone.SpotDifferenceButton.Alive()?.OnClick.Add(LevelPhone.ShowSpotDifferencePage);
        LevelPhone.TaskPageButton.Alive()?.OnClick.Add(LevelPhone.ShowTaskPage);
        LevelPhone.OpenSpotDiffButton.Alive()?.OnClick.Add(PutAwayNow);
        if (SpotDiffSprite is not null) LevelPhone.SpotDiffImage.Alive()?.Image = SpotDiffSprite;
        if (SpotDifferenceManager.Alive() is not { } differences) return;
        LevelPhone.OpenSpotDiffButton.Alive()?.OnClick.Add(differences.SpotDifferenceOpen);
        differences.OnWon.Add(BeginWithTask);
    }

    // A game that is won has no page any more.
    void BeginWithTask()
    {
        LevelPhone.ShowTaskPage();
        LevelPhone.SpotDifferenceButton.Alive()?.Object.Shown = SpotDifferenceManager.Alive() is { IsCompleted: false };
    }

    public void LoadTaskSaveData()
    {
        BaseLevelManager.UnderWay.Finishes(UnderWay, (_, _) => OnAllTaskShown.Raise());
        var saved = SaveManager.LevelData;
        IsTaskShown.Clear();
        IsTaskShown.AddRange(TaskTexts.Select((_, task) => saved.completedTaskIndex.Contains(task)));
        CurrentTaskIndex = saved.currentTaskIndex;
        IsStartingTextShown = saved.isStartTextShown;
        IsEndingTextShown = saved.isEndTextShown;
    }

    public void SetCurrentTaskIndex(int currentTask)
    {
        CurrentTaskIndex = SaveManager.LevelData.currentTaskIndex = currentTask;
        BaseLevelManager.Save();
    }

    public void AddTaskCompletedToSaveData(int currentTask)
    {
        if (SaveManager.LevelData.completedTaskIndex.Contains(currentTask)) return;
        SaveManager.LevelData.completedTaskIndex.Add(currentTask);
        BaseLevelManager.Save();
    }

    /// <summary>The end of a task has been shown; the last one is told to the level.</summary>
    public void OnTaskShown(int currentTask)
    {
        IsTaskShown[currentTask] = true;
        bool last = IsTaskShown.TrueForAll(shown => shown);
        if (last) BaseLevelManager.UnderWay.Begin(UnderWay, 0);
        AddTaskCompletedToSaveData(currentTask);
        if (!last) return;
        OnAllTaskShown.Raise();
        BaseLevelManager.UnderWay.End(UnderWay, 0);
    }
}
