/*
 * Plays one game through several processes that are tied together by the folder they are given.
 * The test is one long story: expected times and picture numbers go on from the command before, so
 * a step can't be moved or left out alone.
 */
using System.Diagnostics;
using Zeza.Tools;

namespace Zeza.Tests;

/// <summary>A level played by pictures, one command after the other.</summary>
public sealed class TryTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zeza-try-").FullName;

    [Fact]
    public void The_game_waits_between_commands_takes_pixels_and_no_names()
    {
        Assert.Equal((0, $"after 0:00:01: {Picture(1)}"), Try("open", "Starter"));
        Assert.Equal((0, $"meanwhile: {Path.Combine(folder, "sheet-01.jpg")}\nafter 0:00:06: {Picture(3)}"), Try("wait 5"));
        // The good tap before the faulty one isn't played either: the next command goes from 6 to
        // 7 seconds and from picture 3 to 4.
        Assert.Equal((1, "fault: 'desk' is no pixel of the picture, such as 640,360"), Try("tap 10,10; tap desk"));
        Assert.Equal((0, $"after 0:00:07: {Picture(4)}"), Try("tap", "10,10"));
        Assert.True(File.Exists(Picture(4)));
        Assert.Equal(0, Try("end").ExitCode);
        Assert.Equal((1, "No game is open there."), Try("wait 1"));
    }

    string Picture(int number) => Path.Combine(folder, $"{number:000}.jpg");

    (int ExitCode, string Said) Try(params string[] words)
    {
        using var command = Process.Start(Arguments.ForAnotherProcess(["try", folder, .. words]))!;
        string said = command.StandardOutput.ReadToEnd().Trim();
        command.WaitForExit();
        return (command.ExitCode, said);
    }

    public void Dispose()
    {
        // Ends a game that a failed test left open, before its folder goes.
        Try("end");
        Directory.Delete(folder, recursive: true);
    }
}
