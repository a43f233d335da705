using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>One component's part in a picture.</summary>
/// <param name="Seen">The number of its object among those seen.</param>
/// <param name="Pixels">What it covers on the surface.</param>
/// <param name="Spots">What of that it really covers, if it is little.</param>
/// <param name="Mark">Stays the same as long as it looks the same.</param>
internal readonly record struct Stroke(Drawn Drawn, int Seen, Matrix3x2 ToPixels, SKRect Pixels, SKRect[]? Spots, int Mark)
{
    public bool LooksLike(in Stroke other) => Mark == other.Mark && ToPixels == other.ToPixels && Pixels == other.Pixels;
}
