namespace UTF;

// What it costs to open levels by their place in a chapter.
public static partial class UtilityData
{
    /// <summary>For each size of a chapter: up to which of its levels how many keys are asked.</summary>
    public static readonly Dictionary<int, (int Last, int Keys)[]> KeySchedule = new()
    {
        [10] = [(1, 0), (2, 2), (3, 3), (4, 4), (5, 5), (6, 6), (7, 7), (8, 8), (9, 9), (10, 10)],
        [20] = [(1, 0), (2, 2), (4, 3), (6, 4), (8, 5), (10, 6), (12, 7), (14, 8), (16, 9), (18, 10), (20, 11)],
        [25] = [(1, 0), (2, 2), (4, 3), (6, 4), (8, 5), (10, 6), (12, 7), (14, 8), (16, 9), (18, 10), (25, 11)],
        [35] = [(1, 0), (3, 2), (6, 3), (9, 4), (12, 5), (15, 6), (18, 7), (21, 8), (24, 9), (27, 10), (30, 11), (35, 11)],
        [50] =
        [
            (1, 0), (3, 2), (6, 3), (9, 4), (12, 5), (15, 6), (18, 7), (21, 8), (24, 9), (28, 10),
            (32, 11), (36, 11), (40, 12), (44, 13), (50, 14),
        ],
    };

    /// <summary>For each size of a chapter: up to which of its levels how many silver keys are given.</summary>
    public static readonly Dictionary<int, (int Last, int Keys)[]> SilverKeySchedule = new()
    {
        [10] = [(2, 20), (4, 25), (6, 30), (8, 35), (9, 40)],
        [20] = [(3, 20), (6, 25), (9, 30), (12, 35), (15, 40), (18, 45), (19, 50)],
        [25] = [(3, 20), (6, 25), (9, 30), (12, 35), (15, 40), (18, 45), (21, 50), (24, 55)],
        [35] = [(4, 20), (8, 25), (12, 30), (16, 35), (20, 40), (24, 45), (28, 50), (32, 55), (34, 60)],
        [50] = [(4, 20), (8, 25), (12, 30), (16, 35), (20, 40), (24, 45), (28, 50), (32, 55), (36, 60), (40, 65), (44, 70), (49, 75)],
    };

    /// <summary>For the first chapters: how many of their levels give silver keys.</summary>
    public static readonly int[] LevelsWithSilverKeys = [24, 25, 23, 34, 24];
}
