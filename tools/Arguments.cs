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

    /// <summary>Says how the command is written.</summary>
    public static int Wrong(Command command)
    {
        Console.Error.WriteLine($"Expected: {command.Name} {command.Arguments}");
        return 2;
    }
}
