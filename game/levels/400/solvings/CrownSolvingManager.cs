using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400;

/// <summary>The points of the carnival crown, each of which holds only in its own socket.</summary>
public sealed class CrownSolvingManager : DragToTarget
{
    const float FadeSeconds = 0.5f;

    public CrownSolvingManager() => (Reach, KeepsGrip, BackSeconds) = (0.5f, false, 0.5f);

    protected override bool BeginsAnew => true;
    protected override PuzzleSound? Silent => PuzzleSound.Press;
    protected override bool IsMissHeard(DragPiece piece) => false;

    protected override void SetBack()
    {
        base.SetBack();
        foreach (var piece in Pieces) piece.Piece.Alpha = 1;
    }

    // It fades where it was let go, while its look settles in the socket.
    protected override void Placed(DragPiece piece)
    {
        piece.PlacedLook?.Punch(0.15f, FadeSeconds);
        piece.Gliding?.Kill();
        piece.Piece.Show();
        piece.Gliding = piece.Piece.FadeTo(0, FadeSeconds).Then(piece.Piece.Hide);
    }
}
