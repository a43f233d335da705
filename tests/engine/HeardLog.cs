using System.Collections.Concurrent;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Everything that is logged until it is disposed of.</summary>
sealed class HeardLog : IDisposable
{
    readonly ConcurrentQueue<string> lines = [];

    public HeardLog() => Log.Written += Hear;

    public IEnumerable<string> Lines => lines;

    void Hear(Log.Level level, string text) => lines.Enqueue(text);

    public void Dispose() => Log.Written -= Hear;
}
