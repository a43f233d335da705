using System.Text.Json.Serialization;
using UTF;

namespace Orun_Plix;

/// <summary>The player's progress through the story levels, chapter by chapter.</summary>
/// <remarks>In the file there is no list of chapters: each of their fields carries the chapter's name, as in Zeza7LevelState.</remarks>
public sealed class LevelData
{
    public bool FirstTimeLogin; // the first merge with the cloud copy is done
    public int[]? GoldCoinsSpent; // on paid actions, by global level number minus 1

    [JsonIgnore] public readonly ChapterProgress[] Chapters = Array.ConvertAll(Chapter.All, c => new ChapterProgress(c));

    /// <summary>The levels completed in all chapters.</summary>
    public int CompletedLevels => Chapters.Sum(chapter => chapter.CompletedLevels);

    public ChapterProgress this[EnumLevelCategory chapter] => Chapters[(int)chapter];
}

/// <summary>The player's progress in one chapter; its arrays hold one entry for each level.</summary>
/// <remarks>A new record has no arrays: the data manager makes and mends them at every start.</remarks>
public sealed class ChapterProgress(Chapter chapter)
{
    public int CurrentLevel = chapter.FirstLevel; // global number; "Play" opens it
    public int[] LevelState = null!; // UtilityData.UNLOCK_STATE and its sisters
    public int[] LevelCompleted = null!; // COMPLETED_STATE once it was completed, else 0
    public int[] LevelStars = null!;
    public int[] HintSpent = null!; // hints used and gold coins spent
    public bool[] HintRewardGiven = null!; // part of that was paid back
    public int[] LevelSilverCoin = null!;
    public int[] LevelSilverKey = null!;

    public int NumTotalLevels => chapter.LevelCount;

    /// <summary>How many levels of the chapter are out.</summary>
    public int ComingSoon => chapter.Released;

    /// <summary>Whether a level, numbered within the chapter, is announced but not out yet.</summary>
    public bool IsLevelAdded(int levelID) => !Chapter.IsLevelOut(chapter.Offset + levelID);

    /// <summary>Whether a level, by its index, has to be paid for before it opens.</summary>
    public bool IsLocked(int index) =>
        LevelState?.ElementAtOrDefault(index) == UtilityData.LOCK_STATE && LevelCompleted?.ElementAtOrDefault(index) != UtilityData.COMPLETED_STATE;

    /// <summary>Whether a level, by its index, was begun and never finished.</summary>
    public bool IsHalfDone(int index) => LevelState[index] == UtilityData.CURRENTLY_PLAYING_STATE && !IsCompleted(index);

    public bool IsCompleted(int index) => LevelCompleted[index] == UtilityData.COMPLETED_STATE;

    /// <summary>Whether a level, by its index, was ever entered.</summary>
    public bool IsBegun(int index) => IsCompleted(index) || IsHalfDone(index);

    /// <summary>Whether the player has ever been in one of its levels.</summary>
    public bool IsAnyBegun => Enumerable.Range(0, LevelState.Length).Any(IsBegun);

    // Asked all the time by the hall.
    public int CompletedLevels => LevelCompleted.AsSpan()[..Math.Min(LevelCompleted?.Length ?? 0, NumTotalLevels)].Count(UtilityData.COMPLETED_STATE);
}
