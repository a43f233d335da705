/*
 * Stands between the game and its server, so that the same play gives the same talk. SendAsync
 * writes requests down, passes them on with the server's names put in for the game's, and
 * translates text answers back. A request to listen isn't passed on: it gets a stream that stays
 * open. Paths that changed gather until Tell is called, which fetches the news for the listeners
 * concerned and blocks until the game has read it. Several threads may come here at once, so each
 * collection is used only under its own lock.
 */
using System.Net;
using System.Text.Json.Nodes;
using System.Threading.Channels;

namespace Zeza.Tests;

/// <summary>Carries what a game and its server say to each other. It writes down what is asked, and tells those who listen of a change between two frames, so that they hear it in the same frame each time.</summary>
sealed class Exchange(Uri server) : HttpMessageHandler
{
    const int LongestBody = 400;

    readonly HttpMessageInvoker way = new(new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All });
    readonly List<Listener> listeners = [];
    readonly List<string> asked = [];
    /// <summary>
    /// The number of entries makes the next name, so none may be removed.
    /// </summary>
    readonly Dictionary<string, string> names = []; // what the server calls players and documents, by what the games call them
    readonly HashSet<string> changed = []; // where, since those who listen were last told

    /// <summary>What was asked since the last time, one line each.</summary>
    public List<string> TakeAsked()
    {
        lock (asked)
        {
            List<string> taken = [.. asked];
            asked.Clear();
            return taken;
        }
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage message, CancellationToken ended)
    {
        string path = message.RequestUri!.PathAndQuery[server.AbsolutePath.Length..];
        if (path.EndsWith("?listen", StringComparison.Ordinal) || path.StartsWith("conversations/", StringComparison.Ordinal))
        {
            var listener = new Listener(path.Split('?')[0]);
            // The note below lets the next Tell bring the first state. The listener must be in the
            // list before it, or a Tell in between would use up the note and find nobody.
            lock (listeners) listeners.Add(listener);
            Note(listener.Path);
            return new HttpResponseMessage { Content = new StreamContent(listener) };
        }
        string body = message.Content is null ? "" : await message.Content.ReadAsStringAsync(ended);
        // Reads outside documents/ aren't written down. In the body + becomes a space before
        // unescaping, so that a plus sent as %2B stays one.
        if (message.Method != HttpMethod.Head && message.Method != HttpMethod.Get || path.StartsWith("documents/", StringComparison.Ordinal))
            lock (asked) asked.Add($"{message.Method} {path} {(body.Length > LongestBody ? "…" : Uri.UnescapeDataString(body.Replace('+', ' ')))}".TrimEnd());
        var answer = await Pass(message.Method, path, body, message.Content?.Headers.ContentType?.ToString(), ended);
        // Noted only after the server has answered, lest Tell fetch the news before the change is
        // made.
        if (path.StartsWith("documents/", StringComparison.Ordinal) && message.Method != HttpMethod.Get) Note(path.Split('?')[0]);
        if (path == "fcmnot.php") Note("documents/Push/");
        // Every path starts with the empty text, so this concerns all who listen.
        if (path == "new/deleteplayer.php") Note("");
        // Players and documents are counted together: the first id named here becomes 111111111,
        // and a document named third becomes document002.
        if (path == "new/addplayer.php") Name(await answer.Content.ReadAsStringAsync(ended), known => new string((char)('1' + known), 9));
        if (path.StartsWith("documents/", StringComparison.Ordinal) && message.Method == HttpMethod.Post) Name(await answer.Content.ReadAsStringAsync(ended), known => $"document{known:000}");
        if (answer.Content.Headers.ContentType?.MediaType is "text/plain" or "application/json")
            answer.Content = new StringContent(ToGame(await answer.Content.ReadAsStringAsync(ended)));
        return answer;
    }

    void Note(string change)
    {
        lock (changed) changed.Add(change);
    }

    /// <summary>
    /// Sends in the server's names and leaves the answer in them, for the caller to translate.
    /// Without a type the body is left out.
    /// </summary>
    Task<HttpResponseMessage> Pass(HttpMethod method, string path, string body = "", string? type = null, CancellationToken ended = default)
    {
        var message = new HttpRequestMessage(method, server + ToServer(path));
        if (type is not null)
        {
            message.Content = new StringContent(ToServer(body));
            message.Content.Headers.ContentType = System.Net.Http.Headers.MediaTypeHeaderValue.Parse(type);
        }
        return way.SendAsync(message, ended);
    }

    // What goes by their names goes the same way each time.
    void Name(string id, Func<int, string> name)
    {
        lock (names)
            if (!names.ContainsValue(id)) names.Add(name(names.Count), id);
    }

    string ToServer(string text) => Replace(text, pair => (pair.Key, pair.Value));
    string ToGame(string text) => Replace(text, pair => (pair.Value, pair.Key));

    string Replace(string text, Func<KeyValuePair<string, string>, (string From, string To)> way)
    {
        lock (names) return names.Select(way).Aggregate(text, (now, pair) => now.Replace(pair.From, pair.To));
    }

    /// <summary>Tells those who listen what has changed for them; they have heard it when this returns.</summary>
    /// <returns>Whether there was anything to tell.</returns>
    public bool Tell()
    {
        string[] changes;
        lock (changed)
        {
            if (changed.Count == 0) return false;
            // Copied and cleared under one lock, so that a change noted later waits for the next
            // call.
            changes = [.. changed];
            changed.Clear();
        }
        Listener[] concerned;
        lock (listeners)
        {
            listeners.RemoveAll(listener => listener.IsGone);
            concerned = [.. listeners.Where(listener => changes.Any(listener.Concerns))];
        }
        // Runs on the thread pool, so that no await needs the calling thread, which Result blocks.
        return Task.Run(async () =>
        {
            bool told = false;
            // All news is fetched first and then told to one listener after another, in the order
            // they came. The |= awaits Hear even when told is already true.
            foreach (var (listener, news) in concerned.Zip(await Task.WhenAll(concerned.Select(NewsFor))))
                if (news is not null) told |= await listener.Hear(ToGame(news));
            return told;
        }).Result;
    }

    /// <summary>
    /// Uses Pass and not SendAsync, so that its own requests are neither written down as asked nor
    /// noted as changes. Null means nothing new.
    /// </summary>
    async Task<string?> NewsFor(Listener listener)
    {
        if (listener.Path.Split('/') is not ["conversations", var player])
        {
            string all = await (await Pass(HttpMethod.Get, listener.Path)).Content.ReadAsStringAsync();
            return all == listener.Last ? null : listener.Last = all;
        }
        // A message to nobody ends what there is to tell.
        await Pass(HttpMethod.Put, $"documents/ZadoVido/{player}_0/messages/end", "{}", "application/json");
        using var answer = await Pass(HttpMethod.Get, $"{listener.Path}?after={listener.Last}");
        using var lines = new StreamReader(await answer.Content.ReadAsStreamAsync());
        string news = (await lines.ReadLineAsync())!;
        var read = JsonNode.Parse(news)!;
        listener.Last = $"{read["number"]}";
        // The ending message counts too: alone it makes 1 and nobody is told, with one real
        // message it makes 2. Last has moved on in both cases.
        return read["documents"]!.AsArray().Count > 1 ? news : null;
    }

    /// <summary>An answer that never ends.</summary>
    sealed class Listener(string path) : Stream
    {
        readonly Channel<byte[]> news = Channel.CreateUnbounded<byte[]>();
        /// <summary>
        /// Completed when the game wants more than it was given, or has hung up.
        /// </summary>
        TaskCompletionSource waits = new();

        public string Path => path;
        public string Last { get; set; } = "";
        public bool IsGone { get; private set; }

        /// <summary>Whether a change there may be one of what is listened to.</summary>
        public bool Concerns(string change) =>
            change.StartsWith(Path, StringComparison.Ordinal) || Path.StartsWith(change, StringComparison.Ordinal)
            || Path.StartsWith("conversations/", StringComparison.Ordinal) && change.StartsWith("documents/ZadoVido/", StringComparison.Ordinal);

        /// <summary>Gives a line, and comes back when the game has taken it and listens again, or has hung up.</summary>
        public async Task<bool> Hear(string line)
        {
            await waits.Task;
            if (IsGone) return false;
            // Must be replaced before the line is written: the game could otherwise take the line
            // and signal the old one, and the wait below would never end.
            waits = new();
            if (IsGone) return false; // in this very moment
            news.Writer.TryWrite(System.Text.Encoding.UTF8.GetBytes(line + "\n"));
            await waits.Task;
            return true;
        }

        byte[] rest = [];

        public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken ended = default)
        {
            // Only an empty rest signals Hear: a line of 10 bytes takes three reads into a buffer
            // of 4, and the fourth read tells that it was taken.
            if (rest.Length == 0)
            {
                waits.TrySetResult();
                try { rest = await news.Reader.ReadAsync(ended); }
                catch (OperationCanceledException)
                {
                    // A cancelled read counts as hanging up, which also frees a Hear that still
                    // waits.
                    Dispose();
                    throw;
                }
            }
            int count = Math.Min(buffer.Length, rest.Length);
            rest.AsSpan(0, count).CopyTo(buffer.Span);
            rest = rest[count..];
            return count;
        }

        protected override void Dispose(bool disposing)
        {
            // Set before the signal, since Hear looks at it on waking. A second call does no harm,
            // as TrySetResult then changes nothing.
            IsGone = true;
            waits.TrySetResult();
            base.Dispose(disposing);
        }

        public override bool CanRead => true;
        public override bool CanSeek => false;
        public override bool CanWrite => false;
        public override long Length => throw new NotSupportedException();
        public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }
        public override int Read(byte[] buffer, int offset, int count) => throw new NotSupportedException();
        public override void Flush() => throw new NotSupportedException();
        public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
        public override void SetLength(long value) => throw new NotSupportedException();
        public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
    }
}
