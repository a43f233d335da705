/*
 * Plays the card game through taps alone and checks what eleven layouts in a row hold and pay;
 * RoundsTests borrows Turn and TurnAll for its own games.
 */
using Zeza_Common.Earn_Coins_P1;

namespace Zeza.Tests;

public sealed class CardsTests
{
    internal static void Turn(Zeza.Engine.Headless player, params IEnumerable<Point> cards)
    {
        var game = player.Stage.Find.First<Manager>()!;
        foreach (var card in cards)
        {
            player.Tap(card.Object.CanvasAt);
            // A tap made before CanTurn is true again could be lost, so a game that doesn't get
            // ready fails here.
            Assert.True(player.PlayUntil(() => game.CanTurn, 2));
        }
    }

    internal static void TurnAll(Zeza.Engine.Headless player)
    {
        player.Play(0.9f);
        // Sorted by id, the two cards of a pair follow one another.
        Turn(player, [.. player.Stage.Find.First<Manager>()!.Cards.OrderBy(card => card.id)]);
    }

    [Theory]
    [InlineData(1, new[] { 4, 6, 8, 10, 12, 14, 16, 18, 20, 24, 4 }, new[] { 5, 5, 10, 10, 15, 15, 15, 20, 20, 20, 5 })]
    public void Every_layout_is_played_to_its_pay(int state, int[] cards, int[] pay)
    {
        using var run = new ArcadeRun(state);
        foreach (var (count, stars) in cards.Zip(pay))
        {
            Assert.Equal(count, run.Find<Manager>().Cards.Count);
            TurnAll(run.Player);
            Assert.Equal(stars, run.Collect());
        }
        run.KillAndRestart();
        // Eleven layouts are paid, so the restart has to open the twelfth.
        Assert.Equal(12, run.Find<Manager>().LevelId);
    }
}
