/*
 * Turns texts into value plans, with ReadValue choosing the way by the wanted type. Lists come
 * back to ReadValue word by word, while texts that begin with # are looked up in the scopes and
 * become references or row numbers. These lookups need finished trees, which is why PlanAll
 * expands every unit before it plans any. Objects are planned on several threads, so nodes and
 * scopes must stay unchanged here. When ReadValue gives null, fault holds the reason, and the
 * caller has to report it.
 */
namespace Zeza.Engine.SceneFiles;

partial class SceneReader
{
    /// <summary>Reads a value of a type; none with the reason if the text isn't one.</summary>
    ValuePlan? ReadValue(Type type, string text, Context context, out string fault)
    {
        fault = "";
        // The order of the cases settles what "none" means: a string keeps the word itself, a
        // nullable type gets Constant.None, and a list gets no places.
        if (type == typeof(string)) return new Constant(text);
        if (Nullable.GetUnderlyingType(type) is { } inner) return text == "none" ? Constant.None : ReadValue(inner, text, context, out fault);
        if (DataType.ItemOf(type) is { } item) return ReadPlaces(type, item, text, context, out fault);
        if (TextValues.Knows(type))
        {
            if (TextValues.Read(type, text) is { } simple) return new Constant(simple);
            // Only a text that is no number is tried as the name of a row, and only for int.
            if (type == typeof(int) && RowNumber(text, context) is { } row) return new Constant(row);
            fault = $"expected {TextValues.Expected(type, text)}";
            return null;
        }
        if (text == "none" && !type.IsValueType) return Constant.None;
        if (type == typeof(Template)) return ReadTemplate(text, context, out fault);
        if (type == typeof(SceneObject) || type.IsInterface || type.IsSubclassOf(typeof(Component)) || type == typeof(Component))
            return ReadReference(type, text, context, out fault);
        if (ContentLibrary.Keeps(type)) return library.Get(type, text, context.File, out fault) is { } kept ? new Constant(kept) : null;
        fault = $"expected {Kind(type)}, which can't be written here";
        return null;
    }

    /// <summary>Reads a list that stands in one text, its places separated by spaces.</summary>
    ListPlan? ReadPlaces(Type list, Type item, string text, Context context, out string fault)
    {
        fault = "";
        if (item == typeof(string) && !context.Words)
        {
            fault = "texts stand one an element, since they hold spaces";
            return null;
        }
        var places = new List<ValuePlan>();
        foreach (string word in text == "none" ? [] : Element.Words(text))
        {
            // One bad word rejects the whole list, and the fault is that of the word.
            if (ReadValue(item, word, context, out fault) is not { } place) return null;
            places.Add(place);
        }
        return new ListPlan(list, item, [.. places]);
    }

    /// <summary>The number of a named row: of the board around the value, or of another component's ("#board.a").</summary>
    int? RowNumber(string text, Context context)
    {
        if (!text.StartsWith('#')) return context.Rows?.Find(text);
        // For "#board.a" the node is board and the row is a. The reason for a failed search is
        // dropped, since ReadValue then says what the type expects.
        if (FindObject(text, context, out string row, out _) is not { } node || row == "") return null;
        foreach (var (element, _) in node.Components.SelectMany(c => c.Changes))
        {
            // Counts the row children of this one element only, from 0, so the number fits the
            // lists that its rows fill. The first element that has the name wins.
            int number = element.Children.Where(c => c.Name == "row").ToList().FindIndex(r => r["as"] == row);
            if (number >= 0) return number;
        }
        return null;
    }

    ValuePlan? ReadReference(Type type, string text, Context context, out string fault)
    {
        if (FindObject(text, context, out string name, out fault) is not { } node) return null;
        if (type == typeof(SceneObject))
        {
            if (name == "") return new ObjectReference(context.SlotOf(node));
            fault = $"expected an object; {text} names a component";
            return null;
        }
        // Without a name the first component that fits the type is taken. With one it is the first
        // of that name, even if a later one would fit better, and its type is checked afterwards.
        // The number is the place in node.Components, whose order the component plans keep.
        int number = node.Components.FindIndex(c => name == "" ? type.IsAssignableFrom(c.Type) : ComponentTypes.IsCalled(c.Type, name));
        if (number >= 0 && type.IsAssignableFrom(node.Components[number].Type)) return new ComponentReference(context.SlotOf(node), number);
        var there = node.Components.Select(c => c.Type.Name).DefaultIfEmpty("no component");
        fault = number < 0
            ? $"the object has no {(name == "" ? type.Name : name)}, only {string.Join(", ", there)}"
            : $"expected {Kind(type)}, but {name} is none";
        return null;
    }

