/*
 * Fills the story page from the current chapter and then shows it. Update_Story_State first sets
 * everything that is known locally, including a built-in rating, and only then asks the server for
 * the average. That answer may come late or not at all, so the page is complete without it.
 */
using System.Globalization;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// The story page: what the tag of a chapter says.
public sealed partial class MainMenuUpdated
{
    // The numbers of the texts; the first twenty chapters have 221 to 240.
    static readonly int[] oneLineStoryText =
        [.. Enumerable.Range(221, 20), 332, 298, 388, 299, 389, 390, 405, 396, 406, 407, 408, 409, 432, 432, 433, 434, 435, 435, 405];

    public required AddressableDownloadProgress ST_DownloadProgress;
    public required Picture ST_ChapterImg;
    public required LocalizeText ST_TitleText, ST_OneLineStoryText, ST_EasyText;
    public required Label ST_NumberOfLevelsText, ST_AchievementsText, ST_ViewersText, ST_RatingText;
    public required SceneObject viewersObj;

    /// <summary>One to four of them tell how hard the chapter is.</summary>
    public required List<SceneObject> ST_Locks;

    public void OpenStoryTelling()
    {
        ST_DownloadProgress.SetCurrentLevelCategory(Game.TempCurrentLevelCategory);
        Update_Story_State();
        mainMenuPage.ShowCurrentStateOfMainMenu(MainMenuPage.Story);
    }

    public void Update_Story_State()
    {
        var chapter = Current;
        ST_ChapterImg.Image = Stage.Images.Load(chapter.Thing);
        ST_TitleText.LocalizationKey = chapter.TitleKey;
        // The table is read by chapter index: 0 gives Zeza_C_B221, 20 gives Zeza_C_B332. It holds
        // 39 entries, so a chapter with index 39 needs a new one or this throws.
        ST_OneLineStoryText.LocalizationKey = $"Zeza_C_B{oneLineStoryText[chapter.Index]}";
        ST_NumberOfLevelsText.Text = $"{UtilityClass.GetTotalNoOfLevels(chapter.Index)}";
        ST_AchievementsText.Text = $"{chapter.AchievementCount}";
        ST_ViewersText.Text = UtilityData.viewersText.ElementAtOrDefault(chapter.Index) ?? "";
        viewersObj.Shown = ST_ViewersText.Text != "";
        // Unlike the viewers' text, which may be missing, each chapter needs an entry here.
        ST_RatingText.Text = UtilityData.ratingText[chapter.Index];
        Set_Easy_Text(chapter.State);
        if (Settings.Current.Server == "" || !UtilityClass.IsConnectedToInternet()) return;
        ChapterRatingManager.FetchChapterRating(chapter.Index, average =>
        {
            // By now the menu may be gone or another chapter chosen, whose rating this would
            // overwrite.
            if (this != null && chapter == Current) OnRatingSuccess(average);
        });
    }

    public void Set_Easy_Text(ChapterState state)
    {
        ST_EasyText.LocalizationKey = Chapter.KeyOf(state);
        // The lock at the state's own number counts too: state 2 shows locks 0, 1 and 2.
        for (int i = 0; i < ST_Locks.Count; i++) ST_Locks[i].Shown = i <= (int)state;
    }

    public void OnRatingSuccess(float average)
    {
        // An average of 0 leaves the built-in rating standing.
        if (average > 0) ST_RatingText.Text = average.ToString(CultureInfo.InvariantCulture);
    }
}
