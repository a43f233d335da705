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
        [[69, 70, 71]] = [Show(83), AsInInnerPanel],
        [83] = [Show(83), Via(69, 70), Via(87), Via(90, 92)],
    };

    // Who has left a puzzle unsolved is led back to it.
    protected override HintRules NextBG => new() { [29] = [Show(28)] };
    protected override HintRules NextDirectCollect => new() { [78] = [Show(77)] };

    // What a place still lacks, and where that is found.
    protected override HintRules NextInventory => new()
    {
        [18] = [Via(2, 3)],
        [26] = [Via(0, 1)],
        [37] = [Via(22, 25)],
        [56] = [Via(42, 48)],
        [58] = [Via(42, 49)],
        [66] = [Via(36, 41)],
        [67] = [Via(11, 15)],
        [79] = [Via(62)],
    };

    protected override HintRules NextInventoryInPanel => new() { [12] = [Via(4, 7)] };

    protected override HintRules NextSolving => new()
    {
        [[0, 3, 5, 6]] = [Itself],
        [1] = [.. NumberLock(baseNumberSolvingbg1), .. new[] { 0, 2, 4, 8, 11, 30, 31, 17 }.Select(clue => Via(clue)), Nothing],
        [2] = [Via(34), Itself],
        [4] = [.. NumberLock(baseNumberSolvingbg3), Via(69, 71), .. new[] { 73, 79, 82 }.Select(clue => Via(clue)), Nothing],
    };

    protected override HintRules NextSolvingInPanel => new() { [6] = [Itself] };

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
