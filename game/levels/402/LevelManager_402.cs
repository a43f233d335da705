/*
 * Scripts a level as tables of named steps, one table for each place, with Helps for the side
 * hints and Story for cut-scenes, talks and tasks. A step mostly grants what comes next: it
 * unlocks a puzzle, makes an animation playable or clickable, opens a close-up or moves the
 * selected clue. Steps wrapped in Kept are looked up by name through IsSaved, so renaming one
 * breaks the conditions that ask for it. Effects inside InPlay, and separate replay lists, keep a
 * restored game from acting out again what has already happened.
 */
using Zeza.Engine;
using Zeza_Common.Zeza_Level_402;

namespace Zeza_Common.Zeza_Level_;

/// <summary>The script of "Nobody's Car": a garage's yard, its workshop, the car on the platform and the Moor Inn.</summary>
public sealed class LevelManager_402 : LevelScript
{
    // Animations, by what moves.
    const int Tube = 2, Locker = 5, UpKey = 8, Lever = 9, Platform = 10, Catch = 12, Bonnet = 13, CarDoor = 16, FuseAndKeys = 18,
        GloveBox = 19, Lamp = 21, Cabinet = 22, Window = 24, ToyGarage = 25, InnDoor = 31, CarHopsIn = 32, CrankTurns = 33;

    // Close-ups.
    const int SignView = 6, LockerView = 11, DashboardView = 23, FuseView = 25, KeypadView = 26, WindowView = 32;

    // Items.
    const int Battery = 8, InnerTube = 10, GuestBook = 22;

    /// <summary>
    /// Its talks are numbered from 0 to 3, and Story asks the record for names such as "1 Started"
    /// and "2 ended", so their order matters.
    /// </summary>
    public required Dialoguemanager_402 dialoguemanager;
    public required SceneObject cutsce, Drive, Ending;

    // The yard.
    public required HiddenGameManager hidenGameManager;
    /// <summary>
    /// Hiddenbutton goes when the hidden objects are found, BrunoOutside when the player moves to
    /// the workshop.
    /// </summary>
    public required SceneObject Hiddenbutton, LaddercollectB, MendedTube, BrunoOutside;
    public required Image RoundTube;

    // The workshop.
    public required SolvingManager swapsolving, CrankKeys;
    /// <summary>
    /// Unlocked by the clue in "Bg2_clue1"; the crank below waits for "MotorFed".
    /// </summary>
    public required FuelRings solving1object;
    public required Pointmove_402 Crank;
    public required SceneObject solving1buttonn, LockerButton, textbutton;

    // The car.
    public required SolvingManager carrsolving, numbersolving;
    public required SceneObject solving3buttonn, DoorLock;

    // The inn.
    public required SolvingManager Booksolving;
    /// <summary>
    /// When the book is solved, moorsmanager makes way for moors and ReadBook in a single step.
    /// StiffKnob stays until the door is free.
    /// </summary>
    public required SceneObject puzz1, puzz2, bookmtext, moorsmanager, moors, ReadBook, StiffKnob;
    public required Animator BookChain;

    protected override Step[] Steps => [.. Helps, .. Yard, .. Workshop, .. Car, .. Inn, .. Story];

    /// <summary>
    /// HintManager_402.SolvingHints uses the same four names, so a new spelling is needed in both
    /// places.
    /// </summary>
    Step[] Helps =>
    [
        Saved("swappsolvinggg", [ShowSolvingSideHint(swapsolving)]),
        Saved("carsolvinggg", [ShowSolvingSideHint(carrsolving)]),
        Saved("numbersolvinggg", [ShowSolvingSideHint(numbersolving)]),
        Saved("Booksolvinggg", [ShowSolvingSideHint(Booksolving)]),
    ];

