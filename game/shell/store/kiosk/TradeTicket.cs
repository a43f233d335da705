using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>One ticket on the changer's board: what it takes, and what it gives.</summary>
public sealed class TradeTicket : Component
{
    const float RestSeconds = 0.5f;

    public TradeID Id;

    public required Button Button;
    public required Picture TakesSign, GivesSign;
    public required Label CostText, GainText;

    bool rests;

    /// <summary>After a trade a ticket rests for a moment: the second press of a double click trades nothing.</summary>
    public void Press()
    {
        var board = Object.GetInParents<Converter>()!;
        if (!board.Convert(Id)) return;
        rests = true;
        Button.Interactable = false;
        After(RestSeconds, () =>
        {
            rests = false;
            board.ShowTickets();
        });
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
