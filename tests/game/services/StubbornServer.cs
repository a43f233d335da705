using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Zeza.Tests;

/// <summary>Sends too little, or nothing at all, and may keep its callers waiting then.</summary>
sealed class StubbornServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);

    /// <param name="piece">So many bytes it adds again and again while it waits: with fewer than a thousand a limit of time ends it.</param>
    public StubbornServer(string? body, bool cut, bool waits = false, int piece = 2000)
    {
        listener.Start();
        Task.Run(async () =>
        {
            while (true)
            {
                using var client = await listener.AcceptTcpClientAsync();
                Open++;
                var stream = client.GetStream();
                var request = new byte[4096];
                try
                {
                    await stream.ReadExactlyAsync(request.AsMemory(0, 4));
                    Requests++; // Who gives up before that may keep his line for later.
                    if (body is not null) await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {body.Length + (cut ? 1_000_000 : 0)}\r\nConnection: close\r\n\r\n{body}"));
                    for (; waits && body is not null; await Task.Delay(300)) await stream.WriteAsync(new byte[piece]);
                    while (waits && await stream.ReadAsync(request) > 0) { }
                }
                catch (IOException) { } // one way to hang up, also before the caller has said a word
                Open--;
            }
        });
    }

    public string Address => $"http://{listener.LocalEndpoint}/";
    public int Requests { get; private set; }
    public int Open { get; private set; }
    public bool HungUp => Requests > 0 && Open == 0;

    public void Dispose() => listener.Stop();
}
