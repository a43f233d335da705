using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_413;

/// <summary>A button that is used as soon as it is pressed, and again and again for as long as it is held.</summary>
public sealed class HeldButton : Button, IPressable, IHoldable, IClickable
{
    const double Patience = 0.5, Beat = 0.3;

    double next;

    void IPressable.OnPress(PointerEvent e) => Use(Patience);

    void IHoldable.OnHold(PointerEvent e)
    {
        if (Stage.Time.Now >= next) Use(Beat);
    }

    // The press has done it already.
    void IClickable.OnClick(PointerEvent e) { }

    void Use(double pause)
    {
        next = Stage.Time.Now + pause;
        Click();
    }
}
