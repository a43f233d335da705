using Zeza_Common.Earned_Coins.P11;

namespace Zeza.Tools.LakeRoad;

/// <summary>The road's rules without a scene: a square of slabs, row by row from the top.</summary>
internal sealed record Moor(int Width, Slab[] Slabs)
{
    public int Garage => Array.FindIndex(Slabs, slab => slab.Shape == SlabShape.Garage);

    public ulong Key
    {
        get
        {
            ulong key = 0;
            foreach (var slab in Slabs) key = ulong.RotateLeft((key + (ulong)slab.Code + 1) * 0x9E3779B97F4A7C15, 29);
            return key;
        }
    }

    public static int Opposite(int side) => (side + 2) % 4;

    public int Distance(int one, int other) => Math.Abs(one % Width - other % Width) + Math.Abs(one / Width - other / Width);

    /// <summary>The cell on a side of another; none beyond the rim.</summary>
    public int? Beside(int cell, int side) => side switch
    {
        0 when cell % Width < Width - 1 => cell + 1,
        1 when cell >= Width => cell - Width,
        2 when cell % Width > 0 => cell - 1,
        3 when cell < Slabs.Length - Width => cell + Width,
        _ => null,
    };

    /// <summary>Each cell that the car leaves, and by which side; none while the road is broken.</summary>
    public List<(int Cell, int Side)>? Road()
    {
        List<(int, int)> road = [];
        for (int cell = Garage, side = Slabs[cell].Turns; ;)
        {
            road.Add((cell, side));
            int entry = 1 << Opposite(side);
            if (Beside(cell, side) is not { } next || (Slabs[next].Ends & entry) == 0) return null;
            if (Slabs[next].Shape == SlabShape.Landing) return road;
            (cell, side) = (next, int.TrailingZeroCount(Slabs[next].Ends & ~entry));
        }
    }

    /// <summary>How many stars the car takes; none while the road is broken.</summary>
    public int? Stars => Road()?.Count(step => Slabs[step.Cell].Star);

    public IEnumerable<(TileMove Move, Moor After)> Moves()
    {
        for (int cell = 0; cell < Slabs.Length; cell++)
        {
            if (Slabs[cell].Kind == SlabKind.Turning) yield return (Move(cell, TileMove.Turn), With(cell, Slabs[cell].Turned));
            if (!Slabs[cell].IsEmpty) continue;
            for (int side = 0; side < 4; side++)
            {
                if (Beside(cell, side) is not { } from || !Slabs[from].Slides) continue;
                var after = With(cell, Slabs[from]);
                after.Slabs[from] = default;
                yield return (Move(from, TileMove.Ways[Opposite(side)]), after);
            }
        }
    }

    TileMove Move(int cell, char way) => new(cell % Width, cell / Width, way);

    Moor With(int cell, Slab slab)
    {
        Slab[] slabs = [.. Slabs];
        slabs[cell] = slab;
        return this with { Slabs = slabs };
    }
}
