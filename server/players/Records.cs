using System.Globalization;

namespace Zeza.Server;

/// <summary>The player server's plain-text replies: records of fields between fixed separators.</summary>
public static class Records
{
    public const string Record = "|---|---|";
    public const string Field = "|--|--|";

    public static string Join(IEnumerable<string> records) => string.Join(Record, records);

    public static string Of(params IEnumerable<object> fields) =>
        string.Join(Field, fields.Select(field => Convert.ToString(field, CultureInfo.InvariantCulture)));

    /// <summary>
    /// A name or place that cannot be taken for a separator, neither alone nor together with the one beside it:
    /// it holds no bar, and is not made of dashes only.
    /// </summary>
    public static string Clean(string text)
    {
        text = string.Concat(text.Replace(Record, "").Replace(Field, "").Where(c => c != '|' && !char.IsControl(c))).Trim();
        return text.Trim('-').Length == 0 ? "" : text;
    }
}
