using Orun_Plix;

namespace UTF;

/// <summary>Another game of the house that this one speaks well of.</summary>
public sealed record PromotedGame(string Title)
{
    /// <summary>The title in small letters alone, as reports and addresses have it.</summary>
    public string Name { get; } = new([.. Title.ToLowerInvariant().Where(char.IsLetter)]);

    public string Link => $"{UtilityData.moreGamesUrl}#{Name}";
}

/// <summary>The other games by the kinds in which they take turns; each has a picture for each of its places.</summary>
public static class PromotedGames
{
    static readonly PromotedGame[] Newest =
    [
        new("Quarrytale"), new("The Clockmaker's Cat"), new("Lantern Row"), new("Nine Small Storms"), new("Paper Harbour"),
        new("The Sugar Detective"), new("Moth and Marble"), new("Lost Gloves Only"), new("The Tin Meadow"), new("The Quiet Carousel"),
        new("Marmalade Street"), new("A Key for Every Tuesday"), new("Snowed Under"), new("The Umbrella Court"), new("Kettle Island"),
        new("Button Box"), new("Heron Express"), new("The Foxglove Hotel"),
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
