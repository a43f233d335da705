using UTF;

namespace Orun_Plix;

/// <summary>Mends what can't be true in a record that was read: another one's value takes its place.</summary>
public static class Sense
{
    /// <summary>As much as a player can have of anything.</summary>
    public const int Most = 100_000_000;

    const int MostStars = 3, Done = 1; // of a level's, and a mini game's level that is won

    const int MostCodes = 100, LongestCode = 100;

    /// <summary>Adds to what a player has; what is beyond the most is lost, and not the rest with it.</summary>
    public static int Sum(int value, int more) => (int)Math.Min((long)value + more, Most);

    /// <summary>The same for all that a record counts, where small gains may have gone beyond.</summary>
    public static void Limit(GameData record)
    {
        foreach (var thing in Enum.GetValues<Currency>()) record.Balance(thing) = Sum(record.Balance(thing), 0);
        record.TotalStarCount = Sum(record.TotalStarCount, 0);
    }

    public static void Mend(GameData record, GameData other)
    {
        foreach (var thing in Enum.GetValues<Currency>()) Mend(ref record.Balance(thing), other.Balance(thing));
        Mend(ref record.TotalStarCount, other.TotalStarCount);
        Mend(ref record.SpinCount, other.SpinCount);
        Mend(ref record.FreeSpinCount, other.FreeSpinCount);
        Mend(record.levelCompleted, other.levelCompleted, UtilityData.RESUME_STATE);
        if (record.savepromocode is { } codes) record.savepromocode = [.. codes.Where(code => code is { Length: <= LongestCode }).Take(MostCodes)];
        record.AllCompletedLevels?.RemoveAll(entry => entry is not { LevelTime: >= 0 } || Chapter.OfLevel(entry.LevelNo) is null);
        for (var i = 0; i < record.bestTimeCompletions?.Length; i++)
            if (record.bestTimeCompletions[i] is { bestTimeCompletion: < 0 } or { lastTimeCompletion: < 0 } || Chapter.OfLevel(i + 1) is null)
                record.bestTimeCompletions[i] = null;
        foreach (var (own, others) in record.miniLevelData.All.Zip(other.miniLevelData.All)) Mend(own, others, Done);
    }

    public static void Mend(LevelData record, LevelData other)
    {
        Mend(record.GoldCoinsSpent, other.GoldCoinsSpent);
        foreach (var (chapter, (own, others)) in Chapter.All.Zip(record.Chapters.Zip(other.Chapters)))
        {
            Mend(own.LevelState, others.LevelState, UtilityData.RESUME_STATE);
            Mend(own.LevelCompleted, others.LevelCompleted, UtilityData.COMPLETED_STATE);
            Mend(own.LevelStars, others.LevelStars, MostStars);
            Mend(own.HintSpent, others.HintSpent);
            Mend(own.LevelSilverCoin, others.LevelSilverCoin);
            Mend(own.LevelSilverKey, others.LevelSilverKey);
            // 1 stands in older records; after its last level a chapter's current one is the next chapter's first.
            if (own.CurrentLevel != 1 && (own.CurrentLevel < chapter.FirstLevel || own.CurrentLevel > chapter.LastLevel + 1)) own.CurrentLevel = others.CurrentLevel;
            if (own.IsLocked(own.CurrentLevel - chapter.FirstLevel))
                own.CurrentLevel = chapter.FirstLevel + Math.Max(0, Array.FindLastIndex(own.LevelState, state => state != UtilityData.LOCK_STATE));
        }
    }

    static void Mend(int[]? values, int[]? others, int most = Most)
    {
        for (var i = 0; i < values?.Length; i++) Mend(ref values[i], others?.ElementAtOrDefault(i) ?? 0, most);
    }

    static void Mend(ref int value, int other, int most = Most)
    {
        if (value < 0 || value > most) value = other;
    }
}
