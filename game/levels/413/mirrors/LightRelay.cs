/*
 * Runs a sliding puzzle on a graph of numbered points. A grip on each piece turns drags into
 * pushes to a neighbouring point and taps on mirrors into quarter turns. Both play as coroutines
 * that end in updateLights, which traces each beam anew and draws it. The same trace, createLight,
 * decides whether the puzzle is solved, so what is seen and what counts can't differ in their
 * rules. CurrentPoint and angleIndex hold the state; the positions on screen follow them.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_413;

/// <summary>The light relay: lamps and mirrors slide along its lines, and every beam has to arrive at the sign of its lamp.</summary>
public sealed class Manager : PuzzleFamily
{
    // How far the pointer may stray on a tap, in world units; further, it pushes.
    const float Threshold = 0.1f;
    const float TurnSeconds = 0.3f;

    static readonly (SwipeDirection, SwipeDirection)[] WaysAndBack =
    [
        (SwipeDirection.Left, SwipeDirection.Right), (SwipeDirection.Right, SwipeDirection.Left),
        (SwipeDirection.Up, SwipeDirection.Down), (SwipeDirection.Down, SwipeDirection.Up),
    ];

    readonly List<Grip> grips = [];

    public List<Point> allPoints = [];

    /// <summary>Where the points lie.</summary>
    [AsLongAs(nameof(allPoints))] public List<SceneObject> Places = [];

    public List<MovingLight> allMovingLights = [];
    public List<MovingMirror> allMovingMirror = [];

    /// <summary>In world units a second.</summary>
    public float movingSpeed = 7;

    public SceneEvent OnLampTapped = new();

    IEnumerable<RelayPiece> Pieces => [.. allMovingLights, .. allMovingMirror];

    private protected override (string, string) Effects => ("piece_turns", "piece_slides");

    /// <summary>
    /// Traced from the state and not read from the drawn beams; one lamp off its socket is enough
    /// to fail.
    /// </summary>
    protected override bool IsSolved => allMovingLights.TrueForAll(lamp => createLight(lamp).Arrives);

    protected override void SetUp() => grips.AddRange(Pieces.Select(GripOf));

    protected override void SetBack() => LayOut(piece => piece.StartPoint, mirror => mirror.startAngleindex);
    protected override void LayOutSolved() => LayOut(piece => piece.TargetPoint, mirror => mirror.angleskipIndex);

    void LayOut(Func<RelayPiece, int> place, Func<MovingMirror, int> angle)
    {
        grips.ForEach(grip => grip.Drop());
        foreach (var piece in Pieces) piece.Piece.At = Places[piece.CurrentPoint = place(piece)].At;
        // The inner assignment yields the number as given, before the setter wraps it: 5 would
        // turn the piece by 450 degrees and store 1.
        foreach (var mirror in allMovingMirror) mirror.Piece.Turn = 90 * (mirror.angleIndex = angle(mirror));
        updateLights();
    }

    // The anchor follows each push, so that one drag may lead a piece along several places.
    Grip GripOf(RelayPiece piece)
    {
        var anchor = Vec.Zero;
        return Grip.Of(piece.Piece, Take, Follow, Release);

        bool Take(PointerEvent e)
        {
            anchor = e.World;
            return MayAct() || IsBusy; // Held on, it can be pushed as soon as all lies still.
        }

        void Follow(PointerEvent e)
        {
            var way = e.World - anchor;
            // While play is halted the anchor keeps up with the pointer, so that this way isn't
            // saved up for a push afterwards.
            if (CanPlay && way.Length < Threshold) return;
            anchor = e.World;
            if (CanPlay) Push(piece, Swipe.Along(way));
        }

        void Release(PointerEvent e)
        {
            if (!CanPlay || Vec.Distance(anchor, e.World) >= Threshold) return;
            if (piece is MovingMirror mirror) rotateMirror(mirror);
            else if (e.Dragged is null) OnLampTapped.Raise();
        }
    }

    void Push(RelayPiece piece, SwipeDirection way)
    {
        int next = allPoints[piece.CurrentPoint].getPoint(way);
        // One push leads one point further, and only to a free one.
        if (next != -1 && Pieces.All(other => other.CurrentPoint != next)) Play(move(piece, next));
    }

    IEnumerator move(RelayPiece piece, int target)
    {
        Sound(PuzzleSound.Move);
        (piece as MovingLight)?.lightRay.PutOut();
        // The speed is constant: 3.5 units at speed 7 take half a second.
        float seconds = Vec.Distance(piece.Piece.WorldAt, Places[target].WorldAt) / movingSpeed;
        // Set before the slide, so the target counts as taken and the old point as free from the
        // start.
        piece.CurrentPoint = target;
        yield return this.Together(seconds, (piece.Piece, Places[target].At));
        if (piece is MovingLight && allPoints[target].isShocket) PlayEffect("light_beam");
        updateLights();
    }

    void rotateMirror(MovingMirror mirror)
    {
        Sound(PuzzleSound.Press);
        mirror.angleIndex++;
        Play(Turn(mirror));
    }

    IEnumerator Turn(MovingMirror mirror)
    {
        yield return mirror.Piece.TurnBy(90, TurnSeconds);
        // Brings the angle back into one turn: from index 3 the piece turns on to 360 degrees, but
        // the index wraps to 0 and so does the angle.
        mirror.Piece.Turn = 90 * mirror.angleIndex;
        updateLights();
    }

    public void updateLights()
    {
        foreach (var lamp in allMovingLights)
        {
            var (way, arrives) = createLight(lamp);
            lamp.lightRay.Shine(way.Select(place => Places[place].WorldAt), arrives);
        }
    }

    /// <summary>The places that a beam touches, and whether the last is its target. One that runs in a circle ends where it has been before.</summary>
    (List<int> Way, bool Arrives) createLight(MovingLight lamp)
    {
        if (!allPoints[lamp.CurrentPoint].isShocket) return ([], false);
        List<int> way = [lamp.CurrentPoint];
        HashSet<(int, SwipeDirection)> been = [];
        // Place and direction are remembered together, because a beam may cross its own way; only
        // the same place in the same direction is a circle.
        for (var direction = lamp.direaction; been.Add((way[^1], direction));)
        {
            int next = allPoints[way[^1]].getPoint(direction);
            if (next == -1) break;
            way.Add(next);
            // Asked before lamps and mirrors, so a piece that stands on the target doesn't keep
            // the beam from arriving.
            if (allPoints[next].colorcode == lamp.colorcode) return (way, true);
            // A lamp stops the beam, also the one that sent it; its place still belongs to the
            // way.
            if (allMovingLights.Exists(other => other.CurrentPoint == next)) break;
            var mirror = allMovingMirror.Find(mirror => mirror.CurrentPoint == next);
            if (mirror is not null) direction = mirror.getDireaction(direction);
        }
        return (way, false);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        foreach (var (place, point) in allPoints.Index())
            foreach (var (way, back) in WaysAndBack)
            {
                // If 5 lies to the right of 2, then 2 has to lie to the left of 5, or a piece
                // couldn't be pushed back.
                int next = point.getPoint(way);
                if (next != -1 && allPoints[next].getPoint(back) != place) yield return $"point {next} doesn't lead back to point {place}";
            }
        if (allMovingLights.DistinctBy(lamp => lamp.colorcode).Count() < allMovingLights.Count) yield return "two lamps have the same colour";
    }
}
