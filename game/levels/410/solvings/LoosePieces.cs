namespace Zeza_Common.Zeza_Level_410;

/// <summary>Pieces that lie about a little smaller than they are, and must be laid exactly on their places.</summary>
public abstract class LoosePieces : DragToTarget
{
    const float LooseScale = 0.7f;

    protected LoosePieces() => (Reach, KeepsGrip, HeldScale, PlacedScale) = (0.2f, false, 1 / LooseScale, 1 / LooseScale);
}
