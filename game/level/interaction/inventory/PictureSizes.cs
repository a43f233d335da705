using Zeza.Engine;

namespace Zeza_Common;

static class PictureSizes
{
    /// <summary>Makes a picture as large as fits into a square, in its own proportions.</summary>
    public static void FitInto(this Picture picture, float side)
    {
        var size = picture.Image?.Size ?? Vec.One;
        picture.Object.Size = size * (side / MathF.Max(size.X, size.Y));
    }
}
