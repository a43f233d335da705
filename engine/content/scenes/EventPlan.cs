namespace Zeza.Engine.SceneFiles;

/// <summary>The calls that a scene file binds to an event.</summary>
internal sealed class EventPlan(Type type, CallPlan[] calls) : ValuePlan
{
    public override bool FillsOld => true;

    public override object Make(Frame frame, object? old)
    {
        var raised = (SceneEventBase)(old ?? Activator.CreateInstance(type)!);
        foreach (var call in calls) raised.Bind(call.Bind(frame, raised));
        return raised;
    }
}

/// <summary>A call that has been read and checked.</summary>
/// <param name="where">The call with its file and line, for the log and the check.</param>
internal abstract class CallPlan(CallPlace where, ValuePlan target, string name, ValuePlan[] arguments)
{
    readonly string told = $"{where.File}({where.Line}): {where.Text}";

    protected string Name => name;
    protected ValuePlan[] Arguments => arguments;

    public BoundCall Bind(Frame frame, SceneEventBase raised)
    {
        var bound = (Entity)target.Make(frame, null)!;
        object?[] given = [.. arguments.Select(a => a.Make(frame, null))];
        frame.Written?.Note(new WrittenBinding(where.File, where.Line, where.Text, raised, bound, name, given));
        var call = Bind(bound, given);
        return new BoundCall(told, value =>
        {
            if (!bound.Destroyed) call(value);
        });
    }

    protected abstract Action<object?> Bind(Entity target, object?[] given);
}

internal readonly record struct CallPlace(string File, int Line, string Text);

/// <summary>Calls a public method or sets a public property.</summary>
internal sealed class MethodCall(CallPlace where, ValuePlan target, Operation operation, ValuePlan[] arguments)
    : CallPlan(where, target, operation.Name, arguments)
{
    public Operation Operation => operation;

    protected override Action<object?> Bind(Entity target, object?[] given)
    {
        int[] fromEvent = [.. Enumerable.Range(0, given.Length).Where(i => Arguments[i] == EventValue.Plan)];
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
internal sealed class NamedCall(CallPlace where, ValuePlan target, string name) : CallPlan(where, target, name, [])
{
    protected override Action<object?> Bind(Entity target, object?[] given) => _ => ((Component)target).NamedOperations![Name]();
}

/// <summary>Stands for the value that the event hands on.</summary>
internal sealed class EventValue : ValuePlan
{
    public static readonly EventValue Plan = new();

    public override object? Make(Frame frame, object? old) => null;
}
