/*
 * Keeps JSON documents, their running change number, the realtime values and the takings as
 * statement texts, which Session prepares once each and binds by name. A change number comes from
 * NextChange and is stored by SetDocument or ChangeDocument. ChangesInConversations then gives a
 * listener all above the number he last saw, in that order, and LastChange shows whether his
 * number can come from this store.
 */
namespace Zeza.Server;

public static partial class Sql
{
    /// <summary>
    /// Equal stamps are ordered by id, so that the limit cuts at the same place each time.
    /// </summary>
    public const string NewestDocuments = "SELECT id, body FROM documents WHERE collection = @collection ORDER BY stamp DESC, id DESC LIMIT @limit";
    public const string Document = "SELECT body FROM documents WHERE collection = @collection AND id = @id";
    /// <summary>
    /// A second write to the same id keeps the first owner, since the update leaves that column
    /// out.
    /// </summary>
    public const string SetDocument = """
        INSERT INTO documents (collection, id, owner, stamp, body, change) VALUES (@collection, @id, @owner, @stamp, @body, @change)
        ON CONFLICT (collection, id) DO UPDATE
        SET stamp = excluded.stamp, body = excluded.body, change = excluded.change
        """;
    public const string ChangeDocument = """
        UPDATE documents SET body = @body, stamp = COALESCE(@stamp, stamp), change = @change WHERE collection = @collection AND id = @id
        """;
    public const string DeleteDocument = "DELETE FROM documents WHERE collection = @collection AND id = @id";

    /// <summary>Deletes what lies under a player's own documents and under the conversations named by two players.</summary>
    public const string ForgetDocuments = """
        DELETE FROM documents WHERE owner = @id OR owner LIKE @first ESCAPE '\' OR owner LIKE @second ESCAPE '\'
        RETURNING collection
        """;

    /// <summary>Never the same number twice, also when the document that had the last one is gone.</summary>
    public const string NextChange = """
        INSERT INTO counters (name, value) VALUES ('change', (SELECT COALESCE(MAX(change), 0) + 1 FROM documents))
        ON CONFLICT (name) DO UPDATE SET value = counters.value + 1
        RETURNING value
        """;
    /// <summary>
    /// There is no row before the first NextChange. Session.Number makes that 0, so GoOnFrom sends
    /// any listener with a positive number back to the beginning.
    /// </summary>
    public const string LastChange = "SELECT value FROM counters WHERE name = 'change'";

    /// <summary>What has changed in a player's conversations, in the order of the changes.</summary>
    public const string ChangesInConversations = """
        SELECT collection, id, body, change FROM documents
        WHERE change > @after AND collection LIKE 'ZadoVido/%' AND (owner LIKE @first ESCAPE '\' OR owner LIKE @second ESCAPE '\')
        ORDER BY change, collection, id LIMIT @limit
        """;

    public const string RealtimeNode = "SELECT name, value FROM realtime WHERE node = @node ORDER BY name";
    public const string RealtimeValue = "SELECT value FROM realtime WHERE node = @node AND name = @name";
    public const string SetRealtimeValue = """
        INSERT INTO realtime (node, name, value) VALUES (@node, @name, @value)
        ON CONFLICT (node, name) DO UPDATE SET value = excluded.value
        """;
    /// <summary>
    /// Compares the whole node, so rows whose node only begins with it stay.
    /// </summary>
    public const string DeleteRealtimeNode = "DELETE FROM realtime WHERE node = @node";
    public const string Taken = "SELECT amount FROM takings WHERE node = @node AND claim = @claim";
    /// <summary>
    /// One row a node: after claim a took 5 and claim b took 3, Taken finds 3 for b and nothing for
    /// a.
    /// </summary>
    public const string SetTaken = """
        INSERT INTO takings (node, claim, amount) VALUES (@node, @claim, @amount)
        ON CONFLICT (node) DO UPDATE SET claim = excluded.claim, amount = excluded.amount
        """;
}
