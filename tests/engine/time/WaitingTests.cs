/*
 * Checks how routines, timed calls, tweens and awaited tasks of a stage move on with its frames
 * and its clock. A test opens a scene with one Script in it, starts work there, then moves time by
 * hand with Frame, Play or PlayUntil. What came of it is read from the script's Diary, from flags
 * that callbacks set and from Done.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza.Tests;

public class WaitingTests
{
    public sealed class Script : Component
    {
        public readonly List<string> Diary = [];

        /// <summary>
        /// An iterator runs nothing until it is first advanced, so "began" tells that the routine
        /// was started and "went on" that its wait is over. The finally block also runs when the
        /// iterator is disposed at its yield, which is how cleanUp reports a routine that was cut
        /// short.
        /// </summary>
        public IEnumerator Wait(Wait? wait, Action? cleanUp = null)
        {
            try
            {
                Diary.Add("began");
                yield return wait;
                Diary.Add("went on");
            }
            finally
            {
                cleanUp?.Invoke();
            }
        }
    }

    static Script Open(TestStage test)
    {
        Script script = null!;
        test.Open(scene => script = new SceneObject(scene, "script").Add<Script>());
        return script;
    }

    /// <summary>
    /// The number is the frame in which the routine should end, at sixty frames a second: half a
    /// second makes 30, a tenth makes 6. Functions make the waits, because one of them has to start
    /// a routine on the script of the running test.
    /// </summary>
    public static TheoryData<string, Func<Script, Wait?>, int> Waits => new()
    {
        { "next frame", _ => null, 1 },
        { "half a second", _ => Wait.Seconds(0.5f), 30 },
        { "no time at all still takes a frame", _ => Wait.Seconds(0), 1 },
        { "another routine", s => Wait.For(s.StartRoutine(s.Wait(Wait.Seconds(0.1f)))), 6 },
        { "a finished task", _ => Wait.For(Task.CompletedTask), 1 },
    };

    [Theory, MemberData(nameof(Waits))]
    public void A_routine_goes_on_after(string what, Func<Script, Wait?> wait, int frames)
    {
        using var test = new TestStage();
        var script = Open(test);
        var routine = script.StartRoutine(script.Wait(wait(script)));
        // One frame less than the number, so that a wait of 30 must still be open after 29. The
        // frame allowed beyond it further down leaves room for rounding in the sum of frame times.
        for (int i = 1; i < frames; i++) test.Stage.Frame();
        Assert.False(routine.Done, what);
        test.Stage.Frame();
        if (!routine.Done) test.Stage.Frame();
        Assert.True(routine.Done, what);
    }

    [Fact]
    public void Hiding_ends_routines_but_not_timed_calls()
    {
        using var test = new TestStage();
        var script = Open(test);
        bool cleanedUp = false, called = false;
        var routine = script.StartRoutine(script.Wait(Wait.Seconds(0.2f), () => cleanedUp = true));
        script.After(0.2f, () => called = true);
        script.On = false;
        script.On = true;
        Assert.False(routine.Done);

        script.Object.Hide();
        script.Object.Show();
        Assert.AllTrue(routine.Done, cleanedUp);
        script.Object.Hide();
        test.Play(0.25f);
        Assert.True(called);
        Assert.Equal(["began"], script.Diary);
        // On an object that is hidden a routine is over as soon as it is started.
        Assert.True(script.StartRoutine(script.Wait(null)).Done);
    }

    [Fact]
    public void Timed_calls_come_in_order_repeat_and_can_be_cancelled()
    {
        using var test = new TestStage();
        var script = Open(test);
        void Tick() => script.Diary.Add("tick");
        script.After(0.1f, () => script.Diary.Add("b"));
        script.After(0.05f, () => script.Diary.Add("a"));
        // Ticks fall due at about 0, 0.1 and 0.2, which makes three within 0.25. At 0.1 the call
        // for "b", which was asked for earlier, comes before the tick.
        script.Every(0, 0.1f, Tick);
        test.Play(0.25f);
        Assert.Equal(["tick", "a", "b", "tick", "tick"], script.Diary);
        Assert.True(script.IsCallPending(Tick));
        script.CancelCalls(Tick);
        test.Play(0.5f);
        Assert.Equal(5, script.Diary.Count);
    }

    [Fact]
    public void A_wait_or_a_movement_that_fails_ends_alone()
    {
        LoggedErrors.Expect("a wait");
        LoggedErrors.Expect("a tween");
        using var test = new TestStage();
        var script = Open(test);
        bool cleanedUp = false;
        // The condition throws while the routine waits, and the setter below throws inside the
        // tween. Neither may take the other work of the stage with it, so the call at 0.1 still
        // comes.
        var routine = script.StartRoutine(script.Wait(Wait.Until(() => throw new InvalidOperationException("a wait")), () => cleanedUp = true));
        var tween = script.Object.Tween(() => 0f, _ => throw new InvalidOperationException("a tween"), 1, 1);
        script.After(0.1f, () => script.Diary.Add("call"));
        test.Play(0.2f);
        Assert.AllTrue(routine.Done, cleanedUp, tween.Done);
        Assert.Equal(["began", "call"], script.Diary);
    }

    [Fact]
    public void Nothing_is_due_while_time_stands_still_but_frames_and_real_time_go_on()
    {
        using var test = new TestStage();
        var script = Open(test);
        script.After(0, () => script.Diary.Add("call"));
        var real = script.StartRoutine(script.Wait(Wait.RealSeconds(0.1f)));
        var timed = script.StartRoutine(script.Wait(Wait.Seconds(0.1f)));
        test.Stage.Time.Scale = 0;
        test.Play(0.5f);
        Assert.AllTrue(real.Done, !timed.Done);
        Assert.DoesNotContain("call", script.Diary);
        test.Stage.Time.Scale = 1;
        test.Play(0.15f);
        Assert.True(timed.Done);
        Assert.Contains("call", script.Diary);
    }

    [Fact]
    public void What_follows_an_awaited_task_runs_on_the_main_thread()
    {
        using var test = new TestStage();
        var script = Open(test);
        int main = Environment.CurrentManagedThreadId, after = 0;
        async void Ask()
        {
            // The sleep keeps the task unfinished when it is awaited. With a finished one Ask
            // would run straight on and show nothing about threads.
            await Task.Run(() => Thread.Sleep(5));
            after = Environment.CurrentManagedThreadId;
        }
        script.After(0, Ask);
        test.Stage.PlayUntil(() => after != 0);
        Assert.Equal(main, after);
    }

    [Fact]
    public void However_quick_another_thread_is_its_answer_comes_with_the_next_frame()
    {
        using var test = new TestStage();
        var answer = test.Stage.Await(Task.CompletedTask);
        Assert.NoneTrue(answer.IsCompleted, test.Stage.IsWaiting);
        test.Stage.Frame();
        Assert.True(answer.IsCompleted);
    }
}
