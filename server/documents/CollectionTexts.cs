using System.Collections.Concurrent;
using System.Text;

namespace Zeza.Server;

/// <summary>Each collection as one line of JSON, made once for all who read it until it changes.</summary>
sealed class CollectionTexts
{
    // Each is up to 1 MB long.
    const int Most = 16;

    readonly Database database;
    readonly ConcurrentDictionary<string, Lazy<byte[]>> lines = [];

    public CollectionTexts(Database database)
    {
        this.database = database;
        database.Changed += collection => lines.TryRemove(collection, out _);
    }

    public ReadOnlyMemory<byte> LineOf(string collection)
    {
        if (lines.Count > Most) lines.Clear();
        var line = lines.GetOrAdd(collection, name => new(() => Encoding.UTF8.GetBytes(database.Read(session => Documents.All(session, name)) + "\n")));
        try
        {
            return line.Value;
        }
        catch
        {
            lines.TryRemove(KeyValuePair.Create(collection, line)); // it would fail for good
            throw;
        }
    }
}
