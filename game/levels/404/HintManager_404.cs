/*
 * Decides which hint the player gets in this level, as tables that the base class LevelHints asks
 * for. Each table is keyed by a number, and its rows pair a condition, mostly on which clues are
 * done, with a hint to give. FirstOpen builds the plain rows, while puzzles and buttons come in
 * through the required fields. The tables share their clue numbers with LevelManager_404, whose
 * steps complete and select the same clues, so a renumbering has to reach both classes.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_404;

/// <summary>The hints of "The Doll Hospital".</summary>
public sealed class HintManager_404 : LevelHints
{
    public required SolvingManager BG1CalenderSolving, BG1NumberSolving, BG3DragSolving, BG3SwapSolving;
    public required BaseNumberSolving BG2BaseNumberSolving;
    public required NumberClick_404 numberClick_404;
    /// <summary>
    /// NextSolving points at EnterBtn once the keypad holds its code, and custom hint 82 points at
    /// PuzzleBtn.
    /// </summary>
    public required SceneObject EnterBtn, PuzzleBtn;

    /// <summary>
    /// Rows can hold at the same time: in view 2, with 50, 52, 55, 57, 59 and 35 done and both 41
    /// and 24 still open, the third and fourth rows both apply but name different pop-ups, so the
    /// order of rows matters. Each table ends in a row without a condition.
    /// </summary>
    protected override HintRules BGHints => new()
    {
        [2] =
        [
            (Done(50, 52, 55) & !Done(5, 6, 7, 8, 9), PopUp(78)),
            (Done(50, 52, 55, 57, 59) & !Done(35), PopUp(77)),
            (Done(50, 52, 55, 57, 59, 35) & !Done(41), PopUp(77)),
            (Done(50, 52, 55, 57, 59, 35) & !Done(24), PopUp(78)),
            (Done(50, 52, 55, 57, 59, 67) & !Done(29), PopUp(77)),
            (Done(50, 52, 55, 57, 59, 67, 29) & !Done(173), Direct(173)),
            (Done(50, 52, 55, 57, 59, 67, 29, 173) & !Done(70), PopUp(69)),
            (!Done(76), Base),
            PopUp(78),
        ],
        [3] =
        [
            (Done(81) & !Done(178), Direct(176)),
            (Done(81, 84, 87) & !Done(5, 6, 7, 8, 9), PopUp(122)),
            (Done(81, 84, 87) & !Done(35, 41), PopUp(121)),
            (Done(81, 84, 87, 35, 41) & !Done(24), PopUp(122)),
            (Done(81, 84, 87, 35, 41, 24) & !Done(69), PopUp(121)),
            (Done(81, 84, 87, 90, 92, 176, 94, 102) & !Done(76), PopUp(121)),
            (Done(81, 84, 87, 90, 92, 176, 94, 102, 105) & !Done(47), PopUp(121)),
            (!Done(114), Base),
            PopUp(123),
        ],
    };

    /// <summary>
    /// FirstOpen(0, 2, 11) gives three rows: Redirect(0), Direct(2) and Redirect(11), each only
    /// while its clue isn't done. Rows keep the order of the arguments, so the unsorted list of 54
    /// is deliberate and must not be sorted.
    /// </summary>
    protected override HintRules ZoomShotHints => new()
    {
        [10] = FirstOpen(0, 2, 11),
        [28] = [Via(41, 43)],
        [54] = FirstOpen(55, 27, 35, 32, 41, 0, 2, 4, 11, 15, 18, 23, 25, 57, 72, 73, 74, 62, 64),
        [94] = [(!Done(96), Base), Use(17, 97), Use(16, 98)],
        [146] = [(!Done(149), Base), Use(28, 150), Use(26, 151), Use(24, 152), Use(25, 153), Use(27, 154)],
        [162] = [Use(30, 163), Use(33, 165), Use(32, 167), Use(31, 169), Use(34, 171)],
    };

    protected override HintRules InnerPanelHints => new() { [3] = FirstOpen(4, 11) };

    protected override HintRules NextSolving => new()
    {
        [1] = [.. FirstOpen(0, 2, 4), (numberClick_404.HoldsCode, PointAt(EnterBtn) + numberClick_404.Hold)],
        [2] = [.. FirstOpen(27), .. NumberLock(BG2BaseNumberSolving)],
    };

    /// <summary>
    /// The quoted names also head the Saved steps in LevelManager_404.Helps, so a change of one
    /// needs the other. The calendar has no name here and no such step there.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve(BG1CalenderSolving)],
        [1] = [Solve("BG1NumberSolving", BG1NumberSolving)],
        [2] = [Keep("BG2BaseNumberSolving") + Solve(BG2BaseNumberSolving)],
        [3] = [Solve("BG3DragSolving", BG3DragSolving)],
        [4] = [Solve("BG3SwapSolving", BG3SwapSolving)],
    };

    protected override HintRules CustomHints => new() { [82] = [PointAt(PuzzleBtn)] };

    /// <summary>
    /// Clues 94 and 146 each head two groups, of which only the second closes them.
    /// </summary>
    protected override ClueGroup[] Groups =>
    [
        new(4, [5, 6, 7, 8, 9]),
        new(41, [43]),
        new(52, [53, 54]) { Completes = true },
        new(64, [63]),
        new(67, [65]),
        new(79, [68]),
        new(69, [80]),
        new(94, [97, 98]),
        new(94, [100, 101], Closes: true),
        new(126, [125]),
        new(128, [127]),
        new(130, [132, 133, 134, 135, 136], Closes: true),
        new(137, [138, 139, 140, 141, 142], Closes: true),
        new(146, [150, 151, 152, 153, 154]),
        new(146, [157, 158, 159, 160, 161], Closes: true),
        new(176, [178, 179, 180, 181, 182], Closes: true),
    ];

    // Paper and dolls count as seen with their clues, while they still fly in: a level that is left then has kept both or neither.
    protected override HintRules Reached => new()
    {
        [3] = [Run("PaperClueViewed")],
        [27] = [Run("BG2BaseNumberSolvingClueViewed")],
        [[19, 23]] = [(Done(23), Select(24))],
    };

    public override void LoadFromSaveData()
    {
        base.LoadFromSaveData();
        // Asked only after the base class has loaded, since Done has to see the restored clues.
        // The two clues are those of group 52.
        if (Done(53, 54)) CloseClue(52);
    }

    // The patient's paper is on the bar, which can be reached from any view.
    HintRule[] FirstOpen(params int[] clues) => [.. clues.Select(clue => new HintRule(!Done(clue), clue == 2 ? Direct(clue) : Redirect(clue)))];
}
