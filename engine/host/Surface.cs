using SkiaSharp;

namespace Zeza.Engine;

/// <summary>What a window is drawn on.</summary>
internal abstract class Surface : IDisposable
{
    /// <summary>Whether each layer of each pixel costs the processor's time.</summary>
    public virtual bool IsSlow => true;

    /// <summary>Begins the next picture; says whether the window can be drawn on.</summary>
    /// <param name="keep">Whether this picture is worth keeping, to be mended next time.</param>
    /// <param name="kept">Whether the last one still stands there.</param>
    public abstract bool Begin(SKSizeI pixels, bool keep, out bool kept);

    /// <summary>What the picture is drawn on.</summary>
    /// <param name="work">How many pixels will be blended, each layer counted.</param>
    public abstract Easel For(float work);

    /// <summary>The picture is complete; it differs from the last one in these areas.</summary>
    public virtual void End(List<SKRectI> areas) { }

    /// <summary>A copy of a kept picture.</summary>
    public abstract SKImage Read();

    /// <summary>Shows what has been drawn.</summary>
    /// <param name="whole">The window has lost its picture.</param>
    public abstract void Show(bool whole);

    public abstract void Dispose();
}
