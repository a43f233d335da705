/*
 * Runs the server from the command line until a signal ends it. The arguments become options, the
 * signal handlers are registered, and then the server starts and waits for the task that End
 * completes. The exit code is 2 for bad arguments or a missing content folder, 1 for a caught
 * failure and 0 after a signal.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Zeza.Server;

const string Usage = "usage: server [--urls http://127.0.0.1:5080] [--word 2drr3-7cuke] [--data FOLDER] [--content FOLDER]... [--clock-offset [-][d.]hh:mm:ss]";

var urls = "http://127.0.0.1:5080";
var word = Word.New();
var data = "data";
var content = new List<string>();
var offset = TimeSpan.Zero;
// Names and values go in pairs: a last "--data" alone gets null, matches no case and ends at the
// usage text.
for (var i = 0; i < args.Length; i += 2)
{
    var value = i + 1 < args.Length ? args[i + 1] : null;
    switch (args[i])
    {
        case "--urls" when value is not null: urls = value; break;
        case "--word" when Word.Read(value ?? "") is { Length: > 0 } known: word = known; break;
        case "--data" when value is not null: data = value; break;
        case "--content" when value is not null: content.Add(value); break;
        // "-1.02:00:00" sets the server's clock 26 hours back.
        case "--clock-offset" when TimeSpan.TryParse(value, CultureInfo.InvariantCulture, out offset): break;
        default:
            Console.Error.WriteLine(Usage);
            return 2;
    }
}
if (content.Count == 0 && Directory.Exists("content")) content.Add("content");
if (content.Find(folder => !Directory.Exists(folder)) is { } missing)
{
    Console.Error.WriteLine($"There is no folder {missing}");
    return 2;
}

var ended = new TaskCompletionSource();
void End(PosixSignalContext signal)
{
    // Keeps the process alive, so that leaving the try block still disposes the server.
    signal.Cancel = true;
    // A second signal may come, and SetResult would then throw.
    ended.TrySetResult();
}
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);

try
{
    await using var server = await ZezaServer.Start(new ServerOptions
    {
        Urls = urls,
        Word = word,
        DataFolder = data,
        ContentFolders = content,
        ClockOffset = offset,
        Log = Console.Error.WriteLine,
    });
    Console.WriteLine($"Listening at {string.Join(" ", server.Addresses)}");
    await ended.Task;
    return 0;
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
{
    Console.Error.WriteLine($"The server can't start: {e.Message}");
    return 1;
}
