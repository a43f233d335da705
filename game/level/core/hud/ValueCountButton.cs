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

    /// <summary>Shown in place of the badge while the next tap takes nothing; without it the badge itself says so.</summary>
    public SceneObject? FreeSign;

    const float NarrowWord = 0.55f;

    (int Amount, Currency In) price;
    bool isFree, saysFree;
    WhyInGoldTag? whyInGold;

    internal void WritePrice((int Amount, Currency In) price)
    {
        this.price = price;
        isFree = price.Amount <= 0;
        FillBadge(isFree);
    }

    void FillBadge(bool free)
    {
        saysFree = free;
        if (ReduceValueText.Alive() is { } text)
            (text.Text, text.Wrap, text.Shrink) = (free ? LocalizationManager.Localize("Level_Free") : $"-{price.Amount}", false, NarrowWord);
        if (PriceSign.Alive() is { } sign)
        {
            sign.Image = sign.Stage.Images.Load("art/ui/" + price.In.Sign());
            sign.Object.Shown = !free;
        }
    }

    /// <summary>Tells why its price is in gold, if there is a reason: at a glance under the price, and in words on the key's tag.</summary>
    internal void Explain(TooFewTickets? tickets)
    {
        ReduceCountRectTransform.Alive()?.Parent?.Get<HoverTag>()?.Say(tickets?.InWords);
        if (tickets is not null && ReduceValueText.Alive() is { Object.Parent: not null } price) (whyInGold ??= WhyInGoldTag.HangUnder(price)).Show(tickets);
        else whyInGold.Alive()?.Object.Hide();
    }

    /// <summary>Tells whether the next tap has to be paid for.</summary>
    internal void ShowPrice(bool due)
    {
        bool free = !due || isFree;
        if (FreeSign.Alive() is { } sign)
        {
            ReduceCountRectTransform.Alive()?.Shown = !free;
            sign.Shown = !due && !isFree;
        }
        else if (free != saysFree) FillBadge(free);
    }
}
