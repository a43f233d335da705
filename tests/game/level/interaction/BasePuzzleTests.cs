/*
 * Puts the base class of puzzles to the test with Rail, a puzzle of three pushes whose moves take
 * half a second. Begin builds a host, its panels and buttons and a Rail on a hidden board; the
 * tests then push, interrupt, stop, skip or restart, and let time pass only through run.Play. What
 * the host raises is noted as "completed" and read with run.Tell, which also empties the record,
 * so two calls in a row never report the same event. After run.KillAndRestart a test has to call
 * Begin again, because host and rail still point into the ended run.
 */
using System.Collections;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A piece to push three steps along a rail.</summary>
sealed class Rail : BasePuzzle
{
    public PuzzleManager Manager = null!;
    public int Place;

    protected override ActivityHost Host => Manager;
    protected override bool IsSolved => Place == 3;
    protected override void SetBack() => Put(0);
    protected override void ShowSolved() => Put(3);

    /// <summary>
    /// Place and position are set in one expression so that they can't drift apart: Put(2) gives
    /// Place 2 and x = 200. Setting back, showing the solution and ending a move all come through
    /// here.
    /// </summary>
    void Put(int place) => Object.At = new Vec(100 * (Place = place), 0);

    public bool Push()
    {
        // The refusal is the tests' probe for a locked puzzle: false means that no move was
        // started.
        if (!CanPlay) return false;
        Play(Glide());
        return true;
    }

    IEnumerator Glide()
    {
        // The first quarter second is a tween over half the way, the second a loop of its own.
        // From Place 1 the piece glides from x = 100 to 150, waits there, and then jumps to 200.
        yield return Object.MoveLocalTo(Object.At + new Vec(50, 0), 0.25f);
        // As a script would that moves things itself.
        for (float time = 0; time < 0.25f; time += Stage.Time.Delta) yield return null;
        // Place changes only at the very end, so a move that is cut off has not counted, although
        // the piece may already lie between two places.
        Put(Place + 1);
    }
}

/// <summary>What every puzzle has from its base: it can be closed, set back, skipped and paused at any moment.</summary>
public sealed class BasePuzzleTests : IDisposable
{
    readonly ActivityRun run = new();
    PuzzleManager host = null!;
    Rail rail = null!;

    public BasePuzzleTests() => Begin();

    /// <summary>
    /// With shown false the host itself stays hidden, as for a level that was left and not entered
    /// again; a pending end must reach its listeners even then.
    /// </summary>
    void Begin(bool shown = true)
    {
        host = run.Put<PuzzleManager>(host =>
        {
            host.PuzzleUniqueID = 1;
            host.PuzzleGameObject = run.Thing("board", shown: false);
            host.FullBlockCanvas = run.Thing("block", shown: false);
            host.OutOfMovesPanel = run.Thing("out of moves", shown: false);
            host.ClosePuzzleButton = run.Button("close");
            host.SkipButton = run.Button("skip");
            run.Note("completed", host.OnPuzzleCompleted);
        }, shown);
        // The board is still hidden here, so Rail has its Manager and SaveString before the puzzle
        // is first opened. The SaveString is the key that the tests look for in ActivityRun.Keys.
        rail = host.PuzzleGameObject.Add<Rail>();
        (rail.Manager, rail.SaveString) = (host, "RailDone");
    }

    public void Dispose() => run.Dispose();

    void Push(int times)
    {
        for (; times > 0; times--)
        {
            Assert.True(rail.Push());
            // Longer than the 0.5 s of a glide, so each move has ended before the next push is
            // tried.
            run.Play(0.6f);
        }
    }

    [Fact]
    public void A_puzzle_ends_once_a_moment_after_its_last_move()
    {
        host.PuzzleOpen();
        Push(3);
        Assert.True(rail.IsWin);
        // The win and its key are there right after the last move, while the event waits. Until
        // then the block canvas covers the screen.
        Assert.True(host.FullBlockCanvas!.Shown);
        Assert.Equal(["RailDone"], ActivityRun.Keys);
        Assert.Equal("", run.Tell());
        run.Play(1);
        host.OnPuzzleCompleted.Raise(); // as a second script may
        // One entry in spite of the extra Raise: listeners hear of the end a single time.
        Assert.Equal("completed", run.Tell());
        Assert.False(host.FullBlockCanvas.Shown);
        Assert.False(host.PuzzleGameObject.Shown);

        // Opened again, it stays as it is, and can be left.
        host.PuzzleOpen();
        // A reset normally puts the piece back to 0; once the puzzle has ended, it must leave it
        // at 3.
        host.OnPuzzleReset.Raise();
        Assert.Equal(3, rail.Place);
        Assert.False(rail.Push());
        host.ClosePuzzleButton!.Click();
        Assert.False(host.PuzzleGameObject.Shown);
    }

