/*
 * Finds the command named by the first argument and returns its exit code, or prints help when
 * none matches or help is asked for.
 */
using Zeza.Tools;

Command[] commands =
[
    Check.Command,
    Shot.Command,
    Hear.Command,
    Draw.Command,
    Play.Command,
    Walk.Command,
    Walks.Command,
    Try.Command,
    NewLevel.Command,
    Answers.Command,
    Levels.Command,
    Texts.Command,
    Bench.Command,
    Pack.Command,
    Measure.Command,
];

var command = args.Length == 0 ? null : commands.FirstOrDefault(c => c.Name == args[0]);
// With --help anywhere among the arguments, a command is described instead of run.
if (command is not null && !args.Contains("--help"))
{
    try
    {
        return command.Run(args[1..]);
    }
    catch (Exception e) when (e is IOException or UnauthorizedAccessException)
    {
        Console.Error.WriteLine(e.Message);
        return 1;
    }
}

if (args.Length > 0 && command is null && args[0] != "--help") Console.Error.WriteLine($"There is no command {args[0]}.");
foreach (var shown in command is null ? commands : [command]) Console.WriteLine($"{shown.Name} {shown.Arguments}\n    {shown.Help}");
// No arguments, --help and "shot --help" give 0; an unknown command gives 1.
return args.Length == 0 || command is not null || args[0] == "--help" ? 0 : 1;
