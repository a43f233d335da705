using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_405;

/// <summary>The beam leads Timo's boat from gap to gap. The first step off the safe way sends it back to where it began, and is pointed out from then on.</summary>
public sealed class L104_JoysticGame : MovablePointsPuzzle
{
    const float DriftSeconds = 0.7f;

    // How far along the safe way the boat was when it met a rock.
    readonly HashSet<int> missed = [];

    /// <summary>The safe way: the places after the start, in order.</summary>
    public required List<int> OrderGo;

    /// <summary>Points from the boat at the next gap, where that was missed before; it is drawn pointing right.</summary>
    public required SceneObject NextGap;

    public SceneEvent OnRock = new();

    public L104_JoysticGame() => Moment = SwipeMoment.WhileHeld;

    /// <summary>The places reached since the start.</summary>
    public List<int> OrderMoveing { get; } = [];

    MovablePiece Boat => PieceScript[0];

    protected override float EndSeconds => 0;
    protected override bool IsSolved => OrderMoveing.SequenceEqual(OrderGo);

    protected override void SetBack()
    {
        missed.Clear();
        ToStart();
    }

    void ToStart()
    {
        base.SetBack();
        OrderMoveing.Clear();
        ShowNextGap();
    }

    protected override void ShowWon()
    {
        base.ShowWon();
        NextGap.Hide();
    }

    protected override void Swiped(SceneObject thing, SwipeDirection direction) => NextGap.Hide();

    protected override void Arrived(IReadOnlyList<MovablePiece> pieces)
    {
        OrderMoveing.Add(Boat.CurrentPlace);
        if (OrderMoveing.SequenceEqual(OrderGo.Take(OrderMoveing.Count))) ShowNextGap();
        else Play(DriftBack());
    }

    // Setting back also lets go of the swipe: held on, it would drive the boat onto the next rock.
    IEnumerator DriftBack()
    {
        missed.Add(OrderMoveing.Count - 1);
        Refuse(Boat.Object);
        OnRock.Raise();
        yield return this.Together(DriftSeconds, (Boat.Object, Boat.Start));
        ToStart();
    }

    void ShowNextGap()
    {
        NextGap.Shown = !IsSolved && missed.Contains(OrderMoveing.Count);
        if (!NextGap.Shown) return;
        var (here, next) = (PointsObj[Boat.CurrentPlace].At, PointsObj[OrderGo[OrderMoveing.Count]].At);
        (NextGap.At, NextGap.Turn) = (Vec.Lerp(here, next, 0.62f), (next - here).Angle);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        foreach (var (from, to) in OrderGo.Prepend(Boat.OriginalPlace).Zip(OrderGo))
            if (!Enum.GetValues<SwipeDirection>().Any(direction => Points.ElementAtOrDefault(from)?.Towards(direction) == to))
                yield return $"no swipe leads from place {from} to place {to} of the safe way";
    }
}
