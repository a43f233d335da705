/*
 * Prepares the start in OnStarted, from the version label to the saved session count;
 * LoadMainScene waits until it is called to leave for the menu.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Opens the game: brings the player's language and counts the start.</summary>
public sealed class PlixAnimation : ListeningComponent
{
    const float Dim = 0.5f;

    public Label? versionText;

    protected override void OnStarted()
    {
        UpdateUi();
        SetPromotion();
        LanguagePage.Speak(Game.currentLanguage);
        BrightnessCheck();
        Game.PlayerSessionCount++;
        // Needed besides the save in SetPromotion, which comes before the session count rises and
        // is skipped when the promotion indexes are equal.
        Manager.SaveGameData();
    }

    public void UpdateUi()
    {
        versionText.Alive()?.Text = $"{UtilityClass.GetBundleVersionCode()}";
    }

    public void SetPromotion()
    {
        if (Game.newPromotionScenarioCompleted == UtilityData.NewlastPromotionIndex) return;
        Game.afterfirstdayScenarioAppOpenClose++;
        Manager.SaveGameData();
    }

    /// <summary>
    /// A brightness of exactly 0.5 still counts as dim.
    /// </summary>
    public void BrightnessCheck() => UtilityData.brightnessCheck = Stage.Device.Brightness <= Dim;

    public void LoadMainScene() => Stage.Scenes.Load(UtilityData.newMainMenuSceneName);
}
