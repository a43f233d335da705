namespace Zeza_Common.ExtraHex;

// What is kept of a round, and how it goes on from there.
public sealed partial class Manager
{
    /// <summary>The tray between two moves.</summary>
    /// <param name="Pieces">In the order in which they came: the last one may still have to merge.</param>
    sealed record Round(int Merges, int Waiting, Lying[] Pieces);

    readonly record struct Lying(int Cell, int Kind);

    void KeepRound() => earnedCoins.KeepRound(new Round(CoinsCount, SpwanedObject!.value,
        [.. presentCards.Select(card => new Lying(allPoints.IndexOf(card.CurrentPoint!), card.value))]));

    bool CanGoOn(Round round) => round.Merges >= 0 && IsKind(round.Waiting)
        && round.Pieces.All(piece => piece.Cell >= 0 && piece.Cell < allPoints.Count && IsKind(piece.Kind))
        && round.Pieces.DistinctBy(piece => piece.Cell).Count() == round.Pieces.Length;

    bool IsKind(int value) => value >= 1 && value <= Types.Length;

    void GoOnWith(Round round)
    {
        foreach (var (cell, kind) in round.Pieces)
        {
            var card = Free(kind);
            card.Appear(allPoints[cell].Object.WorldAt);
            Put(card, allPoints[cell]);
        }
        taught = round.Pieces is not [];
        ShowMerges(round.Merges);
        LightLadder(round.Pieces.Select(piece => piece.Kind).DefaultIfEmpty().Max());
        BringNext(round.Waiting);
    }
}
