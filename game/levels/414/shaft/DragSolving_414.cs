using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_414;

/// <summary>The lift of the weight shaft: it takes one weight after the other down to the bay where it belongs.</summary>
public sealed class DragSolving_414 : PuzzleFamily
{
    const float FloorSeconds = 1, OutSeconds = 0.5f, BackSeconds = 0.3f;

    readonly Spotlight spotlight = new();
    readonly List<Grip> grips = [];
    int takenAt;
    int? pulledTo;

    /// <summary>What moves: the carriage, with the weight that rides in it.</summary>
    public required SceneObject img;

    /// <summary>The floors, from the start down.</summary>
    public required List<SceneObject> place;

    /// <summary>For each floor below the start its bay.</summary>
    public required List<SceneObject> childMovePoints;

    /// <summary>In the order in which they ride.</summary>
    public required List<TileDrag> dragObjects;

    /// <summary>The floor the carriage stands on, or goes to; 0 is the start.</summary>
    public int parentMoveCount { get; private set; }

    /// <summary>The weight that rides now.</summary>
    public TileDrag? Riding => dragObjects.Find(tile => !tile.IsLockedIn);

    protected override float EndSeconds => 0;
    protected override bool IsSolved => Riding is null;

    protected override void SetUp()
    {
        grips.Add(Grip.Of(img, _ => Take(img), e => Hold(e, Lift), Release, _ => SoundChain()));
        foreach (var tile in dragObjects)
            grips.Add(Grip.Of(tile.Object, _ => Take(tile.Object), e => Hold(e, direction => Push(tile, direction) || Lift(direction)), e => ReleaseTile(tile, e), DragTile));
    }

    // The chain rattles while somebody pulls at it, whether or not the carriage moves.
    void SoundChain()
    {
        if (!IsPaused && Riding is { isMovedRight: false }) SoundDrag(PuzzleSound.Move);
    }

    void DragTile(PointerEvent e)
    {
        if (Swipe.Along(e.At - e.PressedAt) is SwipeDirection.Up or SwipeDirection.Down) SoundChain();
    }

    protected override void SetBack()
    {
        LetGo();
        parentMoveCount = 0;
        img.At = place[0].At;
        foreach (var tile in dragObjects)
        {
            tile.IsLockedIn = false;
            tile.isMovedRight = false;
            tile.Object.At = place[0].At;
        }
        ShowRiding();
    }

    protected override void LayOutSolved()
    {
        LetGo();
        img.At = place[parentMoveCount = 0].At;
        foreach (var tile in dragObjects)
        {
            tile.IsLockedIn = true;
            tile.Object.Shown = true;
            tile.Object.At = childMovePoints[tile.Depth - 1].At;
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        LetGo();
    }

    void LetGo()
    {
        pulledTo = null;
        grips.ForEach(grip => grip.Drop());
        spotlight.Off();
    }

    void ShowRiding()
    {
        foreach (var tile in dragObjects) tile.Object.Shown = tile.IsLockedIn || tile == Riding;
    }

    bool Take(SceneObject thing)
    {
        if (!MayAct() && (!IsMoving || IsWin)) return false;
        (takenAt, pulledTo) = (parentMoveCount, null);
        spotlight.Glow(thing);
        return true;
    }

    // A long pull moves on, floor by floor.
    void Hold(PointerEvent e, Func<SwipeDirection, bool> move)
    {
        if (CanPlay && e.Dragged is not null) move(Swipe.DirectionOf(e.At - e.PressedAt));
    }

    // The carriage is slower than a hand: it still goes as far as it was pulled.
    void Release(PointerEvent e)
    {
        spotlight.Off();
        if (e.Dragged is null || Swipe.DirectionOf(e.At - e.PressedAt) is not (SwipeDirection.Up or SwipeDirection.Down)) return;
        float pulled = (e.PressedAt.Y - e.At.Y) / (place[0].CanvasAt.Y - place[1].CanvasAt.Y);
        int floor = takenAt + (int)MathF.Round(pulled);
        if (MathF.Sign(pulled) == Math.Sign(floor - parentMoveCount)) pulledTo = floor;
    }

    // At the start there is no bay.
    void ReleaseTile(TileDrag tile, PointerEvent e)
    {
        Release(e);
        if (CanPlay && tile == Riding && takenAt == 0 && parentMoveCount == 0 && e.Dragged is not null && Swipe.DirectionOf(e.At - e.PressedAt) == SwipeDirection.Right)
            Refuse(tile, "L414_Weight");
    }

    protected override void OnFrame()
    {
        if (pulledTo is not { } floor || !CanPlay) return;
        if (floor == parentMoveCount || !Lift(floor > parentMoveCount ? SwipeDirection.Down : SwipeDirection.Up)) pulledTo = null;
    }

    /// <summary>Moves the carriage by one floor. A weight that sticks out in a wrong bay holds it.</summary>
    bool Lift(SwipeDirection direction)
    {
        int floor = direction switch
        {
            SwipeDirection.Down => parentMoveCount + 1,
            SwipeDirection.Up => parentMoveCount - 1,
            _ => parentMoveCount,
        };
        if (floor == parentMoveCount || floor < 0 || floor == place.Count || Riding is not { } tile) return false;
        if (tile.isMovedRight)
        {
            TellRule(tile);
            return false;
        }
        parentMoveCount = floor;
        Play(this.Together(FloorSeconds, (img, place[floor].At), (tile.Object, place[floor].At)));
        return true;
    }

    /// <summary>Slides a weight out into the bay of its floor, or back.</summary>
    bool Push(TileDrag tile, SwipeDirection direction)
    {
        var way = tile.isMovedRight ? SwipeDirection.Left : SwipeDirection.Right;
        if (tile != Riding || parentMoveCount == 0 || direction != way) return false;
        Sound(PuzzleSound.Press);
        tile.isMovedRight = !tile.isMovedRight;
        if (!tile.isMovedRight) Play(tile.Object.MoveLocalTo(place[parentMoveCount].At, BackSeconds));
        else Play(tile.Object.MoveLocalTo(childMovePoints[parentMoveCount - 1].At, OutSeconds).Then(() => Arrive(tile)));
        return true;
    }

    void Arrive(TileDrag tile)
    {
        if (parentMoveCount != tile.Depth)
        {
            TellRule(tile);
            return;
        }
        tile.IsLockedIn = true;
        if (Riding is { } next) next.Object.At = place[parentMoveCount].At;
        ShowRiding();
    }

    void TellRule(TileDrag tile)
    {
        LetGo();
        Refuse(tile, "L414_Slide");
    }

    void Refuse(TileDrag tile, string why)
    {
        Refuse(tile.Object);
        BaseLevelManager.ShowAlphaText(why);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (childMovePoints.Count != place.Count - 1) yield return "each floor but the first needs a bay";
        if (!dragObjects.Select(tile => tile.Depth).Order().SequenceEqual(Enumerable.Range(1, childMovePoints.Count))) yield return "each bay needs one weight";
        if (dragObjects.LastOrDefault()?.winId != 0) yield return "the last weight must be the one with the winId 0";
    }
}
