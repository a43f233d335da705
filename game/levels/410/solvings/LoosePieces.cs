namespace Zeza_Common.Zeza_Level_410;

/// <summary>Pieces that lie about a little smaller than they are, and must be laid exactly on their places.</summary>
public abstract class LoosePieces : DragToTarget
{
    const float LooseScale = 0.7f;

    protected LoosePieces()
    {
        Reach = 0.2f;
        BackSeconds = 0.5f;
        KeepsGrip = false;
        HeldScale = 1 / LooseScale;
        PlacedScale = 1 / LooseScale;
        HeardWhenDragged = true;
    }

    protected override bool BeginsAnew => true;
}
