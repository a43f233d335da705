using SkiaSharp;

namespace Zeza.Engine;

/// <summary>What a window is drawn on.</summary>
internal abstract class Surface : IDisposable
{
    /// <summary>Gives the canvas for the next frame; null while the window can't be drawn on.</summary>
    public abstract SKSurface? Begin(SKSizeI pixels);

    /// <summary>Shows what has been drawn.</summary>
    public abstract void Show();

    public abstract void Dispose();
}
