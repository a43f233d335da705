using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>One play of one level, from the scene's creation to the level's end. Only what belongs to it may be saved.</summary>
/// <remarks>A friend's challenge is played on records of its own, which are never saved. A run stays what it is when the challenge ends before the scene does.</remarks>
public sealed record LevelRun(string Folder, string Level, bool IsSaved)
{
    static readonly PerRun<LevelRun?> current = new(() => null);

    /// <summary>The run whose records are in memory, or none.</summary>
    public static LevelRun? Current => current.Value;

    public static LevelRun Begin(string folder, string level) =>
        current.Value = new LevelRun(folder, level, !CurrentActiveChallenge.IsInChallenge);

    /// <summary>Ends the run: its records have been reset, and nothing that still moves in the scene may save into them.</summary>
    public static void Close()
    {
        DueRecords.WriteAll();
        current.Value = null;
    }

    /// <summary>Whether files of this chapter may be read and written now.</summary>
    public static bool Keeps(string folder) => Current is { IsSaved: true } run && run.Folder == folder;

    /// <summary>Whether the record in memory belongs to this level's file.</summary>
    public static bool Keeps(string folder, string level) => Keeps(folder) && Current!.Level == level;
}
