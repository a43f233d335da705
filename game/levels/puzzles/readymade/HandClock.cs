using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A clock with a button for each of its two hands: the first goes back with each press, the second on.</summary>
/// <param name="first">Where the first hand belongs, in degrees counter-clockwise.</param>
/// <param name="second">The same for the second.</param>
public abstract class HandClock(float first, float second) : TurnToTarget
{
    public required Button button1, button2;
    public required SceneObject gameObject1, gameObject2;

    /// <summary>Degrees for each press.</summary>
    public float rotationAngle = 30;

    protected override void SetUp()
    {
        Dials =
        [
            new() { Part = gameObject1, Button = button1, Step = rotationAngle, Targets = [first] },
            new() { Part = gameObject2, Button = button2, Step = -rotationAngle, Targets = [second] },
        ];
        base.SetUp();
    }
}
