using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Tells why a poster, or anything else that needs the network, doesn't come; one for all pages of a scene.</summary>
public sealed class NetworkNotices : ListeningComponent
{
    public required SceneObject NoInternetPopDownObj, SlowInternetPopUpObj, NoAdsAvailablePopUp;

    protected override void OnShown()
    {
        Listen(Manager.NoInternetPopUp, () => Show(NoInternetPopDownObj));
        Listen(Manager.InternetSlowPopUp, () => Show(SlowInternetPopUpObj));
        Listen(Manager.NoAdsAvailable, () => Show(NoAdsAvailablePopUp));
    }

    void Show(SceneObject notice)
    {
        foreach (var other in new[] { NoInternetPopDownObj, SlowInternetPopUpObj, NoAdsAvailablePopUp }) other.Shown = other == notice;
    }
}
