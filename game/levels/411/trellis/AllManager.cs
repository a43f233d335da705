using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Common.Zeza_Level_411;

/// <summary>A panel of canes: for each way in at its foot, counted from the left, the way out at its top.</summary>
public sealed class Lines : Component
{
    public required List<int> Ways;
}

/// <summary>An ivy at the foot of a board, which grows as far as the panels lead it.</summary>
public sealed class Ivy
{
    public required Line Stem;

    /// <summary>Over which of the ways in it stands, and under which way out its post.</summary>
    public int Foot, Post;

    /// <summary>Shines when it has found its post.</summary>
    public required SceneObject Shine;
}

/// <summary>One board of the trellis: its places from below, and its ivies.</summary>
public sealed class Board
{
    public required SceneObject Object;
    public required List<SceneObject> Points;
    public required List<Ivy> Ivies;
}

/// <summary>The trellis: two boards after each other, on which panels of canes lead every ivy to its own post.</summary>
public sealed class AllManager : DragToTarget
{
    const float WaysApart = 100, PanelHeight = 96, Lying = 0.2f;

    public required List<Board> Boards;

    int shown;

    public AllManager() => (PlacedCanMove, MissGoesHome, KeepsGrip) = (true, true, false);

    protected override float EndSeconds => IsSkipped ? 0.3f : 0.5f;

    protected override void SetBack()
    {
        base.SetBack();
        ShowBoard(0);
    }

    protected override void LayOutSolved()
    {
        base.LayOutSolved();
        ShowBoard(Boards.Count - 1);
    }

    void ShowBoard(int board)
    {
        shown = board;
        Boards.Select(other => other.Object).ShowOnly(board);
    }

    // If another panel lies there, the free place beside it won't do.
    protected override IEnumerable<SceneObject> PlacesFor(DragPiece piece) => [Boards[shown].Points.MinBy(point => DistanceTo(point, piece))!];

    // Only a place that is taken says no.
    protected override bool IsMissHeard(DragPiece piece) => PlacesFor(piece).Any(point => DistanceTo(point, piece) < Reach);

    static float DistanceTo(SceneObject point, DragPiece piece) => Vec.Distance(point.WorldAt, piece.Piece.WorldAt);

    protected override void Placed(DragPiece piece)
    {
        bool isFull = Boards[shown].Points.TrueForAll(point => PanelOn(point) is { IsRight: true });
        if (!isFull || shown == Boards.Count - 1) return;
        Sound(PuzzleSound.Solved);
        ShowBoard(shown + 1);
    }

    DragPiece? PanelOn(SceneObject point) => Pieces.Find(piece => piece.Place == point);

    // An ivy follows the panels while they lie in their places, also when one is being lifted away.
    protected override void OnFrame()
    {
        var board = Boards[shown];
        foreach (var ivy in board.Ivies)
        {
            int way = ivy.Foot;
            List<Vec> stem = [PortOf(board, 0, way, -1)];
            foreach (var (row, point) in board.Points.Index())
            {
                if (PanelOn(point) is not { } panel || Vec.Distance(panel.Piece.WorldAt, point.WorldAt) > Lying) break;
                way = panel.Piece.Get<Lines>()!.Ways[way];
                stem.Add(PortOf(board, row, way, 1));
            }
            ivy.Stem.Points = stem.Count > 1 ? stem : [];
            ivy.Shine.Shown = stem.Count > board.Points.Count && way == ivy.Post;
        }
    }

    static Vec PortOf(Board board, int row, int way, int side) =>
        board.Points[row].ToWorld(new Vec((way - (board.Ivies.Count - 1) / 2f) * WaysApart, side * PanelHeight / 2));
}
