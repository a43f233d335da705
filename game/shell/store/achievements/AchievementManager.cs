using UTF;
using Zeza;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>Gives achievements: records each once, tells the player, and reports it to the games service. One for the whole run.</summary>
[NotForDownloads]
public sealed partial class AchievementManager : ListeningComponent
{
    const float NoticeSeconds = 5;

    static readonly PerRun<AchievementManager?> instance = new(() => null);

    public SceneObject? AchievementPopUp;
    public Label? achievementName, achievementText;

    readonly Queue<Achievement> untold = [];
    Account? reportedFor;

    public static AchievementManager? Instance => instance.Value.Alive();

    static AchievementData Record => Game.achievementData;

    protected override void OnCreated()
    {
        if (Instance is null) instance.Value = this;
    }

    protected override void OnShown() => Listen(Manager.AchievementUnlocked, ShowAchievementPopUp);

    // A player is signed in by several roads, one of them silent.
    protected override void OnFrame()
    {
        if (GamesService.LocalUser == reportedFor) return;
        reportedFor = GamesService.LocalUser;
        if (reportedFor is not null) Log.Watch(ReportMissing(), "Reporting achievements");
    }

    /// <param name="id">The achievement's index: its number minus one.</param>
    public void UnlockAcheivementById(int id)
    {
        if (Achievement.All.ElementAtOrDefault(id) is not { Reached: false } achievement) return;
        Record.allAchievements[id] = true;
        Manager.SaveGameData();
        Manager.AchievementUnlocked.Raise(id);
        UtilityClass.AddAchievementsAnalytics(id);
        UnlockAchievement(achievement.Id);
    }

    /// <summary>Reports one to the games service; what can't be reported now is made up for at the next sign-in.</summary>
    public void UnlockAchievement(string acheivementId)
    {
        if (GamesService.LocalUser is null) Log.Info("User not authenticated. Cannot unlock achievement.");
        else Log.Watch(GamesService.ReportProgress(acheivementId, 100), "Failed to unlock achievement.");
    }

    async Task ReportMissing()
    {
        if (!Array.Exists(Achievement.All, one => one.Reached)) return;
        await OwnServer.Ready;
        var known = await GamesService.LoadAchievements();
        var missing = Achievement.All.Where(one => one.Reached && known.GetValueOrDefault(one.Id) < 100);
        foreach (var one in missing) UnlockAchievement(one.Id);
    }

    public void ShowAchievementPopUp(int id)
    {
        untold.Enqueue(Achievement.All[id]);
        if (AchievementPopUp is { Shown: false }) TellNext();
    }

    void TellNext()
    {
        AchievementPopUp!.Hide();
        if (!untold.TryDequeue(out var achievement)) return;
        achievementName?.Text = achievement.Name;
        achievementText?.Text = achievement.Text;
        AchievementPopUp.Show();
        this.AfterRealSeconds(NoticeSeconds, TellNext);
    }
}
