using System.Diagnostics;
using System.Globalization;
using Orun_Plix;

namespace Zeza.Tools;

/// <summary>Measures how long a frame waits until the player's record is on the disk.</summary>
internal static class SavingBench
{
    /// <summary>The figure for a player who has completed every level.</summary>
    public static string Measure(string folder)
    {
        var game = new GameData();
        for (var level = 1; level <= 780; level++)
        {
            game.bestTimeCompletions[level - 1] = new BestTimeCompletion { initialCheck = true, bestTimeCompletion = 900, lastTimeCompletion = 1200 };
            game.AllCompletedLevels.Add(new LevelCompletionData { LevelNo = level, LevelTime = 900 });
        }
        var path = Path.Combine(folder, "GameData.json");
        var times = new double[1000];
        for (var i = -200; i < times.Length; i++)
        {
            var before = Stopwatch.GetTimestamp();
            RecordFile.Save(path, game);
            if (i >= 0) times[i] = Stopwatch.GetElapsedTime(before).TotalMilliseconds;
        }
        Array.Sort(times);
        return string.Create(CultureInfo.InvariantCulture,
            $"{times[times.Length / 2]:0.0} ms median, {times[times.Length * 95 / 100]:0.0} ms for 95 %, {new FileInfo(path).Length / 1000} kB");
    }
}
