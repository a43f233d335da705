/*
 * Tests LevelScript with Diary, whose steps write words into Told instead of changing a scene. Do
 * runs a step by name and Save stores a key; Reopen then kills the run and opens a new script on
 * the same save, so its words show what was replayed or taken up again. The step Look speaks at
 * each opening, which makes a lone "looks" the sign that nothing else came back. Tell empties the
 * diary, so each check covers only what happened since the last one.
 */
using System.Collections;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A script with one step of each kind; they write down what happens.</summary>
sealed class Diary : LevelScript
{
    public List<string> Told = [];

    /// <summary>
    /// The order of this table is the order of replay, whatever order the keys were saved in. Where
    /// both lists are given, Do runs now and a reopening runs replay: Rise tells "rises" first and
    /// "is up" later. Hum has no key and isn't told again.
    /// </summary>
    protected override Step[] Steps =>
    [
        Step("Wake", "awake", [Tell("wakes")]),
        Step("Rise", "up", now: [Tell("rises")], replay: [Tell("is up")]),
        Saved("dressed", [Tell("is dressed")]),
        Step("Hum", [Tell("hums")]),
        Step("Wait", [Tell("waits")], Waiting),
        Step("Left", "left shoe", [() => Do("Go")], replay: []),
        Step("Right", "right shoe", [() => Do("Go")], replay: []),
        Step("Go", "gone", [Tell("goes")]) with { If = () => IsSaved("left shoe", "right shoe") && !IsSaved("gone") },
        Once(Kept("Brew", [InPlay(Tell("brews")), Then(3, "Drink")])),
        Step("Drink", [Tell("drinks")]),
        .. Parts(["Hat", Kept("Coat", [Tell("in a coat")])], Step("Warm", [Tell("is warm")])),
        .. InTurn("Knock", "knocked", Kept("knocked twice", [Tell("is let in")])),
        .. InTurn("Doze", "dozed", Kept("dozed twice", []) with { Routine = Waiting }),
        Between("lay down", "got up", [Tell("dreams")]),
        Always("Look", [Tell("looks")]),
    ];

    Action Tell(string what) => () => Told.Add(what);

    /// <summary>
    /// Speaks only after its two seconds, so a wait that was cut off leaves no word.
    /// </summary>
    IEnumerator Waiting()
    {
        yield return Wait.Seconds(2);
        Told.Add("has waited");
    }

    public string Tell()
    {
        string all = string.Join(", ", Told);
        Told.Clear();
        return all;
    }
}

public sealed class LevelScriptTests : IDisposable
{
    readonly ActivityRun run = new();

    public void Dispose() => run.Dispose();

    /// <summary>
    /// setUp runs inside Put, so whatever a test adds to the script is there when its saved state
    /// is restored.
    /// </summary>
    Diary Open(Action<Diary>? setUp = null) => run.Put<Diary>(script =>
    {
        script.BaseLevelManager = run.Hub;
        setUp?.Invoke(script);
    });

    /// <summary>
    /// FinishCutOff takes up what was under way at the kill, and the short play lets it act; its
    /// words therefore follow those of the opening itself.
    /// </summary>
    Diary Reopen(Action<Diary>? setUp = null)
    {
        run.KillAndRestart();
        var script = Open(setUp);
        run.Hub.UnderWay.FinishCutOff();
        run.Play(0.1f);
        return script;
    }

    [Fact]
    public void What_was_done_comes_back_in_the_order_of_the_table()
    {
        var script = Open();
        Assert.Equal("looks", script.Tell());
        // Rise runs twice but its key is stored once, and "unknown" stays in the save although no
        // step has it.
        foreach (string step in new[] { "Rise", "Wake", "Rise", "Hum" }) script.Do(step);
        script.Save("dressed");
        script.Save("unknown");
        Assert.Equal("rises, wakes, rises, hums", script.Tell());
        Assert.Equal(["up", "awake", "dressed", "unknown"], ActivityRun.Keys);

        script = Reopen();
        Assert.Equal("wakes, is up, is dressed, looks", script.Tell());
        Assert.Equal(["up", "awake", "dressed", "unknown"], ActivityRun.Keys);
    }

