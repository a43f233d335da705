using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_405;

/// <summary>The beam leads Timo's boat from gap to gap. The first step off the safe way puts it back to where it began.</summary>
public sealed class L104_JoysticGame : MovablePointsPuzzle
{
    /// <summary>The safe way: the places after the start, in order.</summary>
    public required List<int> OrderGo;

    public SceneEvent OnRock = new();

    public L104_JoysticGame() => (Moment, ShortestSwipe) = (SwipeMoment.WhileHeld, 0);

    /// <summary>The places reached since the start.</summary>
    public List<int> OrderMoveing { get; } = [];

    MovablePiece Boat => PieceScript[0];

    protected override float EndSeconds => 0;
    protected override bool IsSolved => OrderMoveing.SequenceEqual(OrderGo);

    protected override void SetBack()
    {
        base.SetBack();
        OrderMoveing.Clear();
    }

    // A swipe that is held on goes on from there.
    protected override void Arrived(IReadOnlyList<MovablePiece> pieces)
    {
        OrderMoveing.Add(Boat.CurrentPlace);
        if (OrderMoveing.SequenceEqual(OrderGo.Take(OrderMoveing.Count))) return;
        PutBack(Boat);
        OrderMoveing.Clear();
        Sound(PuzzleSound.Wrong);
        OnRock.Raise();
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        foreach (var (from, to) in OrderGo.Prepend(Boat.OriginalPlace).Zip(OrderGo))
            if (!Swipe.All.Exists(direction => Points.ElementAtOrDefault(from)?.Towards(direction).Contains(to) == true))
                yield return $"no swipe leads from place {from} to place {to} of the safe way";
    }
}
