using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_415;

/// <summary>A piece that goes when it is tapped.</summary>
public sealed class ClickPiece
{
    /// <summary>The piece as it waits.</summary>
    public required Button Buts;

    /// <summary>What is seen of it while it goes; the piece itself, if that looks no different.</summary>
    public SceneObject? MaskRods;

    /// <summary>How far it goes, in canvas units.</summary>
    public Vec Away;

    internal Vec Start;
    internal SceneObject Going => MaskRods ?? Buts.Object;
}

/// <summary>Pieces that go one after the other, each with a tap, until none is left.</summary>
public abstract class ClickAll : PuzzleFamily
{
    const float GoSeconds = 1, LeftSeconds = 0.2f;

    public required List<ClickPiece> Pieces;

    protected override bool BeginsAnew => true;
    protected override float EndSeconds => 0;
    protected override bool IsSolved => Pieces.TrueForAll(piece => !piece.Buts.Object.Shown);

    protected override void SetUp()
    {
        foreach (var piece in Pieces)
        {
            piece.Start = piece.Going.At;
            Bind(piece.Buts, () => Tap(piece));
        }
    }

    // Whoever comes back sees for a moment what he has left.
    protected override void BeginAnew() => After(LeftSeconds, Restart);

    protected override void SetBack() => Pieces.ForEach(piece => Put(piece, waits: true));

    protected override void LayOutSolved() => Pieces.ForEach(piece => Put(piece, waits: false));

    static void Put(ClickPiece piece, bool waits)
    {
        piece.MaskRods?.Hide();
        (piece.Going.At, piece.Going.Alpha) = (piece.Start, 1);
        piece.Buts.Object.Shown = waits;
    }

    void Tap(ClickPiece piece)
    {
        if (MayAct()) Play(Go(piece));
    }

    IEnumerator Go(ClickPiece piece)
    {
        Sound(PuzzleSound.Press);
        if (piece.MaskRods is not null) piece.Buts.Object.Hide();
        piece.Going.Show();
        yield return piece.Going.MoveLocalTo(piece.Start + piece.Away, GoSeconds * 0.8f).With(Ease.InQuad);
        yield return piece.Going.FadeTo(0, GoSeconds * 0.2f);
        Put(piece, waits: false);
    }
}
