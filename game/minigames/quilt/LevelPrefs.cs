namespace Zeza_Common.Quilt;

/// <summary>A quilt that has been begun: its number, its moves and seconds so far, and the pieces on it.</summary>
public sealed record LevelPrefs(int v, int moveCount, float currentTime, PiecePrefs[] piecesPrefs);

/// <summary>A piece, and the cell under the first of its own.</summary>
public readonly record struct PiecePrefs(int id, int Column, int Row)
{
    internal Cell Cell => new(Column, Row);
}
