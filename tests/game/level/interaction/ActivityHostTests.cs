/*
 * Drives the hosts of puzzles, mini games and solvings by calls, clicks and raised events, with
 * bare scene objects in place of real boards. The set-ups note a host's events under short words,
 * and run.Tell joins the words heard so far and forgets them, so each comparison covers only the
 * steps since the last one. Time passes in run.Play and in the single frame that run.Put adds, and
 * the tests of blocks, panels and clocks depend on those seconds.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The frames around puzzles, mini games and solvings: what they tell the game inside, and when.</summary>
public sealed class ActivityHostTests : IDisposable
{
    readonly ActivityRun run = new();

    public void Dispose() => run.Dispose();

    /// <summary>
    /// The set-up runs while the host is hidden, so its first callback finds these fields filled
    /// and the events already noted.
    /// </summary>
    PuzzleManager Puzzle() => run.Put<PuzzleManager>(host =>
    {
        host.PuzzleUniqueID = 2;
        host.PuzzleGameObject = run.Thing("board", shown: false);
        host.PuzzleCompletionAnimation = run.Thing("fireworks", shown: false);
        host.FullBlockCanvas = run.Thing("block", shown: false);
        host.SkipButton = run.Button("skip");
        host.OutOfMovesBuyWithAdsButton = run.Button("ad");
        host.OutOfMovesSkipButton = run.Button("skip instead");
        run.Note("reset", host.OnPuzzleReset);
        run.Note("closed", host.OnPuzzleClosed);
        run.Note("stop", host.OnPuzzleStop);
        run.Note("continue", host.OnPuzzleContinue);
        run.Note("completed", host.OnPuzzleCompleted);
    });

    /// <summary>
    /// Uses the same words as the puzzle, so a test with both hosts has to know which of them is
    /// open. Losing is not noted and leaves no word in Tell.
    /// </summary>
    MiniGameManager MiniGame() => run.Put<MiniGameManager>(host =>
    {
        host.MiniGameUniqueID = 1;
        host.MiniGameGameObject = run.Thing("game", shown: false);
        host.MiniGameLoseCanvas = run.Thing("lost", shown: false);
        host.FullBlockCanvas = run.Thing("block", shown: false);
        host.ResetButtons = [run.Button("again")];
        host.CloseMiniGameButton = run.Button("close");
        run.Note("reset", host.OnMiniGameReset);
        run.Note("closed", host.OnMiniGameClosed);
        run.Note("stop", host.OnMiniGameStop);
        run.Note("continue", host.OnMiniGameContinue);
        run.Note("completed", host.OnMiniGameCompleted);
    });

    [Fact]
    public void Pages_over_the_level_stop_what_is_open_and_nothing_else()
    {
        var (puzzle, game) = (Puzzle(), MiniGame());
        run.Game.ClosePopUpPage();
        Assert.Equal("", run.Tell());

        puzzle.PuzzleOpen();
        // Opening twice adds no word and does not disturb the one "continue" that follows.
        puzzle.PuzzleOpen();
        run.Game.ClosePopUpPage();
        Assert.Equal("continue", run.Tell());
        puzzle.OutOfMovesPanel = run.Thing("no moves left", shown: false);
        // Stops the puzzle itself. Closing a page over this panel must not set it going again, so
        // "stop" stays the only word.
        puzzle.PuzzleOutOfMoves();
        run.Game.ClosePopUpPage(); // the question whether to pay for more
        Assert.Equal("stop", run.Tell());
        // Closing the panel continues the puzzle; the hint panel then stops it again, and the page
        // closed over that adds nothing.
        puzzle.ClosePuzzleOutOfMoves();
        puzzle.FreeHintPanel = run.Thing("rules", shown: false);
        puzzle.PuzzleFreeHint();
        run.Game.ClosePopUpPage();
        Assert.Equal("continue, stop", run.Tell());
        puzzle.PuzzleCloseHintPanel();
        // Closing resets the game inside before it reports "closed". The "continue" in front of
        // them comes from the hint panel.
        puzzle.PuzzleClose(false);
        Assert.Equal("continue, reset, closed", run.Tell());

        game.MiniGameOpen();
        game.OnMiniGameLost.Raise();
        Assert.True(game.MiniGameLoseCanvas!.Shown);
        // A lost game waits for its reset button, so closing a page does not continue it.
        run.Game.ClosePopUpPage();
        Assert.Equal("", run.Tell());
        game.ResetButtons[0].Click();
        Assert.False(game.MiniGameLoseCanvas.Shown);
        // The reset covers the screen for a while; the cover is gone after 1.5 seconds.
        Assert.True(game.FullBlockCanvas!.Shown);
        run.Play(1.5f);
        Assert.False(game.FullBlockCanvas.Shown);
        run.Game.ClosePopUpPage();
        Assert.Equal("reset, continue", run.Tell());

        game.CloseMiniGameButton!.Click();
        game.OnMiniGameLost.Raise(); // a clock of the game that still ran
        Assert.False(game.MiniGameLoseCanvas.Shown);
        // A closed game hears nothing of pages, so only the words of the closing remain.
        run.Game.ClosePopUpPage();
        Assert.Equal("reset, closed", run.Tell());
    }

    [Theory]
    [InlineData("puzzle")]
    [InlineData("mini game")]
    [InlineData("search")]
    public void The_music_is_low_over_a_game(string kind)
    {
        var music = run.Put<SoundSource>(source => source.Volume = 0.8f).Object.Add<AudioManager>();
        music.IsMusic = true;
        run.Hub.BGAudioManagers = [music];
        var search = run.Put<HiddenGameManager>(game => (game.HiddenGame, game.HiddenObjectPanel, game.CollectObjectPanel) = (run.Thing("search", shown: false), run.Thing("slots"), run.Thing("all")));
        // Both hosts are built in each case, and the one that is not opened must leave the volume
        // alone.
        var (puzzle, game) = (Puzzle(), MiniGame());
        (Action Open, Action Close) way = kind switch
        {
            "puzzle" => (puzzle.PuzzleOpen, () => puzzle.PuzzleClose(false)),
            "mini game" => (game.MiniGameOpen, () => game.MiniGameClose(false)),
            _ => (search.HiddenGameOpen, search.HiddenGameClose),
        };
        way.Open();
        // Opening halves the volume from 0.8 to 0.4 and closing brings back 0.8, the same for the
        // three kinds.
        Assert.Equal(0.4f, music.audioSource!.Volume);
        way.Close();
        Assert.Equal(0.8f, music.audioSource.Volume);
    }

    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 0)]
    public void A_puzzle_is_celebrated_unless_it_was_skipped(bool skipped, float seconds)
    {
        var host = Puzzle();
        bool paid = false;
        // Stands for whatever a click on the button would cost the player.
        host.SkipButton!.OnClick.Add(() => paid = true);
        host.PuzzleOpen();
        if (skipped) host.PuzzleSkip();
        // Raised after a skip as well: the host then leaves out the fireworks and completes at
        // once, hence the 0 seconds.
        host.OnPlayPuzzleCompletionAnimation.Raise();
        Assert.Equal(!skipped, host.PuzzleCompletionAnimation!.Shown);
        if (!skipped) Assert.True(host.FullBlockCanvas!.Shown);
        run.Play(seconds);
        // The order matters: the board is reset and closed before the level hears that it is
        // completed.
        Assert.Equal("reset, closed, completed", run.Tell());
        Assert.NoneTrue(host.PuzzleCompletionAnimation.Shown, host.FullBlockCanvas!.Shown, host.PuzzleGameObject.Shown);
        // Once the puzzle is completed, a click no longer reaches the listeners.
        host.SkipButton.Click();
        Assert.False(paid);
    }

    [Theory]
    [InlineData("in time", 5)]
    [InlineData("in the last moment", 5)]
    [InlineData("too late", 0)]
    [InlineData("skipped", 0)]
    [InlineData("given up", 0)]
    public void A_challenge_pays_only_who_solves_it_in_time(string how, int coins)
    {
        var host = Puzzle();
        var wallet = run.Game.ZezaDataManager;
        int before = wallet.GetGoldCoinCount();
        var clock = host.PuzzleGameObject.Add<PuzzleChallengeScript>();
        (clock.PuzzleManager, clock.TotalTime, clock.TimerText, clock.TimeOutText) = (host, 45, run.Thing("time").Add<Label>(), run.Thing("late", shown: false));
        host.PuzzleOpen();
        // Lets the clock on the board have its first frames before the challenge is accepted.
        run.Play(0.1f);
        host.OnPuzzleChallengeAccept();
        run.Play(0.05f);
        // 44.95 seconds are left, and the display cuts off the fraction instead of rounding to 45.
        Assert.Equal("00:00:44", clock.TimerText.Text);
        if (how == "too late") run.Play(46);
        Assert.Equal(how == "too late", clock.TimeOutText.Shown);
        if (how == "in the last moment")
        {
            // Brings the time used to 43.05 of 45 seconds. The four seconds of celebration run
            // past the limit, yet the coins are paid, because the moment of solving counts.
            run.Play(43);
            host.OnPlayPuzzleCompletionAnimation.Raise();
            run.Play(4);
        }
        if (how == "skipped") host.PuzzleSkip();
        // Only giving up ends without completion. The other cases raise it here, and "in the last
        // moment" raises it a second time after the celebration, which must still pay 5 and not
        // 10.
        if (how == "given up") host.PuzzleClose(false);
        else host.OnPuzzleCompleted.Raise();
        // Long enough for the notice of lateness to disappear again.
        run.Play(1.1f);
        Assert.Equal((coins, false), (wallet.GetGoldCoinCount() - before, clock.TimeOutText.Shown));
    }

    [Fact]
    public void A_race_is_paid_for_once_however_quickly_its_key_is_pressed_again()
    {
        var host = Puzzle();
        // The click passes only an ID, so the host has to be in the level's list to be found.
        run.Hub.MainContainerLevelManager.PuzzleManagers.Add(host);
        // Links the accepted challenge to the host, which here no scene does.
        run.Game.OnPuzzleChallengeAccept.Add(_ => host.OnPuzzleChallengeAccept());
        int before = run.Game.ZezaDataManager.GetGoldCoinCount();
        host.PuzzleOpen();
        for (int press = 0; press < 2; press++) run.Game.OnClickPuzzleChallengeAccept(host.PuzzleUniqueID);
        // Two presses cost 5 coins, not 10.
        Assert.Equal(before - 5, run.Game.ZezaDataManager.GetGoldCoinCount());
    }

    [Fact]
    public void More_moves_are_sold_once_for_each_time_that_they_run_out()
    {
        var host = Puzzle();
        int sold = 0;
        host.OutOfMovesPanel = run.Thing("ways on", shown: false);
        host.OutOfMovesBuyWithHintButton = run.Button("more");
        // Comes before the host's own handler and counts the clicks that get through.
        host.OutOfMovesBuyWithHintButton.OnClick.Add(() => sold++);
        host.OutOfMovesBuyWithHintButton.OnClick.Add(host.PuzzleOutOfMovesUseHint);
        host.PuzzleOpen();
        for (int times = 1; times <= 2; times++)
        {
            host.OnPuzzleOutOfMoves.Raise();
            host.OutOfMovesBuyWithHintButton.Click();
            // The panel takes longer than this to close, so the next click hits a button that is
            // visible but already used.
            run.Play(0.2f);
            host.OutOfMovesBuyWithHintButton.Click(); // The panel is still there.
            Assert.Equal((times, true), (sold, host.OutOfMovesPanel.Shown));
            // After 0.6 seconds in all the panel is gone, and the second round shows that the
            // button works again.
            run.Play(0.4f);
            Assert.False(host.OutOfMovesPanel.Shown);
        }
    }

    [Fact]
    public void Moves_for_an_ad_are_never_offered()
    {
        var host = Puzzle();
        // The host arranges this in its first frame, without the puzzle being opened.
        Assert.False(host.OutOfMovesBuyWithAdsButton!.Object.Shown);
        Assert.Equal(new Vec(400, -37), host.OutOfMovesSkipButton!.Object.At);
    }

    [Fact]
    public void A_solving_shows_its_clue_and_goes_on_when_that_is_closed()
    {
        var panel = run.Put<SolvingHintPanelManager>(panel =>
        {
            panel.SolvingHintCanvas = run.Thing("clues", shown: false);
            panel.CloseButton = run.Button("close clues");
            panel.SolvingHints = [run.Thing("0"), run.Thing("1"), run.Thing("2")];
        });
        // The help button reaches the clues through the hub, so the panel has to be there before
        // it is clicked.
        run.Hub.SolvingHintPanelManager = panel;
        var host = run.Put<SolvingManager>(host =>
        {
            host.CanShowSolvingCanvas = true;
            host.SolvingButtonPanel = run.Thing("buttons", shown: false);
            host.FreeHintButton = run.Button("help");
            host.FreeHintPanelIndex = 2;
            run.Note("opened", host.OnSolvingOpened);
            run.Note("stop", host.OnSolvingStop);
            run.Note("continue", host.OnSolvingContinue);
            run.Note("completed", host.OnSolvingCompleted);
        });
        Assert.True(host.SolvingButtonPanel.Shown);
        host.FreeHintButton!.Click();
        Assert.Equal([false, false, true], panel.SolvingHints.Select(picture => picture.Shown));
        panel.CloseButton!.Click();
        Assert.False(panel.SolvingHintCanvas.Shown);
        panel.OnCloseSolving.Raise(); // another solving's clue was closed
        // "opened" comes from the set-up, and there is one "continue" although the closing was
        // raised twice.
        Assert.Equal("opened, stop, continue", run.Tell());

        host.SolvingSkip();
        host.OnSolvingCompletionAnimation.Raise();
        Assert.Equal("completed", run.Tell());
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("won", false)]
    public void A_solving_that_was_won_earlier_has_no_keys_though_its_pieces_are_no_longer_shown(string key, bool hasKeys)
    {
        // The record is filled first, because the host decides about its buttons when it is shown.
        run.Hub.AddCustomStringToSaveData(key);
        // Stays hidden until the pieces are tied to it; shown earlier, it would decide without
        // them.
        var host = run.Put<SolvingManager>(host => (host.CanShowSolvingCanvas, host.SolvingButtonPanel) = (true, run.Thing("buttons", shown: false)), shown: false);
        // Hidden pieces run no callbacks of their own, so the host has to learn from their
        // SaveString and the record that they were won.
        run.Put<OrderedClick>(pieces => (pieces.Frame, pieces.SaveString) = (host, "won"), shown: false);
        host.Object.Show();
        run.Play(0.1f);
        Assert.Equal(hasKeys, host.SolvingButtonPanel.Shown);
    }
}
