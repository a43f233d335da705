using System.Text.Json;
using System.Text.RegularExpressions;
using Orun_Plix;

namespace Zeza_Common;

/// <summary>Finds what is wrong with the texts of a content folder, and what is only missing and will be shown in English.</summary>
public static partial class TextCheck
{
    /// <summary>One line for each file and kind of fault.</summary>
    public static IEnumerable<(string Line, bool IsFault)> Check(string contentFolder)
    {
        string Shown(string file) => Path.GetRelativePath(Path.Combine(contentFolder, ".."), file);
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
            string written = File.ReadAllText(scene);
            var keys = Key().Matches(written).Select(match => match.Groups[1].Value + match.Groups[2].Value).Concat(OwnKeys(written, own)).Distinct();
            if (Name(keys.Where(key => !common.ContainsKey(key) && !own.ContainsKey(key))) is { } unknown) yield return ($"{Shown(scene)}: there is no text {unknown}", true);
        }

        IEnumerable<string> Files(string pattern) => Directory.EnumerateFiles(contentFolder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal);
    }

    // A level's keys begin with its mark, as in L396_Cat: so they are found wherever they stand, also as parameters and voices.
    static IEnumerable<string> OwnKeys(string written, Dictionary<string, string> own)
    {
        string[] marks = [.. own.Keys.Where(key => key.Contains('_')).Select(key => key.Split('_')[0]).Distinct()];
        return marks is [var mark] ? Regex.Matches(written, $@"\b{Regex.Escape(mark)}_\w+\b(?!\{{)").Select(match => match.Value) : [];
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
    [GeneratedRegex("""(?:[lL]ocalizationKey|LocalizationText|HintText)="([^"{]+)"|ShowAlphaText(?:Once)?\('([^'{]+)'\)""")]
    private static partial Regex Key();
}
