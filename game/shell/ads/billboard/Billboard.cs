using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Loads and shows the office's own posters, which stand where other games have ads. It knows nothing of rewards or pages.</summary>
public sealed partial class Billboard : Lasting<Billboard>
{
    const string Frame = "Shell/Poster", Strip = "Shell/PosterStrip";

    Ad? onScreen;
    string lastShown = "";

    public bool IsShowing => onScreen is not null;

    /// <summary>How many posters have filled the screen in this run.</summary>
    public int ShownCount { get; private set; }

    internal bool HasFocus { get; private set; } = true;

    protected override void OnFocus(bool focused) => HasFocus = focused;

    internal AdError? Show(Ad ad, Action? rewarded, Action closed)
    {
        // Slots load long before they show: two of them can hold the same poster, and the player may have begun what it shows.
        var name = ad.Poster == lastShown || IsPlayed(ad.Offer) ? Next(ad.Offered).Name : ad.Poster;
        var frame = Stage.Content.Template(Frame).Copy<PosterFrame>(Object);
        try
        {
            frame.Begin(Stage.Content.Template(PathOf(ad.Folder, name)), ad.Kind == AdKind.Rewarded, Ended);
        }
        catch (Exception e) when (IsSpoiled(e))
        {
            frame.Object.Destroy();
            download = null;
            return AdError.Spoiled(e.Message);
        }
        onScreen = ad;
        lastShown = name;
        Stage.Time.Held = true;
        ShownCount++;
        return null;

        void Ended(bool earned)
        {
            (onScreen, Stage.Time.Held) = (null, false);
            try
            {
                if (earned) rewarded?.Invoke();
            }
            finally
            {
                closed();
            }
        }
    }

    internal SceneObject Hang(Ad ad, BannerPosition position)
    {
        var strip = Stage.Content.Template(Strip).Copy<PosterStrip>(Object);
        strip.Begin(Stage.Content.Template(PathOf(ad.Folder, ad.Poster)), position);
        return strip.Object;
    }
}
