/*
 * Holds the whole course of the level as a list of named steps, each with the actions it carries
 * out. Solved puzzles, finished animations and viewed clues set off steps by name, and a step can
 * start another with Run at once or with Then after some seconds. Where several things must come
 * together in any order, AsSoonAs or Parts waits for the last of them. Many names are also asked
 * for by HintManager_400, so they must stay the same in both classes. The numbers of animations,
 * close-ups, panels, items and clues must match the scene.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400;

/// <summary>The script of "The Office of Quiet": the store, the guard room, the hall of honour and the archive.</summary>
public sealed class LevelManager_400 : LevelScript
{
    // Animations, by what moves.
    const int Radio = 0, KingOnTheDoor = 2, Tin = 3, Crown = 4, Alarm = 5, Tuner = 6, ToyWarden = 10, March = 11, Door = 12, Map = 13,
        PatrolLamps = 14, WaysOn = 15, Drawer = 19, Shutter = 20, Dais = 21, Gears = 22, Safe = 24, Photo = 29;

    // Close-ups, and inner panels.
    const int RadioView = 0, CrateView = 3, TunerView = 7, LockerView = 9, LampsView = 10, OpenLampsView = 14, PhotoView = 18;
    /// <summary>
    /// Inner panels are numbered apart from close-ups: 0 is TinPanel here but RadioView above.
    /// </summary>
    const int TinPanel = 0, ToyPanel = 4;

    // Items.
    const int WatchKey = 4, Knob = 5, LastPoint = 6, ToyLegs = 10, ToyTop = 11, Slip = 23, Drawing = 24, Order = 25;

    public required Di.DialogueManager_40 dialogueMAnager;
    /// <summary>
    /// Entry 0 is for the first meeting, 1 for taps before clue 35 is done and 2 for taps after it.
    /// </summary>
    public required ChatBox.DialogueManager_400 wardenTalk;
    public required SceneObject startCutscene, endCutscene;
    public required AudioManager audioManager;

    // The store.
    public required BaseNumberSolving boxSolving;
    public required SolvingManager watchSolvingManager, tunerSolvingManager, crownSolvingManager;
    /// <summary>
    /// The manager opens the puzzle's canvas and the puzzle itself has a lock of its own, so the
    /// steps must free both: CanShowSolvingCanvas for the one and Unlock for the other.
    /// </summary>
    public required BasePuzzle watchSolving, tunerSolving, crownSolving;
    public required HiddenGameManager HiddenGameManagerOne;
    public required SceneObject Hiddenclickbtn;
    public InteractionState tinWheelsSet = new();

    // The guard room.
    public required SolvingManager policeSolvingManager, gearSolvingManager;
    public required BasePuzzle policeSolving;
    public required HiddenGameManager HiddenGameManagerTwo;
    /// <summary>
    /// Applied in turn when the gears are solved, when the lamp puzzle has both its pieces and its
    /// clue, and when the map and the ladder are both done.
    /// </summary>
    public InteractionState bg2SolvingCompleted = new(), policeSolvingManagerInteract = new(), puzzleAndLadderProcess = new();

    // The hall and the archive.
    public required BaseNumberSolving trophyDrawerSolving;
    public required SolvingManager photoArrangeSolvingManager, trophyArrangeSolvingManager, digitalLockerSolingManager;
    public required DigitalNumberSolving digitalNumSolving;
    public InteractionState allPhotoPiecesDrag = new(), afterDraggedAllTrophy = new(), trophyArrangeSolvingCompleted = new();

    /// <summary>
    /// The groups only sort the steps by place. They end up in one list, and a name can be called
    /// from outside its group.
    /// </summary>
    protected override Step[] Steps => [.. Store, .. GuardRoom, .. Hall, .. Archive, .. SideHints, .. Crate, .. Locker, .. Story];

    /// <summary>
    /// The two conditions of BG1_BoxOpened exclude each other: clue 9 is completed by the inner
    /// lock, so the hint goes to 6 before that and to 11 after it. WatchReady needs both the viewed
    /// clue and the key. Solving the watch runs the tuner's clue step itself, so the tuner opens
    /// even if its clue was never looked at. The crown waits for four animations, one on the door
    /// and three of its own, whichever comes last.
    /// </summary>
    Step[] Store =>
    [
        Kept("BG1_BoxClueViewed", [ClueViewed(boxSolving)]),
        Kept("BG1_BoxInnerSolvingCompleted", [Apply(tinWheelsSet), CompleteGivenHints(9), SetCanPlay(Tin, 0), CloseCurrentZoomShot(), OpenNewInnerPanel(TinPanel, true)]),
        Step("BG1_BoxOpened", [When(() => !IsClueDone(9), SelectClue(6)), When(() => IsClueDone(9), SelectClue(11))]),
        // Without its key in it the watch can't be skipped either.
        .. Parts(["BG1_WatchSolvingClueViewed", Kept("BG1_WatchKeyDragged", [Unlock(watchSolving)])],
            Step("WatchReady", [CanShowSolvingCanvas(watchSolvingManager)])),
        Step("BG1_ClockSolvingCompleted",
            [Run("BG1_TunerSolvingClueViewed"), CompleteGivenHints(12), RemoveInventoryObject(WatchKey), PlayAnimation(Alarm, 0)]),
        Kept("BG1_TunerSolvingClueViewed", [CanShowSolvingCanvas(tunerSolvingManager), Unlock(tunerSolving)]),
        Kept("BG1_AfterDraggedKnobe", [SetCanPlay(Tuner, 0), OpenNewZoomShot(TunerView, true)]),
        Kept("BG1_TunerSolvingCompleted", [CompleteGivenHints(15), RemoveInventoryObject(Knob), SetCanPlay(Radio, 0), OpenNewZoomShot(RadioView, true)]),
        AsSoonAs(() => IsDone(KingOnTheDoor, 0) & IsDone(Crown, 0, 1, 2),
            Kept("BG1_CrownPointsDragged", [Unlock(crownSolving), CanShowSolvingCanvas(crownSolvingManager), Say("L400_Crown_All")])),
        Step("BG1_DoorSolvingCompleted", [CompleteGivenHints(23), PlayAnimation(KingOnTheDoor, 1)]),
        Kept("BG1_DoorBows", [CloseAllZoomShots(), PlayAnimation(Door, 0)], replay: [SetCanPlay(Door, 0)]),
    ];

    /// <summary>
    /// After the lamp puzzle the close-up stays for 0.5 seconds while the lamps play, and only then
    /// do the march and the gears become usable. The gears start a chain: after 0.02 seconds the
    /// sound plays, and 0.6 seconds later the door opens, about 0.62 in all. The replay list skips
    /// the sound and the waits and opens the door directly, but repeats the clue and the state that
    /// the rest of the level relies on.
    /// </summary>
    Step[] GuardRoom =>
    [
        Once(Step("WardenMet", [PlayDialogue(wardenTalk, 0)])),
        Step("WardenTapped", [When(() => !IsClueDone(35), PlayDialogue(wardenTalk, 1)), When(() => IsClueDone(35), PlayDialogue(wardenTalk, 2))]),
        .. Parts(
            [AsSoonAs(() => IsDone(ToyWarden, 0, 1), Kept("BG2_BothSolvingPieceDragged", [OpenNewZoomShot(OpenLampsView, false)])), "BG2_PoliceClueViewed"],
            Kept("BG2_PolicePieceAndClueViewed", [Apply(policeSolvingManagerInteract), Unlock(policeSolving), CanShowSolvingCanvas(policeSolvingManager)])),
        Step("BG2_PoliceSolvingCompleted",
            [RemoveClickToZoomShot(LampsView), CompleteGivenHints(42), PlayAnimation(PatrolLamps, 0), Then(0.5f, "ColorSolvingDelayWon")]),
        Kept("ColorSolvingDelayWon", [SetCanPlay(March, 0), SetCanDragDrop(Gears, 0), CloseCurrentZoomShot()]),
        Saved("Police Toy Removed", [OnInnerPanelCompleted(ToyPanel)]),
        Step("BG2_OnTurnOnLights", [CloseAllZoomShots()]),
        Kept("BG2_GearDragged", [CanShowSolvingCanvas(gearSolvingManager)]),
        Step("BG2_GearSolvingCompleted", "GearSolvingCompleted",
            [Then(0.02f, "PlayBG3DoorOpen"), CompleteGivenHints(49), Apply(bg2SolvingCompleted), CloseAllZoomShots()],
            replay: [CompleteGivenHints(49), Apply(bg2SolvingCompleted), PlayAnimation(WaysOn, 3)]),
        Step("PlayBG3DoorOpen", [StartPlayingAudio(audioManager, 0), Then(0.6f, "BG2_NextBGDoorOpen")]),
        Step("BG2_NextBGDoorOpen", [PlayAnimation(WaysOn, 3)]),
        Step("BG2_OnPuzzleOneCompleted", [CompleteGivenHints(52), PlayAnimation(Map, 0)]),
        AsSoonAs(() => IsDone(Map, 0) & IsDone(WaysOn, 0),
            Kept("BG2_PuzzleAndLadderCompleted", [Apply(puzzleAndLadderProcess), CloseAllZoomShots(), Then(0.6f, "BG2_Bg4UpDoorOpen")])),
        Step("BG2_Bg4UpDoorOpen", [PlayAnimation(WaysOn, 2)]),
    ];

    /// <summary>
    /// Clue 71 needs 75 and 76, which is why the trophy puzzle runs the check again when it is
    /// solved. The drawer takes two steps: the solved stage moves the shutter and completes 80, and
    /// the solved door completes 81 and frees the drawer. On the dais, animations 1 to 3 must be
    /// done before its puzzle opens; solving it plays 4 and lets 5 be dragged, and the second
    /// puzzle plays 6.
    /// </summary>
    Step[] Hall =>
    [
        AsSoonAs(() => IsDone(Photo, 0, 1, 2),
            Kept("BG3_PhotoPiecesDragged", [Apply(allPhotoPiecesDrag), CanShowSolvingCanvas(photoArrangeSolvingManager)])),
        Kept("BG3_PhotoFrameArrangeSolvingCompleted", [CompleteGivenHints(75), SetCanPlay(Photo, 4), OpenNewZoomShot(PhotoView, false)]),
        Step("CheckCanFinishPhotoProessHint", [When(() => IsClueDone(76, 75), CompleteGivenHints(71))]),
        Kept("BG3_TrophyDrawerSolvingClueViewed", [ClueViewed(trophyDrawerSolving)]),
        Step("BG3_TrophySolvingStageCompleted", [CompleteGivenHints(80), PlayAnimation(Shutter, 1)]),
        Kept("BG3_TrophyDoorSolvingCompleted", [CompleteGivenHints(81), SetCanPlay(Drawer, 0), CloseCurrentZoomShot()]),
        Kept("BG3_SecretClothMove", [SetFollowOrder(Dais, false)]),
        AsSoonAs(() => IsDone(Dais, 1, 2, 3),
            Kept("BG3_AllTrophyPiecesDragged", [Apply(afterDraggedAllTrophy), CanShowSolvingCanvas(trophyArrangeSolvingManager), Say("L400_Dust")])),
        Kept("BG3_TrophySolvingCompleted",
        [
            Run("CheckCanFinishPhotoProessHint"), RemoveClickToZoomShot(PhotoView), SetCanDragDrop(Dais, 5), Apply(trophyArrangeSolvingCompleted),
            CompleteGivenHints(90), PlayAnimation(Dais, 4),
        ]),
        Step("BG3_OnPuzzleTwoCompleted", [CompleteGivenHints(97), PlayAnimation(Dais, 6)]),
        Always("BG3_AllProcessCompleted", [When(() => IsClueDone(92, 93), CompleteGivenHints(50))]),
    ];

    /// <summary>
    /// Clue 117 is completed before 122 is selected with 118 next, in step with the two groups of
    /// 122 in HintManager_400.
    /// </summary>
    Step[] Archive =>
    [
        Kept("BG4_DigitalLockerClueViewed", [() => digitalNumSolving.MakeClueViewed(), CanShowSolvingCanvas(digitalLockerSolingManager)]),
        Kept("BG4_DigitalSolvingCompleted",
            [CompleteGivenHints(117), SelectClue(122, next: 118), RemoveInventoryObject(Slip), SetCanPlay(Safe, 1), CloseCurrentZoomShot()]),
    ];

    /// <summary>
    /// The box and the trophy drawer are number locks without a SolvingManager, so their flag is
    /// set directly; the other puzzles go through their manager.
    /// </summary>
    Step[] SideHints =>
    [
        Saved("Box Solving Side Viewed", [() => boxSolving.IsSideHintViewed = true]),
        Saved("Watch Solving Side Viewed", [ShowSolvingSideHint(watchSolvingManager)]),
        Saved("Crown Solving Side Viewed", [ShowSolvingSideHint(crownSolvingManager)]),
        Saved("Tuner Solving Side Viewed", [ShowSolvingSideHint(tunerSolvingManager)]),
        Saved("Police Solving Side Viewed", [ShowSolvingSideHint(policeSolvingManager)]),
        Saved("Gear Solving Side Viewed", [ShowSolvingSideHint(gearSolvingManager)]),
        Saved("Photo Assemble Solving Side Viewed", [ShowSolvingSideHint(photoArrangeSolvingManager)]),
        Saved("Trophy Door Solving Side Viewed", [() => trophyDrawerSolving.IsSideHintViewed = true]),
        Saved("Trophy Arrange Solving Side Viewed", [ShowSolvingSideHint(trophyArrangeSolvingManager)]),
        Saved("Digital Assemble Solving Side Viewed", [ShowSolvingSideHint(digitalLockerSolingManager)]),
    ];

    /// <summary>
    /// The end of the search has two steps. The first moves the found crown point to its slot, and
    /// the saved one puts it there directly and also takes away the way into the close-up. Both
    /// must complete clue 19 and hide the button, so a change to one usually belongs in the other.
    /// </summary>
    Step[] Crate =>
    [
        .. Finds(HiddenGameManagerOne, "HG1One", "HG1Two", "HG1Four", "HG1Six", "HG1Seven", "HG1Eight", "HG1Ten", "HG1Twel", "HG1-14", "HG1-16"),
        Step("BG1_OnHiddenGameCompleted", [CompleteGivenHints(19), MoveInventoryObjectToSlot(LastPoint), Hide(Hiddenclickbtn)]),
        Saved("HiddenGameOneCompleted",
            [CompleteGivenHints(19), RemoveClickToZoomShot(CrateView), AddInventoryObjectToSlot(LastPoint), Hide(Hiddenclickbtn)]),
    ];

    /// <summary>
    /// Ends in two steps like the crate, but gives two items, the legs and the top of the toy
    /// warden. Clue 35, completed here, also changes what the warden says when he is tapped.
    /// </summary>
    Step[] Locker =>
    [
        .. Finds(HiddenGameManagerTwo, "HG2-0", "HG2-2", "HG2-3", "HG2-4", "HG2-6", "HG2-7", "HG2-9", "HG2-11", "HG2-13", "HG2-15"),
        Step("BG2_OnHiddenGameCompleted", [CompleteGivenHints(35), MoveInventoryObjectToSlot(ToyLegs), MoveInventoryObjectToSlot(ToyTop)]),
        Saved("HIddenGameTwoCompleted",
            [CompleteGivenHints(35), RemoveClickToZoomShot(LockerView), AddInventoryObjectToSlot(ToyLegs), AddInventoryObjectToSlot(ToyTop)]),
    ];

    /// <summary>
    /// ShowTaskCompleted takes the finished task and the one that follows, counted from 0; -1 means
    /// that none follows. The third comes 2 seconds after both the drawing and the order are
    /// collected, in either order.
    /// </summary>
    Step[] Story =>
    [
        Kept("TaskOneCompleted", [ShowTaskCompleted(0, 1)]),
        Kept("TaskTwoCompleted", [ShowTaskCompleted(1, 2)]),
        // The phone waits until the last find has been seen.
        AsSoonAs(() => IsAllCollected(Drawing, Order), Step("PapersTaken", "PapersTaken", [Then(2, "TaskThreeCompleted")])),
        Kept("TaskThreeCompleted", [ShowTaskCompleted(2, -1)]),
        Spare(Always("StartCutscene", [When(() => !IsSaved("isFirstCutscenePlayed"), Show(startCutscene))])),
        Step("PlayGameDialogue", [PlayDialogue(dialogueMAnager, 0)]),
        Step("EndCutscene", [Show(endCutscene)]),
        Saved("EndCutscene_Started", [Show(endCutscene)]),
        Step("LevelCompleted", [CompleteLevel()]),
    ];

    // For the scene to call.
    public void SelectedHintChange(int hintId) => BaseLevelManager.BaseHintManager?.SelectClue(hintId);
    /// <summary>
    /// Needs a ZoomShotManager in place, whereas SelectedHintChange does nothing when there is no
    /// hint manager.
    /// </summary>
    public void CreateZoom(int id) => BaseLevelManager.ZoomShotManager.OpenNewZoomShot(id, false);
}
