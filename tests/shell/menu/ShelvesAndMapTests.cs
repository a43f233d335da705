/*
 * Plays through the main menu with scripted input and checks what the player sees and what the
 * record keeps. A MenuRun can be given the level scenes that are out, and Enter, which can take a
 * change to the record, brings up the menu. Do and Tap then carry out steps written as text, while
 * the asserts read the record, the data and the objects behind the pages. KillAndRestart followed
 * by a second Enter shows what outlives the game.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

public class ShelvesAndMapTests
{
    // Of chapter 2, with a gap at its third level.
    static readonly string[] Harbour = ["Zeza_26", "Zeza_27", "Zeza_29"];

    /// <summary>
    /// Gives the chapter numbers on the shelf that holds this chapter's tile, in their order there.
    /// It goes up to the tile's parent and cuts "tile-" off each child's name, so a child with a
    /// shorter name would throw.
    /// </summary>
    static string Shelf(MenuRun run, int chapter) =>
        string.Join(' ', run.Get<ChapterTile>($"tile-{chapter}").Object.Parent!.Children.Select(tile => tile.Name["tile-".Length..]));

    [Fact]
    public void Every_chapter_stands_on_a_shelf_and_the_sort_is_remembered()
    {
        // Chapter numbers count from one and the array from zero, hence the minus one. Together
        // with Harbour this makes chapters 2, 17 and 28 of one shelf available, so three tiles can
        // change places.
        string[] later = [.. new[] { 17, 28 }.Select(chapter => $"Zeza_{Chapter.All[chapter - 1].FirstLevel}")];
        using var run = new MenuRun(scenes: [.. Harbour, .. later]).Enter();
        var hub = run.Get<MainMenuLevels>("shelving");
        Assert.Equal(39, hub.Tiles.Select(tile => tile.Chapter).Distinct().Count());
        Assert.All(hub.Tiles, tile => Assert.True(tile.Object.ShownInScene));
        Assert.Equal(
            [ChaperCategory.Detective, ChaperCategory.Adventure, ChaperCategory.Mystery, ChaperCategory.Thriller, ChaperCategory.Fantacy,
                ChaperCategory.ScienceFiction, ChaperCategory.Historical, .. Enumerable.Repeat(ChaperCategory.Challenge, 3)],
            hub.LevelChaptersScrollRect.Content!.Children.Select(shelf => shelf.Get<DynamicChapter>()!.chaperCategory));

        // Those to come keep their order behind the others.
        foreach (var (sort, order) in new[] { (3, "28 17 2 3 10 18"), (0, "2 17 28 3 10 18"), (1, "2 28 17 3 10 18"), (2, "17 2 28 3 10 18") })
        {
            // Sort 0 is tapped at y 277 and each further one 43 less, so sort 3 at 277 - 129 =
            // 148.
            run.Do($"tap sort; wait 0.1; tap 365,{277 - 43 * sort}");
            Assert.Equal(order, Shelf(run, 2));
        }
        // Sort 2 was chosen last. Its order differs from the other three, so falling back to any
        // of them after the restart would be noticed.
        run.KillAndRestart();
        run.Enter();
        Assert.Equal("17 2 28 3 10 18", Shelf(run, 2));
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
    public void The_counter_of_keys_stays_after_the_last_one_until_the_menu_is_opened_anew_and_that_of_silver_keys_goes_below_ten()
    {
        // Both counts stand just at their limits: taking one of each leaves 0 and 9. The key
        // counter then shows 0 until NewMainMenu is opened again, while the silver one is hidden
        // right away.
        using var run = new MenuRun().Enter(record => (record.KeyCount, record.SilverKeyCount) = (1, 10));
        run.Do("see counter-key; see counter-key-silver");
        run.Data.AddKeyCount(-1, 0);
        run.Data.RemoveSilverKeyCount(1, 0);
        run.Do("wait 0.1; text counter-key 0; hidden counter-key-silver; open NewMainMenu; wait 0.5; see counter-gold; hidden counter-key");
    }

    [Fact]
    public void Each_group_of_mini_games_sums_up_its_levels()
    {
        using var run = new MenuRun().Enter(record => record.miniLevelData.dotCount[3] = record.miniLevelData.eyesCount[0] = record.miniLevelData.hexaCount[2] = 1);
        // The game numbers expected on each shelf. Zip pairs them by position, so the groups must
        // follow the order of Shelves, and each must ascend because the numbers found are sorted
        // before they are compared.
        int[][] groups = [[10, 11, 12, 13], [14, 16, 17], [2, 15, 19]];
        var games = run.Get<MiniGameCards>("cards");
        foreach (var (shelf, group) in games.Shelves.Zip(groups))
        {
            var counting = games.Cards.Where(card => card.Object.IsBelow(shelf.Object) && card.Game.Levels.Total > 0).Select(card => card.Game).ToList();
            Assert.Equal(group.Where(game => MiniGame.Of(game)!.IsOut), counting.Select(game => game.gameIndex).Order());
            Assert.Equal($"{counting.Sum(game => game.Levels.Completed)}/{counting.Sum(game => game.Levels.Total)}", shelf.Count.Text);
        }
    }

    [Fact]
    public void A_game_that_stood_on_the_desk_when_the_player_left_stands_there_with_its_own_key_alone()
    {
        using var run = new MenuRun().Enter();
        run.Do("wheel 208,10 -40; wait 1; tap card-16/picture; wait 1; see play-game; hidden desk-page/play");
        // A map opened over the desk must not put its chapter in the game's place: back from it,
        // and after a restart, play-game is there again.
        run.Get<MainMenuLevels>("shelving").OpenZezaLevelSelectionPage(EnumLevelCategory.Zeza12); // as a recommendation does
        run.Do("wait 0.5; see level-map; key back; wait 0.5; see play-game");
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
        // The first back leaves the desk page for the shelves without a question. Only the next,
        // with no page left to close, opens the scene that asks to quit.
        run.Do("key back; wait 2");
        Assert.False(run.Stage.Scenes.IsOpen(UtilityData.popSceneName));
        run.Do("key back");
        Assert.True(run.Stage.Scenes.IsOpen(UtilityData.popSceneName));
    }

    [Fact]
    public void The_news_begin_with_the_newest_game_and_stay_where_the_player_turned_them()
    {
        using var run = new MenuRun().Enter();
        run.Do("tap desk-page/news; wait 0.5; see newest; tap tab-2; wait 0.2; key back; wait 0.5; tap desk-page/news; wait 0.5; see second; hidden newest");
    }

    [Fact]
    public void A_poster_leads_to_its_chapter_also_from_the_page_after_a_level()
    {
        using var run = new MenuRun(links: """ "games": "https://zeza.example/games" """).Enter();
        PosterWay.FollowLastInHall(); // the first one comes before it is known whose it is
        run.Do("open NewMainMenu; wait 1");
        Assert.Equal(["https://zeza.example/games"], run.Stage.Device.OpenedLinks);
        run.Tap("desk-page/news tab-2 second/elevenumbrellas/frame");
        run.Do("wait 0.4; hidden rack; text story \"Eleven Umbrellas\"");
        // Tells whose poster is followed next. With it set, the menu opens on that chapter's
        // story, where the first poster led out to a link.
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
        // Chapter 2 is out, but its third level, 28, is the gap in Harbour. The popup must take no
        // gold and put the player in no level.
        run.Tap("story/play mark-3/body");
        run.Do("see popups; key enter; wait 0.4");
        Assert.Equal((50, 0), (run.Record.GoldCoinCount, run.Record.isPlayerInLevel));
    }

    /// <summary>
    /// Gold goes first and a key only where gold is short: with 30 gold and a key, 10 gold go and
    /// the key stays; with 9 gold and a key, the key goes and the 9 stay. With 9 gold and no key
    /// the popup still asks for 10, and nothing opens.
    /// </summary>
    [Theory] // the way to the level, gold, keys, the gold or keys that it takes, and whether that opens it
    [InlineData("desk-page/map mark-4/body", 30, 1, 10, 0, true)]
    [InlineData("desk-page/map mark-4/body", 10, 0, 10, 0, true)]
    [InlineData("desk-page/map mark-4/body", 9, 0, 10, 0, false)]
    [InlineData("desk-page/map mark-4/body", 9, 1, 0, 1, true)]
    [InlineData("desk-page/play", 10, 0, 10, 0, true)]
    public void A_locked_level_opens_once_for_ten_gold_or_where_that_is_short_for_keys(string way, int gold, int keys, int goldPrice, int keyPrice, bool opens)
    {
        using var run = new MenuRun(scenes: Harbour).Enter(record => (record.GoldCoinCount, record.KeyCount, record.CurrentLevelCategory) = (gold, keys, EnumLevelCategory.Zeza2));
        // The play key opens the chapter's current level, so that is set to 29. Levels 26 to 28,
        // at indices 0 to 2, are marked as completed before it.
        if (way == "desk-page/play")
        {
            var chapter = run.Data.levelData[EnumLevelCategory.Zeza2];
            chapter.CurrentLevel = 29;
            Array.Fill(chapter.LevelCompleted, UtilityData.COMPLETED_STATE, 0, 3);
        }
        run.Tap(way);
        Assert.Equal((gold, 0), (run.Record.GoldCoinCount, run.Record.isPlayerInLevel));
        int posters = 0;
        // Log.Written is static, so Count has to be taken off again or it would stay attached
        // after this test.
        Log.Written += Count;
        run.Do($"text popups/t-price {goldPrice + keyPrice}; key enter; wait 0.1");
        Log.Written -= Count;
        Assert.Equal(0, posters); // none at a player's very first load
        Assert.Equal(opens ? (gold - goldPrice, keys - keyPrice) : (gold, keys), (run.Record.GoldCoinCount, run.Record.KeyCount));
        Assert.Equal((opens, opens), (run.Record.CurrentLevel == 29, LoadingPage.isLoading));
        if (!opens) run.Do("wait 0.5; key enter; wait store");

        void Count(Log.Level level, string text) => posters += text == "load ads" ? 1 : 0;
    }

    [Fact]
    public void Play_opens_the_chapters_current_level_and_tells_how_far_it_is()
    {
        using var run = new MenuRun(scenes: Harbour).Enter(record => (record.CurrentLevelCategory, record.IsDifficultSelected) = (EnumLevelCategory.Zeza2, false));
        var chapter = run.Data.levelData[EnumLevelCategory.Zeza2];
        run.Do("text t-play Play; hidden desk-page/half-done");
        chapter.LevelState[0] = chapter.LevelState[3] = UtilityData.CURRENTLY_PLAYING_STATE;
        chapter.CurrentLevel = 29;
        // Saved as 37.5 and shown as 37%: the fraction is cut off, not rounded.
        run.SaveProgress(EnumLevelCategory.Zeza2, 29, 37.5f);
        run.Stage.Post(run.Data.InvokeUIUpdate);
        run.Do("wait 0.1; text t-play \"Go on\"; text t-half-done 37%");
        run.Tap("desk-page/map");
        run.Do("text mark-4/half-done 37%; see mark-4/stars; hidden mark-2/half-done; hidden mark-2/stars; key back; wait 0.5");
        run.Tap("desk-page/play");
        Assert.Equal((29, true), (run.Record.CurrentLevel, LoadingPage.isLoading));
    }

    [Fact]
    public void An_opened_chapter_stays_on_the_desk_and_its_story_leads_to_its_map()
    {
        using var run = new MenuRun().Enter();
        run.Data.levelData[EnumLevelCategory.Zeza12].LevelState[0] = UtilityData.CURRENTLY_PLAYING_STATE;
        run.Tap("tile-12");
        foreach (string fact in (string[])["10", "4", "2002", "4.6", "Play"]) run.Do($"text story {fact}");
        run.Do("key back; wait 0.5; text desk-page/t-chapter \"Eleven Umbrellas\"");
        run.Tap("tile-12 story/play");
        run.Do("see level-map; text level-map \"Eleven Umbrellas\"; see level-map/referral; key back; wait 0.5; text desk-page/t-chapter \"Eleven Umbrellas\"");
        run.Do("wheel 208,10 -4; wait 1; tap tile-21; wait 0.5; text story 0; text story 4.6; hidden story/fact-eye");
        var desk = run.Stage.Find.First<MainMenuUpdated>()!;
        // The 4.25 replaces the 4.6 shown before, but the 0 that follows must not replace it in
        // turn.
        desk.OnRatingSuccess(4.25f);
        desk.OnRatingSuccess(0);
        run.Do("text story 4.25");
    }

    [Fact]
    public void Back_from_a_level_the_map_shows_the_current_one_in_its_middle_and_takes_a_rating()
    {
        using var run = new MenuRun(scenes: Harbour);
        // Level 37 is the chapter's twelfth, as 37 - 26 + 1 = 12, so mark-12 is the one looked for
        // in the middle. Index 0 is level 26, whose completion gives the 1 in 1/26.
        var progress = run.Data.levelData[EnumLevelCategory.Zeza2];
        (progress.CurrentLevel, progress.LevelCompleted[0], progress.LevelState[0], progress.LevelStars[0]) = (37, 3, 4, 2);
        // With 1 here the menu opens on the current chapter's map instead of the desk, so it must
        // be set before Enter.
        UtilityData.mainMenuId = 1;
        run.Enter(record => record.CurrentLevelCategory = EnumLevelCategory.Zeza2);
        run.Do("see level-map; hidden desk-page; text level-map 1/26");
        Assert.Equal(0, run.Get<NewLevelSelect>("mark-12").Object.CanvasAt.X, 0.5f);
        var first = run.Get<NewLevelSelect>("mark-1");
        Assert.Equal((UtilityData.COMPLETED_STATE, 2), (first.currentlevelState, first.Stars.Count(star => star.Shown)));

        // The second tap changes nothing: once 4 is given, another choice needs the pencil.
        // Ratings are kept as one digit per chapter, counted from zero, so chapter 2 is the second
        // digit of "040" and is asked for below with 1.
        run.Tap("rate-4 rate-2");
        Assert.StartsWith("040", run.Record.ratingValues.rating_1_50);
        run.Tap("level-map/edit level-map/edit rate-2"); // the pencil stays while one chooses
        Assert.Equal(2, run.Data.GetRatingByChapter(1)!.StarCount);
    }

    [Theory] // a second part, and a chapter that announces ten of its levels
    [InlineData(EnumLevelCategory.Zeza3, "Zeza_52", 24)]
    [InlineData(EnumLevelCategory.Zeza27, "Zeza_516", 20)]
    public void The_map_counts_all_levels_of_a_chapter_from_one(EnumLevelCategory chapter, string scene, int levels)
    {
        using var run = new MenuRun(scenes: [scene]);
        UtilityData.mainMenuId = 1;
        run.Enter(record => record.CurrentLevelCategory = chapter);
        run.Do("see level-map; text mark-1/number 1");
        // Hidden marks are taken in too, so the numbers must run to the chapter's full count
        // although a single scene is given.
        Assert.Equal(Enumerable.Range(1, levels).Select(number => $"{number}"),
            run.Stage.Find.All<NewLevelSelect>(hiddenToo: true).Select(mark => mark.LevelNumberText.Text));
    }

    [Fact]
    public void After_its_last_level_a_chapter_opens_its_map()
    {
        using var run = new MenuRun(scenes: ["Zeza_416"]);
        var chapter = run.Data.levelData[EnumLevelCategory.Zeza21];
        // One past the chapter's last level, 415, which is mark 20. The scene of 416 is given so
        // that its absence can't be what stops the load: the play key must open the map.
        chapter.CurrentLevel = 416;
        Array.Fill(chapter.LevelCompleted, UtilityData.COMPLETED_STATE);
        run.Enter().Tap("desk-page/play");
        run.Do("see mark-20");
        Assert.False(LoadingPage.isLoading);
    }
}
