/*
 * Turns rows, each of which gives one place to several lists, into one ListPlan for each list.
 * ReadRows sorts the attributes and children of the rows into columns by member, and Column makes
 * a column at its first mention, with a place for every row. Gaps are filled or reported only when
 * all rows are taken, so the lists end up equally long.
 */
namespace Zeza.Engine.SceneFiles;

partial class SceneReader
{
    /// <summary>
    /// Gives each named row its position among all rows, from 0 and with unnamed ones counted: rows
    /// a, unnamed, b give a=0 and b=2. A repeated name keeps its first row.
    /// </summary>
    Dictionary<string, int> NamesOf(List<Element> rows)
    {
        var names = new Dictionary<string, int>();
        for (int i = 0; i < rows.Count; i++)
            if (rows[i]["as"] is { } name && !names.TryAdd(name, i)) faults.Add(rows[i], $"the row name {name} is taken in line {rows[names[name]].Line}");
        return names;
    }

    /// <summary>Fills lists that belong together: each row gives one place of every list.</summary>
    IEnumerable<Setting> ReadRows(List<Element> rows, DataType type, Context context)
    {
        var columns = new Dictionary<DataMember, ValuePlan?[]>();
        for (int i = 0; i < rows.Count; i++)
        {
            foreach (var attribute in rows[i].Attributes)
                if (attribute.Name != "as") Place(i, attribute.Name.Split('.', 2), attribute);
            foreach (var element in rows[i].Children)
                if (Column(element.Name, element.File, element.Line) is var (member, places, item)) places[i] = ReadElement(item, member, element, context);
        }
        foreach (var (member, places) in columns)
        {
            var item = DataType.ItemOf(member.Type)!;
            for (int i = 0; i < places.Length; i++)
            {
                // An omitted record becomes one without settings. Any other gap is a fault, since
                // the lists must agree place by place.
                if (places[i] is null && DataType.IsRecord(item)) places[i] = new RecordPlan(DataType.Of(item), rows[i], []);
                else if (places[i] is null) faults.Add(rows[i], $"the row gives no {member.Name} as others do; write {member.Name}=\"none\" for an empty place");
            }
            yield return new Setting(member, new ListPlan(member.Type, item, [.. places.Select(p => p ?? Constant.None)]));
        }

        // Parts of a record add up: with steps.from and steps.to in one row, the first makes a
        // RecordPlan of one setting, and the second replaces it by one that holds both.
        void Place(int row, string[] path, Entry attribute)
        {
            if (Column(path[0], rows[row].File, attribute.Line) is not var (member, places, item)) return;
            // A text that can't be read still fills its place with none, so the check for gaps
            // doesn't call it missing.
            if (path.Length == 1) places[row] = ReadText(item, null, attribute.Value, rows[row].File, attribute.Line, context) ?? Constant.None;
            else if (!DataType.IsRecord(item)) faults.Add(rows[row].File, attribute.Line, $"each place of {path[0]} is {Kind(item)} and has no {path[1]}");
            else if (ReadAttribute(DataType.Of(item), path[1], attribute, rows[row], context) is { } setting)
                places[row] = new RecordPlan(DataType.Of(item), rows[row], [.. (places[row] as RecordPlan)?.Settings ?? [], setting]);
        }

        (DataMember, ValuePlan?[], Type)? Column(string name, ContentFile file, int line)
        {
            if (FindMember(type, name, file, line) is not { } member) return null;
            if (DataType.ItemOf(member.Type) is { } item)
            {
                if (!columns.TryGetValue(member, out var places)) columns[member] = places = new ValuePlan?[rows.Count];
                return (member, places, item);
            }
            faults.Add(file, line, $"{name} is {Kind(member.Type)}; rows fill lists only");
            return null;
        }
    }
}
