using SkiaSharp;

namespace Zeza.Engine;

/// <summary>The pixels of an image at one resolution, with smaller copies for when it is shown small.</summary>
internal sealed class ImagePixels : IDisposable
{
    const int MostHalvings = 6;

    // Each half as large as the one before.
    readonly SKImage?[] copies = new SKImage?[MostHalvings + 1];
    LayerPicture? halo;
    int haloWanted;

    public ImagePixels(LayerPicture? made, SKRect frame, float resolution)
    {
        Resolution = resolution;
        if (made is null) return;
        copies[0] = made.Image;
        Box = made.Box;
        Box.Offset(-frame.MidX, -frame.MidY);
        Solidity = new Solidity(made.Image);
    }

    public float Resolution { get; }

    /// <summary>What the pixels cover, seen from the middle of the image's native size.</summary>
    public readonly SKRect Box;

    /// <summary>How much memory all copies take.</summary>
    public long Bytes
    {
        get
        {
            long bytes = 0;
            foreach (var copy in copies)
                if (copy is not null) bytes += 4L * copy.Width * copy.Height;
            return bytes;
        }
    }

    public SKImage? Full => copies[0];

    public Solidity? Solidity { get; }

    /// <summary>Its glowing outline, for whoever has to be seen.</summary>
    public LayerPicture? Halo => halo ??= Engine.Halo.Of(this);

    public bool HasHalo => halo is not null;

    /// <summary>Begins to make the halo, which may take longer than a frame.</summary>
    public void WantHalo()
    {
        if (Interlocked.Exchange(ref haloWanted, 1) == 0) Task.Run(() => Halo);
    }

    /// <summary>The copy that suits a size: so many pixels of the screen to one of the full picture.</summary>
    public SKImage? At(float scale)
    {
        var copy = Full;
        for (int halvings = 1; scale <= 0.5f && halvings <= MostHalvings && copy is { Width: > 1, Height: > 1 }; scale *= 2) copy = copies[halvings++] ??= Half(copy);
        return copy;
    }

    public void Dispose()
    {
        if (haloWanted == 1 && !HasHalo) return; // It is being made from these pixels; they are left to the collector.
        foreach (var copy in copies) copy?.Dispose();
        halo?.Dispose();
    }

    static SKImage Half(SKImage image)
    {
        using var effort = Effort.Of("smaller copy");
        using var surface = SKSurface.Create(new SKImageInfo((image.Width + 1) / 2, (image.Height + 1) / 2, image.ColorType));
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.DrawImage(image, SKRect.Create(image.Width / 2f, image.Height / 2f), new SKSamplingOptions(SKFilterMode.Linear));
        return surface.Snapshot();
    }
}
