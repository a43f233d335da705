/*
 * Drives the level as a table of named steps, which the puzzles, animations and dialogue set off
 * by name and which run one another through Run and Then. Steps joins the groups into one list,
 * whose order also counts when a saved game is replayed. Progress lives in saved keys, and
 * conditions such as IsLeftDone read them when a step runs, not when the table is built. The last
 * part can be played in two orders: the chosen glass is set up, finished and put into the bag,
 * then the other one, and only both together lead to the closing cutscene. HintManager_408 shares
 * several of the keys.
 */
using Zeza.Engine;
using Zeza_Common.Zeza_Level_408.DialogueManager;

namespace Zeza_Common.Zeza_Level_408;

/// <summary>The script of "Two Glasses": the gate of the carnival, its carousel, two wagons and the mixing tent.</summary>
public sealed class LevelManager_408 : LevelScript
{
    // Close-ups, and the animations that play in them or in the places.
    const int TableView = 9, LockView = 18, ListView = 20;
    /// <summary>
    /// Animations, close-ups and bag objects are numbered separately, so equal numbers don't clash:
    /// Tube and Wheel are both 6, Lamps and LockView both 18. What counts is the call that a
    /// constant is passed to.
    /// </summary>
    const int Lions = 1, Gate = 2, Cart = 3, CartRolls = 4, Tube = 6, Wardrobe = 10, Singers = 12, Cupboard = 16, Lamps = 18, Locker = 23, PriceList = 24;
    const int Card = 9, Wheel = 6, OpenEar = 42, ClosedEar = 43;

    // The gate.
    public InteractionState afterCartProcessCompleted = new();
    /// <summary>
    /// ToGate appears only through GateFree, when the lions' animation 2 and the cart's animation 0
    /// have both finished, in whichever order.
    /// </summary>
    public required SceneObject cartGamePlayObject, hiddenGameBtn, ToGate;
    public required HiddenGameManager hiddenGameManager;

    /// <summary>What the axe uncovers in the store tent.</summary>
    public InteractionState RopeCut = new();

    public required SolvingManager startSolvingMAnager;

    // The carousel.
    public required SceneObject casateBlockObject, animalHeadText;
    public InteractionState afterAnimalHeadsAreDragged = new(), afterSolvingKersAredDragged = new(), onAnimalHeadSolvingCompleted = new();
    /// <summary>
    /// Each of these two puzzles needs two things before it can be played: Unlock on the puzzle
    /// itself, and CanShowSolvingCanvas on its manager here. The steps in Deeds do both together.
    /// </summary>
    public required SolvingManager animalHeadSwapSolvingManager, drawerKeysSolvingMAnager;
    public required SwapSolving_408 Heads;
    public required KeysTurnSolving_408 Keys;

    // The two wagons.
    public required BaseNumberSolving cupboardBaseNumberSolving;
    public InteractionState bg4DoorOpenProcess = new();
    public required SolvingManager lockerSolvingManager;

    public required SoundSource Whoosh;

    // The mixing tent.
    public required SceneObject suitConvosation, solutionPopUp, firstClue, secondClue, redSolution, greenSolution;
    /// <summary>
    /// The two marks are hidden whenever a glass is set up, and the right one returns 0.25 seconds
    /// later. The two buttons are hidden for good when their glass is finished, and so again on
    /// replay.
    /// </summary>
    public required SceneObject onFirstSelected, onSecondSelected, firstGameBtn, secondGameBtn;
    public InteractionState afterDraggedAllSolutionObjects = new();
    public required Animator solutionMakeAnimator;

    /// <summary>A full glass in the bag no longer stands on its burner.</summary>
    public InteractionState OpenEarTaken = new(), ClosedEarTaken = new();

    /// <summary>
    /// Started from two steps: OpeningTalk when "Started_Dia" has not been saved, and the Between
    /// step in Deeds for the stretch from "Started_Dia" to "Ended_Dia".
    /// </summary>
    public required DIalogueManager_4 cutsceneMAnager;
    public required SceneObject cutscene, endCutscene;

