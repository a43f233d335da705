using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Keeps the record's lists of downloads true to what lies on the disk.</summary>
public static class DownloadedLevels
{
    static DataManager Data => DataManager.Instance;
    static GameData Game => Data.gameData;

    /// <summary>The levels of a chapter, by its number from 1, that are out.</summary>
    public static IEnumerable<int> LevelsOf(int chapter) => Chapter.Find(chapter - 1)?.LevelsOut ?? [];

    public static bool IsHere(int level) => FolderOf(level) is { } folder && Stage.Current.Downloads.Holds(folder.Name);

    /// <summary>How much of the disk a level takes.</summary>
    public static long BytesOf(int level) =>
        IsHere(level) ? FolderOf(level)!.EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length) : 0;

    public static void Begun(int level) => Game.DownloadingZezaLevels.AddOnce(level);

    /// <summary>A download is over, in whatever way.</summary>
    public static void Ended(int level)
    {
        Game.DownloadingZezaLevels.Remove(level);
        if (!IsHere(level)) return; // saved when something else is
        Note(level);
        Data.SaveGameData();
    }

    public static void Delete(int level)
    {
        if (IsHere(level)) Note(level); // what isn't noted can't be deleted
        Data.DeleteFiles(level);
        ForgetWhatIsGone();
    }

    /// <summary>For the start: the last run may have been killed at any point, and outdated bundles have been dropped.</summary>
    public static void FollowTheDisk()
    {
        foreach (int level in Game.DownloadingZezaLevels.ToArray()) Ended(level);
        ForgetWhatIsGone();
    }

    static void ForgetWhatIsGone()
    {
        Game.DownloadedZezaLevels.RemoveAll(level => !IsHere(level));
        Game.levelAndFolders?.RemoveAll(known => !IsHere(known.Level));
        Game.DownloadedZezaChapters.RemoveAll(chapter => !LevelsOf(chapter).All(IsHere));
        Data.SaveGameData();
    }

    static void Note(int level)
    {
        Game.DownloadedZezaLevels.AddOnce(level);
        if (Data.RetrieveDeleteFolderData(level) == "") Data.AddLevelFolderName(level, AddressableBundleName.BundleName[level]);
    }

    static DirectoryInfo? FolderOf(int level) =>
        AddressableBundleName.BundleName.TryGetValue(level, out string? name) ? new(Path.Combine(Stage.Current.Downloads.Folder, name)) : null;

    internal static void AddOnce(this List<int> list, int number)
    {
        if (!list.Contains(number)) list.Add(number);
    }
}
