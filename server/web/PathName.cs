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

    public static bool IsName(string name) =>
        name.Length is > 0 and <= LongestName && name is not ("." or "..") && !name.Any(char.IsControl);
}
