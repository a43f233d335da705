using System.Diagnostics;
using System.Globalization;

namespace Zeza.Engine;

public sealed partial class Device
{
    /// <summary>The notes that were shown on the desktop in this run.</summary>
    public List<(string Title, string Text)> Notes { get; } = [];

    /// <summary>The notes of this run that wait for their time, by number.</summary>
    public Dictionary<int, (string Title, string Text, DateTime At)> NotesToCome { get; } = [];

    /// <summary>A desktop always does.</summary>
    public bool AllowsNotes { get; set; } = true;

    /// <summary>Asks the device to allow notes; a desktop does so at once.</summary>
    public void AskForNotes() => AllowsNotes = true;

    /// <summary>Shows a short message on the desktop.</summary>
    public void Notify(string title, string text)
    {
        Notes.Add((title, text));
        if (OperatingSystem.IsMacOS())
            Run("osascript", "-e", "on run a\ndisplay notification (item 2 of a) with title (item 1 of a)\nend run", title, text);
        else Run("notify-send", "--", title, text);
    }

    /// <summary>Leaves a message with the desktop, which shows it at its time, whether or not the game runs by then; gives its number.</summary>
    public int Notify(string title, string text, DateTime at)
    {
        int number = Random.Shared.Next();
        NotesToCome[number] = (title, text, at);
        string time = at.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        Run("systemd-run", "--user", "--quiet", $"--unit={NameOf(number)}", $"--on-calendar={time}", "notify-send", "--", Plain(title), Plain(text));
        return number;
    }

    /// <summary>Takes back a message whose time hasn't come, also one of an earlier run.</summary>
    public void CancelNote(int number)
    {
        NotesToCome.Remove(number);
        Run("systemctl", "--user", "--quiet", "stop", $"{NameOf(number)}.timer");
    }

    static string NameOf(int note) => $"{AppName.ToLowerInvariant()}-note-{note}";

    // The desktop would put something else where a text names a variable.
    static string Plain(string text) => text.Replace("$", "$$");

    void Run(string program, params string[] arguments)
    {
        if (options.Headless) return;
        try
        {
            using var _ = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true });
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or PlatformNotSupportedException)
        {
            Log.Info($"This desktop knows no {program}: {e.Message}");
        }
    }
}
