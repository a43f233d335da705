using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Draws what is seen of the scenes onto a canvas of any size, its proportions kept.</summary>
public sealed class Renderer(Stage stage)
{
    // A picture that changes all over is drawn straight to the window; one that has been quiet for so long is kept and mended.
    const float WideChange = 0.35f;
    const int QuietAfter = 20, BandHeight = 128;

    readonly Painter painter = new();
    readonly Changes changes = new();
    readonly HashSet<Drawn> broken = [];
    readonly List<Stroke> strokes = [];
    Matrix3x2 toPixels;
    SKRectI picture;
    int mask, quiet, time;

    /// <summary>How many pixels a unit of the screen takes on a surface of a given size.</summary>
    public static float Fit(Screen screen, SKSizeI size) => MathF.Min(size.Width / screen.Size.X, size.Height / screen.Size.Y);

    /// <summary>Whether there was anything to see in the last picture.</summary>
    internal bool ShowsAnything => strokes.Count > 0;

    /// <summary>Draws everything.</summary>
    public void Draw(SKCanvas canvas, SKSizeI size)
    {
        var seen = Look(size);
        canvas.Clear(SKColors.Black);
        Draw(canvas, seen, picture);
    }

    /// <summary>Brings a window up to date; says whether there was anything to do.</summary>
    /// <param name="keep">Whether the picture will be read.</param>
    internal bool Update(Surface surface, SKSizeI size, bool keep = false)
    {
        var seen = Look(size);
        changes.Find(strokes, picture);
        quiet = changes.Share > WideChange ? 0 : quiet + 1;
        if (surface.Begin(size, keep || quiet > QuietAfter, out bool kept) is not { } canvas) return false;
        if (!kept)
        {
            changes.TakeAll();
            canvas.Clear(SKColors.Black);
        }
        if (changes.Areas.Count == 0) return false;
        foreach (var area in changes.Areas) Draw(canvas, seen, area);
        surface.End(changes.Areas);
        return true;
    }

    ReadOnlySpan<Seen> Look(SKSizeI size)
    {
        float fit = Fit(stage.Screen, size);
        var shown = new SKSize(stage.Screen.Size.X * fit, stage.Screen.Size.Y * fit);
        // Whole pixels, or every layer would be blurred by a fraction.
        var corner = new SKPoint(MathF.Floor((size.Width - shown.Width) / 2), MathF.Floor((size.Height - shown.Height) / 2));
        toPixels = new Matrix3x2(fit, 0, 0, -fit, corner.X + shown.Width / 2, corner.Y + shown.Height / 2);
        picture = SKRectI.Round(SKRect.Create(corner, shown));
        time++;

        strokes.Clear();
        var seen = stage.Sight.Look();
        stage.Images.MakeReady(seen);
        for (int number = 0; number < seen.Length; number++)
        {
            ref readonly var one = ref seen[number];
            if (one.Alpha <= 0) continue;
            var components = one.Object.Components;
            for (int i = 0; i < components.Count; i++)
                if (components[i] is Drawn { Active: true } drawn) Collect(drawn, one, number);
        }
        return seen;
    }

    void Collect(Drawn drawn, in Seen seen, int number)
    {
        var matrix = seen.ToScreen * Matrix3x2.CreateTranslation(seen.Look.Sunk) * toPixels;
        if (matrix.GetDeterminant() == 0) return;
        SKRect covered = picture;
        if (drawn.Bounds is { } bounds && !covered.IntersectsWithInclusive(covered = Upright(matrix).MapRect(bounds))) return;
        if (drawn is Picture { IsRound: true, Bounds: { } disc })
        {
            float radius = MathF.Max(disc.Width, disc.Height) / 2 * MathF.Sqrt(MathF.Abs(matrix.GetDeterminant()));
            covered.Intersect(SKRect.Create(covered.MidX - radius, covered.MidY - radius, 2 * radius, 2 * radius));
        }
        if (seen.Mask >= 0)
        {
            var cut = stage.Sight.MaskAt(seen.Mask);
            covered.Intersect(Upright(cut.ToScreen * toPixels).MapRect(cut.Box));
        }
        var (size, pivot) = (seen.Object.Size, seen.Object.Pivot);
        int mark = HashCode.Combine(drawn.Looks ?? time, seen.Alpha, seen.Look.Pale, size.X, size.Y, pivot.X, pivot.Y, seen.Mask < 0 ? 0 : stage.Sight.MaskAt(seen.Mask).Mark);
        strokes.Add(new Stroke(drawn, number, matrix, covered, mark));
    }

    // A page seldom hides all of an area, but most of its bands. Neighbours that begin with the same stroke are drawn as one.
    void Draw(SKCanvas canvas, ReadOnlySpan<Seen> seen, SKRectI area)
    {
        int from = area.Top, lowest = 0;
        for (int top = area.Top, bottom; top < area.Bottom; top = bottom)
        {
            bottom = Math.Min(area.Bottom, (top / BandHeight + 1) * BandHeight);
            int next = LowestSeen(seen, area with { Top = top, Bottom = bottom });
            if (next == lowest) continue;
            if (top > from) Draw(canvas, seen, area with { Top = from, Bottom = top }, lowest);
            (from, lowest) = (top, next);
        }
        Draw(canvas, seen, area with { Top = from }, lowest);
    }

    void Draw(SKCanvas canvas, ReadOnlySpan<Seen> seen, SKRectI area, int lowest)
    {
        int before = canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRect(area);
        canvas.Clear(SKColors.Black);
        canvas.ClipRect(picture);
        painter.Canvas = canvas;
        mask = -1;
        int bare = canvas.SaveCount;
        for (int i = lowest; i < strokes.Count; i++)
            if (strokes[i].Pixels.IntersectsWith(area)) Draw(strokes[i], seen[strokes[i].Seen], bare);
        canvas.RestoreToCount(before);
    }

    // What changes on a page needn't have the whole scene behind the page drawn again.
    int LowestSeen(ReadOnlySpan<Seen> seen, SKRectI area)
    {
        for (int i = strokes.Count - 1; i > 0; i--)
            if (strokes[i] is { Drawn: Picture cover, ToPixels: { M12: 0, M21: 0 } } stroke && stroke.Pixels.Contains(area)
                && seen[stroke.Seen] is { Alpha: >= 1, Mask: < 0 } && cover.Hides(Upright(stroke.ToPixels).Invert().MapRect(area))) return i;
        return 0;
    }

    void Draw(in Stroke stroke, in Seen seen, int bare)
    {
        var canvas = painter.Canvas;
        if (seen.Mask != mask)
        {
            canvas.RestoreToCount(bare);
            if (seen.Mask >= 0) canvas.Save();
            Cut(seen.Mask);
            mask = seen.Mask;
        }
        canvas.SetMatrix(Upright(stroke.ToPixels));
        painter.Stand(seen, stroke.ToPixels, toPixels);
        int before = canvas.Save();
        try
        {
            stroke.Drawn.Draw(painter);
        }
        catch (Exception e)
        {
            if (broken.Add(stroke.Drawn)) Log.Error($"{stroke.Drawn} can't be drawn: {e}");
        }
        canvas.RestoreToCount(before);
    }

    void Cut(int index)
    {
        if (index < 0) return;
        var area = stage.Sight.MaskAt(index);
        Cut(area.Outer);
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
