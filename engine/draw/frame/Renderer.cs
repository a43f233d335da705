using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Draws what is seen of the scenes onto a canvas of any size, its proportions kept.</summary>
public sealed partial class Renderer
{
    // A picture that changes all over is drawn straight to the window; one that has been quiet for so long is kept and mended.
    const float WideChange = 0.35f, Widest = 16f / 9;
    const int QuietAfter = 20, CellWidth = 256, CellHeight = 128;

    static readonly SKPaint black = new() { Color = SKColors.Black };

    readonly Stage stage;
    readonly Painter painter;
    readonly Changes changes = new();
    readonly HashSet<Drawn> broken = [];
    readonly List<Stroke> strokes = [];
    readonly List<Patch> patches = [];
    readonly List<(SKRectI Area, Range Patches)> plans = [];
    readonly List<SKRectI> wanted = [], cells = [];
    Matrix3x2 toPixels;
    SKRectI picture;
    int quiet, time;

    /// <summary>A part of an area, and the first stroke to be drawn there: those before it are hidden.</summary>
    /// <param name="Bare">Whether the old picture could shine through.</param>
    readonly record struct Patch(SKRectI Area, int From, bool Bare);

    public Renderer(Stage stage) => (this.stage, painter) = (stage, new Painter(Prepare));

    /// <summary>How many pixels a unit of the screen takes on a surface of a given size.</summary>
    public static float Fit(Screen screen, SKSizeI size) => MathF.Min(size.Width / screen.Size.X, size.Height / screen.Size.Y);

    /// <summary>Whether there was anything to see in the last picture.</summary>
    internal bool ShowsAnything => strokes.Count > 0;

    /// <summary>Draws everything, one after the other: what a window shows must look the same.</summary>
    public void Draw(SKCanvas canvas, SKSizeI size)
    {
        var seen = Look(size, isFinal: true);
        canvas.Clear(SKColors.Black);
        var easel = new PlainEasel(canvas);
        easel.TurnTo(picture);
        StandAt(easel, picture);
        foreach (ref readonly var stroke in CollectionsMarshal.AsSpan(strokes)) Draw(stroke, seen[stroke.Seen], picture);
        easel.Leave();
    }

    /// <summary>Brings a window up to date; says whether there was anything to do.</summary>
    /// <param name="keep">Whether the picture will be read.</param>
    internal bool Update(Surface surface, SKSizeI size, bool keep = false)
    {
        var seen = Look(size, isFinal: keep || !stage.Images.AreUrgent);
        LeaveOutHiddenSpots(seen);
        changes.Find(strokes, picture);
        quiet = changes.Share > WideChange ? 0 : quiet + 1;
        if (!surface.Begin(size, keep || quiet > QuietAfter, out bool kept)) return false;
        if (!kept || !Shortcuts.Take(Shortcut.Changes)) changes.TakeAll();
        using (Effort.Of("painting"))
        {
            Plan(seen);
            if (plans.Count > 0) Draw(surface, size, seen, !kept);
        }
        return changes.Areas.Count > 0;
    }

    /// <param name="isBare">Nothing stands in the window, not even the edges around the picture.</param>
    void Draw(Surface surface, SKSizeI size, ReadOnlySpan<Seen> seen, bool isBare)
    {
        var easel = surface.For(surface.IsSlow ? Work() : 0);
        if (isBare)
        {
            easel.TurnTo(SKRectI.Create(size));
            easel.Canvas.Clear(SKColors.Black);
        }
        foreach (var (area, parts) in plans) Draw(easel, seen, area, CollectionsMarshal.AsSpan(patches)[parts]);
        surface.End(changes.Areas);
    }

