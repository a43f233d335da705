using Zeza.Engine;

namespace Zeza_Common.Quilt;

/// <summary>What a quilt is made of, and the layers that it is laid on.</summary>
public sealed class MonoUtils : Component
{
    public required Template tile_background, tile_background2, tile_background_bottom, tile_shadow, tile_stone, tile_normal, tile_highlight;
    public required Template piecePrefab;

    /// <summary>A cloth for each piece of a level.</summary>
    public List<Image> tileSprites = [];

    public required SceneObject backgroundTilesTransform, hintPiecesTransform, highlightsTransform, piecesTransform;
    public required SceneObject bottomRegion, bottomRegionBGTransform, piecesBottomTransform, dragRegion;

    public IEnumerable<SceneObject> Layers =>
        [backgroundTilesTransform, hintPiecesTransform, highlightsTransform, piecesTransform, bottomRegionBGTransform, piecesBottomTransform, dragRegion];

    public override IEnumerable<string> Check() => tileSprites.Count < GameLevel.MostPieces ? [$"expected {GameLevel.MostPieces} cloths"] : [];
}
