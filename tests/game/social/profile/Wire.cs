/*
 * Relays bytes between a game and a server through a loopback port of its own, and can cut them
 * off in the middle of an exchange. Each game connection that Carry takes gets a second one to the
 * server, with one Pass for each direction. A request that contains the text given to BreakAt
 * still reaches the server, but the first bytes of its answer set the shared broken flag and are
 * dropped. From then on every connection ends at its next bytes, until Mend or another BreakAt.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Zeza.Tests;

/// <summary>The line to a server, which can break at the worst moment: a request has been carried out, and its answer is on the way.</summary>
sealed class Wire : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    volatile string? fatal;
    volatile bool broken;

    public Wire(Uri server)
    {
        LoggedErrors.AllowOutage();
        listener.Start();
        // Read after Start, as port 0 lets the system choose the real one only then.
        Address = new Uri($"http://{listener.LocalEndpoint}{server.AbsolutePath}");
        _ = Task.Run(async () =>
        {
            while (true) _ = Carry(await listener.AcceptTcpClientAsync(), server);
        });
    }

    public Uri Address { get; }
    public bool IsBroken => broken;

    /// <param name="request">A part of its first line.</param>
    public void BreakAt(string request) => (fatal, broken) = (request, false);

    public void Mend() => (fatal, broken) = (null, false);

    async Task Carry(TcpClient game, Uri address)
    {
        using var near = game;
        using var far = new TcpClient { NoDelay = true };
        near.NoDelay = true;
        await far.ConnectAsync(address.Host, address.Port);
        bool doomed = false;
        await Task.WhenAny(
            Pass(near, far, request => doomed |= fatal is { } part && request.Replace(address.AbsolutePath, "/").Contains(part)),
            Pass(far, near, _ =>
            {
                if (doomed) broken = true;
            }));
    }

    async Task Pass(TcpClient from, TcpClient to, Action<string> look)
    {
        var bytes = new byte[16 * 1024];
        while (await from.GetStream().ReadAsync(bytes) is > 0 and var count)
        {
            look(Encoding.Latin1.GetString(bytes, 0, count));
            // Asked after look, so that the very bytes that break the line aren't passed on
            // either.
            if (broken) return;
            await to.GetStream().WriteAsync(bytes.AsMemory(0, count));
        }
    }

    public void Dispose() => listener.Dispose();
}
