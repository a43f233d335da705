/*
 * Paints a crossed, framed sheet into an off-screen surface and hands out its snapshot together
 * with the frame it was made for.
 */
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Stands in for a picture that is missing or damaged: a crossed sheet of paper.</summary>
internal static class Placeholder
{
    public static LayerPicture Of(SKRect frame)
    {
        // A frame 2000 wide and 5 high is painted at 512 by 8 pixels.
        var size = new SKImageInfo(Math.Clamp((int)frame.Width, 8, 512), Math.Clamp((int)frame.Height, 8, 512));
        using var surface = SKSurface.Create(size);
        using var ink = new SKPaint { Color = new SKColor(0x8a, 0x3b, 0x34), Style = SKPaintStyle.Stroke, StrokeWidth = 3, IsAntialias = true };
        surface.Canvas.Clear(new SKColor(0xe8, 0xdc, 0xc0));
        surface.Canvas.DrawLine(0, 0, size.Width, size.Height, ink);
        surface.Canvas.DrawLine(0, size.Height, size.Width, 0, ink);
        // Half the stroke of 3 inward, so that the edge doesn't cut it.
        surface.Canvas.DrawRect(1.5f, 1.5f, size.Width - 3, size.Height - 3, ink);
        return new LayerPicture(surface.Snapshot(), frame);
    }
}
