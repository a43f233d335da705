using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using BadHttpRequestException = Microsoft.AspNetCore.Http.BadHttpRequestException;

namespace Zeza.Server;

/// <summary>What callers may take of the machine. The server runs inside of a player's game, which must not feel it.</summary>
sealed class Bounds
{
    /// <summary>Texts up to this length need no room: there are only so many connections.</summary>
    public const int Short = 64 * 1024;

    static readonly MinDataRate slowest = new(bytesPerSecond: 8192, gracePeriod: TimeSpan.FromSeconds(10));

    readonly Shares connections = new(forOne: 250, forOthers: 750);
    readonly Shares memory = new(forOne: 8 << 20, forOthers: 32 << 20);
    readonly Shares written = new(forOne: 32 << 20, forOthers: 128 << 20);
    readonly TaskScheduler aside = new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 4)).ConcurrentScheduler;

    public void Apply(KestrelServerOptions kestrel)
    {
        kestrel.Limits.MinRequestBodyDataRate = kestrel.Limits.MinResponseDataRate = slowest;
        kestrel.Limits.RequestHeadersTimeout = TimeSpan.FromSeconds(10);
        kestrel.Limits.KeepAliveTimeout = TimeSpan.FromSeconds(75); // games let go of theirs after 60
        kestrel.ConfigureEndpointDefaults(endpoint => endpoint.Use(next => connection => Admit(connection, next)));
    }

    /// <summary>Keeps the system from taking whole answers off the server's hands: it would hold them for callers who never read.</summary>
    public static void Apply(SocketTransportOptions sockets) => sockets.CreateBoundListenSocket = endpoint =>
    {
        var socket = SocketTransportOptions.CreateDefaultBoundListenSocket(endpoint);
        socket.SendBufferSize = 2 * Short; // those that are accepted have the same
        return socket;
    };

    async Task Admit(ConnectionContext connection, ConnectionDelegate next)
    {
        using var place = connections.Take(AddressOf((connection.RemoteEndPoint as IPEndPoint)?.Address), 1);
        if (place is null) connection.Abort();
        else await next(connection);
    }

    /// <summary>Room for a long text on its way in or out.</summary>
    /// <exception cref="BadHttpRequestException">The caller has all that he can have, or everybody together has.</exception>
    public static IDisposable Room(HttpContext context, long bytes) =>
        context.RequestServices.GetRequiredService<Bounds>().memory.Take(CallerOf(context), bytes)
        ?? throw new BadHttpRequestException("Too much is on its way", StatusCodes.Status503ServiceUnavailable);

    /// <summary>Or else whoever fills the store would only have to wait for the next evening.</summary>
    public void CountStored(long bytes) => written.Begin(bytes);

    /// <summary>
    /// Counts what a caller adds to the store for as long as the server runs: an evening's play is far from the limit, and who only wants
    /// to fill it soon meets that.
    /// </summary>
    /// <exception cref="BadHttpRequestException">He has added all that he may.</exception>
    public static void Count(HttpContext context, long bytes)
    {
        if (context.RequestServices.GetRequiredService<Bounds>().written.Take(CallerOf(context), bytes) is null)
            throw new BadHttpRequestException("There is no room for more", StatusCodes.Status507InsufficientStorage);
    }

    // Documents are counted by Storage, and saved games count by how much they grow.
    static async Task CountWhatArrives(HttpContext context)
    {
        const int aRow = 256; // what even the shortest request may leave behind
        var request = context.Request;
        if (HttpMethods.IsGet(request.Method) || HttpMethods.IsDelete(request.Method) || request.Path.StartsWithSegments("/documents")) return;
        if (request.Path.StartsWithSegments("/games/saves"))
        {
            Count(context, aRow);
            return;
        }
        var arrived = new MemoryStream();
        await request.Body.CopyToAsync(arrived, context.RequestAborted);
        Count(context, aRow + arrived.Length);
        arrived.Position = 0;
        request.Body = arrived;
    }

    /// <summary>Answers a request. Those of other machines never have more than a quarter of the processors.</summary>
    public async Task Run(HttpContext context, RequestDelegate next)
    {
        await CountWhatArrives(context);
        await (Shares.IsHome(CallerOf(context))
            ? next(context)
            : Task.Factory.StartNew(() => next(context), CancellationToken.None, TaskCreationOptions.None, aside).Unwrap());
    }

    public static IPAddress CallerOf(HttpContext context) => AddressOf(context.Connection.RemoteIpAddress);

    // The same machine may come by either protocol.
    static IPAddress AddressOf(IPAddress? address) => address is { IsIPv4MappedToIPv6: true } ? address.MapToIPv4() : address ?? IPAddress.Loopback;
}
