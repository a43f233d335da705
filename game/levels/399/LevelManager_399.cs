using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_399;

/// <summary>The script of "The Ferry That Turns Back": the deck, the saloon, the engine room and the wheelhouse.</summary>
public sealed class LevelManager_399 : LevelScript
{
    // Animations, by what moves.
    const int Capstan = 0, Shutter = 2, Ladder = 4, Telegraph = 6, Chest = 8, Pistol = 11, Hatch = 13, Board = 14, Ice = 19, Locker = 26;

    // Close-ups.
    const int TelegraphView = 8;

    // Items.
    const int Tickets = 6, HatchKey = 8, Spring = 23, Ladle = 29, CakeKnife = 32, Tape = 33, Cartridge = 34;

    public required SceneObject CutScene, Shot1, Shot2, Shot3;

    // The hosts of the depth meter, the telegraph, the animal disc and the valves; the locks of the chest and the locker.
    public required SolvingManager ComputerSolving, Alien, Animal, ForthBGsol;
    public required BaseNumberSolving Solving1, Solving2;

    // What lies in place of something that waits, and what comes then: for the depth meter, the valves and the ladder.
    public required SceneObject Image, TEXTClick, Key, BGText, FourththBGBtn;
    public required System DepthMeter;

    // The animal disc, and the way to the winch.
    public required SceneObject Solbutton, PuzBtn;

    // The cook's boxes and the sea chest, and the ways to them.
    public required HiddenGameManager HiddenGameManager, HiddenGameManager1;
    public required SceneObject HGBtn, HGBtn1;

    // Pages of help that are leafed through.
    public List<SceneObject> paidHint = [], paidHint1 = [];

    protected override Step[] Steps => [.. Shots, .. Deck, .. Saloon, .. EngineRoom, .. Wheelhouse, .. Tasks];

    Step[] Shots =>
    [
        Saved("StartScene", [Hide(CutScene, Shot1)]),
        Spare(Saved("Middleeee", [Hide(CutScene)])),
        Until("FirstCut", [Show(CutScene, Shot1)]),
        Kept("MiddleCutScene", [Then(2, "CutfileCol")], replay: []),
        Step("CutfileCol", [Keep("MiddleCutScene"), When(() => !IsSaved("MiddleCut"), Hide(Shot1, Shot3), Show(CutScene, Shot2))]),
        Between("MiddleCutScene", "MiddleCut", [Run("CutfileCol")]),
        .. new[] { "First", "second", "Third" }.Select(key => Spare(Saved(key, [Hide(CutScene)]))),
        Kept("EndCutScne", [Hide(Shot1, Shot2), Show(CutScene, Shot3)]),
        Step("OnLevelCompleted", [CompleteLevel()]),
    ];

    Step[] Deck =>
    [
        Kept("Solbutton", [When(() => !IsDone(Capstan, 2), Show(Solbutton), CanShowSolvingCanvas(Animal))]),
        Saved("AnimalSolving", [ShowSolvingSideHint(Animal)]),
        Step("SolvingBG1", [CloseCurrentZoomShot(), PlayAnimation(Capstan, 2), CompleteGivenHints(10)]),
        Kept("FileRemove", [RemoveInventoryObject(Tickets, glide: true)]),

        Kept("CompuretSolSideCanvas", [Hide(Image), Unlock(DepthMeter), CanShowSolvingCanvas(ComputerSolving)]),
        Saved("ComputerSolving", [ShowSolvingSideHint(ComputerSolving)]),
        Step("CompuerSolvingCompleted", [PlayAnimation(Shutter, 3), CompleteGivenHints(20), Run("DeckClear")]),

        .. Parts(["KeyVisible", "KeyVisible1"], Kept("KeyVisible2", [Show(Key), Hide(TEXTClick), CanShowSolvingCanvas(ForthBGsol)])),
        Saved("ForthBGsol", [ShowSolvingSideHint(ForthBGsol)]),
        Step("Solving4thBG", [PlayAnimation(Ladder, 0), CompleteGivenHints(26), Run("DeckClear")]),
        Kept("FourthhBGbtnVisible", [Show(FourththBGBtn), Hide(BGText)]),

        // Hints lead below deck once clue 24 is done, so it waits for the hatch as well as for the valves.
        AsSoonAs(() => IsClueDone(20, 26), Kept("DeckClear", [CompleteGivenHints(24)])),
    ];

