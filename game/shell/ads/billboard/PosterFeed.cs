using System.Xml;
using UTF;

namespace Orun_Plix;

/// <summary>A poster by its name, and the scene that it makes curious about.</summary>
public sealed record PosterOffer(string Name, string Shows);

/// <summary>The list of posters on the content servers.</summary>
public static class PosterFeed
{
    public const string Path = "LocalLevelBundle/Posters.xml", BundlePath = "LocalLevelBundle/posters";

    /// <summary>Where the posters lie, in the content and in their bundle.</summary>
    public const string Folder = "posters";

    /// <summary>The posters of a kind that show something which can be played.</summary>
    /// <exception cref="XmlException">The feed is none.</exception>
    public static PosterOffer[] Offered(string feed, AdKind kind, IReadOnlyCollection<string> scenes) =>
    [
        .. (from poster in Feed.Read(feed).Descendants("poster")
            let name = (string?)poster.Attribute("name") ?? ""
            let shows = (string?)poster.Attribute("shows") ?? ""
            let kinds = ((string?)poster.Attribute("kinds"))?.Split(' ')
            where IsPlain(name) && scenes.Contains(shows)
            where kinds is null || kinds.Contains(kind.ToString())
            select new PosterOffer(name, shows)).DistinctBy(poster => poster.Name),
    ];

    // The name becomes part of a path.
    static bool IsPlain(string name) => name != "" && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '-');
}
