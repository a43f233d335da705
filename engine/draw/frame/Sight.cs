using System.Numerics;

namespace Zeza.Engine;

/// <summary>An object as it is seen now.</summary>
/// <param name="ToScreen">From the object's own units (y up) to those of the screen, (0, 0) in its middle.</param>
/// <param name="CanvasToScreen">How its view shows the canvas.</param>
/// <param name="Alpha">Its parents' share included.</param>
/// <param name="Look">How a widget above it has it drawn.</param>
/// <param name="View">The view it is seen through; none for what keeps its place on the screen.</param>
public readonly record struct Seen(SceneObject Object, Matrix3x2 ToScreen, Matrix3x2 CanvasToScreen, float Alpha, Look Look, View? View, int Mask);

/// <summary>What pressing and disabling does to the looks of a thing, but not to its place.</summary>
/// <param name="Sunk">How far it is drawn away from where it is, in units of the screen.</param>
/// <param name="Pale">It can't be used at present.</param>
public readonly record struct Look(Vec Sunk, bool Pale);

/// <summary>All shown objects in the order in which they are drawn, through whichever view they are seen.</summary>
public sealed class Sight
{
    readonly Stage stage;
    readonly List<View> views = [];
    readonly List<Way> ways = [];
    readonly List<MaskArea> masks = [];
    Seen[] seen = new Seen[256], sorted = new Seen[256];
    ulong[] places = new ulong[256];
    int count;
    SceneObject? eye;

    /// <summary>How the canvas is seen through one view, or without any, and which views lie below.</summary>
    readonly record struct Way(View? View, Matrix3x2 ToScreen, int Height);

    internal Sight(Stage stage) => this.stage = stage;

    /// <summary>The scene's own view; a plain one stands in while no scene brings any.</summary>
    public View Main
    {
        get
        {
            foreach (var view in views)
                if (view.IsMain && view.Object != eye) return view;
            eye ??= new SceneObject(stage.Scenes.Lasting, "eye");
            return eye.Get<View>() ?? eye.Add<View>();
        }
    }

    /// <summary>Looks at the scenes as they stand now, from back to front: whoever asks what lies under the pointer reads from the end.</summary>
    /// <remarks>The next call writes over the answer.</remarks>
    public ReadOnlySpan<Seen> Look()
    {
        int before = count;
        count = 0;
        masks.Clear();
        FindWays();
        var scenes = stage.Scenes.Open;
        for (int i = 1; i < scenes.Count; i++) Walk(scenes[i]);
        // What outlives the scenes lies over them: loading pages, messages.
        Walk(scenes[0]);
        // A scene that has ended mustn't be held on to.
        if (before > count) Array.Clear(seen, count, before - count);
        for (int i = 1; i < count; i++)
        {
            if (places[i] > places[i - 1]) continue;
            Sort();
            break;
        }
        return seen.AsSpan(0, count);
    }

    // Small numbers change places faster than what they stand for.
    void Sort()
    {
        Array.Sort(places, 0, count);
        for (int i = 0; i < count; i++) sorted[i] = seen[(uint)places[i]];
        Array.Clear(seen, 0, count);
        (seen, sorted) = (sorted, seen);
    }

    /// <summary>Whether a point of the screen lies within everything that cuts the object off.</summary>
    public bool Holds(in Seen seen, Vec screen)
    {
        for (int i = seen.Mask; i >= 0; i = masks[i].Outer)
            if (!masks[i].Holds(screen)) return false;
        return true;
    }

    /// <summary>What is left of a box on the screen when its edges and all masks over the object have cut it.</summary>
    internal (Vec Low, Vec High) Cut(in Seen seen, Vec low, Vec high)
    {
        (low, high) = (Vec.Max(low, stage.Screen.LowerLeft), Vec.Min(high, stage.Screen.UpperRight));
        for (int i = seen.Mask; i >= 0; i = masks[i].Outer)
        {
            var (from, to) = masks[i].OnScreen;
            (low, high) = (Vec.Max(low, from), Vec.Min(high, to));
        }
        return (low, high);
    }

