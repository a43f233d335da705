using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_404.DragSolving;

/// <summary>The joints of the patient's arm: every ball fits every socket, and three that aren't the right ones all drop out again.</summary>
public sealed class WinCheck : DragToTarget
{
    const int Placements = 3;
    const float WrongSeconds = 0.4f;

    public WinCheck() => BackSeconds = 0.2f;

    protected override bool BeginsAnew => true;
    protected override float EndSeconds => 2;
    protected override PuzzleSound? Silent => PuzzleSound.Press;
    protected override bool IsMissHeard(DragPiece piece) => false;

    protected override void Placed(DragPiece piece)
    {
        if (!IsSolved && Pieces.Count(ball => ball.Place is not null) >= Placements) Play(DropOut());
    }

    IEnumerator DropOut()
    {
        yield return Wait.Seconds(WrongSeconds);
        foreach (var ball in Pieces) Put(ball, null);
    }

    public override IEnumerable<string> Check() =>
        base.Check().Concat(Pieces.Count(ball => ball.Target is not null) > Placements ? [$"only {Placements} pieces can be placed"] : []);
}
