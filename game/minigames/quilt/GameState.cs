using Zeza.Engine;

namespace Zeza_Common.Quilt;

/// <summary>What this device remembers of the quilt, and how its levels are numbered.</summary>
public static class GameState
{
    /// <summary>Each world takes sixty numbers, and leaves the last of them out.</summary>
    public const int MAX_LEVEL = 60, MAX_WORLD = 4, LevelsInWorld = MAX_LEVEL - 1, Levels = MAX_WORLD * LevelsInWorld;

    const int FirstHints = 2;

    static Prefs Prefs => Stage.Current.Prefs;

    public static int HintCount { get => Math.Max(0, Prefs.Int("hint_10")); set => Prefs.Set("hint_10", value); }

    /// <summary>The level to be played, counted from 0 through all worlds.</summary>
    public static int Index
    {
        get
        {
            int world = Prefs.Int("world"), level = Prefs.Int("level");
            bool exists = world is >= 1 and <= MAX_WORLD && level is >= 1 and <= LevelsInWorld;
            return exists ? (world - 1) * LevelsInWorld + level - 1 : 0;
        }
        set
        {
            Prefs.Set("world", WorldOf(value));
            Prefs.Set("level", LevelOf(value));
        }
    }

    public static int WorldOf(int index) => index / LevelsInWorld + 1;
    public static int LevelOf(int index) => index % LevelsInWorld + 1;
    public static string FileOf(int index) => $"games/10/levels/{WorldOf(index)}/{LevelOf(index):00}";

    public static void WelcomeNewPlayer()
    {
        if (Prefs.Int("level") == 0) HintCount = FirstHints;
    }
}
