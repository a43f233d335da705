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

    /// <summary>Tells before any trade that a key which is sold again has lost half its price.</summary>
    public required Label KeyRate;

    int SilverKeyChangeValue = Step;

    protected override void OnShown() => Follow(ResetConverterPage);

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
        var trade = Trade.Of(id, SilverKeyChangeValue);
        if (!trade.IsAffordable(Game)) return;
        Game.Balance(trade.Takes) -= trade.Cost;
        Game.Balance(trade.Gives) += trade.Gain;
        if (trade is { Takes: Currency.Silver, Gives: Currency.Gold }) AchievementManager.Instance?.CommonAchievements_46(trade.Cost);
        Manager.SaveGameData();
        foreach (var counter in Stage.Find.All<UpdateBalance>().Where(counter => counter.Of == trade.Takes)) counter.UpdateValue();
        FlightOf(trade.Gives)?.Fly(Manager.InvokeUIUpdate, trade.Gain);
        CheckInteractable();
    }

    // Nothing is changed into silver or silver keys.
    CollectEffect? FlightOf(Currency currency) => currency switch
    {
        Currency.Gold => ConverterPageGoldCoinCollectEffect,
        Currency.Key => ConverterPageKeyCollectEffect,
        _ => null,
    };

    void CheckInteractable()
    {
        foreach (var ticket in Object.GetInChildren<TradeTicket>(hiddenToo: true))
        {
            var trade = Trade.Of(ticket.Id, SilverKeyChangeValue);
            ticket.Show(trade, Game.Balance(trade.Takes), counted: FlightOf(trade.Takes) is not { IsProcessing: true });
        }
        SilverKeyConvertMinusButton.Object.Shown = SilverKeyConvertPlusButton.Object.Shown = Game.SilverKeyCount >= 2 * Step;
        SilverKeyNote.Shown = !SilverKeyConvertPlusButton.Object.Shown;
        SilverKeyConvertMinusButton.Interactable = SilverKeyChangeValue > Step;
        SilverKeyConvertPlusButton.Interactable = Game.SilverKeyCount >= SilverKeyChangeValue + Step;
    }
}
