using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

/// <summary>Where the hints of "Twelve Notes" leave the order of their clues: nearly everything in the school waits for another room.</summary>
public sealed class HintManager_401 : LevelHints
{
    const int ToLibrary = 56, BackToHall = 58, ToStudy = 59, BackToLibrary = 80, ToMusicRoom = 81, BackToStudy = 114;

    public required ClockSolvingManager clockSolvingManager;
    public required BookSwap bookSwap;
    public required GlobeSolving GlobeSolving;
    public required BaseNumberSolving DrawSolving;
    public required SolvingManager Clockmanager, WheelSolvingManager, BookSwopmanager, GlobeSolvingmanager;
    public required SolvingManager GearSolvingManager, PieanoSolving, SystemSolving;

    // Before its clue is seen, and again when it is won.
    bool BooksLocked => bookSwap.IsLocked | bookSwap.IsWin;
    bool ClockLocked => clockSolvingManager.IsLocked | clockSolvingManager.IsWin;
    bool GlobeLocked => GlobeSolving.IsLocked | GlobeSolving.IsWin;

    public void ChangeHint(int id) => SelectClue(id);
    public void FreeHintShow(int i) => BaseLevelManager.SolvingHintPanelManager.Alive()?.ShowSolvingHints(i);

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

    protected override HintRules ZoomShotHints => new()
    {
        [21] = [Get(48, 47), Here(22)],
        [23] =
        [
            Here(24), SeeMouse, Get(48, 47), Get(50, 49), Here(25), Get(51, 49), Here(26), Here(27), Get(7, 6), Get(10, 8), Here(28), Here(29),
        ],
        [47] = [(!BooksLocked, Base), (Done(21), Nothing), Redirect(21)],
        [67] = [SeeMouse, Get(48, 47), Get(21), Here(68), Here(69)],
        [74] = [Use(18, 75), Use(9, 76), .. BothGears],
        [82] = [Get(37, 36), .. Stamps, Get(70)],
        [83] =
        [
            Use(3, 84), Use(7, 85), Use(17, 86), Get(5, 4), Get(39, 38), Get(20, 15), Get(61, 60), Get(66, 63),
            (Done(88) & !Done(32), Redirect(30)),
        ],
        [89] = [Use(12, 90), Use(16, 91), Use(6, 92), Use(21, 93), .. Toys],
        [102] = [.. BothGears, Get(79, 74), Here(103), .. Fittings, Get(33, 30), Here(104), Here(105)],
        [106] = [SeeMouse, Get(48, 47), Get(21), Get(69, 67)],
        [108] = [.. OttosNotes, Here(109), .. PianoKey, Here(110), Get(21), Get(67), Get(106)],
        [112] = [.. OttosNotes, .. PianoKey, Get(111, 108), Here(113)],
    };

    protected override HintRules InnerPanelHints => new()
    {
        [34] = [Get(37, 36), Get(39, 38), Get(18, 15), Get(55, 52), Get(57), Get(82), Get(73, 70)],
    };

    protected override HintRules NextSolving => new()
    {
        [0] = [(ClockLocked & !Done(13) & !Done(0), Redirect(0)), (ClockLocked & !Done(13) & !Done(11), PopUp(11)), Itself],
        [1] = [.. NumberLock(DrawSolving), .. Fittings, Get(83), Nothing], // 83: the level was left before the table had opened.
        [3] = [(!BooksLocked, Itself), Get(21), Nothing],
        [5] = [(!GlobeLocked | Done(72), Itself), Get(82), .. Stamps, Itself],
    };

    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve(Clockmanager)],
        [1] = [Solve(DrawSolving, picture: 1)],
        [2] = [Solve(WheelSolvingManager)],
        [3] = [Solve(BookSwopmanager)],
        [4] = [HelpPicture(5)],
        [5] = [Solve(GlobeSolvingmanager)],
        [6] = [Solve(GearSolvingManager)],
        [7] = [HelpPicture(9)],
        [8] = [Solve(PieanoSolving)],
        [9] = [HelpPicture(12)],
        [10] = [Solve(SystemSolving)],
    };

    HintRule MendFootlight => (Done(89, 43) & !Done(137), PopUp(137));
    HintRule SeeMouse => (BooksLocked & !Done(48), Redirect(21));

    // All that must be done to have these things, in order.
    HintRule[] Stamps => [SeeMouse, Get(48, 47), Get(49), Get(6), Get(8), Get(29, 23), Here(34)];
    HintRule[] BothGears => [Get(1, 0), Here(11), Get(14, 12), Get(82), .. Stamps, Get(73, 70)];
    HintRule[] Fittings => [Get(5, 4), Get(39, 38), Get(20, 15), Get(55, 52), Get(57), Get(61, 60), Get(66, 63), Get(88, 83)];
    HintRule[] Toys => [Get(3, 2), Get(35), Get(42, 40), Get(62, 60)];
    HintRule[] OttosNotes => [.. BothGears, Get(79, 74), .. Fittings, Get(33, 30), Get(105, 102)];
    HintRule[] PianoKey => [Get(98, 96), Get(46, 43), .. Toys, Get(95, 89), Get(139, 137), Get(101, 99)];

    /// <summary>Shows another clue in place of the one whose turn it is, while that one can't be done.</summary>
    HintRule Leave(int current, bool blocked, int instead) => (Current == current & blocked, PopUp(instead));

    /// <summary>Until a clue is done, leads to it or to the view that holds it, wherever that lies.</summary>
    HintRule Get(int clue, int? view = null) => (!Done(clue), Redirect(view ?? clue));

    HintRule Here(int clue) => (!Done(clue), PopUp(clue));
    HintRule Use(int item, int clue) => (Has(item) & !Done(clue), PopUp(clue));
}
