/*
 * Describes the level as one table of named steps, each with the actions it carries out. Steps
 * joins six groups: the help, three for the rooms, one for the ladybird, and the story. Steps
 * reach one another by name, through Then, Run, InTurn and Parts, so a renamed step must be
 * renamed wherever it is called. Several steps unlock a puzzle and its canvas together, and others
 * finish hints and link clues once it is solved. The story also asks IsSaved how far the player
 * has come, to choose what is shown again on a replay.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_415;

/// <summary>The script of "The Last Call": Mrs. Pell's parlour, father's office, the linen room, and the way to the landing stage.</summary>
public sealed class LevelManager_415 : LevelScript
{
    // Close-ups, panels, animations and things that steps speak of.
    const int SafeView = 6, NeedleView = 17, CupboardView = 19;
    const int BowlPanel = 0;
    /// <summary>
    /// These go to PlayAnimation, SetCanPlay and SetCanClick. Their numbers overlap with those of
    /// the inventory: 20 is the Cupboard here and the Deer there, so the two kinds can't be
    /// exchanged.
    /// </summary>
    const int Thimble = 1, Safe = 2, Bowl = 4, ToyDoor = 6, Tapes = 7, Desk = 8, StairsDoor = 11, Basket = 17, NeedleBox = 18, Cupboard = 20,
        Curtain = 27, Ladybird = 28;
    /// <summary>
    /// Numbers for the inventory calls only, which collect, remove or move an object.
    /// </summary>
    const int SugarBowl = 2, Pattern = 11, Deer = 20, GoingOut = 21;

    public required DialogueManager_415 dialogueManager_415;
    /// <summary>
    /// Shown one after the other: Opening takes the first, EndingCutscenefun shows the second, and
    /// MinigameFun hides that one and shows the last.
    /// </summary>
    public required SceneObject startingCutscene, MiniGameCutCutscene, EndingCutscene;
    public required MiniGameManager miniGameManager;

    /// <summary>The ending waits for its trigger.</summary>
    public required Animator animator;

    /// <summary>The help for the toy door has a page for each of its stages.</summary>
    public required List<SceneObject> paidHint;

    // The parlour.
    public required BaseNumberSolving baseNumberSolvingBG1;
    /// <summary>
    /// Each gets its canvas from a kept step: the window from PinLaid, bugKeys from HemLifted,
    /// pinKeys from ThimbleOn. The last two steps also unlock Bugs and Pins, so each pair becomes
    /// ready together.
    /// </summary>
    public required SolvingManager solvingManagerBG1window, bugKeys, pinKeys;
    public required SceneObject BugSolvingObj;
    public required BugSolving_415 Bugs;
    public required PinClick_415 Pins;

    // Father's office.
    public required SolvingManager solvingManagerBG2cassette, SolvingManagersymboldrawbg2;
    public required swapsolving415 Bg1casstemanager;

    /// <summary>Over the drawing desk's dials: a shell each, the lamp between them, and the dials themselves.</summary>
    public required List<SceneObject> bg2drawsolvingbuttons;

    public required HiddenGameManager hiddengame1;
    /// <summary>
    /// ChestReady exchanges ChestShut for ChestFree and ChestAjar in one step, once the padlock is
    /// open and the wool is cut. The button goes when the hidden game is complete.
    /// </summary>
    public required SceneObject hiddengamebtn, ChestFree, ChestShut, ChestAjar;

    // The linen room.
    public required BaseNumberSolving baseNumberSolvingBG3;

    /// <summary>
    /// A group has no effect until it is spread into this list. The groups are properties, so each
    /// read builds their steps again.
    /// </summary>
    protected override Step[] Steps => [.. Helps, .. Parlour, .. LadybirdWays, .. Office, .. LinenRoom, .. Story];

    /// <summary>
    /// The number locks use ShowSideHintClue, the other solvings ShowSolvingSideHint.
    /// HintManager_415 refers to the four saved names.
    /// </summary>
    Step[] Helps =>
    [
        Saved("windowsolvingsideclueviewed", [ShowSolvingSideHint(solvingManagerBG1window)]),
        Saved("bg1numbersolvingsideclueviewed", [ShowSideHintClue(baseNumberSolvingBG1)]),
        Saved("Bg2symbolsideclueviewd", [ShowSolvingSideHint(SolvingManagersymboldrawbg2)]),
        Saved("bg3numbersolvingsideclueviewed", [ShowSideHintClue(baseNumberSolvingBG3)]),
        Step("ChangePaidHint", [ShowNext(paidHint)]),
    ];

    /// <summary>
    /// boxsolvingcompleted only hands on to boxsolvingcompleted1, which finishes the hints and
    /// opens the bowl. Of the two objects in it, only the second step, boxobjcount2, removes the
    /// sugar bowl from the inventory.
    /// </summary>
    Step[] Parlour =>
    [
        // What each solving waits for.
        Kept("HemLifted", [Unlock(Bugs), CanShowSolvingCanvas(bugKeys)]),
        Kept("PinLaid", [CanShowSolvingCanvas(solvingManagerBG1window)]),
        Kept("ThimbleOn", [Unlock(Pins), CanShowSolvingCanvas(pinKeys)]),

        Step("Bg1windowrodplay", "BG1_windowrodplay", [CompleteGivenHints(9), LinkClue(8, 10), PlayAnimation(Curtain, 0)]),
        Step("boxsolvingcompleted", [Then(1, "boxsolvingcompleted1")]),
        Step("boxsolvingcompleted1", "BG1_boxsolvingcompleted",
            [CompleteGivenHints(14, 13), LinkClue(11, 15), OpenNewInnerPanel(BowlPanel), PlayAnimation(Bowl, 1)]),
        .. InTurn("bg1inerobjcollectcount", "boxobjcount1", Kept("boxobjcount2", [RemoveInventoryObject(SugarBowl)])),
        Step("boardclueview", "BG1_boardclueview", [ClueViewed(baseNumberSolvingBG1)]),
        Step("Bg1wallboxsolvingcompleted", "BG1_Wallboxsolvingcompleted",
            [CompleteGivenHints(24, 23), LinkClue(22, 25), OpenNewZoomShot(SafeView), SetCanPlay(Safe, 0)]),
        Step("Bg1doorpuzzlecompleted", "BG1_doorpuzzlecompleted", [CompleteGivenHints(28, 27), CloseCurrentZoomShot(), PlayAnimation(ToyDoor, 0)]),
    ];

    /// <summary>
    /// The second argument of SetCanClick is twice the number of clicks already made: BugClick2
    /// passes 2, BugClick3 passes 4, and so on to 8 for BugClick5.
    /// </summary>
    Step[] LadybirdWays =>
    [
        Kept("BugSolvingCompleted", [Hide(BugSolvingObj), PlayAnimation(Thimble, 1), CompleteGivenHints(6)]),
        Kept("BugClick2", [SetCanClick(Ladybird, 2)]),
        Kept("BugClick3", [SetCanClick(Ladybird, 4)]),
        Kept("BugClick4", [SetCanClick(Ladybird, 6)]),
        Kept("BugClick5", [SetCanClick(Ladybird, 8)]),
    ];

    /// <summary>
    /// The desk is filled in order: bg2drag2 shows the objects 0 and 1, the first click 2, the
    /// second click 3, and only then may its solving open. Bg2drawsolvingcompleted hides 3 again
    /// and leaves the others. The range from 1 to 11 makes the names dep1 to dep11 for the hidden
    /// game, so another find needs a higher count here.
    /// </summary>
    Step[] Office =>
    [
        // The tapes can be sorted once the fifth is in and its list was seen, whichever comes first.
        .. Parts([Step("Bg2cassettedrag", "cassettedrag", []), Step("Bg2cassetteclueviewed", "cassetteclueviewed", [])],
            Kept("TapesReady", [Unlock(Bg1casstemanager), CanShowSolvingCanvas(solvingManagerBG2cassette)])),
        Step("Bg2lockercompleted", "BG2_lockercompleted", [CompleteGivenHints(39), LinkClue(36, 40), PlayAnimation(Tapes, 2)]),

        .. InTurn("bg2drawpiecedrag", "bg2drag1", Kept("bg2drag2", [ShowOnDesk(0, 1)])),
        .. InTurn("bg2drawclick",
            Kept("bg2click1", [ShowOnDesk(2)]),
            Kept("bg2click2", [ShowOnDesk(3), CanShowSolvingCanvas(SolvingManagersymboldrawbg2)])),
        Step("Bg2drawsolvingcompleted", "BG2_drawsolvingcompleted",
            [CompleteGivenHints(47), LinkClue(42, 48), PlayAnimation(Desk, 2), () => bg2drawsolvingbuttons[3].Hide()]),

        .. Parts(["PadlockOpen", "WoolCut"], Kept("ChestReady", [CloseCurrentZoomShot(), Hide(ChestShut), Show(ChestFree), Show(ChestAjar)])),
        .. Finds(hiddengame1, [.. Enumerable.Range(1, 11).Select(find => $"dep{find}")]),
        Step("BG2hiddengamecollectcomplete", "BG2_hiddengamecompleted",
            [MoveInventoryObjectToSlot(Pattern), Hide(hiddengamebtn), CompleteGivenHints(62, 64)]),
        Step("Bg2dooropen", "BG2_dooropened", [CloseCurrentZoomShot(), PlayAnimation(StairsDoor, 0)]),
    ];

    /// <summary>
    /// Returns an action instead of showing the objects at once, because the list of steps is built
    /// before any of them runs. A direct call would show them while the table is read.
    /// </summary>
    Action ShowOnDesk(params int[] buttons) => () => Array.ForEach(buttons, button => bg2drawsolvingbuttons[button].Show());

    /// <summary>
    /// The cupboard goes through three stages: animation 0 when its panel slides, 1 when its lock
    /// is solved, and 5 at the end. The last has a step of its own, which deerfixcount2 starts
    /// through Run, so fixing the first deer doesn't open it.
    /// </summary>
    Step[] LinenRoom =>
    [
        Step("ScrollclueviewBg3", "BG3_ScrollclueviewBg3", [ClueViewed(baseNumberSolvingBG3)]),
        .. InTurn("Bg3selfclothremove", "clothclickcount1", "clothclickcount2", Kept("BG2_selfclothremove", [PlayAnimation(Basket, 0)])),
        .. InTurn("bg3inerobjcollectcount", "basketobjcount1", Kept("basketobjcount2", [RemoveInventoryObject(GoingOut)])),
        Step("Bg3drawpuzzlecompleted", "BG3_drawpuzzlecompleted",
            [CompleteGivenHints(77), LinkClue(76, 78), OpenNewZoomShot(NeedleView), SetCanPlay(NeedleBox, 0)]),

        Step("Bg3cuboardpanelslide", "BG3_cuboardpanelslide", [SelectClue(90), OpenNewZoomShot(CupboardView), SetCanPlay(Cupboard, 0)]),
        Step("Bg3cuboardsolvingcompleted", "BG3_cuboardsolvingcompleted",
            [CompleteGivenHints(92, 91), LinkClue(90, 93), OpenNewZoomShot(CupboardView), SetCanPlay(Cupboard, 1)]),
        Kept("DeerCaught", [CollectInventoryObject(Deer, 1)]),
        .. InTurn("deerfix", "deerfixcount1", Kept("deerfixcount2", [Run("Bg3cuboardfinalopen")])),
        Step("Bg3cuboardfinalopen", "BG3_cuboardfinalopen", [PlayAnimation(Cupboard, 5)]),
    ];

    /// <summary>
    /// The call leads through ChartxtCalldelay to the talk, and EndingCutscenefun to the drive. If
    /// the player leaves after EndingCutscenefun is saved but before DriveDone is, the replay skips
    /// the talk and shows MiniGameCutCutscene again. MinigameOn then ends the dialogue and hides
    /// that scene before it opens the game. MinigameFun hides it too, then shows the ending before
    /// it triggers the animator.
    /// </summary>
    Step[] Story =>
    [
        .. Opening(startingCutscene, "taskshowfun", "isTaskShowned", EndDialogue(dialogueManager_415)),
        Kept("Task1Completed", [ShowTaskCompleted(0, 1)]),

        // She has her hat on and her telephone in her hands. The talk leads down the stairs, and these to the car.
        Kept("ChartxtCall", now: [Then(2, "ChartxtCalldelay")], replay: [When(() => !IsSaved("EndingCutscenefun"), Run("ChartxtCalldelay"))])
            with { If = () => !IsSaved("Task2Completed") },
        Step("ChartxtCalldelay", [TellNext(dialogueManager_415, 8)]),

        // Who leaves the drive before its end gets into the car again.
        Kept("EndingCutscenefun", now: [CloseAllZoomShots(), Show(MiniGameCutCutscene)],
            replay: [When(() => !IsSaved("DriveDone"), Show(MiniGameCutCutscene))])
            with { If = () => !IsSaved("DriveDone") },
        Step("MinigameOn", [EndDialogue(dialogueManager_415), Hide(MiniGameCutCutscene), MiniGameOpen(miniGameManager)]),
        Kept("MinigameFun", [Hide(MiniGameCutCutscene), Show(EndingCutscene), Trigger(animator, "0")]),
        // In the middle of the ending: she has picked it up.
        Kept("Task2Completed", [ShowTaskCompleted(1, -1)]),
        Step("OnLevelCompleted", [CompleteLevel()]),
    ];
}
