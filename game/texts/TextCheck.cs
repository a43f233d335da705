using System.Text.Json;
using System.Text.RegularExpressions;
using Orun_Plix;

namespace Zeza_Common;

/// <summary>Finds what is wrong with the texts of a content folder, and what is only missing and will be shown in English.</summary>
public static partial class TextCheck
{
    /// <summary>One line for each file and kind of fault.</summary>
    /// <param name="within">The folder to look through, if it isn't all of the content.</param>
    public static IEnumerable<(string Line, bool IsFault)> Check(string contentFolder, string? within = null)
    {
        string Shown(string file) => Path.GetRelativePath(Path.Combine(contentFolder, ".."), file).Replace('\\', '/');
        var english = Files("*" + TextFile.NameOf(Languages.ENGLISH)).ToDictionary(file => Path.GetDirectoryName(file)!, TextFile.Read);
        foreach (var (folder, texts) in english)
            foreach (var language in Enum.GetValues<Languages>())
            {
                string file = Path.Combine(folder, TextFile.NameOf(language));
                foreach (var (fault, isFault) in Compare(file, texts)) yield return ($"{Shown(file)}: {fault}", isFault);
            }

        var common = new Dictionary<string, string>();
        foreach (string folder in TextFile.SharedFolders(contentFolder))
            if (Name(TextFile.Read(folder, Languages.ENGLISH).Where(t => !common.TryAdd(t.Key, t.Value)).Select(t => t.Key)) is { } twice)
                yield return ($"{Shown(folder)}: another subject has the text {twice} too", true);
        foreach (string scene in Files("*.scene").Concat(Files("*.template")).Concat(Files("*.part")))
        {
            var own = english.GetValueOrDefault(Path.Combine(Path.GetDirectoryName(scene)!, "texts")) ?? [];
            foreach (var (line, key) in KeysIn(File.ReadAllText(scene), own).Where(named => !common.ContainsKey(named.Key) && !own.ContainsKey(named.Key)))
                yield return ($"{Shown(scene)}({line}): there is no text {key}", true);
        }

        IEnumerable<string> Files(string pattern) =>
            Directory.EnumerateFiles(within ?? contentFolder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal);
    }

    /// <summary>The keys that a file of a scene or of its code names, with their lines.</summary>
    /// <remarks>A level's keys begin with its mark, as in L396_Cat: so they are found wherever they stand, also as parameters and voices, and so are those of other levels.</remarks>
    public static IEnumerable<(int Line, string Key)> KeysIn(string written, Dictionary<string, string> own)
    {
        string mark = own.Keys.Where(key => key.Contains('_')).CountBy(key => key.Split('_')[0]).OrderByDescending(used => used.Value)
            .Select(used => "|" + Regex.Escape(used.Key)).FirstOrDefault("");
        // What follows a bracket is a component: the classes of some levels bear the mark too.
        var marked = new Regex($@"(?<!</?)\b(?:L\d{{3}}{mark})_\w+\b(?<!_)(?!\{{)");
        return
            from line in written.Split('\n').Index()
            from key in Key().Matches(line.Item).SelectMany(match => (match.Groups[1].Value + match.Groups[2].Value).Split('+')).Union(marked.Matches(line.Item).Select(match => match.Value))
            select (line.Index + 1, key);
    }

    static IEnumerable<(string Fault, bool IsFault)> Compare(string file, Dictionary<string, string> english)
    {
        var translated = new Dictionary<string, string>();
        string? unreadable = null;
        try { if (File.Exists(file)) translated = TextFile.Parse(file); }
        catch (JsonException e) { unreadable = e.Message; }
        if (unreadable is not null) yield return (unreadable, true);
        else if (Name(english.Keys.Where(key => translated.GetValueOrDefault(key, "") == "")) is { } missing) yield return ($"not translated: {missing}", false);
        if (Name(translated.Keys.Except(english.Keys)) is { } unknown) yield return ($"not in English: {unknown}", true);
        var different = translated.Where(t => t.Value != "" && english.TryGetValue(t.Key, out var text) && !Places(t.Value).SetEquals(Places(text)));
        if (Name(different.Select(t => t.Key)) is { } keys) yield return ($"other places for values than in English: {keys}", true);
    }

    static string? Name(IEnumerable<string> keys)
    {
        const int shown = 5;
        string[] all = [.. keys];
        return all.Length == 0 ? null : string.Join(", ", all.Take(shown)) + (all.Length > shown ? $" and {all.Length - shown} more" : "");
    }

    static HashSet<string> Places(string text) => [.. Place().Matches(text).Select(match => match.Value)];

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Place();

    // Where scenes name texts; what a parameter stands for is known only when it is put in.
    [GeneratedRegex("""(?:[lL]ocalizationKey|LocalizationText|HintText)="([^"{#]+)"|ShowAlphaText(?:Once)?\('([^'{]+)'\)""")]
    private static partial Regex Key();
}
