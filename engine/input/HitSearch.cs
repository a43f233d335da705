using System.Numerics;

namespace Zeza.Engine;

/// <summary>What lies under a pointer.</summary>
/// <param name="Blocked">A blocker lies there: what it hides is out of reach.</param>
internal readonly record struct Hit(SceneObject Object, View? View, bool Blocked)
{
    /// <summary>The nearest object, from the one that was hit upwards, that answers a kind of event.</summary>
    public SceneObject? Target<T>() where T : class, IPointerHandler => Target<T>(Object);

    /// <summary>Adds all objects, from the one that was hit upwards, that answer a kind of event.</summary>
    public void AddTargets<T>(List<SceneObject> targets) where T : class, IPointerHandler
    {
        for (var at = Target<T>(Object); at is not null; at = Target<T>(Above(at))) targets.Add(at);
    }

    SceneObject? Target<T>(SceneObject? from) where T : class, IPointerHandler
    {
        for (var at = from; at is not null; at = Above(at))
            if (HitSearch.Answers<T>(at)) return at;
        return null;
    }

    SceneObject? Above(SceneObject thing) => Blocked ? null : thing.Parent;
}

/// <summary>Finds the topmost thing under a point of the screen, in the order in which things are drawn.</summary>
internal sealed class HitSearch(Stage stage)
{
    // Smaller things can be touched as if they were this large, where nothing else answers.
    const float SmallestTarget = 48;

    // What nobody listens to only hides things behind it where it can't be seen through.
    const float SeenThrough = 0.5f;
    const float Traces = 0.1f;

    public static bool Answers<T>(SceneObject thing) where T : class, IPointerHandler
    {
        for (int i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is T && thing.Components[i].Active) return true;
        return false;
    }

    /// <summary>What has been found so far at a point of the screen.</summary>
    record struct Place(Vec Screen, Hit? Near, Hit? Hit);

    /// <param name="without">Take no hits, with all below them.</param>
    public Hit? At(Vec screen, params ReadOnlySpan<SceneObject?> without)
    {
        var place = new Place(screen, null, null);
        Find(new Span<Place>(ref place), without);
        return place.Hit ?? place.Near;
    }

    /// <summary>The same for several points: to look at the scenes takes longer than to search them.</summary>
    public Hit?[] At(ReadOnlySpan<Vec> screen)
    {
        var places = new Place[screen.Length];
        for (int i = 0; i < places.Length; i++) places[i] = new Place(screen[i], null, null);
        Find(places, []);
        return Array.ConvertAll(places, place => place.Hit ?? place.Near);
    }

    void Find(Span<Place> places, ReadOnlySpan<SceneObject?> without)
    {
        var seen = stage.Sight.Look();
        int open = places.Length;
        for (int i = seen.Length - 1; i >= 0 && open > 0; i--)
        {
            ref readonly var one = ref seen[i];
            if (one.Object.Components.Count == 0 || !Matrix3x2.Invert(one.ToScreen, out var toObject)) continue;
            foreach (ref var place in places)
            {
                if (place.Hit is not null) continue;
                Find(one, toObject, ref place, without);
                if (place.Hit is not null) open--;
            }
        }
    }

    void Find(in Seen one, in Matrix3x2 toObject, ref Place place, ReadOnlySpan<SceneObject?> without)
    {
        var reach = Reach(one, place.Screen, Vector2.Transform(place.Screen, toObject));
        if (reach == Outcome.Missed || !stage.Sight.Holds(one, place.Screen)) return;
        if (IsBelowAny(one.Object, without) || LetsThrough(one.Object)) return;
        var hit = new Hit(one.Object, one.View, reach == Outcome.Blocked);
        if (reach == Outcome.Near)
        {
            place.Near ??= hit;
            return;
        }
        bool answers = hit.Blocked || hit.Target<IClickable>() is not null || hit.Target<IPressable>() is not null;
        place.Hit = answers ? hit : place.Near ?? hit;
    }

    static bool IsBelowAny(SceneObject thing, ReadOnlySpan<SceneObject?> all)
    {
        foreach (var one in all)
            if (one is not null && thing.IsBelow(one)) return true;
        return false;
    }

