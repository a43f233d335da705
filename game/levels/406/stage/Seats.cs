using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>What the actors of the stage model sit on. A chalk mark takes any seat of its own door, as soon as that touches it.</summary>
public sealed class Seats : DragToTarget
{
    public required Manager Board;

    // What a seat answers to a tap, by its key: in the box, and on its mark, where it stays.
    public string FreeLocalizationText = "", PlacedLocalizationText = "";

    public Seats() => (Reach, SnapsFromHand) = (0.6f, true);

    protected override bool IsSolved => false; // The doors decide.
    protected override IEnumerable<SceneObject> PlacesFor(DragPiece piece) => Board.DoorOf(piece.Piece).Points;

    // Nobody's seat is moved while two actors change places; it is heard all the same.
    protected override bool IsFixed(DragPiece piece) => base.IsFixed(piece) || Board.IsMoving;

    protected override void TakenInVain() => Sound(PuzzleSound.Press);

    protected override void Taken() => Board.LetGo();

    protected override void SetBack()
    {
        base.SetBack();
        Pieces.ForEach(piece => Answer(piece, FreeLocalizationText));
    }

    protected override void Placed(DragPiece piece)
    {
        Answer(piece, PlacedLocalizationText);
        Board.HideDoor();
    }

    static void Answer(DragPiece piece, string text) => piece.Piece.Get<OnClickShowText>()!.HintText = text;

    internal bool AreAllOn(List<SceneObject> points) => points.TrueForAll(point => !IsFree(point));
}
