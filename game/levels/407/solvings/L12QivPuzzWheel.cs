using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A wheel of the barrier, and those that its chains turn with it.</summary>
public sealed class L12QivPuzzWheel : Component
{
    /// <summary>Lists the wheel itself, too.</summary>
    public required List<SceneObject> linkedWheels;

    /// <summary>Is shown while the wheel is chosen.</summary>
    public required SceneObject Highlight;
}
