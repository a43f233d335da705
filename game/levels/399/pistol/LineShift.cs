using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_399;

/// <summary>What a swipe does on the pistol's board, told in places alone.</summary>
public static class LineShift
{
    // How far apart two places may lie and still touch.
    const float Reach = 2 * SceneObject.CanvasUnitsInWorld;

    /// <summary>Where the piece on each place of the swiped line goes. The line is a ring that leaves the gun out; only the slot enters it.</summary>
    /// <param name="places">Of all pieces, and of the gun.</param>
    public static Dictionary<Vec, Vec> Of(IReadOnlyCollection<Vec> places, Vec swiped, SwipeDirection way, Vec gun, Vec slot)
    {
        Vec[] line = [.. Chain(places, swiped, -way.Ahead()).Reverse(), swiped, .. Chain(places, swiped, way.Ahead())];
        var moves = line.Index().ToDictionary(place => place.Item, place => line[(place.Index + 1) % line.Length]);
        if (!moves.Remove(gun, out var dropped)) return moves;
        if (way == SwipeDirection.Left) moves[line[^1]] = dropped;
        else if (way == SwipeDirection.Right && !(moves.TryGetValue(slot, out var target) && target == gun))
            foreach (var pushed in moves.Keys.Where(place => moves[place] == gun).ToList()) moves[pushed] = line[0];
        return moves;
    }

    static IEnumerable<Vec> Chain(IReadOnlyCollection<Vec> places, Vec from, Vec ahead)
    {
        while (Next(places, from, ahead) is { } next) yield return from = next;
    }

    static Vec? Next(IReadOnlyCollection<Vec> places, Vec from, Vec ahead)
    {
        Vec? nearest = null;
        float least = Reach;
        foreach (var place in places)
        {
            float far = Vec.Distance(place, from);
            if (far > 0 && far < least && Vec.Distance(from + far * ahead, place) < 1)
            {
                nearest = place;
                least = far;
            }
        }
        return nearest;
    }
}
