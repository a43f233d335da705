/*
 * Turns the attributes and nested elements of a scene file into settings, each a member with the
 * plan of its value, guided by the DataType of the class. ReadMembers takes the attributes first,
 * then nested elements grouped by member, then rows. Nested records lead back into it, while
 * single texts end in ReadText, which passes events on to ReadEvent. What can't be read is added
 * to the faults and left out as null, so one pass can report many faults. Rules about a whole
 * record or list are checked once its parts have been read.
 */
namespace Zeza.Engine.SceneFiles;

partial class SceneReader
{
    Setting[] PlanWords(ObjectNode node)
    {
        // Works on a copy, so the node keeps only what was drawn. The written words follow the
        // drawn settings, and one member may stand in both.
        var settings = node.Drawn.ToList();
        foreach (var (word, at, scope) in node.Words)
        {
            var member = ObjectWords[word.Name];
            string text = word.Name == "scale" ? BothWays(word.Value, member.Type) : word.Value;
            // Each word is read with the file and scope it was written in, as the words of one
            // node can come from different places. "hidden" is turned round: true becomes a
            // setting of false.
            if (ReadValue(member.Type, text, new Context(at.File, scope, node.Unit), out string fault) is not { } value)
                faults.Add(at.File, word.Line, $"{word.Name}=\"{word.Value}\": {fault}");
            else if (word.Name == "hidden") settings.Add(new Setting(member, new Constant(!(bool)((Constant)value).Value!)));
            else settings.Add(new Setting(member, value));
        }
        return [.. settings];
    }

    /// <summary>One number scales both ways.</summary>
    static string BothWays(string scale, Type type) => (type == typeof(Vec) || type == typeof(Vec?)) && !scale.Contains(',') ? $"{scale},{scale}" : scale;

    /// <summary>Reads what an element gives to the members of a class: in attributes, in nested elements and in rows.</summary>
    List<Setting> ReadMembers(Element element, DataType type, Context context)
    {
        var settings = new List<Setting>();
        var rows = element.Children.FindAll(c => c.Name == "row");
        // The names of all rows are gathered before any value is read, so the context of the
        // attributes and nested elements already holds them.
        var rowNames = rows.Count > 0 ? new RowNames(NamesOf(rows), context.Rows) : context.Rows;
        context = context with { File = element.File, Words = element.IsWord, Rows = rowNames };

        foreach (var attribute in element.Attributes)
        {
            string path = element.IsWord ? SceneWords.Large(attribute.Name) : attribute.Name;
            if (ReadAttribute(type, path, attribute, element, context) is { } setting) settings.Add(setting);
        }
        if (element.Children.Count > rows.Count)
        {
            // This query is lazy and FindMember adds faults as it runs. It must be walked only
            // once, or each unknown element would be reported again.
            var nested = element.Children.Where(c => c.Name != "row").Select(c => (Element: c, Member: FindMember(type, c)));
            foreach (var given in nested.Where(n => n.Member is not null).GroupBy(n => n.Member!, n => n.Element))
                if (ReadElements(given.Key, [.. given], context) is { } value) settings.Add(new Setting(given.Key, value));
        }
        if (rows.Count > 0) settings.AddRange(ReadRows(rows, type, context));

        for (int i = 1; i < settings.Count; i++)
        {
            var (member, value) = settings[i];
            // Records are exempt because dotted attributes such as A.X and A.Y each give a
            // RecordPlan for the same member A. For other values, finding the member at an earlier
            // index means that it was given before.
            if (value is not RecordPlan && settings.FindIndex(s => s.Member == member) < i) faults.Add(element, $"{member.Name} is given twice");
        }
        return settings;
    }

    DataMember? FindMember(DataType type, Element element)
    {
        if (!element.IsWord) return FindMember(type, element.Name, element.File, element.Line);
        // A word names the class of an item, not a member. It goes to the first list member whose
        // items can be of that class.
        var word = SceneWords.Types.GetValueOrDefault(element.Name);
        var member = type.Members.Values.FirstOrDefault(m => word is not null && DataType.ItemOf(m.Type)?.IsAssignableFrom(word) == true);
        if (member is null) faults.Add(element, $"<{element.Name}> can't stand in {type.Type.Name}");
        return member;
    }

    DataMember? FindMember(DataType type, string name, ContentFile file, int line)
    {
        if (type.Members.TryGetValue(name, out var member)) return member;
        faults.Add(file, line, $"{type.Type.Name} has no {name}; {Faults.Expected(name, type.Members.Keys)}");
        return null;
    }

    /// <summary>Reads an attribute; a dot in its name leads into a nested record.</summary>
    Setting? ReadAttribute(DataType type, string path, Entry attribute, Element element, Context context)
    {
        // Only the first dot splits: "A.B.C" gives "A" and "B.C", and the rest is read by the next
        // call.
        string[] steps = path.Split('.', 2);
        if (FindMember(type, steps[0], element.File, attribute.Line) is not { } member) return null;
        if (steps.Length == 1)
        {
            string text = element.Name == "scale" ? BothWays(attribute.Value, member.Type) : attribute.Value;
            return ReadText(member.Type, member, text, element.File, attribute.Line, context) is { } value ? new Setting(member, value) : null;
        }
        if (!DataType.IsRecord(member.Type))
        {
            faults.Add(element.File, attribute.Line, $"{steps[0]} is no record with a field {steps[1]}, but {Kind(member.Type)}");
            return null;
        }
        // Each step wraps the inner setting in a record plan, so "A.B.C" becomes a plan for A that
        // holds one for B with the field C. CheckWhole isn't called, as one attribute gives only a
        // part of the record.
        return ReadAttribute(DataType.Of(member.Type), steps[1], attribute, element, context) is { } inner
            ? new Setting(member, new RecordPlan(DataType.Of(member.Type), element, [inner]))
            : null;
    }

