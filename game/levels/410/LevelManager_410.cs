/*
 * Scripts the level as named steps, grouped by room and joined in Steps. The actions of a step
 * open up what comes next: they let an animation play, accept a dragged item, open a close-up,
 * swap scene objects, or complete and select clues. Parts makes one step wait for several names,
 * AsSoonAs for a condition, and Run or Then starts another step by its name. The rooms report to
 * Story, where three completed tasks lead up to the ending cut-scene.
 */
using Zeza.Engine;
using Zeza_Common.Zeza_Level_410.Character333;
using Zeza_Common.Zeza_Level_410.Swipe;

namespace Zeza_Common.Zeza_Level_410;

/// <summary>The script of "Six Pieces of a Face": the hall of a hunting lodge, its clock room, the collector's study and the darkroom.</summary>
public sealed class LevelManager_410 : LevelScript
{
    // Animations, and the close-ups in which they play.
    const int Heads = 1, Porter = 2, Ibex = 9, Gate = 10, Clock = 11, Butterflies = 12, Cupboard = 13, Hatch = 14, Rack = 15, Wheel = 16,
        Pedestal = 17, Fans = 18, Enlarger = 25;
    /// <summary>
    /// Each goes to OpenNewZoomShot in the step of a solved puzzle, together with SetCanPlay for
    /// the animation of the same place, so view and animation must be changed as a pair.
    /// </summary>
    const int PorterView = 3, ClockView = 10, WheelView = 17, PedestalView = 19, FansView = 21, EnlargerView = 27;

    /// <summary>
    /// Inventory numbers. The card, the horns and the frame halves are removed once they have
    /// served; the film is moved to a slot when the hidden-object game is done.
    /// </summary>
    const int VisitorsCard = 7, Horns = 10, FrameHalves = 17, Film = 34;

    // The parts of the travelling stick that must be put together before it can be taken.
    static readonly string[] StickParts = ["Inven1", "Inven2", "Inven3"];

    public required Dialoguemanager_410 dialoguemanager_410;
    public required DialogueManagerrr_410 Chat;
    public required SceneObject house, housefinal;

    // The hall.
    public required NumberLock Numberrsolvinggg;
    public required SceneObject Base1buttonn;

    // The clock room.
    public required SolvingManager Clocksolviing, Butterflyolviing, swaapsolviing;
    /// <summary>
    /// Unlocked by Stickswapp, the same step that lets the rack take its sticks.
    /// </summary>
    public required Swapp_410 Sticks;
    /// <summary>
    /// Several of these are pairs of which one replaces the other: WholeStick comes for LooseStick
    /// when the three stick parts are saved, and leversolving for levers when all five levers are
    /// in.
    /// </summary>
    public required SceneObject clockm1buttonn, n1, n2, nn1, nn2, Butterflysolvingmanager, Buttersolvingmanagerr, puzz1, LooseStick, WholeStick, levers, leversolving;

    // The study.
    public required SolvingManager Colorsolviing, woodensolviing, Knifesolviing;
    /// <summary>
    /// Unlocked by GrainSeen as soon as clue 74 is done, together with the canvas of
    /// woodensolviing.
    /// </summary>
    public required SwipeSG_208 Dial;
    /// <summary>
    /// Two names differ only in their endings: the one without the trailing s is hidden when both
    /// eyepieces are in, the other when all three stone pieces are and SolvingOpeningButton
    /// appears.
    /// </summary>
    public required SceneObject colorbuttonn, stonebuttonn, Knifebuttonn, SolvingOpeningButton, Solvingimageeeeeeeee, Solvingimageeeeeeeeessssss;

    // The darkroom.
    public required SolvingManager Rotatefinalsolviing, Imagesolviing;
    public required HiddenGameManager HiddenGameManager;
    public required SceneObject HiddenBytton, rotatebuttonn, Imagesolvinggg, Imageeeebuttonn;

    protected override Step[] Steps => [.. Helps, .. Hall, .. ClockRoom, .. Study, .. Darkroom, .. Story];

    /// <summary>
    /// HintManager_410.SolvingHints uses these step names as strings, so a rename must be made in
    /// both. Each step only shows the side hint of its own puzzle.
    /// </summary>
    Step[] Helps =>
    [
        Saved("Numberrsolvinggg", [ShowSideHintClue(Numberrsolvinggg)]),
        Saved("Clocksolvinggg", [ShowSolvingSideHint(Clocksolviing)]),
        Saved("Buttersolvinggg", [ShowSolvingSideHint(Butterflyolviing)]),
        Saved("swapsolvinggg", [ShowSolvingSideHint(swaapsolviing)]),
        Saved("Colorsolvinggg", [ShowSolvingSideHint(Colorsolviing)]),
        Saved("woodensolvinggg", [ShowSolvingSideHint(woodensolviing)]),
        Saved("Knifesolvinggg", [ShowSolvingSideHint(Knifesolviing)]),
        Saved("Rotatesolvinggg", [ShowSolvingSideHint(Rotatefinalsolviing)]),
        Saved("Imagesolvinggg", [ShowSolvingSideHint(Imagesolviing)]),
    ];

