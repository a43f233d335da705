/*
 * Checks that the game's records survive saving, loading and changes of their format. The file
 * tests use a headless stage on a temporary folder: they save through RecordFile, restart the
 * stage and load again, so that the settings are taken up anew as in a later run. The format tests
 * go straight to the serializer with RecordJson.Options and look at names, nulls and defaults.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class RecordFileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zeza-records").FullName;
    Stage stage;

    // The records' cipher comes from the settings of the present run.
    public RecordFileTests() => stage = new Stage(new StageOptions { Headless = true, DataFolder = folder });

    string Path(string name) => System.IO.Path.Combine(folder, name);

    T SaveAndLoad<T>(string name, T record) where T : class
    {
        // An error in saving is thrown on, so that it fails the test here and doesn't show up
        // later as a bad load.
        RecordFile.Save(Path(name), record, e => throw e);
        Restart();
        return RecordFile.Load<T>(Path(name))!;
    }

    void Restart()
    {
        stage.Close();
        stage = new Stage(stage.Options);
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_saved_record_comes_back_whole()
    {
        // This time falls in the hour that Central European clocks skip in spring; a detour
        // through local time could shift it.
        var start = new DateTime(2026, 3, 29, 2, 30, 15);
        var game = new GameData { GoldCoinCount = 130, MusicVolume = 0.7f, currentLang = "中文 \"é\"" };
        game.LastCompletedMinigame = new MiniGamesData { star = 3 };
        game.TimerStart[game.DAILYREWARD] = start;
        game.bestTimeCompletions[395] = new BestTimeCompletion { initialCheck = true, bestTimeCompletion = 615 };
        game.levelAndFolders = [new LevelFolder(397, "ab12")];
        game.FreeSpinTimeSpan.Moment = start;
        game.lifeLeftBallShooterGame.lifeleft = 1;
        game.previousLevelCategory = EnumLevelCategory.Zeza21;

        var read = SaveAndLoad("GameData.json", game);

        Assert.Equal(JsonSerializer.Serialize(game, RecordJson.Options), JsonSerializer.Serialize(read, RecordJson.Options));
        // Equal JSON would also come from a field that is left out on both sides, so single values
        // are looked at too.
        Assert.Equal(start, read.TimerStart[1]);
        Assert.Equal(start, read.FreeSpinTimeSpan.Moment);
        Assert.Equal((397, "ab12"), (read.levelAndFolders![0].Level, read.levelAndFolders[0].Folder));
        Assert.Null(read.bestTimeCompletions[394]);
        Assert.Equal(615, read.bestTimeCompletions[395]!.bestTimeCompletion);
    }

    [Fact]
    public void What_may_have_another_key_is_never_written_over()
    {
        LoggedErrors.Expect("settings.json can't be used");
        void Settle(string settings)
        {
            // Without the copy of the last good settings there is nothing to fall back on, so a
            // broken settings.json leaves the key unknown.
            File.Delete(Path("settings.json.old"));
            File.WriteAllText(Path("settings.json"), settings);
            Restart();
        }
        const string own = """{ "recordKey": "MDEyMzQ1Njc4OWFiY2RlZg==" }""";
        Settle(own);
        SaveAndLoad("GameData.json", new GameData { GoldCoinCount = 130 });

        // Nine characters fewer cut the JSON off within the key. Loading must then fail, and the
        // save that follows must leave the old file as it is, which the 130 at the end proves.
        Settle(own[..^9]);
        Assert.Throws<IOException>(() => RecordFile.Load<GameData>(Path("GameData.json")));
        Assert.Null(stage.Files.FindHeld([Path("GameData.json")]));
        RecordFile.Save(Path("GameData.json"), new GameData(), _ => { });

        Settle(own);
        Assert.Equal(130, RecordFile.Load<GameData>(Path("GameData.json"))!.GoldCoinCount);
    }

    [Fact]
    public void The_level_record_names_each_chapters_fields()
    {
        var levels = new LevelData();
        levels[EnumLevelCategory.Zeza39].LevelState = [1, 2, 2];

        var json = JsonNode.Parse(JsonSerializer.Serialize(levels, RecordJson.Options))!.AsObject();
        // Two fields of the whole record and eight for each of the 39 chapters make 314.
        Assert.Equal(2 + 39 * 8, json.Count);
        string[] names =
        [
            "FirstTimeLogin", "GoldCoinsSpent", "Zeza1CurrentLevel", "Zeza1LevelState", "Zeza1LevelCompleted", "Zeza1LevelStars",
            "Zeza1HintSpent", "Zeza1HintRewardGiven", "Zeza1LevelSilverCoin", "Zeza1LevelSilverKey", "Zeza2CurrentLevel",
        ];
        Assert.Equal(names, json.Select(member => member.Key).Take(names.Length));
        // An untouched chapter points at its first level, counted through the catalogue: the
        // chapter before ends at 415.
        Assert.Equal(416, (int)json["Zeza22CurrentLevel"]!);

        var read = SaveAndLoad("levels", levels);
        Assert.Equal([1, 2, 2], read[EnumLevelCategory.Zeza39].LevelState);
        Assert.Null(read[EnumLevelCategory.Zeza38].LevelState);
    }

    [Fact]
    public void Any_field_of_a_record_may_hold_nothing()
    {
        // One field at a time is null in JSON that names nothing else. There is no assertion: the
        // test passes when neither reading nor Mend throws.
        foreach (var field in typeof(GameData).GetFields().Where(field => !field.FieldType.IsValueType))
            Sense.Mend(Read<GameData>(field.Name), new GameData());
        foreach (var field in typeof(ChapterProgress).GetFields().Where(field => !field.FieldType.IsValueType))
            Sense.Mend(Read<LevelData>(EnumLevelCategory.Zeza21 + field.Name), new LevelData());

        static T Read<T>(string field) => JsonSerializer.Deserialize<T>($$"""{"{{field}}":null}""", RecordJson.Options)!;
    }

    [Fact]
    public void An_older_or_newer_file_keeps_the_defaults_it_does_not_name()
    {
        // One input for several rules: unknown fields are skipped, missing ones keep their
        // defaults, and short arrays are filled up, so that carCount gets 199 zeros after its 1. A
        // null offerTime stays null, while a null ratingValues becomes a usable object.
        var read = JsonSerializer.Deserialize<GameData>("""{"HintCount":3,"LaterField":[1],"ratingValues":null,"offerTime":null,"miniLevelData":{"carCount":[1],"dotCount":[]}}""", RecordJson.Options)!;
        Assert.Equal((3, 1, 5), (read.HintCount, read.SkipCount, read.FreeSpinCount));
        Assert.Null(read.offerTime);
        Assert.Equal("", read.ratingValues.rating_1_50);
        Assert.Equal((240, 1550), (read.miniLevelData.hexaCount.Length, read.miniLevelData.dotCount.Length));
        Assert.Equal([1, .. new int[199]], read.miniLevelData.carCount);
    }
}
