/*
 * Tells the level as a list of named steps, each with the actions it sets off and, where needed, a
 * condition or a key under which it is saved. Steps lead to one another by name through Run and
 * Then, while puzzles, finds and animations are asked for their state with IsSaved, IsAllCollected
 * and IsDone. A replay list takes the place of the live actions when saved progress is restored:
 * it makes an animation playable with SetCanPlay where the live step plays it. The chest's steps
 * stand in the other half of this class and join the same list.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>The script of "Breakfast at the Moor Inn": room five, the breakfast room and the barn.</summary>
public sealed partial class LevelManager_403 : LevelScript
{
    // Animations, by what moves.
    const int WardrobeDoor = 2, InnerLid = 5, Plates = 6, Toy = 12, BreadSafe = 15, GramophoneSteps = 16, BellSteps = 18,
        SlidingDoors = 20, FeedBag = 23, Trunk = 24, BellPush = 25, AppleSorter = 26, Cloth = 28, Winch = 29, Hatch = 30, BackDoor = 31;

    // Close-ups, and inner panels.
    const int BagView = 19;
    const int ChutePanel = 5;

    // Items.
    const int Pins = 6, Drawing = 12, Bell = 20, BellButton = 21, Record = 22;

    public required DialogueManager_403 dialoguemanager;
    /// <summary>
    /// Serves both the opening and the final scene. CarCutscneCompleted runs only while it is
    /// shown, and hides it.
    /// </summary>
    public required SceneObject CutScene;
    public required Animator CutSceneanim;

    // Room five.
    public required BaseNumberSolving BG1_Solving;
    /// <summary>
    /// Gets its trigger half a second before the close-up is shut and the wardrobe door moves, so
    /// the latch can be seen to open.
    /// </summary>
    public required Animator LatchMove;
    public required HiddenGameManager BG1_hiddenGameManager;
    public required SceneObject BG1_Hidden;
    public List<SceneObject> HiddenNextset = [];
    public required PinCheckPlace DragSolving;
    /// <summary>
    /// This is what is played, and Pieceswap holds its keys. MedalsLaid frees both together, as
    /// Offer does for Gramophone with RotateSolving and for Corners with FixSolving.
    /// </summary>
    public required PieceSawp Medals;
    public required SolvingManager Pieceswap;

    // The breakfast room.
    public required BaseNumberSolving BG2_Solving1;
    public required SolvingManager RotateSolving;
    public required RotationManager Gramophone;
    /// <summary>
    /// Is told on replay to put back each pair already found, by its number from 1 to 7.
    /// </summary>
    public required CheckMatch checkMatch;
    public required SceneObject ToycollectBut, BG2_Hidden, Lids;

    /// <summary>The room before and after the tables are laid.</summary>
    public InteractionState Minigames = new();

    // The barn.
    public required BaseNumberSolving BG3_Bagsolving;
    public required SolvingManager FixSolving;
    public required WhellManager Corners;

    /// <summary>
    /// A step is called by the string of its name, also from another group: BG2_MinigameCompleted
    /// runs SecondTaskCompleted, which stands in Story. Rename a step and its callers together.
    /// </summary>
    protected override Step[] Steps => [.. RoomFive, .. Wardrobe, .. BreakfastRoom, .. Pairs, .. Barn, .. Chest, .. Story];

    /// <summary>
    /// Where a step has two names, the first is the one it is called by and the second the key it
    /// is saved under; Kept uses one for both. That is why MedalsLaid asks for
    /// "PieceSolvingCompleted" and not for the step's own name: once the medals are solved, they
    /// must not be offered again. The door and coin animations follow after a delay in steps that
    /// save nothing, so the replay of the step before them makes the animation playable, and
    /// leaving the game in between doesn't block the way.
    /// </summary>
    Step[] RoomFive =>
    [
        Kept("BG1_SolvingClueViewed", [ClueViewed(BG1_Solving)]) with { If = () => IsDone(Plates, 0, 1) },
        Saved("FixSolvingSideHint", [ShowSolvingSideHint(FixSolving)]),
        Saved("PieceSwpaSolvingSidehint", [ShowSolvingSideHint(Pieceswap)]),
        Saved("RotateSolvingSideHint", [ShowSolvingSideHint(RotateSolving)]),
        Saved("BG1SideClueViewed", [ShowSideHintClue(BG1_Solving)]),
        Kept("BG1_SolvingCompleted", [Trigger(LatchMove, "0"), Then(0.5f, "BG1_SolvingCompletedanim")], replay: [SetCanPlay(WardrobeDoor, 1)]),
        Step("BG1_SolvingCompletedanim", [CloseCurrentZoomShot(), PlayAnimation(WardrobeDoor, 1)]),

        Step("BG1_CoinArrived", "BG1_CoinSolvingCompelted", [CompleteGivenHints(28), Then(1.5f, "BG1_CoinSlovingCompleted")],
            replay: [SetCanPlay(ChestSteps, 3)]),
        Step("BG1_CoinSlovingCompleted", [PlayAnimation(ChestSteps, 3)]),
        Step("BG1_DragSolvingClueViewed", "DragSovlingClueViewed", [Unlock(DragSolving)]),
        Step("BG1_BoxSolving4completed", "DragSolvingCompleted",
            [CompleteGivenHints(37), SelectClue(21), RemoveInventoryObject(Drawing), PlayAnimation(ChestSteps, 8)], replay: [SetCanPlay(ChestSteps, 8)]),
        Kept("MedalsLaid", [Unlock(Medals), CanShowSolvingCanvas(Pieceswap)]) with { If = () => !IsSaved("PieceSolvingCompleted") },
        Step("BG1_PieceSwapSolvingCompleted", "PieceSolvingCompleted",
            [CompleteGivenHints(44), SelectClue(41), CloseCurrentZoomShot(), PlayAnimation(InnerLid, 1)], replay: [SetCanPlay(InnerLid, 1)]),
    ];

    /// <summary>
    /// Each call of BG1_Nexthiddenshow moves on by one saved count, and only the fifth shows
    /// HiddenNextset. The finds are saved under Object1Collected to Object10Collected, so their
    /// number must fit the hidden objects of the game.
    /// </summary>
    Step[] Wardrobe =>
    [
        .. InTurn("BG1_Nexthiddenshow", "Nextsetcount1", "Nextsetcount2", "Nextsetcount3", "Nextsetcount4", Kept("Nextsetcount5", [Show(HiddenNextset)])),
        .. Finds(BG1_hiddenGameManager, [.. Enumerable.Range(1, 10).Select(find => $"Object{find}Collected")]),
        Step("BG1_HinddengameCompleted", "BG1_HiddenCompleted",
            [CompleteGivenHints(20), SelectClue(20), CloseClue(20), Hide(BG1_Hidden), MoveInventoryObjectToSlot(Pins)]),
    ];

    /// <summary>
    /// The gramophone is offered only when both its parts, steps 0 and 1, are in place, and no
    /// longer once its solving is saved. When BG2_MinigameCompleted is replayed, conversation 10 is
    /// lined up again only if Hatch 0 isn't done; otherwise Wim would give thanks a second time.
    /// Hatch 0 in turn sets off WimIsOut, which moves the back door. The bell push is made ready as
    /// soon as BellSteps 0 is done and the button is collected.
    /// </summary>
    Step[] BreakfastRoom =>
    [
        Step("BG2_IwToyFix", "BG2_ToyCollect", [Show(ToycollectBut)]) with { If = () => IsDone(Toy, 0, 1) },
        Step("BG2_NumberSolvingClueViewed", "BG2NumberSolvingClueViewed", [ClueViewed(BG2_Solving1)]),
        Saved("BG2solvingsidehint", [ShowSideHintClue(BG2_Solving1)]),
        Step("BG2_NumberSolvingCompleted", "BG2NumberSolvingCompleted", [CloseCurrentZoomShot(), PlayAnimation(BreadSafe, 0)],
            replay: [SetCanPlay(BreadSafe, 0)]),
        Step("BG2_RotateSolvingobjectDraged", "BG2SolvingPieceDraged", [Offer(Gramophone, RotateSolving, until: "BG2RotateSolvingCompleted")])
            with { If = () => IsDone(GramophoneSteps, 0, 1) },
        Step("BG2_RotateSolvingCompleted", "BG2RotateSolvingCompleted",
            [CompleteGivenHints(71), PlayAnimation(GramophoneSteps, 2)], replay: [CompleteGivenHints(71), SetCanPlay(GramophoneSteps, 2)]),

        Once(Step("WimCalls", [PlayDialogue(dialoguemanager, 2)])),
        Step("BG2_MinigameClueViewed", [Then(0.2f, "DelayMinGAmeClueVIewed")]),
        AsSoonAs(() => IsDone(BellSteps, 0) & IsAllCollected(BellButton),
            Step("DelayMinGAmeClueVIewed", "BG2_MinigameClueViewed", [SetCanDragDrop(BellPush, 0)])),
        // Wim comes out of his hatch and gives thanks. The phone waits for him.
        Kept("BG2_MinigameCompleted",
            [CompleteGivenHints(82), Apply(Minigames), RemoveInventoryObject(Bell), TellNext(dialoguemanager, 10), Run("SecondTaskCompleted")],
            replay: [CompleteGivenHints(82), Apply(Minigames), When(() => !IsDone(Hatch, 0), TellNext(dialoguemanager, 10)), Run("SecondTaskCompleted")]),
        AsSoonAs(() => IsDone(Hatch, 0), Kept("WimIsOut", [PlayAnimation(BackDoor, 0)])),
    ];

    /// <summary>
    /// Each pair saves its own key and then runs PairCounted, which saves how many there are, in
    /// whatever order they are found. If pairs 5 and 2 come first, Set5Completed and Set2Completed
    /// are saved together with counts 1 and 2. The end of the game has a step of its own, which
    /// hides the game and hands over the record.
    /// </summary>
    Step[] Pairs =>
    [
        Step("BG2_HiddenGameCompleted", "BG2_HiddenCompleted", [CompleteGivenHints(60), Hide(BG2_Hidden, Lids), MoveInventoryObjectToSlot(Record)]),
        .. Enumerable.Range(1, 7).Select(pair =>
            Step($"BG2_HiddenSet{pair}Completed", $"Set{pair}Completed", [Run("PairCounted")], replay: [() => checkMatch.PutBack(pair)])),
        .. InTurn("PairCounted", [.. Enumerable.Range(1, 6).Select(count => (Step)$"TapCompletedCount{count}")]),
    ];

    /// <summary>
    /// The trunk needs all four corners, steps 1 to 4, before its solving is offered. The hoist
    /// needs Winch 0 and 2 and Cloth 0 and 1, in any order. Of the three answers in WinchTried
    /// exactly one fits: rust while Winch 0 is open, then the hook while Cloth 1 is open, and the
    /// ropes when both are done. Keep the conditions exclusive if one is added, or two lines are
    /// said at once.
    /// </summary>
    Step[] Barn =>
    [
        Step("BG3_BagSolving", [OpenNewZoomShot(BagView, animated: false), SelectClue(96)]),
        Step("BG3_BagSolvingClueviewed", "BG3_BagSolvingClueViewed", [ClueViewed(BG3_Bagsolving)]),
        Saved("BG3SolvingSidehint2", [ShowSideHintClue(BG3_Bagsolving)]),
        Kept("BG3_BagSolvingCompleted", [PlayAnimation(FeedBag, 1)], replay: [SetCanPlay(FeedBag, 1)]),
        Step("BG3_MetalBoxanimationUnfollow", "BG3MetalBoxUnfollow", [SetFollowOrder(Trunk, false)]),
        Step("BG3_MetalBoxSolvingPiecesDraged", "Metalboxsiedpanel", [Offer(Corners, FixSolving, until: "BG3_MetalBoxSolvingCompleted")])
            with { If = () => IsDone(Trunk, 1, 2, 3, 4) },
        Kept("BG3_MetalBoxSolvingCompleted", [CompleteGivenHints(116), PlayAnimation(Trunk, 5)], replay: [CompleteGivenHints(116), SetCanPlay(Trunk, 5)]),
        Kept("BG3_MinigameCompleted", [CompleteGivenHints(103), PlayAnimation(SlidingDoors, 1)],
            replay: [CompleteGivenHints(103), SetCanPlay(SlidingDoors, 1)]),
        Kept("BG3_PuzzleCompleted", [CompleteGivenHints(119), SetCanPlay(AppleSorter, 1), OpenNewInnerPanel(ChutePanel)]),
        AsSoonAs(() => IsDone(Winch, 0, 2) & IsDone(Cloth, 0, 1), Kept("HoistReady", [PlayAnimation(Winch, 1)], replay: [SetCanPlay(Winch, 1)])),
        Step("WinchTried",
        [
            When(() => !IsDone(Winch, 0), Say("L403_Try_Handle_Rust")),
            When(() => IsDone(Winch, 0) & !IsDone(Cloth, 1), Say("L403_Try_Handle_Hook")),
            When(() => IsDone(Winch, 0) & IsDone(Cloth, 1), Say("L403_Try_Handle_Ropes")),
        ]),
    ];

    /// <summary>
    /// In ShowTaskCompleted the second number is the task that comes next, and -1 stands after the
    /// last. The cloth's conversation ends in CarClothDialogCompletd, which saves
    /// "CarClothDialogCompleted" and runs the third task. The until of Talk wants that saved key
    /// and not the step's name, which is spelt differently. Correcting a saved key would make
    /// progress stored under the old spelling unknown.
    /// </summary>
    Step[] Story =>
    [
        Kept("FirstTaskCompleted", [ShowTaskCompleted(0, 1)]),
        Kept("SecondTaskCompleted", [ShowTaskCompleted(1, 2)]),
        Step("ThirdTaskCompleted", "ThridTaskCompleted", [ShowTaskCompleted(2, -1)]),
        Step("CarCutscneCompleted", "CarTextCompleted", [EndDialogue(dialoguemanager), Hide(CutScene), Run("ShowTask")]) with { If = () => CutScene.Shown },
        Step("ShowTask", [JustShowTask()]),
        Kept("FinalCutsceneShow", [Show(CutScene), Trigger(CutSceneanim, "0")]),
        Step("CarClothDialogCompletd", "CarClothDialogCompleted", [Run("ThirdTaskCompleted")]),
        Talk("CarClothRemove", "ClothDialogCalled", dialoguemanager, 7, until: "CarClothDialogCompleted"),
        Step("Level_8Completed", [CompleteLevel()]),
    ];

    /// <summary>A solving has all its parts: it can be played, and has its keys until it is solved.</summary>
    Action Offer(BasePuzzle solving, SolvingManager keys, string until) => When(() => !IsSaved(until), Unlock(solving), CanShowSolvingCanvas(keys));
}
