using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A record in memory and how it is kept in a file.</summary>
sealed class KeptRecord<T>(string called) where T : class, new()
{
    readonly PerRun<T> now = new(() => new T());

    public T Record { get => now.Value; set => now.Value = value; }

    /// <summary>Writes the record, unless it isn't to be kept or its folder isn't there yet.</summary>
    public void Save(string? path)
    {
        if (path is null || !Directory.Exists(Path.GetDirectoryName(path))) return;
        try { RecordFile.Save(path, Record); }
        catch (Exception e) { Log.Error($"Failed To Save {called} ERROR : {e.Message}"); }
    }

    /// <summary>Reads the record. Without a file, or with one that can't be read, it begins anew.</summary>
    public void Load(string? path)
    {
        if (path is null) return;
        if (!File.Exists(path))
        {
            Record = new T();
            Save(path);
            return;
        }
        try { Record = RecordFile.Load<T>(path); }
        catch (Exception e)
        {
            Log.Error($"Failed To Load {called} ERROR : {e.Message}");
            Record = new T();
        }
    }
}