    internal MaskArea MaskAt(int index) => masks[index];

    /// <summary>Whether an object is seen whole within the edges of everything that cuts it off.</summary>
    internal bool IsCutStraight(in Seen seen)
    {
        for (int i = seen.Mask; i >= 0; i = masks[i].Outer)
            if (masks[i] is not { Corner: <= 0, ToScreen: { M12: 0, M21: 0 } }) return false;
        return true;
    }

    internal void ViewChanged(View view, bool shown)
    {
        if (shown) views.Add(view);
        else views.Remove(view);
        views.Sort((a, b) => a.Object.Order != b.Object.Order ? a.Object.Order.CompareTo(b.Object.Order) : a.Sequence.CompareTo(b.Sequence));
    }

    void FindWays()
    {
        ways.Clear();
        var main = Main;
        ways.Add(new Way(main, main.CanvasToScreen, 0));
        foreach (var view in views)
            if (!view.IsMain) ways.Add(new Way(view, view.CanvasToScreen, ways.Count));
        ways.Add(new Way(null, Matrix3x2.Identity, ways.Count));
    }

    void Walk(Scene scene)
    {
        if (!scene.Loaded) return;
        for (int i = 0; i < scene.Roots.Count; i++) Walk(scene.Roots[i], Matrix3x2.Identity, ways[0], 1, default, 0, -1);
    }

    void Walk(SceneObject thing, in Matrix3x2 above, Way way, float alpha, Look look, int order, int mask)
    {
        if (!thing.Shown) return;
        if (ways.Count > 2) way = ThroughItsView(thing, way);
        Mask? cut = null;
        for (int i = 0; i < thing.Components.Count; i++)
        {
            switch (thing.Components[i])
            {
                case Canvas { Active: true } canvas: way = WayOf(canvas); break;
                case Mask { Active: true } found: cut = found; break;
            }
        }
        var toCanvas = thing.ToParent * above;
        alpha *= thing.Alpha;
        order += thing.Order;
        var toScreen = toCanvas * way.ToScreen;
        if (thing.Sunk != 0) look = look with { Sunk = look.Sunk + (Vec)Vector2.TransformNormal(new Vec(0, -thing.Sunk), toScreen) };
        if (thing.Pale) look = look with { Pale = true };
        Add(new Seen(thing, toScreen, way.ToScreen, alpha, look, way.View, mask), way.Height, order);
        if (cut is not null)
        {
            masks.Add(new MaskArea(toScreen, thing.Size, thing.Pivot, cut.Corner, mask, mask < 0 ? 0 : masks[mask].Mark));
            mask = masks.Count - 1;
        }
        for (int i = 0; i < thing.Children.Count; i++) Walk(thing.Children[i], toCanvas, way, alpha, look, order, mask);
    }

    Way ThroughItsView(SceneObject thing, Way way)
    {
        foreach (var other in ways)
            if (other.View is { IsMain: false } view && view.Shows.Contains(thing)) return other;
        return way;
    }

    // A canvas is drawn among what its view shows, yet doesn't move with it.
    Way WayOf(Canvas canvas)
    {
        var still = ways[^1];
        if (canvas.View.Alive() is not { Active: true } view) return still;
        foreach (var way in ways)
            if (way.View == view) return still with { Height = way.Height };
        return still with { Height = 0 };
    }

    void Add(in Seen one, int height, int order)
    {
        if (count == seen.Length)
        {
            Array.Resize(ref seen, count * 2);
            Array.Resize(ref sorted, count * 2);
            Array.Resize(ref places, count * 2);
        }
        places[count] = (ulong)height << 56 | (ulong)(Math.Clamp(order, -0x7FFFFF, 0x7FFFFF) + 0x800000) << 32 | (uint)count;
        seen[count++] = one;
    }
}
