using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Leads on from the splash: a new player to the house rules and the languages, everybody else to the main menu.</summary>
/// <remarks>The rules are read in the language of his system. If the game doesn't speak that, he picks one first.</remarks>
public sealed class AnimationManager : ListeningComponent
{
    public required PlixAnimation plixAnimation;
    public required LanguagePage languagePanel;
    public required SceneObject PrivacyPolicyPanel;

    /// <summary>The splash; it stays until the menu is there.</summary>
    public required Animator titlePageAnimation;

    bool over;

    bool LanguageComesFirst => LanguageTags.Spoken(Stage.Device.Language) is null;

    /// <summary>The splash has run to its end, or the player has ended it.</summary>
    public void EndSplash()
    {
        if (over) return;
        over = true;
        titlePageAnimation.Play("rests");
        if (Game.startLanguage != 0) CheckForLanguageOrMain();
        else if (LanguageComesFirst) languagePanel.Object.Show();
        else PrivacyPolicyPanel.Show();
    }

    /// <summary>The player has picked his language.</summary>
    public void Continue()
    {
        if (Game.startLanguage != 0)
        {
            languagePanel.FirstContinue();
            return;
        }
        languagePanel.Continue();
        PrivacyPolicyPanel.Show();
    }

    public void AcceptFunc()
    {
        if (!PrivacyPolicyPanel.Shown) return;
        PrivacyPolicyPanel.Hide();
        Game.PrivacyPolicyAccepted = true;
        if (LanguageComesFirst) Game.startLanguage = 1;
        CheckForLanguageOrMain();
        Manager.SaveGameData();
    }

    public void CheckForLanguageOrMain()
    {
        if (Game.startLanguage != 0)
        {
            plixAnimation.LoadMainScene();
            return;
        }
        Game.startLanguage = 1;
        Manager.SaveGameData();
        languagePanel.Object.Show();
    }

    public void OpenUrl() => Links.Open(UtilityData.privacyPolicy);
    public void TermsAndConditions() => Links.Open(UtilityData.termsAndConditions);
}
