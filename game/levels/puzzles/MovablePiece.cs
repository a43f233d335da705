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

    MovablePoints Place => Manager.Points[CurrentPlace];

    public void Left() => Manager.Move(this, Place.left);
    public void Right() => Manager.Move(this, Place.right);
    public void Up() => Manager.Move(this, Place.up);
    public void Down() => Manager.Move(this, Place.down);

    bool IDraggable.GoesAlong => false;

    void IDraggable.OnDrag(PointerEvent e) { }

    void IDraggable.OnDragEnd(PointerEvent e)
    {
        var swipe = e.At - e.PressedAt;
        if (swipe.Length < ShortestSwipe) return;
        bool lying = MathF.Abs(swipe.X) >= MathF.Abs(swipe.Y);
        if (lying && swipe.X < 0) Left();
        else if (lying) Right();
        else if (swipe.Y > 0) Up();
        else Down();
    }
}