    /// <summary>Reads the elements that stand for one member: one for a record, as many as there are places for a list.</summary>
    ValuePlan? ReadElements(DataMember member, List<Element> elements, Context context)
    {
        if (DataType.ItemOf(member.Type) is { } item) return ReadList(member.Type, item, elements, context);
        // The first element is still read, so its own faults are reported as well.
        if (elements.Count > 1) faults.Add(elements[1], $"{member.Name} is given twice, but it is no list");
        return ReadElement(member.Type, member, elements[0], context);
    }

    ValuePlan? ReadElement(Type type, DataMember? member, Element element, Context context)
    {
        // A record can also be written as a text. It is then read by ReadText like a simple value,
        // and attributes beside the text are faults.
        if (DataType.IsRecord(type) && element.Text == "")
        {
            var settings = ReadMembers(element, DataType.Of(type), context);
            CheckWhole(element, DataType.Of(type), settings);
            return new RecordPlan(DataType.Of(type), element, [.. settings]);
        }
        foreach (var attribute in element.Attributes)
            faults.Add(element.File, attribute.Line, $"{element.Name} is {Kind(type)} and has no {attribute.Name}");
        return ReadText(type, member, element.Text, element.File, element.Line, context);
    }

    ListPlan? ReadList(Type list, Type item, List<Element> elements, Context context)
    {
        // Elements with 1,2 and 3 make one list of three places, because each is read as a whole
        // list and its places are joined. With records, texts or inner lists each element is one
        // place, so an inner list stays whole.
        var places = new List<ValuePlan>();
        // One element holds one record, text or inner list, but any number of simple values.
        bool one = DataType.IsRecord(item) || item == typeof(string) || DataType.ItemOf(item) is not null;
        foreach (var element in elements)
        {
            // A word brings its own class, which may be derived from the item type, so the record
            // is read with the members of that class.
            var type = element.IsWord ? SceneWords.Types[element.Name] : one ? item : list;
            var given = ReadElement(type, null, element, context);
            if (type == list && given is ListPlan several) places.AddRange(several.Places);
            else if (given is not null) places.Add(given);
        }
        CheckUnique(item, places);
        return new ListPlan(list, item, [.. places]);
    }

    /// <summary>Reads a value or the calls of an event from a text, and tells what is wrong with it.</summary>
    ValuePlan? ReadText(Type type, DataMember? member, string text, ContentFile file, int line, Context context)
    {
        if (type.IsSubclassOf(typeof(SceneEventBase))) return ReadEvent(type, text, file, line, context);
        // Becomes null only where the member allows it. A place in a list comes without a member
        // and so never gets null.
        if (text == "none" && type == typeof(string)) return new Constant(member?.MayBeNull == true ? null : "");
        if (ReadValue(type, text, context, out string fault) is { } value) return value;
        faults.Add(file, line, $"{member?.Name ?? "place"}=\"{text}\": {fault}");
        return null;
    }

    void CheckWhole(Element element, DataType type, List<Setting> settings)
    {
        // A list is compared with its partner only if it has places itself: 3 against 2 is a
        // fault, while an empty one passes here and is left to the rule for required members.
        foreach (var member in type.WithRules)
        {
            if (member.IsRequired && !settings.Exists(s => s.Member == member)) faults.Add(element, $"{type.Type.Name} needs {member.Name}, {Kind(member.Type)}");
            if (member.AsLongAs is not { } other || LengthOf(member.Name) is not (> 0 and var length) || length == LengthOf(other)) continue;
            faults.Add(element, $"{member.Name} has {length} places, but {other} {LengthOf(other)}: both must be equally long");
        }

        // A value that is no list plan counts as 0. If a list was given twice, the last one is
        // measured.
        int LengthOf(string list) => settings.FindLast(s => s.Member.Name == list).Value is ListPlan plan ? plan.Places.Length : 0;
    }

    void CheckUnique(Type item, List<ValuePlan> places)
    {
        if (!DataType.IsRecord(item)) return;
        foreach (var member in DataType.Of(item).Members.Values)
        {
            if (!member.IsUnique) continue;
            // Each unique member has its own table, so equal values in different members don't
            // clash. The first record keeps the value: three equal ones give two faults, both
            // pointing to the first one's line. Records without a value are passed over.
            var taken = new Dictionary<object, Element>();
            foreach (var record in places.OfType<RecordPlan>())
                if (record.ValueOf(member.Name) is { } value && !taken.TryAdd(value, record.At))
                    faults.Add(record.At, $"{member.Name} {value} is taken in line {taken[value].Line}; it must be unique in its list");
        }
    }
}
