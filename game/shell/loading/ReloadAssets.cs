using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Throws the download of the current level away and brings it anew, also for the level that ships with the game.</summary>
public sealed class ReloadAssets : Component
{
    public required LoadingPage loadingPage;

    static int Level => DataManager.Instance.gameData.CurrentLevel;

    protected override void OnStarted()
    {
        LoadingPage.DeleteFiles(Level);
        After(1, LoadAgain);
    }

    public void LoadAgain()
    {
        loadingPage.LevelNumber = Level;
        loadingPage.showLoadingPage(UtilityData.LOADLEVELONLINEID);
    }
}
