using System.Text.Json;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The records whose files are behind them. Each is written once before the frame is seen, so that no file holds half of a move.</summary>
/// <remarks>What the disk doesn't take stays due, and is tried again.</remarks>
public static class DueRecords
{
    const float RetrySeconds = 1;

    sealed record Due(object Record, Action<Exception> Failed, double NextTry = 0);

    static readonly PerRun<HashSet<string>> refused = new(() => []);
    static readonly PerRun<Dictionary<string, Due>> due = new(() =>
    {
        Stage.Current.Saving += WriteAll;
        return [];
    });

    /// <summary>Whether a record is waiting for a disk that is full or can't be written.</summary>
    public static bool IsStuck => refused.Value.Count > 0;

    /// <summary>Has the record written as it is at the end of this frame.</summary>
    /// <param name="failed">Hears of the first of the file's failures in a row.</param>
    public static void Mark(string path, object record, Action<Exception> failed) => due.Value[path] = new Due(record, failed);

    /// <summary>The same at once.</summary>
    public static void Write(string path, object record, Action<Exception> failed)
    {
        Mark(path, record, failed);
        Write(path);
    }

    /// <summary>Writes all that is due now.</summary>
    public static void WriteAll()
    {
        if (due.Value.Count == 0) return;
        foreach (var (path, one) in due.Value.ToArray())
            if (one.NextTry <= Stage.Current.Time.RealNow || Stage.Current.Quitting) Write(path);
    }

    /// <summary>The record as it was saved last, also if the disk hasn't taken it; none if it never was. Throws as <see cref="RecordFile.Load"/> does.</summary>
    public static T? Read<T>(string path, Predicate<T>? makesSense = null) where T : class
    {
        Write(path);
        if (due.Value.TryGetValue(path, out var waiting)) return (T)CopyOf(waiting.Record);
        return File.Exists(path) ? RecordFile.Load(path, makesSense) : null;
    }

    /// <summary>Deletes a record, and tells whether there was one.</summary>
    public static bool Delete(string path)
    {
        bool waited = due.Value.Remove(path);
        refused.Value.Remove(path);
        if (!File.Exists(path)) return waited;
        File.Delete(path);
        return true;
    }

    static void Write(string path)
    {
        if (!due.Value.Remove(path, out var one)) return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            RecordFile.Save(path, one.Record);
            refused.Value.Remove(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A copy, for its owner may go on changing it without wanting that kept.
            due.Value[path] = one with { Record = CopyOf(one.Record), NextTry = Stage.Current.Time.RealNow + RetrySeconds };
            if (refused.Value.Add(path)) one.Failed(e);
        }
        catch (Exception e) // the record itself can't be written: trying again wouldn't help
        {
            one.Failed(e);
        }
    }

    static object CopyOf(object record) =>
        JsonSerializer.Deserialize(JsonSerializer.SerializeToUtf8Bytes(record, RecordJson.Options), record.GetType(), RecordJson.Options)!;
}
