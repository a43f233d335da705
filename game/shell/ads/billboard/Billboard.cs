using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Loads and shows the office's own posters, which stand where other games have ads. It knows nothing of rewards or pages.</summary>
public sealed class Billboard : Lasting<Billboard>
{
    public bool IsShowing => false;

    /// <summary>How many posters have filled the screen in this run.</summary>
    public int ShownCount { get; private set; }

    /// <summary>Later, on the main thread, comes an ad or an error.</summary>
    public void Load(AdKind kind, string adUnitId, Action<Ad> loaded, Action<AdError> failed) => Stage.Post(() => failed(AdError.NoFill));

    internal AdError? Show(Ad ad, Action? rewarded, Action closed) => AdError.NoFill;
    internal SceneObject? Hang(Ad ad, BannerPosition position) => null;
}
