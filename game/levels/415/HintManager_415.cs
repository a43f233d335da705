namespace Zeza_Common.Zeza_Level_415;

/// <summary>Where the hints of "The Last Call" leave the order of their clues.</summary>
public sealed class HintManager_415 : LevelHints
{
    const int Pencil = 9, Deer = 20;

    public required SolvingManager solvingManagerwindow, solvingManagercassette, solvingManagersymbolbg2, Bugsolving, Pinsolving;
    public required BaseNumberSolving baseNumberSolvingbg1, baseNumberSolvingbg3;

    protected override ClueGroup[] Groups =>
    [
        new(11, [15, 16], Closes: true),
        new(36, [37, 38, 40, 41], Closes: true) { Needs = [40, 41] },
        new(42, [48, 49], Closes: true),
        new(50, [56, 58], Closes: true),
        new(69, [70, 71, 83], Closes: true) { Needs = [70, 71] },
        new(84, [85, 86], Closes: true),
    ];

    protected override HintRules ZoomShotHints => new()
    {
        [[42, 43, 44, 45, 46]] =
        [
            (Done(43, 44) & !Done(45), PopUp(45)), (Done(43, 44) & !Done(46), PopUp(46)), (Done(43, 44), Base),
            (Has(Pencil) & !Done(43), PopUp(43)), (Has(Pencil), PopUp(44)),
            (!Done(34), Redirect(34)), (!Done(36), Redirect(36)),
        ],
        [90] =
        [
            (!Done(70), Redirect(69)), (!Done(87), Redirect(87)), (!Done(91), PopUp(91)),
            (Done(92) & !Done(76), Redirect(76)), (Done(92) & !Done(93), PopUp(93)), (Done(93) & !Done(72), Redirect(72)),
            (Has(Deer) & !Done(94), PopUp(94)), (Has(Deer) & !Done(95), PopUp(95)), (Done(93, 72) & !Done(84), Redirect(84)),
        ],
    };

    protected override HintRules InnerPanelHints => new()
    {
        [[69, 70, 71]] = [(!Done(83), PopUp(83)), AsInInnerPanel],
        [83] = [(!Done(83), PopUp(83)), (!Done(70), Redirect(69)), (!Done(87), Redirect(87)), (!Done(92), Redirect(90))],
    };

    // Who has left a puzzle unsolved is led back to it.
    protected override HintRules NextBG => new() { [29] = [(!Done(28), PopUp(28))] };
    protected override HintRules NextDirectCollect => new() { [78] = [(!Done(77), PopUp(77))] };

    // What a place still lacks, and where that is found.
    protected override HintRules NextInventory => new()
    {
        [18] = [Via(3, 2)],
        [26] = [Via(1, 0)],
        [37] = [Via(25, 22)],
        [56] = [Via(48, 42)],
        [58] = [Via(49, 42)],
        [66] = [Via(41, 36)],
        [67] = [Via(15, 11)],
        [79] = [Via(62, 62)],
    };

    protected override HintRules NextInventoryInPanel => new() { [12] = [Via(7, 4)] };

    protected override HintRules NextSolving => new()
    {
        [[0, 3, 5, 6]] = [Itself],
        [1] = [.. NumberLock(baseNumberSolvingbg1), .. new[] { 0, 2, 4, 8, 11, 31, 17 }.Select(Open), Nothing],
        [2] = [Open(34), Itself],
        [4] = [.. NumberLock(baseNumberSolvingbg3), Via(71, 69), .. new[] { 73, 79, 82 }.Select(Open), Nothing],
    };

    protected override HintRules NextSolvingInPanel => new() { [6] = [Itself] };

    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve("windowsolvingsideclueviewed", solvingManagerwindow)],
        [1] = [Keep("bg1numbersolvingsideclueviewed") + Solve(baseNumberSolvingbg1, picture: 1)],
        [2] = [Solve(solvingManagercassette)],
        [3] = [Solve("Bg2symbolsideclueviewd", solvingManagersymbolbg2)],
        [4] = [Keep("bg3numbersolvingsideclueviewed") + Solve(baseNumberSolvingbg3, picture: 5)],
        [5] = [Solve(Bugsolving)],
        [6] = [Solve(Pinsolving)],
    };

    HintRule Open(int clue) => Via(clue, clue);

    /// <summary>While a clue isn't done, leads to the one that opens its view.</summary>
    HintRule Via(int clue, int opener) => (!Done(clue), Redirect(opener));
}
