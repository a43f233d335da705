using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Keeps what lies still under something that moves as ready pixels, cell by cell: copying one is cheaper than blending many.</summary>
internal sealed class Underlays(List<Stroke> strokes, Changes changes)
{
    // In pictures: a cell gets an underlay once it has been drawn so often without a rest, and loses all when it has been left alone for minutes.
    const int BusyAfter = 3, RestsAfter = 120, IdleAfter = 2 * 60 * 60;

    // Something may come for a moment and go again, as lightning does.
    const int GoneAfter = 60;

    // What one picture may spend on the next ones: so many cells, drawn side by side.
    const int MostAtOnce = 8;

    sealed class Cell
    {
        public readonly List<Floor> Floors = [];

        public int Drawn, DrawnAt;
        public bool IsDue;
    }

    readonly record struct Order(Cell Cell, Floor Floor, SKRectI Place, Draft Draft);

    // A room, a page over it, and one over that.
    const int MostFloors = 3;

    readonly Dictionary<SKRectI, Cell> cells = [];

    readonly Stack<Floor> spare = new(256);
    Task<Floor[]>? coming;
    int made;

    readonly List<Order> due = [];
    readonly List<(Floor Floor, SKRectI Place)> taken = [];
    int time;

    /// <summary>Has memory ready for so many cells, a little later: the system may take longer to hand it out than the drawing takes.</summary>
    public void Provide(int count, SKSizeI size)
    {
        if (made >= count) return;
        coming = Make(count - made, size);
        made = count;

        static Task<Floor[]> Make(int count, SKSizeI size) => Task.Run(() => Enumerable.Range(0, count).Select(_ => new Floor(size)).ToArray());
    }

    /// <summary>The pixels that stand for a cell's strokes from the lowest that is seen on, and the number of the first one they lack.</summary>
    public (Floor? Floor, int Next) Of(SKRectI place, int lowest)
    {
        var cell = CellAt(place);
        if (cell.DrawnAt != time) (cell.Drawn, cell.DrawnAt) = (time - cell.DrawnAt < RestsAfter ? cell.Drawn + 1 : 1, time);
        return Highest(cell, place, lowest);
    }

    Cell CellAt(SKRectI place) => cells.TryGetValue(place, out var known) ? known : cells[place] = new Cell { DrawnAt = time - RestsAfter };

    /// <summary>The floor that holds most of what is there from the lowest stroke on that is seen, and the number of the first one it lacks.</summary>
    (Floor? Floor, int Next) Highest(Cell cell, SKRectI place, int lowest)
    {
        (Floor? Floor, int Next) highest = (null, lowest);
        for (int i = cell.Floors.Count - 1; i >= 0; i--)
        {
            var floor = cell.Floors[i];
            if (EndOf(floor, place) is { } end)
            {
                floor.GoneSince = null;
                if (end > highest.Next) highest = (floor, end);
            }
            else if (time - (floor.GoneSince ??= time) > GoneAfter) Drop(cell, i);
        }
        return highest;
    }

    /// <summary>The number of the first stroke that a floor lacks; none if what it holds isn't there any more.</summary>
    int? EndOf(Floor floor, SKRectI place)
    {
        int next = floor.IsLowest ? 0 : floor.Held[0].Drawn.Last.Place;
        var all = CollectionsMarshal.AsSpan(strokes);
        foreach (ref readonly var held in CollectionsMarshal.AsSpan(floor.Held))
        {
            while (next < all.Length && !all[next].Touches(place)) next++;
            if (next >= all.Length || all[next].Drawn != held.Drawn || !all[next++].LooksLike(held)) return null;
        }
        return next;
    }

