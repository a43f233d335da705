using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The one owner of the player's records; it outlives every scene.</summary>
public sealed partial class DataManager : Component
{
    public static DataManager Instance { get; private set; } = null!;

    public GameData gameData = new();
    public LevelData levelData = new();
    public VersionData versionData = new();
    public UserData userData = new();
    public ChatData chatData = new();

    public Image? promoImg; // of the game that is promoted

    /// <summary>Asks every page to show the player's numbers anew.</summary>
    public readonly SceneEvent OnUIUpdate = new();

    protected override void OnCreated()
    {
        if (Instance != null)
        {
            Object.Destroy();
            return;
        }
        Instance = this;
        Object.KeepForever();
        LoadRecords();
    }
}
