using System.Diagnostics;

namespace Zeza.Engine;

public sealed partial class Device
{
    // What is shown comes in by the environment, where nothing in it can be a command.
    const string Toast = """
        $kind = [Windows.UI.Notifications.ToastNotificationManager, Windows.UI.Notifications, ContentType = WindowsRuntime]
        $note = $kind::GetTemplateContent(5)
        $lines = $note.GetElementsByTagName('text')
        $null = $lines.Item(0).AppendChild($note.CreateTextNode($env:NOTE_TITLE))
        $null = $lines.Item(1).AppendChild($note.CreateTextNode($env:NOTE_TEXT))
        $kind::CreateToastNotifier('{1AC14E77-02E7-4E5D-B744-2EB1AE5198B7}\WindowsPowerShell\v1.0\powershell.exe').Show([Windows.UI.Notifications.ToastNotification]::new($note))
        """;

    /// <summary>The notes that were shown on the desktop in this run.</summary>
    public List<(string Title, string Text)> Notes { get; } = [];

    /// <summary>When the system is to start this program again, and with which words, by the alarms' names.</summary>
    public Dictionary<string, (DateTime At, string[] Arguments)> Alarms { get; } = [];

    /// <summary>A desktop always does.</summary>
    public bool AllowsNotes { get; set; } = true;

    /// <summary>Asks the device to allow notes; a desktop does so at once.</summary>
    public void AskForNotes() => AllowsNotes = true;

    /// <summary>Shows a short message on the desktop.</summary>
    public void Notify(string title, string text)
    {
        Notes.Add((title, text));
        if (!options.Headless) Log.Watch(Task.Run(() => ShowNote(title, text)), "a note");
    }

    /// <summary>The same for a program without a stage; it waits until the desktop has it.</summary>
    public static void ShowNote(string title, string text)
    {
        if (OperatingSystem.IsMacOS())
            Run("osascript", "-e", "on run a\ndisplay notification (item 2 of a) with title (item 1 of a)\nend run", title, text);
        else if (OperatingSystem.IsWindows())
            Run(new ProcessStartInfo("powershell", ["-NoProfile", "-NonInteractive", "-Command", Toast]) { Environment = { ["NOTE_TITLE"] = title, ["NOTE_TEXT"] = text } });
        else Run("notify-send", "--", title, text);
    }

    /// <summary>Has the system start this program at a later time, though the player may have logged out in between.</summary>
    public void SetAlarm(string name, DateTime at, params string[] arguments)
    {
        Alarms[name] = (at, arguments);
        if (!options.Headless && Environment.ProcessPath is { } program) Log.Watch(Task.Run(() => new Alarm(name, at, program, arguments).Set()), name);
    }

    /// <summary>Takes it back, also one of an earlier run.</summary>
    public void RemoveAlarm(string name)
    {
        Alarms.Remove(name);
        if (!options.Headless) Log.Watch(Task.Run(() => Alarm.Remove(name)), name);
    }

    static void Run(string program, params string[] arguments) => Run(new ProcessStartInfo(program, arguments));

    static void Run(ProcessStartInfo program)
    {
        (program.RedirectStandardError, program.CreateNoWindow) = (true, true);
        try
        {
            using var run = Process.Start(program);
            run?.WaitForExit(TimeSpan.FromSeconds(10));
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or PlatformNotSupportedException)
        {
            Log.Info($"This desktop knows no {program.FileName}: {e.Message}");
        }
    }
}
