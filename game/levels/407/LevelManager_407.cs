/*
 * Describes the level as named steps, each with the actions it runs, grouped by place and joined
 * into one list by Steps. Parts gathers several names and leads to one further step, while Then
 * and Run go on to a step by its name, even one in another group. So a name is a link: renaming it
 * means changing each place that uses it, the saved keys in HintManager_407 included. The objects
 * that the actions show, hide or unlock are required fields.
 */
using Zeza.Engine;
using Zeza_Common.Zeza_Level_407.scene;

namespace Zeza_Common.Zeza_Level_407;

/// <summary>The script of "Ten Pieces of a Good Morning": the petrol station, its shed, the barrier and the gatekeeper's house.</summary>
public sealed class LevelManager_407 : LevelScript
{
    /// <summary>
    /// Each is the first number given to calls such as SetCanPlay, SetCanDragDrop and
    /// PlayAnimation; the second picks an entry under it. Wall, for example, is given 10, 11 and 12
    /// by three different steps.
    /// </summary>
    const int Tap = 4, Hatch = 10, Winch = 12, Engine = 15, Flap = 18, Locker = 22, Wall = 25;
    const int Pass = 6;

    public required DialogueManager_407 dialogueManager;
    public required SceneObject startingcut, middlecut, Endingcut;

    // The station and its shed.
    public required SceneObject cupboard, cupboardtext, process, BrunoBelow, BrunoAbove;
    public required AudioManager TankClick;
    public required SolvingManager petrolmachine;
    public required PointMove Pump;

    // The barrier.
    public required SceneObject middlecutseenclickbtn, bg4dooropen, geateopen, Hinge;

    // The gatekeeper's house.
    public required BaseNumberSolving solvingManager;
    public required SolvingManager movesolving2, ballssolving;
    public required CoinMove Balls;
    public required SceneObject imageoff, CosyOff, CansPlace, HatchPlace, FlapPlace, LockButton, CornerLit;

    protected override Step[] Steps => [.. Helps, .. Station, .. Barrier, .. House, .. PaintedWall, .. Story];

    Step[] Helps =>
    [
        Saved("NumberSolving1", [ShowSideHintClue(solvingManager)]),
        Saved("petrolmachinesidehint", [ShowSolvingSideHint(petrolmachine)]),
        Saved("movesolving2", [ShowSolvingSideHint(movesolving2)]),
        Saved("ballsolvingsidehint", [ShowSolvingSideHint(ballssolving)]),
    ];

    /// <summary>
    /// Belt and nozzle must both be in before PumpReady unlocks the pump and its puzzle. Solving
    /// that plays entry 1 of Engine, and TankFull waits until this is done; one second later
    /// Task1Completed follows. The 36 completed on the way ends a pop-up rule in HintManager_407.
    /// </summary>
    Step[] Station =>
    [
        Kept("cupboardtrue", [Show(cupboard), Hide(cupboardtext)]),
        Kept("OnlyNozzleMissing", [() => Pump.LockedLocalizationText = "L407_Pump_No_Bite+L407_Try_Nozzle_Shed"]),
        .. Parts(["BeltOn", "NozzleIn"], Step("PumpReady", [Unlock(Pump), CanShowSolvingCanvas(petrolmachine)])),
        Kept("petrolmachine", [PlayAnimation(Engine, 1), Hide(process, BrunoBelow), Show(BrunoAbove), CompleteGivenHints(36)]),
        // The barrel in the shed gets what the car leaves over.
        AsSoonAs(() => IsDone(Engine, 1), Kept("TankFull", [SetCanDragDrop(Tap, 0), StartPlayingAudio(TankClick, 0), Then(1, "Task1Completed")])),
        Step("Task1Completed", "OnTask1Completed", [ShowTaskCompleted(0, 1)]),
    ];

