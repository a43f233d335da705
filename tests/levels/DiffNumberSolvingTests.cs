/*
 * Builds a door lock with the code 3107 and a host that finishes it, then enters digits and checks
 * what is shown and saved. Press stands for the keys, CheckWin for the button that tries the code,
 * and SolvingSkip for giving up. After a win or a skip some time must run before the host's event
 * is looked at. The property Shown reads the entered digits back from the visible objects.
 */
using Zeza_Common;
using Zeza_Common.Zeza_Level_396;

namespace Zeza.Tests;

/// <summary>The lock of the iron door, with the code 3107.</summary>
public sealed class DiffNumberSolvingTests : IDisposable
{
    const string Code = "3107";

    readonly ActivityRun run = new();
    readonly SolvingManager host;
    readonly DiffNumberSolving door;

    public DiffNumberSolvingTests()
    {
        // This close-up can be clicked at the start, so the test can see that the solved door
        // switches it off.
        run.Hub.ZoomShotManager.ZoomShots = [new() { UniqueID = 10, CanClick = true, TriggerButton = run.Button("keypad"), ZoomShotObject = run.Thing("keypad, near") }];
        run.Hub.ZoomShotManager.BaseLevelManager = run.Hub;
        host = run.Put<SolvingManager>(host =>
        {
            (host.SolvingUniqueID, host.BaseLevelManager, host.SolvingButtonPanel) = (1, run.Hub, run.Thing("buttons"));
            run.Note("opened", host.OnSolvingCompleted);
        });
        door = new DiffNumberSolving
        {
            SolvingManager = host, LockButton = run.Thing("try"), Lock = run.Thing("lock"), UnLock = run.Thing("open lock", shown: false),
            SaveString = "Door", isClueViewed = true, WinNumbers = [.. Code.Select(digit => run.Thing($"right {digit}", shown: false))],
            DiffNumbers = [.. Code.Select(_ => new DiffNumber { Numbers = [.. Enumerable.Range(0, 10).Select(digit => run.Thing($"{digit}", shown: false))] })],
        };
        run.Thing("door").Add(door);
        run.Play(0.1f);
    }

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Passes each digit on twice: as a number to OnClickTile and as its place in the code to
    /// WinClick. So 3, 1, 0 and 7 give 0, 1, 2 and 3, and a digit outside the code gives -1.
    /// </summary>
    void Press(string digits)
    {
        foreach (char digit in digits)
        {
            door.OnClickTile(digit - '0');
            door.WinClick(Code.IndexOf(digit));
        }
    }

    /// <summary>
    /// Joins the names of the visible digits place by place, so an empty string means that no place
    /// shows one.
    /// </summary>
    string Shown => string.Concat(door.DiffNumbers.SelectMany(place => place.Numbers).Where(digit => digit.Shown).Select(digit => digit.Name));

    [Fact]
    public void Only_the_right_code_opens_the_door()
    {
        Press("310");
        Assert.Equal("310", Shown);
        door.CheckWin();
        Assert.Equal("", Shown);
        // The first and last digits are right here but the second is wrong, and the try has to be
        // refused.
        Press("3007");
        door.CheckWin();
        Press("31073"); // the fifth digit begins anew
        Assert.Equal("3", Shown);
        Press("107");
        Assert.False(door.IsWin);
        door.CheckWin();
        // A second try and another digit after the win must change nothing: the code stays visible
        // and "opened" is noted once.
        door.CheckWin();
        Press("1");
        Assert.Equal((Code, false, true), (Shown, door.Lock.Shown, door.UnLock.Shown));
        run.Play(1.1f);
        Assert.Equal("opened", run.Tell());
        Assert.Equal(["Door"], ActivityRun.Keys);
        Assert.False(run.Hub.ZoomShotManager.ZoomShots[0].CanClick);
    }

    [Fact]
    public void Who_has_not_seen_the_code_can_press_nothing()
    {
        door.isClueViewed = false;
        Press(Code);
        door.CheckWin();
        Assert.Equal(("", 0, false), (Shown, door.WinIndex, door.IsWin));
    }

    [Fact]
    public void A_skip_shows_the_code_and_opens_the_door()
    {
        // Two digits are entered first to show that a skip clears them and shows the WinNumbers in
        // their stead. The lock itself is still closed right after the skip.
        Press("12");
        host.SolvingSkip();
        Assert.Equal(("", true, false), (Shown, door.Lock.Shown, door.UnLock.Shown));
        Assert.All(door.WinNumbers, digit => Assert.True(digit.Shown));
        run.Play(1.1f);
        Assert.Equal("opened", run.Tell());
        Assert.Equal(["Door"], ActivityRun.Keys);
    }
}