    ReadOnlySpan<Seen> Look(SKSizeI size, bool isFinal)
    {
        float fit = Fit(stage.Screen, size);
        // Beside an upright game one sees what its scene has there, as far as a lying one would reach.
        float height = stage.Screen.Size.Y * fit;
        var shown = new SKSize(MathF.Min(size.Width, height * Widest), height);
        stage.Screen.Shown = new Vec(shown.Width, shown.Height) / fit;
        // Whole pixels, or every layer would be blurred by a fraction.
        var corner = new SKPoint(MathF.Floor((size.Width - shown.Width) / 2), MathF.Floor((size.Height - shown.Height) / 2));
        toPixels = new Matrix3x2(fit, 0, 0, -fit, corner.X + shown.Width / 2, corner.Y + shown.Height / 2);
        picture = SKRectI.Round(SKRect.Create(corner, shown));
        time++;

        strokes.Clear();
        var seen = stage.Sight.Look();
        painter.IsFinal = isFinal;
        stage.Images.MakeReady(seen, isFinal);
        for (int number = 0; number < seen.Length; number++)
        {
            ref readonly var one = ref seen[number];
            if (one.Alpha <= 0) continue;
            var components = one.Object.Components;
            for (int i = 0; i < components.Count; i++)
                if (components[i] is Drawn { Active: true } drawn) TryCollect(drawn, one, number);
        }
        return seen;
    }

    // What can't even say how it looks is left out.
    void TryCollect(Drawn drawn, in Seen seen, int number)
    {
        try
        {
            Collect(drawn, seen, number);
        }
        catch (Exception e)
        {
            Tell(drawn, e);
        }
    }

    void Tell(Drawn drawn, Exception fault)
    {
        if (broken.Add(drawn)) Log.Error($"{drawn} can't be drawn: {fault}");
    }

    void Collect(Drawn drawn, in Seen seen, int number)
    {
        var matrix = seen.ToScreen * Matrix3x2.CreateTranslation(seen.Look.Sunk) * toPixels;
        if (matrix.GetDeterminant() == 0 || Covered(drawn, seen, matrix) is not { } covered) return;
        var (size, pivot) = (seen.Object.Size, seen.Object.Pivot);
        int maskMark = seen.Mask < 0 ? 0 : stage.Sight.MaskAt(seen.Mask).Mark;
        int mark = HashCode.Combine(drawn.Looks ?? time, seen.Look.Pale, size.X, size.Y, pivot.X, pivot.Y, maskMark);
        var spots = drawn.Spots;
        if (spots is not null)
            for (int i = 0; i < spots.Length; i++) spots[i] = SKRect.Intersect(Boxes.InPixels(spots[i], matrix), covered);
        strokes.Add(new Stroke(drawn, number, matrix, covered, spots, mark, seen.Alpha));
    }

    /// <summary>The pixels that a component may cover; none if it lies beside the picture, or a mask cuts all of it off.</summary>
    SKRect? Covered(Drawn drawn, in Seen seen, in Matrix3x2 matrix)
    {
        SKRect covered = drawn.Bounds is { } bounds ? Boxes.InPixels(bounds, matrix) : picture;
        for (int mask = seen.Mask; mask >= 0;)
        {
            var cut = stage.Sight.MaskAt(mask);
            covered.Intersect(Boxes.InPixels(cut.Box, cut.ToScreen * toPixels));
            mask = cut.Outer;
        }
        return covered.IntersectsWith(picture) ? covered : null;
    }

    /// <summary>Dust goes on drifting behind a page; where nobody sees it, nothing changes.</summary>
    void LeaveOutHiddenSpots(ReadOnlySpan<Seen> seen)
    {
        for (int i = 0; i < strokes.Count; i++)
        {
            if (strokes[i].Spots is not { } spots) continue;
            foreach (ref var spot in spots.AsSpan())
                if (!spot.IsEmpty && Cover(seen, Areas.Around(spot), above: i) >= 0) spot = SKRect.Empty;
        }
    }

    /// <summary>Finds out what has to be drawn in each area.</summary>
    void Plan(ReadOnlySpan<Seen> seen)
    {
        patches.Clear();
        plans.Clear();
        foreach (var area in changes.Areas)
        {
            int first = patches.Count;
            foreach (var cell in CellsOf(area)) AddPatch(seen, area, cell, first);
            plans.Add((area, first..patches.Count));
        }
    }

    /// <summary>How many pixels will be blended, each layer counted.</summary>
    float Work()
    {
        float work = 0;
        foreach (var patch in patches)
        {
            foreach (ref readonly var stroke in CollectionsMarshal.AsSpan(strokes)[patch.From..]) work += Boxes.Within(stroke.Pixels, patch.Area);
        }
        return work;
    }

    List<SKRectI> CellsOf(SKRectI area)
    {
        cells.Clear();
        for (int top = area.Top / CellHeight * CellHeight; top < area.Bottom; top += CellHeight)
            for (int left = area.Left / CellWidth * CellWidth; left < area.Right; left += CellWidth)
                cells.Add(SKRectI.Create(left, top, CellWidth, CellHeight));
        return cells;
    }

