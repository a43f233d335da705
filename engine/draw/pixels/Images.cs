using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Makes the images of a run, keeps them as sharp as its window, and forgets the pixels of what isn't seen any more.</summary>
public sealed class Images
{
    const long MostPixelsOfFile = 64_000_000;

    // So many times the memory of a full screen are kept; a room with a close-up takes two thirds of that.
    const float MostScreens = 12;
    const long SeenJustNow = 3000;

    // What opens grows from so small a size.
    const float Seed = 0.1f;

    readonly StageOptions options;
    readonly Dictionary<string, WeakReference<Image>> loaded = [];
    readonly List<WeakReference<Image>> drawn = [];
    readonly Lock busy = new();
    float resolution = 1.5f;
    int rounds; // of preparing, of which only the last one goes on

    internal Images(StageOptions options)
    {
        this.options = options;
        Drawing.ContentFolder = options.ContentFolder;
        Drawing.CacheFolder = options.CacheFolder;
        SKGraphics.Init(); // Only then does it use what this processor does best.
        NativeMemory.ReturnEarly();
    }

    /// <summary>Somebody looks on: what isn't ready may be coarse for a moment, so that no frame waits for it.</summary>
    internal bool AreUrgent => !options.Headless;

    /// <summary>How many pixels a canvas unit takes at present; the old pixels serve until all have been made anew in the background.</summary>
    public float Resolution
    {
        get => resolution;
        internal set
        {
            if (resolution == value) return;
            resolution = value;
            var images = Living().FindAll(i => i.IsSharp);
            if (images.Count == 0) return;
            if (options.Headless) Sharpen(images, value);
            else Log.Watch(Task.Run(() => Sharpen(images, value)), "Pictures for another window size");
        }
    }

    /// <summary>While the window changes its size nothing is worth being made sharper.</summary>
    internal bool Resizing { get; set; }

    /// <summary>One image for each layer of a drawing that has something to show. May be called on any thread.</summary>
    /// <exception cref="DrawingException">Something in it can't be drawn.</exception>
    public IReadOnlyDictionary<DrawingLayer, Image> Of(Drawing drawing) => drawing.AllLayers.Where(layer => !layer.Bounds.IsEmpty)
        .ToDictionary(layer => layer, layer => Keep(new Image($"{drawing.File}#{layer.Id}", layer, layer.Frame) { IsLight = layer.Body.IsEmpty, IsUrgent = AreUrgent }));

    /// <summary>A picture file (PNG, JPEG) or a piece of a drawing ("art/items.svg#lamp"), by its path in the content folder; the same object for everybody who asks.</summary>
    public Image Load(string path)
    {
        lock (loaded)
        {
            if (loaded.TryGetValue(path, out var known) && known.TryGetTarget(out var image)) return image;
            string file = Path.Combine(options.ContentFolder, path);
            // Folders may have such a sign, too.
            image = Path.GetFileName(path).Split('#') is [_, var piece] ? Piece(file[..^(piece.Length + 1)], piece) : FromFile(file);
            loaded[path] = new(image);
            return image;
        }
    }

    /// <summary>A picture that came as the bytes of a PNG or JPEG file; a damaged one gives a visible placeholder and a line in the log.</summary>
    public Image Read(byte[] file, string name = "bytes") => TryRead(file, name, out string fault) ?? Missing(name, fault);

    /// <summary>The same, but a damaged one gives none, and the reason.</summary>
    public Image? TryRead(byte[] file, string name, out string fault)
    {
        fault = "";
        try
        {
            using var data = SKData.CreateCopy(file);
            using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("not a picture");
            if ((long)codec.Info.Width * codec.Info.Height > MostPixelsOfFile) throw new InvalidDataException("too large");
            using var pixels = SKBitmap.Decode(codec, new SKImageInfo(codec.Info.Width, codec.Info.Height)) ?? throw new InvalidDataException("damaged");
            pixels.SetImmutable();
            return new Image(name, new LayerPicture(SKImage.FromBitmap(pixels), SKRect.Create(pixels.Width, pixels.Height)));
        }
        catch (Exception e) when (e is InvalidDataException or ArgumentException)
        {
            fault = e.Message;
            return null;
        }
    }

