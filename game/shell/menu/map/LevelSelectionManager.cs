/*
 * Fills the map page's surroundings from the current chapter's progress and decides what a tap on
 * a level leads to. UpdateState redraws the counts and the pack timer, while the rating is redrawn
 * apart from it, by UpdateRatingData. Select, the tiles and OpenNextLevelOnUnlock all end in
 * OpenLevel, which shows a popup or enters the level and starts loading.
 * Game.currentLevelForPurchase carries the level from a refused tap to its opening after the
 * unlock.
 */
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Everything on the map's page but the map: the chapter's tag, its rating, the buttons, and the road into a level.</summary>
public sealed partial class LevelSelectionManager : ListeningComponent
{
    public required MainMenuPage mainMenuPage;
    public required Picture chapterImg, CurrentProgressFiller, AchievementFiller;
    public required LocalizeText chapterTitle;
    public required Label LevelsText, AchievementsText, PackTimerText;
    public required SceneObject PackTimer;

    /// <summary>Leads to the places where players meet, if there are any.</summary>
    public SceneObject? CommunityKey;

    public required List<SceneObject> allStars;
    public required SceneObject EditStar, YourRating, ChooseYourRating;

    /// <summary>
    /// True while no rating is displayed; only then does EnableObj accept stars.
    /// </summary>
    bool isEditing;

    /// <summary>
    /// The category's number serves as the index, so Chapter.All must keep the order of the enum.
    /// </summary>
    static Chapter Current => Chapter.All[(int)Game.CurrentLevelCategory];

    protected override void OnShown()
    {
        chapterImg.Image = Stage.Images.Load(Current.Thing);
        chapterTitle.LocalizationKey = Current.TitleKey;
        CommunityKey?.Shown = UtilityData.HasCommunity;
        // Called here and not from UpdateState, so that an update of the counts doesn't break off
        // a rating the player has begun to change.
        UpdateRatingData();
        Follow(UpdateState);
    }

    public void UpdateState()
    {
        Fill(LevelsText, CurrentProgressFiller, Manager.levelData[Current.Category].CompletedLevels,
            UtilityClass.GetTotalNoOfLevels(Current.Index));
        Fill(AchievementsText, AchievementFiller, UtilityClass.CompletedAchievement(Current.Index), Current.AchievementCount);
        PackTimerText.Text = UtilityClass.SecondsToHoursFormat((int)Game.PackTimer);
        PackTimer.Shown = Game.IsFreeForNow;

        static void Fill(Label text, Picture bar, int done, int total)
        {
            text.Text = $"{done}/{total}";
            // The cast keeps the fraction: 12 of 50 gives 0.24, where whole numbers would give 0.
            // An empty total gives an empty bar instead of a division by zero.
            bar.Fill = total > 0 ? (float)done / total : 0;
        }
    }

    public void UpdateRatingData()
    {
        // Null means that the chapter has no rating yet: the stars then wait for a choice and
        // there is nothing to edit.
        var stars = Manager.GetRatingByChapter(Current.Index)?.StarCount;
        ShowRating(stars);
        EditStar.Shown = stars is not null;
    }

    /// <summary>
    /// Clears only the display. The stored rating stays until EnableObj sets another, and showing
    /// the page again brings it back.
    /// </summary>
    public void ResetStar() => ShowRating(null);

    void ShowRating(int? stars)
    {
        isEditing = stars is null;
        allStars.ShowFirst(stars ?? 0);
        ChooseYourRating.Shown = isEditing;
        YourRating.Shown = !isEditing;
    }

    /// <summary>The player gives the chapter so many stars.</summary>
    public void EnableObj(int stars)
    {
        if (!isEditing) return;
        Manager.SetChapterRatingData(stars);
        // The rating becomes a single digit, 4 stars giving '4', so stars must stay within 0 to 9.
        Game.ratingValues.rating_1_50 = UtilityClass.SetChapterRatingString(Game.ratingValues.rating_1_50, Current.Index, (char)('0' + stars));
        ChapterRatingManager.SubmitRating();
        // Reads the rating back from Manager, so it must follow SetChapterRatingData; with a
        // rating found, it also ends the editing.
        UpdateRatingData();
        PageSounds.Play("star_first");
        foreach (var star in allStars) star.Punch(0.3f, 0.3f);
    }

    /// <summary>For developers: changes what the record says of four levels.</summary>
    public void ChangeStater()
    {
        (Game.levelState[3], Game.levelState[5], Game.levelState[7], Game.levelState[8]) = (1, 3, 5, 3);
        Manager.SaveGameData();
        Manager.InvokeUIUpdate();
    }

    public void showPopUp(POPUPID id) => mainMenuPage.showPopUp(id);
    public void LoadSupportScene() => showPopUp(POPUPID.COMMUNITYPAGE);
    public void LoadReferralPage() => showPopUp(POPUPID.REFFERAL_PANEL);

    public void LoadHomePage()
    {
        mainMenuPage.ShowCurrentStateOfMainMenu(MainMenuPage.Desk);
        Manager.InvokeUIUpdate();
    }

    public void OpenFreeSpinWheel() => mainMenuPage.FreeSpinWheelPage.OpenFreeSpinWheelCallBack(opened =>
    {
        if (opened) mainMenuPage.OpenStorePage(StorePageID.EarnedCoins);
    });

    /// <summary>The player has tapped a level: it opens, or he is told why not.</summary>
    public void Select(int level)
    {
        // Taps are ignored while a popup is open.
        if (PopUpPage.isPopuP) return;
        UtilityClass.CheckPromotionForEnterLevels();
        OpenLevel(level);
    }

    public void OpenNextLevelOnUnlock()
    {
        PageSounds.Play("lock_opens");
        OpenLevel(Game.currentLevelForPurchase);
    }

    /// <summary>The one road from the menu into a level.</summary>
    public void OpenLevel(int level)
    {
        // Asked before the lock, so that a level which isn't out is never offered for purchase.
        if (!Chapter.IsLevelOut(level))
        {
            showPopUp(POPUPID.COMING_SOON_PANEL);
            return;
        }
        if (Manager.IsLocked(level))
        {
            Game.currentLevelForPurchase = level;
            // True only with too little gold and enough keys. A player with enough gold, or with
            // too little of both, gets the other popup.
            bool onlyKeysSuffice = Game.GoldCoinCount < DataManager.LevelPriceInGold && Game.KeyCount >= Manager.LevelPriceInKeys;
            showPopUp(onlyKeysSuffice ? POPUPID.RANDOMPURCHASEPOPUP : POPUPID.NEXTLEVELUNLOCKPURCHASEPOPUP);
            return;
        }
        // Comes before LoadCurrentLevel, which is given no number and relies on the level entered
        // here.
        Manager.EnterLevel(level);
        AchievementManager.Instance?.OnLevelOpened();
        Manager.InvokeUIUpdate();
        UtilityData.rewardedIntertitialAdsShowInLevelLoading = true;
        mainMenuPage.loadingPage.LoadCurrentLevel();
    }
}
