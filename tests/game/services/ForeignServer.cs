/*
 * Runs a small web server on this machine that keeps its players in memory and answers the game's
 * PHP scripts in plain text. A request for a script goes through the outer Answer, which notes it,
 * may break it on demand, and otherwise takes the text from the inner Answer. The location has a
 * fixed reply, and PassOn hands other requests to the real services and streams their answers
 * back. Tests steer it through People, Claims and Broken, and read Asked to see what the game
 * wanted.
 */
using System.Collections.Concurrent;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.Extensions.Logging;

namespace Zeza.Tests;

/// <summary>A player server that somebody else has written: it answers what a game may rely on, and no more. All other services are those of a town.</summary>
sealed class ForeignServer : IDisposable
{
    /// <summary>
    /// Numbers are kept as the text that the game sent and go back unchanged. Stars must still be a
    /// whole number, because the ranking parses it.
    /// </summary>
    public sealed class Person
    {
        public string Name = "", Face = "0", Account = "", Stars = "0", Levels = "0", Country = "", State = "", City = "";
        public readonly HashSet<string> Friends = [];
    }

    readonly HttpClient services;
    /// <summary>
    /// One id is used up by each new player; addplayer throws if none is left.
    /// </summary>
    readonly Queue<string> ids;
    readonly ConcurrentDictionary<string, string> devices = [];
    readonly ConcurrentQueue<string> challenges = [];
    readonly WebApplication app;

    /// <param name="ids">Those that it gives, in their order.</param>
    public ForeignServer(Uri services, params string[] ids)
    {
        (this.services, this.ids) = (new HttpClient { BaseAddress = services, Timeout = Timeout.InfiniteTimeSpan }, new(ids));
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        app = builder.Build();
        // Port 0 lets the system choose a free one, so several servers can run side by side. Urls
        // holds the real port only after the start, which is why the constructor waits for it.
        app.Urls.Add("http://127.0.0.1:0");
        app.MapPost("/{word}/new/{script}.php", Answer);
        app.MapGet("/{word}/location", () => """{"status":"success","country":"Austria","regionName":"Tirol","city":"Innsbruck","lat":47.2}""");
        app.MapFallback("{**path}", PassOn);
        Task.Run(() => app.StartAsync()).Wait();
    }

    public Uri Address => new(app.Urls.First() + services.BaseAddress!.AbsolutePath);

    public ConcurrentDictionary<string, Person> People { get; } = [];

    /// <summary>Won challenges that the player hasn't claimed.</summary>
    public int Claims { get; set; }

    /// <summary>The script that answers with an error page, and the only player for whom it does, if one is named behind it.</summary>
    public string Broken { get; set; } = "";

    /// <summary>Which scripts were asked.</summary>
    public ConcurrentQueue<string> Asked { get; } = [];

    async Task Answer(HttpContext context)
    {
        string script = $"{context.Request.RouteValues["script"]}";
        Asked.Enqueue(script);
        var form = await context.Request.ReadFormAsync();
        // With "getplayer" the script breaks for everybody, with "getplayer 7" only for player 7.
        // A broken request is still noted in Asked, but changes nothing.
        bool breaks = Broken == script || Broken == $"{script} {form["PlayerID"]}";
        context.Response.StatusCode = breaks ? 500 : 200;
        await context.Response.WriteAsync(breaks ? "<html>7</html>" : Answer(script, field => $"{form[field]}"));
    }

