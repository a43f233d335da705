/*
 * Plays the games of tags by tapping and checks their layouts, pay, faces and slips. Sorted by id,
 * the two cards of a pair are neighbours: cards[0] and cards[1] match, cards[0] and cards[2]
 * don't, and the tests build their right and wrong pairs from that. Turn and TurnAll serve other
 * tests as well.
 */
using Zeza.Engine;
using Zeza_Common.Earn_Coins_P1;

namespace Zeza.Tests;

public sealed class CardsTests
{
    /// <summary>
    /// Waits after each tap until the game takes another, and fails after 4 seconds. A tap made
    /// sooner could be lost.
    /// </summary>
    internal static void Turn(Headless player, params IEnumerable<Point> cards)
    {
        var game = player.Stage.Find.First<Manager>()!;
        foreach (var card in cards)
        {
            player.Tap(card.Object.CanvasAt);
            player.Until(() => game.CanTurn, 4);
        }
    }

    /// <summary>
    /// Turning by id finds each pair at once, without a slip that could lower the pay.
    /// </summary>
    internal static void TurnAll(Headless player)
    {
        player.Play(0.9f);
        Turn(player, [.. player.Stage.Find.First<Manager>()!.Cards.OrderBy(card => card.id)]);
    }

    [Theory]
    [InlineData(1, new[] { 4, 6, 8, 10, 12, 14, 16, 18, 20, 24, 4 }, new[] { 5, 5, 10, 10, 15, 15, 15, 20, 20, 20, 5 })]
    [InlineData(5, new[] { 6, 8, 10, 12, 14, 16, 18, 20, 22, 24, 6 }, new[] { 5, 10, 10, 10, 10, 15, 15, 20, 20, 25, 5 })]
    [InlineData(15, new[] { 4, 6, 8, 10, 12, 14, 16, 18, 20, 24, 4 }, new[] { 5, 5, 10, 10, 15, 15, 15, 20, 20, 20, 5 })]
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
        // The run starts at level 1, and eleven wins lead to 12, which must have been stored.
        Assert.Equal(12, run.Find<Manager>().LevelId);
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(5, 0)]
    public void A_wrong_pair_closes_and_in_the_hard_game_takes_the_found_ones_along(int state, int stayOpen)
    {
        using var run = new ArcadeRun(state, progress: 3);
        var cards = run.Find<Manager>().Cards.OrderBy(card => card.id).ToList();
        // The second tap on cards[1] must neither close it nor count as a card of the next pair.
        Turn(run.Player, cards[0], cards[1], cards[1], cards[2]);
        run.Player.Tap(cards[4].Object.CanvasAt);
        run.Player.Tap(cards[6].Object.CanvasAt); // for nothing, while that one turns
        run.Player.Play(4);
        Assert.Equal(cards[..stayOpen], cards.Where(card => card.isOpened));
        Assert.Equal(cards[..stayOpen], cards.Where(card => card.Front.Shown));
    }

    [Fact]
    public void A_wrong_pair_lies_open_to_be_learnt_until_the_next_tap_which_counts()
    {
        using var run = new ArcadeRun(1);
        var cards = run.Find<Manager>().Cards.OrderBy(card => card.id).ToList();
        Turn(run.Player, cards[0]);
        run.Player.Tap(cards[2].Object.CanvasAt);
        run.Player.Play(2);
        Assert.Equal([true, false, true, false], cards.Select(card => card.Front.Shown));
        // This tap closes the slip and already opens cards[1] as the first of a pair, so cards[0]
        // alone completes it below.
        run.Player.Tap(cards[1].Object.CanvasAt);
        run.Player.Play(0.4f);
        Assert.DoesNotContain(cards, card => card.Front.Shown);
        run.Player.Play(1);
        run.Player.Tap(cards[0].Object.CanvasAt);
        run.Player.Play(1);
        Assert.Equal([true, true, false, false], cards.Select(card => card.isOpened));
    }

    /// <summary>
    /// Stored levels out of range, such as -3 and 1001, open level 1. The rows of game 1 fit ten
    /// levels to a kind and five kinds in turn: (50 - 1) / 10 = 4, while (51 - 1) / 10 = 5 begins
    /// again at 0. Game 5 doesn't fit that: its level 101 has kind 4.
    /// </summary>
    [Theory]
    [InlineData(1, -3, 1, 0)]
    [InlineData(1, 11, 11, 1)]
    [InlineData(1, 50, 50, 4)]
    [InlineData(1, 51, 51, 0)]
    [InlineData(5, 101, 101, 4)]
    [InlineData(15, 115, 115, 1)]
    [InlineData(15, 1001, 1, 0)]
    public void The_stored_level_picks_the_kind_of_faces(int state, int stored, int level, int kind)
    {
        using var run = new ArcadeRun(state, stored);
        var game = run.Find<Manager>();
        run.Do($"text level {level}");
        Assert.All(game.Cards.GroupBy(card => card.Face.Image), pair => Assert.Equal((2, true), (pair.Count(), game.Faces[kind].Images.Contains(pair.Key!))));
    }

    [Fact]
    public void Each_round_of_wrong_pairs_on_the_shelf_costs_a_third()
    {
        using var run = new ArcadeRun(15);
        run.Player.Play(0.9f);
        var cards = run.Find<Manager>().Cards.OrderBy(card => card.id).ToList();
        for (int pair = 0; pair < 3; pair++) Turn(run.Player, cards[0], cards[2]);
        Turn(run.Player, cards);
        // Without slips this layout pays 5; less a third that is 3.33, which the 4 fits when
        // rounded up.
        Assert.Equal(4, run.Collect());
    }
}
