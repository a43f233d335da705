using System.Collections.Concurrent;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Connections;

namespace Zeza.Server;

/// <summary>Lets in whoever knows the word. All others can only knock: not a byte of theirs is answered.</summary>
sealed class Door(string word) : IDisposable
{
    const int MostGuests = 750, MostOfOne = 250;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);
    // A server that listens to both protocols at once sees the older one's addresses within the newer's.
    static readonly HashSet<IPAddress> home = [IPAddress.Loopback, IPAddress.Loopback.MapToIPv6(), IPAddress.IPv6Loopback];

    readonly byte[] key = Encoding.ASCII.GetBytes($"/{word}/");
    readonly ConcurrentDictionary<IPAddress, bool> known = [];
    // A game that starts asks for several things at once. One stranger leaves room for friends who only come.
    readonly PartitionedRateLimiter<IPAddress> knocks = PartitionedRateLimiter.CreateChained(Limit(caller => caller, 20, patience), Limit(_ => IPAddress.Any, 50, TimeSpan.FromSeconds(1)));
    readonly PartitionedRateLimiter<IPAddress> lines = PartitionedRateLimiter.Create<IPAddress, IPAddress>(caller =>
        RateLimitPartition.GetConcurrencyLimiter(caller, _ => new() { PermitLimit = MostOfOne }));
    int guests;

    /// <summary>Whether a game on this machine calls from there, or is called there.</summary>
    public static bool IsHome(IPAddress? address) => address is null || home.Contains(address);

    /// <summary>Takes a connection. Who has shown the word gets one however many strangers knock, and leaves some for others.</summary>
    public async Task Admit(ConnectionContext connection, ConnectionDelegate next)
    {
        var caller = (connection.RemoteEndPoint as IPEndPoint)?.Address;
        if (IsHome(caller))
        {
            await next(connection);
            return;
        }
        bool mayKnock = known.ContainsKey(caller!) || knocks.AttemptAcquire(caller!).IsAcquired;
        using var line = lines.AttemptAcquire(caller!);
        try
        {
            if (Interlocked.Increment(ref guests) > MostGuests || !mayKnock || !line.IsAcquired)
            {
                connection.Abort();
                return;
            }
            await using var limit = new Timer(_ =>
            {
                if (!known.ContainsKey(caller!)) connection.Abort();
            }, null, patience, Timeout.InfiniteTimeSpan);
            await next(connection);
        }
        finally { Interlocked.Decrement(ref guests); }
    }

    /// <summary>Reads a request if the word stands at the beginning of its path. In plain words only this machine may say it.</summary>
    public Task Open(HttpContext context, RequestDelegate next)
    {
        var (request, connection) = (context.Request, context.Connection);
        if (!request.IsHttps && !IsHome(connection.LocalIpAddress))
        {
            // Browsers would warn of the certificate.
            if (request.Path == Referrals.Page && HttpMethods.IsGet(request.Method)) return next(context);
        }
        else if (Encoding.UTF8.GetBytes(request.Path) is var path && path.Length >= key.Length && CryptographicOperations.FixedTimeEquals(path.AsSpan(0, key.Length), key))
        {
            if (!IsHome(connection.RemoteIpAddress)) known.TryAdd(connection.RemoteIpAddress!, true);
            request.Path = request.Path.Value![(key.Length - 1)..];
            return next(context);
        }
        context.Abort();
        return Task.CompletedTask;
    }

    static PartitionedRateLimiter<IPAddress> Limit(Func<IPAddress, IPAddress> who, int knocks, TimeSpan within) =>
        PartitionedRateLimiter.Create<IPAddress, IPAddress>(caller => RateLimitPartition.GetFixedWindowLimiter(who(caller), _ => new() { PermitLimit = knocks, Window = within }));

    public void Dispose()
    {
        knocks.Dispose();
        lines.Dispose();
    }
}
