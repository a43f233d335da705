/*
 * Describes the level as a table of named steps, each with the actions that it sets off. Scenes,
 * puzzles and other steps reach a step by its name, so the strings have to agree to the letter,
 * odd spellings included. Progress is kept under the same names, and conditions ask for it through
 * IsSaved. The way leads from the generator through control room and hall to the tower puzzle,
 * then past the middle cut-scene to the mast, where two dishes and a contact end the task. Where
 * the player is free to choose an order, a step waits for several others.
 */
using Zeza.Engine;
using Zeza_Common.Zeza_Level_413.solving1;
using Zeza_Common.Zeza_Level_413.Solving1;

namespace Zeza_Common.Zeza_Level_413;

/// <summary>The script of "The Listener": the foot of the station, its control room and machine hall, and the mast.</summary>
public sealed class LevelManager_413 : LevelScript
{
    // Animations, by what moves.
    const int Generator = 2, Cabinet = 7, Relay = 8, Console = 10, Machine = 14, Safe = 17, LeftDishSteps = 21, RightDishSteps = 22,
        ContactBox = 23;

    // Close-ups.
    const int CabinetView = 8, ConsoleView = 11, MachineView = 17, SafeView = 20, BoxView = 23;

    // Items.
    const int Cables = 12, Crank = 14;

    // A background.
    const int TheMast = 3;

    public required DialogueManager_413 dialogueManager_413;
    public required SceneObject StartingCutscenceOn, MidCutscenceOn, EndingCutscenceOn, SnowMusic, ChaseMusic;

    // The foot of the station.
    public required SceneObject GeneratorPullBtn, BG2Btn;

    // The control room and the machine hall.
    public required SolvingManager SwapSolving, TowerSolving, WaveSolving;
    public required BaseNumberSolving BaseNumberSolving;
    /// <summary>
    /// The puzzle itself, while WaveSolving governs the canvas; MachineFree has to release both.
    /// </summary>
    public required WaveSolving_413 Waves;
    public required SceneObject PuzzleBtn, TowerSolvingBtn, WaveSolvingZSBtn, BaseNumberSolvingClueB;

    /// <summary>What the right wave draws, and what the screens show in the light of the search-lamps.</summary>
    public InteractionState Rings = new(), Seen = new();

    // The mast.
    public required SolvingManager LeftSolving, RightSolving;
    /// <summary>
    /// LeftPoint and Figures are released together with the canvases of LeftSolving and
    /// RightSolving, the left pair by the crank alone, the right pair by crank and clue.
    /// </summary>
    public required TowerPoint LeftPoint;
    public required SwapSolving_19 Figures;
    public required SceneObject WireClick, LeftDish, RightDish, LeftDishProcess, RightDishProcess, LeftDishMeter, RightDishMeter, ContactBtn;

    /// <summary>
    /// Put together at each read. Conditions are lambdas, so they look at the progress when they
    /// are asked and not when the table is built.
    /// </summary>
    protected override Step[] Steps => [.. Story, .. Helps, .. ControlRoom, .. Hall, .. Foot, .. Mast];

    /// <summary>
    /// MoveBG4 runs Task1Completed, which after a delay of 5 starts MidCutscecneOn. That step
    /// changes the music in any case, but shows the cut-scene only while MidCutsceneCompleted isn't
    /// saved. Task2Completed waits for animation 1 of the contact box, which ContactHome plays.
    /// </summary>
    Step[] Story =>
    [
        .. Opening(StartingCutscenceOn, "taskshowfun", "isTaskShowned", EndDialogue(dialogueManager_413)),
        Kept("MidCutsceneCompleted", [EndDialogue(dialogueManager_413), Hide(MidCutscenceOn), ToTheMast]),
        Kept("MidCutscecneOn",
            [CloseAllZoomShots(), Hide(SnowMusic), Show(ChaseMusic), When(() => !IsSaved("MidCutsceneCompleted"), Show(MidCutscenceOn))]),
        Kept("Task1Completed", [ShowTaskCompleted(0, 1), Then(5, "MidCutscecneOn")]),
        Step("MoveBG4", [Run("Task1Completed")]),
        AsSoonAs(() => IsDone(ContactBox, 1), Kept("Task2Completed", [CloseAllZoomShots(), ShowTaskCompleted(1, -1)])),
        Kept("EndingCutscenefun", [Hide(ChaseMusic), Show(SnowMusic), Show(EndingCutscenceOn)]),
        Step("OnLevelCompleted", [CompleteLevel()]),

        Talk("CharTxtCall", "CharTxtCall", dialogueManager_413, 2, until: "CharTxtEnd"),
        Once(Kept("CharTxtEnd", [CountPart("MoveBg4(!)")])),
    ];

