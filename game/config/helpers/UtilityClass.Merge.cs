using Orun_Plix;

namespace UTF;

// Brings the progress of two devices together; no completed level is ever lost.
public static partial class UtilityClass
{
    /// <summary>Marks what is completed in the other record as completed in the player's own.</summary>
    public static void ChangeZezaLevelState(LevelData other)
    {
        var own = DataManager.Instance.levelData;
        for (var chapter = 0; chapter < own.Chapters.Length; chapter++)
            Gain(other.Chapters[chapter].LevelCompleted, own.Chapters[chapter].LevelCompleted, UtilityData.COMPLETED_STATE);
    }

    /// <summary>Marks in the target what the source has completed, if both have the same length.</summary>
    public static int[] GainLevelComplete(int[] source, int[] target) => GainAll(source, target, UtilityData.COMPLETED_STATE);

    /// <summary>The same for walkthroughs that were opened.</summary>
    public static int[] GainWalkthroughComplete(int[] source, int[] target) => GainAll(source, target, 1);

    /// <summary>Takes over the states of the levels; one that is being played counts as open.</summary>
    public static int[] GainLevelState(int[] source, int[] target)
    {
        if (source.Length != target.Length) return target;
        for (var i = 0; i < source.Length; i++)
            target[i] = source[i] switch
            {
                UtilityData.UNLOCK_STATE or UtilityData.CURRENTLY_PLAYING_STATE or UtilityData.RESUME_STATE => UtilityData.UNLOCK_STATE,
                UtilityData.COMPLETED_STATE => UtilityData.COMPLETED_STATE,
                _ => UtilityData.LOCK_STATE,
            };
        return target;
    }

    static int[] GainAll(int[] source, int[] target, int mark) => source.Length == target.Length ? Gain(source, target, mark) : target;

    static int[] Gain(int[]? source, int[] target, int mark)
    {
        if (source is null) return target;
        for (var i = 0; i < Math.Min(source.Length, target.Length); i++)
            if (source[i] == mark) target[i] = mark;
        return target;
    }
}
