/*
 * Lays down what happens in the level as named steps, one group for each place besides the side
 * panels and the story. Scene events and other steps start a step by its name, and conditions on
 * finished parts, collected things and found clues hold it back until it is due. A step with a now
 * and a replay list plays its animation only in the first, and in the second just sets the state
 * that makes it playable. Names and numbers are the only links between steps, so they must be
 * changed wherever they occur.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_411;

/// <summary>The script of "The Boy Who Remembers": the veranda, the potting room and the winter garden of Director Hark's villa.</summary>
public sealed class LevelManager_411 : LevelScript
{
    // Close-ups, animations and things that steps speak of.
    const int DoorView = 4, TrellisView = 18;
    /// <summary>
    /// First arguments of IsDone, PlayAnimation and SetCanPlay. Things to collect are counted apart
    /// from them: 8 is the Chest here and the FullCan in the list below.
    /// </summary>
    const int Flowers = 1, BareBird = 2, Bird = 3, Pipes = 7, Chest = 8, Case = 12, Trellis = 13, Coins = 14, Tray = 15;
    /// <summary>
    /// Feathers stands for several things under one number, which is why they are counted with
    /// IsAllCollected and taken away with RemoveAllOf.
    /// </summary>
    const int Feathers = 2, FullCan = 8, Key = 10, Oil = 11, Drawing = 19, TunnelKey = 20, Pencil = 21;

    public required DialogueManager_369 Dialoguescript;
    public required SceneObject Startcutscene, EndCutscene;

    // The veranda.
    public required SolvingManager GFlowerSolving, FireBirdSolving;
    /// <summary>
    /// Unlocked by FlowersAllSet, the same step that lets the canvas of GFlowerSolving be shown.
    /// </summary>
    public required FlowersSwap flowersSwap;
    public required FireBirdManager FireBirdManager;
    public required SceneObject DrawClickBut, FlowerClueBolock;

    /// <summary>What the veranda shows of the bird once it has its feathers.</summary>
    public required InteractionState BirdWhole;

    // The potting room.
    public required SolvingManager BallSolving, PieceSolving;
    /// <summary>
    /// Holds the finds of the seed chest; IsFound asks it before a further drawer opens.
    /// </summary>
    public required HiddenGameManager BG2_hiddenGameManager;
    public required SceneObject Pumps, DrawSolvingBut, BG2_Hidden, HiddenDraw3Open, HiddenDraw4Open, HiddenDraw5Open;
    /// <summary>
    /// The first list appears with the second stage. The other two change places in ThirdStage: one
    /// is hidden as the other is shown.
    /// </summary>
    public required List<SceneObject> StagetwoDrawOpen, SetDrawOff, StageThreeEnable;

    // The winter garden.
    public required SolvingManager SteelCoin;
    /// <summary>
    /// Not a SolvingManager like the other puzzles here, so its side panel goes through
    /// ShowSideHintClue and its clue through ClueViewed.
    /// </summary>
    public required BaseNumberSolving CuboardSolving;
    public required SceneObject StellSidepanel, BlockPanel, KidMovefirtenalble, BreakfastReady;

    /// <summary>
    /// Each Run and Then names a step of its own group, so a group can be moved whole, but a
    /// renamed step needs its callers changed too.
    /// </summary>
    protected override Step[] Steps => [.. Helps, .. Veranda, .. PottingRoom, .. SeedChest, .. WinterGarden, .. Story];

    Step[] Helps =>
    [
        Saved("FlowerSolvingSidePanel", [ShowSolvingSideHint(GFlowerSolving)]),
        Saved("FireBirdSidePanel", [ShowSolvingSideHint(FireBirdSolving)]),
        Saved("BallSolvingSidePanel", [ShowSolvingSideHint(BallSolving)]),
        Saved("PieceSolvingsidepanel", [ShowSolvingSideHint(PieceSolving)]),
        Saved("CuboardSolvingsiepanel", [ShowSideHintClue(CuboardSolving)]),
        Saved("SteelCoinsidepanel", [ShowSolvingSideHint(SteelCoin)]),
    ];

    /// <summary>
    /// FlowersAllSet needs both the viewed clue and parts 0 and 1 of the flowers. Either may come
    /// last, so both events run it: if the flowers are set first, FlowerDragSeted completes hint 94
    /// through SevenFlowers, and the later look at the clue unlocks the puzzle. FeatherTaken
    /// likewise asks again after every feather, 0.2 seconds late.
    /// </summary>
    Step[] Veranda =>
    [
        Kept("DrawProcessCompleted", [CompleteGivenHints(4), Show(DrawClickBut)]),

        // The bees may be seen before the last flower is set, or after it.
        Step("GoldenFlowerClueViewed", "FlowerClueViewed", [Run("FlowersAllSet")]),
        Step("FlowerDragSeted", [Run("SevenFlowers"), Run("FlowersAllSet")]),
        AsSoonAs(() => IsDone(Flowers, 0, 1), Step("SevenFlowers", [CompleteGivenHints(94)])),
        AsSoonAs(() => IsSaved("FlowerClueViewed") & IsDone(Flowers, 0, 1),
            Kept("FlowersAllSet", [Hide(FlowerClueBolock), Unlock(flowersSwap), CanShowSolvingCanvas(GFlowerSolving)])),
        Step("FlwersSolvingCompleted", "FlowersSolvingCompleted",
            now: [CompleteGivenHints(12), PlayAnimation(Flowers, 2)],
            replay: [CompleteGivenHints(12), SetCanPlay(Flowers, 2)]),

        Step("FeatherTaken", [Then(0.2f, "AllFeathers")]),
        AsSoonAs(() => IsAllCollected(Feathers), Kept("AllFeathers", [SetCanDragDrop(BareBird, 0)])),
        Step("FireBirdSet", "FireBirdAllSet",
            [RemoveAllOf(Feathers), CompleteGivenHints(19, 20, 21, 22, 23), Unlock(FireBirdManager), CanShowSolvingCanvas(FireBirdSolving)]),
        Kept("FireBirdSolvingCompleted",
            [CompleteGivenHints(24), Apply(BirdWhole), SetCanPlay(Bird, 0), OpenNewZoomShot(DoorView), SelectClue(25, next: 26)]),
    ];

    /// <summary>
    /// Pipes and Chest each need two parts done before their next control appears. Once solved,
    /// closing the close-up and selecting the next clue belong to the now list alone, so a replay
    /// doesn't move the player's view.
    /// </summary>
    Step[] PottingRoom =>
    [
        AsSoonAs(() => IsDone(Pipes, 0, 1), Step("SolvingEnable", "CubordSolvingOn", [Show(DrawSolvingBut)])),
        Kept("CubordSolvingCompleted",
            now: [CompleteGivenHints(47), CloseCurrentZoomShot(), SelectClue(43, next: 48), PlayAnimation(Pipes, 2)],
            replay: [CompleteGivenHints(47), SetCanPlay(Pipes, 2)]),
        Kept("CanFilled", [CollectInventoryObject(FullCan)]),
        AsSoonAs(() => IsDone(Chest, 2, 3), Step("TubesReady", "TubesFilled", [Show(Pumps)])),
        Kept("DrawSolvingCompleted",
            now: [CompleteGivenHints(40), CloseCurrentZoomShot(), SelectClue(38, next: 41), PlayAnimation(Chest, 0)],
            replay: [CompleteGivenHints(40), SetCanPlay(Chest, 0)]),
    ];

    /// <summary>
    /// Each tap asks for its clues half a second later, and one that comes too early opens nothing.
    /// The third stage has two ways in: the tap step wants 8, 9, 10, 12 and 14, the Always entry
    /// only 8, 9 and 10. With 12 still missing the first holds back, while the second opens the
    /// stage and keeps HiddenDraw2Open itself.
    /// </summary>
    Step[] SeedChest =>
    [
        .. Finds(BG2_hiddenGameManager, [.. Enumerable.Range(1, 15).Select(find => $"Object{find}Collected")]),

        // What a tap was in time for is looked at when the thing has landed in the tray.
        Step("HiddenClothMovebut", [Then(0.5f, "DelatytoChecketoenable")]),
        Step("HiddenDraw2OpenBut", [Then(0.5f, "Delaopen2")]),
        Step("HiddenDraw3OpenBut", [Then(0.5f, "Delay3")]),
        Step("HiddenDraw4OpenBut", [Then(0.5f, "Delay4bt")]),
        Step("HiddenDraw5OpenBut", [Then(0.5f, "Delay5bt")]),
        AsSoonAs(() => IsFound(0, 1, 2, 3, 4, 5), Step("DelatytoChecketoenable", "ClothMoveOn", [Show(StagetwoDrawOpen)])),
        AsSoonAs(() => IsFound(8, 9, 10, 12, 14), Step("Delaopen2", "HiddenDraw2Open", ThirdStage)),
        Always("", [When(() => IsFound(8, 9, 10), [Keep("HiddenDraw2Open"), .. ThirdStage])]),
        AsSoonAs(() => IsFound(11, 12), Step("Delay3", "HiddenDraw3Open", [Show(HiddenDraw3Open)])),
        AsSoonAs(() => IsFound(14), Step("Delay4bt", "HiddenDraw4Open", [Show(HiddenDraw4Open)])),
        AsSoonAs(() => IsFound(16, 17), Step("Delay5bt", "HiddenDraw5Open", [Show(HiddenDraw5Open)])),

        Step("BG2_HinddengameCompleted", "BG2_HiddenCompleted",
            [CompleteGivenHints(42), Hide(BG2_Hidden), MoveInventoryObjectToSlot(Key), MoveInventoryObjectToSlot(Oil)]),
    ];

    /// <summary>
    /// Shared by both ways into the third stage, so that they leave the chest looking the same.
    /// </summary>
    Action[] ThirdStage => [Hide(SetDrawOff), Show(StageThreeEnable)];

    /// <summary>
    /// Takes the clue numbers of the hidden game, which run up to 17 here, not the numbers in the
    /// fifteen Collected names.
    /// </summary>
    bool IsFound(params int[] clues) => IsClueDone(BG2_hiddenGameManager, clues);

    /// <summary>
    /// The tray is looked at 0.3 seconds after each drag. Only when its parts 0 to 5 are done do
    /// the kid and the breakfast appear and part 6 can be clicked.
    /// </summary>
    Step[] WinterGarden =>
    [
        Step("BG3_CouboardSolvingClueViewed", "BG3CuboardSolvingClueViewed", [ClueViewed(CuboardSolving)]),
        Step("BG3_CouboardSolvingCompleted", "BG3CuboardSolvingCompleted",
            now: [CloseCurrentZoomShot(), SelectClue(59, next: 62), PlayAnimation(Case, 0)],
            replay: [SetCanPlay(Case, 0)]),
        Step("BG3_StellSOlvingClueViewed", "BG3StellClueViewed", [Show(StellSidepanel), Hide(BlockPanel)]),
        Step("BG3_StellSolvingCompleted", "StellSovlingCOmpleted",
            now: [CompleteGivenHints(75), CloseCurrentZoomShot(), SelectClue(70, next: 76), PlayAnimation(Coins, 3)],
            replay: [CompleteGivenHints(75), SetCanPlay(Coins, 3)]),
        Step("Bg3_PuzzleCompleted", "PuzzleCompleted",
            [CompleteGivenHints(65), SetCanPlay(Trellis, 0), OpenNewZoomShot(TrellisView), SelectClue(64, next: 66)]),

        Step("TrayProcessDraged", [Then(0.3f, "TrayprocessDelaytocall")]),
        AsSoonAs(() => IsDone(Tray, 0, 1, 2, 3, 4, 5),
            Step("TrayprocessDelaytocall", "KidMoveenabled", [Show(KidMovefirtenalble, BreakfastReady), SetFollowOrder(Tray, true), SetCanClick(Tray, 6)])),
    ];

    /// <summary>
    /// The second task is judged 0.2 seconds after FinalCutsceneShow and needs the drawing, the
    /// tunnel key and the pencil. With one missing nothing happens until that event comes again.
    /// The end cut-scene and the completion of the level wait for events of their own, which no
    /// step here runs.
    /// </summary>
    Step[] Story =>
    [
        .. Opening(Startcutscene, "StartcutsceneCompleted", "StartCutsceneCompleted", EndDialogue(Dialoguescript)),
        Once(Kept("FirstTaskCompleted", [ShowTaskCompleted(0, 1)])),

        Step("FinalCutsceneShow", [Then(0.2f, "Delaytocall")]),
        Step("Delaytocall", [When(() => IsAllCollected(Drawing, TunnelKey, Pencil), [Run("SecondTaskCompleted")])]),
        Kept("SecondTaskCompleted", [ShowTaskCompleted(1, -1)]),
        Step("FinalCutSceneShowafterTask", "Endcutsceneshow", [Show(EndCutscene)]),
        Step("Level16Completed", [CompleteLevel()]),
        Spare(Step("ShowTask", [JustShowTask()])),
    ];
}
