using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Draws what is seen of the scenes onto a canvas of any size, its proportions kept.</summary>
public sealed class Renderer(Stage stage)
{
    readonly Painter painter = new();
    readonly HashSet<Drawn> broken = [];
    int mask;

    /// <summary>How many pixels a unit of the screen takes on a surface of a given size.</summary>
    public static float Fit(Screen screen, SKSizeI size) => MathF.Min(size.Width / screen.Size.X, size.Height / screen.Size.Y);

    public void Draw(SKCanvas canvas, SKSizeI size)
    {
        float fit = Fit(stage.Screen, size);
        var shown = new SKSize(stage.Screen.Size.X * fit, stage.Screen.Size.Y * fit);
        // Whole pixels, or every layer would be blurred by a fraction.
        var corner = new SKPoint(MathF.Floor((size.Width - shown.Width) / 2), MathF.Floor((size.Height - shown.Height) / 2));
        var toPixels = new Matrix3x2(fit, 0, 0, -fit, corner.X + shown.Width / 2, corner.Y + shown.Height / 2);

        canvas.Clear(SKColors.Black);
        canvas.Save();
        canvas.ClipRect(SKRect.Create(corner, shown));
        painter.Canvas = canvas;
        mask = -1;
        int bare = canvas.SaveCount;
        foreach (ref readonly var seen in stage.Sight.Look())
        {
            if (seen.Alpha <= 0) continue;
            var components = seen.Object.Components;
            for (int i = 0; i < components.Count; i++)
                if (components[i] is Drawn { Active: true } drawn) Draw(drawn, seen, toPixels, bare);
        }
        canvas.RestoreToCount(bare);
        canvas.Restore();
    }

    void Draw(Drawn drawn, in Seen seen, in Matrix3x2 toPixels, int bare)
    {
        var canvas = painter.Canvas;
        if (seen.Mask != mask)
        {
            canvas.RestoreToCount(bare);
            if (seen.Mask >= 0) canvas.Save();
            Cut(seen.Mask, toPixels);
            mask = seen.Mask;
        }
        var matrix = seen.ToScreen * Matrix3x2.CreateTranslation(seen.Look.Sunk) * toPixels;
        float pixels = MathF.Sqrt(MathF.Abs(matrix.GetDeterminant()));
        if (pixels == 0) return;

        canvas.SetMatrix(Upright(matrix));
        if (drawn.Bounds is { } bounds && canvas.QuickReject(bounds)) return;
        painter.Stand(seen, matrix, pixels, toPixels);
        int before = canvas.Save();
        try
        {
            drawn.Draw(painter);
        }
        catch (Exception e)
        {
            if (broken.Add(drawn)) Log.Error($"{drawn} can't be drawn: {e}");
        }
        canvas.RestoreToCount(before);
    }

    void Cut(int index, in Matrix3x2 toPixels)
    {
        if (index < 0) return;
        var area = stage.Sight.MaskAt(index);
        Cut(area.Outer, toPixels);
        painter.Canvas.SetMatrix(Upright(area.ToScreen * toPixels));
        if (area.Corner <= 0) painter.Canvas.ClipRect(area.Box, antialias: true);
        else
        {
            using var round = new SKRoundRect(area.Box, area.Corner);
            painter.Canvas.ClipRoundRect(round, antialias: true);
        }
    }

    // The stage's y points up, a drawing's down.
    internal static SKMatrix Upright(in Matrix3x2 m) => new(m.M11, -m.M21, m.M31, m.M12, -m.M22, m.M32, 0, 0, 1);
}
