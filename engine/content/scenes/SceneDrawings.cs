using System.Collections.Concurrent;

namespace Zeza.Engine.SceneFiles;

/// <summary>A drawing with the images of its layers.</summary>
internal sealed record SceneDrawing(Drawing Drawing, IReadOnlyDictionary<DrawingLayer, Image> Images)
{
    public IEnumerable<string> LayerIds => Drawing.AllLayers.Select(l => l.Id).Where(id => id != "");

    /// <summary>A colour as drawings write it, such as "$iron".</summary>
    public Colour ColourOf(string ink)
    {
        var colour = Drawing.Kit.Mood.Colour(ink);
        return new Colour(colour.Red / 255f, colour.Green / 255f, colour.Blue / 255f, colour.Alpha / 255f);
    }
}

/// <summary>The drawings that a scene shows, each read once.</summary>
internal sealed class SceneDrawings(ContentLibrary library)
{
    readonly ConcurrentDictionary<(string File, string? Mood), Lazy<SceneDrawing>> known = new();

    /// <summary>The images of what is hidden at first, in the order of the file; their pixels can wait.</summary>
    public List<Image> Hidden { get; } = [];

    public IReadOnlyCollection<string> Files => [.. known.Keys.Select(key => key.File)];

    /// <summary>Reads all drawings at once on all cores: first those that are seen when the scene begins.</summary>
    public void Fetch(Element root)
    {
        var wanted = new List<(Element Element, bool Shown)>();
        Collect(root, true);
        Parallel.ForEach(wanted.Where(w => w.Shown), w => Try(w.Element, true));
        Parallel.ForEach(wanted.Where(w => !w.Shown), w => Try(w.Element, false));
        foreach (var (element, shown) in wanted)
            if (!shown && Try(element, false) is { } drawing) Hidden.AddRange(drawing.Drawing.AllLayers.Select(drawing.Images.GetValueOrDefault).OfType<Image>());

        void Collect(Element element, bool shown)
        {
            shown &= element["hidden"] != "true" && element.Name != "template";
            if (element["art"] is not null) wanted.Add((element, shown));
            foreach (var child in element.Children) Collect(child, shown);
        }
    }

    /// <summary>The drawing that an element names; none if there is no such file.</summary>
    /// <exception cref="DrawingException">The drawing is damaged.</exception>
    public SceneDrawing? Find(Element element, bool shown = true)
    {
        if (library.FileFrom(element.File, element["art"]!.Split('#')[0], "art") is not { } file) return null;
        string? mood = element["mood"];
        return known.GetOrAdd((file.Path, mood), _ => new Lazy<SceneDrawing>(() =>
        {
            var drawing = Drawing.Load(file.Path, mood);
            return new SceneDrawing(drawing, library.Images.Of(drawing, shown));
        })).Value;
    }

    // What is wrong is told when the element is read.
    SceneDrawing? Try(Element element, bool shown)
    {
        try
        {
            return Find(element, shown);
        }
        catch (DrawingException)
        {
            return null;
        }
    }
}
