using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_402.Puzzle2;

/// <summary>A key in the cabinet, which locks when it comes to its own shadow.</summary>
public sealed class L7_P2_Piece : MovablePiece
{
    /// <summary>Is seen while it is locked.</summary>
    public required SceneObject Latch;

    public bool isFixed
    {
        get;
        internal set => Latch.Shown = field = value;
    }
}
