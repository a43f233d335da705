using Zeza.Engine;
using Zeza_Common.Quilt;

namespace Zeza.Tools;

/// <summary>The last quilt is sewn, with two hints on it, up to its wave.</summary>
internal sealed class QuiltMoment : BusiestMoment
{
    public override int[] States => [10];

    public override void Play(Headless player)
    {
        var region = player.Stage.Find.First<TileRegion>()!;
        region.Load(player.Stage.Content.Data<GameLevel>(GameState.FileOf(GameState.Levels - 1)));
        region.ShowHint();
        region.ShowHint();
        player.Play(0.4f);
        foreach (var piece in region.pieces.FindAll(piece => !piece.Patch.IsExtra))
            player.Drag(piece.Object.CanvasAt, () => PointerFor(piece, region.WorldOf(piece.Patch.Cells[0])));
        player.Play(2);
    }

    /// <summary>Where the pointer must go for the piece that hangs above it to be at a place of the world.</summary>
    internal static Vec PointerFor(Piece carried, Vec place) =>
        place * SceneObject.CanvasUnitsInWorld + carried.Stage.Pointer.At - carried.Object.CanvasAt;
}
