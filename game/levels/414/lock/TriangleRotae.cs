using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_414;

/// <summary>The wheel of the turning lock: each step moves what lies on it by one place, and hands the turn to the next wedge.</summary>
public sealed class TriangleRotae : Component
{
    /// <summary>Around the wheel, as it turns.</summary>
    public required List<SceneObject> StandardPos;

    [AsLongAs(nameof(StandardPos))]
    public required List<SceneObject> MovingObjs;

    /// <summary>The wedges in the order in which they get the turn.</summary>
    [AsLongAs(nameof(StandardPos))]
    public required List<TriangleMove> setenable;

    public required Button Turn;

    public float moveDuration = 0.5f;

    /// <summary>How many steps it has made.</summary>
    public int Steps { get; internal set; }

    /// <summary>The one wedge that can move now.</summary>
    public TriangleMove Free => setenable[Steps % setenable.Count];

    internal (SceneObject, Vec)[] Places => [.. MovingObjs.Select((thing, start) => (thing, StandardPos[(start + Steps) % StandardPos.Count].At))];
}
