using Zeza.Engine;

namespace Zeza;

/// <summary>Lets one game at a time play with a player's files. Whoever starts another, as by a friend's link, is led to the one that runs.</summary>
public sealed class OneGame : IDisposable
{
    static readonly TimeSpan pause = TimeSpan.FromSeconds(0.5);

    readonly CancellationTokenSource ended = new();
    readonly FileStream? held;
    readonly string calls;

    OneGame(FileStream? held, string calls) => (this.held, this.calls) = (held, calls);

    /// <summary>Begins the only game in a data folder. If one runs there, it is called instead and given the links, and there is none.</summary>
    public static OneGame? Begin(StageOptions options)
    {
        var calls = Path.Combine(options.DataFolder, "calls");
        try
        {
            Directory.CreateDirectory(options.DataFolder);
            if (HeldFile.TryHold(Path.Combine(options.DataFolder, "running")) is { } held) return new OneGame(held, calls);
            File.AppendAllLines(calls, options.Arguments);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return new OneGame(null, calls); // nothing can be written here, so that there is nothing to spoil
        }
    }

    /// <summary>Tells on the main thread when the player has started the game once more, with the links that he opened.</summary>
    public void Hear(Stage stage, Action<string[]> called) => Task.Run(async () =>
    {
        while (!ended.IsCancellationRequested)
        {
            await Task.Delay(pause);
            try
            {
                if (!File.Exists(calls)) continue;
                File.Move(calls, calls + ".heard", overwrite: true);
                var links = File.ReadAllLines(calls + ".heard");
                stage.Post(() => called(links));
            }
            catch (IOException) { } // it is still being written
        }
    });

    public void Dispose()
    {
        ended.Cancel();
        held?.Dispose();
    }
}
