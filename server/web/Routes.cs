namespace Zeza.Server;

/// <summary>Which service answers which path, and what becomes of requests that fail.</summary>
public static class Routes
{
    internal static void Map(WebApplication app, Database database, ServerClock clock, ServerOptions options)
    {
        app.Use((context, next) => Guard(context, next, options.Log));
        PlayerServer.Map(app, database);
        DocumentServer.Map(app, database, clock);
        RealtimeServer.Map(app, database);
        ContentServer.Map(app, options.ContentFolders);
        Accounts.Map(app, database);
        SavedGames.Map(app, database);
        Boards.Map(app, database, clock);
        Achievements.Map(app, database);
        PushRelay.Map(app, database, clock);
        Probes.Map(app, clock, options.Location);
    }

    // A failure has a status and no body: some callers take any text for an id.
    static async Task Guard(HttpContext context, RequestDelegate next, Action<string>? log)
    {
        var status = StatusCodes.Status500InternalServerError;
        try
        {
            // Only browsers send this. Any page that a player opens could reach the server through his.
            if (context.Request.Headers.Origin.Count > 0) throw new BadHttpRequestException("Only games come here", StatusCodes.Status403Forbidden);
            await next(context);
            return;
        }
        catch (OperationCanceledException) when (context.RequestAborted.IsCancellationRequested)
        {
            return;
        }
        catch (BadHttpRequestException refusal)
        {
            status = refusal.StatusCode;
        }
        catch (InvalidDataException)
        {
            status = StatusCodes.Status400BadRequest;
        }
        catch (Exception failure)
        {
            log?.Invoke($"{context.Request.Method} {context.Request.Path} failed: {failure}");
        }
        if (context.Response.HasStarted) context.Abort();
        else context.Response.StatusCode = status;
    }
}
