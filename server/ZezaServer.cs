using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Zeza.Server;

/// <summary>A running server: every outside service of the game in one place.</summary>
public sealed class ZezaServer : IAsyncDisposable
{
    readonly WebApplication app;
    readonly Database database;
    readonly Door door;

    ZezaServer(WebApplication app, Database database, Door door, ServerClock clock, Uri[] addresses) =>
        (this.app, this.database, this.door, Clock, Addresses) = (app, database, door, clock, addresses);

    /// <summary>Where this machine reaches the server: each ends in the word and a slash.</summary>
    public IReadOnlyList<Uri> Addresses { get; }

    /// <summary>The first of them.</summary>
    public Uri Address => Addresses[0];

    /// <summary>The server's time, which may be moved while it runs.</summary>
    public ServerClock Clock { get; }

    /// <summary>Starts a server on a thread of its own; the caller goes on at once.</summary>
    public static Task<ZezaServer> Start(ServerOptions options) => Task.Run(() => Open(options));

    static async Task<ZezaServer> Open(ServerOptions options)
    {
        var certificate = options.Urls.Contains("https:") ? WordSeal.MakeCertificate(options.Word) : null;
        // Each takes its time to load, and neither needs the other.
        var opening = Task.Run(() => new Database(options.DataFolder, options.Log));
        var door = new Door(options.Word);
        var app = Build(options, door, certificate);
        var database = await opening;
        try
        {
            var clock = new ServerClock(options.ClockOffset);
            Routes.Map(app, database, clock, options, door);
            await app.StartAsync();
            var addresses = app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses;
            return new ZezaServer(app, database, door, clock, [.. addresses.Select(address => ReachedAt(new Uri(address), options.Word))]);
        }
        catch
        {
            await app.DisposeAsync();
            database.Dispose();
            door.Dispose();
            throw;
        }
    }

    // "Everywhere" is no place to go to.
    static Uri ReachedAt(Uri address, string word) =>
        new UriBuilder(address) { Host = address.Host is "0.0.0.0" or "[::]" ? "127.0.0.1" : address.Host, Path = $"/{word}/" }.Uri;

    static WebApplication Build(ServerOptions options, Door door, X509Certificate2? certificate)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.Configure<SocketTransportOptions>(Bounds.Apply);
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(2));
        if (certificate is not null) builder.WebHost.UseKestrelHttpsConfiguration();
        builder.WebHost.UseKestrelCore().UseUrls(options.Urls.Split(';')).ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            Bounds.Apply(kestrel);
            kestrel.ConfigureEndpointDefaults(endpoint =>
            {
                endpoint.Protocols = HttpProtocols.Http1; // of the next one, each connection holds a hundred requests
                endpoint.Use(next => connection => door.Admit(connection, next));
            });
            if (certificate is not null) kestrel.ConfigureHttpsDefaults(https => https.ServerCertificate = certificate);
        });
        return builder.Build();
    }

    /// <summary>Ends open listeners, finishes what was accepted and closes the database.</summary>
    public async ValueTask DisposeAsync()
    {
        await app.StopAsync();
        await app.DisposeAsync();
        database.Dispose();
        door.Dispose();
    }

    // The server is a guest in the game's process: signals that end the process are not its own to handle.
    sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
