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

    /// <summary>The pay for a game's saved progress; none if it has no table. A last level notes that the game was completed once.</summary>
    public static int? Pay(int state, int progress, GameData game) => state switch
    {
        1 => OfTags(progress),
        5 => goldCoins5[GetLastDigit(progress)],
        2 => Column(goldCoins2, goldCoins2Again, progress, ref game.EarnCoinsP2OnceCompleted),
        3 => Column(goldCoins3, goldCoins3, progress, ref game.EarnCoinsP3OnceCompleted),
        4 => Column(goldCoins4, goldCoins4, progress, ref game.EarnCoinsP4OnceCompleted),
        6 => progress,
        _ => null,
    };

    /// <summary>What finding all pairs is worth, at the counter and on the shelf.</summary>
    public static int OfTags(int level) => goldCoins1[GetLastDigit(level)];

    /// <summary>A level's place among its ten, from 0.</summary>
    public static int GetLastDigit(int number) => number < 1 ? 0 : (number - 1) % 10;

    static int Column(int[] first, int[] again, int progress, ref bool onceCompleted)
    {
        int column = Math.Clamp(progress, 0, first.Length - 1);
        onceCompleted |= column == first.Length - 1;
        return (onceCompleted ? again : first)[column];
    }
}