    /// <summary>
    /// The winch's animation is played only when the wheels have just been solved; the replay list
    /// uses SetCanPlay instead. Both lists complete 45, the clue that points at the wheels, so a
    /// change to one list may be needed in the other. The way through appears only when gate1 and
    /// gate2 are both there, and passing takes the pass from the inventory.
    /// </summary>
    Step[] Barrier =>
    [
        Kept("puzzlecompleted", now: [PlayAnimation(Winch, 0), CompleteGivenHints(45)], replay: [SetCanPlay(Winch, 0), CompleteGivenHints(45)]),
        .. Parts(["gate1", "gate2"], Kept("allgate", [Show(middlecutseenclickbtn)])),
        Once(Kept("middlecutplayed",
        [
            Passing(Show(middlecut)), Hide(middlecutseenclickbtn, geateopen, Hinge), Show(bg4dooropen), CloseCurrentZoomShot(),
            RemoveInventoryObject(Pass, glide: true), CompleteGivenHints(17, 19),
        ])),
    ];

    /// <summary>
    /// The first talk starts 2.5 seconds after the change to background 3. Each solved puzzle
    /// closes its zoom shot and allows the entry of its own locker, hatch or flap. ButtonIn alone
    /// unlocks the ball machine, but its solving canvas also needs ballsolvingclueviewed.
    /// </summary>
    Step[] House =>
    [
        Step("IntoTheHouse", [ChangeToBG(3), Then(2.5f, "laptopconversation")]),
        Talk("laptopconversation", "laptopconversation", dialogueManager, 12, until: "laptopconversationended"),
        "laptopconversationended",
        Talk("bookconversation", "bookconversation", dialogueManager, 13, until: "bookconversationended"),
        "bookconversationended",

        .. Parts(["DropRead", "SoupRead", "CupRead"], Kept("clueviwed", [ClueViewed(solvingManager)])),
        Kept("numberlocksolving",
            [SetCanPlay(Locker, 0), CloseCurrentZoomShot(), Hide(LockButton), CompleteGivenHints(81, 88), SelectClue(80, next: 82)]),

        Kept("movesolving", [SetCanPlay(Hatch, 0), CloseCurrentZoomShot(), Hide(CansPlace), Show(HatchPlace), CompleteGivenHints(112)]),

        // Without the button in it the machine can't be skipped either.
        .. Parts([Kept("ballsolvingclueviewed", [Hide(imageoff), Show(CosyOff)]), Kept("ButtonIn", [Unlock(Balls)])],
            Step("BallsReady", [CanShowSolvingCanvas(ballssolving)])),
        Kept("ballsolving", [SetCanPlay(Flap, 0), CloseCurrentZoomShot(), Show(FlapPlace), CompleteGivenHints(114)]),

        // The corner's own puzzle shows it only once somebody looks in.
        Saved("TorchHangs", [Show(CornerLit)]),
    ];

    /// <summary>
    /// Conversation 7 is also the default TalkOfTwo in DialogueManager_407, where the speakers
    /// change with each line, so the two numbers must move together. After the talk,
    /// conversationlastEnd runs conversationlastcall, and 2.5 seconds later Endingcutplayed in
    /// Story takes over.
    /// </summary>
    Step[] PaintedWall =>
    [
        .. Parts(["piece1", "piece2", "piece3", "piece4", "piece5", "piece6", "piece7", "piece8", "piece9", "piece10"],
            Kept("allpiecedrag", [SetCanDragDrop(Wall, 10)])),
        Kept("pins", [SetCanDragDrop(Wall, 11)]),
        Step("Task2Completed", "twoTask1Completed", [ShowTaskCompleted(1, -1)]),
        Kept("light1", [SetCanDragDrop(Wall, 12)]),

        // The scene keeps the first key and begins the talk, whose end brings the others.
        Between("conversationlastcall", "conversationlastEnd", [PlayDialogue(dialogueManager, 7)]),
        Kept("conversationlastEnd", [Run("conversationlastcall")]),
        Step("conversationlastcall", "SecondTaskComplete", [ShowTaskCompleted(1, -1), Then(2.5f, "Endingcutplayed")]),
    ];

    /// <summary>
    /// Endingcutplayed only shows the ending; the level is completed by OnLevelCompleted, a step of
    /// its own.
    /// </summary>
    Step[] Story =>
    [
        .. Opening(startingcut, "taskshowfun", "ShowStartTask", EndDialogue(dialogueManager)),
        Kept("Endingcutplayed", [CloseAllZoomShots(), Show(Endingcut)]),
        Step("OnLevelCompleted", "onlevelcomplete", [CompleteLevel()]),
    ];
}
