/*
 * Keeps accounts with their saves, scores and achievements, all tied together by the account's id.
 * Writes insert or update in one statement, and their conflict clauses decide what a repeated
 * write may replace. The score queries share one list of columns, and a smaller place is the
 * better one throughout.
 */
namespace Zeza.Server;

public static partial class Sql
{
    /// <summary>
    /// Without a named target, the conflict clause covers a taken id as well as a taken login;
    /// either way no row is added, and Session.Run gives 0.
    /// </summary>
    public const string AddAccount = "INSERT INTO accounts (id, login, name) VALUES (@id, @login, @name) ON CONFLICT DO NOTHING";
    public const string AccountOfLogin = "SELECT id, name FROM accounts WHERE login = @login";
    /// <summary>
    /// Finds the login itself or one that goes on after a line break, which is char(10): "ann"
    /// finds "ann" and "ann", break, "x", but not "anna". As a range it needs no escaping, unlike
    /// LIKE.
    /// </summary>
    public const string AnyAccountNamed = """
        SELECT 1 FROM accounts WHERE login = @name OR login > @name || char(10) AND login < @name || char(11) LIMIT 1
        """;
    public const string Account = "SELECT id, name FROM accounts WHERE id = @id";
    public const string RenameAccount = "UPDATE accounts SET name = @name WHERE id = @id";
    public const string SetCode = "UPDATE accounts SET code = @code WHERE id = @id";
    /// <summary>
    /// Clears the code and names its account in one statement, so a code works once. It changes a
    /// row and therefore belongs in Database.Write.
    /// </summary>
    public const string UseCode = "UPDATE accounts SET code = NULL WHERE code = @code RETURNING id, name";

    /// <summary>
    /// The left join keeps a save that has no time yet; written is then null.
    /// </summary>
    public const string Save = """
        SELECT version, play_time, data, written FROM saves LEFT JOIN save_times USING (account, name) WHERE account = @account AND name = @name
        """;
    public const string WriteSave = """
        INSERT INTO saves (account, name, version, play_time, data) VALUES (@account, @name, @version, @played, @data)
        ON CONFLICT (account, name) DO UPDATE
        SET version = excluded.version, play_time = excluded.play_time, data = excluded.data
        """;
    public const string WriteSaveTime = """
        INSERT INTO save_times (account, name, written) VALUES (@account, @name, @written)
        ON CONFLICT (account, name) DO UPDATE SET written = excluded.written
        """;
    public const string DeleteSave = "DELETE FROM saves WHERE account = @account AND name = @name";

    /// <summary>
    /// Only a strictly smaller place replaces the old one. With 12.5 stored, 12.5 and 13 change
    /// nothing and keep the earlier achieved, while 12 replaces the whole row.
    /// </summary>
    public const string AddScore = """
        INSERT INTO scores (board, account, place, metadata, achieved) VALUES (@board, @account, @place, @metadata, @achieved)
        ON CONFLICT (board, account) DO UPDATE
        SET place = excluded.place, metadata = excluded.metadata, achieved = excluded.achieved
        WHERE excluded.place < scores.place
        """;

    /// <summary>
    /// Brings its own FROM and the aliases s and a. The inner join leaves out scores whose account
    /// has no row.
    /// </summary>
    const string ScoreColumns = "s.account, a.name, s.place, s.metadata, s.achieved FROM scores s JOIN accounts a ON a.id = s.account";
    public const string Scores = $"""
        SELECT {ScoreColumns} WHERE s.board = @board ORDER BY s.place, s.achieved LIMIT @count OFFSET @from
        """;
    /// <summary>
    /// Friends are joined by player id but scores by account, hence the way from account to player
    /// to friend and back to account. The UNION adds the asker even when he has no player.
    /// </summary>
    public const string FriendScores = $"""
        SELECT {ScoreColumns} WHERE s.board = @board AND s.account IN (
            SELECT other.account FROM players me JOIN friends f ON f.player = me.id JOIN players other ON other.id = f.friend
            WHERE me.account = @account UNION SELECT @account)
        ORDER BY s.place, s.achieved LIMIT @count
        """;
    public const string ScoreOf = $"SELECT {ScoreColumns} WHERE s.board = @board AND s.account = @account";
    public const string CountScores = "SELECT COUNT(*) FROM scores WHERE board = @board";
    public const string AnyScoreOf = "SELECT 1 FROM scores WHERE account = @account LIMIT 1";
    public const string MoveScores = "UPDATE scores SET account = @to WHERE account = @from";
    public const string AnonymousAccount = "SELECT 1 FROM accounts WHERE id = @id AND login IS NULL";
    /// <summary>
    /// Compares in pairs, in the order of Scores: for place 10 achieved at 5, both (9, 8) and (10,
    /// 3) count, so the result is a rank from 0.
    /// </summary>
    public const string CountBetterScores = "SELECT COUNT(*) FROM scores WHERE board = @board AND (place, achieved) < (@place, @achieved)";

    public const string Achievements = "SELECT id, progress FROM achievements WHERE account = @account ORDER BY id";
    /// <summary>
    /// Progress only grows; an equal or smaller value changes no row.
    /// </summary>
    public const string SetAchievement = """
        INSERT INTO achievements (account, id, progress) VALUES (@account, @id, @progress)
        ON CONFLICT (account, id) DO UPDATE SET progress = excluded.progress WHERE excluded.progress > achievements.progress
        """;
}
