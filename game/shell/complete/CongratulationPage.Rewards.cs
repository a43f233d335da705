/*
 * Works out the reward for a level's end, records it as unclaimed, and pays it when the player
 * claims or leaves. CheckNeedToGiveLevelCompleteReward fills the drawer and RewardKeyOnComplete
 * opens it. Both claims meet in Claim, which pays through Pay and only then starts the flights.
 * When the last flight has landed, OnCommonRewardCompleted lets the waiting EndLevel go on.
 */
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

    /// <summary>Raised when the last thing leaves the drawer.</summary>
    public SceneEvent OnEmptied = new();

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
        // If the hint value were 0.5, 50 gold spent would give a share of 25: Zeza1 returns 25,
        // another chapter 15. With 20 spent, another chapter comes to 10 - 10 = 0, which is raised
        // to 5.
        int share = (int)Math.Round(UtilityClass.GetHintRewardValue() * spent);
        return Math.Max(LeastRefund, chapter == EnumLevelCategory.Zeza1 ? share : share - RefundDeduction);
    }

    void CheckNeedToGiveLevelCompleteReward()
    {
        // Compares by the enum's order, so a chapter placed after Zeza21 gets no drawer.
        if (Game.CurrentLevelCategory > LastChapterWithDrawer) return;
        // A level already marked leaves bHasHintReward false, and EndLevel then passes over the
        // drawer.
        if (Manager.FindInChapter(Game.CurrentLevel) is not var (chapter, index) || chapter.HintRewardGiven[index]) return;
        bHasHintReward = true;
        coinReward = Refund(Game.CurrentLevelCategory, chapter.HintSpent[index]);
        silverCoinReward = UtilityClass.GetRandomSilverCoinRewardValue();
        silverKeyReward = UtilityClass.GetCommonSilverKeyRewardValue();
        // Recorded and saved before the level is marked as given, so that the mark is not saved
        // without the reward it stands for.
        Game.UnclaimedReward = new LevelReward { GoldCoins = coinReward, SilverCoins = silverCoinReward, SilverKeys = silverKeyReward };
        Manager.SaveGameData();
        chapter.HintRewardGiven[index] = true;
        // The spent gold may be cleared only now, because Refund has read it above.
        chapter.HintSpent[index] = chapter.LevelSilverCoin[index] = chapter.LevelSilverKey[index] = 0;
        Manager.SaveLevelData();
        CommonGoldCoinRewardText.Text = $"{coinReward}";
        CommonSilverCoinRewardText.Text = $"{silverCoinReward}";
        KeyRewardText.Text = "1";
    }

    /// <summary>Opens the drawer if something is left in it, or shows the stars.</summary>
    public void RewardKeyOnComplete()
    {
        if (Game.UnclaimedReward is not null) CommonClaimRewardObject.Show();
        else StartRoutine(ShowStarAnimPage());
        GooglePlaySaveManager.SaveGame();
    }

    public void NormalClaim()
    {
        ClaimBtnReward.Object.Hide();
        Claim(keys: 1);
    }

    public void DoubleClaim()
    {
        Game.IsNeedToLoadAds = true;
        Manager.SaveGameData();
        LoadingThrobber2?.Show();
        // Pays nothing yet. The payment comes with DoubleAdCompleted, and the condition ties the
        // request to a reward that is still unclaimed.
        PosterOrder.AskWhile(() => Game.UnclaimedReward is not null, () => RewardedIntertitialAds.Instance?.ShowRewardedIntertitialAdsCorForDouble());
    }

    void DoubleAdCompleted() => Claim(keys: 2);

    void Claim(int keys)
    {
        // Whichever claim comes second finds nothing to pay and ends here, without a second
        // flight.
        if (!Pay(keys)) return;
        ClaimBtnReward.Interactable = DoubleClaimBtnReward.Interactable = false;
        KeyRewardText.Text = $"{keys}";
        ShowCommonGoldCoinCollectEffect();
    }

    /// <summary>Pays the reward with so many keys, and tells whether there was one left to pay.</summary>
    public bool Pay(int keys, bool withSilver = true)
    {
        if (!Manager.PayLevelReward(keys, withSilver)) return false;
        // The key's flight reads its amount from here, so Pay has to come before
        // ShowCommonGoldCoinCollectEffect.
        UtilityData.LEVEL_END_REWARD_VALUE = keys;
        GooglePlaySaveManager.SaveGame();
        return true;
    }

    /// <summary>Lets what was paid fly out of the drawer, each kind when the one before has landed.</summary>
    public void ShowCommonGoldCoinCollectEffect()
    {
        (CollectEffect? Flight, int Amount, Label? Thing)[] kinds =
        [
            (CommonGoldCoinCollectEffect, coinReward, CommonGoldCoinRewardText), (CommonSilverCoinCollectEffect, silverCoinReward, CommonSilverCoinRewardText),
            (CommonSilverKeyCollectEffect, silverKeyReward, null), (CommonGoldKeyCollectEffect, UtilityData.LEVEL_END_REWARD_VALUE, KeyRewardText),
        ];
        // Leaves out kinds with nothing to pay or no effect to show it. With no silver keys, for
        // example, gold, silver and the gold key remain, in that order.
        Fly(new(kinds.Where(kind => kind is { Amount: > 0, Flight: not null })));

        // Takes one kind from the queue and is called again by Landed, so the flights follow each
        // other. An empty queue closes the drawer, even if nothing has flown.
        void Fly(Queue<(CollectEffect? Flight, int Amount, Label? Thing)> left)
        {
            if (!left.TryDequeue(out var next))
            {
                CloseRewardPanel();
                OnCommonRewardCompleted();
                return;
            }
            // Counted after the taking, so 0 means that the kind about to fly is the last.
            if (left.Count == 0) OnEmptied.Raise();
            next.Thing?.Object.Parent?.ScaleTo(0, 0.3f).With(Ease.InBack);
            next.Flight!.targetPosition?.Show();
            if (next.Flight == CommonGoldKeyCollectEffect) next.Flight.ScaleAndMove(Landed, next.Amount);
            else next.Flight.ScaleAndMove(Landed);

            void Landed()
            {
                // The payment was made before the flight; the counter is read again here so that
                // it changes as the things arrive.
                next.Flight.targetPosition?.Get<WalletCounter>()?.Refresh();
                Fly(left);
            }
        }
    }

    public void CloseRewardPanel() => CommonClaimRewardObject.Hide();

    /// <summary>Stops waiting for a poster.</summary>
    public void ClosePanel() => LoadingThrobber2?.Object.Hide();
}
