using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A board of places on which pieces glide from one to the next, where the player swipes them.</summary>
public partial class MovablePointsPuzzle : PuzzleFamily
{
    // A piece runs a little too far, and takes this share of its time to settle.
    const float Beyond = 1.03f, Settling = 0.28f;

    public List<MovablePoints> Points = [];

    /// <summary>Where each place lies; the pieces are drawn in those from which they start.</summary>
    [AsLongAs(nameof(Points))]
    public List<SceneObject> PointsObj = [];

    /// <summary>A piece goes on past other places until something stops it: each place names where that is.</summary>
    public bool SlidesOn;

    public List<MovablePiece> PieceScript = [];

    /// <summary>For each piece how it looks when the puzzle is solved, for who skips it. Without them the pieces go where they belong.</summary>
    [AsLongAs(nameof(PieceScript))]
    public List<SceneObject> WinPieces = [];

    public float GlideSeconds = 0.5f;

    /// <summary>Each swipe moves every piece that can go its way.</summary>
    public bool MovesAll;

    /// <summary>A piece also glows while it glides, and not only while it is held.</summary>
    protected virtual bool GlowsOnItsWay => false;

    protected override bool IsSolved => PieceScript.Exists(piece => piece.WinIndex != -1)
        && PieceScript.TrueForAll(piece => piece.WinIndex == -1 || piece.CurrentPlace == piece.WinIndex);

    /// <summary>The places that a piece may go to from a place; it takes the first that is free.</summary>
    protected virtual IEnumerable<int> Neighbours(int place, SwipeDirection direction) => Points[place].Towards(direction);

    /// <summary>Whether a piece may go to a free neighbour now.</summary>
    protected virtual bool MayMove(MovablePiece piece, int place) => true;

    /// <summary>In which order all pieces move: first those that stand in another's way.</summary>
    protected virtual IEnumerable<MovablePiece> InOrder(SwipeDirection direction) =>
        PieceScript.SelectMany(piece => Neighbours(piece.CurrentPlace, direction)).Select(PieceOn).OfType<MovablePiece>().Union(PieceScript);

    /// <summary>A swipe counts, whether or not anything can move.</summary>
    protected virtual void Swiped(SceneObject thing, SwipeDirection direction) { }

    /// <summary>The pointer has moved on with what it holds, which hasn't gone anywhere yet.</summary>
    protected virtual void Dragged() { }

    /// <summary>Pieces have come to rest, and the puzzle is about to be judged.</summary>
    protected virtual void Arrived(IReadOnlyList<MovablePiece> pieces) { }

    protected MovablePiece? PieceOn(int place) => PieceScript.Find(piece => piece.CurrentPlace == place);

    protected override void SetUp()
    {
        foreach (var piece in PieceScript) piece.Start = piece.Object.At;
        TakeSwipes();
    }

    protected override void SetBack()
    {
        LetGo();
        PieceScript.ForEach(PutBack);
    }

    protected override void LayOutSolved()
    {
        LetGo();
        foreach (var piece in PieceScript)
        {
            if (WinPieces.Count == 0 && piece.WinIndex != -1) Put(piece, piece.WinIndex);
            else piece.Object.Hide();
        }
        foreach (var piece in WinPieces) piece.Show();
    }

    /// <summary>Sets a piece on the place from which it starts, at once.</summary>
    protected void PutBack(MovablePiece piece)
    {
        Put(piece, piece.OriginalPlace);
        piece.CameFrom = -1;
    }

    /// <summary>Sets a piece on a place at once.</summary>
    protected void Put(MovablePiece piece, int place)
    {
        piece.CurrentPlace = place;
        piece.Object.At = At(piece, place);
    }

    /// <summary>The place to which a piece would go, or -1.</summary>
    /// <param name="finger">Where it was let go, if it goes that far.</param>
    int Aim(MovablePiece piece, SwipeDirection direction, Vec? finger = null)
    {
        int place = Next(piece.CurrentPlace);
        while (finger is { } end && place != -1 && Next(place) is >= 0 and var next && Away(next, end) < Away(place, end)) place = next;
        return place;

        int Next(int from) => Neighbours(from, direction).FirstOrDefault(to => PieceOn(to) is null && MayMove(piece, to), -1);
        float Away(int at, Vec end) => Vec.Distance(PointsObj[at].WorldAt, end);
    }

    /// <summary>Moves a piece, or all of them; false if none can go.</summary>
    bool Move(MovablePiece swiped, SwipeDirection direction, Vec? finger = null)
    {
        var moved = new List<MovablePiece>();
        foreach (var piece in MovesAll ? [.. InOrder(direction)] : new[] { swiped })
        {
            if (Aim(piece, direction, finger) is not (>= 0 and var place)) continue;
            (piece.CurrentPlace, piece.CameFrom) = (place, piece.CurrentPlace);
            moved.Add(piece);
        }
        if (moved.Count > 0) Play(Glide([.. moved.Distinct()]));
        return moved.Count > 0;
    }

    IEnumerator Glide(MovablePiece[] pieces)
    {
        Sound(PuzzleSound.Move);
        if (GlowsOnItsWay) spotlight.Glow(pieces[0].Object);
        (SceneObject Thing, Vec To)[] ways = [.. pieces.Select(piece => (piece.Object, At(piece, piece.CurrentPlace)))];
        var tooFar = ways.Select(way => (way.Thing, Vec.Lerp(way.Thing.At, way.To, Beyond)));
        yield return this.Together(GlideSeconds * (1 - Settling), [.. tooFar]).With(Ease.OutCubic);
        yield return this.Together(GlideSeconds * Settling, ways);
        if (GlowsOnItsWay) spotlight.Off();
        Arrived(pieces);
    }

    // As far from the piece's start as the places are from each other: so it lies in each as it was drawn in the first.
    Vec At(MovablePiece piece, int place) => piece.Start + Seen(place) - Seen(piece.OriginalPlace);

    Vec Seen(int place) => Object.FromWorld(PointsObj[place].WorldAt);

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        var next = Points.SelectMany(point => Swipe.All.SelectMany(point.Towards));
        foreach (int place in next.Where(place => place < 0 || place >= Points.Count).Distinct())
            yield return $"a place leads to a place {place} that there is not";
        foreach (var (place, point) in Points.Index())
            foreach (var direction in Swipe.All)
                foreach (int to in point.Towards(direction))
                    if (PointsObj.ElementAtOrDefault(to) is { } other && !IsNext(PointsObj[place], direction, other))
                        yield return $"place {place} leads {direction.ToString().ToLowerInvariant()} to place {to}, which is not next to it there";
        if (PieceScript.Exists(piece => piece.OriginalPlace < 0 || piece.OriginalPlace >= Points.Count)) yield return "a piece starts from a place that there is not";
        if (PieceScript.Exists(piece => piece.WinIndex >= Points.Count)) yield return "a piece belongs on a place that there is not";
        if (PieceScript.DistinctBy(piece => piece.OriginalPlace).Count() < PieceScript.Count) yield return "two pieces start from the same place";
    }

    bool IsNext(SceneObject place, SwipeDirection direction, SceneObject next)
    {
        var way = next.WorldAt - place.WorldAt;
        return Swipe.Along(way) == direction && (SlidesOn || !PointsObj.Exists(LiesBetween));

        // The way past it is no longer.
        bool LiesBetween(SceneObject other)
        {
            var (before, after) = (Vec.Distance(place.WorldAt, other.WorldAt), Vec.Distance(other.WorldAt, next.WorldAt));
            return MathF.Min(before, after) > way.Length / 10 && before + after < 1.01f * way.Length;
        }
    }
}
