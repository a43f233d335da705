/*
 * Walks a player from the main menu into games and back, against a folder of packed content, and
 * checks what stays: levels, stars, posters, boards and downloads. The constructor packs the
 * content before it starts the run and opens the menu, so a test begins on that menu with a run of
 * its own, while the served folder is shared through the fixture. Tests enter by PlayCard or Play,
 * finish card games with Win and return by GoHome. Where loading is involved, these helpers wait
 * for a state to come true and not just for a fixed time.
 */
using System.Text;
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The way from the real menu into games that a server has, and back.</summary>
public sealed class FromTheArcadeTests : IClassFixture<ServedGames>, IDisposable
{
    readonly PosterRun run;

    public FromTheArcadeTests(ServedGames served)
    {
        LoggedErrors.Allow("Timer.php");
        // Count walks through the whole result, so the packing is done before the run starts, even
        // if Pack yields lazily.
        _ = ContentPacker.Pack(new StageOptions().ContentFolder, served.Content).Count();
        run = new PosterRun(served, """, "disabledNetworks": { "default": false, "mediation": false }""");
        run.OpenMenu();
    }

    public void Dispose() => run.Dispose();

    GameData Record => run.Data.gameData;

    bool Sees(string thing) => new Finder(run.Stage).Sees(thing);

    /// <summary>
    /// Takes steps whose last tap starts a game, then waits until an EarnCoinManager exists.
    /// Loading has no fixed length, so this wait has to come before the check that the desk is
    /// gone.
    /// </summary>
    void Play(string steps)
    {
        run.Steps(steps);
        run.Until(() => run.Stage.Find.First<EarnCoinManager>() != null);
        run.Steps("wait 0.2; hidden desk-page");
    }

    void PlayCard(string card)
    {
        run.ScrollTo(card);
        Play($"tap {card}/picture; wait 1; tap play-game");
    }

    /// <summary>
    /// Turns the cards of a memory game and collects. The stars may still be flying when it
    /// returns, so callers wait about four seconds before they read the level and the counter.
    /// </summary>
    void Win()
    {
        CardsTests.TurnAll(new Headless(run.Stage));
        run.Steps("wait 1.5; tap collect");
    }

    /// <summary>
    /// The lamp may already be found while the loading page still covers it, so both conditions are
    /// needed before the next tap.
    /// </summary>
    void GoHome()
    {
        run.Steps("tap corner/home; wait 1.1");
        run.Until(() => Sees("desk-page/lamp") && !run.Data.MiniGameLoading!.Shown);
        run.Steps("wait 1.5");
    }

    [Fact]
    public void A_card_leads_to_its_game_whose_stars_and_level_outlast_a_kill()
    {
        PlayCard("card-1");
        Assert.Single(run.Stage.Find.All<SoundSource>(), source => source is { Group: SoundGroup.Music, IsPlaying: true });
        Win();
        run.Steps("wait 4; text level 2; text star-counter 5");
        GoHome();
        // Skip(1) passes over the first open scene; after it the menu must stand alone, so the
        // game's scene has been closed.
        Assert.Equal(["NewMainMenu"], run.Stage.Scenes.Open.Skip(1).Select(scene => scene.Name));
        Assert.Single(run.Stage.Find.All<SoundSource>(), source => source is { Group: SoundGroup.Music, IsPlaying: true });

        run.KillAndRestart();
        run.OpenMenu();
        run.Stage.Device.Offline = true;
        // No card is tapped here: play-game by itself must lead back to the game that was played
        // last, and without a network.
        Play("tap play-game");
        run.Steps("text level 2; text star-counter 5");

        // Who leaves while his stars fly keeps the level too.
        Win();
        GoHome();
        Play("tap play-game");
        // The two wins paid 5 each, so 10 shows that neither was lost or paid twice.
        run.Steps("text level 3; text star-counter 10");
        GoHome();
        run.Steps("tap tile-12; wait 0.6; key back; wait 0.6; hidden play-game; see desk-page/play; see desk-page/progress");
    }