    enum Outcome { Missed, Near, Hit, Blocked }

    static Outcome Reach(in Seen seen, Vec screen, Vec local)
    {
        var thing = seen.Object;
        if (thing.Get<Blocker>() is { Active: true }) return thing.Size == Vec.Zero || Within(thing, local, Vec.Zero) ? Outcome.Blocked : Outcome.Missed;
        if (thing.Get<Collider>() is not null) return Listener(thing) is not null && Collides(seen, screen) ? Outcome.Hit : Outcome.Missed;
        if (thing.Get<Picture>() is { Active: true } picture && thing.Get<ScrollView>() is null) return Reach(picture, seen.Alpha, local);
        return Within(thing, local, Vec.Zero) && (IsArea(thing) || IsOnToggle(thing)) ? Outcome.Hit : Outcome.Missed;
    }

    static Outcome Reach(Picture picture, float alpha, Vec local)
    {
        var thing = picture.Object;
        var slack = Vec.Max(Vec.Zero, (Vec.One * SmallestTarget - thing.Size) / 2);
        if (!picture.TakesHits || !Within(thing, local, Vec.Max(slack, picture.HitMargin))) return Outcome.Missed;
        var listener = Listener(thing);
        // Where an object has colliders, they alone say where it can be touched.
        if (listener?.Get<Collider>() is not null) return Outcome.Missed;
        if (picture.HitMargin != Vec.Zero && Within(thing, local, picture.HitMargin)) return Outcome.Hit;
        if (Within(thing, local, Vec.Zero))
        {
            float covered = picture.AlphaAt(local);
            if (listener is not null ? covered > Traces : covered * alpha > SeenThrough) return Outcome.Hit;
        }
        return listener is not null && slack != Vec.Zero && Within(thing, local, slack) ? Outcome.Near : Outcome.Missed;
    }

    static bool Collides(in Seen seen, Vec screen)
    {
        var world = ToWorld(seen, screen);
        for (int i = 0; i < seen.Object.Components.Count; i++)
            if (seen.Object.Components[i] is Collider { Active: true } collider && collider.Contains(world)) return true;
        return false;
    }

    /// <summary>A scroll view can be touched all over, also between its rows, and so can a widget without any picture.</summary>
    static bool IsArea(SceneObject thing) =>
        Answers<IPointerHandler>(thing) && (thing.Get<ScrollView>() is not null || !HasPictures(thing));

    /// <summary>The words beside a tick box tick it, too.</summary>
    static bool IsOnToggle(SceneObject thing) => thing.Get<Label>() is { Active: true } && Listener(thing)?.Get<Toggle>() is not null;

    static Vec ToWorld(in Seen seen, Vec screen) => seen.View?.ToWorld(screen) ?? screen / SceneObject.CanvasUnitsInWorld;

    static bool Within(SceneObject thing, Vec local, Vec margin)
    {
        var corner = -thing.Pivot * thing.Size;
        return thing.Size != Vec.Zero
            && local.X >= corner.X - margin.X && local.X <= corner.X + thing.Size.X + margin.X
            && local.Y >= corner.Y - margin.Y && local.Y <= corner.Y + thing.Size.Y + margin.Y;
    }

    /// <summary>The nearest object, from this one upwards, that answers any kind of event.</summary>
    static SceneObject? Listener(SceneObject thing)
    {
        for (var at = thing; at is not null; at = at.Parent)
            if (Answers<IPointerHandler>(at)) return at;
        return null;
    }

    static bool HasPictures(SceneObject thing)
    {
        for (int i = 0; i < thing.Children.Count; i++)
            if (thing.Children[i] is { Shown: true } child && (child.Get<Picture>() is { TakesHits: true } || HasPictures(child))) return true;
        return false;
    }

    static bool LetsThrough(SceneObject thing)
    {
        for (var at = thing; at is not null; at = at.Parent)
            if (at.Get<Group>() is { TakesHits: false, Active: true }) return true;
        return false;
    }
}
