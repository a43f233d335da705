using Zeza.Engine;

namespace Zeza_Common.Quilt;

/// <summary>One piece of a level: its cells in the finished quilt, and where the first of them lies in the basket.</summary>
public sealed record Patch(Cell[] Cells, Cell Tray, bool IsExtra);

/// <summary>One quilt, and with the places of its pieces also its solution.</summary>
public sealed class GameLevel : DataFile
{
    public const int MostPieces = 13;
    const string Extra = "-r";

    /// <summary>Cells between bars, as "3,0|3,1"; one with a third part is a stone.</summary>
    public string positions = "";

    /// <summary>Pieces between bars: their cells between dashes, then the place in the tray, then "r" if the quilt is made without it.</summary>
    public string pieces = "";

    public IEnumerable<Cell> Slots => Split(positions).Where(cell => cell.Count(',') == 1).Select(Cell.Parse);
    public IEnumerable<Cell> Stones => Split(positions).Where(cell => cell.Count(',') > 1).Select(Cell.Parse);

    public IEnumerable<Patch> Patches =>
        from piece in Split(pieces)
        let cells = Array.ConvertAll(CellsOf(piece), Cell.Parse)
        select new Patch(cells[..^1], cells[^1], IsExtra(piece));

    public static GameLevel Of(IEnumerable<Cell> slots, IEnumerable<Cell> stones, IEnumerable<Patch> patches) => new()
    {
        positions = string.Join('|', slots.Select(cell => $"{cell}").Concat(stones.Select(cell => $"{cell},s"))),
        pieces = string.Join('|', patches.Select(patch => string.Join('-', patch.Cells.Append(patch.Tray)) + (patch.IsExtra ? Extra : ""))),
    };

    public override IEnumerable<string> Check()
    {
        bool arePieces = Split(pieces).Select(CellsOf).All(cells => cells.Length > 1 && cells.All(Cell.IsCell));
        if (!arePieces || !Split(positions).All(Cell.IsCell))
            return ["expected cells as column,row, and for each piece a place in the tray"];
        if (Patches.Count() is 0 or > MostPieces) return [$"expected 1 to {MostPieces} pieces"];
        if (Slots.Concat(Stones).CountBy(cell => cell).Any(same => same.Value > 1)) return ["a cell is named twice"];
        var covered = Patches.Where(patch => !patch.IsExtra).SelectMany(patch => patch.Cells).ToList();
        bool coverAll = covered.Count > 0 && covered.Count == Slots.Count() && Slots.All(covered.Contains);
        return coverAll ? [] : ["the pieces don't cover each cell once"];
    }

    static string[] Split(string list) => list.Split('|', StringSplitOptions.RemoveEmptyEntries);
    static bool IsExtra(string piece) => piece.EndsWith(Extra, StringComparison.Ordinal);
    static string[] CellsOf(string piece) => (IsExtra(piece) ? piece[..^Extra.Length] : piece).Split('-');
}
