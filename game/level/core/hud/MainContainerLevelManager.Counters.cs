using Zeza.Engine;
using static Zeza_Common.BaseZezaCommonClass;

namespace Zeza_Common;

// The balance and the price on every button that costs something.
public partial class MainContainerLevelManager
{
    /// <summary>Writes all balances and prices anew.</summary>
    public void OnUIUpdate()
    {
        bool free = GameManager.ZezaDataManager.GetIsFreeForNow();
        foreach (var (button, balance, price) in PaidButtons())
        {
            if (button.CountText.Alive() is { } count) count.Text = $"{balance}";
            if (button.ReduceValueText.Alive() is { } badge) badge.Text = free ? "0" : $"-{price}";
        }
    }

    IEnumerable<(ValueCountButton Button, int Balance, int Price)> PaidButtons()
    {
        var wallet = GameManager.ZezaDataManager;
        int coins = wallet.GetGoldCoinCount();
        var (hints, videos, skips) = UseOnlyCoins ? (coins, coins, coins) : (wallet.GetHintCount(), wallet.GetVideoCount(), wallet.GetSkipCount());

        yield return (HintCountButton, hints, Hint(LEVEL_HINT_GOLD_COIN_COUNT, LEVEL_HINT_COUNT));
        yield return (VideoCountButton, videos, VideoOrSkip(LEVEL_VIDEO_GOLD_COIN_COUNT, LEVEL_VIDEO_COUNT));
        foreach (var host in PuzzleManagers)
        {
            yield return (host.PuzzleHintText, hints, Hint(LEVEL_PUZZLE_HINT_GOLD_COIN_COUNT, LEVEL_PUZZLE_HINT_COUNT));
            yield return (host.PuzzleSkipText, skips, VideoOrSkip(LEVEL_PUZZLE_SKIP_GOLD_COIN_COUNT, LEVEL_PUZZLE_SKIP_COUNT));
            yield return (host.PuzzleVideoText, videos, VideoOrSkip(LEVEL_PUZZLE_VIDEO_GOLD_COIN_COUNT, LEVEL_PUZZLE_VIDEO_COUNT));
        }
        foreach (var host in SolvingManagers)
        {
            yield return (host.SolvingHintText, hints, Hint(LEVEL_SOLVING_HINT_GOLD_COIN_COUNT, GrowingPrice.OfHint(LEVEL_SOLVING_HINT_COUNT)));
            yield return (host.SolvingSkipText, skips, VideoOrSkip(LEVEL_SOLVING_SKIP_GOLD_COIN_COUNT, LEVEL_SOLVING_SKIP_COUNT));
        }
        foreach (var host in MiniGameManagers)
        {
            yield return (host.MiniGamePaidHintText, hints, Fixed(LEVEL_MINI_GAME_HINT_GOLD_COIN_COUNT, LEVEL_MINI_GAME_HINT_COUNT));
            yield return (host.MiniGameSkipText, skips, Fixed(LEVEL_MINI_GAME_SKIP_GOLD_COIN_COUNT, LEVEL_MINI_GAME_SKIP_COUNT));
            yield return (host.MiniGameLoseSkipText, skips, Fixed(LEVEL_MINI_GAME_SKIP_GOLD_COIN_COUNT, LEVEL_MINI_GAME_SKIP_COUNT));
        }
        foreach (var host in HiddenGameManagers)
        {
            yield return (host.HiddenGameHintText, hints, Fixed(LEVEL_HIDDEN_GAME_HINT_GOLD_COIN_COUNT, LEVEL_HIDDEN_GAME_HINT_COUNT));
            yield return (host.HiddenGameSkipText, skips, Fixed(LEVEL_HIDDEN_GAME_SKIP_GOLD_COIN_COUNT, LEVEL_HIDDEN_GAME_SKIP_COUNT));
        }
    }

    static int Fixed(int coins, int count) => UseOnlyCoins ? coins : count;
    static int Hint(int coins, int count) => UseOnlyCoins ? GrowingPrice.OfHint(coins) : count;
    static int VideoOrSkip(int coins, int count) => UseOnlyCoins ? GrowingPrice.OfVideoOrSkip(coins) : count;
}
