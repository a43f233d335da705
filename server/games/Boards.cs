using System.Data.Common;
using System.Globalization;

namespace Zeza.Server;

/// <summary>One line of a board.</summary>
public sealed record Score(string Id, string Name, long Rank, double Value, string Metadata, DateTime Updated);

/// <summary>A part of a board, and the asking player's own line when he has one.</summary>
/// <param name="Total">How many lines the whole board has.</param>
public sealed record ScorePage(Score? Own, IReadOnlyList<Score> Scores, long Total);

/// <summary>Boards of best scores. The lowest comes first, for they hold times, but on boards of points the highest.</summary>
static class Boards
{
    const int LongestPage = 250;
    const int LongestMetadata = 1000;
    const string PointsPrefix = "points_";

    sealed record Entry(string Account, string Name, double Place, string Metadata, long Achieved);

    public static void Map(WebApplication app, Database database, ServerClock clock)
    {
        app.MapGet("games/boards/{board}", context => Get(context, database));
        app.MapPost("games/boards/{board}", async context =>
        {
            var form = await Form.Read(context.Request);
            var (board, achieved) = (Board(context), clock.NextStamp());
            var known = await database.Write(session => Add(session, board, form, achieved));
            context.Response.StatusCode = known ? StatusCodes.Status204NoContent : StatusCodes.Status404NotFound;
        });
    }

    /// <summary>Takes a player's score when it betters his own on the board; false when there is no such account.</summary>
    static bool Add(Session session, string board, Form form, DateTime achieved)
    {
        if (!double.TryParse(form.Text("Score", 30), NumberStyles.Float, CultureInfo.InvariantCulture, out var score) || !double.IsFinite(score))
            throw new BadHttpRequestException("A score is a number");
        var account = form.Id("Account");
        if (!Accounts.Exists(session, account)) return false;
        session.Run(Sql.AddScore,
            ("@board", board), ("@account", account), ("@place", PlaceOf(board, score)),
            ("@metadata", form.Text("Metadata", LongestMetadata)), ("@achieved", achieved.Ticks));
        return true;
    }

    static Task Get(HttpContext context, Database database)
    {
        var (board, query) = (Board(context), context.Request.Query);
        var account = query["account"].ToString();
        var count = Math.Clamp(Number(query["count"], LongestPage), 1, LongestPage);
        var from = Math.Max(0, Number(query["from"], 0));
        var page = database.Read(session => query.ContainsKey("friends")
            ? OfFriends(session, board, account, from, count)
            : OfAll(session, board, account, from, count, centred: query.ContainsKey("centred")));
        return Reply.JsonOf(context, page);
    }

    static ScorePage OfAll(Session session, string board, string account, int from, int count, bool centred)
    {
        var own = session.First(Sql.ScoreOf, Read, ("@board", board), ("@account", account)) is { } entry
            ? ScoreOf(board, entry, 1 + session.Number(Sql.CountBetterScores,
                ("@board", board), ("@place", entry.Place), ("@achieved", entry.Achieved)))
            : null;
        if (centred && own is not null) from = (int)Math.Max(0, own.Rank - 1 - count / 2);
        var entries = session.All(Sql.Scores, Read, ("@board", board), ("@count", count), ("@from", from));
        return new(own, [.. entries.Select((line, i) => ScoreOf(board, line, from + i + 1))], session.Number(Sql.CountScores, ("@board", board)));
    }

    // The player counts as one of his friends, and they are ranked among themselves.
    static ScorePage OfFriends(Session session, string board, string account, int from, int count)
    {
        var entries = session.All(Sql.FriendScores, Read, ("@board", board), ("@account", account), ("@count", LongestPage));
        var scores = entries.Select((line, i) => ScoreOf(board, line, i + 1)).ToList();
        return new(scores.Find(score => score.Id == account), [.. scores.Skip(from).Take(count)], scores.Count);
    }

    static Entry Read(DbDataReader row) =>
        new(row.GetString(0), row.GetString(1), row.GetDouble(2), row.GetString(3), row.GetInt64(4));

    static Score ScoreOf(string board, Entry entry, long rank) =>
        new(entry.Account, entry.Name, rank, PlaceOf(board, entry.Place), entry.Metadata, new DateTime(entry.Achieved, DateTimeKind.Utc));

    // What a board is ordered by: the score, or its opposite on a board of points. The same way leads back. No score is -0.
    static double PlaceOf(string board, double score) => board.StartsWith(PointsPrefix, StringComparison.Ordinal) ? 0 - score : score;

    static string Board(HttpContext context) =>
        (string)context.Request.RouteValues["board"]! is var board && PathName.IsName(board)
            ? board
            : throw new BadHttpRequestException("This path names no board");

    static int Number(string? text, int otherwise) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : otherwise;
}
