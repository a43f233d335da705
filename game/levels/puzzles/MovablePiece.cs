using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A piece that glides to the next place when the player swipes it there.</summary>
public abstract class MovablePiece : Component, IDraggable
{
    // A pointer that comes back to where it went down has changed its mind.
    const float ShortestSwipe = 8;

    /// <summary>The number of the place it starts from.</summary>
    public int OriginalPlace;

    /// <summary>Where it stands, or glides to.</summary>
    public int CurrentPlace { get; internal set; }

    internal MovablePointsPuzzle Manager = null!;
    internal Vec Start;

    bool IDraggable.GoesAlong => false;

    void IDraggable.OnDrag(PointerEvent e) => Manager.Lean(this, Aim(e), Vec.Distance(e.At, e.PressedAt));
    void IDraggable.OnDragEnd(PointerEvent e) => Manager.Move(this, Aim(e));

    /// <summary>The place that a swipe leads to, or -1.</summary>
    int Aim(PointerEvent e)
    {
        var swipe = e.At - e.PressedAt;
        if (swipe.Length < ShortestSwipe) return -1;
        var place = Manager.Points[CurrentPlace];
        if (MathF.Abs(swipe.X) >= MathF.Abs(swipe.Y)) return swipe.X < 0 ? place.left : place.right;
        return swipe.Y > 0 ? place.up : place.down;
    }
}