    [Fact]
    public void A_game_waits_while_another_program_holds_its_record()
    {
        PlayCard("card-1");
        Win();
        // The level has to be past the first one here; otherwise a record that was silently begun
        // anew would look the same at the end.
        run.Steps("wait 4; text level 2");
        run.KillAndRestart();
        run.OpenMenu();
        string records = Path.Combine(run.Stage.Options.DataFolder, "Earned Coins");
        // The files are held just inside this block. Once it ends, the again button can reach
        // them, and level 2 then shows that the record was left as it was.
        using (new Holder(Directory.GetFiles(records), alsoFromRenaming: false))
        {
            run.Steps("tap play-game");
            run.Until(() => Sees("loading/again"));
            Assert.Equal("Loading_Held", run.Stage.Find.First<LoadingPage>()!.CauseText.LocalizationKey);
        }
        run.Steps("wait 0.5");
        Play("tap loading/again");
        run.Steps("text level 2");
    }

    [Fact]
    public void The_arcade_opens_from_the_store_knows_neither_lives_nor_time_and_is_still_there_after_a_game()
    {
        (Record.lifeLeftBallShooterGame.lifeleft, Record.easyMemoryGameTimeData.timeDuration) = (0, 0);
        run.Steps("tap go-games; wait 0.5; hidden t-count-life; hidden t-count-clock; hidden t-refill-value");
        // Lives and time both stand at zero, so this fails if the machine asks for either.
        Play("tap machine-8");
        Assert.Equal((8, "Ball Shooter"), (UtilityData.dailyPuzzleState, UtilityData.currentPuzzleName));
        // Adds the stars straight to the record, without a win; the arcade's counter must show
        // these 7 after the return.
        run.Data.AddStarEarnedCoinCount(7, -1);
        run.Steps("tap corner/home");
        run.Until(() => Sees("machine-8"));
        Assert.Equal(Vec.Zero, run.Stage.Find.First<EarnedCoins>()!.Object.At); // it doesn't slide in from the hall
        run.Steps("text t-count-star 7; key back; wait 0.5; hidden arcade-page; hidden store; tap desk-page/map");
    }

    [Fact]
    public void The_three_long_puzzles_are_won_at_their_machines_and_their_cards_count_it()
    {
        var player = new Headless(run.Stage);
        // Plays one machine, from the arcade page and back to it. The 4.5 seconds after collecting
        // leave time for the next level to come before its number is read.
        void WinAndLeave(int state, Action play)
        {
            Play($"tap machine-{state}");
            run.Steps("wait 1");
            play();
            run.Steps("wait collect; wait 0.5; tap collect; wait 4.5; text level 2; tap corner/home; wait 1.1");
            run.Until(() => Sees("arcade-page") && !run.Data.MiniGameLoading!.Shown);
            run.Steps("wait 1.5");
        }

        run.Steps("tap go-games; wait 0.5");
        WinAndLeave(11, () => new Tools.RoadPilot(player).Play(run.Stage.Find.First<Zeza_Common.Earned_Coins.P11.GameManager>()!.Steps));
        WinAndLeave(12, () =>
        {
            // This game opens with a page that has to be dismissed before the pilot begins.
            run.Steps("tap understood; wait 0.3");
            new Tools.ParcelPilot(player).Play(run.Stage.Find.First<Zeza_Common.VoviDidud.CellarLevels>()!.Level!.Steps);
        });
        WinAndLeave(2, () => run.Steps($"tap {run.Stage.Find.First<ExtraPuzzle_2.LevelParent>()!.Solution}"));
        // Each of the three wins pays 3 stars, hence 9.
        run.Steps("text t-count-star 9; key back; wait 0.5; key back; wait 0.5");
        run.Steps("text card-2/counts 1/30; text card-11/counts 1/200; text card-12/counts 1/50");
    }

    /// <summary>
    /// Game 4 takes lives and game 8 takes time. With lives 0 and time 60, machine 4 refuses; with
    /// lives 1 and time 0, machine 8 refuses, but machine 4 opens although no time is left.
    /// </summary>
    [Fact]
    public void While_games_take_lives_and_time_each_machine_asks_for_its_own()
    {
        (UtilityData.allLifeLeftSatte, UtilityData.allTimerState) = ([4], [8]);
        // The two lists are static and would outlast the test, so they are emptied even when a
        // check fails.
        try
        {
            (Record.lifeLeftBallShooterGame.lifeleft, Record.easyMemoryGameTimeData.timeDuration) = (0, 60);
            run.Steps("tap go-games; wait 0.5; text t-count-life 0; see t-count-clock; tap machine-4; wait 0.5; see no-lives; hidden no-time");
            run.Steps("key enter; wait 0.5; hidden no-lives; see arcade-page");
            (Record.lifeLeftBallShooterGame.lifeleft, Record.easyMemoryGameTimeData.timeDuration) = (1, 0);
            run.Steps("tap machine-8; wait 0.5; see no-time; key enter; wait 0.5");
            Play("tap machine-4");
        }
        finally { (UtilityData.allLifeLeftSatte, UtilityData.allTimerState) = ([], []); }
    }

