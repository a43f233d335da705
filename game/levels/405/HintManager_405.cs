/*
 * Holds the hint tables of this level for the base class LevelHints, keyed by close-up, item,
 * puzzle or clue. Most rows send the player by way of earlier clues that the thing asked about
 * depends on. Chains needed in several places are kept once, in LockerKey and Fire, and spread
 * into the tables. Clue numbers and puzzle names are shared with LevelManager_405.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_405;

/// <summary>Where the hints of "The Light That Looks Away" leave the order of their clues.</summary>
public sealed class HintManager_405 : LevelHints
{
    /// <summary>
    /// Item numbers, used for clues 67 and 68, which together make up group 66.
    /// </summary>
    const int UpperLid = 16, LowerLid = 17;

    public required SolvingManager colorbox, system, clock;
    public required SceneObject PuzzleOpeningButton, MiniOpeningButton, EnterBtn;
    public required System_405 system_405;

    protected override ClueGroup[] Groups => [new(4, [6, 7], Closes: true), new(66, [67, 68]), new(35, [37])];

    protected override HintRules ZoomShotHints => new()
    {
        [35] = [Show(36), Show(37), .. Fire, Via(38, 41), Via(42, 43), Via(44, 47), Via(48, 50)],
        [62] = [Show(63), Show(64), Show(65), Via(59, 61), Via(66, 70), Via(57, 58), Via(55, 56), Via(71, 75), Nothing],
        [66] = [Use(UpperLid, 67), Use(LowerLid, 68), Via(59, 61), Via(62, 65), Show(69), Show(70)],
    };

    /// <summary>
    /// Item 20 gets four rows: the three of LockerKey, then Via(16, 18). A change to LockerKey
    /// therefore also reaches items 17 and 20 and puzzle 1.
    /// </summary>
    protected override HintRules NextInventory => new()
    {
        [9] = [Via(0, 1)],
        [13] = [Via(0, 1), Via(8, 11)],
        [17] = [.. LockerKey],
        [20] = [.. LockerKey, Via(16, 18)],
        [21] = [Via(2, 3)],
        [23] = [Via(4, 7)],
        [24] = [Via(4, 6)],
        [39] = [Via(33, 34)],
        [40] = [Via(31, 32)],
        [41] = [Via(30)],
        [49] = [Via(35, 37), Via(44, 47)],
        [53] = [.. Fire, Via(35, 37), Via(38, 41), Via(42, 43), Via(44, 47), Via(48, 51)],
        [72] = [Via(59, 61), Via(62, 65), Via(66, 70)],
        [73] = [Via(57, 58)],
        [74] = [Via(55, 56)],
    };

    protected override HintRules NextInventoryInPanel => new() { [46] = [Via(35, 37)] };

    /// <summary>
    /// Itself comes last in each list, behind the rows for what must be found first. In puzzle 1
    /// the Enter button is pointed at only while system_405 holds the code.
    /// </summary>
    protected override HintRules NextSolving => new()
    {
        [0] = [Itself],
        [1] =
        [
            .. LockerKey, Via(16, 18), Via(2, 3), Via(4, 6, 7), Via(19, 24),
            (system_405.HoldsCode, PointAt(EnterBtn)), Itself,
        ],
        [2] = [Via(35, 36), Itself],
    };

    /// <summary>
    /// These odd names are the ones under which LevelManager_405.Helps shows the side hints, so
    /// they have to be spelled the same in both.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve("colorboxxxx", colorbox)],
        [1] = [Solve("systemmm", system)],
        [2] = [Solve("clockkk", clock)],
    };

    /// <summary>
    /// LevelManager_405 completes 69 when the shutter puzzle is solved, and 75 after the boat game.
    /// </summary>
    protected override HintRules CustomHints => new() { [69] = [PointAt(PuzzleOpeningButton)], [75] = [PointAt(MiniOpeningButton)] };

    /// <summary>All that leads to the key of the flag locker.</summary>
    HintRule[] LockerKey => [Via(0, 1), Via(8, 11), Via(12, 15)];

    /// <summary>All that the stove takes.</summary>
    HintRule[] Fire => [Via(30), Via(31, 32), Via(33, 34)];
}
