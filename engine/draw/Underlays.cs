using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Keeps what lies still under something that moves as ready pixels, cell by cell: copying one is cheaper than blending many.</summary>
internal sealed class Underlays(List<Stroke> strokes, Changes changes)
{
    // In pictures: a cell gets an underlay once it has been drawn so often, and loses it when it has been left alone so long.
    const int BusyAfter = 3, IdleAfter = 120;

    // What one picture may spend on the next ones: so many cells, drawn side by side.
    const int MostAtOnce = 8;

    sealed class Cell
    {
        SKSurface? surface;
        public SKImage? Pixels;
        public List<Stroke> Held = [], HeldNext = [];
        public int Drawn, DrawnAt;
        public bool IsDue;

        public void Empty()
        {
            Pixels?.Dispose();
            Pixels = null;
            Held.Clear();
        }

        /// <summary>Can stand for another place from now on.</summary>
        public void Leave()
        {
            Empty();
            HeldNext.Clear();
            Drawn = 0;
        }

        /// <summary>Draws what is seen in a place.</summary>
        public void Draw(SKRectI place, Action<SKCanvas> draw)
        {
            surface ??= SKSurface.Create(new SKImageInfo(place.Width, place.Height, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
            surface.Canvas.ResetMatrix();
            surface.Canvas.Translate(-place.Left, -place.Top);
            draw(surface.Canvas);
            Pixels = surface.Snapshot();
        }
    }

    readonly record struct Order(Cell Cell, SKRectI Place, SKPicture Picture);

    readonly Dictionary<SKRectI, Cell> cells = [];

    // Asking for new memory takes longer than the copying.
    readonly Stack<Cell> spare = new(128);

    readonly List<Order> due = [];
    readonly List<(Cell Cell, SKRectI Place)> taken = [];
    int time;

    /// <summary>The pixels that stand for a cell's strokes from the lowest that is seen on, and the number of the first one they lack.</summary>
    public (SKImage? Pixels, int Next) Of(SKRectI place, int lowest)
    {
        if (!cells.TryGetValue(place, out var cell)) cells[place] = cell = spare.TryPop(out var left) ? left : new Cell();
        if (cell.DrawnAt != time) (cell.Drawn, cell.DrawnAt) = (cell.Drawn + 1, time);
        int next = lowest;
        foreach (var held in cell.Held)
        {
            while (next < strokes.Count && !strokes[next].Touches(place)) next++;
            if (next < strokes.Count && strokes[next].Drawn == held.Drawn && strokes[next++].LooksLike(held)) continue;
            cell.Empty();
            return (null, lowest);
        }
        return (cell.Pixels, next);
    }

    /// <summary>Has a cell keep what the last picture shows there, if that is just what lies below everything new, and so many layers that copying is cheaper than drawing them again.</summary>
    public void Take(SKRectI place, int lowest)
    {
        if (Of(place, lowest).Pixels is not null || changes.HasLost(place)) return;
        var cell = cells[place];
        float spared = -place.Width * place.Height;
        bool isCovered = false;
        for (int i = lowest; i < strokes.Count; i++)
        {
            if (!strokes[i].Touches(place)) continue;
            if (changes.IsNew(strokes[i])) isCovered = true;
            else if (isCovered)
            {
                cell.Held.Clear();
                return;
            }
            else
            {
                spared += Within(strokes[i], place);
                cell.Held.Add(strokes[i]);
            }
        }
        if (spared >= place.Width * place.Height) taken.Add((cell, place));
        else cell.Held.Clear();
    }

    /// <summary>Copies what has been taken, before it is drawn over.</summary>
    public void CopyFrom(SKImage last)
    {
        Crew.Do(taken.Count, number =>
        {
            var (cell, place) = taken[number];
            cell.Draw(place, canvas => canvas.DrawImage(last, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest)));
        });
        taken.Clear();
    }

    /// <summary>Up to which stroke a cell's underlay should reach, if that spares at least one more layer than it does now.</summary>
    public int? WorthUpTo(SKRectI place, int next)
    {
        var cell = cells[place];
        if (cell.Drawn < BusyAfter || due.Count >= MostAtOnce || cell.IsDue) return null;
        var (end, spared) = (next, 0f);
        for (; end < strokes.Count; end++)
        {
            if (!strokes[end].Touches(place)) continue;
            if (!changes.IsStill(strokes[end])) break;
            spared += Within(strokes[end], place);
        }
        return spared < place.Width * place.Height ? null : end;
    }

    /// <summary>Takes a recording of some strokes as a cell's underlay from the next picture on.</summary>
    public void Lay(SKRectI place, Range held, SKPicture picture)
    {
        var cell = cells[place];
        cell.IsDue = true;
        cell.HeldNext.Clear();
        foreach (var stroke in CollectionsMarshal.AsSpan(strokes)[held])
            if (stroke.Touches(place)) cell.HeldNext.Add(stroke);
        due.Add(new Order(cell, place, picture));
    }

    /// <summary>To be called after each picture.</summary>
    public void Settle()
    {
        if (due.Count > 0) Crew.Do(due.Count, number => Make(due[number]));
        due.Clear();
        foreach (var (place, cell) in cells)
        {
            if (time - cell.DrawnAt < IdleAfter) continue;
            cells.Remove(place);
            cell.Leave();
            spare.Push(cell);
        }
        time++;
    }

    static float Within(in Stroke stroke, SKRectI place)
    {
        var covered = SKRect.Intersect(stroke.Pixels, place);
        return covered.Width * covered.Height;
    }

    static void Make(Order order)
    {
        var (cell, place, picture) = order;
        // Emptied first: what nobody else holds is drawn over, not copied.
        cell.Empty();
        cell.Draw(place, canvas => canvas.DrawPicture(picture));
        picture.Dispose();
        cell.IsDue = false;
        (cell.Held, cell.HeldNext) = (cell.HeldNext, cell.Held);
    }
}
