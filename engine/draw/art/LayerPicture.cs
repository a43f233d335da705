using SkiaSharp;

namespace Zeza.Engine;

/// <summary>A layer turned into pixels, cropped to what it holds; Box is its place in units of the drawing.</summary>
public sealed record LayerPicture(SKImage Image, SKRect Box) : IDisposable
{
    public void Dispose() => Image.Dispose();
}
