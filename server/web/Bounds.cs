using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using BadHttpRequestException = Microsoft.AspNetCore.Http.BadHttpRequestException;

namespace Zeza.Server;

/// <summary>What friends may take of the machine. The server runs inside of a player's game, which must not feel it.</summary>
sealed class Bounds(Database database, Action<string>? log)
{
    const int Short = 64 * 1024, MostLongTexts = 8;

    static readonly MinDataRate slowest = new(bytesPerSecond: 8192, gracePeriod: TimeSpan.FromSeconds(10));

    readonly SemaphoreSlim longTexts = new(MostLongTexts);
    readonly TaskScheduler aside = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 4)).ConcurrentScheduler;
    bool isTold;

    public static void Apply(KestrelServerOptions kestrel)
    {
        kestrel.Limits.MaxRequestBodySize = kestrel.Limits.MaxRequestBufferSize = Short;
        kestrel.Limits.MinRequestBodyDataRate = kestrel.Limits.MinResponseDataRate = slowest;
        kestrel.Limits.RequestHeadersTimeout = TimeSpan.FromSeconds(10);
        kestrel.Limits.KeepAliveTimeout = TimeSpan.FromSeconds(75); // games let go of theirs after 60
    }

    public static void Apply(SocketTransportOptions sockets)
    {
        sockets.MaxReadBufferSize = Short;
        // The system would take whole answers off the server's hands, and hold them for callers who never read.
        sockets.CreateBoundListenSocket = endpoint =>
        {
            var socket = SocketTransportOptions.CreateDefaultBoundListenSocket(endpoint);
            socket.SendBufferSize = 2 * Short; // those that are accepted have the same
            return socket;
        };
    }

    /// <summary>Answers a request. Those of friends never have more than a quarter of the processors, and may fill half of the store.</summary>
    /// <exception cref="BadHttpRequestException">A friend adds something, and that half is full.</exception>
    public async Task Run(HttpContext context, RequestDelegate next)
    {
        if (Door.IsHome(context.Connection.RemoteIpAddress))
        {
            await next(context);
            return;
        }
        if (Adds(context.Request) && database.Read(session => session.Number(Sql.EmbeddedSize)) > Sql.MostEmbedded / 2)
        {
            if (Interlocked.Exchange(ref isTold, true) is false) log?.Invoke("Friends' half of the store is full: what they write is refused. server/README.md tells what makes room");
            throw new BadHttpRequestException("There is no room for more", StatusCodes.Status507InsufficientStorage);
        }
        bool isLong = context.Request.Path.StartsWithSegments("/games/saves");
        if (isLong) await longTexts.WaitAsync(context.RequestAborted);
        try { await Task.Factory.StartNew(() => next(context), CancellationToken.None, TaskCreationOptions.None, aside).Unwrap(); }
        finally
        {
            if (isLong) longTexts.Release();
        }
    }

    static bool Adds(HttpRequest request) =>
        !HttpMethods.IsGet(request.Method) && !HttpMethods.IsDelete(request.Method) && !PlayerServer.IsQuestion(request.Path);
}
