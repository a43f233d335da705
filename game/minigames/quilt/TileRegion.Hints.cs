using Zeza.Engine;

namespace Zeza_Common.Quilt;

// A hint is a pale copy of a piece, in a place where it belongs.
public sealed partial class TileRegion
{
    public List<Piece> hintPieces { get; } = [];

    /// <summary>Shows the place of a piece that lies wrong, or else of one in the basket; says whether there was one to show.</summary>
    public bool ShowHint()
    {
        var open = pieces.FindAll(piece => !piece.Patch.IsExtra && !hintPieces.Exists(hint => hint.id == piece.id));
        var misplaced = open.Intersect(Placed).Where(piece => !FindSamePieces(piece).Any(same => Lies(piece, same.Patch)));
        return misplaced.Concat(open.Where(piece => piece.status == Piece.Status.OnBottom)).Any(ShowHint);
    }

    bool ShowHint(Piece piece)
    {
        var place = FindSamePieces(piece).Select(same => same.Patch).FirstOrDefault(patch =>
            !patch.IsExtra && !Placed.Any(other => other.boardPositions[0] == patch.Cells[0]));
        if (place is null) return false;
        var hint = CreatePiece(piece.id, place, Kit.hintPiecesTransform);
        (hint.Object.At, hint.Object.Scale) = (place.Cells[0].LocalPosition, Vec.One * 7);
        hint.Object.ScaleTo(1, 0.3f).With(Ease.OutCubic);
        hintPieces.Add(hint);
        return true;
    }

    static bool Lies(Piece piece, Patch place) => piece.boardPositions.SequenceEqual(place.Cells);

    /// <summary>The piece itself, and then all that could take its place.</summary>
    IEnumerable<Piece> FindSamePieces(Piece sample) => pieces
        .Where(piece => sample.Patch.Cells[0].GetMatchPositions(piece.Patch.Cells).SequenceEqual(sample.Patch.Cells))
        .OrderBy(piece => piece != sample);
}
