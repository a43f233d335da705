using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>The stage model: two actors change places, their seats are dragged to the chalk marks, and each door opens for its own company.</summary>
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

    // Who stands before an open door stays there.
    protected override bool CanBeChosen(SwapPiece piece) => !IsBeforeOpenDoor(piece.Slot);
    protected override bool AreNeighbours(int one, int other) => !IsBeforeOpenDoor(one); // It may have opened since he was chosen.

    bool IsBeforeOpenDoor(int slot) => dragObjects.Exists(door => door.isOpen && door.Area.Contains(slot));

    protected override void Swapped(SwapPiece first, SwapPiece second) => HideDoor();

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
