/*
 * Makes the road levels backwards, from a solved board to a scrambled one. PlanOf sets what a
 * level number asks for, Laid builds a board whose road is already whole, and Scrambled walks away
 * from it by random moves. After each walk RoadSolver measures how far the board is from a road
 * with all stars, and Make goes on until that is just the planned number of moves. A board that
 * leads nowhere is thrown away and a new one laid with the same Random, so a level number gives
 * the same draws on each run.
 */
using SkiaSharp;
using Zeza_Common.Earned_Coins.P11;

namespace Zeza.Tools.LakeRoad;

/// <summary>Lays a road, adds other slabs, and scrambles by legal moves until the shortest solution found is long enough.</summary>
internal sealed class RoadMaker : LevelMaker
{
    const int Seed = 11000, Count = 200, FirstTurning = 11, FirstFixed = 21, FirstSheep = 31, FirstTempting = 61, Scrambles = 30;

    /// <summary>
    /// Moves is the exact length of the solution to reach. Road counts the slabs between garage and
    /// landing, without those two, and Gaps the cells left empty.
    /// </summary>
    sealed record Plan(int Width, int Moves, int Road, int Gaps, int Turning, int Fixed, int Sheep, bool Tempts);

    public override string Name => "road";

    public override IEnumerable<MadeLevel> Make(Workshop workshop) => MakeEach(Count, Make);

    static Plan PlanOf(int number)
    {
        // Spreads the values evenly over the levels, both ends included. For 4 to 15 over levels
        // 11 to 120, level 20 gives 4 + 12 * 9 / 110 = 4, level 21 gives 5 and level 120 gives 15.
        int Grown(int first, int last, int from, int to) => from + (to - from + 1) * (number - first) / (last - first + 1);
        // A new thing stays for ten levels; after that they come and go.
        int Some(int first, int every, int most) => number < first ? 0 : number < first + 10 ? 1 : (number / every + number) % (most + 1);
        // Road, gaps, garage and landing must fit into the board. Level 10 fills its 9 cells
        // exactly with 5 + 2 + 2; level 200 has 13 + 4 + 2 of 25, which leaves 6 for other slabs.
        var (width, moves, road, gaps) = number switch
        {
            <= 10 => (3, (number + 4) / 3, 3 + number / 4, 3 - number / 6),
            <= 120 => (4, Grown(11, 120, 4, 15), Grown(11, 120, 5, 8) + number % 2, 4 - number / 50),
            _ => (5, Grown(121, Count, 16, 25), Grown(121, Count, 9, 13) + number % 2, 5 - number / 160),
        };
        // The most of a thing may grow with the width. Level 200 gets (66 + 200) % 4 = 2 turning
        // slabs, but (100 + 200) % 3 = 0 fixed ones.
        return new Plan(width, moves, road, gaps, Some(FirstTurning, 3, width - 2), Some(FirstFixed, 2, 2), Some(FirstSheep, 5, width - 2),
            Tempts: number >= FirstTempting && number % 2 == 1);
    }

    static MadeLevel Make(int number)
    {
        var (plan, random) = (PlanOf(number), new Random(Seed + number));
        while (true)
        {
            // A tempting level needs slabs for a road shorter than the laid one, which scrambling
            // can't add, so this is checked before the slow search.
            if (Laid(plan, random) is not { } moor || plan.Tempts && !RoadSolver.HasRoute(moor, longest: plan.Road - 1)) continue;
            for (int round = 0, lacking = plan.Moves; round < Scrambles && lacking > 0; round++)
            {
                // Random moves partly cancel out, so more are made than are lacking: 5 lacking at
                // width 4 give 18.
                var tried = Scrambled(moor, lacking * plan.Width - 2, random);
                // A board whose road is still whole is no puzzle, and one without a solution in
                // plan.Moves is too far off or too hard for the solver.
                if (tried.Stars is not null || RoadSolver.Solve(tried, plan.Moves) is not { } found) continue;
                // A walk that came closer to the solved board is dropped, and the next round
                // starts again from the board kept so far.
                if (plan.Moves - found.Moves.Length > lacking) continue;
                (moor, lacking) = (tried, plan.Moves - found.Moves.Length);
                // If the length is right but no turn is needed, lacking is 0, so this also ends
                // the rounds and a new board is laid.
                if (lacking > 0 || plan.Turning > 0 && !found.Moves.Any(move => move.Way == TileMove.Turn)) continue;
                int slabs = found.End.Road()!.Count - 1;
                // The lure is a shorter road that misses a star and takes fewer moves than the
                // solution.
                var lure = plan.Tempts ? RoadSolver.Solve(moor, plan.Moves - 1, allStars: false, longest: slabs - 1) : null;
                // The solver may end on another road than the one it steered to, so the length is
                // checked again. No lure at all compares as false and also leads to a new board.
                if (plan.Tempts && !(lure?.End.Road()!.Count - 1 < slabs)) break;
                return new MadeLevel($"games/11/levels/{number}.template", RoadFile.Of(moor, found), plan.Moves, Shapes.Of(Dots(moor)),
                    (canvas, box) => Draw(moor, canvas, box),
                    $"{slabs} slabs{(lure is null ? "" : $", {lure.End.Stars} stars in {lure.Moves.Length} moves")}");
            }
        }
    }

