using Microsoft.Data.Sqlite;

namespace Zeza.Server;

/// <summary>Which service answers which path, and what becomes of requests that fail.</summary>
public static class Routes
{
    internal static void Map(WebApplication app, Database database, ServerClock clock, ServerOptions options, Door door)
    {
        var bounds = new Bounds(database, options.Log);
        app.Use((HttpContext context, RequestDelegate next) => Guard(context, request => door.Open(request, known => bounds.Run(known, next)), options));
        app.UseRouting(); // only now, for the door takes the word out of the path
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
    static async Task Guard(HttpContext context, RequestDelegate next, ServerOptions options)
    {
        var status = StatusCodes.Status500InternalServerError;
        try
        {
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
        catch (Exception e) when (e is InvalidDataException || (e is IOException && !HttpMethods.IsGet(context.Request.Method))) // what was sent can't be read
        {
            status = StatusCodes.Status400BadRequest;
        }
        catch (SqliteException full) when (full.SqliteErrorCode == Database.Full)
        {
            status = StatusCodes.Status507InsufficientStorage;
        }
        catch (Exception failure)
        {
            options.Log?.Invoke($"{context.Request.Method} {context.Request.Path} failed: {failure}");
        }
        if (context.Response.HasStarted)
        {
            context.Abort();
            return;
        }
        context.Response.StatusCode = status;
    }
}
