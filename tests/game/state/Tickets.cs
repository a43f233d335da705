using Orun_Plix;

namespace Zeza.Tests;

static class Tickets
{
    /// <summary>Leaves the player so many hints, skips and films each; without any he pays in gold.</summary>
    public static void SetTickets(this GameData game, int count) => (game.HintCount, game.SkipCount, game.VideoCount) = (count, count, count);
}
