using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Pixels of the window, or of a strip of it, with a canvas over them; who draws on the canvas may also write to them himself.</summary>
internal sealed class Ground : IDisposable
{
    [ThreadStatic] static Ground? here;

    readonly SKSurface surface;

    /// <param name="pitch">Bytes from one row to the next.</param>
    /// <param name="top">Where the strip begins in the window.</param>
    public Ground(SKImageInfo info, nint start, int pitch, int top = 0)
    {
        Pixels = new PixelBlock(start, info.Width, info.Height, pitch / sizeof(uint), info.ColorType);
        surface = SKSurface.Create(info, start, pitch);
        Canvas = surface.Canvas;
        Canvas.Translate(0, -top);
    }

    public PixelBlock Pixels { get; }
    public SKCanvas Canvas { get; }

    /// <summary>The ground under a canvas, if this thread stands on it.</summary>
    public static Ground? Under(SKCanvas canvas) => here?.Canvas == canvas ? here : null;

    /// <summary>From now on this thread draws here.</summary>
    public void StepOn() => here = this;

    public void Dispose() => surface.Dispose();
}
