using System.Runtime.CompilerServices;
using System.Text;

namespace Zeza.Engine;

/// <summary>Hears an answer that never ends, line by line, on the main thread. When the connection breaks it asks anew until it is stopped.</summary>
public sealed class WebLines
{
    const int LongestLine = 4 << 20; // several are heard at once

    // Servers send an empty line now and then to show that they are still there.
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(45), longestPause = TimeSpan.FromSeconds(5);

    readonly Stage stage = Stage.Current;
    readonly CancellationTokenSource stopped;
    readonly SemaphoreSlim room = new(8); // for lines that wait to be told: a server may talk faster than the game listens
    readonly Func<string> address;
    readonly Action<string> heard;

    WebLines(Func<string> address, Action<string> heard)
    {
        (this.address, this.heard) = (address, heard);
        stopped = CancellationTokenSource.CreateLinkedTokenSource(stage.Ended);
    }

    /// <param name="heard">Called with every line that isn't empty.</param>
    public static WebLines Listen(string address, Action<string> heard) => Listen(() => address, heard);

    /// <param name="address">Asked for each connection, on any thread: it may tell the server how much has been heard.</param>
    public static WebLines Listen(Func<string> address, Action<string> heard)
    {
        var lines = new WebLines(address, heard);
        Log.Watch(Task.Run(lines.Run), address());
        return lines;
    }

    public void Stop() => stopped.Cancel();

    async Task Run()
    {
        var pause = TimeSpan.Zero;
        while (!stopped.IsCancellationRequested)
        {
            try
            {
                await Task.Delay(pause, stopped.Token);
                using var silence = CancellationTokenSource.CreateLinkedTokenSource(stopped.Token);
                silence.CancelAfter(longestSilence);
                using var message = new HttpRequestMessage(HttpMethod.Get, address());
                using var answer = (await WebClient.Send(message, stage.Device, silence.Token)).EnsureSuccessStatusCode();
                await using var body = await answer.Content.ReadAsStreamAsync(silence.Token);
                await foreach (string line in LinesOf(body, silence.Token))
                {
                    silence.CancelAfter(longestSilence);
                    stage.Device.NeedNetwork();
                    pause = TimeSpan.Zero;
                    if (line.Length == 0) continue;
                    await room.WaitAsync(silence.Token);
                    stage.Post(() => Tell(line));
                }
            }
            catch (Exception e) when (WebClient.IsFailure(e) || e is IOException or InvalidDataException)
            {
                if (!stopped.IsCancellationRequested) Log.Info($"{address()}: listening again after: {e.Message}");
            }
            pause = pause * 2 + TimeSpan.FromSeconds(0.25);
            if (pause > longestPause) pause = longestPause;
        }
    }

    static async IAsyncEnumerable<string> LinesOf(Stream body, [EnumeratorCancellation] CancellationToken ended)
    {
        var (line, buffer) = (new List<byte>(), new byte[4096]);
        while (await body.ReadAsync(buffer, ended) is > 0 and var count)
            for (int i = 0; i < count; i++)
            {
                if (line.Count == LongestLine) throw new InvalidDataException("a line has no end");
                if (buffer[i] != '\n') line.Add(buffer[i]);
                else
                {
                    yield return Encoding.UTF8.GetString([.. line]).TrimEnd('\r');
                    line.Clear();
                }
            }
    }

    void Tell(string line)
    {
        room.Release();
        if (!stopped.IsCancellationRequested) heard(line);
    }
}
