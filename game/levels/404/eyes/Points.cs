using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_404.Puzzle;

/// <summary>A knob, and the sockets around it in the order in which it turns them.</summary>
public sealed class Points
{
    public required Button Knob;
    public List<SceneObject> aroundPoints = [];

    public SceneObject After(SceneObject socket) => aroundPoints[(aroundPoints.IndexOf(socket) + 1) % aroundPoints.Count];
}
