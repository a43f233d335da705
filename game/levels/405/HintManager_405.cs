using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_405;

/// <summary>Where the hints of "The Light That Looks Away" leave the order of their clues.</summary>
public sealed class HintManager_405 : LevelHints
{
    const int UpperLid = 16, LowerLid = 17;

    public required SolvingManager colorbox, system, clock;
    public required SceneObject PuzzleOpeningButton, MiniOpeningButton, EnterBtn;
    public required System_405 system_405;

    protected override ClueGroup[] Groups => [new(4, [6, 7], Closes: true), new(35, [36, 37]) { Completes = true }];

    // What can be done in any order: hints go through the view from its beginning again.
    protected override HintRules Reached => new()
    {
        [[21, 23, 24]] = [Select(19)],
        [[67, 68]] = [Select(66)],
        [[72, 73, 74]] = [Select(71)],
    };

    protected override HintRules ZoomShotHints => new()
    {
        [35] = [Show(36), Show(37), .. Fire, Via(41, 38), Via(43, 42), Via(47, 44), Via(50, 48)],
        [62] = [Show(63), Show(64), Show(65), Via(61, 59), Via(70, 66), Via(58, 57), Via(56, 55), Via(75, 71), Nothing],
        [66] = [Use(UpperLid, 67), Use(LowerLid, 68), Via(61, 59), Via(65, 62), Show(69), Show(70)],
    };

    protected override HintRules NextInventory => new()
    {
        [9] = [Via(1, 0)],
        [13] = [Via(1, 0), Via(11, 8)],
        [17] = [.. LockerKey],
        [20] = [.. LockerKey, Via(18, 16)],
        [21] = [Via(3, 2)],
        [23] = [Via(7, 4)],
        [24] = [Via(6, 4)],
        [39] = [Via(34, 33)],
        [40] = [Via(32, 31)],
        [41] = [Via(30, 30)],
        [49] = [Via(37, 35), Via(47, 44)],
        [51] = [.. Fire, Via(45, 38)],
        [53] = [.. Fire, Via(37, 35), Via(41, 38), Via(43, 42), Via(47, 44), Via(51, 48), Via(54, 48)],
        [72] = [Via(61, 59), Via(65, 62), Via(70, 66)],
        [73] = [Via(58, 57)],
        [74] = [Via(56, 55)],
    };

    protected override HintRules NextInventoryInPanel => new() { [46] = [Via(37, 35)] };

    protected override HintRules NextSolving => new()
    {
        [0] = [Itself],
        [1] =
        [
            .. LockerKey, Via(18, 16), Via(3, 2), Via(7, 4), Via(6, 4), Via(24, 19), Via(21, 19),
            (system_405.HoldsCode, PointAt(EnterBtn)), Itself,
        ],
        [2] = [Via(36, 35), Itself],
    };

    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve("colorboxxxx", colorbox)],
        [1] = [Solve("systemmm", system)],
        [2] = [Solve("clockkk", clock)],
    };

    protected override HintRules CustomHints => new() { [69] = [PointAt(PuzzleOpeningButton)], [75] = [PointAt(MiniOpeningButton)] };

    /// <summary>All that leads to the key of the flag locker.</summary>
    HintRule[] LockerKey => [Via(1, 0), Via(11, 8), Via(15, 12)];

    /// <summary>All that the stove takes.</summary>
    HintRule[] Fire => [Via(30, 30), Via(32, 31), Via(34, 33)];

    /// <summary>While a clue isn't done, leads to the one that opens its view.</summary>
    HintRule Via(int clue, int opener) => (!Done(clue), Redirect(opener));

    HintRule Show(int clue) => (!Done(clue), PopUp(clue));
    HintRule Use(int item, int clue) => (AllCollected(item) & !Done(clue), PopUp(clue));
}
