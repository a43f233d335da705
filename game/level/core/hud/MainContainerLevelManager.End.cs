namespace Zeza_Common;

// The four ways out of a level.
public partial class MainContainerLevelManager
{
    const int Completed = 0, Skipped = 1;

    string Folder => BaseLevelManager.GetFolderName();
    string Level => BaseLevelManager.CurrentLevelName;

    public void OnLevelCompleted() => EndLevel(Completed);

    /// <summary>A skipped level keeps what silver was found in it.</summary>
    public void OnLevelSkip() => EndLevel(Skipped);

    void EndLevel(int how)
    {
        if (LevelRun.Current is null) return; // It ends once, whoever else says so.
        int seconds = (int)BaseLevelManager.TimerManager.Timer;
        SaveManager.ResetLevelData(Folder, Level);
        if (how == Completed) SaveManager.ResetLevelSilverManagerData(Folder, Level);
        LevelRun.Close();
        GameManager.LoadCongratulationsPage(how, seconds);
    }

    /// <summary>The player begins the level anew; the scene is loaded again after this.</summary>
    public void OnLevelReset()
    {
        BaseLevelManager.TimerManager.StopTimer(true);
        SaveManager.ResetLevelData(Folder, Level);
        LevelRun.Close();
    }

    public void OnHome()
    {
        BaseLevelManager.Save();
        BaseLevelManager.TimerManager.UpdateTimerData();
    }
}
