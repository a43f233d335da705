using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A record in memory and how it is kept in a file.</summary>
sealed class KeptRecord<T>(string called) where T : class, new()
{
    readonly PerRun<T> now = new(() => new T());

    public T Record { get => now.Value; set => now.Value = value; }

    /// <summary>Has the record written at the end of the frame, unless it isn't to be kept.</summary>
    public void Save(string? path)
    {
        if (path is not null) DueRecords.Mark(path, Record, e => Log.Error($"Failed To Save {called} ERROR : {e.Message}"));
    }

    /// <summary>Reads the record. Without a file, or with one that can't be read or makes no sense, it begins anew.</summary>
    public void Load(string? path, Predicate<T>? makesSense = null)
    {
        if (path is null) return;
        try
        {
            var saved = DueRecords.Read(path, makesSense);
            Record = saved ?? new T();
            if (saved is null) Save(path);
        }
        catch (Exception e)
        {
            Log.Error($"Failed To Load {called} ERROR : {e.Message}");
            Record = new T();
        }
    }
}