    [Fact]
    public void A_poster_follows_the_fourth_win_but_not_the_fifth_and_the_stars_wait_behind_it()
    {
        GDPRScript.Instance!.Answer(showUnasked: true);
        run.Steps("open Zeza_EarnedCoins_P15_Init; wait 1");
        var player = new Headless(run.Stage);
        // The total of stars after each level, with the state before the first win at index 0. The
        // wins pay 5, 5, 10, 10 and 15.
        int[] earned = [0, 5, 10, 20, 30, 45];
        foreach (int level in Enumerable.Range(1, 5))
        {
            // Waits until a poster is ready, so that its absence after a win comes from the count
            // of wins and not from slow loading.
            run.Until(UtilityClass.isIntertitialAdsAvailable);
            // Sorted by id, cards that belong together follow one another, so turning them in this
            // order matches them.
            var cards = run.Stage.Find.First<Zeza_Common.Earn_Coins_P1.Manager>()!.Cards.OrderBy(card => card.id).ToList();
            CardsTests.Turn(player, cards[..^1]);
            player.Tap(cards[^1].Object.CanvasAt); // a poster stops the game's time, so this turn isn't waited for
            run.Play(1.2f);
            Assert.Equal(level == 4, run.Billboard.IsShowing);
            run.Steps("wait 1; key enter");
            // After the fourth win the stars aren't paid yet: the record must still read 20, which
            // is earned[3], until collect is tapped below and makes it 30.
            Assert.Equal(earned[level == 4 ? 3 : level], Record.TotalStarCount);
            if (level == 4) run.Steps("wait 11; tap collect");
            run.Steps($"wait 4; text level {level + 1}; text star-counter {earned[level]}");
        }
    }

    [Fact]
    public void One_click_in_a_games_store_shows_one_poster_and_pays_once_and_a_banner_ends_with_the_game()
    {
        UtilityData.UnaskedPosters = true;
        PlayCard("card-1");
        var host = run.Stage.Find.First<EarnedCoinsPuzzleManager>()!;
        // Gives a function that tells how often GiveHintsWatchAds has happened so far, so it can
        // be asked again later.
        var hints = PosterRun.Count(host.GiveHintsWatchAds);
        host.ShowCurrentPuzzleOutOfMovesPanel();
        host.OpenStorePanel(0);
        run.Steps("wait 0.5; see game-store/offer-hint; tap game-store/watch");
        run.Until(() => run.Billboard.IsShowing);
        // Half a second more than a rewarded poster lasts, so it has run its full length.
        run.Play(PosterFrame.RewardedSeconds + 0.5f);
        run.Steps("wait 7; hidden game-store; hidden out-of-moves; hidden no-ads");
        Assert.Equal((1, false), (hints(), run.Billboard.IsShowing));

        // A reward that comes without a new click must find nobody waiting for it, so the count
        // stays at 1.
        run.Data.GiveEarnedCoinsRewardWatchAds.Raise();
        Assert.Equal(1, hints());

        UtilityData.InMinigame = true;
        host.ShowBannerAds(MiniGameBannerPos.Top);
        run.Until(() => run.Stage.Find.First<PosterStrip>() != null);
        run.Play(1);
        GoHome();
        Assert.Null(run.Stage.Find.First<PosterStrip>());
    }

    /// <summary>
    /// Packs game 15 for the server with another id for its music. The content folder has the same
    /// scene, and the changed id lets a test tell that the server's copy was loaded. The files pass
    /// through text as UTF-8, so the folder must hold text files. Call it before the game is
    /// fetched.
    /// </summary>
    void ServeShelfNine()
    {
        string folder = Path.Combine(new StageOptions().ContentFolder, "games", "15");
        Bundle.Pack(Path.Combine(run.Served.Content, "quarrytale/earncoingamesnew3/earnedcoins_p15"), Directory.GetFiles(folder).Select(file =>
            ($"games/15/{Path.GetFileName(file)}", Encoding.UTF8.GetBytes(File.ReadAllText(file).Replace("id=\"music\"", "id=\"served-music\"")))));
    }

