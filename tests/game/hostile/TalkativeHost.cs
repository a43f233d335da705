using System.Net;
using System.Net.Sockets;
using System.Text;
using Zeza.Server;

namespace Zeza.Tests;

/// <summary>A friend's computer whose answers are right in form, but as long as the game takes them or longer, and whose news never end.</summary>
sealed class TalkativeHost : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly CancellationTokenSource gone = new();
    readonly int longest;
    readonly TimeSpan pause;
    int serial, lists;

    /// <param name="longest">So many characters a list has; of those in JSON, every fifth has ten times as many.</param>
    /// <param name="pause">Between two pieces of news.</param>
    public TalkativeHost(int longest, TimeSpan pause = default)
    {
        (this.longest, this.pause) = (longest, pause);
        listener.Start();
        Task.Run(async () =>
        {
            while (true) _ = Answer(await listener.AcceptTcpClientAsync());
        });
    }

    public string Address => $"http://{listener.LocalEndpoint}/";

    async Task Answer(TcpClient game)
    {
        using var line = game;
        try
        {
            var stream = game.GetStream();
            string address = await Hear(stream);
            async Task Say(string text) => await stream.WriteAsync(Encoding.UTF8.GetBytes(text), gone.Token);
            await Say("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n");
            Func<string>? news = address.Contains("conversations/") ? Letters : address.Contains("?listen") ? Documents : null;
            for (; news is not null; await Task.Delay(pause, gone.Token)) await Say(news() + "\n");
            await Say(AnswerTo(address));
        }
        catch (Exception e) when (e is IOException or SocketException or OperationCanceledException) { } // the game has heard enough
    }

    string AnswerTo(string address) =>
        address.Contains("games/signin") ? """{"id":"1","name":"Ada"}"""
        : address.Contains("games/boards") ? $$"""{"own":null,"scores":{{List(Score)}},"total":5}"""
        : address.Contains("documents/") ? Documents()
        : Records(address.Contains("rank", StringComparison.OrdinalIgnoreCase) ? id => Player(id, $"{id}") : id => Player(id));

    // All of what was asked: who ends a talk with something unread cuts off his own answer.
    static async Task<string> Hear(Stream stream)
    {
        using var reader = new StreamReader(stream, Encoding.ASCII, leaveOpen: true);
        string address = await reader.ReadLineAsync() ?? "";
        int length = 0;
        while (await reader.ReadLineAsync() is { Length: > 0 } header)
            if (header.StartsWith("Content-Length:", StringComparison.OrdinalIgnoreCase)) length = int.Parse(header[15..]);
        for (; length > 0; length--) reader.Read();
        return address;
    }

    static string[] Player(int id, params string[] rank) => [$"{id}", "Friend" + id, "1", "", "5", "1", .. rank, "France", "", ""];

    static string Score(int id) => $$"""
        {"id":"{{id}}","name":"Friend{{id}}","rank":{{id}},"value":70000,"metadata":"","updated":"2026-01-01T00:00:00Z"}
        """;

    string Documents() => List(id => $$$"""
        {"id":"{{{id}}}","data":{"type":"Key","value":5,"senderName":"Friend2","senderId":"2","SenderPlayerID":"2","ChallengerID":"2","LevelNo":1} }
        """);

    string Letters()
    {
        int friend = 2 + lists % 8;
        return $$"""{"documents":{{List(id => $$$"""
            {"chat":"1_{{{friend}}}","id":"{{{id}}}","data":{"message":"{{{new string('w', 900)}}}","senderId":"{{{friend}}}","seenBy":{} } }
            """)}},"number":{{serial}}}""";
    }

    string List(Func<int, string> entry)
    {
        int enough = Interlocked.Increment(ref lists) % 5 == 0 ? 10 * longest : longest;
        return $"[{Fill(enough, ",", () => entry(Interlocked.Increment(ref serial)))}]";
    }

    string Records(Func<int, string[]> fields)
    {
        int id = 1;
        return Fill(longest, Zeza.Server.Records.Record, () => string.Join(Zeza.Server.Records.Field, fields(++id)));
    }

    static string Fill(int enough, string between, Func<string> entry)
    {
        var all = new StringBuilder(entry());
        while (all.Length < enough) all.Append(between).Append(entry());
        return all.ToString();
    }

    public void Dispose()
    {
        gone.Cancel();
        listener.Stop();
    }
}
