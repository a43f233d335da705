using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The data folder of somebody who has begun the first level, as the game left it when these tests were written, and levels that an even earlier game has left in the middle.</summary>
public sealed class EarlierSaveTests : IDisposable
{
    static readonly string saved = Path.Combine(new StageOptions().ContentFolder, "..", "tests", "game", "state", "earlier");

    readonly GameRun run = new(Copy());

    public void Dispose() => run.Dispose();

    static string Copy()
    {
        string folder = Directory.CreateTempSubdirectory("zeza-game-").FullName;
        foreach (string file in Directory.GetFiles(saved, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(folder, Path.GetRelativePath(saved, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        return folder;
    }

    [Fact]
    public void Every_record_keeps_its_values_its_names_and_their_order()
    {
        string[] lost =
        [
            .. Lost<GameData>("GameData"), .. Lost<Orun_Plix.LevelData>("ZezaLevelData"), .. Lost<UserData>("UserData"), .. Lost<VersionData>("VersionData"), .. Lost<ChatData>("ChatData"),
            .. Lost<ZezaGameData>("Zeza21/Zeza21_GameData"), .. Lost<Zeza_Common.LevelData>("Zeza21/Zeza21_Zeza_396_Data"), .. Lost<LevelTimerData>("Zeza21/Zeza21_LevelTimerData"),
            .. Lost<LevelHintData>("Zeza21/Zeza21_LevelHintData"), .. Lost<LevelSilverManagerData>("Zeza21/Zeza21_LevelSilverManagerData"),
        ];
        Assert.Empty(lost);
    }

    // Of what a beginner's folder doesn't hold, as times and rewards.
    [Fact]
    public void Every_field_that_is_saved_keeps_its_name()
    {
        string file = Path.Combine(saved, "..", "fields.txt");
        string[] known = File.ReadAllLines(file), now = [.. Fields()];
        Assert.True(known.SequenceEqual(now), $"""
            {Path.GetFullPath(file)} lists what saved files know by its name, in its order.
            Gone, with what players have saved in it: {string.Join(" ", known.Except(now))}
            New there: {string.Join(" ", now.Except(known))}
            """);
    }

    /// <summary>Those of all records, and of what they hold.</summary>
    static IEnumerable<string> Fields()
    {
        var types = typeof(KnownRecords).GetCustomAttributesData().Where(mark => mark.AttributeType == typeof(JsonSerializableAttribute)).Select(mark => (Type)mark.ConstructorArguments[0].Value!).ToList();
        for (int i = 0; i < types.Count; i++)
        {
            var type = RecordJson.Options.GetTypeInfo(types[i]);
            foreach (var field in type.Properties.Where(field => field.AttributeProvider is not null)) // The others are a chapter's, with its name before theirs.
            {
                yield return $"{types[i]}.{field.Name}";
                if (!types.Contains(field.PropertyType)) types.Add(field.PropertyType);
            }
            if (type.ElementType is { } element && !types.Contains(element)) types.Add(element);
        }
    }

    static IEnumerable<string> Lost<T>(string name) where T : class
    {
        string file = Path.Combine(saved, $"{name}.json");
        return RecordFile.Glimpse<JsonObject>(file) is { } fields && RecordFile.Glimpse<T>(file) is { } record
            ? Lost(fields, JsonSerializer.SerializeToNode(record, RecordJson.Options), name)
            : [$"{name} can't be read"];
    }

    // A field may be new.
    static IEnumerable<string> Lost(JsonNode? saved, JsonNode? now, string name) => (saved, now) switch
    {
        (JsonObject fields, JsonObject others) =>
        [
            .. fields.Select(field => field.Key).SequenceEqual(others.Select(field => field.Key).Where(fields.ContainsKey)) ? [] : new[] { $"{name} has other names, or another order" },
            .. fields.SelectMany(field => Lost(field.Value, others[field.Key], $"{name}.{field.Key}")),
        ],
        (JsonArray places, JsonArray others) when places.Count <= others.Count => places.Zip(others).SelectMany((pair, index) => Lost(pair.First, pair.Second, $"{name}[{index}]")),
        _ => JsonNode.DeepEquals(saved, now) ? [] : [$"{name} is {now} instead of {saved}"],
    };

    [Fact]
    public void The_player_goes_on_where_he_was()
    {
        Assert.Equal((396, 31, 10), (run.Data.gameData.CurrentLevel, run.Data.gameData.GoldCoinCount, run.Data.gameData.SilverCoinCount));
        Assert.True(run.Data.levelData[EnumLevelCategory.Zeza21].IsHalfDone(0));
        LevelRun.Begin("Zeza21", "Zeza_396");
        SaveManager.LoadLevelData("Zeza21", "Zeza_396");
        Assert.Equal(5, MathF.Round(SaveManager.LevelData.currentLevelProgress));
    }

    // Each was left between what made the step ready and the tap that it still wanted then.
    [Theory]
    [InlineData(399, 11, 2)] // the pistol is cocked
    [InlineData(400, 15, 3)] // the gears are solved
    public void A_step_that_once_waited_for_a_tap_comes_by_itself(int level, int animation, int step)
    {
        var steps = Open(level).AnimationManager;
        run.PlayUntil(() => steps.FindAnimationTypes(animation, step)!.IsDone);
    }

    [Theory]
    [InlineData(396, "OnSecondTaskComplete")] // the cup is sweet, its bell not rung
    [InlineData(398, "SecondTaskComplete")] // the valley is joined, the switch not thrown
    [InlineData(400, "TaskOneCompleted")] // the crown is whole, the king not greeted
    [InlineData(408, "twoTask1Completed")] // the choir is in order, its handle not pulled
    public void A_task_that_once_waited_for_a_tap_is_done_by_itself(int level, string key)
    {
        string name = $"Zeza21_Zeza_{level}_Data.json";
        File.Copy(Path.Combine(saved, "..", "one-tap-short", name), Path.Combine(run.DataFolder, "Zeza21", name), overwrite: true);
        Open(level);
        run.PlayUntil(() => SaveManager.LevelData.customSave.Contains(key));
    }

    [Fact]
    public void All_loudspeakers_that_one_tap_has_taken_are_on_the_bar()
    {
        const int speaker = 22;
        var things = Open(398).InventoryObjectManager;
        Assert.Equal(6, things.FindInventoryObject(speaker)!.InventorySlot.CurrentCount);
    }

    BaseLevelManager Open(int level)
    {
        var player = new Headless(run.Stage);
        player.Open($"Zeza_{level}");
        player.Play(1);
        return run.Stage.Find.First<BaseLevelManager>(hiddenToo: true)!;
    }
}
