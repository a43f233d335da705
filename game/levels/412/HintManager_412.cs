/*
 * Holds, as tables of rules, which hint the level gives next; it keeps no progress itself but asks
 * for it through Done, Has and CanClick. Camp is spliced into FirstRooms, and both into the
 * tables, so a change to either is felt in several places. Clue numbers and step names are shared
 * with LevelManager_412 and have to agree with it.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_412;

/// <summary>Where the hints of "The Window Under the Lake" leave the order of their clues.</summary>
public sealed class HintManager_412 : LevelHints
{
    const int Pliers = 2;
    const float GlowSeconds = 2;

    public required SceneObject PuzzleButton, HiddenGameButton, Glow;
    public required SwapSolving.SwapToy SwapSolvingCustomManager;
    public required SolvingManager SwapSolvingManager, BombSolvingManager;

    /// <summary>
    /// The first number leads the clues in the brackets, as 2 leads 3 and 4. A group names a single
    /// leading clue, so the chests' other clues, 0 and 28, are closed in Reached.
    /// </summary>
    protected override ClueGroup[] Groups =>
    [
        new(2, [3, 4], Closes: true),
        new(5, [6, 7], Closes: true),
        new(15, [16]),
        new(22, [23, 24], Closes: true),
        new(25, [26, 27], Closes: true),
        new(30, [31, 32], Closes: true),
        new(62, [63, 64, 65], Closes: true),
        new(68, [69, 70]),
        new(87, [88, 89]),
        new(92, [93, 94]),
        new(102, [103, 104, 105, 106, 107, 108], Closes: true),
    ];

    // A chest's first clue opens it, the second stands for its open lid.
    protected override HintRules Reached => new()
    {
        [86] = [Run("PendulumClueViewed")], // with its clue: a level that is left then has kept both or neither
        [[3, 4]] = [(Done(3, 4), Close(0))],
        [[31, 32]] = [(Done(31, 32), Close(28))],
    };

    /// <summary>All that is done before the wall falls, in order.</summary>
    HintRule[] FirstRooms =>
    [
        Via(0, 3, 4), Via(5, 6, 7), Via(9, 8), Via(10), Via(11, 12), Via(13, 14), .. Camp, Via(45), Via(46, 49), Via(50, 61),
    ];

    /// <summary>
    /// The order matters: 24, 31 and 32 come before 36, 39 and 42, because BGHints offers those
    /// pop-ups only when the former are done.
    /// </summary>
    HintRule[] Camp => [Via(22, 23, 24), Via(25, 26, 27), Via(28, 31, 32), Via(33, 35), Show(36, 38), Show(39, 41), Show(42, 44)];

    /// <summary>
    /// With 61 done and 16 open, entry 0 leads to 15; once 9, 23 and 16 are done, it leads to 17
    /// until 20 is done too.
    /// </summary>
    protected override HintRules BGHints => new()
    {
        [0] =
        [
            (Done(24) & !Done(38), PopUp(36)),
            (Done(31) & !Done(41), PopUp(39)),
            (Done(32) & !Done(44), PopUp(42)),
            (!Done(0, 5, 9, 14), FirstOpenOf(0)),
            (Done(61) & !Done(16), Redirect(15)),
            (Done(9, 23, 16) & !Done(20), Redirect(17)),
            (!Done(61), PointAtExtra(0)),
        ],
        [1] = [.. Camp, (!Done(5), PointAtExtra(1)), Via(45), Via(46, 49), Via(50, 61), (!Done(21), PointAtExtra(1))],
        [2] = [(Done(82) & !Done(85), PopUp(83))],
        [3] = [Show(86), (!Done(63, 64, 65), PointAtExtra(2))],
    };

    /// <summary>
    /// The keys are clues, not close-ups: 15 and 68 list 16, 69 and 70, the members of their own
    /// groups.
    /// </summary>
    protected override HintRules ZoomShotHints => new()
    {
        [15] = [.. FirstRooms, Show(16), Via(17, 20)],
        [86] = [Via(62, 63), Via(80, 82), Show(83, 85), Via(87, 90)],
        [68] =
        [
            Show(69), Show(70), Via(62, 63, 64, 65), Via(66, 67), Via(71, 72), Via(73, 75), Via(76, 78), Via(80, 82), Show(83, 85), Via(86),
            Via(87, 91), Via(92, 96),
        ],
    };

    protected override HintRules NextZoomShot => new() { [20] = [.. FirstRooms, Via(15, 16), Show(20)] };

    /// <summary>
    /// With the pliers in hand the clue leads to itself; without them 5 comes first, until its
    /// members 6 and 7 are done.
    /// </summary>
    protected override HintRules NextInventory => new()
    {
        [10] = [(Has(Pliers), Redirect(10)), (Done(6, 7), Base), Redirect(5)],
        [45] = [(Has(Pliers), Redirect(45)), (Done(6, 7), Base), Redirect(5)],
    };

    /// <summary>
    /// Until the toy can be clicked, the rules name what is still to be done. Reaching 86 runs
    /// PendulumClueViewed, one of the three parts of BG4_PendulumSolvingCheck.
    /// </summary>
    protected override HintRules NextSolving => new()
    {
        [0] = [(SwapSolvingCustomManager.CanClick, Base), Show(89), Via(62, 63), Via(80, 82), Show(83, 85), Show(88), Via(86)],
    };

    /// <summary>
    /// Both names must match steps in LevelManager_412, which show the side hint; the compiler
    /// doesn't compare them.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve("PendulumSolvingSideHintClueViewed", SwapSolvingManager)],
        [1] = [Solve("BombSolvingSideHintClueViewed", BombSolvingManager)],
    };

    protected override HintRules CustomHints => new() { [101] = [PointAt(HiddenGameButton)], [72] = [PointAt(PuzzleButton)] };

    protected override HintRules InventoryHints => new()
    {
        [10] = [ShineAt(10, Glow, GlowSeconds) + Base],
        [45] = [ShineAt(45, Glow, GlowSeconds) + Base],
    };
}
