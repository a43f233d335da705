using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Whether the player has said if posters may come unasked.</summary>
public enum ConsentStatus { Required = 2, Obtained = 3 }

/// <summary>Asks the player whether posters may come unasked, and keeps the networks to his answer.</summary>
public sealed class GDPRScript : Lasting<GDPRScript>
{
    Furniture? _consentForm;

    public static ConsentStatus Status => UtilityData.UnaskedPosters is null ? ConsentStatus.Required : ConsentStatus.Obtained;

    // A new player chooses his language first, or he couldn't read the question: the menu asks him.
    protected override void OnStarted()
    {
        if (DataManager.Instance.gameData.startLanguage != 0) LoadConsentForm();
    }

    /// <summary>Asks whoever hasn't answered yet.</summary>
    public void LoadConsentForm()
    {
        var data = DataManager.Instance;
        data.gameData.isConsentFormShown = true;
        data.SaveGameData();
        if (Status == ConsentStatus.Required) ShowForm();
    }

    /// <summary>Opens the one form that there is.</summary>
    public void ShowForm() => (_consentForm ??= Stage.Content.Template("Shell/Consent").Copy<Furniture>(Object)).Open();

    /// <summary>Keeps the answer of the form.</summary>
    public void Answer(bool showUnasked)
    {
        UtilityData.UnaskedPosters = showUnasked;
        _consentForm?.Close();
        if (!showUnasked) BannerAdsManager.Instance?.DestroyBannerAd();
        DataManager.Instance.consentCheck.Raise();
    }

    /// <summary>Leaves the form as it was answered before; without an answer it stays.</summary>
    public void GoBack()
    {
        if (Status == ConsentStatus.Obtained) _consentForm?.Close();
    }
}