    /// <summary>A board with its road whole; none if this try ran into a corner.</summary>
    static Moor? Laid(Plan plan, Random random)
    {
        var moor = new Moor(plan.Width, new Slab[plan.Width * plan.Width]);
        var (slabs, road) = (moor.Slabs, new List<int>());
        int cell = random.Next(slabs.Length), side = random.Next(4);
        slabs[cell] = new Slab(SlabShape.Garage, (byte)side, SlabKind.Fixed);
        while (true)
        {
            if (moor.Beside(cell, side) is not { } next || !slabs[next].IsEmpty) return null;
            // The road enters at this side and leaves by one of the other three, as 1 to 3
            // quarters are added: entry 3 can leave by 0, 1 or 2.
            int entry = Moor.Opposite(side);
            (cell, side) = (next, (entry + random.Next(1, 4)) % 4);
            slabs[cell] = road.Count < plan.Road ? Slab.Joining(entry, side) : new Slab(SlabShape.Landing, (byte)entry, SlabKind.Fixed);
            // The landing isn't added to the road, so it gets no star and no other kind below;
            // cell still holds its place.
            if (road.Count == plan.Road) break;
            road.Add(cell);
        }
        if (moor.Distance(moor.Garage, cell) < 2) return null;

        foreach (int starred in Shuffled(road, random).Take(GameManager.StarsInLevel)) slabs[starred] = slabs[starred] with { Star = true };
        // One shuffle serves both kinds, so no slab gets two: with 1 turning and 2 fixed, index 0
        // turns and 1 and 2 are fixed.
        foreach (var (index, special) in Shuffled(road, random).Take(plan.Turning + plan.Fixed).Index())
            slabs[special] = slabs[special] with { Kind = index < plan.Turning ? SlabKind.Turning : SlabKind.Fixed };
        // The first free cells of the shuffle stay empty as gaps, then come the sheep, then random
        // road slabs.
        foreach (var (index, spare) in Shuffled(Enumerable.Range(0, slabs.Length).Where(free => slabs[free].IsEmpty), random).Skip(plan.Gaps).Index())
        {
            int end = random.Next(4);
            slabs[spare] = index < plan.Sheep ? new Slab(SlabShape.Sheep) : Slab.Joining(end, (end + random.Next(1, 4)) % 4);
        }
        return moor;
    }

    static int[] Shuffled(IEnumerable<int> cells, Random random)
    {
        int[] shuffled = [.. cells];
        random.Shuffle(shuffled);
        return shuffled;
    }

    static Moor Scrambled(Moor moor, int moves, Random random)
    {
        // Boards already seen are barred, so the walk can't step back and forth. It ends early
        // where only seen boards are left.
        var seen = new HashSet<ulong> { moor.Key };
        for (; moves > 0 && moor.Moves().Select(made => made.After).Where(after => !seen.Contains(after.Key)).ToList() is [_, ..] options; moves--)
            seen.Add((moor = options[random.Next(options.Count)]).Key);
        return moor;
    }

    /// <summary>Each slab as 3 x 3 letters, so that its road turns and mirrors with the board.</summary>
    static string[] Dots(Moor moor) =>
    [
        .. from row in moor.Slabs.Chunk(moor.Width)
           from sides in (int[][])[[4, 1, 4], [2, -1, 0], [4, 3, 4]]
           select string.Concat(row.SelectMany(slab => sides.Select(side =>
               side < 0 ? (char)('0' + (int)slab.Shape) : (slab.Ends >> side & 1) == 1 ? '+' : ' '))),
    ];

    static void Draw(Moor moor, SKCanvas canvas, SKRect box)
    {
        float step = box.Width / moor.Width;
        using var paint = new SKPaint { IsAntialias = true, StrokeWidth = step / 4, StrokeCap = SKStrokeCap.Round };
        foreach (var (cell, slab) in moor.Slabs.Index().Where(cell => !cell.Item.IsEmpty))
        {
            var place = SKRect.Create(box.Left + cell % moor.Width * step, box.Top + cell / moor.Width * step, step - 1, step - 1);
            paint.Color = (slab.Shape, slab.Kind) switch
            {
                (SlabShape.Garage, _) => SKColors.IndianRed, (SlabShape.Landing, _) => SKColors.DodgerBlue, (SlabShape.Sheep, _) => SKColors.Wheat,
                (_, SlabKind.Turning) => SKColors.Peru, (_, SlabKind.Fixed) => SKColors.Gray, _ => SKColors.OliveDrab,
            };
            canvas.DrawRect(place, paint);
            paint.Color = SKColors.Black;
            // Sides count counter-clockwise with y upwards, but the canvas has y downwards, hence
            // the minus at way.Y.
            foreach (var way in Enumerable.Range(0, 4).Where(side => (slab.Ends >> side & 1) == 1)
                         .Select(side => Engine.Vec.FromAngle(side * 90) * step * 0.4f))
                canvas.DrawLine(place.MidX, place.MidY, place.MidX + way.X, place.MidY - way.Y, paint);
            paint.Color = SKColors.Yellow;
            if (slab.Star) canvas.DrawCircle(place.MidX, place.MidY, step / 7, paint);
        }
    }
}
