namespace Zeza_Common;

/// <summary>What a chapter knows of the player's wallet, and what was paid for in each of its levels. The fields are the file.</summary>
public sealed class ZezaGameData
{
    public int GoldCoinCount = 50;
    public int SilverCoinCount;
    public int SilverKeyCount;
    public int HintCount = 10;
    public int VideoCount = 1;
    public int SkipCount = 1;
    public float MusicVolume = 1;
    public float SFXVolume = 1;
    public bool IsVoiceOverOn = true;
    public bool NeedHintConfirmation = true; // hints ask before they cost something
    public bool IsFreeForNow; // the free pack runs: nothing costs anything
    public int[]? LevelWalkthrough; // by level: above 0 when paid for

    // By level: ten places, one for each activity of a kind, "1" when paid for.
    public string?[]? BGHint;
    public string?[]? PuzzlePaidHint;
    public string?[]? PuzzleVideo;
    public string?[]? PuzzleSkip;
    public string?[]? PuzzleEasy;
    public string?[]? PuzzleMedium;
    public string?[]? MiniGamePaidHint;
    public string?[]? MiniGameSkip;
    public string?[]? SolvingSkip;
    public string?[]? HiddenGameSkip;

    public int numTotalLevels;
    public int CurrentLevel = 1; // within the chapter
}
