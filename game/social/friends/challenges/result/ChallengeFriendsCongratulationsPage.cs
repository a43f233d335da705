/*
 * Takes the active challenge when the page starts, compares the time of the last level with its
 * target, fills the labels, pays a victory and reports the result. Payment belongs to that
 * judging; the claim button only plays the counters' flight afterwards. The challenge field
 * carries the played challenge to the later buttons: retry begins it again, and leaving for the
 * main menu has it removed.
 */
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Judges a challenge that has just been played, pays a victory, and leads on.</summary>
public sealed class ChallengeFriendsCongratulationsPage : ListeningComponent
{
    const float PopUpDelay = 1.5f;
    const int Cheers = 3;

    static readonly Vec mirror = new(-1, 1);

    public CongratulationPage CongratulationPage = null!; // named by the copy
    public required VersusPage ChallengeFriendsCongratsPanel;
    public required Label ChallengeResultText, OurTimerText, ChallengeTargetText, LevelNumberText, VictoryText;
    public required Button RetryChallengeButton, ClaimVictoryRewardButton;
    public required SceneObject VictoryPopUp, DefeatPopUp;
    public required PrizeCounters Prize;

    /// <summary>They are drawn for a victory, and change places after a defeat.</summary>
    public required SceneObject VictoryEffect, DefeatEffect;

    /// <summary>
    /// Null when no challenge was active, and again once OpenMainMenu has asked for its removal;
    /// RetryChallenge then does nothing.
    /// </summary>
    ChallengeFriends? challenge;

    protected override void OnStarted()
    {
        challenge = CurrentActiveChallenge.IsInChallenge ? CurrentActiveChallenge.CurrentChallenge : null;
        if (challenge is null) Log.Info("DEV : There is no active challenge");
        else CompareChallenge(challenge);
    }

    public void ShowChallengeFriendsCongratsPage() => ChallengeFriendsCongratsPanel.Object.Show();

    void CompareChallenge(ChallengeFriends played)
    {
        bool won = ChallengePlay.IsWon(played, Game.lastLevelCompletedTime);
        Log.Info("DEV : Challenge Completed : " + (won ? "YOU WIN" : "YOU LOST"));
        ChallengeFriendsCongratsPanel.Show(played);
        LevelNumberText.Text = played.TargetName;
        OurTimerText.Text = UtilityClass.SecondsToHoursFormat(Game.lastLevelCompletedTime);
        ChallengeTargetText.Text = UtilityClass.SecondsToHoursFormat((int)played.TargetTimer);
        (won ? ChallengeOutcome.Won : ChallengeOutcome.Lost).ShowOn(ChallengeResultText);
        RetryChallengeButton.Object.Shown = !won;
        // Turning the sign of x and keeping y moves each effect to the other side of zero: one at
        // (-200, 50) goes to (200, 50). Doing it twice would put them back, so it must run once
        // per page.
        if (!won) (VictoryEffect.At, DefeatEffect.At) = (VictoryEffect.At * mirror, DefeatEffect.At * mirror);
        // The keys count from 1, so with three cheers they run from Race_Cheer_1 to Race_Cheer_3;
        // raising Cheers needs a text for each new key.
        VictoryText.Text = LocalizationManager.Localize($"Race_Cheer_{Stage.Chance.Next(Cheers) + 1}");
        After(PopUpDelay, won ? VictoryPopUp.Show : DefeatPopUp.Show);
        if (won) PayVictory(played);
        ChallengePlay.Report(played, won);
        UtilityClass.AnalyticsChallengeFriendsCompleted();
    }

    // At once: whoever ends the game on this page has won all the same. The counters still show what he had.
    static void PayVictory(ChallengeFriends played)
    {
        FriendsCloud.Settle(played.ChallengeID);
        PrizeCounters.Pay(UtilityData.ChallengeVictoryReward, UtilityData.ChallengeVictoryStarReward);
    }

    /// <summary>The prize is the player's already: this only lets it fly.</summary>
    public void ClaimVictoryReward()
    {
        // Hidden before the flight begins, so that a second press can't start another one.
        ClaimVictoryRewardButton.Object.Hide();
        Prize.Fly(UtilityData.ChallengeVictoryReward, UtilityData.ChallengeVictoryStarReward, VictoryPopUp.Hide);
    }

    public void RetryChallenge()
    {
        if (challenge is null || LoadingPage.isLoading) return;
        CurrentActiveChallenge.IsRetry = true;
        ChallengePlay.Begin(challenge, CongratulationPage.loadingPage, NotificationRequestType.RetryChallengeFriends);
        UtilityClass.AnalyticsChallengeFriendsRetry();
    }

    public void OpenMainMenu()
    {
        CongratulationPage.LoadHomePage();
        if (challenge is not { } played) return;
        // Cleared before the removal is started, so pressing again loads the home page but sends
        // no second removal; the local variable still holds the challenge for the call below.
        challenge = null;
        Log.Watch(new ChallengeFriendsManager().RemoveChallenge(Manager.userData.PlayerID, played.ChallengeID), "Ending the challenge");
    }

    public void OpenChallengesMainMenu()
    {
        // Noted first, because OpenMainMenu already starts loading the home page.
        UtilityData.NotificationType = nameof(NotificationRequestType.ChallengeFriends);
        OpenMainMenu();
    }
}
