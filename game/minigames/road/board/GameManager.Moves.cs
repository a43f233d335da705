/*
 * Turns the pointer's press, pull and release into slides and turns of one tile at a time. OnFrame
 * keeps the pressed tile in targetTile: while it is held, CheckClickPosition slides it towards the
 * empty cell under the pointer, and on release LetGo decides between a turn, a slide, showing the
 * ways and a refusal. MoveTile and TurnTile hold IsMoving until FinishMove, which checks the road.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

// A held tile follows the pointer into empty cells, one after the other. A flick sends it into the next one.
// A tap turns it, or moves it the only way that is free; if there are several, it shows them.
public sealed partial class GameManager
{
    /// <summary>A pull that is so much of a cell long says where to.</summary>
    const float Flick = 0.12f;

    Tile? targetTile;
    Vec pressedAt;
    /// <summary>
    /// startSwipe: the pointer has reached an empty cell's marker. hasSlid: the tile has moved
    /// during this press. Either one keeps the release from counting as a tap.
    /// </summary>
    bool startSwipe, hasSlid;

    public bool IsMoving { get; private set; }

    Vec Pull => Stage.Pointer.World - pressedAt;
    /// <summary>
    /// On a board with cells 1.5 units wide, a pull shorter than 0.18 units is a tap.
    /// </summary>
    bool IsTap => Pull.Length < Flick * board.CellWidth;

    SceneObject? Picked => Stage.Physics.At(Stage.Pointer.World)?.Object;

    protected override void OnFrame()
    {
        var pointer = Stage.Pointer;
        if (pointer.WentDown && !IsMoving && !isWin && PageKeys.Topmost is null)
        {
            targetTile = GetTileClicked();
            pressedAt = pointer.World;
            startSwipe = false;
            hasSlid = false;
        }
        if (targetTile is not { } tile) return;
        if (!IsMoving) CheckClickPosition(tile);
        if (pointer.Held) return;
        // The field is asked again, as CheckClickPosition may have refused the tile and cleared it
        // just before. After a slide the release does nothing more.
        if (targetTile is not null && !IsMoving && !hasSlid) LetGo(tile);
        targetTile = null;
    }

    Tile? GetTileClicked() => Picked?.GetInParents<Tile>();

    void CheckClickPosition(Tile tile)
    {
        if (Picked is not { Tag: MarkerTag } marker) return;
        startSwipe = true;
        if (TileMove.Between(Board.CellOf(tile.Object), Board.CellOf(marker)) is not { } slide) return;
        if (tile.isFixed) Refuse(tile, Sounds.moveTileSound);
        else StartRoutine(MoveTile(tile, slide));
    }

    void LetGo(Tile tile)
    {
        // A rotatable tile turns whenever the pointer is let go over it, even after a pull longer
        // than a tap; it slides only if the pointer leaves it.
        if (tile.isRotatable && !startSwipe && GetTileClicked() == tile) StartRoutine(TurnTile(tile));
        else if (!startSwipe && MeantSlide(tile) is { } slide) StartRoutine(MoveTile(tile, slide));
        else if (!startSwipe && IsTap && FreeMoves(tile) is [_, _, ..] ways) Ask(tile, ways);
        else Refuse(tile);
    }

    /// <summary>The slide that a flick, or a tap on a tile that doesn't turn, leaves no doubt about.</summary>
    TileMove? MeantSlide(Tile tile)
    {
        var free = FreeMoves(tile);
        if (IsTap) return free is [var only] && !tile.isRotatable ? only : null;
        // The longer axis decides, and a tie goes to the vertical: a pull of (0.3, -0.5) means D.
        char way = MathF.Abs(Pull.X) > MathF.Abs(Pull.Y) ? Pull.X > 0 ? 'R' : 'L' : Pull.Y > 0 ? 'U' : 'D';
        // The cast to a nullable makes an empty result null; without it, it would be a default
        // move that looks like a real one.
        return free.Where(move => move.Way == way).Cast<TileMove?>().FirstOrDefault();
    }

    List<TileMove> FreeMoves(Tile tile)
    {
        if (tile.isFixed) return [];
        var (column, row) = Board.CellOf(tile.Object);
        return [.. TileMove.Ways.Select(way => new TileMove(column, row, way)).Where(move => IsFree(move.Target))];
    }

    /// <summary>
    /// Cells are worked out from where the tiles lie at this moment, so the answer holds only while
    /// none is sliding.
    /// </summary>
    bool IsFree((int Column, int Row) cell) => board.Cells.Contains(cell) && !tiles.Any(tile => Board.CellOf(tile.Object) == cell);

    void Ask(Tile tile, List<TileMove> ways)
    {
        var from = tile.Object.At;
        tile.Lean(ways.ConvertAll(way => (Board.PlaceOf(way.Target) - from).Unit));
        Sounds.PlaySound(Sounds.moveTileSound);
    }

    void Refuse(Tile tile, Clip? sound = null)
    {
        // Ends the gesture, or a fixed tile held over an empty cell would shake and sound again on
        // each frame.
        targetTile = null;
        tile.Shake();
        Sounds.PlaySound(sound ?? Sounds.refusalSound);
    }

    IEnumerator MoveTile(Tile tile, TileMove slide)
    {
        (IsMoving, hasSlid) = (true, true);
        manager.walkThrough.Made($"{slide}");
        Sounds.PlaySound(Sounds.dragSound);
        // The time is the cell's width in world units divided by the speed, so tiles keep the same
        // pace on boards with wider cells.
        yield return Wait.For(tile.Object.MoveLocalTo(Board.PlaceOf(slide.Target), board.CellWidth / Tile.movSpeed).With(Ease.OutQuad));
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
        // The tile is settled before the road is checked, because the check goes by which
        // colliders touch.
        tile.Settle();
        manager.RaiseDust(tile.Object);
        Sounds.PlaySound(Sounds.moveTileSound);
        CheckPathCompleted();
        manager.walkThrough.ShowNext();
    }
}
