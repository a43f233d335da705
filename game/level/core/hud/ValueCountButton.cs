using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The balance and the price on a button that costs something. Without a badge it shows no price.</summary>
public sealed class ValueCountButton
{
    public Label? CountText;
    public SceneObject? ReduceCountRectTransform; // the badge
    public Label? ReduceCountText;
    public Label? ReduceValueText;

    /// <summary>Shows in what the price is paid; gold, if there is no such picture.</summary>
    public Picture? PriceSign;

    internal void WritePrice((int Amount, Currency In) price)
    {
        ReduceValueText.Alive()?.Text = price.Amount > 0 ? $"-{price.Amount}" : "0";
        PriceSign.Alive()?.Image = PriceSign!.Stage.Images.Load("art/ui/" + price.In.Sign());
    }
}
