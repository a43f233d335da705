using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

/// <summary>An end of a tile's road; it reaches a little over the tile's edge.</summary>
public sealed class ConnectionPoint : Component
{
    public Tile parentTile => Object.GetInParents<Tile>()!;

    /// <summary>The tile whose end touches this one now. A trigger would tell it only a frame after the move.</summary>
    public Tile? connectedTile => Object.GetInParents<Board>()!.Object.GetInChildren<ConnectionPoint>()
        .FirstOrDefault(other => other.parentTile != parentTile && Get<Collider>()!.Touches(other.Get<Collider>()!))?.parentTile;
}
