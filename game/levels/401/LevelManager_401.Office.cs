/*
 * Lists the steps of the office and of the story: a name to call a step by, often a key to save it
 * under, and its effects. One step starts another by name through Run or Then, and Keep saves the
 * key of what comes next, so that a replay can pick up a story left halfway. Names and keys are
 * plain text that must match letter for letter, odd spellings included: MiddleCutsceneShow is a
 * step, Middlecutsceneshow a key.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

// The last room, and the story around all five.
public sealed partial class LevelManager_401
{
    // A background, and an inner panel.
    const int VehicleOffice = 4, Computer = 5;

    public required SymbolMatchProcess symbolMatchProcess;
    public required SolvingManager SystemSolving;
    /// <summary>
    /// Freehintbut is there while the matching puzzle is open. The keyboard and its side panel take
    /// the place of SystemText until the code is in.
    /// </summary>
    public required SceneObject Freehintbut, KeyBoradbuts, Systemsolvingsidepanel, SystemText;
    public required SceneObject StartCutscene, MiddleCutscene, EndCutscene;
    public required DialogueManager_369 dialogmanager;

    /// <summary>What the computer shows: before the code, after it, and when the car is found.</summary>
    public List<SceneObject> Zoom7props = [];

    /// <summary>
    /// Leads from the clerk's desk to the found car: the desk unlocks the matching puzzle, its
    /// completion locks it again and brings up the keyboard, and the finished code turns the screen
    /// to page 1.
    /// </summary>
    Step[] Office =>
    [
        AsSoonAs(() => IsDone(ClerksDesk, 0, 1), Kept("BG5_Matchingsolvingstart", [Unlock(symbolMatchProcess), Show(Freehintbut)])),
        Step("BG5_MatchingSolvingCompleted", "Bg5_MatchingSolviangCompleted",
        [
            InPlay(Run("MindVoiceText")), CompleteGivenHints(134), Lock(symbolMatchProcess), Hide(Freehintbut),
            InPlay(Run("BG5_KeyboardSovlingClueViewed")),
        ]),
        Between("SymbolMatchprocessstart", "Bg5_MatchingSolviangCompleted", [() => symbolMatchProcess.Resetfun()]),
        Step("BG5_KeyboardSovlingClueViewed", "KeyboardSolvingClueViewed",
            [Hide(SystemText), Show(KeyBoradbuts, Systemsolvingsidepanel), CanShowSolvingCanvas(SystemSolving)]),
        OnScreen("BG5_KeyboardSovlingCompleted", "KeyBoardSolvoingCompleted", page: 1, animation: Printer,
            CompleteGivenHints(136), Hide(KeyBoradbuts, Systemsolvingsidepanel)),
        OnScreen("BG5_CarFindanim", "Caranimationshow", page: 2, animation: CarCard),
    ];

    /// <summary>
    /// The closing talk plays 24, 22 and 23 in that order, each started by the step that ends the
    /// one before. FinalTextcall has no key, so the replay of SecondSpeakerTextCompleted plays 23
    /// until Vekfinaltextcompleted is saved. Then EndCutscene is shown, and Level6completed, called
    /// through CutSceneControl, completes the level.
    /// </summary>
    Step[] Story =>
    [
        .. Opening(StartCutscene, "StartCutSceneCompleted", "StartCutseneCompleted", EndDialogue(dialogmanager)),
        Spare(Step("showtask", [JustShowTask()])),
        Step("MiddleCutsceneShow", [Show(MiddleCutscene)]),
        Between("Middlecutsceneshow", "MiddleCutsceneCompleted", [Show(MiddleCutscene)]),
        Once(Step("MiddleCutsceneEnd", "MiddleCutsceneCompleted",
            [EndDialogue(dialogmanager), Hide(MiddleCutscene), ChangeToBG(VehicleOffice)], replay: [StayInOffice])),

        Talk("MindVoiceText", "VekMindVoiceTextStart", dialogmanager, 21, until: "MidVoiceCompleted"),
        Step("MindVoiceTextCompleted", "MidVoiceCompleted", []),
        Talk("Carafterfindtext", "Carafterfindtextstart", dialogmanager, 24, until: "CaraftertextCompleted"),
        Step("Carfindtextcompleted", "CaraftertextCompleted", [Keep("OrviktextStart"), Then(0.2f, "SecondSpeakerTextcall")]),
        Talk("SecondSpeakerTextcall", "OrviktextStart", dialogmanager, 22, until: "OrvikTextCompleted"),
        Step("SecondSpeakerTextCompleted", "OrvikTextCompleted", [Then(0.2f, "FinalTextcall")],
            replay: [When(() => !IsSaved("Vekfinaltextcompleted"), PlayDialogue(dialogmanager, 23))]),
        Step("FinalTextcall", [PlayDialogue(dialogmanager, 23)]),
        Step("FinalTextCompleted", "Vekfinaltextcompleted", [Show(EndCutscene)]),
        Step("Level6completed", [CompleteLevel()]),

        Step("FirstTaskCompleted", "FirstTaskCompletd", [ShowTaskCompleted(0, 1)]),
        Kept("SecondTaskCompleted", [ShowTaskCompleted(1, 2), Keep("Middlecutsceneshow"), Then(4, "MiddleCutsceneShow")]),
        Kept("ThridTaskCompleted", [ShowTaskCompleted(2, -1), Keep("Carafterfindtextstart"), Then(4, "Carafterfindtext")]),
    ];

    // Each slot of the signs keeps its letter.
    public void BG5_LetterOrderstore0(int letter) => SaveLetter(0, letter);
    /// <summary>
    /// The method fixes the slot and only the letter comes in: BG5_LetterOrderstore1(4) saves under
    /// KeyOf(1, 4).
    /// </summary>
    public void BG5_LetterOrderstore1(int letter) => SaveLetter(1, letter);
    public void BG5_LetterOrderstore2(int letter) => SaveLetter(2, letter);
    public void BG5_LetterOrderstore3(int letter) => SaveLetter(3, letter);
    public void BG5_LetterOrderstore4(int letter) => SaveLetter(4, letter);
    public void BG5_LetterOrderstore5(int letter) => SaveLetter(5, letter);
    public void BG5_LetterOrderstore6(int letter) => SaveLetter(6, letter);
    public void BG5_LetterOrderstore7(int letter) => SaveLetter(7, letter);
    public void BG5_LetterOrderstore8(int letter) => SaveLetter(8, letter);

    /// <summary>
    /// The letter is part of the key, so no value is passed beside it.
    /// </summary>
    void SaveLetter(int slot, int letter) => Save(SymbolMatchProcess.KeyOf(slot, letter));

    /// <summary>A step that brings the computer's next page. Who has left before it was played finds the computer open.</summary>
    Step OnScreen(string name, string key, int page, int animation, params Action[] effects)
    {
        // Shared by play and replay, so the page is right even when the animation isn't played
        // again.
        Action turn = () => Zoom7props.ShowOnly(page);
        // The replay leaves the animation itself out. While that isn't done, SetCanPlay and the
        // opened computer let it still be seen.
        return Step(name, key, [.. effects, turn, PlayAnimation(animation, 0)],
            replay: [.. effects, turn, When(() => !IsDone(animation, 0), SetCanPlay(animation, 0), OpenNewInnerPanel(Computer))]);
    }

    // The hub has put the background back already, unless the level was left behind the cover; a second change would close the computer.
    void StayInOffice()
    {
        // Takes the place of ChangeToBG in the replay of MiddleCutsceneEnd.
        if (BaseLevelManager.CurrentBGIndex != VehicleOffice) BaseLevelManager.ChangeToBG(VehicleOffice, false);
    }
}
