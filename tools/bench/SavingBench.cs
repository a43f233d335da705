using System.Diagnostics;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Measures how long a frame takes to save the player's record, while the disk is busy with that of the frame before.</summary>
internal static class SavingBench
{
    /// <summary>The figure for a player who has completed every level.</summary>
    public static string Measure(string folder)
    {
        using var stage = new Stage(new StageOptions { Headless = true, DataFolder = folder });
        var game = new GameData();
        for (var level = 1; level <= 780; level++)
        {
            game.bestTimeCompletions[level - 1] = new BestTimeCompletion { initialCheck = true, bestTimeCompletion = 900, lastTimeCompletion = 1200 };
            game.AllCompletedLevels.Add(new LevelCompletionData { LevelNo = level, LevelTime = 900 });
        }
        var path = Path.Combine(folder, "GameData.json");
        var times = new List<double>();
        for (var i = 0; i < 1200; i++)
        {
            var before = Stopwatch.GetTimestamp();
            DueRecords.Mark(path, game, e => throw e);
            stage.Frame();
            if (i >= 200) times.Add(Stopwatch.GetElapsedTime(before).TotalMilliseconds);
        }
        stage.Close();
        return $"{Bench.Figure(times)}, {new FileInfo(path).Length / 1000} kB";
    }
}
