using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_402;

/// <summary>The motor's starter crank, which catches only while the needle stands on the flame.</summary>
public sealed class Pointmove_402 : PointMover
{
    /// <summary>Burns while the needle is in the zone.</summary>
    public required SceneObject Flame;

    // Only the crank is heard, not the needle.
    protected override PuzzleSound? Silent => PuzzleSound.Move;

    protected override void OnFrame()
    {
        base.OnFrame();
        Flame.Shown = IsInZone;
    }
}
