using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_398;

/// <summary>The hints of "Number, Please".</summary>
public sealed class HintManager_398 : LevelHints
{
    const int Speakers = 22;

    static readonly int[] SpeakersFound = [71, 72, 73, 74, 75, 76], SpeakersPlaced = [93, 94, 95, 96, 97, 98];

    public required SceneObject SymbolSolvingOpeningButton, DotSolvingOpeningButton, PuzzleOpeningButton;
    public required SolvingManager ClickNumberSolvingManager;

    bool isNumberSolvingClueViewed => IsSaved("OnClueViewedForNumberSolving");
    bool isSpeakerDragClueViewed => IsSaved("OnClueViewedForSpeakerDrag");
    bool FileIsRead => isNumberSolvingClueViewed & isSpeakerDragClueViewed;

    protected override ClueGroup[] Groups =>
    [
        new(0, [1, 2]), new(6, [7, 8]), new(21, [22, 23, 24, 25, 26, 27, 28, 29]), new(30, [51]),
        new(32, [33, 34], Closes: true), new(38, [39, 40]), new(44, [45, 46, 47]),
        new(70, SpeakersFound, Closes: true), new(77, [78, 79], Closes: true),
    ];

    // Who walks back out of the hill is led in again: the next clue doesn't lie on his background.
    protected override HintRules BGHints => new()
    {
        [0] =
        [
            (!Done(1, 2, 3, 115, 4), PopUp(0)), (!Done(11), PopUp(6)), (!Done(13), PopUp(12)),
            (Done(49) & !Done(5), PopUp(0)), (Done(5) & !Done(16), PopUp(14)),
            (Done(34, 116, 37) & !Done(28), PopUp(19)), (Done(28) & !Done(18), PopUp(17)), (Done(18, 16) & !Done(29), PopUp(19)),
            (Done(32, 37, 116, 43, 49, 51, 31), FirstOpenOf(2)), (Done(32, 37, 116, 43, 49, 51), PopUp(30)), PointAtExtra(0),
        ],
        [1] =
        [
            (!Done(33, 34), PopUp(32)), (!Done(37), PopUp(35)), (!Done(116), PopUp(116)),
            (Done(115, 2) & !Done(43), PopUp(38)), (Done(115, 2) & !Done(49), PopUp(44)), (Done(115, 2, 29) & !Done(51), PopUp(50)),
            (Done(115, 2, 29, 51, 31), FirstOpenOf(2)), PointAtExtra(1),
        ],
        [2] =
        [
            (Done(99, 108) & !Done(111), PopUp(109)), (Done(111, 62) & !Done(114), PopUp(112)),
            (!Done(53), PopUp(52)), (!Done(56), PopUp(54)), (!Done(59), PopUp(57)), (!Done(68), PopUp(66)),
            (!Done(62), PopUp(60)), (!Done(65), PopUp(63)), (!Done(114), PointAtExtra(2)), (Done(69), Base), PopUp(66),
        ],
        [3] =
        [
            (!Done(SpeakersFound), PopUp(70)), (!Done(78, 79), PopUp(77)), (!Done(81), PopUp(80)), (!Done(87), PopUp(85)), (!Done(84), PopUp(82)),
            (!FileIsRead, PopUp(88)), (!Done(68, 65), PointAtExtra(3)), (!Done(99), PopUp(91)), (!Done(108), PopUp(100)), (!Done(111), PopUp(109)),
            (Done(62) & !Done(114), PopUp(112)), (Done(62, 114, 69), Base), PointAtExtra(3),
        ],
    };

    protected override HintRules InnerPanelHints => new()
    {
        [88] = [(!Done(89), PopUp(89))],
        [89] =
        [
            (Done(89, 59, 68) & !Done(103), Redirect(100)), Need(53, 52), Need(59, 57), Need(56, 54), Need(68, 66), Need(103, 100),
            (Done(SpeakersPlaced), AsInZoomShot), PopUp(90),
        ],
        [90] =
        [
            (Done(68, 87, 70, 65) & !Done(SpeakersPlaced), Redirect(91)),
            Need(53, 52), Need(56, 54), Need(68, 66), Need(65, 63), Need([78, 79], 77), Need(87, 85), Need(SpeakersFound, 70),
            (!Done(SpeakersPlaced) | Done(103), Base), PopUp(89),
        ],
        [112] =
        [
            (Done(111) & !Done(113), PopUp(113)), Need(53, 52), Need(56, 54), Need(59, 57), Need(65, 63), Need(68, 66), .. WayToThePlug,
        ],
    };

    protected override HintRules NextZoomShot => new()
    {
        [51] = [(Done(29) & !Done(51), PopUp(51)), .. WayToSteam],
        [31] = [(Done(51) & !Done(31), PopUp(31)), .. WayToSteam, Need(51, 50)],
        [29] =
        [
            (Done(13, 18, 16) & !Done(29), PopUp(29)),
            Need([1, 2, 3, 115, 4], 0), Need(13, 12), Need(18, 17), Need(33, 32), Need(43, 38), Need([45, 49], 44), Need(5, 0), Need(16, 14),
        ],
        [104] = [(Done(68) & !Done(104), PopUp(104)), Need(56, 54), Need(68, 66)],
    };

    protected override HintRules NextDirectCollect => new()
    {
        [99] = [(Done(68, 87) & !Done(99), PopUp(99)), Need(53, 52), Need(56, 54), Need(68, 66), Need([78, 79], 77), (!Done(87), PopUp(85))],
    };

    protected override HintRules NextInventory => new()
    {
        [69] = [(Done(114) & !Done(69), PopUp(69)), Need(59, 57), Need(62, 60), Need(65, 63), .. WayToThePlug, (!Done(114), PopUp(112))],
        [93] = isSpeakerDragClueViewed ? PlaceSpeaker : [Need(84, 82), (Done(90), Nothing), PopUp(88)],
        [[94, 95, 96, 97, 98]] = PlaceSpeaker,
    };

    protected override HintRules SolvingHints => new()
    {
        [0] =
        [
            (isNumberSolvingClueViewed, Solve("ClickSolvingSideHintShown", ClickNumberSolvingManager)),
            Need(53, 52), Need(59, 57), Need(56, 54), Need(68, 66), Need(84, 82), (!Done(89), PopUp(88)), Nothing,
        ],
    };

    protected override HintRules CustomHints => new()
    {
        [61] = [PointAt(SymbolSolvingOpeningButton)],
        [64] = [PointAt(PuzzleOpeningButton)],
        [107] = [PointAt(DotSolvingOpeningButton)],
    };

    HintRule[] WayToSteam =>
    [
        Need([1, 2, 3, 115, 4], 0), Need([7, 8, 11], 6), Need(13, 12), Need([33, 34], 32), Need(37, 35), Need(43, 38), Need([45, 49], 44),
        Need(116, 116), (Done(49) & !Done(5), Redirect(0)), Need(16, 14), Need(28, 19), Need([18, 29], 17),
    ];

    HintRule[] WayToThePlug =>
    [
        Need(SpeakersFound, 70), Need([78, 79], 77), Need(81, 80), Need(87, 85), Need(84, 82), (!FileIsRead, PopUp(88)),
        Need(99, 91), Need(108, 100), (!Done(111), PopUp(109)),
    ];

    HintRule[] PlaceSpeaker => [(Has(Speakers), Itself), Need(SpeakersFound, 70)];

    /// <summary>While a clue isn't done, the player is led to the one that opens its view.</summary>
    HintRule Need(int clue, int opener) => Need([clue], opener);

    HintRule Need(int[] clues, int opener) => (!Done(clues), Redirect(opener));
}
