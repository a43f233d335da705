using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The key of a speech bubble that leaves out the rest of what is said. It stands upright in a mirrored bubble, too.</summary>
public sealed class BubbleSkip : Component
{
    protected override void OnEnabled()
    {
        var bubble = Object.Parent!.WorldScale;
        Object.Scale = new Vec(MathF.CopySign(Object.Scale.X, bubble.X), MathF.CopySign(Object.Scale.Y, bubble.Y));
    }
}
