using System.Diagnostics;

namespace Zeza.Tools;

/// <summary>Tells a command's plain arguments from its --options.</summary>
internal static class Arguments
{
    public static (string[] Plain, Dictionary<string, string> Options) Read(string[] arguments, params string[] known)
    {
        var plain = new List<string>();
        var options = new Dictionary<string, string>();
        for (int i = 0; i < arguments.Length; i++)
        {
            if (!arguments[i].StartsWith("--")) plain.Add(arguments[i]);
            else if (known.Contains(arguments[i][2..]) && i + 1 < arguments.Length) options[arguments[i][2..]] = arguments[++i];
            else return ([], options);
        }
        return ([.. plain], options);
    }

    /// <summary>Takes an option that has no value out of the arguments, and says whether it was there.</summary>
    public static bool Take(ref string[] arguments, string name)
    {
        int before = arguments.Length;
        arguments = [.. arguments.Where(argument => argument != "--" + name)];
        return arguments.Length < before;
    }

    /// <summary>Options as they are written.</summary>
    public static IEnumerable<string> Written(Dictionary<string, string> options) => options.SelectMany(option => new[] { "--" + option.Key, option.Value });

    /// <summary>Starts the tools once more, or the game beside them, with streams of their own.</summary>
    public static ProcessStartInfo ForAnotherProcess(IEnumerable<string> arguments, string program = "Zeza.Tools") =>
        new(Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? program + ".exe" : program), arguments)
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
        };

    /// <summary>Says how the command is written.</summary>
    public static int Wrong(Command command)
    {
        Console.Error.WriteLine($"Expected: {command.Name} {command.Arguments}");
        return 2;
    }
}