    /// <summary>Sees to it that all can be shown that is seen, on all cores. What is coarse is made sharp in the background.</summary>
    /// <param name="sharp">Nothing may be coarse: the picture will be kept.</param>
    internal void MakeReady(ReadOnlySpan<Seen> seen, bool sharp)
    {
        HashSet<Image>? missing = null;
        bool areCoarse = false;
        foreach (ref readonly var one in seen)
        {
            if (one.Alpha <= 0 || ImageOf(one.Object) is not { IsSharp: false } image) continue;
            if (sharp || !image.IsReady) (missing ??= []).Add(image);
            else areCoarse = true;
        }
        // The largest first, so that the cores finish together.
        if (missing is not null) MakeReady([.. missing.OrderByDescending(image => image.Size.X * image.Size.Y)], sharp);
        if (!areCoarse) return;
        // Only now: it would take the cores from what can't wait.
        foreach (ref readonly var one in seen)
            if (one.Alpha > 0 && ImageOf(one.Object) is { IsSharp: false } image && image.Wish())
                SharpenSoon(image, MathF.Sqrt(MathF.Abs(one.ToScreen.GetDeterminant())) * one.Object.Size.X / image.Size.X);
    }

    static Image? ImageOf(SceneObject thing) => thing.Get<Picture>()?.Image ?? thing.Get<Particles>()?.Image;

    void MakeReady(Image[] images, bool sharp) => Crew.Do(images.Length, number =>
    {
        if (sharp) images[number].SharpPixels(resolution);
        else images[number].MakeCoarse(resolution);
    });

    void SharpenSoon(Image image, float scale) => Backstage.Soon(() => image.Sharpen(resolution * image.Scale, scale));

    /// <summary>Makes the pixels of all pictures in the background that will be seen when an object is shown.</summary>
    public Task MakeReady(SceneObject root)
    {
        var images = new HashSet<Image>();
        if (!options.Headless) Gather(root);
        return Task.WhenAll(images.Select(image => Backstage.Soon(() => image.Sharpen(resolution * image.Scale, Seed))));

        void Gather(SceneObject thing)
        {
            if (ImageOf(thing) is { IsSharp: false } image) images.Add(image);
            foreach (var child in thing.Children)
                if (child.Shown) Gather(child);
        }
    }

    /// <summary>The same for a scene that hasn't been entered yet.</summary>
    internal Task MakeReady(Scene scene)
    {
        Measure(scene);
        return Task.WhenAll(scene.Roots.Select(MakeReady));
    }

    /// <summary>A scene has been entered: makes ready what is seen, and then in the background whatever may be seen soon.</summary>
    internal void Prepare(ReadOnlySpan<Seen> seen, Scene scene)
    {
        // Without a window nobody may ever look.
        if (options.Headless) return;
        Measure(scene);
        MakeReady(seen, sharp: !TakesLong(seen));
        Log.Watch(Prepare(resolution), "Pictures made in advance");
    }

    /// <summary>A scene has been read that will be entered soon: its first frame needn't wait for its pictures. May be called on any thread.</summary>
    internal void Foresee()
    {
        // How large each is shown, and how sharp it must be, is known only when the scene is there.
        if (!options.Headless) Log.Watch(InRound(Volatile.Read(ref rounds), Known(), image => image.MakeCoarse(resolution)), "Pictures of the next scene");
    }

    /// <summary>Finds out how large a scene's pictures are shown: what lies in a close-up is smaller than it was drawn, and needs half the pixels.</summary>
    static void Measure(Scene scene)
    {
        var largest = new Dictionary<Image, float>();
        foreach (var root in scene.Roots) Measure(root, 1);
        // What begins much smaller will grow.
        foreach (var (image, scale) in largest) image.Scale = scale is > 0.5f and < 0.95f ? scale : 1;

        void Measure(SceneObject thing, float scale)
        {
            scale *= MathF.Max(MathF.Abs(thing.Scale.X), MathF.Abs(thing.Scale.Y));
            if (thing.Get<Picture>() is { Image: { Size: { X: > 0, Y: > 0 } native } image, Slices: var slices })
            {
                float stretch = slices.Count > 0 ? 1 : MathF.Max(thing.Size.X / native.X, thing.Size.Y / native.Y);
                largest[image] = MathF.Max(largest.GetValueOrDefault(image), scale * stretch);
            }
            foreach (var child in thing.Children) Measure(child, scale);
        }
    }

