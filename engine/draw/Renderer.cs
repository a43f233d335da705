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

    // In frames: it is calm when for so many nothing has happened all over, and sooner where nobody looks; what was quick has stopped sooner still.
    const int CalmAfter = 60, SettledAfter = 20, PatientAfter = 12;

    // So many cells are looked at in one picture, and drawn in advance if they need it; a single one, once none has needed it for a whole round.
    const int PreparedAtOnce = 4;

    static readonly SKPaint black = new() { Color = SKColors.Black };

    readonly Stage stage;
    readonly Underlays underlays;
    readonly Painter painter;
    readonly Changes changes = new();
    readonly HashSet<Drawn> broken = [];
    readonly List<Stroke> strokes = [];
    readonly List<Patch> patches = [];
    readonly List<(SKRectI Area, Range Patches)> plans = [];
    readonly List<SKRectI> wanted = [], cells = [];
    Matrix3x2 toPixels;
    SKRectI picture;
    int quiet, time, prepared, lacking;
    long stirred, widened;

    /// <summary>A part of an area, and the first stroke to be drawn there: those before it are hidden, or in its cell's underlay.</summary>
    /// <param name="Bare">Whether the old picture could shine through.</param>
    readonly record struct Patch(SKRectI Area, SKRectI Cell, Floor? Underlay, int From, bool Bare);

    public Renderer(Stage stage) => (this.stage, underlays, painter) = (stage, new Underlays(strokes, changes), new Painter(Prepare));

    /// <summary>How many pixels a unit of the screen takes on a surface of a given size.</summary>
    public static float Fit(Screen screen, SKSizeI size) => MathF.Min(size.Width / screen.Size.X, size.Height / screen.Size.Y);

    /// <summary>Whether there was anything to see in the last picture.</summary>
    internal bool ShowsAnything => strokes.Count > 0;

    /// <summary>In how many frames the next picture must come for one who only looks on.</summary>
    internal int Patience { get; private set; } = 1;

    /// <summary>Whether much of the picture has changed lately.</summary>
    internal bool IsStirred => stage.Time.FrameCount - widened <= SettledAfter;

    /// <summary>Set by a host while nobody touches anything.</summary>
    internal bool IsAtRest { get; set; }

    // To wake the other cores takes more of the machine than it spares: at rest one draws all that is slow or small, and eight times as much of what isn't.
    float Urgency => !IsAtRest ? 1 : Patience > 1 || !IsStirred ? 0 : 1 / 8f;

    /// <summary>Draws everything.</summary>
    public void Draw(SKCanvas canvas, SKSizeI size)
    {
        var seen = Look(size, isFinal: true, inSheets: false);
        canvas.Clear(SKColors.Black);
        patches.Clear();
        foreach (var cell in CellsOf(picture)) AddPatch(seen, picture, cell);
        Draw(new PlainEasel(canvas), seen, picture, CollectionsMarshal.AsSpan(patches), strokes.Count);
    }

    /// <summary>Brings a window up to date; says whether there was anything to do.</summary>
    /// <param name="keep">Whether the picture will be read.</param>
    internal bool Update(Surface surface, SKSizeI size, bool keep = false)
    {
        bool isFinal = keep || !stage.Images.AreUrgent;
        var seen = Look(size, isFinal, inSheets: surface.IsSlow && !isFinal);
        LeaveOutHiddenSpots(seen);
        long frame = stage.Time.FrameCount;
        changes.Find(strokes, picture, frame, IsAtRest && !keep);
        quiet = changes.Share > WideChange ? 0 : quiet + 1;
        if (changes.AreWide) widened = frame;
        if (changes.Patience <= Patience || frame - stirred > PatientAfter) (Patience, stirred) = (changes.Patience, frame);
        if (!surface.Begin(size, keep || quiet > QuietAfter, out bool kept)) return false;
        if (!kept) changes.TakeAll();
        using (Effort.Of("painting"))
        {
            if (kept && changes.Share > Changes.Little && surface.Last is { } last) KeepUnderlays(seen, last);
            Plan(seen, surface);
            if (plans.Count > 0) Draw(surface, size, seen, !kept);
        }
        if (surface.IsSlow)
        {
            CutOut(seen);
            PrepareUnderlays(seen);
        }
        using (Effort.Of("underlays")) underlays.Settle();
        return changes.Areas.Count > 0;
    }

    /// <param name="isBare">Nothing stands in the window, not even the edges around the picture.</param>
    void Draw(Surface surface, SKSizeI size, ReadOnlySpan<Seen> seen, bool isBare)
    {
        isForWindow = surface.IsSlow;
        var easel = surface.For(surface.IsSlow ? Work() * Urgency : 0);
        if (isBare)
        {
            easel.TurnTo(SKRectI.Create(size));
            easel.Canvas.Clear(SKColors.Black);
        }
        foreach (var (area, parts) in plans) Draw(easel, seen, area, CollectionsMarshal.AsSpan(patches)[parts], strokes.Count);
        isForWindow = false;
        surface.End(changes.Areas);
    }

    ReadOnlySpan<Seen> Look(SKSizeI size, bool isFinal, bool inSheets)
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
        (sheet, isMoving, printed) = (null, false, 0);
        for (int number = 0; number < seen.Length; number++)
        {
            ref readonly var one = ref seen[number];
            if (inSheets && !ReferenceEquals(one.Look.Sheet, sheet)) TurnTo(one.Look.Sheet, number, seen);
            if (one.Alpha <= 0) continue;
            var components = one.Object.Components;
            for (int i = 0; i < components.Count; i++)
                if (components[i] is Drawn { Active: true } drawn and not Sheet) TryCollect(drawn, one, number);
        }
        if (sheet is not null) Fold(sheet, seen);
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
        // What moves as one takes its masks along.
        int maskMark = seen.Mask < 0 || isMoving ? 0 : stage.Sight.MaskAt(seen.Mask).Mark;
        int mark = HashCode.Combine(drawn.Looks ?? time, seen.Look.Pale, size.X, size.Y, pivot.X, pivot.Y, maskMark);
        var spots = drawn.Spots;
        if (spots is not null)
            for (int i = 0; i < spots.Length; i++) spots[i] = SKRect.Intersect(Boxes.InPixels(spots[i], matrix), covered);
        float pace = drawn.Pace * MathF.Sqrt(MathF.Abs(matrix.GetDeterminant())) * Clock.Frame;
        strokes.Add(new Stroke(drawn, number, matrix, covered, spots, mark, seen.Alpha, pace));
    }

    /// <summary>The pixels that a component may cover; none if it lies beside the picture, or a mask cuts all of it off.</summary>
    SKRect? Covered(Drawn drawn, in Seen seen, in Matrix3x2 matrix)
    {
        SKRect covered = drawn.Bounds is { } bounds ? Boxes.InPixels(bounds, matrix) : picture;
        if (matrix.M12 != 0 && !IsSkewed(matrix) && drawn is Picture { Disc: { } disc })
        {
            float stretch = MathF.Max(new Vec(matrix.M11, matrix.M12).Length, new Vec(matrix.M21, matrix.M22).Length);
            float radius = MathF.Max(disc.Width, disc.Height) / 2 * stretch * Coverage.BeyondCircle;
            var middle = Vector2.Transform(new Vec(disc.MidX, -disc.MidY), matrix);
            covered.Intersect(SKRect.Create(middle.X - radius, middle.Y - radius, 2 * radius, 2 * radius));
        }
        for (int mask = seen.Mask; mask >= 0;)
        {
            var cut = stage.Sight.MaskAt(mask);
            covered.Intersect(Boxes.InPixels(cut.Box, cut.ToScreen * toPixels));
            mask = cut.Outer;
        }
        return covered.IntersectsWith(picture) ? covered : null;
    }

    static bool IsSkewed(in Matrix3x2 m) => MathF.Abs(m.M11 * m.M21 + m.M12 * m.M22) > 0.01f * MathF.Abs(m.GetDeterminant());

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
    void Plan(ReadOnlySpan<Seen> seen, Surface surface)
    {
        patches.Clear();
        plans.Clear();
        foreach (var area in changes.Areas)
        {
            int first = patches.Count;
            foreach (var cell in CellsOf(area)) AddPatch(seen, area, cell, first, surface);
            plans.Add((area, first..patches.Count));
        }
    }

    /// <summary>How many pixels will be blended, each layer counted.</summary>
    float Work()
    {
        float work = 0;
        foreach (var patch in patches)
        {
            if (patch.Underlay is not null) work += patch.Area.Width * patch.Area.Height;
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

    /// <summary>When a page or its shade comes over a scene, the scene needn't be drawn again: it still stands in the window.</summary>
    void KeepUnderlays(ReadOnlySpan<Seen> seen, SKImage last)
    {
        foreach (var area in changes.Areas)
            foreach (var cell in CellsOf(area))
            {
                var shown = SKRectI.Intersect(cell, picture);
                if (area.Contains(shown) && Cover(seen, shown) is var cover) underlays.Take(cell, Math.Max(cover, 0), isLowest: cover < 0);
            }
        underlays.CopyFrom(last);
        last.Dispose();
    }

    /// <summary>While little happens, has what lies lowest kept, a few cells at a time: when another page comes over a room, or this one goes, the room is drawn in one layer.</summary>
    void PrepareUnderlays(ReadOnlySpan<Seen> seen)
    {
        if (quiet < QuietAfter || strokes.Count == 0 || seen[strokes[0].Seen].Look.Sheet is not { } room) return;
        var places = CellsOf(picture);
        underlays.Provide(2 * places.Count, places[0].Size);
        int count = prepared - lacking > places.Count ? 1 : PreparedAtOnce;
        for (int i = 0; i < count; i++)
        {
            var cell = places[prepared++ % places.Count];
            int end = 0;
            while (end < strokes.Count && seen[strokes[end].Seen].Look.Sheet == room && (changes.IsStill(strokes[end]) || !strokes[end].Touches(cell))) end++;
            int cover = Cover(seen, SKRectI.Intersect(cell, picture), below: end), lowest = Math.Max(cover, 0);
            if (!underlays.Lacks(cell, lowest..end)) continue;
            lacking = prepared;
            Lay(seen, new Patch(cell, cell, null, lowest, cover < 0), lowest..end, isKept: true);
        }
    }

    /// <summary>Has a cell keep some strokes.</summary>
    /// <param name="above">What it has of them already.</param>
    void Lay(ReadOnlySpan<Seen> seen, in Patch above, Range held, bool isKept = false)
    {
        var draft = new Draft(SKImageInfo.PlatformColorType);
        Draw(draft, seen, above.Cell, [above], held.End.Value);
        underlays.Lay(above.Cell, held, above.Bare, draft.Finish(), isKept);
    }

    /// <param name="first">The number of the area's first patch.</param>
    /// <param name="mended">What shows the last picture, if only what has changed is to be drawn.</param>
    void AddPatch(ReadOnlySpan<Seen> seen, SKRectI area, SKRectI cell, int first = 0, Surface? mended = null)
    {
        int cover = Cover(seen, SKRectI.Intersect(cell, picture)), lowest = Math.Max(cover, 0);
        bool bare = cover < 0, isHidden = mended is not null && !bare && changes.IsHidden(cell, cover), underlaid = mended is { IsSlow: true };
        var (underlay, from) = isHidden ? (null, strokes.Count) : underlaid ? underlays.Of(cell, lowest) : (null, lowest);
        if (underlaid && !isHidden && underlays.WorthUpTo(cell, from) is { } end) Lay(seen, new Patch(cell, cell, underlay, from, bare), lowest..end);
        var part = SKRectI.Intersect(cell, area);
        if (underlay is null && patches.Count > first && patches[^1] is { Underlay: null } last && last.From == from && last.Bare == bare && last.Area.Top == part.Top)
            patches[^1] = last with { Area = SKRectI.Union(last.Area, part) };
        else patches.Add(new Patch(part, cell, underlay, from, bare));
    }

    void Draw(Easel easel, ReadOnlySpan<Seen> seen, SKRectI area, ReadOnlySpan<Patch> parts, int end)
    {
        easel.TurnTo(area);
        if (!picture.Contains(area))
        {
            easel.Canvas.Clear(SKColors.Black);
            area = SKRectI.Intersect(area, picture);
            easel.TurnTo(area);
        }
        StandAt(easel, area);
        int lowest = end;
        foreach (var patch in parts)
        {
            lowest = Math.Min(lowest, patch.From);
            if (patch.Underlay?.Pixels is { } ready) painter.Lay(ready with { Area = patch.Area });
            else if (patch.Bare) easel.Canvas.DrawRect(patch.Area, black);
        }
        var all = CollectionsMarshal.AsSpan(strokes);
        for (int i = lowest; i < end; i++)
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
    /// <param name="below">The one below which it must lie.</param>
    int Cover(ReadOnlySpan<Seen> seen, SKRectI area, int above = -1, int below = int.MaxValue)
    {
        var all = CollectionsMarshal.AsSpan(strokes);
        for (int i = Math.Min(all.Length, below) - 1; i > above; i--)
            if (all[i].Pixels.Contains(area) && Hides(all[i], seen, area)) return i;
        return -1;
    }

    bool Hides(in Stroke stroke, ReadOnlySpan<Seen> seen, SKRectI area) =>
        stroke is { Drawn: Picture { IsSolid: true } cover, ToPixels: { M12: 0, M21: 0 } } && seen[stroke.Seen] is { Alpha: >= 1 } one
        && stage.Sight.IsCutStraight(one) && cover.Hides(Boxes.OfPixels(area, stroke.ToPixels));

    // The stage's y points up, a drawing's down.
    internal static SKMatrix Upright(in Matrix3x2 m) => new(m.M11, -m.M21, m.M31, m.M12, -m.M22, m.M32, 0, 0, 1);

    internal static SKMatrix PixelsBy(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
