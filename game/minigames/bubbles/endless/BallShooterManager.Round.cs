namespace Zeza_Common.Bubbles;

// What is kept of a round, and how it goes on from there.
public sealed partial class BallShooterManager
{
    /// <summary>The board between two shots, or after a pop whose loose balls have still to fall.</summary>
    /// <param name="Rows">As a layout writes them.</param>
    sealed record Round(int Stars, int Misses, BallColors Loaded, BallColors Next, BallColors Spare, string Rows);

    void KeepRound() => earnedCoins.KeepRound(new Round(damagedBallCount, ballCount,
        ballHolder.Ball!.Color, coming, exchangeBall.Ball!.Color, Join(Field.Write())));

    internal override void Swapped() => KeepRound();

    bool CanGoOn(Round round) => round.Stars >= 0 && round.Misses is >= 0 and <= MAX_CONSECUTIVE_BALLS
        && IsServed(round.Loaded) && IsServed(round.Next) && IsServed(round.Spare)
        && CanHang(round.Rows, Space.Rows);

    void GoOnWith(Round round)
    {
        Load(round.Stars, round.Loaded, round.Next, round.Spare);
        CountMisses(round.Misses);
        HangUp(round.Rows);
        Line.Watch(Field);
        StartRoutine(DropLoose());
    }
}
