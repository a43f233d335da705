/*
 * Plays through saving and loading of level records with SaveManager, whose data is static, so
 * Enter and Save return nothing and the tests read SaveManager.LevelData directly. Enter has to
 * come before Save, since it loads the record that Save then extends. A saved record reaches its
 * file only when a frame is finished, and the tests use run.Stage.Frame and run.KillAndRestart to
 * choose on which side of that moment the game dies. After a restart, what a test reads comes from
 * the files.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class SaveManagerTests : IDisposable
{
    const string Folder = "Zeza3";
    readonly GameRun run = new();

    /// <summary>
    /// xUnit builds the class anew for each test, so each has its own GameRun and finds this folder
    /// in place before its first Enter.
    /// </summary>
    public SaveManagerTests() => Directory.CreateDirectory(Path.Combine(run.DataFolder, Folder));
    public void Dispose() => run.Dispose();

    /// <summary>
    /// Begins the run before loading its record. Entering the same level again shows which keys a
    /// player who comes back would find.
    /// </summary>
    static void Enter(string level)
    {
        LevelRun.Begin(Folder, level);
        SaveManager.LoadLevelData(Folder, level);
    }

    /// <summary>
    /// Changes the list in memory first, then asks for it to be saved; the request alone does not
    /// put it on the disk.
    /// </summary>
    static void Save(string key, string level)
    {
        SaveManager.LevelData.customSave.Add(key);
        SaveManager.SaveLevelData(Folder, level);
    }

    [Fact]
    public void A_challenge_never_touches_the_players_own_level()
    {
        Enter("Cellar");
        Save("door open", "Cellar");

        CurrentActiveChallenge.IsInChallenge = true;
        // Follows the flag, so that the next Enter begins the challenge with an empty record
        // although "door open" was saved.
        SaveManager.ResetAllStaticData();
        Enter("Cellar");
        Assert.Empty(SaveManager.LevelData.customSave);
        Save("in the challenge", "Cellar");
        CurrentActiveChallenge.IsInChallenge = false; // it ends before its scene does
        // Still belongs to the challenge although the flag is down. Neither this key nor the reset
        // after it may reach the player's record.
        Save("still in it", "Cellar");
        SaveManager.ResetLevelData(Folder, "Cellar");

        Enter("Cellar");
        Assert.Equal(["door open"], SaveManager.LevelData.customSave);
    }

    [Fact]
    public void A_damaged_file_begins_anew_instead_of_with_the_last_level()
    {
        LoggedErrors.Expect("Failed To Load Level Data");
        Enter("Cellar");
        Save("door open", "Cellar");
        string attic = Path.Combine(run.DataFolder, Folder, "Zeza3_Attic_Data.json");
        // JSON cut off in the middle, which cannot be parsed.
        File.WriteAllText(attic, "half a fi");

        Enter("Attic");
        // "door open" from the Cellar was in memory until now; a failed load has to clear it too.
        Assert.Empty(SaveManager.LevelData.customSave);
        Save("lamp lit", "Attic");
        // The unreadable text is kept under another name, so the new save does not destroy it.
        Assert.Equal("half a fi", File.ReadAllText(attic + ".damaged1"));
        run.KillAndRestart();
        Enter("Attic");
        Assert.Equal(["lamp lit"], SaveManager.LevelData.customSave);
    }

    [Fact]
    public void Beginning_a_level_anew_leaves_the_others_of_its_chapter()
    {
        Enter("Cellar");
        // The Cellar stands between two others, so the reset has to take out one entry and keep
        // its neighbours in order.
        SaveManager.LevelTimerData.JSONLevelTimer.AddRange([new() { key = "Attic", value = 1.5f }, new() { key = "Cellar", value = 9 }, new() { key = "Roof", value = 3 }]);
        SaveManager.SaveTimerData(Folder);
        SaveManager.LevelHintData.JSONShownHint.Add(new() { key = "Cellar", values = [4] });
        SaveManager.SaveHintData(Folder);
        SaveManager.LevelSpotDifference.JSONSpotDifference.Add("Cellar");
        SaveManager.SaveSpotDifferenceData(Folder);
        Save("door open", "Cellar");

        SaveManager.ResetLevelData(Folder, "Cellar");
        LevelRun.Close();
        // The level is closed, so this key must not bring the record back.
        Save("too late", "Cellar");

        run.KillAndRestart();
        Enter("Cellar");
        SaveManager.LoadTimerData(Folder);
        SaveManager.LoadHintData(Folder);
        SaveManager.LoadSpotDifferenceData(Folder);
        Assert.Empty(SaveManager.LevelData.customSave);
        Assert.Equal([("Attic", 1.5f), ("Roof", 3)], SaveManager.LevelTimerData.JSONLevelTimer.Select(e => (e.key, e.value)));
        Assert.Empty(SaveManager.LevelHintData.JSONShownHint);
        // Unlike timers and hints, this entry outlives the reset of its level.
        Assert.Equal(["Cellar"], SaveManager.LevelSpotDifference.JSONSpotDifference);
    }

    [Fact]
    public void A_file_never_holds_half_of_a_move()
    {
        Enter("Cellar");
        Save("mask taken", "Cellar");
        run.Stage.Frame();
        Save("mask given", "Cellar");
        run.KillAndRestart(inFrame: true); // before the same move could open the glass
        Enter("Cellar");
        Assert.Equal(["mask taken"], SaveManager.LevelData.customSave);

        Save("mask given", "Cellar");
        // Added after the request to save, yet it is written: the frame's end stores the list as
        // it is then, with both keys of the move together.
        SaveManager.LevelData.customSave.Add("glass open");
        run.Stage.Frame();
        run.KillAndRestart(inFrame: true);
        Enter("Cellar");
        Assert.Equal(["mask taken", "mask given", "glass open"], SaveManager.LevelData.customSave);
    }

    [Theory]
    [InlineData("/../../../victim")]
    [InlineData(@"\..\..\victim")]
    public void A_name_leads_to_no_other_folder(string name)
    {
        LoggedErrors.Expect("no plain name");
        Enter(name);
        Save("door open", name);
        SaveManager.SaveEarnedCoinsPuzzleData("../victim");
        run.Stage.Frame();
        Assert.Empty(Directory.GetFiles(run.DataFolder, "*victim*", SearchOption.AllDirectories));
        // The name has to be the first fault reported, although nothing else of this manager is
        // set up.
        Assert.Contains(new BaseLevelManager { CurrentLevelName = name }.Check().Take(1), fault => fault.StartsWith("CurrentLevelName"));
    }

    [Fact]
    public void What_the_disk_refuses_is_told_once_and_written_when_it_can_be()
    {
        LoggedErrors.Expect("Failed To Save Level Data");
        var banner = new SceneObject(run.Stage.Scenes.Lasting, "banner") { Shown = false };
        new SceneObject(run.Stage.Scenes.Lasting, "messages").Add<DereDevuvaraDuziruz>().InGameNotificationObject = banner;
        // A folder with the name of the temporary file makes writing fail for as long as it
        // exists.
        var obstacle = Directory.CreateDirectory(Path.Combine(run.DataFolder, Folder, "Zeza3_Cellar_Data.json.part"));
        Enter("Cellar");
        Save("door open", "Cellar");
        run.Play(4);
        Assert.True(banner.Shown);

        Enter("Cellar"); // he has left and come back
        Save("lamp lit", "Cellar");
        run.Play(7);
        Assert.False(banner.Shown);

        obstacle.Delete();
        // With the name free again, a repeated attempt writes both keys within 1.1 seconds,
        // without another call to Save.
        run.Play(1.1f);
        run.KillAndRestart(inFrame: true);
        Enter("Cellar");
        Assert.Equal(["door open", "lamp lit"], SaveManager.LevelData.customSave);
    }
}
