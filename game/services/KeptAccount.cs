using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>An account that a service remembers on this device.</summary>
sealed class KeptAccount(string service)
{
    readonly string id = service + ".account", name = service + ".name", key = service + ".key";

    /// <summary>What the service asks for besides the name; empty without one.</summary>
    public string Key
    {
        get => Stage.Current.Prefs.Text(key);
        set => Stage.Current.Prefs.Set(key, value);
    }

    public Account? Value
    {
        get => Stage.Current.Prefs is var kept && kept.Has(id) ? new Account(kept.Text(id), kept.Text(name)) : null;
        set
        {
            var kept = Stage.Current.Prefs;
            kept.Delete(id);
            kept.Delete(name);
            if (value is null)
            {
                kept.Delete(key);
                return;
            }
            kept.Set(id, value.Id);
            kept.Set(name, value.Name);
        }
    }
}
