using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The buttons around a level: leads every paid action to the game manager and back to the activity it is for, and ends the level.</summary>
public partial class MainContainerLevelManager : Component
{
    /// <summary>Made when the container is created; it is there before any script of the level is enabled.</summary>
    public ZezaGameManager GameManager = null!;

    public BaseLevelManager BaseLevelManager = null!;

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

    public ValueCountButton HintCountButton = new();
    public ValueCountButton VideoCountButton = new();

    public SceneEvent OpenedSettingsPage = new();
    public SceneEvent ClosedSettingsPage = new();
    public SceneEvent OpenedStorePage = new();
    public SceneEvent ClosedStorePage = new();

    /// <summary>The player asks for the level's next clue.</summary>
    public void OnClickHintButton() => throw new NotImplementedException();

    /// <summary>The player asks for a clue in a hidden-object game.</summary>
    public void OnClickHiddenGameHintButton(int hiddenGameID) => throw new NotImplementedException();

    public PuzzleManager? FindPuzzleManager(int id) => PuzzleManagers.Find(host => host.PuzzleUniqueID == id);
    public SolvingManager? FindSolvingManager(int id) => SolvingManagers.Find(host => host.SolvingUniqueID == id);
    public MiniGameManager? FindMiniGameManager(int id) => MiniGameManagers.Find(host => host.MiniGameUniqueID == id);
    public HiddenGameManager? FindHiddenGameManager(int id) => HiddenGameManagers.Find(host => host.HiddenGameUniqueID == id);

    /// <summary>Whether spoken lines are heard.</summary>
    public bool GetIsVoiceOverOn() => throw new NotImplementedException();
}
