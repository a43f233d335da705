namespace Zeza.Engine;

/// <summary>Calls that come after some seconds, whether or not their object is shown by then.</summary>
public sealed class TimedCalls
{
    readonly Stage stage;
    readonly PriorityQueue<Entry, (double Due, long Number)> pending = new();
    long number;

    internal TimedCalls(Stage stage) => this.stage = stage;

    sealed record Entry(Component Owner, Action Call, double Due, float Interval)
    {
        public bool Cancelled { get; set; }
    }

    internal void Add(Component owner, Action call, float seconds, float interval) =>
        Add(new Entry(owner, call, stage.Time.Now + seconds, interval));

    // What is due at once has its turn in the next frame.
    void Add(Entry entry) => pending.Enqueue(entry, (Math.Max(entry.Due, stage.Time.Now + 2 * Clock.Hair), number++));

    internal void Cancel(Component owner, Action? call)
    {
        foreach (var (entry, _) in pending.UnorderedItems)
            if (ReferenceEquals(entry.Owner, owner) && (call is null || entry.Call == call)) entry.Cancelled = true;
    }

    internal bool IsPending(Component owner, Action call) =>
        pending.UnorderedItems.Any(p => ReferenceEquals(p.Element.Owner, owner) && p.Element.Call == call && !p.Element.Cancelled);

    /// <summary>Leaves out those of owners that are gone: until it is due, a call would hold on to a whole scene.</summary>
    internal void ForgetTheDead()
    {
        var left = pending.UnorderedItems.Where(call => !call.Element.Owner.Destroyed).ToArray();
        pending.Clear();
        pending.EnqueueRange(left);
    }

    internal void Run()
    {
        if (stage.Time.Delta == 0) return;
        while (pending.TryPeek(out var entry, out var due) && due.Due <= stage.Time.Now + Clock.Hair)
        {
            pending.Dequeue();
            if (entry.Cancelled || entry.Owner.Destroyed) continue;
            if (entry.Interval > 0) Add(entry with { Due = entry.Due + entry.Interval });
            Guard.Run(entry.Owner, entry.Call);
        }
    }
}
