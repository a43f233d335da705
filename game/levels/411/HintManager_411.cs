using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_411;

/// <summary>Where the hints of "The Boy Who Remembers" leave the order of their clues.</summary>
public sealed class HintManager_411 : LevelHints
{
    const int StarLily = 0, Sunflower = 1, Feathers = 2, Bread = 12, Egg = 13, Milk = 15, Orange = 16, Spoon = 17, Honey = 18;

    public required SolvingManager GlodenFlowerSolving, FireBirdFix, BallSolving, PieceSolving, SteelSolving;
    public required BaseNumberSolving BG3_NumSolving;
    public required SceneObject LayCanes;

    protected override ClueGroup[] Groups =>
    [
        new(3, [6, 7], Closes: true),
        new(9, [10, 11, 12, 13, 14, 15, 16, 17], Closes: true) { Needs = [13, 14, 15, 16, 17] },
        new(18, [19, 20, 21, 22, 23]),
        new(25, [24]) { Next = 26 },
        new(38, [40]) { Next = 41 },
        new(43, [47]) { Next = 48 },
        new(56, [57]),
        new(59, [61]) { Next = 62 },
        new(59, [62, 63], Closes: true),
        new(64, [66, 67, 68], Closes: true),
        new(70, [76, 77, 78], Closes: true),
        new(79, [80, 81, 82, 83, 84, 85, 86, 90, 91, 92], Closes: true) { Needs = [90, 91, 92] },
    ];

    // The way to the case's clue leads back through the arch.
    protected override HintRules BGHints => new() { [2] = [(Current == 59 && !Done(56), PopUp(93))] };

    // The bees and the sun are only looked at: when nothing waits for them, the way on is out.
    protected override HintRules ZoomShotHints => new()
    {
        [8] = [Via(3), Via(9), CloseButton],
        [9] = [Use(Sunflower, 10), Use(StarLily, 11), Via(3), Via(8), Show(12), Show(13), Show(14), Show(15), Show(16), Show(17)],
        [18] = [Use(Feathers, 19), Use(Feathers, 20), Use(Feathers, 21), Use(Feathers, 22), Use(Feathers, 23), Via(3), Via(8), Via(9), Show(24)],
        [56] = [Show(57), Via(32), Via(34), Via(36), Via(38), Via(42), Via(43), Via(49), Via(59)],
        [69] = [Via(66, 64), Via(67, 64), Via(70), CloseButton],
        [79] =
        [
            Use(Egg, 80), Use(Bread, 81), Use(Honey, 82), Use(Milk, 83), Use(Orange, 84), Use(Spoon, 85),
            Via(68, 64), Via(57, 56), Via(63, 59), Via(62, 59), Via(66, 64), Via(67, 64), Via(69), Via(78, 70), Via(77, 70), Via(76, 70),
            Show(86), Show(90), Show(91), Show(92),
        ],
    };

    // What a place still lacks, and where that is found.
    protected override HintRules NextInventory => new()
    {
        [2] = [Via(1, 0)],
        [31] = [Via(26, 25)],
        [39] = [Via(37, 36)],
        [44] = [Via(42)],
        [45] = [Via(42)],
        [48] = [Via(33, 32)],
        [50] = [Via(35, 34)],
        [51] = [Via(48, 43)],
        [[71, 72, 73]] = [(Has(14), Itself), Via(66, 64), Via(67, 64), Via(63, 59)],
    };

    protected override HintRules NextSolving => new()
    {
        [[0, 1, 2, 3, 4]] = [Itself],
        [5] = [.. NumberLock(BG3_NumSolving), Via(56), Nothing],
        [6] = [(Done(69), Itself), Redirect(69)],
    };

    protected override HintRules SolvingHints => new()
    {
        [0] = [HelpPicture(0)],
        [1] = [Solve("FlowerSolvingSidePanel", GlodenFlowerSolving)],
        [2] = [Solve("FireBirdSidePanel", FireBirdFix)],
        [3] = [Solve("BallSolvingSidePanel", BallSolving)],
        [4] = [Solve("PieceSolvingsidepanel", PieceSolving)],
        [5] = [Keep("CuboardSolvingsiepanel") + Solve(BG3_NumSolving, picture: 8)],
        [6] = [Solve("SteelCoinsidepanel", SteelSolving)],
    };

    protected override HintRules CustomHints => new() { [65] = [PointAt(LayCanes)] };

    HintRule Via(int clue) => Via(clue, clue);

    /// <summary>While a clue isn't done, leads to the one that opens its view.</summary>
    HintRule Via(int clue, int opener) => (!Done(clue), Redirect(opener));

    HintRule Show(int clue) => (!Done(clue), PopUp(clue));
    HintRule Use(int item, int clue) => (Has(item) & !Done(clue), PopUp(clue));
}
