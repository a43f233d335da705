namespace Zeza.ExtraPuzzle_2;

// What is kept of a crate that isn't empty yet, and how it goes on from there.
public sealed partial class Manager
{
    const int Gone = -1;

    /// <param name="Turn">Of the crate, in degrees.</param>
    /// <param name="Slots">Where each piece lies, by the number of its slot.</param>
    /// <param name="Move">It was under way, and is made once more.</param>
    sealed record Round(int Level, int Resets, int Moves, int Turn, bool IsFlipped, int[] Slots, string? Move);

    List<Point> Slots => [.. Level!.Object.GetInChildren<Point>()];

    void KeepRound(string? move = null)
    {
        var slots = Slots.ConvertAll(slot => slot.Object.At);
        earnedCoinsManager.KeepRound(new Round(levelIndex, resetCount, CurrentMove, board.Turned, board.isFlipped,
            [.. Level!.Pieces.Select(piece => piece.Object.Shown ? slots.IndexOf(piece.Object.At) : Gone)], move));
    }

    bool CanGoOn(Round round)
    {
        var taken = round.Slots.Where(slot => slot != Gone).ToList();
        return round.Level == levelIndex && round.Resets >= 0 && round.Moves >= 0 && round.Turn % 90 == 0
            && round.Slots.Length == Level!.Pieces.Count && taken.Distinct().Count() == taken.Count
            && taken.TrueForAll(slot => slot >= 0 && slot < Slots.Count)
            && round.Move is null or TurnLeft or TurnRight or Flip;
    }

    void GoOnWith(Round round)
    {
        (resetCount, CurrentMove) = (round.Resets, round.Moves);
        board.LieAs(round.Turn, round.IsFlipped);
        var slots = Slots;
        foreach (var (piece, slot) in Level!.Pieces.Zip(round.Slots))
        {
            piece.Object.Shown = slot != Gone;
            if (slot != Gone) piece.Object.At = slots[slot].Object.At;
        }
        updateText();
        KeepRound();
        if (CurrentMove < Level.Moves) walkThrough.Stop();
        if (round.Move is { } move) Play(move);
        else if (!Fruits.Any()) StartRoutine(Pay());
        else if (CurrentMove < 1) StartRoutine(checkMoves());
    }
}
