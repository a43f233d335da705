using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A drawer of the daily gift that posters open: locked, next, or emptied.</summary>
public sealed class GiftDrawer : Component
{
    public required Picture Sign;
    public required Label AmountText, WatchedCountText;
    public required Button ClaimButton;
    public required SceneObject Locked, Claimed;

    /// <summary>The drawers above come first.</summary>
    public void Refuse() => Locked.Refuse();

    public void Claim() => Object.GetInParents<GiftCabinet>()!.ClaimStep();

    internal void Show(RewardType step, int watched, bool open, Image? sign)
    {
        Sign.Image = sign;
        AmountText.Text = step.AtMost > 0 ? $"{step.RewardValue}–{step.AtMost}" : $"{step.RewardValue}";
        WatchedCountText.Text = $"{watched}/{step.AdCount}";
        (Locked.Shown, Claimed.Shown) = (!open, watched == step.AdCount);
        ClaimButton.Object.Shown = open && !Claimed.Shown;
    }
}
