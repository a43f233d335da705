/*
 * Loads, stores and deletes a game's save under an account and a name. Each write raises the
 * version by one and returns it, and the caller sends along the version he opened, so Write can
 * tell whether another write came between. In that case the longer play time wins. Open serves
 * both the plain read and the check inside the write session.
 */
using System.Globalization;
using System.Text;
using System.Text.Json.Serialization;
using Microsoft.AspNetCore.Http.Features;

namespace Zeza.Server;

/// <summary>An account's saved games: texts by name, with the time that was played to get there.</summary>
static class SavedGames
{
    const int LargestSave = 4 * 1024 * 1024;

    sealed record Save(long Version, long Played, string Data, [property: JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] DateTime? Written);

    // Opening a name that was never written gives an empty save, not a failure.
    static readonly Save Unwritten = new(0, 0, "", null);

    public static void Map(WebApplication app, Database database)
    {
        const string Path = "games/saves/{account}/{name}";
        app.MapGet(Path, context =>
        {
            var (account, name) = Names(context);
            return Reply.JsonOf(context, database.Read(session => Open(session, account, name)));
        });
        app.MapPut(Path, context => Write(context, database));
        app.MapDelete(Path, async context =>
        {
            var (account, name) = Names(context);
            await database.Write(session => session.Run(Sql.DeleteSave, ("@account", account), ("@name", name)));
        });
    }

    static async Task Write(HttpContext context, Database database)
    {
        var (account, name) = Names(context);
        var (opened, played) = (Number(context, "version"), Number(context, "played"));
        // Must be set before the body is read, for the limit can't be changed once reading has
        // begun.
        context.Features.Get<IHttpMaxRequestBodySizeFeature>()!.MaxRequestBodySize = LargestSave;
        using var reader = new StreamReader(context.Request.Body, Encoding.UTF8);
        var data = await reader.ReadToEndAsync(context.RequestAborted);

        // Gives null for an unknown account, 0 for a lost conflict, else the new version; 0 is
        // free for this because written versions begin at 1.
        var version = await database.Write<long?>(session =>
        {
            if (!Accounts.Exists(session, account)) return null;
            // With version 5 and 250 played in store, a save opened at 3 with 100 played is
            // refused, while one with 300 played is written as version 6. Equal times also let the
            // new one in.
            var stored = Open(session, account, name);
            // Somebody wrote since this save was opened: the longer play time stays.
            if (stored.Version != opened && stored.Played > played) return 0;
            session.Run(Sql.WriteSave,
                ("@account", account), ("@name", name), ("@version", stored.Version + 1), ("@played", played), ("@data", data));
            session.Run(Sql.WriteSaveTime, ("@account", account), ("@name", name), ("@written", DateTime.UtcNow.Ticks));
            return stored.Version + 1;
        });
        await (version switch
        {
            null => Reply.Status(context, StatusCodes.Status404NotFound),
            0 => Reply.Status(context, StatusCodes.Status409Conflict),
            _ => Reply.Text(context, $"{version}"),
        });
    }

    /// <summary>
    /// The time can be null and is then left out of the JSON; its ticks were taken in UTC and are
    /// marked so again.
    /// </summary>
    static Save Open(Session session, string account, string name) =>
        session.First(Sql.Save, row => new Save(row.GetInt64(0), row.GetInt64(1), row.GetString(2),
            row.IsDBNull(3) ? null : new DateTime(row.GetInt64(3), DateTimeKind.Utc)), ("@account", account), ("@name", name))
        ?? Unwritten;

    static (string Account, string Name) Names(HttpContext context) =>
        ((string)context.Request.RouteValues["account"]!, (string)context.Request.RouteValues["name"]!) is var names
        && PathName.IsName(names.Item1) && PathName.IsName(names.Item2)
            ? names
            : throw new BadHttpRequestException("This path names no saved game");

    /// <summary>
    /// Takes digits alone: a missing value, "-1" or " 5" counts as 0, which as a version means a
    /// save never written.
    /// </summary>
    static long Number(HttpContext context, string name) =>
        long.TryParse(context.Request.Query[name], NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
