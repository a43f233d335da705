using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Pixels in memory that are drawn on at once: the window's, a strip of them, or some that are kept for later.</summary>
internal sealed class Ground : Easel, IDisposable
{
    readonly SKSurface surface;
    readonly PixelBlock pixels;

    /// <param name="pitch">Bytes from one row to the next.</param>
    public Ground(SKImageInfo info, nint start, int pitch)
    {
        pixels = new PixelBlock(start, info.Width, info.Height, pitch / sizeof(uint), info.ColorType, info.IsOpaque);
        surface = SKSurface.Create(info, start, pitch);
        Area = info.Rect;
    }

    /// <summary>Which part of the picture it shows.</summary>
    public SKRectI Area { get; private set; }

    public override SKCanvas Canvas => surface.Canvas;

    /// <summary>Lays it under another part of the picture.</summary>
    public Ground At(int left, int top)
    {
        Area = Area with { Location = new SKPointI(left, top) };
        Canvas.ResetMatrix();
        Canvas.Translate(-left, -top);
        return this;
    }

    public override bool Press(in Stamp stamp)
    {
        if (!Blending.IsReady || stamp.Pixels.Order != pixels.Order) return false;
        stamp.Press(pixels, Area.Left, Area.Top);
        return true;
    }

    public void Dispose() => surface.Dispose();
}
