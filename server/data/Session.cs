using System.Data.Common;

namespace Zeza.Server;

/// <summary>One connection to the database with the statements it has prepared. Not for two threads at once.</summary>
public sealed class Session(DbConnection connection) : IDisposable
{
    readonly Dictionary<string, DbCommand> prepared = [];
    DbTransaction? transaction;

    /// <summary>The document collections that this transaction changed; their listeners hear of it after the commit.</summary>
    public HashSet<string> Touched { get; } = [];

    /// <summary>Runs a statement and tells how many rows it changed.</summary>
    public int Run(string sql, params ReadOnlySpan<(string Name, object? Value)> values) =>
        Prepare(sql, values).ExecuteNonQuery();

    /// <summary>Every row that the query gives, each read by <paramref name="read"/>.</summary>
    public List<T> All<T>(string sql, Func<DbDataReader, T> read, params ReadOnlySpan<(string Name, object? Value)> values) =>
        Until(_ => false, sql, read, values);

    /// <summary>The first rows, up to the one that is enough. The others aren't even read.</summary>
    public List<T> Until<T>(Func<T, bool> isEnough, string sql, Func<DbDataReader, T> read, params ReadOnlySpan<(string Name, object? Value)> values)
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
        {
            rows.Add(read(reader));
            if (isEnough(rows[^1])) break;
        }
        return rows;
    }

    /// <summary>The first row, or nothing when there is none.</summary>
    public T? First<T>(string sql, Func<DbDataReader, T> read, params ReadOnlySpan<(string Name, object? Value)> values) where T : class
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        return reader.Read() ? read(reader) : null;
    }

    /// <summary>The first column of the first row as text, or nothing when there is no row.</summary>
    public string? Text(string sql, params ReadOnlySpan<(string Name, object? Value)> values) =>
        First(sql, row => row.GetString(0), values);

    /// <summary>The first column of the first row as a number; 0 when there is no row.</summary>
    public long Number(string sql, params ReadOnlySpan<(string Name, object? Value)> values) =>
        Prepare(sql, values).ExecuteScalar() is { } value and not DBNull ? Convert.ToInt64(value) : 0;

    /// <summary>Whether the query finds a row.</summary>
    public bool Any(string sql, params ReadOnlySpan<(string Name, object? Value)> values) =>
        Prepare(sql, values).ExecuteScalar() is not null;

    internal void Begin()
    {
        Touched.Clear();
        transaction = connection.BeginTransaction();
    }

    internal void Commit()
    {
        transaction!.Commit();
        End();
    }

    internal void Rollback()
    {
        try
        {
            transaction?.Rollback();
        }
        finally
        {
            End();
        }
    }

    void End()
    {
        transaction?.Dispose();
        transaction = null;
    }

    DbCommand Prepare(string sql, ReadOnlySpan<(string Name, object? Value)> values)
    {
        if (!prepared.TryGetValue(sql, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql;
            foreach (var _ in values) command.Parameters.Add(command.CreateParameter());
            prepared.Add(sql, command);
        }
        command.Transaction = transaction;
        for (var i = 0; i < values.Length; i++)
        {
            command.Parameters[i].ParameterName = values[i].Name;
            command.Parameters[i].Value = values[i].Value ?? DBNull.Value;
        }
        return command;
    }

    public void Dispose()
    {
        foreach (var command in prepared.Values) command.Dispose();
        connection.Dispose();
    }
}
