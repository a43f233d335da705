/*
 * Runs the tools as a process of their own and judges them by their exit code and by what they
 * write to the error stream. The texts command goes both ways, from a folder to a sheet or from a
 * sheet to a folder, depending on the order of its two arguments.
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
        var (exitCode, said) = Run(command.Split(' '));
        Assert.Equal(1, exitCode);
        // Single fails on a second line, such as one of a stack trace.
        Assert.Contains(named, Assert.Single(said.Trim().Split('\n')));
    }

    [Fact]
    public void Only_what_a_translator_has_changed_is_written()
    {
        using var level = LevelCopy.Of("content/levels/396");
        // The sheet lies beside the texts folder, so Files doesn't count it.
        string texts = Path.Combine(level.Folder, "texts"), sheet = Path.Combine(level.Folder, "sheet.csv");
        Dictionary<string, string> Files() => Directory.GetFiles(texts).ToDictionary(file => Path.GetFileName(file), File.ReadAllText);
        var before = Files();
        Assert.Equal((0, ""), Run("texts", texts, sheet));
        Assert.Equal((0, ""), Run("texts", sheet, texts));
        Assert.Equal(before, Files());

        File.WriteAllText(sheet, File.ReadAllText(sheet).Replace("九号架在响。", "九号架响了。"));
        Assert.Equal((0, ""), Run("texts", sheet, texts));
        var changed = Assert.Single(Files(), file => file.Value != before[file.Key]);
        Assert.Equal("CHINESE_SIMPLIFIED.json", changed.Key);
        Assert.Contains("九号架响了。", changed.Value);
        Assert.Contains("电话一部。没有电池。", changed.Value);
    }

    static (int ExitCode, string Said) Run(params string[] words)
    {
        using var tools = Process.Start(Arguments.ForAnotherProcess(words))!;
        // Read to the end before waiting, or a full error pipe would block the tools and neither
        // side would go on.
        string said = tools.StandardError.ReadToEnd();
        tools.WaitForExit();
        return (tools.ExitCode, said);
    }
}
