/*
 * Scripts a level as tables of named steps, where a step lists the effects that follow when
 * something is found or solved: objects shown or hidden, hints completed, close-ups opened,
 * animations allowed. Steps joins the rooms' tables with Story. A clue's step can open a puzzle
 * through Open, and the step that completes it closes it again through Lock. Steps learn of one
 * another through keys in the level's record, so a key's spelling, however odd, must match
 * wherever IsSaved asks for it.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

/// <summary>The script of "Twelve Notes": four rooms of a closed music school, then the Vehicle office.</summary>
public sealed partial class LevelManager_401 : LevelScript
{
    // Animations, by what moves.
    const int HallLocker = 0, Clock = 3, Tunnel = 4, Turntable = 7, Globe = 9, GearBox = 12, WorkTable = 13, Toys = 14, Footlights = 17,
        Stove = 19, PianoLid = 20, Piano = 21, ClerksDesk = 23, Printer = 25, CarCard = 26;

    // Close-ups.
    const int TunnelView = 10, TableView = 24, FootlightsView = 28, PianoView = 31;

    public required BaseNumberSolving BG1_Solving1;
    public required ClockSolvingManager clockSolvingManager;
    public required BookSwap bookSwap;
    public required GlobeSolving globeSolving;
    /// <summary>
    /// Some differ from a puzzle above only by a capital: bookSwap is what Open unlocks, BookSwap
    /// is whose canvas it allows.
    /// </summary>
    public required SolvingManager ClockSolving, WheelSolving, BookSwap, Globesolving, GearSolving, PieanoSolving;

    // The clues that are pinned beside their puzzles, and what is said while they are missing.
    public required SceneObject clocksidepanel, booksidepanel, Globesidepanel, Pianosidepanel;
    /// <summary>
    /// BookText and GlobeText are hidden again on completion, since the puzzle can be opened or
    /// finished by a way that left them showing.
    /// </summary>
    public required SceneObject Clocktexthide, BookText, Doortext, GlobeText;

    public required Animator BoltWorks;
    public required SceneObject Bolt, DoorClickBut, BoxSolvingOpen, TableInnerProcess, PuzzleOpenbut, Pianobuts;

    /// <summary>How many clues of the globe a scene counts that opens it by <c>BG3_GlobeSolvingDrag</c>.</summary>
    public int BG3ClueCount;

    /// <summary>What the lens changes on the map, near and from afar.</summary>
    public InteractionState Maps = new();

    protected override Step[] Steps => [.. Hall, .. Library, .. Study, .. MusicRoom, .. Office, .. Story];

    /// <summary>
    /// Solved adds the animation to the listed effects: the clock's completion finishes hints 11
    /// and 13, hides the panel, locks the puzzle, then plays and allows step 0 of animation 3.
    /// </summary>
    Step[] Hall =>
    [
        Kept("BG1_Solving1ClueViewed", [ClueViewed(BG1_Solving1)]),
        Solved("BG1_Solving1Completed", "BG1_Solving1Completed", [CloseCurrentZoomShot()], HallLocker, 0),
        Saved("BasenumberSolvingClueViewed", [ShowSideHintClue(BG1_Solving1)]),
        Kept("BG1_ClockSolvingClueViewed", [Hide(Clocktexthide), Show(clocksidepanel), Open(clockSolvingManager, ClockSolving)]),
        Solved("BG1_ClockSolvingCompleted", "BG1_ClockSolvingCompleted",
            [CompleteGivenHints(11), CompleteGivenHints(13), Hide(clocksidepanel), Lock(clockSolvingManager)], Clock, 0),
        Saved("ClockSolvingSidepanelViewed", [ShowSolvingSideHint(ClockSolving)]),
    ];

    /// <summary>
    /// The book clue can be viewed after the books are solved, and without its When it would bring
    /// back the panel and reopen the puzzle. On a replay the bolt is just hidden, not slid again.
    /// </summary>
    Step[] Library =>
    [
        Kept("BG2_Solving1ClueViewed",
            [When(() => !IsSaved("BG2_Solving1Completed"), Hide(BookText), Open(bookSwap, BookSwap), Show(booksidepanel))]),
        Kept("BG2_Solving1Completed",
            [CompleteGivenHints(48), Lock(bookSwap), Hide(booksidepanel, BookText), SetCanPlay(Tunnel, 0), OpenNewZoomShot(TunnelView)]),
        Saved("BookSolvingSidePanelViewed", [ShowSolvingSideHint(BookSwap)]),
        Kept("BG2_MapProcessCompleted",
            [Run("FirstTaskCompleted"), Run("BoltSlides"), CompleteGivenHints(55), Show(DoorClickBut), Hide(Doortext), Apply(Maps)]),
        Step("BoltSlides", "BoltSlides", [Trigger(BoltWorks, "slides")], replay: [Hide(Bolt)]),
        Step("BG2_DoorOpend", "BG2DoorOpend", [Hide(DoorClickBut)]),
        Solved("BG2_WheelSolvingCompleted", "BG2_WheelSolvingCompleted", [CompleteGivenHints(45), CloseCurrentZoomShot()], Turntable, 0),
        Saved("WheelSolvingSidepanelViewed", [ShowSolvingSideHint(WheelSolving)]),
    ];

    /// <summary>
    /// Both clues and the drag call UnlockGlobe, which does nothing until its conditions hold
    /// together. It reads the second argument of these steps, such as "BG3_Globecluecount1", not
    /// their names.
    /// </summary>
    Step[] Study =>
    [
        Step("BG3_GlobeSolvingClueViewed", "BG3_Globecluecount1", [UnlockGlobe]),
        Step("BG3_GlobeSolvingClueViewed1", "BG3_Globecluecount2", [UnlockGlobe]),
        Step("BG3_GlobeSolvingClueDrag", [UnlockGlobe]),
        Spare(Step("BG3_GlobeSolvingDrag", [When(() => BG3ClueCount == 2, Show(Globesidepanel), Open(globeSolving, Globesolving))])),
        Saved("GlobesolvingsidepanelViewed", [ShowSolvingSideHint(Globesolving)]),
        Solved("BG3_GlobeSolvingCompleted", "BG3_GobeSolvingCompleted",
            [CompleteGivenHints(72), Hide(Globesidepanel, GlobeText), Lock(globeSolving)], Globe, 1),
        AsSoonAs(() => IsDone(GearBox, 0, 1), Step("BG3_BoxSlovingOpen", "BG3_BoxSolvingOpen", [Show(BoxSolvingOpen)])),
        Solved("BG3_BoxSolvingCompleted", "BG3_BoxSolvingCompleted",
            [CompleteGivenHints(78), Hide(BoxSolvingOpen), CloseCurrentZoomShot()], GearBox, 2),
        Saved("Gearsolvingsidepanelviewed", [ShowSolvingSideHint(GearSolving)]),
    ];

    /// <summary>
    /// A puzzle appears once its pieces are in, and its solution uses the step after theirs: toys 0
    /// to 3 bring the button, and the solved puzzle plays step 4. The piano also waits for the
    /// stove.
    /// </summary>
    Step[] MusicRoom =>
    [
        AsSoonAs(() => IsDone(WorkTable, 0, 1, 2), Step("BG4_TableAllobjectDraged", "TableObjectDraged", [Show(TableInnerProcess)])),
        AsSoonAs(() => IsDone(Toys, 0, 1, 2, 3), Step("BG4_ToysDraged", "AllToysDraged", [Show(PuzzleOpenbut)])),
        Solved("BG4_PuzzleCOmpleted", "PuzzleCompleted", [CompleteGivenHints(94), Hide(PuzzleOpenbut)], Toys, 4),
        Step("BG4_LightZoomOpen", "LightsOned", [SetCanPlay(Footlights, 0), OpenNewZoomShot(FootlightsView)]),
        AsSoonAs(() => IsDone(Piano, 0, 1) & IsDone(Stove, 0),
            Step("BG4_PianoallSet", "PianoallSet", [Show(Pianosidepanel, Pianobuts), CanShowSolvingCanvas(PieanoSolving)])),
        Saved("PianoSolvingsidePanelViewed", [ShowSolvingSideHint(PieanoSolving)]),
        Step("BG4_PianoSolvingCompleted", "PianoSolvingCompleted", [CompleteGivenHints(111), SetCanPlay(PianoLid, 0), OpenNewZoomShot(PianoView)]),
        Step("BG4_PanelSolvingCompleted", "BG4TableProcessCompleted",
            [CompleteGivenHints(88), Hide(TableInnerProcess), SetCanPlay(WorkTable, 3), OpenNewZoomShot(TableView)]),
    ];

    // Its clues can be looked at again when it is solved, and must not open it a second time.
    Action UnlockGlobe => When(() => IsDone(Globe, 0) & IsSaved("BG3_Globecluecount1", "BG3_Globecluecount2") & !IsSaved("BG3_GobeSolvingCompleted"),
        Show(Globesidepanel), Open(globeSolving, Globesolving), Hide(GlobeText));

    /// <summary>A step that ends by playing an animation, which a replay only allows: it plays when it can be seen.</summary>
    Step Solved(string name, string key, Action[] effects, int animation, int step) =>
        Step(name, key, [.. effects, InPlay(PlayAnimation(animation, step)), SetCanPlay(animation, step)]);

    /// <summary>
    /// Joined actions run from left to right, so the puzzle is unlocked before its canvas may be
    /// shown.
    /// </summary>
    Action Open(BasePuzzle puzzle, SolvingManager keys) => Unlock(puzzle) + CanShowSolvingCanvas(keys);
    /// <summary>
    /// The assignment waits inside the action. Done directly, it would lock the puzzle as soon as
    /// the table of steps is built.
    /// </summary>
    static Action Lock(BasePuzzle puzzle) => () => puzzle.CanPlay = false;
}
