using Zeza_Common;

/// <summary>A row of seven tiles that change places with their neighbours.</summary>
public sealed class Swappsolving : TwoClickSwap
{
    const int Slots = 7;

    public Swappsolving() => TapsHeard = TapsHeard.All;

    protected override bool CoversLevel => true;
    protected override bool GlidesWhenSkipped => true;

    public override IEnumerable<string> Check() => Pieces.Count == Slots ? base.Check() : [$"the row has {Slots} tiles, not {Pieces.Count}"];
}
