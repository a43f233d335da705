using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>A picture on the light table. Its partner lies in the same group and has the same number.</summary>
public sealed class XOX_Tile : Component
{
    public int tileId;
    public required SceneObject nearObject;

    public bool Matches(XOX_Tile other) => other != this && (tileId, nearObject) == (other.tileId, other.nearObject);

    public bool IsAt(Vec world) => Object.ShownInScene && Object.Holds(world);
}
