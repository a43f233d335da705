/*
 * Describes the level as named steps, which Steps joins into one script and which the scene, the
 * puzzles and other steps set off by name. Parts gathers several happenings that lead to one
 * further step, as the three before the pendulum puzzle. IsSaved asks for names again later, so
 * that the ending and Zeza's advice follow the player's progress. The names are plain strings,
 * partly shared with HintManager_412: a changed name has to be changed wherever it is used, and
 * the compiler won't tell.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_412;

/// <summary>The script of "The Window Under the Lake": the quarry, the miners' camp, the pump hall and the lock chamber.</summary>
public sealed class LevelManager_412 : LevelScript
{
    // Close-ups.
    const int Chest = 0, Wall = 7, IronChest = 10, Clocks = 20, DeepDoor = 23, Cage = 24, Weights = 26;

    // What moves.
    const int WallSteps = 4, Board = 12, Horn = 13, Pendulum = 16, Sluice = 18, EarLid = 19, EarBox = 21, DoorSteps = 22, Pump = 23;

    /// <summary>
    /// Numbers of things in the inventory. The fork has three: the lock hands it back as 20 and the
    /// clocks as 33, so asking for 19 says nothing about the other two.
    /// </summary>
    const int Match = 16, WhisperingFork = 19, ForkFromLock = 20, Aerial = 28, PinkWire = 29, OrangeWire = 30, GreenWire = 31, YellowWire = 32, ForkFromClocks = 33;

    public required SceneObject StartingCutscene, EndingCutscene;
    public required ChatBox.DialogueManager_369 Chat;
    public required MiniGameManager MiniGameManager;
    public required PuzzleManager PuzzleManager;
    /// <summary>
    /// Each puzzle has two objects: the SolvingManager here, which opens its canvas and raises its
    /// completion, and a custom manager below, which has to be made playable separately, by
    /// CanClick or Unlock.
    /// </summary>
    public required SolvingManager PendulumSolvingManager, BombSolvingManager;
    public required SwapSolving.SwapToy PendulumSolvingCustomManager;
    public required SolderingSolving.SolderingManager BombSolvingCustomManager;
    public required HiddenGameManager HiddenGameManager;
    public required OnClickShowMultipleTexts DetonatorText, WallText;
    public required SceneObject DetonatorButton, ReactorClickButton, HiddenGameButton;
    public required SceneObject PendulumSolvingManagerObj, BombSolvingManagerObj, BallPieces, BombSolving, WinBombSolving, ClocksAwake, ClocksAsleep;

    /// <summary>
    /// A list of steps belongs to the script only if it is joined here.
    /// </summary>
    protected override Step[] Steps => [.. Story, .. Cutscenes, .. Skips, .. ToolCage, .. Quarry, .. PumpHall, .. LockChamber, .. DeepDoorSteps, .. Advice];

    /// <summary>
    /// OnFirstCutSceneComplete is asked for again by ShowStartingCutScene, which shows the opening
    /// only while that name isn't saved.
    /// </summary>
    Step[] Story =>
    [
        .. Opening(StartingCutscene, "OnFirstCutSceneComplete", "OnFirstCutSceneComplete"),
        Kept("OnFirstTaskComplete", [ShowTaskCompleted(0, 1)]),
        Step("BG1_MiniGameComplete", [ChangeToBG(2), Run("OnFirstTaskComplete")]),
        Saved("PendulumSolvingSideHintClueViewed", [ShowSolvingSideHint(PendulumSolvingManager)]),
        Saved("BombSolvingSideHintClueViewed", [ShowSolvingSideHint(BombSolvingManager)]),
    ];

    /// <summary>
    /// DeepDoorSteps can run OnSecondTaskComplete as well, so Once keeps it from being repeated.
    /// ShowEndCutScene hides the opening before it shows the ending, so that the two don't stand
    /// over each other.
    /// </summary>
    Step[] Cutscenes =>
    [
        Once(Step("OnSecondTaskComplete", [ShowTaskCompleted(1, -1), SetProgressPercent(10)])),
        Step("DeepDoorOpen", [Then(4, "ShowEndCutScene")]),
        Step("ShowEndCutScene", [Hide(StartingCutscene), Show(EndingCutscene)]),
        Step("OnLevelComplete", [CompleteLevel()]),
        Spare(Step("ShowStartingCutScene", [When(() => !IsSaved("OnFirstCutSceneComplete"), Show(StartingCutscene))])),
    ];

    // For a scene whose games end without telling so themselves.
    Step[] Skips =>
    [
        Spare(Step("OnMiniGameSkipped", [() => MiniGameManager.OnMiniGameCompleted.Raise()])),
        Spare(Step("OnPuzzleSkipped", [() => PuzzleManager.OnPuzzleCompleted.Raise()])),
        Spare(Step("PendulumSolvingSkipped", [() => PendulumSolvingManager.OnSolvingCompleted.Raise()])),
        Spare(Step("OnBombSolvingSkipped", [() => BombSolvingManager.OnSolvingCompleted.Raise()])),
    ];

    /// <summary>Keeps a close-up shut, for the scene to call.</summary>
    public void RemoveZoomShot(int index) => BaseLevelManager.ZoomShotManager.RemoveClickToZoomShot(index);

    /// <summary>
    /// The game's end is written twice, under two names; only the first also selects and closes
    /// clue 99. What the cage gives comes from CageThings in both, so a new thing is added there
    /// once.
    /// </summary>
    Step[] ToolCage =>
    [
        .. Finds(HiddenGameManager, "H0", "H1", "H2", "H3", "H4", "H5", "H6", "H7"),
        Step("OnHiddenGameComplete",
        [
            Hide(HiddenGameButton), CompleteGivenHints(101), SelectClue(99), CloseClue(99), .. CageThings, RemoveClickToZoomShot(Cage),
        ]),
        Saved("HiddenGameComplete", [CompleteGivenHints(101), Hide(HiddenGameButton), .. CageThings, RemoveClickToZoomShot(Cage)]),
    ];

    /// <summary>
    /// Moves nothing by itself: it makes one action for each of the numbers 28 to 32, which run
    /// with the step they are spread into.
    /// </summary>
    IEnumerable<Action> CageThings => new[] { Aerial, PinkWire, OrangeWire, GreenWire, YellowWire }.Select(thing => MoveInventoryObjectToSlot(thing));

    /// <summary>
    /// With only the gunpowder in place the detonator's text may be shown, with only the poison the
    /// wall's; when both are there, both texts are switched off and the button appears. The click
    /// opens the wall's close-up, while DetonatorButtonPressed only hides the button and lets the
    /// wall play. The match is moved to its slot by one step and added by its saved counterpart.
    /// </summary>
    Step[] Quarry =>
    [
        .. Parts(["OnCollectedKnife", "OnCollectedAxe"], Step("CheckChestZoomAccess", [RemoveClickToZoomShot(Chest)])),
        .. Parts(
            [Kept("OnGunPowderDragged", [SetCanShowText(DetonatorText, true)]), Kept("OnPoisonDragged", [SetCanShowText(WallText, true)])],
            Step("BG1_DetonatorCheck", [SetCanShowText(WallText, false), SetCanShowText(DetonatorText, false), Show(DetonatorButton)])),
        Step("BG1_OnDetonatorButtonClicked", [SetCanPlay(WallSteps, 1), OpenNewZoomShot(Wall)]),
        Saved("DetonatorButtonPressed", [Hide(DetonatorButton), SetCanPlay(WallSteps, 1)]),
        Step("BG2_CollectMatchCollect", [MoveInventoryObjectToSlot(Match)]),
        Saved("BG1_KnifeDragged", [AddInventoryObjectToSlot(Match)]),
        .. Parts(["OnCollectMedBag", "OnCollectAluminiumFoil"], Step("CheckIronChestZoomAccess", [RemoveClickToZoomShot(IronChest)])),
    ];

    /// <summary>
    /// Zeza's advice asks for several of these names, so they have to stay the same there.
    /// </summary>
    Step[] PumpHall =>
    [
        Kept("BG3_OnPuzzleComplete", [PlayAnimation(Board, 0)], [SetCanPlay(Board, 0)]),
        Kept("BG3_OnPowerOn", [SetCanDragDrop(Horn, 0)]),
        Kept("BG3_OnFrequencyCatcherDraggedOnMachine", [PlayAnimation(Horn, 1)]),
        Step("OnFrequencyCatcherDraggedOnLock", [MoveInventoryObjectToSlot(ForkFromLock)]),
        Saved("OnFrequencyCatcherDraggedOnLock", [AddInventoryObjectToSlot(ForkFromLock)]),
    ];

    /// <summary>
    /// The pendulum puzzle needs its clue viewed, the fork and the ball, in whatever order they
    /// come. Its completion has two lists that differ only in the last action, so a change to the
    /// others belongs in both. The soldering puzzle begins with CanPlay false, and its iron can't
    /// be taken or dragged until Unlock. When it is solved, the lid of the ear box begins to accept
    /// things.
    /// </summary>
    Step[] LockChamber =>
    [
        .. Parts(
            ["PendulumClueViewed", "BG4_OnFrequencyCatcherDragged", "OnBallDragged"],
            Step("BG4_PendulumSolvingCheck",
                [() => PendulumSolvingCustomManager.CanClick = true, CanShowSolvingCanvas(PendulumSolvingManager), Show(PendulumSolvingManagerObj)])),
        Kept("BG4_OnPendulumSolvingComplete",
            [RemoveClickToZoomShot(Weights), Hide(BallPieces, PendulumSolvingManagerObj), PlayAnimation(Pendulum, 1)],
            [RemoveClickToZoomShot(Weights), Hide(BallPieces, PendulumSolvingManagerObj), SetCanPlay(Pendulum, 1)]),
        .. Parts(["OnReactorDragged", "OnSolderingDragged"], Step("BG4_ReactorClickCheck", [Show(ReactorClickButton), SetCanDragDrop(Sluice, 2)])),
        Kept("BG4_OnFrequencyCatcherDraggedOnBombSolving",
        [
            Hide(ReactorClickButton), Unlock(BombSolvingCustomManager), CanShowSolvingCanvas(BombSolvingManager), Show(BombSolvingManagerObj),
            MoveInventoryObjectToSlot(ForkFromClocks),
        ]),
        Kept("BG4_OnBombSolvingComplete",
        [
            RemoveClickToZoomShot(Clocks), Hide(BombSolving, BombSolvingManagerObj, ClocksAwake), Show(WinBombSolving, ClocksAsleep),
            SetCanDragDrop(EarLid, 2), SetCanShowText(EarLid, 2),
        ]),
    ];

    /// <summary>
    /// The five names stand in Parts and again in IsSaved; another wire would have to be added to
    /// both, or the ending would come without it. OnSonarActivated looks whether the ending is
    /// shown, so that the door's close-up doesn't open over it.
    /// </summary>
    Step[] DeepDoorSteps =>
    [
        Kept("OnSonarDoorOpen", [SetCanDragDrop(EarBox, 2, 3, 4, 5), SetCanShowText(EarBox, 2, 3, 4, 5)]),
        .. Parts(
            ["OnAnternnaDragged", "PinkWireDragged", "OrangeWireDragged", "GreenWireDragged", "YellowWireDragged"],
            Step("CheckSonarDoorOpen", [PlayAnimation(EarBox, 6)])),
        // Who leaves once the box listens comes back to the open door, with nothing left to do.
        Always("", [When(() => IsSaved("OnAnternnaDragged", "PinkWireDragged", "OrangeWireDragged", "GreenWireDragged", "YellowWireDragged"), Run("OnSecondTaskComplete"), () => BaseLevelManager.ProgressManager.CountNeedless(), Hide(StartingCutscene), Show(EndingCutscene))]),
        // Who has left while the ear box was listening finds the door open already.
        Kept("OnSonarActivated", [SetCanPlay(DoorSteps, 0), When(() => !EndingCutscene.Shown, OpenNewZoomShot(DeepDoor))]),
    ];

    // Zeza says what comes next, each time she is asked.
    Step[] Advice =>
    [
        Asked("ZezaInQuarry", () => (IsSaved("OnGunPowderDragged"), IsSaved("OnPoisonDragged")) switch
        {
            (false, false) => 0,
            (true, false) => 13,
            (false, true) => 14,
            _ => 15,
        }),
        Asked("ZezaInPumpHall", () =>
            !IsDone(Pump, 0) ? 16
            : !IsSaved("BG3_OnPowerOn") ? 17
            : !IsSaved("BG3_OnFrequencyCatcherDraggedOnMachine") ? 18
            : !IsAllCollected(WhisperingFork) ? 22
            : !IsSaved("OnFrequencyCatcherDraggedOnLock") ? 23
            : 3),
        Asked("ZezaInLockChamber", () => !IsSaved("BG4_OnBombSolvingComplete") ? 4 : !IsSaved("OnSonarDoorOpen") ? 19 : 20),
    ];

    Step Asked(string name, Func<int> line) => Step(name, [Passing(() => Chat.PlayDialogue(line()))]);
}
