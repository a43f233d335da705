using System.Text;
using Orun_Plix;

namespace Zeza_Common;

/// <summary>The texts of a folder in one comma-separated sheet, as translators like it: a line for each key, a column for each language.</summary>
public static class TextSheet
{
    const string Title = "KEY";
    const char OwnBreak = '\0'; // a text's own line break, which may also stand at its end

    // Older programs break East Asian lines only at spaces, so sheets come without them and texts get them.
    static readonly (string InSheet, string InText)[] breaks = [("。", "。 "), ("、", "、 "), ("：", "： "), ("！", "！ "), ("（", " （"), ("）", "） ")];

    /// <summary>The texts of each language that the sheet has a column for. The first line that defines a key wins.</summary>
    public static Dictionary<Languages, Dictionary<string, string>> Read(string sheet)
    {
        foreach (var (inSheet, inText) in breaks) sheet = sheet.Replace(inSheet, inText);
        var lines = Lines(sheet).ToList();
        var texts = new Dictionary<Languages, Dictionary<string, string>>();
        if (lines.Count == 0) return texts;
        for (int column = 1; column < lines[0].Count; column++)
        {
            if (!Enum.TryParse(lines[0][column], out Languages language)) continue;
            var own = texts[language] = [];
            foreach (var line in lines.Skip(1))
                if (line[0] != "" && column < line.Count) own.TryAdd(line[0], line[column]);
        }
        return texts;
    }

    /// <summary>The sheet of these texts, with a column for every language of the game.</summary>
    public static string Write(IReadOnlyDictionary<Languages, Dictionary<string, string>> texts)
    {
        var languages = Enum.GetValues<Languages>();
        var sheet = new StringBuilder(string.Join(',', languages.Select(l => l.ToString()).Prepend(Title))).Append('\n');
        foreach (string key in texts[Languages.ENGLISH].Keys)
            sheet.AppendJoin(',', languages.Select(l => texts.GetValueOrDefault(l)?.GetValueOrDefault(key) ?? "").Prepend(key).Select(Quote)).Append('\n');
        foreach (var (inSheet, inText) in breaks) sheet.Replace(inText, inSheet);
        return sheet.ToString();
    }

    static string Quote(string text) => text.AsSpan().ContainsAny(',', '"', '\n') ? $"\"{text.Replace("\"", "\"\"")}\"" : text;

    static IEnumerable<List<string>> Lines(string sheet)
    {
        sheet = sheet.Replace("\r\n", "\n").Trim() + '\n';
        var line = new List<string>();
        var column = new StringBuilder();
        bool quoted = false;
        for (int i = 0; i < sheet.Length; i++)
        {
            char c = sheet[i], next = i + 1 < sheet.Length ? sheet[i + 1] : '\n';
            if (c == '"' && next == '"' && (quoted || column.Length > 0))
            {
                column.Append('"');
                i++;
            }
            else if (c == '"') quoted = !quoted;
            else if (quoted || c is not (',' or '\n')) column.Append(c == '\n' ? OwnBreak : c);
            else
            {
                line.Add(column.ToString().Trim().Replace(OwnBreak, '\n'));
                column.Clear();
                if (c == ',') continue;
                yield return line;
                line = [];
            }
        }
    }
}
