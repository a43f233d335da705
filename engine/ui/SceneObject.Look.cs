namespace Zeza.Engine;

public sealed partial class SceneObject
{
    /// <summary>How far it is drawn below its place, as a pressed key is.</summary>
    internal float Sunk { get; set; }

    /// <summary>Drawn without much colour, because it can't be used at present.</summary>
    internal bool Pale { get; set; }
}
