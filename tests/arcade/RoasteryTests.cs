/*
 * Plays the bean game, state 3, in which beans drop by the clock and gates on wheels steer them
 * into tins. Layout reads the stage now on show, Solve replays its timed presses, and each press
 * goes through Open, which chooses a wheel and then taps an arrow. LoseTry spoils an attempt on
 * purpose. Timing is measured from Manager.Began, so a solution must be started before its first
 * press is due.
 */
using Zeza.Engine;
using Zeza_Common.Zeza_Extra_3;

namespace Zeza.Tests;

public sealed class RoasteryTests
{
    /// <summary>
    /// The label counts from 1 and the files from 0: with "3" on show, the file of index 2 is
    /// loaded. Call it again after each change of stage.
    /// </summary>
    internal static StageLayout Layout(ArcadeRun run) =>
        run.Stage.Content.Data<StageLayout>(StageLayout.FileOf(int.Parse(run.Find<ZezaBallBinManager>().levelText.Text) - 1));

    /// <summary>
    /// The wheel is chosen 0.4 seconds before the moment at and the arrow tapped 0.04 before it, so
    /// for 10 they fall at 9.6 and 9.96. With at left at 0 both waits are over at once and the taps
    /// follow directly.
    /// </summary>
    static void Open(ArcadeRun run, int wheel, bool left, double at = 0)
    {
        run.Until(() => run.Stage.Time.Now >= at - 0.4, 30);
        run.Player.Tap(run.Find<Manager>().allWheels[wheel].Object.CanvasAt);
        run.Until(() => run.Stage.Time.Now >= at - 0.04);
        var game = run.Find<ZezaBallBinManager>();
        run.Player.Tap((left ? game.LeftButton : game.RightButton).CanvasAt);
    }

    internal static void Solve(ArcadeRun run, IEnumerable<StageLayout.Press> presses)
    {
        // The start is read once, before the first press, and turns the seconds of the layout into
        // absolute times.
        double began = run.Find<Manager>().Began;
        foreach (var press in presses) Open(run, press.Wheel, press.Left, began + press.Seconds);
    }

    internal static void LoseTry(ArcadeRun run)
    {
        run.Player.Play(2);
        // Opens the first wheel to the side opposite to the solution's first press, so that the
        // bean goes astray.
        Open(run, 0, !Layout(run).Solution[0].Left);
        run.Until(() => run.Shell.ResetPanelObj.Active);
    }

    [Fact]
    public void Every_stage_is_won_and_then_comes_the_first()
    {
        using var run = new ArcadeRun(3);
        for (int index = 0; index < 20; index++)
        {
            Assert.Equal($"{index + 1}", run.Find<ZezaBallBinManager>().levelText.Text);
            Solve(run, Layout(run).Solution);
            Assert.Equal(3, run.Collect());
        }
        // After the twentieth stage both the label and the stored state go back to the beginning.
        Assert.Equal(("1", 0), (run.Find<ZezaBallBinManager>().levelText.Text, run.Host.GetCurrentEarnedCoinsPuzzleState()));
    }

    [Fact]
    public void Who_is_cut_off_while_the_last_stars_wait_takes_them_and_begins_with_the_first_stage()
    {
        using var run = new ArcadeRun(3, progress: 19);
        Solve(run, Layout(run).Solution);
        run.Until(() => run.Won);
        // The win is cut off before it is collected. The restarted game must offer the same three
        // stars and not skip them on its way to stage 1.
        run.KillAndRestart();
        Assert.Equal(3, run.Collect());
        Assert.Equal("1", run.Find<ZezaBallBinManager>().levelText.Text);
    }

    /// <summary>
    /// Three stars less one for each lost try, but never below one: two tries and three tries both
    /// leave 1.
    /// </summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    [InlineData(3, 1)]
    public void Each_lost_try_lowers_the_pay(int lost, int stars)
    {
        using var run = new ArcadeRun(3);
        for (int tries = 0; tries < lost; tries++)
        {
            LoseTry(run);
            // No further bean may drop while the reset panel waits, however long the player takes.
            run.Player.Play(10);
            Assert.Equal(1, run.Find<Cannon>().BallIndex);
            run.Player.Tap(run.Shell.ResetBtn.Object.CanvasAt);
        }
        Solve(run, Layout(run).Solution);
        Assert.Equal(stars, run.Collect());
    }

