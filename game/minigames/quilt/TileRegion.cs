using Zeza.Engine;

namespace Zeza_Common.Quilt;

/// <summary>The quilt on its frame: it lays a level out, knows where a piece fits, and when all is covered.</summary>
public sealed partial class TileRegion : Component
{
    /// <summary>The seconds from cell to cell when a solved quilt fades.</summary>
    public const float FadeStep = 0.03f;

    /// <summary>How near to its cell a piece must be held, in world units.</summary>
    const float Reach = 0.4f;

    public required MainController mainController;
    public required MonoUtils Kit;

    /// <summary>The cells to be covered, each with the light that says "here".</summary>
    readonly Dictionary<Cell, SceneObject> slots = [];

    public List<Piece> pieces { get; } = [];

    IEnumerable<Piece> Placed => pieces.Where(piece => piece.status == Piece.Status.OnBoard);

    /// <summary>Every cell has its cloth, though the last piece may still be on its way.</summary>
    internal bool IsCovered => pieces.Sum(piece => piece.boardPositions.Length) >= slots.Count;

    public Vec WorldOf(Cell cell) => Object.ToWorld(cell.LocalPosition);

    public void Load(GameLevel level)
    {
        foreach (var thing in Kit.Layers.SelectMany(layer => layer.Children).ToList()) thing.Destroy();
        slots.Clear();
        pieces.Clear();
        hintPieces.Clear();

        var cells = level.Slots.Concat(level.Stones).ToList();
        Object.At = -Cell.Middle(cells);
        foreach (var cell in cells) Lay(Kit.tile_background2, cell, Kit.backgroundTilesTransform);
        foreach (var cell in level.Stones) Lay(Kit.tile_stone, cell, Kit.backgroundTilesTransform);
        foreach (var cell in level.Slots)
        {
            Lay(Kit.tile_background, cell, Kit.backgroundTilesTransform);
            slots[cell] = Lay(Kit.tile_highlight, cell, Kit.highlightsTransform);
        }
        LoadPieces([.. level.Patches]);
        foreach (var fresh in (SceneObject[])[Object, Kit.bottomRegion])
        {
            fresh.Alpha = 0;
            fresh.FadeTo(1, 0.35f);
        }
    }

    void LoadPieces(List<Patch> patches)
    {
        var outlines = patches.SelectMany(patch => patch.Tray.GetMatchPositions(patch.Cells)).ToList();
        foreach (var cell in outlines) Lay(Kit.tile_background_bottom, cell, Kit.bottomRegionBGTransform, Piece.SCALED_TILE);
        Kit.bottomRegionBGTransform.At = Kit.piecesBottomTransform.At = -Cell.Middle(outlines) * Piece.SCALED_TILE;
        foreach (var (id, patch) in patches.Index())
        {
            pieces.Add(CreatePiece(id, patch, Kit.piecesBottomTransform));
            pieces[id].LayInTray();
        }
    }

    Piece CreatePiece(int id, Patch patch, SceneObject layer) => Kit.piecePrefab.Copy<Piece>(layer, copy => copy.Get<Piece>()!.Cut(this, id, patch));

    static SceneObject Lay(Template tile, Cell cell, SceneObject layer, float scale = 1) =>
        tile.Copy(layer, copy => (copy.At, copy.Scale) = (cell.LocalPosition * scale, Vec.One * scale));

    /// <summary>Lights the cells that would take a piece where it is held, and gives them; none if it doesn't fit there.</summary>
    internal Cell[] CheckMatch(Piece piece)
    {
        var free = slots.Keys.Except(pieces.SelectMany(other => other.boardPositions)).ToList();
        float Way(Cell cell) => Vec.Distance(WorldOf(cell), piece.Object.WorldAt);
        Cell[] matches = free.Exists(cell => Way(cell) < Reach) ? free.MinBy(Way).GetMatchPositions(piece.Patch.Cells) : [];
        if (!matches.All(free.Contains)) matches = [];
        foreach (var (cell, light) in slots) light.Shown = matches.Contains(cell);
        return matches;
    }

    internal void ResetMatchColor()
    {
        foreach (var light in slots.Values) light.Hide();
    }

    internal void CheckGameComplete()
    {
        var covering = Placed.SelectMany(piece => piece.tiles.Zip(piece.boardPositions)).ToList();
        if (covering.Count < slots.Count) return;
        foreach (var (number, (tile, _)) in covering.OrderByDescending(one => one.Second.Column + one.Second.Row).Index())
            tile.FadeOut(number * FadeStep);
        foreach (var hint in hintPieces) hint.Object.Destroy();
        hintPieces.Clear();
        mainController.OnComplete(covering.Count);
    }
}
