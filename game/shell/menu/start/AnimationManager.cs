using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Leads on from the splash: a new player to the house rules and the languages, everybody else to the main menu.</summary>
public sealed class AnimationManager : ListeningComponent
{
    public required PlixAnimation plixAnimation;
    public required LanguagePage languagePanel;
    public required SceneObject PrivacyPolicyPanel;

    /// <summary>The splash; it stays until the menu is there.</summary>
    public required Animator titlePageAnimation;

    bool over;

    protected override void OnShown() => Listen(Manager.consentCheck, EndSplash);

    /// <summary>The splash has run to its end, or the player has ended it. It stays while he is asked about posters.</summary>
    public void EndSplash()
    {
        bool isNew = Game.startLanguage == 0;
        if (over || !isNew && GDPRScript.Status == ConsentStatus.Required) return;
        over = true;
        titlePageAnimation.Play("rests");
        if (isNew) PrivacyPolicyPanel.Show();
        else CheckForLanguageOrMain();
    }

    public void AcceptFunc()
    {
        if (!PrivacyPolicyPanel.Shown) return;
        PrivacyPolicyPanel.Hide();
        Game.PrivacyPolicyAccepted = true;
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
