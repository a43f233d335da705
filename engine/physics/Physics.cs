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

    internal Physics(Stage stage) { }

    /// <summary>A mask of the given layer numbers.</summary>
    public static int Mask(params ReadOnlySpan<int> layers)
    {
        int mask = 0;
        foreach (int layer in layers) mask |= 1 << layer;
        return mask;
    }

    /// <summary>The collider at a point; of several the one of the lowest depth, then the one in front.</summary>
    public Collider? At(Vec point, int layers = AllLayers) => AllAt(point, layers) is [var first, ..] ? first : null;

    public IReadOnlyList<Collider> AllAt(Vec point, int layers = AllLayers) => [];

    /// <summary>What overlaps a circle, the lowest depth first.</summary>
    public IReadOnlyList<Collider> Circle(Vec middle, float radius, int layers = AllLayers) => [];

    /// <summary>What overlaps a turned rectangle, the lowest depth first.</summary>
    public IReadOnlyList<Collider> Box(Vec middle, Vec size, float turn = 0, int layers = AllLayers) => [];

    /// <summary>The nearest collider that a ray meets.</summary>
    /// <param name="startToo">Whether colliders count that the ray starts in.</param>
    public RayHit? Ray(Vec from, Vec direction, float distance = float.PositiveInfinity, int layers = AllLayers, bool startToo = true) =>
        RayAll(from, direction, distance, layers, startToo) is [var first, ..] ? first : null;

    /// <summary>Everything that a ray meets, the nearest first.</summary>
    public IReadOnlyList<RayHit> RayAll(Vec from, Vec direction, float distance = float.PositiveInfinity, int layers = AllLayers, bool startToo = true) => [];
}
