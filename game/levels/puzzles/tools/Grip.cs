using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets a puzzle hear how one pointer takes a thing, holds it and lets it go.</summary>
public sealed class Grip : Component, IPressable, IHoldable, IReleasable, IDraggable
{
    Func<PointerEvent, bool> take = _ => false;
    Action<PointerEvent>? hold, release, drag;
    int? touch;

    /// <param name="take">Says whether the thing can be taken now; if not, nothing more is told of that press.</param>
    /// <param name="hold">Is told each frame; not while a second finger is down.</param>
    /// <param name="drag">Is told, before that, only when the pointer has moved on.</param>
    public static Grip Of(SceneObject thing, Func<PointerEvent, bool> take, Action<PointerEvent>? hold, Action<PointerEvent>? release, Action<PointerEvent>? drag = null) =>
        (Grip)thing.Add(new Grip { take = take, hold = hold, release = release, drag = drag });

    /// <summary>Nothing more is told of the press that is under way.</summary>
    public void Drop() => touch = null;

    protected override void OnDisabled() => Drop();

    void IPressable.OnPress(PointerEvent e)
    {
        if (touch is null && e.Touches <= 1 && take(e)) touch = e.Touch;
    }

    void IHoldable.OnHold(PointerEvent e)
    {
        if (e.Touch == touch && e.Touches <= 1) hold?.Invoke(e);
    }

    void IReleasable.OnRelease(PointerEvent e)
    {
        if (e.Touch != touch) return;
        Drop();
        release?.Invoke(e);
    }

    bool IPointerHandler.ShowsHand => true;

    // Takes the drag, which would otherwise move a view around the puzzle.
    bool IDraggable.GoesAlong => false;

    void IDraggable.OnDrag(PointerEvent e)
    {
        if (e.Touch == touch && e.Touches <= 1) drag?.Invoke(e);
    }
}
