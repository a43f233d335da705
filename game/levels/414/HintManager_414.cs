/*
 * Chooses the next hint from what the player has done and carries. The tables are keyed by number,
 * and each key holds a list of rules, some of them with a condition on what is done or held. The
 * tables are built anew whenever they are read, so a plain bool in them, such as
 * canPlayCoinProcess, has its value of that moment; kept in a field it would go stale.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_414;

/// <summary>Where the hints of "One Coin, One Worry" leave the order of their clues.</summary>
public sealed class HintManager_414 : LevelHints
{
    /// <summary>
    /// Wedges is 14 here, for Has, but 13 in LevelManager_414, where it goes to SetCanDragDrop. The
    /// two numbers can't be exchanged.
    /// </summary>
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

    /// <summary>
    /// For 14, once 15 is done and the Lamps are held, 16 and 17 pop up while they are undone. The
    /// row with Nothing has a condition that covers both of theirs, so it has to stay below them.
    /// </summary>
    protected override HintRules ZoomShotHints => new()
    {
        [14] =
        [
            (Done(15) & Has(Lamps) & !Done(16), PopUp(16)), (Done(15) & Has(Lamps) & !Done(17), PopUp(17)), (Done(15) & Has(Lamps), Nothing),
            (Done(15) & !Done(1), Redirect(0)), (Done(15) & !Done(5), Redirect(3)),
        ],
        [21] = [(!Done(22), Base), Use(LeftHalf, 23), Use(RightHalf, 24), Via(0, 1), Via(3, 5), Via(11), Via(72), Via(14)],
        [55] =
        [
            (!Done(56), Ask(ShowAutoRedirectHint, 56)), Show(57), Show(58), Show(59), Via(60, 62, 63, 64, 65), Via(66, 83),
        ],
        [82] = [.. ForTheLock],
    };

    protected override HintRules NextInventory => new() { [[68, 69, 70, 71]] = [.. ForTheLock, (Has(Wedges), Itself), Via(60)] };

    /// <summary>
    /// Solving 4 offers the machine's side hint only until the step CheckCoinProcess clears
    /// canPlayCoinProcess, when both coins are collected.
    /// </summary>
    protected override HintRules NextSolving => new()
    {
        [[1, 3, 5]] = [Itself],
        [2] = [Via(0, 1), Via(3, 5), Via(11, 13), Via(72), Itself],
        [4] = [(LevelManager.canPlayCoinProcess, Solve("CoinProcessSideHint", coinsolving)), Itself],
    };

    protected override HintRules SolvingHints => new()
    {
        [1] = [Solve(userinerfacesolving1)],
        [2] = [Solve(swapsolving2)],
        [3] = [Solve(Dragsolving)],
        [4] = [new NextHint { Also = HelpPage("clue-coins"), IsTooEarly = !coinsolving.CanShowSolvingCanvas }],
        [5] = [Solve(trianglesolvingfinal)],
    };

    protected override HintRules CustomHints => new() { [61] = [PointAt(PuzzleButton)] };

    /// <summary>All that has to be done before the lock has its wedges.</summary>
    HintRule[] ForTheLock => [Via(37, 38, 39), Via(40, 41), Show(42, 46, 47), Via(48, 74), Via(75, 81), Via(52, 54), Via(55, 59)];
}
