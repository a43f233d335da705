using System.Diagnostics;
using UTF;
using Zeza;
using Zeza.Engine;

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

try
{
    using var stage = Game.Begin(start.Options);
    using var window = new Window(stage, "Zeza");
    window.ShowIcon(stage.Images.Load("art/ui/avatars.svg#avatar-2"));
    var first = stage.Scenes.Load(start.Scene ?? Game.FirstScene);
    while (!first.Done && !stage.Quitting) window.Step();
    if (first.Error is not null) return 1;
    // Entered at the end of one frame, seen with the next.
    for (long entered = stage.Time.FrameCount; stage.Time.FrameCount == entered && !stage.Quitting;) window.Step();
    if (start.Timed)
    {
        Console.WriteLine($"{(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s");
        return 0;
    }
    if (Settings.Current.Server == "") _ = OwnServer.Start(stage, OwnServer.SharedFolder);
    window.Run();
    return 0;
}
catch (Exception e) when (e is NoDisplayException or InvalidDataException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
