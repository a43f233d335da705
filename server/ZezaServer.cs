using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Zeza.Server;

/// <summary>A running server: every outside service of the game in one place.</summary>
public sealed class ZezaServer : IAsyncDisposable
{
    const int LargestRequest = 64 * 1024;

    readonly WebApplication app;
    readonly Database database;

    ZezaServer(WebApplication app, Database database, ServerClock clock, Uri address) =>
        (this.app, this.database, Clock, Address) = (app, database, clock, address);

    /// <summary>Where this machine reaches the server; ends in a slash.</summary>
    public Uri Address { get; }

    /// <summary>The server's time, which may be moved while it runs.</summary>
    public ServerClock Clock { get; }

    /// <summary>Starts a server on a thread of its own; the caller goes on at once.</summary>
    public static Task<ZezaServer> Start(ServerOptions options) => Task.Run(() => Open(options));

    static async Task<ZezaServer> Open(ServerOptions options)
    {
        // Each takes its time to load, and neither needs the other.
        var opening = Task.Run(() => new Database(options.DataFolder, options.Log));
        var app = Build(options);
        var database = await opening;
        try
        {
            var clock = new ServerClock(options.ClockOffset);
            Routes.Map(app, database, clock, options);
            await app.StartAsync();
            var address = app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();
            return new ZezaServer(app, database, clock, ReachedAt(new Uri(address)));
        }
        catch
        {
            await app.DisposeAsync();
            database.Dispose();
            throw;
        }
    }

    // "Everywhere" is no place to go to.
    static Uri ReachedAt(Uri address) =>
        address.Host is "0.0.0.0" or "[::]" ? new UriBuilder(address) { Host = "127.0.0.1" }.Uri : address;

    static WebApplication Build(ServerOptions options)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        var bounds = new Bounds();
        builder.Services.AddSingleton(bounds);
        builder.Services.Configure<SocketTransportOptions>(Bounds.Apply);
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(2));
        builder.WebHost.UseKestrelCore().UseUrls(options.Url).ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = LargestRequest;
            bounds.Apply(kestrel);
        });
        return builder.Build();
    }

    /// <summary>Ends open listeners, finishes what was accepted and closes the database.</summary>
    public async ValueTask DisposeAsync()
    {
        await app.StopAsync();
        await app.DisposeAsync();
        database.Dispose();
    }

    // The server is a guest in the game's process: signals that end the process are not its own to handle.
    sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
