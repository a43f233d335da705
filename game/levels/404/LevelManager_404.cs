/*
 * Says what follows from each event of the level, as named steps that the base class LevelScript
 * gets in one list. Steps are tied together by name: one can run another, or several parts can
 * lead to a common step. Most steps open the next view, swap the objects that can be clicked and
 * complete the hints that are now out of date. HintManager_404 runs some of these steps by name
 * when clues are reached, so names and clue numbers must agree between the two classes.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_404;

/// <summary>The script of "The Doll Hospital": Patient 190 is fetched, mended, wound up and woken.</summary>
public sealed class LevelManager_404 : LevelScript
{
    // Animations, by what moves.
    const int Cabinet = 11, Calendar = 15, Arm = 18, Printer = 21, Hatch = 23, Patient = 27, Tub = 28, MixingBench = 37, XRay = 40;

    // Close-ups, and inner panels.
    const int StretcherView = 5, CabinetView = 11, ScreenView = 22, PrinterView = 23, PatientView = 27;
    /// <summary>
    /// Opened once the joints of the arm are solved, together with the arm's animation.
    /// </summary>
    const int ArmPanel = 2;

    // Items.
    const int Paper = 0, Clips = 1, InstrumentBox = 12, Flasks = 29;

    // What lies in the instrument box besides the knife.
    static readonly string[] Instruments = ["BG4DoorKey", "SpoonCollect", "sample_Collector", "KnifeHandle"];

    /// <summary>
    /// The same puzzles are set in HintManager_404, which solves them for the player.
    /// BG3SwapSolving is used here only for its side hint.
    /// </summary>
    public required SolvingManager BG1CalenderSolving, BG1NumberSolving, BG3DragSolving, BG3SwapSolving;
    public required BaseNumberSolving BG2BaseNumberSolving;
    /// <summary>
    /// Stays out of play until the step JointsLaidOut unlocks it and lets its canvas be shown.
    /// </summary>
    public required DragSolving.WinCheck Joints;

    // The reception: the shut door, the open one, and what the door and the calendar give or refuse.
    public required SceneObject BG1Solving, BG1SolvingDesktop, BG1SolvingTxtImage, ClickFileBtn, KeyBtn, CalenderZS, CalenderButton;

    /// <summary>
    /// Solving the number lock hides the first two. KeyDragZS gives way to StrecherWithBodyZS in a
    /// single step, so that the two swap together.
    /// </summary>
    public required SceneObject BG2SolvingBtn, SpannerZS, KeyDragZS, StrecherWithBodyZS;
    /// <summary>
    /// Each puzzle's button gives way to what its solution opens: BG3SolvingBtn to
    /// BodyMovementInnerB, and BG3Solving2Btn to PrintClickZS.
    /// </summary>
    public required SceneObject BG3SolvingBtn, BodyMovementInnerB, BG3Solving2Btn, PrintClickZS;
    public required SceneObject PuzzleBtn, TubShakeButton, JarClickBtn;

    public required SceneObject StartingCutscenceOn, EndingCutscenceOn;
    public required DialogueManager_404 dialogueManager;

    /// <summary>
    /// The groups serve only the reader, as they are joined into one list and their steps find each
    /// other by name.
    /// </summary>
    protected override Step[] Steps => [.. Helps, .. Reception, .. Ward, .. Treatment, .. Kitchen, .. Story];

    Step[] Helps =>
    [
        Saved("BG1NumberSolving", [ShowSolvingSideHint(BG1NumberSolving)]),
        Saved("BG2BaseNumberSolving", [ShowSideHintClue(BG2BaseNumberSolving)]),
        Saved("BG3SwapSolving", [ShowSolvingSideHint(BG3SwapSolving)]),
        Saved("BG3DragSolving", [ShowSolvingSideHint(BG3DragSolving)]),
    ];

    /// <summary>
    /// A bare string such as "PaperClueViewed" is a part with no actions of its own.
    /// HintManager_404 runs that one when clue 3 is reached, and its partner here completes hint 10
    /// as well. The number puzzle can be shown only through the step that follows both parts.
    /// </summary>
    Step[] Reception =>
    [
        Kept("AllClipsCollect", [SetCanDragDrop(Calendar, 0)]),
        Kept("ClipsDrag", [RemoveAllOf(Clips)]),
        Kept("AllClipsCollected", [Show(CalenderButton), CanShowSolvingCanvas(BG1CalenderSolving)]),
        .. Parts(["PaperClueViewed", Kept("CalenderClueViewed", [CompleteGivenHints(10)])],
            Step("BG1SolvingClueViewed", "BG1NumberSolvingClueViewed", [CanShowSolvingCanvas(BG1NumberSolving), Hide(BG1SolvingTxtImage)])),
        Kept("BG1NumberSolvingCompleted",
            [RemoveInventoryObject(Paper), Hide(CalenderZS, BG1Solving), Show(BG1SolvingDesktop, ClickFileBtn, KeyBtn), CompleteGivenHints(13)]),
    ];

    /// <summary>
    /// The four instruments and the knife can be taken in any order. Each leads to AllObjCollect,
    /// the knife with a delay of 2, and the condition on that step asks for all five names, so the
    /// box leaves the inventory only with the last of them. An item added to the box belongs in
    /// Instruments, or the box goes too early.
    /// </summary>
    Step[] Ward =>
    [
        Kept("BG2BaseNumberSolvingClueViewed", [ClueViewed(BG2BaseNumberSolving)]),
        Kept("BG2SolvingCompleted",
        [
            SetCanPlay(Cabinet, 0), OpenNewZoomShot(CabinetView), Hide(BG2SolvingBtn, SpannerZS), CompleteGivenHints(43, 42), SelectClue(41, next: 44),
        ]),
        .. Parts(["strecherDrag", "OpenLocker"],
            Kept("StrecherWithBodyAni", [OpenNewZoomShot(StretcherView), SelectClue(39), Hide(KeyDragZS), Show(StrecherWithBodyZS)])),
        .. Instruments.Select(instrument => Kept(instrument, [InPlay(Run("AllObjCollect"))])),
        Kept("KnifeCollect", [Then(2, "AllObjCollect")]),
        AsSoonAs(() => IsSaved([.. Instruments, "KnifeCollect"]), Step("AllObjCollect", [RemoveInventoryObject(InstrumentBox)])),
    ];

    /// <summary>
    /// XRay's clicks are let in one at a time, 2 after the fuse and 3 after the scan, which keeps
    /// the player from running ahead.
    /// </summary>
    Step[] Treatment =>
    [
        Kept("JointsLaidOut", [Unlock(Joints), CanShowSolvingCanvas(BG3DragSolving)]),
        Kept("BG3SolvingCompleted",
            [SetCanPlay(Arm, 0), OpenNewInnerPanel(ArmPanel), Hide(BG3SolvingBtn), Show(BodyMovementInnerB), CompleteGivenHints(65)]),
        Kept("fuseInsert", [SetCanClick(XRay, 2)]),
        Kept("ScaningCompleted", [SetCanClick(XRay, 3)]),
        Kept("BG3Solving2Completed", [OpenNewZoomShot(ScreenView), Hide(BG3Solving2Btn), Show(PrintClickZS), CompleteGivenHints(68), SelectClue(79)]),
        .. Parts(["DragSheet", "CompleteTvProcess"], Kept("ScanSheetAni", [SetCanPlay(Printer, 1), OpenNewZoomShot(PrinterView), SelectClue(106)])),
        Kept("ProblemView", [SetCanPlay(Patient, 1), OpenNewZoomShot(PatientView), SelectClue(111)]),
    ];

    /// <summary>
    /// PuzzleCompleted has two lists: in play the hatch's animation is played, while the replay
    /// calls SetCanPlay for it instead. The other actions stand in both lists, so a change to one
    /// has to be made in the other too.
    /// </summary>
    Step[] Kitchen =>
    [
        Kept("PuzzleCompleted", [PlayAnimation(Hatch, 0), Hide(PuzzleBtn), CompleteGivenHints(82)],
            replay: [SetCanPlay(Hatch, 0), Hide(PuzzleBtn), CompleteGivenHints(82)]),
        Kept("TaryPour", [SetFollowOrder(Tub, false)]),
        .. Parts(["DragKnife", "DragKnifeHandle"], Kept("AllobjectDrag", [Show(TubShakeButton), SetCanClick(Tub, 4)])),
        Saved("TubShakedforKnifeAndHandle", [Hide(TubShakeButton)]),
        Kept("AllConicalCollect", [SetCanDragDrop(MixingBench, 0)]),
        Kept("ConicalDrag", [RemoveAllOf(Flasks)]),
        Kept("SpoonDrag", [SetFollowOrder(MixingBench, false)]),
        .. Parts(["Pink", "Blue", "Yellow", "Green", "Orange"], Kept("AllColorBoxDrag", [Show(JarClickBtn), SetCanClick(MixingBench, 8)])),
        Kept("ClickSpoon", [SetCanClick(MixingBench, 9)]),
    ];

    /// <summary>
    /// The pairs of task numbers run 0 to 1 and 1 to 2, and the last has -1 because no task
    /// follows. CharecterTextEnd does nothing itself but has to exist as a step, since the talk
    /// before it names it as its end.
    /// </summary>
    Step[] Story =>
    [
        .. Opening(StartingCutscenceOn, "taskshowfun", "isTaskShowned", EndDialogue(dialogueManager)),
        Kept("Task1Completed", [ShowTaskCompleted(0, 1)]),
        Kept("Task2Completed", [ShowTaskCompleted(1, 2)]),
        .. Parts(["BlueClick", "PinkClick", "GreenClick", "YellowClick", "WhiteClick"],
            Kept("Task3Completed", [CompleteGivenHints(162), ShowTaskCompleted(2, -1)])),
        Kept("EndingCutscenefun", [Show(EndingCutscenceOn)]),
        "CharecterTextEnd",
        Talk("CharecterTextCall", "CharecterTextCall", dialogueManager, 15, until: "CharecterTextEnd"),
        Step("OnLevelCompleted", [CompleteLevel()]),
    ];
}
