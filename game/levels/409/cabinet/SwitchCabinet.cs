/*
 * Moves plugs between fixed sockets, by sliding one along its wire or by turning a disc that
 * carries those on it. The state is each piece's currentPoint, and the picture follows it. Both
 * moves write currentPoint before their animation starts, and the occupancy and solved tests go by
 * that field, not by positions on screen. Laying out writes field and position together, from the
 * start or the target sockets.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Quilrane.Level_14.Puzzle_01;

/// <summary>The switch cabinet: a pressed plug slides along its wire to the next socket, and a disc that turns takes its plugs along.</summary>
public sealed class Manager : PuzzleFamily
{
    const float TurnSeconds = 0.5f;

    /// <summary>In world units a second.</summary>
    public required float movingSpeed;

    public List<Pieace> allPieaces = [];
    public List<StaticPoint> allPoints = [];

    /// <summary>The sockets that want a plug with their pattern.</summary>
    public List<StaticPoint> winPoints = [];

    public List<Rotator> rotaters = [];

    protected override float EndSeconds => 0;
    /// <summary>
    /// An empty socket yields null, which equals no pattern, so it counts as unsolved. Plugs with
    /// the same pattern can stand in for one another.
    /// </summary>
    protected override bool IsSolved => winPoints.TrueForAll(point => PieceOn(point)?.colorCode == point.colorCode);

    Pieace? PieceOn(StaticPoint point) => allPieaces.Find(piece => piece.currentPoint == point);

    protected override void SetUp()
    {
        foreach (var piece in allPieaces) piece.Object.Get<Button>()!.Pressed += () => Push(piece);
        foreach (var disc in rotaters)
        {
            disc.startRot = disc.Object.Turn;
            disc.Object.Get<Button>()!.Pressed += () => Turn(disc);
        }
    }

    protected override void SetBack() => LayOut(piece => piece.startPoint);
    protected override void LayOutSolved() => LayOut(piece => piece.targetPoint);

    void LayOut(Func<Pieace, StaticPoint> pointOf)
    {
        foreach (var disc in rotaters) disc.Object.Turn = disc.startRot;
        foreach (var piece in allPieaces) piece.Object.At = (piece.currentPoint = pointOf(piece)).Object.At;
    }

    void Push(Pieace piece)
    {
        if (!MayAct()) return;
        var next = piece.currentPoint.toPoint;
        if (PieceOn(next) is not null)
        {
            Refuse(piece.Object);
            return;
        }
        // Claims the socket before the slide, so PieceOn already sees it as taken and the old one
        // as free.
        piece.currentPoint = next;
        Play(piece.Object.MoveAtSpeed(next.Object.WorldAt, movingSpeed).Then(() => Sound(PuzzleSound.Press)));
    }

    void Turn(Rotator disc)
    {
        if (MayAct()) Play(Carry(disc));
    }

    IEnumerator Carry(Rotator disc)
    {
        Sound(PuzzleSound.Move);
        var middle = disc.Object.At;
        float from = disc.Object.Turn;
        // ToList fixes the group and its arms here; read lazily, the query would run again after
        // currentPoint has changed and measure from the new sockets.
        var carried = (from piece in allPieaces
                       where piece.currentPoint.parent == disc.Object
                       select (Piece: piece, Arm: piece.currentPoint.Object.At - middle)).ToList();
        // For an arm of 100 pointing right and a turn of 90, the plug gets the socket nearest to
        // the spot 100 above the middle.
        foreach (var (piece, arm) in carried) piece.currentPoint = PointAt(middle + arm.Turned(disc.rotateAngle));
        yield return this.Tween(TurnSeconds, () => share =>
        {
            disc.Object.Turn = from + disc.rotateAngle * share;
            foreach (var (piece, arm) in carried) piece.Object.At = middle + arm.Turned(disc.rotateAngle * share);
        });
    }

    /// <summary>
    /// Nearest rather than equal, because turned coordinates carry rounding errors.
    /// </summary>
    StaticPoint PointAt(Vec place) => allPoints.MinBy(point => Vec.Distance(point.Object.At, place))!;

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        foreach (var point in winPoints)
            if (rotaters.Exists(disc => disc.Object == point.parent)) yield return $"{point.Object.Name} turns with a disc: the last move must be a plug's";
    }
}
