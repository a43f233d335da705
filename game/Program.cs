using Zeza;
using Zeza.Engine;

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

using var stage = Game.Begin(start.Options);
try
{
    using var window = new Window(stage, "Zeza");
    var first = stage.Scenes.Load(start.Scene ?? Game.FirstScene);
    while (!first.Done) window.Step();
    if (first.Error is not null) return 1;
    window.Run();
    return 0;
}
catch (NoDisplayException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
