namespace Zeza.Engine;

/// <summary>Tells scripts which colliders came into each other, stay there and leave, whoever moved them.</summary>
internal sealed class Triggers
{
    /// <param name="Solid">Neither is a trigger: they knocked together.</param>
    readonly record struct Pair(Collider A, Collider B, bool Solid);

    /// <summary>A collider as it lies now, and whether scripts want to hear of it.</summary>
    readonly record struct Placed(Collider Collider, Outline Outline, bool Heard);

    readonly List<Placed> near = [];
    HashSet<Pair> before = [], now = [];

    /// <summary>Counts the steps, so that a collider can say in which one it was hidden last.</summary>
    public long Number { get; private set; }

    public void Step(List<Collider> present)
    {
        Number++;
        now.Clear();
        FindPairs(present);
        foreach (var pair in before)
        {
            bool hidden = WasHidden(pair.A) || WasHidden(pair.B);
            if (!hidden && now.Contains(pair)) continue;
            Tell(pair, (listener, _, other) => listener.OnTriggerLeave(other, hidden), (listener, _, other) => listener.OnContactEnd(other));
        }
        foreach (var pair in now.ToArray())
        {
            // Whoever was told before may have hidden one of the two.
            if (!pair.A.Present || !pair.B.Present) now.Remove(pair);
            else if (before.Contains(pair) && !WasHidden(pair.A) && !WasHidden(pair.B)) Tell(pair, (listener, _, other) => listener.OnTriggerStay(other), null);
            else Tell(pair, (listener, _, other) => listener.OnTriggerEnter(other), (listener, mine, other) => listener.OnContact(Meeting(mine, other)));
        }
        (before, now) = (now, before);
    }

    bool WasHidden(Collider collider) => collider.HiddenIn == Number - 1 || !collider.Present;

    void FindPairs(List<Collider> present)
    {
        near.Clear();
        bool any = false;
        foreach (var collider in present)
        {
            bool heard = IsHeard(collider);
            any |= heard;
            near.Add(new Placed(collider, collider.Outline, heard));
        }
        if (!any) return;
        near.Sort((a, b) => a.Outline.Min.X.CompareTo(b.Outline.Min.X));
        for (int i = 0; i < near.Count; i++)
        {
            var (a, shape, heard) = near[i];
            for (int j = i + 1; j < near.Count && near[j].Outline.Min.X < shape.Max.X; j++)
            {
                var (b, other, otherHeard) = near[j];
                if (!heard && !otherHeard || !shape.MayMeet(other) || ReferenceEquals(a.Object, b.Object)) continue;
                bool solid = !a.Trigger && !b.Trigger;
                if (solid && (Falls(a) || Falls(b)) || !shape.Overlaps(other)) continue;
                now.Add(a.Sequence < b.Sequence ? new Pair(a, b, solid) : new Pair(b, a, solid));
            }
        }
    }

    // What forces move keeps solid things apart by itself, and tells of the knocks.
    static bool Falls(Collider collider) => Body.Of(collider) is { Kind: BodyKind.Dynamic };

    static bool IsHeard(Collider collider) => Hears(collider.Object) || Body.Of(collider) is { } body && Hears(body.Object);

    static bool Hears(SceneObject thing)
    {
        for (int i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is ITriggered or IKnocked) return true;
        return false;
    }

    /// <summary>Scripts beside the collider, and those beside the body that it is a part of.</summary>
    public static IEnumerable<T> Listeners<T>(Collider collider) where T : class
    {
        foreach (var component in collider.Object.Components)
            if (component is T listener && !component.Destroyed) yield return listener;
        var body = Body.Of(collider);
        if (body is null || ReferenceEquals(body.Object, collider.Object)) yield break;
        foreach (var component in body.Object.Components)
            if (component is T listener && !component.Destroyed) yield return listener;
    }

    static void Tell(Pair pair, Action<ITriggered, Collider, Collider> triggered, Action<IKnocked, Collider, Collider>? knocked)
    {
        if (!pair.Solid) Tell(pair, triggered);
        else if (knocked is not null) Tell(pair, knocked);
    }

    static void Tell<T>(Pair pair, Action<T, Collider, Collider> tell) where T : class
    {
        foreach (var listener in Listeners<T>(pair.A).ToArray()) Guard.Run(listener, () => tell(listener, pair.A, pair.B));
        foreach (var listener in Listeners<T>(pair.B).ToArray()) Guard.Run(listener, () => tell(listener, pair.B, pair.A));
    }

    static Contact Meeting(Collider mine, Collider other)
    {
        var (a, b) = (mine.Outline, other.Outline);
        var at = (Vec.Max(a.Min, b.Min) + Vec.Min(a.Max, b.Max)) / 2;
        return new Contact(mine, other, at, (a.Min + a.Max - b.Min - b.Max).Unit, Vec.Zero);
    }
}
