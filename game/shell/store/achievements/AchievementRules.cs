using static Orun_Plix.EnumLevelCategory;

namespace Orun_Plix;

/// <summary>What each achievement is given for, by its number.</summary>
static class AchievementRules
{
    public const int SingleDay = 11, DailyGifts = 44, Silver = 46, Spins = 47, Invitations = 51;

    /// <summary>For opening a level of a chapter in which none is locked any more.</summary>
    public static readonly Dictionary<EnumLevelCategory, int> WholeChapters = new()
    {
        [Zeza6] = 7, [Zeza7] = 13, [Zeza4] = 18, [Zeza5] = 23, [Zeza1] = 31, [Zeza2] = 38, [Zeza3] = 43,
        [Zeza10] = 87, [Zeza11] = 92, [Zeza12] = 96, [Zeza13] = 101, [Zeza17] = 105, [Zeza15] = 110, [Zeza16] = 115,
    };

    /// <summary>For completing a level, numbered within its chapter.</summary>
    public sealed record LevelRule(EnumLevelCategory Chapter, int Level, int Number, bool Within45Minutes = false);

    public static readonly LevelRule[] Levels =
    [
        .. Of(Zeza6, (1, 2), (10, 4), (15, 5), (22, 6)), new(Zeza6, 5, 3, Within45Minutes: true),
        .. Of(Zeza7, (1, 8), (15, 12)),
        .. Of(Zeza4, (1, 15), (5, 16), (10, 17)), new(Zeza4, 4, 14, Within45Minutes: true),
        .. Of(Zeza5, (1, 19), (5, 20), (10, 21), (15, 22)),
        .. Of(Zeza1, (5, 27), (10, 28), (23, 30)),
        .. Of(Zeza2, (1, 33), (5, 34), (10, 35), (15, 36)),
        .. Of(Zeza3, (1, 39), (5, 40), (10, 41), (15, 42)),
        .. Of(Zeza8, (1, 54), (5, 56), (10, 59), (20, 63), (25, 64)),
        .. Of(Zeza9, (1, 65), (5, 67), (10, 70), (15, 73), (20, 76)),
        .. Of(Zeza10, (1, 77), (5, 80), (10, 83), (15, 85), (20, 86)),
        .. Of(Zeza11, (1, 88), (5, 89), (10, 90), (15, 91)),
        .. Of(Zeza12, (1, 93), (3, 94), (5, 95)),
        .. Of(Zeza13, (1, 97), (5, 98), (10, 99), (15, 100)),
        .. Of(Zeza17, (1, 102), (5, 103), (10, 104)),
        .. Of(Zeza15, (1, 106), (5, 107), (10, 108), (15, 109)),
        .. Of(Zeza16, (1, 111), (5, 112), (10, 113), (15, 114)),
    ];

    /// <summary>For having done something often enough, wherever that is. It goes on in such steps.</summary>
    public sealed record CountRule(int Number, int Needed, Func<AchievementData, int> Count, int Step = 1);

    public static readonly CountRule[] Counts =
    [
        new(DailyGifts, 7, record => record.DayCountDailyReward),
        new(Silver, 1000, record => record.SilverCoinCount, Step: 10),
        new(Spins, 10, record => record.FreeSpinWheelCount),
        new(Invitations, 10, record => record.InviteFriendsCount),
    ];

    /// <summary>For something that happens inside a level: in one chapter only or in any, and at once or when it has happened often enough.</summary>
    public sealed record EventRule(int[] Numbers, EnumLevelCategory? Chapter = null, Func<AchievementData, bool>? Count = null);

    public static readonly EventRule[] Events =
    [
        new([1], Zeza6),
        new([9, 10, 24, 25, 29, 30, 32, 55, 57, 58, 60, 61, 62]),
        new([26], Count: record => ++record.SpecialConditionForAchievement_26 > 1),
        new([37], Count: record => ++record.SpecialConditionForAchievement_37 > 2),
        new([66, 68, 69, 71, 72, 74, 75], Zeza9),
        new([78, 79, 81, 82, 84], Zeza10),
    ];

    static IEnumerable<LevelRule> Of(EnumLevelCategory chapter, params (int Level, int Number)[] rows) =>
        rows.Select(row => new LevelRule(chapter, row.Level, row.Number));
}
