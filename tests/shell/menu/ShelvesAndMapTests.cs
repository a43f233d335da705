using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

public class ShelvesAndMapTests
{
    // Of chapter 2, with a gap at its third level.
    static readonly string[] Harbour = ["Zeza_26", "Zeza_27", "Zeza_29"];

    static string Shelf(MenuRun run, int chapter) =>
        string.Join(' ', run.Get<ChapterTile>($"tile-{chapter}").Object.Parent!.Children.Select(tile => tile.Name["tile-".Length..]));

    [Fact]
    public void Every_chapter_stands_on_a_shelf_and_the_sort_is_remembered()
    {
        using var run = new MenuRun(scenes: Harbour).Enter();
        var hub = run.Get<MainMenuLevels>("shelving");
        Assert.Equal(39, hub.Tiles.Select(tile => tile.Chapter).Distinct().Count());
        var shelves = hub.LevelChaptersScrollRect.Content!.Children.Select(shelf => shelf.Get<DynamicChapter>()!.chaperCategory).ToList();
        Assert.True(shelves.IndexOf(ChaperCategory.Mystery) < shelves.IndexOf(ChaperCategory.Thriller));
        Assert.True(shelves.IndexOf(ChaperCategory.Adventure) < shelves.IndexOf(ChaperCategory.Thriller));

        // The chapter that is out stays in front of those to come.
        foreach (var (sort, order) in new[] { (3, "2 28 18 17 10 3"), (0, "2 3 10 17 18 28"), (1, "2 28 3 10 17 18"), (2, "2 17 18 3 10 28") })
        {
            run.Do($"tap sort; wait 0.1; tap 365,{277 - 43 * sort}");
            Assert.Equal(order, Shelf(run, 2));
        }
        run.KillAndRestart();
        run.Enter();
        Assert.Equal("2 17 18 3 10 28", Shelf(run, 2));
    }

    [Fact]
    public void Who_looks_further_down_the_road_stays_there_when_coins_come()
    {
        using var run = new MenuRun().Enter();
        run.Tap("desk-page/map");
        var road = run.Get<ScrollView>("valley");
        road.ScrollTo(new Vec(2000, 0));
        run.Data.InvokeUIUpdate();
        Assert.Equal(2000, road.Scrolled.X);
    }

    [Fact]
    public void With_one_chapter_on_each_shelf_a_sort_moves_the_shelves()
    {
        using var run = new MenuRun(scenes: ["Zeza_1", "Zeza_26"]).Enter();
        var stack = run.Get<MainMenuLevels>("shelving").LevelChaptersScrollRect.Content!;
        foreach (var (sort, first) in new[] { (1, ChaperCategory.Detective), (2, ChaperCategory.Adventure), (3, ChaperCategory.Detective), (0, ChaperCategory.Mystery) })
        {
            run.Do($"tap sort; wait 0.1; tap 365,{277 - 43 * sort}");
            Assert.Equal(first, stack.Children[0].Get<DynamicChapter>()!.chaperCategory);
        }
    }

    [Fact]
    public void A_game_that_stood_on_the_desk_when_the_player_left_stands_there_with_its_own_key_alone()
    {
        using var run = new MenuRun().Enter();
        run.Do("tap card-16/picture; wait 1; see play-game; hidden desk-page/play");
        run.KillAndRestart();
        run.Enter().Do("wait 1.5; see play-game; hidden desk-page/play");
    }

    [Fact]
    public void A_lost_thing_is_nowhere_squeezed_into_the_place_of_another()
    {
        using var run = new MenuRun().Enter();
        var places = run.Get<MainMenuLevels>("shelving").Tiles.Select(tile => tile.Thing.Object)
            .Concat(run.Stage.Find.All<ChapterThing>(hiddenToo: true).Select(thing => thing.Object))
            .Concat([run.Get<Picture>("case").Object, run.Get<Picture>("story/thing").Object, run.Get<Picture>("level-map/thing").Object]);
        Assert.All(places, place => Assert.Equal(1, place.Size.X / place.Size.Y, 0.03f)); // a drawn edge trembles
    }

    [Fact]
    public void Escape_goes_back_page_by_page_and_asks_to_quit_only_over_the_shelves()
    {
        using var run = new MenuRun().Enter();
        run.Tap("desk-page/map level-map/settings key-privacy");
        foreach (string page in (string[])["privacy", "radio", "level-map"]) run.Do($"see {page}; key back; wait 0.5; hidden {page}");
        Assert.False(run.Stage.Scenes.IsOpen(UtilityData.popSceneName));
        run.Do("key back; wait 2");
        Assert.False(run.Stage.Scenes.IsOpen(UtilityData.popSceneName));
        run.Do("key back");
        Assert.True(run.Stage.Scenes.IsOpen(UtilityData.popSceneName));
    }

    [Fact]
    public void A_poster_leads_to_its_chapter_also_from_the_page_after_a_level()
    {
        using var run = new MenuRun().Enter();
        run.Tap("desk-page/news tab-2 second/elevenumbrellas/frame");
        run.Do("wait 0.4; hidden rack; text story \"Eleven Umbrellas\"");
        UtilityData.currentGameName = "thehushoftollmere";
        PosterWay.FollowLastInHall();
        run.Do("open NewMainMenu; wait 1; text story \"The Hush of Tollmere\"");
    }

