/*
 * Moves a piece between basket and quilt by pointer. TileRegion calls Cut first, since the rest
 * needs region and Patch. OnPress frees the piece's cells and hangs it on the pointer, OnHold asks
 * region.CheckMatch where it fits, and OnRelease sends it to those cells or back to the tray. In
 * flight its status is OnTween and presses are refused; Settle then gives it its resting status
 * and layer.
 */
using Zeza.Engine;

namespace Zeza_Common.Quilt;

/// <summary>A patch of several hexagons, which is carried from the basket to the quilt and back.</summary>
public sealed class Piece : Component, IPressable, IHoldable, IReleasable, IHoverable
{
    public enum Status { Dragging, OnBoard, OnBottom, OnTween }

    public const float SCALED_TILE = 0.5f;
    const float CarriedScale = 1.7f, GrowSeconds = 0.02f, PointerRoom = 0.3f, LiftSeconds = 0.08f;
    static readonly Vec Raised = new(-5, 9);

    /// <summary>The cloth rises above the shadow, which it has only in the basket.</summary>
    public required SceneObject Cloth, shadows;
    public required Particles Fluff;

    TileRegion region = null!;
    /// <summary>
    /// What CheckMatch last gave; if empty at release, the piece flies back to the tray.
    /// </summary>
    Cell[] matches = [];

    /// <summary>Where the pointer took the piece, and how far it hangs from there.</summary>
    Vec taken, grip;
    int touch;

    /// <summary>
    /// Index into both the region's pieces and tileSprites; a hint copy shares the number of its
    /// piece.
    /// </summary>
    public int id { get; private set; }
    public Patch Patch { get; private set; } = null!;
    public Status status { get; private set; } = Status.OnBottom;
    public List<Tile> tiles { get; } = [];

    /// <summary>The cells that it covers; none unless it lies on the quilt or sinks into it.</summary>
    public Cell[] boardPositions { get; private set; } = [];

    public bool ShowsHand => status is Status.OnBoard or Status.OnBottom && region.mainController.canPlay;
    MonoUtils Kit => region.Kit;
    Sound Sound => region.mainController.Sound;
    /// <summary>
    /// Local to piecesBottomTransform: tray cell 0,0 lies at (42, 36.372), halved to (21, 18.186).
    /// </summary>
    Vec TrayPlace => Patch.Tray.LocalPosition * SCALED_TILE;

    internal void Cut(TileRegion board, int number, Patch patch)
    {
        region = board;
        id = number;
        Patch = patch;
        foreach (var cell in patch.Cells)
        {
            // Measured from the first cell, so putting the piece's origin on one cell places all
            // its tiles. They keep the order of Patch.Cells, by which CheckGameComplete pairs them
            // with boardPositions.
            var at = cell.LocalPosition - patch.Cells[0].LocalPosition;
            Kit.tile_shadow.Copy(shadows).At = at;
            var tile = Kit.tile_normal.Copy<Tile>(Cloth);
            (tile.Object.At, tile.Cloth.Image) = (at, Kit.tileSprites[id]);
            tiles.Add(tile);
        }
    }

    /// <summary>The way from a pointer that takes it there to the piece, which hangs above: the pointer would hide it.</summary>
    internal Vec GripAt(Vec pointer) =>
        new(Object.WorldAt.X - pointer.X, PointerRoom + Object.WorldAt.Y - tiles.Min(tile => tile.Object.WorldAt.Y));

    internal void LayInTray() => (Object.At, Object.Scale) = (TrayPlace, Vec.One * SCALED_TILE);

    public void OnEnter(PointerEvent e)
    {
        if (ShowsHand) Lift(Raised * 0.6f);
    }

    public void OnLeave(PointerEvent e)
    {
        if (status != Status.Dragging) Lift(Vec.Zero);
    }

