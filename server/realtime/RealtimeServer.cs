using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Zeza.Server;

/// <summary>
/// The realtime database: nodes addressed by a path, each with values by name, and the two atomic changes
/// that let many devices credit one node while its owner empties it.
/// </summary>
public static class RealtimeServer
{
    public static void Map(WebApplication app, Database database)
    {
        app.MapGet("realtime/{**path}", context => Get(context, database));
        app.MapPatch("realtime", context => Set(context, database));
        app.MapPost("realtime/{**path}", context => Count(context, database));
        app.MapDelete("realtime/{**path}", async context =>
        {
            var node = string.Join('/', PathName.Split(context));
            await database.Write(session => session.Run(Sql.DeleteRealtimeNode, ("@node", node)));
        });
    }

    static Task Get(HttpContext context, Database database)
    {
        var node = string.Join('/', PathName.Split(context));
        var values = database.Read(session => session.All(Sql.RealtimeNode,
            row => KeyValuePair.Create(row.GetString(0), JsonNode.Parse(row.GetString(1))), ("@node", node)));
        return Reply.JsonText(context, new JsonObject(values).ToJsonString());
    }

    // The body maps paths to values; all are set or none.
    static async Task Set(HttpContext context, Database database)
    {
        var values = new List<(string Node, string Name, string Json)>();
        try
        {
            using var body = await JsonDocument.ParseAsync(context.Request.Body, cancellationToken: context.RequestAborted);
            foreach (var value in body.RootElement.EnumerateObject())
            {
                var (node, name) = Split(value.Name.Split('/'));
                if (value.Value.ValueKind is JsonValueKind.Object or JsonValueKind.Array or JsonValueKind.Null)
                    throw new BadHttpRequestException("A value is a text, a number or a truth value");
                if (value.Value.ValueKind is JsonValueKind.String) _ = value.Value.GetString(); // Half a character shows only when its text is read.
                values.Add((node, name, value.Value.GetRawText()));
            }
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            throw new BadHttpRequestException("The body maps paths to values");
        }
        await database.Write(session =>
        {
            foreach (var (node, name, json) in values) SetValue(session, node, name, json);
            return true;
        });
    }

    static async Task Count(HttpContext context, Database database)
    {
        var (node, name) = Split(PathName.Split(context));
        var query = context.Request.Query;
        long? result;
        if (query["take"].ToString() is var claim && PathName.IsName(claim)) result = await database.Write(session => Take(session, node, name, claim));
        else if (long.TryParse(query["add"], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var amount))
            result = await database.Write(session => AddOnce(session, node, name, amount, query["once"].ToString()));
        else throw new BadHttpRequestException("A number is taken, or added to");

        await (result is { } number
            ? Reply.Text(context, number.ToString(CultureInfo.InvariantCulture))
            : Reply.Status(context, StatusCodes.Status409Conflict));
    }

    /// <summary>A giver who names himself counts once, however often he asks: he may have missed the answer.</summary>
    static long? AddOnce(Session session, string node, string name, long amount, string giver)
    {
        if (!PathName.IsName(giver)) return Add(session, node, name, amount);
        var givers = $"given/{node}/{name}";
        if (session.Text(Sql.RealtimeValue, ("@node", givers), ("@name", giver)) is { } told) return ReadNumber(told);
        if (Add(session, node, name, amount) is not { } sum) return null;
        SetValue(session, givers, giver, sum.ToString(CultureInfo.InvariantCulture));
        return sum;
    }

    /// <summary>Adds to a number, a missing one counting as 0; nothing when the value is no number.</summary>
    static long? Add(Session session, string node, string name, long amount)
    {
        var stored = session.Text(Sql.RealtimeValue, ("@node", node), ("@name", name));
        if (ReadNumber(stored ?? "0") is not { } number) return null;
        var sum = (Int128)number + amount;
        if (sum < long.MinValue || sum > long.MaxValue) return null;
        SetValue(session, node, name, sum.ToString(CultureInfo.InvariantCulture));
        return (long)sum;
    }

    /// <summary>
    /// Takes a number of 1 or more and removes its whole node with it; otherwise takes 0 and leaves all as it is.
    /// Whoever missed the answer asks with the same claim again, and is given the same number.
    /// </summary>
    static long? Take(Session session, string node, string name, string claim)
    {
        if (session.Number(Sql.Taken, ("@node", node), ("@claim", claim)) is > 0 and var taken) return taken;
        var stored = session.Text(Sql.RealtimeValue, ("@node", node), ("@name", name));
        if (stored is null || ReadNumber(stored) is not { } number || number < 1) return 0;
        session.Run(Sql.DeleteRealtimeNode, ("@node", node));
        session.Run(Sql.SetTaken, ("@node", node), ("@claim", claim), ("@amount", number));
        return number;
    }

    static void SetValue(Session session, string node, string name, string json) =>
        session.Run(Sql.SetRealtimeValue, ("@node", node), ("@name", name), ("@value", json));

    static long? ReadNumber(string json) =>
        long.TryParse(json, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;

    static (string Node, string Name) Split(string[] names) =>
        names.Length > 1 && names.All(PathName.IsName)
            ? (string.Join('/', names[..^1]), names[^1])
            : throw new BadHttpRequestException("This path names no value");
}
