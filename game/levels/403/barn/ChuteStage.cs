using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>One of the three runs of the apple chute.</summary>
public sealed class ChuteStage
{
    /// <summary>Holds its walls, boards and gates.</summary>
    public required SceneObject Board;

    /// <summary>Where the first apples lie.</summary>
    public required L8QivPuzzRotate Bucket;

    public required Collider Basket;

    /// <summary>So many apples must lie in the basket at once.</summary>
    public int winCount;

    /// <summary>Goes when the basket is full.</summary>
    public required SceneObject lockObj;
}
