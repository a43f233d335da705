using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Where a ball can come to rest, and which one should.</summary>
public sealed class BallGrid
{
    public required SceneObject point;

    /// <summary>The tag of the ball that belongs here.</summary>
    public string WinTag = "";

    public bool isFilled { get; internal set; }
}
