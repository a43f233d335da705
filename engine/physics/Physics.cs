namespace Zeza.Engine;

/// <summary>What a ray met: the collider, where, and how far from the ray's start, in world units.</summary>
public readonly record struct RayHit(Collider Collider, Vec At, float Distance)
{
    public SceneObject Object => Collider.Object;
}

/// <summary>Answers which colliders lie where, in world units, as scripts have just placed them; hidden and switched off ones don't count.</summary>
public sealed class Physics
{
    /// <summary>Every layer.</summary>
    public const int AllLayers = -1;

    readonly List<Collider> colliders = [], present = [];
    readonly Triggers triggers = new();

    internal Physics() { }

    /// <summary>A mask of the given layer numbers.</summary>
    public static int Mask(params ReadOnlySpan<int> layers)
    {
        int mask = 0;
        foreach (int layer in layers) mask |= 1 << layer;
        return mask;
    }

    /// <summary>The collider at a point; of several the one of the lowest depth, then the one that is drawn in front.</summary>
    public Collider? At(Vec point, int layers = AllLayers) => AllAt(point, layers) is [var first, ..] ? first : null;

    public IReadOnlyList<Collider> AllAt(Vec point, int layers = AllLayers) => Find(layers, o => o.Contains(point));

    /// <summary>What overlaps a circle, the lowest depth first.</summary>
    public IReadOnlyList<Collider> Circle(Vec middle, float radius, int layers = AllLayers) =>
        radius > 0 ? Find(layers, new Outline(middle, radius).Overlaps) : AllAt(middle, layers);

    /// <summary>The nearest collider that a ray meets.</summary>
    /// <param name="startToo">Whether colliders count that the ray starts in.</param>
    public RayHit? Ray(Vec from, Vec direction, float distance = float.PositiveInfinity, int layers = AllLayers, bool startToo = true) =>
        RayAll(from, direction, distance, layers, startToo) is [var first, ..] ? first : null;

    /// <summary>Everything that a ray meets, the nearest first.</summary>
    public IReadOnlyList<RayHit> RayAll(Vec from, Vec direction, float distance = float.PositiveInfinity, int layers = AllLayers, bool startToo = true)
    {
        direction = direction.Unit;
        var hits = new List<RayHit>();
        foreach (var collider in Present(layers))
        {
            if (collider.Outline.Ray(from, direction) is not { } far || far > distance) continue;
            if (far == 0 && !startToo) continue;
            hits.Add(new RayHit(collider, from + direction * far, far));
        }
        hits.Sort((a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : FrontFirst.Compare(a.Collider, b.Collider));
        return hits;
    }

    /// <summary>How bodies fall: world units a second, each second.</summary>
    public Vec Gravity { get => Forces.Gravity; set => Forces.Gravity = value; }

    internal Forces Forces { get; } = new();

    internal long StepNumber => triggers.Number;

    internal void Join(Collider collider) => colliders.Add(collider);

    internal void Step(float seconds)
    {
        colliders.RemoveAll(c => c.Destroyed);
        if (Forces.AreNeeded) Forces.Step(seconds, Present());
        triggers.Step(Present());
    }

    List<Collider> Find(int layers, Predicate<Outline> hit)
    {
        var found = new List<Collider>();
        foreach (var collider in Present(layers))
            if (hit(collider.Outline)) found.Add(collider);
        if (found.Count > 1) found.Sort(FrontFirst.Compare);
        return found;
    }

    // The next call writes over the answer.
    List<Collider> Present(int layers = AllLayers)
    {
        present.Clear();
        foreach (var collider in colliders)
            if ((layers & 1 << collider.Object.Layer) != 0 && collider.Present) present.Add(collider);
        return present;
    }
}
