using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Knows where an image is wholly opaque, in small squares.</summary>
internal sealed class Solidity
{
    // Smoothing reads a few pixels beyond a part's edge.
    const int Square = 8, Margin = 2;

    readonly bool[,] solid;
    readonly int width, height;

    public Solidity(SKImage image)
    {
        (width, height) = (image.Width, image.Height);
        solid = new bool[height / Square, width / Square];
        using var pixels = image.PeekPixels();
        if (pixels is not { ColorType: SKColorType.Rgba8888 or SKColorType.Bgra8888 }) return;
        var all = pixels.GetPixelSpan();
        int pitch = pixels.RowBytes;
        for (int row = 0; row < solid.GetLength(0); row++)
            for (int column = 0; column < solid.GetLength(1); column++) IsAnywhere |= solid[row, column] = IsOpaque(all[((row * pitch + column * 4) * Square)..], pitch);
    }

    /// <summary>Whether it is opaque at all: light, shadow and fine lines never are.</summary>
    public bool IsAnywhere { get; }

    /// <param name="part">In shares of the image's width and height.</param>
    public bool IsSolid(SKRect part)
    {
        var at = SKRectI.Inflate(SKRectI.Ceiling(SKMatrix.CreateScale(width, height).MapRect(part), true), Margin, Margin);
        if (at.Left < 0 || at.Top < 0 || at.Right / Square >= solid.GetLength(1) || at.Bottom / Square >= solid.GetLength(0)) return false;
        for (int row = at.Top / Square; row <= at.Bottom / Square; row++)
            for (int column = at.Left / Square; column <= at.Right / Square; column++)
                if (!solid[row, column]) return false;
        return true;
    }

    // A row of a square fits into one vector.
    static bool IsOpaque(ReadOnlySpan<byte> square, int pitch)
    {
        var all = Vector256<uint>.AllBitsSet;
        for (int y = 0; y < Square; y++) all &= Vector256.Create(square.Slice(y * pitch, Square * 4)).AsUInt32();
        return Vector256.GreaterThanOrEqualAll(all, Vector256.Create(0xFF000000));
    }
}
