/*
 * Turns the positions and presses of one pointer into events for the components concerned. Press
 * searches at the place that Move last set and picks a receiver for each kind of event; Move, Hold
 * and Release then tell those receivers, wherever the pointer has gone. Hovering, the wheel and
 * the place of a drop go by a new search instead. Events reach components through Tell, which
 * passes over destroyed objects and inactive components.
 */
namespace Zeza.Engine;

/// <summary>One finger, or the mouse: what it went down on, and who gets what it does from then on.</summary>
internal sealed class Touch(Pointer pointer, int id)
{
    // So far it has to move before a press becomes a drag.
    const float DragBegins = 8;

    /// <summary>
    /// None if the press met nothing or came late; then the receivers below are none as well, and
    /// the press stays silent to its end.
    /// </summary>
    Hit? hit;
    SceneObject? pressed, held, released, clicked, dragged;
    List<SceneObject> hovered = [], now = [];
    bool dragging, goesAlong, comesLate;

    /// <summary>Drags something that answers it.</summary>
    public bool Drags => dragging && !Swallowed;

    public int Id => id;
    public Vec At { get; private set; }
    public Vec PressedAt { get; private set; }
    public bool Down { get; private set; }

    /// <summary>It went down on a blocker, or was meant for a page that has just come or gone.</summary>
    public bool Swallowed => comesLate || hit is { Blocked: true };

    public bool ShowsHand { get; private set; }

    public void Move(Vec to)
    {
        var moved = to - At;
        At = to;
        if (Down && dragged is not null && moved != Vec.Zero)
        {
            // The way counts from where the press began. Pressed at (0, 0) and moved to (5, 0), no
            // drag begins; at (9, 0) OnDragBegin comes with no movement, then OnDrag with (4, 0),
            // so the first 5 units show only in At and PressedAt.
            if (!dragging && Vec.Distance(to, PressedAt) >= DragBegins) BeginDrag();
            if (dragging) Tell<IDraggable>(dragged, (d, e) => d.OnDrag(e), hit, moved);
        }
        Hover();
    }

    public void Press()
    {
        Down = true;
        PressedAt = At;
        dragging = goesAlong = false;
        hit = pointer.Search.At(At);
        comesLate = pointer.ComesLate(hit?.Object.GetInParents<PageKeys>());
        if (comesLate) hit = null;
        pressed = hit?.Target<IPressable>();
        held = hit?.Target<IHoldable>();
        released = hit?.Target<IReleasable>();
        clicked = hit?.Target<IClickable>();
        dragged = hit?.Target<IDraggable>();
        if (!comesLate) pointer.Land(hit?.Object);
        Tell<IPressable>(pressed, (p, e) => p.OnPress(e), hit);
    }

    public void Hold() => Tell<IHoldable>(held, (h, e) => h.OnHold(e), hit);

    /// <param name="counts">Whether it is a tap or a drop; else it only ends.</param>
    public void Release(bool counts)
    {
        // The order matters: dragging is cleared only after the drop and the end, so that their
        // events still name the dragged object, and before Hover, so that the search no longer
        // leaves it out.
        Tell<IReleasable>(released, (r, e) => r.OnRelease(e), hit);
        if (counts && !dragging) Click();
        if (counts && dragging) Drop();
        if (dragging) Tell<IDraggable>(dragged, (d, e) => d.OnDragEnd(e), hit);
        Down = dragging = false;
        Hover();
    }

    public void Turn(float wheel)
    {
        var under = pointer.Search.At(At);
        Tell<IWheelTarget>(under?.Target<IWheelTarget>(), (w, e) => w.OnWheel(e), under, wheel: wheel);
    }

    /// <summary>Looks anew what lies under the pointer: things move while it rests.</summary>
    public void Hover()
    {
        // What goes along would hide what lies under it, so it is left out. goesAlong keeps its
        // value until the next press, hence the look at dragging.
        var under = pointer.Search.At(At, goesAlong && dragging ? dragged : null);
        ShowsHand = !dragging && under?.Target<IPointerHandler>() is { } target && AsksForHand(target);
        Hover(under);
    }

