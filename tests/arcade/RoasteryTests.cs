using Zeza.Engine;
using Zeza_Common.Zeza_Extra_3;

namespace Zeza.Tests;

public sealed class RoasteryTests
{
    static StageLayout Layout(ArcadeRun run, int index) => run.Stage.Content.Data<StageLayout>(StageLayout.FileOf(index));

    static void Open(ArcadeRun run, int wheel, bool left, double at = 0)
    {
        run.Until(() => run.Stage.Time.Now >= at - 0.4, 30);
        run.Player.Tap(run.Find<Manager>().allWheels[wheel].Object.CanvasAt);
        run.Until(() => run.Stage.Time.Now >= at - 0.04);
        var game = run.Find<ZezaBallBinManager>();
        run.Player.Tap((left ? game.LeftButton : game.RightButton).CanvasAt);
    }

    static void Solve(ArcadeRun run, int index, double began)
    {
        foreach (var press in Layout(run, index).Solution) Open(run, press.Wheel, press.Left, began + press.Seconds);
    }

    [Fact]
    public void Every_stage_is_won_and_then_comes_the_first()
    {
        using var run = new ArcadeRun(3);
        for (int index = 0; index < 20; index++)
        {
            Assert.Equal($"{index + 1}", run.Find<ZezaBallBinManager>().levelText.Text);
            Solve(run, index, run.Find<Manager>().Began);
            Assert.Equal(3, run.Collect());
        }
        Assert.Equal(("1", 0), (run.Find<ZezaBallBinManager>().levelText.Text, run.Host.GetCurrentEarnedCoinsPuzzleState()));
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    [InlineData(3, 1)]
    public void Each_lost_try_lowers_the_pay(int lost, int stars)
    {
        using var run = new ArcadeRun(3);
        for (int tries = 0; tries < lost; tries++)
        {
            run.Player.Play(2);
            Open(run, 0, !Layout(run, 0).Solution[0].Left);
            run.Until(() => run.Shell.ResetPanelObj.Active);
            run.Player.Play(10);
            Assert.Equal(1, run.Find<Cannon>().BallIndex);
            run.Player.Tap(run.Shell.ResetBtn.Object.CanvasAt);
        }
        Solve(run, 0, run.Stage.Time.Now);
        Assert.Equal(stars, run.Collect());
    }

    [Fact]
    public void The_clock_brings_the_next_bean_at_once_but_never_a_second_one()
    {
        using var run = new ArcadeRun(3);
        var (hopper, clock) = (run.Find<Cannon>(), run.Find<ZezaBallBinManager>().Clock);
        run.Player.Play(1);
        run.Player.Tap(clock.CanvasAt);
        Assert.Equal(1, hopper.BallIndex);
        Open(run, 0, Layout(run, 0).Solution[0].Left);
        run.Until(() => hopper.IsIdle, 4);
        run.Player.Tap(clock.CanvasAt);
        run.Player.Play(0.1f);
        Assert.Equal(2, hopper.BallIndex);
        run.Player.Play(1.5f);
        Open(run, 0, Layout(run, 0).Solution[1].Left);
        Assert.Equal(3, run.Collect());
    }

    [Fact]
    public void The_first_stage_waits_for_the_player_and_the_arrows_work_on_the_only_full_wheel()
    {
        using var run = new ArcadeRun(3);
        run.Player.Play(30);
        foreach (string key in new[] { Layout(run, 0).Solution[0].Left ? "left" : "right", Layout(run, 0).Solution[1].Left ? "left" : "right" })
        {
            run.Do($"key {key}; wait 30");
            Assert.False(run.Shell.ResetPanelObj.Active);
        }
        Assert.Equal(3, run.Collect());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(19)]
    public void No_stage_drops_a_bean_onto_the_first_one_while_the_player_only_looks(int stage)
    {
        using var run = new ArcadeRun(3, progress: stage);
        run.Player.Play(30);
        Assert.Equal(1, run.Find<Cannon>().BallIndex);
    }

    [Fact]
    public void Who_thinks_over_the_second_bean_has_no_third_one_dropped_onto_it()
    {
        using var run = new ArcadeRun(3, progress: 2);
        var hopper = run.Find<Cannon>();
        run.Player.Play(2);
        Open(run, 0, left: true);
        run.Until(() => hopper.BallIndex == 2, 20);
        run.Player.Play(30);
        Assert.Equal(2, hopper.BallIndex);
        Open(run, 0, left: false);
        run.Until(() => hopper.BallIndex == 3, 12);
    }

    [Fact]
    public void A_try_that_was_cut_off_between_two_beans_goes_on_by_itself()
    {
        using var run = new ArcadeRun(3, progress: 2);
        double began = run.Find<Manager>().Began;
        foreach (var press in Layout(run, 2).Solution.TakeWhile(_ => !run.Find<Manager>().allBuckets.Exists(tin => tin.IsFilled)))
        {
            Open(run, press.Wheel, press.Left, began + press.Seconds);
            run.Player.Play(1.5f);
        }
        run.KillAndRestart();
        Assert.Equal(1, run.Find<Cannon>().BallIndex);
        run.Until(() => run.Find<Cannon>().BallIndex == 2);
    }

    [Fact]
    public void Who_only_follows_the_hand_fills_the_first_tin()
    {
        using var run = new ArcadeRun(3);
        var hand = run.Find<ZezaBallBinManager>().Hand;
        run.Player.Play(1);
        for (int taps = 0; taps < 4 && hand.Object.Shown; taps++)
        {
            run.Player.Tap(hand.Object.CanvasAt);
            run.Player.Play(8);
        }
        Assert.Single(run.Find<Manager>().allBuckets, tin => tin.IsFilled);
    }

    [Fact]
    public void Every_bean_finds_its_sign_on_the_tin_that_takes_it_and_on_no_other()
    {
        using var run = new ArcadeRun(3, progress: 19);
        var stage = run.Find<Manager>();
        static string SignOf(Picture thing) => thing.Image!.Name.Split('-')[^1];
        Assert.Equal(stage.cannon.Balls.Select(bean => SignOf(bean.Look)), stage.cannon.Balls.Select(bean => SignOf(stage.allBuckets.Single(tin => tin.colorCode == bean.colorCode).Label)));
        Assert.Distinct(stage.allBuckets.Select(tin => SignOf(tin.Label)));
    }

    [Fact]
    public void Two_strays_cost_one_try()
    {
        using var run = new ArcadeRun(3);
        run.Player.Play(2);
        var stage = run.Find<Manager>();
        foreach (var (number, bean) in stage.cannon.Balls.Index()) bean.Throw(new Vec(5 + number, 0));
        run.Until(() => stage.cannon.Balls.TrueForAll(bean => !bean.Object.Shown));
        run.Player.Play(0.5f);
        run.Player.Tap(run.Shell.ResetBtn.Object.CanvasAt);
        Solve(run, 0, run.Stage.Time.Now);
        Assert.Equal(2, run.Collect());
    }

    [Fact]
    public void A_locked_gate_stays_shut_but_pulls_its_chain_and_an_open_gate_refuses_others()
    {
        using var run = new ArcadeRun(3, progress: 19);
        var wheels = run.Find<Manager>().allWheels;
        run.Player.Tap(wheels[2].Object.CanvasAt);
        run.Stage.Keys.Press(Key.Left);
        run.Player.Play(0.3f);
        Open(run, 1, left: false);
        run.Player.Play(0.2f);
        Assert.Equal((0, 45, 0), (wheels[2].Leftgate.Object.Turn, wheels[1].Leftgate.Object.Turn, wheels[1].Rightgate.Object.Turn));
    }

    [Fact]
    public void A_restart_forgets_the_throw_that_was_due()
    {
        using var run = new ArcadeRun(3, progress: 99);
        run.Do("wait 5; tap restart; wait 5");
        Assert.Equal(("1", 1), (run.Find<ZezaBallBinManager>().levelText.Text, run.Find<Cannon>().BallIndex));
    }
}
