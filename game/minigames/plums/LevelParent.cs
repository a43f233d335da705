using Zeza.Engine;

namespace Zeza.ExtraPuzzle_2;

/// <summary>A level: the crate's outline, what lies in it, and how it is emptied.</summary>
public sealed class LevelParent : Component
{
    public const char Outside = '#', Empty = '.', Potato = 'o';
    public const string Kinds = "1234";
    const int MostSlots = 6;

    // With fruit of radius 0.5, a ray of 1 finds just the neighbour.
    const float Step = 1.2f * SceneObject.CanvasUnitsInWorld;

    /// <summary>From the top, with a slash between rows: a digit for a fruit, or one of the three letters above.</summary>
    public required string Rows;
    public required int Moves;

    /// <summary>The shortest way to win, with spaces between the moves.</summary>
    public required string Solution;

    /// <summary>A walkthrough on the web, which is opened in place of the hand's.</summary>
    public string Link = "";

    public List<Colors> Pieces { get; } = [];
    public bool HasPotatoes => Rows.Contains(Potato);
    public string[] Steps => Solution.Split(' ');

    public override IEnumerable<string> Check()
    {
        if (FaultOf(Rows.Split('/')) is { } fault) yield return fault;
        if (!Rows.Any(Kinds.Contains)) yield return "expected fruit";
        if (Steps.Length > Moves) yield return "the solution takes more moves than are allowed";
        if (Steps.Any(step => step is not (Manager.TurnLeft or Manager.TurnRight or Manager.Flip))) yield return "expected left, right and flip as moves";
    }

    /// <summary>Why fruit couldn't fall properly in such a crate, if so.</summary>
    public static string? FaultOf(string[] rows)
    {
        int width = rows[0].Length;
        if (rows.Any(row => row.Length != width) || Math.Max(width, rows.Length) > MostSlots) return $"expected even rows, {MostSlots} x {MostSlots} at most";
        if ((width + rows.Length) % 2 != 0) return "width and height must be both even or both odd";
        if (rows.SelectMany(row => row).Any(cell => cell is not (Outside or Empty or Potato) && !Kinds.Contains(cell))) return "a letter is unknown";
        var columns = Enumerable.Range(0, width).Select(x => string.Concat(rows.Select(row => row[x])));
        return rows.Concat(columns).Any(HasGap) ? "a row or column has a gap" : null;
    }

    static bool HasGap(string line)
    {
        string inside = line.Trim(Outside);
        return inside == "" || inside.Contains(Outside);
    }

    internal void Build(Board board)
    {
        string[] rows = Rows.Split('/');
        var cells = rows.SelectMany((row, y) => row.Select((cell, x) => (Letter: cell, X: x, Y: y))).Where(cell => cell.Letter != Outside).ToList();
        Vec Place(int x, int y) => new Vec(x - (rows[0].Length - 1) / 2f, (rows.Length - 1) / 2f - y) * Step;
        void Wall(Vec at, float turn) => board.Wall.Copy(Object, wall => (wall.At, wall.Turn) = (at, turn));

        foreach (var (_, x, y) in cells) board.Slot.Copy(Object, slot => slot.At = Place(x, y));
        foreach (var side in new[] { Vec.Left, Vec.Right, Vec.Up, Vec.Down })
            foreach (var (_, x, y) in cells)
            {
                bool isInside = cells.Exists(other => other.X == x + (int)side.X && other.Y == y - (int)side.Y);
                if (!isInside) Wall(Place(x, y) + side * (Step / 2 + 4), side.X * 90);
            }
        foreach (var (letter, x, y) in cells.Where(cell => cell.Letter != Empty))
            Pieces.Add(board.Piece.Copy<Colors>(Object, piece =>
            {
                piece.At = Place(x, y);
                piece.Get<Colors>()!.Begin(board, letter == Potato ? Colors.BlockCode : letter - '0');
            }));
    }
}
