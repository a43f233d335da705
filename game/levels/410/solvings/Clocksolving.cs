using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_410;

/// <summary>The clock: one knob turns the short hand back, the other the long hand on, until both are on the eleven.</summary>
public sealed class Clocksolving : TurnToTarget
{
    const float OnTheEleven = 30;

    public required Button button1, button2;
    public required SceneObject gameObject1, gameObject2;

    /// <summary>Degrees for each press.</summary>
    public float rotationAngle = 30;

    protected override void SetUp()
    {
        Dials =
        [
            new() { Part = gameObject1, Button = button1, Step = rotationAngle, Targets = [OnTheEleven] },
            new() { Part = gameObject2, Button = button2, Step = -rotationAngle, Targets = [OnTheEleven] },
        ];
        base.SetUp();
    }
}
