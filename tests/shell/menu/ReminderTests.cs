/*
 * Checks that a reminder is kept both in the player's data folder and as an alarm of the device,
 * and that the two agree. The tests leave reminders, let the stage play on for a moment so that
 * the alarms follow, and then compare Alarms with what Reminder reports, partly after a restart.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Reminders outlive the game; the system starts it for them.</summary>
public sealed class ReminderTests : IDisposable
{
    readonly GameRun run = new();

    public void Dispose() => run.Dispose();

    string Folder => run.Stage.Options.DataFolder;
    Dictionary<string, (DateTime At, string[] Arguments)> Alarms => run.Stage.Device.Alarms;

    [Fact]
    public void The_system_is_told_of_it_and_finds_its_words_in_the_players_record()
    {
        // Quotes, a semicolon and $( would be risky on a command line. The alarm therefore carries
        // only the number and the folder, and Find gets the words from there.
        var left = Reminder.Leave("The lamp is on", "\"Your\" gift; $(lies) under it", DateTime.Now.AddDays(1))!;
        run.Play(0.1f);
        var (at, arguments) = Assert.Single(Alarms).Value;
        Assert.Equal((left.At, $"--remind {left.Number} --data {Folder}"), (at, string.Join(' ', arguments)));
        Assert.Equal(left, Reminder.Find(Folder, left.Number));
        Assert.Null(Reminder.Find(Folder, left.Number + 1));
        // Reads the alarm's arguments back as the started game would, and must arrive at the same
        // number and folder.
        var start = StartArguments.Read(arguments);
        Assert.Equal((left.Number, Folder), (start.Reminder!.Value, start.Options.DataFolder));
    }

    [Fact]
    public void Who_wants_none_is_left_alone_also_by_those_of_earlier_runs()
    {
        Reminder.Leave("one", "more", DateTime.Now.AddDays(1));
        run.Play(0.1f);
        // The reminder must come from an earlier run, so that Allow(false) has to clear what it
        // didn't leave itself.
        run.KillAndRestart();
        Assert.Single(Reminder.ToCome);

        Reminder.Allow(false);
        run.Play(0.1f);
        run.KillAndRestart();
        Assert.Null(Reminder.Leave("one", "more", DateTime.Now.AddDays(1)));
        Assert.Empty(Reminder.ToCome);
        Assert.Empty(Alarms);

        Reminder.Allow(true);
        Assert.NotNull(Reminder.Leave("one", "more", DateTime.Now.AddDays(1)));
    }

    [Fact]
    public void However_often_he_looks_at_his_gifts_one_reminder_comes_a_day_after_the_last_time()
    {
        // Two starts with two looks each schedule four times, the second start with the clock an
        // hour ahead.
        for (int start = 0; start < 2; start++)
        {
            run.KillAndRestart();
            DeviceClock.Ahead = TimeSpan.FromHours(start);
            var reminders = new SceneObject(run.Stage.Scenes.Lasting, "reminders").Add<NativeNotificationController>();
            for (int looks = 0; looks < 2; looks++) run.Do(reminders.ScheduleAndroidNotification);
        }
        var (at, _) = Assert.Single(Alarms).Value;
        Assert.Equal(at, Assert.Single(Reminder.ToCome).At);
        // The last look was at one hour ahead, and a day later makes 25 hours from the real time,
        // less the moments since. Had the first reminder stayed, it would be about 24 and fail.
        Assert.InRange(at - DateTime.Now, TimeSpan.FromHours(24.9), TimeSpan.FromHours(25));
    }
}
