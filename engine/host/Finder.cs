using Zeza.Engine.SceneFiles;

namespace Zeza.Engine;

/// <summary>Finds things by the names that a script of steps gives them, and where a player would touch them.</summary>
public sealed class Finder(Stage stage)
{
    // So many places are tried in each direction, the nearest to the middle first.
    const int Grid = 9;

    // What lies on a place covers so much around its middle, in canvas units.
    const float Cover = 20;

    /// <summary>The thing of that id, path or name; one that is shown goes before hidden ones.</summary>
    public SceneObject Thing(string name) => All(name).OrderBy(o => !o.ShownInScene).FirstOrDefault()
        ?? throw new StepException($"there is nothing called '{name}'");

    /// <summary>All things of that id, path or name that are shown.</summary>
    public IEnumerable<SceneObject> Shown(string name) => All(name).Where(o => o.ShownInScene);

    public bool Sees(string name) => All(name).Any(o => o.ShownInScene && Area(o) is not null);

    /// <summary>Whether the first thing covers the middle of the second, and nothing else lies over it there.</summary>
    public bool LiesOn(string name, string place)
    {
        if (All(place).FirstOrDefault(o => o.ShownInScene) is not { } under || Area(under) is not var (low, high)) return false;
        var middle = (low + high) / 2;
        var things = All(name).ToList();
        return new[] { Vec.Zero, Vec.Up, Vec.Down, Vec.Left, Vec.Right }.All(way =>
            stage.Pointer.Search.At(middle + way * Cover)?.Object is { } hit && things.Exists(hit.IsBelow));
    }

    /// <summary>Where to touch a thing: the middle of what can be seen and reached of it. Or the place itself, if one is told.</summary>
    /// <param name="dragged">What is moved there meanwhile and doesn't hide it.</param>
    public Vec Place(string name, string? dragged = null)
    {
        if (Point(name) is { } told) return told;
        var thing = Thing(name);
        if (!thing.ShownInScene) throw new StepException($"'{name}' is hidden");
        if (Area(thing) is not var (low, high)) throw new StepException($"nothing of '{name}' is on the screen");

        var moved = dragged is null ? null : Shown(dragged).FirstOrDefault();
        if (Reach(thing, moved) is { } place) return place;
        var cover = Points(low, high).Select(point => stage.Pointer.Search.At(point, without: moved)?.Object).FirstOrDefault(hit => hit is not null);
        throw new StepException(cover is null ? $"'{name}' takes no touch" : $"'{name}' can't be touched, {cover} lies over it");
    }

    /// <summary>The point that is written as 120,-40; none for other words.</summary>
    public static Vec? Point(string text) => TextValues.Read(typeof(Vec), text) as Vec?;

    /// <summary>Where the first of the things of that name that is in reach can be touched now. Or the place itself, if one is told.</summary>
    public Vec? Reach(string name) => Point(name) ?? All(name).Select(one => Reach(one)).FirstOrDefault(at => at is not null);

    /// <summary>Where a thing can be touched now, if anywhere.</summary>
    public Vec? Reach(SceneObject thing, SceneObject? dragged = null)
    {
        if (!thing.ShownInScene || Area(thing) is not var (low, high)) return null;
        foreach (var point in Points(low, high))
            if (stage.Pointer.Search.At(point, without: dragged)?.Object is { } hit && (hit.IsBelow(thing) || thing.IsBelow(hit))) return point;
        return null;
    }

    /// <summary>Who would hear of a kind of pointer event at a point of the screen.</summary>
    public SceneObject? Listener<T>(Vec at) where T : class, IPointerHandler => stage.Pointer.Search.At(at)?.Target<T>();

    /// <summary>All things of that id, path or name, or that show that picture, hidden ones too.</summary>
    /// <remarks>A part may lie at any depth, as in scene files.</remarks>
    public IEnumerable<SceneObject> All(string name)
    {
        string[] path = name.TrimStart('#').Split('/');
        var all = stage.Find.Objects(hiddenToo: true).ToList();
        if (name.Contains(".svg#", StringComparison.Ordinal)) return all.Where(o => o.Get<Picture>()?.Image?.Name.EndsWith($"/{name}", StringComparison.Ordinal) == true);
        var found = all.Where(o => o.Id == path[0]).Concat(name[0] == '#' ? [] : all.Where(o => o.Name == path[0] && o.Id != path[0]));
        return path.Skip(1).Aggregate(found, (parents, part) => parents.SelectMany(o => o.Tree().Where(p => p != o && (p.Id == part || p.Name == part))));
    }

    /// <summary>Whether a thing has that id, path or name: quicker than to look among all others.</summary>
    public static bool IsCalled(SceneObject thing, string name)
    {
        string[] path = name.TrimStart('#').Split('/');
        int part = path.Length - 1;
        if (!Fits(thing)) return false;
        for (var at = thing; at is not null; at = at.Parent)
            if (Fits(at) && part-- == 0) return true;
        return false;

        bool Fits(SceneObject one) => one.Id == path[part] || one.Name == path[part] && (part > 0 || name[0] != '#');
    }

    static IEnumerable<Vec> Points(Vec low, Vec high) =>
        from x in Enumerable.Range(0, Grid)
        from y in Enumerable.Range(0, Grid)
        let place = new Vec(x + 0.5f, y + 0.5f) / Grid
        orderby (place - new Vec(0.5f, 0.5f)).LengthSquared
        select low + (high - low) * place;

    /// <summary>The box on the screen that holds what is seen of a thing, or if it has no size of its own, of all below it.</summary>
    (Vec Low, Vec High)? Area(SceneObject thing)
    {
        (Vec Low, Vec High)? whole = null;
        foreach (ref readonly var seen in stage.Sight.Look())
        {
            if (!seen.Object.IsBelow(thing) || thing.Size != Vec.Zero && !ReferenceEquals(seen.Object, thing)) continue;
            if (seen.Alpha <= 0 || Box(seen) is not var (low, high)) continue;
            (low, high) = stage.Sight.Cut(seen, low, high);
            if (low.X >= high.X || low.Y >= high.Y) continue;
            whole = whole is var (a, b) ? (Vec.Min(a, low), Vec.Max(b, high)) : (low, high);
        }
        return whole;
    }

    static (Vec Low, Vec High)? Box(in Seen seen)
    {
        var thing = seen.Object;
        if (thing.Size != Vec.Zero) return Boxes.OnScreen(-thing.Pivot * thing.Size, (Vec.One - thing.Pivot) * thing.Size, seen.ToScreen);
        if (thing.Get<Collider>()?.Outline is not { } shape) return null;
        return Boxes.OnScreen(shape.Min * SceneObject.CanvasUnitsInWorld, shape.Max * SceneObject.CanvasUnitsInWorld, seen.CanvasToScreen);
    }
}
