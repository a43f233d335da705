using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>One component's part in a picture.</summary>
/// <param name="Seen">The number of its object among those seen.</param>
/// <param name="Pixels">What it covers on the surface.</param>
/// <param name="Spots">What of that it really covers, if it is little.</param>
/// <param name="Mark">Stays the same as long as it looks the same.</param>
/// <param name="Alpha">How much is seen of it.</param>
internal readonly record struct Stroke(Drawn Drawn, int Seen, Matrix3x2 ToPixels, SKRect Pixels, SKRect[]? Spots, int Mark, float Alpha = 1)
{
    /// <summary>Whether it covers any of a place.</summary>
    public bool Touches(SKRectI place)
    {
        if (Spots is null || !Pixels.IntersectsWith(place)) return Pixels.IntersectsWith(place);
        var around = SKRect.Inflate(place, 2, 2); // Smooth edges reach a little beyond.
        foreach (var spot in Spots)
            if (spot.IntersectsWith(around)) return true;
        return false;
    }

    public bool LooksLike(in Stroke other) => Mark == other.Mark && Alpha == other.Alpha && ToPixels == other.ToPixels && Pixels == other.Pixels;
}
