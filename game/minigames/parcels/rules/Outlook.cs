namespace Zeza_Common.VoviDidud.Rules;

/// <summary>Looks for a way to win from a room, a few rooms in each frame, those with the fewest parcels first.</summary>
public sealed class Outlook
{
    // Most dead ends show after a hundred rooms. What takes longer than this is left to the player.
    const int RoomsInFrame = 200, MostRooms = 20_000;

    readonly PriorityQueue<Room, int> ahead = new();
    readonly HashSet<ulong> seen = [];
    bool canBeWon;

    public Outlook(Room from) => Meet(from);

    /// <summary>Nothing that can still happen wins. What it isn't sure of, it doesn't tell.</summary>
    public bool IsDeadEnd => !canBeWon && ahead.Count == 0;

    public void Look()
    {
        for (int rooms = 0; rooms < RoomsInFrame && !canBeWon && ahead.TryDequeue(out var room, out _); rooms++)
            foreach (var after in room.Chances()) Meet(after);
    }

    void Meet(Room room)
    {
        canBeWon |= room.Won || seen.Count == MostRooms;
        if (!room.IsHopeless && seen.Add(room.Key)) ahead.Enqueue(room, room.Parcels);
    }
}
