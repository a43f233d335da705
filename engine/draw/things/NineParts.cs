using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Stretches a picture but for its edges, so that corners and lines keep their shape.</summary>
internal readonly record struct NineParts(float Left, float Top, float Right, float Bottom)
{
    /// <param name="pixelBox">What the pixels cover, seen from the middle of the native size; shadows reach beyond it.</param>
    /// <param name="box">Where the picture goes.</param>
    public void Draw(SKCanvas canvas, SKImage pixels, SKRect pixelBox, Vec native, SKRect box, SKPaint paint)
    {
        Span<float> fromX = stackalloc float[4], fromY = stackalloc float[4], toX = stackalloc float[4], toY = stackalloc float[4];
        Cut(Left, Right, native.X, pixelBox.Left, pixelBox.Right, box.Width, fromX, toX);
        Cut(Top, Bottom, native.Y, pixelBox.Top, pixelBox.Bottom, box.Height, fromY, toY);
        // Smooth edges would leave hairlines between the parts; the picture's own are clear anyway.
        paint.IsAntialias = false;
        float across = pixels.Width / pixelBox.Width, down = pixels.Height / pixelBox.Height;
        for (int y = 0; y < 3; y++)
            for (int x = 0; x < 3; x++)
            {
                var to = new SKRect(box.MidX + toX[x], box.MidY + toY[y], box.MidX + toX[x + 1], box.MidY + toY[y + 1]);
                if (to.Width <= 0 || to.Height <= 0) continue;
                var from = new SKRect((fromX[x] - pixelBox.Left) * across, (fromY[y] - pixelBox.Top) * down,
                    (fromX[x + 1] - pixelBox.Left) * across, (fromY[y + 1] - pixelBox.Top) * down);
                canvas.DrawImage(pixels, from, to, new SKSamplingOptions(SKFilterMode.Linear), paint);
            }
    }

    /// <summary>Where the four cuts lie in the native picture and in the stretched one, both seen from the middle.</summary>
    static void Cut(float first, float last, float native, float start, float end, float length, Span<float> from, Span<float> to)
    {
        float squeeze = MathF.Min(1, length / MathF.Max(1, first + last)), more = (length - native) / 2;
        (from[0], from[1], from[2], from[3]) = (start, first - native / 2, native / 2 - last, end);
        (to[0], to[1], to[2], to[3]) = (start - more, first * squeeze - length / 2, length / 2 - last * squeeze, end + more);
    }
}
