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

    protected override HintRules Reached => new() { [[92, 93]] = [Run("BG3_AllProcessCompleted")] };

    protected override HintRules BGHints => new()
    {
        [1] =
        [
            (!Done(1), Redirect(0)), (!Done(21, 35, 43, 44), Base), (!Done(28), PopUp(28)), (Done(16), Base),
            (!Done(4), PopUp(124)), (!Done(7), PopUp(6)), (Done(10) & !Done(12), PopUp(11)), PopUp(124),
        ],
    };

    protected override HintRules ZoomShotHints => new()
    {
        [71] = [Use(16, 72), Use(15, 73), Use(14, 74), (!Done(75, 76), Base), Find(65, at: 64), Find(77), Find(85)],
        [51] = [(!Done(52), Base), Find(4, at: 3), Find(6), Find(10, at: 7), Find(11), Find(16, at: 13), Find(32, at: 29), Find(49, at: 45), Find(93, at: 50)],
        [39] = [Use(10, 40), Use(11, 41), .. ToyWarden],
    };

    protected override HintRules InnerPanelHints => new()
    {
        [111] = [(!Done(112), Base), Find(105, at: 103), Find(100, at: 98), (!Done(113, 114), Base), Find(107, at: 106), Find(110, at: 108)],
        [6] = [(!Done(7), Base), Find(10, at: 8), Find(12, at: 11), Nothing],
    };

    protected override HintRules NextInventory => new() { [22] = CrownPoints };

    protected override HintRules NextSolving => new()
    {
        [1] = [.. NumberLock(boxSolvingManger), Find(1, at: 0), Itself],
        [2] = Watch,
        [3] = [(IsSaved("BG1_TunerSolvingClueViewed"), Itself), Find(4, at: 3), Find(6), Find(10, at: 7), Find(11), Nothing],
        [4] = [.. CrownPoints, Itself],
        [5] = [(IsSaved("BG2_PoliceClueViewed", "BG2_BothSolvingPieceDragged"), Itself), .. ToyWarden, Nothing],
        [[6, 7]] = [Itself],
        [8] = [.. NumberLock(trophyDoorSovingManager), Find(76, at: 71), Nothing],
        [9] = [Find(57, at: 56), Find(63, at: 58), Find(67, at: 64), (!Done(70), PopUp(68)), Find(75, at: 71), Itself],
        [10] = [(!IsSaved("BG4_DigitalLockerClueViewed"), FirstOpenOf(3)), (digitalNumSolving.HoldsCode, PointAt(enterBtn)), Itself],
    };

    protected override HintRules NextSolvingInPanel => new() { [2] = Watch };

    protected override HintRules SolvingHints => new()
    {
        [1] = [Solve(boxSolvingManger, picture: 0)],
        [2] = [Solve(watchSolvingManager)],
        [3] = [Solve(tunerSolvingManager)],
        [4] = [Solve(crownSolvingMaanger)],
        [5] = [Solve(polieSolvingManager)],
        [6] = [Solve(gearSolvingManager)],
        [7] = [Solve(photoAssembleSolvingManager)],
        [8] = [Solve(trophyDoorSovingManager, picture: 7)],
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

    HintRule[] Watch => [(IsSaved("BG1_WatchSolvingClueViewed"), Itself), Find(4, at: 3), Find(6), Nothing];
    HintRule[] CrownPoints => [Find(2, at: 0), Find(5, at: 3), Find(19, at: 17)];
    HintRule[] ToyWarden => [Find(31, at: 29), Find(33), Find(36)];

    HintRule Use(int item, int clue) => (AllCollected(item) & !Done(clue), PopUp(clue));

    /// <summary>While a clue isn't done, leads to it or to what opens its view, wherever that lies.</summary>
    HintRule Find(int clue, int? at = null) => (!Done(clue), Redirect(at ?? clue));
}
