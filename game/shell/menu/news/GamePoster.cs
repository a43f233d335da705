using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The poster of something else to play here; a click leads there.</summary>
public sealed class GamePoster : Component
{
    public required Button Button;
    public required Picture Picture;
    public required LocalizeText Title;

    /// <summary>Its place among the games that everybody is playing, where the scene chooses the game.</summary>
    public int Trending;

    public PromotedGame Game { get => field ?? PromotedGames.Of(FullPromotionType.TrendingGame)[Trending]; set; }

    /// <summary>The picture of a game.</summary>
    public static Image ImageOf(PromotedGame game) => Stage.Current.Images.Load($"art/ui/posters.svg#{game.Name}");

    protected override void OnCreated()
    {
        Picture.Image = ImageOf(Game);
        Title.LocalizationKey = Game.TitleKey;
        Button.OnClick.Add(() =>
        {
            PosterWay.Follow(Game);
            UtilityClass.AnalyticsMoreGamesNews(Game.Name);
        });
    }
}
