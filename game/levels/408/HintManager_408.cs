/*
 * Holds the hint rules of the level as tables. Groups ties clues to the clue they belong to, and
 * the HintRules tables are keyed by number, each for another context: a place, a close-up, an
 * inner panel, a puzzle or a single clue. Their conditions read the clues already done, the flags
 * that LevelManager_408 saves, and which glass stands in the scene. Within a list the narrow cases
 * come first and the entries without a condition last, so keep that order when adding one.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_408;

/// <summary>Where the hints of "Two Glasses" leave the order of their clues.</summary>
public sealed class HintManager_408 : LevelHints
{
    const int Grease = 1, Key = 8, Spoon = 24;

    // What the mixing tent wants, and the clue of its place.
    static readonly (int Item, int Clue)[] Props =
    [
        (40, 144), (25, 145), (33, 130), (32, 131), (24, 132), (23, 133), (23, 134), (28, 135), (41, 136), (29, 137), (30, 138), (35, 139), (26, 140), (34, 141),
    ];

    public required SceneObject hiddenGameBtn, puzzleBtn, FirstGlass, SecondGlass;
    /// <summary>
    /// SolvingHints gives each of these its own number, from 1 for the cart to 6 for the locker;
    /// the cupboard's 5 is a BaseNumberSolving and is declared apart.
    /// </summary>
    public required SolvingManager cartSolvingManager, starSolvingManager, keySolvingManager, animaHeadSwapSolvingManager, lockerSolvingManager;

    /// <summary>The keys of the open ear; those of the closed one.</summary>
    public required SolvingManager solutionSolvingManager, OtherSolutionSolvingManager;

    public required BaseNumberSolving cupBoardSolvingManager;

    /// <summary>
    /// Clues 50 and 116 each have two entries: one that closes, and one without Closes whose Next
    /// names the first clue of the closing one. So 52 leads on to 53, and 119 to 120; renumbering
    /// one entry means changing the other.
    /// </summary>
    protected override ClueGroup[] Groups =>
    [
        new(4, [6, 7, 8], Closes: true),
        new(28, [29, 30, 31], Closes: true),
        new(50, [53, 54], Closes: true),
        new(63, [65, 66], Closes: true),
        new(73, [75, 76], Closes: true),
        new(82, [86, 87], Closes: true),
        new(95, [96, 97, 98, 99, 100, 101, 102], Closes: true),
        new(104, [106, 107], Closes: true),
        // What the spoon has opened is still to be taken.
        new(108, [109, 110, 111, 112], Closes: true),
        new(116, [120, 121, 122, 123], Closes: true),
        new(9, [10, 11]),
        new(56, [57, 58, 59, 60]),
        new(124, [126, 127]),
        new(80, [81]),
        new(50, [52]) { Next = 53 },
        new(116, [119]) { Next = 120 },
    ];

    /// <summary>
    /// In place 1 the redirect to 45 needs all of this at once: clue 40 or 35 is current, 36 to 39
    /// are done, 40 is not, and "BG2_CasateTextOff" has not been saved. In place 4 the props come
    /// before the general entries.
    /// </summary>
    protected override HintRules BGHints => new()
    {
        [0] = [(Selected == 147, PopUp(21))],
        [1] = [((Current == 40 | Current == 35) & Done(36, 37, 38, 39) & !Done(40) & !IsSaved("BG2_CasateTextOff"), Redirect(45))],
        [4] =
        [
            .. Props.Select(prop => Use(prop.Item, prop.Clue)),
            (!Done(93, 94, 95, 104, 108, 116, 124, 144, 145), FirstOpenOf(3)),
            Show(146),
            Via(142),
        ],
    };

    protected override HintRules ZoomShotHints => new()
    {
        [9] = [UseHeld(Grease, 10), UseHeld(Grease, 11), Via(2, 3), Via(4, 6)],
        [14] = [Via(13), Show(15), After(1, 16), After(7, 27), After(8, 17), Via(0, 1), Via(4, 7, 8)],
        [51] = [UseHeld(Key, 67), UseHeld(Key, 68), (Done(30, 31), Base), Redirect(28)],
        [56] =
        [
            After(34, 60), After(54, 59), After(53, 57), After(44, 58),
            Via(32, 34), Via(28, 30), Via(32, 31), Via(50, 53, 54), Via(35, 37), Via(42, 44),
        ],
        [80] = [Via(70, 72), Via(73, 74), Show(81), Via(73, 75), Via(77, 79)],
        [108] = [UseHeld(Spoon, 109), UseHeld(Spoon, 110), (Done(97, 98), Base), Redirect(95)],
    };

    protected override HintRules InnerPanelHints => new()
    {
        [124] = [(!Done(125), Base), After(66, 126), After(65, 127), (Done(62) & !Done(63), Redirect(63))],
        [55] = [Via(32), Via(35, 37), Via(28), Via(50), Via(42)],
        [40] = [(!IsSaved("BG2_CasateTextOff"), Redirect(45))],
    };

    protected override HintRules NextSolving => new()
    {
        [1] = [Solve(cartSolvingManager)],
        [4] = [(IsSaved("BG2_AnimalsHeadClueViewed"), Itself), FirstOpenOf(1)],
        [5] =
        [
            (!Done(84), FirstOpenOf(2)), (!Done(80) & Done(76), Redirect(80)), Via(73, 80),
            .. Lock(cupBoardSolvingManager),
        ],
        [[6, 7]] = [(IsSaved("BG4_LockerClueViewed"), Itself), Via(94), Via(113, 115), Nothing],
    };

    /// <summary>
    /// The texts are saved keys that the Helps steps of LevelManager_408 listen for, so their
    /// spelling, "VIewed" included, must stay the same in both classes. Puzzles 1 and 7 pass no
    /// key. Puzzle 7 is two puzzles under one number, told apart by whether FirstGlass is shown.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [1] = [Solve(cartSolvingManager)],
        [2] = [Solve("Start Solving Clue VIewed", starSolvingManager)],
        [3] = [Solve("Drawer Keys Solving Clue VIewed", keySolvingManager)],
        [4] = [Solve("Animal Head Solving Clue VIewed", animaHeadSwapSolvingManager)],
        [5] = [Keep("Drawer Solving Clue VIewed") + Solve(cupBoardSolvingManager)],
        [6] = [Solve("Locker Solving Clue VIewed", lockerSolvingManager)],
        [7] = [(FirstGlass.ShownInScene, Solve(solutionSolvingManager)), Solve(OtherSolutionSolvingManager)],
    };

    protected override HintRules CustomHints => new()
    {
        [13] = [PointAt(hiddenGameBtn)],
        [91] = [PointAt(puzzleBtn)],
        [142] = [(FirstGlass.ShownInScene, PointAt(FirstGlass)), PointAt(SecondGlass)],
    };

    /// <summary>
    /// Holds only between two clues: After(1, 16) pops up clue 16 once 1 is done, and drops out as
    /// soon as 16 is done too.
    /// </summary>
    HintRule After(int before, int clue) => (Done(before) & !Done(clue), PopUp(clue));
}
