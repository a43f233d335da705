using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_414;

/// <summary>Where the hints of "One Coin, One Worry" leave the order of their clues.</summary>
public sealed class HintManager_414 : LevelHints
{
    const int Lamps = 0, LeftHalf = 5, RightHalf = 6, Wedges = 14;

    public required SolvingManager userinerfacesolving1, swapsolving2, Dragsolving, coinsolving, trianglesolvingfinal;
    public required SceneObject PuzzleButton;
    public required LevelManager_414 LevelManager;

    protected override ClueGroup[] Groups =>
    [
        new(0, [1, 2], Closes: true), new(3, [4, 5], Closes: true), new(14, [16, 17]), new(14, [19, 20], Closes: true),
        new(21, [23, 24, 84, 85, 25, 26], Closes: true), new(30, [31, 32, 33, 34, 35]), new(37, [38, 39], Closes: true), new(42, [46, 47], Closes: true),
        new(55, [54, 56, 57, 58, 59]), new(60, [62, 63, 64, 65], Closes: true), new(82, [71]), new(75, [76, 77, 78, 79, 80]),
    ];

    // The hose is for the blower, but lies behind the organ: the way leads out first.
    protected override HintRules Reached => new() { [54] = [Close(52) + Select(52)] };

    protected override HintRules ZoomShotHints => new()
    {
        [14] =
        [
            (Done(15) & Has(Lamps) & !Done(16), PopUp(16)), (Done(15) & Has(Lamps) & !Done(17), PopUp(17)), (Done(15) & Has(Lamps), Nothing),
            (Done(15) & !Done(1), Redirect(0)), (Done(15) & !Done(5), Redirect(3)),
        ],
        [21] =
        [
            (!Done(22), Base),
            (AllCollected(LeftHalf) & !Done(23), PopUp(23)), (AllCollected(RightHalf) & !Done(24), PopUp(24)),
            Via(1, 0), Via(5, 3), Via(11, 11), Via(72, 72), Via(14, 14),
        ],
        [55] =
        [
            (!Done(56), Ask(ShowAutoRedirectHint, 56)), Via(74, 48), Show(57), Show(58), Via(39, 37), Show(59),
            (!Done(62, 63, 64, 65), Redirect(60)), Via(83, 66),
        ],
        [60] = [Via(59, 55)],
        [82] = [.. ForTheLock],
    };

    protected override HintRules NextInventory
    {
        get
        {
            HintRule[] wedge = [.. ForTheLock, (Has(Wedges), Itself), Via(60, 60)];
            return new() { [68] = wedge, [69] = wedge, [70] = wedge, [71] = wedge };
        }
    }

    protected override HintRules NextSolving => new()
    {
        [1] = [Itself],
        [2] = [Via(1, 0), Via(5, 3), Via(13, 11), Via(72, 72), Itself],
        [3] = [Itself],
        [4] = [(LevelManager.canPlayCoinProcess, Solve("CoinProcessSideHint", coinsolving)), Itself],
        [5] = [Itself],
    };

    protected override HintRules SolvingHints => new()
    {
        [1] = [Solve(userinerfacesolving1)],
        [2] = [Solve(swapsolving2)],
        [3] = [Solve(Dragsolving)],
        [4] = [HelpPicture(5)],
        [5] = [Solve(trianglesolvingfinal)],
    };

    protected override HintRules CustomHints => new() { [61] = [PointAt(PuzzleButton)] };

    /// <summary>All that has to be done before the lock has its wedges.</summary>
    HintRule[] ForTheLock =>
    [
        (!Done(38, 39), Redirect(37)), Via(41, 40), (!Done(46, 47), PopUp(42)), Via(74, 48), Via(81, 75), Via(54, 52), Via(59, 55),
    ];

    /// <summary>While a clue isn't done, leads to the one that opens its view.</summary>
    HintRule Via(int clue, int opener) => (!Done(clue), Redirect(opener));

    HintRule Show(int clue) => (!Done(clue), PopUp(clue));
}
