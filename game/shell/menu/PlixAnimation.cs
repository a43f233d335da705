using System.Collections;
using System.Globalization;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Opens the game: brings the player's language, and goes on to the first level.</summary>
[NotForDownloads]
public sealed class PlixAnimation : Component
{
    protected override void OnStarted()
    {
        var data = DataManager.Instance;
        StartRoutine(data.LoadLocalizationFromResources(Math.Max(1, data.gameData.currentLanguage).ToString(CultureInfo.InvariantCulture)));
        LocalizationManager.Language = data.gameData.currentLang;
        data.gameData.PlayerSessionCount++;
        data.SaveGameData();
        StartRoutine(GoOn());
    }

    IEnumerator GoOn()
    {
        yield return Wait.EndOfFrame; // the data manager waited for it first: the player's records are ready
        LoadMainScene();
    }

    public void LoadMainScene()
    {
        var level = UtilityData.offlineLevels[0];
        DataManager.Instance.EnterLevel(level);
        Stage.Scenes.Load(UtilityClass.GetCurrentSceneName(level));
    }
}
