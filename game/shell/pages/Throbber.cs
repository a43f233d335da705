using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Turns for a moment while a poster is on its way, or until it has come or failed.</summary>
public sealed class Throbber : ListeningComponent
{
    public float Seconds = 3;
    public SceneObject? Reel;

    double until;

    public void Show()
    {
        until = Stage.Time.RealNow + Seconds;
        Object.Show();
    }

    protected override void OnShown()
    {
        SceneEvent[] ends =
        [
            Manager.RewardedIntertitialAdsClosed, Manager.enableAdsBtn, Manager.enableAdsKeysBtn,
            Manager.NoAdsAvailable, Manager.NoInternetPopUp, Manager.InternetSlowPopUp,
        ];
        foreach (var end in ends) Listen(end, Object.Hide);
    }

    protected override void OnFrame()
    {
        Reel?.Turn -= 300 * Stage.Time.RealDelta;
        if (Stage.Time.RealNow >= until) Object.Hide();
    }
}
