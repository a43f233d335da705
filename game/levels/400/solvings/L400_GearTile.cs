using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400;

/// <summary>A gear of the hall door. The pegs are where the gears are drawn, numbered as the gears are listed.</summary>
public sealed class L400_GearTile
{
    public required SceneObject Gear;

    /// <summary>The peg it belongs on.</summary>
    public int finalId;

    /// <summary>The peg it sits on.</summary>
    public int currentId { get; internal set; }

    internal Grip Grip = null!;
}
