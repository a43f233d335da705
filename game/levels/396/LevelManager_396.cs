/*
 * Carries the level forward through named steps: something in the scene raises a name, and the
 * step of that name changes animations, close-ups, texts and buttons. Steps with a save key also
 * bring the level back when the player returns, and where the first playing and the return differ
 * they have a now list and a replay list. Steps call one another by name, through Then after a
 * delay or through Do at the end of WomenObjDelay. Names and keys are plain strings shared with
 * the puzzles and the hints, so a changed spelling breaks the link without an error from the
 * compiler.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_396;

/// <summary>The script of "Please Hurry": a cellar, a corridor and a laboratory.</summary>
public sealed class LevelManager_396 : LevelScript
{
    // Animations, by what moves.
    const int Cellar = 3, Lever = 7, Crank = 11, DumbWaiter = 13, Mill = 14, ManAtTheWindow = 16, Door = 17;

    // Close-ups, and inner panels.
    const int GlassView = 11, WaiterView = 16;
    const int MirrorPanel = 1;

    public required SceneObject StartingCutscene;
    /// <summary>
    /// On the first playing it waits 3.4 seconds after OnSecondTaskComplete, so that the bar and
    /// the phone are seen. With that key already saved it is shown without the wait.
    /// </summary>
    public required SceneObject EndingCutscene;
    public required SceneObject DisclaimerText;
    public required Dialoguemanager Dialoguemanager;

    // The cellar.
    public required SceneObject PipeAnimButton;
    public required SceneObject HeadCutterZsButton;
    public required SolvingManager SymbolSolvingManager;

    // The corridor.
    public required PuzzleManager PuzzleManager;
    /// <summary>
    /// The lever's replay shows this and the mask's replay hides it. With both keys saved both
    /// lists run, so the mask's step has to stay behind the lever's; the same holds for ManText,
    /// set to true and then to false.
    /// </summary>
    public required SceneObject DoorAlphaTextObj;
    public required OnClickShowMultipleTexts ManText;
    public required SceneObject AnimationBlockPanel;
    public required SceneObject DiffSolvingManagerObj;
    public required DiffNumberSolving DiffNumberSolvingCustomManager;
    public required SolvingManager DiffNumberSolvingManager;
    public required SceneObject MaskAnimParent;
    /// <summary>
    /// Changes places with OpenedDoor in both the now list and the replay list of
    /// BG2_OnDiffSolvingCompleted; keep the two lists in step.
    /// </summary>
    public required SceneObject ClosedDoor;
    public required SceneObject OpenedDoor;
    public required SceneObject GoToBg3Button;
    /// <summary>
    /// Played in the now list only, so a player who returns finds the door open without hearing it.
    /// </summary>
    public required AudioManager DoorOpeningManager;

    // The laboratory.
    public required OnClickShowMultipleTexts HandzsText;
    /// <summary>
    /// Takes over from HandzsText: one step turns the text off and shows this button. DripzsText
    /// and MachineZsButton change over in the same way.
    /// </summary>
    public required SceneObject HandZsButton;
    public required OnClickShowMultipleTexts DripzsText;
    public required SceneObject MachineZsButton;

    /// <summary>Whether the regulator and the pipe are in their places.</summary>
    public bool[] PipeProcess { get; } = new bool[2];

    /// <summary>
    /// Set only by the replay of ShowFirstText, so it stays false through the whole first playing.
    /// ShowStartingCutScene reads it and therefore has to come after that step in the list.
    /// </summary>
    public bool isStartingCutSceneShown { get; private set; }

    /// <summary>
    /// PipeProcess is filled by two steps in either order, and the pipe's button comes only with
    /// [true, true]; the regulator alone gives [true, false]. The list is built anew at each read,
    /// but the array belongs to the object, so its marks last. BG1_SolvingComplete and
    /// BG2_PuzzleComplete are the SaveStrings of the two puzzle classes. Replay lists have
    /// SetCanPlay where the now lists have PlayAnimation, as with the lever's 3 and the door's 0.
    /// </summary>
    protected override Step[] Steps =>
    [
        Step("OnRegulatorDrag", "OnRegulatorDrag", [() => PipeProcess[0] = true]),
        Step("OnPipeDrag", "OnPipeDrag", [() => PipeProcess[1] = true]),
        Always("BG1_PipeProcess", [When(() => PipeProcess is [true, true], Show(PipeAnimButton), SetCanClick(Cellar, 2))]),

        Step("BG1_SolvingComplete", [SetCanPlay(Cellar, 0), CloseCurrentZoomShot()]),
        Saved("BG1_SolvingComplete", [SetCanPlay(Cellar, 0)]),

        Saved("WentToBg3", [Show(HeadCutterZsButton)]),

        Step("BG2_PuzzleComplete", [PlayAnimation(Lever, 1), SetCanClick(Lever, 2)]),
        Spare(Step("OnPuzzleSkiped", [CompleteGivenHints(37), () => PuzzleManager.OnPuzzleCompleted.Raise()])),
        Saved("BG2_PuzzleComplete", [SetCanPlay(Lever, 1), SetCanClick(Lever, 2)]),

        Step("BG2_OnLevelPulled", "BG2_LevelPulled",
            now: [PlayAnimation(Lever, 3), SetCanDragDrop(ManAtTheWindow, 0), Show(DoorAlphaTextObj), SetCanShowText(ManText, true)],
            replay: [SetCanPlay(Lever, 3), SetCanDragDrop(ManAtTheWindow, 0), ShowTaskCompleted(0, 1), Show(DoorAlphaTextObj), SetCanShowText(ManText, true)]),
        Step("OnFirstTaskComplete", [ShowTaskCompleted(0, 1)]),

        Step("OnMaskDragged", "OnMaskDragged",
            now: [SetCanShowText(ManText, false)],
            replay: [Hide(DoorAlphaTextObj), SetCanShowText(ManText, false)]),

        Step("OnClueShown", [], WomenObjDelay),
        Step("ShowSecondText", [PlayDialogue(Dialoguemanager, 1)]),
        Step("BG2_DiffSolnClueViewed", "BG2_DiffSolnClueViewed", [() => DiffNumberSolvingCustomManager.isClueViewed = true, Show(DiffSolvingManagerObj)]),

        Step("BG2_OnDiffSolvingCompleted", "BG2_DiffSolvingCompleted",
            now:
            [
                Hide(MaskAnimParent), Show(OpenedDoor), Hide(ClosedDoor), PlayAnimation(Door, 0), CloseCurrentZoomShot(), RemoveClickToZoomShot(GlassView),
                StartPlayingAudio(DoorOpeningManager, 0), Show(GoToBg3Button),
            ],
            replay:
            [
                Hide(MaskAnimParent), RemoveClickToZoomShot(GlassView), SetCanPlay(Door, 0), Show(DiffSolvingManagerObj), CloseCurrentZoomShot(),
                Show(OpenedDoor), Hide(ClosedDoor), Show(GoToBg3Button),
            ]),

        Step("OnSpannerDragged", "OnSpannerDragged", [SetCanDragDrop(Mill, 0)]),
        Step("OnSpannerFullyDragged", "OnSpannerFullyDragged", [SetCanShowText(HandzsText, false), Show(HandZsButton)]),
        Step("OnDripFullyDragged", "OnDripFullyDragged", [SetCanShowText(DripzsText, false), Show(MachineZsButton)]),
        Step("OnDripInserted", "OnDripInserted", [SetCanClick(Crank, 0)]),
        Step("OnPoisonMixed", "OnPoisonMixed", [SetCanDragDrop(DumbWaiter, 4)]),
        // In earlier versions the sweet cup still waited for a bell: who has left it there sees it go up.
        Always("", [When(() => IsClueDone(70) && !IsDone(DumbWaiter, 4), ChangeToBG(2), SetCanPlay(DumbWaiter, 4), OpenNewZoomShot(WaiterView, animated: true))]),

        Saved("SymbolSolvingSideHint", [ShowSolvingSideHint(SymbolSolvingManager)]),
        Saved("DiffNumberSolvingSideHint", [ShowSolvingSideHint(DiffNumberSolvingManager)]),

        Step("ShowFirstText", "isFirstTextShown",
            now: [PlayDialogue(Dialoguemanager, 0)],
            replay: [() => isStartingCutSceneShown = true, Hide(StartingCutscene)]),
        Step("ShowDisclaimerText", [Hide(StartingCutscene), Show(DisclaimerText)]),

        // The bar fills and the phone says its word before the ending covers both.
        Step("OnSecondTaskComplete", [ShowTaskCompleted(1, -1), SetProgressPercent(5), Cover(true), Then(3.4f, "ShowEndCutScene")]),
        Step("ShowEndCutScene", [Show(EndingCutscene)]),
        Step("OnLevelComplete", [CompleteLevel()]),
        Saved("OnSecondTaskComplete", [ShowTaskCompleted(1, -1), Show(EndingCutscene)]),

        Always("ShowStartingCutScene", [When(() => !isStartingCutSceneShown, Show(StartingCutscene))]),
    ];

    // For a moment a woman stands behind the player, in the glass.
    IEnumerator WomenObjDelay()
    {
        // Stays up for the whole scene, 1 + 3 = 4 seconds, and goes only after the mirror has
        // closed.
        AnimationBlockPanel.Show();
        yield return Wait.Seconds(1);
        BaseLevelManager.HideHintObject();
        BaseLevelManager.InnerPanelManager.OpenNewInnerPanel(MirrorPanel);
        yield return Wait.Seconds(3);
        // Names no panel but closes the current one, so the mirror must still be the open panel
        // when its three seconds are over.
        BaseLevelManager.InnerPanelManager.CloseCurrentInnerPanel();
        AnimationBlockPanel.Hide();
        // Comes last, so that dialogue 1 begins when the glass is closed and the block is gone.
        Do("ShowSecondText");
    }
}
