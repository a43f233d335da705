using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Lets the credits roll, again and again; they stand still while the player holds them.</summary>
public sealed class CreditsPage : ScrollView, IPressable, IReleasable
{
    const float Speed = 60;

    bool held;

    protected override void OnEnabled()
    {
        held = false;
        VerticalPlace = 1;
    }

    void IPressable.OnPress(PointerEvent e) => held = true;
    void IPressable.OnPressLost(PointerEvent e) => held = false;
    void IReleasable.OnRelease(PointerEvent e) => held = false;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (held || Stage.Pointer.Held || Hidden.Y <= 0) return;
        if (VerticalPlace <= 0) VerticalPlace = 1;
        else ScrollTo(Scrolled + new Vec(0, Speed * Stage.Time.RealDelta));
    }
}
