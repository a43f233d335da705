/*
 * Checks when the game pauses as its window loses the focus, how the player gets on from there,
 * and what the back key asks. The constructor begins a headless stage in a temporary folder, opens
 * the first scene as it is and gives the others no content, so only what outlives a scene can
 * react. Tests then drive the stage through written steps or change its focus and screen directly.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class PauseTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zeza-pause-").FullName;
    readonly Stage stage;
    readonly Headless player;
    readonly Steps steps;

    public PauseTests()
    {
        stage = Game.Begin(new StageOptions { Headless = true, DataFolder = folder });
        // The first scene as it is; the others are empty.
        stage.Scenes.Source = name => name == Game.FirstScene ? stage.Content.Scene(name) : new CodeScene(name, _ => { });
        player = new Headless(stage);
        steps = new Steps(player);
        // This is static and so outlives a stage. Set to false, it keeps the poster beside the
        // sign hidden, as the first test expects.
        UtilityData.UnaskedPosters = false;
        player.Open(Game.FirstScene);
        player.Play(0.1f);
    }

    /// <summary>
    /// Both time and sound must have stopped. A false value therefore tells only that at least one
    /// of them goes on.
    /// </summary>
    bool Stands => stage is { Time.Scale: 0, Mixer.Paused: true };

    public void Dispose()
    {
        // The stage goes first, so that it no longer uses the folder when that is deleted.
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Theory] // the scene that is open, and the panel that lies over it when the player looks away
    [InlineData("Zeza_396", "pause")]
    [InlineData(UtilityData.congratulationPage, "pause-complete")]
    public void The_game_stands_still_until_the_player_goes_on(string scene, string panel)
    {
        steps.Do($"open {scene}");
        stage.Focus(false);
        // Getting the focus back mustn't end the pause; only the tap on the panel does.
        stage.Focus(true);
        Assert.True(Stands);
        steps.Do($"see {panel}; hidden pause-complete/poster; wait 1; tap {panel}/go-on; hidden {panel}");
        Assert.False(Stands);
        steps.Do($"scene {scene}");
    }

    [Fact]
    public void The_sign_over_a_finished_level_also_leads_to_all_there_is_to_play()
    {
        Settings.Current.Links["games"] = "https://zeza.example/games";
        steps.Do($"open {UtilityData.congratulationPage}");
        stage.Focus(false);
        steps.Do("tap pause-complete/games; hidden pause-complete");
        Assert.Equal((false, "https://zeza.example/games"), (Stands, Assert.Single(stage.Device.OpenedLinks)));
    }

    [Fact]
    public void Over_an_upright_game_the_sign_is_larger_and_also_darkens_what_is_seen_beside_it()
    {
        steps.Do("open Zeza_396");
        stage.Screen.Portrait = true;
        stage.Focus(false);
        var (dark, height) = (new Finder(stage).Thing("pause/shade").Size, stage.Screen.Size.Y);
        // The shade must cover a 16:9 area as high as the upright screen: at a height of 1800, at
        // least 3200 wide.
        Assert.True(dark.X >= height * 16 / 9 && dark.Y >= height, $"{dark}");
        Assert.True(DataManager.Instance.canvasObj!.Scale.X > 1);

        stage.Screen.Portrait = false;
        // The canvas gets its scale when the focus is lost, so losing it again after the turn must
        // bring the larger scale back to one.
        stage.Focus(false);
        Assert.Equal(Vec.One, DataManager.Instance.canvasObj!.Scale);
    }

    [Fact]
    public void Nothing_stops_behind_a_question_or_at_the_start()
    {
        steps.Do("open Zeza_396");
        stage.Scenes.Add(UtilityData.popSceneName);
        player.Play(0.1f);
        stage.Focus(false);
        Assert.False(Stands);

        stage.Scenes.Load(UtilityData.PlixAnimationPage);
        stage.Frame();
        stage.Focus(false);
        Assert.False(Stands);
    }

    [Theory] // whether a level is open, upright, loading; and what the back key asks
    [InlineData(true, false, false, "level")]
    [InlineData(true, false, true, "game")]
    [InlineData(false, false, false, "game")]
    [InlineData(true, true, false, "")]
    public void The_back_key_asks_whether_to_leave(bool inLevel, bool upright, bool loading, string asked)
    {
        steps.Do("open Zeza_396");
        // The flag for being in a level is a number, not a bool. Loading outweighs it: the third
        // case is in a level and still gets the question about the game.
        var data = DataManager.Instance;
        (data.gameData.isPlayerInLevel, stage.Screen.Portrait, LoadingPage.isLoading) = (inLevel ? 1 : 0, upright, loading);
        // Answers are strung together, so a question asked twice would read "levellevel" and fail.
        var question = "";
        data.popUpAddtiveLevelQuit.Add(() => question += "level");
        data.popUpAddtiveGameQuit.Add(() => question += "game");
        steps.Do("key back; key back"); // the second finds the question on its way
        // An upright game asks nothing, so the wait also ends when no question scene is loaded.
        // Without that it would have nothing to wait for.
        stage.PlayUntil(() => question != "" || !data.IsSceneLoaded(UtilityData.popSceneName));
        steps.Do("key back");
        Assert.Equal(asked, question);
    }

    [Fact]
    public void No_download_may_bring_a_manager_that_outlives_the_first_scene()
    {
        // Looks at components on the lasting roots themselves, not on their children. A manager
        // from the game's own assembly that is added there needs the attribute, on itself or a
        // base class, or this fails.
        var managers = stage.Scenes.Lasting.Roots.SelectMany(root => root.Components).Select(manager => manager.GetType());
        Assert.DoesNotContain(managers, type => type.Assembly == typeof(Game).Assembly && !type.IsDefined(typeof(NotForDownloadsAttribute), true));
    }
}
