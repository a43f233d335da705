using Orun_Plix;
using UTF;
using Zeza.Engine;
using static Zeza_Common.BaseZezaCommonClass;

namespace Zeza_Common;

/// <summary>The buttons around a level: leads every paid action to the game manager and back to the activity it is for, and ends the level.</summary>
[Order(-90)] // Ready before the activities ask for the game manager and before a script ends its level.
public partial class MainContainerLevelManager : LevelPart
{
    const float HalfWidth = 640;

    /// <summary>Made from its template, unless the scene brings its own.</summary>
    public ZezaGameManager GameManager = null!;

    /// <summary>The level's number within its chapter, from 1.</summary>
    public int LevelID = -1;

    public Button? WalkthroughButton;
    public Button? SettingsButton;
    public AudioManager? MainContainerAudioManager;
    public string LevelWalkthroughLink = "";

    // The ids of each kind run from 1 to 10.
    public List<PuzzleManager> PuzzleManagers = [];
    public List<SolvingManager> SolvingManagers = [];
    public List<MiniGameManager> MiniGameManagers = [];
    public List<HiddenGameManager> HiddenGameManagers = [];

    internal IEnumerable<ActivityHost> Hosts => [.. PuzzleManagers, .. SolvingManagers, .. MiniGameManagers];

    public ValueCountButton HintCountButton = new();
    public ValueCountButton VideoCountButton = new();

    public SceneEvent OpenedSettingsPage = new();
    public SceneEvent ClosedSettingsPage = new();
    public SceneEvent OpenedStorePage = new();
    public SceneEvent ClosedStorePage = new();

    protected override void OnCreated()
    {
        if (GameManager == null) GameManager = LoadGameManager();
        GameManager.InitiateGameManager();
    }

    // Every chapter has the same one, under its own name.
    ZezaGameManager LoadGameManager()
    {
        var chapter = BaseLevelManager.FolderName;
        return Stage.Content.Template("Game Manager/Zeza 1 Game Manager").Copy(Object.Scene, place: made =>
        {
            made.Name = GetZezaGameManagerName(chapter);
            made.Get<ZezaDataManager>()!.SaveFolderName = chapter;
        }).Get<ZezaGameManager>()!;
    }

    protected override void OnStarted()
    {
        BindHudButtons();
        BindHostButtons();
        ListenToGameManager();
        GameManager.SetCurrentLevel(LevelID);
        InitializeLevelGameManagerData();
        BaseLevelManager.OnLevelCompleted.Add(OnLevelCompleted);
        GameManager.UpdateUI();
        if (GameManager.OnLevelRewarded()) Stage.Find.First<SilverManager>()?.OnLevelRewarded();
    }

    protected override void OnDestroyed() => Stage.Tweens.KillAll(Object.Scene);

    /// <summary>Makes the chapter's record fit its number of levels.</summary>
    public void InitializeLevelGameManagerData()
    {
        var wallet = GameManager.ZezaDataManager;
        wallet.SaveFolderName = BaseLevelManager.FolderName;
        wallet.ZezaGameData.numTotalLevels = Chapter.Find((int)BaseLevelManager.FolderName)!.LevelCount;
        wallet.SetZezaGameData();
        wallet.SaveGameData();
    }

    void BindHudButtons()
    {
        Bind(SettingsButton, OnClickSettingsButton);
        Bind(WalkthroughButton, OnClickWalkthroughButton);
        if (WalkthroughButton.Alive() is { } walkthrough) Place(walkthrough.Object);
    }

    // Its key is shown only where there is a video.
    void Place(SceneObject walkthrough)
    {
        if (BaseLevelManager.FolderName == EnumLevelCategory.Zeza7) walkthrough.At = new Vec(HalfWidth - 371, walkthrough.At.Y); // counted from the right edge
        if (ZezaGameManager.FindWalkthrough() is null || UtilityData.offWalkthroughCategory.Contains(BaseLevelManager.FolderName)) walkthrough.Hide();
    }

    static void Bind(Button? button, Action call) => button.Alive()?.OnClick.Add(call);

    /// <summary>Whether spoken lines are heard.</summary>
    public bool GetIsVoiceOverOn() => GameManager == null || GameManager.GetIsVoiceOverOn();

    public override IEnumerable<string> Check()
    {
        foreach (var (kind, ids) in new (string, IEnumerable<int>)[]
        {
            (nameof(PuzzleManagers), PuzzleManagers.Select(host => host.PuzzleUniqueID)),
            (nameof(SolvingManagers), SolvingManagers.Select(host => host.SolvingUniqueID)),
            (nameof(MiniGameManagers), MiniGameManagers.Select(host => host.MiniGameUniqueID)),
            (nameof(HiddenGameManagers), HiddenGameManagers.Select(host => host.HiddenGameUniqueID)),
        })
            if (ids.Any(id => id is < 1 or > 10) || ids.Distinct().Count() < ids.Count())
                yield return $"{kind}: each needs an id of its own from 1 to 10, not {string.Join(", ", ids)}";
    }
}
