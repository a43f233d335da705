using System.Text.Json;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A note that comes to the desktop at its time, whether or not the game runs: the system starts the game for it, which only shows it.</summary>
public sealed record Reminder(int Number, string Title, string Text, DateTime At)
{
    /// <summary>Starts the game for a reminder, whose number follows.</summary>
    public const string Argument = "--remind";

    const string Pref = "reminders", Silence = "noReminders";

    static readonly KeptList<Reminder> kept = new(Pref);

    /// <summary>Those whose time hasn't come.</summary>
    public static IReadOnlyList<Reminder> ToCome => [.. kept.All.Where(reminder => reminder.At > DeviceClock.Now)];

    string Name => NameOf(Number);
    static string NameOf(int number) => $"{Device.AppName.ToLowerInvariant()}-note-{number}";

    /// <summary>Leaves it with the system, unless the player wants none.</summary>
    public static Reminder? Leave(string title, string text, DateTime at)
    {
        var stage = Stage.Current;
        if (stage.Prefs.Has(Silence)) return null;
        var reminder = new Reminder(stage.Chance.Next(), title, text, at);
        kept.All = [.. ToCome, reminder];
        stage.Device.SetAlarm(reminder.Name, at, Argument, $"{reminder.Number}", "--data", Path.GetFullPath(stage.Options.DataFolder));
        return reminder;
    }

    /// <summary>Takes one back, also that of an earlier run.</summary>
    public static void TakeBack(int number)
    {
        kept.All = [.. ToCome.Where(reminder => reminder.Number != number)];
        Stage.Current.Device.RemoveAlarm(NameOf(number));
    }

    /// <summary>Whether there are reminders from now on. Without them those that wait are taken back.</summary>
    public static void Allow(bool value)
    {
        if (value) Stage.Current.Prefs.Delete(Silence);
        else Stage.Current.Prefs.Set(Silence, 1);
        if (!value)
            foreach (var reminder in ToCome) TakeBack(reminder.Number);
    }

    /// <summary>Its time has come. The game may be running, so that nothing in its files is changed.</summary>
    public static void Ring(string dataFolder, int number)
    {
        if (Find(dataFolder, number) is { } reminder) Device.ShowNote(reminder.Title, reminder.Text);
        Alarm.Remove(NameOf(number)); // Last, for a system may end what has run by it.
    }

    internal static Reminder? Find(string dataFolder, int number)
    {
        var prefs = KeptFile.Glimpse(Path.Combine(dataFolder, Prefs.FileName), text => JsonSerializer.Deserialize<Dictionary<string, string>>(text.Span)!);
        return prefs?.GetValueOrDefault(Pref) is { } list ? JsonSerializer.Deserialize<List<Reminder>>(list)!.Find(reminder => reminder.Number == number) : null;
    }
}
