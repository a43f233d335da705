/*
 * Describes, as tables of rules, which hint serves in which situation of one level; LevelHints
 * reads them through the overridden properties. A table maps a number, or several that share a
 * list, to rules that pair a condition with an action or come from helpers such as Via, Use and
 * Solve. Runs of rules needed in several places are kept in Puppets, LightTable, Workshop and
 * PosterPieces and spread into the tables. The properties build their tables anew at each read, so
 * they keep no state of their own.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>Where the hints of "Every Night Is Opening Night" leave the order of their clues.</summary>
public sealed class HintManager_406 : LevelHints
{
    // Items, by what they are.
    const int Reel = 3, Crank = 4, RedCord = 7, BlueCord = 10, HalfB = 11, HalfA = 12, Glue = 18, Scissors = 33;

    public required SceneObject PuzzleBTn, sideHintOfToy, PlugBtn, BG4LockBtn, Glow;
    public required SolvingManager BG1Solving, BG2Solving, BG3XOSolving, BG3ClueSolving, BG4Solving;
    public required ScrollingObject_11 firstScroll, seconScroll, thirdScroll, fourthScroll;

    /// <summary>
    /// A wheel counts only while it rests, so this turns false as soon as one of the four is moved,
    /// even if it is still nearest to its right sign.
    /// </summary>
    bool WheelsStandRight => firstScroll.IswinArea & seconScroll.IswinArea & thirdScroll.IswinArea & fourthScroll.IswinArea;

    /// <summary>
    /// One number may head two groups: 39 stands once with 40 and 41, and again with 43 and 44, and
    /// only the second closes. The same goes for 45 and 76.
    /// </summary>
    protected override ClueGroup[] Groups =>
    [
        new(1, [2, 3], Closes: true),
        new(19, [23, 28], Closes: true),
        new(29, [30, 31, 32], Closes: true),
        new(38, [37]) { Completes = true },
        new(39, [40, 41]),
        new(39, [43, 44], Closes: true),
        new(45, [46, 47]),
        new(45, [49, 50, 51], Closes: true),
        new(55, [56, 57], Closes: true),
        new(58, [60, 61, 62], Closes: true),
        new(63, [64, 65]),
        new(76, [75]),
        new(76, [77, 78, 79, 80, 81], Closes: true),
        new(91, [92, 93], Closes: true),
        new(98, [99, 100], Closes: true),
        new(118, [117]) { Completes = true },
        new(119, [123, 124, 125, 126]),
    ];

    /// <summary>
    /// The pair 23 and 28 shares one key and one condition, so the button is checked after either
    /// is reached and their order doesn't matter.
    /// </summary>
    protected override HintRules Reached => new()
    {
        [[17, 25, 26]] = [Select(24)],
        [22] = [Select(19)],
        [[23, 28]] = [(Done(23, 28), PlugBtn.Hide)],
    };

    /// <summary>
    /// Repeats the hiding from Reached for a loaded game. The base comes first, because Done has to
    /// see the loaded progress.
    /// </summary>
    public override void LoadFromSaveData()
    {
        base.LoadFromSaveData();
        if (Done(23, 28)) PlugBtn.Hide();
    }

    /// <summary>
    /// The keys are the four rooms, counted from 0. Rules of one room can hold together: with 17
    /// done and both 4 and 6 open, two of them do, so mind the overlap when adding one.
    /// </summary>
    protected override HintRules BGHints => new()
    {
        [0] = [(Done(14) & !Done(23), Redirect(19)), (Done(17) & !Done(4), Redirect(4)), (Done(17) & !Done(6), Redirect(6)), (Done(17) & !Done(24), Redirect(24))],
        [1] = [(Done(29, 34) & !Done(18, 2), Redirect(129))],
        [2] = [(Done(55, 58) & !Done(50, 32), Redirect(130))],
        [3] = [(Done(89, 91, 94, 96, 98) & !Done(78, 79, 80, 81, 61, 32, 2), Redirect(133))],
    };

    /// <summary>
    /// In 24 the reel and the crank each get a rule that holds only while the item is collected,
    /// its own number is open, and 17 and 23 are done. In 70 the rules of LightTable are copied
    /// with Done(73) as a further condition; the copies leave its other uses as they are.
    /// </summary>
    protected override HintRules ZoomShotHints => new()
    {
        [24] =
        [
            (AllCollected(Reel) & !Done(25) & Done(17, 23), PopUp(25)), (AllCollected(Crank) & !Done(26) & Done(17, 23), PopUp(26)),
            Via(0), Via(1, 3), Via(8, 9), Via(12, 14), Via(19, 23), Via(12, 17), Via(4, 5), Via(6, 7),
        ],
        [38] = [Via(12, 18), Via(29, 30, 31), Via(33, 37), Via(39, 42)],
        [39] = [Use(BlueCord, 40), Use(RedCord, 41), Via(33, 34), Via(29, 30)],
        [45] = [Use(HalfA, 46), Use(HalfB, 47), .. Puppets],
        [63] = [Use(Scissors, 64), Use(Glue, 65), Via(19, 28), Via(58, 60)],
        [70] = [.. LightTable.Select(rule => rule with { Holds = rule.Holds & Done(73) })],
        [118] =
        [
            Via(45, 49), Via(91, 93), Via(94, 95), Via(104, 132), Via(98, 99), Via(89, 90), Via(107, 110), Via(111, 112), .. PosterPieces, Via(131), Via(113, 116),
        ],
    };

    /// <summary>
    /// The same nine pairs as in close-up 118, in another order and without the poster pieces and
    /// 131 itself. A change to one of them concerns both lists.
    /// </summary>
    protected override HintRules InnerPanelHints => new()
    {
        [131] = [Via(94, 95), Via(45, 49), Via(91, 93), Via(104, 132), Via(89, 90), Via(98, 99), Via(107, 110), Via(111, 112), Via(113, 116)],
    };

    protected override HintRules NextBG => new() { [74] = LightTable };

    protected override HintRules NextZoomShot => new()
    {
        [15] = [Via(19, 23)],
        [17] = [Via(10, 11)],
        [22] = [Via(0), Via(1, 3), Via(12, 14)],
    };

    protected override HintRules NextDirectCollect => new() { [18] = [Via(4, 5), Via(6, 7), Via(24, 25, 26)] };

    /// <summary>
    /// 121 and 122 differ only in their last rule, which goes on from 76 and 77 with 78 and 79 or
    /// with 80 and 81.
    /// </summary>
    protected override HintRules NextInventory => new()
    {
        [13] = [Via(0)],
        [14] = [Via(1, 3)],
        [16] = [Via(8, 9)],
        [25] = [Via(4, 5)],
        [26] = [Via(6, 7)],
        [35] = [Via(12, 18)],
        [36] = [Via(29, 31)],
        [53] = [.. Puppets, Via(45, 51)],
        [68] = [Via(19, 28), Via(58, 60), Via(63, 66)],
        [71] = [Via(55, 56, 57)],
        [72] = [Via(58, 62)],
        [86] = [.. Puppets, Via(45, 50), .. Workshop, Via(76, 77), Via(82, 84)],
        [105] = [.. Puppets, Via(45, 49)],
        [106] = [Via(91, 93)],
        [112] = [Via(98, 99), Via(89, 90), Via(107, 110)],
        [114] = [Via(94, 95)],
        [117] = [Via(91, 92)],
        [120] = [Via(91, 92), Via(117), Via(118), Via(101, 103)],
        [121] = [.. Workshop, Via(76, 77, 78, 79)],
        [122] = [.. Workshop, Via(76, 77, 80, 81)],
        [127] = [Via(96, 97)],
    };

    protected override HintRules NextInventoryInPanel => new() { [83] = [.. Puppets, Via(45, 50)] };

    /// <summary>
    /// The keys 2 to 6 are those of SolvingHints. In 6 the wheels are asked first: even when all
    /// stand right, FilmSafe is solved only by a press of its button, so the hint points at
    /// BG4LockBtn.
    /// </summary>
    protected override HintRules NextSolving => new()
    {
        [[2, 4]] = [Itself],
        [3] = [Via(12, 18), Via(29, 31), Via(33, 37), Itself],
        [5] = [Via(55, 56, 57), Via(58, 62), Via(67, 69), Via(70, 73), Itself],
        [6] = [(WheelsStandRight, PointAt(BG4LockBtn)), .. PosterPieces, Via(131), Itself],
    };

    /// <summary>
    /// The names must match the saved steps in LevelManager_406.Helps letter for letter, since
    /// those show the side hints.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [2] = [Solve("BG1Solving", BG1Solving)],
        [3] = [Solve("BG2Solving", BG2Solving)],
        [4] = [Solve("BG3XOSolving", BG3XOSolving)],
        [5] = [Solve("BG3ClueSolving", BG3ClueSolving)],
        [6] = [Solve("BG4Solving", BG4Solving)],
    };

    protected override HintRules CustomHints => new() { [102] = [PointAt(PuzzleBTn)] };

    /// <summary>
    /// Both add to Base instead of replacing it. "Sideview" is also the name of a saved step in
    /// LevelManager_406, which shows the side view.
    /// </summary>
    protected override HintRules InventoryHints => new()
    {
        [120] = [Base + Keep("Sideview") + sideHintOfToy.Show],
        [117] = [Base + ShineAt(117, Glow, 2)],
    };

    /// <summary>The light for the puppets, and what their drawer holds.</summary>
    HintRule[] Puppets => [Via(12, 18), Via(29, 30, 31), Via(33, 37), Via(38), Via(39, 43, 44)];

    /// <summary>What mends the film, and puts it to use.</summary>
    HintRule[] LightTable => [Via(28), Via(58, 60), Via(63, 66), Via(67, 69)];

    /// <summary>All that opens the cabinet.</summary>
    HintRule[] Workshop => [Via(55, 56, 57), Via(19, 28), Via(58, 60, 62), Via(63, 66), Via(67, 69), Via(70, 73), Via(74, 75)];

    /// <summary>
    /// Shared by close-up 118 and puzzle 6, so a change here reaches both.
    /// </summary>
    HintRule[] PosterPieces => [Via(1, 2), Via(29, 32), Via(58, 61), Via(98, 100)];
}
