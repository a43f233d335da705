using System.Threading.Channels;

namespace Zeza.Server;

/// <summary>Who waits for changes of which collection.</summary>
public sealed class Listeners
{
    readonly Dictionary<string, List<Listener>> byCollection = [];

    /// <summary>Wakes everybody who listens to the collection, or to all conversations of somebody who talks in it.</summary>
    public void Wake(string collection)
    {
        lock (byCollection)
        {
            foreach (var heard in Conversations.PlayersOf(collection).Select(Conversations.AllOf).Append(collection))
                foreach (var listener in byCollection.GetValueOrDefault(heard, []))
                    listener.Wake();
        }
    }

    public Listener Listen(string collection)
    {
        var listener = new Listener(this, collection);
        lock (byCollection)
        {
            if (!byCollection.TryGetValue(collection, out var listeners)) byCollection.Add(collection, listeners = []);
            listeners.Add(listener);
        }
        return listener;
    }

    void Remove(Listener listener)
    {
        lock (byCollection)
        {
            var listeners = byCollection[listener.Collection];
            listeners.Remove(listener);
            if (listeners.Count == 0) byCollection.Remove(listener.Collection);
        }
    }

    /// <summary>One wait for a collection's changes; those that come while the last is being told are told as one.</summary>
    public sealed class Listener(Listeners owner, string collection) : IDisposable
    {
        readonly Channel<bool> changed = Channel.CreateBounded<bool>(new BoundedChannelOptions(1) { FullMode = BoundedChannelFullMode.DropWrite });

        public string Collection => collection;

        public void Wake() => changed.Writer.TryWrite(true);

        /// <summary>Waits for a change; false when none came in time.</summary>
        public async Task<bool> Changed(TimeSpan patience, CancellationToken cancellation)
        {
            using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
            limit.CancelAfter(patience);
            try
            {
                return await changed.Reader.ReadAsync(limit.Token);
            }
            catch (OperationCanceledException) when (!cancellation.IsCancellationRequested)
            {
                return false;
            }
        }

        public void Dispose() => owner.Remove(this);
    }
}
