/*
 * Carries out a yes to what a level sells, and hands out the free packs. The questions' table
 * calls these handlers through the page; nearly all of them close the page and raise an event of
 * Manager, and the level that listens does the rest. Buy goes the same way and then reports the
 * coins spent on the current level. The hint question's tick is kept here too, in the saved game
 * data.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// A yes to what a level sells, and the free packs.
public sealed partial class PopUpPage
{
    /// <summary>Ticked, hints don't ask any more; only their question has it.</summary>
    public Toggle? dontShowAgainForConfirmationHint;

    /// <summary>
    /// Stands in for {0} in the questions about missing skips, which read it at each drawing; it is
    /// "1" until someone has told another number.
    /// </summary>
    internal string MissingCount { get; private set; } = "1";

    /// <summary>Tells the next question about missing skips how many they are.</summary>
    public void SetPuzzleNeedSkipCountText(string count)
    {
        // Noted before the redraw, which reads it. With no question open UiUpdate does nothing,
        // and the number waits for the next one.
        MissingCount = count;
        UiUpdate();
    }

    public void ConfirmationPanelHintYes() => Buy(Manager.OnHint);
    public void PuzzleSkipYes() => Buy(Manager.OnPuzzleSkipYes);
    public void ConfirmationPanelPuzzlePaidHintYes() => Buy(Manager.OnPuzzlePaidHintYes);
    public void PuzzleVideoPaidYes() => Buy(Manager.OnPuzzleVideoPayYes);
    public void MiniGameSkipYes() => Buy(Manager.OnMiniGameSkipYes);
    public void PuzzleVideoYes() => CloseAndRaise(Manager.ShowPuzzleVideo);
    public void LevelSolvingYes() => CloseAndRaise(Manager.OnSolvingSkipYes);
    public void MiniGamePaidHintYes() => CloseAndRaise(Manager.OnMiniGamePaidHintYes);
    public void HiddenGameSkipYes() => CloseAndRaise(Manager.OnHiddenGameSkipYes);
    public void HiddenGameHintYes() => CloseAndRaise(Manager.OnHiddenGameHintYes);
    public void LevelSkipYes() => CloseAndRaise(Manager.ShowLevelSkip);

    public void WalkthroughPanelYes()
    {
        UtilityClass.AnalyticsWalkthrough(Game.CurrentLevel);
        CloseAndRaise(Manager.ShowLevelWalkthrough);
    }

    public void WalkthroughPaidYes()
    {
        Buy(Manager.OnWalkthrough);
        UtilityClass.AnalyticsWalkthrough(Game.CurrentLevel);
    }

    /// <summary>
    /// The spent coins are read only after the answer was raised, so that they include what the
    /// listeners have booked by then. Levels count from 1 and the list from 0: level 3 reads entry
    /// 2. A missing list or a level beyond its end reports 0.
    /// </summary>
    void Buy(SceneEvent answer)
    {
        CloseAndRaise(answer);
        int spent = Manager.levelData.GoldCoinsSpent?.ElementAtOrDefault(Game.CurrentLevel - 1) ?? 0;
        UtilityClass.AnalyticsCoinsSpent($"{spent}", $"{Game.CurrentLevel}");
    }

    public void OnClickClaimFreeOfferPackBeginner()
    {
        Manager.OnClaimDifficultPackBeginner();
        Close();
    }

    public void OnClickClaimFreeOfferPackExpert()
    {
        Manager.OnClaimDifficultPanelExpert();
        Close();
    }

    /// <summary>
    /// Two fields hold the same choice in opposite senses and must change together: a tick gives
    /// noNeedHintConfirmation 1 and NeedHintConfirmation false. UiUpdate draws the tick from the
    /// second.
    /// </summary>
    public void ToggleCheckerForDontShowAgain(bool ticked)
    {
        Game.noNeedHintConfirmation = ticked ? 1 : 0;
        if (ticked) UtilityClass.HintdeductionPopUpOFF();
        Game.NeedHintConfirmation = !ticked;
        Manager.SaveGameData();
        Manager.OnToggleNeedHint.Raise(!ticked);
    }

    /// <summary>Only notes how the tick stands; hints go on asking as before.</summary>
    public void ToggleCheckerForDontShowAgain()
    {
        // A page without the toggle counts as not ticked and notes 0.
        Game.noNeedHintConfirmation = dontShowAgainForConfirmationHint?.Ticked == true ? 1 : 0;
        Manager.SaveGameData();
    }
}
