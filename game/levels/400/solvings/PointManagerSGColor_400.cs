using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400.SGCOLOR;

/// <summary>The patrol lamps, which slide along their rails; the dead ones are only in the way.</summary>
public sealed class PointManagerSGColor_400 : MovablePointsPuzzle
{
    const float RestSeconds = 1;

    bool wasOpened;

    protected override bool BeginsAnew => true;
    protected override bool CoversLevel => true;

    protected override void OnCreated()
    {
        base.OnCreated();
        Host?.Events.Reset.Add(ResetPositions);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (wasOpened)
        {
            After(0.1f, ResetPositions);
            After(0.15f, ResetPositions);
        }
        wasOpened = true;
    }

    /// <summary>Sets the lamps back; for a second nothing in the level can be touched.</summary>
    public void ResetPositions()
    {
        if (IsWin) return;
        BaseLevelManager.SetAnimationCanvasState(true);
        Restart();
        After(RestSeconds, () => BaseLevelManager.SetAnimationCanvasState(false));
    }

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
