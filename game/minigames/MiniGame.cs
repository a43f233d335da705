using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One row of the table of mini games.</summary>
/// <param name="State">Its number: that of its scene, folder, picture and name, and what <see cref="UtilityData.dailyPuzzleState"/> holds.</param>
/// <param name="HubName">What events call it when it is started at its machine; none if it has no machine.</param>
/// <param name="Card">The id of its card in the menu; 0 if it has none.</param>
/// <param name="CardName">What events call it when it is started from there.</param>
public sealed record MiniGame(int State, string? HubName, int Card = 0, string? CardName = null)
{
    const int LastBuiltIn = 12;

    public static readonly MiniGame[] All =
    [
        new(1, "EasyMemoryGame", 1, "EasyMemoryGame"),
        new(2, "FruitGame", 2, "FruitGame") { NeedsLife = true, HasBanner = true, SellsMoves = true },
        new(3, "GearGame", 3, "GearGame") { NeedsLife = true },
        new(4, "BallShooterGame") { NeedsLife = true },
        new(5, "HardMemoryGame", 4, "HardMemoryGame"),
        new(6, "Flap Runner"),
        new(8, "Ball Shooter"),
        new(9, "8TH"),
        new(10, "Hexa Puzzle", 5, "Hexa_Puzzle") { HasBanner = true },
        new(11, "Box Slide", 6, "Box_Slide") { HasBanner = true },
        new(12, "Monster Plaster", 7, "Monster_Plaster"),
        new(13, null, 8, "Screw_Game") { Scene = "EarnedCoins_P13_Init" },
        new(14, null, 9, "Dot_Game"),
        new(15, null, 11, "Tile_Match_Game") { Scene = "Zeza_EarnedCoins_P15_Init" },
        new(16, null, 10, "Bubble_Shooter") { Scene = "Zeza_EarnedCoins_P16_main" },
        new(17, null, 12, "Tap_to_Blast") { Scene = "Zeza_EarnedCoins_P17_Loader" },
        new(19, null, 13, "Bus_Traffic") { Scene = "Zeza_EarnedCoins_P19_Init" },
    ];

    public string Scene { get; init; } = $"Zeza_EarnedCoins_P{State}";

    /// <summary>Its machine asks for a life; the others ask for time on the clock.</summary>
    public bool NeedsLife { get; init; }

    /// <summary>Started from its card, it lets a banner show.</summary>
    public bool HasBanner { get; init; }

    /// <summary>Its poster gives more moves, not a hint.</summary>
    public bool SellsMoves { get; init; }

    /// <summary>Comes as one file, stands upright, and takes the menu's place.</summary>
    public bool IsDownloadable => State > LastBuiltIn;

    public bool IsOut => Stage.Current.Content.SceneNames.Contains(Scene);
    public string TitleKey => $"MiniGame_{State}";
    public string Picture => $"art/ui/pictures.svg#game-{State}";

    public static MiniGame? Of(int state) => Array.Find(All, game => game.State == state);
    public static MiniGame? OfCard(int id) => id == 0 ? null : Array.Find(All, game => game.Card == id);
    public static MiniGame? Current => Of(UtilityData.dailyPuzzleState);

    /// <summary>Has the game brought and opened, and tells the events by which name.</summary>
    public void Start(LoadingPage loading, string name)
    {
        (UtilityData.dailyPuzzleState, UtilityData.currentPuzzleName) = (State, name);
        if (IsDownloadable)
        {
            (UtilityData.InMinigame, UtilityData.miniGameSceneName) = (true, Scene);
            DataManager.Instance.gameData.loadingPageId = UtilityData.LOADEARNEDCOINSCUSTOMGAME;
            DataManager.Instance.SaveGameData();
        }
        loading.showLoadingPage(IsDownloadable ? UtilityData.LOADEARNEDCOINSCUSTOMGAME : UtilityData.LOADPUZZLEID);
        UtilityClass.AnalyticsEarnedCoinPuzzleEntry(name);
    }
}
