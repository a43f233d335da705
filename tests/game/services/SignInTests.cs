/*
 * Plays signing in and what follows from it through the game's own pages, against a real server.
 * StartSignIn opens the sign-in page, GamesService.LocalUser is set once an account is found, and
 * GooglePlaySaveManager then exchanges the saves. If the server holds a copy that the game doesn't
 * know as its own, the claim page asks whose it is, and most tests here turn on when it appears
 * and what each answer does. The tests share one server, so each takes names that no other uses.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class SignInTests(ServedGames served) : IClassFixture<ServedGames>
{
    [Fact]
    public void A_player_signs_in_by_writing_his_name()
    {
        LoggedErrors.Expect("Failed to get authorization code.");
        LoggedErrors.Expect("The games service didn't sign in");
        var folder = Directory.CreateTempSubdirectory("zeza-sign-in-").FullName;
        // The game learns the server's address from the settings in its data folder here, not from
        // an option.
        File.WriteAllText(Path.Combine(folder, "settings.json"), $$"""{ "server": "{{served.Address}}" }""");
        using var stage = Game.Begin(new StageOptions { Headless = true, DataFolder = folder });
        var scenes = stage.Scenes.Source;
        // Scenes after the first are empty, so that what the game opens next brings no pages of
        // its own into the test.
        stage.Scenes.Source = name => name == Game.FirstScene ? scenes(name) : new CodeScene(name, _ => { });
        UtilityData.UnaskedPosters = false;
        var player = new Headless(stage);
        player.Open(Game.FirstScene);
        player.Play(0.2f);

        var done = 0;
        // Counts completions over four calls of StartSignIn. Closing the page adds none, which is
        // why the count is 1 and not 2 once Ada has signed in.
        DataManager.Instance.SignInCompleted.Add(() => done++);
        stage.Post(() => DataManager.Instance.StartSignIn());
        var steps = new Steps(player);
        steps.Do("wait 0.5; tap sign-in/page/close; hidden sign-in/page/yes");
        stage.Post(() => DataManager.Instance.StartSignIn());
        // The first tap on yes comes with no name written and must leave the page open. Only the
        // second one, after Ada, closes it.
        steps.Do("wait 0.5; tap sign-in/page/yes; see sign-in/page/yes; type Ada; tap sign-in/page/yes; hidden sign-in/page/yes");
        stage.PlayUntil(() => done > 0);
        Assert.Equal((1, "Ada"), (done, GamesService.LocalUser?.Name));
        stage.Post(() => DataManager.Instance.StartSignIn());
        stage.PlayUntil(() => done == 2, "who is known isn't asked again");
        stage.Device.Offline = true;
        stage.Post(() => DataManager.Instance.StartSignIn());
        stage.PlayUntil(() => done == 3, "pages hear of him, though the boards can't be reached");
        // Ended here and not left to the using declaration, which would act only after the folder
        // is deleted.
        stage.Kill();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_word_keeps_others_who_write_the_same_name_away()
    {
        // An unknown word may be a slip: it counts once it is written twice.
        string[][] players = [["wool"], ["", ""], ["Wool", "Wool"], ["wol", "wool"]];
        // ToList plays them in order against one server, so each meets the accounts of those
        // before. "wool" opens the first at once, as nobody is called Mara yet. The empty word and
        // "Wool" are unknown there and open two more when given twice, so capitals count. "wol" is
        // a slip, and "wool" after it leads back to the first: three accounts for four players.
        var accounts = players.Select(words =>
        {
            using var run = new MenuRun(served.Address);
            run.Enter(record => (record.GoldCoinCount, run.Data.userData.IsPlayerUserCreated) = (3, false));
            run.Stage.Post(() => DataManager.Instance.StartSignIn());
            run.Do("wait 0.5; type Mara; tap sign-in/word");
            foreach (var (tries, word) in words.Index())
            {
                // A further try is made only when the page has asked for another word. Otherwise
                // the next word could be written before the last one is answered.
                if (tries > 0) run.Until(() => run.Get<LocalizeText>("sign-in/page/t-text").LocalizationKey == "SignIn_Other_Word");
                Assert.Null(GamesService.LocalUser);
                run.Do($"wait 0.5{(word == "" ? "" : "; type " + word)}; tap sign-in/page/yes");
            }
            // Either may come first: an account that already has a save can bring up the claim
            // page before the player counts as signed in.
            run.Until(() => GamesService.LocalUser is not null || run.Sees("claim/page/yes"));
            if (run.Sees("claim/page/yes")) run.Do("wait 0.5; tap claim/page/yes");
            run.Until(() => GamesService.LocalUser is not null && !GooglePlaySaveManager.isSaving);
            string id = GamesService.LocalUser!.Id;
            run.Until(() => PlayerProfile.Own.Name == "Mara"); // he isn't asked once more

            // The next start finds it again without a question, whatever somebody has called it meanwhile.
            using (var stranger = new HttpClient { BaseAddress = served.Address })
            using (var form = new FormUrlEncodedContent([new("Account", id), new("Name", "Someone")])) stranger.PostAsync("games/rename", form).Result.EnsureSuccessStatusCode();
            Task<SignInStatus>? again = null;
            // Post only queues the call, so the task is still null at first, and the wait below
            // has to allow for that.
            run.Stage.Post(() => again = GamesService.Authenticate());
            run.Until(() => again is { IsCompleted: true });
            // The server now holds the name Someone for this account, and still the game keeps the
            // name that its player wrote.
            Assert.Equal((id, "Mara"), (GamesService.LocalUser!.Id, GamesService.LocalUser.Name));
            return id;
        }).ToList();
        Assert.Equal(3, accounts.Distinct().Count());
        Assert.Equal(accounts[0], accounts[3]);
    }

    [Fact]
    public void Whose_name_it_is_already_is_asked_first()
    {
        // The first game fills the account and is closed before the second begins.
        using (var first = new GameRun(null, served.Address, "Zoe"))
        {
            // Both records have been through their first exchange by then, so it can't overwrite
            // the values set next.
            first.PlayUntil(() => first.Data.gameData.firstTimeLogin && first.Data.levelData.FirstTimeLogin);
            (first.Data.gameData.GoldCoinCount, first.Data.gameData.TotalStarCount) = (900, 12);
            first.Data.levelData[EnumLevelCategory.Zeza21].LevelCompleted[0] = UTF.UtilityData.COMPLETED_STATE;
            first.Do(() => GooglePlaySaveManager.SaveGameCallBack(_ => { }));
            // Leaving the block ends the game, so the upload must be over by then.
            first.PlayUntil(() => !GooglePlaySaveManager.isSaving);
        }

        using var other = new MenuRun(served.Address);
        other.Enter(record => record.GoldCoinCount = 3);
        // ZOE finds the account of Zoe, so the case of a name doesn't matter, and the page shows
        // it as it was first written.
        SignIn("type ZOE");
        other.Until("claim/page/yes");
        Assert.Equal(("Zoe", "12", "1"), (Text("name"), Text("stars"), Text("levels")));
        Assert.Contains($"{DateTime.Now:yyyy-MM-dd}", Text("last"));
        other.Do("wait 0.5; tap claim/page/no; wait 1; hidden claim/page/yes");
        // After a no the player is signed in nowhere, and his own 3 coins are untouched.
        Assert.Equal((null, 3), (GamesService.LocalUser, other.Record.GoldCoinCount));

        SignIn("see sign-in/page/yes"); // the name still stands there
        other.Until("claim/page/yes");
        other.Do("wait 0.5; tap claim/page/yes");
        // The 900 coins of the account take the place of his 3.
        other.Until(() => other.Record.GoldCoinCount == 900);

        string Text(string id) => other.Get<Label>($"claim/page/t-{id}").Text;

        void SignIn(string write)
        {
            other.Stage.Post(() => DataManager.Instance.StartSignIn());
            other.Do($"wait 0.5; {write}; tap sign-in/page/yes");
        }
    }

    /// <summary>
    /// Only a clear yes takes the 900 coins. The enter key must not press that button, so it leaves
    /// the 3 coins just as a no does.
    /// </summary>
    [Theory]
    [InlineData("tap claim/page/no", 3)]
    [InlineData("key enter", 3)]
    [InlineData("tap claim/page/yes", 900)]
    public void What_a_stranger_writes_to_an_account_counts_only_if_the_player_says_that_it_is_his(string answer, int coins)
    {
        // The rows share a server, so each needs an account of its own. The last five characters
        // of the answer tell them apart: "ge/no", "enter" and "e/yes".
        using var player = new MenuRun(served.Address, account: $"Owen {answer[^5..]}");
        player.Enter(record => record.GoldCoinCount = 3);
        player.Until(() => player.Record.firstTimeLogin && !GooglePlaySaveManager.isSaving);
        player.KillAndRestart();
        player.Enter();
        player.Until(() => GamesService.LocalUser is not null && !GooglePlaySaveManager.isSaving);
        // This is the counterpart to what follows: a restart alone brings no question, because the
        // copy on the server came from this very game.
        Assert.False(player.Sees("claim/page/yes"), "his own copy is known");

        string account = GamesService.LocalUser!.Id;
        // The copy is replaced while the game is down. Its version and playing time are far above
        // what the game has reached, so it can't be passed over as an older one.
        player.KillAndRestart(() =>
        {
            using var stranger = new HttpClient { BaseAddress = served.Address };
            string path = $"games/saves/{account}/{UtilityData.onlineSaveFileName}";
            using var sent = stranger.PutAsync($"{path}?version=1000&played=999999", new StringContent("""{"GoldCoinCount":900,"firstTimeLogin":false}""")).Result.EnsureSuccessStatusCode();
        });
        player.Record.firstTimeLogin = false;
        player.Until("claim/page/yes");
        // Tapped in the very moment in which the page appears. If this counted, the rows with no
        // and enter would end with 900 coins. The wait of 0.6 in the next step lets the page begin
        // to listen.
        new Headless(player.Stage).Tap(player.Get<Button>("claim/page/yes").Object.CanvasAt); // meant for what lay there
        player.Do($"wait 0.6; {answer}");
        player.Until(() => !GooglePlaySaveManager.isSaving);
        Assert.Equal(coins, player.Record.GoldCoinCount);
    }

    [Fact]
    public void Who_plays_at_two_computers_without_a_word_says_once_at_each_that_the_other_is_his()
    {
        using var desk = new MenuRun(served.Address, account: "Tilda");
        Assert.Equal(0, Questions(desk));
        desk.Stage.Dispose(); // one game runs at a time
        using var sofa = new MenuRun(served.Address, account: "Tilda");
        // The desk has already saved once, so the sofa meets a strange copy and asks. The sofa
        // then saves, so the desk asks too. From then on each knows the other, and the last three
        // starts ask nothing.
        Assert.Equal([1, 1, 0, 0, 0], new[] { sofa, desk, sofa, desk, sofa }.Select(run =>
        {
            run.KillAndRestart();
            return Questions(run);
        }));

        // Counts the claim pages met while signing in and during one save that follows, and
        // answers each with yes.
        static int Questions(MenuRun run)
        {
            int asked = 0;
            UntilAnswered(() => GamesService.LocalUser is not null);
            bool isSaved = false;
            run.Stage.Post(() => GooglePlaySaveManager.SaveGameCallBack(good => isSaved = good));
            UntilAnswered(() => isSaved);
            return asked;

            void UntilAnswered(Func<bool> done)
            {
                // Stops at whichever comes first. A second question for the same step isn't
                // answered, so the wait for done would fail the test.
                run.Until(() => done() || run.Sees("claim/page/yes"));
                if (done()) return;
                asked++;
                run.Do("wait 0.6; tap claim/page/yes");
                run.Until(done);
            }
        }
    }

    [Fact]
    public async Task Friends_who_take_turns_as_hosts_are_asked_nothing_and_find_their_balance_as_it_was_also_after_a_loss()
    {
        LoggedErrors.AllowOutage();
        // The class brings only one server, and this test needs a second host, so it starts and
        // ends that one itself.
        await using var friend = new ServedGames();
        await friend.InitializeAsync();
        using var ada = new MenuRun(served.Address, account: "Ada in turns");
        int gold = 5777;
        ada.Enter(record => record.GoldCoinCount = gold);
        ada.Until(IsExchanged);
        // A mark in the level data, which the second loop looks for after each loss.
        ada.Data.levelData[EnumLevelCategory.Zeza21].LevelSilverCoin[2] = 7;
        ada.Data.SaveLevelData();
        // Each round takes 10 from the balance, from 5777 down to 5707 after seven. Every change
        // of host finds an older copy there, which must neither win nor raise a question. The
        // first round goes offline at once, and the last two lose the profile on the way.
        foreach (var (host, goesAtOnce, losesProfile) in new[]
        {
            (friend, true, false), (served, false, false), (friend, false, false), (served, false, false), (friend, false, false),
            (served, false, true), (friend, false, true),
        })
        {
            ada.Record.GoldCoinCount = gold -= 10; // the copy that stays behind still has it
            ada.Data.SaveGameData();
            ada.Do("wait 0.1");
            string last = GamesService.LocalUser!.Id;
            // The new host is written down while the game is stopped, so that its next start goes
            // there.
            ada.KillAndRestart(() =>
            {
                MeetingPlace.Remember(ada.Stage.Options.DataFolder, $"{host.Address}");
                if (losesProfile) Array.ForEach(Versions("UserData.json"), File.Delete);
            });
            // Each server gives an ID of its own, so a changed ID shows that the player has
            // arrived at the new host.
            ada.Until(() => GamesService.LocalUser!.Id != last || ada.Sees("claim/page/yes"));
            ada.Stage.Device.Offline = goesAtOnce;
            if (goesAtOnce) ada.Do("wait 1");
            else ada.Enter().Until(() => ada.Sees("claim/page/yes") || IsExchanged() && ada.Data.userData.PlayerUserID == GamesService.LocalUser!.Id);
            Assert.Equal((false, gold), (ada.Sees("claim/page/yes"), ada.Record.GoldCoinCount));
        }

        LoggedErrors.Expect("Failed To Load Level Data");
        // Now a record is lost, and the host's copy counts after a yes. The last round left 5707
        // with the friend and the one before it 5717 at the other server, hence gold + 10 there.
        // Losing only the level data brings back the older balance too, as the copy is taken as a
        // whole.
        foreach (var (host, left, record, lose) in new (ServedGames, int, string, Action<string>)[]
        {
            (served, gold + 10, "GameData.json", File.Delete),
            (friend, gold, "GameData.json", file => File.WriteAllBytes(file, new byte[99])),
            (served, gold + 10, "ZezaLevelData.json", File.Delete),
        })
        {
            ada.KillAndRestart(() =>
            {
                MeetingPlace.Remember(ada.Stage.Options.DataFolder, $"{host.Address}");
                Array.ForEach(Versions(record), lose);
            });
            ada.Until("claim/page/yes");
            ada.Do("wait 0.6; tap claim/page/yes");
            ada.Until(IsExchanged);
            Assert.Equal((left, 7), (ada.Record.GoldCoinCount, ada.Data.levelData[EnumLevelCategory.Zeza21].LevelSilverCoin[2]));
        }

        // The star also catches files whose names go on after the record's, so that no further
        // version is left to load from.
        string[] Versions(string record) => Directory.GetFiles(ada.Stage.Options.DataFolder, record + "*");
        bool IsExchanged() => ada.Record.firstTimeLogin && ada.Data.levelData.FirstTimeLogin && !GooglePlaySaveManager.isSaving;
    }

    [Fact]
    public void What_a_stranger_writes_while_the_player_is_there_counts_no_more()
    {
        LoggedErrors.Allow("Failed to load game");
        using var player = new MenuRun(served.Address, account: "Ines");
        player.Enter();
        player.Until(() => player.Record.firstTimeLogin && player.Data.levelData.FirstTimeLogin && !GooglePlaySaveManager.isSaving);
        using var stranger = new HttpClient { BaseAddress = served.Address };

        // This isn't JSON, so the game can't read it as a save. That is what the allowed error is
        // for.
        Write(UtilityData.onlineSaveFileName, "gone");
        Write(UtilityData.onlineLevelDataSaveFileName, """{"Zeza21LevelState":[3,3,3],"Zeza21LevelStars":[3,3,3]}""");
        player.Stage.Post(GooglePlaySaveManager.SaveGame);
        player.Until("claim/page/yes");
        player.Do("wait 0.5; tap claim/page/no");
        player.Until(() => !GooglePlaySaveManager.isSaving);
        // The other copy claimed three stars for this level. After a no nothing of it may be mixed
        // in.
        Assert.Equal(0, player.Data.levelData[EnumLevelCategory.Zeza21].LevelStars[0]);

        void Write(string name, string text)
        {
            using var sent = stranger.PutAsync($"games/saves/{GamesService.LocalUser!.Id}/{name}?version=1000&played=999999", new StringContent(text)).Result.EnsureSuccessStatusCode();
        }
    }
}
