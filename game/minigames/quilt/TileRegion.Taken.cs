/*
 * Turns the pieces on the quilt into numbers and first cells, and puts them back; CanTake must
 * agree before Take, which indexes pieces unchecked.
 */
namespace Zeza_Common.Quilt;

// The pieces on a quilt that was left before it was finished.
public sealed partial class TileRegion
{
    /// <summary>
    /// Cells are assigned at release, so a piece still flying to the quilt is included.
    /// </summary>
    internal PiecePrefs[] Taken =>
    [
        .. from piece in pieces
           where piece.boardPositions is not []
           let cell = piece.boardPositions[0]
           select new PiecePrefs(piece.id, cell.Column, cell.Row),
    ];

    internal bool CanTake(PiecePrefs[] taken)
    {
        // Checked first, because the next line indexes pieces by these numbers.
        if (taken.Any(piece => piece.id < 0 || piece.id >= pieces.Count)) return false;
        var cells = taken.SelectMany(piece => piece.Cell.GetMatchPositions(pieces[piece.id].Patch.Cells)).ToList();
        // Each cell must belong to this quilt, none be covered twice, and no piece appear twice;
        // an empty list passes.
        return cells.TrueForAll(slots.ContainsKey) && cells.Distinct().Count() == cells.Count && taken.DistinctBy(piece => piece.id).Count() == taken.Length;
    }

    internal void Take(PiecePrefs[] taken)
    {
        foreach (var piece in taken) pieces[piece.id].LieOn(piece.Cell);
    }
}
