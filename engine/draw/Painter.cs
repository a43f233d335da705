using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>What a component paints with: a canvas that already stands at the component's object.</summary>
public sealed class Painter
{
    readonly SKPaint paint = new();
    Matrix3x2 toPixels, canvasToPixels;

    /// <summary>Counts the object's own units, (0, 0) at its place, y pointing down; it need not be left as it was found.</summary>
    public SKCanvas Canvas { get; internal set; } = null!;

    /// <summary>What the object's size covers, in the same units.</summary>
    public SKRect Box { get; internal set; }

    /// <summary>How much is seen of the object, its parents' share included.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>Whether the object can't be used at present and is to be drawn without much colour.</summary>
    public bool Pale { get; internal set; }

    /// <summary>How many pixels one of the object's units takes on the screen.</summary>
    public float PixelsPerUnit { get; internal set; } = 1;

    /// <summary>Goes on in units of the world, y pointing down, wherever the object stands.</summary>
    public void StandInWorld()
    {
        Canvas.SetMatrix(Renderer.Upright(canvasToPixels));
        Canvas.Scale(SceneObject.CanvasUnitsInWorld);
    }

    /// <summary>How an image is best read that fills a box: pixel for pixel costs a quarter, and it is the sharpest.</summary>
    internal SKSamplingOptions Reading(SKImage image, SKRect box)
    {
        var m = toPixels;
        bool fits = m.M12 == 0 && m.M21 == 0 && m.M11 > 0 && m.M22 < 0
            && IsWhole(box.Left * m.M11 + m.M31) && IsWhole(m.M32 - box.Top * m.M22)
            && MathF.Abs(box.Width * m.M11 - image.Width) < 0.05f && MathF.Abs(-box.Height * m.M22 - image.Height) < 0.05f;
        return new SKSamplingOptions(fits ? SKFilterMode.Nearest : SKFilterMode.Linear);

        static bool IsWhole(float pixel) => MathF.Abs(pixel - MathF.Round(pixel)) < 0.05f;
    }

    internal void Stand(in Seen seen, in Matrix3x2 ownToPixels, in Matrix3x2 screenToPixels)
    {
        toPixels = ownToPixels;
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
