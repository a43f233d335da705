/*
 * Gives the level's hint tables to LevelHints: which clues belong together, and what to point at
 * in each background, close-up and puzzle. The keys are view or puzzle numbers, and each list
 * holds its rules in order, with the general ones such as Via and Nothing behind the particular
 * ones. Clue numbers tie the tables to each other and to the steps of LevelManager_411, so a
 * renumbered clue has to change in all of them.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_411;

/// <summary>Where the hints of "The Boy Who Remembers" leave the order of their clues.</summary>
public sealed class HintManager_411 : LevelHints
{
    /// <summary>
    /// These number the things to be held, not clues: in UseHeld(Bread, 81) the 12 is the bread,
    /// while Show(12) speaks of clue 12.
    /// </summary>
    const int StarLily = 0, Sunflower = 1, Feathers = 2, Bread = 12, Egg = 13, Milk = 15, Orange = 16, Spoon = 17, Honey = 18;

    public required SolvingManager GlodenFlowerSolving, FireBirdFix, BallSolving, PieceSolving, SteelSolving;
    public required BaseNumberSolving BG3_NumSolving;

    /// <summary>Lets a clue count as that of the open view, for the scene to call.</summary>
    public void Changehint(int id) => SelectClue(id);

    /// <summary>
    /// Each Next here returns in LevelManager_411 as the next of a SelectClue: 25 goes on to 26, 38
    /// to 41, 43 to 48 and 59 to 62. Change both together.
    /// </summary>
    protected override ClueGroup[] Groups =>
    [
        new(9, [10, 11, 12, 13, 14, 15, 16, 17], Closes: true) { Needs = [13, 14, 15, 16, 17] },
        new(18, [19, 20, 21, 22, 23]),
        new(25, [24]) { Next = 26 },
        new(38, [40]) { Next = 41 },
        new(43, [47]) { Next = 48 },
        new(56, [57]),
        new(59, [61]) { Next = 62 },
        new(59, [62, 63], Closes: true),
        new(64, [66, 67, 68], Closes: true),
        new(70, [76, 77, 78], Closes: true),
        new(79, [80, 81, 82, 83, 84, 85, 90, 91, 92], Closes: true) { Needs = [90, 91, 92] },
    ];

    // The way to the case's clue leads back through the arch.
    protected override HintRules BGHints => new() { [2] = [(Current == 59 && !Done(56), PopUp(93))] };

    // The bees and the sun are only looked at.
    protected override HintRules ZoomShotHints => new()
    {
        [8] = [Via(3), Via(9), Nothing],
        [9] = [UseHeld(Sunflower, 10), UseHeld(StarLily, 11), Via(3), Via(8), Show(12), Show(13), Show(14), Show(15), Show(16), Show(17)],
        [18] = [.. Enumerable.Range(19, 5).Select(place => UseHeld(Feathers, place)), Via(3), Via(8), Via(9), Show(24)],
        [56] = [Show(57), Via(32), Via(34), Via(36), Via(38), Via(42), Via(43), Via(49), Via(59)],
        [69] = [Via(64, 66, 67), Via(70), Nothing],
        [79] =
        [
            UseHeld(Egg, 80), UseHeld(Bread, 81), UseHeld(Honey, 82), UseHeld(Milk, 83), UseHeld(Orange, 84), UseHeld(Spoon, 85),
            Via(64, 68), Via(56, 57), Via(59, 62, 63), Via(64, 66, 67), Via(69), Via(70, 76, 77, 78),
        ],
    };

    /// <summary>
    /// Puzzle 6 points at itself only under the condition that clue 69 is done; the redirect to 69
    /// stands behind it for the other case.
    /// </summary>
    protected override HintRules NextSolving => new()
    {
        [[0, 1, 2, 3, 4]] = [Itself],
        [5] = [.. NumberLock(BG3_NumSolving), Via(56), Nothing],
        [6] = [(Done(69), Itself), Redirect(69)],
    };

    protected override HintRules SolvingHints => new()
    {
        [0] = [HelpPage("clue-drawer")],
        [1] = [Solve(GlodenFlowerSolving)],
        [2] = [Solve(FireBirdFix)],
        [3] = [Solve(BallSolving)],
        [4] = [Solve(PieceSolving)],
        [5] = [Solve(BG3_NumSolving)],
        [6] = [Solve(SteelSolving)],
    };
}
