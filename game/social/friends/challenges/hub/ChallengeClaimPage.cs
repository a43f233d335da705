using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>Pays the player for every friend who has failed to beat his time. Its object is always shown.</summary>
public sealed class ChallengeClaimPage : ListeningComponent
{
    public required Furniture ChallengesVictoryClaimPage;
    public required Label ChallengesVictoryCountText, ChallengesVictoryCountText2, GoldText, StarText;
    public required PlayerRow Winner;
    public required Button ChallengeVictoryClaimButton;
    public required PrizeCounters Prize;

    int ChallengeRewardCount;
    bool asked;

    /// <summary>Whether there is something to show the page for.</summary>
    public bool IsDue => ChallengeRewardCount > 0;

    static string PlayerID => Manager.userData.PlayerID;

    protected override void OnShown()
    {
        Listen(ZezaUserProfileData.Changed, CheckForChallengesVictoryClaimCount);
        CheckForChallengesVictoryClaimCount();
    }

    void CheckForChallengesVictoryClaimCount()
    {
        if (asked || PlayerID == "" || Settings.Current.Server == "" || !UtilityClass.IsConnectedToInternet()) return;
        asked = true;
        Log.Watch(Ask(), "Counting won challenges");

        async Task Ask()
        {
            // A claim whose answer never came has been agreed to already.
            if (Game.ChallengeClaimID != "" && await Take(Game.ChallengeClaimCount) > 0) Manager.InvokeUIUpdate();
            var count = await PlayerDatabase.GetClaimCount(PlayerID);
            asked = count.Good; // Who hasn't answered is asked again when friends are heard of.
            ChallengeRewardCount = Wins(count.Text) ?? 0;
        }
    }

    public void ShowChallengeClaimPage()
    {
        ChallengesVictoryClaimPage.Open();
        Winner.Show(PlayerProfile.Own);
        ShowCount(ChallengeRewardCount);
        ChallengeVictoryClaimButton.Object.Show();
    }

    void ShowCount(int wins) => (ChallengesVictoryCountText.Text, ChallengesVictoryCountText2.Text, GoldText.Text, StarText.Text) =
        ($"{wins}", $"{wins}", $"+{wins * UtilityData.ChallengeDefeatReward}", $"+{wins * UtilityData.ChallengeDefeatStarReward}");

    public void ClaimChallengeVictoryReward() => Log.Watch(Claim(), "Claiming won challenges");

    async Task Claim()
    {
        ChallengeVictoryClaimButton.Object.Hide();
        int? taken = await Take(ChallengeRewardCount);
        if (taken is null) FriendsCloud.TellFailure();
        else ChallengeRewardCount = 0;
        if (this == null) return;
        if (taken is not { } wins) ChallengeVictoryClaimButton.Object.Show();
        else if (wins == 0) ChallengesVictoryClaimPage.Close();
        else
        {
            ShowCount(wins);
            Prize.Fly(wins * UtilityData.ChallengeDefeatReward, wins * UtilityData.ChallengeDefeatStarReward, ChallengesVictoryClaimPage.Close);
        }
    }

    // More than friends lose between two looks; a host may say any number.
    const int MostWins = 1000;

    static int? Wins(string answer) => PlayerProfile.Number(answer) is >= 0 and var wins ? Math.Min(wins, MostWins) : null;

    // Pays what was counted, or what our own server gives up, which may be more, or none if another device has been paid. None when there is no answer.
    static async Task<int?> Take(int counted)
    {
        if (Game.ChallengeClaimID == "") (Game.ChallengeClaimID, Game.ChallengeClaimCount) = (Guid.NewGuid().ToString("N"), counted);
        Manager.SaveGameData();
        var claim = Game.ChallengeClaimID;
        var answer = await PlayerDatabase.TakeClaimCount(PlayerID, claim);
        if (!answer.Good || PlayerDatabase.IsPage(answer.Text)) return null;
        if (Game.ChallengeClaimID != claim) return 0; // another menu has paid it meanwhile
        int wins = (answer.Text.StartsWith(PlayerServer.GaveUp, StringComparison.Ordinal) ? Wins(answer.Text[PlayerServer.GaveUp.Length..]) : null) ?? Game.ChallengeClaimCount;
        Game.ChallengeClaimID = "";
        PrizeCounters.Pay(wins * UtilityData.ChallengeDefeatReward, wins * UtilityData.ChallengeDefeatStarReward);
        return wins;
    }
}
