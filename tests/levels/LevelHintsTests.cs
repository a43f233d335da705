/*
 * Tests LevelHints by way of Router, a small subclass with eight clues, 0 to 7, and a handful of
 * groups and rules. Reach reports clues as solved, which works through the groups and the Reached
 * rules; a click on the hint button goes through BGHints instead. Clues 0, 5 and 7 write their
 * number into Shown, so a test can read which hints were given and in what order. Open also loads
 * from the save, which is how a reload is tested.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

sealed class Router : LevelHints
{
    /// <summary>
    /// The clue that clue 7 is linked to once 6 is reached. 1 exists; 40 is beyond the eight clues,
    /// and Check must report it.
    /// </summary>
    public int Extra = 1;
    public SolvingManager? Helped;
    public BaseNumberSolving? Locked;

    /// <summary>
    /// Clue 1 only points clue 0 on to 2. Clues 3 and 4 are enough to complete and close 0, even
    /// without 2, while 6 completes 5 but leaves it unclosed.
    /// </summary>
    protected override ClueGroup[] Groups =>
    [
        new(0, [1]) { Next = 2 },
        new(0, [2, 3, 4], Closes: true) { Needs = [3, 4] },
        new(5, [6]) { Completes = true },
    ];

    /// <summary>
    /// Done(5) holds here only because the group of 5 is worked through before this rule is tried.
    /// </summary>
    protected override HintRules Reached => new() { [6] = [(Done(5), Select(7) + Link(7, Extra))] };

    /// <summary>
    /// Tried from left to right, and the first condition that holds decides, so a rule moved
    /// forward hides those behind it.
    /// </summary>
    protected override HintRules BGHints => new()
    {
        [0] = [(IsSaved("leave"), PopUp(7)), (IsSaved("mute"), Nothing), (Current == 5, Keep("asked") + Base), (Done(1), FirstOpenOf(1))],
    };

    protected override HintRules CustomHints => new() { [[0, 5, 7]] = [Note], [2] = [PopUp(7)] };

    protected override HintRules SolvingHints => Helped is not null ? new() { [0] = [Solve(Helped)] } : Locked is not null ? new() { [0] = [Solve(Locked)] } : [];

    Action Note => () => Shown.Add(HintIndex);

    public List<int> Shown { get; } = [];
}

public sealed class LevelHintsTests : IDisposable
{
    readonly ActivityRun run = new();
    Router hints;

    public LevelHintsTests() => hints = Open();

    public void Dispose() => run.Dispose();

    Router Open()
    {
        var opened = run.Put<Router>(router =>
        {
            (router.BaseLevelManager, router.HintBGStartIndex) = (run.Hub, [0, 7, 8]);
            router.HintClueObjects =
                [.. Enumerable.Range(0, 8).Select(id => new HintClueObjects { UniqueID = id, HintType = HintType.Custom, OrderIDs = [id], IsLast = true, IsShown = true })];
        }, shown: false);
        opened.LoadFromSaveData();
        return opened;
    }

    void Reach(params int[] clues) => Array.ForEach(clues, hints.OnHintObjectSolved);
    HintClueObjects Clue(int id) => hints.GetHintClueObject(id)!;

    [Fact]
    public void Groups_select_link_complete_and_close_and_all_of_it_outlives_a_reload()
    {
        Reach(1, 3);
        Assert.True(hints.SelectedHint is { UniqueID: 0, NextHintID: 2, IsCompleted: false, IsClose: false });
        Reach(4, 6);
        Assert.Equal(7, hints.SelectedHint!.UniqueID);

        run.KillAndRestart();
        hints = Open();
        Assert.True(Clue(0) is { NextHintID: 2, IsCompleted: true, IsClose: true });
        Assert.True(Clue(5) is { IsCompleted: true, IsClose: false });
        Assert.Equal(1, Clue(7).NextHintID);
    }

    [Fact]
    public void The_first_rule_that_holds_is_followed_and_without_one_the_order()
    {
        // With no rule true, the order gives 0. Once 1 is done, the last rule gives 7. After 2, 3
        // and 4 the current clue is 5, whose rule stands earlier, so 5 is shown and "asked" is
        // kept. With "mute" saved, the fourth click shows nothing.
        hints.OnClickHintButton();
        Reach(1);
        hints.OnClickHintButton();
        Reach(2, 3, 4);
        hints.OnClickHintButton();
        run.Hub.AddCustomStringToSaveData("mute");
        hints.OnClickHintButton();
        Assert.Equal([0, 7, 5], hints.Shown); // Where a rule has nothing to show, nothing is.
        Assert.Equal(["asked", "mute"], ActivityRun.Keys);
    }

    [Fact]
    public void A_rule_may_send_the_player_through_a_door_that_he_has_gone_through_before()
    {
        var door = Clue(7);
        (door.HintType, door.IsLast, door.Button, door.IsCompleted) = (HintType.BG, false, run.Put<Button>(_ => { }), true);
        run.Hub.AddCustomStringToSaveData("leave");
        Assert.Same(door, hints.ShowHint().Clue);
    }

    [Fact]
    public void Where_a_bought_hint_leads_on_to_another_that_is_paid_for_too()
    {
        // Clue 2 leads on to 7, which is marked as not yet shown and must appear all the same.
        Clue(7).IsShown = false;
        hints.ShowPopUpHint(Clue(2));
        Assert.Equal([7], hints.Shown);
    }

    [Fact]
    public void The_code_of_a_lock_is_not_sold_before_its_wheels_turn()
    {
        (Clue(0).HintType, Clue(0).SolvingHintID) = (HintType.Solving, 0);
        // Until IsAllCluesViewed is set, clue 0 is passed over and the hint falls to clue 1.
        hints.Locked = run.Put<BaseNumberSolving>(_ => { }, shown: false);
        Assert.Same(Clue(1), hints.ShowHint().Clue);
        hints.Locked.IsAllCluesViewed = true;
        Assert.Same(Clue(0), hints.ShowHint().Clue);
    }

    [Fact]
    public void The_check_names_a_clue_that_only_a_rule_knows()
    {
        hints.Extra = 40;
        Assert.Equal("the level has no clue 40, which a rule names", hints.Check().Last());
    }

    /// <summary>
    /// A fault is due only when there is a note and nothing is bound to OnSolvingSideHint to keep
    /// it.
    /// </summary>
    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]
    public void The_check_names_a_bought_note_that_would_be_lost(bool hasNote, bool isKept, bool isFault)
    {
        Clue(0).SolvingHintID = 0;
        hints.Helped = run.Put<SolvingManager>(host => host.SolvingSideHint = hasNote ? run.Thing("note") : null, shown: false);
        if (isKept) hints.Helped.OnSolvingSideHint.Bind(new("keeps it", _ => { }));
        Assert.Equal(isFault, hints.Check().Any(fault => fault.Contains("it was paid for")));
    }
}
