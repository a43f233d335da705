using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_402;

/// <summary>The fish on the car's door: a handle that is turned by dragging, and opens at one of its rests.</summary>
public sealed class Carpuzzle_402 : TurnToTarget
{
    const float Unit = 22, ShortestPress = 0.2f;

    public required SceneObject Handle;
    public float snapAngle = 30;

    /// <summary>The rest at which it opens, in whole units of 22 degrees.</summary>
    public int finalvalue;

    /// <summary>The key of what is said when the handle is only tapped or flicked.</summary>
    public string TooQuickText = "";

    public SceneEvent onRotateCompleted = new();

    protected override float EndSeconds => 0;
    protected override bool IsSolved => Dials[0] is { IsRight: true, HeldSeconds: >= ShortestPress };

    IEnumerable<float> OpeningRests =>
        Enumerable.Range(0, (int)(360 / snapAngle)).Select(rest => rest * snapAngle).Where(angle => (int)(angle / Unit) == finalvalue);

    protected override void SetUp()
    {
        Dials = [new Dial { Part = Handle, Dragged = true, Step = snapAngle, Targets = [.. OpeningRests] }];
        base.SetUp();
    }

    protected override void Turned(Dial dial)
    {
        if (dial.HeldSeconds < ShortestPress) BaseLevelManager.ShowAlphaText(TooQuickText);
    }

    protected override void Win() => onRotateCompleted.Raise();

    public override IEnumerable<string> Check() => OpeningRests.Any() ? base.Check() : [$"no rest of the handle has the value {finalvalue}"];
}
