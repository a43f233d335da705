/*
 * Makes the quilt levels world by world. For each level Find repeats Try until a random figure can
 * be cut into the wanted number of patches, is unlike the quilts already used, has exactly one
 * solution and fits its patches into the tray. Cut and Grow make the patches, QuiltSolver judges
 * them and LayTray spreads them out. The quilts of a world are then sorted by dead ends, so a
 * level's number is settled only after its whole world has been found.
 */
using SkiaSharp;
using Zeza_Common.Quilt;

namespace Zeza.Tools;

/// <summary>Cuts figures into patches that go together in one way only, and orders each world by the solver's dead ends.</summary>
internal sealed class QuiltMaker : LevelMaker
{
    const int Smallest = 3, Largest = 6, TrayColumns = 16, TrayRows = 11;

    /// <param name="LeastDeadEnds">Keeps a world from beginning with less than the one before it has taught.</param>
    sealed record World(int FewestPieces, int MostPieces, int MostStones, int Extras, int LeastDeadEnds, string News);

    sealed record Quilt(QuiltOutline Outline, GameLevel Level, int DeadEnds);

    static readonly World[] worlds =
    [
        new(3, 5, 0, 0, 0, ""),
        new(5, 7, 2, 0, 4, "buttons"),
        new(7, 9, 3, 1, 30, "a patch too many"),
        new(9, 11, 3, 2, 200, "two too many"),
    ];

    /// <summary>
    /// One generator and one list of used outlines serve all worlds, so quilts must be found one
    /// after another. An added or dropped draw changes every quilt that follows.
    /// </summary>
    readonly Random dice = new(10);
    readonly List<QuiltOutline> used = [];

    public override string Name => "quilt";

    /// <summary>
    /// Sorting comes before the news is given out, so the news of a world goes to its easiest quilt
    /// and not to the first one found.
    /// </summary>
    public override IEnumerable<MadeLevel> Make(Workshop workshop) =>
        worlds.SelectMany(world => Enumerable.Range(0, GameState.LevelsInWorld).Select(number => Find(world, number))
                .OrderBy(quilt => quilt.DeadEnds).ThenBy(quilt => quilt.Outline.Cells.Count)
                .Select((quilt, number) => (Quilt: quilt, News: number == 0 ? world.News : "")))
            .Select((one, index) => new MadeLevel($"{GameState.FileOf(index)}.data",
                $"<GameLevel positions=\"{one.Quilt.Level.positions}\"\n  pieces=\"{one.Quilt.Level.pieces}\"/>\n",
                one.Quilt.DeadEnds, one.Quilt.Outline.Shape, (canvas, box) => Draw(one.Quilt.Level, canvas, box),
                $"{one.Quilt.Outline.Name}, {one.Quilt.Level.Patches.Count()} patches  {one.News}"));

    Quilt Find(World world, int number)
    {
        // The number of pieces rises with the level but starts some way into the range because of
        // the 8. As number + 8 stays below LevelsInWorld + 8, the whole division never passes
        // MostPieces. With 16 levels, the first world would go from 3 + 8 * 3 / 24 = 4 to 3 + 23 *
        // 3 / 24 = 5.
        int pieces = world.FewestPieces + (number + 8) * (world.MostPieces - world.FewestPieces + 1) / (GameState.LevelsInWorld + 8);
        while (true)
        {
            if (Try(world, pieces) is not { } quilt) continue;
            used.Add(quilt.Outline);
            return quilt;
        }
    }

    Quilt? Try(World world, int count)
    {
        if (QuiltOutline.Draw(dice, dice.Next(count * 4, count * 6)) is not { } outline) return null;
        // Only cells with at least five neighbours in the figure can become stones, which keeps
        // them off most of the rim. A world with stones asks for at least one.
        var stones = Shuffled(outline.Cells.Where(cell => cell.Neighbours.Count(outline.Cells.Contains) >= 5))
            .Take(world.MostStones == 0 ? 0 : dice.Next(world.MostStones) + 1).ToList();
        var slots = outline.Cells.Except(stones).ToList();
        if (world.MostStones > 0 && stones is [] || Cut(slots, count) is not { } pieces) return null;
        if (used.Exists(other => outline.IsLike(other, outline.Cells.Count < 20 ? 1 : 3))) return null;

        // An extra piece is cut from the same quilt, so it seems to fit.
        var extras = Enumerable.Range(0, world.Extras).Select(_ => Grow(slots[dice.Next(slots.Count)], slots, dice.Next(4, Largest))).ToList();
        // An extra shaped like a real patch could take its place, and the solver would not notice,
        // since it counts equal shapes as one kind. Grow can also get stuck early and return too
        // small a piece.
        if (extras.Exists(extra => extra.Length < Smallest || pieces.Select(QuiltSolver.ShapeOf).Contains(QuiltSolver.ShapeOf(extra)))) return null;
        var solver = new QuiltSolver(slots, pieces.Concat(extras));
        if (solver.Solutions != 1 || solver.DeadEnds < world.LeastDeadEnds || LayTray(Shuffled(pieces.Concat(extras))) is not { } tray) return null;
        // Extras are recognised by the array itself, not by its cells, so shuffling and LayTray
        // must pass on the same arrays.
        return new Quilt(outline, GameLevel.Of(slots, stones, tray.Select(one => new Patch(one.Cells, one.At, extras.Contains(one.Cells)))), solver.DeadEnds);
    }

