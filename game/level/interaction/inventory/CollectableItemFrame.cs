using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows what was just collected, with its name.</summary>
public sealed class CollectableItemFrame
{
    const float PictureSide = 200;

    public SceneObject collectedItemFrameCanvas = null!;
    public Picture collectedItemImage = null!;
    public LocalizeText collectedItemText = null!;

    public void SetCollectedFrameState(bool value) => collectedItemFrameCanvas.Shown = value;

    public void ShowCollectedItemFrame(Image? imageSprite, string name)
    {
        collectedItemImage.Image = imageSprite;
        collectedItemImage.FitInto(PictureSide);
        collectedItemText.LocalizationKey = name;
        SetCollectedFrameState(true);
    }
}
