/*
 * Puts obstacles in the way of the game's files, either a Holder that keeps them open or a folder
 * that has taken a file's name, and checks that the player is told and that the game goes on once
 * the obstacle is gone. The tests set up a state, restart or choose a level with the obstacle in
 * place, look at the message, clear the way and tap "again". What was stored before must then
 * still be there.
 */
using Orun_Plix;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What a player is told while another program holds his files.</summary>
[Collection(nameof(Depot))]
public sealed class HeldFileTests(Depot depot)
{
    [Theory]
    [InlineData("GameData.json", false)]
    [InlineData("GameData.json", true)]
    [InlineData("preferences.json", false)]
    public void The_game_waits_before_its_door(string name, bool alsoFromRenaming)
    {
        LoggedErrors.Allow("preferences.json can't be read");
        // The coins and the preference below are marks in two different files; both are read back
        // at the end.
        using var run = new MenuRun().Enter(record => record.GoldCoinCount = 7777);
        run.Stage.Prefs.Set("levelEYE", 5);
        run.Stage.Close();
        var file = Path.Combine(run.Stage.Options.DataFolder, name);
        Holder? holder = null;
        // The holder is made while the game is down, so the old stage can close its files and the
        // new one finds the file held from its first read on.
        run.KillAndRestart(meanwhile: () => holder = new Holder([file], alsoFromRenaming));
        // The sign is absent after two seconds and there after four: the game first tries for a
        // while by itself before it troubles the player.
        run.Do("wait 2; hidden sign; wait 2; see sign");
        Assert.Contains(name, run.Get<Zeza.Engine.Label>("t-text").Text);

        run.Do("tap again; wait 1; hidden sign; wait 3; see sign");
        holder!.Dispose();
        run.Do("tap again; wait 0.5; tap splash; wait 1.4; scene NewMainMenu");
        // Both marks are checked whichever file was held, so a start that went on with an empty
        // record or empty preferences would show here.
        Assert.Equal((7777, 5), (run.Data.GetGoldCoinCount(), run.Stage.Prefs.Int("levelEYE")));
    }

    [Theory]
    [InlineData("Localization")]
    [InlineData("ContentCache")]
    public void A_download_that_another_program_holds_is_not_thrown_away(string folder)
    {
        LoggedErrors.Allow("can't be opened");
        using var player = new Traveller(depot);
        player.Enter(398);
        player.KillAndRestart();
        // Offline, a copy that had been thrown away couldn't be fetched again, so the level can
        // open at the end only from the files that were held.
        player.Stage.Device.Offline = true;
        using (new Holder(Directory.GetFiles(Path.Combine(player.Stage.Options.DataFolder, folder), "*", SearchOption.AllDirectories), alsoFromRenaming: false))
        {
            player.Choose(398);
            Assert.Equal("Loading_Held", player.Trouble());
        }
        player.Do("tap loading/again");
        player.UntilIn("Zeza_398");
        Assert.Equal(("served scene 398", "served text 398"), (player.TextOf("word"), player.TextOf("line")));
    }

    [Fact]
    public void A_download_that_a_scanner_holds_is_waited_for_and_what_is_deleted_is_gone_although_it_is_held()
    {
        LoggedErrors.Allow("can't be downloaded");
        using var player = new Traveller(depot);
        var folder = Path.Combine(player.Stage.Downloads.Folder, AddressableBundleName.BundleName[398]);
        var obstacle = Directory.CreateDirectory(folder + ".bundle"); // nothing can take its name
        player.Choose(398);
        Assert.Equal("Loading_Held", player.Trouble());
        // This Delete takes an empty folder only and throws otherwise, so the failed download must
        // have left nothing in it.
        obstacle.Delete();
        player.Do("tap loading/again");
        player.UntilIn("Zeza_398");

        Directory.CreateDirectory(folder + ".part/full"); // and so it can't be renamed
        player.Do(() => DownloadedLevels.Delete(398));
        // The folder is still on the disk but no longer counts as downloaded; the next start
        // clears it away, and 398 can then be fetched as if new.
        Assert.True(Directory.Exists(folder));
        Assert.False(DownloadedLevels.IsHere(398));
        player.KillAndRestart();
        Assert.False(Directory.Exists(folder));
        player.Enter(398);
        Assert.Equal("served scene 398", player.TextOf("word"));
    }

    [Fact]
    public void A_level_opens_when_its_records_can_be_read()
    {
        using var player = new Traveller(depot);
        // Used before the save and after the restart, so that both times the run is begun before
        // its data is loaded.
        void Read()
        {
            LevelRun.Begin("Zeza21", "Porch");
            SaveManager.LoadLevelData("Zeza21", "Porch");
        }
        Read();
        SaveManager.LevelData.customSave.Add("door open");
        SaveManager.SaveLevelData("Zeza21", "Porch");
        player.Stage.Close();

        Holder? holder = null;
        // The files are listed when the callback runs, after the save above has put them into the
        // level's folder.
        player.KillAndRestart(meanwhile: () => holder = new Holder(Directory.GetFiles(Path.Combine(player.Stage.Options.DataFolder, "Zeza21")), alsoFromRenaming: false));
        player.Choose(398);
        Assert.Equal("Loading_Held", player.Trouble());
        holder!.Dispose();
        player.Do("tap loading/again");
        player.UntilIn("Zeza_398");
        Read();
        // The entry must have survived the failed attempt; a level opened with fresh records would
        // have an empty list.
        Assert.Equal(["door open"], SaveManager.LevelData.customSave);
    }
}
