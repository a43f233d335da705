/*
 * Tells the level's hint button where to lead next, as tables of rules keyed by number, which the
 * base class LevelHints takes over. Groups gives the clues their order, and the other tables hold
 * the exceptions to it for clues, close-ups, panels, items and puzzles. The conditions read the
 * progress that LevelManager_400 records: the names given to IsSaved and Run are names of its
 * steps, so a step renamed there must be renamed here too. Each table is built afresh whenever it
 * is read, from the puzzles and buttons set in the fields.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400;

/// <summary>Where the hints of "The Office of Quiet" leave the order of their clues.</summary>
public sealed class HintManager_400 : LevelHints
{
    public required BaseNumberSolving boxSolvingManger, trophyDoorSovingManager;
    public required SolvingManager watchSolvingManager, tunerSolvingManager, crownSolvingMaanger, polieSolvingManager, gearSolvingManager;
    public required SolvingManager photoAssembleSolvingManager, trophySwapSolvingManager, digitalockerSolvingManager;
    public required DigitalNumberSolving digitalNumSolving;
    public required SceneObject hiddenGameOneBtn, hiddenGameTwoBtn, puzzleOneBtn, puzzleTwoBtn, lockPressBtn, enterBtn;

    /// <summary>
    /// Clues 77, 85 and 122 are split over two groups each, so that their later clues come up
    /// separately: 117 leads on to 118, just as LevelManager_400 selects 122 with 118 next once the
    /// digital lock is solved. Group 71 doesn't close by itself; the step
    /// CheckCanFinishPhotoProessHint completes it when 75 and 76 are both done.
    /// </summary>
    protected override ClueGroup[] Groups =>
    [
        new(0, [1, 2], Closes: true),
        new(3, [4, 5], Closes: true),
        new(11, [10, 12], Closes: true),
        new(29, [31, 32], Closes: true),
        new(39, [40, 41]),
        new(64, [65, 67], Closes: true),
        new(71, [72, 73, 74, 75, 76]),
        new(77, [81]) { Next = 82 },
        new(77, [82, 83, 84], Closes: true),
        new(85, [87, 88, 89]),
        new(85, [92, 93], Closes: true),
        new(98, [99, 100], Closes: true),
        new(122, [117]) { Next = 118 },
        new(122, [118, 119], Closes: true),
    ];

    /// <summary>
    /// Both clues run the same step, which looks for itself whether 92 and 93 are done before it
    /// completes 50, so their order doesn't matter.
    /// </summary>
    protected override HintRules Reached => new() { [[92, 93]] = [Run("BG3_AllProcessCompleted")] };

    protected override HintRules BGHints => new()
    {
        [1] =
        [
            Via(0, 1), (!Done(21, 35, 43, 44), Base), Show(28), (Done(16), Base),
            Show(124, 4), Show(6, 7), (Done(10) & !Done(12), PopUp(11)), PopUp(124),
        ],
    };

    /// <summary>
    /// The first number in Use is an item and the second its clue: 10 and 11 are ToyLegs and ToyTop
    /// in LevelManager_400, which belong to clues 40 and 41.
    /// </summary>
    protected override HintRules ZoomShotHints => new()
    {
        [71] = [Use(16, 72), Use(15, 73), Use(14, 74), (!Done(75, 76), Base), Via(64, 65), Via(77), Via(85)],
        [51] = [(!Done(52), Base), Via(3, 4), Via(6), Via(7, 10), Via(11), Via(13, 16), Via(29, 32), Via(45, 49), Via(50, 93)],
        [39] = [Use(10, 40), Use(11, 41), .. ToyWarden],
    };

    protected override HintRules InnerPanelHints => new()
    {
        [111] = [(!Done(112), Base), Via(103, 105), Via(98, 100), (!Done(113, 114), Base), Via(106, 107), Via(108, 110)],
        [6] = [(!Done(7), Base), Via(8, 10), Via(11, 12), Nothing],
    };

    protected override HintRules NextInventory => new() { [22] = CrownPoints };

    protected override HintRules NextSolving => new()
    {
        [1] = [.. NumberLock(boxSolvingManger), Via(0, 1), Itself],
        [2] = Watch,
        [3] = [(IsSaved("BG1_TunerSolvingClueViewed"), Itself), Via(3, 4), Via(6), Via(7, 10), Via(11), Nothing],
        [4] = [.. CrownPoints, Itself],
        [5] = [(IsSaved("BG2_PoliceClueViewed", "BG2_BothSolvingPieceDragged"), Itself), .. ToyWarden, Nothing],
        [[6, 7]] = [Itself],
        [8] = [.. NumberLock(trophyDoorSovingManager), Via(71, 76), Nothing],
        [9] = [Via(56, 57), Via(58, 63), Via(64, 67), Show(68, 70), Via(71, 75), Itself],
        [10] = [(!IsSaved("BG4_DigitalLockerClueViewed"), FirstOpenOf(3)), (digitalNumSolving.HoldsCode, PointAt(enterBtn)), Itself],
    };

    protected override HintRules NextSolvingInPanel => new() { [2] = Watch };

    protected override HintRules SolvingHints => new()
    {
        [1] = [Solve(boxSolvingManger)],
        [2] = [Solve(watchSolvingManager)],
        [3] = [Solve(tunerSolvingManager)],
        [4] = [Solve(crownSolvingMaanger)],
        [5] = [Solve(polieSolvingManager)],
        [6] = [Solve(gearSolvingManager)],
        [7] = [Solve(photoAssembleSolvingManager)],
        [8] = [Solve(trophyDoorSovingManager)],
        [9] = [Solve(trophySwapSolvingManager)],
        [10] = [Solve(digitalockerSolvingManager)],
    };

    protected override HintRules CustomHints => new()
    {
        [19] = [PointAt(hiddenGameOneBtn)],
        [35] = [PointAt(hiddenGameTwoBtn)],
        [52] = [PointAt(puzzleOneBtn)],
        [80] = [PointAt(lockPressBtn)],
        [97] = [PointAt(puzzleTwoBtn)],
    };

    /// <summary>
    /// Shared by NextSolving and NextSolvingInPanel, so the watch gives the same hint from either
    /// place.
    /// </summary>
    HintRule[] Watch => [(IsSaved("BG1_WatchSolvingClueViewed"), Itself), Via(3, 4), Via(6), Nothing];
    HintRule[] CrownPoints => [Via(0, 2), Via(3, 5), Via(17, 19)];
    HintRule[] ToyWarden => [Via(29, 31), Via(33), Via(36)];
}
