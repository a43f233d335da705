using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Leads from a poster to what it shows.</summary>
public static class PosterWay
{
    static readonly PerRun<Action?> wanted = new(() => null);

    /// <summary>The game whose poster was put into a frame last; none before the first.</summary>
    static PromotedGame? Last =>
        Array.Find(PromotedGames.Of(FullPromotionType.TrendingGame), game => game.Name == UtilityData.currentGameName);

    /// <summary>Whether a poster leads anywhere from here: in the hall it does.</summary>
    public static bool IsOpen => Stage.Current.Find.First<MainMenuPage>() is not null || UtilityData.moreGamesUrl != "";

    /// <summary>Follows the poster in a frame. In a level, which nobody leaves for a poster, it opens a page.</summary>
    public static void FollowLast() => Follow(Last);

    /// <summary>Follows it as soon as the player is in the hall.</summary>
    public static void FollowLastInHall()
    {
        var game = Last;
        wanted.Value = () => Follow(game);
    }

    /// <summary>The hall is open.</summary>
    internal static void Arrive()
    {
        var way = wanted.Value;
        wanted.Value = null;
        way?.Invoke();
    }

    /// <summary>Leads to the newest game, or to the page that the feed names for it.</summary>
    public static void FollowNewest()
    {
        if (UtilityData.defaultPromotionImgUrl != UtilityData.moreGamesUrl) Links.Open(UtilityData.defaultPromotionImgUrl);
        else Follow(NewReleasePage.Newest);
    }

    /// <summary>Leads to a game, or to the page of all: the first poster comes before it is known whose it is.</summary>
    public static void Follow(PromotedGame? game)
    {
        if (game is not null && Stage.Current.Find.First<MainMenuPage>() is { } hall && Find(hall, game) is { } way)
        {
            hall.newsPanel.Close();
            way();
        }
        else Links.Open(game?.Link ?? UtilityData.currentFullPromotionLink);
    }

    // A game without a card on the shelves has its machine in the arcade.
    static Action? Find(MainMenuPage hall, PromotedGame game)
    {
        var desk = hall.MainMenuUpdated;
        if (game.Chapter is { } chapter) return chapter.IsOut ? () => desk.mainMenuLevels.NewOpenZezaLevelSelectionPage(chapter.Category) : null;
        if (game.TitleKey == "Menu_Wheel") return hall.LoadFreeSpinWheel;
        if (game.TitleKey == "Menu_Challenges") return desk.CheckOpenChallengeFriendsListPanel;
        return desk.miniGames.Cards.Find(card => card.Game.TitleKey == game.TitleKey) is { } found ? () => PutOnDesk(found.Game) : hall.LoadPuzzle;

        void PutOnDesk(MiniGameCard card)
        {
            hall.ShowCurrentStateOfMainMenu(MainMenuPage.Desk);
            desk.miniGames.OnChosen.Raise(card.MiniGameID);
        }
    }
}
