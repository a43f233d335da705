using Orun_Plix;
using Zeza_Common;

namespace UTF;

/// <summary>Something else to play here that posters speak well of.</summary>
/// <param name="Name">Its name in reports and addresses, and of its poster.</param>
public sealed record PromotedGame(string Name, string TitleKey)
{
    public string Title => LocalizationManager.Localize(TitleKey);

    /// <summary>The chapter that it is, if it is one.</summary>
    public Chapter? Chapter => Array.Find(UTF.Chapter.All, chapter => chapter.TitleKey == TitleKey);

    public string Link => UtilityData.moreGamesUrl is { Length: > 0 } page ? $"{page}#{Name}" : "";
}

/// <summary>What posters show, by the kinds in which they take turns; each has a picture for each of its places.</summary>
public static class PromotedGames
{
    static readonly PromotedGame[] Newest =
    [
        new("elevenumbrellas", "Chapter_12"),
        new("thehushoftollmere", "Chapter_21"),
        new("theparcelcellar", "MiniGame_12"),
        new("thesunkentower", "MiniGame_16"),
        new("shelfnine", "MiniGame_15"),
        new("theroadtothelake", "MiniGame_11"),
        new("mrspellsquilt", "MiniGame_10"),
        new("wandaslemonade", "MiniGame_9"),
        new("threemakeone", "MiniGame_8"),
        new("nightpost", "MiniGame_6"),
        new("gonebymorning", "MiniGame_5"),
        new("washnight", "MiniGame_4"),
        new("theoldroastery", "MiniGame_3"),
        new("stolenplums", "MiniGame_2"),
        new("twoofatag", "MiniGame_1"),
        new("minigames", "Genre_Challenge"),
        new("wheeloffortune", "Menu_Wheel"),
        new("challenges", "Menu_Challenges"),
    ];

    public static PromotedGame[] Of(FullPromotionType type) => type switch
    {
        FullPromotionType.LatestGame => Newest[..10],
        FullPromotionType.NewReleaseGame => Newest[..1],
        FullPromotionType.RecommendedGame => Newest[5..],
        FullPromotionType.TrendingGame => Newest,
        _ => [],
    };
}