    /// <summary>
    /// The tube is mended in stages: gum allows step 1, the band step 2, the tyre steps 3 and 4.
    /// The range gives ten finds, "Image1" to "Image10". The lookup of item 10 runs with its step
    /// and would throw if the item weren't found. A replay of "BatteryIn" allows the hop of the car
    /// instead of playing it.
    /// </summary>
    Step[] Yard =>
    [
        .. Parts(["Tyree1", "Tyree2"], Step("tyreesss", [Show(LaddercollectB)])),
        Step("BG1_Ladderzm", [OpenNewZoomShot(SignView), SelectClue(20)]),
        Kept("Bg1_innergum", [SetCanDragDrop(Tube, 1), () => BaseLevelManager.InventoryObjectManager.FindInventoryObject(InnerTube)!.InventorySlot.ShowAs(RoundTube)]),
        Kept("Bg1_innerband", [SetCanDragDrop(Tube, 2)]),
        Kept("Bg1_innertyre", [SetCanDragDrop(Tube, 3, 4)]),
        .. Parts(["TubeGlued", "TubePatched"], Step("TubeMended", [Show(MendedTube)])),
        .. Finds(hidenGameManager, [.. Enumerable.Range(1, 10).Select(find => $"Image{find}")]),
        Kept("hiddenobject", [MoveInventoryObjectToSlot(Battery), Hide(Hiddenbutton), CompleteGivenHints(13)]),
        Kept("BatteryIn", [CloseAllZoomShots(), PlayAnimation(CarHopsIn, 0)], replay: [SetCanPlay(CarHopsIn, 0)]),
        Kept("ToWorkshop", [Hide(BrunoOutside), ChangeToBG(1)]),
    ];

    /// <summary>
    /// A chain in which one success permits the next: the motor is fed, so the crank is unlocked;
    /// it runs, so the lever can be clicked; the lever is pulled, so the up key can be clicked. The
    /// platform moves last.
    /// </summary>
    Step[] Workshop =>
    [
        Kept("Bg2_clue1", [Unlock(solving1object), CanShowSolvingCanvas(swapsolving), Hide(textbutton)]),
        Kept("Bg2_solving1",
        [
            SetCanPlay(Locker, 0), OpenNewZoomShot(LockerView), Hide(solving1buttonn), Show(LockerButton),
            CompleteGivenHints(43), SelectClue(40, next: 44),
        ]),
        Kept("MotorFed", [Unlock(Crank), CanShowSolvingCanvas(CrankKeys)]),
        Kept("MotorRuns", [PlayAnimation(CrankTurns, 0), SetCanClick(Lever, 0), CompleteGivenHints(53)]),
        Kept("BG2_leverpull", [SetCanClick(UpKey, 0)]),
        Kept("BG2_car", [PlayAnimation(Platform, 0), CloseCurrentZoomShot()]),
    ];

    /// <summary>
    /// "BG3_clue22" is a step with no effects. "LockOiled" asks whether the door is open already,
    /// or it would show the lock again on an open door.
    /// </summary>
    Step[] Car =>
    [
        "BG3_clue22",
        Kept("LockOiled", [When(() => !IsSaved("BG3_cardooropen"), Show(DoorLock), CanShowSolvingCanvas(carrsolving))]),
        Kept("BG3_cardooropen", [PlayAnimation(CarDoor, 1), Hide(DoorLock), CompleteGivenHints(72), SelectClue(70, next: 73)]),
        Step("BG3_cardoornextzm", [OpenNewZoomShot(DashboardView), SelectClue(77)]),
        Kept("BonnetReleased", [SetCanDragDrop(Catch, 0)]),
        Kept("BG3_bennetclick", [SetCanClick(Bonnet, 0)]),
        Step("BG3_cardoorBENNETnextzm", [OpenNewZoomShot(FuseView), SelectClue(82)]),
        Kept("BG3_solving3conect", [SetCanPlay(FuseAndKeys, 0), OpenNewZoomShot(KeypadView), SelectClue(84)]),
        Kept("BG3_clue2", [CanShowSolvingCanvas(numbersolving)]),
        Kept("Bg3_solving3", [PlayAnimation(GloveBox, 0), CloseCurrentZoomShot(), Hide(solving3buttonn), CompleteGivenHints(85)]),
    ];

