/*
 * Describes the level as named steps with their effects, grouped by place and joined in Steps. A
 * step is started by its name, from the scene or a cut-scene, or from another step through Run and
 * Then. Kept steps save their name as a key, Saved ones replay a key, and IsSaved asks for keys
 * when a later step depends on several deeds. Where these may come in any order, a check step
 * tests them together and acts once the last is there. Names are thus shared by steps, conditions,
 * hints and cut-scenes, and must be changed in all of them.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_398;

/// <summary>The script of "Number, Please": the yard and the casting hall of the bell foundry, the lift hall and the listening room in the hill.</summary>
public sealed class LevelManager_398 : LevelScript
{
    // Animations, by what moves.
    const int Crane = 3, Engine = 5, Cab = 7, Train = 8, Furnace = 10, Hatch = 13, SteelDoor = 15, LineCabinet = 17, Wall = 20, Machine = 21;

    // Close-ups.
    const int CabView = 7, CrateView = 17, MachineView = 25;

    // Items.
    const int HotRod = 2, Hook = 10, Handle = 11, Chain = 13, Gear = 14, Magnet = 15, File = 21, Speaker = 22;

    public required SceneObject StartingCutScene, EndingCutScene;
    public required CharacterText.Dialoguemanager DialogueManager;

    // The yard.
    public required SceneObject SteamLeverButton, TrainLeverPullButton, TrainLeverAlphaButton;
    /// <summary>
    /// TrainMoveLeverText may be shown from the moment the hook is collected until lever, gate and
    /// hook are all done; then the lever itself takes over.
    /// </summary>
    public required OnClickShowMultipleTexts TrainGateZsText, TrainMoveLeverText, LeverZsText;

    // The casting hall.
    public required HiddenGameManager HiddenGameManager;
    public required SceneObject HiddenGameButton, GasOnButton;

    // The lift hall.
    public required PuzzleManager SymbolSolvingManager, PuzzleManager;

    // The listening room.
    public required PuzzleManager DotSolvingManager;
    public required SolvingManager MachineSolvingManager;
    /// <summary>
    /// The page of the file shows and unlocks this one, whereas the canvas, the side hint and the
    /// skip go through MachineSolvingManager.
    /// </summary>
    public required ClickSolving.L3_ClickSolvingManager NumberSolvingManager;
    public required OnClickShowText NumberSolvingText;
    public required OnClickShowMultipleTexts SpeakerClueText;
    public required SceneObject NumberSolvingOpeningButton, MachineOnButton, FirstPageButton, SecondPageButton;
    public required Animator FileAnimator;
    public List<SceneObject> SpeakerGlow = [];

    /// <summary>
    /// Conditions are handed to When as lambdas, so that they are asked when an effect runs and not
    /// while this list is being built.
    /// </summary>
    protected override Step[] Steps => [.. ScrapHeap, .. Yard, .. CastingHall, .. LiftHall, .. FilePages, .. ListeningRoom, .. Story];

    /// <summary>
    /// The ten finds are named H0 to H9. The end of the search is replayed under another key than
    /// the step's name, hence SavedByScene.
    /// </summary>
    Step[] ScrapHeap =>
    [
        .. Finds(HiddenGameManager, [.. Enumerable.Range(0, 10).Select(find => $"H{find}")]),
        .. SavedByScene("OnHiddenGameComplete", "HiddenGameComplete", Hide(HiddenGameButton), CompleteGivenHints(116), MoveInventoryObjectToSlot(Magnet)),
    ];

    /// <summary>
    /// Lever, gate and hook each leave a key, and BG1_CheckForTrain shows the working lever only
    /// when it finds all three. The hook's step is named BG1_OnHooklingAttachedForTrain but keeps
    /// BG1_OnHooklingAttached, and that is the key the conditions ask for. On replay the train's
    /// animation is only made playable; it isn't played, and no close-ups are closed.
    /// </summary>
    Step[] Yard =>
    [
        .. SavedByScene("BG1_OnRodDragged", "BG1_OnRodDragged", MoveInventoryObjectToSlot(HotRod)),
        Kept("OnCoalDragged", [SetCanClick(Crane, 1)]),
        Kept("OnLighterDragged", [SetCanClick(Crane, 3)]),
        Kept("BG1_OnGearDraggedinWater", [MoveInventoryObjectToSlot(Gear)]),

        Kept("BG1_OnCollectHookling", [SetCanShowText(TrainMoveLeverText, true)]),
        Step("BG1_OnHooklingAttachedForTrain", "BG1_OnHooklingAttached", []),
        // The engine takes steam only with its whistle on, its handle in and its wagon behind it.
        Always("BG1_CheckForSteam", [When(() => IsDone(Cab, 1) & IsDone(Engine, 5) & IsSaved("BG1_OnHooklingAttached"), Show(SteamLeverButton))]),
        "BG1_OnLeverPulledForTrain",
        "BG1_OnGateOpenForTrain",
        Always("BG1_CheckForTrain",
        [
            When(() => IsSaved("BG1_OnLeverPulledForTrain", "BG1_OnGateOpenForTrain", "BG1_OnHooklingAttached"),
                SetCanShowText(TrainMoveLeverText, false), Hide(TrainLeverAlphaButton), Show(TrainLeverPullButton)),
        ]),
        Kept("BG1_OnTrainLeverPulled",
            now: [SetCanShowText(LeverZsText, false), PlayAnimation(Train, 0), CloseAllZoomShots()],
            replay: [SetCanShowText(LeverZsText, false), SetCanPlay(Train, 0)]),
    ];

    /// <summary>
    /// Rod and gear both run BG2_CheckSmelter, so either may come first: after one of them the
    /// condition fails, after the other the gas button appears. The lever of the gate starts a
    /// chain: the cover goes on, ShowGate follows after 2 and FirstTaskComplete after 1 more. Its
    /// replay sets the outcome at once, without cover, change of background or waiting.
    /// </summary>
    Step[] CastingHall =>
    [
        Kept("OnRodDraggedForSmelter", [Run("BG2_CheckSmelter")]),
        Kept("OnGearDraggedForSmelter", [Run("BG2_CheckSmelter")]),
        Step("BG2_CheckSmelter", [When(() => IsSaved("OnRodDraggedForSmelter", "OnGearDraggedForSmelter"), Show(GasOnButton))]),
        Kept("BG2_OnSmelterOn", [SetCanDragDrop(Furnace, 3)]),
        Kept("BG2_OnLighterDraggedSmelter", [SetCanDragDrop(Furnace, 4)]),
        Kept("BG2_GrapplerDraggedinSmelter", [MoveInventoryObjectToSlot(Hook), MoveInventoryObjectToSlot(Handle)]),
        .. SavedByScene("OnGrapplerDragged", "OnGrapplerDragged", MoveInventoryObjectToSlot(Chain)),

        Step("BG2_OnLeverPulled", [SetCanShowText(TrainGateZsText, false), CloseAllZoomShots(), ChangeToBG(0), Cover(true), Then(2, "ShowGate")]),
        Kept("ShowGate", [Cover(false), SetCanPlay(Cab, 0), OpenNewZoomShot(CabView), Then(1, "FirstTaskComplete")]),
        Step("FirstTaskComplete", [ShowTaskCompleted(0, 1)]),
        Saved("BG2_OnLeverPulled", [SetCanShowText(TrainGateZsText, false), SetCanPlay(Cab, 0), ShowTaskCompleted(0, 1)]),
    ];

    /// <summary>
    /// Solving plays the animation, while replay only makes it playable. The two skip steps raise
    /// the puzzle's own completion event, so that whatever listens for a solved puzzle also hears a
    /// skipped one.
    /// </summary>
    Step[] LiftHall =>
    [
        Once(Kept("ShowThirdBgText", [PlayDialogue(DialogueManager, 0)])),
        Kept("BG3_SymbolMoveSolvingComplete", [PlayAnimation(Hatch, 0)], replay: [SetCanPlay(Hatch, 0)]),
        Kept("BG3_OnPuzzleComplete", [CompleteGivenHints(64), PlayAnimation(SteelDoor, 0)], replay: [SetCanPlay(SteelDoor, 0)]),
        Spare(Step("SymbolMoveSolvingSkip", [() => SymbolSolvingManager.OnPuzzleCompleted.Raise()])),
        Spare(Step("PuzzleSkipped", [() => PuzzleManager.OnPuzzleCompleted.Raise()])),
    ];

    /// <summary>
    /// After each of the three page steps exactly one of the two page buttons is shown, so the
    /// player can leaf back and forth. Each click runs its clue step again, which is why those are
    /// wrapped in Once. BG4_CheckFileRemove is run both by the hung loudspeakers and by the solved
    /// numbers: whichever comes second takes the file away.
    /// </summary>
    Step[] FilePages =>
    [
        Step("BG4_ResetFile", [Show(FirstPageButton), Hide(SecondPageButton)]),
        Step("BG4_OnClickFirstPage", [Hide(FirstPageButton), Show(SecondPageButton), Trigger(FileAnimator, "0"), Run("OnClueViewedForNumberSolving")]),
        Step("BG4_OnClickSecondPage", [Show(FirstPageButton), Hide(SecondPageButton), Trigger(FileAnimator, "1"), Run("OnClueViewedForSpeakerDrag")]),
        Once(Kept("OnClueViewedForSpeakerDrag", [SetCanShowText(SpeakerClueText, false), Show(SpeakerGlow), SetCanDragDrop(Wall, 0)])),
        Once(Kept("OnClueViewedForNumberSolving",
        [
            SetCanShowText(NumberSolvingText, false), () => NumberSolvingManager.Object.Show(), Unlock(NumberSolvingManager),
            CanShowSolvingCanvas(MachineSolvingManager),
        ])),
        Step("BG4_CheckFileRemove",
            [When(() => IsSaved("OnAllSpeakersDragged", "BG4_OnNumberSolvingComplete"), RemoveInventoryObject(File), CompleteGivenHints(88, 89, 90))]),
    ];

    /// <summary>
    /// For each of the loudspeakers 1 to 5 an emptied crate adds the item only if it neither hangs
    /// nor was taken before, so none is given twice. Number 3, for example, completes hint 74 when
    /// the crate is empty and hint 96 when it hangs. When the numbers are solved, the inner panel
    /// closes before the machine's close-up opens, and two checks follow because the machine's
    /// button and the file both wait for that key.
    /// </summary>
    Step[] ListeningRoom =>
    [
        Saved("ClickSolvingSideHintShown", [ShowSolvingSideHint(MachineSolvingManager)]),
        // In earlier versions one tap took all loudspeakers: who has done so has those that don't hang yet.
        .. Enumerable.Range(1, 5).Select(other => Always("",
        [
            When(() => IsCrateEmpty && !IsDone(Wall, other) && !BaseLevelManager.InventoryObjectManager.IsTaken(Speaker, other),
                AddInventoryObjectToSlot(Speaker, other), () => BaseLevelManager.ProgressManager.SetProgressPercent()),
            When(() => IsCrateEmpty, CompleteGivenHints(71 + other)),
            When(() => IsDone(Wall, other), CompleteGivenHints(93 + other)),
        ])),
        Kept("OnAllSpeakersDragged", [SetCanShowText(SpeakerClueText, false), Run("BG4_CheckFileRemove")]),
        "OnCurrentLeverPuller",
        "OnRadioCableDragged",
        Step("BG4_OnMysteryBoxCheck",
            [When(() => IsSaved("OnAllSpeakersDragged", "OnCurrentLeverPuller", "OnRadioCableDragged"), PlayAnimation(Wall, 6))]),
        Saved("OnLeverForMysteryDoor", [When(() => IsSaved("OnAllSpeakersDragged", "OnRadioCableDragged"), SetCanPlay(Wall, 6))]),

        // Its case closes first, and would take the remark with it.
        Step("OnPlugTaken", [Then(2.6f, "TellOfMap")]),
        Step("TellOfMap", [() => BaseLevelManager.ShowAlphaText("L398_Map")]),

        "OnKnobDragged",
        Kept("BG4_OnNumberSolvingComplete",
            [CloseCurrentInnerPanel(), OpenNewZoomShot(MachineView), Hide(NumberSolvingOpeningButton), Run("BG4_MachineOnCheck"), Run("BG4_CheckFileRemove")]),
        Step("BG4_MachineOnCheck", [When(() => IsSaved("OnCurrentLeverPuller", "BG4_OnNumberSolvingComplete"), Show(MachineOnButton))]),
        Kept("BG4_OnDotSolvingCompleted", [CompleteGivenHints(107), PlayAnimation(Machine, 4)]),
        Spare(Step("OnNumberSolvingSkipped", [() => MachineSolvingManager.OnSolvingCompleted.Raise()])),
        Spare(Step("OnDotSolvingSkipped", [() => DotSolvingManager.OnPuzzleCompleted.Raise()])),
    ];

    /// <summary>
    /// The opening is run until its key is saved, and Once keeps it from running again.
    /// ShowFirstText and LevelCompleted are called by name from CutSceneTrigger. The second task
    /// completes as soon as part 2 of the line cabinet is done; its replay goes straight to the
    /// ending, hiding the opening and showing the last cut-scene, and leaves the progress alone.
    /// </summary>
    Step[] Story =>
    [
        Once(Kept("ShowStartingCutScene", [Passing(Show(StartingCutScene))])),
        Until("ShowStartingCutScene", [Run("ShowStartingCutScene")]),
        Step("ShowFirstText", [JustShowTask(), Hide(StartingCutScene)]),
        AsSoonAs(() => IsDone(LineCabinet, 2), Kept("SecondTaskComplete", [ShowTaskCompleted(1, -1), SetProgressPercent(20)],
            replay: [ShowTaskCompleted(1, -1), Hide(StartingCutScene), Show(EndingCutScene)])),
        Step("ShowEndCutScene", [Show(EndingCutScene)]),
        Step("LevelCompleted", [CompleteLevel()]),
    ];

    /// <summary>
    /// Looks through the saved changes for one to a close-up with the crate's number, wherever it
    /// stands in the order. With no such change the crate counts as not emptied, and the
    /// loudspeaker steps add nothing.
    /// </summary>
    static bool IsCrateEmpty => SaveManager.LevelData.changesInOrder.Exists(change => change is { kind: SceneChanges.CloseUp, id: CrateView });

    /// <summary>Keeps a close-up shut for good.</summary>
    public void RemoveZS(int index) => BaseLevelManager.ZoomShotManager.RemoveClickToZoomShot(index);

    /// <summary>A step that keeps nothing, and the same again as the replay of the key that the scene keeps for it.</summary>
    static Step[] SavedByScene(string name, string key, params Action[] effects) => [Step(name, effects), Saved(key, effects)];
}
