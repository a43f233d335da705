/*
 * Turns the text that an event is bound to into an EventPlan. ReadEvent splits it into calls, and
 * ReadCall finds the object of each, lists the object and components that may be meant, and tries
 * every operation of that name on them. ReadArguments plans the arguments and scores how well they
 * fit; Best then picks one call or refuses an ambiguous one. A failure travels up as a text, and
 * ReadEvent records it with file and line, so one bad call doesn't hide the faults of the next.
 */
namespace Zeza.Engine.SceneFiles;

partial class SceneReader
{
    /// <summary>Reads the calls that an event is bound to.</summary>
    EventPlan ReadEvent(Type type, string text, ContentFile file, int line, Context context)
    {
        // The type argument of a generic event is the type of the value it carries; other events
        // carry none, and the word "value" is refused in their calls.
        var value = type.IsGenericType ? type.GetGenericArguments()[0] : null;
        var calls = new List<CallPlan>();
        try
        {
            foreach (var written in text == "none" ? [] : WrittenCall.ReadAll(text))
                if (ReadCall(written, value, context, new CallPlace(file.Shown, line, written.Text), out string fault) is { } call) calls.Add(call);
                else faults.Add(file, line, $"{written.Text}: {fault}");
        }
        catch (FormatException e)
        {
            // A text that can't be split gives one fault, but a plan is still returned, so reading
            // goes on and later faults are found too.
            faults.Add(file, line, e.Message);
        }
        return new EventPlan(type, [.. calls]);
    }

    CallPlan? ReadCall(WrittenCall call, Type? value, Context context, CallPlace where, out string fault)
    {
        if (FindObject(call.Target, context, out string name, out fault) is not { } node) return null;
        var targets = Targets(node, name, context).ToList();
        // Only a call that names a component can end here: without such a name, Targets yields at
        // least the object itself.
        if (targets.Count == 0)
        {
            fault = $"the object has no component {name}; {Faults.Expected(name, node.Components.Select(c => c.Type.Name))}";
            return null;
        }
        var fitting = new List<(CallPlan Call, Type On, int Worth)>();
        var refused = new List<string>();
        foreach (var (type, target) in targets)
        {
            // Scores 0, the most that a method without written arguments can reach. Being added
            // before the methods of its class, it wins a tie in Best.
            if (!call.Sets && call.Arguments.Length == 0 && NamedOperations.Of(type).Contains(call.Operation))
                fitting.Add((new NamedCall(where, target, call.Operation), type, 0));
            foreach (var operation in Operations(type, call))
            {
                if (ReadArguments(operation, call, value, context, out int worth, out string reason) is { } arguments)
                    fitting.Add((new MethodCall(where, target, operation, arguments), type, worth));
                else refused.Add($"{operation}{reason}");
            }
        }
        if (fitting.Count > 0) return Best(fitting, call, out fault);
        var known = targets.SelectMany(t => OperationNames(t.Type, call.Sets));
        // Signatures that came close are more useful than a list of names, so they go first. Two
        // components of one class give the same text, hence Distinct.
        fault = refused.Count > 0
            ? $"expected {string.Join(" or ", refused.Distinct())}"
            : $"there is no {(call.Sets ? "property" : "operation")} {call.Operation}; {Faults.Expected(call.Operation, known)}";
        return null;
    }

    static CallPlan? Best(List<(CallPlan Call, Type On, int Worth)> fitting, WrittenCall call, out string fault)
    {
        fault = "";
        // Counts the classes of the targets, not those that declare the operation. A method that
        // two component classes inherit from one base is therefore still ambiguous, whatever the
        // scores.
        var owners = fitting.Select(f => f.On).Distinct().ToList();
        if (owners.Count > 1)
        {
            string own = char.ToLowerInvariant(call.Operation[0]) + call.Operation[1..];
            var ways = owners.Select(o => o == typeof(SceneObject) ? $"{call.Target}.{own} for the object itself" : $"{call.Target}.{o.Name}.{call.Operation}");
            fault = $"several have it, write which: {string.Join(" or ", ways)}";
            return null;
        }
        // For Go(5), an overload with an int scores 3 and one with a float 1, so the int is taken.
        var best = fitting.Where(f => f.Worth == fitting.Max(o => o.Worth)).ToList();
        // Of two components of one class on the same object the first is meant.
        var methods = best.Select(f => f.Call).OfType<MethodCall>().Select(c => c.Operation).Distinct().ToList();
        // Operations are cached per class, so the same method on two components of one class
        // counts once here, and best[0] is the component that stands first.
        if (methods.Count <= 1) return best[0].Call;
        fault = $"several operations fit: {string.Join(" or ", methods)}";
        return null;
    }

