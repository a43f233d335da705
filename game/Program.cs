/*
 * Takes one start of the game from its command line to an exit code. Help, a due reminder and a
 * second start each end with 0 before a stage is built. Otherwise a worker thread builds the stage
 * while this one finds the screen, the window steps until the first picture shows, and Run then
 * holds on until the game ends. Arguments that can't be read give 2, a fault before that picture
 * 1.
 */
using System.Diagnostics;
using Orun_Plix;
using UTF;
using Zeza;
using Zeza.Engine;

if (args.Length > 0) Terminal.Join();

if (args.Contains("--help"))
{
    Console.WriteLine(StartArguments.Help);
    return 0;
}

StartArguments start;
try
{
    start = StartArguments.Read(args);
}
catch (ArgumentException e)
{
    Console.Error.WriteLine($"{e.Message}\n\n{StartArguments.Help}");
    return 2;
}

if (start.Reminder is { } reminder)
{
    Reminder.Ring(start.Options.DataFolder, reminder);
    return 0;
}

using var game = OneGame.Begin(start.Options);
if (game is null)
{
    // Both --host and "--join home" leave Joins empty rather than null, so neither gets the first
    // answer; of the two, only --host can go on to ask whether the place is open.
    Console.WriteLine(
        start is { Joins: null, Reminds: null } ? "The game runs already."
        : !start.Hosts || start.Reminds is not null ? "The game runs already: end it, then write this again."
        : MeetingPlace.IsOpen(OwnServer.LastWord).Result ? "The game runs already.\n" + MeetingPlace.Invitation(OwnServer.LastWord)
        : MeetingPlace.Closed);
    return 0;
}

bool begun = false;
try
{
    if (start.Joins is { } place) MeetingPlace.Remember(start.Options.DataFolder, place);
    var beginning = Task.Run(() => Game.Begin(start.Options, start.Scene ?? Game.FirstScene));
    Window.FindScreen();
    using var stage = beginning.GetAwaiter().GetResult();
    if (start.Reminds is { } reminds) Reminder.Allow(reminds);
    var ownServer = Settings.Current is { Server: "" } or { ContentServer: "" };
    if (ownServer) OwnServer.Announce();
    var first = stage.Scenes.Load(start.Scene ?? Game.Entrance(stage));
    using var window = new Window(stage, "Zeza");
    while (!window.HasShown && first.Error is null && !stage.Quitting) window.Step();
    // Wrapped, so that StartFault.Tell writes the message without a stack trace, while
    // IsIncomplete still finds the innermost fault.
    if (first.Error is { } fault) throw new InvalidDataException(fault.Message, fault);
    // From here on the filter below lets a fault pass.
    begun = true;
    if (start.Scene is null) stage.Scenes.Expect(Game.SecondScene); // Not before: the first picture needs all cores.
    if (start.Timed)
    {
        Console.WriteLine(FormattableString.Invariant($"{(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s"));
        return 0;
    }
    window.ShowIcon(stage.Images.Load("art/ui/avatars.svg#avatar-2"));
    if (ownServer) _ = OwnServer.Start(stage, OwnServer.SharedFolder, hosts: start.Hosts);
    game.Hear(stage, links =>
    {
        window.Raise();
        foreach (var link in links) DataManager.Instance?.Instance_LinkActivated(link);
    });
    window.Run();
    return 0;
}
catch (Exception e) when (!begun && !start.Timed)
{
    StartFault.Tell(e, start.Options);
    return 1;
}
