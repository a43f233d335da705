/*
 * Checks what the player owns and pays with: gold coins, keys, videos, free packs and the piggy
 * bank. Each test sets a balance in run.Data.gameData, calls one method of run.Data and compares
 * both its answer and what is left. A refused payment must leave the balance whole. The number
 * itself changes at once; only the redrawing of the pages, which OnUIUpdate announces, may come
 * later.
 */
using Orun_Plix;

namespace Zeza.Tests;

public class WalletTests
{
    [Theory] // what happens, and the seconds after which the pages show it: -1 never
    [InlineData(10, -1, -1)]
    [InlineData(10, 0, 0)]
    [InlineData(10, 2, 2)]
    [InlineData(-10, 5, 0)]
    public void What_is_added_shows_after_its_delay_and_what_is_removed_at_once(int amount, int delay, float shown)
    {
        using var run = new GameRun();
        run.Data.gameData.GoldCoinCount = 10;
        var draws = 0;
        run.Data.OnUIUpdate.Add(() => draws++);

        if (amount > 0) run.Data.AddGoldCoinCount(amount, delay);
        else run.Data.RemoveGoldCoinCount(-amount, delay);
        Assert.Equal(10 + amount, run.Data.GetGoldCoinCount());

        // Stops just before the moment, and the 0.2 seconds below step over it: with a delay of 2
        // there is no draw at 1.9 seconds and one at 2.1. A removal has drawn by now, whatever its
        // delay.
        run.Play(shown - 0.1f);
        Assert.Equal(shown <= 0 && amount < 0 ? 1 : 0, draws);
        run.Play(0.2f);
        Assert.Equal(shown < 0 ? 0 : 1, draws);
    }

    [Theory] // coins, what for, whether they suffice, coins left
    [InlineData(5, DeductGoldCoinCountID.MINI_GAME_HINT, true, 0)]
    [InlineData(4, DeductGoldCoinCountID.MINI_GAME_HINT, false, 4)]
    [InlineData(12, DeductGoldCoinCountID.PUZZLE_SKIP, true, 2)]
    [InlineData(0, DeductGoldCoinCountID.LEVEL_SKIP, true, 0)]
    [InlineData(7, DeductGoldCoinCountID.SOLVING_HINT, true, 7)]
    public void A_price_is_paid_whole_or_not_at_all(int coins, DeductGoldCoinCountID action, bool paid, int left)
    {
        using var run = new GameRun();
        run.Data.SetCurrentLevel(396);
        run.Data.gameData.GoldCoinCount = coins;
        Assert.Equal((paid, left), (run.Data.DeductGoldCoinCount(action), run.Data.GetGoldCoinCount()));
        // What was spent is booked by level, and level 396 has index 395. With 4 coins for a price
        // of 5 nothing is booked.
        Assert.Equal(coins - left, run.Data.levelData.GoldCoinsSpent![395]);
    }

    [Theory] // keys, the locked level, levels completed elsewhere, keys left or -1 for refused
    [InlineData(1, 400, 9, 0)]
    [InlineData(1, 400, 10, -1)]
    [InlineData(1, 401, 0, -1)]
    [InlineData(3, 401, 0, 1)]
    public void A_locked_level_costs_a_key_or_two(int keys, int level, int completed, int left)
    {
        using var run = new GameRun();
        run.Data.AddKeyCount(keys + 4, -1);
        // A negative amount takes keys away, so keys + 4 - 4 leaves the number of the row.
        run.Data.AddKeyCount(-4, -1);
        run.Data.gameData.CurrentLevelCategory = EnumLevelCategory.Zeza21;
        run.Data.gameData.currentLevelForPurchase = level;
        run.Data.levelData.Chapters[0].LevelCompleted.AsSpan(0, completed).Fill(3);
        // Level 400 costs one key and 401 two, so 3 keys leave 1, and a single key is refused and
        // kept. Ten levels completed in the first chapter make level 400 refuse as well.
        Assert.Equal((left >= 0, left >= 0 ? left : keys), (run.Data.DeductKeys(), run.Data.gameData.KeyCount));
    }

    [Fact]
    public void Four_ads_pay_for_one_video()
    {
        using var run = new GameRun();
        // The query is lazy: the ads are watched while Assert.Equal walks through it, and a second
        // walk would watch eight more.
        var videos = Enumerable.Range(0, 8).Select(_ =>
        {
            run.Data.OnVideoAdWatched();
            return run.Data.GetVideoCount();
        });
        Assert.Equal([1, 1, 1, 2, 2, 2, 2, 3], videos);
    }

    [Fact]
    public void A_free_pack_prolongs_the_one_that_runs()
    {
        using var run = new GameRun();
        run.Data.OnClaimDifficultPackBeginner();
        run.Data.OnClaimDifficultPanelExpert();
        // The second pack adds its time to what is left of the first; 4500 is the sum of both.
        Assert.Equal((true, 4500f), (run.Data.GetIsFreeForNow(), run.Data.gameData.PackTimer));
        run.Data.OnPackOfferOver();
        Assert.Equal((false, 0f), (run.Data.GetIsFreeForNow(), run.Data.gameData.PackTimer));
    }

    [Fact]
    public void Each_drawer_of_the_piggy_bank_is_marked_when_it_was_emptied()
    {
        using var run = new GameRun();
        run.Data.PiggyBankFreeRewardCollect(5);
        run.Data.PiggyBankFreeRewardCollect(7);
        var game = run.Data.gameData;
        // Drawer 5 marks the fifth place of the string, and drawer 7 leaves no mark in these six.
        Assert.Equal((11, 2, 1, "000010"), (game.HintCount, game.SkipCount, game.VideoCount, game.PiggyBankFreeReward1));
    }
}
