/*
 * Describes the level's hints as tables that the base class reads: which clues belong together,
 * and which rules apply to a room, close-up, inner panel or solving of a given number. The
 * properties build their tables anew at each read, so the chest's rules follow the saved turns of
 * that moment. The clue numbers are shared with the level's script, which completes some of them
 * through CompleteGivenHints, such as 28, 37 and 116.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>Where the hints of "Breakfast at the Moor Inn" leave the order of their clues.</summary>
public sealed class HintManager_403 : LevelHints
{
    /// <summary>
    /// Items that are held, not clues. FirstCorner begins a run of four, 29 to 32.
    /// </summary>
    const int Key = 17, FirstCorner = 29;

    public required BaseNumberSolving bg1_numberSolving1, BG2_NumberSolving2, BG3_Solving3;
    public required SolvingManager BG1_SwapSolving, BG2_RotateSolving, BG3_FixSolving;

    /// <summary>Lets a clue count as that of the open view, for the scene to call.</summary>
    public void Changehint(int id) => SelectClue(id);

    /// <summary>Shows the card of a game that has no keys of its own.</summary>
    public void ShowMiniagameFreeHint(int id) => BaseLevelManager.SolvingHintPanelManager.Alive()?.ShowSolvingHints(id);

    /// <summary>
    /// The ranges are start and count: Range(22, 17) gives 22 to 38, and Range(88, 8) gives 88 to
    /// 95. Clue 63 heads two groups, the first of which leads on to 66, where the second begins.
    /// </summary>
    protected override ClueGroup[] Groups =>
    [
        new(4, [6, 7], Closes: true),
        new(8, [9, 10, 11]) { Completes = true },
        new(16, [19]) { Next = 20 },
        new(21, [.. Enumerable.Range(22, 17)]),
        new(39, [40]),
        new(47, [48, 49, 50], Closes: true),
        new(51, [52, 53], Closes: true),
        new(54, [55, 56]),
        new(63, [65]) { Next = 66 },
        new(63, [66, 67], Closes: true),
        new(68, [69, 70]),
        new(74, [75, 76, 77]),
        new(79, [80]),
        new(84, [85, 86], Closes: true),
        new(87, [.. Enumerable.Range(88, 8)], Closes: true),
        new(96, [98]) { Next = 99 },
        new(101, [102, 103, 104, 105, 106], Closes: true),
        new(110, [111, 112, 113, 114, 115, 116]),
    ];

    protected override HintRules Reached => new() { [60] = [Close(60)] };

    protected override HintRules BGHints => new()
    {
        [0] = [(Done(34) & !Done(39), PopUp(39))],
        [[1, 2]] = [(Current == 87 & !BG3_Solving3.IsAllCluesViewed, PopUp(87)), (Current == 87 & !Done(98), PopUp(96))],
    };

    /// <summary>
    /// In 74 the same held key serves three clues, 75 to 77, and these rules stand before the ways
    /// to other clues.
    /// </summary>
    protected override HintRules ZoomShotHints => new()
    {
        [8] = [.. Each(9, 10, 11), Via(1, 3), Via(16), Nothing],
        [68] = [Via(51, 53), Show(70), Via(61, 62), Via(63, 67), Show(69)],
        [74] =
        [
            UseHeld(Key, 75), UseHeld(Key, 76), UseHeld(Key, 77),
            Via(51, 52), Via(61, 62), Via(63, 66), Via(51, 53), Via(63, 67), Via(68, 72),
        ],
        [87] = [Via(84, 85), Via(96, 98)],
    };

    /// <summary>
    /// In 110, item 29 goes with clue 112 and so on up to item 32 with clue 115. In 117 the second
    /// condition includes the first, so the narrower one, which redirects to 87, has to stay ahead
    /// of it.
    /// </summary>
    protected override HintRules InnerPanelHints => new()
    {
        [21] = [.. ChestSides[Side]],
        [39] = [Show(40), Show(21)],
        [79] = [Show(80), Via(74, 78), Via(81)],
        [110] =
        [
            Show(111),
            .. Enumerable.Range(0, 4).Select(corner => UseHeld(FirstCorner + corner, 112 + corner)),
            Via(87, 92, 93, 94, 95),
        ],
        [117] = [(!BG3_Solving3.IsAllCluesViewed & !Done(87), Redirect(87)), (!BG3_Solving3.IsAllCluesViewed, Nothing), Via(96, 99), .. Each(118, 119, 120)],
    };

    /// <summary>
    /// One row for each value of Side, which counts the saved keys of the three turns and so runs
    /// from 0 to 3. With two turns saved it is 2, and the row with 31 to 34 is taken. It doesn't go
    /// back when the chest comes round to its first face again.
    /// </summary>
    HintRule[][] ChestSides =>
    [
        [Via(8, 10), Via(0), Via(4, 6), Via(12, 15), Show(22), Via(4, 7), .. Each(23, 24, 25, 26), Nothing],
        [Via(8, 10), .. Each(27, 28, 29, 30, 26), Nothing],
        [.. Each(31, 32, 33, 34, 26), Nothing],
        [.. Each(35, 36, 39, 37, 38)],
    ];

    /// <summary>How far the chest has ever been turned.</summary>
    int Side => new[] { "Rotaterenable2time", "Rotaterenable4time", "Rotaterenable6time" }.Count(key => IsSaved(key));

    /// <summary>
    /// Uses the same numbers as SolvingHints: 0, 4 and 6 are the number locks in both, so a solving
    /// that is renumbered must be changed in both tables.
    /// </summary>
    protected override HintRules NextSolving => new()
    {
        [0] = [.. NumberLock(bg1_numberSolving1), Via(8, 9, 11), Nothing],
        [2] = [(bg1_numberSolving1.IsAllCluesViewed, Itself), Via(8, 9, 11), Nothing],
        [4] = [.. NumberLock(BG2_NumberSolving2), Via(61, 62), Nothing],
        [6] = [.. NumberLock(BG3_Solving3), Via(87), Nothing],
        [[1, 3, 5, 7]] = [Itself],
    };

    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve(bg1_numberSolving1)],
        [1] = [HelpPage("clue-coin")],
        [2] = [HelpPage("clue-pins")],
        [3] = [Solve(BG1_SwapSolving)],
        [4] = [Solve(BG2_NumberSolving2)],
        [5] = [Solve(BG2_RotateSolving)],
        [6] = [Solve(BG3_Solving3)],
        [7] = [Solve(BG3_FixSolving)],
    };

    HintRule[] Each(params int[] clues) => [.. clues.Select(clue => Show(clue))];
}
