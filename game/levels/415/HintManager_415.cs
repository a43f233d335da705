/*
 * Supplies LevelHints with clue groups and four tables of rules keyed by number. NextSolving and
 * SolvingHints share the keys 0 to 6, so a solving added to one needs its entry in the other.
 * Conditions read what is done or held, and the saved names tie these tables to the steps of
 * LevelManager_415.
 */
namespace Zeza_Common.Zeza_Level_415;

/// <summary>Where the hints of "The Last Call" leave the order of their clues.</summary>
public sealed class HintManager_415 : LevelHints
{
    /// <summary>
    /// Deer has to equal the Deer of LevelManager_415, whose step DeerCaught puts that object into
    /// the inventory.
    /// </summary>
    const int Pencil = 9, Deer = 20;

    public required SolvingManager solvingManagerwindow, solvingManagercassette, solvingManagersymbolbg2, Bugsolving, Pinsolving;
    public required BaseNumberSolving baseNumberSolvingbg1, baseNumberSolvingbg3;

    protected override ClueGroup[] Groups =>
    [
        new(11, [15, 16], Closes: true),
        new(36, [37, 38, 40, 41], Closes: true) { Needs = [40, 41] },
        new(42, [48, 49], Closes: true),
        new(50, [56, 58], Closes: true),
        new(69, [70, 71], Closes: true),
        new(84, [85, 86], Closes: true),
    ];

    /// <summary>
    /// With 43 and 44 done and 45 open, the pair for PopUp(45) holds, but so does the wider one for
    /// Base; that is why Base stands behind both narrower pairs.
    /// </summary>
    protected override HintRules ZoomShotHints => new()
    {
        [[42, 43, 44, 45, 46]] =
        [
            (Done(43, 44) & !Done(45), PopUp(45)), (Done(43, 44) & !Done(46), PopUp(46)), (Done(43, 44), Base),
            UseHeld(Pencil, 43), (Has(Pencil), PopUp(44)),
            Via(34), Via(36),
        ],
        [90] =
        [
            Via(69, 70), Via(87), Show(91),
            (Done(92) & !Done(76), Redirect(76)), (Done(92) & !Done(93), PopUp(93)), (Done(93) & !Done(72), Redirect(72)),
            UseHeld(Deer, 94), UseHeld(Deer, 95), (Done(93, 72) & !Done(84), Redirect(84)),
        ],
    };

    protected override HintRules InnerPanelHints => new()
    {
        [83] = [Show(83), Via(69, 70), Via(87), Via(90, 92)],
    };

    protected override HintRules NextSolving => new()
    {
        [[0, 2, 3, 5, 6]] = [Itself],
        [1] = [.. NumberLock(baseNumberSolvingbg1), .. new[] { 0, 2, 4, 8, 11, 31, 17 }.Select(clue => Via(clue)), Nothing],
        [4] = [.. NumberLock(baseNumberSolvingbg3), Via(69, 71), .. new[] { 73, 79, 82 }.Select(clue => Via(clue)), Nothing],
    };

    /// <summary>
    /// The names given here are those of the saved steps in LevelManager_415.Helps and must match
    /// them letter for letter, "viewd" included.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve("windowsolvingsideclueviewed", solvingManagerwindow)],
        [1] = [Keep("bg1numbersolvingsideclueviewed") + Solve(baseNumberSolvingbg1)],
        [2] = [Solve(solvingManagercassette)],
        [3] = [Solve("Bg2symbolsideclueviewd", solvingManagersymbolbg2)],
        [4] = [Keep("bg3numbersolvingsideclueviewed") + Solve(baseNumberSolvingbg3)],
        [5] = [Solve(Bugsolving)],
        [6] = [Solve(Pinsolving)],
    };
}
