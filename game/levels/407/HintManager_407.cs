/*
 * Decides which hint the player gets by background, zoom shot and puzzle, while Groups ties clues
 * together. The lists go from special cases to a general rule such as Onward or Base, so the order
 * inside them matters. Clue numbers and saved keys are shared with LevelManager_407, whose steps
 * complete some of these clues.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_407;

/// <summary>Where the hints of "Ten Pieces of a Good Morning" leave the order of their clues.</summary>
public sealed class HintManager_407 : LevelHints
{
    /// <summary>
    /// Counts among the items that Has looks up; the 11 in Groups counts among the clues.
    /// </summary>
    const int Torch = 11;

    public required BaseNumberSolving solving1;
    public required SolvingManager petrolmachine, movesolving2, ballsolving;

    /// <summary>Opens the wheels.</summary>
    public required SceneObject gatepuzzleclick;

    /// <summary>
    /// With 2 and 7 done but none of 23, 25, 27, 29 and 33, background 0 opens pop-up 9. Once all
    /// that the second rule names is done, it does so again, until the petrolmachine step completes
    /// 36.
    /// </summary>
    protected override HintRules BGHints => new()
    {
        [0] =
        [
            (Done(2, 7) & !Done(23, 25, 27, 29, 33), PopUp(9)),
            (Done(2, 7, 23, 25, 27, 29, 33, 10, 12, 5) & !Done(36), PopUp(9)),
            .. Onward,
        ],
        [1] = [(Done(23, 25, 27, 29, 33) & !Done(2, 5, 10, 12), PopUp(37)), .. Onward],
        [2] = [Show(50, 35), Base],
    };

    /// <summary>
    /// Without the torch, shot 75 leads to 59 until 61 is done, then to 71 until 74 is done. The
    /// bare !Has(Torch) covers both cases, so it stands behind them.
    /// </summary>
    protected override HintRules ZoomShotHints => new()
    {
        [96] =
        [
            Use(13, 97), Use(21, 98), Use(20, 99), Use(12, 100), Use(17, 101), Use(19, 102), Use(14, 103), Use(23, 104), Use(18, 105), Use(22, 106),
            Via(62), Via(63, 66, 67), Via(59, 61), (Done(57, 58), Base), Redirect(55),
        ],
        [75] =
        [
            (!Has(Torch) & !Done(61), Redirect(59)), (!Has(Torch) & !Done(74), Redirect(71)), (!Has(Torch), Base),
            Show(76), Show(77), Nothing,
        ],
    };

    protected override HintRules NextSolving => new()
    {
        [1] = [.. NumberLock(solving1), Via(84, 85), Via(88), Nothing],
        [[2, 3]] = [Itself],
        [4] = [(Done(62), Itself), Redirect(62)],
    };

    /// <summary>
    /// These keys are the ones under which Helps in LevelManager_407 shows the side hints, so
    /// rename them in both places.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [1] = [Keep("NumberSolving1") + Solve(solving1)],
        [2] = [Solve("petrolmachinesidehint", petrolmachine)],
        [3] = [Solve("movesolving2", movesolving2)],
        [4] = [Solve("ballsolvingsidehint", ballsolving)],
    };

    protected override HintRules CustomHints => new() { [45] = [PointAt(gatepuzzleclick)] };

    /// <summary>
    /// The 82 that follows 81 is also what numberlocksolving selects in LevelManager_407.
    /// </summary>
    protected override ClueGroup[] Groups =>
    [
        new(11, [12, 14], Closes: true),
        new(9, [24, 26, 28, 32, 36, 53]) { Completes = true },
        new(16, [42, 46, 49, 54, 19]) { Completes = true },
        new(55, [57, 58], Closes: true),
        new(63, [66, 67], Closes: true),
        new(71, [72, 74], Closes: true),
        new(75, [76, 77]),
        new(75, [78, 79], Closes: true),
        new(80, [82, 83], Closes: true),
        new(80, [81]) { Next = 82 },
        new(84, [85, 86, 87], Closes: true),
        new(93, [94, 95], Closes: true),
        new(96, [97, 98, 99, 100, 101, 102, 103, 104, 105, 106]),
    ];

    // Once nothing but the way up is left below, every hint down there leads to it.
    HintRule[] Onward => [(Done(44) & !Done(51), Redirect(51)), Base];
}
