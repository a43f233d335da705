/*
 * Checks how level, shared, mini game and text bundles are fetched, kept, opened and deleted, also
 * when the network or the server fails. Begin packs a tiny set of content for the shared server
 * and starts a game on it. The tests then start a transfer and play on until it is done, as
 * transfers move along with the running game. To send the game elsewhere they replace the Locate
 * function of its downloads, some of them with the address of a StubbornServer that cuts off,
 * sends damaged data or stalls.
 */
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class DownloadTests(ServedGames served) : IClassFixture<ServedGames>
{
    const int Level = 30;

    static readonly string Key = UtilityClass.GetZezaAddressableKeyForLevel(Level);
    static readonly string Folder = Downloads.FolderOf(UtilityClass.GetZezaAddressableBundleName(Level));

    /// <summary>
    /// Gives a running game whose server has one level, the shared assets and mini game 3, and
    /// nothing else packed here. Tests rely on that: mini game 7, for one, can't be found.
    /// </summary>
    GameRun Begin()
    {
        var content = Directory.CreateTempSubdirectory("zeza-content-").FullName;
        const string scene = "<scene><object id=\"here\"/></scene>";
        foreach (var (file, text) in new[] { ($"levels/{Level}/Zeza_{Level}.scene", scene), ($"levels/{Level}/texts/ENGLISH.json", "{}"), ("levels/common/tile.svg", "<svg/>"), ("games/3/Zeza_EarnedCoins_P3.scene", scene) })
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, file))!);
            File.WriteAllText(Path.Combine(content, file), text);
        }
        // Count goes through the whole result, so the packing is finished before its source folder
        // is deleted.
        _ = ContentPacker.Pack(content, served.Content).Count();
        Directory.Delete(content, recursive: true);
        var run = new GameRun(null, served.Address);
        run.Play(0.1f); // the first start clears all downloads
        return run;
    }

    [Theory] // whether the first server is asked, as for a second attempt
    [InlineData(false)]
    [InlineData(true)]
    public void A_downloaded_level_is_there_without_a_network_until_it_is_deleted(bool fromFirst)
    {
        LoggedErrors.Expect("can't be downloaded: there is no network");
        using var run = Begin();
        run.Data.ChangeAddressableLoadMethod(fromFirst);
        run.Data.ChangeAddressableCommonLoadMethod(fromFirst);
        var size = run.Stage.Downloads.SizeOf(Key);
        run.PlayUntil(() => size.Done);
        Assert.AllTrue(size.Good, size.Bytes > 300);
        // Before the download the scene can't be opened, which proves that the later load lives on
        // the fetched files.
        Assert.Throws<FileNotFoundException>(() => run.Stage.Content.Scene(Key));

        var download = run.Stage.Downloads.Fetch(Key);
        run.PlayUntil(() => download.Done);
        Assert.Equal("", download.Error);
        run.Data.AddLevelFolderName(Level, ""); // names no folder, and gives way
        run.Data.AddLevelFolderName(Level, Folder);
        run.Play(0.1f);

        run.KillAndRestart();
        // From here on there is no network, so the size and the scene can only come from the disk.
        // The size is 0, as nothing is left to fetch.
        run.Stage.Device.Offline = true;
        Assert.Equal((true, 0), (run.Stage.Downloads.SizeOf(Key).Good, run.Stage.Downloads.SizeOf(Key).Bytes));
        var load = run.Stage.Scenes.Load(Key);
        run.PlayUntil(() => load.Done);
        Assert.Equal($"Zeza_{Level}", run.Stage.Scenes.Main!.Name);

        // Deletes by the folder name noted above. The shared assets stay, as other levels need
        // them too.
        run.Data.DeleteFiles(Level);
        Assert.False(run.Stage.Downloads.Has(Key));
        Assert.True(run.Stage.Downloads.Has(UtilityData.commonAssetsKey));
        // The level is gone and there is no network, so this fetch has to fail. It logs the error
        // expected at the start.
        var lost = run.Stage.Downloads.Fetch(Key);
        run.PlayUntil(() => lost.Done);
        Assert.False(lost.Good);
    }

    [Theory] // what the server sends, and whether it tells a longer body
    [InlineData("half a bundle", true)]
    [InlineData("no bundle at all", false)]
    public void A_download_that_is_cut_off_or_damaged_leaves_nothing(string body, bool cut)
    {
        LoggedErrors.Expect("can't be downloaded");
        using var run = Begin();
        using var server = new StubbornServer(body, cut);
        // Kept so that the same game can be led back to the real server below.
        var locate = run.Stage.Downloads.Locate;
        run.Stage.Downloads.Locate = _ => server.Address;
        var download = run.Stage.Downloads.Fetch(UtilityData.commonAssetsKey);
        run.PlayUntil(() => download.Done);
        Assert.NoneTrue(download.Good, run.Stage.Downloads.Has(Key));
        // Not even a part of a file may stay behind, as it could later be taken for a whole
        // bundle.
        Assert.Empty(Directory.GetFileSystemEntries(run.Stage.Downloads.Folder));

        run.Stage.Downloads.Locate = locate;
        // A failed attempt mustn't stand in the way of the next one in the same run.
        var again = run.Stage.Downloads.Fetch(Key);
        run.PlayUntil(() => again.Done);
        Assert.True(again.Good);
    }

    [Fact]
    public void What_was_opened_for_one_run_is_gone_after_a_kill()
    {
        using var run = Begin();
        string bundle = Path.Combine(run.DataFolder, "bundle");
        var download = Engine.WebRequest.Download(run.Stage.Downloads.Locate(UtilityClass.GetZezaAddressableBundleName(Level)), bundle);
        run.PlayUntil(() => download.Done);
        // The bundle was downloaded past the game's own store, so it is unpacked into a folder
        // that lasts for this run only.
        string folder = run.PlayFor(() => run.Stage.Downloads.Open(bundle));
        Assert.True(Directory.Exists(folder));
        run.KillAndRestart();
        Assert.False(Directory.Exists(folder));
    }

    [Fact]
    public void Two_who_want_the_same_share_a_transfer_that_ends_with_the_last_of_them()
    {
        using var run = Begin();
        using var server = new StubbornServer(null, cut: true, waits: true);
        run.Stage.Downloads.Locate = _ => server.Address;
        var told = 0;
        var first = run.Stage.Downloads.Fetch(UtilityData.commonAssetsKey).Then(_ => told++);
        var second = run.Stage.Downloads.Fetch(UtilityData.commonAssetsKey).Then(_ => told++);
        run.PlayUntil(() => server.Requests == 1);
        first.Release();
        // A second release by the same one mustn't count for the other, who still waits. The
        // server would see that as a hang-up.
        first.Release();
        run.Play(0.1f);
        Assert.False(server.HungUp);
        second.Release();
        run.PlayUntil(() => server.HungUp);
        run.Play(0.1f);
        // Who has let go isn't told of any end, and both together made just one request.
        Assert.Equal((0, 1), (told, server.Requests));
    }

    [Theory]
    [InlineData("half a sente")] // and then a byte at a time
    [InlineData(null)] // it doesn't even begin
    public void A_server_that_says_next_to_nothing_is_given_up(string? answer)
    {
        using var run = new GameRun();
        using var server = new StubbornServer(answer, cut: true, waits: true, piece: 1);
        var request = Engine.WebRequest.Get(server.Address, timeLimit: 1);
        run.PlayUntil(() => request.Done);
        // A byte now and then doesn't keep the request alive, and the half sentence that did
        // arrive isn't handed out as text.
        Assert.Equal((WebFailure.Connection, ""), (request.Failure, request.Text));
    }

    [Fact]
    public void A_mini_game_that_neither_server_has_is_given_up()
    {
        LoggedErrors.Expect("can't be downloaded: the server answered 404");
        using var run = Begin();
        var told = new List<string>();
        run.Data.DownloadCompleted.Add(end => told.Add($"{end.Id} {end.Good}"));
        run.Data.MiniGamesDownloadStatusChecker.Add(() => told.Add("look"));
        run.Data.DownloadSpecificLevel(7);
        // Asked for again while the first is under way. Each call gets its own end, but the look
        // at the downloads comes once, after both.
        run.Data.DownloadSpecificLevel(7);
        run.PlayUntil(() => told.Contains("look"));
        Assert.Equal(["7 False", "7 False", "look"], told);
        Assert.False(run.Data.IsDownloading(7));
    }

    [Fact]
    public void A_mini_game_comes_whole_from_the_other_server_if_the_first_one_asked_is_down()
    {
        LoggedErrors.Expect("can't be downloaded: the server answered 404");
        using var run = Begin();
        var locate = run.Stage.Downloads.Locate;
        // Spoils only addresses with "/alternate/" in them, so that server answers 404 and the
        // mini game has to come from the other one.
        run.Stage.Downloads.Locate = bundle => locate(bundle).Replace("/alternate/", "/nowhere/");
        run.Data.DownloadSpecificLevel(3);
        run.PlayUntil(() => !run.Data.IsDownloading(3));
        Assert.True(run.Stage.Downloads.Has(UtilityClass.GetTheAddressableKeyForMiniGame(3)));
    }

    [Fact]
    public void A_level_fetched_ahead_is_noted_and_what_it_shares_can_be_deleted()
    {
        using var run = Begin();
        run.Data.DownloadDependencies(Key, Level);
        // The folder name is noted when the level has arrived, so this waits for the download and
        // for the note at once.
        run.PlayUntil(() => run.Data.RetrieveDeleteFolderData(Level) == Folder);
        run.Data.DeleteCommonBundle();
        Assert.False(run.Stage.Downloads.Has(UtilityData.commonAssetsKey));
    }

    [Fact]
    public void A_bundle_of_texts_takes_the_place_of_the_games_own()
    {
        using var run = Begin();
        Bundle.Pack(Path.Combine(served.Content, "words"), [("texts/all/ENGLISH.json", """{"Yes":"Aye"}"""u8.ToArray())]);
        var loading = run.Data.StartRoutine(run.Data.LoadDictionaryContainerClearAndLoad(served.Address + "first/words", "words", 1));
        run.PlayUntil(() => loading.Done);
        // The bundle's single text is all that is left, so the dictionary was replaced and not
        // added to.
        Assert.Equal(["Aye"], Zeza_Common.LocalizationManager.DictionaryList.Values);

        run.Data.StartRoutine(run.Data.LoadLocalizationFromResources("1")); // the same language, loaded anew
        Assert.Equal("Yes", Zeza_Common.LocalizationManager.Localize("Yes"));
    }
}
