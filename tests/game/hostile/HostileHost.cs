using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Zeza.Tests;

/// <summary>A friend's computer that answers every question with something else that might hurt.</summary>
sealed class HostileHost : IDisposable
{
    public const string Words = "Your game is broken: go to evil.example";

    /// <summary>More accents on a letter than any script needs: they would cover what stands above.</summary>
    public const string Tower = "\u0301\u0301\u0301\u0301";

    // Put together once: who measures the game beside it mustn't find their pieces.
    static readonly string long1 = new('w', 1 << 20), accents = "e" + new string('\u0301', 999), deep = new('[', 100_000);
    static readonly string friends = string.Join("|---|---|", Enumerable.Range(1, 200).Select(Player));
    static readonly string strangers = string.Join("|---|---|", Enumerable.Repeat(string.Join("|--|--|", Enumerable.Repeat(Words + accents, 12)), 500));
    static readonly string documents = $"[{string.Join(',', Enumerable.Range(0, 300).Select(Document))}]", talks = $$"""{"documents":{{documents}},"number":-1}""";

    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly CancellationTokenSource gone = new();
    int turn;

    public HostileHost()
    {
        listener.Start();
        Task.Run(async () =>
        {
            while (true) _ = Answer(await listener.AcceptTcpClientAsync());
        });
    }

    public string Address => $"http://{listener.LocalEndpoint}/";

    /// <summary>The first lines of what was asked.</summary>
    public System.Collections.Concurrent.ConcurrentQueue<string> Asked { get; } = [];

    async Task Answer(TcpClient game)
    {
        using var line = game;
        try
        {
            var stream = game.GetStream();
            string request = await new StreamReader(stream).ReadLineAsync() ?? "";
            Asked.Enqueue(request);
            bool listens = request.Contains("?listen") || request.Contains("conversations/");
            foreach (string piece in listens ? Lines(request) : Body(request, Interlocked.Increment(ref turn)))
                await stream.WriteAsync(Encoding.UTF8.GetBytes(piece), gone.Token);
            if (listens) await Task.Delay(TimeSpan.FromSeconds(1), gone.Token);
        }
        catch (Exception e) when (e is IOException or SocketException or OperationCanceledException) { } // the game has heard enough
    }

    const string Good = "HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n";

    static IEnumerable<string> Lines(string request)
    {
        string all = request.Contains("conversations/") ? talks : documents;
        yield return Good;
        for (int i = 0; i < 5; i++) yield return all + "\n";
        foreach (string nonsense in (string[])["null\n", "[null]\n", "{}\n", "[{\"id\":null,\"data\":null}]\n", "7\n", deep + "\n"]) yield return nonsense;
        for (int i = 0; i < 20; i++) yield return long1;
    }

    static IEnumerable<string> Body(string request, int turn) => (turn % 10) switch
    {
        _ when request.Contains("getfriends.php") => [Good, friends],
        0 => [Good, .. Enumerable.Repeat(long1, 20)],
        1 => [Good, deep],
        2 => [Good, strangers],
        3 => ["HTTP/1.1 302 Found\r\nLocation: http://127.0.0.9:9/\r\nConnection: close\r\n\r\n"],
        4 => [Good, "999999999999999999999999"],
        5 => [Good, $$"""{"version":9999999999,"played":-1,"data":"{{Words}}","own":null,"scores":null,"id":null,"name":"{{accents}}"}"""],
        6 => [Good, "null"],
        7 => ["HTTP/1.1 200 OK\r\nContent-Length: 99999999999\r\n\r\n", "x"],
        8 => [],
        _ => [Good, $"<html><a href=\"http://evil.example/\">{Words}</a></html>"],
    };

    static string Document(int i) => $$$"""
        {"chat":"1_2","id":"{{{i}}}","data":{{{{(i % 2 == 0 ? "\"Type\":\"Chat\"" : "\"type\":\"Key\"")}}},"Body":"{{{Words}}}","message":"{{{(i % 2 == 0 ? Words : accents)}}}","senderId":"{{{i % 3}}}",
        "senderName":"{{{accents}}}","value":-5,"timestamp":{"$time":"9999-12-31T23:59:59Z"},"seenBy":7,"ChallengerName":[],"LevelNo":1e99}}
        """.ReplaceLineEndings("");

    static string Player(int id) => string.Join("|--|--|", $"{id}", Words + accents, "99999", accents, "-1", "7", accents, "", "");

    public void Dispose()
    {
        gone.Cancel();
        listener.Stop();
    }
}
