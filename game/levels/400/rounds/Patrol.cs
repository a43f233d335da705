using Zeza.Engine;

namespace Zeza.Common.Zeza_Level_QZ_05;

/// <summary>A tin warden who takes one step around his ring after each move of the player.</summary>
public sealed class Patrol
{
    public required SceneObject Piece;

    /// <summary>Around, and ring.</summary>
    public Vec Start;

    /// <summary>1 clockwise, -1 the other way.</summary>
    public int Way = 1;

    public RingPlace After(int moves) => RingPlace.Of(Start).Moved(Way * (moves % RingPlace.RingSize));
}
