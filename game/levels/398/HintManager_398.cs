/*
 * Lists, by hint number, the rules that lead the player to the next thing to do in this level.
 * Each table serves one kind of hint, and routes that several hints need are shared through
 * WayToSteam, WayToThePlug and PlaceSpeaker. Besides the hints that are done, the rules look at
 * two saved keys, which LevelManager_398 runs as steps when the pages of the file are turned. The
 * tables are properties, so these keys are read again whenever a table is built. The hint numbers
 * are shared with the level script, which completes some of them itself.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_398;

/// <summary>The hints of "Number, Please".</summary>
public sealed class HintManager_398 : LevelHints
{
    /// <summary>
    /// The same item number as Speaker in LevelManager_398; the two must change together.
    /// </summary>
    const int Speakers = 22;

    /// <summary>
    /// The level script counts on these runs: for loudspeakers 1 to 5 it completes hints 71 + n and
    /// 93 + n, so number 3 has 74 and 96.
    /// </summary>
    static readonly int[] SpeakersFound = [71, 72, 73, 74, 75, 76], SpeakersPlaced = [93, 94, 95, 96, 97, 98];

    public required SceneObject SymbolSolvingOpeningButton, DotSolvingOpeningButton, PuzzleOpeningButton;
    public required SolvingManager ClickNumberSolvingManager;

    /// <summary>
    /// Saved from the first page of the file, and the next one from the second page.
    /// </summary>
    bool isNumberSolvingClueViewed => IsSaved("OnClueViewedForNumberSolving");
    bool isSpeakerDragClueViewed => IsSaved("OnClueViewedForSpeakerDrag");
    /// <summary>
    /// A plain bool, worked out while a table is being built. A table kept from before the reading
    /// would go on sending the player to 88.
    /// </summary>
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
            Show(0, 1, 2, 3, 115, 4), Show(6, 11), Show(12, 13),
            (Done(49) & !Done(5), PopUp(0)), (Done(5) & !Done(16), PopUp(14)),
            (Done(34, 116, 37) & !Done(28), PopUp(19)), (Done(28) & !Done(18), PopUp(17)), (Done(18, 16) & !Done(29), PopUp(19)),
            (Done(32, 37, 116, 43, 49, 51, 31), FirstOpenOf(2)), (Done(32, 37, 116, 43, 49, 51), PopUp(30)), PointAtExtra(0),
        ],
        [1] =
        [
            Show(32, 33, 34), Show(35, 37), Show(116),
            (Done(115, 2) & !Done(43), PopUp(38)), (Done(115, 2) & !Done(49), PopUp(44)), (Done(115, 2, 29) & !Done(51), PopUp(50)),
            (Done(115, 2, 29, 51, 31), FirstOpenOf(2)), PointAtExtra(1),
        ],
        [2] =
        [
            (Done(99, 108) & !Done(111), PopUp(109)), (Done(111, 62) & !Done(114), PopUp(112)),
            Show(52, 53), Show(54, 56), Show(57, 59), Show(66, 68),
            Show(60, 62), Show(63, 65), (!Done(114), PointAtExtra(2)), (Done(69), Base), PopUp(66),
        ],
        [3] =
        [
            Show(70, SpeakersFound), Show(77, 78, 79), Show(80, 81), Show(85, 87), Show(82, 84),
            (!FileIsRead, PopUp(88)), (!Done(68, 65), PointAtExtra(3)), Show(91, 99), Show(100, 108), Show(109, 111),
            (Done(62) & !Done(114), PopUp(112)), (Done(62, 114, 69), Base), PointAtExtra(3),
        ],
    };

    /// <summary>
    /// 89 and 90 name each other in their last rule. With all six loudspeakers placed and 103 still
    /// open, the condition for Base in 90 fails and PopUp(89) is what remains.
    /// </summary>
    protected override HintRules InnerPanelHints => new()
    {
        [88] = [Show(89)],
        [89] =
        [
            (Done(89, 59, 68) & !Done(103), Redirect(100)), Via(52, 53), Via(57, 59), Via(54, 56), Via(66, 68), Via(100, 103),
            (Done(SpeakersPlaced), AsInZoomShot), PopUp(90),
        ],
        [90] =
        [
            (Done(68, 87, 70, 65) & !Done(SpeakersPlaced), Redirect(91)),
            Via(52, 53), Via(54, 56), Via(66, 68), Via(63, 65), Via(77, 78, 79), Via(85, 87), Via(70, SpeakersFound),
            (!Done(SpeakersPlaced) | Done(103), Base), PopUp(89),
        ],
        [112] =
        [
            (Done(111) & !Done(113), PopUp(113)), Via(52, 53), Via(54, 56), Via(57, 59), Via(63, 65), Via(66, 68), .. WayToThePlug,
        ],
    };

    /// <summary>
    /// Each entry begins with the pop-up of its own number, on the condition that it isn't done yet
    /// and that what it needs is. The routes to those needs follow.
    /// </summary>
    protected override HintRules NextZoomShot => new()
    {
        [51] = [(Done(29) & !Done(51), PopUp(51)), .. WayToSteam],
        [31] = [(Done(51) & !Done(31), PopUp(31)), .. WayToSteam, Via(50, 51)],
        [29] =
        [
            (Done(13, 18, 16) & !Done(29), PopUp(29)),
            Via(0, 1, 2, 3, 115, 4), Via(12, 13), Via(17, 18), Via(32, 33), Via(38, 43), Via(44, 45, 49), Via(0, 5), Via(14, 16),
        ],
        [104] = [(Done(68) & !Done(104), PopUp(104)), Via(54, 56), Via(66, 68)],
    };

    protected override HintRules NextDirectCollect => new()
    {
        [99] = [(Done(68, 87) & !Done(99), PopUp(99)), Via(52, 53), Via(54, 56), Via(66, 68), Via(77, 78, 79), Show(85, 87)],
    };

    /// <summary>
    /// The first loudspeaker has rules of its own until the second page is read, because the script
    /// lets it be dragged to the wall only from then on. Afterwards it shares PlaceSpeaker with the
    /// other five.
    /// </summary>
    protected override HintRules NextInventory => new()
    {
        [69] = [(Done(114) & !Done(69), PopUp(69)), Via(57, 59), Via(60, 62), Via(63, 65), .. WayToThePlug, Show(112, 114)],
        [93] = isSpeakerDragClueViewed ? PlaceSpeaker : [Via(82, 84), (Done(90), Nothing), PopUp(88)],
        [[94, 95, 96, 97, 98]] = PlaceSpeaker,
    };

    /// <summary>
    /// The puzzle is unlocked by the same key in the level script, so its own hint waits for that
    /// key; before it, the rules lead to the file.
    /// </summary>
    protected override HintRules SolvingHints => new()
    {
        [0] =
        [
            (isNumberSolvingClueViewed, Solve("ClickSolvingSideHintShown", ClickNumberSolvingManager)),
            Via(52, 53), Via(57, 59), Via(54, 56), Via(66, 68), Via(82, 84), Show(88, 89), Nothing,
        ],
    };

    /// <summary>
    /// 64 and 107 are completed by the level script once their puzzles are solved.
    /// </summary>
    protected override HintRules CustomHints => new()
    {
        [61] = [PointAt(SymbolSolvingOpeningButton)],
        [64] = [PointAt(PuzzleOpeningButton)],
        [107] = [PointAt(DotSolvingOpeningButton)],
    };

    /// <summary>
    /// Shared by 51 and 31; 31 adds the way through 50 and 51 after it, as its own pop-up needs 51
    /// done.
    /// </summary>
    HintRule[] WayToSteam =>
    [
        Via(0, 1, 2, 3, 115, 4), Via(6, 7, 8, 11), Via(12, 13), Via(32, 33, 34), Via(35, 37), Via(38, 43), Via(44, 45, 49),
        Via(116), (Done(49) & !Done(5), Redirect(0)), Via(14, 16), Via(19, 28), Via(17, 18, 29),
    ];

    /// <summary>
    /// Used for 112 and for 69. Both pages of the file must be read before the pop-up of 88 drops
    /// out of this route.
    /// </summary>
    HintRule[] WayToThePlug =>
    [
        Via(70, SpeakersFound), Via(77, 78, 79), Via(80, 81), Via(85, 87), Via(82, 84), (!FileIsRead, PopUp(88)),
        Via(91, 99), Via(100, 108), Show(109, 111),
    ];

    /// <summary>
    /// With a loudspeaker in the inventory the hint is the place itself; without one it leads to
    /// where they are found.
    /// </summary>
    HintRule[] PlaceSpeaker => [(Has(Speakers), Itself), Via(70, SpeakersFound)];
}