    ValuePlan? ReadTemplate(string text, Context context, out string fault)
    {
        fault = "";
        if (!text.StartsWith('#'))
        {
            // Only checks that the file is there; the template itself is fetched when the function
            // inside MadeValue is called.
            if (library.TemplateFile(text) is not null) return new MadeValue(() => library.Template(text));
            fault = $"there is no template file {text}; expected its path below templates, or the #id of a template";
            return null;
        }
        // The reference holds the plan object, whose Objects PlanAll may not have filled yet, and
        // the steps from the unit of the value to the unit where the template was declared.
        foreach (var scope in context.Scope.Outwards())
            if (scope.Templates.TryGetValue(text[1..], out var template))
                return new TemplateReference(context.Unit.StepsTo(scope.Unit), template.Plan);
        fault = $"there is no template of this id; {Faults.Expected(text[1..], context.Scope.Outwards().SelectMany(s => s.Templates.Keys))}";
        return null;
    }

    /// <summary>Finds what "#id", "#copy/part" or "#id.rest" names.</summary>
    ObjectNode? FindObject(string text, Context context, out string rest, out string fault)
    {
        rest = "";
        if (!text.StartsWith('#'))
        {
            fault = "expected an object, written as # and its id";
            return null;
        }
        int dot = text.IndexOf('.');
        // Everything after the first dot is the rest: "#lamp/bulb.Picture" gives the steps lamp
        // and bulb and the rest Picture. Only lamp is sought through the scopes; bulb must be the
        // one object of that id below it.
        if (dot > 0) (text, rest) = (text[..dot], text[(dot + 1)..]);
        string[] steps = text[1..].Split('/');
        var node = FindObject(steps[0], context.Scope, out fault);
        foreach (string step in steps.Skip(1))
        {
            if (node is null) return null;
            var parts = node.Below(step).ToList();
            fault = parts.Count switch
            {
                0 => $"there is no {step} in {node.Id}; {Faults.Expected(step, IdsBelow(node))}",
                1 => "",
                _ => $"there are {parts.Count} objects {step} in {node.Id}",
            };
            node = parts.Count == 1 ? parts[0] : null;
        }
        return node;
    }

    static ObjectNode? FindObject(string id, Scope from, out string fault)
    {
        fault = "";
        foreach (var scope in from.Outwards())
        {
            // The nearest scope decides, and in it an object's id goes before a layer of a
            // drawing. If several drawings there have the layer, the search ends with a fault
            // instead of going on to the scopes around it.
            if (scope.Ids.TryGetValue(id, out var node)) return node;
            if (!scope.Drawn.TryGetValue(id, out var layers)) continue;
            if (layers.Count == 1) return layers[0];
            fault = $"several drawings have a layer {id}: write {string.Join(" or ", layers.Select(l => $"#{l.Drawing!.Id}/{id}"))}";
            return null;
        }
        if (from.Outwards().Any(s => s.Templates.ContainsKey(id))) fault = $"{id} is a template, which is no object before it is copied";
        else fault = $"there is no object {id}; {Faults.Expected(id, from.Outwards().SelectMany(s => s.Ids.Keys.Concat(s.Drawn.Keys)))}";
        return null;
    }

    /// <summary>What is expected for a type, in words.</summary>
    static string Kind(Type type)
    {
        if (type == typeof(string)) return "a text";
        if (TextValues.Knows(type)) return TextValues.Expected(type);
        // Calls itself for the places, so a list of strings is described as "a list, each place a
        // text".
        if (DataType.ItemOf(type) is { } item) return $"a list, each place {Kind(item)}";
        if (type == typeof(SceneObject)) return "an object (#id)";
        if (type == typeof(Template)) return "a template (#id)";
        if (type.IsSubclassOf(typeof(Component)) || type.IsInterface) return $"a component {type.Name} (#id)";
        return type.IsSubclassOf(typeof(SceneEventBase)) ? "an event" : $"a {type.Name}";
    }
}
