using System.Text.Json;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A short list that outlives the run: what is on its way to the server and not known to have arrived.</summary>
public sealed class KeptList<T>(string pref)
{
    public List<T> All
    {
        get => Stage.Current.Prefs.Has(pref) ? JsonSerializer.Deserialize<List<T>>(Stage.Current.Prefs.Text(pref))! : [];
        set => Stage.Current.Prefs.Set(pref, JsonSerializer.Serialize(value));
    }

    /// <summary>Puts an entry last, once.</summary>
    public void Add(T entry) => All = [.. Without(entry), entry];

    public void Remove(T entry) => All = [.. Without(entry)];

    IEnumerable<T> Without(T entry) => All.Where(other => !Equals(other, entry));
}
