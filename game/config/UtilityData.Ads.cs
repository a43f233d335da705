namespace UTF;

// Which ads the game shows, and the accounts they are paid to.
public static partial class UtilityData
{
    public static bool CanShowAds => true;
    public static bool CanShowRewardedAds => true;
    public static bool STOP_INTERTITIAL_ADS => false;
    public static bool DisableGoogleAds => false;
    public static bool DisableSecondNetworkAds => true;
    public static bool DisableIronsourceAds => true;
    public static bool DisableHuaweiAds => true;
    public static bool NeedBannerAds => false;
}
