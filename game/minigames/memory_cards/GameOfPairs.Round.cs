/*
 * Turns the cards on the table into a record of plain numbers, and such a record back into a
 * running level. CanGoOn measures a record against the layout and faces of the current LevelId, so
 * the level must be set before it is asked, and GoOnWith is for records that pass.
 */
namespace Zeza_Common.Earn_Coins_P1;

// What is kept of a level that was begun, and how it goes on from there.
public sealed partial class Manager
{
    sealed record Round(int Level, int WrongPairs, Dealt[] Cards);

    /// <param name="Face">Its place among the faces of the level's kind.</param>
    readonly record struct Dealt(int Pair, int Face, bool IsOpen);

    /// <summary>
    /// Cards in closing are kept as closed although they still count as open, because Close clears
    /// isOpened only when its turn ends.
    /// </summary>
    void KeepRound(params List<Point> closing) => earnedCoinsPuzzleManager.KeepRound(new Round(LevelId, WrongPairs,
        [.. Cards.Select(card => new Dealt(card.id, FacesOfKind.IndexOf(card.Face.Image!), card.isOpened && !closing.Contains(card)))]));

    bool CanGoOn(Round round)
    {
        var pairs = round.Cards.GroupBy(card => card.Pair).Select(pair => pair.ToList()).ToList();
        // Two half-open pairs can't be resumed, since firstPoint holds a single card.
        return round.Level == LevelId && round.WrongPairs >= 0 && round.Cards.Length == Layout.Count
            && pairs.TrueForAll(pair => pair is [var one, var other] && one.Face == other.Face && one.Face >= 0 && one.Face < FacesOfKind.Count)
            && pairs.DistinctBy(pair => pair[0].Face).Count() == pairs.Count
            && pairs.Count(IsHalfOpen) <= 1;
    }

    static bool IsHalfOpen(List<Dealt> pair) => pair[0].IsOpen != pair[1].IsOpen;

    void GoOnWith(Round round)
    {
        Deal(round.Cards);
        WrongPairs = round.WrongPairs;
        firstPoint = Cards.Find(card => card.isOpened && Cards.Exists(other => other.id == card.id && !other.isOpened));
        teaching &= !Cards.Exists(card => card.isOpened);
        // With all cards open no tap can bring the win any more, so it is raised from here.
        if (!IsSolved) return;
        After(WinSeen, () =>
        {
            OnWon.Raise(LevelId - 1);
            ShowWin();
        });
    }
}
