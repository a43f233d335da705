using System.Globalization;
using System.Text.RegularExpressions;
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>One move, written as row, column and way: 7,4L.</summary>
/// <param name="Hasty">Must be made before the cardboard under the box gives way; written with a ! after it.</param>
public readonly partial record struct BoxSwipe(int Row, int Col, char Way, bool Hasty = false)
{
    public const char Left = 'L', Right = 'R', Down = 'D';

    public (int Row, int Col) Target => Way switch
    {
        Left => (Row, Col - 1),
        Right => (Row, Col + 1),
        Down => (Row + 1, Col),
        _ => (Row, Col),
    };

    /// <summary>None for an upward drag: nothing is lifted by hand.</summary>
    public static char? WayOf(Vec drag)
    {
        if (Math.Abs(drag.X) > Math.Abs(drag.Y)) return drag.X > 0 ? Right : Left;
        return drag.Y < 0 ? Down : null;
    }

    public static BoxSwipe? Read(string? text) => Form().Match(text ?? "") is { Success: true, Groups: var parts }
        ? new BoxSwipe(Number(parts[1]), Number(parts[2]), parts[3].Value[0], parts[4].Success)
        : null;

    public override string ToString() => FormattableString.Invariant($"{Row},{Col}{Way}{(Hasty ? "!" : "")}");

    static int Number(Capture digits) => int.Parse(digits.Value, CultureInfo.InvariantCulture);

    [GeneratedRegex("^([0-9]|1[01]),([0-9]|1[01])([LRD])(!)?$")]
    private static partial Regex Form();
}
