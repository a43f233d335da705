/*
 * Searches for a sequence of flaps that keeps the moth clear of solid things and near the star,
 * and plays it through the pointer. FlyUntil carries out the first steps of a plan and then asks
 * for a new one, so errors in the forecast don't pile up. Plan spreads out possible ways step by
 * step, drops those that would hit something and merges those that are nearly alike. The field
 * rested carries the pause since the last flap from one plan into the next.
 */
using System.Runtime.CompilerServices;
using Zeza.Engine;
using Zeza_Common.Earn_Coins_P6;

namespace Zeza.Tests;

/// <summary>Flies the moth by pointer: it looks two and a half seconds ahead, and flaps no faster than a person does.</summary>
internal sealed class MothPilot(Headless player)
{
    /// <summary>
    /// Step is in frames, the others are in steps: a plan reaches 36 times 4, or 144, frames ahead,
    /// flaps are at least 12 frames apart, and after 24 frames a new plan is made.
    /// </summary>
    const int Step = 4, Steps = 36, StepsBetweenFlaps = 3, StepsOfAPlan = 6;

    const double LongestFlight = 300;

    // In world units; the moth itself has 0.375.
    const float Room = 0.6f;

    sealed record Way(float Y, float Speed, int Rested, float Cost, bool Flaps, Way? Before);

    readonly ZezaFlapManager game = ZezaFlapManager.Instance!;
    int rested = StepsBetweenFlaps;

    Stage Stage => player.Stage;

    /// <summary>Flies until something has come true or the moth has crashed.</summary>
    public void FlyUntil(Func<bool> done, [CallerArgumentExpression(nameof(done))] string? what = null)
    {
        for (double end = Stage.Time.Now + LongestFlight; game.canClick && !done();)
        {
            Assert.True(Stage.Time.Now < end, $"The moth flies and flies, and it hasn't come true: {what}.");
            foreach (bool flaps in Plan().Take(StepsOfAPlan))
            {
                rested = flaps ? 1 : rested + 1;
                if (flaps) Stage.Pointer.Press(Vec.Zero);
                player.Frame();
                if (flaps) Stage.Pointer.Release(Vec.Zero);
                // The press took one frame, so the other three of this step follow here.
                player.Play((Step - 1) * Clock.Frame);
            }
        }
    }

    IEnumerable<bool> Plan()
    {
        var moth = game.Bird.Object.WorldAt;
        float pull = Stage.Physics.Gravity.Y * game.playerRb.GravityScale;
        // The leftmost stretch that isn't yet 42 units or more behind the moth.
        var stretch = Flying(game.obstaclePool).Where(one => one.Object.WorldAt.X > moth.X - 42).MinBy(one => one.Object.WorldAt.X);
        float goal = Flying(game.coinPool).FirstOrDefault()?.Object.WorldAt.Y ?? 0;
        List<Way> ways = [new(moth.Y, game.playerRb.Velocity.Y, rested, 0, false, null)];
        for (int step = 1; step <= Steps; step++)
        {
            // The stretch comes to the moth; here the moth goes to where the stretch is now.
            float seconds = step * Step * Clock.Frame;
            // The pace is taken as Speed times distance, with distance growing by 1 a second;
            // summed over the seconds s this gives Speed times (distance times s plus half of s
            // squared).
            float x = moth.X + (stretch is null ? 0 : stretch.Speed * seconds * (stretch.distance + seconds / 2));
            var free = new Dictionary<int, bool>();
            bool IsFree(int tenths) => free.TryGetValue(tenths, out bool known) ? known : free[tenths] = IsFreeAt(new Vec(x, tenths / 10f));
            // Sorting by cost comes first, so that DistinctBy keeps the cheapest of the ways whose
            // heights round to the same eighth and whose rest is equal.
            var next = ways.SelectMany(way => way.Rested < StepsBetweenFlaps ? [Go(way, false)] : new[] { Go(way, false), Go(way, true) })
                .Where(way => IsFree((int)Math.Round(way.Y * 10)))
                .OrderBy(way => way.Cost).DistinctBy(way => (Math.Round(way.Y * 8), way.Rested)).ToList();
            // When every way is blocked, the cheapest one up to here is flown.
            if (next.Count == 0) break;
            ways = next;
        }
        var flaps = new Stack<bool>();
        // Ways are linked from the last to the first; the stack turns their flaps into flying
        // order.
        for (var way = ways[0]; way.Before is not null; way = way.Before) flaps.Push(way.Flaps);
        return flaps.Count > 0 ? flaps : [false];

        Way Go(Way from, bool flap)
        {
            var (y, speed) = (from.Y, flap ? game.jumpForce : from.Speed);
            for (int frame = 0; frame < Step; frame++) y += (speed += pull * Clock.Frame) * Clock.Frame;
            return new Way(y, speed, flap ? 1 : from.Rested + 1, from.Cost + Math.Abs(y - goal), flap, from);
        }
    }

    bool IsFreeAt(Vec place) => Stage.Physics.Circle(place, Room).All(other => other.Trigger || other.Object == game.Bird.Object);

    static IEnumerable<ZezaFlapIdentity> Flying(SceneObject pool) => pool.GetInChildren<ZezaFlapIdentity>();
}
