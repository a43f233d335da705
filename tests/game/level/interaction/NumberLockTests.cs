/*
 * Checks a number lock of two wheels that can be turned only after both clues are read and that
 * opens on 29. Begin puts a fresh lock into the run and notes its two events, which tests read
 * back with run.Tell. It runs before each test, and once more after a restart, when the new lock
 * meets the record left by the old one.
 */
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A lock with two wheels and two clues.</summary>
public sealed class NumberLockTests : IDisposable
{
    readonly ActivityRun run = new();
    BaseNumberSolving number = null!;

    public NumberLockTests() => Begin();

    void Begin() => number = run.Put<BaseNumberSolving>(number =>
    {
        number.SaveCompleteString = "LockOpen";
        number.LockButton = run.Button("lock");
        number.SideHint = run.Thing("side hint", shown: false);
        number.AutoSolveButton = run.Button("solve");
        number.NumberOfClues = [false, false];
        // Faces start at 0, so the lock opens with 2 on the first wheel and 9 on the second.
        number.ObjButtons = [Wheel(2), Wheel(9)];
        run.Note("clues read", number.OnClueViewed);
        run.Note("completed", number.OnCompleted);
    });

    /// <summary>
    /// The ten faces are named by their index, so winIndex is also the digit to be shown.
    /// </summary>
    ClickingButton Wheel(int winIndex) => new()
    {
        upButton = run.Button("up"), upButtonType = SolvingButton.Increment,
        downButton = run.Button("down"), downButtonType = SolvingButton.Decrement,
        thisObjects = new() { winIndex = winIndex, objectsToChange = [.. Enumerable.Range(0, 10).Select(i => run.Thing($"{i}"))] },
    };

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Reads the wheels from left to right as one text, such as "91". Single makes it fail if a
    /// wheel shows no face or more than one.
    /// </summary>
    string Shown => string.Concat(number.ObjButtons.Select(wheel => wheel.thisObjects.objectsToChange.Single(face => face.Shown).Name));

    void ReadAll()
    {
        number.ClueViewed(0);
        number.ClueViewed(1);
    }

    [Fact]
    public void Wheels_turn_once_every_clue_is_read()
    {
        number.ClueViewed(1);
        number.ObjButtons[0].upButton!.Click();
        Assert.Equal("00", Shown);
        Assert.Equal("", run.Tell());
        number.ClueViewed(0);
        Assert.Equal("clues read", run.Tell());
        // The wheels are rings: one down from 0 gives 9, and one up from 9 gives 0 again.
        number.ObjButtons[0].downButton!.Click();
        number.ObjButtons[1].upButton!.Click();
        Assert.Equal("91", Shown);
        number.ObjButtons[0].upButton!.Click();
        Assert.Equal("01", Shown);
    }

    [Fact]
    public void A_lock_without_a_key_is_not_opened_by_another_game_without_one()
    {
        run.Hub.AddCustomStringToSaveData("");
        Assert.Empty(ActivityRun.Keys);
        ActivityRun.Keys.Add(""); // as an older record may hold it
        number.SaveCompleteString = "";
        // The lock was set up with another key in Begin, so it is hidden and shown to make it
        // start afresh with the changed one.
        number.Object.Hide();
        number.Object.Show();
        Assert.False(number.IsCompleted);
    }

    [Fact]
    public void Who_leaves_the_level_loses_what_he_has_set_until_the_lock_is_open()
    {
        ReadAll();
        Assert.False(number.IsLostByLeaving);
        number.ObjButtons[0].upButton!.Click();
        Assert.True(number.IsLostByLeaving);
        // Hiding sets the wheels back to 0, so nothing is left to lose.
        number.Object.Hide();
        Assert.False(number.IsLostByLeaving);
        number.Object.Show();
        number.AutoSolveSolving();
        Assert.False(number.IsLostByLeaving);
    }

    [Fact]
    public void The_right_combination_opens_it_after_a_second()
    {
        ReadAll();
        run.Tell();
        number.LockButton.Click();
        Assert.False(number.IsCompleted);
        // Two up from 0 gives 2 and one down from 0 gives 9, which makes 29.
        for (int i = 0; i < 2; i++) number.ObjButtons[0].upButton!.Click();
        number.ObjButtons[1].downButton!.Click();
        Assert.True(number.CheckShowLock());
        number.LockButton.Click();
        // The key is recorded at once, while the event waits for the second to pass.
        Assert.Equal(["LockOpen"], ActivityRun.Keys);
        Assert.True(run.Hub.FullScreenCanvasObject!.Shown);
        // Solving again during the wait must not raise the event twice; a single "completed" is
        // expected below.
        number.AutoSolveSolving();
        Assert.Equal("", run.Tell());
        run.Play(1);
        Assert.Equal("completed", run.Tell());
        Assert.NoneTrue(run.Hub.FullScreenCanvasObject.Shown, number.LockButton.Object.Shown);
    }

    [Fact]
    public void Whoever_leaves_in_that_second_finds_it_open()
    {
        ReadAll();
        number.AutoSolveSolving();
        Assert.True(number.IsCompleted);
        run.KillAndRestart();
        // Drops the notes made before the restart, so that only what the new lock does is told.
        run.Tell();
        Begin();
        // Raises the completion that was cut off. After it, reading and solving once more brings
        // no second "completed".
        run.Hub.UnderWay.FinishCutOff();
        Assert.Equal("completed", run.Tell());
        Assert.False(number.LockButton.Object.Shown);
        ReadAll();
        number.AutoSolveSolving();
        run.Play(2);
        Assert.Equal("clues read", run.Tell());
    }

    [Fact]
    public void Help_at_the_side_stays_when_the_lock_is_looked_at_again()
    {
        ReadAll();
        number.ObjButtons[0].upButton!.Click();
        Assert.False(number.AutoSolveButton!.Object.Shown);
        number.ShowSideHintClue();
        Assert.AllTrue(number.SideHint!.Shown, number.AutoSolveButton.Object.Shown);
        number.Object.Hide();
        number.Object.Show();
        // The wheel turned to 1 is back at 0, though the help given stays.
        Assert.Equal("00", Shown);
        Assert.AllTrue(number.SideHint.Shown, number.AutoSolveButton.Object.Shown);
    }
}
