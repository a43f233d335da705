using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>The attic's clock: its hands turn opposite ways, an hour's mark at a time, and both belong on the eleven.</summary>
public sealed class ClockRotate : TurnToTarget
{
    const float Mark = 30;

    public required Button button1, button2;
    public required SceneObject gameObject1, gameObject2;
    public SceneEvent OnSolvingCompleted = new();

    protected override void SetUp()
    {
        Dials =
        [
            new() { Part = gameObject1, Button = button1, Step = Mark, Targets = [Mark] },
            new() { Part = gameObject2, Button = button2, Step = -Mark, Targets = [Mark] },
        ];
        base.SetUp();
    }

    protected override void Win() => OnSolvingCompleted.Raise();
}
