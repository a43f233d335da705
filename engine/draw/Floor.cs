using SkiaSharp;

namespace Zeza.Engine;

/// <summary>What some strokes look like in a cell of the picture, as ready pixels.</summary>
internal sealed class Floor
{
    readonly SKBitmap memory;
    readonly Ground ground;
    SKImage? image;

    public readonly List<Stroke> Held = [];

    /// <summary>Whether nothing lies below what it holds; otherwise its first stroke hides that.</summary>
    public bool IsLowest;

    /// <summary>Whether something has come over it that will go again, as a page does.</summary>
    public bool IsKept;

    /// <summary>Since which picture what it holds isn't there any more, if it isn't.</summary>
    public int? GoneSince;

    public Floor(SKSizeI size)
    {
        memory = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        memory.Erase(SKColors.Black); // Only what has been written to is really there.
        ground = new Ground(memory.Info, memory.GetPixels(), memory.RowBytes);
    }

    /// <summary>Its pixels where they belong; none before it is drawn.</summary>
    public Stamp? Pixels { get; private set; }

    public void Empty()
    {
        image?.Dispose();
        (image, Pixels, IsKept, GoneSince) = (null, null, false, null);
        Held.Clear();
    }

    /// <summary>Draws what is seen in a place.</summary>
    public void Draw(SKRectI place, Action<Ground> draw)
    {
        draw(ground.At(place.Left, place.Top));
        image = SKImage.FromPixels(memory.Info, memory.GetPixels(), memory.RowBytes);
        Pixels = Stamp.At(place, image, ground.Pixels);
    }
}
