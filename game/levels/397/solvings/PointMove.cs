using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>The camera's focus, which wanders until the player presses the shutter.</summary>
public sealed class PointMove : PointMover
{
    const float Blurred = 70;

    /// <summary>Two ghosts of the picture: they drift apart as the marker leaves the zone.</summary>
    public List<SceneObject> Ghosts = [];

    /// <summary>Is seen while the picture is sharp.</summary>
    public required SceneObject InFocus;

    protected override void OnFrame()
    {
        base.OnFrame();
        InFocus.Shown = IsInZone;
        float apart = IsInZone ? 0 : Blurred * (Marker.At.X - Zone.At.X) / (PointB.At.X - PointA.At.X);
        foreach (var (place, ghost) in Ghosts.Index()) ghost.At = new(place % 2 == 0 ? apart : -apart, 0);
    }
}
