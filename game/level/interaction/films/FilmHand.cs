using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The glove that plays in a film: it goes where the film's pointer is.</summary>
public sealed class FilmHand : Component
{
    static readonly Vec lifted = new(12, -16);

    public required SceneObject Glove, Light;

    Vec home;

    protected override void OnStarted() => home = Glove.At;

    protected override void OnLateFrame()
    {
        var pointer = Stage.Pointer;
        bool isDown = pointer.Touches.Count > 0;
        Object.CanvasAt = pointer.At;
        Glove.At = Vec.Lerp(Glove.At, isDown ? home : home + lifted, 0.3f);
        Light.Alpha = Light.Alpha + ((isDown ? 1 : 0) - Light.Alpha) * 0.3f;
    }
}
