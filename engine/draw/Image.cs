using SkiaSharp;

namespace Zeza.Engine;

/// <summary>Something to show in a <see cref="Picture"/>: a layer of a drawing, or a picture file.</summary>
public sealed class Image
{
    readonly Lock gate = new();
    readonly List<SKImage> smaller = [];
    SKImage? pixels;

    /// <param name="size">Its native size in canvas units.</param>
    /// <param name="box">What the pixels cover, seen from the middle of that size, y pointing down: light and shadow may reach beyond it.</param>
    internal Image(string name, Vec size, SKRect box, SKImage? pixels = null) => (Name, Size, Box, this.pixels) = (name, size, box, pixels);

    /// <summary>Where it came from, for messages.</summary>
    public string Name { get; }

    /// <summary>The native size in canvas units.</summary>
    public Vec Size { get; }

    internal SKRect Box { get; }
    internal SKImage? Pixels => pixels;

    public override string ToString() => Name;
}
