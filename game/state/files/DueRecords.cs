using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The records whose files are behind them. Each is written once before the frame is seen, so that no file holds half of a move.</summary>
public static class DueRecords
{
    sealed record Due(object Record, Action<Exception> Failed);

    static readonly PerRun<Dictionary<string, Due>> due = new(() =>
    {
        Stage.Current.Saving += WriteAll;
        return [];
    });

    /// <summary>Has the record written as it is at the end of this frame.</summary>
    /// <param name="failed">Hears when it can't be written for longer than a moment.</param>
    public static void Mark(string path, object record, Action<Exception> failed) => due.Value[path] = new Due(record, failed);

    /// <summary>The same at once.</summary>
    public static void Write(string path, object record, Action<Exception> failed)
    {
        Mark(path, record, failed);
        Write(path);
    }

    /// <summary>Writes all that is due.</summary>
    public static void WriteAll()
    {
        if (due.Value.Count == 0) return;
        foreach (var path in due.Value.Keys.ToArray()) Write(path);
    }

    /// <summary>The record as it was saved last, also if the disk hasn't taken it; none if it never was.</summary>
    /// <inheritdoc cref="KeptFile.Read"/>
    public static T? Read<T>(string path, Predicate<T>? makesSense = null) where T : class
    {
        Write(path);
        return RecordFile.Load(path, makesSense);
    }

    /// <summary>Deletes a record, and tells whether there was one.</summary>
    public static bool Delete(string path) => due.Value.Remove(path) | Stage.Current.Files.Delete(path);

    static void Write(string path)
    {
        if (!due.Value.Remove(path, out var one)) return;
        try { RecordFile.Save(path, one.Record, one.Failed); }
        catch (Exception e) { one.Failed(e); } // the record itself can't be written: trying again wouldn't help
    }
}
