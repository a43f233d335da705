using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Mirrors something that reaches down and to the right where it would leave the screen.</summary>
public sealed class TurnsFromEdges : Component
{
    /// <summary>How far it reaches, in canvas units.</summary>
    public float Reach = 110;

    protected override void OnFrame()
    {
        var (at, edge) = (Object.CanvasAt, Stage.Screen.Size / 2);
        Object.Scale = new Vec(at.X + Reach > edge.X ? -1 : 1, at.Y - Reach < -edge.Y ? -1 : 1);
    }
}
