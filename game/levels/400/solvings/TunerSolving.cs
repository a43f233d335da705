namespace Zeza_Common.Zeza_Level_400;

/// <summary>The knobs of the radio, which swing in quarter turns from one stop to the other.</summary>
public sealed class TunerSolving : TurnToTarget
{
    public TunerSolving() => TurnSeconds = 0.5f;

    protected override bool BeginsAnew => true;
}
