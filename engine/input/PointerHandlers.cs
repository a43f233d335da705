namespace Zeza.Engine;

/// <summary>Some kind of pointer event. Of the thing under the pointer and its parents, the nearest that answers the kind gets it.</summary>
public interface IPointerHandler
{
    /// <summary>Whether the cursor becomes a hand over it.</summary>
    bool ShowsHand => false;
}

/// <summary>Is told when a pointer goes down on the object.</summary>
public interface IPressable : IPointerHandler
{
    void OnPress(PointerEvent e);

    /// <summary>The movement was taken up as a drag, so this press won't become a click.</summary>
    void OnPressLost(PointerEvent e) { }
}

/// <summary>Is told each frame while a pointer that went down on the object is held, wherever it is and also when it rests.</summary>
public interface IHoldable : IPointerHandler
{
    void OnHold(PointerEvent e);
}

/// <summary>Is told when a pointer that went down on the object is lifted, wherever it is by then.</summary>
public interface IReleasable : IPointerHandler
{
    void OnRelease(PointerEvent e);
}

/// <summary>Is told when a pointer went down and up on the object, unless a drag was answered meanwhile.</summary>
public interface IClickable : IPointerHandler
{
    void OnClick(PointerEvent e);
}

/// <summary>Is told of a pointer that went down on the object and moves; the drag begins after a small way.</summary>
public interface IDraggable : IPointerHandler
{
    void OnDragBegin(PointerEvent e) { }
    void OnDrag(PointerEvent e);

    /// <summary>Comes after what lies under the pointer was told of the drop.</summary>
    void OnDragEnd(PointerEvent e) { }

    /// <summary>Whether the object goes along with the pointer: then it takes no hits itself, and can be dropped on what lies under it.</summary>
    bool GoesAlong => true;
}

/// <summary>Is told when something that was dragged is let go over the object.</summary>
public interface IDropTarget : IPointerHandler
{
    /// <summary>Whether it has a use for what is dropped. If not, the nearest parent that has gets it; if nobody has, it is told all the same, and may refuse.</summary>
    bool Wants(PointerEvent e) => true;

    void OnDrop(PointerEvent e);
}

/// <summary>Is told when a pointer comes over the object, or over something below it, and when it goes; here the parents are told as well.</summary>
public interface IHoverable : IPointerHandler
{
    void OnEnter(PointerEvent e);
    void OnLeave(PointerEvent e) { }
}

/// <summary>Is told when the wheel is turned over the object.</summary>
public interface IWheelTarget : IPointerHandler
{
    void OnWheel(PointerEvent e);
}
