/*
 * Has ContentPacker write bundles of the default content folder into the named one, and prints the
 * size of each bundle it returns. The game runs headless, with its player data in a temporary
 * folder.
 */
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Makes the bundles that games download from a server.</summary>
internal static class Pack
{
    public static readonly Command Command = new("pack", "FOLDER",
        "Packs levels, their texts, what they share and the posters of other games: all that has changed since the last time. A server that stands alone gets the folder with --content.", Run);

    static int Run(string[] arguments)
    {
        if (arguments is not [var folder]) return Arguments.Wrong(Command);
        using var data = new TempFolder("pack");
        using var stage = Game.Begin(new StageOptions { Headless = true, DataFolder = data.Path });
        // Bundles are named relative to the target folder. The division drops the remainder: 1,999
        // bytes show as 1 kB.
        foreach (var bundle in ContentPacker.Pack(stage.Options.ContentFolder, folder))
            Console.WriteLine($"{bundle}: {new FileInfo(Path.Combine(folder, bundle)).Length / 1000} kB");
        return 0;
    }
}
