/*
 * Draws a soft, single-coloured silhouette of a picture, somewhat larger than the picture itself.
 * Draw has Make build it only when the print or the opaque colour changes, and otherwise stretches
 * the kept glow over the box. Make also sets the margin, in pixels, by which Draw widens that box.
 */
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>The glowing outline behind a picture, made once for its pixels and colour.</summary>
internal sealed class Halo
{
    // In units of the image.
    const float Width = 7;

    /// <summary>How far it goes beyond the picture.</summary>
    public const float Reach = Width * 2 + 1;

    Print? of;
    SKColor colour;
    SKImage? glow;
    float margin;

    /// <param name="box">Where the picture itself is drawn.</param>
    public void Draw(Painter painter, Print print, SKRect box, Colour wanted)
    {
        if (print.Full is not { } pixels) return;
        // Opacity is left out of the comparison and applied while drawing, so a fading halo needs
        // no new glow.
        if (of != print || colour != wanted.WithAlpha(1).ToSkia()) Make(print, pixels, wanted.WithAlpha(1).ToSkia());
        float unit = box.Width / pixels.Width;
        // Scales the margin for each axis by itself: 200 x 100 pixels in a 100 x 100 box turn a
        // margin of 14 into 7 across and 14 down.
        box.Inflate(margin * unit, margin * unit * box.Height * pixels.Width / (box.Width * pixels.Height));
        painter.Canvas.DrawImage(glow, box, new SKSamplingOptions(SKFilterMode.Linear), painter.Fill(Colour.White.WithAlpha(wanted.A)));
    }

    void Make(Print print, SKImage pixels, SKColor wanted)
    {
        (of, colour) = (print, wanted);
        float width = Width * print.Resolution;
        // At resolution 1.5 the width is 10.5 and the margin 21 pixels, which leaves room for the
        // widening and the blur.
        margin = MathF.Ceiling(width * 2);
        using var surface = SKSurface.Create(new SKImageInfo(pixels.Width + (int)margin * 2, pixels.Height + (int)margin * 2));
        surface.Canvas.Clear(SKColors.Transparent);
        // Keeps the picture's transparency but replaces its colours.
        using var colourAll = SKColorFilter.CreateBlendMode(wanted, SKBlendMode.SrcIn);
        using var wider = SKImageFilter.CreateDilate(width / 2, width / 2);
        using var soft = SKImageFilter.CreateBlur(width / 3, width / 3, wider);
        using var paint = new SKPaint { ColorFilter = colourAll, ImageFilter = soft };
        surface.Canvas.DrawImage(pixels, margin, margin, SKSamplingOptions.Default, paint);
        glow?.Dispose();
        glow = surface.Snapshot();
    }
}