    /// <summary>
    /// The number lock lets the porter play, cardd lets him take an item, and carddautomatic plays
    /// his next animation. The gate takes its item only after both OwlSees and SquirrelEats.
    /// GateOpened closes the view and runs Task1Completed in Story.
    /// </summary>
    Step[] Hall =>
    [
        .. Parts(["Lion", "Deer"], Step("deerli", [PlayAnimation(Heads, 2), CompleteGivenHints(129)])),

        // The lock counts the candles of three lamps: all of them must have been in sight.
        .. Parts(["LampUncovered", "LampLowered", "LampLit"], Kept("clueviewed", [ClueViewed(Numberrsolvinggg)])),
        Kept("Bg1_Numbersolving",
            [SetCanPlay(Porter, 0), OpenNewZoomShot(PorterView), Hide(Base1buttonn), CompleteGivenHints(16), SelectClue(14, next: 17)]),
        Kept("cardd", [SetCanDragDrop(Porter, 1)]),
        Kept("carddautomatic", [PlayAnimation(Porter, 2)]),
        .. Parts(["OwlSees", "SquirrelEats"], Step("GateReady", [SetCanDragDrop(Gate, 0), CompleteGivenHints(29)])),
        Step("GateOpened", [CloseCurrentZoomShot(), Run("Task1Completed")]),
    ];

    /// <summary>
    /// Each stick part runs StickWhole when it is taken in play, while AsSoonAs holds that step to
    /// the condition that all three are saved. Clues 56 and 59 wait for Inven4 as well. The
    /// butterfly puzzle opens only after both feathers, and the rack puzzle only after all five
    /// levers.
    /// </summary>
    Step[] ClockRoom =>
    [
        .. Parts(["horn1", "horn2"], Kept("Bg2_Hornnno", [SetCanDragDrop(Ibex, 0)])),
        Kept("hornsdragg", [RemoveInventoryObject(Horns)]),
        Kept("Bg2_clocksolving",
        [
            Hide(clockm1buttonn, nn1, nn2), Show(n1, n2), SetCanPlay(Clock, 0), OpenNewZoomShot(ClockView),
            CompleteGivenHints(47), SelectClue(45, next: 48),
        ]),
        Kept("Bg2_attick", [CloseCurrentZoomShot(), PlayAnimation(Hatch, 0)]),

        Kept("Feather", [SetCanDragDrop(Butterflies, 1, 2)]),
        .. Parts(["Feather1", "Feather2"], Step("deerliii", [Show(Butterflysolvingmanager), CanShowSolvingCanvas(Butterflyolviing)])),
        Kept("Bg2_Butterflysolving", [PlayAnimation(Butterflies, 3), Hide(Buttersolvingmanagerr), CompleteGivenHints(53)]),

        Kept("Bg2_puzzle1open", [PlayAnimation(Cupboard, 0), Hide(puzz1), CompleteGivenHints(57), SelectClue(56, next: 58)]),
        .. Parts([.. StickParts.Select(part => Kept(part, [InPlay(Run("StickWhole"))])), "Inven4"], Step("nextttt", [CompleteGivenHints(56, 59)])),
        AsSoonAs(() => IsSaved(StickParts), Step("StickWhole", [Hide(LooseStick), Show(WholeStick)])),

        // The worn places are the clue of the rack; it can be played when all its sticks are there.
        Kept("Stickswapp", [SetCanDragDrop(Rack, 2, 3, 4, 5, 6), Unlock(Sticks)]),
        .. Parts(["Lever1", "Lever2", "Lever3", "Lever4", "Lever5"],
            Step("Llever", [Hide(levers), Show(leversolving), CanShowSolvingCanvas(swaapsolviing)])),
        Kept("Bg2_Swapsolving", [PlayAnimation(Rack, 7), CompleteGivenHints(68)]),
        Step("RackAside", [CloseCurrentZoomShot()]),
    ];

