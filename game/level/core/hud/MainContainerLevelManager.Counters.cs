/*
 * Keeps the numbers on the paid buttons up to date. PaidButtons pairs each button with its action
 * and the id it is for, and both writers walk through that one list. OnUIUpdate, which
 * GameManager's event of that name calls, writes the balances first and then the prices.
 */
using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

// The balance and the price on every button that costs something.
public partial class MainContainerLevelManager
{
    /// <summary>Writes all balances and prices anew.</summary>
    public void OnUIUpdate()
    {
        // A balance belongs to the action and not to the activity, so the skip buttons of two
        // puzzles show the same balance, though their prices are asked for with each puzzle's own
        // id. A button without a count text is passed over.
        foreach (var (button, action, _) in PaidButtons()) button.CountText.Alive()?.Text = $"{GameManager.BalanceFor(action)}";
        HideReduceCountBG();
    }

    /// <summary>Writes all prices anew: just what the action will cost.</summary>
    public void HideReduceCountBG()
    {
        foreach (var (button, action, id) in PaidButtons()) button.WritePrice(GameManager.PriceOf(action, id));
    }

    /// <summary>
    /// Built anew on each walk from the lists of activities, so it follows their present content. A
    /// button that isn't yielded here gets neither balance nor price from the two methods above. Id
    /// 0 stands for the level itself, as the activities' ids start at 1. One action may appear
    /// twice with the same id, as PuzzleSkip does for the normal skip button and the one shown when
    /// moves run out; both then get the same price.
    /// </summary>
    IEnumerable<(ValueCountButton Button, PaidAction Action, int Id)> PaidButtons()
    {
        yield return (HintCountButton, ZezaGameManager.LevelHint, 0);
        yield return (VideoCountButton, ZezaGameManager.Walkthrough, 0);
        foreach (var host in PuzzleManagers)
        {
            yield return (host.PuzzleHintText, ZezaGameManager.PuzzlePaidHint, host.PuzzleUniqueID);
            yield return (host.PuzzleSkipText, ZezaGameManager.PuzzleSkip, host.PuzzleUniqueID);
            yield return (host.PuzzleVideoText, ZezaGameManager.PuzzleVideo, host.PuzzleUniqueID);
            yield return (host.OutOfMovesText, ZezaGameManager.PuzzleMoves, host.PuzzleUniqueID);
            yield return (host.OutOfMovesSkipText, ZezaGameManager.PuzzleSkip, host.PuzzleUniqueID);
            yield return (host.ChallengeText, ZezaGameManager.PuzzleChallenge, host.PuzzleUniqueID);
        }
        foreach (var host in SolvingManagers)
        {
            yield return (host.SolvingHintText, ZezaGameManager.LevelHint, 0); // its key asks for the level's next hint
            yield return (host.SolvingSkipText, ZezaGameManager.SolvingSkip, host.SolvingUniqueID);
        }
        foreach (var host in MiniGameManagers)
        {
            yield return (host.MiniGamePaidHintText, ZezaGameManager.MiniGamePaidHint, host.MiniGameUniqueID);
            yield return (host.MiniGameSkipText, ZezaGameManager.MiniGameSkip, host.MiniGameUniqueID);
            yield return (host.MiniGameLoseSkipText, ZezaGameManager.MiniGameSkip, host.MiniGameUniqueID);
            yield return (host.OutOfMovesText, ZezaGameManager.MiniGameMoves, host.MiniGameUniqueID);
        }
        foreach (var host in HiddenGameManagers)
        {
            yield return (host.HiddenGameHintText, ZezaGameManager.HiddenGameHint, host.HiddenGameUniqueID);
            yield return (host.HiddenGameSkipText, ZezaGameManager.HiddenGameSkip, host.HiddenGameUniqueID);
        }
    }
}
