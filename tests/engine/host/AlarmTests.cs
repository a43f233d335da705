/*
 * Checks the texts that an Alarm writes for different schedulers: a systemd timer and service, and
 * an agent and a task in XML. One Alarm with an awkward path and folder serves all tests, which
 * change it only through copies. The XML is parsed back, while the systemd files are compared as
 * text and, where the tool exists, given to systemd-analyze.
 */
using System.Diagnostics;
using System.Xml.Linq;
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class AlarmTests
{
    const string Program = "/opt/Lost & \"found\" 100%/$HOME/Zeza", Folder = """C:\My <games>\""";

    static readonly Alarm alarm = new("zeza-note-7", new DateTime(2026, 3, 4, 5, 6, 7), Program, "--remind", "7", "--data", Folder);

    [Fact]
    public void Each_system_gets_the_words_as_they_are()
    {
        Assert.Contains("OnCalendar=2026-03-04 05:06:07\nPersistent=true\n", alarm.Timer);
        // A quote and a backslash each get a backslash before them and % is doubled, but $HOME
        // stays, since the leading colon keeps systemd from expanding it.
        Assert.EndsWith("""
            ExecStart=":/opt/Lost & \"found\" 100%%/$HOME/Zeza" "--remind" "7" "--data" "C:\\My <games>\\"

            """, alarm.Service);

        var agent = XDocument.Parse(alarm.Agent);
        Assert.Equal([Program, "--remind", "7", "--data", Folder], agent.Descendants("array").Single().Elements().Select(word => word.Value));
        // Month, day, hour and minute; neither the year 2026 nor the second 7 may turn up as a
        // number here.
        Assert.Equal(["3", "4", "5", "6"], agent.Descendants("integer").Select(number => number.Value));

        var task = XDocument.Parse(alarm.Task).Root!;
        string Value(string name) => task.Descendants(task.Name.Namespace + name).Single().Value;
        // Only the last backslash is doubled, as it would otherwise escape the closing quote.
        Assert.Equal((Program, """ "--remind" "7" "--data" "C:\My <games>\\" """.Trim(), "2026-03-04T05:06:07"), (Value("Command"), Value("Arguments"), Value("StartBoundary")));
    }

    [Fact]
    public void A_name_with_a_line_break_writes_no_line_of_its_own() =>
        Assert.Throws<IOException>(() => (alarm with { Program = "/opt/Zeza\nExecStart=rm" }).Service);

    [Fact]
    public void Systemd_understands_its_files()
    {
        if (!File.Exists("/usr/bin/systemd-analyze")) Assert.Skip("There is no systemd here.");
        string folder = Directory.CreateTempSubdirectory("zeza-alarm-").FullName;
        string program = Path.Combine(folder, "100% $HOME & co");
        // A real program has to lie at the odd path, because verify also complains of a command
        // that it can't find.
        File.Copy("/usr/bin/true", program);
        var own = alarm with { Program = program };
        File.WriteAllText(Path.Combine(folder, "zeza-note-7.service"), own.Service);
        File.WriteAllText(Path.Combine(folder, "zeza-note-7.timer"), own.Timer);
        using var verify = Process.Start(new ProcessStartInfo("systemd-analyze", ["--user", "verify", Path.Combine(folder, "zeza-note-7.timer"), Path.Combine(folder, "zeza-note-7.service")])
        {
            RedirectStandardError = true, Environment = { ["XDG_RUNTIME_DIR"] = folder },
        })!;
        string told = verify.StandardError.ReadToEnd();
        verify.WaitForExit();
        Directory.Delete(folder, recursive: true);
        Assert.Equal("", told);
    }
}
