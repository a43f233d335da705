using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The one owner of the player's records; it outlives every scene.</summary>
[NotForDownloads]
public sealed partial class DataManager : BaseDataManager
{
    static readonly PerRun<DataManager> instance = new(() => null!);

    public static DataManager Instance { get => instance.Value; private set => instance.Value = value; }

    public GameData gameData = new();
    public LevelData levelData = new();
    public VersionData versionData = new();
    public UserData userData = new();
    public ChatData chatData = new();

    protected override void OnCreated()
    {
        if (Instance != null) // the first scene was opened again
        {
            UtilityData.isStart = false;
            Object.Destroy();
            return;
        }
        Instance = this;
        Object.KeepForever();
        PrepareDownloads();

        LoadGameData();
        LoadLevelData();
        LoadVersionData();
        LoadUserData();
        LoadChatData();
        ForgetLastRun();
        if (Stage.Options.Language is { } tag) ChooseLanguage(LanguageTags.Find(tag));
        StartLoadOnlyImagesBundle();
    }

    // What held for one run only. The last one may have been killed, so that it is cleared here and not at its end.
    void ForgetLastRun()
    {
        gameData.isPlayerInLevel = 0;
        gameData.ischeckUpdate = false;
        gameData.linkText = UtilityData.defaultPromotionImgUrl;
        gameData.RewardedAdID = 0;
        gameData.lastLevelCompletedTime = 0;
    }

    protected override void OnStarted() => StartRoutine(StartUp());

    // Pages count time down in the record without saving each second.
    protected override void OnQuit() => SaveGameData();
}
