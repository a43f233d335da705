/*
 * Checks the tweens that move, turn and fade a thing over time, and the ease curves that shape
 * them. Most tests open a stage with one bare thing, start a tween on it, play a measured time and
 * look at where it stands and which callbacks ran. The last two need no stage: they ask the curves
 * for their values directly.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public class TweenTests
{
    static SceneObject Open(TestStage test)
    {
        SceneObject thing = null!;
        test.Open(scene => thing = new SceneObject(scene, "thing"));
        return thing;
    }

    [Fact]
    public void Ends_exactly_on_its_value_then_calls_back_also_while_hidden()
    {
        using var test = new TestStage();
        var thing = Open(test);
        Vec? atEnd = null;
        // OutBack shoots past its goal on the way, so the exact 3 and 1 below show that the end
        // value itself is set, and set before the callback runs. Hiding the thing must not stop
        // the clock.
        thing.MoveTo(new Vec(3, 1), 0.5f).With(Ease.OutBack).Then(() => atEnd = thing.WorldAt);
        thing.Hide();
        test.Play(0.4f);
        Assert.Null(atEnd);
        test.Play(0.1f);
        Assert.Equal((3f, 1f), (atEnd!.Value.X, atEnd.Value.Y));
    }

    [Fact]
    public void A_destroyed_target_or_a_kill_drops_it_without_a_call()
    {
        using var test = new TestStage();
        var thing = Open(test);
        var other = new SceneObject(thing.Scene, "other");
        int calls = 0;
        thing.FadeTo(0, 0.1f).Then(() => calls++).Kill();
        other.FadeTo(0, 0.1f).Then(() => calls++);
        other.Destroy();
        test.Play(0.3f);
        // Alpha is still 1: the killed fade didn't jump to its end.
        Assert.Equal((0, 1f), (calls, thing.Alpha));
    }

    [Fact]
    public void Turns_the_short_way_or_by_more_than_a_round()
    {
        using var test = new TestStage();
        var thing = Open(test);
        thing.Turn = 350;
        thing.TurnTo(20, 1).With(Ease.Linear);
        test.Play(1 / 3f);
        // From 350 to 20 the short way is 30 degrees forward, so a third of the time brings it to
        // 360. The long way back would be at 240 by now.
        Assert.Equal(0, MathF.IEEERemainder(thing.Turn, 360), 0.1);
        test.Play(1);
        thing.TurnBy(720 + 15, 0.2f);
        test.Play(0.25f);
        // 20 plus 735 is 755, which is 35 after two full rounds.
        Assert.Equal(35, thing.Turn, 0.001);
    }

    [Fact]
    public void Sequences_run_in_order_and_repeat()
    {
        using var test = new TestStage();
        var thing = Open(test);
        var diary = new List<string>();
        // Both moves are made while the chain is being built, yet each has to wait for its turn in
        // the sequence. One round takes 0.2 + 0.1 + 0.2 = 0.5 seconds, so 1.1 seconds hold both
        // rounds.
        thing.Sequence()
            .Call(() => diary.Add("start"))
            .Next(thing.MoveLocalTo(new Vec(10, 0), 0.2f).Then(() => diary.Add($"right {thing.At.X}")))
            .Pause(0.1f)
            .Next(thing.MoveLocalTo(new Vec(0, 0), 0.2f).Then(() => diary.Add($"back {thing.At.X}")))
            .Repeat(2);
        test.Play(1.1f);
        Assert.Equal(["start", "right 10", "back 0", "start", "right 10", "back 0"], diary);
    }

    [Fact]
    public void Every_curve_begins_at_0_and_ends_at_1()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0.00001f), 0.01);
            Assert.Equal(1, ease.At(0.99999f), 0.01);
        }
        Assert.Equal(0.25f, Ease.InQuad.At(0.5f), 0.001);
        Assert.Equal(0.75f, Ease.OutQuad.At(0.5f), 0.001);
        // These two overshoot, so a curve's values must not be clamped to 1.
        Assert.AllTrue(Ease.OutBack.At(0.7f) > 1, Ease.OutElastic.At(0.2f) > 1);
    }

    /// <summary>The share of the way after each eighth of the time; the other two of a curve are the same, mirrored and halved.</summary>
    [Theory]
    [InlineData("Sine", 0.019f, 0.076f, 0.169f, 0.293f, 0.444f, 0.617f, 0.805f)]
    [InlineData("Quad", 0.016f, 0.062f, 0.141f, 0.25f, 0.391f, 0.562f, 0.766f)]
    [InlineData("Cubic", 0.002f, 0.016f, 0.053f, 0.125f, 0.244f, 0.422f, 0.67f)]
    [InlineData("Quart", 0f, 0.004f, 0.02f, 0.062f, 0.153f, 0.316f, 0.586f)]
    [InlineData("Quint", 0f, 0.001f, 0.007f, 0.031f, 0.095f, 0.237f, 0.513f)]
    [InlineData("Expo", 0.002f, 0.006f, 0.013f, 0.031f, 0.074f, 0.177f, 0.42f)]
    [InlineData("Circ", 0.008f, 0.032f, 0.073f, 0.134f, 0.219f, 0.339f, 0.516f)]
    [InlineData("Elastic", 0.002f, -0.006f, 0.011f, -0.016f, 0f, 0.088f, -0.364f)]
    [InlineData("Back", -0.021f, -0.064f, -0.097f, -0.088f, -0.005f, 0.183f, 0.507f)]
    [InlineData("Bounce", 0.038f, 0.027f, 0.202f, 0.234f, 0.03f, 0.527f, 0.882f)]
    public void Each_curve_goes_its_own_way(string curve, params float[] way)
    {
        Ease Named(string how) => Enum.Parse<Ease>(how + curve);
        for (int eighth = 1; eighth < 8; eighth++)
        {
            float time = eighth / 8f, share = way[eighth - 1];
            // Quad at the fourth eighth: In gives 0.25 at 0.5, Out gives 0.75 at 0.5, and InOut
            // gives 0.125 at 0.25 and 0.875 at 0.75. The tolerance leaves room for the table's
            // three decimals.
            Assert.Equal(share, Named("In").At(time), 0.0016);
            Assert.Equal(1 - share, Named("Out").At(1 - time), 0.0016);
            Assert.Equal(share / 2, Named("InOut").At(time / 2), 0.0016);
            Assert.Equal(1 - share / 2, Named("InOut").At(1 - time / 2), 0.0016);
        }
    }
}
