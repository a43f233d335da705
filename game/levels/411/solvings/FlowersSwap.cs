namespace Zeza_Common.Zeza_Level_411;

/// <summary>The seven flowers of the brass box, each for the bee that likes it.</summary>
public sealed class FlowersSwap : TwoClickSwap
{
    public FlowersSwap() => onlyMoveX = true;

    protected override bool BeginsAnew => false;
    protected override float EndSeconds => IsSkipped ? 0.5f : 0;
}
