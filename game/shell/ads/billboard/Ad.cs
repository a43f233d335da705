using Zeza.Engine;

namespace Orun_Plix;

public enum AdKind { Rewarded, Interstitial, Banner }

public enum BannerPosition { Top = 1, Bottom = 2 }

/// <summary>A poster that is loaded and waits to be shown.</summary>
/// <param name="folder">Holds the downloaded posters.</param>
/// <param name="offered">The posters that could stand in for this one.</param>
public sealed class Ad(Billboard billboard, AdKind kind, string folder, PosterOffer poster, PosterOffer[] offered)
{
    SceneObject? strip;

    public AdKind Kind => kind;
    public string Poster => poster.Name;
    public bool CanShow { get; private set; } = true;

    internal string Folder => folder;
    internal PosterOffer Offer => poster;
    internal PosterOffer[] Offered => offered;

    /// <summary>Fills the screen, once. It ends with the reward and then closes, or only closes.</summary>
    /// <returns>Why it failed to show; then nobody is called.</returns>
    public AdError? Show(Action? rewarded, Action closed)
    {
        if (!CanShow) return AdError.UsedUp;
        if (billboard.IsShowing) return AdError.Busy;
        CanShow = false;
        return billboard.Show(this, rewarded, closed);
    }

    /// <summary>Shows it as a strip at an edge of the screen, until it is taken down.</summary>
    public void Hang(BannerPosition position)
    {
        if (CanShow && strip == null) strip = billboard.Hang(this, position);
    }

    public void TakeDown() => strip.Alive()?.Destroy();

    public void Destroy()
    {
        CanShow = false;
        TakeDown();
    }
}
