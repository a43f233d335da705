/*
 * Plays small scripts in a live level and looks at what their steps leave behind once the level
 * has been killed and opened anew. Add puts a Meddler into the scene, Do performs one of its steps
 * and lets some seconds pass, and Reopen restarts the level and adds a fresh Meddler. The field
 * script and its Safe and Film are therefore new objects after each Reopen and must be read again.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A second script for the level "Midnight", which speaks of its things.</summary>
sealed class Meddler : LevelScript
{
    const int Key = 1, Gear = 2;

    public HiddenGameManager Game = null!;
    public SceneObject Film = null!;
    public BasePuzzle Safe = null!;

    protected override Step[] Steps =>
    [
        Kept("Gift", [MoveInventoryObjectToSlot(Gear), AddInventoryObjectToSlot(Key), SetProgressPercent(2), OpenNewZoomShot(1)]),
        Kept("Toll", [RemoveInventoryObject(Key), RemoveAllOf(Gear)]),
        Kept("Snatch", [MoveInventoryObjectToSlot(Key), RemoveInventoryObject(Key)]),
        Kept("Refund", [ReturnInventoryObjectToSlot(Gear)]),
        Kept("Slide", [PlayAnimation(0, 0), SetCanClick(0, 0), LinkClue(0, 2)]),
        Step("Relink", [LinkClue(0, 3), CloseClue(4), ChangeToBG(1)]),
        Step("Return", [ChangeToBG(0)]),
        Kept("CodeSeen", [Unlock(Safe)]),
        AsSoonAs(() => IsDone(0, 0) & IsAllCollected(Gear), Step("Ready", [SetCanClick(2, 1)])),
        .. Finds(Game, [.. Enumerable.Range(0, 15).Select(thing => $"H{thing}")]),
        .. Opening(Film, "Begun", "task shown"),
    ];
}

sealed class Bungler : LevelScript
{
    /// <summary>
    /// These words ask for things that the level lacks, such as close-up 9 or clue 88. The bare
    /// string at the end counts as a step of its own, which makes two that are called Calls.
    /// </summary>
    protected override Step[] Steps =>
    [
        Step("Lost", [When(() => IsSaved("read") && IsClueDone(77), SetCanPlay(2, 1))]),
        Kept("Wrong", [OpenNewZoomShot(9), MoveInventoryObjectToSlot(2, 1), Then(1, "Nowhere"), LinkClue(0, 88), ShowTaskCompleted(1, 2), ChangeToBG(2)]),
        Kept("Calls", [Run("Called"), SetProgressPercent(3), CompleteLevel()]),
        Step("Called", [SetCanClick(0, 0)]),
        "Calls",
    ];
}

public sealed class ScriptWordTests : IDisposable
{
    readonly ClockLevel level = new();
    Meddler script;

    public ScriptWordTests() => script = Add();

    public void Dispose() => level.Dispose();

    Meddler Add()
    {
        var scene = level.Hub.Object.Scene;
        var added = new Meddler { Game = level.Thing("#crate-game").Get<HiddenGameManager>()!, Film = new SceneObject(scene, "film") { Shown = false } };
        new SceneObject(scene, "safe").Add(added.Safe = new Keypad { Code = "4 2", CanPlay = false });
        new SceneObject(scene, "meddler").Add(added);
        level.Play(0.1f);
        return added;
    }

    void Do(string step, float seconds = 5)
    {
        script.Do(step);
        level.Play(seconds);
    }

    /// <summary>
    /// The added objects are no part of the level's own scene, so they have to be put in again
    /// after the restart; the three seconds let the replay run out before a test looks.
    /// </summary>
    void Reopen()
    {
        level.KillAndOpen();
        script = Add();
        level.Play(3);
    }

    InventoryObjects Item(int id) => level.Hub.InventoryObjectManager.FindInventoryObject(id)!;
    HintClueObjects Clue(int id) => level.Hub.BaseHintManager!.GetHintClueObject(id)!;
    AnimationType Step(int animation, int step) => level.Hub.AnimationManager.FindAnimationTypes(animation, step)!;

    /// <summary>
    /// With 0.1 seconds the level is left almost as soon as the step has begun, with 5 it has had
    /// time to end; both must come to one key and one gear.
    /// </summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(5)]
    public void A_replay_gives_nothing_twice_counts_nothing_and_opens_no_view(float seconds)
    {
        Do("Gift", seconds);
        Assert.True(level.Hub.IsInZoomShot);
        Reopen();
        Assert.Equal((1, 1), (Item(1).InventorySlot.CurrentCount, Item(2).InventorySlot.CurrentCount));
        Assert.Equal(2, level.Hub.ProgressManager.currentObjectCount);
        Assert.False(level.Hub.IsInZoomShot);
    }

    /// <summary>
    /// Toll takes away the gears and Refund gives one back, so a Toll that was carried out again on
    /// opening could leave no gear.
    /// </summary>
    [Fact]
    public void A_replay_takes_nothing_away_again()
    {
        Do("Gift");
        Do("Toll");
        Assert.Equal(0, Item(2).InventorySlot.CurrentCount);
        Do("Refund");
        Do("Refund");
        Assert.Equal(1, Item(2).InventorySlot.CurrentCount);
        Reopen();
        Assert.Equal((98, 1), (Item(1).Collectables[0].ObjectLifeTime, Item(2).InventorySlot.CurrentCount));
    }

    /// <summary>
    /// The first Reopen meets a step that may have been cut off, the second one that has been
    /// replayed already; neither may take another use, which would go below 98.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void What_is_taken_away_on_its_way_to_the_bar_costs_one_use_whenever_the_level_is_left(float seconds)
    {
        Do("Snatch", seconds);
        Reopen();
        Reopen();
        Assert.Equal(98, Item(1).Collectables[0].ObjectLifeTime);
    }

    /// <summary>
    /// Slide allows the click after it has played the same animation step, so a replay that simply
    /// repeated its words would make the finished step clickable again.
    /// </summary>
    [Fact]
    public void A_step_that_is_done_is_neither_played_nor_allowed_again()
    {
        int played = 0;
        Step(0, 0).OnStarted.Add(() => played++);
        Do("Slide", 0.1f);
        Do("Slide");
        Assert.Equal(1, played);
        Reopen();
        Assert.False(Step(0, 0).CanClick);
    }

    /// <summary>
    /// Ready wants step 0 of animation 0 done and the gear collected. Asked for before the gear is
    /// there it leaves step 1 of animation 2 locked, and Gift alone doesn't free it either; the
    /// next opening finds both conditions met.
    /// </summary>
    [Fact]
    public void What_has_become_due_is_done_when_the_level_is_opened()
    {
        Do("Slide");
        Do("Ready");
        Do("Gift");
        Assert.False(Step(2, 1).CanClick);
        for (int times = 0; times < 2; times++)
        {
            Reopen();
            Assert.True(Step(2, 1).CanClick);
        }
    }

    /// <summary>
    /// Slide links clue 0 to 2 and Relink links it to 3, so the later link must win. The changes of
    /// background get only 0.1 seconds before the level is killed.
    /// </summary>
    [Fact]
    public void The_last_link_of_a_clue_and_a_background_on_its_way_are_kept()
    {
        Do("Slide");
        Do("Relink", 0.1f);
        Reopen();
        Assert.Equal((3, true, 1), (Clue(0).NextHintID, Clue(4).IsClose, level.Hub.CurrentBGIndex));
        Do("Return", 0.1f);
        Reopen();
        Assert.Equal(0, level.Hub.CurrentBGIndex);
    }

    /// <summary>
    /// Add makes a new Safe with CanPlay false, so only the replayed CodeSeen can have unlocked it,
    /// and Restart must not lock it again.
    /// </summary>
    [Fact]
    public void A_puzzle_stays_locked_until_its_clue_is_seen_and_open_ever_after()
    {
        foreach (bool seen in new[] { false, true })
        {
            if (seen) Do("CodeSeen", 0.1f);
            Reopen();
            script.Safe.Restart();
            Assert.Equal(seen, script.Safe.CanPlay);
        }
    }

    [Fact]
    public void The_opening_comes_until_the_task_was_shown_and_finds_stay_found()
    {
        script.Save("H1");
        Reopen();
        Assert.True(script.Film.Shown);
        Assert.Equal([true, false, true], script.Game.HiddenGameObjects.Take(3).Select(thing => thing.HiddenGameObject.Shown));
        Do("Begun", 1);
        Assert.False(script.Film.Shown);
        Reopen();
        Assert.False(script.Film.Shown);
    }

    [Fact]
    public void The_check_names_what_the_scene_lacks_and_what_a_reload_would_lose()
    {
        Assert.Empty(script.Check());
        var bungler = new SceneObject(level.Hub.Object.Scene, "bungler") { Shown = false }.Add<Bungler>();
        string[] lacks = ["close-up 9", "piece 1 of item 2", "step Nowhere in its script", "clue 88", "task 2", "background 2", "clue 77"];
        Assert.Equal(
            [
                .. lacks.Select(what => $"the level has no {what}"), "two steps are called Calls",
                "Lost lets step 1 of animation 2 play, which is lost when the level is left: give the step a key",
            ], bungler.Check());
        Assert.AllTrue(bungler.Mentions is { ProgressSteps: 3, EndsLevel: true }, bungler.Mentions.Reads.Contains("read"));
    }
}
