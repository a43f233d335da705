using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The changer's board of the store: silver, gold and keys for each other, at fixed rates.</summary>
public sealed class Converter : ListeningComponent
{
    const int Step = Balances.SilverKeysForOne;

    public CollectEffect? ConverterPageGoldCoinCollectEffect, ConverterPageKeyCollectEffect;

    /// <summary>They choose how many silver keys are changed, and come with the first choice.</summary>
    public required Button SilverKeyConvertMinusButton, SilverKeyConvertPlusButton;

    // The columns for silver and for keys are empty, but for a note, while the player has none.
    public required SceneObject convertSilverObj, convertKeyObj, NoSilverNote, NoKeysNote;

    /// <summary>Tells who has none, or few, what silver keys are; it lies where those with many choose how many.</summary>
    public required SceneObject SilverKeyNote;

    /// <summary>Where the last trade can be taken back, until the slate is closed: nothing is lost by a slip.</summary>
    public required SceneObject TakeBack;

    /// <summary>Tells before any trade that a key which is sold again has lost half its price.</summary>
    public required Label KeyRate;

    int SilverKeyChangeValue = Step;

    readonly Stack<Trade> made = [];

    protected override void OnShown() => Follow(ResetConverterPage);
    protected override void OnHidden() => made.Clear();

    public void ResetConverterPage()
    {
        SilverKeyChangeValue = Step;
        convertSilverObj.Shown = Game.SilverCoinCount > 0;
        NoSilverNote.Shown = Game.SilverCoinCount <= 0;
        convertKeyObj.Shown = Game.KeyCount > 0;
        NoKeysNote.Shown = Game.KeyCount <= 0;
        KeyRate.Text = LocalizationManager.Localize("Store_Key_Rate", Trade.Of(TradeID.ConvertSilverKeyButton5, Step).Cost, Trade.Of(TradeID.KeyConvert1, Step).Gain);
        CheckInteractable();
    }

    public void ConvertSilverKeyPlus() => Choose(SilverKeyChangeValue + Step);
    public void ConvertSilverKeyMinus() => Choose(SilverKeyChangeValue - Step);

    void Choose(int silverKeys)
    {
        SilverKeyChangeValue = silverKeys;
        CheckInteractable();
    }

    /// <summary>Trades and saves at once. What is paid leaves its counter at once, too; what is bought flies to its own.</summary>
    public void Convert(TradeID id)
    {
        if (TradeOf(id) is not { } trade || !trade.IsAffordable(Game)) return;
        Game.Balance(trade.Takes) -= trade.Cost;
        Game.Balance(trade.Gives) += trade.Gain;
        if (id == TradeID.TakeBack) made.Pop();
        else made.Push(trade);
        if (trade is { Takes: Currency.Silver, Gives: Currency.Gold }) AchievementManager.Instance?.CommonAchievements_46(trade.Cost);
        if (trade is { Takes: Currency.Gold, Gives: Currency.Silver }) AchievementManager.Instance?.CommonAchievements_46(-trade.Gain);
        Manager.SaveGameData();
        foreach (var counter in Stage.Find.All<UpdateBalance>().Where(counter => counter.Of == trade.Takes)) counter.UpdateValue();
        if (FlightOf(trade.Gives) is { } flight) flight.Fly(Manager.InvokeUIUpdate, trade.Gain);
        else Manager.InvokeUIUpdate();
        CheckInteractable();
    }

    Trade? TradeOf(TradeID id) => id != TradeID.TakeBack ? Trade.Of(id, SilverKeyChangeValue) : made.TryPeek(out var last) ? last.Back : null;

    // Silver and silver keys only come back.
    CollectEffect? FlightOf(Currency currency) => currency switch
    {
        Currency.Gold => ConverterPageGoldCoinCollectEffect,
        Currency.Key => ConverterPageKeyCollectEffect,
        _ => null,
    };

    void CheckInteractable()
    {
        TakeBack.Shown = made.Count > 0;
        foreach (var ticket in Object.GetInChildren<TradeTicket>(hiddenToo: true))
        {
            if (TradeOf(ticket.Id) is { } trade) ticket.Show(trade, Game.Balance(trade.Takes), counted: FlightOf(trade.Takes) is not { IsProcessing: true });
        }
        SilverKeyConvertMinusButton.Object.Shown = SilverKeyConvertPlusButton.Object.Shown = Game.SilverKeyCount >= 2 * Step;
        SilverKeyNote.Shown = !SilverKeyConvertPlusButton.Object.Shown;
        SilverKeyConvertMinusButton.Interactable = SilverKeyChangeValue > Step;
        SilverKeyConvertPlusButton.Interactable = Game.SilverKeyCount >= SilverKeyChangeValue + Step;
    }
}
