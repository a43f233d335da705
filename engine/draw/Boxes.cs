using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Turns places of the stage, whose y points up, into those of the drawing canvas.</summary>
internal static class Boxes
{
    /// <summary>What a size covers around its pivot.</summary>
    public static SKRect Of(Vec size, Vec pivot) => SKRect.Create(-size.X * pivot.X, -size.Y * (1 - pivot.Y), size.X, size.Y);
}
