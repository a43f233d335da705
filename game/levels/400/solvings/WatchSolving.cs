namespace Zeza_Common.Zeza_Level_400;

/// <summary>The watch with thirteen hours: each of its buttons moves one hand on.</summary>
public sealed class WatchSolving : TurnToTarget
{
    public WatchSolving() => TurnSeconds = 0.5f;

    protected override bool BeginsAnew => true;
}
