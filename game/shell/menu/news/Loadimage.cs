using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The news page: the newest of what else there is to play, and two racks with the rest.</summary>
public sealed class Loadimage : Component
{
    public required Template Poster;

    /// <summary>The racks of the recommended games, and of those that everybody is playing.</summary>
    public required SceneObject FirstTab, SecondTab;

    public required Picture newReleaseImg;
    public required LocalizeText newReleaseTitle;

    protected override void OnCreated()
    {
        Fill(FirstTab, FullPromotionType.RecommendedGame);
        Fill(SecondTab, FullPromotionType.TrendingGame);
        newReleaseImg.Image = GamePoster.ImageOf(NewReleasePage.Newest);
        newReleaseTitle.LocalizationKey = NewReleasePage.Newest.TitleKey;
    }

    void Fill(SceneObject rack, FullPromotionType type)
    {
        foreach (var game in PromotedGames.Of(type))
            Poster.Copy(rack, copy => (copy.Name, copy.Get<GamePoster>()!.Game) = (game.Name, game));
    }

    public void OnClickNewReleaseGame()
    {
        PosterWay.FollowNewest();
        UtilityClass.AnalyticsNewReleaseNEWS();
    }
}
