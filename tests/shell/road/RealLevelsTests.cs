/*
 * Packs the content folder into bundles, serves both from its own server, and lets one player
 * finish level 396, go on to 397 by tapping next, and then open each level above 396 after a
 * return to the main menu.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza.Server;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The road through the levels that are handed out, however many they are, with their real bundles.</summary>
public sealed class RealLevelsTests : IDisposable
{
    const int First = 396;

    readonly string folder = Directory.CreateTempSubdirectory("zeza-real-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task Next_after_the_first_level_downloads_the_second_and_every_other_one_opens_from_its_bundle()
    {
        string content = Path.GetFullPath(new StageOptions().ContentFolder), bundles = Path.Combine(folder, "bundles");
        // Count walks the whole result, so bundles that Pack makes lazily are written before the
        // server starts.
        _ = ContentPacker.Pack(content, bundles).Count();
        await using var server = await ZezaServer.Start(new ServerOptions { DataFolder = folder, ContentFolders = [bundles, content] });
        using var player = new Traveller(content, server.Address, UtilityData.newMainMenu);
        MenuRun.LetNothingWait(player.Record);

        player.Enter(First);
        player.Finish(100);
        player.Do("tap next");
        player.UntilIn($"Zeza_{First + 1}");
        IsPlayed(player, First + 1);

        // A folder whose name is no number counts as 0 and drops out with the levels up to 396.
        foreach (int level in Directory.GetDirectories(Path.Combine(content, "levels")).Select(NumberOf).Where(level => level > First))
        {
            player.Do($"open {UtilityData.newMainMenu}; wait 0.5");
            player.Enter(level);
            IsPlayed(player, level);
        }
    }

    static int NumberOf(string folder) => int.TryParse(Path.GetFileName(folder), out int number) ? number : 0;

    static void IsPlayed(Traveller player, int level)
    {
        player.Do("wait 1");
        Assert.True(DownloadedLevels.IsHere(level));
        string task = player.Stage.Find.First<TaskManager>()!.TaskTexts[0];
        // The task must have a translation: neither its bare key nor an empty text will do.
        Assert.DoesNotContain(LocalizationManager.Localize(task), new[] { task, "" });
    }
}
