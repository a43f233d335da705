using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

// The balance and the price on every button that costs something.
public partial class MainContainerLevelManager
{
    // In canvas units.
    const float Near = 260;

    /// <summary>Writes all balances and prices anew.</summary>
    public void OnUIUpdate()
    {
        foreach (var (button, action, _) in PaidButtons()) button.CountText.Alive()?.Text = $"{GameManager.BalanceFor(action)}";
        HideReduceCountBG();
    }

    /// <summary>Writes all prices anew: just what the action will cost.</summary>
    public void HideReduceCountBG()
    {
        foreach (var (button, action, id) in PaidButtons())
        {
            button.WritePrice(GameManager.PriceOf(action, id));
            if (action.Count.Price > 1) button.Explain(GameManager.WhyInGold(action, id)); // of a single ticket nobody has too few
        }
    }

    /// <summary>Tells on all keys that ask for the level's next hint what it shows and costs.</summary>
    internal void ShowHintPrice(NextHint next)
    {
        HintCountButton.ShowPrice(next.Costs);
        foreach (var host in SolvingManagers) host.SolvingHintText.ShowPrice(next.Costs);
        string free = next switch
        {
            { IsWay: true } => "Level_Lamp_Where",
            { IsTap: true } => "Level_Lamp_Tap",
            _ => "Level_Lamp_What",
        };
        if (FreeHintText.Alive() is { } text && text.LocalizationKey != free) text.LocalizationKey = free;
        OnHintPriced.Raise(InWords(next));
    }

    /// <summary>Whether a place of the screen is so near to one of these keys that a pointer there may be on its way to it.</summary>
    internal bool IsNearHintKey(Vec at)
    {
        if (IsNear(HintCountButton, at)) return true;
        foreach (var host in SolvingManagers)
            if (IsNear(host.SolvingHintText, at)) return true;
        return false;
    }

    static bool IsNear(ValueCountButton key, Vec at) => key.ReduceCountRectTransform.Alive() is { } badge && Vec.Distance(badge.CanvasAt, at) < Near;

    string InWords(NextHint next) => GameManager.PriceOf(ZezaGameManager.LevelHint) switch
    {
        (0, _) => LocalizationManager.Localize("Level_Free"),
        _ when next.IsPaid => LocalizationManager.Localize("Level_Free_Goes_On"),
        _ when next is { Costs: false, IsWay: false } => LocalizationManager.Localize("Level_Free"),
        (var gold, Currency.Gold) => LocalizationManager.Localize("Level_Lamp_Gold", gold),
        _ => LocalizationManager.Localize("Level_Lamp"),
    };

    /// <summary>Whether the player has bought the film of the solving that he is at.</summary>
    internal bool HasFilmOfOpenSolving => OpenSolving is { } host && GameManager.IsPaid(ZezaGameManager.SolvingVideo, host.SolvingUniqueID);

    /// <summary>The lamp has shown the whole solution of the solving that he is at.</summary>
    internal void OnSolutionTold()
    {
        if (OpenSolving is { } host) GameManager.GiveFilm(host.SolvingUniqueID);
    }

    /// <summary>The solving whose keys the player sees.</summary>
    internal SolvingManager? OpenSolving => SolvingManagers.Find(host => host.SolvingButtonPanel is { ShownInScene: true });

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
            yield return (host.FilmText, ZezaGameManager.SolvingVideo, host.SolvingUniqueID);
            yield return (host.SolvingSkipText, ZezaGameManager.SolvingSkip, host.SolvingUniqueID);
        }
        foreach (var host in MiniGameManagers)
        {
            yield return (host.MiniGamePaidHintText, ZezaGameManager.MiniGamePaidHint, host.MiniGameUniqueID);
            yield return (host.FilmText, ZezaGameManager.MiniGameVideo, host.MiniGameUniqueID);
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