    /// <summary>
    /// The panel and the book's chain wait for both guest records, in whichever order they come.
    /// The chain "lets go" in play, but "is off" at once on a replay. "DoorFree" needs the third
    /// task as well as steps 0 and 1 of the door, so "Task3Completed" runs it too.
    /// </summary>
    Step[] Inn =>
    [
        Kept("Bg4_switch", [PlayAnimation(Lamp, 0), CloseCurrentZoomShot()]),
        Kept("Bg4_puzzle1open", [PlayAnimation(Cabinet, 0), Hide(puzz1), CompleteGivenHints(98), SelectClue(97, next: 99)]),
        Kept("Bg4_puzz2e1open", [PlayAnimation(ToyGarage, 0), Hide(puzz2), CompleteGivenHints(103), SelectClue(102, next: 105)]),
        Kept("Bg4_window", [OpenNewZoomShot(WindowView), SetCanPlay(Window, 0), SelectClue(107)]),
        Kept("CarFound", [PlayAnimation(Window, 3), CompleteGivenHints(110)]),

        // The book is for guests: one has to ring, and to have a car.
        Kept("mimiimagee1", [InPlay(Run("miiiniiipanel"))]),
        Kept("mimiimagee2", [InPlay(Run("miiiniiipanel"))]),
        AsSoonAs(() => IsGuest(1) & IsGuest(2), Step("miiiniiipanel", [Hide(bookmtext)])),
        AsSoonAs(() => IsGuest(1) & IsGuest(2), Kept("BookLetGo", [Trigger(BookChain, "lets go")], [Trigger(BookChain, "is off")])),
        Kept("GlassOnBook", [CanShowSolvingCanvas(Booksolving)]),
        Kept("Bg4_Booksolving",
        [
            RemoveInventoryObject(GuestBook), Hide(moorsmanager), Show(moors, ReadBook), CompleteGivenHints(115),
            InPlay(Run("Moorscouples")),
        ]),
        AsSoonAs(() => IsSaved("Task3Completed") & IsDone(InnDoor, 0, 1), Step("DoorFree", [SetCanClick(InnDoor, 2), Hide(StiffKnob)])),
    ];

    /// <summary>
    /// Until and Between pick up what was broken off: the opening runs again until "taskshowfun" is
    /// recorded, and talk 1 runs again if it was started but not ended. Talk 3 counts as due from
    /// "Bg4_Booksolving" on. Without its When, "DriveBegun" would show the drive again after the
    /// arrival. Tasks name their successor, (0, 1) and then (1, 2); the third passes -1, as no task
    /// follows it.
    /// </summary>
    Step[] Story =>
    [
        Step("cutsceanimation", [Show(cutsce)]),
        Step("cutseneee", [PlayDialogue(dialoguemanager, 0)]),
        Kept("taskshowfun", [Hide(cutsce), JustShowTask()]),
        Until("taskshowfun", [Run("cutsceanimation")]),

        Step("characterMiddeltext", [Then(1, "Task1Completed")]),
        Kept("Task1Completed", [ShowTaskCompleted(0, 1), Then(7, "characterMmmmiddeltext")]),
        Step("characterMmmmiddeltext", [PlayDialogue(dialoguemanager, 1)]),
        Between("1 Started", "1 ended", [Run("characterMmmmiddeltext")]),

        Kept("DriveBegun", [CloseAllZoomShots(), When(() => !IsSaved("Arrived"), Show(Drive))]),
        Kept("Arrived", [ChangeToBG(3), Hide(Drive), InPlay(Run("forthBG"))]),
        Step("forthBG", [Then(2, "Task2Completed")]),
        Kept("Task2Completed", [ShowTaskCompleted(1, 2)]),

        Step("minigamee", [When(() => !IsSaved("2 ended"), Run("characterendingtext"))]),
        Step("characterendingtext", [PlayDialogue(dialoguemanager, 2)]),
        Between("2 Started", "2 ended", [Run("characterendingtext")]),

        Step("Moorscouples", [TellNext(dialoguemanager, 3)]),
        Between("Bg4_Booksolving", "3 ended", [Run("Moorscouples")]),
        Kept("Task3Completed", [ShowTaskCompleted(2, -1), InPlay(Run("DoorFree"))]),

        Kept("EndingBegun", [CloseAllZoomShots(), Show(Ending)]),
        Step("OnLevelCompleted", [CompleteLevel()]),
    ];

    /// <summary>
    /// Does nothing if there is no hint manager.
    /// </summary>
    public void ChangeSelected(int hintId) => BaseLevelManager.BaseHintManager?.SelectClue(hintId);

    // A record may have either spelling.
    bool IsGuest(int part) => IsSaved($"mimiimagee{part}") | IsSaved($"2 mimiimagee{part}");
}
