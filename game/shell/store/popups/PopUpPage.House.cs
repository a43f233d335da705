using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The house's own pages, the player's account and his saved games.
public sealed partial class PopUpPage
{
    public void RateUs()
    {
        Game.rateUs = 1;
        Close();
        Links.Open(UtilityData.rateUsUrl);
    }

    public void InAppReviewConfirmYes()
    {
        Game.HasAgreedToReview = true;
        Manager.SaveGameData();
        Close();
        InAppReviewManager.Instance?.RequestReview();
    }

    public void Upgrade() => Links.Open(UtilityData.rateUsUrl);

    public void MoreGamesYes()
    {
        Close();
        Links.Open(UtilityData.moreGamesUrl);
        UtilityClass.AnalyticsMoreGames();
    }

    public void PromotionGameYes() => CloseAndRaise(Manager.OpenPromotionGames);

    public void FaceBookLink() => Links.Open(UtilityData.FaceBookLinkText);
    public void WhatsAppLink() => Links.Open(UtilityData.WhatsAppLinkText);
    public void TwitterLink() => Links.Open(UtilityData.TwitterLinkText);
    public void InstaGramLink() => Links.Open(UtilityData.InstagramLinkText);

    /// <summary>The player wants to sign in, for what he has asked for. The question stays until he has.</summary>
    public SceneEvent OnSignIn = new();

    public void SignIn() => OnSignIn.Raise();

    /// <summary>The player wants to invite a friend; the scene says which page does that.</summary>
    public SceneEvent OnInvite = new();

    public void Invite() => CloseAndRaise(OnInvite);

    public void ConfirmationLoadingCloudYes()
    {
        CloseAndRaise(Manager.showConfirmationLoadingCloud);
        Manager.InvokeUIUpdate();
    }

    public void ConfirmationLoadingDeviceYes() => CloseAndRaise(Manager.showConfirmationLoadingDevice);
}
