using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>One ticket on the changer's board: what it takes, and what it gives.</summary>
public sealed class TradeTicket : Component
{
    public TradeID Id;

    public required Button Button;
    public required Picture TakesSign, GivesSign;
    public required Label CostText, GainText;

    public void Press() => Object.GetInParents<Converter>()!.Convert(Id);
    public void Refuse() => Object.Refuse();

    internal void Show(Trade trade, bool isAffordable)
    {
        TakesSign.Image = Pieces.Load(trade.Takes.Sign());
        CostText.Text = $"{trade.Cost}";
        GivesSign.Image = Pieces.Load(trade.Gives.Sign());
        GainText.Text = $"{trade.Gain}";
        Button.Interactable = isAffordable;
    }
}
