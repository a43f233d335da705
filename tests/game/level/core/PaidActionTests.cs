/*
 * Checks what each paid action costs, in which currency it is paid, and when it is granted. The
 * constructor sets up a wallet, the shell's pages and a game manager without a level scene, and
 * listeners note each grant as a name with its id. A test sets the balances, clicks, answers the
 * question by raising the player's event, and then compares the grants, the pages asked for and
 * what is left. Bought actions are marked in flag strings in the wallet, so tests that try several
 * prices have to clear these in between.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What a level sells, with the player's own wallet and the shell's pages.</summary>
public sealed class PaidActionTests : IDisposable
{
    readonly GameRun run = new();
    readonly ShellPages pages;
    readonly ZezaGameManager game;
    readonly List<string> granted = [];

    public PaidActionTests()
    {
        run.Data.gameData.CurrentLevelCategory = EnumLevelCategory.Zeza21;
        // No tickets to begin with: gold is the means of payment unless a test hands some out.
        run.Data.gameData.SetTickets(0);
        LevelRun.Begin("Zeza21", "Cellar");
        var thing = new SceneObject(run.Stage.Scenes.Lasting, "level");
        pages = thing.Add<ShellPages>();
        var wallet = thing.Add<ZezaDataManager>();
        // The number of levels has to be set before SetZezaGameData, which sizes the lists of
        // flags by it. Level 2 is the one played, so its flags are at index 1.
        wallet.ZezaGameData.numTotalLevels = 20;
        wallet.ZezaGameData.CurrentLevel = 2;
        wallet.SetZezaGameData();
        game = thing.Add<ZezaGameManager>();
        // The manager gets its wallet before it is initiated, and the frame afterwards lets the
        // components start before the first click.
        game.ZezaDataManager = wallet;
        game.InitiateGameManager();
        run.Stage.Frame();

        // Each grant is noted with the id it carries, so a test sees a wrong puzzle number or a
        // double grant as well as a missing one.
        game.OnLevelHint.Add(() => granted.Add("LevelHint"));
        game.OnLevelSkip.Add(() => granted.Add("LevelSkip"));
        game.OnPuzzleSkip.Add(id => granted.Add($"PuzzleSkip {id}"));
        game.OnPuzzlePaidHint.Add(id => granted.Add($"PuzzlePaidHint {id}"));
        game.OnPuzzleVideo.Add(id => granted.Add($"PuzzleVideo {id}"));
        game.OnPuzzleOutOfMovesUseHint.Add(id => granted.Add($"PuzzleOutOfMovesUseHint {id}"));
        game.OnPuzzleOutOfMovesWatchAds.Add(id => granted.Add($"PuzzleOutOfMovesWatchAds {id}"));
        game.OnPuzzleChallengeAccept.Add(id => granted.Add($"PuzzleChallengeAccept {id}"));
        game.OnSolvingSkip.Add(id => granted.Add($"SolvingSkip {id}"));
        game.OnMiniGamePaidHint.Add(id => granted.Add($"MiniGamePaidHint {id}"));
        game.OnMiniGameSkip.Add(id => granted.Add($"MiniGameSkip {id}"));
        game.OnMiniGameOutOfMovesUseHint.Add(id => granted.Add($"MiniGameOutOfMovesUseHint {id}"));
        game.OnMiniGameOutOfMovesWatchAds.Add(id => granted.Add($"MiniGameOutOfMovesWatchAds {id}"));
        game.OnHiddenGameHint.Add(id => granted.Add($"HiddenGameHint {id}"));
        game.OnHiddenGameSkip.Add(id => granted.Add($"HiddenGameSkip {id}"));
    }

    public void Dispose() => run.Dispose();

    // What is granted, the click, the question (none: at once), the price it tells, the yes, and the price after 0, 5 and 10 completed levels.
    public static TheoryData<string, Action<ZezaGameManager>, string?, Func<ZezaGameManager, int>?, Func<BaseDataManager, SceneEvent>?, int[]> Actions => new()
    {
        { "LevelHint", game => game.OnClickHintButton(), "LEVEL_HINT", game => game.PriceOf(ZezaGameManager.LevelHint).Amount, player => player.OnHint, [5, 5, 10] },
        { "PuzzleSkip 3", game => game.OnClickPuzzleSkip(3), "PUZZLE_SKIP", game => game.ShowPuzzleSkipCoinValue(), player => player.OnPuzzleSkipYes, [10, 20, 40] },
        { "PuzzlePaidHint 3", game => game.OnClickPuzzlePaidHint(3), "PUZZLE_HINT", game => game.ShowPuzzlePaidHintCoinValue(), player => player.OnPuzzlePaidHintYes, [5, 5, 10] },
        { "PuzzleVideo 3", game => game.OnClickPuzzleVideo(3), "PUZZLE_VIDEO_PAY", game => game.ShowPuzzleVideoPayCoinValue(), player => player.OnPuzzleVideoPayYes, [5, 10, 20] },
        { "PuzzleOutOfMovesUseHint 3", game => game.OnClickPuzzleOutOfMovesUseHint(3), null, null, null, [5, 5, 5] },
        { "PuzzleChallengeAccept 3", game => game.OnClickPuzzleChallengeAccept(3), null, null, null, [5, 5, 5] },
        { "SolvingSkip 3", game => game.OnClickSolvingSkip(3), "SOLVING_SKIP", game => game.ShowSolvingSkipCoinValue(), player => player.OnSolvingSkipYes, [5, 10, 20] },
        { "MiniGamePaidHint 3", game => game.OnClickMiniGamePaidHint(3), "MINI_GAME_HINT", game => game.ShowMiniGamePaidHintCoinValue(), player => player.OnMiniGamePaidHintYes, [5, 5, 5] },
        { "MiniGameSkip 3", game => game.OnClickMiniGameSkip(3), "MINI_GAME_SKIP", game => game.ShowMiniGameSkipCoinValue(), player => player.OnMiniGameSkipYes, [10, 10, 10] },
        { "MiniGameOutOfMovesUseHint 3", game => game.OnClickMiniGameOutOfMovesUseHint(3), null, null, null, [5, 5, 5] },
        { "HiddenGameHint 3", game => game.OnClickHiddenGameHintButton(3), "HIDDEN_GAME_HINT", game => game.PriceOf(ZezaGameManager.HiddenGameHint).Amount, player => player.OnHiddenGameHintYes, [5, 5, 5] },
        { "HiddenGameSkip 3", game => game.OnClickHiddenGameSkip(3), "HIDDEN_GAME_SKIP", game => game.ShowHiddenGameSkipCoinValue(), player => player.OnHiddenGameSkipYes, [10, 10, 10] },
    };

    /// <summary>
    /// Tries each action at its three price levels, first with one coin too few and then with 100
    /// to spare. Both halves matter: the first shows that nothing is granted on credit, the second
    /// that exactly the price is taken.
    /// </summary>
    [Theory, MemberData(nameof(Actions))]
    public void An_action_is_granted_when_its_whole_price_is_paid(string name, Action<ZezaGameManager> click, string? question, Func<ZezaGameManager, int>? tells, Func<BaseDataManager, SceneEvent>? yes, int[] prices)
    {
        const int saved = 100;
        // Pairs 0, 5 and 10 completed levels with the row's three prices: a puzzle skip costs 10,
        // then 20, then 40.
        foreach (var (completed, price) in new[] { 0, 5, 10 }.Zip(prices))
        {
            run.Data.levelData[EnumLevelCategory.Zeza1].LevelCompleted = [.. Enumerable.Repeat(3, completed)];
            // The null goes before Paid, which has the wallet build its lists again. The flags are
            // then all set to "0": an action bought in the previous round would otherwise be free
            // in this one.
            game.ZezaDataManager.ZezaGameData.PuzzleSkip = null; // nothing is bought yet
            foreach (var flags in Paid(game)) Array.Fill(flags!, "0000000000");
            granted.Clear();

            SetCoins(price - 1);
            Ask(price);
            Assert.Empty(granted);
            // Looks at the last two pages, since the question itself comes before them.
            Assert.Equal(["tab Coin", "NOT_ENOUGH_GOLD_COINS"], pages.Asked.TakeLast(2));

            SetCoins(price + saved);
            Ask(price);
            Assert.Equal([name], granted);
            // The player's balance and the one that the level's wallet reports must agree after
            // the payment.
            Assert.Equal((saved, saved), (run.Data.GetGoldCoinCount(), game.ZezaDataManager.GetGoldCoinCount()));
        }

        void Ask(int price)
        {
            click(game);
            // Actions without a question have charged and granted by now, or sent the player to
            // the store, so there is no price to read and no yes to give.
            if (question is null) return;
            Assert.Equal(question, pages.Last);
            Assert.Equal(price, tells!(game));
            yes!(run.Data).Raise();
        }
    }

    // The click, the yes, the price that it tells, how many of which tickets it takes, and how much gold.
    public static TheoryData<Action<ZezaGameManager>, Func<BaseDataManager, SceneEvent>?, Func<ZezaGameManager, int>?, Currency, int, int> WithTickets => new()
    {
        { game => game.OnClickHintButton(), player => player.OnHint, game => game.PriceOf(ZezaGameManager.LevelHint).Amount, Currency.Hint, 1, 5 },
        { game => game.OnClickPuzzlePaidHint(1), player => player.OnPuzzlePaidHintYes, game => game.ShowPuzzlePaidHintCoinValue(), Currency.Hint, 2, 5 },
        { game => game.OnClickPuzzleVideo(1), player => player.OnPuzzleVideoPayYes, game => game.ShowPuzzleVideoPayCoinValue(), Currency.Video, 1, 5 },
        { game => game.OnClickPuzzleSkip(1), player => player.OnPuzzleSkipYes, game => game.ShowPuzzleSkipCoinValue(), Currency.Skip, 5, 10 },
        { game => game.OnClickPuzzleOutOfMovesUseHint(1), null, null, Currency.Hint, 5, 5 },
        { game => game.OnClickSolvingSkip(1), player => player.OnSolvingSkipYes, game => game.ShowSolvingSkipCoinValue(), Currency.Skip, 2, 5 },
        { game => game.OnClickMiniGameSkip(1), player => player.OnMiniGameSkipYes, game => game.ShowMiniGameSkipCoinValue(), Currency.Skip, 2, 10 },
        { game => game.OnClickHiddenGameHintButton(1), player => player.OnHiddenGameHintYes, game => game.PriceOf(ZezaGameManager.HiddenGameHint).Amount, Currency.Hint, 1, 5 },
        { game => game.OnClickHiddenGameSkip(1), player => player.OnHiddenGameSkipYes, game => game.ShowHiddenGameSkipCoinValue(), Currency.Skip, 2, 10 },
    };

    /// <summary>
    /// Gold goes first. Tickets are used when the gold falls short, and a payment is never split
    /// between the two.
    /// </summary>
    [Theory, MemberData(nameof(WithTickets))]
    public void Gold_is_taken_and_tickets_only_where_it_doesnt_suffice(Action<ZezaGameManager> click, Func<BaseDataManager, SceneEvent>? yes, Func<ZezaGameManager, int>? tells, Currency ticket, int tickets, int gold)
    {
        // Owned gold and tickets, the price told, and what is left. For a puzzle skip at 10 gold
        // or 5 tickets: 10 gold and 5 tickets leave 0 and 5; 9 and 5 leave 9 and 0; 9 and 15 leave
        // 9 and 10; 9 and 4 pay nothing, and the price is told in gold again.
        foreach (var (ownedGold, ownedTickets, told, leftGold, leftTickets) in new[]
        {
            (gold, tickets, gold, 0, tickets),
            (gold - 1, tickets, tickets, gold - 1, 0),
            (gold - 1, tickets + 10, tickets, gold - 1, 10),
            (gold - 1, tickets - 1, gold, gold - 1, tickets - 1),
        })
        {
            // The first case buys the action, so without this the later ones would find it free.
            foreach (var flags in Paid(game)) Array.Fill(flags!, "0000000000");
            run.Data.gameData.SetTickets(0);
            // Balance gives access to the counter itself, so it can be assigned. All other tickets
            // stay at 0, which shows that the action draws on the right kind.
            run.Data.gameData.Balance(ticket) = ownedTickets;
            granted.Clear();
            SetCoins(ownedGold);
            click(game);
            // Read before the yes, because a puzzle that has been bought tells a price of 0.
            if (tells is not null) Assert.Equal(told, tells(game));
            yes?.Invoke(run.Data).Raise();
            // The expected numbers decide: if they differ from what was owned, exactly one grant
            // is due, otherwise none and the store instead.
            bool isPaid = (leftGold, leftTickets) != (ownedGold, ownedTickets);
            Assert.Equal(isPaid ? 1 : 0, granted.Count);
            if (!isPaid) Assert.Equal(["tab Coin", "NOT_ENOUGH_GOLD_COINS"], pages.Asked.TakeLast(2));
            Assert.Equal((leftGold, leftTickets), (run.Data.gameData.GoldCoinCount, run.Data.gameData.Balance(ticket)));
        }
    }

    /// <summary>
    /// The flag lists of the seven actions that stay bought, with one string of ten flags for each
    /// level. SetZezaGameData runs first so that none of them is null. The lists are the wallet's
    /// own, so filling them changes what counts as bought.
    /// </summary>
    static string?[]?[] Paid(ZezaGameManager game)
    {
        game.ZezaDataManager.SetZezaGameData();
        var data = game.ZezaDataManager.ZezaGameData;
        return [data.PuzzleSkip, data.PuzzlePaidHint, data.PuzzleVideo, data.SolvingSkip, data.MiniGamePaidHint, data.MiniGameSkip, data.HiddenGameSkip];
    }

    [Fact]
    public void What_was_bought_for_a_puzzle_is_free_from_then_on()
    {
        SetCoins(10);
        game.OnClickPuzzleSkip(3);
        run.Data.OnPuzzleSkipYes.Raise();
        // Puzzle 3 sets the third of the ten flags, in the string of level 2 at index 1.
        Assert.Equal("0010000000", game.ZezaDataManager.ZezaGameData.PuzzleSkip![1]);

        Assert.Equal(0, game.ShowPuzzleSkipCoinValue());
        // The 10 coins are gone and no yes is raised, yet the second click grants at once. Puzzle
        // 4 has its own flag and is refused for lack of gold.
        game.OnClickPuzzleSkip(3);
        Assert.Equal(["PuzzleSkip 3", "PuzzleSkip 3"], granted);
        game.OnClickPuzzleSkip(4);
        Assert.Equal("NOT_ENOUGH_GOLD_COINS", pages.Last);
    }

    /// <summary>
    /// The reported spending doesn't follow the raised prices. With 10 completed levels the hint
    /// costs 10 gold and is told as 5 coins used.
    /// </summary>
    [Fact]
    public void Each_payment_counts_as_spent_at_its_base_price_and_what_is_free_doesnt()
    {
        run.Data.levelData[EnumLevelCategory.Zeza1].LevelCompleted = [.. Enumerable.Repeat(3, 10)];
        SetCoins(10);
        game.OnClickPuzzlePaidHint(3);
        run.Data.OnPuzzlePaidHintYes.Raise();
        game.OnClickPuzzlePaidHint(3); // Bought: from now on it only opens.
        Assert.Equal(["5 coins used"], Spent());

        // Paid with 5 skip tickets and no gold, where the price in gold would be 40; it is still
        // told as the base price of 10.
        run.Data.gameData.SkipCount = 5;
        SetCoins(0);
        game.OnClickPuzzleSkip(3);
        run.Data.OnPuzzleSkipYes.Raise();
        Assert.Equal(["5 coins used", "10 coins used"], Spent());

        run.Data.gameData.IsFreeForNow = true;
        run.Data.OnUIUpdate.Raise();
        game.OnClickHintButton();
        // The free hint adds no message, so the two from before remain.
        Assert.Equal(2, Spent().Count);

        List<string> Spent() => [.. pages.Asked.Where(told => told.EndsWith("coins used"))];
    }

    [Fact]
    public void The_free_pack_grants_everything_and_marks_nothing()
    {
        run.Data.gameData.IsFreeForNow = true;
        SetCoins(0);
        // Goes through the same actions as the price test and needs just their names and clicks.
        // With no gold and no tickets, each grant has to come from the free pack.
        foreach (var (name, click, _, _, _, _) in Actions.Select(row => row.Data))
        {
            granted.Clear();
            click(game);
            // The video is the exception: the click leads to a page, and the grant waits for
            // ShowPuzzleVideo.
            if (name.StartsWith("PuzzleVideo"))
            {
                Assert.Equal("PUZZLE_VIDEO_PAID", pages.Last);
                run.Data.ShowPuzzleVideo.Raise();
            }
            Assert.Equal([name], granted);
        }
        // Nothing may be marked as bought, or it would stay free after the pack has ended.
        Assert.All(Paid(game), flags => Assert.All(flags!, flag => Assert.Equal("0000000000", flag)));
        game.OnClickLevelSkip();
        Assert.NotEqual("LevelSkip", granted.Last()); // It takes the level with it: only after a yes.
        run.Data.ShowLevelSkip.Raise();
        Assert.Equal("LevelSkip", granted.Last());
    }

    [Fact]
    public void Players_who_dont_want_to_be_asked_pay_for_hints_at_once_but_in_a_mini_game()
    {
        SetCoins(15);
        run.Data.gameData.HintCount = 1;
        // Switches the questions off. Three hints at 5 gold use up the 15 coins, and the fourth
        // takes the one hint ticket.
        run.Data.OnToggleNeedHint.Raise(false);
        game.OnClickHintButton();
        game.OnClickHiddenGameHintButton(1);
        game.OnClickPuzzlePaidHint(1);
        game.OnClickHintButton(); // in tickets, now that the gold is gone
        Assert.Equal(["LevelHint", "HiddenGameHint 1", "PuzzlePaidHint 1", "LevelHint"], granted);
        // There is enough gold for this hint, so the page that comes is the question and not the
        // store.
        SetCoins(5);
        game.OnClickMiniGamePaidHint(1);
        Assert.Equal("MINI_GAME_HINT", pages.Last);
    }

    [Fact]
    public void A_level_is_skipped_for_skips_though_all_else_costs_coins()
    {
        SetCoins(100);
        // A level skip costs 5 skips. With 4 it is refused although 100 gold coins are there, for
        // gold doesn't buy this action.
        run.Data.gameData.SkipCount = 4;
        run.Data.OnUIUpdate.Raise();
        game.OnClickLevelSkip();
        Assert.Equal("CONFIRMATION_PANEL_LEVEL_SKIP", pages.Last);
        run.Data.ShowLevelSkip.Raise();
        Assert.Equal(["tab Skip", "NOT_ENOUGH_COINS"], pages.Asked.TakeLast(2));

        // The fifth skip completes the price. The yes is raised again without a new click, and the
        // gold stays untouched.
        run.Data.AddSkipCount(1, 0);
        run.Stage.Frame();
        run.Data.ShowLevelSkip.Raise();
        Assert.Equal(["LevelSkip"], granted);
        Assert.Equal((0, 100), (run.Data.GetSkipCount(), run.Data.GetGoldCoinCount()));
    }

    [Fact]
    public void More_moves_come_when_the_ad_was_watched()
    {
        game.OnClickPuzzleOutOfMovesWatchAds(2);
        Assert.Equal("ad 10", pages.Last);
        Assert.Empty(granted);
        // The event carries no id, so the game has to remember it from the click: 2 for the puzzle
        // and 3 for the mini game come back in the grants.
        run.Data.OnPuzzleOutOfMovesWatchAds.Raise();
        game.OnClickMiniGameOutOfMovesWatchAds(3);
        Assert.Equal("ad 11", pages.Last);
        run.Data.OnMiniGameOutOfMovesWatchAds.Raise();
        Assert.Equal(["PuzzleOutOfMovesWatchAds 2", "MiniGameOutOfMovesWatchAds 3"], granted);
    }

    [Fact]
    public void Without_coins_actions_cost_counters_and_missing_skips_are_offered_for_ads()
    {
        // A static switch that holds for the whole process. The finally block sets it back even
        // when an assertion fails, or the tests after this one would run with the other prices.
        BaseZezaCommonClass.UseOnlyCoins = false;
        try
        {
            (run.Data.gameData.HintCount, run.Data.gameData.SkipCount) = (2, 3);
            SetCoins(100);
            game.OnClickPuzzlePaidHint(1);
            Assert.Equal("CONFIRMATION_PANEL_PUZZLE_PAID_HINT", pages.Last);
            run.Data.OnPuzzlePaidHintYes.Raise();
            // In this mode the paid hint takes both hint counters and leaves the 100 gold coins
            // alone. The next hint therefore fails at the click.
            Assert.Equal((0, 100), (run.Data.GetHintCount(), run.Data.GetGoldCoinCount()));
            game.OnClickHintButton();
            Assert.Equal(["tab Hint", "NOT_ENOUGH_COINS"], pages.Asked.TakeLast(2));

            game.OnClickPuzzleSkip(1);
            run.Data.OnPuzzleSkipYes.Raise();
            // A puzzle skip costs 5 and there are 3, so 2 are missing and are offered for an ad.
            Assert.Equal(["needs 2 skips", "tab Skip", "CONFIRMATION_PANEL_PUZZLE_SKIP_NEED_SKIP"], pages.Asked.TakeLast(3));
            run.Data.gameData.SkipCount = 5;
            SetCoins(100);
            // The skip that was refused is still waiting: with 5 skips at hand the event grants it
            // without another click.
            run.Data.OnNeedSkipAdWatched.Raise(0);
            Assert.Equal(["PuzzlePaidHint 1", "PuzzleSkip 1"], granted);
        }
        finally { BaseZezaCommonClass.UseOnlyCoins = true; }
    }

    [Fact]
    public void A_chapter_that_grows_keeps_what_was_paid_for()
    {
        // Entry 4 has ten flags and is kept. Entry 5 has nine, so it is replaced by ten zeros.
        // Raising the total from 20 to 21 adds a new entry at index 20, and the walkthrough list
        // grows with it while its value at 4 stays.
        var data = game.ZezaDataManager.ZezaGameData;
        (data.PuzzleSkip![4], data.PuzzleSkip[5], data.LevelWalkthrough![4], data.numTotalLevels) = ("0100000000", "010000000", 1, 21);
        game.ZezaDataManager.SetZezaGameData();
        Assert.Equal(("0100000000", "0000000000", "0000000000", 1, 21), (data.PuzzleSkip[4], data.PuzzleSkip[5], data.PuzzleSkip[20], data.LevelWalkthrough[4], data.LevelWalkthrough.Length));
    }

    /// <summary>
    /// Writes the balance directly into the player's data, so OnUIUpdate has to be raised for the
    /// level to hear of it.
    /// </summary>
    void SetCoins(int coins)
    {
        run.Data.gameData.GoldCoinCount = coins;
        run.Data.OnUIUpdate.Raise();
    }
}
