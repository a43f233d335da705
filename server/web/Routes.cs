using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;

namespace Zeza.Server;

/// <summary>Which service answers which path, and what becomes of requests that fail.</summary>
public static class Routes
{
    internal static void Map(WebApplication app, Database database, ServerClock clock, ServerOptions options)
    {
        var bounds = app.Services.GetRequiredService<Bounds>();
        bounds.CountStored(database.Read(Storage.Besides));
        app.Use((HttpContext context, RequestDelegate next) => Guard(context, request => bounds.Run(request, next), options));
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
            // Only browsers send this. Any page that a player opens could reach the server through his.
            if (context.Request.Headers.Origin.Count > 0) throw new BadHttpRequestException("Only games come here", StatusCodes.Status403Forbidden);
            if (!OwnNames.Has(context.Request.Host.Host, options.Url)) throw new BadHttpRequestException("Nobody here has that name", StatusCodes.Status421MisdirectedRequest);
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
        context.Response.Clear(); // an answer that found no room has told its length already
        context.Response.StatusCode = status;
    }
}
