using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A board of places on which pieces glide from one to the next, where the player swipes them.</summary>
public abstract class MovablePointsPuzzle : BasePuzzle
{
    // A piece runs a little too far and settles.
    const float GlideSeconds = 0.36f, SettleSeconds = 0.14f, Beyond = 1.03f;

    // How much of its way a piece gives before it is let go.
    const float Give = 0.1f;

    public List<MovablePoints> Points = [];

    /// <summary>Where each place lies; the pieces are drawn in those from which they start.</summary>
    [AsLongAs(nameof(Points))]
    public List<SceneObject> PointsObj = [];

    public List<MovablePiece> PieceScript = [];

    /// <summary>For each piece how it looks when the puzzle is solved, for who skips it.</summary>
    [AsLongAs(nameof(PieceScript))]
    public List<SceneObject> WinPieces = [];

    /// <summary>Sounds when something is right (0).</summary>
    public AudioManager? BlinkAudioManager;

    /// <summary>Which of the host's sounds a gliding piece makes.</summary>
    private protected abstract int GlideSound { get; }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var piece in PieceScript) (piece.Manager, piece.CurrentPlace, piece.Start) = (this, piece.OriginalPlace, piece.Object.At);
    }

    protected override void SetBack()
    {
        foreach (var piece in PieceScript)
        {
            piece.CurrentPlace = piece.OriginalPlace;
            piece.Object.At = piece.Start;
        }
    }

    protected override void ShowSolved()
    {
        foreach (var piece in PieceScript) piece.Object.Hide();
        foreach (var piece in WinPieces) piece.Show();
    }

    /// <summary>Lets a held piece give a little towards where it would go.</summary>
    internal void Lean(MovablePiece piece, int place, float pull)
    {
        if (!CanPlay) return;
        var home = At(piece, piece.CurrentPlace);
        piece.Object.At = IsFree(place) ? Vec.Lerp(home, At(piece, place), MathF.Min(pull / 1000, Give)) : home;
    }

    internal void Move(MovablePiece piece, int place)
    {
        if (!CanPlay || !IsFree(place)) return;
        piece.CurrentPlace = place;
        PlaySound(GlideSound);
        Play(Glide(piece));
    }

    bool IsFree(int place) => place != -1 && !PieceScript.Exists(piece => piece.CurrentPlace == place);

    IEnumerator Glide(MovablePiece piece)
    {
        var (from, to) = (piece.Object.At, At(piece, piece.CurrentPlace));
        yield return piece.Object.MoveLocalTo(Vec.Lerp(from, to, Beyond), GlideSeconds).With(Ease.OutCubic);
        yield return piece.Object.MoveLocalTo(to, SettleSeconds).With(Ease.InOutSine);
        Arrived();
    }

    /// <summary>A piece has come to rest.</summary>
    private protected virtual void Arrived() { }

    // As far from the piece's start as the places are from each other: so it lies in each as it was drawn in the first.
    Vec At(MovablePiece piece, int place) => piece.Start + Seen(place) - Seen(piece.OriginalPlace);

    Vec Seen(int place) => Object.FromWorld(PointsObj[place].WorldAt);

    public override IEnumerable<string> Check()
    {
        foreach (int place in Points.SelectMany(point => new[] { point.left, point.right, point.up, point.down }).Where(place => place < -1 || place >= Points.Count).Distinct())
            yield return $"a place leads to a place {place} that there is not";
        if (PieceScript.Exists(piece => piece.OriginalPlace < 0 || piece.OriginalPlace >= Points.Count)) yield return "a piece starts from a place that there is not";
        if (PieceScript.DistinctBy(piece => piece.OriginalPlace).Count() < PieceScript.Count) yield return "two pieces start from the same place";
    }
}
