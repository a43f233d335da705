/*
 * Keeps the players and what lies between them: devices, friendships, requests, challenges,
 * ratings and invitations. The queries that list players are put together from shared pieces:
 * Columns gives what is read, InScope and FriendsAndSelf give who is found. Those pieces expect
 * the players table under the alias p and bring parameters of their own, which every query that
 * uses them must be given. Lists and the counts for a rank use the same pieces, so a change to one
 * of them reaches both.
 */
namespace Zeza.Server;

public static partial class Sql
{
    /// <summary>
    /// A known id keeps its row untouched. Columns not named here start with the defaults of the
    /// schema.
    /// </summary>
    public const string AddPlayer = """
        INSERT INTO players (id, account, name, search_name) VALUES (@id, @account, @name, @search)
        ON CONFLICT (id) DO NOTHING
        """;
    /// <summary>
    /// Sets name and search_name together, because PlayersNamed searches the one while Columns
    /// shows the other. Gold, location and token have their own statements and stay as they are.
    /// </summary>
    public const string UpdatePlayer = """
        UPDATE players SET account = @account, name = @name, search_name = @search,
            avatar = @avatar, stars = @stars, levels = @levels
        WHERE id = @id
        """;
    public const string SetGold = "UPDATE players SET gold = @gold WHERE id = @id";
    /// <summary>
    /// These four columns are what InScope looks at, so this decides in which lists the player
    /// turns up.
    /// </summary>
    public const string SetLocation = """
        UPDATE players SET country = @country, state = @state, city = @city, shows_country = @shown WHERE id = @id
        """;
    public const string SetAdBlock = "UPDATE players SET ad_block = @found WHERE id = @id";
    public const string SetToken = "UPDATE players SET token = @token WHERE id = @id";
    /// <summary>
    /// Counts inside the database, so no value read earlier can overwrite a newer one.
    /// </summary>
    public const string AddClaim = "UPDATE players SET claims = claims + 1 WHERE id = @id";
    public const string ResetClaims = "UPDATE players SET claims = 0 WHERE id = @id";

    public const string PlayerExists = "SELECT 1 FROM players WHERE id = @id";
    public const string TokenExists = "SELECT 1 FROM players WHERE token = @token";
    public const string Token = "SELECT token FROM players WHERE id = @id";
    public const string Claims = "SELECT claims FROM players WHERE id = @id";

    /// <summary>
    /// Readers take columns by position, so a new one belongs at the end, and a changed order must
    /// be followed wherever these rows are read.
    /// </summary>
    const string Columns = "p.id, p.name, p.avatar, p.account, p.stars, p.levels, p.country, p.state, p.city, p.shows_country, p.admin";
    public const string Player = $"SELECT {Columns} FROM players p WHERE p.id = @id";

    /// <summary>
    /// The join gives no row for a device whose player was deleted, where NumberOfDevice still
    /// does.
    /// </summary>
    public const string DeviceOwner = "SELECT d.player FROM devices d JOIN players p ON p.id = d.player WHERE d.id = @device";

    /// <summary>Also the number of somebody who was deleted.</summary>
    public const string NumberOfDevice = "SELECT player FROM devices WHERE id = @device";
    /// <summary>
    /// A device has one player at a time; setting it again hands it over.
    /// </summary>
    public const string SetDevice = """
        INSERT INTO devices (id, player) VALUES (@device, @id) ON CONFLICT (id) DO UPDATE SET player = excluded.player
        """;

    /// <summary>What goes with a player: one statement a table, each with @id. His devices keep his number, for anybody can have him deleted.</summary>
    public static readonly string[] ForgetPlayer =
    [
        "DELETE FROM players WHERE id = @id",
        "DELETE FROM friends WHERE player = @id",
        "DELETE FROM friends WHERE friend = @id",
        "DELETE FROM friend_requests WHERE sender = @id OR receiver = @id",
        "DELETE FROM challenges WHERE challenger = @id OR player = @id",
        "DELETE FROM ratings WHERE player = @id",
    ];

    /// <summary>
    /// Writes one direction only. A friendship that both shall see needs a second row with the two
    /// swapped, and RemoveFriend likewise takes away just one.
    /// </summary>
    public const string AddFriend = "INSERT INTO friends (player, friend) VALUES (@id, @friend) ON CONFLICT DO NOTHING";
    public const string RemoveFriend = "DELETE FROM friends WHERE player = @id AND friend = @friend";

    /// <summary>The oldest friendships of an embedded store, whose rows are numbered, by name.</summary>
    public const string EmbeddedFriends = $"""
        SELECT {Columns} FROM (SELECT friend FROM friends WHERE player = @id ORDER BY rowid LIMIT @limit) f
        JOIN players p ON p.id = f.friend ORDER BY p.search_name
        """;

    /// <summary>
    /// A repeated id leaves the first request as it is, even one already answered.
    /// </summary>
    public const string AddFriendRequest = """
        INSERT INTO friend_requests (id, sender, receiver, status) VALUES (@request, @id, @friend, @status)
        ON CONFLICT (id) DO NOTHING
        """;
    public const string AnswerFriendRequest = """
        UPDATE friend_requests SET status = @status WHERE id = @request AND sender = @id AND receiver = @friend
        """;
    /// <summary>
    /// Pending requests come first, so the limit cuts off answered ones before them.
    /// </summary>
    public const string SentFriendRequests = """
        SELECT receiver, status FROM friend_requests WHERE sender = @id
        ORDER BY CASE status WHEN 'Pending' THEN 0 ELSE 1 END LIMIT @limit
        """;

