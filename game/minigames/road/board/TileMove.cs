using System.Text.RegularExpressions;

namespace Zeza_Common.Earned_Coins.P11;

/// <summary>One move, written as column, row from the top, and way: 2,0L. The way T is a turn.</summary>
public readonly partial record struct TileMove(int Column, int Row, char Way)
{
    public const char Turn = 'T';

    /// <summary>Counter-clockwise, as tiles are turned.</summary>
    public const string Ways = "RULD";

    public (int Column, int Row) Target => Way switch
    {
        'R' => (Column + 1, Row),
        'L' => (Column - 1, Row),
        'D' => (Column, Row + 1),
        'U' => (Column, Row - 1),
        _ => (Column, Row),
    };

    /// <summary>The slide from one cell to another, if they are neighbours.</summary>
    public static TileMove? Between((int Column, int Row) from, (int Column, int Row) to) =>
        Ways.Select(way => (TileMove?)new TileMove(from.Column, from.Row, way)).FirstOrDefault(move => move!.Value.Target == to);

    public static TileMove? Read(string text) => Form().IsMatch(text) ? new TileMove(text[0] - '0', text[2] - '0', text[3]) : null;

    public override string ToString() => $"{Column},{Row}{Way}";

    [GeneratedRegex("^[0-9],[0-9][RULDT]$")]
    private static partial Regex Form();
}