    /// <summary>What a call may be meant for: the component that it names, or the object and each of its components.</summary>
    static IEnumerable<(Type Type, ValuePlan Plan)> Targets(ObjectNode node, string name, Context context)
    {
        if (name == "") yield return (typeof(SceneObject), new ObjectReference(context.SlotOf(node)));
        for (int i = 0; i < node.Components.Count; i++)
            if (name == "" || ComponentTypes.IsCalled(node.Components[i].Type, name))
                yield return (node.Components[i].Type, new ComponentReference(context.SlotOf(node), i));
    }

    /// <summary>The operations that a call may mean. The engine's own may be written with a small letter.</summary>
    static IEnumerable<Operation> Operations(Type type, WrittenCall call)
    {
        var all = Operation.Of(type, call.Sets);
        // For "show" this adds the engine's Show. A name that is already large gets nothing added,
        // or each of its operations would be tried twice.
        var large = call.Operation == SceneWords.Large(call.Operation) ? [] : all[SceneWords.Large(call.Operation)].Where(o => o.IsOfEngine);
        return all[call.Operation].Concat(large);
    }

    static IEnumerable<string> OperationNames(Type type, bool properties) =>
        Operation.Of(type, properties).Select(o => o.Key).Concat(properties ? [] : NamedOperations.Of(type));

    /// <summary>Reads the arguments as an operation wants them; none with the reason if they don't fit.</summary>
    /// <param name="worth">How well they fit, for choosing among operations of the same name.</param>
    ValuePlan[]? ReadArguments(Operation operation, WrittenCall call, Type? value, Context context, out int worth, out string reason)
    {
        (worth, reason) = (0, "");
        var parameters = operation.Parameters;
        // Too many arguments, or a missing one that isn't optional. The reason stays empty, as the
        // signature in the message says enough.
        if (call.Arguments.Length > parameters.Length || parameters.Skip(call.Arguments.Length).Any(p => !p.IsOptional)) return null;
        var arguments = new ValuePlan[parameters.Length];
        for (int i = 0; i < parameters.Length; i++)
        {
            if (i >= call.Arguments.Length) arguments[i] = new Constant(parameters[i].DefaultValue);
            else if (ReadArgument(parameters[i].ParameterType, call.Arguments[i], value, context, ref worth, out string fault) is { } argument) arguments[i] = argument;
            else
            {
                reason = $" ({call.Arguments[i]}: {fault})";
                return null;
            }
        }
        // Each parameter filled from its default costs one point: Go(5) scores 3 with Go(int) but
        // 2 with Go(int, int = 0), so the exact overload wins.
        worth -= parameters.Length - call.Arguments.Length;
        return arguments;
    }

    ValuePlan? ReadArgument(Type type, string text, Type? value, Context context, ref int worth, out string fault)
    {
        fault = "";
        if (text == "value")
        {
            // Only assignable types fit, without number conversion: an int value is refused for a
            // float parameter, though a written 5 is accepted there. The exact type scores 3, a
            // base class or interface 1.
            if (value is not null && type.IsAssignableFrom(value))
            {
                worth += type == value ? 3 : 1;
                return EventValue.Plan;
            }
            fault = value is null ? "the event has no value" : $"the event's value is a {value.Name}";
            return null;
        }
        // Needs a text of at least one letter.
        bool quoted = text[0] == '\'';
        if (type == typeof(string) && !quoted && text != "none")
        {
            fault = "texts stand in quotes: 'like this'";
            return null;
        }
        if (text == "none" && type == typeof(string)) return Constant.None;
        // An int also fits where a float is wanted, but less well.
        worth += type == typeof(float) && !text.Contains('.') || quoted && type != typeof(string) ? 1 : 3;
        // Quotes are cut off for other types than string too, which then read what was inside, at
        // the lower score of 1.
        return ReadValue(type, quoted ? text[1..^1] : text, context, out fault);
    }
}
