using Zeza.Engine;

namespace Orun_Plix;

// The two views of the games service, for a player who is signed in.
public sealed partial class MainMenuPage
{
    /// <summary>On boards whose names begin like this, the most come first.</summary>
    public const string CompletedLevelsBoard = "points_levels_completed";

    public required AchievementsPage achievementsPage;

    // The view to go on with once the player has signed in.
    Action? wanted;
    bool reporting;

    public void ShowLeaderBoardUI() => WhenSignedIn(() => ShowLeaderboard(CompletedLevelsBoard));
    public void ShowAchievementsUI() => WhenSignedIn(ShowActivements);
    public void ShowActivements() => achievementsPage.Object.Show();
    public void LoadLeaderBoard() => BoardPage.Open(CompletedLevelsBoard);
    public void LoginLeaderboard() => Manager.StartSignIn();

    void WhenSignedIn(Action view)
    {
        wanted = GamesService.LocalUser is null ? view : null;
        if (wanted is null) view();
        else showPopUp(POPUPID.LEADERBOARD_PANEL);
    }

    public void SetAuthenticationInformation()
    {
        if (wanted is not { } view) return;
        wanted = null;
        if (PopUpPage.isPopuP) popPopPage.Close();
        view();
    }

    /// <summary>Reports how many levels the player has completed, and shows the board.</summary>
    public void ShowLeaderboard(string leaderboardID)
    {
        if (!reporting && GamesService.LocalUser is { } player) Log.Watch(Report(player.Id), "Showing the board");

        async Task Report(string account)
        {
            reporting = true;
            ShowLoadingThrobber();
            try
            {
                await GamesService.ReportScore(leaderboardID, Manager.GetTotalLevelsCompleted(), account);
                if (Active) BoardPage.Open(leaderboardID);
            }
            catch (HttpRequestException)
            {
                Log.Warn("Failed to report score to leaderboard.");
                Manager.NoInternetPopUp.Raise();
            }
            finally
            {
                reporting = false;
                LoadingThrobber.Alive()?.Hide();
            }
        }
    }

    public void AuthenticateCheck() => GooglePlaySaveManager.SaveGame();

    public void IOSLogin() => MainMenuUpdated.IOSLogin();
}
