/*
 * Tells and records an account's progress; the write checks the account and stores the number in
 * the same session, so an unknown account gets 404 and nothing is stored.
 */
using System.Globalization;

namespace Zeza.Server;

/// <summary>How far each account has come with each achievement, in percent; it never goes back.</summary>
static class Achievements
{
    public static void Map(WebApplication app, Database database)
    {
        app.MapGet("games/achievements/{account}", context =>
        {
            var account = (string?)context.Request.RouteValues["account"];
            var progress = database.Read(session => session.All(Sql.Achievements,
                row => KeyValuePair.Create(row.GetString(0), row.GetDouble(1)), ("@account", account)));
            // Needs one row for each achievement, as this constructor throws on a repeated key; an
            // account without rows gets {}.
            return Reply.JsonOf(context, new Dictionary<string, double>(progress));
        });
        app.MapPost("games/achievements/{account}", async context =>
        {
            var form = await Form.Read(context.Request);
            var account = (string?)context.Request.RouteValues["account"];
            // Written as a negation, the pattern also refuses NaN, which fails both comparisons,
            // along with -1 and 101.
            if (!double.TryParse(form.Text("Progress", 10), NumberStyles.Float, CultureInfo.InvariantCulture, out var progress) || progress is not (>= 0 and <= 100))
                throw new BadHttpRequestException("Progress is 0 to 100 percent");
            var known = await database.Write(session =>
            {
                if (!Accounts.Exists(session, account)) return false;
                session.Run(Sql.SetAchievement, ("@account", account), ("@id", form.Id("Achievement")), ("@progress", progress));
                return true;
            });
            context.Response.StatusCode = known ? StatusCodes.Status204NoContent : StatusCodes.Status404NotFound;
        });
    }
}