    /// <summary>Which glass comes first was decided.</summary>
    bool IsChosen => IsSaved("OptionA") | IsSaved("OptionB");

    /// <summary>
    /// These keys are saved by the Kept steps in Deeds, at the start of the closing animation and
    /// not at its end. GlassDone, which runs 1.5 seconds later, can therefore rely on them.
    /// </summary>
    bool IsLeftDone => IsSaved("FirstProcessCompletedAnimation");
    bool IsRightDone => IsSaved("SecondProcessCompletedAnimation");

    // The replay depends on the order: the keys of the two glasses come four times, each time for something else.
    protected override Step[] Steps => [.. Deeds, .. Hunt, .. Choice, .. Tasks, .. Helps, .. OtherGlass, .. Story, .. Solved, .. SetUps];

    /// <summary>
    /// HeadsReady is run from two sides, by the dragged heads and by the viewed clue, because
    /// either can come first. It checks both keys itself, so the first call does nothing and the
    /// second unlocks the puzzle; once the puzzle is solved, it stays out. Both glasses end alike:
    /// the step hides its own marks, shows the other clue and leaves the rest to GlassDone. Their
    /// replay only hides the button, since Choice and OtherGlass restore the bag and the other
    /// glass.
    /// </summary>
    Step[] Deeds =>
    [
        Kept("WoodWheelDragged", [SetCanDragDrop(Cart, 1, 2, 3, 7)]),
        Kept("BG1_CardPiecesAreDragged",
            [Apply(afterCartProcessCompleted), SetFollowOrder(Cart, true), SetCanClick(Cart, 4, 5, 6)]),
        Kept("BG2_CasateTextOff", [Hide(casateBlockObject)]),
        Kept("BG2_AnimalHeadsAreDragged", [Apply(afterAnimalHeadsAreDragged), Run("HeadsReady")]),
        Once(Step("HeadHops", [Say("L408_Heads_Hop")])),
        Kept("BG2_SolvingKeysAreDragged", [Apply(afterSolvingKersAredDragged), Unlock(Keys), CanShowSolvingCanvas(drawerKeysSolvingMAnager)]),
        Kept("BG2_AnimalsHeadClueViewed", [Hide(animalHeadText), Run("HeadsReady")]),
        // The card can be looked at and the game left before its panel has opened.
        Always("", [When(() => IsClueDone(55) & !IsSaved("BG2_AnimalsHeadClueViewed"), Run("BG2_AnimalsHeadClueViewed"))]),
        Always("HeadsReady", [When(() => IsSaved("BG2_AnimalHeadsAreDragged", "BG2_AnimalsHeadClueViewed") & !IsSaved("BG2_AnimalHeadSwapSolvingCompleted"),
            Unlock(Heads), CanShowSolvingCanvas(animalHeadSwapSolvingManager))]),
        Kept("BG2_AnimalHeadSwapSolvingCompleted",
            [OnHintObjectSolved(61), Apply(onAnimalHeadSolvingCompleted), RemoveInventoryObject(Card), PlayAnimation(Singers, 0)]),
        // Once it is whole, the price list shows itself.
        AsSoonAs(() => IsDone(PriceList, 0), Kept("BG3_CupBoardSolvingClueViewed", [ClueViewed(cupboardBaseNumberSolving)])),
        Kept("BG3_NextBGDoorOpenProcessCompleted", [Apply(bg4DoorOpenProcess)]),
        Once(Step("PlayConversation", "suitConvosationEnded", [Show(suitConvosation)], replay: []) with { If = () => !IsClueDone(143) }),
        Kept("BG4_AfterDragAllSolutionProps", [Apply(afterDraggedAllSolutionObjects)],
            replay: [Trigger(solutionMakeAnimator, "1st Setup"), Apply(afterDraggedAllSolutionObjects)]),
        Kept("FirstProcessCompletedAnimation",
            [
                SetProgressPercent(2), CloseCurrentZoomShot(), Hide(onFirstSelected, firstGameBtn, firstClue), Show(secondClue),
                Trigger(solutionMakeAnimator, "LeftSol"), Then(1.5f, "GlassDone"),
            ],
            replay: [Hide(firstGameBtn)]),
        Kept("SecondProcessCompletedAnimation",
            [
                SetProgressPercent(2), CloseCurrentZoomShot(), Hide(onSecondSelected, secondGameBtn, secondClue), Show(firstClue),
                Trigger(solutionMakeAnimator, "RightSol"), Then(1.5f, "GlassDone"),
            ],
            replay: [Hide(secondGameBtn)]),
        "BG4_LockerClueViewed",
        Kept("BG4_ChangeBookFollowOrder", [SetFollowOrder(Tube, false)]),
        Between("Started_Dia", "Ended_Dia", [PlayDialogue(cutsceneMAnager, 0)]),
    ];

