/*
 * Tells where a hint leads in the cellar, the corridor and the laboratory. The base class reads
 * the overridden tables, which hold ordered lists of rules under the number of a room, a clue or a
 * solving. The conditions are plain bools, worked out from finished clues and held items while a
 * table is being built. As each table is a property that builds itself anew when read, a stored
 * copy would go stale as soon as the player does something.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_396;

/// <summary>The hints of "Please Hurry".</summary>
public sealed class HintManager_396 : LevelHints
{
    /// <summary>
    /// These are item numbers, for Has and UseHeld. Clues are counted apart from them: the 17 in
    /// Show(16, 17) below is a clue, not the beans.
    /// </summary>
    const int TinKey = 14, Beans = 17;

    /// <summary>Opens the red machine.</summary>
    public required SceneObject PuzzleButton;
    public required SolvingManager SymbolSolvingManager;
    public required SolvingManager DiffNumberSolvingManager;
    public required DiffNumberSolving DiffNumberSolvingCustomManager;

    /// <summary>Draws the eye to a clue.</summary>
    public required SceneObject Glow;

    // The tall tin (56) and the round one (59) are found, and there is a key for them; or they are open and the beans still in them.
    bool TallTin => Done(48) & Has(TinKey) & !Done(58) | Done(57) & !Done(58);
    /// <summary>
    /// The &amp; binds before the |, so there are two cases. With 49 done and the key held the
    /// first is true; once 60 is done the second keeps it true without the key, until 61 ends both.
    /// </summary>
    bool RoundTin => Done(49) & Has(TinKey) & !Done(61) | Done(60) & !Done(61);

    /// <summary>
    /// One of the six clues is enough to begin this, and 21 ends it. The cellar answers it with
    /// PopUp(19), the corridor with PointAtExtra(0).
    /// </summary>
    bool SugarNext => AnyDone(48, 49, 50, 51, 53, 63) & !Done(21);

    protected override ClueGroup[] Groups =>
    [
        new(7, [8, 9], Closes: true),
        new(22, [24]),
        new(35, [36, 37, 38]),
        new(39, [41, 42], Closes: true),
        new(47, [48, 49, 50, 51], Closes: true),
        new(52, [53, 54, 55], Closes: true),
        new(66, [67, 68]),
        new(69, [71, 72, 73, 74, 75]),
    ];

    /// <summary>
    /// Keyed by room. The row that ends in 70, the sweet cup, closes each room's list, behind all
    /// that has to come before it.
    /// </summary>
    protected override HintRules BGHints => new()
    {
        [0] =
        [
            (TallTin, PopUp(56)),
            (RoundTin, PopUp(59)),
            Show(0, 2),
            Show(3, 6),
            Show(7, 8, 9),
            Show(10, 12),
            Show(13, 15),
            Show(16, 17),
            Show(18, 30),
            Show(22, 27),
            (SugarNext, PopUp(19)),
            Show(18, 70),
        ],
        [1] =
        [
            (Done(4, 2) & !Done(12), PopUp(10)),
            (TallTin, PopUp(56)),
            (RoundTin, PopUp(59)),
            (!Done(6), PointAtExtra(0)),
            Show(28, 30),
            (!Done(27), PointAtExtra(0)),
            Show(31),
            Show(32, 34),
            Show(35, 38),
            Show(39, 41, 42),
            (!Done(8), PointAtExtra(0)),
            (!Done(45), PopUp(45) + ShineAt(45, Glow, 2)),
            Show(43, 44),
            (SugarNext, PointAtExtra(0)),
            Show(46, 70),
        ],
        [2] =
        [
            Show(47, 48, 49, 50, 51),
            Show(52, 54, 55),
            Show(56, 58),
            Show(59, 61),
            (!Done(41, 42), PointAtExtra(1)),
            Show(62, 63),
            Show(66, 68),
            Show(69, 75),
            (!Done(21), PointAtExtra(1)),
            Show(62, 70),
        ],
    };

    /// <summary>
    /// Keyed by the clue whose close-up is open. In 66 held beans go to 67 and 68 first, and the
    /// rows for the tins and for 47 stand behind that. In 69 the clues 71 and 72 wait until both 63
    /// and 68 are done.
    /// </summary>
    protected override HintRules ZoomShotHints => new()
    {
        [35] =
        [
            (!Done(36), Ask(ShowAutoCustomRedirectHint, 36)),
            (!Done(37), PointAt(PuzzleButton)),
            Show(38),
            (!Done(8), Ask(ShowAutoCustomRedirectHint, 45)),
            (!Done(45), Redirect(45) + ShineAt(45, Glow, 2)),
            Via(43, 44),
        ],
        [62] = [Via(39, 42), Show(63), (!Done(70), Ask(ZoomShotHintTypeInventory, 70))],
        [66] =
        [
            Via(39, 42),
            Via(62, 63),
            UseHeld(Beans, 67),
            UseHeld(Beans, 68),
            (Has(Beans), Base),
            (TallTin, PopUp(56)),
            (RoundTin, PopUp(59)),
            Via(47, 48, 49, 50, 51),
            (!Done(67, 68), Base),
            CloseButton,
        ],
        [69] =
        [
            (Done(63, 68) & !Done(71), PopUp(71)),
            (Done(63, 68) & !Done(72), PopUp(72)),
            Via(39, 41, 42),
            Via(62, 63),
            (TallTin, PopUp(56)),
            (RoundTin, PopUp(59)),
            Via(47, 48, 49, 50, 51),
            Via(66, 68),
            (Done(54) & !Done(73), PopUp(73)),
            Via(52, 54),
            (Done(41) & !Done(74), PopUp(74)),
            (Done(55) & !Done(75), PopUp(75)),
            Via(52, 55),
            CloseButton,
        ],
    };

    protected override HintRules InnerPanelHints => new()
    {
        [56] = [(!Done(57), Ask(InnerPanelHintTypeInventory, 57)), PopUp(58)],
        [59] = [(!Done(60), Ask(InnerPanelHintTypeInventory, 60)), PopUp(61)],
    };

    protected override HintRules NextZoomShot => new()
    {
        [27] = [Via(0, 1, 2), Via(3, 4), Show(10, 12), Via(13, 15)],
    };

    protected override HintRules NextInventory => new()
    {
        [67] = [(Has(Beans), PopUp(67)), .. BeforeBeans],
        [68] = [(Has(Beans), PopUp(68)), .. BeforeBeans],
        [70] = [.. BeforeBeans, Via(66, 67, 68), Via(52, 54, 55), Via(39, 41), Via(69, 75), Via(19, 21), Show(70)],
    };

    /// <summary>
    /// The way to the beans: the search at 47, then each tin up to its last clue, 58 and 61. Three
    /// lists above spread it, so a change here reaches 67, 68 and 70 together.
    /// </summary>
    HintRule[] BeforeBeans => [Via(47, 48, 49, 50, 51), Show(56, 58), Show(59, 61)];

    /// <summary>
    /// The tin's panel is open by now, so 48 and 49, which find the tins, are left out: without the
    /// key only 50 and 51 remain to be looked for.
    /// </summary>
    protected override HintRules NextInventoryInPanel => new()
    {
        [57] = [(Has(TinKey), PopUp(57)), Via(47, 50, 51)],
        [60] = [(Has(TinKey), PopUp(60)), Via(47, 50, 51)],
    };

    protected override HintRules NextSolving => new()
    {
        [1] = [(DiffNumberSolvingCustomManager.CheckLock(), PointAt(DiffNumberSolvingCustomManager.LockButton))],
    };

    /// <summary>
    /// Both names are also keys of Saved steps in LevelManager_396, which show the side hint again,
    /// so they must be spelled alike there.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve("SymbolSolvingSideHint", SymbolSolvingManager)],
        [1] = [Solve("DiffNumberSolvingSideHint", DiffNumberSolvingManager)],
    };

    /// <summary>
    /// 37 is the HintID of L1_P1_Manager, and the step OnPuzzleSkiped completes the same clue.
    /// </summary>
    protected override HintRules CustomHints => new()
    {
        [37] = [PointAt(PuzzleButton)],
    };
}
