using SkiaSharp;

namespace Zeza.Engine;

/// <summary>How a component looks by itself, once the library has drawn it again and again though nothing about it has changed: a text under which snow falls.</summary>
internal sealed class Cutout
{
    // In parts of the picture that the library has drawn of it; and in pixels.
    const int WorthAfter = 20, Largest = 512 * 256;

    Stroke shown;
    Stamp? stamp;
    int drawn;

    /// <summary>Its pixels, if they look as a stroke does.</summary>
    public Stamp? Of(in Stroke stroke) => stamp is not null && shown.LooksLike(stroke) ? stamp : null;

    /// <summary>Takes note that the library has drawn the stroke; says whether that should end.</summary>
    public bool IsDue(in Stroke stroke)
    {
        if (!shown.LooksLike(stroke)) (shown, stamp, drawn) = (stroke, null, 0);
        return ++drawn == WorthAfter && stroke.Pixels.Width * stroke.Pixels.Height <= Largest;
    }

    /// <summary>Keeps a draft of the stroke.</summary>
    public void Take(SKRectI place, Draft draft)
    {
        using var memory = new SKBitmap(new SKImageInfo(place.Width, place.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        memory.Erase(SKColors.Transparent);
        using (var ground = new Ground(memory.Info, memory.GetPixels(), memory.RowBytes)) draft.DrawOn(ground.At(place.Left, place.Top));
        memory.SetImmutable(); // Or the image would copy it.
        var image = SKImage.FromBitmap(memory);
        using var pixels = image.PeekPixels();
        if (PixelBlock.Of(pixels) is { } block) stamp = Stamp.At(place, image, block);
    }
}
