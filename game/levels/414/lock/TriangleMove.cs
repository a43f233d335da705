using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_414;

/// <summary>A wedge of the turning lock, on a track of its own.</summary>
public sealed class TriangleMove : Component
{
    /// <summary>The places of its track: where it starts, where it belongs, and others.</summary>
    public required List<SceneObject> place;

    /// <summary>For each place its neighbours.</summary>
    [AsLongAs(nameof(place))]
    public required List<MovablePoints> elments;

    public int currentPlace { get; internal set; }
}
