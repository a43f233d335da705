/*
 * Puts the level into a chosen point of its story by writing keys, script steps or animation steps
 * into it, then checks what is open, shown or said. Resume adds the key that marks the opening as
 * over, so a test of the opening itself has to use Open. Where KillAndOpen follows, the state has
 * to be rebuilt from the record. The animation numbers name a series and a step within it, and
 * CanDragDrop tells whether that step is waiting for an item.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What the story of the good morning keeps for a player who leaves at a bad moment.</summary>
public sealed class GoodMorningStoryTests : GoodMorning
{
    const int Soup = 5, Wall = 25;

    /// <summary>
    /// Gives "piece1" to "piece9". The tenth key is left out so that a test can add it at the
    /// moment that matters.
    /// </summary>
    static readonly string[] NineTiles = [.. Enumerable.Range(1, 9).Select(piece => $"piece{piece}")];

    void Script(string step) => Do(() => The<LevelScript>("#script").Do(step));

    [Fact]
    public void The_opening_comes_again_only_until_the_first_task_was_shown()
    {
        Open();
        KillAndOpen();
        Do("see #opening");
        Resume(Station);
        Do("wait 1; hidden #opening");
    }

    [Fact]
    public void The_pins_wait_for_the_tenth_tile()
    {
        Resume(House, NineTiles);
        bool TakesPins() => Hub.AnimationManager.FindAnimationTypes(Wall, 10)!.CanDragDrop;
        Assert.False(TakesPins());
        Script("piece10");
        Assert.True(TakesPins());
        // The first check shows that the step opens at once when the tenth key arrives, the second
        // that it is opened again from the record.
        KillAndOpen();
        Assert.True(TakesPins());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_running_pump_fills_the_tank_until_it_clicks_and_leaves_some_for_the_barrel(bool hasRunBefore)
    {
        const int Tap = 4, Engine = 15;
        bool TakesTheBurner() => Hub.AnimationManager.FindAnimationTypes(Tap, 0)!.CanDragDrop;
        Resume(Station);
        Assert.False(TakesTheBurner());
        // In one case the engine's step is already recorded as played before the pump's key is
        // written. Both cases have to end with the same tank.
        if (hasRunBefore) Hub.AnimationManager.AddAnimationTypeToSaveData(Engine, 1);
        Hub.AddCustomStringToSaveData("petrolmachine");
        KillAndOpen();
        Do("wait 4");
        Assert.Equal((true, true), (TakesTheBurner(), IsSaved("OnTask1Completed")));
    }

    [Fact]
    public void The_last_task_ends_when_the_lamp_over_the_pinned_tiles_is_lit_whoever_leaves_in_between()
    {
        Resume(House, [.. NineTiles, "piece10", "allpiecedrag"]);
        // Each round needs the step before it to have survived the reload: 10 is open from the
        // start, 11 only after 10, and 12 only after 11. The task must still be unfinished at the
        // start of each round and is done only after the third.
        foreach (int step in new[] { 10, 11, 12 })
        {
            Assert.Equal((true, false), (Hub.AnimationManager.FindAnimationTypes(Wall, step)!.CanDragDrop, Hub.TaskManager!.IsTaskShown[1]));
            Do(() => Hub.AnimationManager.PlayAnimation(Wall, step, PlayNow: true));
            Do("wait 8.5");
            KillAndOpen();
        }
        Assert.True(Hub.TaskManager!.IsTaskShown[1]);
    }

    [Fact]
    public void The_stroll_through_the_gate_is_seen_once_and_leaves_it_open()
    {
        const int Ice = 6;
        Resume(Barrier, "gate1", "gate2", "allgate", "OnTask1Completed");
        Do(() => Hub.AnimationManager.PlayAnimation(Ice, 0, true));
        Do("wait 2");
        Script("middlecutplayed");
        Do("see #strolling");
        KillAndOpen();
        // The film must not run again, yet what it leads to has to be there: the shut gate is gone
        // and the way to the house is open.
        Do("wait 1; hidden #strolling; hidden #shut-gate; hidden #to-ice; see #to-house");
        Assert.True(Hub.BaseHintManager!.GetHintClueObject(19)!.IsCompleted);
    }

    [Fact]
    public void The_wardens_ask_for_a_spoon_only_until_they_have_one()
    {
        Resume(Barrier);
        Do("tap #bg2/warden-left; wait 0.5; see #sipper-says");
        Do(() => Hub.AnimationManager.PlayAnimation(Soup, 0, PlayNow: true));
        KillAndOpen();
        // The warden is tapped under another name after the soup, and answers with a remark
        // instead of the panel.
        Do("wait 1; tap #warden-fed; wait 0.5; hidden #sipper-says");
        Assert.Equal("L407_Warden_Fed", Remark);
    }

    [Theory]
    [InlineData("laptopconversation", "laptopconversationended", "#hark-says")]
    [InlineData("bookconversation", "bookconversationended", "#finder-says")]
    [InlineData("conversationlastcall", "conversationlastEnd", "#two-says")]
    public void A_talk_begins_again_until_it_was_heard_out(string begun, string ended, string panel)
    {
        Resume(House, begun);
        Do($"wait 0.5; see {panel}");
        // The same place is opened afresh with the closing key added, so this key alone makes the
        // difference.
        Resume(House, begun, ended);
        Do($"wait 0.5; hidden {panel}");
    }

    [Fact]
    public void The_last_talk_ticks_the_tiles_off_and_leads_up_the_pass()
    {
        Resume(House, "conversationlastcall");
        // Nothing is tapped, so the talk has to run to its end by itself within 14 seconds.
        Do("wait 14; see #ending");
        Assert.True(IsSaved("SecondTaskComplete"));
    }

    [Theory]
    [InlineData(null, 85, 88)]
    [InlineData("Number lock", 85, 86, 87)]
    public void At_the_locker_the_lamp_is_silent_while_a_price_is_unread_and_then_helps_at_once(string? shown, params int[] done)
    {
        // Hint 87 among the finished ones stands for all three prices being read. In the first
        // case 85 and 88 are done but only DropRead is recorded, so no clue may be offered. In the
        // second all three are recorded and the number lock is named.
        Resume(House, done.Contains(87) ? ["DropRead", "SoupRead", "CupRead"] : ["DropRead"]);
        Array.ForEach(done, Hub.BaseHintManager!.CompleteGivenHints);
        Do("tap #to-locker; wait 1; tap #to-lock; wait 1");
        var hint = Hub.BaseHintManager!.ShowHint();
        Assert.Equal(shown, hint.Clue?.Name);
        // The clue has to apply where the player already stands, so no other place may be named.
        Assert.Null(hint.Place);
    }

    [Fact]
    public void An_open_lock_leads_back_to_its_locker_without_a_flight()
    {
        Resume(House, "clueviwed");
        Do("tap #to-locker; wait 1; tap #to-lock; wait 1");
        Script("numberlocksolving");
        Assert.Equal("locker", Hub.ZoomShotManager.OpenedZoomShot?.Name);
        // There is no wait after the script step, so a locker that was still growing into view
        // would be caught at another scale.
        Assert.Equal(Vec.One, Hub.ZoomShotManager.OpenedZoomShot!.ZoomShotObject.Scale);
    }
}
