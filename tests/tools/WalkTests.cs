/*
 * Lets a Walker play levels and checks how far it gets. Stuck turns a walk into null if it reached
 * the end, or into the message of the StuckException. Many tests plant a change in a copy and then
 * compare ways of walking, since the Way decides what a walk can find: whether it is killed in
 * between, plays solutions, or roams freely by a seed. Each call of Stuck makes a new Walker, so
 * it meets the files as they are planted by then.
 */
using Zeza.Tools;

namespace Zeza.Tests;

/// <summary>Levels played to their ends by their hints, and what a walk says of those that can't be.</summary>
public sealed class WalkTests
{
    [Fact]
    public void Every_level_leads_to_its_end_and_the_two_models_do_in_all_ways()
    {
        // The way without options is left out for 396, as the second row walks the levels like
        // that. Clock comes in through --add, so it takes all the ways here.
        IEnumerable<string[]> walks =
        [
            .. Walks.Ways.Where(way => way.Length > 0).Select(way => (string[])["396", .. way]),
            .. Workshop.Of(new Dictionary<string, string>()).Levels.Select(level => new[] { level }),
            .. Walks.Ways.Select(way => (string[])["Clock", "--add", LevelCopy.TestContent, .. way]),
            ["396", "--free", "1"],
        ];
        var failed = Walks.Failed(walks, TestContext.Current.TestOutputHelper!.WriteLine);
        if (failed.Count > 0) Assert.Fail(string.Join('\n', failed));
    }

    [Fact]
    public void A_copy_of_the_starter_is_walked_under_its_own_name_and_pictured()
    {
        using var level = LevelCopy.OfStarter();
        string pictures = Path.Combine(level.Folder, "pictures");
        using var walker = new Walker(level.Workshop, level.Scene, new Way { Kills = true, Sheets = pictures });
        walker.Resting += now => Assert.Equal(("Zeza_780", UTF.Chapter.OfLevel(780)!.Category), (now.Hub.CurrentLevelName, now.Hub.FolderName));
        walker.Walk();
        Assert.True(walker.Restarts > 3);
        // Numbered pictures begin with 0, which keeps the sheets in the same folder out of the
        // count.
        Assert.True(Directory.GetFiles(pictures, "0*.jpg").Length >= walker.Hints);
        Assert.NotEmpty(Directory.GetFiles(pictures, "sheet-*.jpg"));
    }

