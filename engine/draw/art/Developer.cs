using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>Turns a sketch into pixels, a strip on each core.</summary>
static class Developer
{
    const int StripHeight = 128;

    public static LayerPicture? Develop(Sketch sketch, SKRect frame, float pixelsPerUnit)
    {
        var area = Area(sketch.Extent, frame);
        if (area.IsEmpty) return null;
        var pixels = SKRectI.Ceiling(new(area.Left * pixelsPerUnit, area.Top * pixelsPerUnit, area.Right * pixelsPerUnit, area.Bottom * pixelsPerUnit), true);
        var info = new SKImageInfo(pixels.Width, pixels.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        Parallel.For(0, (info.Height + StripHeight - 1) / StripHeight, strip =>
        {
            int top = strip * StripHeight, height = Math.Min(StripHeight, info.Height - top);
            using var surface = SKSurface.Create(info.WithSize(info.Width, height), bitmap.GetPixels() + top * info.RowBytes, info.RowBytes);
            surface.Canvas.Clear(SKColors.Transparent);
            surface.Canvas.Translate(-pixels.Left, -pixels.Top - top);
            surface.Canvas.Scale(pixelsPerUnit);
            surface.Canvas.DrawPicture(sketch.Picture);
        });
        bitmap.SetImmutable();   // else the image would be a copy
        return new(SKImage.FromBitmap(bitmap), BoxOf(pixels, pixelsPerUnit));
    }

    /// <summary>Lies on whole pixels, so that a layer is as sharp as it was drawn.</summary>
    public static SKRect BoxOf(SKRectI pixels, float pixelsPerUnit) => new(
        pixels.Left / pixelsPerUnit, pixels.Top / pixelsPerUnit, pixels.Right / pixelsPerUnit, pixels.Bottom / pixelsPerUnit);

    /// <summary>Light and shadow end at the frame; things go on a little, as they may be moved into it.</summary>
    static SKRect Area(Extent extent, SKRect frame)
    {
        var near = SKRect.Inflate(frame, frame.Width / 2, frame.Height / 2);
        var (light, thing) = (SKRect.Intersect(extent.All, frame), SKRect.Intersect(extent.Body, near));
        return light.IsEmpty ? thing : thing.IsEmpty ? light : SKRect.Union(light, thing);
    }
}
