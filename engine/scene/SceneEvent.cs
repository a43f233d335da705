namespace Zeza.Engine;

/// <summary>What a scene file bound to an event: one operation of one component, with its constants.</summary>
public sealed record BoundCall(string Text, Action<object?> Call);

/// <summary>What both kinds of scene events share: the calls bound by the scene, which stay when code removes its own.</summary>
public abstract class SceneEventBase
{
    const int Deepest = 100;

    [ThreadStatic] static int depth;
    [ThreadStatic] static bool endless; // Nothing is raised until all events under way have ended: each may raise itself twice.

    BoundCall[] bound = [];

    public IReadOnlyList<BoundCall> Bound => bound;

    /// <summary>Asked each time before anybody hears of it; a no keeps it from everybody.</summary>
    public Func<bool>? Gate { get; set; }

    public void Bind(BoundCall call) => bound = [.. bound, call];

    // Arrays are replaced, never changed, so that a handler may unsubscribe while the event is raised.
    private protected void Raise<T>(object? value, Func<T[]> handlers, Action<T> raise) where T : Delegate
    {
        if (endless || Gate?.Invoke() == false) return;
        if (depth == Deepest)
        {
            endless = true;
            Log.Error($"{bound.FirstOrDefault()?.Text ?? handlers().FirstOrDefault()?.Target ?? "an event"}: events raise each other without end");
            return;
        }
        depth++;
        foreach (var call in bound) Guard.Run(call.Text, () => call.Call(value));
        foreach (var handler in handlers()) Guard.Run(handler.Target ?? handler.Method.Name, () => raise(handler));
        if (--depth == 0) endless = false;
    }

    private protected static T[] Without<T>(T[] handlers, T handler) where T : Delegate
    {
        int index = Array.LastIndexOf(handlers, handler);
        return index < 0 ? handlers : [.. handlers[..index], .. handlers[(index + 1)..]];
    }
}

/// <summary>An event that a scene file binds to operations and scripts subscribe to.</summary>
public sealed class SceneEvent : SceneEventBase
{
    Action[] added = [];

    public void Add(Action handler) => added = [.. added, handler];
    public void Remove(Action handler) => added = Without(added, handler);

    /// <summary>Removes the handlers added by code; what the scene bound stays.</summary>
    public void RemoveAll() => added = [];

    /// <summary>Calls what the scene bound, in its order, then the handlers added by code.</summary>
    public void Raise() => Raise(null, () => added, handler => handler());
}

/// <summary>An event with a value, which bound operations may take as their argument.</summary>
public sealed class SceneEvent<T> : SceneEventBase
{
    Action<T>[] added = [];

    public void Add(Action<T> handler) => added = [.. added, handler];
    public void Remove(Action<T> handler) => added = Without(added, handler);

    public void Raise(T value) => Raise(value, () => added, handler => handler(value));
}
