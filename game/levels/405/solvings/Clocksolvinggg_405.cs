using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_405;

/// <summary>The storm clock: one knob turns the lightning hand back, the other the wave hand on.</summary>
public sealed class Clocksolvinggg_405 : TurnToTarget
{
    public required Button button1, button2;
    public required SceneObject gameObject1, gameObject2;

    /// <summary>Degrees for each press.</summary>
    public float rotationAngle = 30;

    /// <summary>Is all that tells of the end: the scene binds it to the host's.</summary>
    public SceneEvent OnSolvingCompleted = new();

    protected override bool KeepsState => true;

    protected override void SetUp()
    {
        Dials =
        [
            new() { Part = gameObject1, Button = button1, Step = rotationAngle, Targets = [210] },
            new() { Part = gameObject2, Button = button2, Step = -rotationAngle, Targets = [300] },
        ];
        base.SetUp();
    }

    protected override void Win() => OnSolvingCompleted.Raise();
}