    /// <summary>
    /// The names are those of HintManager_413.SolvingHints; the last two belong to the fields
    /// LeftSolving and RightSolving.
    /// </summary>
    Step[] Helps =>
    [
        Saved("SwapSolving", [ShowSolvingSideHint(SwapSolving)]),
        Saved("TowerSolving", [ShowSolvingSideHint(TowerSolving)]),
        Saved("WaveSolving", [ShowSolvingSideHint(WaveSolving)]),
        Saved("BaseNumberSolving", [ShowSideHintClue(BaseNumberSolving)]),
        Saved("LeftProcessSolving", [ShowSolvingSideHint(LeftSolving)]),
        Saved("RightProcessSolving", [ShowSolvingSideHint(RightSolving)]),
    ];

    /// <summary>
    /// SystemOn1 is counted by BulbIn here and by PhoneAnimationCompleted1 in the hall, so the
    /// console depends on both rooms. MoveBg4(!) is counted when the tower puzzle is solved and
    /// again when the talk that follows has ended.
    /// </summary>
    Step[] ControlRoom =>
    [
        Kept("SwapSolvingClueViewed", [CanShowSolvingCanvas(SwapSolving)]),
        Kept("SwapSolvingCompleted", [OpenNewZoomShot(CabinetView), PlayAnimation(Cabinet, 0), CompleteGivenHints(26, 27), SelectClue(25, next: 28)]),
        Kept("PuzzleCompleted", [Hide(PuzzleBtn), PlayAnimation(Relay, 0), CompleteGivenHints(30), SelectClue(29, next: 31)]),
        Kept("RelayOpen", [SetCanClick(Relay, 1, 2)]),
        Once(Kept("BulbIn", [CountPart("SystemOn1")])),
        Kept("SystemOn", [PlayAnimation(Console, 1)]),
        Once(Kept("TowerSolvingCompleted",
        [
            CountPart("MoveBg4(!)"), CountPart("ManWireClick1"), CountPart("Bg1ClickHintCompleted1"),
            SetProgressPercent(), Apply(Seen), CloseCurrentZoomShot(), Hide(TowerSolvingBtn), CompleteGivenHints(93, 92, 34), Then(1, "CharTxtCall"),
        ])),
        Kept("Bg1ClickHintCompleted", [CompleteGivenHints(13)]),
    ];

    /// <summary>
    /// Waves and telephone may come in either order, so both steps count PhoneAnimation1 and both
    /// set links. If the telephone was in first, 51 is already done when the waves are solved, and
    /// 52 is linked to 35. If 35 is done as well, both conditions hold and the link to 93 is made
    /// after it; keep the narrower condition last.
    /// </summary>
    Step[] Hall =>
    [
        Kept("BaseNumberSolvingClueViewed", [ClueViewed(BaseNumberSolving)]),
        Kept("BaseNumberSolvingCompleted",
            [Hide(BaseNumberSolvingClueB), SetCanPlay(Safe, 0), OpenNewZoomShot(SafeView), CompleteGivenHints(62, 61), SelectClue(60, next: 63)]),

        // The two cables in the safe keep the machine asleep.
        .. Parts(["RedCableOut", "StripedCableOut"], Kept("MachineFree", [Unlock(Waves), CanShowSolvingCanvas(WaveSolving)])),
        Kept("WaveSolvingCompleted",
        [
            SetProgressPercent(), Hide(WaveSolvingZSBtn), Apply(Rings), OpenNewZoomShot(MachineView), CompleteGivenHints(56), SelectClue(52, next: 51),
            When(() => IsClueDone(51), LinkClue(52, 35)), When(() => IsClueDone(51, 35), LinkClue(52, 93)), CountPart("PhoneAnimation1"),
        ]),
        Once(Kept("PhnDrag",
            [When(() => IsClueDone(51, 56), LinkClue(51, 35)), When(() => IsClueDone(51, 56, 35), LinkClue(51, 93)), CountPart("PhoneAnimation1")])),
        Kept("PhoneAnimation", [PlayAnimation(Machine, 1), CompleteGivenHints(52)]),
        Step("PhoneAnimationCompleted", [ChangeToBG(1), Then(0.5f, "PhoneAnimationCompleted1")]),
        Once(Step("PhoneAnimationCompleted1", [OpenNewZoomShot(ConsoleView), SelectClue(34), CountPart("SystemOn1"), PlayDialogue(dialogueManager_413, 18)])),
    ];