    /// <param name="first">The number of the area's first patch.</param>
    void AddPatch(ReadOnlySpan<Seen> seen, SKRectI area, SKRectI cell, int first)
    {
        int cover = Cover(seen, SKRectI.Intersect(cell, picture));
        bool bare = cover < 0;
        int from = bare ? 0 : changes.LooksAsBefore(cell, cover) ? strokes.Count : cover;
        var part = SKRectI.Intersect(cell, area);
        if (patches.Count > first && patches[^1] is var last && last.From == from && last.Bare == bare && last.Area.Top == part.Top)
            patches[^1] = last with { Area = SKRectI.Union(last.Area, part) };
        else patches.Add(new Patch(part, from, bare));
    }

    void Draw(Easel easel, ReadOnlySpan<Seen> seen, SKRectI area, ReadOnlySpan<Patch> parts)
    {
        easel.TurnTo(area);
        if (!picture.Contains(area))
        {
            easel.Canvas.Clear(SKColors.Black);
            area = SKRectI.Intersect(area, picture);
            easel.TurnTo(area);
        }
        StandAt(easel, area);
        int lowest = strokes.Count;
        foreach (var patch in parts)
        {
            lowest = Math.Min(lowest, patch.From);
            if (patch.Bare) easel.Canvas.DrawRect(patch.Area, black);
        }
        var all = CollectionsMarshal.AsSpan(strokes);
        for (int i = lowest; i < all.Length; i++)
        {
            ref readonly var stroke = ref all[i];
            if (!stroke.Pixels.IntersectsWith(area)) continue;
            if (FindWanted(i, parts)) Draw(stroke, seen[stroke.Seen], area);
            else
                foreach (var part in wanted) Draw(stroke, seen[stroke.Seen], SKRectI.Intersect(part, area));
        }
        easel.Leave();
    }

    /// <summary>Finds where a stroke must be drawn, in as few parts as it takes; says whether that is all it covers.</summary>
    bool FindWanted(int number, ReadOnlySpan<Patch> parts)
    {
        wanted.Clear();
        bool everywhere = true;
        var pixels = strokes[number].Pixels;
        foreach (var patch in parts)
        {
            if (!pixels.IntersectsWith(patch.Area)) continue;
            if (patch.From > number) everywhere = false;
            else if (wanted is [.., var last] && last.Top == patch.Area.Top && last.Right == patch.Area.Left) wanted[^1] = SKRectI.Union(last, patch.Area);
            else
            {
                JoinRows();
                wanted.Add(patch.Area);
            }
        }
        JoinRows();
        return everywhere;
    }

    void JoinRows()
    {
        if (wanted is not [.., var upper, var lower] || (upper.Left, upper.Right, upper.Bottom) != (lower.Left, lower.Right, lower.Top)) return;
        wanted.RemoveAt(wanted.Count - 1);
        wanted[^1] = SKRectI.Union(upper, lower);
    }

    /// <summary>The uppermost stroke that hides all below it, or -1: what changes on a page needn't have the whole scene behind the page drawn again.</summary>
    /// <param name="above">The stroke over which it is looked for.</param>
    int Cover(ReadOnlySpan<Seen> seen, SKRectI area, int above = -1)
    {
        var all = CollectionsMarshal.AsSpan(strokes);
        for (int i = all.Length - 1; i > above; i--)
            if (all[i].Pixels.Contains(area) && Hides(all[i], seen, area)) return i;
        return -1;
    }

    bool Hides(in Stroke stroke, ReadOnlySpan<Seen> seen, SKRectI area) =>
        Shortcuts.Take(Shortcut.Hidden) && stroke is { Drawn: Picture { IsSolid: true } cover, ToPixels: { M12: 0, M21: 0 } } && seen[stroke.Seen] is { Alpha: >= 1 } one
        && stage.Sight.IsCutStraight(one) && cover.Hides(Boxes.OfPixels(area, stroke.ToPixels));

    // The stage's y points up, a drawing's down.
    internal static SKMatrix Upright(in Matrix3x2 m) => new(m.M11, -m.M21, m.M31, m.M12, -m.M22, m.M32, 0, 0, 1);
}
