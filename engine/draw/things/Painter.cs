using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>What a component paints with: a canvas that already stands at the component's object.</summary>
public sealed class Painter
{
    // In pixels: a smaller difference can't be seen.
    const float Slack = 0.05f;

    readonly SKPaint paint = new();
    readonly SKPixmap pixmap = new();
    readonly Func<SKCanvas> prepare;
    SKCanvas? canvas;
    Matrix3x2 toPixels, canvasToPixels;
    SKRectI area;
    SKRect? opening, reached;
    bool isScrolled;

    /// <param name="prepare">Gives the canvas for the present object. It is only asked for if the library has to draw.</param>
    internal Painter(Func<SKCanvas> prepare) => this.prepare = prepare;

    /// <summary>Counts the object's own units, (0, 0) at its place, y pointing down; it need not be left as it was found.</summary>
    public SKCanvas Canvas => canvas ??= prepare();

    /// <summary>What the picture is drawn on now.</summary>
    internal Easel Easel { get; set; } = null!;

    /// <summary>What the object's size covers, in the same units.</summary>
    public SKRect Box { get; internal set; }

    /// <summary>How much is seen of the object, its parents' share included.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>Whether the object can't be used at present and is to be drawn without much colour.</summary>
    public bool Pale { get; internal set; }

    /// <summary>How many pixels one of the object's units takes on the screen.</summary>
    public float PixelsPerUnit { get; internal set; } = 1;

    /// <summary>Whether the picture will be kept, and nothing may be left for a later one.</summary>
    internal bool IsFinal { get; set; }

    internal bool IsTurned => toPixels.M12 != 0;

    /// <summary>Goes on in units of the world, y pointing down, wherever the object stands.</summary>
    public void StandInWorld()
    {
        Canvas.SetMatrix(Renderer.Upright(canvasToPixels));
        Canvas.Scale(SceneObject.CanvasUnitsInWorld);
    }

    /// <summary>Draws an image into a box, pixel for pixel where it fits: that is the cheapest and the sharpest.</summary>
    /// <param name="tint">The paint's colour and what its filter multiplies with; none if it does something else.</param>
    internal void Draw(SKImage image, SKRect box, SKPaint paint, SKColor? tint)
    {
        var m = toPixels;
        var corner = new SKPoint(box.Left * m.M11 + m.M31, m.M32 - box.Top * m.M22);
        var whole = new SKPoint(MathF.Round(corner.X), MathF.Round(corner.Y));
        // The rows of a list may go in whole pixels; elsewhere what drifts slowly would be seen to step.
        bool fits = m is { M12: 0, M21: 0, M11: > 0, M22: < 0 } && (isScrolled || SKPoint.Distance(corner, whole) < Slack)
            && MathF.Abs(box.Width * m.M11 - image.Width) < Slack && MathF.Abs(-box.Height * m.M22 - image.Height) < Slack;
        if (fits) box.Offset((whole.X - corner.X) / m.M11, (corner.Y - whole.Y) / m.M22);
        var toPicture = fits ? SKMatrix.CreateTranslation(whole.X, whole.Y) : ToPicture(SKMatrix.Identity, image, box);
        if (!TryBlend(image, toPicture, tint)) Canvas.DrawImage(image, box, new SKSamplingOptions(fits ? SKFilterMode.Nearest : SKFilterMode.Linear), paint);
    }

    /// <summary>Draws an image that is turned, stretched or lies between whole pixels.</summary>
    /// <param name="to">From the box's units to the object's.</param>
    /// <inheritdoc cref="Draw(SKImage, SKRect, SKPaint, SKColor?)"/>
    internal void DrawSmoothly(SKImage image, in SKMatrix to, SKRect box, SKPaint paint, SKColor? tint)
    {
        if (TryBlend(image, ToPicture(to, image, box), tint)) return;
        int before = Canvas.Save();
        Canvas.Concat(to);
        Canvas.DrawImage(image, box, new SKSamplingOptions(SKFilterMode.Linear), paint);
        Canvas.RestoreToCount(before);
    }

    /// <summary>Stretches an image to a box without the library, and multiplies it with a colour; says whether that can be done.</summary>
    internal bool TryBlend(SKImage image, SKRect box, SKColor tint) => TryBlend(image, ToPicture(SKMatrix.Identity, image, box), tint);

    PixelBlock? PixelsOf(SKImage image) => image.PeekPixels(pixmap) ? PixelBlock.Of(pixmap) : null;

    /// <summary>From an image's pixels to the picture's.</summary>
    SKMatrix ToPicture(in SKMatrix to, SKImage image, SKRect box) => Renderer.Upright(toPixels).PreConcat(to)
        .PreConcat(SKMatrix.CreateScaleTranslation(box.Width / image.Width, box.Height / image.Height, box.Left, box.Top));

    /// <summary>Has an image blended without the library; says whether that can be done.</summary>
    bool TryBlend(SKImage image, in SKMatrix toPicture, SKColor? tint)
    {
        // Whoever has been given the canvas may have clipped it.
        if (tint is not { } colour || canvas is not null || opening is not { } open || PixelsOf(image) is not { } pixels) return false;
        var covered = SKRectI.Inflate(SKRectI.Ceiling(toPicture.MapRect(SKRect.Create(image.Width, image.Height)), true), 1, 1);
        covered = SKRectI.Intersect(covered, area);
        if (covered.Width <= 0 || covered.Height <= 0 || !toPicture.TryInvert(out var toImage)) return true;
        if (!open.Contains(covered))
        {
            // Only the library can cover a share of a pixel.
            if (!IsWhole(open)) return false;
            covered.Intersect(SKRectI.Round(open));
        }
        return Easel.TryBlend(new BlendedImage(image, pixels, toImage, colour, covered));

        static bool IsWhole(SKRect box) => IsNear(box.Left) && IsNear(box.Top) && IsNear(box.Right) && IsNear(box.Bottom);
        static bool IsNear(float edge) => MathF.Abs(edge - MathF.Round(edge)) < 0.02f;
    }

    /// <summary>Whether a box, in the object's units, lies where nothing is to be drawn now.</summary>
    internal bool Misses(SKRect box) => !box.IntersectsWith(reached ??= Boxes.OfPixels(area, toPixels));

    /// <param name="area">What may be drawn on of the picture.</param>
    /// <param name="opening">Where the masks over the object let it through, if that is an upright box.</param>
    internal void Stand(in Seen seen, in Matrix3x2 ownToPixels, in Matrix3x2 screenToPixels, SKRectI area, SKRect? opening)
    {
        (toPixels, isScrolled, this.area, this.opening, reached, canvas) = (ownToPixels, seen.Mask >= 0, area, opening, null, null);
        (Box, Alpha, Pale) = (Boxes.Of(seen.Object.Size, seen.Object.Pivot), seen.Alpha, seen.Look.Pale);
        PixelsPerUnit = MathF.Sqrt(MathF.Abs(ownToPixels.GetDeterminant()));
        canvasToPixels = seen.CanvasToScreen * screenToPixels;
    }

    /// <summary>A paint to fill with, faded as the object is; the same one is lent again at the next call.</summary>
    public SKPaint Fill(Colour colour)
    {
        paint.Reset();
        paint.IsAntialias = true;
        paint.Color = colour.WithAlpha(colour.A * Alpha).ToSkia();
        return paint;
    }

    /// <summary>A paint to draw lines with.</summary>
    public SKPaint Stroke(Colour colour, float width)
    {
        Fill(colour);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        return paint;
    }
}
