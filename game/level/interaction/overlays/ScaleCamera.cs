using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets a view always show the same width of the world, whatever the shape of the screen.</summary>
public sealed class ScaleCamera : Component
{
    public float SceneWidth = 20;
    public View ScaleCam = null!;

    protected override void OnLateFrame() => ScaleCam.Size = SceneWidth / Stage.Screen.Size.X * 0.5f * Stage.Screen.Size.Y;
}
