using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics.X86;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Blends a turned, stretched or shifted image with what lies below it: each pixel is mixed from the four that are nearest.</summary>
internal static unsafe class Blending
{
    const int Tried = 16;

    static volatile bool isReady;

    /// <summary>Whether the processor can do it, and the loops are compiled.</summary>
    public static bool IsReady => isReady && Shortcuts.Take(Shortcut.Blending);

    /// <summary>Has the loops compiled while the game does something else: until then the library draws.</summary>
    public static void WarmUp()
    {
        if (Avx2.IsSupported && !isReady) Task.Run(() =>
        {
            var pixels = stackalloc uint[Tried * Tried];
            var block = new PixelBlock((nint)pixels, Tried, Tried, Tried, SKColorType.Bgra8888);
            foreach (float turned in (float[])[0, 1]) Blend(block, new SKMatrix(1, turned, 0, -turned, 1, 0, 0, 0, 1), SKColors.White, block, SKRectI.Create(Tried, Tried));
            foreach (var tint in (SKColor[])[SKColors.White, SKColors.Red]) FittingRows.Blend(block, 1, 0, tint, block, SKRectI.Create(Tried, Tried));
            isReady = true;
        });
    }

    /// <param name="toImage">From the pixels below to those of the image.</param>
    /// <param name="tint">Multiplies with the image.</param>
    /// <param name="clip">What may be drawn on.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Blend(PixelBlock image, in SKMatrix toImage, SKColor tint, PixelBlock below, SKRectI clip)
    {
        var across = new ImageAxis(toImage.ScaleX, toImage.SkewX, toImage.TransX, image.Width);
        var down = new ImageAxis(toImage.SkewY, toImage.ScaleY, toImage.TransY, image.Height);
        var rows = new BlendedRows(image, across, down, tint);
        for (int y = clip.Top; y < clip.Bottom; y++)
        {
            int left = clip.Left, right = clip.Right;
            across.Touch(y, ref left, ref right);
            down.Touch(y, ref left, ref right);
            if (left >= right) continue;
            int first = left, last = right;
            across.Fill(y, ref first, ref last);
            down.Fill(y, ref first, ref last);
            last -= (last - first) % 4;
            uint* row = (uint*)below.Start + y * (nint)below.Pitch;
            if (first == last) rows.BlendEdge(row, left, right, y);
            else
            {
                rows.BlendEdge(row, left, first, y);
                rows.BlendMiddle(row, first, last, y);
                rows.BlendEdge(row, last, right, y);
            }
        }
    }
}
