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
        if (Data.IsFreeForNow || IsPaid(action))
        {
            if (action.AsksWhenFree is { } free) Ask(free);
            else Show(action);
        }
        else if (BalanceFor(action) < 1) NotEnough(action.Counter);
        else if (action.Asks is { } question && (!action.AsksOnWish || Data.NeedHintConfirmation)) Ask(question);
        else Pay(action);
    }

    // The click asks for one coin only; here the whole price is wanted.
    void Pay(PaidAction action)
    {
        if (!(UseOnlyCoins ? ZezaDataManager.DeductGoldCoinCount(action.Coins) : action.PayCount(ZezaDataManager)))
        {
            if (!UseOnlyCoins && action.NeedsSkips is { } needs && BaseGameManager is { } shell) OfferAds(shell, needs.Skips, needs.Panel);
            else NotEnough(action.Counter);
            return;
        }
        MarkPaid(action);
        Show(action);
        if (action.IsHintWhenPaid) OnHintUsed();
        int id = action.Id(this);
        if (action.Report is { } report) ReportLevel(report, id);
        if (UseOnlyCoins && DataManager.Instance.Alive() is { } player) action.ReportCoins?.Invoke(player.gameData.CurrentLevel, id);
    }

    void Show(PaidAction action)
    {
        action.Grant(this);
        if (action.IsHint) OnHintUsed();
        if (action.BaseCoins > 0) OnCoinUsed(action.BaseCoins);
    }

    int BalanceFor(PaidAction action) => UseOnlyCoins ? Data.GoldCoinCount : action.Counter switch
    {
        StorePageID.Hint => Data.HintCount,
        StorePageID.Skip => Data.SkipCount,
        _ => Data.VideoCount,
    };

    bool IsPaid(PaidAction action)
    {
        var places = action.Paid?.Invoke(Data)?.ElementAtOrDefault(Data.CurrentLevel - 1);
        return places?.ElementAtOrDefault(action.Id(this) - 1) is not (null or '\0' or '0');
    }

    void MarkPaid(PaidAction action)
    {
        if (action.Paid?.Invoke(Data) is not { } levels || levels.ElementAtOrDefault(Data.CurrentLevel - 1) is not { } places) return;
        levels[Data.CurrentLevel - 1] = ChangeCharInString(places, action.Id(this) - 1, '1');
        ZezaDataManager.SaveGameData();
    }

    void Ask((PopUpPageID Coins, PopPageID Count) question)
    {
        if (UseOnlyCoins) ShowPopUp(question.Coins);
        else ShowPopUp(question.Count);
    }

    void NotEnough(StorePageID counter)
    {
        RedirectStore(UseOnlyCoins ? StorePageID.Coin : counter);
        Ask((PopUpPageID.NOT_ENOUGH_GOLD_COINS, PopPageID.NOT_ENOUGH_COINS));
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
