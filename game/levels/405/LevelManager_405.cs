/*
 * Lists what each event of the level sets off, as named steps that the base class LevelScript gets
 * in one list. Solved puzzles open their close-up, play an animation and select the next clue, and
 * the story steps carry the player from the foot of the light up to the end. Steps call each other
 * by name, at once or after a delay, and many check what is already saved before they act. The
 * names are thus keys: a changed spelling has to be carried to each place that runs or checks it.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_405;

/// <summary>The script of "The Light That Looks Away": the foot of the lake light, the keeper's room and the lamp room.</summary>
public sealed class LevelManager_405 : LevelScript
{
    // Close-ups, and the animations that play in them.
    const int CaseView = 3, MachineView = 7, ClockView = 13;
    /// <summary>
    /// Animations are counted apart from close-ups: the machine is animation 5 but close-up 7.
    /// </summary>
    const int Case = 1, Machine = 5, Clock = 8, Shutter = 13;

    public required Dialoguemanager_405 dialoguemanager;
    public required DialogueManagerrrr_405 Chat;
    public required SceneObject house, poost, finallll;

    // The foot of the light.
    public required SolvingManager colorbox, system;
    /// <summary>
    /// Unlocked only after both the flags and the tides have been read, in the same step that lets
    /// the puzzle's canvas be shown.
    /// </summary>
    public required System_405 Keys;
    public required SceneObject solving1buttonn, systemm1buttonn, systemtextButton, systemOpeningButton, texxx, Rumble;

    // The keeper's room.
    public required SolvingManager clock;
    /// <summary>
    /// SeaMusic gives way to ChaseMusic once the boat has been seen.
    /// </summary>
    public required SceneObject clockm1buttonn, SeaMusic, ChaseMusic;

    // The lamp room.
    public required SceneObject PuzzleOpeningButton, puzz1Button, MiniOpeningButton, FarBoat;

    protected override Step[] Steps => [.. Helps, .. Foot, .. KeepersRoom, .. LampRoom, .. Story];

    Step[] Helps =>
    [
        Saved("colorboxxxx", [ShowSolvingSideHint(colorbox)]),
        Saved("systemmm", [ShowSolvingSideHint(system)]),
        Saved("clockkk", [ShowSolvingSideHint(clock)]),
    ];

    /// <summary>
    /// Either half of the system puzzle runs Mmonitor, which swaps the text button for the opening
    /// button only when both are saved. The halves can so be solved in either order, and the first
    /// one changes nothing on the buttons.
    /// </summary>
    Step[] Foot =>
    [
        Kept("Bg1_colorboxsolving",
            [SetCanPlay(Case, 1), OpenNewZoomShot(CaseView), Hide(solving1buttonn), CompleteGivenHints(14), SelectClue(12, next: 15)]),
        Kept("TarpaulinCut", [SetCanDragDrop(Machine, 4), SetCanClick(Machine, 5)]),
        Kept("HatchOpened", [SetCanDragDrop(Machine, 0, 1)]),
        Kept("systemmmsolving1", [InPlay(Run("Mmonitor"))]),
        Kept("systemmmsolving2", [InPlay(Run("Mmonitor"))]),
        Always("Mmonitor", [When(() => IsSaved("systemmmsolving1", "systemmmsolving2"), Show(systemOpeningButton), Hide(systemtextButton))]),
        .. Parts(["FlagsRead", "TidesRead"], Step("MakeClueViewed", [Unlock(Keys), CanShowSolvingCanvas(system)])),
        Kept("Bg1_systemsolving",
            [OpenNewZoomShot(MachineView), PlayAnimation(Machine, 2), Hide(texxx, systemm1buttonn), CompleteGivenHints(28), SelectClue(19)]),
    ];

    /// <summary>
    /// Bg2_clockhint is there twice: the Step does the work, and the Saved entry of that name runs
    /// it again from a saved game, so clue 42 stays off and 48 on. The talk "second" is run again
    /// if the game was left between its start and its end.
    /// </summary>
    Step[] KeepersRoom =>
    [
        Kept("Bg2_clockanimation", [SetCanDragDrop(Clock, 0)]),

        // One button opens the clock for two clues: to take the broken hand, and to bring it back.
        Step("Bg2_clockhint", [SetCanClickClue(42, false), SetCanClickClue(48, true)]),
        Saved("Bg2_clockhint", [Run("Bg2_clockhint")]),
        Kept("Bg2_clocksolving",
            [OpenNewZoomShot(ClockView), PlayAnimation(Clock, 1), Hide(clockm1buttonn), CompleteGivenHints(50), SelectClue(48, next: 51)]),
        Step("second", [PlayDialogue(dialoguemanager, 1)]),
        Between("1 Started", "1 Emded", [Run("second")]),
        Kept("BoatSeen", [Hide(SeaMusic), Show(ChaseMusic)]),
    ];

    /// <summary>
    /// Both puzzle pieces run EyePanel, which shows the opening button only when the two are saved,
    /// whichever came first. The helm's button waits likewise for tiller, gear and frame.
    /// </summary>
    Step[] LampRoom =>
    [
        Kept("puzzlepiece1", [Run("EyePanel")]),
        Kept("puzzlepiece2", [Run("EyePanel")]),
        Kept("EyePanel", [When(() => IsSaved("puzzlepiece1", "puzzlepiece2"), Show(PuzzleOpeningButton))]),
        Kept("Bg3_puzzle1open", [PlayAnimation(Shutter, 2), Hide(puzz1Button), CompleteGivenHints(69), SelectClue(66, next: 70)]),
        .. Parts(["TillerSet", "GearOiled", "FrameWiped"], Step("HelmReady", [Show(MiniOpeningButton)])),
    ];

    /// <summary>
    /// A game left during the first talk goes straight on to the task, while one with neither talk
    /// nor task saved begins with the house. Later steps form chains: Task1Completed leads after 7
    /// seconds to SecondBG, and Minigameee to Task2Completed and, 4 seconds later, to finalll.
    /// SecondBG and finalll first check that their follow-up isn't saved, so that a loaded game
    /// doesn't show the same scene again.
    /// </summary>
    Step[] Story =>
    [
        Step("cutsceneeanimator", [Show(house)]),
        Step("cutseneee", [PlayDialogue(dialoguemanager, 0)]),
        Kept("taskshowfun", [Hide(house), JustShowTask()]),
        Between("0 Started", "taskshowfun", [Run("taskshowfun")]),
        Always("", [When(() => !IsSaved("0 Started") & !IsSaved("taskshowfun"), Run("cutsceneeanimator"))]),

        Kept("Task1Completed", [CloseAllZoomShots(), ShowTaskCompleted(0, 1), Passing(Show(Rumble)), Then(7, "SecondBG")]),
        Kept("SecondBG", [When(() => !IsSaved("changeeBG"), Show(poost))]),
        Kept("changeeBG", [ChangeToBG(1)]),

        Kept("Minigameee", [Hide(FarBoat), SetProgressPercent(), CompleteGivenHints(75), Run("Task2Completed")]),
        Kept("Task2Completed", [CloseAllZoomShots(), ShowTaskCompleted(1, -1), Then(4, "finalll")]),
        Kept("finalll", [When(() => !IsSaved("OnLevelCompleted"), CloseAllZoomShots(), Show(finallll))]),
        Kept("OnLevelCompleted", [CompleteLevel()]),
    ];
}
