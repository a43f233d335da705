using System.Globalization;

namespace Zeza.Server;

/// <summary>The fields of a posted form, each held to a length.</summary>
public readonly struct Form(IFormCollection fields)
{
    const int LongestId = 128;

    /// <summary>An id, which is taken whole or not at all.</summary>
    public string Id(string field)
    {
        var id = Value(field);
        return id.Length <= LongestId ? id : throw new BadHttpRequestException($"{field} is too long");
    }

    /// <summary>A text for people, cut to <paramref name="longest"/> characters.</summary>
    public string Text(string field, int longest)
    {
        var text = Value(field);
        if (text.Length <= longest) return text;
        return text[..(char.IsHighSurrogate(text[longest - 1]) ? longest - 1 : longest)];
    }

    /// <summary>A whole number; a missing one counts as 0.</summary>
    public int Number(string field) =>
        Value(field) is not { Length: > 0 } text ? 0
        : int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number
        : throw new BadHttpRequestException($"{field} is no whole number");

    // A field may come twice; the first counts.
    string Value(string field) => fields[field] is { Count: > 0 } values ? values[0] ?? "" : "";

    internal static async Task<Form> Read(HttpRequest request)
    {
        if (!request.HasFormContentType) throw new BadHttpRequestException("A form is expected", StatusCodes.Status415UnsupportedMediaType);
        try
        {
            return new Form(await request.ReadFormAsync(request.HttpContext.RequestAborted));
        }
        catch (Exception e) when (e is NotSupportedException or IOException and not BadHttpRequestException)
        {
            throw new BadHttpRequestException("The form is cut off, or in a script that isn't read here");
        }
    }
}
