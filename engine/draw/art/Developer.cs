using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>Turns a sketch into pixels, a strip on each core.</summary>
static class Developer
{
    const int StripHeight = 128;

    /// <param name="alone">Without help of other cores: nobody waits for it.</param>
    public static LayerPicture? Develop(Sketch sketch, SKRect frame, float pixelsPerUnit, bool alone)
    {
        var pixels = PixelsOf(Area(sketch.Extent, frame), pixelsPerUnit);
        if (pixels.Width <= 0 || pixels.Height <= 0) return null;
        var info = new SKImageInfo(pixels.Width, pixels.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var bitmap = NativeMemory.Bitmap(info);
        nint start = bitmap.GetPixels();
        Parallel.For(0, (info.Height + StripHeight - 1) / StripHeight, new ParallelOptions { MaxDegreeOfParallelism = alone ? 1 : -1 }, strip =>
        {
            int top = strip * StripHeight, height = Math.Min(StripHeight, info.Height - top);
            using var surface = SKSurface.Create(info.WithSize(info.Width, height), start + top * info.RowBytes, info.RowBytes);
            surface.Canvas.Clear(SKColors.Transparent);
            surface.Canvas.Translate(-pixels.Left, -pixels.Top - top);
            surface.Canvas.Scale(pixelsPerUnit);
            surface.Canvas.DrawPicture(sketch.Picture);
        });
        bitmap.SetImmutable();   // else the image would be a copy
        return new(SKImage.FromBitmap(bitmap), BoxOf(pixels, pixelsPerUnit));
    }

    static SKRectI PixelsOf(SKRect area, float pixelsPerUnit)
    {
        const float nothing = 0.01f;   // so that a rounding error doesn't add an empty row
        int First(float side) => (int)MathF.Floor(side * pixelsPerUnit + nothing);
        int Last(float side) => (int)MathF.Ceiling(side * pixelsPerUnit - nothing);
        return new(First(area.Left), First(area.Top), Last(area.Right), Last(area.Bottom));
    }

    /// <summary>Lies on whole pixels, so that a layer is as sharp as it was drawn.</summary>
    static SKRect BoxOf(SKRectI pixels, float pixelsPerUnit) => new(
        pixels.Left / pixelsPerUnit, pixels.Top / pixelsPerUnit, pixels.Right / pixelsPerUnit, pixels.Bottom / pixelsPerUnit);

    /// <summary>Light and shadow end at the frame; things go on a little, as they may be moved into it.</summary>
    static SKRect Area(Extent extent, SKRect frame)
    {
        var near = SKRect.Inflate(frame, frame.Width / 2, frame.Height / 2);
        var (light, thing) = (SKRect.Intersect(extent.All, frame), SKRect.Intersect(extent.Body, near));
        return light.IsEmpty ? thing : thing.IsEmpty ? light : SKRect.Union(light, thing);
    }
}
