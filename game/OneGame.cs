using System.Diagnostics;
using Zeza.Engine;

namespace Zeza;

/// <summary>Lets one game at a time play with a player's files. Whoever starts another, as by a friend's link, is led to the one that runs.</summary>
public sealed class OneGame : IDisposable
{
    const string Links = ".links";

    static readonly TimeSpan pause = TimeSpan.FromSeconds(0.5), patience = TimeSpan.FromSeconds(3);

    readonly CancellationTokenSource ended = new();
    readonly FileStream? held;
    readonly string calls;

    OneGame(FileStream? held, string calls) => (this.held, this.calls) = (held, calls);

    /// <summary>Begins the only game in a data folder. If one runs there, it is called instead and given the links, and there is none.</summary>
    public static OneGame? Begin(StageOptions options)
    {
        var (calls, running) = (Path.Combine(options.DataFolder, "called"), Path.Combine(options.DataFolder, "running"));
        try
        {
            Directory.CreateDirectory(calls);
            if (HeldFile.TryHold(running) is { } held) return new OneGame(held, calls);
            Window.LetOthersRaise();
            var call = Call(calls, options.Arguments);
            // Perhaps nobody hears it: the last game is just ending, or a scanner looks at the file.
            for (var waited = Stopwatch.StartNew(); waited.Elapsed < patience && File.Exists(call); Thread.Sleep(pause / 5))
                if (HeldFile.TryHold(running) is { } free)
                {
                    File.Delete(call);
                    return new OneGame(free, calls);
                }
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return new OneGame(null, calls); // nothing can be written here, so that there is nothing to spoil
        }
    }

    // It appears when it is whole, for the other game may look at any moment.
    static string Call(string calls, IEnumerable<string> links)
    {
        var call = Path.Combine(calls, Guid.NewGuid().ToString("N"));
        using (var file = new StreamWriter(KeptFile.Create(call))) // an invitation tells the way to friends
            foreach (string link in links) file.WriteLine(link);
        File.Move(call, call + Links);
        return call + Links;
    }

    /// <summary>Tells on the main thread when the player has started the game once more, with the links that he opened.</summary>
    public void Hear(Stage stage, Action<string[]> called) => Task.Run(async () =>
    {
        while (held is not null && !ended.IsCancellationRequested)
        {
            await Task.Delay(pause);
            try
            {
                foreach (var call in Directory.GetFiles(calls, "*" + Links))
                {
                    var links = File.ReadAllLines(call);
                    File.Delete(call);
                    stage.Post(() => called(links));
                }
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { } // it is tried again
        }
    });

    public void Dispose()
    {
        ended.Cancel();
        held?.Dispose();
    }
}
