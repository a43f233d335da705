using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Knows where an image is wholly opaque, in small squares.</summary>
internal sealed class Solidity
{
    // Smoothing reads a few pixels beyond a part's edge.
    const int Square = 8, Margin = 2;

    // A bit for each square, so that a whole row is looked at together.
    readonly ulong[] solid;
    readonly int width, height, columns, rows, pitch;

    public Solidity(SKImage image)
    {
        (width, height) = (image.Width, image.Height);
        (columns, rows) = (width / Square, height / Square);
        pitch = columns / 64 + 1;
        solid = new ulong[rows * pitch];
        using var pixels = image.PeekPixels();
        if (pixels is not { ColorType: SKColorType.Rgba8888 or SKColorType.Bgra8888 }) return;
        var all = pixels.GetPixelSpan();
        int rowBytes = pixels.RowBytes;
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                if (!IsOpaque(all[((row * rowBytes + column * 4) * Square)..], rowBytes)) continue;
                solid[row * pitch + column / 64] |= 1ul << column;
                IsAnywhere = true;
            }
    }

    /// <summary>Whether it is opaque at all: light, shadow and fine lines never are.</summary>
    public bool IsAnywhere { get; }

    /// <param name="part">In shares of the image's width and height.</param>
    public bool IsSolid(SKRect part)
    {
        var at = SKRectI.Inflate(SKRectI.Ceiling(new SKRect(part.Left * width, part.Top * height, part.Right * width, part.Bottom * height), true), Margin, Margin);
        int first = at.Left / Square, last = at.Right / Square;
        if (at.Left < 0 || at.Top < 0 || last >= columns || at.Bottom / Square >= rows) return false;
        for (int row = at.Top / Square; row <= at.Bottom / Square; row++)
            for (int word = first / 64; word <= last / 64; word++)
            {
                ulong wanted = ulong.MaxValue;
                if (word == first / 64) wanted <<= first;
                if (word == last / 64) wanted &= ulong.MaxValue >> 63 - last;
                if ((solid[row * pitch + word] & wanted) != wanted) return false;
            }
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
