/*
 * Binds the page's side offers and decides which of them can be seen. BindPrompts runs once from
 * OnStarted; what has to be fetched comes later, the poster through a callback and the friends'
 * times through IsDataFetched. The promotion key only asks for confirmation, and OpenPromotionGame
 * follows the link when the OpenPromotionGames event is raised.
 */
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// The keys at the page's edges: the maker's other games, friends' times and challenges.
public sealed partial class CongratulationPage
{
    /// <summary>A game that the scene itself promotes.</summary>
    public sealed class ImageData
    {
        public string imageName = "";
        public Image? imageSprite;
        public string imageLink = "";
    }

    public Button? MoreGamesInternet, GamePromotionButton;
    public List<ImageData> PromoImgListAndroid = [];
    public Picture? GamePromotionImage;

    /// <summary>The frame of the poster that was downloaded; it is shown when there is one.</summary>
    public Button? Link;
    public Picture? gamePromotionImg;
    public Label? gameTypeText;

    public SceneObject? newReleasePanel;
    public List<Picture> appStoreImgChanger = [];
    public Image? appStore;

    /// <summary>The key to the times of the player's friends, and their panel. The key appears when they have come.</summary>
    public Button? leaderBoard;
    public SceneObject? leaderBoardObjs;

    /// <summary>Opens the list of friends to challenge.</summary>
    public SceneEvent OpenChallengeFriendsList = new();

    string currentLink = "";

    void BindPrompts()
    {
        MoreGamesInternet?.OnClick.Add(() => popUpPage.ShowPopup(POPUPID.MORE_GAMES_CONFIRMATION_PANEL));
        MoreGamesInternet?.Object.Shown = UtilityData.moreGamesUrl != "";
        GamePromotionButton?.OnClick.Add(() => popUpPage.ShowPopup(POPUPID.PROMOTION_GAMES_CONFIRMATION_PANEL));
        SetImageForGamesPromotion();
        StartFullPromotionDynamic();
        StartFuncLeaderBoard();
    }

    void SetImageForGamesPromotion()
    {
        // Without a list currentLink stays empty, and OpenPromotionGame then does nothing.
        if (PromoImgListAndroid.Count == 0) return;
        // Picture and link are taken from the same entry, so a confirmed promotion opens the game
        // that was shown.
        var game = PromoImgListAndroid[Stage.Chance.Next(PromoImgListAndroid.Count)];
        GamePromotionImage?.Image = game.imageSprite;
        currentLink = game.imageLink;
    }

    void OpenPromotionGame()
    {
        if (currentLink != "") Links.Open(currentLink);
    }

    void StartFullPromotionDynamic()
    {
        Link?.OnClick.Add(() =>
        {
            PosterWay.FollowLastInHall();
            LoadHomePage();
        });
        // The key is bound by now, but without a picture to fill no poster is asked for.
        if (gamePromotionImg is null) return;
        Manager.UpdateDownloadedFullPromotionImage(gamePromotionImg, shown =>
        {
            // The answer can come late, when there is no page left to write to.
            if (this == null) return;
            // The type's number is the index into the table of text keys, so the enum and the
            // table must keep the same order.
            gameTypeText?.Text = LocalizationManager.Localize(Manager.locaticationGameText[(int)UtilityData.defaultFullPromotionType]);
            Link?.Object.Shown = shown;
        });
    }

    public void LoadPopScene()
    {
        newReleasePanel?.Show();
        UtilityClass.AnalyticsNewRelease();
    }

    public void OpenOtherGame() => Links.Open(UtilityData.currentFullPromotionLinkCongratualtionPage);
    public void StartAppStoreChanges() => appStoreImgChanger.ForEach(badge => badge.Image = appStore);

    public void StartFuncLeaderBoard() => leaderBoard?.OnClick.Add(OpenLeaderBoard);
    public void OpenLeaderBoard() => leaderBoardObjs?.Show();

    void IsDataFetched(bool fetched)
    {
        // Leaves the key as it is, instead of hiding it, when the fetch failed or a level is being
        // loaded.
        if (!fetched || LoadingPage.isLoading) return;
        // The friends' times need a signed-in player, and the key needs a panel to open.
        leaderBoard?.Object.Shown = GamesService.LocalUser is not null && leaderBoardObjs is not null;
    }

    public void CheckOpenChallengeFriendsListPanel()
    {
        if (UtilityClass.IsConnectedToInternet()) OpenChallengeFriendsList.Raise();
        else Manager.NoInternetPopUp.Raise();
    }

    /// <summary>
    /// Chooses the event first and raises it afterwards: true opens the list, false tells of a slow
    /// connection.
    /// </summary>
    public void OpenChallengeFriendsListPanel(bool status) => (status ? OpenChallengeFriendsList : Manager.InternetSlowPopUp).Raise();
}
