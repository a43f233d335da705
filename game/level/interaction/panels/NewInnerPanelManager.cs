using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Inner panels that fly out of their spot or their item's place on the bar, and back.</summary>
public class NewInnerPanelManager : InnerPanelManager
{
    /// <summary>Where the present flight begins or ends, in the world.</summary>
    public Vec InitialPosition { get; set; }

    public float InnerPanelAnimationDuration { get; set; } = 0.4f;
    public Ease InnerPanelAnimationType { get; set; } = Ease.InOutSine;
}