    /// <summary>
    /// The stone pieces are nested: both eyepieces complete stoneEyePanel, which runs Stonepiece3,
    /// and that counts as the third part of EyePanel beside Stonepiece1 and Stonepiece2. Renaming
    /// Stonepiece3 in only one of the two places would leave EyePanel waiting.
    /// </summary>
    Step[] Study =>
    [
        Kept("Bg3_colorsolving", [OpenNewZoomShot(WheelView), SetCanPlay(Wheel, 0), Hide(colorbuttonn), CompleteGivenHints(77), SelectClue(75, next: 78)]),

        .. Parts(["Stoneeyepiece1", "Stoneeyepiece2"],
            Kept("stoneEyePanel", [Hide(Solvingimageeeeeeeee), CompleteGivenHints(84), CloseClue(84), InPlay(Run("Stonepiece3"))])),
        .. Parts(["Stonepiece1", "Stonepiece2", "Stonepiece3"], Step("EyePanel", [Show(SolvingOpeningButton), Hide(Solvingimageeeeeeeeessssss)])),
        AsSoonAs(() => IsClueDone(74), Step("GrainSeen", [Unlock(Dial), CanShowSolvingCanvas(woodensolviing)])),
        Kept("Bg3_stonesolving",
            [OpenNewZoomShot(PedestalView), SetCanPlay(Pedestal, 2), Hide(stonebuttonn), CompleteGivenHints(85), SelectClue(81, next: 86)]),

        Kept("FansOiled", [Show(Knifebuttonn)]),
        Kept("Bg3_Knifesolving", [OpenNewZoomShot(FansView), SetCanPlay(Fans, 0), Hide(Knifebuttonn), CompleteGivenHints(90), SelectClue(87, next: 91)]),
    ];

    /// <summary>
    /// Range(0, 15) gives the finds H0 to H14. The enlarger is opened up in stages: the filled bath
    /// and the film show its button, the solved puzzle with both frame halves lets it take the
    /// frame, and Bg4_photo then lets it take the six images. With all six in, Imagesolvinggg
    /// appears and Task2Completed runs; solving that puzzle starts Task3Completed after a delay of
    /// 0.5.
    /// </summary>
    Step[] Darkroom =>
    [
        .. Parts(["Photo11", "Photo12"], Step("photosssss", [CompleteGivenHints(127, 128)])),

        .. Finds(HiddenGameManager, [.. Enumerable.Range(0, 15).Select(find => $"H{find}")]),
        Kept("Bg4_hidden", [MoveInventoryObjectToSlot(Film), Hide(HiddenBytton), CompleteGivenHints(113)]),

        .. Parts(["BathFilled", "FilmIn"], Step("LensReady", [Show(rotatebuttonn)])),
        Kept("Bg4_rotatesolving",
            [OpenNewZoomShot(EnlargerView), SetCanPlay(Enlarger, 0), Hide(rotatebuttonn), CompleteGivenHints(117), SelectClue(114, next: 118)]),
        .. Parts(["LensLit", "FrameHalf1", "FrameHalf2"], Step("FrameReady", [SetCanDragDrop(Enlarger, 1)])),
        Kept("Bg4_photo", [RemoveInventoryObject(FrameHalves), SetCanDragDrop(Enlarger, 2, 3, 4, 5, 6, 7)]),
        .. Parts(["Image1", "Image2", "Image3", "Image4", "Image5", "Image6"], Step("Photoss", [Show(Imagesolvinggg), InPlay(Run("Task2Completed"))])),
        Kept("Bg4_Imagesolvingg", [Hide(Imageeeebuttonn), CompleteGivenHints(125), InPlay(Run("IncreaseProgress")), Then(0.5f, "Task3Completed")]),
    ];

    /// <summary>
    /// Task1Completed is run from the hall, Task2Completed and Task3Completed from the darkroom.
    /// The third starts cutsceneeanimator1 after a delay of 4, which closes the close-ups and shows
    /// housefinal only while OnLevelCompleted isn't saved, so a finished level doesn't show its
    /// ending again.
    /// </summary>
    Step[] Story =>
    [
        Step("Characterseneee", [PlayDialogue(dialoguemanager_410, 0)]),
        .. Opening(house, "taskshowfun", "taskshowfun"),
        Kept("Task1Completed", [ShowTaskCompleted(0, 1), RemoveInventoryObject(VisitorsCard)]),
        Kept("Task2Completed", [ShowTaskCompleted(1, 2)]),
        Kept("Task3Completed", [ShowTaskCompleted(2, -1), Then(4, "cutsceneeanimator1")]),
        Kept("cutsceneeanimator1", [When(() => !IsSaved("OnLevelCompleted"), CloseAllZoomShots(), Show(housefinal))]),
        Kept("OnLevelCompleted", [CompleteLevel()]),

        Step("IncreaseProgress", [SetProgressPercent(10)]),
        Spare(Step("cutsceneeanimator", [Show(house)])),
        // Ends the opening without showing the task.
        Spare(Step("Firstcutscenefinal", [Keep("taskshowfun")])),
    ];
}
