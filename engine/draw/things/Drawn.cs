using SkiaSharp;

namespace Zeza.Engine;

/// <summary>A component that can be seen: it paints itself where its object stands.</summary>
public abstract class Drawn : Component
{
    /// <summary>How it was drawn last, by the window alone.</summary>
    internal (int Run, int Place, Stroke Stroke, int Since, int Before) Last;

    /// <summary>Paints in the object's own units, with (0, 0) at the object's place and y pointing down.</summary>
    protected internal abstract void Draw(Painter painter);

    /// <summary>What the painting covers at most, in the same units, so that no more than this is drawn again; null if unknown.</summary>
    protected internal virtual SKRect? Bounds => null;

    /// <summary>What of the bounds is covered now, if it is only many small spots; null if it is more.</summary>
    protected internal virtual SKRect[]? Spots => null;

    /// <summary>A number that changes with whatever the painting depends on, besides the object's place; null if it changes all the time.</summary>
    protected internal virtual int? Looks => null;
}
