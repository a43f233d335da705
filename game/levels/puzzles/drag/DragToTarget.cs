using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Pieces that the player drags onto places. Let go near one that takes it, a piece snaps in; anywhere else it goes back.</summary>
public class DragToTarget : PuzzleFamily
{
    const float SnapSeconds = 0.1f, ResizeSeconds = 0.1f;

    readonly Spotlight spotlight = new();

    public List<DragPiece> Pieces = [];

    /// <summary>Places that take any piece while they are free. Without them each piece fits only its own target.</summary>
    public List<SceneObject> Places = [];

    /// <summary>Those of the places that must be filled, by whichever piece.</summary>
    public List<SceneObject> Wanted = [];

    /// <summary>A piece snaps in when it is nearer than this, in world units.</summary>
    public float Reach = 1;

    /// <summary>A piece hangs on the pointer where it was taken; otherwise by its middle.</summary>
    public bool KeepsGrip = true;

    public bool PlacedCanMove;

    /// <summary>A piece snaps in as soon as it comes near a place, out of the player's hand.</summary>
    public bool SnapsFromHand;

    /// <summary>A piece that was taken off a place and fits nowhere goes home; otherwise back to that place.</summary>
    public bool MissGoesHome;

    // Measured by the size in which a piece is drawn at home.
    public float HeldScale = 1.06f;
    public float PlacedScale = 1;

    /// <summary>How long a piece that fits nowhere takes to go back.</summary>
    public float BackSeconds;

    /// <summary>A piece is taken silently, and sounds alike wherever it is let go.</summary>
    protected bool HeardWhenLetGo { get; init; }

    /// <summary>A piece sounds at each move in the player's hand and when he lets it go, which is all that is heard of a miss.</summary>
    protected bool HeardWhenDragged { get; init; }

    private protected override (string, string) Effects => ("wood_knock", "piece_snaps_in");

    protected override bool IsSolved => Pieces.TrueForAll(piece => piece.IsRight) && !Wanted.Exists(IsFree);

    /// <summary>The places that would take a piece if they were free.</summary>
    protected virtual IEnumerable<SceneObject> PlacesFor(DragPiece piece) => Places.Count > 0 ? Places : piece.Target is { } own ? [own] : [];

    /// <summary>The player has taken a piece into his hand.</summary>
    protected virtual void Taken() { }

    /// <summary>The player has pressed a piece that can't be taken now.</summary>
    protected virtual void TakenInVain(DragPiece piece) { }

    /// <summary>The player has put a piece on a place, and the puzzle is about to be judged.</summary>
    protected virtual void Placed(DragPiece piece) { }

    /// <summary>The player has dragged a piece to where it finds no place.</summary>
    protected virtual void Missed(DragPiece piece) { }

    /// <summary>Whether it sounds wrong when a piece is let go where it finds no place.</summary>
    protected virtual bool IsMissHeard(DragPiece piece) => !HeardWhenDragged;

    /// <summary>Whether a piece can't be taken from where it lies.</summary>
    protected virtual bool IsFixed(DragPiece piece) => piece.Place is not null && !PlacedCanMove;

    protected bool IsFree(SceneObject place) => !Pieces.Exists(piece => piece.Place == place);

    protected override void SetUp()
    {
        foreach (var piece in Pieces)
        {
            piece.Start = piece.Piece.At;
            piece.Grip = GripOf(piece);
        }
    }

    protected override void SetBack()
    {
        foreach (var piece in Pieces)
        {
            piece.Home = piece.Start;
            Put(piece, null);
        }
    }

    protected override void LayOutSolved()
    {
        var open = new Queue<SceneObject?>(Wanted.Except(Pieces.Select(piece => piece.Target)));
        foreach (var piece in Pieces) Put(piece, piece.Target ?? (open.TryDequeue(out var place) ? place : null));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        foreach (var piece in Pieces) Put(piece, piece.Place);
    }

