using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>What a component paints with: a canvas that already stands at the component's object.</summary>
public sealed class Painter
{
    readonly SKPaint paint = new();
    readonly List<Stamp> stamps = [];
    int stamped;
    SKCanvas? window;
    Matrix3x2 toPixels, canvasToPixels;
    bool isScrolled;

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

    /// <summary>Whether the picture will be kept, and nothing may be left for a later one.</summary>
    internal bool IsFinal { get; set; }

    /// <summary>Whether the picture is only seen for a moment, in flight: half a pixel more or less doesn't matter.</summary>
    internal bool IsHasty { get; set; }

    internal bool IsTurned => toPixels.M12 != 0;

    /// <summary>Goes on in units of the world, y pointing down, wherever the object stands.</summary>
    public void StandInWorld()
    {
        Canvas.SetMatrix(Renderer.Upright(canvasToPixels));
        Canvas.Scale(SceneObject.CanvasUnitsInWorld);
    }

    /// <summary>Draws an image into a box, pixel for pixel where it fits: that costs a ninth, and it is the sharpest.</summary>
    /// <param name="parts">What of it isn't empty, in shares of its width and height, if that is little.</param>
    /// <param name="tint">The paint's colour and what its filter multiplies with; none if it does something else.</param>
    internal void Draw(SKImage image, SKRect box, SKRect[]? parts, SKPaint paint, SKColor? tint)
    {
        var m = toPixels;
        var corner = new SKPoint(box.Left * m.M11 + m.M31, m.M32 - box.Top * m.M22);
        var whole = new SKPoint(MathF.Round(corner.X), MathF.Round(corner.Y));
        // The rows of a list may go in whole pixels; elsewhere what drifts slowly would be seen to step.
        float slack = IsHasty ? 1.5f : 0.05f;
        bool fits = m is { M12: 0, M21: 0, M11: > 0, M22: < 0 } && (isScrolled || IsHasty || SKPoint.Distance(corner, whole) < 0.05f)
            && MathF.Abs(box.Width * m.M11 - image.Width) < slack && MathF.Abs(-box.Height * m.M22 - image.Height) < slack;
        if (fits) box.Offset((whole.X - corner.X) / m.M11, (corner.Y - whole.Y) / m.M22);
        if (fits && IsHasty) box.Size = new SKSize(image.Width / m.M11, -image.Height / m.M22);
        if (parts is null || m is not { M12: 0, M21: 0, M11: > 0, M22: < 0 }) Draw(image, box, fits, paint, tint);
        else
            foreach (var part in parts)
            {
                int before = Canvas.Save();
                Canvas.ResetMatrix();
                Canvas.ClipRect(PixelsOf(part, box));
                Canvas.SetMatrix(Renderer.Upright(m));
                Draw(image, box, fits, paint, tint);
                Canvas.RestoreToCount(before);
            }
    }

    void Draw(SKImage image, SKRect box, bool fits, SKPaint paint, SKColor? tint)
    {
        if (fits) Canvas.DrawImage(image, box, new SKSamplingOptions(SKFilterMode.Nearest), paint);
        else DrawSmoothly(image, box, paint, tint);
    }

    /// <summary>Draws an image that is turned, stretched or lies between whole pixels, in the canvas's units.</summary>
    /// <inheritdoc cref="Draw(SKImage, SKRect, SKRect[], SKPaint, SKColor?)"/>
    internal void DrawSmoothly(SKImage image, SKRect box, SKPaint paint, SKColor? tint)
    {
        if (tint is { } colour && Canvas == window) NextStamp().Press(Canvas, image, box, paint, colour);
        else Canvas.DrawImage(image, box, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    Stamp NextStamp()
    {
        if (stamped == stamps.Count) stamps.Add(new Stamp());
        return stamps[stamped++];
    }

    /// <summary>Another picture begins.</summary>
    internal void Begin()
    {
        while (stamped > 0) stamps[--stamped].LetGo();
    }

    /// <summary>The canvas that leads to the window's pixels from now on, if the processor may write to them itself.</summary>
    internal SKCanvas? Window
    {
        set => window = Blending.IsReady ? value : null;
    }

    /// <summary>Whole pixels, so that neighbours meet without a seam; smooth outer edges reach a little beyond.</summary>
    SKRectI PixelsOf(SKRect part, SKRect box)
    {
        const int beyond = 2;
        var m = toPixels;
        int left = (int)MathF.Round((box.Left + part.Left * box.Width) * m.M11 + m.M31), right = (int)MathF.Round((box.Left + part.Right * box.Width) * m.M11 + m.M31);
        int top = (int)MathF.Round(m.M32 - (box.Top + part.Top * box.Height) * m.M22), bottom = (int)MathF.Round(m.M32 - (box.Top + part.Bottom * box.Height) * m.M22);
        return new SKRectI(part.Left == 0 ? left - beyond : left, part.Top == 0 ? top - beyond : top,
            part.Right == 1 ? right + beyond : right, part.Bottom == 1 ? bottom + beyond : bottom);
    }

    internal void Stand(in Seen seen, in Matrix3x2 ownToPixels, in Matrix3x2 screenToPixels)
    {
        (toPixels, isScrolled) = (ownToPixels, seen.Mask >= 0);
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
