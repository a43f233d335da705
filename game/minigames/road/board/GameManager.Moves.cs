using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

// A held tile follows the pointer into empty cells, one after the other; a tapped one turns.
public sealed partial class GameManager
{
    Tile? targetTile;
    bool startSwipe, hasSlid;

    public bool IsMoving { get; private set; }

    SceneObject? Picked => Stage.Physics.At(Stage.Pointer.World)?.Object;

    protected override void OnFrame()
    {
        var pointer = Stage.Pointer;
        if (pointer.WentDown && !IsMoving && !isWin && PageKeys.Topmost is null)
        {
            targetTile = GetTileClicked();
            startSwipe = false;
            hasSlid = false;
        }
        if (targetTile is not { } tile) return;
        if (!IsMoving) CheckClickPosition(tile);
        if (pointer.Held) return;
        if (targetTile is not null && !IsMoving && !hasSlid) LetGo(tile);
        targetTile = null;
    }

    Tile? GetTileClicked() => Picked?.GetInParents<Tile>();

    void CheckClickPosition(Tile tile)
    {
        if (Picked is not { Tag: MarkerTag } marker) return;
        startSwipe = true;
        if (TileMove.Between(Board.CellOf(tile.Object), Board.CellOf(marker)) is not { } slide) return;
        if (tile.isFixed) Refuse(tile);
        else StartRoutine(MoveTile(tile, slide, marker.At));
    }

    void LetGo(Tile tile)
    {
        if (tile.isRotatable && !startSwipe && GetTileClicked() == tile) StartRoutine(TurnTile(tile));
        else Refuse(tile);
    }

    void Refuse(Tile tile)
    {
        targetTile = null;
        tile.Shake();
        Sounds.PlaySound(Sounds.refusalSound);
    }

    IEnumerator MoveTile(Tile tile, TileMove slide, Vec targetPosition)
    {
        (IsMoving, hasSlid) = (true, true);
        manager.walkThrough.Made($"{slide}");
        Sounds.PlaySound(Sounds.dragSound);
        yield return Wait.For(tile.Object.MoveLocalTo(targetPosition, board.CellWidth / Tile.movSpeed).With(Ease.OutQuad));
        FinishMove(tile);
    }

    IEnumerator TurnTile(Tile tile)
    {
        IsMoving = true;
        var (column, row) = Board.CellOf(tile.Object);
        manager.walkThrough.Made($"{new TileMove(column, row, TileMove.Turn)}");
        Sounds.PlaySound(Sounds.turnSound);
        tile.BeginRotation();
        yield return Wait.Until(() => !tile.rotating);
        FinishMove(tile);
    }

    void FinishMove(Tile tile)
    {
        IsMoving = false;
        tile.Settle();
        manager.RaiseDust(tile.Object);
        Sounds.PlaySound(Sounds.moveTileSound);
        CheckPathCompleted();
        manager.walkThrough.ShowNext();
    }
}