    /// <summary>Brings a piece to a place, or home, also out of the player's hand.</summary>
    protected void Put(DragPiece piece, SceneObject? place, float seconds = 0)
    {
        var thing = piece.Piece;
        piece.Grip.Drop();
        piece.Gliding?.Kill();
        piece.Place = place;
        spotlight.Off(thing);
        spotlight.Resize(thing, place is null ? 1 : PlacedScale, MathF.Min(seconds, ResizeSeconds));
        piece.PlacedLook?.Shown = place is not null;
        thing.Shown = place is null || piece.PlacedLook is null;
        var rest = place is null ? piece.Home : thing.Parent?.FromWorld(place.WorldAt) ?? place.CanvasAt;
        if (seconds > 0) piece.Gliding = thing.MoveLocalTo(rest, seconds);
        else thing.At = rest;
    }

    Grip GripOf(DragPiece piece)
    {
        var offset = Vec.Zero;
        return Grip.Of(piece.Piece, Take, Hold, Release, Drag);

        bool Take(PointerEvent e)
        {
            if (IsFixed(piece) || !MayAct())
            {
                TakenInVain(piece);
                return false;
            }
            if (!HeardWhenLetGo) Sound(PuzzleSound.Press);
            piece.Gliding?.Kill();
            spotlight.On(piece.Piece, HeldScale, ResizeSeconds);
            offset = KeepsGrip ? piece.Piece.WorldAt - e.World : Vec.Zero;
            Taken();
            return true;
        }

        void Drag(PointerEvent e)
        {
            if (HeardWhenDragged && CanPlay) SoundDrag(PuzzleSound.Press);
        }

        // A tap moves nothing, wherever on the piece it falls.
        void Follow(PointerEvent e)
        {
            if (e.Dragged is not null) piece.Piece.WorldAt = e.World + offset;
        }

        void Hold(PointerEvent e)
        {
            Follow(e);
            if (SnapsFromHand && CanPlay && PlaceAt(piece) is not null) Drop(piece);
        }

        void Release(PointerEvent e)
        {
            Follow(e);
            Drag(e);
            if (!CanPlay) Put(piece, piece.Place, BackSeconds);
            else if (!Drop(piece) && e.Dragged is not null) Missed(piece);
        }
    }

    /// <summary>The nearest place that would take a piece where it is now.</summary>
    SceneObject? PlaceAt(DragPiece piece)
    {
        float DistanceTo(SceneObject place) => Vec.Distance((piece.Tip ?? piece.Piece).WorldAt, place.WorldAt);
        var open = PlacesFor(piece).Where(place => place == piece.Place || IsFree(place));
        return open.Where(place => DistanceTo(place) < Reach).MinBy(DistanceTo);
    }

    /// <summary>Lets a piece go where it is now, and says whether it has found a place.</summary>
    bool Drop(DragPiece piece)
    {
        var place = PlaceAt(piece);
        if (place is not null || HeardWhenLetGo) Sound(PuzzleSound.Move);
        else if (IsMissHeard(piece)) Sound(PuzzleSound.Wrong);
        if (place is null) Put(piece, MissGoesHome ? null : piece.Place, BackSeconds);
        else
        {
            Put(piece, place, SnapSeconds);
            Placed(piece);
        }
        Settle();
        return place is not null;
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (Wanted.Count == 0 && Pieces.TrueForAll(piece => piece.Target is null)) yield return "no piece has a Target, and no place is Wanted";
        if (Wanted.Count > Pieces.Count) yield return "more places are Wanted than there are pieces";
        var filled = Wanted.Concat(Pieces.Select(piece => piece.Target)).OfType<SceneObject>();
        if (Places.Count > 0 && filled.Except(Places).Any())
            yield return "a place that must be filled isn't among the Places";
        foreach (var (number, piece) in Pieces.Index())
            if (piece.Target is { } target && Vec.Distance((piece.Tip ?? piece.Piece).WorldAt, target.WorldAt) < Reach)
                yield return $"piece {number} starts within reach of its Target: a tap would place it";
    }
}
