using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Whether the player has said if posters may come unasked.</summary>
public enum ConsentStatus { Required = 2, Obtained = 3 }

/// <summary>Asks the player whether posters may come unasked, and keeps the networks to his answer.</summary>
public sealed class GDPRScript : Lasting<GDPRScript>
{
    Furniture? _consentForm;
    Action? awaited;

    public static ConsentStatus Status => UtilityData.UnaskedPosters is null ? ConsentStatus.Required : ConsentStatus.Obtained;

    protected override void OnStarted() => InitializeAds();

    /// <summary>Opens the one form that there is.</summary>
    public void ShowForm() => (_consentForm ??= Stage.Content.Template("Shell/Consent").Copy<Furniture>(Object)).Open();

    /// <summary>Lets a poster come that the player has asked for; the first one only after the form has told him what posters are.</summary>
    public static void Introduce(Action poster)
    {
        if (Status == ConsentStatus.Obtained || Instance is not { } consent)
        {
            poster();
            return;
        }
        consent.awaited = poster;
        consent.ShowForm();
    }

    /// <summary>Keeps the answer of the form, or of the switch on the settings page.</summary>
    public void Answer(bool showUnasked)
    {
        UtilityData.UnaskedPosters = showUnasked;
        _consentForm?.Close();
        var data = DataManager.Instance;
        data.gameData.isConsentFormShown = true;
        data.SaveGameData();
        if (showUnasked) InitializeAds();
        else BannerAdsManager.Instance?.DestroyBannerAd();
        data.consentCheck.Raise();
        var poster = awaited;
        awaited = null;
        poster?.Invoke();
    }

    /// <summary>Leaves the form by Escape: whoever had asked for a poster gets none, and is asked again next time. A form that came by itself takes it as a no, unless there is an answer already.</summary>
    public void GoBack()
    {
        if (awaited is null && Status == ConsentStatus.Required)
        {
            Answer(false);
            return;
        }
        awaited = null;
        _consentForm?.Close();
    }

    /// <summary>Loads the first of the ads that come unasked, if they may.</summary>
    public void InitializeAds()
    {
        if (!UtilityData.CanShowAds) return;
        InterstitialAdManager.Instance?.LoadIntertialAdsCor();
        IntertitialAdsSecondNetwork.Instance?.LoadInterstitialAd();
        IronSourceInterstitialAdsManagerOld.Instance?.LoadInterstitialAds();
    }
}