    [Theory]
    [InlineData("Button=\"#bg0/desk\" HintType=\"BG\"", "HintType=\"Nothing\"", "the hint shows nothing")]
    [InlineData("<layer id=\"desk\"><Button/></layer>", "<layer id=\"desk\"><Button/></layer><object id=\"lid\" size=\"1200,700\"><Button/></object>", "misses")]
    [InlineData("name=\"aim-door\"", "name=\"aim-door\" at=\"-300,0\"", "again and again: clue 2")]
    [InlineData("<TaskManager ", "<ProgressManager totalObjectCount=\"3\"/><TaskManager ", "ends after 2 things done")]
    [InlineData("#script.Do('door open')", "#script.Do('door ajar')", "error in the log")]
    [InlineData("#hud.ShowEndingText()", "#hud/cover.show()", "lets nobody act")]
    public void A_walk_tells_why_it_is_stuck(string right, string wrong, string says)
    {
        LoggedErrors.Allow("door ajar");
        using var level = LevelCopy.OfStarter();
        level.Plant(right, wrong);
        // A null from Stuck fails here too, so a walk that gets through in spite of the change is
        // noticed.
        Assert.Contains(says, Stuck(level, new Way()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_without_a_host_is_played_by_its_solution_in_every_way(bool solves)
    {
        using var level = LevelCopy.OfStarter();
        level.Plant("HintType=\"DirectCollect\"", "HintType=\"Custom\"");
        Assert.Contains("the hint shows nothing", Stuck(level, new Way { Solves = solves }));
        // Up to here both ways are stuck, as the hint shows nothing. The solution is put in front
        // of the words that Plant looks for, which are written again after it, and must then help
        // the walk that doesn't ask for Solves as well.
        level.Plant("// How", "game #zoom-desk/key\nswipe 300,0 up; tap #zoom-desk/key\n// How");
        Assert.Null(Stuck(level, new Way { Solves = solves }));
    }

    [Fact]
    public void In_a_view_whose_clues_are_all_done_the_hint_leads_out()
    {
        using var level = LevelCopy.OfStarter();
        level.Plant(" IsClose=\"true\"", "");
        level.Plant("DoNextOnComplete=\"CloseZS\"", "");
        Assert.Null(Stuck(level, new Way()));
    }

    [Fact]
    public void Only_a_kill_finds_what_is_not_kept()
    {
        using var level = LevelCopy.OfStarter();
        level.Plant("Holds=\"#hud.ShowEndingText()\"", "Now=\"#hud.ShowEndingText()\"");
        // A walk without kills must still reach the end, which shows that the change is harmless
        // until the game is killed.
        Assert.Null(Stuck(level, new Way()));
        Assert.NotNull(Stuck(level, new Way { Kills = true }));
    }

    [Fact]
    public void Only_a_free_player_walks_into_a_trap_that_hints_lead_past()
    {
        using var level = LevelCopy.OfStarter();
        level.Plant("<layer id=\"door\">", "<object id=\"trap\" at=\"0,250\" size=\"90,90\"><Button OnClick=\"#zoom-desk/key.hide()\"/></object><layer id=\"door\">");
        Assert.Null(Stuck(level, new Way()));
        // Seeds 1 to 6 are tried, and a single stuck walk is enough, since a free player may also
        // miss the trap.
        Assert.Contains(Enumerable.Range(1, 6), seed => Stuck(level, new Way { FreeSeed = seed }) is not null);
    }

    [Fact]
    public void Only_who_skips_at_once_finds_a_skip_that_is_sold_too_early()
    {
        using var level = LevelCopy.Of("tests/game/level/content/clock");
        level.Plant("FreeHintPage=\"#note-again\"/>", "FreeHintPage=\"#note-again\" CanShowSolvingCanvas=\"true\"/>");
        level.Plant("DelayTime=\"1.6\"/>",
            "DelayTime=\"1.6\" OnZoomShotOpened=\"#lock-keys.show()\" OnZoomShotClosed=\"#lock-keys.SolvingManager.HideSolvingCanvas(); #lock-keys.hide()\"/>");
        // Playing the solution gets past the early skip, so it takes the plain way, which skips
        // the game, to find it.
        Assert.Null(Stuck(level, new Way { Solves = true }));
        Assert.Contains("lock-keys isn't over after its skip", Stuck(level, new Way()));
    }

    /// <summary>
    /// The rows spoil, in turn, a step of the solution, the name it stands under, the game after a
    /// reset, and the reset itself. In the third the solution is left as it was and only
    /// OnPuzzleReset locks the moon, so it is found only because the walk also tries the game after
    /// a reset.
    /// </summary>
    [Theory]
    [InlineData("tap #lock/wheel-1/up; ", "", "lock-keys isn't over")]
    [InlineData("game #frog-game", "game #weights-game", "has no \"game #frog-game\"")]
    [InlineData("OnPuzzleReset=\"#weights.trigger('rest'); ", "OnPuzzleReset=\"#weights.trigger('rest'); #weights/moon.Button.Interactable = false; ", "weights-game isn't over")]
    [InlineData("OnPuzzleReset=\"#weights.trigger('rest'); ", "OnPuzzleReset=\"", "a reset of weights-game doesn't bring back")]
    public void Solving_finds_a_wrong_solution_a_missing_one_and_a_game_that_its_reset_spoils(string right, string wrong, string says)
    {
        using var level = LevelCopy.Of("tests/game/level/content/clock");
        level.Plant(right, wrong);
        Assert.Contains(says, Stuck(level, new Way { Solves = true }));
    }

    [Fact]
    public void The_diary_of_a_walk_is_the_same_each_time_and_tells_what_is_seen_to_happen_instead()
    {
        using var level = LevelCopy.OfStarter();
        var right = DiaryOf(level);
        // Two equal walks come first, because a difference means something only if the diary
        // doesn't vary by itself.
        Assert.Equal(right, DiaryOf(level));
        level.Plant("objectsToHide=\"#bg0/door\"", "objectsToHide=\"#bg0/desk\"");
        // Except leaves the lines that are new since the change; the leading blanks belong to the
        // line.
        Assert.Contains("  gone  bg0/desk", DiaryOf(level).Except(right));
    }

    static List<string> DiaryOf(LevelCopy level)
    {
        using var walker = new Walker(level.Workshop, level.Scene, new Way { Solves = true }) { Diary = new WalkDiary() };
        walker.Walk();
        return walker.Diary.Finish();
    }

    /// <summary>
    /// Exceptions other than StuckException pass through and fail the test, so a crash isn't taken
    /// for a stuck walk.
    /// </summary>
    static string? Stuck(LevelCopy level, Way way)
    {
        using var walker = new Walker(level.Workshop, level.Scene, way);
        try
        {
            walker.Walk();
            return null;
        }
        catch (StuckException e)
        {
            return e.Message;
        }
    }
}
