namespace Zeza_Common;

// For those who make levels; scenes bind them to buttons of their own.
public partial class BaseLevelManager
{
    /// <summary>Ends the level as if it had been played to its end.</summary>
    public void Debug_CompleteLevel() => OnLevelCompleted.Raise();

    public void Debug_OpenNextBG() => ChangeToBG(CurrentBGIndex + 1, false);
    public void Debug_ResetCurrentLevelData() => SaveManager.ResetLevelData(GetFolderName(), CurrentLevelName);

    public void Editor_SetClassReference() => SetClassReferences();

    // The stage always draws as many pictures a second as the screen shows, texts come with their level, and achievements come from what is reached.
    public void Debug_SetGameFrameRate() { }
    public void LoadTextAsset() { }
    public void UnlockAchievementById(int id) { }

    /// <summary>Shows the texts in another language, as their files are now.</summary>
    public void Debug_LocalizeText()
    {
        LocalizationManager.Load((int)LocalizationLanguage + 1);
        LocalizationManager.MergeTextsBeside(Object.Scene);
        LocalizationManager.Language = LocalizationLanguage.ToString();
    }
}