    /// <summary>Has a cell keep what lies below everything new: as it holds that already, or as the last picture shows it, if those are so many layers that copying is cheaper than drawing them again.</summary>
    public void Take(SKRectI place, int lowest, bool isLowest)
    {
        var cell = CellAt(place);
        var (below, next) = Highest(cell, place, lowest);
        below?.IsKept = true;
        if (changes.HasLost(place)) return;
        float spared = -place.Width * place.Height;
        int end = strokes.Count;
        for (int i = next; i < strokes.Count; i++)
        {
            if (!strokes[i].Touches(place)) continue;
            if (changes.IsNew(strokes[i])) end = Math.Min(end, i);
            else if (end < i) return;
            else spared += Boxes.Within(strokes[i].Pixels, place);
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
            floor.Draw(place, ground => ground.Canvas.DrawImage(last, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest)));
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
            spared += Boxes.Within(strokes[end].Pixels, place);
        }
        return spared < place.Width * place.Height ? null : end;
    }

    /// <summary>Whether a cell has nothing yet that stands for just these strokes, though that would spare a layer.</summary>
    public bool Lacks(SKRectI place, Range some)
    {
        var cell = CellAt(place);
        Highest(cell, place, 0); // Drops what is long gone.
        if (cell.IsDue || cell.Floors.Count == MostFloors && !cell.Floors.Exists(floor => floor.GoneSince is not null)) return false;
        float spared = -place.Width * place.Height;
        foreach (ref readonly var stroke in CollectionsMarshal.AsSpan(strokes)[some]) spared += Boxes.Within(stroke.Pixels, place);
        if (spared < place.Width * place.Height) return false;
        int end = some.End.Value;
        foreach (var floor in cell.Floors)
            if (EndOf(floor, place) is { } reached && reached <= end && !Touch(reached..end, place)) return false;
        return true;
    }

    bool Touch(Range some, SKRectI place)
    {
        foreach (ref readonly var stroke in CollectionsMarshal.AsSpan(strokes)[some])
            if (stroke.Touches(place)) return true;
        return false;
    }

    /// <summary>Takes a draft of some strokes as a cell's underlay from the next picture on.</summary>
    public void Lay(SKRectI place, Range held, bool isLowest, Draft draft, bool isKept = false)
    {
        var cell = cells[place];
        cell.IsDue = true;
        var floor = Hold(place, held, isLowest);
        floor.IsKept = isKept;
        due.Add(new Order(cell, floor, place, draft));
    }

    /// <summary>To be called after each picture.</summary>
    public void Settle()
    {
        if (due.Count > 0) Crew.Do(due.Count, number => due[number].Floor.Draw(due[number].Place, due[number].Draft.DrawOn));
        foreach (var (cell, floor, _, draft) in due)
        {
            draft.Dispose();
            cell.IsDue = false;
            Put(floor, cell);
        }
        due.Clear();
        if (coming is { IsCompletedSuccessfully: true })
        {
            foreach (var floor in coming.Result) spare.Push(floor);
            coming = null;
        }
        foreach (var (place, cell) in cells)
        {
            if (time - cell.DrawnAt < IdleAfter) continue;
            cells.Remove(place);
            while (cell.Floors.Count > 0) Drop(cell, 0);
        }
        time++;
    }

    Floor Hold(SKRectI place, Range held, bool isLowest)
    {
        if (!spare.TryPop(out var floor))
        {
            floor = new Floor(place.Size);
            made++;
        }
        floor.IsLowest = isLowest;
        foreach (var stroke in CollectionsMarshal.AsSpan(strokes)[held])
            if (stroke.Touches(place)) floor.Held.Add(stroke);
        return floor;
    }

    void Put(Floor floor, Cell cell)
    {
        int worst = cell.Floors.FindIndex(other => !other.IsKept && other.GoneSince is null);
        if (worst < 0 && cell.Floors.Count == MostFloors) worst = Math.Max(0, cell.Floors.FindIndex(other => other.GoneSince is not null));
        if (worst >= 0) Drop(cell, worst);
        cell.Floors.Add(floor);
    }

    void Drop(Cell cell, int number)
    {
        var floor = cell.Floors[number];
        floor.Empty();
        spare.Push(floor);
        cell.Floors.RemoveAt(number);
    }
}
