/*
 * Checks when stars and stretches appear, whether the stretches can be flown through, what a star
 * pays and what a hit leaves behind. TakeOff starts a flight, and Flying lists what is shown from
 * the two pools. Where skill is needed a MothPilot steers; elsewhere tests call SpawnObstacle,
 * IncreaseCoinCount or GameOver themselves to reach a state at once. The pools are used in the
 * order of their children, so Children[0] comes first in a flight.
 */
using Zeza.Engine;
using Zeza_Common.Earn_Coins_P6;

namespace Zeza.Tests;

public sealed class MothTests
{
    [Fact]
    public void A_star_comes_at_once_and_then_one_thing_every_eight_seconds_in_the_order_of_their_pools()
    {
        using var run = new ArcadeRun(6);
        var game = run.Find<ZezaFlapManager>();
        // The second round shows that a restart sets both pools back to their first child.
        for (int flight = 0; flight < 2; flight++)
        {
            TakeOff(run);
            Assert.Equal(game.coinPool.Children[0], Assert.Single(Flying(game)));
            Assert.InRange(game.coinPool.Children[0].WorldAt.X, 10.5f, 11.25f);
            game.playerRb.FreezeY = true; // it would fall
            run.Do("wait 7.5");
            // At 7.65 seconds after take-off nothing else has come; at 8.65 the first stretch is
            // there, and at 15.65, just short of twice eight, it is still the one thing that was
            // added.
            Assert.Equal((1, 0), (game.coinCurrentCount, game.obstacleCurrentCount));
            run.Do("wait 1");
            Assert.True(game.obstaclePool.Children[0].Shown);
            run.Do("wait 7");
            Assert.Equal((1, 1), (game.coinCurrentCount, game.obstacleCurrentCount));
            game.GameOver(game.Bird.Object);
            run.Do("wait 0.4; tap again; wait 0.5; see take-off; see t-rule");
        }
    }

    [Fact]
    public void The_first_hit_ends_the_flight()
    {
        using var run = new ArcadeRun(6);
        run.Do("tap take-off; wait 0.3; hidden t-rule; wait restart; key space; wait 0.5; hidden restart; see take-off; see t-rule");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(12)]
    public void There_is_a_way_through_every_stretch(int stage)
    {
        using var run = new ArcadeRun(6);
        var game = run.Find<ZezaFlapManager>();
        Assert.Equal(8, game.obstaclePool.Children.Count);
        // Eight stretches at two heights, minus and plus coinY, make 16 flights for each speed
        // stage.
        foreach (var stretch in game.obstaclePool.Children)
            foreach (float height in (float[])[-game.coinY, game.coinY])
            {
                game.resetGame();
                TakeOff(run);
                game.StopRoutines(); // nothing else is to come
                foreach (var thing in game.obstaclePool.Children) thing.Hide();
                (game.mainParaSpeed, game.obstacleCurrentCount) = (game.speedStages[stage], stretch.Index);
                // Brings the stretch whose index was just put into obstacleCurrentCount. Its
                // height is set afterwards, so that one chosen while spawning can't stay.
                game.SpawnObstacle();
                Assert.True(stretch.Shown, $"{stretch.Id} never comes");
                stretch.WorldAt = new Vec(stretch.WorldAt.X, height);
                // Ends when the stretch has left or when the moth has crashed; canClick below
                // tells the two apart.
                new MothPilot(run.Player).FlyUntil(() => !stretch.Shown);
                Assert.True(game.canClick, $"{stretch.Id} at {height}: crashed after {game.Bird.Object.WorldAt.X - stretch.WorldAt.X} units");
            }
    }

