using System.Collections.Concurrent;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Makes the images of a run and keeps them as sharp as its window.</summary>
public sealed class Images
{
    const long MostPixelsOfFile = 64_000_000;

    readonly StageOptions options;
    readonly ConcurrentDictionary<string, WeakReference<Image>> loaded = new();
    readonly List<WeakReference<Image>> drawn = [];
    readonly Lock busy = new();
    float resolution = 1.5f;

    internal Images(StageOptions options)
    {
        this.options = options;
        Drawing.ContentFolder = options.ContentFolder;
        Drawing.CacheFolder = options.CacheFolder;
    }

    /// <summary>How many pixels a canvas unit takes at present; the old pixels serve until all have been made anew in the background.</summary>
    public float Resolution
    {
        get => resolution;
        internal set
        {
            if (resolution == value) return;
            resolution = value;
            if (Living() is not { Count: > 0 } images) return;
            if (options.Headless) Sharpen(images, value);
            else Task.Run(() => Sharpen(images, value));
        }
    }

    /// <summary>While the window changes its size nothing is worth being made sharper.</summary>
    internal bool Resizing { get; set; }

    /// <summary>One image for each layer of a drawing that has something to show. May be called on any thread.</summary>
    /// <param name="render">Whether the pixels are made now, and not when they are first seen or prepared.</param>
    public IReadOnlyDictionary<DrawingLayer, Image> Of(Drawing drawing, bool render = true)
    {
        var images = new ConcurrentDictionary<DrawingLayer, Image>();
        Parallel.ForEach(drawing.AllLayers, layer =>
        {
            if (Of(layer, drawing, render) is { } image) images[layer] = image;
        });
        return images;
    }

    /// <summary>A picture file (PNG, JPEG) or a piece of a drawing ("art/items.svg#lamp"), by its path in the content folder; loaded once.</summary>
    public Image Load(string path)
    {
        if (loaded.TryGetValue(path, out var known) && known.TryGetTarget(out var image)) return image;
        string file = Path.Combine(options.ContentFolder, path);
        image = file.Split('#') is [var drawing, var piece] ? Piece(drawing, piece) : FromFile(file);
        loaded[path] = new(image);
        return image;
    }

    /// <summary>A picture that came as the bytes of a PNG or JPEG file; a damaged one gives a visible placeholder and a line in the log.</summary>
    public Image Read(byte[] file, string name = "bytes")
    {
        try
        {
            using var data = SKData.CreateCopy(file);
            using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("not a picture");
            if ((long)codec.Info.Width * codec.Info.Height > MostPixelsOfFile) throw new InvalidDataException("too large");
            using var pixels = SKBitmap.Decode(codec, new SKImageInfo(codec.Info.Width, codec.Info.Height)) ?? throw new InvalidDataException("damaged");
            pixels.SetImmutable();
            var box = SKRect.Create(pixels.Width, pixels.Height);
            var picture = new LayerPicture(SKImage.FromBitmap(pixels), box);
            return new Image(name, box, _ => picture, scales: false);
        }
        catch (Exception e) when (e is InvalidDataException or ArgumentException)
        {
            return Missing(name, e.Message);
        }
    }

    /// <summary>Makes the pixels of all that is seen, on all cores.</summary>
    internal void MakeReady(ReadOnlySpan<Seen> seen)
    {
        var images = new HashSet<Image>();
        foreach (ref readonly var one in seen)
            if (one.Object.Get<Picture>()?.Image is { IsReady: false } image) images.Add(image);
        Parallel.ForEach(images, image => image.Pixels(resolution));
    }

    /// <summary>Makes pixels in the background of what may be seen soon, one after the other, as long as it is wanted.</summary>
    internal void Prepare(IReadOnlyList<Image> images, Func<bool> wanted)
    {
        if (options.Headless || images.Count == 0) return;
        Task.Run(() =>
        {
            foreach (var image in images)
                if (wanted()) image.Pixels(resolution);
        });
    }

    /// <summary>Makes an image sharper that is shown larger than it was made for.</summary>
    internal void Enlarge(Image image, float better)
    {
        if (options.Headless) image.Sharpen(better);
        else Task.Run(() => image.Sharpen(better));
    }

    Image? Of(DrawingLayer layer, Drawing drawing, bool render)
    {
        string name = $"{drawing.File}#{layer.Id}";
        try
        {
            // Without a window nobody may ever look: pixels are made when somebody does.
            var ready = options.Headless || !render ? null : layer.Render(resolution);
            if (layer.Bounds.IsEmpty) return null;
            return Keep(new Image(name, layer.Frame, layer.Render, scales: true, ready, resolution) { IsLight = layer.Body.IsEmpty });
        }
        catch (DrawingException e)
        {
            return Missing(name, e.Message);
        }
    }

    Image Piece(string file, string id)
    {
        try
        {
            var drawing = Drawing.LoadPiece(file, id);
            // Its box has the same border on all sides, which isn't part of its size.
            var frame = new SKRect(0, 0, drawing.Box.Right + drawing.Box.Left, drawing.Box.Bottom + drawing.Box.Top);
            return Keep(new Image($"{file}#{id}", frame, drawing.Layers[0].Render, scales: true));
        }
        catch (DrawingException e)
        {
            return Missing($"{file}#{id}", e.Message);
        }
    }

    Image FromFile(string file)
    {
        try
        {
            return Read(File.ReadAllBytes(file), file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return Missing(file, e.Message);
        }
    }

    static Image Missing(string name, string why)
    {
        Log.Error($"Picture {name} can't be shown: {why}");
        var frame = SKRect.Create(64, 64);
        return new Image(name, frame, _ => Placeholder.Of(frame), scales: false);
    }

    Image Keep(Image image)
    {
        lock (busy) drawn.Add(new(image));
        return image;
    }

    List<Image> Living()
    {
        lock (busy)
        {
            drawn.RemoveAll(i => !i.TryGetTarget(out _));
            return [.. drawn.Select(i => i.TryGetTarget(out var image) ? image : null).OfType<Image>().Where(i => i.IsReady)];
        }
    }

    void Sharpen(List<Image> images, float wanted)
    {
        Parallel.ForEach(images, (image, loop) =>
        {
            if (resolution != wanted) loop.Stop();
            else image.Sharpen(wanted);
        });
        LetGo();
    }

    /// <summary>Gives back the memory of pixels that nobody needs any more: the collector doesn't see them and wouldn't hurry.</summary>
    internal static void LetGo() => Task.Run(() =>
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    });
}
