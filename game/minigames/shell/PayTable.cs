namespace Orun_Plix;

/// <summary>The stars that a level pays, in the games that don't name an amount themselves.</summary>
public static class PayTable
{
    static readonly int[] goldCoins1 = [5, 5, 10, 10, 15, 15, 15, 20, 20, 20];
    static readonly int[] goldCoins5 = [5, 10, 10, 10, 10, 15, 15, 20, 20, 25];
    static readonly int[] goldCoins3 = [5, 5, 10, 10, 10, 10, 15, 15, 15, 15, 15, 15, 20, 20, 20, 20, 25, 25, 25, 25];
    static readonly int[] goldCoins4 = [5, 5, 5, 10, 10, 10, 15, 15, 20, 25];
    static readonly int[] goldCoins2 = [.. Enumerable.Repeat(3, 24), 25, 25, 25, 25, 25, 25];
    static readonly int[] goldCoins2Again =
        [2, 2, 2, 2, 2, 2, 10, 10, 10, 10, 15, 15, 15, 15, 15, 15, 15, 15, 20, 20, 20, 20, 20, 20, 25, 25, 25, 25, 25, 25];

    /// <summary>The pay for a game's saved progress; none if it has no table.</summary>
    public static int? Pay(int state, int progress, GameData game) => state switch
    {
        1 => OfTags(progress),
        5 => goldCoins5[GetLastDigit(progress)],
        2 => Column(goldCoins2, goldCoins2Again, progress, game.EarnCoinsP2OnceCompleted),
        3 => Column(goldCoins3, goldCoins3, progress, game.EarnCoinsP3OnceCompleted),
        4 => Column(goldCoins4, goldCoins4, progress, game.EarnCoinsP4OnceCompleted),
        6 => progress,
        _ => null,
    };

    /// <summary>Notes that a game was completed once, if these are the stars that the table has for its last level.</summary>
    public static void NoteTaken(int state, int progress, int stars, GameData game)
    {
        bool IsLast(int[] table) => progress >= table.Length - 1 && stars == table[^1];
        game.EarnCoinsP2OnceCompleted |= state == 2 && IsLast(goldCoins2);
        game.EarnCoinsP3OnceCompleted |= state == 3 && IsLast(goldCoins3);
        game.EarnCoinsP4OnceCompleted |= state == 4 && IsLast(goldCoins4);
    }

    /// <summary>What finding all pairs is worth, at the counter and on the shelf.</summary>
    public static int OfTags(int level) => goldCoins1[GetLastDigit(level)];

    /// <summary>A level's place among its ten, from 0.</summary>
    public static int GetLastDigit(int number) => number < 1 ? 0 : (number - 1) % 10;

    static int Column(int[] first, int[] again, int progress, bool onceCompleted) => (onceCompleted ? again : first)[Math.Clamp(progress, 0, first.Length - 1)];
}