    /// <summary>
    /// A field that wasn't sent reads as an empty text. Scripts that change a player or his friends
    /// need a PlayerID that is in People, or they throw.
    /// </summary>
    string Answer(string script, Func<string, string> form)
    {
        string id = form("PlayerID"), friend = form("FriendPlayerID");
        var player = People.GetValueOrDefault(id);
        switch (script)
        {
            case "addplayer":
                People[ids.Peek()] = new Person { Name = form("PlayerUserName"), Account = form("PlayerUserID") };
                return ids.Dequeue();
            case "checkplayerdeviceid": return devices.GetValueOrDefault(form("DeviceID"), "");
            case "addplayerdeviceid":
                devices[form("DeviceID")] = id;
                return "Successful";
            case "getplayer":
                return player is null ? "Player does not exist" : Record("", player.Name, player.Face, player.Account, player.Stars, player.Levels, "0", player.Country);
            case "updateplayer":
                (player!.Name, player.Face, player.Stars, player.Levels) = (form("PlayerUserName"), form("PlayerAvatar"), form("PlayerStarCount"), form("PlayerLevelCount"));
                return "1";
            case "updateplayerlocation":
                (player!.Country, player.State, player.City) = (form("PlayerCountry"), form("PlayerState"), form("PlayerCity"));
                return "";
            // An empty name matches everybody, and upper and lower case differ. Only the country
            // follows the fields here, where findfriends gives state and city too.
            case "findplayer": return List(People.Where(one => one.Value.Name.Contains(form("PlayerUserName"))), places: 1);
            case "findfriends": return List(People);
            case "getfriends": return player!.Friends.Count == 0 ? "You Have No Friends" : List(player.Friends.Select(one => KeyValuePair.Create(one, People[one])));
            // The friendship is entered on both sides. If the player has the friend already, the
            // first Add is false and the second isn't tried.
            case "addfriend": return player!.Friends.Add(friend) && People[friend].Friends.Add(id) ? "Added Friend" : "Already Friends";
            case "addfriendrequest": return "Added Friend Request";
            case "getallplayersfriendsrank":
                return string.Join(End, Ranked.Take(LongestRanks).Select((one, place) => Record([.. Fields(one), $"{place + 1}", one.Value.Country, one.Value.State, one.Value.City])));
            // An unknown player isn't found, and -1 + 1 gives rank 0.
            case "getplayerfriendrank": return $"{Ranked.FindIndex(one => one.Key == id) + 1}";
            case "getplayerchallengeclaimcount": return $"{Claims}";
            case "updateplayerchallengeclaimcount":
                Claims = 0;
                return "0";
            case "getchallengestatus": return "No Data";
            case "addchallenge":
                challenges.Enqueue(Record(id, form("TargetName"), form("TargetTimer"), form("ChallengeStatus")));
                return "Successful";
            case "getchallenges": return challenges.IsEmpty ? "No Challenge Records" : string.Join(End, challenges);
            default: return "";
        }
    }

    const string End = "|---|---|";
    const int LongestRanks = 2;

    List<KeyValuePair<string, Person>> Ranked => [.. People.OrderByDescending(one => int.Parse(one.Value.Stars))];

    /// <summary>
    /// End follows each record, the last one too, whereas the ranks and challenges have it only
    /// between records.
    /// </summary>
    static string List(IEnumerable<KeyValuePair<string, Person>> people, int places = 3) =>
        string.Concat(people.Select(one => Record([.. Fields(one), .. new[] { one.Value.Country, one.Value.State, one.Value.City }.Take(places)]) + End));

    static string[] Fields(KeyValuePair<string, Person> one) => [one.Key, one.Value.Name, one.Value.Face, one.Value.Account, one.Value.Stars, one.Value.Levels];

    static string Record(params string[] fields) => string.Join("|--|--|", fields);

    async Task PassOn(HttpContext context)
    {
        var request = context.Request;
        // The raw target keeps the escapes and the query just as the game sent them.
        using var question = new HttpRequestMessage(new(request.Method), context.Features.Get<IHttpRequestFeature>()!.RawTarget);
        if (request.ContentType is { } type)
        {
            question.Content = new StreamContent(request.Body);
            question.Content.Headers.TryAddWithoutValidation("Content-Type", type);
        }
        // Reading starts at the headers, and each piece is flushed at once, so an answer that
        // stays open reaches the game as it comes. For the same reason the client has no timeout.
        using var answer = await services.SendAsync(question, HttpCompletionOption.ResponseHeadersRead, context.RequestAborted);
        context.Response.StatusCode = (int)answer.StatusCode;
        await using var from = await answer.Content.ReadAsStreamAsync(context.RequestAborted);
        var some = new byte[8192];
        while (await from.ReadAsync(some, context.RequestAborted) is > 0 and var count)
        {
            await context.Response.Body.WriteAsync(some.AsMemory(0, count), context.RequestAborted);
            await context.Response.Body.FlushAsync(context.RequestAborted);
        }
    }

    public void Dispose()
    {
        // Disposing the client first cancels requests still being passed on, which could otherwise
        // hold up the server's end.
        services.Dispose();
        Task.Run(async () => await app.DisposeAsync()).Wait();
    }
}