    bool TakesLong(ReadOnlySpan<Seen> seen)
    {
        foreach (ref readonly var one in seen)
            if (one.Alpha > 0 && ImageOf(one.Object)?.TakesLong(resolution) == true) return true;
        return false;
    }

    // A newer round has all that this one still had to do, and two would do the same twice.
    async Task Prepare(float wanted)
    {
        int round = Interlocked.Increment(ref rounds);
        await Task.Delay(200).ConfigureAwait(false); // The first frames need the processor more.
        var images = Known(); // Held weakly: most are those of scenes that have ended, until the collector comes.
        await InRound(round, images, image => image.MakeCoarse(wanted)).ConfigureAwait(false);
        await InRound(round, images, image => image.Prepare(wanted)).ConfigureAwait(false);
    }

    Task InRound(int round, List<WeakReference<Image>> images, Action<Image> act)
    {
        float wanted = resolution;
        return Backstage.Do(images, known =>
        {
            if (round == Volatile.Read(ref rounds) && resolution == wanted && known.TryGetTarget(out var image)) act(image);
        });
    }

    /// <summary>Forgets the pixels that haven't been seen for longest, if all together take too much memory.</summary>
    internal void Tidy(Vec screen)
    {
        long tooMuch = BytesOfAll() - (long)(MostScreens * 4 * screen.X * screen.Y * resolution * resolution);
        if (tooMuch > 0) Forget(tooMuch);
    }

    long BytesOfAll()
    {
        long bytes = 0;
        lock (busy)
            foreach (var known in drawn)
                if (known.TryGetTarget(out var image)) bytes += image.Bytes;
        return bytes;
    }

    void Forget(long bytes)
    {
        long now = Environment.TickCount64;
        foreach (var image in Living().Where(i => i.Bytes > 0 && now - i.SeenAt > SeenJustNow).OrderBy(i => i.SeenAt))
        {
            bytes -= image.Bytes;
            image.Forget();
            if (bytes <= 0) return;
        }
    }

    /// <summary>Makes an image sharper that is shown larger than it was made for.</summary>
    internal void Enlarge(Image image, float better)
    {
        if (options.Headless) image.Sharpen(better);
        else Backstage.Soon(() => image.Sharpen(better));
    }

    Image Piece(string file, string id)
    {
        try
        {
            var drawing = Drawing.LoadPiece(file, id);
            // Its box has the same border on all sides, which isn't part of its size.
            var frame = new SKRect(0, 0, drawing.Box.Right + drawing.Box.Left, drawing.Box.Bottom + drawing.Box.Top);
            return Keep(new Image($"{file}#{id}", drawing.Layers[0], frame) { IsUrgent = AreUrgent });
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
        return new Image(name, Placeholder.Of(SKRect.Create(64, 64)));
    }

    Image Keep(Image image)
    {
        lock (busy) drawn.Add(new(image));
        return image;
    }

    List<WeakReference<Image>> Known()
    {
        lock (busy)
        {
            drawn.RemoveAll(i => !i.TryGetTarget(out _));
            return [.. drawn];
        }
    }

    List<Image> Living() => [.. Known().Select(i => i.TryGetTarget(out var image) ? image : null).OfType<Image>()];

    void Sharpen(List<Image> images, float wanted)
    {
        Parallel.ForEach(images, (image, loop) =>
        {
            if (resolution != wanted) loop.Stop();
            else image.Sharpen(wanted * image.Scale);
        });
        // The window has another size again: a round for this one would only end that for the newer.
        if (options.Headless || resolution != wanted) return;
        _ = NativeMemory.GiveBack();
        Log.Watch(Prepare(wanted), "Pictures made in advance");
    }
}
