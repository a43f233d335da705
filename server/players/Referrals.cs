namespace Zeza.Server;

/// <summary>Carries an invitation from the browser that opened its link to the game installed on the same machine.</summary>
static class Referrals
{
    /// <summary>The only path that a browser opens, and so the only one that needs no word.</summary>
    public const string Page = "/Referral/track_referral.php";

    const int LongestCode = 200;

    const string Greeting = """
        <!doctype html>
        <meta charset="utf-8">
        <title>Zeza</title>
        <style>
          body { margin: 0; min-height: 100vh; display: grid; place-content: center; text-align: center;
                 background: #1d2433; color: #f3e6c8; font: 1.25rem/1.6 Georgia, serif }
          h1 { margin: 0 0 .5rem; font-size: 2.5rem; color: #e8b04a }
        </style>
        <h1>A friend is waiting</h1>
        <p>Your invitation is kept for you.<br>Start Zeza on this machine, and it will find it.</p>
        """;

    public static async Task Track(HttpContext context, Database database)
    {
        var code = context.Request.Query["invite"].ToString();
        if (code.Length is 0 or > LongestCode) throw new BadHttpRequestException("invite holds no invitation");
        await database.Write(session => session.Run(Sql.SetInvitation, ("@address", Caller(context)), ("@code", code)));
        context.Response.ContentType = "text/html; charset=utf-8";
        await context.Response.WriteAsync(Greeting);
    }

    /// <summary>Hands the caller's invitation over, once.</summary>
    public static async Task Take(HttpContext context, Database database)
    {
        var code = await database.Write(session => session.Text(Sql.TakeInvitation, ("@address", Caller(context))));
        await Reply.JsonOf(context, new { invite = code ?? "" });
    }

    static string Caller(HttpContext context) => context.Connection.RemoteIpAddress?.ToString() ?? "";
}
