namespace Zeza_Common;

// What is kept for all levels of a chapter in one file; keys are the names of levels.

/// <summary>The seconds played in each level.</summary>
public sealed class LevelTimerData
{
    public List<JSONLevelTimer> JSONLevelTimer = [];
}

/// <summary>The clues that were paid for in each level.</summary>
public sealed class LevelHintData
{
    public List<JSONHint> JSONShownHint = [];
}

/// <summary>The clues that were paid for in each level's hidden-object games.</summary>
public sealed class LevelHiddenGameHintData
{
    public List<JSONHiddenGameHintData> JSONShownHint = [];
}

/// <summary>The levels whose differences were all found.</summary>
public sealed class LevelSpotDifference
{
    public List<string> JSONSpotDifference = [];
}

/// <summary>The silver coins and keys that were collected in each level.</summary>
public sealed class LevelSilverManagerData
{
    public List<JSONSilverManagerData> JSONCoins = [];
    public List<JSONSilverManagerData> JSONKeys = [];
}

/// <summary>How far the player is in the mini game that pays coins.</summary>
public sealed class EarnedCoinsPuzzleManagerData
{
    public string? currentPuzzleName;
    public int currentPuzzleState;
    public List<string> customSave = [];
}
