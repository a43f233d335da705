using System.Collections.Concurrent;

namespace Zeza.Engine;

/// <summary>Brings work from other threads, and what follows an awaited task, to the main thread in order.</summary>
internal sealed class MainThread : SynchronizationContext
{
    readonly ConcurrentQueue<Action> posted = new();

    /// <summary>Until the answer is disposed of, what is awaited comes back to the main thread.</summary>
    public Visit Enter()
    {
        var before = Current;
        SetSynchronizationContext(this);
        return new Visit(before);
    }

    public readonly struct Visit(SynchronizationContext? before) : IDisposable
    {
        public void Dispose() => SetSynchronizationContext(before);
    }

    public void Post(Action work) => posted.Enqueue(work);
    public override void Post(SendOrPostCallback call, object? state) => posted.Enqueue(() => call(state));
    public override SynchronizationContext CreateCopy() => this;

    public void Run()
    {
        for (int left = posted.Count; left > 0 && posted.TryDequeue(out var work); left--) Guard.Run("posted work", work);
    }
}
