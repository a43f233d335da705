namespace Zeza_Common.Zeza_Level_401;

/// <summary>The lesson clock: each tap takes one of its two hands an hour's width back.</summary>
public sealed class ClockSolvingManager : TurnToTarget
{
    protected override bool StaysWhenSkipped => true;
    protected override float EndSeconds => 0.2f;
}