    /// <summary>
    /// Ten objects are to be found, with the keys "0" to "9". The axe is kept apart because finding
    /// it also changes the scene through RopeCut. Clue 13, completed at the end, is the one for
    /// which HintManager_408 points at the button that is hidden here.
    /// </summary>
    Step[] Hunt =>
    [
        .. Finds(hiddenGameManager, "0", "1", "2", "3", "4", "5", "6", "7", "8", "9"),
        Kept("Axe", [Apply(RopeCut), CompleteGivenHints(hiddenGameManager, 4)]),
        Step("BG1_OnHiddenGameCompleted", "HiddenGameCompleted", [Hide(hiddenGameBtn), CompleteGivenHints(13), MoveInventoryObjectToSlot(Wheel)]),
    ];

    /// <summary>
    /// "ShowSolutionPopUp" and "SHowSolutionPopUp" are two steps whose names differ in one capital:
    /// the first covers the screen and waits half a second, the second shows the question. Both ask
    /// IsChosen again, so a question already answered stays away. The cover is lifted only by
    /// optionA or optionB, so each must call KeepOut(false). On replay an option sets up its glass
    /// only while neither is finished; after that OtherGlass decides.
    /// </summary>
    Step[] Choice =>
    [
        Step("optionA", "OptionA", [Hide(solutionPopUp), KeepOut(false), Run("LeftPrcoess")],
            replay: [When(() => !IsLeftDone & !IsRightDone, Run("LeftPrcoess"))]),
        Step("optionB", "OptionB", [Hide(solutionPopUp), KeepOut(false), Run("RightProcess")],
            replay: [When(() => !IsLeftDone & !IsRightDone, Run("RightProcess"))]),
        Step("ShowSolutionPopUp", "SolutionPopUpShowed", [When(() => !IsChosen, KeepOut(true), Then(0.5f, "SHowSolutionPopUp"))],
            replay: [When(() => !IsChosen, KeepOut(true), Then(0.5f, "SHowSolutionPopUp"))]),
        Step("SHowSolutionPopUp", [When(() => !IsChosen, Show(solutionPopUp))]),
        Saved("FirstProcessCompletedAnimation", [Apply(OpenEarTaken), AddInventoryObjectToSlot(OpenEar)]),
        Saved("SecondProcessCompletedAnimation", [Apply(ClosedEarTaken), AddInventoryObjectToSlot(ClosedEar)]),
        Saved("FirstProcessCompletedAnimation", [When(() => IsRightDone, Run("Task3Completed"))]),
    ];

    /// <summary>
    /// Task3Completed is reached from GlassDone and from the last step of Choice, hence Once. After
    /// the second glass the end comes in 1.5 seconds to GlassDone and 4 more to the cutscene, 5.5
    /// in all.
    /// </summary>
    Step[] Tasks =>
    [
        Step("Task1Completed", "OneTask1Completed", [ShowTaskCompleted(0, 1)]),
        AsSoonAs(() => IsDone(Singers, 0), Step("Task2Completed", "twoTask1Completed", [ShowTaskCompleted(1, 2)])),
        Once(Step("Task3Completed", "threeTask1Completed", [ShowTaskCompleted(2, -1), Then(4, "EndCutscene")])),
    ];

