/*
 * Shows a found piece's picture and name, then passes the picture's place and size to the bar
 * item, so that its flight begins where the player saw it.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows what was just collected, with its name.</summary>
public sealed class CollectableItemFrame
{
    const float PictureSide = 200, FadeSeconds = 0.2f;

    public SceneObject collectedItemFrameCanvas = null!;
    public Picture collectedItemImage = null!;
    public LocalizeText collectedItemText = null!;

    public void ShowCollectedItemFrame(Image? imageSprite, string name)
    {
        collectedItemImage.Image = imageSprite;
        collectedItemImage.FitInto(PictureSide);
        collectedItemImage.Object.Show();
        collectedItemText.LocalizationKey = name;
        // A fade still running from the last Release would lower the alpha again and hide the
        // canvas at its end, so it must go first.
        collectedItemFrameCanvas.Stage.Tweens.KillOf(collectedItemFrameCanvas);
        collectedItemFrameCanvas.Alpha = 1;
        collectedItemFrameCanvas.Show();
    }

    /// <summary>The item leaves the frame, which fades behind it.</summary>
    public void Release(InventoryItem item)
    {
        item.StartFrom(collectedItemImage);
        collectedItemImage.Object.Hide();
        collectedItemFrameCanvas.FadeTo(0, FadeSeconds).Then(collectedItemFrameCanvas.Hide);
    }
}
