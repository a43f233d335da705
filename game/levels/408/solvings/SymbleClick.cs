using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_408;

/// <summary>A button under a key: it lights up when it is pressed while the key shows its sign, and stays lit.</summary>
public sealed class SymbleClick
{
    public required Button Button;

    /// <summary>The place of its sign on the key.</summary>
    public int id;

    public required SceneObject glowObject;

    public bool isSelected
    {
        get => glowObject.Shown;
        internal set => glowObject.Shown = value;
    }
}
