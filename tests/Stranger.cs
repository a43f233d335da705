using System.Net;
using System.Net.Sockets;

namespace Zeza.Tests;

/// <summary>Another machine in the network, as the server sees it: it comes from an address of its own, which never leaves this machine.</summary>
static class Stranger
{
    static readonly IPAddress first = IPAddress.Parse("127.0.0.2");

    public static IPAddress Address(int number) => new([.. first.GetAddressBytes()[..3], (byte)(first.GetAddressBytes()[3] + number)]);

    public static async Task<Socket> Connect(Uri server, int number = 0)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(Address(number), 0));
        try { await socket.ConnectAsync(IPAddress.Loopback, server.Port); }
        catch (SocketException e) when (e.SocketErrorCode == SocketError.ConnectionReset) { } // it was let in, and shown the door at once
        return socket;
    }

    public static HttpClient Client(Uri server, int number = 0) => new(new SocketsHttpHandler
    {
        ConnectCallback = async (_, _) => new NetworkStream(await Connect(server, number), ownsSocket: true),
        MaxConnectionsPerServer = 32,
    })
    {
        BaseAddress = server,
    };
}
