using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The records of the level that is played: managers change them in place and save; the files follow before the frame is seen.</summary>
/// <remarks>A load or reset puts another record in place, so keep none of them.</remarks>
public static partial class SaveManager
{
    const string EarnedCoins = "Earned Coins";

    static readonly KeptRecord<LevelData> level = new("Level Data");
    static readonly KeptRecord<LevelTimerData> timers = new("Level Timer Data");
    static readonly KeptRecord<LevelHintData> hints = new("Level Hint Data");
    static readonly KeptRecord<LevelSpotDifference> differences = new("Level Spot Difference Data");
    static readonly KeptRecord<LevelHiddenGameHintData> hiddenGameHints = new("Hidden Game Hint Data");
    static readonly KeptRecord<LevelSilverManagerData> silver = new("Silver Manager Data");
    static readonly KeptRecord<EarnedCoinsPuzzleManagerData> earnedCoins = new("Earned Coins Puzzle Data");

    public static LevelData LevelData => level.Record;
    public static LevelTimerData LevelTimerData => timers.Record;
    public static LevelHintData LevelHintData => hints.Record;
    public static LevelSpotDifference LevelSpotDifference => differences.Record;
    public static LevelHiddenGameHintData LevelHiddenGameHintData => hiddenGameHints.Record;
    public static LevelSilverManagerData LevelSilverManagerData => silver.Record;
    public static EarnedCoinsPuzzleManagerData EarnedCoinsPuzzleManagerData => earnedCoins.Record;

    public static void SaveLevelData(string folderName, string levelName) => level.Save(LevelFile(folderName, levelName));

    /// <summary>Gives another run the record of a level as it is now, also where it isn't saved.</summary>
    internal static void HandTo(Stage run, string folderName, string levelName)
    {
        var now = LevelData;
        run.Do(() =>
        {
            LevelRun.Begin(folderName, levelName);
            if (LevelFile(folderName, levelName) is { } file) DueRecords.Write(file, now, e => Log.Error($"A film can't begin where the level is: {e.Message}"));
        });
    }

    /// <param name="fits">Whether a record can belong to this level; one that can't is put aside.</param>
    public static void LoadLevelData(string folderName, string levelName, Predicate<LevelData>? fits = null) =>
        level.Load(LevelFile(folderName, levelName), saved => saved.MakesSense && fits?.Invoke(saved) != false);

    /// <summary>How much of a level is done, in percent, while it isn't open.</summary>
    public static int PercentOf(EnumLevelCategory chapter, int level)
    {
        try
        {
            return InFolder($"{chapter}", $"{chapter}_Zeza_{level}_Data.json") is { } file
                && DueRecords.Read<LevelData>(file, saved => saved.MakesSense) is { } saved ? (int)saved.currentLevelProgress : 0;
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException) { return 0; } // the level itself will tell
    }

    public static void SaveTimerData(string folderName) => timers.Save(ChapterFile(folderName, "LevelTimerData"));
    public static void LoadTimerData(string folderName) => timers.Load(ChapterFile(folderName, "LevelTimerData"));

    public static void SaveHintData(string folderName) => hints.Save(ChapterFile(folderName, "LevelHintData"));
    public static void LoadHintData(string folderName) => hints.Load(ChapterFile(folderName, "LevelHintData"));

    public static void SaveSpotDifferenceData(string folderName) => differences.Save(ChapterFile(folderName, "LevelSpotDiffData"));
    public static void LoadSpotDifferenceData(string folderName) => differences.Load(ChapterFile(folderName, "LevelSpotDiffData"));

    public static void SaveHiddenGameHintData(string folderName) => hiddenGameHints.Save(ChapterFile(folderName, "LevelHiddenGameData"));
    public static void LoadHiddenGameHintData(string folderName) => hiddenGameHints.Load(ChapterFile(folderName, "LevelHiddenGameData"));

    public static void SaveSilverManagerData(string folderName) => silver.Save(ChapterFile(folderName, "LevelSilverManagerData"));
    public static void LoadSilverManagerData(string folderName) => silver.Load(ChapterFile(folderName, "LevelSilverManagerData"));

    public static void SaveEarnedCoinsPuzzleData(string fileName) => earnedCoins.Save(EarnedCoinsFile(fileName));
    public static void LoadEarnedCoinsPuzzleState(string fileName) => earnedCoins.Load(EarnedCoinsFile(fileName));

    /// <summary>Has all that a level's end reads be read as quickly as at any other time. May be called on any thread.</summary>
    public static void Rehearse()
    {
        RecordFile.Rehearse(new LevelTimerData { JSONLevelTimer = [new() { key = "" }] });
        RecordFile.Rehearse(new LevelHintData { JSONShownHint = [new() { key = "", values = [0] }] });
        RecordFile.Rehearse(new LevelHiddenGameHintData { JSONShownHint = [new() { key = "", listValues = [new() { values = [0] }] }] });
        RecordFile.Rehearse(new LevelSilverManagerData { JSONCoins = [new() { key = "", values = [0] }] });
    }

    /// <summary>The files that the levels of a chapter and the mini games may read.</summary>
    public static IEnumerable<string> RecordsOf(EnumLevelCategory chapter) =>
        new[] { $"{chapter}", EarnedCoins }.SelectMany(folder => KeptFile.In(Path.Combine(Stage.Current.Options.DataFolder, folder)));

    // A file's path, or none while its record belongs to no run that is saved.
    static string? LevelFile(string folderName, string levelName) =>
        LevelRun.Keeps(folderName, levelName) ? InFolder(folderName, $"{folderName}_{levelName}_Data.json") : null;

    static string? ChapterFile(string folderName, string name) =>
        LevelRun.Keeps(folderName) ? InFolder(folderName, $"{folderName}_{name}.json") : null;

    static string? EarnedCoinsFile(string fileName) =>
        CurrentActiveChallenge.IsInChallenge ? null : InFolder(EarnedCoins, $"{fileName}_Data.json");

    // The names come from scenes, which may have been downloaded.
    static string? InFolder(string folder, string file)
    {
        if (IsPlainName(folder) && IsPlainName(file)) return Path.Combine(Stage.Current.Options.DataFolder, folder, file);
        Log.Error($"{file} in {folder} isn't kept: that is no plain name of a file");
        return null;
    }

    /// <summary>Whether a name can be that of a file on every machine, without leading to another folder.</summary>
    public static bool IsPlainName(string name) => name is not ("" or "." or "..") && !name.Any(c => char.IsControl(c) || "/\\:*?\"<>|".Contains(c));
}
