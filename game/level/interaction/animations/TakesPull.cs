using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets a pull do what a tap on its button does: levers, cranks and drawers look as if they wanted one.</summary>
public sealed class TakesPull : Component, IDraggable
{
    bool IDraggable.GoesAlong => false;

    void IDraggable.OnDrag(PointerEvent e) { }

    void IDraggable.OnDragBegin(PointerEvent e)
    {
        foreach (var answer in Object.GetAll<IClickable>().Where(answer => answer is Component { Active: true }).ToList()) answer.OnClick(e);
    }
}
