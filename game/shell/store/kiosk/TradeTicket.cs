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

    bool rests;

    /// <summary>A ticket rests until what it has given has landed: the second press of a double click trades nothing.</summary>
    public void Press()
    {
        rests = Object.GetInParents<Converter>()!.Convert(Id, landed: () => rests = false);
        Button.Interactable = !rests;
    }

    public void Refuse()
    {
        if (!rests) Object.Refuse();
    }

    internal void Show(Trade trade, bool isAffordable)
    {
        TakesSign.Image = Pieces.Load(trade.Takes.Sign());
        CostText.Text = $"{trade.Cost}";
        GivesSign.Image = Pieces.Load(trade.Gives.Sign());
        GainText.Text = $"{trade.Gain}";
        Button.Interactable = isAffordable && !rests;
    }
}
