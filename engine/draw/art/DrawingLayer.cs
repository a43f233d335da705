using SkiaSharp;
using Zeza.Engine.Art;

namespace Zeza.Engine;

/// <summary>
/// A group of a drawing that is an object of its own. Its own picture lies under its children; shapes that stand after a
/// child are a child without an id, so that drawing the tree in order gives the whole.
/// </summary>
public sealed class DrawingLayer
{
    readonly Drawing drawing;
    readonly IReadOnlyList<Part> parts;

    internal DrawingLayer(Drawing drawing, int number, IReadOnlyList<Part> parts) =>
        (this.drawing, Number, this.parts) = (drawing, number, parts);

    /// <summary>Empty for shapes that stand between named children.</summary>
    public string Id { get; internal init; } = "";

    /// <summary>Hidden until the game shows it.</summary>
    public bool Hidden { get; internal init; }

    /// <summary>Every attribute as it was written, also those that are not words of a drawing (box, size, align).</summary>
    public IReadOnlyDictionary<string, string> Attributes { get; internal init; } = new Dictionary<string, string>();

    public IReadOnlyList<DrawingLayer> Children { get; internal init; } = [];

    /// <summary>What the layer's own picture covers, light and shadow too; empty if there is nothing to see.</summary>
    public SKRect Bounds => drawing.Extents[Number].All;

    /// <summary>What of it is a thing and not only light or shadow: where it can be touched.</summary>
    public SKRect Body => drawing.Extents[Number].Body;

    /// <summary>Its place and size as an object: the thing itself, or the light where there is no thing.</summary>
    public SKRect Frame => Body.IsEmpty ? Bounds : Body;

    /// <summary>Its place among all layers of the drawing.</summary>
    internal int Number { get; }

    /// <summary>The layer's own picture without its children; null if there is nothing to see.</summary>
    /// <param name="alone">Made without the help of other cores, as nobody waits for it.</param>
    /// <exception cref="DrawingException">Something in it can't be drawn.</exception>
    public LayerPicture? Render(float pixelsPerUnit, bool alone = false)
    {
        if (parts.Count == 0) return null;
        if (drawing.Cache.TryLoad(Number, pixelsPerUnit, out var picture)) return picture;
        using var sketch = Sketch();
        picture = Developer.Develop(sketch, drawing.Frame, pixelsPerUnit, alone);
        drawing.Cache.Save(Number, pixelsPerUnit, picture);
        return picture;
    }

    /// <summary>Leaves the picture on disk, where the next <see cref="Render"/> finds it.</summary>
    internal void Prepare(float pixelsPerUnit)
    {
        if (!IsPrepared(pixelsPerUnit)) Render(pixelsPerUnit, alone: true)?.Dispose();
    }

    /// <summary>Whether it needs only to be read, or nothing can be won by leaving it on disk.</summary>
    internal bool IsPrepared(float pixelsPerUnit) => parts.Count == 0 || drawing.Cache.Has(Number, pixelsPerUnit);

    /// <exception cref="DrawingException">Something in it can't be drawn.</exception>
    internal Extent Measure()
    {
        if (parts.Count == 0) return default;
        using var sketch = Sketch();
        return sketch.Extent;
    }

    Sketch Sketch() => Sketcher.Draw(parts, drawing.Root, drawing.Kit, drawing.Box);
}
