using System.Diagnostics;
using System.Globalization;
using System.Text;
using System.Xml.Linq;

namespace Zeza.Engine;

/// <summary>Has the system start a program once at a later time, though everybody may have logged out or the machine been off in between.</summary>
/// <remarks>A systemd timer of the user's, a task of Windows, a launch agent of macOS. Names, times and words stand in files of their formats, never in a shell's line.</remarks>
public sealed record Alarm(string Name, DateTime At, string Program, params string[] Arguments)
{
    const int Patience = 5000;

    static string Units => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData), "systemd", "user");
    static string Agents => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), "Library", "LaunchAgents");

    string Time => At.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Hands it to the system. Where there is none that takes it, nothing of it stays.</summary>
    public void Set()
    {
        try
        {
            if (HandOver()) return;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Info($"There will be no reminder: {e.Message}"); }
        Remove(Name);
    }

    /// <returns>Whether the system takes it.</returns>
    bool HandOver()
    {
        if (OperatingSystem.IsWindows()) return HandToWindows();
        if (OperatingSystem.IsMacOS())
        {
            Write(AgentOf(Name), Agent);
            return Run("launchctl", "load", AgentOf(Name));
        }
        Write(UnitOf(Name, "service"), Service);
        Write(UnitOf(Name, "timer"), Timer);
        return Run("systemctl", "--user", "--quiet", "enable", "--now", $"{Name}.timer");
    }

    bool HandToWindows()
    {
        string file = Path.Combine(Path.GetTempPath(), $"{Name}.xml");
        Write(file, Task, Encoding.Unicode);
        bool isTaken = Run("schtasks", "/Create", "/F", "/TN", Name, "/XML", file);
        File.Delete(file);
        return isTaken;
    }

    /// <summary>Takes it back, or clears it away once it has rung.</summary>
    public static void Remove(string name)
    {
        try
        {
            if (OperatingSystem.IsWindows()) Run("schtasks", "/Delete", "/F", "/TN", name);
            else if (OperatingSystem.IsMacOS())
            {
                File.Delete(AgentOf(name));
                Run("launchctl", "remove", name);
            }
            else if (File.Exists(UnitOf(name, "timer")))
            {
                Run("systemctl", "--user", "--quiet", "disable", "--now", $"{name}.timer");
                File.Delete(UnitOf(name, "timer"));
                File.Delete(UnitOf(name, "service"));
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Info($"{name} stays: {e.Message}"); }
    }

    static string UnitOf(string name, string kind) => Path.Combine(Units, $"{name}.{kind}");
    static string AgentOf(string name) => Path.Combine(Agents, $"{name}.plist");

    static void Write(string file, string text, Encoding? encoding = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text, encoding ?? new UTF8Encoding(false));
    }

    static bool Run(string program, params string[] arguments)
    {
        try
        {
            using var run = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true, RedirectStandardOutput = true, CreateNoWindow = true });
            return run is not null && run.WaitForExit(Patience) && run.ExitCode == 0;
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or PlatformNotSupportedException)
        {
            Log.Info($"This desktop knows no {program}: {e.Message}");
            return false;
        }
    }

    // What it missed while nobody was logged in it does at the next login.
    internal string Timer => $"[Unit]\nDescription={Name}\n\n[Timer]\nOnCalendar={Time}\nPersistent=true\n\n[Install]\nWantedBy=timers.target\n";

    internal string Service => $"[Unit]\nDescription={Name}\n\n[Service]\nType=oneshot\nExecStart={string.Join(' ', Arguments.Prepend(":" + Program).Select(InUnit))}\n";

    // With the colon before the program no variable is put in.
    static string InUnit(string word) => word.Any(char.IsControl) ? throw new IOException("a name holds a line break")
        : $"\"{word.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("%", "%%")}\"";

    internal string Agent => new XDocument(new XElement("plist", new XAttribute("version", "1.0"), new XElement("dict",
        Pair("Label", new XElement("string", Name)),
        Pair("ProgramArguments", new XElement("array", Arguments.Prepend(Program).Select(word => new XElement("string", word)))),
        Pair("StartCalendarInterval", new XElement("dict", Number("Month", At.Month), Number("Day", At.Day), Number("Hour", At.Hour), Number("Minute", At.Minute)))))).ToString();

    static object[] Pair(string key, XElement value) => [new XElement("key", key), value];
    static object[] Number(string key, int value) => Pair(key, new XElement("integer", value));

    internal string Task
    {
        get
        {
            XNamespace its = "http://schemas.microsoft.com/windows/2004/02/mit/task";
            return new XElement(its + "Task", new XAttribute("version", "1.2"),
                new XElement(its + "Triggers", new XElement(its + "TimeTrigger", new XElement(its + "StartBoundary", Time.Replace(' ', 'T')))),
                new XElement(its + "Principals", new XElement(its + "Principal", new XAttribute("id", "player"), new XElement(its + "LogonType", "InteractiveToken"))),
                new XElement(its + "Settings", new XElement(its + "DisallowStartIfOnBatteries", false), new XElement(its + "StartWhenAvailable", true)),
                new XElement(its + "Actions", new XAttribute("Context", "player"), new XElement(its + "Exec", new XElement(its + "Command", Program), new XElement(its + "Arguments", string.Join(' ', Arguments.Select(InTask)))))).ToString();
        }
    }

    // Backslashes count only before a quote, and there is one at the end.
    static string InTask(string word)
    {
        var written = new StringBuilder("\"");
        int slashes = 0;
        foreach (char letter in word)
        {
            if (letter == '"') written.Append('\\', slashes + 1);
            slashes = letter == '\\' ? slashes + 1 : 0;
            written.Append(letter);
        }
        return $"{written.Append('\\', slashes)}\"";
    }
}
