/*
 * Describes the level as lists of named steps, each with the actions it runs. Steps joins the
 * terrace, the dome and the story into one array. Steps reach each other through their names: Then
 * starts one after a delay, Parts joins several into a further step, and IsSaved asks whether one
 * was saved. A name changed in one place must therefore change wherever it is used.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_409;

/// <summary>The script of "The Wasp": the terrace of an observatory, and its dome.</summary>
public sealed class LevelManager_409 : LevelScript
{
    const int Plug = 6;

    // Animations.
    const int Aerial = 3, SwitchesOn = 4, BrunoSettles = 8, ClockGivesKey = 9, Dial = 10, GreenKey = 11;

    public required HiddenGameManager HiddenGameManager;
    public required DialogueManager_409 DialogueManager;
    public required SolvingManager rotateManager;
    public required SceneObject StartingCut, Endingcut, Music;

    // The terrace.
    public required SceneObject ClockButton, KeyChain;

    // The dome.
    public required SceneObject hidden1openBtn, CirclesButton, CabinetButton, DeadLine, LitPhone, FirstDigit;

    protected override Step[] Steps => [.. Terrace, .. Dome, .. Story];

    /// <summary>
    /// Solving the clock allows the key animation, closes the close-up and puts KeyChain in the
    /// place of ClockButton.
    /// </summary>
    Step[] Terrace =>
    [
        Saved("rotateManagersidehint", [ShowSolvingSideHint(rotateManager)]),
        Kept("rotatesolvingclueviwed", [CanShowSolvingCanvas(rotateManager)]),
        Kept("rotatesolvingcompleted",
            [SetCanPlay(ClockGivesKey, 0), CloseCurrentZoomShot(), CompleteGivenHints(33), Hide(ClockButton), Show(KeyChain)]),
        Kept("dooropen", [SetCanPlay(BrunoSettles, 0)]),
    ];

    /// <summary>
    /// The phone line needs both AerialTurned and SwitchesOn; LineOpen then swaps DeadLine for
    /// LitPhone and makes GreenKey clickable. The dial follows only with LineTaken.
    /// </summary>
    Step[] Dome =>
    [
        .. Finds(HiddenGameManager, "b1", "b2", "b3", "b4", "b5", "b6", "b7", "b8"),
        Kept("HiddenObjectTrue1", [MoveInventoryObjectToSlot(Plug), CompleteGivenHints(12), Hide(hidden1openBtn), Then(1, "BatteryTried")]),
        Step("BatteryTried", [Say("L409_Battery")]),
        Step("rotationpuzzlecompleted", [PlayAnimation(Aerial, 0), CompleteGivenHints(8), Hide(CirclesButton)]),
        Saved("CirclesTurned", [Hide(CirclesButton)]),
        Kept("puzzlecompleted", [PlayAnimation(SwitchesOn, 0), CompleteGivenHints(11), Hide(CabinetButton)]),
        .. Parts(["AerialTurned", "SwitchesOn"], Step("LineOpen", [Hide(DeadLine), Show(LitPhone), SetCanClick(GreenKey, 0), Say("L409_Line_Open")])),
        Kept("LineTaken", [SetCanClick(Dial, 0), Show(FirstDigit)]),
    ];

    /// <summary>
    /// Endingcut is shown only while onlevelcomplete isn't saved, so a finished level doesn't run
    /// into its ending again.
    /// </summary>
    Step[] Story =>
    [
        .. Opening(StartingCut, "taskshowfun", "taskshowfun"),

        // Saved when it begins: who leaves in the middle sees the opening again, without the talk.
        Once(Kept("startingtext", [PlayDialogue(DialogueManager, 0)], replay: [])),

        // From the dialled number on there is no music.
        Step("Task1Completed", "OnTask1Completed", [CloseAllZoomShots(), Hide(Music), ShowTaskCompleted(0, -1)]),
        Kept("Endingcutseenshow", [When(() => !IsSaved("onlevelcomplete"), Show(Endingcut))]),
        Step("OnLevelCompleted", "onlevelcomplete", [CompleteLevel()]),
    ];
}
