namespace Zeza_Common.Zeza_Level_399;

/// <summary>The four valves under the ladder: all begin pointing up, and a tap turns one of them a quarter to the right.</summary>
public sealed class RotationChecker : TurnToTarget
{
    const float Up = 90;

    public float angleThreshold = 5;

    public RotationChecker() => TurnSeconds = 0.25f;

    protected override bool BeginsAnew => true;
    protected override float EndSeconds => 0;

    protected override void SetUp()
    {
        foreach (var dial in Dials)
        {
            dial.Part.Turn = Up;
            dial.Step = -90;
            dial.Tolerance = angleThreshold;
            dial.Button?.Object.Add<TakesPull>();
        }
        base.SetUp();
    }
}
