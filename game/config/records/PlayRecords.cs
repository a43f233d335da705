using Zeza_Common;

namespace Orun_Plix;

/// <summary>Achievements reached, by index, and the counters behind some of them.</summary>
public sealed class AchievementData
{
    public bool[] allAchievements = new bool[5000];
    public ZezaTimeSpanInit SingleDayCheckZeza6 = new(); // the day on which levels are counted
    public List<int> SingleDayAddedLevels = [];
    public int SingleDayCount;
    public int DayCountDailyReward;
    public int FreeSpinWheelCount;
    public int SilverCoinCount;
    public int InviteFriendsCount;
    public int SpecialConditionForAchievement_26;
    public int SpecialConditionForAchievement_37;
}

/// <summary>The best time of one level, in whole seconds.</summary>
public sealed class BestTimeCompletion
{
    public bool initialCheck; // a time was recorded
    public int bestTimeCompletion;
    public int lastTimeCompletion;
}

/// <summary>The time in which a level was completed.</summary>
public sealed class LevelCompletionData
{
    public int LevelNo;
    public int LevelTime; // whole seconds
}

/// <summary>What a finished level gives, besides its keys.</summary>
public sealed class LevelReward
{
    public int GoldCoins;
    public int SilverCoins;
    public int SilverKeys;
}

/// <summary>Which mini games were completed once.</summary>
public sealed class EarnedCoinsLevelCompleteCheck
{
    public bool earnedCoinsPuzzle11;
}

/// <summary>One finished level of a mini game.</summary>
public sealed class MiniGamesData
{
    public int LevelNumber;
    public int Timing; // seconds
    public int score;
    public int star;
    public MiniGameType.MiniGameName minigameName;
}

/// <summary>The completed levels of each mini game: 1 at the level's number minus 1.</summary>
public sealed class MiniGameLevelData
{
    public int[] screwGameCount = new int[10000];
    public int[] fruitsGameCount = new int[30];
    public int[] hexaCount = new int[240];
    public int[] carCount = new int[200];
    public int[] eyesCount = new int[50];
    public int[] dotCount = new int[1550];
    public int[] bubbleShooterCount = new int[99];
    public int[] tileMatchNewData = new int[5000];
    public int[] tapToBlastCount = new int[600];
    public int[] busTrafficCount = new int[100];

    public int[]?[] All =>
    [
        screwGameCount, fruitsGameCount, hexaCount, carCount, eyesCount, dotCount, bubbleShooterCount, tileMatchNewData, tapToBlastCount, busTrafficCount,
    ];

    /// <summary>Those of the mini game with this state; none if it keeps no record.</summary>
    public int[]? Of(int state) => state switch
    {
        2 => fruitsGameCount, 10 => hexaCount, 11 => carCount, 12 => eyesCount, 13 => screwGameCount, 14 => dotCount,
        15 => tileMatchNewData, 16 => bubbleShooterCount, 17 => tapToBlastCount, 19 => busTrafficCount,
        _ => null,
    };
}

/// <summary>The player's rating of each chapter, one digit by chapter index, 0 for none.</summary>
public sealed class RatingValues
{
    public string rating_1_50 = "";
    public string rating_51_100 = "";
    public string rating_101_150 = "";
}

/// <summary>The stars that the player gave a chapter.</summary>
public sealed class RatingData
{
    public int Chapter;
    public int StarCount;
}

/// <summary>Where the download of a level lies.</summary>
public sealed class LevelFolder(int level, string folder)
{
    public int Level = level;
    public string Folder = folder;
}

/// <summary>The kinds of promoted games, in the order in which they take turns.</summary>
public enum FullPromotionType { LatestGame, NewReleaseGame, RecommendedGame, TrendingGame }

/// <summary>Whose turn it is among the promoted games.</summary>
public sealed class GamePromotion
{
    public FullPromotionType currentType;
    public int currentIndexLatestGame;
    public int currentIndexNewReleaseGame;
    public int currentIndexRecommendedGame;
    public int currentIndexTrendingGame;
}