    [Fact]
    public void Stars_are_paid_at_once_and_some_of_them_bring_the_day_and_more_speed()
    {
        using var run = new ArcadeRun(6);
        var game = run.Find<ZezaFlapManager>();
        run.Do("key space; wait 0.15");
        new MothPilot(run.Player).FlyUntil(() => !game.night);
        Assert.Equal((true, false, game.speedStages[1]), (game.canClick, game.night, game.mainParaSpeed));
        // A few stars may be gathered before the pilot looks again, so up to two more than
        // coinsPerStage are allowed.
        Assert.InRange(run.Stars, game.coinsPerStage, game.coinsPerStage + 2);
        Assert.Equal(game.coinCount, run.Stars);

        // Sorted by place, neighbouring tiles must still be 1280 apart after the change of speed,
        // or a gap or an overlap would show.
        float[] tiles = [.. game.Near.Tiles.Select(tile => tile.At.X).Order()];
        Assert.Equal(1280, tiles[1] - tiles[0], 0.5);
        Assert.Equal(1280, tiles[2] - tiles[1], 0.5);
    }

    [Fact]
    public void After_a_hit_what_flies_leaves_unless_the_moth_still_meets_it_then_day_breaks_and_nothing_new_comes_before_the_next_start()
    {
        using var run = new ArcadeRun(6);
        var game = run.Find<ZezaFlapManager>();
        TakeOff(run);
        run.Do("wait restart");
        var star = game.coinPool.Children[0];
        // Puts the star two units to the right of the fallen moth, so that they meet after the
        // hit; it must still be counted and paid.
        star.WorldAt = game.Bird.Object.WorldAt + new Vec(2, 0);
        run.Do("wait 60");
        Assert.Equal((1, 1, false), (run.Stars, game.coinCount, game.night));
        Assert.Empty(Flying(game));

        // Three presses in a row must start a single flight, so one star flies and not three.
        run.Do("key enter; wait 0.5; key space; key space; key space; wait 0.3");
        Assert.Equal([star], Flying(game));
    }

    [Fact]
    public void A_hit_right_after_the_only_star_stops_the_town_for_good()
    {
        using var run = new ArcadeRun(6);
        var game = run.Find<ZezaFlapManager>();
        TakeOff(run);
        // Star and hit follow each other with no frame between them, so nothing else can happen in
        // the game before the flight ends.
        game.IncreaseCoinCount(game.coinPool.Children[0]);
        game.GameOver(game.Bird.Object);
        run.Do("wait 2");
        Assert.Equal((true, 0), (game.night, game.mainParaSpeed));
    }

    [Fact]
    public void Stars_that_were_gathered_in_a_stretch_come_again_with_it()
    {
        using var run = new ArcadeRun(6);
        var game = run.Find<ZezaFlapManager>();
        var stretch = game.obstaclePool.Children[0];
        IEnumerable<ZezaFlapIdentity> Stars() => stretch.GetInChildren<ZezaFlapIdentity>().Where(thing => thing.objIdentity == ZezaFlapEnum.coin);
        for (int flight = 0; flight < 2; flight++)
        {
            TakeOff(run);
            game.SpawnObstacle();
            Assert.Equal(2, Stars().Count());
            // ToList takes the stars before any is gathered, so gathering can't change the
            // sequence while it is walked. The next flight must find two again.
            foreach (var star in Stars().ToList()) game.IncreaseCoinCount(star.Object);
            run.Do("wait restart; wait 0.4; key enter; wait 0.5");
        }
    }

    [Fact]
    public void The_moth_goes_home_in_mid_flight_with_its_stars()
    {
        using var run = new ArcadeRun(6);
        run.Do("tap take-off; wait 0.3");
        var game = run.Find<ZezaFlapManager>();
        // The star must reach the record at this moment, since the flight is left before it ends.
        game.IncreaseCoinCount(game.coinPool.Children[0]);
        run.Do("tap corner/home; wait 4; scene NewMainMenu");
        Assert.Equal(1, run.Stars);
    }

    static void TakeOff(ArcadeRun run) => run.Do("tap take-off; wait 0.15");

    static IEnumerable<SceneObject> Flying(ZezaFlapManager game) => game.coinPool.Children.Concat(game.obstaclePool.Children).Where(thing => thing.Shown);
}
