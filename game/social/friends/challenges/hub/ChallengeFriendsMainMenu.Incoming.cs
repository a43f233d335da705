/*
 * Loads the challenges sent to the player, leaves out those his own record calls settled, and lets
 * each row accept or end one. Accepting makes the challenge current and shows the versus page,
 * from which PlayLevel starts it or CloseVersusPage clears it again. Declining and skipping both
 * go through End, which tells the outcome, settles the challenge, tries to delete it and loads the
 * list anew.
 */
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

// Challenges that friends have sent: accepting, declining, playing.
public sealed partial class ChallengeFriendsMainMenu
{
    const string RefreshFault = "DEV : Error while refreshing list : ";

    public required TicketList ChallengesList;
    public required VersusPage VersusPage;
    public LoadingPage LoadingPage = null!; // named by the copy
    public required Furniture UpdateGamePopUp;

    /// <summary>
    /// IDs whose ending is under way, so that a second tap on a row still shown tells nothing
    /// twice.
    /// </summary>
    readonly HashSet<string> ending = [];

    void FetchChallengesList() => ChallengesList.Load(LoadIncoming, RefreshFault, (row, challenge) =>
    {
        // Null while a stranger is being looked up: the row then uses the name that came with the
        // challenge, and is drawn again once the answer is there.
        var challenger = Player(challenge.ChallengerID, ChallengesList);
        if (challenger is not null) (challenge.ChallengerName, challenge.ChallengerImage) = (challenger.Name, challenger.Portrait);
        row.Get<ChallengeListItem>()!.Initialize(challenge, challenger ?? new(challenge.ChallengerID, challenge.ChallengerName), this);
    });

    async Task<List<ChallengeFriends>> LoadIncoming()
    {
        var challenges = await challengeFriendsManager.LoadChallenge(PlayerID);
        return challenges.FindAll(challenge => !FriendsCloud.IsSettled(challenge.ChallengeID));
    }

    public void AcceptChallenge(ChallengeFriends challenge)
    {
        // End settles a challenge before the list is loaded anew, so a row can still offer one
        // that is over.
        if (FriendsCloud.IsSettled(challenge.ChallengeID)) return;
        bool missing = !Chapter.IsLevelOut(challenge.LevelNo);
        Log.Info($"DEV : CHALLENGE LEVEL {(missing ? "NOT " : "")}AVAILABLE FOR USER : {challenge.TargetName} : {challenge.LevelNo}");
        if (missing)
        {
            UpdateGamePopUp.Open();
            return;
        }
        ChallengePlay.Accept(challenge);
        VersusPage.Show(challenge);
    }

    public void CloseVersusPage()
    {
        // A level that is loading was begun for the current challenge, which must not be cleared
        // under it.
        if (LoadingPage.isLoading) return;
        ChallengeFriendsManager.ClearCurrentActiveChallenge();
        VersusPage.Object.Hide();
    }

    public void PlayLevel()
    {
        if (CurrentActiveChallenge.CurrentChallenge is not { } challenge || LoadingPage.isLoading) return;
        ChallengePlay.Begin(challenge, LoadingPage, NotificationRequestType.AcceptChallengeFriends);
        UtilityClass.AnalyticsChallengeFriendsStarted();
    }

    public void UpdateGame()
    {
        UpdateGamePopUp.Close();
        Links.Open(UtilityData.rateUsUrl);
    }

    public void DeclineChallenge(ChallengeFriends challenge) => End(challenge, () =>
    {
        challenge.ChallengeStatus = ChallengeStatus.Declined;
        Manager.UpdateChallengeStatus(PlayerID, challenge);
        ChallengePlay.Tell(challenge, NotificationRequestType.DeclineChallengeFriends);
    });

    /// <summary>An administrator ends a challenge without playing it.</summary>
    public void SkipChallenge(ChallengeFriends challenge, bool challengerWins) =>
        End(challenge, () => ChallengePlay.Report(challenge, !challengerWins));

    // Told and noted before the challenge is deleted: what doesn't come through now is repeated at the next start.
    void End(ChallengeFriends challenge, Action tell)
    {
        if (!ending.Add(challenge.ChallengeID)) return;
        tell();
        FriendsCloud.Settle(challenge.ChallengeID);
        Log.Watch(Delete(), "Ending a challenge");

        async Task Delete()
        {
            // CatchUp is true only when no report at all is owed any more, not just this one.
            // Otherwise the document stays in the cloud, and LoadIncoming hides it by its settled
            // mark.
            if (await ChallengeReports.CatchUp()) await ChallengeFriendsManager.DeleteChallenge(PlayerID, challenge.ChallengeID);
            ending.Remove(challenge.ChallengeID);
            if (this != null) FetchChallengesList();
        }
    }
}
