/*
 * Handlers that put the game into states for testing: they empty balances, set the ERROR_404 flag,
 * call notifications and ads, and post made-up scores. Single scores go through Post, which does
 * nothing while nobody is signed in; HackChapter uses Manager.AddScore instead.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// For a developer's own buttons; no page has one.
[NotForDownloads]
public sealed partial class MainMenuPage
{
    /// <summary>The board that the two test scores go to.</summary>
    public string leaderboardId = "test";

    public void ZeroGold() => Empty(ref Game.GoldCoinCount);
    public void ZeroKey() => Empty(ref Game.KeyCount);

    /// <summary>
    /// Takes the field by reference, so that one method can zero either balance itself; the zero is
    /// saved before the UI is told.
    /// </summary>
    static void Empty(ref int balance)
    {
        balance = 0;
        Manager.SaveGameData();
        Manager.InvokeUIUpdate();
    }

    public void Delete(int i)
    {
        // 0 and 1 do the same; other numbers do nothing.
        if (i is 0 or 1) Manager.ClearAllOldBundle();
    }

    /// <summary>
    /// Deletes nothing, despite its name: it schedules a notification, if the controller exists.
    /// </summary>
    public void DeleteData() => NativeNotificationController.Instance?.ScheduleAndroidNotification();
    public void Test() => NativeNotificationController.Instance?.ScheduleAndroidNotificationTest();
    public void CloudServer() => UtilityData.ERROR_404 = true;
    public void OrunServer() => UtilityData.ERROR_404 = false;
    public void TestAds() => UtilityClass.PlayIntertitialAd();
    public void TestAdsRewared() => RewardedAdManager.Instance?.ShowRewardedAdsCor();
    public void SaveScore() => Post(leaderboardId, 20000);
    public void SaveScore2() => Post(leaderboardId, 100000);

    /// <summary>Posts an invented time to the board of every level.</summary>
    public void Hack()
    {
        if (GamesService.LocalUser is null) Log.Info("NOT LOGGED IN");
        else foreach (string board in UtilityData.allLeaderBoard.Where(board => board != "")) Post(board, InventedTime());
    }

    /// <summary>The same for the hosted boards of one chapter, by its index, one after the other.</summary>
    public void HackChapter(int chapter)
    {
        var levels = Enumerable.Range(1, UtilityClass.GetTotalNoOfLevels(chapter)).Where(level => UtilityClass.IsHostedLeaderboardChapter(chapter, level));
        // The name of a board is the chapter's id with the level number put behind it. The queue
        // is filled here in full, before the first score goes out.
        var boards = new Queue<string>(levels.Select(level => Manager.GetLeaderboardID(chapter) + level));
        ProcessNextLeaderboard();

        void ProcessNextLeaderboard()
        {
            // Hands itself over as the callback, so the next board is taken when AddScore calls
            // back; an empty queue ends the chain.
            if (boards.TryDequeue(out var board)) Manager.AddScore(InventedTime(), board, ProcessNextLeaderboard);
        }
    }

    public void GetTime()
    {
        for (int level = 1; level < 100; level++)
            Log.Info($"Level : {level} {UtilityClass.SecondsToHoursFormat(UtilityClass.GetBestTimeCompletion(level))}");
    }

    /// <summary>
    /// At least 900 seconds and below 1200, times 1000: 900 becomes 900000.
    /// </summary>
    static int InventedTime() => Stage.Current.Chance.Next(15 * 60, 20 * 60) * 1000;

    static void Post(string board, int score)
    {
        if (GamesService.LocalUser is { } player) Log.Watch(GamesService.ReportScore(board, score, player.Id), "Posting a score");
    }
}
