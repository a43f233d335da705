using System.Diagnostics;

namespace Zeza.Engine;

/// <summary>Hears an answer that never ends, line by line, on the main thread. When the connection breaks it asks anew until it is stopped.</summary>
public sealed class WebLines
{
    // Servers send an empty line now and then to show that they are still there.
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(45), longestPause = TimeSpan.FromSeconds(5);

    // What a server pours out must not pile up faster than the memory is tidied.
    const int Gulp = 64 << 10;
    static readonly TimeSpan breath = TimeSpan.FromSeconds(0.05);

    readonly Stage stage = Stage.Current;
    readonly CancellationTokenSource stopped;
    readonly TaskCompletionSource tried = new(); // so long the game waits for an answer; the next line may never come
    readonly SemaphoreSlim room = new(8); // for lines that wait to be told: a server may talk faster than the game listens
    readonly SemaphoreSlim turn;
    readonly Func<string> address;
    readonly Action<ReadOnlySpan<byte>> heard;

    WebLines(Func<string> address, Action<ReadOnlySpan<byte>> heard)
    {
        (this.address, this.heard, turn) = (address, heard, stage.LongAnswersOf(address()));
        stopped = CancellationTokenSource.CreateLinkedTokenSource(stage.Ended);
    }

    /// <param name="heard">Called with every line that isn't empty; its bytes are gone afterwards.</param>
    public static WebLines Listen(string address, Action<ReadOnlySpan<byte>> heard) => Listen(() => address, heard);

    /// <param name="address">Asked for each connection, on any thread: it may tell the server how much has been heard.</param>
    public static WebLines Listen(Func<string> address, Action<ReadOnlySpan<byte>> heard)
    {
        var lines = new WebLines(address, heard);
        lines.stage.Await(lines.tried.Task);
        Log.Watch(Task.Run(lines.Run), address());
        return lines;
    }

    public void Stop() => stopped.Cancel();

    async Task Run()
    {
        var (pause, began) = (TimeSpan.Zero, 0L);
        do
        {
            try
            {
                await Task.Delay(pause, stopped.Token);
                began = Stopwatch.GetTimestamp();
                using var silence = CancellationTokenSource.CreateLinkedTokenSource(stopped.Token);
                silence.CancelAfter(longestSilence);
                using var message = new HttpRequestMessage(HttpMethod.Get, address());
                using var answer = (await WebClient.Send(message, stage.Device, silence.Token)).EnsureSuccessStatusCode();
                tried.TrySetResult();
                await using var body = await answer.Content.ReadAsStreamAsync(silence.Token);
                await Hear(body, silence);
            }
            catch (Exception e) when (WebClient.IsFailure(e) || e is IOException or InvalidDataException)
            {
                tried.TrySetResult();
                if (!stopped.IsCancellationRequested) Log.Info($"{address()}: listening again after: {e.Message}");
            }
            if (Stopwatch.GetElapsedTime(began) > longestPause) pause = TimeSpan.Zero;
            pause = pause * 2 + TimeSpan.FromSeconds(0.25);
            if (pause > longestPause) pause = longestPause;
        }
        while (!stopped.IsCancellationRequested);
    }

    async Task Hear(Stream body, CancellationTokenSource silence)
    {
        var (line, buffer) = (NewLine(), new byte[16 << 10]);
        int swallowed = 0;
        try
        {
            while (await body.ReadAsync(buffer, silence.Token) is > 0 and var count)
            {
                stage.Device.NeedNetwork();
                silence.CancelAfter(Timeout.InfiniteTimeSpan); // while it isn't asked, the server can't speak
                swallowed += count;
                var rest = buffer.AsMemory(0, count);
                for (int end; (end = rest.Span.IndexOf((byte)'\n')) >= 0; rest = rest[(end + 1)..])
                {
                    await line.Take(rest[..end], silence.Token);
                    await room.WaitAsync(silence.Token);
                    var whole = line;
                    stage.Post(() => Tell(whole));
                    line = NewLine();
                    if (swallowed < Gulp) continue;
                    await Task.Delay(breath * (swallowed / Gulp), silence.Token); // between lines, for a long one keeps others waiting
                    swallowed = 0;
                }
                await line.Take(rest, silence.Token);
                silence.CancelAfter(longestSilence);
            }
        }
        finally { line.Release(); }
    }

    Intake NewLine() => new(turn, WebRequest.LongList);

    void Tell(Intake line)
    {
        room.Release();
        try
        {
            var text = line.Bytes.TrimEnd((byte)'\r');
            if (text.Length > 0 && !stopped.IsCancellationRequested) heard(text);
        }
        finally { line.Release(); }
    }
}
