/*
 * Opens the panels that the page brings up by itself: the chapter's end, the milestone, the login
 * and the request for a review. EndLevel starts CloseChapter after a chapter's last level, and
 * calls CheckLevelCompleted if the level was new. The review follows each showing of the stars.
 */
using System.Collections;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// What comes without being asked for.
public sealed partial class CongratulationPage
{
    public required Furniture FinalLevelObject, levelCompletedObj;
    public required Label ChapterTitleText, UserNameText, levelText;

    /// <summary>Stands where a guest's name would.</summary>
    public required Button CommonLoginButton;

    IEnumerator CloseChapter()
    {
        yield return Wait.Seconds(1);
        // EndLevel runs on meanwhile and may open pages of its own, so the panel waits until none
        // lies over this one.
        yield return Uncovered;
        ChapterTitleText.Text = LocalizationManager.Localize(Chapter.All[Category].TitleKey);
        FinalLevelObject.Open();
    }

    /// <summary>Shows the milestone, if the player has completed as many levels.</summary>
    public void CheckLevelCompleted()
    {
        int completed = Manager.GetTotalLevelsCompleted();
        Log.Info("completed: " + completed);
        levelText.Text = $"{completed}";
        ShowUserName();
        // With 25, 50, 75, 100 or 150 levels the panel opens; with 125 it doesn't, as 125 % 50 is
        // 25.
        if (HandleLevelActions(completed)) OpenLevelCompleted();
    }

    public void OpenLevelCompleted() => levelCompletedObj.Open();

    /// <summary>Whether so many levels are a milestone.</summary>
    public static bool HandleLevelActions(int levelCount) => levelCount is 25 or 75 || levelCount % 50 == 0;

    /// <summary>
    /// Also runs when a sign-in completes, which puts the name in the button's place.
    /// </summary>
    void ShowUserName()
    {
        UserNameText.Text = GamesService.LocalUser?.Name ?? "";
        CommonLoginButton.Object.Shown = GamesService.LocalUser is null;
    }

    public void ShowCommonLoginPanel() => popUpPage.ShowPopup(POPUPID.LEADERBOARD_PANEL);
    public void CloseCommonLoginPanel() => popUpPage.ClosePopup(POPUPID.LEADERBOARD_PANEL);

    /// <summary>The stars have come.</summary>
    public void OnRewardCollectedCompleted() => CheckCanShowReviewInGamePopUp();

    void CheckCanShowReviewInGamePopUp()
    {
        if (Game.HasAgreedToReview || UtilityData.rateUsUrl == "") return;
        popUpPage.ShowPopup(POPUPID.INAPPREVIEW_POPUP);
        Unread.Cover(popUpPage.Object);
    }
}
