using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The balance and the price on a button that costs something. Without a badge it shows no price.</summary>
public sealed class ValueCountButton
{
    public Label? CountText;
    public SceneObject? ReduceCountRectTransform; // the badge
    public Label? ReduceCountText;
    public Label? ReduceValueText;

    bool isFree;

    internal void WritePrice(int price)
    {
        isFree = price <= 0;
        ReduceValueText.Alive()?.Text = isFree ? "0" : $"-{price}";
    }

    /// <summary>Shows the badge if the next tap has to be paid for, unless that costs nothing.</summary>
    internal void ShowPrice(bool due) => ReduceCountRectTransform.Alive()?.Shown = due && !isFree;
}