    [Fact]
    public void What_is_not_out_says_so_and_changes_nothing()
    {
        using var run = new MenuRun(scenes: Harbour).Enter(record => record.GoldCoinCount = 50);
        run.Do("wait 0.1");
        run.Get<Button>("tile-3").Click();
        run.Do("wait 0.4; see popups; hidden story; key back; wait 0.4");
        Assert.Equal(EnumLevelCategory.Zeza21, run.Record.CurrentLevelCategory);

        run.Get<Button>("tile-2").Click();
        run.Do("wait 0.4; text story \"The Harbour Without a Sea\"; text story 26");
        run.Tap("story/play mark-3/body");
        run.Do("see popups; key enter; wait 0.4");
        Assert.Equal((50, 0), (run.Record.GoldCoinCount, run.Record.isPlayerInLevel));
    }

    [Theory] // the way to the level, gold, and whether that opens it
    [InlineData("desk-page/map mark-4/body", 30, true)]
    [InlineData("desk-page/map mark-4/body", 10, true)]
    [InlineData("desk-page/map mark-4/body", 9, false)]
    [InlineData("desk-page/play", 10, true)]
    public void A_locked_level_opens_for_ten_gold(string way, int gold, bool opens)
    {
        using var run = new MenuRun(scenes: Harbour).Enter(record => (record.GoldCoinCount, record.CurrentLevelCategory) = (gold, EnumLevelCategory.Zeza2));
        if (way == "desk-page/play")
        {
            var chapter = run.Data.levelData[EnumLevelCategory.Zeza2];
            chapter.CurrentLevel = 29;
            Array.Fill(chapter.LevelCompleted, UtilityData.COMPLETED_STATE, 0, 3);
        }
        run.Tap(way);
        Assert.Equal((gold, 0), (run.Record.GoldCoinCount, run.Record.isPlayerInLevel));
        run.Do("text popups/t-price 10; key enter; wait 0.1");
        Assert.Equal((opens ? gold - 10 : gold, opens, opens), (run.Record.GoldCoinCount, run.Record.CurrentLevel == 29, LoadingPage.isLoading));
        if (!opens) run.Do("wait 0.5; key enter; wait store");
    }

    [Fact]
    public void Play_leads_to_the_level_left_half_done_although_a_later_one_was_opened_early()
    {
        using var run = new MenuRun(scenes: Harbour).Enter(record => record.CurrentLevelCategory = EnumLevelCategory.Zeza2);
        var chapter = run.Data.levelData[EnumLevelCategory.Zeza2];
        run.Do("text t-play Play; hidden desk-page/half-done");
        chapter.LevelState[0] = chapter.LevelState[3] = UtilityData.CURRENTLY_PLAYING_STATE;
        chapter.CurrentLevel = 29;
        run.SaveProgress(EnumLevelCategory.Zeza2, 26, 37.5f);
        run.Stage.Post(run.Data.InvokeUIUpdate);
        run.Do("wait 0.1; text t-play \"Go on\"; text t-half-done 37%");
        run.Tap("desk-page/map");
        run.Do("text mark-1/half-done 37%; text mark-4/half-done 0%; hidden mark-2/half-done; key back; wait 0.5");
        run.Tap("desk-page/play");
        Assert.Equal((26, true), (run.Record.CurrentLevel, LoadingPage.isLoading));
    }

    [Fact]
    public void Back_from_a_level_the_map_shows_the_current_one_in_its_middle_and_takes_a_rating()
    {
        using var run = new MenuRun(scenes: Harbour);
        var progress = run.Data.levelData[EnumLevelCategory.Zeza2];
        (progress.CurrentLevel, progress.LevelCompleted[0], progress.LevelState[0], progress.LevelStars[0]) = (37, 3, 4, 2);
        UtilityData.mainMenuId = 1;
        run.Enter(record => record.CurrentLevelCategory = EnumLevelCategory.Zeza2);
        run.Do("see level-map; hidden desk-page; text level-map 1/26");
        Assert.Equal(0, run.Get<NewLevelSelect>("mark-12").Object.CanvasAt.X, 0.5f);
        var first = run.Get<NewLevelSelect>("mark-1");
        Assert.Equal((UtilityData.COMPLETED_STATE, 2), (first.currentlevelState, first.Stars.Count(star => star.Shown)));

        run.Do("hidden rate-4"); // he has seen too little of it

        progress.LevelCompleted[1] = progress.LevelCompleted[2] = 3;
        run.Data.InvokeUIUpdate();
        run.Tap("rate-4 rate-2");
        Assert.StartsWith("040", run.Record.ratingValues.rating_1_50);
        run.Tap("level-map/edit rate-2");
        Assert.Equal(2, run.Data.GetRatingByChapter(1)!.StarCount);
    }

    [Fact]
    public void The_map_of_a_second_part_goes_on_counting_where_the_first_stops()
    {
        using var run = new MenuRun(scenes: ["Zeza_52"]);
        UtilityData.mainMenuId = 1;
        run.Enter(record => record.CurrentLevelCategory = EnumLevelCategory.Zeza3);
        run.Do("see level-map; text mark-1/number 27");
    }

    [Fact]
    public void After_its_last_level_a_chapter_opens_its_map()
    {
        using var run = new MenuRun(scenes: ["Zeza_416"]);
        var chapter = run.Data.levelData[EnumLevelCategory.Zeza21];
        chapter.CurrentLevel = 416;
        Array.Fill(chapter.LevelCompleted, UtilityData.COMPLETED_STATE);
        run.Enter().Tap("desk-page/play");
        run.Do("see mark-20");
        Assert.False(LoadingPage.isLoading);
    }
}
