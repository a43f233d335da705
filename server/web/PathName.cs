using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Zeza.Server;

/// <summary>Names in a request's path: slash-separated, each short and plain.</summary>
public static class PathName
{
    const int LongestName = 128;
    const int DeepestPath = 8;

    /// <summary>The names of the route's path, refused when one of them is no name.</summary>
    public static string[] Split(HttpContext context)
    {
        var names = (context.Request.RouteValues["path"] as string ?? "").Split('/');
        if (names.Length > DeepestPath || !names.All(IsName)) throw new BadHttpRequestException("This path names nothing");
        return names;
    }

    /// <summary>A player's id as such a name, whatever text it is: letters, digits and hyphens stay, all else would mean something in a path or between two players.</summary>
    public static string OfPlayer(string id)
    {
        const int longest = 48; // two of them are a name, too
        byte[] text = Encoding.UTF8.GetBytes(id);
        var name = new StringBuilder();
        foreach (char letter in text.Select(part => (char)part))
        {
            if (char.IsAsciiLetterOrDigit(letter) || letter == '-') name.Append(letter);
            else name.Append(CultureInfo.InvariantCulture, $"~{(int)letter:X2}");
        }
        return name.Length <= longest ? name.ToString() : "~~" + Convert.ToHexString(SHA256.HashData(text))[..40];
    }

    public static bool IsName(string name) =>
        name.Length is > 0 and <= LongestName && name is not ("." or "..") && !name.Any(char.IsControl);
}