    /// <summary>
    /// Each way of interrupting leaves the puzzle open again, so that the test can go on pushing
    /// right after it.
    /// </summary>
    public static TheoryData<string, Action<PuzzleManager>> Interruptions => new()
    {
        { "closed", host => { host.PuzzleClose(false); host.PuzzleOpen(); } },
        { "set back", host => host.PuzzleReset() },
        { "hidden", host => { host.PuzzleGameObject.Hide(); host.PuzzleGameObject.Show(); } },
    };

    [Theory]
    [MemberData(nameof(Interruptions))]
    public void A_move_that_is_cut_off_leaves_the_puzzle_at_its_start(string how, Action<PuzzleManager> interrupt)
    {
        host.PuzzleOpen();
        Push(2);
        foreach (float moment in new[] { 0.1f, 0.4f }) // while a tween moves, and while the script does
        {
            // Starts at Place 2, x = 200. The move is cut off after 0.1 s inside the tween, or
            // after 0.4 s inside the loop that follows it.
            rail.Push();
            run.Play(moment);
            interrupt(host);
            Assert.True(rail is { Place: 0, Object.At.X: 0, IsMoving: false, IsWin: false }, how);
            // Gives a leftover tween or coroutine the time to move the piece after all; it must
            // still lie at 0.
            run.Play(2);
            Assert.Equal(0, rail.Object.At.X);
            // Back to Place 2 for the next round. After the loop a single push is then enough to
            // win.
            Push(2);
        }
        Push(1);
        run.Play(1);
        Assert.Equal("completed", run.Tell());
    }

    [Fact]
    public void Going_on_unlocks_neither_a_move_nor_the_end()
    {
        host.PuzzleOpen();
        host.PuzzleStop();
        Assert.False(rail.Push());
        host.PuzzleContinue();
        Assert.True(rail.Push());
        host.PuzzleStop();
        host.PuzzleContinue();
        // Even with CanPlay set by hand, the move still under way must hold back a second one.
        rail.CanPlay = true;
        Assert.False(rail.Push());
        run.Play(0.6f);
        Push(2);
        // That first move and two more make Place 3. The puzzle is solved, so going on must not
        // unlock it.
        host.PuzzleContinue();
        Assert.False(rail.Push());
    }

    [Fact]
    public void Who_leaves_the_level_loses_a_game_that_he_has_begun_and_not_ended()
    {
        var seen = new List<bool>();
        void Look(Action act)
        {
            act();
            seen.Add(rail.IsLostByLeaving);
        }
        Look(host.PuzzleOpen);
        Look(host.PuzzleStop); // by the question itself
        host.PuzzleContinue();
        Look(() => Push(1));
        Look(host.PuzzleStop);
        host.PuzzleContinue();
        Look(host.PuzzleReset);
        Look(() => Push(1));
        Look(() => host.PuzzleClose(false)); // which has set it back already
        host.PuzzleOpen();
        Look(() => Push(2));
        Look(() => Push(1));
        // In the order of the calls: opening and stopping risk nothing, the first push does, and a
        // stop doesn't change that. Reset and close take the risk away, and so does the third
        // push, since the puzzle is then won.
        Assert.Equal([false, false, true, true, false, true, false, true, false], seen);
    }

    [Fact]
    public void A_skip_in_mid_move_shows_the_solved_puzzle_and_ends_it_once()
    {
        host.PuzzleOpen();
        rail.Push();
        run.Play(0.1f);
        host.PuzzleSkip();
        Assert.Equal(3, rail.Place);
        // Long enough for the interrupted glide to call Put once more, or for a second end to be
        // told, if the skip had left either alive.
        run.Play(3);
        Assert.Equal("completed", run.Tell());
    }

    [Fact]
    public void Whose_last_move_wins_while_he_is_asked_whether_to_skip_pays_nothing()
    {
        run.Hub.MainContainerLevelManager.PuzzleManagers.Add(host);
        run.Game.OnPuzzleSkip.Add(_ => host.PuzzleSkip());
        // The same number as the host's PuzzleUniqueID in Begin.
        run.Game._playingPuzzleID = 1;
        int gold = run.Game.ZezaDataManager.GetGoldCoinCount();
        host.PuzzleOpen();
        Push(2);
        rail.Push();
        host.PuzzleStop(); // by the question
        // The glide ends behind the question, so Place is 3 before the answer comes.
        run.Play(1);
        host.PuzzleContinue(); // It closes first, whatever the answer is.
        run.Game.OnPuzzleSkipYes();
        // The win is settled as the puzzle goes on, so the yes that follows neither takes gold nor
        // marks the puzzle as skipped.
        Assert.Equal((gold, false), (run.Game.ZezaDataManager.GetGoldCoinCount(), host.IsSkipped));
        run.Play(1.1f);
        Assert.Equal("completed", run.Tell());
    }

