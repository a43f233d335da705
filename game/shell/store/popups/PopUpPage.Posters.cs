/*
 * Leads the player through the posters of a level and pays the reward of a task.
 * ShowInLevelAdPopUp shows a short notice and subscribes OfferTaskReward to Manager.TaskAdsReward;
 * the next raise of that event brings the reward question. From then on the same event means
 * payment: Continue raises it for the plain reward, while Claim orders a rewarded poster first.
 * PayTask pays once for a question, guarded by rewardPaid. Apart from this, a countdown leads to
 * an interstitial, and missing skips can be earned by watching.
 */
using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The notice before a poster in a level, the coins after it, and posters for missing skips.
public sealed partial class PopUpPage
{
    const float NoticeSeconds = 1.5f;

    /// <summary>Shown with the question about a task's reward.</summary>
    public ShowAdsPopUpLogic? TaskRewardPanel;
    public Throbber? LoadingThrobber;

    /// <summary>The flight of a task's reward. It lies outside the page, which may close before the coins have landed.</summary>
    public CollectEffect? GoldCoinCollectEffect;

    /// <summary>
    /// Set by PayTask and cleared whenever Ask puts a question. It also ends the condition that
    /// Claim gives to its order.
    /// </summary>
    bool rewardPaid;

    /// <summary>
    /// Counted down by ShowsRIAds and read by the Countdown question as its {0}.
    /// </summary>
    internal int SecondsToPoster { get; private set; }

    /// <summary>
    /// OfferTaskReward is added to the event by hand and not through Listen, so it is taken off by
    /// hand as well, if Manager still lives.
    /// </summary>
    protected override void OnDestroyed() => Manager.Alive()?.TaskAdsReward.Remove(OfferTaskReward);

    public void ShowInLevelAdPopUp()
    {
        Ask(Questions.InLevelAd);
        After(NoticeSeconds, HideInLevelAdPopUp);
        // Removing first keeps it to one subscription when the notice comes twice before a poster
        // has closed; two would ask twice.
        Manager.TaskAdsReward.Remove(OfferTaskReward);
        Manager.TaskAdsReward.Add(OfferTaskReward);
    }

    /// <summary>
    /// The delayed call may find another question on the panel, and leaves that alone. It only
    /// hides the page and doesn't go through Close, so OnPopUpPageClosed isn't raised between the
    /// notice and the poster.
    /// </summary>
    public void HideInLevelAdPopUp()
    {
        if (asked == Questions.InLevelAd) Object.Hide();
    }

    // The poster has closed. What else it tells at its end would pay and close the question at once, so that comes a frame later.
    void OfferTaskReward()
    {
        // One notice makes one offer. If this stayed subscribed, the raise that pays the reward
        // would ask for it again.
        Manager.TaskAdsReward.Remove(OfferTaskReward);
        this.AfterRealSeconds(2 * Clock.Frame, () => Ask(Questions.TaskReward));
    }

    void ShowTaskReward(bool shown)
    {
        rewardPaid = false;
        TaskRewardPanel?.Object.Shown = shown;
    }

    /// <summary>
    /// The page hears this event itself, since OnShown binds it to TaskAdsReward, which pays the
    /// plain reward.
    /// </summary>
    public void Continue() => Manager.TaskAdsReward.Raise();

    public void Claim()
    {
        Game.IsNeedToLoadAds = true;
        Manager.SaveGameData();
        Game.RewardedAdID = (int)PosterReward.TaskAgain;
        LoadingThrobber?.Show();
        // The condition turns false once the reward is paid, another question is asked, or the
        // page is hidden, which clears asked.
        PosterOrder.AskWhile(() => asked == Questions.TaskReward && !rewardPaid, () =>
        {
            IronSourceRewardedAdsManager.Instance?.ShowRewarded();
            RewardedAdManager.Instance?.ShowRewardedAdsCorDouble();
            RewardedAdsSecondNetwork.Instance?.ShowAd();
            HuaweiAdsManager.Instance?.ShowRewardedAd();
        });
    }

    /// <summary>
    /// The plain reward may be followed by an interstitial; the double one, earned by watching,
    /// only refreshes and closes.
    /// </summary>
    public void TaskAdsReward() => PayTask(UtilityData.TASK_REWARD_VALUE, TaskRewardUI);
    public void RewardedIntertialAdsTaskClaim() => PayTask(2 * UtilityData.TASK_REWARD_VALUE, InvokeUIUpdate);

    void PayTask(int coins, Action landed)
    {
        // Several events can report the same poster; only the first pays, and only while the
        // reward question stands.
        if (asked != Questions.TaskReward || rewardPaid) return;
        rewardPaid = true;
        Panel.TakeAnswers(false);
        // Booked before the flight starts, so the coins don't depend on its landing. Without a
        // flight, landed runs at once.
        Manager.AddGoldCoinCount(coins, -1);
        if (GoldCoinCollectEffect.Alive() is { } flight) flight.ScaleAndMoveNew(landed, coins);
        else landed();
    }

    /// <summary>
    /// The page listens to popUpExit with Close, so this also closes it.
    /// </summary>
    public void InvokeUIUpdate()
    {
        Manager.InvokeUIUpdate();
        Manager.popUpExit.Raise();
    }

    public void TaskRewardUI()
    {
        InvokeUIUpdate();
        CallAds();
    }

    public void CallAds()
    {
        if (UtilityClass.CheckCanPlayInterstitialAd() && UtilityClass.isIntertitialAdsAvailable()) UtilityClass.PlayInterstitialAdInLevel();
    }

    public void ShowAdsAfterPopUp()
    {
        Ask(Questions.Countdown);
        // Started after Ask, which stops the running routines and would end this one too.
        StartRoutine(ShowsRIAds());
    }

    /// <summary>
    /// Redraws at 5, 4, 3, 2 and 1 with a second between, then closes the page and plays the
    /// poster.
    /// </summary>
    IEnumerator ShowsRIAds()
    {
        for (SecondsToPoster = 5; SecondsToPoster > 0; SecondsToPoster--)
        {
            UiUpdate();
            yield return Wait.Seconds(1);
        }
        Close();
        UtilityClass.PlayInterstitialAdInLevel();
    }

    public void SkipFuncRIAds()
    {
        Close();
        UtilityClass.PlayIntertitialAd();
    }

    public void WatchAdPuzzleNeedSkip() => WatchAdForSkips(PosterReward.PuzzleSkip);
    public void WatchAdMiniGameNeedSkip() => WatchAdForSkips(PosterReward.MiniGameSkip);
    public void WatchAdSolvingNeedSkip() => WatchAdForSkips(PosterReward.SolvingSkip);
    public void WatchAdHiddenGameNeedSkip() => WatchAdForSkips(PosterReward.HiddenGameSkip);

    /// <summary>
    /// The reward's id is set before the poster is ordered, and tells the four kinds of skip apart.
    /// </summary>
    void WatchAdForSkips(PosterReward reward)
    {
        Close();
        Game.RewardedAdID = (int)reward;
        RewardedAdManager.Instance?.ShowRewardedAdsCorLevels();
    }
}
