/*
 * Gives a renderer one lasting surface of 640 by 360 pixels to draw on, of which Read takes a
 * snapshot for the tests to compare.
 */
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Keeps its picture, as a window does.</summary>
/// <param name="isBlended">Whether ready pixels are blended without the library.</param>
sealed class Kept(bool isBlended = false) : Surface
{
    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(640, 360));
    bool drawn;

    /// <summary>
    /// The old value of drawn is read before it is set, so kept is false for the first frame and
    /// true from the second on.
    /// </summary>
    public override bool Begin(SKSizeI pixels, bool keep, out bool kept)
    {
        (kept, drawn) = (drawn, true);
        return true;
    }

    public override Easel For(float work)
    {
        if (!isBlended) return new PlainEasel(surface.Canvas);
        using var pixels = surface.PeekPixels();
        return new PixelEasel(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
    }

    public override SKImage Read() => surface.Snapshot();
    public override void Show(bool whole) { }
    public override void Dispose() => surface.Dispose();
}
