using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_414;

/// <summary>The visor of the turning lock: it always covers one half.</summary>
public sealed class SlidesMove : Component
{
    /// <summary>Below and above.</summary>
    public required List<SceneObject> place;

    /// <summary>What can be reached while it is in each of its places.</summary>
    [AsLongAs(nameof(place))]
    public required List<SceneObject> StagesSlide;

    public int currentPlace { get; internal set; }
}
