/*
 * Holds the level's hint routes as tables of rules under clue, view or puzzle numbers, which
 * LevelHints takes through the overridden properties. A rule may carry a condition on clues done
 * or viewed. Each read of a property builds its table anew, so the conditions reflect the state at
 * that moment; a table kept in a field would freeze them.
 */
using Zeza.Engine;
using Zeza_Common.Zeza_Level_399;

namespace Zeza_Common.Zeza_Level_;

/// <summary>Where the hints of "The Ferry That Turns Back" leave the order of their clues.</summary>
public sealed class HintManager_399 : LevelHints
{
    public required LevelManager_399 Level;
    public required SceneObject PuzzleBTn, Puzzle1Btn, HGBtn;
    public required SolvingManager AlienSolving, AnimalSolving, ForthBGsol, ComputerSolving;
    public required BaseNumberSolving Solving1, Solving2;

    /// <summary>
    /// A first number may open several groups, as 6 and 43 do. Groups 84 and 111 have matching
    /// entries in ZoomShotHints, so change them together.
    /// </summary>
    protected override ClueGroup[] Groups =>
    [
        new(0, [1, 2, 3], Closes: true),
        new(6, [7, 8]),
        new(6, [11, 12], Closes: true),
        new(29, [32, 33], Closes: true),
        new(34, [37, 38], Closes: true),
        new(43, [45]) { Next = 46 },
        new(43, [46, 47], Closes: true),
        new(80, [82, 83], Closes: true),
        new(84, [85, 86, 87, 88, 89, 90, 91, 92]),
        new(96, [97, 98], Closes: true),
        new(104, [106]) { Next = 107 },
        new(111, [112, 113, 114, 115]),
    ];

    /// <summary>
    /// The last two rules under 0 both need clue 24, which DeckClear in the level script completes
    /// after 20 and 26. Clue 93 decides between them: 27 while it is open, 28 once it is done.
    /// </summary>
    protected override HintRules BGHints => new()
    {
        [0] =
        [
            .. While(WheelIsLeft, [Via(120), Via(16, 20), Via(4, 5), Via(21, 22), Base]),
            (Done(24, 15) & !Done(93), Redirect(27)),
            (Done(93, 24), Redirect(28)),
        ],
        [1] = [(Done(93), Redirect(63))],
        [2] = [(Done(72, 73) & !Done(46, 42, 37), Redirect(95))],
    };

    /// <summary>
    /// Under 84, the Use rules cover clues 85 to 92 one by one. The Via rules after them gather the
    /// routes that NextInventory gives for those clues, without repeats: Via(80, 82) of 86 and
    /// Via(80, 83) of 88 become Via(80, 82, 83). A route changed in one table must be changed in
    /// the other.
    /// </summary>
    protected override HintRules ZoomShotHints => new()
    {
        [6] = [.. While(WheelIsLeft, [Via(120), Via(16, 20), Via(21, 22)])],
        [84] =
        [
            Use(24, 85), Use(26, 86), Use(17, 87), Use(27, 88), Use(33, 89), Use(25, 90), Use(18, 91), Use(29, 92),
            Via(64, 66), Via(67, 69), Via(74, 76), Via(29, 33), Via(34, 37), Via(80, 82, 83),
            Timetable, Via(43, 46), Via(34, 38), Via(77, 79), Via(67, 72), Via(73),
        ],
        [111] = [Use(23, 112), Use(28, 113), Use(30, 114), Via(104, 107), Via(96, 97), Via(99, 101), Via(108, 110)],
    };

    protected override HintRules NextInventory => new()
    {
        [7] = [Via(0, 2)],
        [8] = [Via(0, 3)],
        [14] = [Via(0, 1)],
        [15] = [Via(0, 2, 3), Via(6, 11)],
        [22] = [Via(4, 5)],
        [23] = [Via(0, 2, 3), Via(6, 12)],
        [40] = [Via(29, 32)],
        [54] = [Via(48, 52)],
        [61] = [Timetable, Via(43, 47), Via(48, 52), Via(53, 59)],
        [68] = [Via(64, 66)],
        [85] = [Via(64, 66), Via(67, 69), Via(74, 76)],
        [86] = [Via(29, 33), Via(34, 37), Via(80, 82)],
        [87] = [Via(64, 66), Via(67, 69)],
        [88] = [Via(29, 33), Via(34, 37), Via(80, 83)],
        [90] = [Timetable, Via(43, 46), Via(29, 33), Via(34, 38), Via(77, 79)],
        [91] = [Via(64, 66), Via(67, 72)],
        [92] = [Via(73)],
        [100] = [Via(96, 97)],
        [112] = [Via(104, 107)],
        [113] = [Via(96, 97), Via(99, 101), Via(108, 110)],
        [118] = [Timetable, Via(43, 47)],
        [119] = [Via(29, 33)],
    };

    protected override HintRules NextInventoryInPanel => new() { [78] = [Via(29, 33), Via(34, 38)] };

    /// <summary>
    /// The first entry serves three puzzles at once. Numbers 2 to 7 are the same as in
    /// SolvingHints.
    /// </summary>
    protected override HintRules NextSolving => new()
    {
        [[2, 3, 4]] = [Itself],
        [5] = [Via(120), Itself],
        [6] = [.. NumberLock(Solving1), Redirect(39)],
        [7] = [.. NumberLock(Solving2), Via(96, 98), Via(102, 103), Itself],
    };

    /// <summary>
    /// The names are spelt like the saved steps in LevelManager_399 that show these puzzles' side
    /// hints, so ZumraSolving goes with AlienSolving.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [2] = [Solve("ZumraSolving", AlienSolving)],
        [3] = [Solve("AnimalSolving", AnimalSolving)],
        [4] = [Solve("ForthBGsol", ForthBGsol)],
        [5] = [Solve("ComputerSolving", ComputerSolving)],
        [6] = [Solve(Solving1)],
        [7] = [Solve(Solving2)],
    };

    protected override HintRules CustomHints => new() { [93] = [PointAt(PuzzleBTn)], [107] = [PointAt(HGBtn)], [121] = [PointAt(Puzzle1Btn)] };

    /// <summary>The crank is taken out of the capstan, and the valve wheel still lies in it.</summary>
    bool WheelIsLeft => Done(11) & !Done(12);

    /// <summary>
    /// Stops applying once the clues of the level's Solving1 are viewed.
    /// </summary>
    HintRule Timetable => (!Level.Solving1.IsAllCluesViewed, Redirect(39));

    /// <summary>
    /// Adds the condition to each rule's own instead of dropping rules: when it fails, the list
    /// keeps its length and order, but none of its rules hold.
    /// </summary>
    static IEnumerable<HintRule> While(bool holds, HintRule[] rules) => rules.Select(rule => rule with { Holds = holds & rule.Holds });
}
