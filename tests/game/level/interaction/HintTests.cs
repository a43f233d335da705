/*
 * Checks which clue a hint points at, when it is paid for and how it leads through rooms and
 * close-ups. Begin sets up a level with two backgrounds and five clues and lets a granted hint
 * note "paid" before it is shown. Each clue's button stands at an x equal to its id, so the number
 * that Ask returns names the clue, and -1 the close key of a view. Completing clues, by click or
 * by call, moves the hints on. After run.KillAndRestart, Begin loads the saved state into new
 * objects.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>Two backgrounds with clues 0 to 3 and 4, and where the hints point.</summary>
public sealed class HintTests : IDisposable
{
    readonly ActivityRun run = new();
    NewBaseHintManager hints = null!;

    public HintTests() => Begin();

    void Begin()
    {
        run.Hub.BGs = [run.Thing("cellar"), run.Thing("attic", shown: false)];
        run.Hub.ZoomShots = [run.Thing("cellar shots"), run.Thing("attic shots", shown: false)];
        run.Hub.InventoryCanvasObject = run.Thing("cover of the bar", shown: false);
        run.Hub.ZoomShotManager.ZoomShotFramePanel = new() { framePanel = run.Thing("frame"), closeButton = Button(-1) };
        run.Hub.ZoomShotManager.SetUpZoomShotManager();
        // Without the animation a view opens and closes at once, so the tests can look right after
        // the click.
        run.Hub.ZoomShotManager.CanPlayOpenCloseAnimation = false;
        hints = run.Put<NewBaseHintManager>(hints =>
        {
            hints.BaseLevelManager = run.Hub;
            run.Hub.BaseHintManager = hints;
            hints.HintGameObject = run.Thing("pointer", shown: false);
            hints.HandGameObject = run.Thing("hand", shown: false);
            hints.HintButton = run.Button("hint");
            // Where the clues of each background begin: 0 to 3 belong to the first and 4 to the
            // second. The closing 5 is the end of the last range.
            hints.HintBGStartIndex = [0, 4, 5];
            // Each clue is the last of a group of its own, so a click completes that clue and no
            // other.
            hints.HintClueObjects = [.. Enumerable.Range(0, 5).Select(i => new HintClueObjects { UniqueID = i, HintType = HintType.BG, Button = Button(i), OrderIDs = [i], IsLast = true })];
            hints.LoadFromSaveData();
        });
        // Whoever asks gets it at once.
        run.Game.ZezaDataManager.ZezaGameData.IsFreeForNow = true;
        // Stands in for the level's reaction to a granted hint. The notes of "paid" tell how often
        // one was granted.
        run.Game.OnLevelHint.Add(() =>
        {
            run.Heard.Add("paid");
            hints.OnHint();
        });
    }

    Button Button(int x)
    {
        var button = run.Button($"{x}");
        button.Object.WorldAt = new Vec(x, 0);
        return button;
    }

    public void Dispose() => run.Dispose();

    HintClueObjects Clue(int id) => hints.HintClueObjects[id];

    /// <summary>Asks for a hint; gives the x of the place it points at, or nothing.</summary>
    float? Ask()
    {
        hints.HintButton!.Click();
        // Rounded, because the result is compared with whole numbers. Null means that the pointer
        // is hidden.
        return hints.HintGameObject.Shown ? MathF.Round(hints.HintGameObject.WorldAt.X) : null;
    }

    void OpenView() =>
        run.Hub.ZoomShotManager.OnZoomShotButtonClicked(new() { CanClick = true, TriggerButton = Clue(3).Button!, ZoomShotObject = run.Thing("close-up") });

    /// <summary>The player has a close-up before him and presses its close key.</summary>
    void CloseView()
    {
        OpenView();
        run.Hub.ZoomShotManager.ZoomShotFramePanel.closeButton.Click();
    }

    [Fact]
    public void Hints_go_on_with_what_is_done_and_end_with_the_last_clue()
    {
        Assert.Equal(0, Ask());
        Clue(0).Button!.Click();
        Assert.False(hints.HintGameObject.Shown);
        hints.CompleteGivenHints(1);
        // Clue 0 was done by its click and clue 1 by the call, so 2 is the first one open.
        Assert.Equal(2, Ask());
        // Forbidden hints stay away although clue 2 is open; once they are allowed again, the
        // order goes on from what is done.
        run.Hub.SetCanShowHint(false);
        hints.HideHintGameObject();
        Assert.Null(Ask());
        run.Hub.SetCanShowHint(true);
        hints.CompleteGivenHints(2);
        hints.CompleteGivenHints(3);
        Assert.Equal(4, Ask());
        hints.CompleteGivenHints(4);
        Assert.Null(Ask());
    }

    [Fact]
    public void A_hint_at_what_is_done_before_the_player_has_said_yes_costs_nothing()
    {
        var wallet = run.Game.ZezaDataManager.ZezaGameData;
        (wallet.IsFreeForNow, wallet.GoldCoinCount) = (false, 8);
        run.Game.BaseGameManager = run.Thing("pages").Add<ShellPages>();
        // Not free now, so this only brings up the question. Clue 0 is then completed before the
        // yes, and that yes must neither take coins nor give a hint.
        Ask();
        hints.CompleteGivenHints(0); // by a move that was under way
        run.Game.OnHint();
        Assert.Equal(("", 8), (run.Tell(), wallet.GoldCoinCount));
        Ask();
        run.Game.OnHint();
        // The second yes is for clue 1, which is open: 8 coins less 5 leave 3.
        Assert.Equal(("paid", 3, 1), (run.Tell(), wallet.GoldCoinCount, hints.HintIndex));
    }

    [Fact]
    public void Where_all_is_done_hints_never_lead_back_to_an_earlier_room()
    {
        Clue(0).Button!.Click();
        run.Hub.ChangeToBG(1, false);
        Assert.Equal(4, Ask());
        Clue(4).Button!.Click();
        // Clues 1 to 3 in the cellar are still open, but no hint goes back for them and the
        // background stays at 1.
        Assert.Null(Ask());
        Assert.Equal(1, run.Hub.CurrentBGIndex);
    }

    [Fact]
    public void A_thing_that_a_click_could_not_take_is_still_pointed_at()
    {
        // Ties clue 0's button to an item that isn't collected yet. A click then doesn't complete
        // the clue until the save lists value 0 under key 3.
        run.Hub.InventoryObjectManager.InventoryObject.Add(new() { UniqueID = 3, Collectables = [new() { UniqueID = 0, TriggerButton = Clue(0).Button, CanClick = true }] });
        Clue(0).Button!.Click();
        Assert.Equal(0, Ask());
        SaveManager.LevelData.JSONCollectedInventoryID.Add(new() { key = 3, values = [0] });
        Clue(0).Button!.Click();
        Assert.Equal(1, Ask());
    }

    [Fact]
    public void A_thing_that_a_click_could_not_move_yet_is_still_pointed_at()
    {
        // The same for an animation: the clue counts as done only when the click finds the step
        // with IsDone set.
        var step = new AnimationType { AnimationTriggerType = AnimationTriggerType.Clicking, TriggerButton = Clue(0).Button, CanClick = true };
        run.Hub.AnimationManager = run.Put<AnimationManager>(animations => animations.Animations = [new() { AnimationTypes = [step] }]);
        Clue(0).Button!.Click();
        Assert.Equal(0, Ask());
        step.IsDone = true;
        Clue(0).Button!.Click();
        Assert.Equal(1, Ask());
    }

    [Fact]
    public void A_clue_is_paid_for_once_also_when_the_level_is_opened_again()
    {
        MakeCostly();
        Ask();
        // Asking again for the same clue isn't charged. Clue 1 is, after clue 0 is done, which
        // makes two in all.
        Ask();
        hints.CompleteGivenHints(0);
        Ask();
        Assert.Equal("paid, paid", run.Tell());
        run.KillAndRestart();
        Begin();
        MakeCostly();
        Ask();
        // The payment for clue 1 was saved: the hint comes back at index 1 and nothing new is
        // noted.
        Assert.Equal((1, ""), (hints.HintIndex, run.Tell()));

        // A tap on what lies open is free. The badge has to tell of it first.
        void MakeCostly()
        {
            hints.HintClueObjects.ForEach(clue => clue.HintType = HintType.Custom);
            run.Play(0.3f);
        }
    }

    [Fact]
    public void The_last_clue_of_a_group_completes_all_of_it()
    {
        Clue(0).IsLast = false;
        // Clue 0 alone completes nothing now. Clue 1 ends the group and completes 0, 1 and 3,
        // which leaves 2 as the next hint.
        Clue(1).OrderIDs = [0, 1, 3];
        Clue(0).Button!.Click();
        Assert.Equal(0, Ask());
        Clue(1).Button!.Click();
        Assert.Equal(2, Ask());
        run.KillAndRestart();
        Begin();
        Assert.True(Clue(1).IsCompleted);
    }

    [Fact]
    public void Inside_a_view_hints_follow_its_own_clues_and_then_the_way_out()
    {
        run.Hub.SetIsInZoomShot(true);
        // In a view without a selected clue there is no hint, even though clue 0 of the room is
        // open.
        Assert.Null(Ask());
        hints.HintClueObjects.ForEach(clue => clue.HintType = HintType.ZoomShot);
        (Clue(0).NextHintID, Clue(1).NextHintID, Clue(2).NextHintID) = (1, 2, 3);
        hints.SelectedHint = Clue(0);
        Assert.Equal(1, Ask());
        // The search follows NextHintID from clue 0 past the finished 1 and 2 to 3.
        Clue(1).IsCompleted = Clue(2).IsCompleted = true;
        Assert.Equal(3, Ask());

        hints.SelectedHint = Clue(0);
        // Makes a ring of 1 and 2. The search must notice it and stop instead of going round
        // forever.
        Clue(2).NextHintID = 1;
        Assert.Equal(-1, Ask()); // clues 1 and 2 are done and lead to each other: the way out

        hints.SelectedHint = Clue(2);
        // IsClose sends the hint to the close key whatever the clue's NextHintID says.
        Clue(2).IsClose = true;
        Assert.Equal(-1, Ask());
        // Closing the view takes the selection back to clue 0. That clue has been given no
        // BackHintID, so the next closing clears it.
        Clue(2).BackHintID = 0;
        CloseView();
        Assert.Same(Clue(0), hints.SelectedHint);
        CloseView();
        Assert.Null(hints.SelectedHint);
    }

    [Fact]
    public void A_view_whose_clue_is_switched_off_gives_no_hints()
    {
        OpenView();
        hints.SelectedHint = Clue(0);
        (Clue(0).NextHintID, Clue(1).HintType) = (1, HintType.ZoomShot);
        Assert.Equal(1, Ask());
        // Clue 1 is still open, but the selected clue decides: when it can't be clicked, its view
        // gives no hints.
        Clue(0).CanClick = false;
        Assert.Null(Ask());
    }

    [Fact]
    public void What_is_missing_is_pointed_at_first_also_on_another_background()
    {
        (Clue(0).UseRedirectHints, Clue(0).RedirectHints) = (true, [new() { HintID = 1 }, new() { HintID = 4, IsRedirect = true }]);
        // Clue 0 has conditions of its own, and those still open come before it: first 1, then 4.
        // IsRedirect takes the player to the other background for the latter.
        Assert.Equal(1, Ask());
        Clue(1).IsCompleted = true;
        Assert.Equal(4, Ask());
        Assert.Equal(1, run.Hub.CurrentBGIndex);
        run.Hub.ChangeToBG(0, false);
        Clue(4).IsCompleted = true;
        // Both conditions are met, so the hint is clue 0 itself again.
        Assert.Equal(0, Ask());

        (Clue(0).UseRedirectHints, Clue(0).UseCustomRedirectHints, Clue(0).CustomRedirectHints) = (false, true, [new() { CheckHintID = 3, RedirectHintID = 2 }]);
        // The custom form names a check and a target: 3 is not done, so the hint points at 2.
        Assert.Equal(2, Ask());
    }

    [Fact]
    public void The_hand_shows_where_an_item_belongs_until_that_is_followed()
    {
        hints.InitialPosition = new Vec(-4, 0);
        hints.DisplayHandHint(Clue(2));
        Assert.Equal(-4, hints.HandGameObject.WorldAt.X, 0.01f);
        run.Play(0.5f);
        // Halfway from -4 to clue 2 at x = 2 is -1. At 1.55 s the second glide is about halfway as
        // well, hence the same number with a wider margin.
        Assert.Equal(-1, hints.HandGameObject.WorldAt.X, 0.1f);
        Assert.True(run.Hub.InventoryCanvasObject!.Shown);
        run.Play(1.05f);
        Assert.Equal(-1, hints.HandGameObject.WorldAt.X, 0.3f);
        run.Play(0.6f);
        // 2.15 s in all, so both glides are over. The cover goes then, but the hand leaves only
        // with a click on the clue.
        Assert.Equal((true, false), (hints.HandGameObject.Shown, run.Hub.InventoryCanvasObject.Shown)); // The bar is free, and the hand stays.
        run.Play(5);
        Assert.True(hints.HandGameObject.Shown);
        Clue(2).Button!.Click();
        Assert.False(hints.HandGameObject.Shown);
    }

    /// <summary>
    /// Positions are fractions of the view. At mid-width, heights of 0.1 to 0.9 are clear while
    /// 0.04 and 0.97 are not. The corners are stricter: x = 0.2 is refused at y = 0.1, where x =
    /// 0.5 passes.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0.5f, true)]
    [InlineData(0.1f, 0.5f, false)]
    [InlineData(0.5f, 0.1f, true)]
    [InlineData(0.2f, 0.1f, false)]
    [InlineData(0.5f, 0.9f, true)]
    [InlineData(0.9f, 0.9f, false)]
    [InlineData(0.5f, 0.97f, false)]
    [InlineData(0.5f, 0.04f, false)]
    public void Buttons_at_the_edges_hide_a_pointer(float x, float y, bool clear) => Assert.Equal(clear, hints.CheckIfInsideViewport(new Vec(x, y)));
}
