/*
 * Plays two roles, told apart by the arguments: a short-lived client that sends one line through a
 * named pipe and prints the answer, and a server process that holds the Trial and answers one
 * client after another. Run derives the pipe's name from the folder, which is how both find each
 * other. Opening ends an earlier game of that folder, starts the server and waits for its first
 * answer.
 */
using System.Diagnostics;
using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Zeza.Tools;

/// <summary>Lets somebody play by pictures alone, one command at a time: the game waits in a process of its own, and its time stands still meanwhile.</summary>
internal static class Try
{
    public static readonly Command Command = new("try", $"DIR open LEVEL {Workshop.Usage} | DIR STEPS | DIR end", """
        Plays as a newcomer, by pictures and pointer only. Each command answers with a picture in DIR; between two commands time stands still.
            open      begins; again in the same DIR it goes on as after a restart, with the level's files as they are now
            STEPS     tap X,Y [twice]; drag X,Y X,Y; swipe X,Y up; press X,Y; move X,Y; release X,Y; wheel X,Y TURNS; key back; wait SECONDS
                      A step is followed by 0.9 seconds, or by the wait that comes next, be it as short as 0.1.
                      Places are pixels of the picture, 1280 x 720 from its upper left corner. Several steps and long waits also give a sheet.
            end       ends the game, as half an hour without a command does
        """, Run);

    const string Serve = "serve", End = "end";
    static readonly TimeSpan LongestPause = TimeSpan.FromMinutes(30), LongestStart = TimeSpan.FromMinutes(2), Moment = TimeSpan.FromSeconds(2);

    static int Run(string[] arguments)
    {
        var (plain, options) = Arguments.Read(arguments, Workshop.Names);
        if (plain is not [var folder, _, ..]) return Arguments.Wrong(Command);
        folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        // Each call for a folder must arrive at the same name, hence the full path without a
        // trailing separator. Sixteen hex digits are the first 8 bytes of the hash.
        string pipe = "zeza-try-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(folder)))[..16];
        switch (plain[1..])
        {
            case [Serve, var level]:
                Wait(pipe, new Trial(Workshop.Of(options), Workshop.SceneOf(level), folder));
                return 0;
            case ["open", var level]:
                // Without a listening game this gives up at once. Otherwise reading the answer to
                // its end holds the new server back until the old one has let go of the name,
                // which allows one instance only.
                Ask(pipe, End, TimeSpan.Zero);
                Process.Start(Arguments.ForAnotherProcess([Command.Name, folder, Serve, level, .. Arguments.Written(options)]))!.Dispose();
                return Tell(Ask(pipe, "wait 1", LongestStart));
            case var steps:
                // The server reads a single line, so a line break within the steps would cut off
                // the rest. The word that ends the game goes this way too.
                return Tell(Ask(pipe, string.Join(' ', steps).ReplaceLineEndings(";"), Moment));
        }
    }

    /// <summary>
    /// Reads until the server closes or disconnects, so an answer needs no end mark. The patience
    /// limits the connecting, not the time the steps take. Null means that nobody listened in time
    /// or the pipe broke.
    /// </summary>
    static string? Ask(string pipe, string steps, TimeSpan patience)
    {
        using var game = new NamedPipeClientStream(".", pipe, PipeDirection.InOut, PipeOptions.CurrentUserOnly);
        try
        {
            game.Connect(patience);
            game.Write(Encoding.UTF8.GetBytes(steps + "\n"));
            return new StreamReader(game).ReadToEnd();
        }
        catch (Exception e) when (e is TimeoutException or IOException)
        {
            return null;
        }
    }

    static int Tell(string? answer)
    {
        Console.WriteLine(answer is null or "" ? "No game is open there." : answer);
        return answer is null or "" || answer.Contains(Trial.Fault) ? 1 : 0;
    }

    static void Wait(string pipe, Trial trial)
    {
        using var commands = new NamedPipeServerStream(pipe, PipeDirection.InOut, 1, PipeTransmissionMode.Byte, PipeOptions.CurrentUserOnly);
        while (commands.WaitForConnectionAsync().Wait(LongestPause))
        {
            try
            {
                string steps = new StreamReader(commands).ReadLine() ?? "";
                commands.Write(Encoding.UTF8.GetBytes(steps == End ? trial.End() : trial.Do(steps)));
                // The pipe's name is free for the next game before the answer is complete.
                if (!trial.IsOpen) return;
            }
            catch (IOException)
            {
                // Whoever asked has gone.
            }
            // Completes the answer for the client and readies the pipe for the next one.
            commands.Disconnect();
        }
        trial.End();
    }
}
