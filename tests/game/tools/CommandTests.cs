/*
 * Runs the tools as a process of their own with a wrong folder or file name, and expects exit code
 * 1 and a single line on the error stream that names it.
 */
using System.Diagnostics;
using Zeza.Tools;

namespace Zeza.Tests;

public sealed class CommandTests
{
    [Theory]
    [InlineData("texts no-such-folder sheet.csv", "no-such-folder has no English texts.")]
    [InlineData("hear PlixAnimation no-such-folder/out.wav", "no-such-folder")]
    [InlineData("levels parcels --solve no-such-file", "no-such-file")]
    [InlineData("play PlixAnimation no-such-file", "no-such-file")]
    public void A_slip_is_answered_in_one_line(string command, string named)
    {
        using var tools = Process.Start(Arguments.ForAnotherProcess(command.Split(' ')))!;
        // Read before the wait, since a process that has filled the pipe would never exit.
        string said = tools.StandardError.ReadToEnd();
        tools.WaitForExit();
        Assert.Equal(1, tools.ExitCode);
        Assert.Contains(named, Assert.Single(said.Trim().Split('\n')));
    }
}
