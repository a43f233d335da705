namespace Orun_Plix;

/// <summary>What a watched ad pays, by the number that the asking page left in <c>RewardedAdID</c> and by the slot that showed it.</summary>
static class RewardDispatch
{
    public enum Slot { Rewarded, Keys, Store }

    delegate void Pay(DataManager data);

    static readonly Pay Nothing = _ => { };

    static readonly Dictionary<int, (Pay Rewarded, Pay Keys, Pay Store)> Table = new()
    {
        [1] = Everywhere(data => data.OnHintAdWatched()),
        [2] = Everywhere(data => data.OnSkipAdWatched()),
        [3] = Everywhere(data => data.OnVideoAdWatched()),
        [4] = Everywhere(data => data.OnKeyAdWatched()),
        [5] = Everywhere(data => data.OnGoldCoinAdWatched()),
        [6] = NotForKeys(data => data.OnSilverCoinAdWatched()),
        [7] = (Nothing, Nothing, data => data.OnKeyDoubleAdWatched()),
        [10] = Everywhere(data => data.OnPuzzleOutOfMovesWatchAds.Raise()),
        [11] = Everywhere(data => data.OnMiniGameOutOfMovesWatchAds.Raise()),
        [12] = Everywhere(data => data.OnWatchAdNeedSkipCount(0)),
        [13] = Everywhere(data => data.OnWatchAdNeedSkipCount(1)),
        [14] = Everywhere(data => data.OnWatchAdNeedSkipCount(2)),
        [15] = Everywhere(data => data.OnWatchAdNeedSkipCount(3)),
        [16] = (_ => RewardedAdManager.Instance?.GiveEarnedCoins(),
            data => data.OnDailyGiftAdWatched.Raise(),
            data => data.GiveEarnedCoinsRewardWatchAds.Raise()),
        [17] = NotForKeys(data => data.OnDailyGiftAdWatched.Raise()),
        [18] = NotForKeys(data => data.GiveSpinWheelReward()),
        [19] = (data => data.RewardedIntertitialAdsDoubleEvent.Raise(), Nothing, Nothing),
    };

    static (Pay, Pay, Pay) Everywhere(Pay pay) => (pay, pay, pay);
    static (Pay, Pay, Pay) NotForKeys(Pay pay) => (pay, Nothing, pay);

    public static void Give(Slot slot)
    {
        var data = DataManager.Instance;
        if (Table.TryGetValue(data.gameData.RewardedAdID, out var row))
            (slot switch { Slot.Rewarded => row.Rewarded, Slot.Keys => row.Keys, _ => row.Store })(data);
        data.enableAdsBtn.Raise();
        if (slot != Slot.Keys) data.AddWatchCount();
    }

    /// <summary>The reward that doubles another one, whatever the number says.</summary>
    public static void GiveDouble()
    {
        DataManager.Instance.RewardedIntertitialAdsDoubleEvent.Raise();
        DataManager.Instance.AddWatchCount();
    }
}
