/*
 * Drives the level from the first cut-scene to the last by named steps, grouped by place and
 * joined into one list in Steps. The scene raises a name, the step acts, and its key is saved so
 * that a return to the level can restore what it did. Parts gathers several keys and runs its
 * closing step when the set is full; Offer brings in a solving until a later key ends it. Many
 * steps also mark clues as done or select the next one, so their clue numbers must agree with
 * HintManager_397.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>The script of "The Room That Is Dusted Every Day": a girl's room, the landing and the attic.</summary>
public sealed class LevelManager_397 : LevelScript
{
    // Animations, by what moves.
    const int Desk = 3, Curtain = 4, DollSteps = 5, Bootprint = 6, Packing = 7, LightSwitch = 11, MusicBox = 12, Clock = 13, Shelf = 18,
        Cupboard = 19, Loom = 20, Chick = 23, AtticDoor = 27, DanceSteps = 28;

    // Close-ups, and inner panels.
    const int SwitchboardView = 3, DancerView = 12, LockerView = 17, CupboardView = 20, DanceView = 25;
    /// <summary>
    /// Opened by AllStatueDrag, once both statues are in place.
    /// </summary>
    const int DogsPanel = 1;

    // Items.
    const int Bags = 1, Camera = 3, Wire = 19, Doll = 20, Weights = 21;

    public required DialogueManager dilogmanager;
    public required HiddenGameManager HiddenGameManager;
    public required SceneObject StartingCutscenceOn, MiddleCutscenceOn, EndingCutscenceOn;

    // The girl's room.
    public required SolvingManager BG1Solving, BG1DollSolving, BG1FootSolving;
    /// <summary>
    /// ClickBox bridges two groups of steps: AllObjDrag in Room shows it and BoxCompleted in Tasks
    /// hides it.
    /// </summary>
    public required SceneObject Wardrobe, Box1ZS, Box6ZS, ClickBox, BG1SolvingBtn, MoveProcess, FootMoveProcess;

    // The landing.
    public required SolvingManager BG2SolvingClue;
    /// <summary>
    /// Bolted and Unbolted are one bolt in two states. DoorUnbolted swaps them and then runs
    /// BG2DoorOpen, which closes the close-ups before the door moves.
    /// </summary>
    public required SceneObject LightZS25, BG2SolvingBtn, HiddenBtn, Chippy, TxtImage, BG2DoorZS, Bolted, Unbolted;

    // The attic.
    public required SolvingManager ClockSolving, BG3SolvingClue, BG3Solving2Clue;
    /// <summary>
    /// Several of these come in pairs that change over when a set is full: BrushDragZS gives way to
    /// BrushClickZS after two brushes, LeverDragZS to InnerSolBtn after two statues.
    /// </summary>
    public required SceneObject ClockSol, ClockImage, BrushDragZS, BrushClickZS, LeverDragZS, InnerSolBtn, RoundBox, Puzzlebtn;

    /// <summary>
    /// The spreads make one flat list, so a name has to be unique over all seven groups and not
    /// just within its own.
    /// </summary>
    protected override Step[] Steps => [.. Beginning, .. Room, .. Landing, .. SewingChest, .. Attic, .. Tasks, .. Talks];

    /// <summary>
    /// Two keys give three states. With neither saved the starting cut-scene shows; with only
    /// MiddleCutscenefun, the middle one; with isTaskShowned, neither. MiddleCutscenefun has an
    /// empty replay because the Between row restores its picture, and only while the task hasn't
    /// been shown. Skipping and watching to the end may both reach taskshowfun, hence the Once.
    /// </summary>
    Step[] Beginning =>
    [
        Kept("MiddleCutscenefun", [Hide(StartingCutscenceOn), Show(MiddleCutscenceOn)], replay: []) with { If = () => !IsSaved("isTaskShowned") },
        Kept("CutsceneSkipFun", [Run("taskshowfun")]),
        Once(Step("taskshowfun", "isTaskShowned", [EndDialogue(dilogmanager), Hide(StartingCutscenceOn, MiddleCutscenceOn), JustShowTask()])),
        Until("isTaskShowned", [When(() => !IsSaved("MiddleCutscenefun"), Show(StartingCutscenceOn))]),
        Between("MiddleCutscenefun", "isTaskShowned", [Show(MiddleCutscenceOn)]),
    ];

    /// <summary>
    /// Two sets of five frame the room: what is collected swaps Box1ZS for Box6ZS, and what is
    /// packed shows ClickBox. Between them the one camera serves two photographs.
    /// AgainCameraCollect gives it back unless both are taken: with DollSteps 2 done and Bootprint
    /// 1 open it returns, with both done it doesn't.
    /// </summary>
    Step[] Room =>
    [
        Kept("WardrobeOpened", [Show(Wardrobe)]),
        .. Parts(["ChalkCollect", "CameraCollect", "EvidenceCollect", "BudsCollect", "CoverCollect"],
            Kept("AllBoxObjCollect", [Hide(Box1ZS), Show(Box6ZS)])),
        Kept("AllCoverCollect", [MoveInventoryObjectToSlot(Bags, 1), MoveInventoryObjectToSlot(Bags, 2), MoveInventoryObjectToSlot(Bags, 3)]),
        Saved("BG1Solving", [ShowSolvingSideHint(BG1Solving)]),
        Kept("BG1SolvingCompleted",
            [SetCanPlay(Desk, 0), OpenNewZoomShot(SwitchboardView), Hide(BG1SolvingBtn), OnHintObjectSolved(18), SelectClue(16, next: 19)]),
        Kept("BG1StageAni", [PlayAnimation(Curtain, 0), CloseAllZoomShots()]),

        Offer("CameraDrag", MoveProcess, BG1DollSolving, until: "CameraClickCompleted"),
        Kept("CameraClickCompleted", [PlayAnimation(DollSteps, 2), Hide(MoveProcess), OnHintObjectSolved(23), SelectClue(20, next: 24)]),
        Offer("CameraDragFoot", FootMoveProcess, BG1FootSolving, until: "FootCameraClickCompleted"),
        Kept("FootCameraClickCompleted", [PlayAnimation(Bootprint, 1), Hide(FootMoveProcess), CompleteGivenHints(29)]),
        Kept("AgainCameraCollect", [When(() => !(IsDone(DollSteps, 2) & IsDone(Bootprint, 1)), ReturnInventoryObjectToSlot(Camera))]),
        Kept("DollCoverCollect", [AddInventoryObjectToSlot(Doll)]),

        .. Parts(["KinfeCoverDrag", "DollCoverDrag", "WireCoverDrag", "BudsCoverDrag", "RadioDrag"],
            Kept("AllObjDrag", [Show(ClickBox), SetCanClick(Packing, 5)])),
    ];

    /// <summary>
    /// The light comes first: lightDrag makes the switch clickable, and switchOn opens the dance.
    /// Viewing the clue is what allows the keys of the music box to appear, and solving it hides
    /// both the button and the light's close-up.
    /// </summary>
    Step[] Landing =>
    [
        Kept("lightDrag", [SetCanClick(LightSwitch, 0)]),
        Kept("switchOn", [OpenNewZoomShot(DanceView), PlayAnimation(DanceSteps, 0), CompleteGivenHints(98)]),
        Kept("BG2SolvingClueViewed", [CanShowSolvingCanvas(BG2SolvingClue)]),
        Saved("BG2Solving", [ShowSolvingSideHint(BG2SolvingClue)]),
        Kept("BG2SolvingCompleted",
            [SetCanPlay(MusicBox, 0), OpenNewZoomShot(DancerView), Hide(BG2SolvingBtn, LightZS25), OnHintObjectSolved(47, 46), SelectClue(45, next: 48)]),
        Step("CapCollect", [Show(Chippy)]),
        .. Parts(["Click1", "Click2"], Kept("AllClick", [PlayAnimation(Chick, 2)])),
        Kept("DoorUnbolted", [Hide(Bolted), Show(Unbolted), Run("BG2DoorOpen")]),
        Kept("BG2DoorOpen", [CloseAllZoomShots(), PlayAnimation(AtticDoor, 0), OnHintObjectSolved(56, 55)]),
    ];

    /// <summary>
    /// Range(1, 11) gives image1 to image11, so with the bare "image" there are twelve finds. The
    /// seven lids follow with clue numbers of the hidden game's own, which aren't those of the
    /// level: its 1 is not the level's clue 1, while the 54 at the end is the level's.
    /// </summary>
    Step[] SewingChest =>
    [
        .. Finds(HiddenGameManager, ["image", .. Enumerable.Range(1, 11).Select(find => $"image{find}")]),
        Lid("GlobeClick", 1), Lid("Knife Box", 3), Lid("KnifeBoxClick", 4), Lid("ChippyClick", 7),
        Lid("KeyClick", 10), Lid("ClickChippy1", 12), Lid("ClickChippy2", 13),
        Kept("HiddenCompleted", [MoveInventoryObjectToSlot(Weights, 0), MoveInventoryObjectToSlot(Weights, 1), Hide(HiddenBtn), CompleteGivenHints(54)]),
    ];

    /// <summary>
    /// The round box goes in two steps, as Then needs a name to call after its 1.5 seconds;
    /// KnifeCollectBox hides it without the wait on a return. Clue 79 is completed both by the
    /// statues and by the solved cupboard.
    /// </summary>
    Step[] Attic =>
    [
        Kept("BG3SolvingClueViewed", [Hide(ClockImage)]),
        Offer("ClockHandsOn", ClockSol, ClockSolving, until: "ClockProcess"),
        Kept("ClockProcess", [PlayAnimation(Clock, 3), Hide(ClockSol), OnHintObjectSolved(67), SelectClue(63, next: 68)]),
        .. Parts(["Brush1Drag", "Brush2Drag"], Kept("BrushDragComplete", [OpenNewZoomShot(LockerView), Hide(BrushDragZS), Show(BrushClickZS)])),

        Kept("LeverDrag", [SetFollowOrder(Shelf, false)]),
        .. Parts(["Statue1Drag", "Statue2Drag"],
            Kept("AllStatueDrag", [OpenNewInnerPanel(DogsPanel), Hide(LeverDragZS), Show(InnerSolBtn), CompleteGivenHints(79)])),
        Kept("BG3Solving2ClueViewed", [CanShowSolvingCanvas(BG3Solving2Clue)]),
        Saved("BG3Solving", [ShowSolvingSideHint(BG3SolvingClue)]),
        Kept("BG3SolvingCompleted",
            [SetCanPlay(Cupboard, 0), OpenNewZoomShot(CupboardView), Hide(InnerSolBtn), OnHintObjectSolved(87), CompleteGivenHints(79), LinkClue(45, 90)]),
        Kept("WireCoverCollect", [AddInventoryObjectToSlot(Wire)]),

        Step("RoundboxOff", [Then(1.5f, "RoundboxOff1")]),
        Step("RoundboxOff1", [Hide(RoundBox)]),
        Saved("KnifeCollectBox", [Hide(RoundBox)]),
        Kept("BG3PuzzleCompleted", [PlayAnimation(Loom, 1), Hide(Puzzlebtn), OnHintObjectSolved(94), CompleteGivenHints(94), SelectClue(92, next: 95)]),
    ];

    /// <summary>
    /// Task 1 needs both photographs and then opens the way to the landing door. Task 2 needs three
    /// parts, and the third, BoxCompleted, is a whole step: it hides ClickBox and counts towards
    /// the set as well.
    /// </summary>
    Step[] Tasks =>
    [
        .. Parts(["DollCamera", "FootCamera"], Kept("Task1Completed", [ShowTaskCompleted(0, 1), Show(BG2DoorZS), Hide(TxtImage)])),
        .. Parts(["ClothCollect", "CardCollect", Kept("BoxCompleted", [Hide(ClickBox)])], Kept("Task2Completed", [ShowTaskCompleted(1, -1), SetProgressPercent(15)])),
        Step("EndingCutscenceFun", "EndingCutscence", [Show(EndingCutscenceOn)]),
        Step("OnLevelCompleted", [CompleteLevel()]),
    ];

    /// <summary>
    /// Each talk runs until the key in its until is saved, so that key needs an entry here too. A
    /// bare string is a step that does nothing but keep its name. DollTextEnd saves under another
    /// name, DollTextCalledend, and that is the one its talk waits for. Talk 18 follows the end of
    /// 17 after 0.2 seconds.
    /// </summary>
    Step[] Talks =>
    [
        Talk("DollTextCall", "DollTextCalled", dilogmanager, 14, until: "DollTextCalledend"),
        Step("DollTextEnd", "DollTextCalledend", []),
        Talk("DollStoreTextCall", "DollStoreTextCall", dilogmanager, 15, until: "DollStoreTextEnd"),
        "DollStoreTextEnd",
        Step("PaperStoreTextCall", [Then(1.5f, "DelayPaperStoreTextCall")]),
        Talk("DelayPaperStoreTextCall", "PaperStoreTextCall", dilogmanager, 16, until: "PaperStoreTextEnd"),
        "PaperStoreTextEnd",
        Step("ClothStoreTextCall", [Then(1.5f, "DelayClothStoreTextCall")]),
        Talk("DelayClothStoreTextCall", "ClothStoreTextCall", dilogmanager, 17, until: "ClothStoreTextEnd"),
        Kept("ClothStoreTextEnd", [Then(0.2f, "Cloth1StoreTextCall")]),
        Talk("Cloth1StoreTextCall", "Cloth1StoreTextCall", dilogmanager, 18, until: "Cloth1StoreTextEnd"),
        "Cloth1StoreTextEnd",
    ];

    /// <summary>A step that brings a solving and its keys into a close-up, where they stay until it is solved.</summary>
    Step Offer(string name, SceneObject game, SolvingManager keys, string until) =>
        Kept(name, [When(() => !IsSaved(until), Show(game), CanShowSolvingCanvas(keys))]);

    /// <summary>
    /// Only marks the lid's clue as done in the hidden game when the key is found saved. Opening
    /// the lid itself is the work of FindsInOrder, which asks for the saved key of each ChestTap.
    /// </summary>
    Step Lid(string key, int clue) => Saved(key, [CompleteGivenHints(HiddenGameManager, clue)]);
}
