using Zeza_Common.VoviDidud;
using Zeza_Common.VoviDidud.Rules;

namespace Zeza.Tools.Parcels;

/// <summary>Finds the fewest swipes that clear a room.</summary>
internal static class ParcelSolver
{
    /// <summary>A move and the room after it.</summary>
    public sealed record Step(BoxSwipe Swipe, Room Room, Step? Before);

    /// <summary>None if there is no way within so many moves, or if more rooms than that would have to be looked at.</summary>
    public static List<Step>? Solve(Room start, int mostMoves, int mostRooms)
    {
        var seen = new HashSet<ulong> { start.Key };
        List<Step> level = [new(default, start, null)];
        for (int moves = 0; moves < mostMoves && level.Count > 0; moves++)
        {
            var next = new List<Step>();
            foreach (var step in level)
                foreach (var (swipe, room) in step.Room.Moves())
                {
                    if (!seen.Add(room.Key) || room.IsHopeless) continue;
                    if (seen.Count > mostRooms) return null;
                    next.Add(new Step(swipe, room, step));
                    if (room.Won || room.IsWet && room.Waited().Won) return WayTo(next[^1]);
                }
            level = next;
        }
        return null;
    }

    public static string Text(IEnumerable<Step> way) => string.Join(' ', way.Select(step => step.Swipe));

    static List<Step> WayTo(Step last) => last.Before is { } before ? [.. WayTo(before), last] : [];
}
