using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Something to show in a <see cref="Picture"/>: a layer of a drawing, or a picture file.</summary>
public sealed class Image
{
    // What a graphics card takes at most, and what is worth the memory.
    const float MostPixels = 4096;

    // Pixels a unit of what stands in for the sharp ones for a moment: drawn in a tenth of the time. What is small needs nobody to stand in.
    const float Coarse = 0.25f, Small = 80 * 80;

    readonly DrawingLayer? layer;
    readonly SKRect frame;
    readonly Lock rendering = new();
    volatile ImagePixels? print, coarse;
    volatile bool wanted;

    /// <summary>A layer, whose pixels are made when they are first seen, and again when they are seen larger.</summary>
    /// <param name="frame">Its native size and place in its own units, y pointing down; light and shadow may reach beyond it.</param>
    internal Image(string name, DrawingLayer layer, SKRect frame)
    {
        (Name, this.layer, this.frame) = (name, layer, frame);
        Size = new Vec(frame.Width, frame.Height);
    }

    /// <summary>A finished picture.</summary>
    internal Image(string name, LayerPicture picture)
    {
        (Name, frame) = (name, picture.Box);
        Size = new Vec(frame.Width, frame.Height);
        print = new ImagePixels(picture, frame, 1);
    }

    /// <summary>Where it came from, for messages.</summary>
    public string Name { get; }

    /// <summary>The native size in canvas units.</summary>
    public Vec Size { get; }

    /// <summary>Nothing but light or shadow, which can't be touched.</summary>
    internal bool IsLight { get; init; }

    /// <summary>How large it is shown once everything has come to rest, if that is somewhat smaller than its native size.</summary>
    internal float Scale { get; set; } = 1;

    /// <summary>As <see cref="Images.AreUrgent"/>.</summary>
    internal bool IsUrgent { get; init; }

    internal bool IsSharp => print is not null;

    /// <summary>Whether it can be shown at once, if only coarse.</summary>
    internal bool IsReady => (print ?? coarse) is not null;

    /// <summary>When somebody last looked, in milliseconds.</summary>
    internal long SeenAt { get; private set; }

    /// <summary>How much memory can be won by <see cref="Forget"/>: nothing as long as a frame would have to wait for the pixels again.</summary>
    internal long Bytes => layer is null || IsUrgent && coarse is null ? 0 : print?.Bytes ?? 0;

    /// <summary>The sharpest pixels there are. If there are none, they are made now, for who is in a hurry coarse ones.</summary>
    internal ImagePixels Pixels(float resolution)
    {
        SeenAt = Environment.TickCount64;
        if (!IsReady && IsUrgent) MakeCoarse(resolution);
        return print ?? coarse ?? SharpPixels(resolution);
    }

    internal ImagePixels SharpPixels(float resolution)
    {
        if (print is { } ready) return ready;
        using var effort = Effort.Of("picture", this);
        lock (rendering) return print ?? (print = Render(resolution * Scale));
    }

    /// <summary>How opaque it is at a point, seen from the middle of its native size, y pointing down.</summary>
    internal unsafe float AlphaAt(Vec point, float resolution)
    {
        if (IsLight) return 0;
        var pixels = Pixels(resolution);
        if (pixels.Full is not { } full) return 0;
        int x = (int)MathF.Floor((point.X - pixels.Box.Left) / pixels.Box.Width * full.Width);
        int y = (int)MathF.Floor((point.Y - pixels.Box.Top) / pixels.Box.Height * full.Height);
        if (x < 0 || y < 0 || x >= full.Width || y >= full.Height) return 0;
        byte alpha;
        return full.ReadPixels(new SKImageInfo(1, 1, SKColorType.Alpha8), (nint)(&alpha), 1, x, y) ? alpha / 255f : 1;
    }

    /// <summary>Makes what can be shown until the sharp pixels are there. May be called on any thread.</summary>
    internal void MakeCoarse(float resolution)
    {
        if (coarse is not null || layer is null) return;
        if (layer.Bounds.Width * layer.Bounds.Height < Small) SharpPixels(resolution);
        else
        {
            using var effort = Effort.Of("coarse picture", this);
            coarse = Render(Coarse);
        }
    }

    /// <summary>Leaves the sharp pixels on disk, where they cost no memory. May be called on any thread.</summary>
    internal void Prepare(float resolution)
    {
        try
        {
            if (!IsSharp) layer?.Prepare(resolution * Scale);
        }
        catch (DrawingException)
        {
            // Told when it is seen.
        }
    }

    /// <summary>Whether its sharp pixels have to be drawn, and not only read.</summary>
    internal bool TakesLong(float resolution) => !IsSharp && layer?.IsPrepared(resolution * Scale) == false;

    /// <summary>Asks for the sharp pixels of what is shown coarse; says so once until they are there.</summary>
    internal bool Wish() => !wanted && (wanted = true);

    /// <summary>Makes the pixels anew if they were made for another resolution. May be called on any thread.</summary>
    /// <param name="scale">How small it is shown at present.</param>
    internal void Sharpen(float resolution, float scale = 1)
    {
        lock (rendering)
        {
            if (print is null || layer is not null && print.Resolution != resolution)
            {
                var made = Render(resolution);
                // While nobody waits for it.
                made.At(scale);
                print = made;
            }
        }
        wanted = false;
    }

    /// <summary>Gives back the memory of the pixels; they are made again when they are seen. Only for the thread that draws.</summary>
    internal void Forget()
    {
        ImagePixels? dropped;
        lock (rendering) (dropped, print) = (print, null);
        if (dropped is not null) Task.Run(dropped.Dispose); // The system takes its time to have large ones back.
    }

    /// <summary>Whether it should be sharpened for being shown this large; says so once until that has been done.</summary>
    internal bool IsTooCoarse(float resolution, out float better)
    {
        better = 0;
        if (wanted || layer is null || print is not { } ready || resolution < ready.Resolution * 1.25f) return false;
        float most = MostPixels / MathF.Max(1, MathF.Max(frame.Width, frame.Height));
        // In steps, so that something that grows slowly isn't made anew in every frame.
        better = ready.Resolution;
        while (better < resolution) better *= 1.5f;
        better = MathF.Min(better, most);
        return wanted = better > ready.Resolution * 1.1f;
    }

    ImagePixels Render(float resolution)
    {
        try
        {
            return new ImagePixels(layer!.Render(resolution), frame, resolution);
        }
        catch (Exception e)
        {
            Log.Error($"{Name} can't be shown: {e.Message}");
            return new ImagePixels(Placeholder.Of(frame), frame, resolution);
        }
    }

    /// <summary>The picture as a PNG file, a pixel for each unit.</summary>
    public byte[] ToPng()
    {
        using var png = SharpPixels(1).At(1)?.Encode(SKEncodedImageFormat.Png, 100);
        return png?.ToArray() ?? [];
    }

    public override string ToString() => Name;
}
