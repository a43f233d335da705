using SkiaSharp;

namespace Zeza.Engine;

/// <summary>
/// A group of a drawing that is an object of its own. Its own picture lies under its children; shapes that stand after a
/// child are a child without an id, so that drawing the tree in order gives the whole.
/// </summary>
public sealed class DrawingLayer
{
    /// <summary>Empty for shapes that stand between named children.</summary>
    public required string Id { get; init; }

    /// <summary>Hidden until the game shows it.</summary>
    public required bool Hidden { get; init; }

    /// <summary>Every attribute as it was written, also those that are not words of a drawing (box, size, align).</summary>
    public required IReadOnlyDictionary<string, string> Attributes { get; init; }

    public required IReadOnlyList<DrawingLayer> Children { get; init; }

    /// <summary>What the layer's own picture covers, light and shadow too; empty if it holds only children.</summary>
    public SKRect Bounds => default;

    /// <summary>What of it is a thing and not only light or shadow: where it can be touched.</summary>
    public SKRect Body => default;

    /// <summary>The layer's own picture without its children; null if there is nothing to see.</summary>
    public LayerPicture? Render(float pixelsPerUnit) => null;
}
