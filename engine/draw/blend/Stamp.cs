using SkiaSharp;

namespace Zeza.Engine;

/// <summary>An image that is turned, stretched or lies between whole pixels, on its way into the window: the processor blends it several times faster so than by the library.</summary>
internal sealed class Stamp : SKDrawable
{
    readonly SKPixmap pixmap = new();
    readonly SKPaint paint = new();

    // Pixels are only forgotten between two pictures, so their place in memory holds until this one is complete.
    SKImage image = null!;
    PixelBlock? pixels;

    SKRect box;
    SKColor tint;

    /// <param name="to">Where the image goes, in the canvas's units.</param>
    /// <param name="usual">How the library would draw it.</param>
    /// <param name="colour">Multiplies with the image.</param>
    public void Press(SKCanvas canvas, SKImage shown, SKRect to, SKPaint usual, SKColor colour)
    {
        (image, box, tint) = (shown, to, colour);
        (paint.Color, paint.ColorFilter, paint.IsAntialias) = (usual.Color, usual.ColorFilter, usual.IsAntialias);
        pixels = image.PeekPixels(pixmap) ? PixelBlock.Of(pixmap) : null;
        canvas.DrawDrawable(this, 0, 0);
    }

    /// <summary>The picture is complete; its images may be those of a scene that ends.</summary>
    public void LetGo()
    {
        (image, pixels) = (null!, null);
        pixmap.Reset();
    }

    protected override SKRect OnGetBounds() => box;

    // Several threads may do so at once, each in a strip of its own.
    protected override void OnDraw(SKCanvas canvas)
    {
        if (pixels is not { } from || Ground.Under(canvas) is not { } ground || ground.Pixels.Order != from.Order || !canvas.IsClipRect)
        {
            canvas.DrawImage(image, box, new SKSamplingOptions(SKFilterMode.Linear), paint);
            return;
        }
        var toWindow = canvas.TotalMatrix;
        var covered = SKRectI.Inflate(SKRectI.Ceiling(toWindow.MapRect(box), true), 1, 1);
        if (!covered.IntersectsWith(canvas.DeviceClipBounds)) return;
        if (toWindow.PreConcat(SKMatrix.CreateScaleTranslation(box.Width / from.Width, box.Height / from.Height, box.Left, box.Top)).TryInvert(out var toImage))
            Blending.Blend(from, toImage, tint, ground.Pixels, SKRectI.Intersect(covered, canvas.DeviceClipBounds));
    }
}
