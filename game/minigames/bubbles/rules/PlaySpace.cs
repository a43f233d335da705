using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>Where one of the three games is played.</summary>
public enum Venue { Laundry, Jug, Tower }

/// <summary>The walls, ceiling and losing line of a game, in units of the canvas; the cannon turns about 0, 0.</summary>
/// <param name="LastX">The rightmost half column.</param>
/// <param name="LosingRow">A ball in this row lies on the line.</param>
/// <param name="Ceiling">How high the centres of the top row lie.</param>
public sealed record PlaySpace(int LastX, int LosingRow, float Ceiling)
{
    public const float Radius = 0.28f * SceneObject.CanvasUnitsInWorld;

    static readonly Vec step = new Vec(0.65f, 0.5f) * SceneObject.CanvasUnitsInWorld;
    static readonly PlaySpace laundry = new(28, 15, 596), jug = new(37, 13, 552), tower = new(24, 22, 836);

    public HexGrid Grid { get; } = new(new Vec(-LastX * step.X / 4, Ceiling), step);

    /// <summary>How far to either side the centre of a ball gets.</summary>
    public float Wall => -Grid.Origin.X;

    /// <summary>Lowering can push balls two rows beyond the line.</summary>
    public int Rows => LosingRow + 3;

    public static PlaySpace Of(Venue venue) => venue switch { Venue.Laundry => laundry, Venue.Jug => jug, _ => tower };

    public bool Holds(HexCell cell) => cell.X >= 0 && cell.X <= LastX && cell.Row >= 0 && cell.Row < Rows;

    public IEnumerable<HexCell> CellsOf(int row)
    {
        for (int x = row & 1; x <= LastX; x += 2) yield return new HexCell(x, row);
    }
}
