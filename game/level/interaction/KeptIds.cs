namespace Zeza_Common;

/// <summary>The level's record keeps what is done as a list of parts for each thing, both by their ids.</summary>
static class KeptIds
{
    /// <summary>Whether a part was noted as done.</summary>
    public static bool Has(this List<JSONIntKeyListValue> things, int id, int part) => things.Exists(thing => thing.key == id && thing.values.Contains(part));

    /// <summary>Notes a part as done; false if it was noted already.</summary>
    public static bool Note(this List<JSONIntKeyListValue> things, int id, int part)
    {
        int index = things.FindIndex(thing => thing.key == id);
        if (index < 0)
        {
            things.Add(new JSONIntKeyListValue { key = id, values = [part] });
            return true;
        }
        if (things[index].values.Contains(part)) return false;
        things[index].values.Add(part);
        return true;
    }
}
