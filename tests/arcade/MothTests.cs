using Zeza.Engine;
using Zeza_Common.Earn_Coins_P6;

namespace Zeza.Tests;

public sealed class MothTests
{
    [Fact]
    public void Nothing_hurts_and_nothing_passes_by_until_one_has_kept_the_moth_at_its_height()
    {
        using var run = new ArcadeRun(6);
        var game = run.Find<ZezaFlapManager>();
        run.Do("tap take-off; wait 3");
        Assert.Equal(game.Bird.Object.WorldAt.Y, game.Hand.Object.WorldAt.Y, 1f); // It shows what to do beside the moth.
        var star = game.coinPool.Children[0];
        var at = star.WorldAt;
        run.Do("wait 30; see t-rule");
        Assert.Equal((true, true, at), (game.canClick, star.Shown, star.WorldAt));

        for (int beat = 0; beat < 30; beat++) run.Do("tap 0,0; wait 0.1"); // up into the wires
        Assert.True(game is { canClick: true, IsLearning: true });

        new MothPilot(run.Player).FlyUntil(() => !game.IsLearning);
        run.Do("wait restart; hidden t-rule; key space; key enter; wait 0.5; see restart; wait 0.6; key space; wait 0.5; hidden restart; see take-off; see t-rule");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(12)]
    public void There_is_a_way_through_every_stretch(int stage)
    {
        using var run = new ArcadeRun(6, progress: 1);
        var game = run.Find<ZezaFlapManager>();
        Assert.Equal(8, game.obstaclePool.Children.Count);
        foreach (var stretch in game.obstaclePool.Children)
            foreach (float height in (float[])[-game.coinY, game.coinY])
            {
                game.resetGame();
                TakeOff(run);
                game.StopRoutines(); // nothing else is to come
                foreach (var thing in game.obstaclePool.Children) thing.Hide();
                (game.mainParaSpeed, game.obstacleCurrentCount) = (game.speedStages[stage], game.Course.IndexOf(stretch));
                game.SpawnObstacle();
                Assert.True(stretch.Shown, $"{stretch.Id} never comes");
                stretch.WorldAt = new Vec(stretch.WorldAt.X, height);
                new MothPilot(run.Player).FlyUntil(() => !stretch.Shown);
                Assert.True(game.canClick, $"{stretch.Id} at {height}: crashed after {game.Bird.Object.WorldAt.X - stretch.WorldAt.X} units");
            }
    }

    [Fact]
    public void Stars_are_paid_at_once_and_some_of_them_bring_the_day_and_more_speed()
    {
        using var run = new ArcadeRun(6, progress: 1);
        var game = run.Find<ZezaFlapManager>();
        run.Do("key space; wait 0.15");
        new MothPilot(run.Player).FlyUntil(() => !game.night);
        Assert.Equal((true, false, game.speedStages[1]), (game.canClick, game.night, game.mainParaSpeed));
        Assert.InRange(run.Stars, game.coinsPerStage, game.coinsPerStage + 2);
        Assert.Equal(game.coinCount, run.Stars);

        float[] tiles = [.. game.Near.Tiles.Select(tile => tile.At.X).Order()];
        Assert.Equal(1280, tiles[1] - tiles[0], 0.5);
        Assert.Equal(1280, tiles[2] - tiles[1], 0.5);
    }

    [Fact]
    public void A_dead_moth_earns_nothing_and_the_next_run_starts_once()
    {
        using var run = new ArcadeRun(6, progress: 1);
        var game = run.Find<ZezaFlapManager>();
        TakeOff(run);
        run.Do("wait restart");
        var star = game.coinPool.Children[0];
        star.WorldAt = game.Bird.Object.WorldAt + new Vec(2, 0);
        var at = star.WorldAt;
        run.Do("wait 60");
        Assert.Equal((0, true, at), (run.Stars, game.night, star.WorldAt));

        run.Do("wait 1.1; key enter; wait 0.5; key space; key space; key space; wait 0.3");
        Assert.Equal(game.coinPool.Children.Take(2), game.coinPool.Children.Concat(game.obstaclePool.Children).Where(thing => thing.Shown));
    }

    [Fact]
    public void The_most_stars_of_a_flight_are_remembered_and_gathered_ones_come_again()
    {
        using var run = new ArcadeRun(6, progress: 1);
        foreach (int stars in (int[])[3, 2])
        {
            var game = run.Find<ZezaFlapManager>();
            TakeOff(run);
            var stretch = game.obstaclePool.Children[0];
            game.obstacleCurrentCount = game.Course.IndexOf(stretch);
            game.SpawnObstacle();
            var gathered = stretch.GetInChildren<ZezaFlapIdentity>().Where(thing => thing.objIdentity == ZezaFlapEnum.coin).Take(stars).ToList();
            Assert.Equal(2, gathered.Count);
            foreach (var star in gathered.Append(gathered[0]).Take(stars)) game.IncreaseCoinCount(star.Object);
            run.Do("wait restart; wait 1.1; key enter; wait 0.5; text t-record 3");
        }
        run.KillAndRestart();
        run.Do("text t-record 3");
    }

    [Fact]
    public void The_moth_goes_home_in_mid_flight_with_its_stars()
    {
        using var run = new ArcadeRun(6, progress: 1);
        run.Do("tap take-off; wait 0.3");
        var game = run.Find<ZezaFlapManager>();
        game.IncreaseCoinCount(game.coinPool.Children[0]);
        run.Do("tap corner/home; wait 4; scene NewMainMenu");
        Assert.Equal(1, run.Stars);
    }

    static void TakeOff(ArcadeRun run)
    {
        run.Do("tap take-off; wait 0.15");
        new MothPilot(run.Player).FlyPastTheLesson();
    }
}
