using Zeza.Engine;
using Zeza_Common.ExtraHex;

namespace Zeza.Tools;

/// <summary>Pieces are dragged into the tray until three links of a chain go off.</summary>
internal sealed class TrayMoment : BusiestMoment
{
    public override int[] States => [8];

    public override void Play(Headless player)
    {
        foreach (var (kind, cell) in (ReadOnlySpan<(int, int)>)[(3, 14), (3, 13), (2, 10), (2, 11), (1, 7), (1, 8), (1, 9)]) Place(player, kind, cell);
        player.Play(2);
    }

    /// <summary>Lets a piece of this kind come, and drags it into a cell.</summary>
    public static void Place(Headless player, int kind, int cell)
    {
        var game = player.Stage.Find.First<Manager>()!;
        game.spwanObjects(kind);
        player.Drag(game.spwanPoint.CanvasAt, () => game.allPoints[cell].Object.CanvasAt);
    }
}
