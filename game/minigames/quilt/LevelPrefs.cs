namespace Zeza_Common.Quilt;

/// <summary>A quilt that has been begun: its number, its moves and seconds so far, and the pieces on it.</summary>
/// <param name="hints">The places that were shown for a hint.</param>
public sealed record LevelPrefs(int v, int moveCount, float currentTime, PiecePrefs[] piecesPrefs, HintPrefs[]? hints = null);

/// <summary>A piece, and the cell under the first of its own.</summary>
public readonly record struct PiecePrefs(int id, int Column, int Row)
{
    internal Cell Cell => new(Column, Row);
}

/// <summary>A piece that was shown, and the one whose place it was shown in.</summary>
public readonly record struct HintPrefs(int id, int place);
