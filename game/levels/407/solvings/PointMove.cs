using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_407;

/// <summary>The pump's gauge: the button counts while the needle crosses the hatched field.</summary>
public sealed class PointMove : PointMover
{
    // How far the needle leans to either side, in degrees.
    const float Lean = 120;

    /// <summary>Turns about its middle as the marker goes from one point to the other.</summary>
    public required SceneObject Needle;

    /// <summary>Is lit while the pump would bite.</summary>
    public required SceneObject Bites;

    protected override void SetUp()
    {
        base.SetUp();
        var button = StopButton.Object;
        Bind(StopButton, () => button.ScaleTo(0.8f, 0.2f).Then(() => button.ScaleTo(1, 0.6f)));
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        float share = (Marker.At.X - PointA.At.X) / (PointB.At.X - PointA.At.X);
        Needle.Turn = Lean - 2 * Lean * share;
        Bites.Shown = IsInZone && !IsWin;
    }
}
