using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400.SGCOLOR;

/// <summary>The patrol lamps, which slide along their rails; the dead ones are only in the way.</summary>
public sealed class PointManagerSGColor_400 : MovablePointsPuzzle
{
    protected override bool BeginsAnew => true;
    protected override bool CoversLevel => true;

    // Who skips it sees them slide home.
    protected override void LayOutSolved()
    {
        Vec[] from = [.. PieceScript.Select(lamp => lamp.Object.At)];
        base.LayOutSolved();
        if (!IsSkipped) return;
        Sound(PuzzleSound.Move);
        foreach (var (lamp, start) in PieceScript.Zip(from)) lamp.Object.GlideFrom(start, GlideSeconds);
    }
}
