namespace Zeza.Engine.SceneFiles;

/// <summary>The calls that a scene file binds to an event.</summary>
internal sealed class EventPlan(Type type, CallPlan[] calls) : ValuePlan
{
    public override bool FillsOld => true;

    public override object Make(Frame frame, object? old)
    {
        var raised = (SceneEventBase)(old ?? Activator.CreateInstance(type)!);
        foreach (var call in calls) raised.Bind(call.Bind(frame));
        return raised;
    }
}

/// <summary>A call that has been read and checked.</summary>
/// <param name="where">The call with its file and line, for the log.</param>
internal abstract class CallPlan(string where, ValuePlan target)
{
    public BoundCall Bind(Frame frame)
    {
        var bound = (Entity)target.Make(frame, null)!;
        var call = Bind(frame, bound);
        return new BoundCall(where, value =>
        {
            if (!bound.Destroyed) call(value);
        });
    }

    protected abstract Action<object?> Bind(Frame frame, Entity target);
}

/// <summary>Calls a public method or sets a public property.</summary>
internal sealed class MethodCall(string where, ValuePlan target, Operation operation, ValuePlan[] arguments) : CallPlan(where, target)
{
    public Operation Operation => operation;

    protected override Action<object?> Bind(Frame frame, Entity target)
    {
        object?[] given = [.. arguments.Select(a => a.Make(frame, null))];
        int[] fromEvent = [.. Enumerable.Range(0, given.Length).Where(i => arguments[i] == EventValue.Plan)];
        return value =>
        {
            // Each call has its own arguments: it may lead to itself again.
            object?[] now = fromEvent.Length == 0 ? given : [.. given];
            foreach (int i in fromEvent) now[i] = value;
            operation.Invoke(target, now);
        };
    }
}

/// <summary>Calls one of the operations that a component publishes by name.</summary>
internal sealed class NamedCall(string where, ValuePlan target, string name) : CallPlan(where, target)
{
    protected override Action<object?> Bind(Frame frame, Entity target) => _ => ((Component)target).NamedOperations![name]();
}

/// <summary>Stands for the value that the event hands on.</summary>
internal sealed class EventValue : ValuePlan
{
    public static readonly EventValue Plan = new();

    public override object? Make(Frame frame, object? old) => null;
}
