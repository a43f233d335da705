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

    int wanted, read;

    public IReadOnlyCollection<string> Files => [.. known.Keys.Select(key => key.File)];

    /// <summary>How much of what was to be read has been, from 0 to 1.</summary>
    public float ShareRead => wanted == 0 ? 0 : (float)read / wanted;

    /// <summary>Reads the drawings that these elements name, on all cores.</summary>
    public void Fetch(List<Element> elements)
    {
        wanted = elements.Count;
        Parallel.ForEach(elements, element =>
        {
            try
            {
                Find(element);
            }
            catch (DrawingException)
            {
                // Told when the element is read.
            }
            Interlocked.Increment(ref read);
        });
    }

    /// <summary>The drawing that an element names; none if there is no such file.</summary>
    /// <exception cref="DrawingException">The drawing is damaged.</exception>
    public SceneDrawing? Find(Element element)
    {
        if (library.FileFrom(element.File, element["art"]!.Split('#')[0], "art") is not { } file) return null;
        string? mood = element["mood"];
        return known.GetOrAdd((file.Path, mood), _ => new Lazy<SceneDrawing>(() =>
        {
            var drawing = Drawing.Load(file.Path, mood);
            return new SceneDrawing(drawing, library.Images.Of(drawing));
        })).Value;
    }
}
