/*
 * Gives the hint system its exceptions: tables keyed by number, whose rules name the other clues
 * to turn to when the plain order doesn't serve. Separate tables cover close-ups, inner panels,
 * items and puzzles, and Fuel is a list of rules that several of them share. The numbers are those
 * that LevelManager_402 completes and selects, so the two must change together.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_;

/// <summary>Where the hints of "Nobody's Car" leave the order of their clues.</summary>
public sealed class HintManager_402 : LevelHints
{
    /// <summary>
    /// They go with clues 26 and 27 of group 22.
    /// </summary>
    const int Glue = 2, Patch = 3;

    public required SolvingManager swapsolving, numbersolving, carrsolving, Booksolving;
    public required SceneObject PuzzleOpeningButton, Puzzle2OpeningButton;
    public required Numberclick numberClick;

    protected override ClueGroup[] Groups =>
    [
        new(0, [1, 2], Closes: true),
        new(3, [4, 5], Closes: true),
        new(10, [11, 12], Closes: true),
        new(22, [25, 26, 27]),
        new(63, [64, 65], Closes: true),
    ];

    /// <summary>
    /// Once done, these clues hand the selection back to one with a list of its own: 77 and 116 in
    /// ZoomShotHints, 112 in InnerPanelHints.
    /// </summary>
    protected override HintRules Reached => new()
    {
        [78] = [(Done(78), Select(77))],
        [115] = [(Done(115), Select(112))],
        [118] = [(Done(118), Select(116))],
    };

    /// <summary>
    /// 116 and 112 name each other and share errands such as 102 to 105, so a change to one list
    /// may be due in the other.
    /// </summary>
    protected override HintRules ZoomShotHints => new()
    {
        [54] = [.. Fuel, Via(50, 53)],
        [77] = [Show(78), Via(66, 67), Via(63, 65), Via(68, 69), Via(79, 81), Via(82, 83), Via(84, 85)],
        [97] = [Via(100)],
        [116] =
        [
            Via(102, 105), Via(106), Via(107, 109), Show(117), Show(118), Via(100), Via(101), Via(97, 99), Via(94, 96),
            Via(112, 115), Show(119),
        ],
    };

    protected override HintRules InnerPanelHints => new()
    {
        [22] = [(!Done(25, 24, 23), Base), Use(Glue, 26), Use(Patch, 27), Via(3, 4, 5)],
        [112] =
        [
            Show(113), Show(114), Show(115),
            Via(90, 91), Via(92, 93), Via(102, 105), Via(106), Via(107, 109), Via(116, 119),
        ],
    };

    /// <summary>
    /// 87 has eight rules, five of them from Fuel. 46, 47 and 48 repeat single parts of Fuel by
    /// hand and don't follow when it changes.
    /// </summary>
    protected override HintRules NextInventory => new()
    {
        [18] = [Via(6, 7)],
        [31] = [Via(10, 12)],
        [34] = [Via(0, 1), Via(13), Via(14, 16)],
        [46] = [Via(35, 36)],
        [47] = [Via(37, 38)],
        [48] = [Via(39), Via(40, 44)],
        [52] = [.. Fuel],
        [69] = [Via(63, 65)],
        [71] = [Via(63, 64), Via(61, 62), Via(74, 76)],
        [83] = [Via(66, 67)],
        [87] = [.. Fuel, Via(50, 53), Via(54, 55), Via(56, 57)],
        [108] = [Via(102, 105)],
    };

    protected override HintRules NextInventoryInPanel => new()
    {
        [15] = [Via(13)],
        [23] = [Via(8, 9)],
        [24] = [Via(0, 2)],
        [25] = [Via(10, 11)],
        [114] = [Via(94, 96)],
    };

    /// <summary>
    /// Puzzles are numbered as in SolvingHints; 2 and 3 share one list.
    /// </summary>
    protected override HintRules NextSolving => new()
    {
        [0] = [Via(39), Itself],
        [1] =
        [
            Via(61, 62), Via(63, 64), Via(66, 67), Via(74, 76), Via(70, 72), Via(77, 78), Via(79, 81), Via(82, 83),
            (numberClick.HoldsCode, PointAt(numberClick.enterButton?.Object) + numberClick.Hold), Itself,
        ],
        [[2, 3]] = [Itself],
    };

    /// <summary>
    /// These names must match the steps in LevelManager_402.Helps, which show the side hints.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve("swappsolvinggg", swapsolving)],
        [1] = [Solve("numbersolvinggg", numbersolving)],
        [2] = [Solve("carsolvinggg", carrsolving)],
        [3] = [Solve("Booksolvinggg", Booksolving)],
    };

    /// <summary>
    /// The same hints are completed when the two puzzles are opened.
    /// </summary>
    protected override HintRules CustomHints => new() { [98] = [PointAt(PuzzleOpeningButton)], [103] = [PointAt(Puzzle2OpeningButton)] };

    /// <summary>All that it takes to fill the can.</summary>
    HintRule[] Fuel => [Via(35, 36), Via(37, 38), Via(39), Via(40, 44), Via(45, 49)];
}
