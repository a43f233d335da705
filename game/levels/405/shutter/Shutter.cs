/*
 * Runs a sliding puzzle whose whole state is the Cell of each piece and the Angle of each mirror;
 * beams and the solved check are worked out from these on demand. Each piece gets a grip: a press
 * goes to Take, which may turn a mirror at once, and letting go leads to Release, which tells a
 * swipe from a tap. Turns and swipes both end in Changed, which redraws the beams before it
 * settles. SetBack and LayOutSolved write the state directly and redraw without settling.
 */
using CustomComponents;
using Zeza.Engine;
using Zeza_Common;

namespace ZezaCommon.Quilrane.Level10;

/// <summary>The eye-shaped shutter: lamps and mirrors slide on a grid, until every beam arrives in the pupil.</summary>
public sealed class Manager : PuzzleFamily
{
    // A swipe has to be longer, in canvas units.
    const float ShortestSwipe = SceneObject.CanvasUnitsInWorld;

    readonly Spotlight spotlight = new();
    readonly List<Grip> grips = [];

    public required GridSystem gridSystem;
    public List<PlayerMovement> player = [];
    public List<MirrorScipt> allMirror = [];

    /// <summary>Where the beams have to end.</summary>
    public required SceneObject winPoint;

    /// <summary>The cells on which nothing can stand.</summary>
    public List<SceneObject> Blocked = [];

    // A piece was tapped once, which does nothing: the scene tells what does.
    public SceneEvent OnMirrorTapped = new(), OnLampTapped = new();

    IEnumerable<ShutterPiece> Pieces => [.. player, .. allMirror];

    /// <summary>
    /// Trace doesn't ask whether the lamp is in its socket, so IsLit is checked first. Its last
    /// point is winPoint only if no corner stopped the beam.
    /// </summary>
    protected override bool IsSolved => player.TrueForAll(lamp => lamp.IsLit && Trace(lamp)[^1] == winPoint);

    protected override void SetUp() => grips.AddRange(Pieces.Select(piece => Grip.Of(piece.Object, _ => Take(piece), null, e => Release(piece, e))));

    protected override void SetBack()
    {
        LetGo();
        foreach (var piece in Pieces) Put(piece, piece.startID);
        foreach (var mirror in allMirror) mirror.Angle = mirror.StartAngle;
        ShowBeams();
    }

    protected override void LayOutSolved()
    {
        LetGo();
        foreach (var lamp in player) Put(lamp, lamp.correctID);
        // Mirrors are paired with corners by list order: if the first lamp has two corners,
        // mirrors 0 and 1 go there and mirror 2 serves the next lamp. A mirror beyond the last
        // corner stays where it is.
        foreach (var (mirror, corner) in allMirror.Zip(player.SelectMany(lamp => lamp.Corners)))
        {
            Put(mirror, corner.Cell);
            mirror.Angle = corner.rotationAngle;
        }
        ShowBeams();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        LetGo();
    }

    void LetGo()
    {
        grips.ForEach(grip => grip.Drop());
        spotlight.Off();
        CancelCalls(TellOfMirrors);
    }

    bool Take(ShutterPiece piece)
    {
        if (!MayAct()) return false;
        // The first tap of a pair has left a delayed call behind; without this a double tap would
        // also raise OnMirrorTapped.
        CancelCalls(TellOfMirrors);
        if (piece is not MirrorScipt mirror || !mirror.Doubletap())
        {
            spotlight.Glow(piece.Object);
            return true;
        }
        // The setter wraps the sum: 180 + 90 is stored as -90, so it can equal a corner's
        // rotationAngle.
        mirror.Angle += 90;
        Sound(PuzzleSound.Press);
        Changed();
        return false;
    }

    void Release(ShutterPiece piece, PointerEvent e)
    {
        spotlight.Off();
        if (!CanPlay) return;
        var way = e.At - e.PressedAt;
        // A mirror's tap is told only after TapWindow, when no second press can turn it any more;
        // a lamp has no double tap and answers at once.
        if (way.Length > ShortestSwipe) SwipeMovement(piece, Swipe.Along(way));
        else if (piece is MirrorScipt) After(MirrorScipt.TapWindow, TellOfMirrors);
        else OnLampTapped.Raise();
    }

    void TellOfMirrors() => OnMirrorTapped.Raise();

    void SwipeMovement(ShutterPiece piece, SwipeDirection direction)
    {
        (piece as MirrorScipt)?.ForgetPresses();
        // A direction without a neighbour gives null: the piece then stays, but the move still
        // sounds. A blocked or occupied cell ends the swipe silently.
        var next = gridSystem.GetNeighbors(piece.Cell).GetValueOrDefault(direction.ToString().ToLowerInvariant());
        if (next is not null && (Blocked.Contains(next) || Pieces.Any(other => other.Cell == next.Name))) return;
        Sound(PuzzleSound.Move);
        if (next is not null) Put(piece, next.Name);
        Changed();
    }

    void Changed()
    {
        ShowBeams();
        Settle();
    }

    /// <summary>
    /// Doesn't look whether the cell is free, which the caller has to see to; the name must exist
    /// in the grid.
    /// </summary>
    void Put(ShutterPiece piece, string cell) => (piece.Cell, piece.Object.WorldAt) = (cell, gridSystem.GetElement(cell)!.WorldAt);

    void ShowBeams()
    {
        foreach (var lamp in player)
        {
            lamp.glowEffect.Shown = lamp.IsLit;
            var way = lamp.IsLit ? Trace(lamp) : [];
            lamp.lineRenderer.Shine(way.Select(point => point.WorldAt), way.Contains(winPoint));
        }
    }

    /// <summary>The points of a beam: it runs straight past a corner without a mirror that stands right.</summary>
    List<SceneObject> Trace(PlayerMovement lamp)
    {
        List<SceneObject> way = [lamp.Object];
        foreach (var corner in lamp.Corners)
        {
            // Any mirror will do, if cell and angle both match. If the first corner fails, the
            // beam is just the lamp and that corner's previousPoint, and later corners aren't
            // looked at.
            if (allMirror.Find(mirror => mirror.Cell == corner.Cell && mirror.Angle == corner.rotationAngle) is not { } mirror) return [.. way, corner.previousPoint];
            way.Add(mirror.Object);
        }
        return [.. way, winPoint];
    }
}
