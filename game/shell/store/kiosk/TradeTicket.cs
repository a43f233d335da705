using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>One ticket on the changer's board: what it takes, what it gives, and under the pointer what will be left, or what is missing.</summary>
public sealed class TradeTicket : Component, IHoverable
{
    public TradeID Id;

    public required Button Button;
    public required Picture TakesSign, GivesSign;
    public required Label CostText, GainText, RestText;
    public required SceneObject Rest;

    bool isPointedAt, isCounted;
    string? lack;

    public void Press()
    {
        PointAt(false); // the next trade's sum would read like this one's receipt
        Object.GetInParents<Converter>()!.Convert(Id);
    }

    /// <summary>Answers a tap on what the player can't pay.</summary>
    public void Refuse()
    {
        Object.Refuse();
        if (lack is null || !isCounted) return;
        RestText.Text = lack;
        Rest.Show();
    }

    void IHoverable.OnEnter(PointerEvent e) => PointAt(true);
    void IHoverable.OnLeave(PointerEvent e) => PointAt(false);
    protected override void OnDisabled() => PointAt(false);

    void PointAt(bool now)
    {
        isPointedAt = now;
        Rest.Shown = now && isCounted && Button.Interactable;
    }

    /// <param name="counted">The counter shows what the player owns; while something flies to it, a sum would contradict it.</param>
    internal void Show(Trade trade, int owned, bool counted)
    {
        isCounted = counted;
        lack = PaidAction.Lack(trade.Cost, owned);
        TakesSign.Image = Pieces.Load(trade.Takes.Sign());
        CostText.Text = $"{trade.Cost}";
        GivesSign.Image = Pieces.Load(trade.Gives.Sign());
        GainText.Text = $"{trade.Gain}";
        Button.Interactable = lack is null;
        RestText.Text = $"{owned} − {trade.Cost} = {owned - trade.Cost}";
        PointAt(isPointedAt);
    }
}
