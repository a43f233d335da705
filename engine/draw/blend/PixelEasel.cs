using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Pixels in memory that are drawn on at once: the window's, or a strip of them.</summary>
internal sealed class PixelEasel : PlainEasel, IDisposable
{
    readonly SKSurface surface;

    /// <param name="pitch">Bytes from one row to the next.</param>
    public PixelEasel(SKImageInfo info, nint start, int pitch) : this(info, start, pitch, SKSurface.Create(info, start, pitch)) { }

    PixelEasel(SKImageInfo info, nint start, int pitch, SKSurface surface) : base(surface.Canvas)
    {
        this.surface = surface;
        Pixels = new PixelBlock(start, info.Width, info.Height, pitch / sizeof(uint), info.ColorType, info.IsOpaque);
        Area = info.Rect;
    }

    public PixelBlock Pixels { get; }

    /// <summary>Which part of the picture it shows.</summary>
    public SKRectI Area { get; private set; }

    /// <summary>Lays it under another part of the picture.</summary>
    public PixelEasel At(int left, int top)
    {
        Area = Area with { Location = new SKPointI(left, top) };
        Canvas.ResetMatrix();
        Canvas.Translate(-left, -top);
        return this;
    }

    public override bool TryBlend(in BlendedImage image)
    {
        if (!Blending.IsReady || image.Pixels.Order != Pixels.Order) return false;
        image.BlendOnto(Pixels, Area.Left, Area.Top);
        return true;
    }

    public void Dispose() => surface.Dispose();
}
