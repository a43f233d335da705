/*
 * Builds a small world of content in a temporary folder and starts a server on it for the tests
 * that share it. InitializeAsync fills "home" with the real content, apart from most levels and
 * the games, and writes the tiny levels both there and into "served", which is packed into
 * "bundles". The server starts last and offers the bundles along with the real content. Serve can
 * change a level later by writing and packing it again, and DisposeAsync takes everything down.
 */
using Zeza.Engine;
using Zeza.Server;

namespace Zeza.Tests;

/// <summary>The game's content with tiny levels and games in place of all but the first level, and a server for them.</summary>
/// <remarks>What is at home says "home" where the server's copy says "served": a load that never downloads would look right otherwise.</remarks>
public sealed class Depot : IAsyncLifetime
{
    /// <summary>
    /// 397 to 399 follow each other, 400 is left out so that a next level can be missing, and 415
    /// ends its chapter.
    /// </summary>
    public static readonly int[] Levels = [397, 398, 399, 415];

    readonly string folder = Directory.CreateTempSubdirectory("zeza-depot-").FullName;

    public ZezaServer Server { get; private set; } = null!;
    public string Content => Path.Combine(folder, "home");
    public string Bundles => Path.Combine(folder, "bundles");

    string Source => Path.Combine(folder, "served");

    public async ValueTask InitializeAsync()
    {
        string real = Path.GetFullPath(new StageOptions().ContentFolder);
        Directory.CreateDirectory(Content);
        foreach (string file in Directory.GetFiles(real)) File.Copy(file, Path.Combine(Content, Path.GetFileName(file)));
        foreach (string part in Directory.GetDirectories(real).Select(part => Path.GetFileName(part)).Where(part => part is not ("levels" or "games")))
            Copy(real, part, Content);
        Copy(real, "levels/396", Content);
        // The menu's pictures of the mini games are made of their drawings.
        foreach (string drawing in Directory.GetFiles(Path.Combine(real, "games"), "*.svg", SearchOption.AllDirectories))
            Write(Content, Path.GetRelativePath(real, drawing), File.ReadAllText(drawing));
        Write(Content, "Porch.scene", Porch);
        Write(Source, "levels/common/tile.svg", "<svg/>");
        Copy(real, "posters", Source);
        foreach (int level in Levels)
        {
            WriteLevel(Content, level, "home");
            WriteLevel(Source, level, "served");
        }
        // Level 396 is the real one at home but a tiny one on the server.
        WriteLevel(Source, 396, "served");
        Pack();
        PackGame("quarrytale/earncoingames1/earnedcoins_p7_scenes_all.bundle", "Zeza_EarnedCoins_P7");
        PackGame("quarrytale/earncoingamesnew3/earnedcoins_p15", "Zeza_EarnedCoins_P15_Init");
        // The server's data goes into the same temporary folder, so it is deleted together with
        // the content.
        Server = await ZezaServer.Start(new ServerOptions { DataFolder = folder, ContentFolders = [Bundles, real] });
    }

    /// <summary>Gives the server a new copy of a level.</summary>
    public void Serve(int level, string word)
    {
        WriteLevel(Source, level, word);
        Pack();
    }

    /// <summary>
    /// Single throws unless exactly one bundle matches. The underscore keeps a level such as 41
    /// from matching 415.
    /// </summary>
    public string BundleOf(int level) => Directory.GetFiles(Bundles, $"zeza1level{level}_*", SearchOption.AllDirectories).Single();

    /// <summary>
    /// Count goes through the whole result, so the packing is done on return even if Pack yields
    /// its bundles one by one.
    /// </summary>
    void Pack() => _ = ContentPacker.Pack(Source, Bundles).Count();

    void PackGame(string bundle, string scene) =>
        Bundle.Pack(Path.Combine(Bundles, bundle), [($"games/{scene}.scene", """<scene><object id="game"/></scene>"""u8.ToArray())]);

    static void WriteLevel(string content, int level, string word)
    {
        Write(content, $"levels/{level}/texts/ENGLISH.json", $$"""{ "Tiny_Word": "{{word}} text {{level}}" }""");
        // The word stands in the scene and in the text file, so a test can tell for each of them
        // whether it came from home or from the server.
        Write(content, $"levels/{level}/Zeza_{level}.scene", $"""
            <scene uses="Zeza_Common">
              <copy id="hud" of="Level/Hud"><BaseLevelManager BGs="#room"/><ProgressManager totalObjectCount="1"/></copy>
              <copy id="inventory" of="Level/Inventory"/>
              <copy id="views" of="Level/CloseUps"/>
              <object id="managers">
                <AnimationManager/><InventoryObjectManager/>
                <SilverManager BaseLevelManager="#hud" FromTheStart="true"><SilverCoins ID="1" SilverCoinButton="#silver" SilverCoinAmount="10"/></SilverManager>
              </object>
              <object id="room">
                <object id="word" size="400,40"><Label Text="{word} scene {level}"/></object>
                <object id="silver" at="0,-60" size="40,40" hidden="true"><Picture/><Button/></object>
                <object id="line" at="0,60" size="400,40"><Label/><LocalizeText LocalizationKey="Tiny_Word"/></object>
              </object>
            </scene>
            """);
    }

    // What the menu has for loads and downloads, without the pages that it opens by itself.
    const string Porch = """
        <scene uses="Orun_Plix">
          <object id="office">
            <Canvas/>
            <copy of="Shell/Download" id="chapter" at="-200,0" AddressableDownloadProgress.LevelCategory="Zeza21"/>
            <copy of="Shell/Download" id="mark" at="200,0" AddressableDownloadProgress.LevelCategory="Zeza21"
              AddressableDownloadProgress.IsDownloadChapter="false" AddressableDownloadProgress.CurrentLevelNumber="398"/>
            <include src="scenes/menu/downloads.part"/>
          </object>
        </scene>
        """;

    // No links: Windows lets only developers make them.
    static void Copy(string content, string part, string target)
    {
        // Paths are kept relative to the content folder, not to the part, so "levels/396" lands
        // under the same path in the target. File.Copy throws on a file that is already there.
        foreach (string file in Directory.GetFiles(Path.Combine(content, part), "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(target, Path.GetRelativePath(content, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    /// <summary>
    /// Replaces a file that exists, which Serve relies on.
    /// </summary>
    static void Write(string content, string file, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, file))!);
        File.WriteAllText(Path.Combine(content, file), text);
    }

    public async ValueTask DisposeAsync()
    {
        // The server works in this folder, so it has to stop before the folder is deleted.
        await Server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>
/// Has no code of its own: it ties the collection's name to the fixture, so test classes with that
/// name share one Depot.
/// </summary>
[CollectionDefinition(nameof(Depot))]
public sealed class WithDepot : ICollectionFixture<Depot>;
