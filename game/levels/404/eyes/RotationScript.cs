using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_404.Puzzle;

/// <summary>A loose eye, and the socket beside the eye that looks the same way.</summary>
public sealed class RotationScript
{
    public required SceneObject Eye;

    /// <summary>The socket in which it begins.</summary>
    public required SceneObject startPos;

    public required SceneObject winPos;

    /// <summary>Is shown while the eye is where it belongs.</summary>
    public required SceneObject glowEffect;

    /// <summary>The socket in which it is, or to which it is on its way.</summary>
    public SceneObject Socket { get; internal set; } = null!;

    public void CorrectPos() => glowEffect.Shown = Socket == winPos;
}
