using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows what was just collected, with its name.</summary>
public sealed class CollectableItemFrame
{
    public SceneObject collectedItemFrameCanvas = null!;
    public Picture collectedItemImage = null!;
    public LocalizeText collectedItemText = null!;

    public void SetCollectedFrameState(bool value) => collectedItemFrameCanvas.Shown = value;
    public void ShowCollectedItemFrame(bool value, Image? imageSprite, string name) => throw new NotImplementedException();
    public void SetItemSpriteScale() => throw new NotImplementedException();
}
