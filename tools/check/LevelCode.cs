using System.Text.RegularExpressions;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>A line of a level's own classes, without its comment. What their code does besides its tables is only known by reading it.</summary>
internal sealed partial record LevelCode(string File, int Line, string Text)
{
    public static List<LevelCode> ReadAll(string root, string level)
    {
        string folder = Path.Combine(root, "game", "levels", level);
        return level == "" || !Directory.Exists(folder) ? [] :
        [
            .. from file in Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
               from line in System.IO.File.ReadLines(file).Index()
               select new LevelCode(Path.GetRelativePath(root, file).Replace('\\', '/'), line.Index + 1, Comment().Replace(line.Item, "")),
        ];
    }

    /// <summary>The operation that the line declares, as in "public void Ring() => …"; or nothing.</summary>
    public string Declares => Declaration().Match(Text).Groups[1].Value;

    /// <summary>Whether the text stands in it between quotes.</summary>
    public bool Quotes(string text) => Text.Contains($"\"{text}\"", StringComparison.Ordinal);

    /// <summary>Whether one of these operations is called in it with that text, or with one that is put together and may be that.</summary>
    public bool Calls(string operations, string text) =>
        Regex.Matches(Text, $$"""\b(?:{{operations}})\((?:"[^"]*", )*(?:"([^"]*)"(?! \+)|\$?"([^"{]*)(?:\{|" \+))""")
            .Any(call => call.Groups[1].Success ? Quotes(text) : text.StartsWith(call.Groups[2].Value, StringComparison.Ordinal));

    public bool Has(string pattern) => Regex.IsMatch(Text, pattern);

    public SceneFault Fault(string text) => new(File, Line, text);

    [GeneratedRegex(@"(^|\s)//.*")]
    private static partial Regex Comment();

    [GeneratedRegex(@"\bpublic void (\w+)\(")]
    private static partial Regex Declaration();
}
