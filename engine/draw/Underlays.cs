using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Keeps what lies still under something that moves as ready pixels, cell by cell: copying one is cheaper than blending many.</summary>
internal sealed class Underlays(List<Stroke> strokes, Changes changes)
{
    // In pictures: a cell gets an underlay once it has been drawn so often without a rest, and loses all when it has been left alone for minutes.
    const int BusyAfter = 3, RestsAfter = 120, IdleAfter = 2 * 60 * 60;

    // What one picture may spend on the next ones: so many cells, drawn side by side.
    const int MostAtOnce = 8;

    /// <summary>What some strokes look like in a cell.</summary>
    sealed class Floor
    {
        SKSurface? surface;
        public SKImage? Pixels;
        public readonly List<Stroke> Held = [];

        /// <summary>Whether nothing lies below what it holds; otherwise its first stroke hides that.</summary>
        public bool IsLowest;

        /// <summary>Whether something has come over it that will go again, as a page does.</summary>
        public bool IsKept;

        public void Empty()
        {
            Pixels?.Dispose();
            (Pixels, IsKept) = (null, false);
            Held.Clear();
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

    sealed class Cell
    {
        /// <summary>Each reaches further up than the one before.</summary>
        public readonly List<Floor> Floors = [];

        public int Drawn, DrawnAt;
        public bool IsDue;
    }

    readonly record struct Order(Cell Cell, Floor Floor, SKRectI Place, SKPicture Picture);

    // A room, a page over it, and one over that.
    const int MostFloors = 3;

    readonly Dictionary<SKRectI, Cell> cells = [];

    // Asking for new memory takes longer than the copying.
    readonly Stack<Floor> spare = new(128);

    readonly List<Order> due = [];
    readonly List<(Floor Floor, SKRectI Place)> taken = [];
    int time;

    /// <summary>The pixels that stand for a cell's strokes from the lowest that is seen on, and the number of the first one they lack.</summary>
    public (SKImage? Pixels, int Next) Of(SKRectI place, int lowest)
    {
        if (!cells.TryGetValue(place, out var cell)) cells[place] = cell = new Cell();
        if (cell.DrawnAt != time) (cell.Drawn, cell.DrawnAt) = (time - cell.DrawnAt < RestsAfter ? cell.Drawn + 1 : 1, time);
        for (; cell.Floors is [.., var top]; Drop(cell.Floors))
            if (EndOf(top, place) is { } end) return end > lowest ? (top.Pixels, end) : (null, lowest);
        return (null, lowest);
    }

    /// <summary>The number of the first stroke that a floor lacks; none if what it holds isn't there any more.</summary>
    int? EndOf(Floor floor, SKRectI place)
    {
        int next = floor.IsLowest ? 0 : floor.Held[0].Drawn.Last.Place;
        foreach (var held in floor.Held)
        {
            while (next < strokes.Count && !strokes[next].Touches(place)) next++;
            if (next >= strokes.Count || strokes[next].Drawn != held.Drawn || !strokes[next++].LooksLike(held)) return null;
        }
        return next;
    }

    /// <summary>Has a cell keep what lies below everything new: as it holds that already, or as the last picture shows it, if those are so many layers that copying is cheaper than drawing them again.</summary>
    public void Take(SKRectI place, int lowest, bool isLowest)
    {
        var (pixels, next) = Of(place, lowest);
        var cell = cells[place];
        if (pixels is not null) cell.Floors[^1].IsKept = true;
        if (changes.HasLost(place)) return;
        float spared = -place.Width * place.Height;
        int end = strokes.Count;
        for (int i = next; i < strokes.Count; i++)
        {
            if (!strokes[i].Touches(place)) continue;
            if (changes.IsNew(strokes[i])) end = Math.Min(end, i);
            else if (end < i) return;
            else spared += Within(strokes[i], place);
        }
        if (spared < place.Width * place.Height) return;
        var floor = Hold(place, lowest..end, isLowest);
        floor.IsKept = true;
        Put(floor, cell);
        taken.Add((floor, place));
    }

    /// <summary>Copies what has been taken, before it is drawn over.</summary>
    public void CopyFrom(SKImage last)
    {
        if (taken.Count > 0) Crew.Do(taken.Count, number =>
        {
            var (floor, place) = taken[number];
            floor.Draw(place, canvas => canvas.DrawImage(last, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest)));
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
    public void Lay(SKRectI place, Range held, bool isLowest, SKPicture picture)
    {
        var cell = cells[place];
        cell.IsDue = true;
        due.Add(new Order(cell, Hold(place, held, isLowest), place, picture));
    }

    /// <summary>To be called after each picture.</summary>
    public void Settle()
    {
        if (due.Count > 0) Crew.Do(due.Count, number => due[number].Floor.Draw(due[number].Place, canvas => canvas.DrawPicture(due[number].Picture)));
        foreach (var (cell, floor, _, picture) in due)
        {
            picture.Dispose();
            cell.IsDue = false;
            Put(floor, cell);
        }
        due.Clear();
        foreach (var (place, cell) in cells)
        {
            if (time - cell.DrawnAt < IdleAfter) continue;
            cells.Remove(place);
            while (cell.Floors.Count > 0) Drop(cell.Floors);
        }
        time++;
    }

    Floor Hold(SKRectI place, Range held, bool isLowest)
    {
        var floor = spare.TryPop(out var left) ? left : new Floor();
        floor.IsLowest = isLowest;
        foreach (var stroke in CollectionsMarshal.AsSpan(strokes)[held])
            if (stroke.Touches(place)) floor.Held.Add(stroke);
        return floor;
    }

    void Put(Floor floor, Cell cell)
    {
        if (cell.Floors is [.., { IsKept: false }] || cell.Floors.Count == MostFloors) Drop(cell.Floors);
        cell.Floors.Add(floor);
    }

    void Drop(List<Floor> floors)
    {
        floors[^1].Empty();
        spare.Push(floors[^1]);
        floors.RemoveAt(floors.Count - 1);
    }

    static float Within(in Stroke stroke, SKRectI place)
    {
        var covered = SKRect.Intersect(stroke.Pixels, place);
        return covered.Width * covered.Height;
    }
}
