/*
 * Carries out written moves as a press on one cell and a release on another, then waits for the
 * slabs to rest.
 */
using Zeza.Engine;
using Zeza_Common.Earned_Coins.P11;

namespace Zeza.Tools;

/// <summary>Slides and turns the road's slabs by pointer.</summary>
internal sealed class RoadPilot(Headless player)
{
    readonly MainManager game = player.Stage.Find.First<MainManager>()!;

    public Vec At(int column, int row) => game.cam.ToScreen(game.Level!.board.Object.ToWorld(Board.PlaceOf((column, row))));

    public void Play(params IEnumerable<string> moves)
    {
        foreach (var move in moves.Select(text => TileMove.Read(text)!.Value))
        {
            player.Stage.Pointer.Press(At(move.Column, move.Row));
            // Press and release get a frame each, so the game sees the pointer down before it goes
            // up elsewhere.
            player.Frame();
            player.Stage.Pointer.Release(At(move.Target.Column, move.Target.Row));
            player.Frame();
            player.PlayUntil(() => !game.Level!.IsMoving, 1);
        }
    }
}
