using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_402.Puzzle2;

/// <summary>The key cabinet: two handles push all keys at once, and a key stays for good on its own shadow, also if it is in the way there.</summary>
public sealed class L7_P2_Manager : MovablePointsPuzzle
{
    const float Pull = 70, PullSeconds = 0.3f, ReturnSeconds = 0.2f;

    Tween? pulling;

    public L7_P2_Manager() => MovesAll = true;

    protected override float EndSeconds => 2;
    protected override bool PressSoundsOn => true;

    IEnumerable<L7_P2_Piece> Keys => PieceScript.Cast<L7_P2_Piece>();

    protected override bool MayMove(MovablePiece piece, int place) => piece is L7_P2_Piece { isFixed: false };

    protected override void StandStill()
    {
        base.StandStill();
        pulling?.Finish();
    }

    protected override void SetBack()
    {
        base.SetBack();
        foreach (var key in Keys) key.isFixed = false;
    }

    protected override void LayOutSolved()
    {
        base.LayOutSolved();
        foreach (var key in Keys) key.isFixed = true;
    }

    protected override void Swiped(SceneObject handle, SwipeDirection direction)
    {
        StandStill();
        var rest = handle.At;
        var end = rest + Pull * direction.Ahead();
        const float Out = PullSeconds / (PullSeconds + ReturnSeconds);
        pulling = handle.Tween(PullSeconds + ReturnSeconds, () => share =>
            handle.At = Vec.Lerp(rest, end, Ease.OutQuad.At(share < Out ? share / Out : (1 - share) / (1 - Out)))).With(Ease.Linear);
    }

    // A handle knocks at every pull, not only at one that moves nothing.
    protected override void Sound(PuzzleSound moment)
    {
        if (moment == PuzzleSound.Move) base.Sound(PuzzleSound.Press);
        base.Sound(moment);
    }

    protected override void Arrived(IReadOnlyList<MovablePiece> pieces)
    {
        var home = Keys.Where(key => !key.isFixed && key.CurrentPlace == key.WinIndex).ToList();
        home.ForEach(key => key.isFixed = true);
        if (home.Count > 0) PlaySound(1);
    }
}
