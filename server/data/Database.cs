using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Zeza.Server;

/// <summary>
/// The server's store. Reads run side by side on the caller's thread; writes wait in one line, and all that
/// wait together share one commit, so that confirmed means on the disk and still costs many callers one sync.
/// </summary>
public sealed class Database : IDisposable
{
    const int LargestBatch = 256;
    const int Corrupt = 11, NoDatabase = 26; // as SQLite counts its errors
    internal const int Full = 13;

    readonly string source;
    readonly ConcurrentBag<Session> readers = [];
    readonly BlockingCollection<Work> waiting = new(boundedCapacity: 10_000);
    readonly Thread writer;

    /// <summary>Raised after a commit for each document collection that it changed.</summary>
    public event Action<string>? Changed;

    /// <summary>Opens the store in a folder. One that can't be read is put aside, and begins anew.</summary>
    /// <exception cref="IOException">It can't be opened at all.</exception>
    public Database(string folder, Action<string>? log = null)
    {
        Directory.CreateDirectory(folder);
        var file = Path.Combine(folder, "server.db");
        source = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString();
        Session session;
        try
        {
            session = Open(withTables: true);
        }
        catch (SqliteException damage) when (damage.SqliteErrorCode is Corrupt or NoDatabase)
        {
            log?.Invoke($"{file} can't be read and is put aside: {damage.Message}");
            foreach (var part in new[] { file, file + "-wal", file + "-shm" })
            {
                if (File.Exists(part)) File.Move(part, part + ".damaged", overwrite: true);
            }
            session = Open(withTables: true);
        }
        catch (SqliteException e)
        {
            throw new IOException($"{file} can't be opened: {e.Message}", e);
        }
        writer = new Thread(() => WriteAll(session)) { IsBackground = true, Name = "Server database" };
        writer.Start();
    }

    /// <summary>Asks the database; the query must change nothing.</summary>
    public T Read<T>(Func<Session, T> query)
    {
        if (!readers.TryTake(out var session)) session = Open();
        try
        {
            return query(session);
        }
        finally
        {
            readers.Add(session);
        }
    }

    /// <summary>
    /// Changes the database in one transaction; completes when the change is on the disk.
    /// <paramref name="change"/> may run twice when a neighbour in its batch fails.
    /// </summary>
    public Task<T> Write<T>(Func<Session, T> change)
    {
        var work = new Work<T>(change);
        waiting.Add(work);
        return work.Done;
    }

    Session Open(bool withTables = false)
    {
        var connection = new SqliteConnection(source);
        var session = new Session(connection);
        try
        {
            connection.Open();
            session.Run(Sql.OpenEmbedded);
            if (!withTables) return session;
            // Damage in the middle of the file would only show when somebody asks for what lay there.
            if (session.Text(Sql.CheckEmbedded) is not "ok" and var damage) throw new SqliteException(damage, Corrupt);
            session.Begin();
            if (session.Any(Sql.EmbeddedWithoutChanges)) session.Run(Sql.NumberEmbeddedChanges);
            session.Run(Sql.Schema);
            session.Commit();
            return session;
        }
        catch
        {
            session.Dispose();
            throw;
        }
    }

    void WriteAll(Session session)
    {
        using (session)
        {
            var batch = new List<Work>();
            foreach (var first in waiting.GetConsumingEnumerable())
            {
                batch.Add(first);
                while (batch.Count < LargestBatch && waiting.TryTake(out var next)) batch.Add(next);
                if (!TryCommit(session, batch, out _))
                {
                    foreach (var work in batch)
                    {
                        if (!TryCommit(session, [work], out var failure)) work.Fail(failure!);
                    }
                }
                batch.Clear();
            }
        }
    }

    bool TryCommit(Session session, List<Work> batch, out Exception? failure)
    {
        failure = null;
        try
        {
            session.Begin();
            foreach (var work in batch) work.Run(session);
            session.Commit();
        }
        catch (Exception e)
        {
            failure = e;
            session.Rollback();
            return false;
        }
        foreach (var collection in session.Touched) Changed?.Invoke(collection); // before anybody whose change is confirmed reads it
        foreach (var work in batch) work.Succeed();
        return true;
    }

    public void Dispose()
    {
        waiting.CompleteAdding();
        writer.Join();
        while (readers.TryTake(out var session)) session.Dispose();
    }

    abstract class Work
    {
        public abstract void Run(Session session);
        public abstract void Succeed();
        public abstract void Fail(Exception failure);
    }

    sealed class Work<T>(Func<Session, T> change) : Work
    {
        readonly TaskCompletionSource<T> done = new(TaskCreationOptions.RunContinuationsAsynchronously);
        T? result;

        public Task<T> Done => done.Task;
        public override void Run(Session session) => result = change(session);
        public override void Succeed() => done.SetResult(result!);
        public override void Fail(Exception failure) => done.SetException(failure);
    }
}
