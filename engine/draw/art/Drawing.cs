using SkiaSharp;

namespace Zeza.Engine;

/// <summary>A drawing file: its canvas and its layers from back to front.</summary>
public sealed class Drawing
{
    /// <summary>Where links that begin with "/" start; if not set, the nearest folder above the drawing that holds the kit.</summary>
    public static string? ContentFolder { get; set; }

    /// <summary>Holds the colour emoji font.</summary>
    public static string? FontFolder { get; set; }

    /// <summary>Finished pictures are kept here; none are kept if it is not set.</summary>
    public static string? CacheFolder { get; set; }

    public required string File { get; init; }

    /// <summary>The canvas: every place and size is told in its units, y pointing down.</summary>
    public required SKRect Box { get; init; }

    public required IReadOnlyList<DrawingLayer> Layers { get; init; }

    /// <exception cref="DrawingException">The file is missing or damaged.</exception>
    public static Drawing Load(string path, string? mood = null) => throw new NotImplementedException();

    /// <summary>A drawing of one single piece of a kit or item file, in its own size or stretched to another one.</summary>
    public static Drawing LoadPiece(string path, string id, string? mood = null, float width = 0, float height = 0) => throw new NotImplementedException();

    /// <summary>The first layer of that name, at any depth.</summary>
    public DrawingLayer? Find(string id) => throw new NotImplementedException();

    /// <summary>The pictures of all layers at any depth that have one, made on all cores.</summary>
    public IReadOnlyDictionary<DrawingLayer, LayerPicture> RenderAll(float pixelsPerUnit) => throw new NotImplementedException();
}
