using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>What a layer covers on the canvas; Body is what of it is neither light nor shadow.</summary>
readonly record struct Extent(SKRect All, SKRect Body);

/// <summary>A layer in strokes and colours, to be played back at any size.</summary>
sealed record Sketch(SKPicture Picture, Extent Extent) : IDisposable
{
    public void Dispose() => Picture.Dispose();
}
