namespace Zeza.Server;

/// <summary>
/// Every statement the server runs. Values are always bound, and the language is what SQLite and PostgreSQL
/// share, but for those that are named embedded.
/// </summary>
public static partial class Sql
{
    /// <summary>A text as a pattern that matches itself, where the backslash is the escape.</summary>
    public static string Literal(string text) => text.Replace(@"\", @"\\").Replace("%", @"\%").Replace("_", @"\_");

    /// <summary>
    /// Settings of each embedded connection. With the log synced at every commit, what was confirmed survives
    /// a power cut too, not only the death of the process.
    /// </summary>
    public const string OpenEmbedded = "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA busy_timeout = 5000; PRAGMA max_page_count = 131072;";

    /// <summary>So many bytes are in those pages: the store grows no further.</summary>
    public const long MostEmbedded = 512 << 20;

    /// <summary>Answers "ok", or the first damage in the embedded store.</summary>
    public const string CheckEmbedded = "PRAGMA quick_check(1)";

    /// <summary>How many bytes of the embedded store are in use.</summary>
    public const string EmbeddedSize = "SELECT (page_count - freelist_count) * page_size FROM pragma_page_count, pragma_freelist_count, pragma_page_size";

    /// <summary>Finds the documents of an embedded store that was made before their changes were numbered.</summary>
    public const string EmbeddedWithoutChanges = "SELECT 1 FROM sqlite_master WHERE name = 'documents' AND sql NOT LIKE '%change%'";
    public const string NumberEmbeddedChanges = """
        ALTER TABLE documents ADD COLUMN change BIGINT NOT NULL DEFAULT 0;
        UPDATE documents SET change = rowid;
        """;

    /// <summary>Makes the tables that are not there yet.</summary>
    public const string Schema = """
        CREATE TABLE IF NOT EXISTS players (
            id TEXT PRIMARY KEY,
            account TEXT NOT NULL,
            name TEXT NOT NULL,
            search_name TEXT NOT NULL,
            avatar INTEGER NOT NULL DEFAULT 0,
            stars INTEGER NOT NULL DEFAULT 0,
            levels INTEGER NOT NULL DEFAULT 0,
            gold INTEGER NOT NULL DEFAULT 0,
            admin INTEGER NOT NULL DEFAULT 0,
            country TEXT NOT NULL DEFAULT '',
            state TEXT NOT NULL DEFAULT '',
            city TEXT NOT NULL DEFAULT '',
            shows_country INTEGER NOT NULL DEFAULT 1,
            ad_block INTEGER NOT NULL DEFAULT 0,
            claims INTEGER NOT NULL DEFAULT 0,
            token TEXT NOT NULL DEFAULT '');
        CREATE INDEX IF NOT EXISTS players_by_stars ON players (stars, country, state, city, shows_country, id);
        CREATE INDEX IF NOT EXISTS players_by_account ON players (account);
        CREATE INDEX IF NOT EXISTS players_by_token ON players (token);

        CREATE TABLE IF NOT EXISTS devices (id TEXT PRIMARY KEY, player TEXT NOT NULL);
        CREATE INDEX IF NOT EXISTS devices_by_player ON devices (player);

        CREATE TABLE IF NOT EXISTS friends (player TEXT NOT NULL, friend TEXT NOT NULL, PRIMARY KEY (player, friend));

        CREATE TABLE IF NOT EXISTS friend_requests (
            id TEXT PRIMARY KEY, sender TEXT NOT NULL, receiver TEXT NOT NULL, status TEXT NOT NULL);
        CREATE INDEX IF NOT EXISTS friend_requests_by_sender ON friend_requests (sender);
        CREATE INDEX IF NOT EXISTS friend_requests_by_receiver ON friend_requests (receiver);

        CREATE TABLE IF NOT EXISTS challenges (
            id TEXT PRIMARY KEY,
            challenger TEXT NOT NULL,
            player TEXT NOT NULL,
            level INTEGER NOT NULL,
            target_name TEXT NOT NULL,
            target_time INTEGER NOT NULL,
            status TEXT NOT NULL,
            sent BIGINT NOT NULL);
        CREATE INDEX IF NOT EXISTS challenges_by_challenger ON challenges (challenger, sent);
        CREATE INDEX IF NOT EXISTS challenges_by_player ON challenges (player);

        CREATE TABLE IF NOT EXISTS ratings (
            chapter INTEGER NOT NULL, player TEXT NOT NULL, stars INTEGER NOT NULL, PRIMARY KEY (chapter, player));
        CREATE INDEX IF NOT EXISTS ratings_by_player ON ratings (player);

        CREATE TABLE IF NOT EXISTS invitations (address TEXT PRIMARY KEY, code TEXT NOT NULL);

        CREATE TABLE IF NOT EXISTS documents (
            collection TEXT NOT NULL,
            id TEXT NOT NULL,
            owner TEXT NOT NULL,
            stamp BIGINT NOT NULL,
            body TEXT NOT NULL,
            change BIGINT NOT NULL DEFAULT 0,
            PRIMARY KEY (collection, id));
        CREATE TABLE IF NOT EXISTS counters (name TEXT PRIMARY KEY, value BIGINT NOT NULL);
        CREATE INDEX IF NOT EXISTS documents_by_stamp ON documents (collection, stamp);
        CREATE INDEX IF NOT EXISTS documents_by_change ON documents (change);
        CREATE INDEX IF NOT EXISTS documents_by_owner ON documents (owner);

        CREATE TABLE IF NOT EXISTS realtime (
            node TEXT NOT NULL, name TEXT NOT NULL, value TEXT NOT NULL, PRIMARY KEY (node, name));

        CREATE TABLE IF NOT EXISTS takings (node TEXT PRIMARY KEY, claim TEXT NOT NULL, amount BIGINT NOT NULL);

        CREATE TABLE IF NOT EXISTS accounts (id TEXT PRIMARY KEY, login TEXT UNIQUE, name TEXT NOT NULL, code TEXT UNIQUE);

        CREATE TABLE IF NOT EXISTS saves (
            account TEXT NOT NULL,
            name TEXT NOT NULL,
            version INTEGER NOT NULL,
            play_time BIGINT NOT NULL,
            data TEXT NOT NULL,
            PRIMARY KEY (account, name));

        CREATE TABLE IF NOT EXISTS save_times (
            account TEXT NOT NULL, name TEXT NOT NULL, written BIGINT NOT NULL, PRIMARY KEY (account, name));

        CREATE TABLE IF NOT EXISTS scores (
            board TEXT NOT NULL,
            account TEXT NOT NULL,
            place DOUBLE PRECISION NOT NULL,
            metadata TEXT NOT NULL,
            achieved BIGINT NOT NULL,
            PRIMARY KEY (board, account));
        CREATE INDEX IF NOT EXISTS scores_by_place ON scores (board, place, achieved);

        CREATE TABLE IF NOT EXISTS achievements (
            account TEXT NOT NULL, id TEXT NOT NULL, progress DOUBLE PRECISION NOT NULL, PRIMARY KEY (account, id));
        """;
}
