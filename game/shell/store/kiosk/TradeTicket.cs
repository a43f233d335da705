using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One ticket on the changer's board: what it takes, what it gives.</summary>
public sealed class TradeTicket : Component
{
    public TradeID Id;

    public required Button Button;
    public required Picture TakesSign, GivesSign;
    public required Label CostText, GainText;

    public void Press() => Object.GetInParents<Converter>()!.Convert(Id);

    internal void Show(Trade trade, bool affordable)
    {
        (TakesSign.Image, CostText.Text) = (Pieces.Load(trade.Takes.Sign()), $"{trade.Cost}");
        (GivesSign.Image, GainText.Text) = (Pieces.Load(trade.Gives.Sign()), $"{trade.Gain}");
        Button.Interactable = affordable;
    }
}
