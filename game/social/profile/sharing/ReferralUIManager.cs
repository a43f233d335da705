using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The page of invitations: shares the player's link, and pays for those who came by it.</summary>
public sealed class ReferralUIManager : LinkShare
{
    public required Button ClaimButton;
    public required SceneObject ReceiveCoinInstallPopUp, Offer;
    public required Label numberOfReferredPerson, RewardText;
    public required CollectEffect GoldCoinCollectEffect;

    /// <summary>They count new coins only once these have landed.</summary>
    public required WalletCounter goldCoinCount, silverCoinCount;

    static DataManager Manager => DataManager.Instance;

    protected override void OnEnabled()
    {
        ReferralManager.Instance?.OpenReferralPopUp.Add(EnablePopUpCheck);
        Manager.OnGoldCoinCollectEffect.Add(OnGoldCoinCollectEffect);
        ShowCounts();
        if (!ClaimButton.Object.Shown) ShowReward(false); // the coins were flying when the page closed
        EnablePopUpCheck();
    }

    protected override void OnDisabled()
    {
        ReferralManager.Instance?.OpenReferralPopUp.Remove(EnablePopUpCheck);
        Manager.Alive()?.OnGoldCoinCollectEffect.Remove(OnGoldCoinCollectEffect);
    }

    protected override (string, string) Compose() => (Explain(Invite()), "Share your high score");

    // Paid and crossed off in one frame, so that both reach the disk together.
    void EnablePopUpCheck()
    {
        if (!ReferralManager.OpenIntsallPopUp) return;
        int coins = UtilityData.REFERRAL_GIVE_COINS;
        UtilityClass.AnalyticsClaimReward();
        ReferralManager.OpenIntsallPopUp = false;
        Manager.AddGoldCoinCount(coins, 0);
        UtilityClass.AnalyticsReferredCount(++Manager.gameData.referredCount);
        Manager.SaveGameData();
        NumberOfRReferrals(coins);
        ShowReward(true);
        PageSounds.Play("reward");
        AchievementManager.Instance?.CommonAchievements_51();
    }

    public void NumberOfRReferrals(int coins) =>
        (numberOfReferredPerson.Text, RewardText.Text) = ($"{coins / ReferralManager.giveCoin}", $"+{coins}");

    public void SetValue() => NumberOfRReferrals(500);

    /// <summary>The coins are the player's already: this only lets them fly.</summary>
    public void ClaimPopUp()
    {
        ClaimButton.Object.Hide();
        Manager.InvokeOnGoldCoinCollect(UtilityData.REFERRAL_GIVE_COINS);
    }

    public void OnGoldCoinCollectEffect(int coins) => GoldCoinCollectEffect.ScaleAndMove(InvokeUIUpdate, coins);

    /// <summary>The coins have landed.</summary>
    public void InvokeUIUpdate()
    {
        Manager.InvokeUIUpdate();
        if (this == null) return;
        ShowCounts();
        ShowReward(false);
    }

    void ShowCounts()
    {
        goldCoinCount.Refresh();
        silverCoinCount.Refresh();
    }

    void ShowReward(bool shown) => (ReceiveCoinInstallPopUp.Shown, ClaimButton.Object.Shown, Offer.Shown) = (shown, shown, !shown);
}
