using Zeza.Engine;

namespace Zeza.Common.Zeza_Level_QZ_19;

/// <summary>The capsule of a board.</summary>
public sealed class Player : Component
{
    /// <summary>The hatch it stands at, or is on its way to.</summary>
    public Portels currentPoint { get; internal set; } = null!;
}
