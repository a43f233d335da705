namespace Zeza.Server;

/// <summary>What one installation of the server decides for itself.</summary>
public sealed record ServerOptions
{
    /// <summary>Where the database lies; it is made when it is missing.</summary>
    public required string DataFolder { get; init; }

    /// <summary>
    /// Where the server listens, with semicolons between; port 0 takes a free one. Other machines come by https: in plain words they get
    /// nothing but the page of an invitation.
    /// </summary>
    public string Urls { get; init; } = "http://127.0.0.1:0";

    /// <summary>Nobody is heard without it.</summary>
    public string Word { get; init; } = Zeza.Server.Word.New();

    /// <summary>The same where an earlier server was, and with its word if it had one.</summary>
    public ServerOptions At(Uri earlier) =>
        this with { Urls = earlier.GetLeftPart(UriPartial.Authority), Word = Zeza.Server.Word.In(earlier) is { Length: > 0 } known ? known : Word };

    /// <summary>The folders the content service serves; the first that holds a file wins.</summary>
    public IReadOnlyList<string> ContentFolders { get; init; } = [];

    /// <summary>How far the server's clock runs ahead of the machine's.</summary>
    public TimeSpan ClockOffset { get; init; }

    /// <summary>Where the location service places its callers.</summary>
    public Place Location { get; init; } = Place.OfThisMachine();

    /// <summary>Hears of requests that failed inside the server.</summary>
    public Action<string>? Log { get; init; }
}
