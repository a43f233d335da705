using System.Collections.Concurrent;
using System.Xml.Linq;
using SkiaSharp;
using Zeza.Engine.Art;

namespace Zeza.Engine;

/// <summary>A drawing file: its canvas and its layers from back to front.</summary>
public sealed class Drawing
{
    readonly Lazy<Extent[]> extents;

    Drawing(DrawingFile file, XElement root, string? mood, string piece = "")
    {
        File = file.Path;
        try
        {
            Box = root.ViewBox() ?? SKRect.Create(1280, 720);
            Root = Manner.OfRoot(file, root);
            Kit = new Kit(file, mood);
        }
        catch (FormatException fault)
        {
            throw DrawingException.At(root, File, fault.Message, fault);
        }
        Frame = piece == "" ? Box : SKRect.Inflate(Box, Box.Width / 2, Box.Height / 2);
        Cache = new PictureCache(() => Kit.Fingerprint(file, piece));
        Layers = new LayerReader(this).Read(root);
        extents = new(() => Cache.LoadExtents() ?? Measure());
    }

    /// <summary>Where drawings find the kit that lie outside of the content: downloaded ones.</summary>
    public static string ContentFolder { get; set; } = new StageOptions().ContentFolder;

    /// <summary>Finished pictures of all players are kept here; none are kept if it is null.</summary>
    public static string? CacheFolder { get; set; }

    public string File { get; }

    /// <summary>The canvas: every place and size is told in its units, y pointing down.</summary>
    public SKRect Box { get; }

    public IReadOnlyList<DrawingLayer> Layers { get; }

    /// <summary>Where light ends: at the canvas, but a single piece may shine beyond its own box.</summary>
    internal SKRect Frame { get; }

    internal Manner Root { get; }
    internal Kit Kit { get; }
    internal PictureCache Cache { get; }

    /// <summary>What each layer covers, by its number.</summary>
    /// <exception cref="DrawingException">Something in one of them can't be drawn.</exception>
    internal Extent[] Extents => extents.Value;

    /// <summary>Reads a drawing with the colours of its own mood or of another one.</summary>
    /// <exception cref="DrawingException">The file is missing or damaged.</exception>
    public static Drawing Load(string path, string? mood = null)
    {
        var file = DrawingFile.Open(path);
        return new(file, file.Root, mood);
    }

    /// <summary>A drawing of one single piece of a kit or item file, in its own size or stretched to another one.</summary>
    /// <exception cref="DrawingException">The file is missing or damaged or holds no such piece.</exception>
    public static Drawing LoadPiece(string path, string id, string? mood = null, float width = 0, float height = 0)
    {
        const float border = 4;   // room for the line around it
        var file = DrawingFile.Open(path);
        var own = file[id]?.ViewBox() ?? throw new DrawingException(file.Path, 0, $"there is no piece '{id}'");
        if (width == 0 && height == 0) (width, height) = (own.Width, own.Height);
        else if (width == 0) width = height * own.Width / own.Height;
        else if (height == 0) height = width * own.Height / own.Width;

        var use = new XElement("use", new XAttribute("href", "#" + id), new XAttribute("width", width), new XAttribute("height", height));
        string box = FormattableString.Invariant($"{-border} {-border} {width + 2 * border} {height + 2 * border}");
        var root = new XElement("svg", new XAttribute("viewBox", box), new XElement("g", new XAttribute("id", id), use));
        return new(file, root, mood ?? (string?)file.Root.Attribute("mood"), $"{id} {width} {height}");
    }

    /// <summary>The names of all pieces in a kit or item file.</summary>
    /// <exception cref="DrawingException">The file is missing or damaged.</exception>
    public static IReadOnlyList<string> PiecesOf(string path) =>
        [.. DrawingFile.Open(path).Root.Elements().Where(e => e.Name.LocalName == "symbol").Select(e => e.Text("id")).OfType<string>()];

    /// <summary>The first layer of that name, at any depth.</summary>
    public DrawingLayer? Find(string id) => AllLayers.FirstOrDefault(l => l.Id == id);

    /// <summary>Layers at any depth in the order they are drawn.</summary>
    public IEnumerable<DrawingLayer> AllLayers => Layers.SelectMany(WithChildren);

    /// <summary>The pictures of all layers at any depth that have one, made on all cores.</summary>
    /// <exception cref="DrawingException">Something in it can't be drawn.</exception>
    public IReadOnlyDictionary<DrawingLayer, LayerPicture> RenderAll(float pixelsPerUnit)
    {
        var pictures = new ConcurrentDictionary<DrawingLayer, LayerPicture>();
        var faults = OnAllCores(layer =>
        {
            if (layer.Render(pixelsPerUnit) is { } picture) pictures[layer] = picture;
        });
        return faults.Count == 0 ? pictures : throw faults[0];
    }

    /// <summary>What can't be drawn, one fault for a layer; nothing has to be turned into pixels for that.</summary>
    public IReadOnlyList<DrawingException> Check() => Cache.LoadExtents() is null ? OnAllCores(layer => layer.Measure()) : [];

    /// <summary>Leaves in the content folder what all drawings in the cache cover, for players to come.</summary>
    public static void KeepMeasures() => PictureCache.KeepMeasures();

    Extent[] Measure()
    {
        var measured = new Extent[AllLayers.Max(layer => (int?)layer.Number) + 1 ?? 0];
        var faults = OnAllCores(layer => measured[layer.Number] = layer.Measure());
        if (faults.Count > 0) throw faults[0];
        Cache.SaveExtents(measured);
        return measured;
    }

    /// <summary>Does something with all layers, and tells of which it can't be done, from the top of the file.</summary>
    List<DrawingException> OnAllCores(Action<DrawingLayer> work)
    {
        var faults = new ConcurrentBag<DrawingException>();
        Parallel.ForEach(AllLayers, layer =>
        {
            try
            {
                work(layer);
            }
            catch (DrawingException fault)
            {
                faults.Add(fault);
            }
        });
        return [.. faults.OrderBy(fault => fault.Line)];
    }

    static IEnumerable<DrawingLayer> WithChildren(DrawingLayer layer) => layer.Children.SelectMany(WithChildren).Prepend(layer);
}
