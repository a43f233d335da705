/*
 * Adds a half-second glide for pieces that come from the background and have a button; the
 * inherited ShowCollectedItemFrame follows when it ends, and at once for other pieces.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets things from a background glide to the middle of the screen before their name is shown.</summary>
public sealed class NewInventoryObjectManager : InventoryObjectManager
{
    const float GlideSeconds = 0.5f;

    protected override void ShowCollectedItemFrame(InventoryObjectCollectable piece)
    {
        if (piece is { FromBG: true, TriggerButton: { } button }) MoveInventoryObjectToCenter(piece, button.Object);
        else base.ShowCollectedItemFrame(piece);
    }

    void MoveInventoryObjectToCenter(InventoryObjectCollectable piece, SceneObject from)
    {
        var frame = InventoryManager.CollectableItemFrame;
        frame.ShowCollectedItemFrame(piece.Sprite, piece.LocalizationText);
        var picture = frame.collectedItemImage.Object;
        var (home, start) = (picture.At, from.WorldAt);
        // A button of length 50 and a picture of 200 give 0.25, so halfway the scale is 0.625; a
        // larger button gives 1.
        float small = MathF.Min(1, from.Size.Length / picture.Size.Length);
        picture.Tween(GlideSeconds, () => share =>
        {
            // The frame may move as well.
            picture.At = home;
            // Reading WorldAt after the reset gives the goal; otherwise it would be the last
            // step's place.
            picture.WorldAt = Vec.Lerp(start, picture.WorldAt, share);
            picture.Scale = Vec.One * (small + (1 - small) * share);
        }).With(Ease.Linear).Then(() => base.ShowCollectedItemFrame(piece));
    }
}
