/*
 * Holds the rules by which this level's hints depart from the plain order of clues. Each table
 * serves one occasion and is keyed by a number; its rules pair a condition on finished clues with
 * the hint that is then due. The clue numbers are those that LevelManager_413 selects and
 * completes, so a clue that is renumbered has to change in both classes.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_413;

/// <summary>Where the hints of "The Listener" leave the order of their clues.</summary>
public sealed class HintManager_413 : LevelHints
{
    const int Handle = 4, OilCan = 8, Crank = 14;

    public required SceneObject PuzzleBtn;
    public required SolvingManager SwapSolving, TowerSolving, WaveSolving, LeftProcessSolving, RightProcessSolving;
    public required BaseNumberSolving BaseNumberSolving;

    protected override ClueGroup[] Groups => [new(60, [63, 64], Closes: true), new(74, [77], Closes: true) { Needs = [74, 77] }, new(82, [87], Closes: true) { Needs = [87, 88] }];

    /// <summary>
    /// Clue 52 leads to 93 only when 52, 56, 50 and 35 are all done.
    /// </summary>
    protected override HintRules Reached => new()
    {
        [[1, 10, 11]] = [Select(9)],
        [12] = [Select(5)],
        [31] = [Select(32)],
        [35] = [(Done(52), Select(92))],
        [52] = [(Done(52, 56, 50, 35), Select(93))], // Before it is done itself, the telephone is still to be put in.
        [55] = [(Done(56), Select(93))],
    };

    /// <summary>
    /// The rules of 1 take turns: after 14, 32 and 35 comes 36 until 37 is done, then 94 until 2
    /// and 5 are, then 36 again.
    /// </summary>
    protected override HintRules BGHints => new()
    {
        [0] =
        [
            (Done(0, 3) & !Done(14), PopUp(9)),
            (Done(0, 2, 6) & !Done(37), PopUp(9)),
        ],
        [1] =
        [
            (Done(14, 32, 35) & !Done(37), PopUp(36)),
            (Done(14, 32, 35, 37) & !Done(2, 5), PopUp(94)),
            (Done(14, 32, 35, 37, 2, 5) & !Done(41, 50, 52), PopUp(36)),
            (Done(34, 39, 47), PopUp(94)),
        ],
        [2] = [(Done(37, 39, 41, 44, 47, 50, 53) & !Done(14, 2, 5), PopUp(57))],
        [3] = [(Done(65, 69, 80) & !Done(82), PopUp(82)), (Done(65, 69, 80) & !Done(89), PopUp(89))],
    };

    protected override HintRules ZoomShotHints => new()
    {
        [80] = [.. WithCrank(81), Via(74), Via(79)],
        [72] = [.. WithCrank(73), Via(82), Via(89)],
        [9] =
        [
            Use(Handle, 10),
            (AllCollected(OilCan) & !Done(11) & Done(10), PopUp(11)),
        ],
    };

    protected override HintRules NextSolving => new() { [3] = [Via(59), .. Lock(BaseNumberSolving)] };

    /// <summary>
    /// These names are also those of the steps in LevelManager_413.Helps, so rename them together.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve("SwapSolving", SwapSolving)],
        [1] = [Solve("TowerSolving", TowerSolving)],
        [2] = [Solve("WaveSolving", WaveSolving)],
        [3] = [Keep("BaseNumberSolving") + Solve(BaseNumberSolving)],
        [4] = [Solve("LeftProcessSolving", LeftProcessSolving)],
        [5] = [Solve("RightProcessSolving", RightProcessSolving)],
    };

    protected override HintRules CustomHints => new() { [30] = [PointAt(PuzzleBtn)] };

    /// <summary>One crank serves both dishes: it has to be fetched, and then put in here.</summary>
    HintRule[] WithCrank(int here) => [Via(71), UseHeld(Crank, here)];
}
