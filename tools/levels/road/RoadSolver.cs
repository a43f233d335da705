using Zeza_Common.Earned_Coins.P11;
using Route = (int Cell, Zeza.Tools.LakeRoad.Slab Slab)[];

namespace Zeza.Tools.LakeRoad;

/// <summary>Lists the roads that a board's slabs allow, and steers towards the nearest ones with a beam of the most promising boards.</summary>
internal static class RoadSolver
{
    const int Beam = 80, RoutesTried = 3, Far = 1000;

    public sealed record Found(TileMove[] Moves, Moor End);

    sealed record Step(Moor Moor, TileMove Move, Step? Before);

    /// <summary>The shortest way found to a road with all stars, or to one that leaves some out.</summary>
    /// <param name="longest">Roads of more slabs aren't looked for.</param>
    public static Found? Solve(Moor moor, int mostMoves, bool allStars = true, int longest = int.MaxValue)
    {
        Found? best = null;
        var routes = Routes(moor).Where(route => route.Length <= longest).Select(route => (route, Guess: Guess(moor, route, allStars)));
        foreach (var (route, _) in routes.Where(near => near.Guess <= mostMoves).OrderBy(near => near.Guess).Take(RoutesTried))
            best = Steer(moor, route, best is null ? mostMoves : best.Moves.Length - 1, allStars) ?? best;
        return best;
    }

    /// <summary>Whether the slabs are there for a road of at most so many.</summary>
    public static bool HasRoute(Moor moor, int longest) =>
        Routes(moor).Exists(route => route.Length <= longest && Guess(moor, route, allStars: false) < Far);

    static Found? Steer(Moor start, Route route, int mostMoves, bool allStars)
    {
        var seen = new HashSet<ulong> { start.Key };
        List<Step> beam = [new(start, default, null)];
        for (int moves = 0; moves < mostMoves; moves++)
        {
            var next = new List<Step>();
            foreach (var step in beam)
                foreach (var (move, after) in step.Moor.Moves().Where(made => seen.Add(made.After.Key)))
                {
                    // The car leaves as soon as any road is whole.
                    if (after.Stars is not { } stars) next.Add(new Step(after, move, step));
                    else if (stars == GameManager.StarsInLevel == allStars) return new Found([.. MovesTo(step), move], after);
                }
            beam = [.. next.OrderBy(step => Guess(step.Moor, route, allStars)).Take(Beam)];
        }
        return null;
    }

    static IEnumerable<TileMove> MovesTo(Step step) => step.Before is { } before ? MovesTo(before).Append(step.Move) : [];

    /// <summary>About how many moves bring a fitting slab to each cell of a route, if none were in another's way.</summary>
    static int Guess(Moor moor, Route route, bool allStars)
    {
        var slabs = moor.Slabs;
        int sum = 0, taken = 0, filled = 0;
        int Cost(int from, int place) => slabs[from].TapsTo(route[place].Slab) is not { } taps ? Far
            : from == route[place].Cell ? taps
            : slabs[from].Slides && slabs[route[place].Cell].Kind != SlabKind.Fixed ? taps + moor.Distance(from, route[place].Cell) : Far;

        // Pairs the cheapest of some slabs and places that are still free; both are sets of bits.
        void Pair(int froms, int places, int atMost = Far)
        {
            (int Cost, int From, int Place) best = (Far, 0, 0);
            for (int f = froms & ~taken; f != 0; f &= f - 1)
                for (int p = places & ~filled; p != 0; p &= p - 1)
                    if (Cost(int.TrailingZeroCount(f), int.TrailingZeroCount(p)) is var cost && cost < best.Cost) best = (cost, f & -f, p & -p);
            if (best.Cost <= atMost) (sum, taken, filled) = (sum + best.Cost, taken | best.From, filled | best.Place);
        }

        for (int from = 0; allStars && from < slabs.Length; from++)
            if (slabs[from].Star) Pair(1 << from, (1 << route.Length) - 1);
        for (int place = 0; place < route.Length; place++) Pair(1 << route[place].Cell, 1 << place, atMost: 0);
        for (int place = 0; place < route.Length; place++)
            if ((filled >> place & 1) == 0) Pair((1 << slabs.Length) - 1, 1 << place);
        return sum;
    }

    static List<Route> Routes(Moor moor)
    {
        List<Route> routes = [];
        List<(int Cell, Slab Slab)> route = [];
        int most = moor.Slabs.Count(slab => slab.IsRoad);
        void Leave(int cell, int side)
        {
            if (moor.Beside(cell, side) is not { } next || route.Exists(step => step.Cell == next)) return;
            var there = moor.Slabs[next];
            if (there.Shape == SlabShape.Landing && there.Turns == Moor.Opposite(side)) routes.Add([.. route]);
            foreach (int onward in Enumerable.Range(0, 4).Where(onward => onward != Moor.Opposite(side) && route.Count < most))
            {
                var slab = Slab.Joining(Moor.Opposite(side), onward);
                if (there.Kind == SlabKind.Fixed && there.Ends != slab.Ends) continue;
                route.Add((next, slab));
                Leave(next, onward);
                route.RemoveAt(route.Count - 1);
            }
        }
        Leave(moor.Garage, moor.Slabs[moor.Garage].Turns);
        return routes;
    }
}