    /// <summary>
    /// Each key is the one that SolvingHints in HintManager_408 passes along with its puzzle. The
    /// cupboard needs ShowSideHintClue, as it is a BaseNumberSolving and has no SolvingManager of
    /// its own here.
    /// </summary>
    Step[] Helps =>
    [
        Saved("Start Solving Clue VIewed", [ShowSolvingSideHint(startSolvingMAnager)]),
        Saved("Animal Head Solving Clue VIewed", [ShowSolvingSideHint(animalHeadSwapSolvingManager)]),
        Saved("Drawer Keys Solving Clue VIewed", [ShowSolvingSideHint(drawerKeysSolvingMAnager)]),
        Saved("Drawer Solving Clue VIewed", [ShowSideHintClue(cupboardBaseNumberSolving)]),
        Saved("Locker Solving Clue VIewed", [ShowSolvingSideHint(lockerSolvingManager)]),
    ];

    /// <summary>
    /// Crosswise on purpose: the finished left glass brings up the right one, and the other way
    /// round. These must come after Deeds and Choice, so that the set-up has the last word on
    /// clues, solutions and marks.
    /// </summary>
    Step[] OtherGlass =>
    [
        Saved("FirstProcessCompletedAnimation", [Run("RightProcess")]),
        Saved("SecondProcessCompletedAnimation", [Run("LeftPrcoess")]),
    ];

    /// <summary>
    /// OpeningTalk knows three cases. An unstarted dialogue is played, an ended one goes straight
    /// to OpeningOver, and one that was begun but not ended is left to the Between step in Deeds.
    /// </summary>
    Step[] Story =>
    [
        .. Opening(cutscene, "OpeningOver", "StartCutscene_Ended", EndDialogue(cutsceneMAnager)),
        Step("OpeningTalk", [When(() => !IsSaved("Started_Dia"), PlayDialogue(cutsceneMAnager, 0)), When(() => IsSaved("Ended_Dia"), Run("OpeningOver"))]),
        Step("EndCutscene", "EndCutsceneStarted", [CloseAllZoomShots(), Show(endCutscene)]),
        Step("OnLevelCompleted", "onlevelcomplete", [CompleteLevel()], replay: []),
    ];