    Step[] Saloon =>
    [
        Step("Knife", [MoveInventoryObjectToSlot(CakeKnife)]),
        Kept("TelegraphBare", [CanShowSolvingCanvas(Alien)]),
        Saved("ZumraSolving", [ShowSolvingSideHint(Alien)]),
        // So long the engine coughs.
        Kept("SolvingBG2",
            [CloseCurrentZoomShot(seconds: 15), OpenNewZoomShot(TelegraphView, animated: true), SetCanPlay(Telegraph, 0), CompleteGivenHints(36)]),

        Kept("BG2ClueviewWood", [ClueViewed(Solving1)]),
        Saved("Solving1", [() => Solving1.IsSideHintViewed = true]),
        Kept("WoodCubBg2Solving", [CloseCurrentZoomShot(), PlayAnimation(Chest, 0), CompleteGivenHints(45)], replay: [SetCanPlay(Chest, 0)]),

        Step("AfterFew", [PlayAnimation(Ice, 6)]),
        Saved("After", [PlayAnimation(Ice, 6)]),
        Step("ChainPullPlay", [PlayAnimation(Hatch, 1)]),
        Saved("Chain", [PlayAnimation(Hatch, 1)]),
    ];

    Step[] EngineRoom =>
    [
        Kept("Remove", [RemoveInventoryObject(HatchKey, glide: true)]),
        .. Finds(HiddenGameManager, "Nife", "Plate", "Pin", "Taperecard", "Brush", "Bottle", "Rool", "Binaclur", "Tin", "Pen"),
        Kept("Hiddencompleted", [MoveInventoryObjectToSlot(Ladle), CompleteGivenHints(73), Hide(HGBtn)]),
        Kept("Cassette", [AddInventoryObjectToSlot(Tape)]),
        Saved("HGcompleted", [Run("Cassette"), Run("Hiddencompleted")]),

        Kept("AllDrag", [PlayAnimation(Board, 9)]),
        Kept("PuzBtn", [When(() => !IsDone(Board, 8), Show(PuzBtn)), CompleteGivenHints(84)]),
        Step("puzComplete", [PlayAnimation(Board, 8)]),
        Kept("CassettePuzzleComplete", [MoveInventoryObjectToSlot(Cartridge), CompleteGivenHints(93, 94), Then(2, "Task2Completed")]),
    ];

    Step[] Wheelhouse =>
    [
        AsSoonAs(() => IsClueDone(98, 103), Kept("MetalSolClueView", [ClueViewed(Solving2)])),
        Saved("Solving2", [() => Solving2.IsSideHintViewed = true]),
        Step("HGSolvingComplete", [CloseCurrentZoomShot(), PlayAnimation(Locker, 0), CompleteGivenHints(106)]),

        .. Finds(HiddenGameManager1, "Cloth", "Compass", "ChestBottle", "Knife", "ChestBinaclur", "Duppa", "ElectricWire", "Film", "Camara", "Book"),
        Kept("Hiddencompleted1", [MoveInventoryObjectToSlot(Spring), CompleteGivenHints(107), Hide(HGBtn1)]),
        Saved("HGcompleted1", [Run("Hiddencompleted1")]),

        Step("PuzAnimatiopn", [PlayAnimation(Pistol, 1)]),
        Kept("puzzleComplete1", [PlayAnimation(Pistol, 2)]),
        Step("ChangePaidHint", [ShowNext(paidHint)]),
        Spare(Step("ChangePaidHint1", [ShowNext(paidHint1)])),
    ];

    Step[] Tasks =>
    [
        Kept("taskshowfun", [JustShowTask()]),
        Once(Kept("Task1Completed", [ShowTaskCompleted(0, 1)])),
        Once(Kept("Task2Completed", [ShowTaskCompleted(1, 2)])),
        Once(Kept("Task3Completed", [ShowTaskCompleted(2, -1), SetProgressPercent(15)])),
    ];
}
