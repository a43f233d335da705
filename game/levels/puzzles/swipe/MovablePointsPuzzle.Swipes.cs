using Zeza.Engine;

namespace Zeza_Common;

// How the player's swipes are read.
public partial class MovablePointsPuzzle
{
    // How much of its way a piece gives before it is let go.
    const float Give = 0.1f;

    // How far a pointer may stray on a tap beside the pieces, in canvas units.
    const float TapOnGround = 8;

    readonly Spotlight spotlight = new();
    readonly List<Grip> grips = [];

    public SwipeMoment Moment;

    /// <summary>A swipe has to be longer, in canvas units. A pointer that comes back to where it went down has changed its mind.</summary>
    public float ShortestSwipe = 8;

    public SwipeReading Reading;

    /// <summary>Where a tap leads; without it the only way on, if there is but one. What can be clicked answers by itself.</summary>
    public SwipeDirection TapDirection;

    /// <summary>How far a swipe may stray from its axis, in degrees.</summary>
    public float Sector = 45;

    /// <summary>A long swipe takes a piece past several places, as far as the finger was drawn.</summary>
    public bool TakesLongSwipes;

    /// <summary>Are swiped in place of the pieces, and move the first piece, or all.</summary>
    public List<SwipeHandle> Handles = [];

    /// <summary>A tap on it takes the first piece a step that way, a swipe wherever that leads.</summary>
    public SceneObject? Ground;

    /// <summary>What is led on while it is held may also be taken while it still glides.</summary>
    protected virtual bool CanBeTakenInMotion => Moment != SwipeMoment.AtRelease;

    void TakeSwipes()
    {
        if (Ground is not null) grips.Add(GripOn(Ground, PieceScript[0]));
        foreach (var handle in Handles) grips.Add(GripOf(handle.Handle, PieceScript[0], handle.Directions));
        if (Handles.Count > 0) return;
        foreach (var piece in PieceScript) grips.Add(GripOf(piece.Object, piece, []));
    }

    void LetGo()
    {
        grips.ForEach(grip => grip.Drop());
        spotlight.Off();
        StandStill();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        LetGo();
    }

    Grip GripOf(SceneObject thing, MovablePiece piece, List<SwipeDirection> directions)
    {
        bool spent = false, strayed = false;
        return Grip.Of(thing, Take, Hold, Release, Drag);

        SwipeDirection Read(PointerEvent e)
        {
            var direction = DirectionOf(e, ShortestSwipe);
            return directions.Count == 0 || directions.Contains(direction) ? direction : SwipeDirection.None;
        }

        bool Take(PointerEvent e)
        {
            if (!MayAct() && (!CanBeTakenInMotion || !IsMoving || IsWin)) return false;
            StandStill();
            spent = strayed = false;
            if (thing == piece.Object) spotlight.Glow(thing);
            return true;
        }

        void Hold(PointerEvent e)
        {
            strayed |= Vec.Distance(e.At, e.PressedAt) > ShortestSwipe;
            if (Moment == SwipeMoment.AtRelease) Lean(piece, Read(e), Vec.Distance(e.At, e.PressedAt));
            else if (!spent && CanPlay && Read(e) is not SwipeDirection.None and var direction && Move(piece, direction))
            {
                spent = Moment == SwipeMoment.DuringDrag;
                Swiped(thing, direction);
            }
        }

        void Drag(PointerEvent e)
        {
            if (!spent && CanPlay) Dragged();
        }

        void Release(PointerEvent e)
        {
            spotlight.Off();
            bool isTap = !strayed && Vec.Distance(e.At, e.PressedAt) <= ShortestSwipe;
            if (isTap && TapDirection == SwipeDirection.None)
            {
                if (CanPlay && thing.Get<IClickable>() is null) AnswerTap(MovesAll ? thing : piece.Object, WaysOn(piece, directions), Go);
                return;
            }
            if (Moment != SwipeMoment.AtRelease) return;
            var direction = isTap ? TapDirection : Read(e);
            if (CanPlay && direction != SwipeDirection.None) GoTo(direction, TakesLongSwipes && !isTap ? e.World : null);
            if (!IsMoving && !IsWin) Put(piece, piece.CurrentPlace);
        }

        void Go(SwipeDirection direction) => GoTo(direction, null);

        void GoTo(SwipeDirection direction, Vec? finger)
        {
            Swiped(thing, direction);
            if (!Move(piece, direction, finger)) Sound(PuzzleSound.Press);
        }
    }

    SwipeDirection DirectionOf(PointerEvent e, float shortest)
    {
        var way = e.At - e.PressedAt;
        return way.Length > shortest ? Swipe.DirectionOf(way, Reading, Sector) : SwipeDirection.None;
    }

    // Back to where it has just come from is no way on, unless there is no other.
    List<SwipeDirection> WaysOn(MovablePiece piece, List<SwipeDirection> directions)
    {
        var ways = (directions.Count > 0 ? directions : Swipe.All).Where(way => MovesAll ? PieceScript.Exists(other => Aim(other, way) >= 0) : Aim(piece, way) >= 0).ToList();
        var further = MovesAll ? [] : ways.Where(way => Aim(piece, way) != piece.CameFrom).ToList();
        return further.Count > 0 ? further : ways;
    }

    Grip GripOn(SceneObject ground, MovablePiece piece)
    {
        return Grip.Of(ground, _ => MayAct(), hold: null, Release);

        void Release(PointerEvent e)
        {
            if (CanPlay && !Ways(e).Any(way => Move(piece, way))) Sound(PuzzleSound.Press);
        }

        // Where a wall is in the way, the tap may still lie clearly to one side.
        IEnumerable<SwipeDirection> Ways(PointerEvent e)
        {
            if (DirectionOf(e, MathF.Max(ShortestSwipe, TapOnGround)) is not SwipeDirection.None and var swiped) return [swiped];
            var way = (e.World - piece.Object.WorldAt) * SceneObject.CanvasUnitsInWorld;
            Vec[] sides = [new(way.X, 0), new(0, way.Y)];
            return sides.Where(side => side.Length > piece.Object.Size.X / 2).OrderByDescending(side => side.Length).Select(Swipe.Along);
        }
    }

    // A held piece gives a little towards where it would go.
    void Lean(MovablePiece piece, SwipeDirection direction, float pull)
    {
        if (!CanPlay || MovesAll) return;
        var home = At(piece, piece.CurrentPlace);
        int place = Aim(piece, direction);
        piece.Object.At = place >= 0 ? Vec.Lerp(home, At(piece, place), MathF.Min(pull / 1000, Give)) : home;
    }
}
