namespace Zeza.Server;

/// <summary>Answers the questions a game asks the world at its start: what time is it, where am I, is anybody there.</summary>
public static class Probes
{
    public static void Map(WebApplication app, ServerClock clock, Place location)
    {
        app.MapGet("Timer.php", clock.Tell);
        app.MapGet("location", (RequestDelegate)(context => Reply.JsonOf(context, location)));
        app.MapGet("address", (RequestDelegate)(context => Reply.JsonOf(context, new { ip = context.Connection.RemoteIpAddress?.ToString() ?? "" })));
        foreach (var probe in new[] { "connection", "ping", "ads" })
            app.MapGet($"probe/{probe}", (RequestDelegate)(context => Reply.Status(context, StatusCodes.Status204NoContent)));
    }
}
