using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>Finished pictures of one drawing on disk.</summary>
internal sealed class PictureCache(Func<string> fingerprint)
{
    public bool TryLoad(int layer, float pixelsPerUnit, out Extent extent, out LayerPicture? picture)
    {
        (extent, picture) = (default, null);
        _ = fingerprint;
        return false;
    }

    public void Save(int layer, float pixelsPerUnit, Extent extent, LayerPicture? picture) { }
}
