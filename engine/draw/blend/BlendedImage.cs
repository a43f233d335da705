using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Ready pixels on their way into a picture.</summary>
/// <param name="Image">Whose pixels they are. It is held, or the collector might take them.</param>
/// <param name="ToImage">From the picture's pixels to those of the image.</param>
/// <param name="Tint">Multiplies with the image.</param>
/// <param name="Area">What they may cover of the picture.</param>
internal readonly record struct BlendedImage(SKImage Image, PixelBlock Pixels, SKMatrix ToImage, SKColor Tint, SKRectI Area)
{
    /// <param name="left">Where in the picture those below begin.</param>
    /// <param name="top">The same from above.</param>
    public void BlendOnto(PixelBlock below, int left, int top)
    {
        var area = SKRectI.Intersect(Area, SKRectI.Create(left, top, below.Width, below.Height));
        if (area.Width <= 0 || area.Height <= 0) return;
        area.Offset(-left, -top);
        var toImage = (left, top) == (0, 0) ? ToImage : ToImage.PreConcat(SKMatrix.CreateTranslation(left, top));
        if (Fits) FittingRows.Blend(Pixels, (int)toImage.TransX, (int)toImage.TransY, Tint, below, area);
        else Blending.Blend(Pixels, toImage, Tint, below, area);
    }

    bool Fits => ToImage is { ScaleX: 1, SkewX: 0, SkewY: 0, ScaleY: 1 } && ToImage.TransX == MathF.Round(ToImage.TransX) && ToImage.TransY == MathF.Round(ToImage.TransY);
}
