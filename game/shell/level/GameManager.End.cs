using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// From a level's last move to the page that ends it.
public sealed partial class GameManager
{
    static readonly PerRun<bool> raisedCount = new(() => false);

    bool ended;

    /// <summary>Whether the level that has just ended added one to the player's completed levels.</summary>
    public static bool LevelWasNew => raisedCount.Value;

    public override void LoadCongratulationsPage(int id, float timer)
    {
        if (!End(id, (int)timer)) return;
        UtilityClass.AnalyticsLevelEnd(Game.CurrentLevel);
        if (id == CongratulationPage.Completed) KeepTime();
        Data.SaveGameData();
        if (!CurrentActiveChallenge.IsInChallenge)
        {
            int before = Data.GetTotalLevelsCompleted();
            Data.ResetFirstTaskShown(Game.CurrentLevel);
            Data.UpdateLevelStateOnComplete();
            raisedCount.Value = Data.GetTotalLevelsCompleted() > before;
        }
        if (id == CongratulationPage.Completed) AchievementManager.Instance?.OnLevelCompleted();
        LoadCongratulationScene();
    }

    // The level plays on until the next scene is there: of its two ends the first one counts.
    bool End(int id, int seconds)
    {
        if (ended) return false;
        (ended, raisedCount.Value) = (true, false);
        Game.congratulationPageId = id;
        Game.lastLevelCompletedTime = seconds;
        return true;
    }

    void LoadCongratulationScene() => Stage.Scenes.Change(UtilityData.congratulationPage);

    // Who has left a level out has no time in it, with which friends could be challenged.
    static void KeepTime()
    {
        SetBestTimeCompletion();
        SetAllCompletedLevels();
    }

    static void SetBestTimeCompletion()
    {
        if (Game.bestTimeCompletions is not { Length: > 0 }) Game.bestTimeCompletions = new BestTimeCompletion?[UtilityData.totalLevels];
        int seconds = Game.lastLevelCompletedTime;
        var times = Game.bestTimeCompletions[Math.Max(Game.CurrentLevel - 1, 0)] ??= new BestTimeCompletion();
        if (!times.initialCheck)
        {
            times.initialCheck = true;
            times.bestTimeCompletion = seconds;
            times.lastTimeCompletion = seconds;
            Log.Info("Set First Best Time" + seconds);
        }
        else if (seconds < times.bestTimeCompletion)
        {
            times.bestTimeCompletion = seconds;
            Log.Info("Set Second Best Time" + seconds);
        }
    }

    // The level whose time was bettered last stands at the end.
    static void SetAllCompletedLevels()
    {
        var known = Game.AllCompletedLevels.Find(entry => entry.LevelNo == Game.CurrentLevel);
        if (known?.LevelTime <= Game.lastLevelCompletedTime) return;
        if (known is not null) Game.AllCompletedLevels.Remove(known);
        Game.AllCompletedLevels.Add(new LevelCompletionData { LevelNo = Game.CurrentLevel, LevelTime = Game.lastLevelCompletedTime });
    }
}
