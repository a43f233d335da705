using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Where a mask lets through what is below it, as seen on the screen.</summary>
/// <param name="Outer">The mask around this one, or -1.</param>
/// <param name="OuterMark">Its mark.</param>
internal readonly record struct MaskArea(Matrix3x2 ToScreen, Vec Size, Vec Pivot, float Corner, int Outer, int OuterMark)
{
    /// <summary>Stays the same as long as the mask and those around it do.</summary>
    public int Mark { get; } = HashCode.Combine(ToScreen, Size.X, Size.Y, Pivot.X, Pivot.Y, Corner, OuterMark);

    public bool Holds(Vec screen)
    {
        if (!Matrix3x2.Invert(ToScreen, out var back)) return false;
        Vec inside = (Vec)Vector2.Transform(screen, back) + Size * Pivot;
        return inside.X >= 0 && inside.Y >= 0 && inside.X <= Size.X && inside.Y <= Size.Y;
    }

    /// <summary>The area in the object's units, y pointing down.</summary>
    public SKRect Box => Boxes.Of(Size, Pivot);

    public (Vec Low, Vec High) OnScreen => Boxes.OnScreen(-Pivot * Size, (Vec.One - Pivot) * Size, ToScreen);
}
