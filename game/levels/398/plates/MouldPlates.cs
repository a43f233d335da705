/*
 * Moves plates between points, with each point's currentObject as the record of what lies where. A
 * first tap selects a full point and a second on an empty neighbour moves the plate there, while
 * the button trades the contents of two fixed points. Both ways run through Exchange, which also
 * turns each moved plate by a quarter. SetUp reads the starting layout from the scene, and LayOut
 * puts back either that or the solved one.
 */
using System.Collections;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Common.Zeza_Level_398.Puzzle1;

/// <summary>The mould plates of the steel door: each step turns a plate by a quarter, and all must end upright on their own points.</summary>
public sealed class Manager : PuzzleFamily
{
    const float TurnSeconds = 0.5f, Quarter = 90;

    (SceneObject Piece, Points? Point, float Turn)[] start = [];

    public List<Points> allPoints = [];
    public List<SceneObject> allObjects = [];

    /// <summary>The button changes what lies on these two.</summary>
    public required Points swapPoint1, swapPoint2;
    public required Button SwapButton;

    /// <summary>Lies on the selected point.</summary>
    public required SceneObject glow;

    public Points? selectPoint { get; private set; }

    private protected override (string, string) Effects => ("button", "piece_turns");

    /// <summary>
    /// Empty points pass the second test, so the first one keeps a board without plates from
    /// counting as solved.
    /// </summary>
    protected override bool IsSolved =>
        allPoints.Exists(point => point.isFull) && allPoints.TrueForAll(point => point.currentObject is not { } piece || IsRight(piece, point));

    static bool IsRight(SceneObject piece, Points point) => piece.Name == point.Object.Name && Quarters(piece) == 0;

    /// <summary>
    /// Gives 0 to 3 for turns beyond a full circle and below zero: 450 is 5 quarters and gives 1,
    /// -90 gives 3. Rounding absorbs small float errors.
    /// </summary>
    static int Quarters(SceneObject piece) => (int)Math.Round(piece.Turn / Quarter) & 3;

    protected override void SetUp()
    {
        // Each plate belongs to the point nearest to it, so no two plates may start nearest to the
        // same one. This must be read before anything moves.
        start = [.. allObjects.Select(piece => (piece, allPoints.MinBy(point => Vec.Distance(point.Object.At, piece.At)), piece.Turn))];
        foreach (var point in allPoints) Bind(point.Get<Button>(), () => OnClickPoint(point));
        Bind(SwapButton, Swap);
    }

    protected override void SetBack() => LayOut(start);

    protected override void LayOutSolved() => LayOut(allObjects.Select(piece => (piece, allPoints.Find(point => point.Object.Name == piece.Name), 0f)));

    void LayOut(IEnumerable<(SceneObject, Points?, float)> layout)
    {
        Select(null);
        // Cleared first, or a plate would stay recorded on the point it has left.
        allPoints.ForEach(point => point.currentObject = null);
        foreach (var (piece, point, turn) in layout)
        {
            piece.At = point!.Object.At;
            piece.Turn = turn;
            point.currentObject = piece;
        }
    }

    void Select(Points? point)
    {
        selectPoint = point;
        glow.Shown = point is not null;
        if (point is not null) glow.At = point.Object.At;
    }

    public void OnClickPoint(Points point)
    {
        if (!MayAct()) return;
        var from = selectPoint;
        // A second tap ends the selection wherever it lands; a first tap on an empty point selects
        // nothing.
        Select(from is null && point.isFull ? point : null);
        if (from is null || from == point) Sound(PuzzleSound.Press);
        else if (!point.isFull && point.MoveablePoints.Contains(from)) Play(Exchange(from, point));
        else Refuse(null);
    }

    public void Swap()
    {
        if (!MayAct()) return;
        Select(null);
        // MoveablePoints is not asked here, and either point may be empty: then just one plate
        // moves.
        Play(Exchange(swapPoint1, swapPoint2));
    }

    IEnumerator Exchange(Points one, Points other)
    {
        Sound(PuzzleSound.Move);
        (one.currentObject, other.currentObject) = (other.currentObject, one.currentObject);
        // Read after the trade, so each point is already its plate's goal. The list fixes From and
        // Turn before the tween starts to change them.
        var ways = (from point in new[] { one, other }
                    let piece = point.currentObject
                    where piece is not null
                    select (Piece: piece, From: piece.At, To: point.Object.At, piece.Turn)).ToList();
        yield return this.Tween(TurnSeconds, () => share =>
        {
            foreach (var way in ways)
            {
                way.Piece.At = Vec.Lerp(way.From, way.To, share);
                // Reckoned from the turn at the start, since adding to the present turn would pile
                // up with each frame.
                way.Piece.Turn = way.Turn + Quarter * share;
            }
        }).With(Ease.InOutSine);
    }

    /// <summary>
    /// LayOutSolved finds a plate's point by name and needs one for each plate.
    /// </summary>
    public override IEnumerable<string> Check() => base.Check().Concat(
        from piece in allObjects
        where !allPoints.Exists(point => point.Object.Name == piece.Name)
        select $"there is no point with the name of the plate {piece.Name}");
}
