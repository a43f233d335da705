using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>The stage model: two actors change places, their seats are dragged to the chalk marks, and each door opens for its own company. A seat on a mark changes places, too.</summary>
public sealed class Manager : TwoClickSwap
{
    public List<DragObject> dragObjects = [];
    public required Seats Seats;

    public Manager()
    {
        Layout = SwapLayout.AnyTwo;
        TapAgainCancels = true;
        TapsHeard = TapsHeard.All;
    }

    protected override float EndSeconds => 0;
    protected override bool IsSolved => dragObjects.TrueForAll(door => door.isOpen);

    internal DragObject DoorOf(SceneObject seat) => dragObjects.Find(door => door.Seats.Contains(seat))!;

    // The slots of the seats are the marks.
    protected override Vec SlotOf(SwapPiece piece) => SeatOf(piece)?.Target!.At ?? base.SlotOf(piece);
    protected override bool IsOnBoard(SwapPiece piece) => SeatOf(piece) is not { Place: null };

    DragPiece? SeatOf(SwapPiece piece) => Seats.Pieces.Find(seat => seat.Piece == piece.button.Object);

    // Whose door is open stays where he is.
    protected override bool CanBeChosen(SwapPiece piece) =>
        IsOnBoard(piece) && !dragObjects.Exists(door => door.isOpen && (door.swapObjects.Contains(piece.button) || door.Seats.Contains(piece.button.Object)));

    protected override void Swapped(SwapPiece first, SwapPiece second)
    {
        // Who stands on a mark covers who stands behind him.
        foreach (var piece in Pieces.OrderByDescending(piece => piece.button.Object.At.Y)) piece.button.Object.ToFront();
        HideDoor();
    }

    protected override void SetBack()
    {
        base.SetBack();
        dragObjects.ForEach(door => Set(door, false));
    }

    protected override void LayOutSolved()
    {
        base.LayOutSolved();
        dragObjects.ForEach(door => Set(door, true));
    }

    /// <summary>A seat has come to a mark, which may be that of another one.</summary>
    internal void Seat(DragPiece seat)
    {
        var comes = Pieces.Find(piece => SeatOf(piece) == seat)!;
        int mark = Pieces.FindIndex(piece => SeatOf(piece)?.Target == seat.Place);
        var other = Pieces.Find(piece => piece.Slot == mark)!;
        (comes.Slot, other.Slot) = (other.Slot, comes.Slot);
    }

    /// <summary>Nobody is chosen any more.</summary>
    internal void LetGo() => Select(null);

    /// <summary>Opens every door whose company is complete.</summary>
    internal void HideDoor()
    {
        foreach (var door in dragObjects.Where(door => !door.isOpen && IsComplete(door)))
        {
            Set(door, true);
            PlayEffect("creaking_door");
        }
        Settle();
    }

    bool IsComplete(DragObject door) =>
        Pieces.TrueForAll(piece => !door.swapObjects.Contains(piece.button) || door.Area.Contains(piece.Slot)) && Seats.AreAllOn(door.Points);

    static void Set(DragObject door, bool open)
    {
        door.isOpen = open;
        (open ? door.Opens : door.Shuts).SetInteractionState();
    }
}
