using System.Net;
using System.Net.Sockets;

namespace Zeza.Engine;

/// <summary>The connections that all requests share.</summary>
internal static class WebClient
{
    // A server may send a question on to another. What changes something stays with the one that it was meant for:
    // elsewhere, as on this machine, it would be carried out in the player's name.
    static readonly HttpClient asking = Make(goesOn: true), changing = Make(goesOn: false);

    static HttpClient Make(bool goesOn) => new(new SocketsHttpHandler
    {
        AllowAutoRedirect = goesOn,
        AutomaticDecompression = DecompressionMethods.All,
        ConnectTimeout = TimeSpan.FromSeconds(10),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>Sends a message and gives its answer as soon as that begins.</summary>
    public static Task<HttpResponseMessage> Send(HttpRequestMessage message, Device from, CancellationToken ended)
    {
        from.NeedNetwork();
        var client = message.Method == HttpMethod.Get || message.Method == HttpMethod.Head ? asking : changing;
        return from.Carrier?.SendAsync(message, ended) ?? client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, ended);
    }

    /// <summary>What goes wrong between a request and its answer.</summary>
    public static bool IsFailure(Exception e) =>
        e is HttpRequestException or OperationCanceledException or UriFormatException or InvalidOperationException or NotSupportedException;

    /// <summary>Whose fault it is when an answer that has begun can't be read or kept.</summary>
    public static WebFailure KindOf(Exception e) => e switch
    {
        HttpIOException or IOException { InnerException: SocketException } => WebFailure.Connection,
        HeldException => WebFailure.Held,
        IOException or UnauthorizedAccessException => WebFailure.Disk,
        _ => WebFailure.Data,
    };
}
