namespace Zeza.Engine.SceneFiles;

/// <summary>One call as it is written: "#id.Component.Operation(1, 'text')" or "#id.Component.Property = 1".</summary>
/// <param name="Target">The object or component, with its #.</param>
/// <param name="Sets">Whether it sets a property instead of calling an operation.</param>
internal sealed record WrittenCall(string Text, string Target, string Operation, bool Sets, string[] Arguments)
{
    /// <summary>Takes a text of calls apart.</summary>
    /// <exception cref="FormatException">It isn't written as calls are.</exception>
    public static List<WrittenCall> ReadAll(string text) =>
        [.. Parts(text, ';').Select(part => part.Trim()).Where(part => part != "").Select(Read)];

    static WrittenCall Read(string text)
    {
        int bracket = text.IndexOfAny(['(', '=']);
        string path = (bracket < 0 ? text : text[..bracket]).TrimEnd();
        int dot = path.LastIndexOf('.');
        if (bracket < 0 || dot < 2 || path[0] != '#') throw Fault();
        bool sets = text[bracket] == '=';
        string arguments = text[(bracket + 1)..].Trim();
        if (!sets)
        {
            if (!arguments.EndsWith(')')) throw Fault();
            arguments = arguments[..^1].Trim();
        }
        string[] given = arguments == "" ? [] : [.. Parts(arguments, ',').Select(a => a.Trim())];
        if (given.Contains("") || sets && given.Length != 1) throw Fault();
        return new WrittenCall(text, path[..dot], path[(dot + 1)..], sets, given);

        FormatException Fault() => new($"'{text}' is no call; expected #id.Operation(…) or #id.Component.Property = value");
    }

    /// <summary>Splits at a sign, but not within quotes.</summary>
    static IEnumerable<string> Parts(string text, char at)
    {
        int start = 0;
        bool quoted = false;
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] == '\'') quoted = !quoted;
            if (text[i] != at || quoted) continue;
            yield return text[start..i];
            start = i + 1;
        }
        if (quoted) throw new FormatException($"a quote isn't closed in: {text}");
        yield return text[start..];
    }
}
