/*
 * Decides which clue comes up when the next in line can't be done yet. The overridden tables give
 * LevelHints a list of rules for a number, with conditions drawn from the clues done and from
 * whether the books, clock or globe are locked. Each table is built anew when it is read; kept in
 * a field, its conditions would freeze. The rule lists at the end are spread into several tables,
 * so a change to one reaches all that use it.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

/// <summary>Where the hints of "Twelve Notes" leave the order of their clues: nearly everything in the school waits for another room.</summary>
public sealed class HintManager_401 : LevelHints
{
    /// <summary>
    /// Clue numbers, not rooms. BackToHall and BackToLibrary also occur as the current clue in
    /// BGHints, where further rules lead on from them.
    /// </summary>
    const int ToLibrary = 56, BackToHall = 58, ToStudy = 59, BackToLibrary = 80, ToMusicRoom = 81, BackToStudy = 114;

    public required ClockSolvingManager clockSolvingManager;
    public required BookSwap bookSwap;
    public required GlobeSolving GlobeSolving;
    public required BaseNumberSolving DrawSolving;
    /// <summary>
    /// Clock, books and globe each come twice: the puzzle above tells whether it is locked or won,
    /// the SolvingManager here goes to Solve.
    /// </summary>
    public required SolvingManager Clockmanager, WheelSolvingManager, BookSwopmanager, GlobeSolvingmanager;
    public required SolvingManager GearSolvingManager, PieanoSolving, SystemSolving;

    // Before its clue is seen, and again when it is won.
    bool BooksLocked => bookSwap.IsLocked | bookSwap.IsWin;
    bool ClockLocked => clockSolvingManager.IsLocked | clockSolvingManager.IsWin;
    bool GlobeLocked => GlobeSolving.IsLocked | GlobeSolving.IsWin;

    public void ChangeHint(int id) => SelectClue(id);
    public void FreeHintShow(int i) => BaseLevelManager.SolvingHintPanelManager.Alive()?.ShowSolvingHints(i);

    /// <summary>
    /// 74 heads two groups, and only the second names a Next. Next is one past the last member, but
    /// 112 names 113, as 111 + 1 would be the group's own number.
    /// </summary>
    protected override ClueGroup[] Groups =>
    [
        new(15, [18, 20], Closes: true),
        new(23, [24, 25, 26, 27, 28]),
        new(30, [32]) { Next = 33 },
        new(43, [45]) { Next = 46 },
        new(49, [50, 51], Closes: true),
        new(60, [61, 62], Closes: true),
        new(74, [75, 76]),
        new(74, [78]) { Next = 79 },
        new(83, [84, 85, 86, 88]),
        new(89, [90, 91, 92, 93, 94]),
        new(99, [98]),
        new(102, [103, 104]),
        new(108, [109, 110]),
        new(112, [111]) { Next = 113 },
    ];

    /// <summary>
    /// With 47 current, BooksLocked true and 48 undone, list 1 pops up 58. In that list's last rule
    /// &amp; binds before |, so the way to the study needs 88 undone, or 33 done and 113 undone. In
    /// list 2 the rule that names BackToLibrary twice keeps that clue while 88 is done and 30
    /// isn't; it must stay ahead of the rule that leads to the music room.
    /// </summary>
    protected override HintRules BGHints => new()
    {
        [0] =
        [
            MendFootlight,
            Leave(15, !Done(39), ToLibrary),
            Leave(21, !BooksLocked & !Done(48), ToLibrary),
            Leave(23, !Done(49), ToLibrary),
            Leave(30, !Done(34), 34), Leave(30, !Done(88), ToLibrary),
        ],
        [1] =
        [
            MendFootlight,
            Leave(52, !Done(18), BackToHall),
            Leave(47, BooksLocked & !Done(48), BackToHall),
            Leave(BackToHall, Done(6) & !Done(8), 8), Leave(BackToHall, Done(0) & !Done(11), 11), Leave(BackToHall, Done(23) & !Done(34), 34),
            Leave(BackToHall, Done(0, 2, 4, 6, 11, 12, 15, 21, 23) & (!Done(88) | Done(33) & !Done(113)), ToStudy),
        ],
        [2] =
        [
            MendFootlight,
            Leave(67, !Done(21), BackToLibrary),
            Leave(70, !Done(36, 23), BackToLibrary), Leave(70, !Done(34), 34), Leave(70, !Done(82), ToMusicRoom),
            Leave(74, Done(0) & !Done(11), 11), Leave(74, !Done(12), BackToLibrary),
            Leave(BackToLibrary, Done(6) & !Done(8), 8), Leave(BackToLibrary, Done(88) & !Done(30), BackToLibrary),
            Leave(BackToLibrary, Done(0, 2, 4, 6, 8, 12, 15, 21, 23, 35, 36, 38, 40, 43, 47, 49) & !Done(30, 113), ToMusicRoom),
        ],
        [3] =
        [
            (Done(6) & !Done(8), PopUp(8)), (Done(23) & !Done(34), PopUp(34)),
            Leave(83, !Done(4, 15, 63), BackToStudy),
            Leave(89, !Done(2, 35, 40, 62), BackToStudy),
            Leave(102, !Done(74, 34, 33), BackToStudy),
            Leave(106, !Done(69), BackToStudy),
            Leave(137, !Done(43), BackToStudy),
        ],
    };

    /// <summary>
    /// [102] spells out the chain of OttosNotes, with Show for 103 to 105 where that has Via(102,
    /// 105); change both together.
    /// </summary>
    protected override HintRules ZoomShotHints => new()
    {
        [21] = [Via(47, 48), Show(22)],
        [23] =
        [
            Show(24), SeeMouse, Via(47, 48), Via(49, 50), Show(25), Via(49, 51), Show(26), Show(27), Via(6, 7), Via(8, 10), Show(28), Show(29),
        ],
        [47] = [(!BooksLocked, Base), (Done(21), Nothing), Redirect(21)],
        [67] = [SeeMouse, Via(47, 48), Via(21), Show(68), Show(69)],
        [74] = [UseHeld(18, 75), UseHeld(9, 76), .. BothGears],
        [82] = [Via(36, 37), .. Stamps, Via(70)],
        [83] =
        [
            UseHeld(3, 84), UseHeld(7, 85), UseHeld(17, 86), Via(4, 5), Via(38, 39), Via(15, 20), Via(60, 61), Via(63, 66),
            (Done(88) & !Done(32), Redirect(30)),
        ],
        [89] = [UseHeld(12, 90), UseHeld(16, 91), UseHeld(6, 92), UseHeld(21, 93), .. Toys],
        [102] = [.. BothGears, Via(74, 79), Show(103), .. Fittings, Via(30, 33), Show(104), Show(105)],
        [106] = [SeeMouse, Via(47, 48), Via(21), Via(67, 69)],
        [108] = [.. OttosNotes, Show(109), .. PianoKey, Show(110), Via(21), Via(67), Via(106)],
        [112] = [.. OttosNotes, .. PianoKey, Via(108, 111), Show(113)],
    };

    protected override HintRules InnerPanelHints => new()
    {
        [34] = [Via(36, 37), Via(38, 39), Via(15, 18), Via(52, 55), Via(57), Via(82), Via(70, 73)],
    };

    /// <summary>
    /// Order decides in [0]: with the clock locked and 13, 0 and 11 undone, both conditions hold
    /// and the redirect to 0 stands first. Once 0 is done, only the pop-up of 11 is left.
    /// </summary>
    protected override HintRules NextSolving => new()
    {
        [0] = [(ClockLocked & !Done(13) & !Done(0), Redirect(0)), (ClockLocked & !Done(13) & !Done(11), PopUp(11)), Itself],
        [1] = [.. NumberLock(DrawSolving), .. Fittings, Via(83), Nothing], // 83: the level was left before the table had opened.
        [3] = [(!BooksLocked, Itself), Via(21), Nothing],
        [5] = [(!GlobeLocked | Done(72), Itself), Via(82), .. Stamps, Itself],
    };

    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve(Clockmanager)],
        [1] = [Solve(DrawSolving)],
        [2] = [Solve(WheelSolvingManager)],
        [3] = [Solve(BookSwopmanager)],
        [4] = [HelpPage("clue-lens")],
        [5] = [Solve(GlobeSolvingmanager)],
        [6] = [Solve(GearSolvingManager)],
        [7] = [HelpPage("clue-panel")],
        [8] = [Solve(PieanoSolving)],
        [9] = [HelpPage("clue-signs")],
        [10] = [Solve(SystemSolving)],
    };

    HintRule MendFootlight => (Done(89, 43) & !Done(137), PopUp(137));
    /// <summary>
    /// BooksLocked is true again after the win, so 48 must be undone as well.
    /// </summary>
    HintRule SeeMouse => (BooksLocked & !Done(48), Redirect(21));

    // All that must be done to have these things, in order.
    HintRule[] Stamps => [SeeMouse, Via(47, 48), Via(49), Via(6), Via(8), Via(23, 29), Show(34)];
    /// <summary>
    /// Contains Stamps, and with it SeeMouse, and is itself part of OttosNotes: a step added to
    /// Stamps turns up in all their lists.
    /// </summary>
    HintRule[] BothGears => [Via(0, 1), Show(11), Via(12, 14), Via(82), .. Stamps, Via(70, 73)];
    HintRule[] Fittings => [Via(4, 5), Via(38, 39), Via(15, 20), Via(52, 55), Via(57), Via(60, 61), Via(63, 66), Via(83, 88)];
    /// <summary>
    /// BGHints tests 2, 35, 40 and 62 before clue 89, so a toy added here belongs there too.
    /// </summary>
    HintRule[] Toys => [Via(2, 3), Via(35), Via(40, 42), Via(60, 62)];
    HintRule[] OttosNotes => [.. BothGears, Via(74, 79), .. Fittings, Via(30, 33), Via(102, 105)];
    HintRule[] PianoKey => [Via(96, 98), Via(43, 46), .. Toys, Via(89, 95), Via(137, 139), Via(99, 101)];

    /// <summary>Shows another clue in place of the one whose turn it is, while that one can't be done.</summary>
    HintRule Leave(int current, bool blocked, int instead) => (Current == current & blocked, PopUp(instead));
}
