/*
 * Starts a server on a temporary folder, times it up to its first answer, then registers players
 * and measures three kinds of request one after another. Each kind goes through FiguresOf, which
 * runs Measure twice and keeps the second result. The clients share one HttpClient and the array
 * of players, which is filled before the load begins and only read afterwards.
 */
using System.Diagnostics;
using Zeza.Server;

namespace Zeza.Tools;

/// <summary>What one kind of request costs when many clients send it at once.</summary>
internal sealed record RequestFigures(string Request, double PerSecond, TimeSpan Percentile95);

/// <summary>The server's figures: how soon it answers after its start, and how it holds under load.</summary>
internal sealed record ServerFigures(TimeSpan Start, IReadOnlyList<RequestFigures> Requests);

/// <summary>Measures a server of its own in this process, with clients that share the machine with it.</summary>
internal static class ServerBench
{
    public const int Clients = 64;
    static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(1), Load = TimeSpan.FromSeconds(3);

    public static async Task<ServerFigures> Run()
    {
        // Disposal runs backwards from here: the client goes first, then the server, and the
        // folder last, when the server no longer needs it.
        using var folder = new TempFolder("bench");
        // The clock covers the server's start, the making of the client and the first answered
        // request, but not the making of the folder.
        var start = Stopwatch.StartNew();
        await using var server = await ZezaServer.Start(new ServerOptions { DataFolder = folder.Path });
        using var http = new HttpClient { BaseAddress = server.Address };
        await http.GetStringAsync("Timer.php");
        start.Stop();

        var players = new string[Clients * 4];
        // The reply's body is kept as the player's ID, which the measured requests send back.
        for (var i = 0; i < players.Length; i++) players[i] = await Post(http, "new/addplayer.php", ("PlayerUserName", $"Player {i}"));
        string Any() => players[Random.Shared.Next(players.Length)];

        async Task<RequestFigures> FiguresOf(string name, Func<int, Task> request)
        {
            // The same load runs for a second with its result dropped, so that first-time costs
            // stay out of the figures.
            await Measure(WarmUp, request);
            var (count, percentile) = await Measure(Load, request);
            return new(name, count / Load.TotalSeconds, percentile);
        }
        return new(start.Elapsed,
        [
            await FiguresOf("getplayer", _ => Post(http, "new/getplayer.php", ("PlayerID", Any()))),
            await FiguresOf("addfriend", _ => Post(http, "new/addfriend.php", ("PlayerID", Any()), ("FriendPlayerID", Any()))),
            await FiguresOf("document write", client => Write(http, client)),
        ]);
    }

    static async Task<(int Count, TimeSpan Percentile95)> Measure(TimeSpan duration, Func<int, Task> request)
    {
        // Stopwatch ticks depend on the machine, hence the Frequency. A request begun before this
        // moment is still awaited and counted.
        var end = Stopwatch.GetTimestamp() + (long)(duration.TotalSeconds * Stopwatch.Frequency);
        var times = await Task.WhenAll(Enumerable.Range(0, Clients).Select(client => Task.Run(async () =>
        {
            // Each client fills a list of its own, so no lock is needed; they are merged after all
            // have ended.
            var mine = new List<TimeSpan>();
            for (var before = Stopwatch.GetTimestamp(); before < end; before = Stopwatch.GetTimestamp())
            {
                await request(client);
                mine.Add(Stopwatch.GetElapsedTime(before));
            }
            return mine;
        })));
        var sorted = times.SelectMany(time => time).Order().ToList();
        // Of 200 sorted times this takes index 190. There must be at least one time.
        return (sorted.Count, sorted[sorted.Count * 95 / 100]);
    }

    static async Task<string> Post(HttpClient http, string path, params (string Name, string Value)[] fields)
    {
        using var form = new FormUrlEncodedContent(fields.Select(field => KeyValuePair.Create(field.Name, field.Value)));
        using var reply = await http.PostAsync(path, form);
        return await reply.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
    }

    static async Task Write(HttpClient http, int client)
    {
        const string Message = """{"message":"Did you find the brass key?","senderId":"1","seenBy":{},"timestamp":{"$time":"now"}}""";
        // The client's number is part of the path, so no two clients write to the same place.
        using var reply = await http.PostAsync($"documents/ZadoVido/{client}/messages", new StringContent(Message));
        reply.EnsureSuccessStatusCode();
    }
}
