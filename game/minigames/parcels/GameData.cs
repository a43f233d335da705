namespace Zeza_Common.VoviDidud;

/// <summary>The measures of every board. Row 0 is at the top.</summary>
public static class GameData
{
    public const int rows = 12, cols = 12;

    /// <summary>Of slides and falls, in world units a second.</summary>
    public const float movingSpeed = 10;

    public static bool Holds(int row, int col) => row is >= 0 and < rows && col is >= 0 and < cols;

    /// <summary>Row by row from the top.</summary>
    public static IEnumerable<(int Row, int Col)> Cells => Enumerable.Range(0, rows * cols).Select(index => Math.DivRem(index, cols));
}