    [Fact]
    public void What_was_begun_comes_again_until_its_end_is_kept()
    {
        Open().Save("lay down");
        var script = Reopen();
        Assert.Equal("dreams, looks", script.Tell());
        script.Save("got up");
        Assert.Equal("looks", Reopen().Tell());
    }

    [Fact]
    public void A_step_can_wait_for_others_and_come_only_once()
    {
        // Go does nothing while a shoe is missing. The right one is remembered over the restart,
        // so the left one sets it off; the second Left finds "gone" saved and tells nothing.
        var script = Open();
        script.Do("Go");
        script.Do("Right");
        script = Reopen();
        Assert.Equal("looks", script.Tell());
        script.Do("Left");
        script.Do("Left");
        Assert.Equal("goes", script.Tell());
        Assert.Equal(["right shoe", "left shoe", "gone"], ActivityRun.Keys);
        Assert.Equal("goes, looks", Reopen().Tell());
    }

    [Theory]
    [InlineData("Wait")]
    [InlineData("Doze", "Doze")] // the second of two turns
    public void Only_what_takes_time_comes_again_if_the_level_was_left_meanwhile(params string[] steps)
    {
        var script = Open();
        foreach (string step in steps) script.Do(step);
        run.Play(1);
        // Each reopening plays only 0.1 seconds of a wait of 2, so it must still be pending after
        // two of them; the 2.1 seconds that follow are enough for a whole one.
        for (int times = 0; times < 2; times++)
        {
            script = Reopen();
            Assert.Equal("looks", script.Tell());
        }
        run.Play(2.1f);
        Assert.Equal("has waited", script.Tell());
        Assert.Equal("looks", Reopen().Tell());
    }

    [Theory]
    [InlineData(1, "looks, drinks")]
    [InlineData(3.1f, "looks")]
    public void After_a_wait_that_was_cut_off_only_the_delayed_step_goes_on(float seconds, string afterwards)
    {
        // Drink is due 3 seconds after Brew. Left after 1 second, it comes at the next opening
        // without "brews", which belongs to play alone; after 3.1 seconds nothing is outstanding.
        // Brew itself can't be done a second time.
        var script = Open();
        script.Do("Brew");
        run.Play(seconds);
        Assert.Equal(seconds > 3 ? "looks, brews, drinks" : "looks, brews", script.Tell());
        Assert.Equal(afterwards, Reopen().Tell());
        script = Reopen();
        script.Do("Brew");
        run.Play(4);
        Assert.Equal("looks", script.Tell());
    }

    [Fact]
    public void Parts_with_keys_end_in_their_step_once_and_turns_go_on_where_they_were()
    {
        var script = Open();
        script.Do("Coat");
        script.Do("Knock");
        script = Reopen();
        // Coat was kept before the restart, so the first Hat completes the parts and the second
        // adds nothing. The first Knock here is already the second turn, and no turn is left for
        // the one after it.
        foreach (string step in new[] { "Hat", "Hat", "Knock", "Knock" }) script.Do(step);
        Assert.Equal("in a coat, looks, is warm, is let in", script.Tell());
        // Called by its own name, the step runs again; only the parts end in it just once.
        script.Do("Warm");
        Assert.Equal("is warm", script.Tell());
        Assert.Equal("in a coat, is warm, is let in, looks", Reopen().Tell());
    }

    [Fact]
    public void Parts_of_a_step_add_up_also_when_the_level_is_opened_again()
    {
        void Frame(Diary script)
        {
            var step = new MultipleDragCheck { name = "Photo", processList = new bool[3] };
            run.Note("all", step.onAllProcessDone);
            script.multipleDragCheck = [step];
        }
        var script = Open(Frame);
        script.MultipleProcess("Photo");
        script.MultipleProcess("Frame");
        script.Save("Photo2is Done"); // without the part before it, it doesn't count

        script = Reopen(Frame);
        Assert.Equal([true, false, false], script.multipleDragCheck[0].processList);
        // One part of three is already there, so two of these four calls complete the step and the
        // other two must not set it off again.
        for (int times = 0; times < 4; times++) script.MultipleProcess("Photo");
        Assert.Equal("all", run.Tell());
        // All three parts come back, but the action for completing them stays silent.
        Assert.Equal(3, Reopen(Frame).multipleDragCheck[0].count);
        Assert.Equal("", run.Tell());
    }
}
