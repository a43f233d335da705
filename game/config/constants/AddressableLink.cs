using UTF;

namespace Orun_Plix;

/// <summary>Where the levels of each chapter lie on the two content servers.</summary>
public static class AddressableLink
{
    // The chapter's folder, and its version on the first and on the alternate server. Chapters 34 and 39 share the folders of others;
    // the last five are kept for chapters to come.
    static readonly (string Folder, int First, int Alternate)[] chapters =
    [
        ("wardrobe", 40, 40), ("harbour", 40, 40), ("tidewater", 40, 40), ("icicle", 40, 40), ("sleigh", 40, 40),
        ("hourglass", 41, 41), ("scarecrow", 40, 40), ("carriage", 40, 40), ("museum", 40, 40), ("monday", 41, 41),
        ("perfume", 41, 41), ("umbrella", 41, 41), ("statue", 45, 45), ("circus", 42, 42), ("boot", 43, 41),
        ("moonpost", 43, 41), ("bakery", 41, 41), ("oven", 41, 41), ("atlas", 42, 41), ("whistle", 40, 40),
        ("hush", 41, 41), ("snowglobe", 40, 39), ("moonlamp", 40, 40), ("prompter", 42, 42), ("robots", 41, 41),
        ("tomb", 41, 41), ("walkinghouse", 40, 40), ("tiger", 42, 42), ("tomatoes", 40, 40), ("compass", 40, 40),
        ("crow", 41, 41), ("robbery", 40, 40), ("trunks", 40, 40), ("robbery", 40, 40), ("lighthouse", 40, 40),
        ("judge", 40, 40), ("eastbound", 40, 40), ("westbound", 40, 40), ("westbound", 40, 40), ("kettle", 40, 40),
        ("marble", 40, 40), ("lantern", 40, 40), ("westbound", 40, 40), ("foxglove", 40, 40),
    ];

    /// <summary>The folder of a chapter, by its index, on the first server.</summary>
    public static string GetZezaOrunServer(int Index) => UtilityData.First(PathOf(FolderOf(Index), Find(Index).First));

    /// <summary>The same on the alternate server.</summary>
    public static string GetZezaAlternateServer(int Index) => UtilityData.Alternate(PathOf(FolderOf(Index), Find(Index).Alternate));

    /// <summary>The name of a chapter's folder.</summary>
    public static string FolderOf(int index) => Find(index).Folder;

    static (string Folder, int First, int Alternate) Find(int index) => chapters[index >= 0 && index < chapters.Length ? index : 0];

    static string PathOf(string folder, int version) => $"{UtilityData.Bundles}androidassets/{folder}/version{version}Bundle/";
}
