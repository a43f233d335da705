using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Turns places of the stage, whose y points up, into those of the drawing canvas.</summary>
internal static class Boxes
{
    /// <summary>What a size covers around its pivot.</summary>
    public static SKRect Of(Vec size, Vec pivot) => SKRect.Create(-size.X * pivot.X, -size.Y * (1 - pivot.Y), size.X, size.Y);

    /// <summary>The upright box on the screen around a box that may be turned there.</summary>
    public static (Vec Low, Vec High) OnScreen(Vec low, Vec high, in Matrix3x2 toScreen)
    {
        Vec a = Vector2.Transform(low, toScreen), b = Vector2.Transform(high, toScreen);
        Vec c = Vector2.Transform(new Vec(low.X, high.Y), toScreen), d = Vector2.Transform(new Vec(high.X, low.Y), toScreen);
        return (Vec.Min(Vec.Min(a, b), Vec.Min(c, d)), Vec.Max(Vec.Max(a, b), Vec.Max(c, d)));
    }

    /// <summary>What a place in the picture covers of an object, in its own units; of one that is turned, the upright box around that.</summary>
    public static SKRect OfPixels(SKRectI place, in Matrix3x2 toPixels)
    {
        if (toPixels is not { M12: 0, M21: 0 })
        {
            Matrix3x2.Invert(toPixels, out var back);
            var (low, high) = OnScreen(new Vec(place.Left, place.Top), new Vec(place.Right, place.Bottom), back);
            return new SKRect(low.X, -high.Y, high.X, -low.Y);
        }
        var (x, y) = (1 / toPixels.M11, -1 / toPixels.M22);
        float left = (place.Left - toPixels.M31) * x, right = (place.Right - toPixels.M31) * x, top = (place.Top - toPixels.M32) * y, bottom = (place.Bottom - toPixels.M32) * y;
        return new SKRect(MathF.Min(left, right), MathF.Min(top, bottom), MathF.Max(left, right), MathF.Max(top, bottom));
    }

    /// <summary>How many pixels of a box lie in a place.</summary>
    public static float Within(in SKRect box, SKRectI place) =>
        MathF.Max(0, MathF.Min(box.Right, place.Right) - MathF.Max(box.Left, place.Left)) * MathF.Max(0, MathF.Min(box.Bottom, place.Bottom) - MathF.Max(box.Top, place.Top));

    /// <summary>The upright box of pixels around a box of an object. Asked for hundreds of times a picture, so the library isn't troubled with it.</summary>
    public static SKRect InPixels(SKRect box, in Matrix3x2 toPixels)
    {
        var (low, high) = OnScreen(new Vec(box.Left, -box.Bottom), new Vec(box.Right, -box.Top), toPixels);
        return new SKRect(low.X, low.Y, high.X, high.Y);
    }
}
