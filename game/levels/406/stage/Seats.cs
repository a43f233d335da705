using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>What the actors of the stage model sit on. A chalk mark takes any seat of its own door.</summary>
public sealed class Seats : DragToTarget
{
    public required Manager Board;

    public Seats() => Reach = 1.1f;

    protected override bool IsSolved => false; // The doors decide.
    protected override IEnumerable<SceneObject> PlacesFor(DragPiece piece) => Board.DoorOf(piece.Piece).Points;
    protected override void Placed(DragPiece piece) => Board.HideDoor();
    internal bool AreAllOn(List<SceneObject> points) => points.TrueForAll(point => !IsFree(point));
}
