using Zeza.Engine;

namespace Zeza_Common;

static class PictureSizes
{
    /// <summary>Makes a picture as large as fits into a square, in its own proportions.</summary>
    public static void FitInto(this Picture picture, float side)
    {
        if (picture.Image is { } image) picture.Object.Size = image.Size * (side / MathF.Max(image.Size.X, image.Size.Y));
    }
}
