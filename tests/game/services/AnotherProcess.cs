using System.Diagnostics;

namespace Zeza.Tests;

/// <summary>Starts the program of these tests once more, to play a game of its own instead of testing.</summary>
static class AnotherProcess
{
    /// <param name="variable">The variable of its environment that tells it what to do, and holds its data folder.</param>
    public static Process Start(string variable, string dataFolder, params string[] arguments)
    {
        string program = Environment.ProcessPath!;
        var start = new ProcessStartInfo(program) { RedirectStandardInput = true, RedirectStandardOutput = true, Environment = { [variable] = dataFolder } };
        if (Path.GetFileNameWithoutExtension(program) == "dotnet") start.ArgumentList.Add(typeof(AnotherProcess).Assembly.Location);
        foreach (string argument in arguments) start.ArgumentList.Add(argument);
        return Process.Start(start)!;
    }
}
