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

    /// <summary>Shown in place of the badge while the next tap takes nothing.</summary>
    public SceneObject? FreeSign;

    const float NarrowWord = 0.55f;

    bool isFree;
    WhyInGoldTag? whyInGold;

    internal void WritePrice((int Amount, Currency In) price)
    {
        isFree = price.Amount <= 0;
        if (ReduceValueText.Alive() is { } text)
            (text.Text, text.Wrap, text.Shrink) = (isFree ? LocalizationManager.Localize("Level_Free") : $"-{price.Amount}", false, NarrowWord);
        if (PriceSign.Alive() is { } sign)
        {
            sign.Image = sign.Stage.Images.Load("art/ui/" + price.In.Sign());
            sign.Object.Shown = !isFree;
        }
    }

    /// <summary>Tells why its price is in gold, if there is a reason: at a glance under the price, and in words on the key's tag.</summary>
    internal void Explain(TooFewTickets? tickets)
    {
        ReduceCountRectTransform.Alive()?.Parent?.Get<HoverTag>()?.Say(tickets?.InWords);
        if (tickets is not null && ReduceValueText.Alive() is { Object.Parent: not null } price) (whyInGold ??= WhyInGoldTag.HangUnder(price)).Show(tickets);
        else whyInGold.Alive()?.Object.Hide();
    }

    /// <summary>Shows the badge if the next tap has to be paid for, unless that costs nothing.</summary>
    internal void ShowPrice(bool due)
    {
        ReduceCountRectTransform.Alive()?.Shown = due && !isFree;
        FreeSign.Alive()?.Shown = !due && !isFree;
    }
}
