/*
 * Checks the log of game events, which holds one JSON object a line in the data folder. A table
 * pairs calls of the analytics methods with the lines they should leave; the test replays it in
 * order and compares line by line. A second test fixes the labels for tenths of progress that go
 * into such lines.
 */
using System.Text.Json.Nodes;
using UTF;

namespace Zeza.Tests;

public class EventTests
{
    /// <summary>
    /// The lines stand without their time, which differs from run to run. Chapter 39 lies past the
    /// last one and has an empty name, hence the two underscores side by side.
    /// </summary>
    static readonly (Action Report, string Line)[] Events =
    [
        (UtilityClass.AnalyticsMoreGames, """{"event":"MOREGAMES","TYPE":"MOREGAMES_CLICKED"}"""),
        (UtilityClass.AnalyticsRewardedAdSuccess, """{"event":"REWARDED_AD_SUCCESS","REWARD_AD_SUCCESS":"REWARDED_AD"}"""),
        (() => UtilityClass.AnalyticsCoinsSpent("25", "130"), """{"event":"COINS_SPENT","TYPE":"25_in_L130"}"""),
        (() => UtilityClass.AnalyticsLevelStart(12), """{"event":"LEVEL_START","Level":"number","LevelNumber":12}"""),
        (() => UtilityClass.AnalyticsLevelExitToHomeEvent(3, 7, 55),
            """{"event":"CATEGORY_THE_ICICLE_ORCHESTRA_1_LEVEL_7","LEVEL_EXIT_TO_HOME_7":"LEVEL_PROGRESS_51_60%"}"""),
        (() => UtilityClass.AnalyticsLevelPuzzleSkipEvent(39, 7, 2), """{"event":"CATEGORY__LEVEL_7","PUZZLE_SKIP":"PUZZLE_NUMBER_2"}"""),
        (() => UtilityClass.AddAchievementsAnalytics(43), """{"event":"ACHIEVEMENTS","ACHIEVEMENTS":"Finder_1"}"""),
    ];

    [Fact]
    public void Events_are_logged_one_a_line_once_the_log_is_ready()
    {
        using var run = new GameRun();
        // Reported before analyticsReady is set, so it must leave no line; otherwise the count
        // below would be one too high.
        UtilityClass.AnalyticsMoreGames();
        UtilityData.analyticsReady = 1;
        foreach (var (report, _) in Events) report();
        UtilityClass.AddAchievementsAnalytics(53); // has no name: dropped

        var lines = File.ReadAllLines(Path.Combine(run.DataFolder, "events.log"));
        Assert.Equal(Events.Length, lines.Length);
        foreach (var ((_, expected), line) in Events.Zip(lines))
        {
            var written = JsonNode.Parse(line)!.AsObject();
            UtilityClass.stringtoDateTime((string)written["time"]!);
            written.Remove("time");
            Assert.Equal(expected, written.ToJsonString());
        }
    }

    /// <summary>
    /// An upper bound belongs to its own tenth: 10 is still in the first, 11 in the second. A
    /// negative percentage lands in the last.
    /// </summary>
    [Theory]
    [InlineData(0, "1_10%")]
    [InlineData(10, "1_10%")]
    [InlineData(11, "11_20%")]
    [InlineData(25, "21-30%")]
    [InlineData(90, "81_90%")]
    [InlineData(91, "91_100%")]
    [InlineData(-1, "91_100%")]
    public void Progress_falls_into_tenths(int percent, string tenth) => Assert.Equal(tenth, UtilityClass.ReturnProgressToString(percent));
}
