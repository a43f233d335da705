using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The drawer: a part of the gold spent in the level, some silver, and a key or two. It pays once, and before anything flies.
public sealed partial class CongratulationPage
{
    const int LeastRefund = 5, RefundDeduction = 10;
    const EnumLevelCategory LastChapterWithDrawer = EnumLevelCategory.Zeza21;

    public required SceneObject CommonClaimRewardObject;
    public required Button ClaimBtnReward, DoubleClaimBtnReward;
    public required Label CommonGoldCoinRewardText, CommonSilverCoinRewardText, KeyRewardText;
    public CollectEffect? CommonGoldCoinCollectEffect, CommonSilverCoinCollectEffect, CommonSilverKeyCollectEffect, CommonGoldKeyCollectEffect;
    public Throbber? LoadingThrobber2;

    /// <summary>Raised when the drawer has paid, and empties.</summary>
    public SceneEvent OnClaimed = new();

    bool claimed;

    public bool bHasHintReward { get; private set; }
    public int coinReward { get; private set; }
    public int silverCoinReward { get; private set; }
    public int silverKeyReward { get; private set; }

    void BindRewardButtons()
    {
        ClaimBtnReward.OnClick.Add(NormalClaim);
        DoubleClaimBtnReward.OnClick.Add(DoubleClaim);
    }

    /// <summary>What comes back of the gold that was spent in a level.</summary>
    public static int Refund(EnumLevelCategory chapter, int spent)
    {
        int share = (int)Math.Round(UtilityClass.GetHintRewardValue() * spent);
        return Math.Max(LeastRefund, chapter == EnumLevelCategory.Zeza1 ? share : share - RefundDeduction);
    }

    void CheckNeedToGiveLevelCompleteReward()
    {
        if (Game.CurrentLevelCategory > LastChapterWithDrawer) return;
        if (Manager.FindInChapter(Game.CurrentLevel) is not var (chapter, index) || chapter.HintRewardGiven[index]) return;
        bHasHintReward = true;
        coinReward = Refund(Game.CurrentLevelCategory, chapter.HintSpent[index]);
        silverCoinReward = UtilityClass.GetRandomSilverCoinRewardValue();
        silverKeyReward = UtilityClass.GetCommonSilverKeyRewardValue();
        chapter.HintRewardGiven[index] = true;
        chapter.HintSpent[index] = chapter.LevelSilverCoin[index] = chapter.LevelSilverKey[index] = 0;
        Manager.SaveLevelData();
        CommonGoldCoinRewardText.Text = $"{coinReward}";
        CommonSilverCoinRewardText.Text = $"{silverCoinReward}";
        KeyRewardText.Text = "1";
    }

    /// <summary>Opens the drawer, if there is something in it.</summary>
    public void RewardKeyOnComplete()
    {
        if (bHasHintReward && !claimed) CommonClaimRewardObject.Show();
        else OnRewardCollectedCompleted();
    }

    public void NormalClaim() => Claim(keys: 1);

    public void DoubleClaim()
    {
        Game.IsNeedToLoadAds = true;
        Manager.SaveGameData();
        LoadingThrobber2?.Show();
        PosterOrder.AskWhile(() => !claimed, () => RewardedIntertitialAds.Instance?.ShowRewardedIntertitialAdsCorForDouble());
    }

    void DoubleAdCompleted() => Claim(keys: 2);

    void Claim(int keys)
    {
        if (!Pay(keys)) return;
        ClaimBtnReward.Interactable = DoubleClaimBtnReward.Interactable = false;
        KeyRewardText.Text = $"{keys}";
        ShowCommonGoldCoinCollectEffect();
        OnClaimed.Raise();
    }

    /// <summary>Pays the reward with so many keys, and tells whether there was one left to pay.</summary>
    public bool Pay(int keys, bool withSilver = true)
    {
        if (!bHasHintReward || claimed) return false;
        claimed = true;
        UtilityData.LEVEL_END_REWARD_VALUE = keys;
        Manager.AddKeyCount(keys, -1);
        Manager.AddGoldCoinCount(coinReward, -1);
        Manager.AddSilverCoinCount(withSilver ? silverCoinReward : 0, -1);
        Manager.AddSilverKeyCount(withSilver ? silverKeyReward : 0, -1);
        GooglePlaySaveManager.SaveGame();
        return true;
    }

    /// <summary>Lets what was paid fly out of the drawer, one kind close behind the other.</summary>
    public void ShowCommonGoldCoinCollectEffect()
    {
        (CollectEffect? Flight, int Amount)[] kinds =
        [
            (CommonGoldCoinCollectEffect, coinReward), (CommonSilverCoinCollectEffect, silverCoinReward),
            (CommonSilverKeyCollectEffect, silverKeyReward), (CommonGoldKeyCollectEffect, UtilityData.LEVEL_END_REWARD_VALUE),
        ];
        var flights = Array.FindAll(kinds, kind => kind is { Amount: > 0, Flight: not null });
        int inTheAir = flights.Length;
        if (inTheAir == 0) Landed();
        foreach (var (place, (flight, _)) in flights.Index())
        {
            flight!.targetPosition?.Show();
            After(0.3f * place, () => flight.ScaleAndMove(() =>
            {
                flight.targetPosition?.Get<WalletCounter>()?.Refresh();
                if (--inTheAir == 0) Landed();
            }));
        }
    }

    void Landed()
    {
        CloseRewardPanel();
        Manager.InvokeUIUpdate();
        OnRewardCollectedCompleted();
    }

    public void CloseRewardPanel() => CommonClaimRewardObject.Hide();
}
