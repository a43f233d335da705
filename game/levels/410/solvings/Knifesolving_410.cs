using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_410;

/// <summary>Three steel fans on a table, each of which has a mark to lie in. The first turns one way, the others the other.</summary>
public sealed class Knifesolving_410 : TurnToTarget
{
    const float InItsMark = 60;

    public required Button button1, button2, button3;
    public required SceneObject gameObject1, gameObject2, gameObject3;

    /// <summary>Degrees for each press.</summary>
    public float rotationAngle = 60;

    protected override void SetUp()
    {
        Dials =
        [
            new() { Part = gameObject1, Button = button1, Step = rotationAngle, Targets = [InItsMark] },
            new() { Part = gameObject2, Button = button2, Step = -rotationAngle, Targets = [InItsMark] },
            new() { Part = gameObject3, Button = button3, Step = -rotationAngle, Targets = [InItsMark] },
        ];
        base.SetUp();
    }
}
