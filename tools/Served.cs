using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>The game's own server beside a tool's game; it ends when this is disposed of.</summary>
internal sealed class Served : IDisposable
{
    readonly CancellationTokenSource ended = new();
    readonly Task server;

    public Served(Stage stage, string data) => server = OwnServer.Start(stage, Path.Combine(data, "server"), ended.Token);

    public void Dispose()
    {
        ended.Cancel();
        server.Wait();
        ended.Dispose();
    }
}
