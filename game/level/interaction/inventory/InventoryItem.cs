using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The picture of one piece, seen while it flies to the bar and while it is dragged.</summary>
public sealed class InventoryItem : Component
{
    const float FlyingSide = 150, DraggedSide = 100;

    /// <summary>The one on the same object, if nothing else is named.</summary>
    public Picture InventoryImage = null!;

    public InventorySlot InventorySlot { get; internal set; } = null!;
    public InventoryObjectCollectable InventoryObjectCollectable { get; internal set; } = null!;

    internal void SetUp(InventoryObjectCollectable piece, InventorySlot slot)
    {
        (InventoryObjectCollectable, InventorySlot) = (piece, slot);
        if (InventoryImage == null) InventoryImage = Get<Picture>()!;
        InventoryImage.Image = piece.Sprite;
        // What lies under the pointer is to get the drop.
        InventoryImage.TakesHits = false;
        Park();
    }

    /// <summary>Its next flight begins where a picture is shown, as large as that.</summary>
    internal void StartFrom(Picture picture) => (Object.WorldAt, InventoryImage.Object.Size) = (picture.Object.WorldAt, picture.Object.Size);

    /// <summary>Flies from where it was left last into its slot, and is parked there.</summary>
    internal void FlyToSlot(float seconds, Action then)
    {
        Object.Show();
        Object.Tween(seconds, () =>
        {
            var (from, large) = (Object.WorldAt, Object.WorldScale);
            var small = InventorySlot.PictureScale(InventoryImage.Object.Size);
            return share =>
            {
                Object.WorldAt = Vec.Lerp(from, InventorySlot.Object.WorldAt, share);
                Object.WorldScale = Vec.Lerp(large, small, share);
            };
        }).With(Ease.InFlash).Then(() =>
        {
            Park();
            then();
        });
    }

    /// <summary>Goes with the pointer; what was on its way back is caught.</summary>
    internal void Follow(PointerEvent e)
    {
        Stage.Tweens.KillOf(Object);
        Object.Scale = Vec.One;
        InventoryImage.FitInto(DraggedSide);
        Object.Show();
        Object.HoldAt(e);
    }

    /// <summary>Out of sight, ready for its next flight.</summary>
    internal void Park()
    {
        Stage.Tweens.KillOf(Object);
        Object.Hide();
        (Object.At, Object.Scale) = (Vec.Zero, Vec.One);
        InventoryImage.FitInto(FlyingSide);
    }
}
