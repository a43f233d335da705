using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>One component's part in a picture.</summary>
/// <param name="Seen">The number of its object among those seen.</param>
/// <param name="Pixels">What it covers on the surface.</param>
/// <param name="Spots">What of that it really covers, if it is little.</param>
/// <param name="Mark">Stays the same as long as it looks the same.</param>
/// <param name="Alpha">How much is seen of it.</param>
/// <param name="Pace">How many pixels anything moves within it from one frame to the next.</param>
internal readonly record struct Stroke(Drawn Drawn, int Seen, Matrix3x2 ToPixels, SKRect Pixels, SKRect[]? Spots, int Mark, float Alpha = 1, float Pace = 0)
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

    public float FadedFrom(in Stroke other) => MathF.Abs(Alpha - other.Alpha);

    /// <summary>How many pixels any of it has moved since it was another stroke, at most: edges, and what turns between them.</summary>
    public float MovedFrom(in Stroke other)
    {
        var (now, then) = (ToPixels, other.ToPixels);
        float turned = MathF.Abs(now.M11 - then.M11) + MathF.Abs(now.M12 - then.M12) + MathF.Abs(now.M21 - then.M21) + MathF.Abs(now.M22 - then.M22);
        float inside = turned / MathF.Sqrt(MathF.Abs(now.GetDeterminant())) * MathF.Max(Pixels.Width, Pixels.Height) / 4;
        float aside = MathF.Max(MathF.Abs(Pixels.Left - other.Pixels.Left), MathF.Abs(Pixels.Right - other.Pixels.Right));
        float up = MathF.Max(MathF.Abs(Pixels.Top - other.Pixels.Top), MathF.Abs(Pixels.Bottom - other.Pixels.Bottom));
        return MathF.Max(inside, MathF.Max(aside, up));
    }
}
