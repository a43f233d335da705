using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets a pull do what a tap on its button does: levers, cranks and drawers look as if they wanted one, and a hand in a hurry slips.</summary>
public sealed class TakesPull : Component, IDraggable
{
    /// <summary>A pull on a background that can be zoomed moves the background instead.</summary>
    internal static void GiveTo(Button button)
    {
        if (button.Get<TakesPull>() is null && button.Object.GetInParents<PinchZoomView>() is null) button.Object.Add<TakesPull>();
    }

    bool IDraggable.GoesAlong => false;

    void IDraggable.OnDrag(PointerEvent e) { }

    void IDraggable.OnDragBegin(PointerEvent e)
    {
        foreach (var answer in Object.GetAll<IClickable>().Where(answer => answer is Component { Active: true }).ToList()) answer.OnClick(e);
    }
}
