using Zeza.Engine;

namespace Zeza_Common.Earn_Coins_P6;

/// <summary>The whole sky: a press on it, or the space bar, is a flap.</summary>
public sealed class FlapArea : Component, IPressable
{
    public SceneEvent OnFlap = new();

    protected override void OnFrame()
    {
        if (Stage.Keys.WentDown(Key.Space) && PageKeys.Topmost is null) OnFlap.Raise();
    }

    void IPressable.OnPress(PointerEvent e) => OnFlap.Raise();
}
