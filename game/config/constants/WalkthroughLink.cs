using Orun_Plix;
using Zeza.Engine;

namespace UTF;

/// <summary>Where the video of a level is. Levels are numbered as the videos are: two parts of a story share one list.</summary>
public static class WalkthroughLink
{
    // Chapter by chapter: the list (a chapter's number), its videos, and those for players in Russia.
    static readonly (int List, int Videos, int InRussia)[] Lists =
    [
        (1, 25, 25), (2, 50, 50), (2, 50, 50), (4, 35, 35), (4, 35, 35), (6, 25, 25), (7, 20, 20), (8, 25, 25), (9, 20, 20), (10, 25, 25),
        (11, 25, 25), (12, 10, 10), (13, 20, 20), (14, 10, 10), (15, 20, 0), (16, 20, 20), (17, 15, 15), (18, 20, 20), (19, 10, 10), (20, 20, 20),
        (21, 20, 20), (22, 20, 20), (23, 20, 20), (24, 20, 20), (25, 20, 20), (26, 20, 20), (27, 4, 0), (28, 20, 20), (29, 20, 20), (30, 10, 10),
        (31, 20, 20), (32, 20, 20), (33, 20, 0), (34, 0, 0), (35, 20, 20), (36, 20, 20), (37, 20, 20), (38, 20, 20), (39, 0, 0),
    ];

    /// <summary>The link of a level, or none: the settings name no such video, or the log tells why.</summary>
    public static string? GetLink(int level, EnumLevelCategory category)
    {
        if (level < 1)
        {
            Log.Error("Level must be greater than 0.");
            return null;
        }
        if ((int)category < 0 || (int)category >= Lists.Length)
        {
            Log.Error($"Invalid category: {(int)category}");
            return null;
        }
        bool inRussia = DataManager.Instance.Alive()?.gameData.isInRussia == true;
        string host = inRussia ? UtilityData.walkthroughLinkInRussia : UtilityData.walkthroughLink;
        if (host == "") return null;
        var (list, videos, videosInRussia) = Lists[(int)category];
        if (level > (inRussia ? videosInRussia : videos))
        {
            Log.Warn($"Level {level} exceeds links length for category {category}");
            return null;
        }
        string? video = Settings.Current.Videos.GetValueOrDefault($"{(inRussia ? "R_" : "")}Zeza{list}")?.ElementAtOrDefault(level - 1);
        return video?.Split(' ') switch
        {
            [not "" and var id] when !inRussia => $"{host.TrimEnd('/')}/{id}",
            [var id, var token] when inRussia => $"{host.TrimEnd('/')}/video/private/{id}/?p={token}",
            _ => null,
        };
    }
}
