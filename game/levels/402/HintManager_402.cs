using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_;

/// <summary>Where the hints of "Nobody's Car" leave the order of their clues.</summary>
public sealed class HintManager_402 : LevelHints
{
    const int Glue = 2, Patch = 3, ReadingGlass = 23;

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

    protected override HintRules Reached => new()
    {
        [78] = [(Done(78), Select(77))],
        [115] = [(Done(115), Select(112))],
        [118] = [(Done(118), Select(116))],
    };

    protected override HintRules ZoomShotHints => new()
    {
        [54] = [.. Fuel, Via(53, 50)],
        [77] = [Show(78), Via(67, 66), Via(65, 63), Via(69, 68), Via(59, 68), Via(81, 79), Via(83, 82), Via(85, 84)],
        [97] = [Via(100, 100)],
        [116] =
        [
            Via(105, 102), Via(106, 106), Via(109, 107), Show(117), Show(118), Via(100, 100), Via(101, 101), Via(99, 97), Via(96, 94),
            Via(110, 107), Via(91, 90), Via(93, 92), Via(115, 112), Show(119),
        ],
    };

    protected override HintRules InnerPanelHints => new()
    {
        [22] = [(!Done(25, 24, 23), Base), Use(Glue, 26), Use(Patch, 27), (!Done(4, 5), Redirect(3))],
        [112] =
        [
            Show(113), Use(ReadingGlass, 114), Via(96, 94), Show(115),
            Via(91, 90), Via(93, 92), Via(105, 102), Via(106, 106), Via(109, 107), Via(119, 116),
        ],
    };

    protected override HintRules NextInventory => new()
    {
        [18] = [Via(7, 6)],
        [31] = [Via(12, 10)],
        [34] = [Via(1, 0), Via(13, 13), Via(16, 14)],
        [46] = [Via(36, 35)],
        [47] = [Via(38, 37)],
        [48] = [Via(39, 39), Via(44, 40)],
        [52] = [.. Fuel],
        [69] = [Via(65, 63)],
        [71] = [Via(64, 63), Via(62, 61), Via(76, 74)],
        [83] = [Via(67, 66)],
        [87] = [.. Fuel, Via(53, 50), Via(55, 54), Via(57, 56)],
        [108] = [Via(105, 102)],
    };

    protected override HintRules NextInventoryInPanel => new()
    {
        [15] = [Via(13, 13)],
        [23] = [Via(9, 8)],
        [24] = [Via(2, 0)],
        [25] = [Via(11, 10)],
        [114] = [Via(96, 94)],
    };

    protected override HintRules NextSolving => new()
    {
        [0] = [Via(39, 39), Itself],
        [1] =
        [
            Via(62, 61), Via(64, 63), Via(67, 66), Via(76, 74), Via(72, 70), Via(78, 77), Via(81, 79), Via(83, 82),
            (numberClick.HoldsCode, PointAt(numberClick.enterButton?.Object)), Itself,
        ],
        [[2, 3]] = [Itself],
    };

    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve("swappsolvinggg", swapsolving)],
        [1] = [Solve("numbersolvinggg", numbersolving)],
        [2] = [Solve("carsolvinggg", carrsolving)],
        [3] = [Solve("Booksolvinggg", Booksolving)],
    };

    protected override HintRules CustomHints => new() { [98] = [PointAt(PuzzleOpeningButton)], [103] = [PointAt(Puzzle2OpeningButton)] };

    /// <summary>All that it takes to fill the can.</summary>
    HintRule[] Fuel => [Via(36, 35), Via(38, 37), Via(39, 39), Via(44, 40), Via(49, 45)];

    /// <summary>While a clue isn't done, leads to the one that opens its view, wherever that lies.</summary>
    HintRule Via(int clue, int opener) => (!Done(clue), Redirect(opener));

    HintRule Show(int clue) => (!Done(clue), PopUp(clue));
    HintRule Use(int item, int clue) => (AllCollected(item) & !Done(clue), PopUp(clue));
}
