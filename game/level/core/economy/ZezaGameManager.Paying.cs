using Orun_Plix;
using UTF;
using Zeza.Engine;
using static Zeza_Common.BaseZezaCommonClass;

namespace Zeza_Common;

// How every paid action goes: a click asks, a yes pays, and then it is granted.
public partial class ZezaGameManager
{
    void Click(PaidAction action)
    {
        if (Data.IsFreeForNow || IsPaid(action, action.Id(this)))
        {
            if (action.AsksWhenFree is { } free) Ask(free);
            else Show(action);
        }
        else if (BalanceOf(PriceOf(action).In) < 1) NotEnough(action);
        else if (action.Asks is { } question && HasToAsk(action)) Ask(question);
        else Pay(action);
    }

    bool HasToAsk(PaidAction action) => !action.AsksOnWish || Data.NeedHintConfirmation;

    // The click asks for one coin only; here the whole price is wanted.
    void Pay(PaidAction action)
    {
        if (IsTooLate(action)) return;
        bool inCoins = FullPriceOf(action).In == Currency.Gold;
        if (!(inCoins ? ZezaDataManager.DeductGoldCoinCount(action.Coins) : action.Count.Pay(ZezaDataManager)))
        {
            if (!UseOnlyCoins && action.NeedsSkips is { } needs && BaseGameManager is { } shell) OfferAds(shell, needs.Skips, needs.Panel);
            else NotEnough(action);
            return;
        }
        MarkPaid(action);
        Show(action);
        if (action.BaseCoins > 0) OnCoinUsed(action.BaseCoins); // Only here: the drawer would give it back for each free repeat, without end.
        if (action.IsHintWhenPaid) OnHintUsed();
        int id = action.Id(this);
        if (action.Report is { } report) ReportLevel(report, id);
        if (inCoins && DataManager.Instance.Alive() is { } player) action.ReportCoins?.Invoke(player.gameData.CurrentLevel, id);
    }

    // A game may be won by a move that was under way when the question came, and a level is seen for a moment after its end.
    bool IsTooLate(PaidAction action) => LevelRun.Current is null
        || Stage.Find.First<MainContainerLevelManager>(hiddenToo: true) is { } level && action.IsOver?.Invoke(level, action.Id(this)) == true;

    void Show(PaidAction action)
    {
        action.Grant(this);
        if (action.IsHint) OnHintUsed();
    }

    /// <summary>What an action costs now; nothing once it is free.</summary>
    internal (int Amount, Currency In) PriceOf(PaidAction action, int id)
    {
        var price = FullPriceOf(action);
        return Data.IsFreeForNow || IsPaid(action, id) ? price with { Amount = 0 } : price;
    }

    (int Amount, Currency In) FullPriceOf(PaidAction action) => action.PriceWith(Data.GoldCoinCount, BalanceOf(action.Count.In));

    /// <summary>What the counter beside an action's key reads: gold, unless all is paid in tickets.</summary>
    internal int BalanceFor(PaidAction action) => BalanceOf(UseOnlyCoins ? Currency.Gold : action.Count.In);

    int BalanceOf(Currency currency) => currency switch
    {
        Currency.Hint => Data.HintCount,
        Currency.Skip => Data.SkipCount,
        Currency.Video => Data.VideoCount,
        _ => Data.GoldCoinCount,
    };

    /// <summary>Whether the player has bought it for good.</summary>
    internal bool IsPaid(PaidAction action, int id)
    {
        int level = Data.CurrentLevel - 1;
        if (action == Walkthrough) return Data.LevelWalkthrough?.ElementAtOrDefault(level) > 0;
        return action.Paid?.Invoke(Data)?.ElementAtOrDefault(level)?.ElementAtOrDefault(id - 1) is not (null or '\0' or '0');
    }

    void MarkPaid(PaidAction action)
    {
        int level = Data.CurrentLevel - 1;
        var levels = action.Paid?.Invoke(Data);
        if (levels?.ElementAtOrDefault(level) is { } places) levels[level] = ChangeCharInString(places, action.Id(this) - 1, '1');
        else if (action == Walkthrough && level >= 0 && level < Data.LevelWalkthrough?.Length) Data.LevelWalkthrough[level] = 1;
        else return;
        ZezaDataManager.SaveGameData();
        UpdateUI();
    }

    void Ask((PopUpPageID Coins, PopPageID Count) question)
    {
        if (UseOnlyCoins) ShowPopUp(question.Coins);
        else ShowPopUp(question.Count);
    }

    void NotEnough(PaidAction action)
    {
        var currency = PriceOf(action).In;
        RedirectStore(currency.Tab());
        if (currency == Currency.Gold) ShowPopUp(PopUpPageID.NOT_ENOUGH_GOLD_COINS);
        else ShowPopUp(PopPageID.NOT_ENOUGH_COINS);
    }

    void OfferAds(BaseGameManager shell, DeductSkipCountID skips, PopPageID panel)
    {
        shell.ShowNeededSkipCount(ZezaDataManager.GetNeededSkipCount(skips));
        RedirectStore(StorePageID.Skip);
        ShowPopUp(panel);
    }

    static void ReportLevel(Action<int, int, int> report, int id)
    {
        if (DataManager.Instance.Alive()?.gameData is not { } player) return;
        int chapter = (int)player.CurrentLevelCategory;
        report(chapter, UtilityClass.GetCurrentLevelNumberFromCategory(chapter, player.CurrentLevel), id);
    }
}
