/*
 * Makes each level by trial and choice. Attempt lets Mobile hang the pictures, BubbleSolver.Deal
 * find an order of balls and BubbleSolver.Solve prove a win; Make keeps, from each round of tries,
 * the one nearest to the goal that passes the tests of fairness, and stops once one is within 1 of
 * it. Subclasses give the pictures and the range of hardness. Levels are made in parallel and
 * share nothing that changes, since each has its own dice.
 */
using SkiaSharp;
using Zeza_Common.Bubbles;

namespace Zeza.Tools;

/// <summary>Makes the levels of a bubble game: of many tries at each, the one nearest to a rising line that is also fair.</summary>
internal abstract class BubbleMaker(int state, Venue venue, int count, int easiest, int hardest) : LevelMaker
{
    const int Tries = 24, MostRounds = 14, OffhandGames = 6;

    // At which share of all levels something new comes: shots by the wall, a full top row, no way without the wall.
    const double WallHelpsFrom = 0.12, FullCeilingFrom = 0.25, WallNeededFrom = 0.65;

    /// <summary>
    /// Indexed by the number of a BallColors value, so the order must follow that enum.
    /// </summary>
    static readonly SKColor[] inks = [0xff2fb5a5, 0xff3d55c8, 0xff62b043, 0xff9fdcf5, 0xffecd9a0, 0xfff08a2c, 0xfff27fa5, 0xff9a5bd0];

    sealed record Try(BallField Field, List<BallColors> Order, BubbleSolver.Shot[] Shots, int Allowed)
    {
        public int Bounces => Shots.Count(shot => shot.Bounces);
        /// <summary>
        /// A shot by the wall counts half as much again: 10 shots with 3 bounces make 11.5.
        /// </summary>
        public double Hardness => Shots.Length + Bounces / 2.0;
    }

    /// <summary>What hangs in a level, from the top, and at which share of the width.</summary>
    protected abstract (Motif Motif, float At)[] Pictures(int index);

    /// <summary>
    /// AsOrdered matters, as the caller numbers the levels by their place in the sequence.
    /// </summary>
    public override IEnumerable<MadeLevel> Make(Workshop workshop) => Enumerable.Range(0, count).AsParallel().AsOrdered().Select(Make);

    MadeLevel Make(int index)
    {
        // Seeded by game and level, so the result doesn't hang on which thread runs first. Any
        // change in how often the dice are thrown changes the level.
        var dice = new Random(state * 1000 + index);
        // Runs from 0 to 1, so count must be more than 1. In a game of 99 levels from 4 to 19,
        // index 49 has share 0.5 and goal 11.5.
        double share = index / (count - 1.0), goal = easiest + (hardest - easiest) * share;
        // From 3 colours at share 0 to 8 at share 1; share 0.5 gives 3 + (int)3.33 = 6.
        int colours = Math.Min(8, 3 + (int)(Math.Pow(share, 0.8) * 5.8));
        var fair = new List<(Try Level, int Wins)>();
        for (int round = 0; round < MostRounds && !fair.Exists(one => Math.Abs(one.Level.Hardness - goal) <= 1); round++)
        {
            var tries = Enumerable.Range(0, Tries).Select(_ => Attempt(index, colours, share, dice)).OfType<Try>().ToList();
            // Sorted first and then tested lazily, so Take(1) spares the slow solver all tries
            // behind the first fair one. Fair means that offhand play wins 5 of 6 games at share
            // 0, 4 at 0.5 and 2 at 1.
            fair.AddRange(tries.OrderBy(one => Math.Abs(one.Hardness - goal))
                .Where(one => share < WallNeededFrom || BubbleSolver.Solve(one.Field, one.Order, walls: false, one.Allowed) is null)
                .Select(one => (one, Wins: Enumerable.Range(0, OffhandGames)
                    .Count(_ => BubbleSolver.WinsOffhand(one.Field, one.Order, one.Allowed, dice))))
                .Where(one => one.Wins >= 5 - 3 * share).Take(1));
        }
        if (fair.Count == 0) throw new InvalidOperationException($"No fair level {index + 1} was found.");
        var (level, wins) = fair.MinBy(one => Math.Abs(one.Level.Hardness - goal));
        string[] pictures = [.. Pictures(index).Select(picture => picture.Motif.Name)];
        // The sorted names serve as Shape, so two levels with the same pictures count as alike,
        // wherever these hang.
        return new MadeLevel($"games/{state}/levels/{index + 1}.data", Write(level, string.Join(", ", pictures)), level.Hardness,
            string.Join(' ', pictures.Order(StringComparer.Ordinal)), (canvas, box) => Draw(level.Field, canvas, box),
            $"{colours} colours, {level.Shots.Length} of {level.Allowed} shots, {level.Bounces} by the wall, won offhand {wins} of {OffhandGames}");
    }

    Try? Attempt(int index, int colours, double share, Random dice)
    {
        if (new Mobile(PlaySpace.Of(venue), dice).Hang(Pictures(index), colours, share >= FullCeilingFrom) is not { } field) return null;
        bool walls = share >= WallHelpsFrom;
        if (BubbleSolver.Deal(field, walls, dice.NextDouble(), dice) is not { } order) return null;
        // Who needs more shots than the deal is left with the top row, so its colours come last.
        var last = field.Space.CellsOf(0).Select(cell => field[cell]).OfType<BallColors>().Distinct().ToList();
        // Must come before Solve, which replays this tail if a game outlasts the order. It also
        // needs more than two balls there, as it divides by Count - 2.
        order.AddRange([.. last, .. last, .. last]);
        if (BubbleSolver.Solve(field, order, walls) is not [{ Pops: true }, ..] shots) return null;
        // The spare shots shrink from half the solution to three: for 10 shots, 15 are allowed at
        // share 0, 14 at 0.5 and 13 at 1.
        return new Try(field, order, shots, shots.Length + Math.Max(3, (int)Math.Round(shots.Length / 2.0 * (1 - share) + 3 * share)));
    }

    string Write(Try level, string pictures) =>
        $"""
        <!-- {pictures} -->
        <BubbleLevel Venue="{venue}" maxBall="{level.Allowed}" startingBall="{level.Order[0]}" spareBall="{level.Order[1]}"
          ballTransformList="{string.Join(' ', level.Order.Skip(2))}"
          Solution="{string.Join(' ', level.Shots.Select(shot => shot.Angle))}">
        {string.Join('\n', level.Field.Write().Select(row => $"  <Rows>{row}</Rows>"))}
        </BubbleLevel>

        """;

    static void Draw(BallField field, SKCanvas canvas, SKRect box)
    {
        // Sized by height alone. Below, y is turned over, since the play space counts upwards from
        // the floor and the canvas downwards.
        float scale = box.Height / (field.Space.LosingRow * field.Space.Grid.Step.Y + 100);
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var cell in field.Taken)
        {
            var at = field.Space.Grid.CentreOf(cell);
            paint.Color = inks[(int)field[cell]!];
            canvas.DrawCircle(box.MidX + at.X * scale, box.Top + (field.Space.Ceiling - at.Y + 20) * scale, 20 * scale, paint);
        }
    }
}
