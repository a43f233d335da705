using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Zeza.Server;

/// <summary>
/// Carries messages between players' devices. They wait as documents of the receiving device's own collection,
/// where it listens for them and deletes those it has shown.
/// </summary>
public static class PushRelay
{
    const int LongestBody = 500;

    public static void Map(WebApplication app, Database database, ServerClock clock)
    {
        app.MapPost("push/token", async context => await Reply.Text(context, TokenOf((await Form.Read(context.Request)).Id("DeviceID"))));
        app.MapPost("fcmnot.php", async context =>
        {
            var form = await Form.Read(context.Request);
            await Reply.Text(context, await database.Write(session => Send(session, form, clock.NextStamp())));
        });
    }

    /// <summary>Where the messages for a token wait.</summary>
    public static string MessagesOf(string token) => $"Push/{token}/Messages";

    // A device has the same token for ever, for games register it only once.
    static string TokenOf(string device) =>
        device == ""
            ? throw new BadHttpRequestException("A token belongs to a device")
            : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes("push " + device)))[..32];

    static string Send(Session session, Form form, DateTime now)
    {
        var token = form.Id("TokenID");
        if (token == "" || !session.Any(Sql.TokenExists, ("@token", token))) return PlayerServer.Error;
        var message = new JsonObject { ["Type"] = form.Text("Type", 40), ["Body"] = form.Text("Body", LongestBody) };
        var id = $"{now.Ticks}";
        Documents.Set(session, MessagesOf(token), id, DocumentBody.Parse(message.ToJsonString(), now), now);
        return PlayerServer.Successful;
    }
}
