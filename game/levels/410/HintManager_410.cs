/*
 * Holds the tables by which this level's hints depart from the plain clue order. Each table maps a
 * number, or several that share one entry, to a list of rules; the rules name clues to go through,
 * items to use, things to point at or puzzles to solve. Routes needed in several entries are kept
 * once, in Hats and Hall. Clue numbers and saved names tie these tables to LevelManager_410, so
 * the two must change together.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_410;

/// <summary>Where the hints of "Six Pieces of a Face" leave the order of their clues.</summary>
public sealed class HintManager_410 : LevelHints
{
    public required NumberLock Numberrsolvinggg;
    public required SolvingManager Clocksolviing, Butterflyolviing, swaapsolviing, Colorsolviing, woodensolviing, Knifesolviing, Rotatefinalsolviing, Imagesolviing;
    public required SceneObject PuzzleOpeningButton, HiddenOpeningButton;

    /// <summary>
    /// Group 84 is not marked Closes; LevelManager_410 closes that clue itself once both eyepieces
    /// are in.
    /// </summary>
    protected override ClueGroup[] Groups =>
    [
        new(0, [1, 2], Closes: true),
        new(3, [5, 6], Closes: true),
        new(7, [8, 9]),
        new(22, [24, 25], Closes: true),
        new(34, [35, 36, 37], Closes: true),
        new(41, [43, 44], Closes: true),
        new(49, [54, 55], Closes: true),
        new(60, [63, 64, 65, 66, 67]),
        new(70, [71, 72, 73], Closes: true),
        new(75, [78, 79, 80], Closes: true),
        new(81, [86, 96], Closes: true),
        new(84, [93, 94]),
        new(87, [91, 92], Closes: true),
        new(103, [105, 106], Closes: true),
        new(107, [110, 111, 112], Closes: true),
        new(114, [119, 120, 121, 122, 123, 124]),
    ];

    protected override HintRules Reached => new() { [52] = [(Done(52), Select(49))] };

    /// <summary>
    /// Entry 41 gives Base until clue 44 is done, and again once 48 is. Between the two it
    /// redirects to 45, the clue that LevelManager_410 selects when the clock is solved.
    /// </summary>
    protected override HintRules ZoomShotHints => new()
    {
        [7] = [Use(3, 8), Use(2, 9), Hats, Show(10)],
        [41] = [(!Done(44) | Done(48), Base), Redirect(45)],
        [49] = [Show(50), Use(14, 51), Use(12, 52), Via(34, 35, 36, 37), Via(38, 40), Via(41, 44), Via(45, 48)],
        [60] =
        [
            (!Done(61, 62), Base), Use(25, 63), Use(24, 64), Use(22, 65), Use(21, 66), Use(16, 67),
            Via(49, 54), Via(56, 57), Via(75, 79, 80), Via(70, 71), Via(87, 91, 92),
        ],
        [74] = [Via(70, 72, 73), Via(75, 78), Via(81, 85)],
        [84] = [Use(19, 93), Use(20, 94), Via(70, 72), Via(75, 78)],
        [114] =
        [
            (!Done(115, 116, 117, 118), Base), Use(31, 119), Use(28, 120), Use(30, 121), Use(29, 122), Use(33, 123), Use(23, 124),
            Via(103, 105, 106), Via(100, 102), Via(107, 110, 111), Via(34, 37), Via(70, 73, 72), Via(74), Via(75, 78), Via(81, 86, 96),
        ],
    };

    /// <summary>
    /// Entries 23 and 32 both begin with the route through the hall; 32 then goes on through
    /// further clues.
    /// </summary>
    protected override HintRules NextInventory => new()
    {
        [17] = [Via(0, 2)],
        [23] = [.. Hall],
        [32] = [.. Hall, Via(22, 24, 25), Via(26, 27), Via(28, 30)],
        [39] = [Via(34, 35, 36)],
        [[44, 83]] = [Via(34, 37)],
        [61] = [Via(34, 35, 36, 37), Via(38, 40), Via(41, 44), Via(45, 48), Via(49, 55)],
        [82] = [Via(70, 73)],
        [89] = [Via(70, 71)],
        [102] = [Via(70, 71)],
        [116] = [Via(113)],
        [118] = [Via(100, 102), Via(107, 112)],
    };

    protected override HintRules NextInventoryInPanel => new() { [13] = [Hats, Via(7, 10)] };

    /// <summary>
    /// The keys count the puzzles as SolvingHints does. Puzzle 5 is woodensolviing, whose canvas
    /// LevelManager_410 opens once clue 74 is done, hence the Via before Itself.
    /// </summary>
    protected override HintRules NextSolving => new()
    {
        [0] = [Via(0, 1), Hats, Via(7, 10), Via(11, 13), .. Lock(Numberrsolvinggg)],
        [1] = [Via(34, 37), Via(41, 44), Itself],
        [5] = [Via(74), Itself],
        [[2, 3, 4, 6, 7, 8]] = [Itself],
    };

    /// <summary>
    /// The strings are the names of the saved steps in LevelManager_410.Helps, which show the side
    /// hints; a name spelt differently here would not reach its step.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [0] = [Keep("Numberrsolvinggg") + Solve(Numberrsolvinggg)],
        [1] = [Solve("Clocksolvinggg", Clocksolviing)],
        [2] = [Solve("Buttersolvinggg", Butterflyolviing)],
        [3] = [Solve("swapsolvinggg", swaapsolviing)],
        [4] = [Solve("Colorsolvinggg", Colorsolviing)],
        [5] = [Solve("woodensolvinggg", woodensolviing)],
        [6] = [Solve("Knifesolvinggg", Knifesolviing)],
        [7] = [Solve("Rotatesolvinggg", Rotatefinalsolviing)],
        [8] = [Solve("Imagesolvinggg", Imagesolviing)],
    };

    /// <summary>
    /// The steps Bg2_puzzle1open and Bg4_hidden complete these two clues.
    /// </summary>
    protected override HintRules CustomHints => new() { [57] = [PointAt(PuzzleOpeningButton)], [113] = [PointAt(HiddenOpeningButton)] };

    HintRule Hats => Via(3, 5, 6);

    /// <summary>What the hall asks of a visitor before it opens its chest.</summary>
    HintRule[] Hall => [Via(0, 1, 2), Hats, Via(7, 10), Via(11, 13), Via(14, 18), Via(19, 21)];
}
