using Zeza.Engine;

namespace Orun_Plix;

// The two views of the games service, for a player who is signed in.
public sealed partial class MainMenuPage
{
    /// <summary>On boards whose names begin like this, the most come first.</summary>
    public const string CompletedLevelsBoard = "points_levels_completed";

    public required AchievementsPage achievementsPage;

    // Which view the player has asked for last.
    bool wantsAchievements;

    public void ShowLeaderBoardUI() => WhenSignedIn(achievements: false);
    public void ShowAchievementsUI() => WhenSignedIn(achievements: true);
    public void ShowActivements() => achievementsPage.Object.Show();
    public void LoadLeaderBoard() => BoardPage.Open(CompletedLevelsBoard);
    public void ShowLeaderBoard() => LoadLeaderBoard();
    public void LoginLeaderboard() => Manager.StartSignIn(SetAuthenticationInformation);

    void WhenSignedIn(bool achievements)
    {
        wantsAchievements = achievements;
        if (GamesService.LocalUser is null) showPopUp(POPUPID.LEADERBOARD_PANEL);
        else if (achievements) ShowActivements();
        else ShowLeaderboard(CompletedLevelsBoard);
    }

    /// <summary>Goes on with the view that the player has asked for.</summary>
    public void SetAuthenticationInformation()
    {
        if (!Active) return;
        WhenSignedIn(wantsAchievements);
        CloseQuestion();
    }

    void CloseQuestion()
    {
        if (PopUpPage.isPopuP) popPopPage.Close();
    }

    /// <summary>Reports how many levels the player has completed, and shows the board.</summary>
    public void ShowLeaderboard(string leaderboardID)
    {
        if (GamesService.LocalUser is { } player) Log.Watch(Report(player.Id), "Showing the board");

        async Task Report(string account)
        {
            ShowLoadingThrobber();
            try
            {
                await GamesService.ReportScore(leaderboardID, Manager.GetTotalLevelsCompleted(), account);
                if (Active) BoardPage.Open(leaderboardID);
            }
            catch (HttpRequestException) { Log.Warn("Failed to report score to leaderboard."); }
            finally { LoadingThrobber.Alive()?.Hide(); }
        }
    }

    public void AuthenticateCheck()
    {
        if (GamesService.LocalUser is null) return;
        GooglePlaySaveManager.SaveGame();
        CloseQuestion();
    }

    /// <summary>Signs in where the games service gives no codes.</summary>
    public void IOSLogin()
    {
        if (GamesService.LocalUser is null) Log.Watch(SignIn(), "Authentication failed");

        static async Task SignIn()
        {
            bool good = await GamesService.ManuallyAuthenticate() is SignInStatus.Success;
            Log.Info(good ? "Authentication successful" : "Authentication failed");
            if (good) Manager.InvokeUIUpdate();
        }
    }
}