    [Fact]
    public void The_beans_come_by_the_clock_alone_and_an_arrow_needs_a_chosen_wheel()
    {
        using var run = new ArcadeRun(3, progress: 2);
        var (hopper, layout) = (run.Find<Cannon>(), Layout(run));
        for (int bean = 2; bean <= layout.Beans.Count; bean++)
        {
            // Bean n is due at the start + 0.5 + (n - 1) * Delay; with a delay of 4, bean 3 comes
            // after 8.5 seconds.
            double due = run.Find<Manager>().Began + 0.5 + (bean - 1) * layout.Delay;
            run.Until(() => run.Stage.Time.Now >= due - 0.6);
            // Neither the clock nor a key may bring the bean early, and the arrows do nothing
            // because no wheel has been chosen.
            run.Do("tap clock; key space; key left; key right");
            Assert.Equal((bean - 1, false), (hopper.BallIndex, run.Find<Manager>().isMoving));
            run.Until(() => run.Stage.Time.Now >= due + 0.1);
            Assert.Equal(bean, hopper.BallIndex);
        }
    }

    [Fact]
    public void Who_only_follows_the_hand_fills_the_first_tin()
    {
        using var run = new ArcadeRun(3);
        var hand = run.Find<ZezaBallBinManager>().Hand;
        run.Player.Play(1);
        // Taps wherever the hand points and nowhere else, at most four times, and ends sooner if
        // the hand goes away.
        for (int taps = 0; taps < 4 && hand.Object.Shown; taps++)
        {
            run.Player.Tap(hand.Object.CanvasAt);
            run.Player.Play(1.5f);
        }
        Assert.Single(run.Find<Manager>().allBuckets, tin => tin.IsFilled);
    }

    [Fact]
    public void Every_bean_finds_its_sign_on_the_tin_that_takes_it_and_on_no_other()
    {
        using var run = new ArcadeRun(3, progress: 19);
        var stage = run.Find<Manager>();
        // The sign is the last part of the image name: "a-b-c" gives "c". That lets the pictures
        // of beans and tins be compared.
        static string SignOf(Picture thing) => thing.Image!.Name.Split('-')[^1];
        // Single throws if two tins share a colour code, so this also checks that each bean has
        // exactly one tin.
        Assert.Equal(stage.cannon.Balls.Select(bean => SignOf(bean.Look)), stage.cannon.Balls.Select(bean => SignOf(stage.allBuckets.Single(tin => tin.colorCode == bean.colorCode).Label)));
        Assert.Distinct(stage.allBuckets.Select(tin => SignOf(tin.Label)));
    }

    [Fact]
    public void Two_strays_lie_beside_the_tins_and_cost_one_try()
    {
        using var run = new ArcadeRun(3);
        run.Player.Play(2);
        var stage = run.Find<Manager>();
        // Both beans are thrown clear of the tins, at 5 and 6. They must stay visible, and
        // although both are lost, the pay falls by just one star, from 3 to 2.
        foreach (var (number, bean) in stage.cannon.Balls.Index()) bean.Throw(new Vec(5 + number, 0));
        run.Until(() => run.Shell.ResetPanelObj.Active);
        run.Player.Play(0.5f);
        Assert.All(stage.cannon.Balls, bean => Assert.True(bean.Object.Shown));
        run.Do("text reset/t-title \"A bean beside the tins\"");
        run.Player.Tap(run.Shell.ResetBtn.Object.CanvasAt);
        Solve(run, Layout(run).Solution);
        Assert.Equal(2, run.Collect());
    }

    [Fact]
    public void A_locked_gate_stays_shut_but_pulls_its_chain_and_an_open_gate_refuses_others()
    {
        using var run = new ArcadeRun(3, progress: 19);
        var wheels = run.Find<Manager>().allWheels;
        run.Player.Tap(wheels[2].Object.CanvasAt);
        // Wheel 2 is locked: its own gate stays at 0, but the key opens the left gate of wheel 1
        // to 45 degrees. With that gate open, the attempt on the right one is refused.
        run.Stage.Keys.Press(Key.Left);
        run.Player.Play(0.3f);
        Open(run, 1, left: false);
        run.Player.Play(0.2f);
        Assert.Equal((0, 45, 0), (wheels[2].Leftgate.Object.Turn, wheels[1].Leftgate.Object.Turn, wheels[1].Rightgate.Object.Turn));
    }

    [Fact]
    public void A_restart_forgets_the_throw_that_was_due()
    {
        // Progress 99 lies beyond the last stage and starts at stage 1. Five seconds after the
        // restart just one bean has come; a throw left over from before would make it more.
        using var run = new ArcadeRun(3, progress: 99);
        run.Do("wait 5; tap restart; wait 5");
        Assert.Equal(("1", 1), (run.Find<ZezaBallBinManager>().levelText.Text, run.Find<Cannon>().BallIndex));
    }
}