    // Whoever hides the own place is found in no place, but by himself.
    const string InScope = """
        (@scope = 0 OR (p.country = @country AND (p.shows_country = 1 OR p.id = @id)))
        AND (@scope < 2 OR p.state = @state) AND (@scope < 3 OR p.city = @city)
        """;
    /// <summary>
    /// The UNION adds the player himself, so that somebody without friends still stands in his own
    /// list.
    /// </summary>
    const string FriendsAndSelf = "p.id IN (SELECT friend FROM friends WHERE player = @id UNION SELECT @id)";

    /// <summary>
    /// Each scope adds a condition: 0 takes everybody, 1 the same country, 2 also the same state, 3
    /// also the same city. In scope 0, those who hide their place are listed too.
    /// </summary>
    public const string Ranks = $"SELECT {Columns} FROM players p WHERE {InScope} ORDER BY p.stars DESC LIMIT @limit";
    public const string FriendRanks = $"SELECT {Columns} FROM players p WHERE {FriendsAndSelf} AND {InScope} ORDER BY p.stars DESC LIMIT @limit";
    /// <summary>
    /// Only more stars count as ahead, so equals share a rank: with 50, 40, 40 and 30 stars, both
    /// 40s have one ahead and the 30 has three.
    /// </summary>
    public const string CountAhead = $"SELECT COUNT(*) FROM players p WHERE p.stars > @stars AND {InScope}";
    public const string CountFriendsAhead = $"SELECT COUNT(*) FROM players p WHERE p.stars > @stars AND {FriendsAndSelf} AND {InScope}";

    /// <summary>
    /// Leaves out friends and those with a pending request from this player; an answered request
    /// doesn't keep anybody out. Whoever hides his place is missing here even in scope 0.
    /// </summary>
    public const string Strangers = $"""
        SELECT {Columns} FROM players p
        WHERE {InScope} AND p.id <> @id AND p.name <> '' AND p.shows_country = 1
            AND NOT EXISTS (SELECT 1 FROM friends f WHERE f.player = @id AND f.friend = p.id)
            AND NOT EXISTS (SELECT 1 FROM friend_requests r WHERE r.sender = @id AND r.receiver = p.id AND r.status = 'Pending')
        ORDER BY p.stars DESC LIMIT @limit
        """;
    /// <summary>
    /// The pattern must have its name passed through Literal before wildcards are added, or a % or
    /// _ in the name would match other text.
    /// </summary>
    public const string PlayersNamed = $"""
        SELECT {Columns} FROM players p WHERE p.search_name LIKE @pattern ESCAPE '\' AND {InScope} ORDER BY p.stars DESC LIMIT @limit
        """;

    public const string AddChallenge = """
        INSERT INTO challenges (id, challenger, player, level, target_name, target_time, status, sent)
        VALUES (@challenge, @challenger, @id, @level, @target, @time, @status, @sent)
        ON CONFLICT (id) DO NOTHING
        """;
    public const string UpdateChallenge = """
        UPDATE challenges SET status = @status WHERE id = @challenge AND player = @id AND challenger = @challenger
        """;
    public const string SentChallenges = """
        SELECT player, target_name, target_time, status FROM challenges WHERE challenger = @id ORDER BY sent DESC LIMIT @limit
        """;
    public const string ChallengeResults = """
        SELECT COUNT(*),
            COALESCE(SUM(CASE WHEN (player = @id AND status = 'Victory') OR (challenger = @id AND status IN ('Defeat', 'Quit')) THEN 1 ELSE 0 END), 0),
            COALESCE(SUM(CASE WHEN (player = @id AND status IN ('Defeat', 'Quit')) OR (challenger = @id AND status = 'Victory') THEN 1 ELSE 0 END), 0)
        FROM challenges WHERE player = @id OR challenger = @id
        """;

    /// <summary>
    /// One rating for each player and chapter; a new one replaces the old, so nobody weighs twice
    /// in AverageRating.
    /// </summary>
    public const string SetRating = """
        INSERT INTO ratings (chapter, player, stars) VALUES (@chapter, @id, @stars)
        ON CONFLICT (chapter, player) DO UPDATE SET stars = excluded.stars
        """;
    /// <summary>
    /// A chapter without ratings gives 0 instead of null. Otherwise the result can be a fraction: 4
    /// and 5 give 4.5.
    /// </summary>
    public const string AverageRating = "SELECT COALESCE(AVG(stars), 0) FROM ratings WHERE chapter = @chapter";

    /// <summary>
    /// An address holds one code; a later invitation replaces the earlier.
    /// </summary>
    public const string SetInvitation = """
        INSERT INTO invitations (address, code) VALUES (@address, @code) ON CONFLICT (address) DO UPDATE SET code = excluded.code
        """;
    /// <summary>
    /// Deletes and returns in one statement, so an invitation can be taken once; afterwards there
    /// is no row. Since it deletes, it belongs in Database.Write.
    /// </summary>
    public const string TakeInvitation = "DELETE FROM invitations WHERE address = @address RETURNING code";
}
