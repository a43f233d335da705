using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Leads from a poster in the hall to what it shows.</summary>
public static class PosterWay
{
    public static void Follow(PromotedGame game)
    {
        if (Stage.Current.Find.First<MainMenuPage>() is { } hall && Find(hall, game) is { } way)
        {
            hall.newsPanel.Close();
            way();
        }
        else if (UtilityData.moreGamesUrl != "") Links.Open(game.Link);
    }

    // A game without a card on the shelves has its machine in the arcade.
    static Action? Find(MainMenuPage hall, PromotedGame game)
    {
        var desk = hall.MainMenuUpdated;
        if (game.Chapter is { } chapter) return chapter.IsOut ? () => desk.mainMenuLevels.NewOpenZezaLevelSelectionPage(chapter.Category) : null;
        if (game.TitleKey == "Menu_Wheel") return hall.LoadFreeSpinWheel;
        if (game.TitleKey == "Menu_Challenges")
            return ZezaUserProfileData.PlayerFriends.Count > 0 ? desk.CheckOpenChallengeFriendsListPanel : desk.CheckOpenUserFriendsPage;
        return desk.miniGames.Cards.Find(card => card.Game.TitleKey == game.TitleKey) is { } found ? () => PutOnDesk(found.Game) : hall.LoadPuzzle;

        void PutOnDesk(MiniGameCard card)
        {
            hall.ShowCurrentStateOfMainMenu(MainMenuPage.Desk, atOnce: false);
            desk.miniGames.OnChosen.Raise(card.MiniGameID);
        }
    }
}
