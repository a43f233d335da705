/*
 * Holds the places where a hint departs from the plain order of the clues in the girl's room, the
 * landing and the attic. The base class looks up the room, close-up, panel or solving in the
 * matching table and gets a list of rules, many of them bound to finished clues. The tables are
 * built at each read, so their conditions show the state of that moment.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>Where the hints of "The Room That Is Dusted Every Day" leave the order of their clues.</summary>
public sealed class HintManager_397 : LevelHints
{
    public required SolvingManager BG1Solving, BG2Solving, BG3Solving, BG1DollSolving, BG1FootSolving, BG2DoorSolving, ClockSolving;
    public required SceneObject SolvingBtn, BG2HiddenBtn, PuzzleBtn;
    public required OrderClick OrderClick;

    protected override ClueGroup[] Groups =>
    [
        new(0, [2, 3, 4, 5, 6], Closes: true),
        new(20, [19]),
        new(30, [31, 32, 33, 34, 35]),
        new(98, [44]),
        new(59, [61, 62], Closes: true),
        new(63, [68, 69], Closes: true),
        new(70, [71, 72]) { Completes = true },
        new(73, [75, 76], Closes: true),
        new(90, [87]),
    ];

    /// <summary>
    /// Finishing a pair moves the hints on. 71 and 72 are enough for 73, but 81 and 82 lead to 86
    /// only if 80 is done too.
    /// </summary>
    protected override HintRules Reached => new()
    {
        [[71, 72]] = [(Done(71, 72), Select(73))],
        [[81, 82]] = [(Done(80, 81, 82), Select(86))],
    };

    /// <summary>
    /// Each | parts one reason to leave the room from the next. In room 0, 33 done without 49 is
    /// enough; with 49 done it takes 33 and 34, and 92 still open.
    /// </summary>
    protected override HintRules BGHints => new()
    {
        [0] = [(Done(33) & !Done(49) | Done(33, 34) & !Done(92), PopUp(38))],
        [1] = [(Done(45) & !Done(3, 4) | Done(49, 54, 45) & !Done(23, 29) | Done(55, 88, 90, 92, 49), PopUp(58))],
        [2] = [(Done(88, 59) & !Done(45) | Done(88, 59, 83) & !Done(54), PopUp(96))],
    };

    protected override HintRules ZoomShotHints => new()
    {
        [30] = [Use(5, 31), Use(20, 32), Use(19, 33), Use(8, 34), Use(18, 35), AsInInnerPanel],
        [70] = [Use(11, 71), Use(13, 72), AsInInnerPanel],
        [80] = [Use(10, 81), Use(14, 82), AsInInnerPanel],
        [78] = [.. First(54, 39, 41, 43, 45), (!Done(83), Direct(83)), .. First(63, 60, 73), AsInInnerPanel],
    };

    protected override HintRules InnerPanelHints => new()
    {
        [85] = [Via(99), Via(0, 5), .. First(7, 16), Via(20, 23), .. First(27, 55)],
    };

    /// <summary>
    /// Solving 2 lies in an inner panel and the others in close-ups, so this table and
    /// NextSolvingInPanel mirror each other: what is Itself in one is Nothing in the other.
    /// </summary>
    protected override HintRules NextSolving => new()
    {
        [[0, 3, 4, 5, 6]] = [Itself],
        [1] = [Via(39), Show(41), Show(43), Show(98), (!OrderClick.IsComplete, Itself), PointAt(SolvingBtn)],
        [2] = [Nothing],
    };

    protected override HintRules NextSolvingInPanel => new() { [2] = [Itself], [[0, 1, 3, 4, 5, 6]] = [Nothing] };

    /// <summary>
    /// The three named ones have Saved steps of the same name in LevelManager_397, which show their
    /// side hints again.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve("BG1Solving", BG1Solving)],
        [1] = [Solve("BG2Solving", BG2Solving)],
        [2] = [Solve("BG3Solving", BG3Solving)],
        [3] = [Solve(BG1DollSolving)],
        [4] = [Solve(BG1FootSolving)],
        [5] = [Solve(BG2DoorSolving)],
        [6] = [Solve(ClockSolving)],
    };

    protected override HintRules CustomHints => new() { [94] = [PointAt(PuzzleBtn)], [54] = [PointAt(BG2HiddenBtn)] };

    /// <summary>Leads to the first of these clues that isn't done, wherever it lies.</summary>
    HintRule[] First(params int[] clues) => [.. clues.Select(clue => Via(clue))];
}
