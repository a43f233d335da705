using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_396;

/// <summary>The hints of "Please Hurry".</summary>
public sealed class HintManager_396 : LevelHints
{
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
    bool RoundTin => Done(49) & Has(TinKey) & !Done(61) | Done(60) & !Done(61);

    // Something from the laboratory is in hand, and the sugar isn't cut yet.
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

    protected override HintRules BGHints => new()
    {
        [0] =
        [
            (TallTin, PopUp(56)),
            (RoundTin, PopUp(59)),
            (!Done(2), PopUp(0)),
            (!Done(6), PopUp(3)),
            (!Done(8, 9), PopUp(7)),
            (!Done(12), PopUp(10)),
            (!Done(15), PopUp(13)),
            (!Done(17), PopUp(16)),
            (!Done(30), PopUp(18)),
            (!Done(27), PopUp(22)),
            (SugarNext, PopUp(19)),
            (!Done(70), PopUp(18)),
        ],
        [1] =
        [
            (Done(4, 2) & !Done(12), PopUp(10)),
            (TallTin, PopUp(56)),
            (RoundTin, PopUp(59)),
            (!Done(6), PointAtExtra(0)),
            (!Done(30), PopUp(28)),
            (!Done(27), PointAtExtra(0)),
            (!Done(31), PopUp(31)),
            (!Done(34), PopUp(32)),
            (!Done(38), PopUp(35)),
            (!Done(41, 42), PopUp(39)),
            (!Done(8), PointAtExtra(0)),
            (!Done(45), PopUp(45) + ShineAt(45, Glow, 2)),
            (!Done(44), PopUp(43)),
            (SugarNext, PointAtExtra(0)),
            (!Done(70), PopUp(46)),
        ],
        [2] =
        [
            (!Done(48, 49, 50, 51), PopUp(47)),
            (!Done(54, 55), PopUp(52)),
            (!Done(58), PopUp(56)),
            (!Done(61), PopUp(59)),
            (!Done(41, 42), PointAtExtra(1)),
            (!Done(63), PopUp(62)),
            (!Done(68), PopUp(66)),
            (!Done(75), PopUp(69)),
            (!Done(21), PointAtExtra(1)),
            (!Done(70), PopUp(62)),
        ],
    };

    protected override HintRules ZoomShotHints => new()
    {
        [35] =
        [
            (!Done(36), Ask(ShowAutoCustomRedirectHint, 36)),
            (!Done(37), Ask(OnShowHintTypeCustom, 37)),
            (!Done(38), PopUp(38)),
            (!Done(8), Ask(ShowAutoCustomRedirectHint, 45)),
            (!Done(45), Redirect(45) + ShineAt(45, Glow, 2)),
            (!Done(44), Redirect(43)),
        ],
        [62] =
        [
            (!Done(42), Redirect(39)),
            (!Done(63), PopUp(63)),
            (!Done(70), Ask(ZoomShotHintTypeInventory, 70)),
        ],
        [66] =
        [
            (!Done(42), Redirect(39)),
            (!Done(63), Redirect(62)),
            (Has(Beans) & !Done(67), PopUp(67)),
            (Has(Beans) & !Done(68), PopUp(68)),
            (Has(Beans), Base),
            (TallTin, PopUp(56)),
            (RoundTin, PopUp(59)),
            (!Done(48, 49, 50, 51), Redirect(47)),
            (!Done(67, 68), Base),
            CloseButton,
        ],
        [69] =
        [
            (Done(63, 68) & !Done(71), PopUp(71)),
            (Done(63, 68) & !Done(72), PopUp(72)),
            (!Done(41, 42), Redirect(39)),
            (!Done(63), Redirect(62)),
            (TallTin, PopUp(56)),
            (RoundTin, PopUp(59)),
            (!Done(48, 49, 50, 51), Redirect(47)),
            (!Done(68), Redirect(66)),
            (Done(54) & !Done(73), PopUp(73)),
            (!Done(54), Redirect(52)),
            (Done(41) & !Done(74), PopUp(74)),
            (Done(55) & !Done(75), PopUp(75)),
            (!Done(55), Redirect(52)),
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
        [27] =
        [
            (!Done(1, 2), Redirect(0)),
            (!Done(4), Redirect(3)),
            (!Done(12), PopUp(10)),
            (!Done(15), Redirect(13)),
        ],
    };

    protected override HintRules NextInventory => new()
    {
        [67] = [(Has(Beans), PopUp(67)), .. BeforeBeans],
        [68] = [(Has(Beans), PopUp(68)), .. BeforeBeans],
        [70] =
        [
            .. BeforeBeans,
            (!Done(67, 68), Redirect(66)),
            (!Done(54, 55), Redirect(52)),
            (!Done(41), Redirect(39)),
            (!Done(75), Redirect(69)),
            (!Done(21), Redirect(19)),
            (!Done(70), PopUp(70)),
        ],
    };

    HintRule[] BeforeBeans =>
    [
        (!Done(48, 49, 50, 51), Redirect(47)),
        (!Done(58), PopUp(56)),
        (!Done(61), PopUp(59)),
    ];

    protected override HintRules NextInventoryInPanel => new()
    {
        [57] = [(Has(TinKey), PopUp(57)), (!Done(50, 51), Redirect(47))],
        [60] = [(Has(TinKey), PopUp(60)), (!Done(50, 51), Redirect(47))],
    };

    protected override HintRules NextSolving => new()
    {
        [1] = [(DiffNumberSolvingCustomManager.CheckLock(), PointAt(DiffNumberSolvingCustomManager.LockButton))],
    };

    protected override HintRules SolvingHints => new()
    {
        [0] = [Solve("SymbolSolvingSideHint", SymbolSolvingManager)],
        [1] = [Solve("DiffNumberSolvingSideHint", DiffNumberSolvingManager)],
    };

    protected override HintRules CustomHints => new()
    {
        [37] = [PointAt(PuzzleButton)],
    };
}
