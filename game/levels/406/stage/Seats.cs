using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>What the actors of the stage model sit on. A chalk mark takes any seat of its own door, as soon as that touches it.</summary>
public sealed class Seats : DragToTarget
{
    public required Manager Board;

    public Seats() => (Reach, SnapsFromHand) = (0.6f, true);

    protected override bool IsSolved => false; // The doors decide.
    protected override IEnumerable<SceneObject> PlacesFor(DragPiece piece) => Board.DoorOf(piece.Piece).Points;

    // No seat is taken while two others change places; it is heard all the same.
    protected override bool IsFixed(DragPiece piece) => base.IsFixed(piece) || Board.IsMoving;

    protected override void TakenInVain(DragPiece piece)
    {
        if (piece.Place is null) Sound(PuzzleSound.Press); // On its mark the board hears it.
    }

    protected override void Taken() => Board.LetGo();

    protected override void SetBack()
    {
        base.SetBack();
        Pieces.ForEach(LetAnswer);
    }

    protected override void Placed(DragPiece piece)
    {
        LetAnswer(piece);
        Board.Seat(piece);
        Board.HideDoor();
    }

    // It may have changed places since it was put on its mark.
    protected override void OnDisabled()
    {
        base.OnDisabled();
        Board.PutOnSlots();
    }

    // In the box it tells where it wants to go; on a mark it can be chosen.
    static void LetAnswer(DragPiece piece)
    {
        piece.Piece.Get<OnClickShowText>()!.CanShowText = piece.Place is null;
        piece.Piece.Get<Button>()!.On = piece.Place is not null;
    }

    internal bool AreAllOn(List<SceneObject> points) => points.TrueForAll(point => !IsFree(point));
}
