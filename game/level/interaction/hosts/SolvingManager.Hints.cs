/*
 * Shows a solving's hints in the level's shared help panel and runs its completion. Each hint
 * stops the solving first, and closing the panel continues it through a handler added for that one
 * showing. A win is decided at once, celebrated for four seconds and only then raised as
 * OnSolvingCompleted, which leads to OnCompleted.
 */
using Zeza.Engine;

namespace Zeza_Common;

// What helps with a solving, and how its end is celebrated.
public sealed partial class SolvingManager
{
    const float CompletionSeconds = 4;

    /// <summary>
    /// Stopping has to come before ShowClue, which continues the solving at once if the level has
    /// no help panel.
    /// </summary>
    public void SolvingFreeHint()
    {
        SolvingStop();
        OnSolvingFreeHint.Raise();
        ShowClue(FreeHintPage, FreeHintPanelIndex);
    }

    /// <summary>Asks for the level's next hint, which knows whether this solving is its turn.</summary>
    public void SolvingPaidHint() => BaseLevelManager.BaseHintManager.Alive()?.OnClickHintButton();

    /// <summary>The level's hints have come to this solving.</summary>
    public void ShowSolvingPaidHint()
    {
        SolvingStop();
        OnSolvingPaidHint.Raise();
        ShowSolvingSideHint();
        OnSolvingSideHint.Raise();
        ShowClue(PaidHintPage, PaidHintPanelIndex);
    }

    public void ShowSolvingSideHint() => SolvingSideHint.Alive()?.Show();

    void ShowClue(SceneObject? page, int number)
    {
        if (BaseLevelManager.SolvingHintPanelManager.Alive() is not { } panel)
        {
            SolvingContinue(); // Nobody could close what isn't there.
            return;
        }
        // A page named by the scene wins over the number. With the default number of -1 and no
        // page, ElementAtOrDefault gives null instead of throwing.
        panel.ShowPage(page ?? panel.SolvingHints.ElementAtOrDefault(number));
        // Removing first keeps the handler from being added twice when a second hint opens before
        // the first is closed.
        panel.OnCloseSolving.Remove(SolvingCloseHintPanel);
        panel.OnCloseSolving.Add(SolvingCloseHintPanel);
    }

    public void SolvingCloseHintPanel()
    {
        SolvingContinue();
        // The panel belongs to the level, so a handler left on it would continue this solving when
        // another one's hint is closed.
        BaseLevelManager.SolvingHintPanelManager.Alive()?.OnCloseSolving.Remove(SolvingCloseHintPanel);
    }

    public void SolvingCompletionAnimationOn()
    {
        // A skipped solving is already decided and has nothing to celebrate, so its completion is
        // raised without the wait.
        if (IsSkipped)
        {
            OnSolvingCompleted.Raise();
            return;
        }
        Decide();
        SolvingCompletionAnimation.Alive()?.Show();
        BaseLevelManager.SetAnimationCanvasState(true);
        After(CompletionSeconds, SolvingAfterAnimationCompletion);
    }

    public void SolvingAfterAnimationCompletion()
    {
        SolvingCompletionAnimation.Alive()?.Hide();
        BaseLevelManager.SetAnimationCanvasState(false);
        OnSolvingCompleted.Raise();
    }

    void OnCompleted()
    {
        // Clears CanShowSolvingCanvas as well as hiding the buttons, so they don't return when the
        // host is next enabled.
        PutKeysAway();
        SolvingCompleted();
        EndTold();
    }

    public void SolvingCompleted() => Reward(BaseZezaCommonClass.SOLVING_COMPLETE_REWARD_VALUE);
}
