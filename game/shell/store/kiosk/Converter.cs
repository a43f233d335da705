using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The changer's board of the store: silver, gold and keys for each other, at fixed rates.</summary>
public sealed class Converter : ListeningComponent
{
    const int Step = Balances.SilverKeysForOne;

    public CollectEffect? ConverterPageGoldCoinCollectEffect, ConverterPageKeyCollectEffect;

    /// <summary>They choose how many silver keys are changed.</summary>
    public required Button SilverKeyConvertMinusButton, SilverKeyConvertPlusButton;

    // The columns for silver and for keys are empty, but for a note, while the player has none.
    public required SceneObject convertSilverObj, convertKeyObj, NoSilverNote, NoKeysNote;

    int SilverKeyChangeValue = Step;

    protected override void OnShown() => Follow(ResetConverterPage);

    public void ResetConverterPage()
    {
        convertSilverObj.Shown = Game.SilverCoinCount > 0;
        NoSilverNote.Shown = Game.SilverCoinCount <= 0;
        convertKeyObj.Shown = Game.KeyCount > 0;
        NoKeysNote.Shown = Game.KeyCount <= 0;
        Choose(Step);
    }

    public void ConvertSilverKeyPlus() => Choose(SilverKeyChangeValue + Step);
    public void ConvertSilverKeyMinus() => Choose(SilverKeyChangeValue - Step);

    void Choose(int silverKeys)
    {
        SilverKeyChangeValue = silverKeys;
        ShowTickets();
        SilverKeyConvertMinusButton.Interactable = SilverKeyChangeValue > Step;
        SilverKeyConvertPlusButton.Interactable = Game.SilverKeyCount >= SilverKeyChangeValue + Step;
    }

    internal void ShowTickets()
    {
        foreach (var ticket in Object.GetInChildren<TradeTicket>(hiddenToo: true))
        {
            var trade = Trade.Of(ticket.Id, SilverKeyChangeValue);
            ticket.Show(trade, trade.IsAffordable(Game));
        }
    }

    /// <summary>Trades and saves at once, if the player has enough. The counters follow when what is bought has landed.</summary>
    /// <returns>Whether he had.</returns>
    public bool Convert(TradeID id)
    {
        var trade = Trade.Of(id, SilverKeyChangeValue);
        if (!trade.IsAffordable(Game)) return false;
        Game.Balance(trade.Takes) -= trade.Cost;
        Game.Balance(trade.Gives) += trade.Gain;
        if (trade is { Takes: Currency.Silver, Gives: Currency.Gold }) AchievementManager.Instance?.CommonAchievements_46(trade.Cost);
        Manager.SaveGameData();
        var flight = trade.Gives == Currency.Gold ? ConverterPageGoldCoinCollectEffect : ConverterPageKeyCollectEffect;
        flight?.ScaleAndMove(Manager.InvokeUIUpdate, trade.Gain);
        return true;
    }
}