    [Fact]
    public void The_arcade_has_a_machine_for_each_built_in_game_and_a_download_has_only_its_card()
    {
        ServeShelfNine();
        run.Steps("tap go-games; wait 0.5");
        // A machine's name ends in its number, as machine-8 gives 8. They are sorted as numbers,
        // because as text 10 would come before 2. Game 15 is being served but must not appear
        // here.
        Assert.Equal([1, 2, 3, 4, 5, 6, 8, 9, 10, 11, 12], run.Stage.Find.First<EarnedCoins>()!.Hall.Children.Select(machine => int.Parse(machine.Name.Split('-')[1])).Order());
        run.Steps("key back; wait 0.5; key back; wait 0.5");
        PlayCard("card-15");
        Assert.True(run.Stage.Screen.Portrait);
        GoHome();
        run.Steps("hidden arcade-page");
    }

    [Fact]
    public void A_level_of_Shelf_Nine_stands_on_its_board()
    {
        run.Stage.Post(() => run.Data.StartSignIn());
        run.Until(() => Sees("sign-in/name"));
        run.Steps("wait 0.5; tap sign-in/name; type Ida; tap sign-in/yes");
        run.Until(() => AccountService.Player is not null);
        run.Steps("wait 1; open Zeza_EarnedCoins_P15_Init; wait 1");
        Win();
        run.Steps("wait 4; text level 2");
        Win();
        run.Steps("wait 4; text level 3; tap board");
        run.Until(() => Sees("leaders/t-rank"));
        // The score is 2 after two wins, although the game itself already shows level 3.
        run.Steps("wait 0.5; text leaders/t-title \"Shelf Nine\"; text leaders/rows \"Ida (you)\"; text leaders/t-score 2; key back; wait 0.5; hidden leaders; text level 3");
    }

    [Fact]
    public void A_guest_is_on_its_board_who_he_is_elsewhere()
    {
        run.Stage.Post(() => Log.Watch(AccountService.SignInAnonymously(), "Reading a board as a guest"));
        run.Until(() => AccountService.Player is not null);
        run.Steps("wait 1; open Zeza_EarnedCoins_P15_Init; wait 1");
        foreach (string said in new[] { "Player 123456", "Mia" })
        {
            // The name changes between the rounds, so the second one shows that the board follows
            // the present name.
            run.Data.userData.PlayerUserName = said;
            Win();
            run.Steps("wait 4; tap board");
            run.Until(() => Sees("leaders/t-rank"));
            run.Steps($"wait 0.5; text leaders/rows \"{said} (you)\"; key back; wait 0.5");
        }
        Assert.Equal("Mia", AccountService.Player!.Name); // what others read there
    }

    [Fact]
    public void Choosing_a_game_brings_the_shelves_back_to_their_top()
    {
        run.ScrollTo("card-1");
        var shelves = run.Stage.Find.First<MainMenuLevels>()!.LevelChaptersScrollRect;
        // The top is at 1, so this proves that the shelves were scrolled away; without it the
        // check at the end could pass with nothing having moved.
        Assert.InRange(shelves.VerticalPlace, 0, 0.99f);
        run.Steps("tap card-1/picture; wait 1; see play-game");
        Assert.Equal(1, shelves.VerticalPlace, 0.001f);
    }

    [Fact]
    public void A_downloadable_game_is_fetched_as_the_server_has_it_played_upright_and_offline_and_deleted()
    {
        ServeShelfNine();
        run.ScrollTo("card-15");
        run.Steps("tap card-15/fetch; wait 0.5; key enter");
        run.Until(() => Sees("card-15/remove"));
        run.Steps("wait 0.5");

        PlayCard("card-15");
        Assert.True(run.Stage.Screen.Portrait);
        // ServeShelfNine puts this id into the served copy, so finding it shows where the scene
        // came from.
        Assert.NotNull(run.Stage.Find.ByName("served-music"));
        Win();
        run.Steps("wait 4; text level 2; text star-counter 5");
        GoHome();
        Assert.False(run.Stage.Screen.Portrait);
        run.Steps("text t-chapter-value 1/1000");

        // With no network, the game has to start from what was fetched and the level from what was
        // kept.
        run.Stage.Device.Offline = true;
        Play("tap play-game");
        run.Steps("text level 2");
        GoHome();
        run.ScrollTo("card-15");
        run.Steps("text card-15/counts 1/1000; tap card-15/remove; wait 0.5; tap keep-game/delete; wait 0.5; see card-15/fetch");
        // The disk is checked too, since the fetch button could come back while the files stay.
        Assert.Empty(Directory.GetFiles(run.Data.CustomGames));
    }
}
