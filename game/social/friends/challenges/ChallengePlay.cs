using UTF;
using Zeza.Server;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The steps of a received challenge that the hub and the result page share.</summary>
public static class ChallengePlay
{
    static DataManager Manager => DataManager.Instance;

    public static void Accept(ChallengeFriends challenge) =>
        (CurrentActiveChallenge.IsInChallenge, CurrentActiveChallenge.CurrentChallenge, CurrentActiveChallenge.IsRetry) =
        (true, challenge, FriendsCloud.IsSettled(Lost(challenge)));

    /// <summary>Who only equals the time has lost.</summary>
    public static bool IsWon(ChallengeFriends challenge, int seconds) => seconds < challenge.TargetTimer;

    /// <summary>Opens the level afresh, and always from its download. Where the player himself stands in the chapter is left as it is.</summary>
    public static void Begin(ChallengeFriends challenge, LoadingPage loading, NotificationRequestType told)
    {
        var game = Manager.gameData;
        game.CurrentLevelCategory = (EnumLevelCategory)UtilityClass.GetCategoryFromLevelNumber(challenge.LevelNo);
        game.CurrentLevel = game.currentlyPlayingLevel = loading.LevelNumber = challenge.LevelNo;
        game.isPlayerInLevel = 1;
        SaveManager.ResetAllStaticData();
        loading.showLoadingPage(UtilityData.LOADLEVELONLINEID);
        Tell(challenge, told);
    }

    /// <summary>Tells the challenger and the player server how the receiver has done.</summary>
    public static void Report(ChallengeFriends challenge, bool won)
    {
        challenge.ChallengeStatus = won ? ChallengeStatus.Victory : ChallengeStatus.Defeat;
        Tell(challenge, won ? NotificationRequestType.ChallengeFriendsVictory : NotificationRequestType.ChallengeFriendsDefeat);
        if (!won && !FriendsCloud.IsSettled(Lost(challenge)))
        {
            FriendsCloud.Settle(Lost(challenge));
            Manager.UpdatePlayerChallengeClaimCount(challenge);
        }
        Manager.UpdateChallengeStatus(Manager.userData.PlayerID, challenge);
    }

    public static void Tell(ChallengeFriends challenge, NotificationRequestType what) =>
        Manager.SendNotification(challenge.ChallengerID, what, $" ({challenge.TargetName})");

    // A game that ends on the result page finds the challenge again: that, too, is a second try.
    static string Lost(ChallengeFriends challenge) => challenge.ChallengeID + "/lost";
}