    [Fact]
    public void The_move_that_wins_may_be_the_last_one()
    {
        var limit = run.Put<PuzzleChallengeScript>(limit => (limit.PuzzleManager, limit.CurrentMove) = (host, 3));
        host.PuzzleOpen();
        for (int i = 0; i < 3; i++)
        {
            // The move is counted before it is made. On the third round the limit is used up and
            // the panel shows while the winning push is still to come.
            limit.OnMoveUsed();
            rail.CanPlay = true;
            if (i == 2) Assert.True(host.OutOfMovesPanel!.Shown);
            host.PuzzleContinue();
            Push(1);
        }
        Assert.False(host.OutOfMovesPanel!.Shown);
        run.Play(1);
        Assert.Equal("completed", run.Tell());
    }

    [Fact]
    public void A_limit_counts_moves_by_the_scene_alone()
    {
        var limit = run.Put<PuzzleChallengeScript>(limit => (limit.PuzzleManager, limit.CurrentMove) = (host, 4));
        rail.OnMoved.Add(limit.OnMoveUsed);
        host.PuzzleOpen();
        Push(1);
        rail.Push();
        host.PuzzleReset(); // cut off, and not counted
        run.Play(1);
        // 4 less the one finished move. The reset takes Place back to 0 but gives no move back,
        // which leaves just the three that are needed.
        Assert.Equal(3, limit.CurrentMove);
        Push(3);
        Assert.Equal(0, limit.CurrentMove);
        Assert.False(host.OutOfMovesPanel!.Shown); // the last one has won
        Assert.True(rail.IsWin);
    }

    [Fact]
    public void A_level_left_in_the_last_second_still_hears_of_the_end()
    {
        host.PuzzleOpen();
        Push(3);
        // About 0.1 s after the win: the key is saved, but the event has not been raised yet.
        // FinishCutOff has to make up for it.
        run.KillAndRestart();
        Begin(shown: false);
        run.Hub.UnderWay.FinishCutOff();
        Assert.Equal("completed", run.Tell());

        // From then on it is solved, and nothing more can be asked for it.
        run.KillAndRestart();
        Begin();
        run.Hub.UnderWay.FinishCutOff();
        // Solved by hand without a move; neither CheckWin nor opening may tell of the end a second
        // time.
        rail.Place = 3;
        rail.CheckWin(); // as a piece asks that was still on its way to the bar
        host.PuzzleOpen();
        Assert.Equal(3, rail.Place);
        Assert.NoneTrue(rail.Push(), host.SkipButton!.Usable);
        run.Play(2);
        Assert.Equal("", run.Tell());
    }

    [Theory]
    [InlineData(0.5f)] // while the solved puzzle is seen
    [InlineData(1.5f)] // while the coins are on their way
    public void A_race_that_was_won_is_paid_also_if_the_level_is_left_at_once(float moment)
    {
        host.PuzzleOpen();
        host.OnPuzzleChallengeAccept();
        Push(3);
        run.Play(moment);
        run.KillAndRestart();
        Begin(shown: false);
        // Read after the restart, so the difference below is what finishing the cut-off race has
        // paid.
        int gold = run.Game.ZezaDataManager.GetGoldCoinCount();
        run.Hub.UnderWay.FinishCutOff();
        run.Play(2);
        // A second call must find nothing left to pay: the sum is 5 more, not 10.
        run.Hub.UnderWay.FinishCutOff();
        Assert.Equal(gold + 5, run.Game.ZezaDataManager.GetGoldCoinCount());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_is_won_behind_a_page(bool skipped)
    {
        host.PuzzleOpen();
        Push(2);
        rail.Push();
        host.PuzzleStop();
        run.Play(3);
        // The piece has arrived, but while the puzzle is stopped this doesn't count as a win.
        // Going on settles it, and with a skip on top the end is still told once.
        Assert.Equal((3, false), (rail.Place, rail.IsWin));
        if (skipped) host.PuzzleSkip();
        host.PuzzleContinue();
        run.Play(1.1f);
        Assert.Equal("completed", run.Tell());
    }
}
