/*
 * Covers three helpers of the searching games in a SmallLevel: the hints of one game, the penalty
 * for too many misses, and the search for differences against a clock. Local functions at the end
 * of each test build the manager or move the pointer. The hint and difference tests build their
 * manager anew after clearing the save list in memory, so that the later one depends on what was
 * written to the file. As the things start hidden, their fields are set before Show.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What surrounds the games in which things are to be found: hints, misses, and the search for differences.</summary>
public sealed class FindingGameTests : IDisposable
{
    readonly SmallLevel level = new();

    public void Dispose() => level.Dispose();

    [Fact]
    public void A_hint_of_a_game_is_free_from_the_second_time_on()
    {
        var hints = Begin(game: 2);
        // HintIndex goes by UniqueID here, one more than the position in the list: 1 stands for
        // HintClueObjects[0].
        hints.HintIndex = 1;
        hints.OnHint(); // paid for
        Assert.True(hints.HintGameObject.Shown);
        Assert.Equal(new Vec(100, 0), hints.HintGameObject.CanvasAt);

        hints.HintClueObjects[0].Button!.Click();
        Assert.False(hints.HintGameObject.Shown);
        hints.HintClueObjects[0].IsCompleted = true;
        hints.HintClueObjects[1].IsFreeHint = true;
        // Clue 1 in the list is marked as free, so the button alone is enough and no OnHint has to
        // follow a payment.
        hints.OnClickHintButton();
        Assert.Equal(2, hints.HintIndex);

        // The hand glides twice from the thing to its place, and goes when the thing is found.
        level.Play(0.5f);
        // The book lies at 100 and its shelf, FinalPos[0] by DirectCollectID, at 200. Half of a
        // one-second glide gives 150.
        Assert.Equal(150, hints.HandGameObject.CanvasAt.X, 5f);
        level.Play(1.1f);
        // 1.6 s in all: the first glide is over and the second has run for 0.6 s, so 100 + 60 =
        // 160.
        Assert.Equal(160, hints.HandGameObject.CanvasAt.X, 5f);
        hints.HintClueObjects[1].Button!.Click();
        level.Play(0.1f);
        Assert.False(hints.HandGameObject.Shown);

        hints.HintClueObjects[1].IsCompleted = true;
        hints.OnClickHintButton(); // nothing is left

        SaveManager.LevelHiddenGameHintData.JSONShownHint.Clear(); // read again from the file
        Assert.Equal([true, true], Begin(game: 2).HintClueObjects.Select(clue => clue.IsShown));
        // Game 3 has clues with the same UniqueIDs 1 and 2. They must not count as shown, so the
        // saved hints have to be kept apart by HiddenGameUniqueID.
        Assert.Equal([false, false], Begin(game: 3).HintClueObjects.Select(clue => clue.IsShown));

        BaseHiddenGameHintManager Begin(int game)
        {
            var thing = level.Thing("hints");
            var manager = thing.Add<BaseHiddenGameHintManager>();
            manager.BaseLevelManager = level.Hub;
            manager.HiddenGameManager = level.Thing("game").Add<HiddenGameManager>();
            manager.HiddenGameManager.HiddenGameUniqueID = game;
            (manager.HintGameObject, manager.HandGameObject) = (level.Thing("pointer"), level.Thing("hand"));
            manager.FinalPos = [level.Thing("shelf", at: new(200, 0))];
            manager.HintClueObjects =
            [
                new() { UniqueID = 1, HintType = HintType.DirectCollect, Button = level.Thing("shoe", true, new(100, 0)).Add<Button>() },
                new() { UniqueID = 2, HintType = HintType.Custom, DirectCollectID = 0, Button = level.Thing("book", true, new(100, 0)).Add<Button>() },
            ];
            thing.Show();
            level.Play(0.1f);
            return manager;
        }
    }

    [Fact]
    public void After_five_misses_the_player_waits()
    {
        var picture = level.Thing("picture", shown: true);
        picture.Size = new Vec(1280, 720);
        picture.Add<Picture>();
        var misses = picture.Add<HiddenGameClickBlocker>();
        (misses.TooManyClickPanel, misses.Text, misses.CountText) = (level.Thing("wait"), level.Thing("seconds").Add<Label>(), level.Thing("count").Add<Label>());
        misses.Stars = level.Thing("star").Add<Picture>();
        level.Play(0.1f);

        // Too long a way for a tap, so it is no miss. The four of 40 are, and take the count from
        // 5 to 1.
        Swipe(51);
        for (int i = 0; i < 4; i++) Swipe(40);
        Assert.Equal(("1", true), (misses.CountText.Text, misses.Stars.Object.Shown));
        // The star appears where the pointer was released, not where it was pressed.
        Assert.Equal(40, misses.Stars.Object.CanvasAt.X);
        Swipe(0);
        Assert.Equal(("0", true), (misses.CountText.Text, misses.TooManyClickPanel.Shown));

        picture.Hide(); // The player leaves the game.
        level.Play(3);
        picture.Show();
        Swipe(0);
        // A tap during the wait adds no miss. Leaving and coming back doesn't end the wait either:
        // the text reads 2, and the panel goes only after a further 2.2 s.
        Assert.Equal((0, "2"), (misses.TouchCount, misses.Text.Text));
        level.Play(2.2f);
        Assert.Equal(("5", false), (misses.CountText.Text, misses.TooManyClickPanel.Shown));
        Swipe(0);
        Assert.Equal(("4", true), (misses.CountText.Text, misses.Stars.Object.Shown));
        level.Play(0.65f);
        Assert.False(misses.Stars.Object.Shown);

        // Presses at the origin and lets go further right. Each step gets a frame of its own, so
        // that the level sees a press and then a release.
        void Swipe(float way)
        {
            var pointer = level.Stage.Pointer;
            pointer.Press(Vec.Zero);
            level.Stage.Frame();
            pointer.Release(new Vec(way, 0));
            level.Stage.Frame();
        }
    }

    [Fact]
    public void Differences_are_found_against_the_clock_and_once_for_all()
    {
        // Kept outside Begin, so it counts the wins told by both managers.
        int told = 0;
        var game = Begin();
        game.SpotDifferenceOpen();
        // Opening the game doesn't begin it; the first difference found does.
        Assert.False(game.IsLostByLeaving);
        game.SpotButtons[0].Click();
        Assert.True(game.IsLostByLeaving);
        // One of three. TotalCount decides, not the four buttons.
        Assert.Equal(0.33f, game.SpotDifferenceBar!.Fill);
        level.Play(17.5f);
        Assert.Equal("3", game.SpotDifferenceTimer.TimerText!.TextUI!.Text);
        // With little time left the digits have lost all green.
        Assert.Equal(0, game.SpotDifferenceTimer.TimerText.TextUI.Colour.G);
        level.Play(5);
        Assert.True(game.SpotDifferenceLoseCanvas.Shown);

        game.ResetButton!.Click();
        game.BackButton!.Click();
        level.Play(30); // The clock stands still.
        game.SpotDifferenceOpen();
        Assert.False(game.SpotDifferenceLoseCanvas.Shown);
        Assert.Equal("21", game.SpotDifferenceTimer.TimerText.TextUI.Text);

        // Four clicks for a total of three: the bar must stop at 1 and the win be told only once.
        foreach (var spot in game.SpotButtons) spot.Click();
        Assert.Equal(1, game.SpotDifferenceBar.Fill);
        level.Play(1.1f);
        Assert.Equal((false, 1), (game.SpotDifferenceGameObject.Shown, told));
        Assert.False(game.IsLostByLeaving);

        SaveManager.LevelSpotDifference.JSONSpotDifference.Clear(); // read again from the file
        game = Begin();
        game.SpotDifferenceOpen();
        // The second manager finds the game won in the save. It doesn't show the pictures again
        // but still raises OnWon, which makes two.
        Assert.Equal((false, 2), (game.SpotDifferenceGameObject.Shown, told)); // A level that waits for it goes on.

        SpotDifferenceManager Begin()
        {
            var thing = level.Thing("differences");
            var manager = thing.Add<SpotDifferenceManager>();
            manager.BaseLevelManager = level.Hub;
            (manager.SpotDifferenceGameObject, manager.SpotDifferenceLoseCanvas) = (level.Thing("pictures"), level.Thing("lost"));
            (manager.BackButton, manager.ResetButton) = (level.Thing("back", true).Add<Button>(), level.Thing("again", true).Add<Button>());
            manager.SpotDifferenceBar = level.Thing("bar").Add<Picture>();
            // A string is a sequence of characters, so this makes four buttons named a to d.
            manager.SpotButtons = [.. "abcd".Select(name => level.Thing($"{name}", true).Add<Button>())];
            manager.TotalCount = 3;
            manager.OnWon.Add(() => told++);
            manager.SpotDifferenceTimer = thing.Add<SpotDifferenceTimer>();
            manager.SpotDifferenceTimer.SpotDifferenceManager = manager;
            manager.SpotDifferenceTimer.TimerText = level.Thing("clock").Add<TextManager>();
            manager.SpotDifferenceTimer.TimerText.TextUI = level.Thing("digits").Add<Label>();
            thing.Show();
            level.Play(0.1f);
            return manager;
        }
    }
}
