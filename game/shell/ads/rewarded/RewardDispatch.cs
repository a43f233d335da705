/*
 * Finds the row for the number in RewardedAdID and runs the payment in the column of the slot that
 * showed the ad. Afterwards it raises enableAdsBtn, and counts the watched ad unless the slot was
 * Keys.
 */
using static Orun_Plix.PosterReward;

namespace Orun_Plix;

/// <summary>What a watched ad pays, by what the asking page wanted and by the slot that showed it.</summary>
static class RewardDispatch
{
    /// <summary>
    /// Give picks Rewarded and Keys by name and sends anything else to Store, so a new slot would
    /// pay as Store until it has a column.
    /// </summary>
    public enum Slot { Rewarded, Keys, Store }

    delegate void Pay(DataManager data);

    /// <summary>
    /// Must stand above Table: static fields are set in textual order, and Table copies this value,
    /// which would still be null further down.
    /// </summary>
    static readonly Pay Nothing = _ => { };

    /// <summary>
    /// For example, number 6 is SilverOnSaucer: Rewarded and Store call OnSilverCoinAdWatched,
    /// while Keys gets Nothing.
    /// </summary>
    static readonly Dictionary<PosterReward, (Pay Rewarded, Pay Keys, Pay Store)> Table = new()
    {
        [Hint] = Everywhere(data => data.OnHintAdWatched()),
        [Skip] = Everywhere(data => data.OnSkipAdWatched()),
        [Video] = Everywhere(data => data.OnVideoAdWatched()),
        [Key] = Everywhere(data => data.OnKeyAdWatched()),
        [GoldOnSaucer] = Everywhere(data => data.OnGoldCoinAdWatched()),
        [SilverOnSaucer] = NotForKeys(data => data.OnSilverCoinAdWatched()),
        [KeyOnSaucer] = (Nothing, Nothing, data => data.OnKeyDoubleAdWatched()),
        [PuzzleMoves] = Everywhere(data => data.OnPuzzleOutOfMovesWatchAds.Raise()),
        [MiniGameMoves] = Everywhere(data => data.OnMiniGameOutOfMovesWatchAds.Raise()),
        [PuzzleSkip] = Everywhere(data => data.OnWatchAdNeedSkipCount(0)),
        [MiniGameSkip] = Everywhere(data => data.OnWatchAdNeedSkipCount(1)),
        [SolvingSkip] = Everywhere(data => data.OnWatchAdNeedSkipCount(2)),
        [HiddenGameSkip] = Everywhere(data => data.OnWatchAdNeedSkipCount(3)),
        [InMiniGame] = (_ => RewardedAdManager.Instance?.GiveEarnedCoins(),
            data => data.OnDailyGiftAdWatched.Raise(),
            data => data.GiveEarnedCoinsRewardWatchAds.Raise()),
        [DailyGift] = NotForKeys(data => data.OnDailyGiftAdWatched.Raise()),
        [Spin] = NotForKeys(data => data.GiveSpinWheelReward()),
        [TaskAgain] = (data => data.RewardedIntertitialAdsDoubleEvent.Raise(), Nothing, Nothing),
    };

    static (Pay, Pay, Pay) Everywhere(Pay pay) => (pay, pay, pay);
    static (Pay, Pay, Pay) NotForKeys(Pay pay) => (pay, Nothing, pay);

    public static void Give(Slot slot)
    {
        var data = DataManager.Instance;
        // The cast accepts any number. One without a row, such as 8, pays nothing, but the steps
        // below still run.
        if (Table.TryGetValue((PosterReward)data.gameData.RewardedAdID, out var row))
            (slot switch { Slot.Rewarded => row.Rewarded, Slot.Keys => row.Keys, _ => row.Store })(data);
        data.enableAdsBtn.Raise();
        if (slot != Slot.Keys) data.AddWatchCount();
    }

    /// <summary>The reward that doubles another one, whatever was asked for.</summary>
    public static void GiveDouble()
    {
        // Goes round the table, so RewardedAdID isn't read and enableAdsBtn isn't raised.
        DataManager.Instance.RewardedIntertitialAdsDoubleEvent.Raise();
        DataManager.Instance.AddWatchCount();
    }
}
