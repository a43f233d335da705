using Zeza.Engine;
using Zeza_Common.VoviDidud;

namespace Zeza.Tools;

/// <summary>Swipes parcels by pointer at a person's pace: half a second a move, and past a lantern just after it has flashed.</summary>
internal sealed class ParcelPilot(Headless player)
{
    // With the drag itself, half a second.
    const float Thinking = 0.28f;

    Manager Board => player.Stage.Find.First<Manager>()!;

    public Vec At(int row, int col) => Board.screenGrid.GetCellCenter(row, col) * SceneObject.CanvasUnitsInWorld;

    public void Play(params IEnumerable<string> moves)
    {
        var board = Board;
        foreach (var move in moves.Select(text => BoxSwipe.Read(text)!.Value))
        {
            player.PlayUntil(() => board.IsReadyFor(move), 10);
            player.Play(Thinking);
            player.PlayUntil(() => LanternsAllow(board), 4);
            Swipe(move);
        }
    }

    static bool LanternsAllow(Manager board)
    {
        var lanterns = board.TotalBoxes.OfType<Lantern>().ToList();
        bool isUrgent = lanterns.Exists(lantern => lantern.InBeam.Any());
        return isUrgent || lanterns.TrueForAll(lantern => lantern.Charge < 0.2f);
    }

    public void Swipe(BoxSwipe move) => player.Drag(At(move.Row, move.Col), () => At(move.Target.Row, move.Target.Col));
}