    public void OnPress(PointerEvent e)
    {
        if (!ShowsHand) return;
        // Comes before any CheckMatch, so that the cells it has just left count as free.
        LeaveBoard();
        status = Status.Dragging;
        taken = e.World;
        grip = GripAt(taken);
        touch = e.Touch;
        matches = [];
        Object.ScaleTo(CarriedScale, GrowSeconds).With(Ease.OutQuad);
        Lift(Raised);
        Sound.Play(Sound.Others.Select);
        region.mainController.Hand.Rest();
        OnHold(e);
    }

    public void OnHold(PointerEvent e)
    {
        if (status != Status.Dragging || e.Touch != touch) return;
        Object.WorldAt = e.World + grip;
        // A tap without movement leaves matches empty, so a piece tapped on the quilt goes back to
        // the basket.
        if (e.World != taken) matches = region.CheckMatch(this);
    }

    public void OnRelease(PointerEvent e)
    {
        if (status != Status.Dragging || e.Touch != touch) return;
        OnHold(e);
        region.ResetMatchColor();
        Lift(Vec.Zero);
        boardPositions = matches; // At once, or a second piece could sink into them too.
        if (matches is [])
        {
            FlyToTray(speed: 15).Then(() => LandInTray(heard: true));
            return;
        }
        // Needs boardPositions set, since IsCovered adds them up; a win is booked here, before the
        // piece lands.
        region.mainController.OnPlaced();
        status = Status.OnTween;
        Sound.Play(Sound.Others.OnBoard);
        Object.MoveAtSpeed(region.WorldOf(matches[0]), 10).Then(CompleteMoveToBoard);
    }

    public void MoveToBottom()
    {
        // Pieces in the hand, in flight or already in the basket are left alone.
        if (status != Status.OnBoard) return;
        LeaveBoard();
        FlyToTray(speed: 20).Then(() => LandInTray(heard: false));
    }

    void LeaveBoard()
    {
        Stage.Tweens.KillOf(Object);
        Object.SetParent(Kit.dragRegion);
        boardPositions = [];
        shadows.Hide();
        foreach (var tile in tiles) tile.Unpick();
    }

    Tween FlyToTray(float speed)
    {
        status = Status.OnTween;
        Stage.Tweens.KillOf(Object);
        var home = Kit.piecesBottomTransform.ToWorld(TrayPlace);
        // At speed 15 a way of 3 takes 0.2 seconds; one of 0.75 would take 0.05 and is held to
        // 0.1.
        float seconds = MathF.Max(0.1f, Vec.Distance(home, Object.WorldAt) / speed);
        // The piece is still under dragRegion, so the basket's scale is converted to that layer;
        // its size then doesn't jump when LandInTray changes the parent.
        Object.ScaleTo(SCALED_TILE * Kit.piecesBottomTransform.WorldScale.X / Kit.dragRegion.WorldScale.X, seconds).With(Ease.OutQuad);
        return Object.MoveTo(home, seconds).With(Ease.InOutSine);
    }

    void LandInTray(bool heard)
    {
        Settle(Status.OnBottom, Kit.piecesBottomTransform);
        LayInTray();
        shadows.Show();
        Object.Squash(0.1f);
        if (heard) Sound.Play(Sound.Others.OnBottom);
    }

    void CompleteMoveToBoard()
    {
        // OnBoard must be set before CheckGameComplete, which counts only pieces with that status.
        Settle(Status.OnBoard, Kit.piecesTransform);
        Object.Scale = Vec.One;
        foreach (var (number, tile) in tiles.Index()) tile.Sew(number * 0.04f);
        Fluff.Object.At = Cell.Middle(Patch.Cells) - Patch.Cells[0].LocalPosition;
        Fluff.Play();
        region.CheckGameComplete();
    }

    void Settle(Status now, SceneObject layer)
    {
        status = now;
        Stage.Tweens.KillOf(Object);
        Object.SetParent(layer);
    }

    /// <summary>
    /// Moves the cloth alone: Object, from which CheckMatch measures, is not shifted by the lift.
    /// </summary>
    void Lift(Vec to)
    {
        Stage.Tweens.KillOf(Cloth);
        Cloth.MoveLocalTo(to, LiftSeconds);
    }
}