    /// <summary>
    /// The generator is freed in stages: 1 by the door, 2 by the wire, and 3 only when both oil and
    /// current are in.
    /// </summary>
    Step[] Foot =>
    [
        Kept("ClickDoor", [SetCanDragDrop(Generator, 1)]),
        Kept("WireAttach", [SetCanPlay(Generator, 2), Hide(BG2Btn)]),
        .. Parts(["OilIn", "CurrentOn"], Kept("GeneratorPull", [Show(GeneratorPullBtn), SetCanClick(Generator, 3)])),
    ];

    /// <summary>
    /// WireRemove, LeftDishSet and RightDishSet each run ContactReady, whose condition wants all
    /// three; whichever comes last brings the button. RightFree waits in the same way for crank and
    /// clue. If the left dish is set first, RightDishProcessCompleted isn't saved yet and the crank
    /// returns to its slot; when the right one is set later, LeftDishProcessCompleted is saved and
    /// it doesn't. The three conditions of AskAlbin exclude each other, so one line is spoken.
    /// </summary>
    Step[] Mast =>
    [
        Kept("ManWireClick", [Show(WireClick)]),
        Kept("BG4DragWire", [SetCanDragDrop(ContactBox, 0)]),
        Kept("WireRemove", [RemoveInventoryObject(Cables, 0), RemoveInventoryObject(Cables, 1, glide: true), Run("ContactReady")]),

        Step("AskAlbin",
        [
            When(() => !IsSaved("WireRemove"), PlayDialogue(dialogueManager_413, 6)),
            When(() => IsSaved("WireRemove") & !IsSaved("ContactReady"), PlayDialogue(dialogueManager_413, 20)),
            When(() => IsSaved("ContactReady"), PlayDialogue(dialogueManager_413, 21)),
        ]),

        Kept("LeftCrankIn", [Unlock(LeftPoint), CanShowSolvingCanvas(LeftSolving), SetCanClickClue(72, false), SetCanClickClue(74, true), SelectClue(74)]),
        Kept("LeftDishProcessCompleted",
            [Hide(LeftDishProcess), Show(LeftDishMeter), PlayAnimation(LeftDishSteps, 2), CompleteGivenHints(77, 74), CountPart("LeftDishbtnOff1")]),
        Once(Kept("LeftDishSet", [CrankBack("RightDishProcessCompleted"), CompleteGivenHints(79), CountPart("LeftDishbtnOff1"), Run("ContactReady")])),
        Kept("LeftDishbtnOff", [Hide(LeftDish)]),

        Kept("RightCrankIn", [SetCanClickClue(80, false), SetCanClickClue(82, true), SelectClue(82), Run("RightFree")]),
        Kept("RightClueViewed", [Run("RightFree")]),
        AsSoonAs(() => IsSaved("RightCrankIn", "RightClueViewed"), Kept("RightFree", [Unlock(Figures), CanShowSolvingCanvas(RightSolving)])),
        Step("RoghtDishProcessCompleted", "RightDishProcessCompleted",
        [
            Hide(RightDishProcess), Show(RightDishMeter), PlayAnimation(RightDishSteps, 4), CompleteGivenHints(87), CountPart("RightDishbtnOff1"),
            When(() => IsClueDone(88), CompleteGivenHints(82)),
        ]),
        Once(Kept("RightDishSet", [CrankBack("LeftDishProcessCompleted"), CompleteGivenHints(89), CountPart("RightDishbtnOff1"), Run("ContactReady")])),
        Kept("RightDishbtnOff", [Hide(RightDish)]),

        AsSoonAs(() => IsSaved("WireRemove", "LeftDishSet", "RightDishSet"),
            Kept("ContactReady", [Show(ContactBtn), SetCanClickClue(69, false), SetCanClickClue(91, true), PlayDialogue(dialogueManager_413, 19)])),
        Kept("ContactHome", [SetProgressPercent(), Hide(ContactBtn), CompleteGivenHints(90), OpenNewZoomShot(BoxView), PlayAnimation(ContactBox, 1)]),
    ];

    // The cut-scene has been there already, in the dark, unless it was cut off.
    Action ToTheMast => Passing(() =>
    {
        // Read when the step runs, since it stands in a lambda.
        if (BaseLevelManager.CurrentBGIndex != TheMast) BaseLevelManager.ChangeToBG(TheMast);
    });

    // A dish that is set lets go of the crank, as long as the other one needs it.
    Action CrankBack(string otherDishDone) => When(() => !IsSaved(otherDishDone), ReturnInventoryObjectToSlot(Crank));
}
