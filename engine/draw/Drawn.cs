using SkiaSharp;

namespace Zeza.Engine;

/// <summary>A component that can be seen: it paints itself where its object stands.</summary>
public abstract class Drawn : Component
{
    /// <summary>Paints in the object's own units, with (0, 0) at the object's place and y pointing down.</summary>
    protected internal abstract void Draw(Painter painter);

    /// <summary>What the painting covers at most, in the same units, so that what lies outside the picture is left out; null if unknown.</summary>
    protected internal virtual SKRect? Bounds => null;
}