    /// <summary>
    /// A solved puzzle usually completes its clue, closes its close-up and lets an animation play.
    /// CardProcessAreDone waits half a second before the cart rolls, but its replay runs
    /// CartRollsAway at once, as there is nothing to close. LockGeared needs SideSolvingManager to
    /// be set by the time the cupboard's clue has been viewed. The photo frame is checked after 0.2
    /// seconds, and completes clue 113 only if 114 and 115 are both done.
    /// </summary>
    Step[] Solved =>
    [
        Step("BG1_TwoLionPieceDragged", [PlayAnimation(Lions, 2)]),
        AsSoonAs(() => IsDone(Lions, 2) & IsDone(CartRolls, 0), Step("GateFree", [Show(ToGate)])),
        Kept("BG1_CardProcessAreDone", [OnHintObjectSolved(21), CloseAllZoomShots(), Then(0.5f, "CartRollsAway")], replay: [Run("CartRollsAway")]),
        Step("CartRollsAway", [Hide(cartGamePlayObject), PlayAnimation(CartRolls, 0)]),
        Kept("BG1_StartSolvingCompleted", [OnHintObjectSolved(25), SetCanPlay(Gate, 1), CloseCurrentZoomShot()]),
        Step("BG2_CenterHallTableProcessDone", [RemoveClickToZoomShot(TableView)]),
        Kept("BG2_CupBoardSolvingCompleted", [OnHintObjectSolved(52), SetCanPlay(Wardrobe, 0), CloseCurrentZoomShot()]),
        // The lock has only now been seen; its keys come with it.
        Step("LockGeared",
            [When(() => IsSaved("BG3_CupBoardSolvingClueViewed"), () => cupboardBaseNumberSolving.SideSolvingManager!.ShowSolvingCanvas())]),
        Step("BG3_AfterDraggedSolvingPiece", [OpenNewZoomShot(ListView, animated: false)]),
        Kept("BG3_CupBoardSolvingCompleted",
            [CompleteGivenHints(85), RemoveClickToZoomShot(LockView), SetCanPlay(Cupboard, 0), CloseCurrentZoomShot(), SelectClue(82, next: 86)]),
        Step("BG3_OnPuzzleCompleted", [CompleteGivenHints(91), PlayAnimation(Lamps, 1)]),
        Step("BG4_LotionDrawerSolvingCompleted", [OnHintObjectSolved(119), CloseCurrentZoomShot(), PlayAnimation(Locker, 1)]),
        // The tube swallows both halves, and has done its turn.
        Step("RecipeWhole", [CompleteGivenHints(124), () => Whoosh.Play(0), PlayAnimation(Tube, 3), Then(0.9f, "RecipeSent")]),
        Step("RecipeSent", [CloseClue(124), CloseCurrentInnerPanel()]),
        Step("BG4_DelayCheckForPhotoFrame", [Then(0.2f, "BG4_CheckPhotoFrameHint")]),
        Step("BG4_CheckPhotoFrameHint", [When(() => IsClueDone(114, 115), CompleteGivenHints(113))]),
    ];

    /// <summary>
    /// Each set-up first hides both marks and then shows its own after 0.25 seconds, so the mark of
    /// the previous glass never lingers. GlassDone decides what follows: with only the left glass
    /// done it puts OpenEar into the bag and runs RightProcess; with both done it completes clues
    /// 142 and 143 and runs Task3Completed instead.
    /// </summary>
    Step[] SetUps =>
    [
        Step("LeftPrcoess",
        [
            Show(firstClue), Hide(secondClue, onFirstSelected, onSecondSelected), Show(redSolution), Hide(greenSolution),
            Trigger(solutionMakeAnimator, "1st Setup"), Then(0.25f, "LeftReady"),
        ]),
        Step("RightProcess",
        [
            Hide(firstClue, onFirstSelected, onSecondSelected), Show(secondClue), Hide(redSolution), Show(greenSolution),
            Trigger(solutionMakeAnimator, "2nd Setup"), Then(0.25f, "RightReady"),
        ]),
        Step("LeftReady", [Show(onFirstSelected)]),
        Step("RightReady", [Show(onSecondSelected)]),
        Step("GlassDone",
        [
            When(() => IsLeftDone, Apply(OpenEarTaken), MoveInventoryObjectToSlot(OpenEar)),
            When(() => IsRightDone, Apply(ClosedEarTaken), MoveInventoryObjectToSlot(ClosedEar)),
            When(() => IsLeftDone & IsRightDone, CompleteGivenHints(142, 143), Run("Task3Completed")),
            When(() => IsLeftDone & !IsRightDone, Run("RightProcess")),
            When(() => !IsLeftDone & IsRightDone, Run("LeftPrcoess")),
        ]),
    ];

    public void AddInvetory(int id) => BaseLevelManager.InventoryObjectManager.MoveInventoryObjectToSlot(id, 0);
    /// <summary>
    /// Without a hint manager the call does nothing, and the clue isn't remembered for later.
    /// </summary>
    public void SelectedHintChange(int hintId) => BaseLevelManager.BaseHintManager?.SelectClue(hintId);

    /// <summary>Covers the whole screen, so that nothing but the question can be touched, or uncovers it.</summary>
    Action KeepOut(bool value) => Passing(() => BaseLevelManager.SetFullScreenCanvasState(value));
}
