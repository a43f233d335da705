namespace Zeza_Common.Earn_Coins_P6;

// What is kept of a flight. Who comes back takes off anew, with a clear sky, his stars and his speed.
public sealed partial class ZezaFlapManager
{
    /// <param name="Stage">Even ones are flown by night.</param>
    /// <param name="Stretches">How many have come.</param>
    sealed record Flight(int Stars, int Stage, int Stretches);

    int FastestStage => Math.Min(LastStage, speedStages.Count - 1);

    void KeepFlight() => earnCoinManager.KeepRound(new Flight(coinCount, currentStage, obstacleCurrentCount));

    bool CanGoOn(Flight flight) => flight is { Stars: > 0, Stage: >= 0, Stretches: >= 0 } && flight.Stage <= FastestStage;

    void GoOnWith(Flight flight)
    {
        (coinCount, currentStage, obstacleCurrentCount, hasFlown) = (flight.Stars, flight.Stage, flight.Stretches, true);
        coinText.Text = $"{coinCount}";
        if (flight.Stage % 2 == 1) ChangeDayAndNight();
    }
}