    List<Cell[]>? Cut(List<Cell> slots, int count)
    {
        for (int tries = 0; tries < 20; tries++)
        {
            var (free, pieces) = (slots.ToList(), new List<Cell[]>());
            while (free.Count > 0 && pieces.TrueForAll(piece => piece.Length >= Smallest))
            {
                // Starting at the free cell with the fewest free neighbours uses up tips and
                // corners before they are cut off as scraps. Shuffling first lets chance decide
                // between equals.
                pieces.Add(Grow(Shuffled(free).MinBy(cell => cell.Neighbours.Count(free.Contains)), free, dice.Next(Smallest, Largest + 1)));
                free.RemoveAll(pieces[^1].Contains);
            }
            // The loop stops after a piece that is too small, so only the last one needs checking.
            if (pieces.Count == count && pieces[^1].Length >= Smallest) return pieces;
        }
        return null;
    }

    /// <summary>A piece of up to so many cells, listed by column and then by row.</summary>
    Cell[] Grow(Cell seed, List<Cell> free, int size)
    {
        List<Cell> piece = [seed];
        while (piece.Count < size && piece.SelectMany(cell => cell.Neighbours).Intersect(free).Except(piece).ToList() is [_, ..] next)
            piece.Add(next[dice.Next(next.Count)]);
        // The fixed order makes pieces of the same shape give the same text in
        // QuiltSolver.ShapeOf, whatever order they grew in.
        return [.. piece.OrderBy(cell => cell.Column).ThenBy(cell => cell.Row)];
    }

    /// <summary>Lays the pieces round the middle of the basket, so that none touches another.</summary>
    static List<(Cell[] Cells, Cell At)>? LayTray(List<Cell[]> pieces)
    {
        var free = QuiltOutline.Grid(TrayColumns, TrayRows).ToHashSet();
        var middle = Cell.Middle(free);
        var laid = new List<(Cell[], Cell)>();
        foreach (var piece in pieces)
        {
            // Of all places where the whole piece is on free cells, the one nearest the middle
            // wins. Height counts 1.3 times, so the heap spreads more to the sides than up and
            // down.
            var cells = QuiltOutline.Grid(TrayColumns, TrayRows).Select(at => at.GetMatchPositions(piece)).Where(free.IsSupersetOf)
                .MinBy(there => ((Cell.Middle(there) - middle) * new Engine.Vec(1, 1.3f)).Length);
            if (cells is null) return null;
            // Removing the neighbours leaves a gap round the piece. It removes the piece's own
            // cells too, because in a connected piece of two or more each cell is a neighbour of
            // another.
            free.ExceptWith(cells.SelectMany(cell => cell.Neighbours));
            laid.Add((piece, cells[0]));
        }
        return laid;
    }

    List<T> Shuffled<T>(IEnumerable<T> things) => [.. things.OrderBy(_ => dice.Next())];

    static void Draw(GameLevel level, SKCanvas canvas, SKRect box)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        var middle = Cell.Middle(level.Slots);
        void Dot(Cell cell, float radius) =>
            canvas.DrawCircle(box.MidX + (cell.LocalPosition - middle).X / 5, box.MidY - (cell.LocalPosition - middle).Y / 5, radius, paint);
        foreach (var stone in level.Stones) Dot(stone, 3);
        foreach (var (number, patch) in level.Patches.Where(patch => !patch.IsExtra).Index())
        {
            // Steps of 67 degrees keep successive patches apart in hue: 0, 67, 134, 201, 268, 335,
            // then 402 % 360 = 42.
            paint.Color = SKColor.FromHsl(number * 67 % 360, 55, 58);
            foreach (var cell in patch.Cells) Dot(cell, 7.5f);
        }
    }
}
