using SkiaSharp;

namespace Zeza.Engine;

/// <summary>The glowing outline behind a picture.</summary>
internal static class Halo
{
    // In units of the image; soft as it is, a few pixels are enough for each.
    const float Width = 7, Resolution = 4 / Width;

    /// <summary>How far it goes beyond the picture.</summary>
    public const float Reach = Width * 2 + 1;

    /// <summary>Without a colour of its own: it takes that of the paint.</summary>
    public static LayerPicture? Of(ImagePixels print)
    {
        if (print.Full is not { } full || print.At(Resolution * print.Box.Width / full.Width) is not { } pixels) return null;
        using var effort = Effort.Of("halo");
        var box = SKRect.Inflate(print.Box, Reach, Reach);
        var size = new SKSizeI((int)MathF.Ceiling(box.Width * Resolution), (int)MathF.Ceiling(box.Height * Resolution));
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Alpha8));
        using var wider = SKImageFilter.CreateDilate(Width / 2, Width / 2);
        using var soft = SKImageFilter.CreateBlur(Width / 3, Width / 3, wider);
        using var paint = new SKPaint { ImageFilter = soft };
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.Scale(Resolution);
        surface.Canvas.Translate(-box.Left, -box.Top);
        surface.Canvas.DrawImage(pixels, print.Box, new SKSamplingOptions(SKFilterMode.Linear), paint);
        return new LayerPicture(surface.Snapshot(), SKRect.Create(box.Left, box.Top, size.Width / Resolution, size.Height / Resolution));
    }
}
