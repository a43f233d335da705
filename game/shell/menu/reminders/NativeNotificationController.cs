using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Leaves a reminder of the next daily gift.</summary>
public sealed class NativeNotificationController : Lasting<NativeNotificationController>
{
    // Ten titles, and the ten texts that follow them.
    const int FirstTitle = 146, Notes = 10;
    const string LastNote = "notificationId";

    protected override void OnStarted()
    {
        if (!Stage.Device.AllowsNotes) Stage.Device.AskForNotes();
    }

    /// <summary>Leaves it in place of the last one, so that a day brings one, and none for a gift that is taken already.</summary>
    public void ScheduleAndroidNotification()
    {
        CancelScheduledNotification();
        int title = FirstTitle + Stage.Chance.Next(Notes);
        SendNotification(LocalizationManager.Localize($"Zeza_C_B{title}"),
            LocalizationManager.Localize($"Zeza_C_B{title + Notes}"), UtilityData.TwentyFourHour);
    }

    public void ScheduleAndroidNotificationTest() => SendNotification("Daily Reward", "Collect your Rewards", 60);

    public void SendNotification(string title, string text, int seconds)
    {
        if (Reminder.Leave(title, text, DeviceClock.Now.AddSeconds(seconds)) is not { Number: var id }) return;
        Stage.Prefs.Set(LastNote, id);
        Log.Info($"Android notification scheduled with ID: {id}");
    }

    /// <summary>Takes back the reminder that was left last.</summary>
    public void CancelScheduledNotification()
    {
        if (Stage.Prefs.Int(LastNote, -1) is not (>= 0 and var id))
        {
            Log.Info("No scheduled notification found to cancel.");
            return;
        }
        Reminder.TakeBack(id);
        Stage.Prefs.Delete(LastNote);
        Log.Info($"Android notification with ID: {id} has been canceled.");
    }
}