    static bool AsksForHand(SceneObject target)
    {
        for (int i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is IPointerHandler handler && Guard.Ask(handler, static one => one.ShowsHand)) return true;
        return false;
    }

    /// <summary>A finger that was lifted is over nothing.</summary>
    public void Leave() => Hover(null);

    void Hover(Hit? under)
    {
        now.Clear();
        under?.AddTargets<IHoverable>(now);
        if (now.SequenceEqual(hovered)) return;
        (hovered, now) = (now, hovered);
        // Copies, since the lists are used again if a listener leads to another Hover. From [card,
        // table] to [button, table], card hears of leaving and button of entering, while table
        // hears nothing.
        SceneObject[] before = [.. now], after = [.. hovered];
        foreach (var left in before.Except(after)) Tell<IHoverable>(left, (h, e) => h.OnLeave(e), under);
        foreach (var entered in after.Except(before)) Tell<IHoverable>(entered, (h, e) => h.OnEnter(e), under);
    }

    void BeginDrag()
    {
        dragging = true;
        goesAlong = dragged!.GetAll<IDraggable>().All(d => Guard.Ask(d, static one => one.GoesAlong));
        Tell<IPressable>(pressed, (p, e) => p.OnPressLost(e), hit);
        Tell<IDraggable>(dragged, (d, e) => d.OnDragBegin(e), hit);
    }

    void Click()
    {
        if (clicked is null) return;
        var under = pointer.Search.At(At);
        // Down on one child of a button and up on another still clicks, as long as both lead to
        // the same clickable object.
        if (ReferenceEquals(under?.Target<IClickable>(), clicked)) Tell<IClickable>(clicked, (c, e) => c.OnClick(e), under);
    }

    void Drop()
    {
        // What was destroyed or hidden during the drag is dropped on nothing.
        if (dragged is not { Destroyed: false, ShownInScene: true }) return;
        var under = pointer.Search.At(At, goesAlong ? dragged : null);
        List<SceneObject> targets = [];
        under?.AddTargets<IDropTarget>(targets);
        Tell<IDropTarget>(targets.Find(target => Wants(target, under)) ?? targets.FirstOrDefault(), (d, e) => d.OnDrop(e), under);
    }

    bool Wants(SceneObject target, Hit? under)
    {
        bool wants = false;
        Tell<IDropTarget>(target, (d, e) => wants |= d.Wants(e), under);
        return wants;
    }

    /// <summary>Tells all components of an object that answer; what was hidden or switched off meanwhile hears nothing.</summary>
    void Tell<T>(SceneObject? target, Action<T, PointerEvent> tell, Hit? under, Vec moved = default, float wheel = 0) where T : class
    {
        if (target is { Destroyed: false }) Tell(target, tell, EventAt(under, moved, wheel));
    }

    static void Tell<T>(SceneObject target, Action<T, PointerEvent> tell, PointerEvent e) where T : class
    {
        // A listener may add or remove components, hence the copy; Active is read just before each
        // call, so one listener can silence the next.
        foreach (var component in target.Components.ToArray())
            if (component is T listener && component.Active) Guard.Run(component, () => tell(listener, e));
    }

    /// <summary>
    /// A hit without a view is placed by canvas units alone; with no hit, or when its view is gone,
    /// the main view serves.
    /// </summary>
    PointerEvent EventAt(Hit? under, Vec moved, float wheel) => new()
    {
        Touch = id,
        At = At,
        World = under is { View: null } ? At / SceneObject.CanvasUnitsInWorld : (under?.View.Alive() ?? pointer.Stage.Sight.Main).ToWorld(At),
        Moved = moved,
        PressedAt = PressedAt,
        Hit = under?.Object.Alive(),
        Dragged = dragging ? dragged.Alive() : null,
        Touches = pointer.Touches.Count,
        Wheel = wheel,
    };
}
