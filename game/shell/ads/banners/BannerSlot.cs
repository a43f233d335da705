using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Loads, shows and hides one banner. Banners come unasked, so none is seen by a player who wants none.</summary>
sealed class BannerSlot(string adUnitId)
{
    Ad? held;
    BannerPosition position;
    int loads;

    /// <summary>Called for each banner that has come.</summary>
    public Action? Loaded { get; set; }

    /// <summary>The name of the poster that it holds, or none.</summary>
    public string? Poster => held?.Poster;

    public void Load(BannerPosition at)
    {
        Destroy();
        if (UtilityData.STOP_INTERTITIAL_ADS) return;
        var load = loads;
        Billboard.Instance?.Load(AdKind.Banner, adUnitId, Hold, error => Log.Warn($"There is no banner. {error}"));

        void Hold(Ad ad)
        {
            if (load != loads) return; // given up meanwhile
            (held, position) = (ad, at);
            Loaded?.Invoke();
        }
    }

    public void Show()
    {
        if (!UtilityData.STOP_INTERTITIAL_ADS) held?.Hang(position);
    }

    public void Hide() => held?.TakeDown();

    public void Destroy()
    {
        loads++;
        held?.Destroy();
        held = null;
    }
}
