/*
 * Checks which video link WalkthroughLink.GetLink builds for a level from the lists in
 * settings.json: a chapter's own list, the list of the chapter it continues, or the R_ list when
 * the player is in Russia.
 */
using Orun_Plix;
using UTF;

namespace Zeza.Tests;

public class WalkthroughTests
{
    /// <summary>
    /// The 27th place of Zeza2 belongs to the first level of Zeza3, which goes on counting after 26
    /// levels.
    /// </summary>
    const string Videos = """
        {
          "links": { "walkthroughs": "https://short.example", "walkthroughsInRussia": "https://long.example/" },
          "videos": {
            "Zeza2": ["", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "of-level-52"],
            "Zeza27": ["1", "2", "3", "4", "5"],
            "R_Zeza2": ["0a1b T_0-k"]
          }
        }
        """;

    [Theory]
    [InlineData(27, EnumLevelCategory.Zeza3, false, "https://short.example/of-level-52")]
    [InlineData(26, EnumLevelCategory.Zeza3, false, null)]
    [InlineData(4, EnumLevelCategory.Zeza27, false, "https://short.example/4")]
    [InlineData(5, EnumLevelCategory.Zeza27, false, null)] // there is no such video
    [InlineData(1, EnumLevelCategory.Zeza2, true, "https://long.example/video/private/0a1b/?p=T_0-k")]
    [InlineData(1, EnumLevelCategory.Zeza27, true, null)]
    public void A_levels_video_is_the_one_that_the_settings_name(int level, EnumLevelCategory chapter, bool inRussia, string? link)
    {
        // The settings must be in the folder before GameRun begins its stage; GameRun deletes the
        // folder at the end.
        string folder = Directory.CreateTempSubdirectory("zeza-game-").FullName;
        File.WriteAllText(Path.Combine(folder, "settings.json"), Videos);
        using var run = new GameRun(folder);
        run.Data.gameData.isInRussia = inRussia;
        Assert.Equal(link, WalkthroughLink.GetLink(level, chapter));
    }
}
