/*
 * Checks how an Animator poses a thing, passes from clip to clip and makes the calls set in its
 * clips. Open builds one thing with three clips, idle, open and shut, and a list in which the
 * calls leave their names. Tests then play or trigger clips, let frames go by on a TestStage, and
 * compare the thing's pose, the clip in play and that list.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public class AnimatorTests
{
    static (Animator Animator, SceneObject Thing, List<string> Calls) Open(TestStage test)
    {
        Animator animator = null!;
        SceneObject thing = null!;
        var calls = new List<string>();
        test.Open(scene =>
        {
            thing = new SceneObject(scene, "thing") { At = new Vec(10, 0) };
            var note = new ClipCall { At = 0.1f };
            note.Do.Add(() => calls.Add("first"));
            var late = new ClipCall { At = 0.15f };
            late.Do.Add(() => calls.Add("second"));
            animator = thing.Add<Animator>();
            // The first clip plays on opening and moves the thing from 10,0 to 0,0. In the second,
            // late is listed before note on purpose: calls must go by their time, not by their
            // place in the list.
            animator.Clips =
            [
                new() { Name = "idle", Actions = [new ClipMove { To = new Vec(0, 0) }] },
                new() { Name = "open", Trigger = "go", From = ["idle"], Actions = [new ClipTurn { By = 90, For = 0.4f }, late, note] },
                new() { Name = "shut", Next = "idle", Actions = [new ClipScale { To = new Vec(2, 2), For = 0.2f }, new ClipMove { By = new Vec(5, 0) }] },
            ];
        });
        return (animator, thing, calls);
    }

    /// <summary>
    /// Both turns count from the rest, so the way between them is second minus first: with 340 and
    /// 360 the thing goes 20, and with 0 and -720 it goes two whole rounds back.
    /// </summary>
    [Theory]
    [InlineData(0, -7, 7, 14)]
    [InlineData(-10, 20, 0, -20)]
    [InlineData(0, 0, -720, -720)]
    [InlineData(0, -180, -360, -180)]
    [InlineData(30, 340, 360, 20)]
    public void A_turn_goes_on_from_the_one_before_it_without_a_spin(float rest, float first, float second, float way)
    {
        using var test = new TestStage();
        var thing = test.Open(scene => new SceneObject(scene, "thing") { Turn = rest }.Add<Animator>().Clips =
            [new() { Name = "turns", Actions = [new ClipTurn { By = first }, new ClipTurn { By = second, At = 0.5f, For = 1 }] }]).Roots[0];
        var player = new Headless(test.Stage);
        player.Play(0.2f);
        float gone = 0, before = thing.Turn;
        // Adds up the small turns of single frames, each folded into -180 to 180. A Turn that
        // wraps from 359 to 1 thus counts as 2, not as -358.
        player.Played += () => (gone, before) = (gone + MathF.IEEERemainder(thing.Turn - before, 360), thing.Turn);
        player.Play(2);
        Assert.Equal(way, gone, 0.1f);
    }

    [Fact]
    public void Poses_add_up_and_a_jump_makes_no_calls()
    {
        using var test = new TestStage();
        var (animator, thing, calls) = Open(test);
        Assert.Equal(Vec.Zero, thing.At);
        animator.Play("open", 1);
        animator.Play("shut", 1);
        Assert.Equal((90f, new Vec(2, 2)), (thing.Turn, thing.Scale));
        Assert.Equal(new Vec(15, 0), thing.At); // away from where the scene put it, not from where the first clip did
        test.Play(0.1f);
        // The clip shut names idle as its next. As idle has no turn of its own, the 90 degrees
        // from open stay.
        Assert.Equal("idle", animator.State!.Name);
        Assert.Equal(90, thing.Turn);
        Assert.Empty(calls);
    }

    /// <summary>
    /// In 0.9 seconds, rounds of 0.25 begin at 0, 0.25, 0.5 and 0.75, which makes four calls.
    /// </summary>
    [Fact]
    public void A_loop_makes_its_first_call_in_each_round()
    {
        using var test = new TestStage();
        var (animator, _, calls) = Open(test);
        var bell = new ClipCall();
        bell.Do.Add(() => calls.Add("bell"));
        animator.Clips = [new() { Name = "ringing", Loop = true, Length = 0.25f, Actions = [bell] }];
        animator.Play("ringing");
        test.Play(0.9f);
        Assert.Equal(["bell", "bell", "bell", "bell"], calls);
    }

    [Fact]
    public void A_trigger_set_while_hidden_acts_when_shown_and_a_long_frame_makes_all_calls_in_order()
    {
        using var test = new TestStage();
        var (animator, thing, calls) = Open(test);
        thing.Hide();
        animator.Trigger("go");
        test.Play(0.5f);
        Assert.Equal("idle", animator.State!.Name);
        thing.Show();
        // Show acts on the waiting trigger at once, with no frame in between.
        Assert.Equal("open", animator.State!.Name);
        animator.Speed = 0;
        test.Play(0.5f);
        Assert.Empty(calls);
        // At this speed a single frame passes both 0.1 and 0.15, so neither call may be lost or
        // swapped.
        animator.Speed = 15;
        test.Stage.Frame();
        Assert.Equal(["first", "second"], calls);
        animator.Speed = 1;
        test.Play(0.5f);
        Assert.Equal(90, thing.Turn);
        // The clip open can be entered from idle alone, so a second go while it is in play must
        // not start it again.
        animator.Trigger("go");
        Assert.Equal(1, animator.Progress);
    }
}
