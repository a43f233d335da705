using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Pixels in memory, multiplied with their alpha, a byte a channel.</summary>
/// <param name="Pitch">Pixels from one row to the next.</param>
/// <param name="Order">Whether red comes first, or blue.</param>
/// <param name="IsOpaque">Whether nothing shines through anywhere.</param>
internal readonly record struct PixelBlock(nint Start, int Width, int Height, int Pitch, SKColorType Order, bool IsOpaque = false)
{
    const int Most = short.MaxValue;

    /// <summary>None if they are kept in another way.</summary>
    public static PixelBlock? Of(SKPixmap pixels) => pixels is { ColorType: SKColorType.Bgra8888 or SKColorType.Rgba8888, AlphaType: not SKAlphaType.Unpremul, Width: > 1 and < Most, Height: > 1 and < Most }
        ? new PixelBlock(pixels.GetPixels(), pixels.Width, pixels.Height, pixels.RowBytes / sizeof(uint), pixels.ColorType, pixels.AlphaType == SKAlphaType.Opaque)
        : null;
}
