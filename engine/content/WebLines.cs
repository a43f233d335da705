namespace Zeza.Engine;

/// <summary>Hears an answer that never ends, line by line, on the main thread. When the connection breaks it asks anew until it is stopped.</summary>
public sealed class WebLines
{
    // Servers send an empty line now and then to show that they are still there.
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(45), longestPause = TimeSpan.FromSeconds(5);

    readonly Stage stage = Stage.Current;
    readonly CancellationTokenSource stopped;
    readonly string address;
    readonly Action<string> heard;

    WebLines(string address, Action<string> heard)
    {
        (this.address, this.heard) = (address, heard);
        stopped = CancellationTokenSource.CreateLinkedTokenSource(stage.Ended);
    }

    /// <param name="heard">Called with every line that isn't empty.</param>
    public static WebLines Listen(string address, Action<string> heard)
    {
        var lines = new WebLines(address, heard);
        _ = Task.Run(lines.Run);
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
                using var message = new HttpRequestMessage(HttpMethod.Get, address);
                using var answer = (await WebClient.Send(message, stage.Device, silence.Token)).EnsureSuccessStatusCode();
                using var reader = new StreamReader(await answer.Content.ReadAsStreamAsync(silence.Token));
                while (await reader.ReadLineAsync(silence.Token) is { } line)
                {
                    silence.CancelAfter(longestSilence);
                    stage.Device.NeedNetwork();
                    pause = TimeSpan.Zero;
                    if (line.Length > 0) stage.Post(() => Tell(line));
                }
            }
            catch (Exception e) when (WebClient.IsFailure(e) || e is IOException)
            {
                if (!stopped.IsCancellationRequested) Log.Info($"{address}: listening again after: {e.Message}");
            }
            pause = pause * 2 + TimeSpan.FromSeconds(0.25);
            if (pause > longestPause) pause = longestPause;
        }
    }

    void Tell(string line)
    {
        if (!stopped.IsCancellationRequested) heard(line);
    }
}
