using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400;

/// <summary>The points of the carnival crown, each of which holds only in its own socket.</summary>
public sealed class CrownSolvingManager : DragToTarget
{
    public CrownSolvingManager() => (Reach, KeepsGrip) = (0.5f, false);

    protected override bool BeginsAnew => true;

    protected override void Placed(DragPiece piece) => piece.PlacedLook?.Punch(0.15f, 0.5f);
}
