namespace Zeza.Engine;

public sealed partial class SceneObject
{
    /// <summary>How much of the object and of all below it can be seen, from 0 to 1.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>What has the higher number is in front, whatever its place in the tree; it lifts everything below the object as well.</summary>
    public int Order { get; set; }
}
