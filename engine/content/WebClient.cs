using System.Net;
using System.Net.Sockets;

namespace Zeza.Engine;

/// <summary>The connections that all requests share.</summary>
internal static class WebClient
{
    const int MostHops = 5;

    static readonly HttpClient client = new(new SocketsHttpHandler
    {
        AllowAutoRedirect = false, // see GoOn
        AutomaticDecompression = DecompressionMethods.All,
        ConnectTimeout = TimeSpan.FromSeconds(10),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>Sends a message and gives its answer as soon as that begins.</summary>
    public static async Task<HttpResponseMessage> Send(HttpRequestMessage message, Device from, CancellationToken ended)
    {
        from.NeedNetwork();
        if (from.Carrier is { } carrier) return await carrier.SendAsync(message, ended);
        for (int hops = 0; ; hops++)
        {
            var answer = await (from.CarrierTo(message.RequestUri!) is { } known ? known.SendAsync(message, ended)
                : client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, ended));
            if (hops == MostHops || GoOn(message, answer) is not { } next) return answer;
            answer.Dispose();
            message = next;
        }
    }

    /// <summary>The same question to another server, if this one sends it on. What changes something stays with the server that it was meant for, and none sends the game to its own machine: there it is trusted.</summary>
    internal static HttpRequestMessage? GoOn(HttpRequestMessage message, HttpResponseMessage answer)
    {
        if ((int)answer.StatusCode is not (301 or 302 or 303 or 307 or 308) || message.Method != HttpMethod.Get && message.Method != HttpMethod.Head) return null;
        if (answer.Headers.Location is not { } way || message.RequestUri is not { } here) return null;
        var there = new Uri(here, way);
        if (there.Scheme is not ("http" or "https") || there.IsLoopback && !here.IsLoopback) return null;
        var next = new HttpRequestMessage(message.Method, there);
        foreach (var (name, values) in message.Headers) next.Headers.TryAddWithoutValidation(name, values);
        return next;
    }

    /// <summary>What goes wrong between a request and its answer.</summary>
    public static bool IsFailure(Exception e) =>
        e is HttpRequestException or OperationCanceledException or UriFormatException or InvalidOperationException or NotSupportedException
            or SocketException; // of a connection that has ended before its first word

    /// <summary>Whose fault it is when an answer that has begun can't be read or kept.</summary>
    public static WebFailure KindOf(Exception e) => e switch
    {
        HttpIOException or IOException { InnerException: SocketException } => WebFailure.Connection,
        HeldException => WebFailure.Held,
        IOException or UnauthorizedAccessException => WebFailure.Disk,
        _ => WebFailure.Data,
    };
}
