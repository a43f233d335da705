using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>A disc that is dragged around its middle and snaps to the nearest step; a tap turns it a step clockwise.</summary>
public sealed class RotationSolving_397 : Component
{
    public float snapAngle = 45;

    // One that looks the same after half a turn is right at two angles.
    public required float firstAngle, secondAngle;

    internal Dial AsDial() => new() { Part = Object, Dragged = true, AlsoByTap = true, Step = -snapAngle, Targets = [firstAngle, secondAngle] };

    public override IEnumerable<string> Check()
    {
        foreach (float angle in (float[])[firstAngle, secondAngle])
            if (angle == Object.Turn || (angle - Object.Turn) % snapAngle != 0) yield return "a winning angle must be a whole number of steps from the start";
    }
}
