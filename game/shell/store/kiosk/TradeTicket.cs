using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One ticket on the changer's board: what it takes, what it gives, and under the pointer what will be left.</summary>
public sealed class TradeTicket : Component, IHoverable
{
    public TradeID Id;

    public required Button Button;
    public required Picture TakesSign, GivesSign;
    public required Label CostText, GainText, RestText;
    public required SceneObject Rest;

    bool isPointedAt;

    public void Press() => Object.GetInParents<Converter>()!.Convert(Id);

    void IHoverable.OnEnter(PointerEvent e) => PointAt(true);
    void IHoverable.OnLeave(PointerEvent e) => PointAt(false);
    protected override void OnDisabled() => PointAt(false);

    void PointAt(bool now)
    {
        isPointedAt = now;
        Rest.Shown = now && Button.Interactable;
    }

    internal void Show(Trade trade, int owned)
    {
        TakesSign.Image = Pieces.Load(trade.Takes.Sign());
        CostText.Text = $"{trade.Cost}";
        GivesSign.Image = Pieces.Load(trade.Gives.Sign());
        GainText.Text = $"{trade.Gain}";
        Button.Interactable = owned >= trade.Cost;
        RestText.Text = $"{owned} − {trade.Cost} = {owned - trade.Cost}";
        PointAt(isPointedAt);
    }
}
