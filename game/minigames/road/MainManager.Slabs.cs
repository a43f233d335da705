/*
 * Records where each tile of the current level lies and how it is turned, and lays the tiles out
 * again from such a record. Slabs are matched to Level.tiles by order alone, so that order must be
 * the same when keeping and when restoring.
 */
namespace Zeza_Common.Earned_Coins.P11;

// What is kept of a road that is being built.
public sealed partial class MainManager
{
    sealed record Slabs(int Level, Slab[] All);

    /// <param name="Turn">In degrees.</param>
    readonly record struct Slab(int Column, int Row, int Turn);

    static Slab SlabOf(Tile tile)
    {
        var (column, row) = Board.CellOf(tile.Object);
        return new Slab(column, row, (int)Math.Round(tile.Object.Turn));
    }

    internal void KeepSlabs() => earnedCoinsPuzzleManager.KeepRound(new Slabs(levelindex, [.. Level!.tiles.Select(SlabOf)]));

    /// <summary>
    /// The counts are compared before the Zip, which would silently drop what the longer list has
    /// too many.
    /// </summary>
    bool CanLieSo(Slabs slabs) => slabs.Level == levelindex && slabs.All.Length == Level!.tiles.Count
        && slabs.All.DistinctBy(slab => (slab.Column, slab.Row)).Count() == slabs.All.Length
        && slabs.All.All(slab => Level.board.Cells.Contains((slab.Column, slab.Row)))
        && Level.tiles.Zip(slabs.All).All(pair => CanLieSo(pair.First, pair.Second));

    static bool CanLieSo(Tile tile, Slab slab)
    {
        var own = SlabOf(tile);
        // With the tile at (1, 2) turned 90, a slab at (1, 2) turned 270 counts as turned but not
        // moved, and passes only if the tile is rotatable.
        bool turned = slab.Turn != own.Turn, moved = slab with { Turn = own.Turn } != own;
        return !(moved && tile.isFixed) && !(turned && !tile.isRotatable) && (slab.Turn - own.Turn) % 90 == 0;
    }

    void GoOnWithSlabs()
    {
        if (earnedCoinsPuzzleManager.KeptRound<Slabs>(CanLieSo) is not { } slabs) return;
        foreach (var (tile, slab) in Level!.tiles.Zip(slabs.All)) tile.LieAt((slab.Column, slab.Row), slab.Turn);
        walkThrough.Stop();
    }
}
