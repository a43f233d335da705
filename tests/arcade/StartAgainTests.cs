using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common;
using Zeza_Common.Bubbles;

namespace Zeza.Tests;

/// <summary>Who starts a half played level again finds it as it was when he came, and his moves do what they did.</summary>
public sealed class StartAgainTests
{
    static readonly Dictionary<int, string> levelKeys = new()
    {
        [10] = "level", [11] = Zeza_Common.Earned_Coins.P11.MainManager.LevelKey, [12] = Zeza_Common.VoviDidud.CellarLevels.LevelKey,
    };

    [Theory]
    [InlineData(2, "start-again", 3)]
    [InlineData(2, "start-again", 17)]
    [InlineData(3, "restart", 0)]
    [InlineData(3, "restart", 9)]
    [InlineData(4, "again-key", 0)]
    [InlineData(4, "again-key", 12)]
    [InlineData(10, "replay", 1)]
    [InlineData(10, "replay", 40)]
    [InlineData(11, "start-again", 5)]
    [InlineData(11, "start-again", 60)]
    [InlineData(12, "start-again", 0)]
    [InlineData(12, "start-again", 20)]
    [InlineData(12, "start-again", 23)]
    [InlineData(12, "start-again", 45)]
    [InlineData(16, "again-key", 0)]
    [InlineData(16, "again-key", 30)]
    public void A_half_played_level_begins_as_it_first_did(int state, string again, int level)
    {
        using var run = levelKeys.TryGetValue(state, out string? key)
            ? new ArcadeRun(state, prepare: fresh => fresh.Stage.Prefs.Set(key, level))
            : new ArcadeRun(state, progress: level);
        if (run.Sees("understood")) run.Do("tap understood; wait 0.3");
        var start = Looks(run);
        PlayHalf(run, state);
        var half = Looks(run);
        Assert.NotEmpty(half.Steady.Except(start.Ever));
        Assert.True(run.Stage.Hears(() => run.Do($"tap {again}")));
        AssertSame(start, Looks(run));
        if (state == 3) return; // Its beans never roll twice the same way.
        PlayHalf(run, state);
        AssertSame(half, Looks(run));
    }

    [Theory]
    [InlineData(6)]
    [InlineData(8)]
    [InlineData(9)]
    public void A_round_begins_as_the_lost_one_did(int state)
    {
        using var run = new ArcadeRun(state, progress: 99);
        if (state == 9) run.Do("tap start");
        var start = Looks(run);
        Lose(run, state);
        run.Until(() => run.Shell.RestartPanelObj!.Active);
        run.Do("wait 1.1; tap again");
        AssertSame(start, Looks(run));
    }

    static void Lose(ArcadeRun run, int state)
    {
        if (state == 6)
        {
            run.Do("key space; wait 0.15");
            new MothPilot(run.Player).FlyPastTheLesson();
        }
        else if (state == 8) TrayTests.Fill(run);
        else for (int shot = 0; !run.Shell.RestartPanelObj!.Active; shot++)
        {
            run.Player.Fire(30 + shot * 47 % 121);
            run.Until(() => run.Find<CannonController>().CanFire || run.Shell.RestartPanelObj.Active);
        }
    }

    /// <summary>What could be seen in two seconds all the time, and what at any time.</summary>
    sealed record Sight(HashSet<string> Steady, HashSet<string> Ever);

    static void AssertSame(Sight expected, Sight seen) =>
        Assert.Equal(("", ""), (string.Join('\n', expected.Steady.Except(seen.Ever)), string.Join('\n', seen.Steady.Except(expected.Ever))));

    /// <summary>Looks at everything but the hand: where it is, how it looks, and both together.</summary>
    static Sight Looks(ArcadeRun run)
    {
        // Which pieces and colours come is left to chance, and the dotted line has the ball's.
        run.Stage.Find.First<Zeza_Common.ExtraHex.Manager>()?.spwanObjects(1);
        var balls = run.Stage.Find.First<BallShooterManager>()?.Pool.Looks.ConvertAll(look => look.Face) ?? [];

        run.Player.Play(2);
        run.Player.MoveTo(new Vec(0, 100));
        run.Player.MoveTo(default);
        var sight = new Sight(Now(), Now());
        for (int glance = 0; glance < 12; glance++)
        {
            run.Player.Play(0.17f);
            sight.Steady.IntersectWith(Now());
            sight.Ever.UnionWith(Now());
        }
        return sight;

        HashSet<string> Now() => [.. run.Stage.Find.Objects().Where(Counts).SelectMany(Look)];
        bool Counts(SceneObject thing) =>
            thing is { Alpha: > 0, Name: not "dot" } && thing.Get<Particles>() is null && thing.GetInParents<Hand>() is null && thing != run.Shell.StarText.Object;

        string[] Look(SceneObject thing)
        {
            string turn = thing.Get<Body>() is null ? $"{Math.Round(thing.Turn)}" : "as it has rolled";
            string place = $"{Math.Round(thing.At.X) + 0.0},{Math.Round(thing.At.Y) + 0.0} {turn}";
            string looks = $"{thing.Scale.X:0.0} {thing.Scale.Y:0.0} {thing.Alpha:0.00} {thing.Get<Label>()?.Text}"
                + (thing.Get<Picture>() is { } picture ? $" {(balls.Contains(picture.Image!) ? "a ball" : picture.Image)} {picture.Colour} {picture.Glow}" : "");
            return [$"{thing.Path} {place}", $"{thing.Path} {looks}", $"{thing.Path} {place} {looks}"];
        }
    }

    static void PlayHalf(ArcadeRun run, int state)
    {
        static IEnumerable<T> Half<T>(IReadOnlyCollection<T> moves) => moves.Take((moves.Count + 1) / 2);

        if (state == 2) foreach (string move in Half(run.Find<Zeza.ExtraPuzzle_2.Manager>().Level!.Steps)) run.Do($"tap {move}; wait 2");
        else if (state == 3) run.Do("wait 2; key left; wait 1");
        else if (state == 10) foreach (var piece in Half(run.Find<Zeza_Common.Quilt.TileRegion>().pieces.ToList())) QuiltTests.Carry(run, piece, piece.Patch.Cells[0]);
        else if (state == 11) new RoadPilot(run.Player).Play(Half(run.Find<Zeza_Common.Earned_Coins.P11.MainManager>().Level!.Steps));
        else if (state == 12) new ParcelPilot(run.Player).Play(Half(run.Find<Zeza_Common.VoviDidud.CellarLevels>().Level!.Steps));
        else foreach (int angle in Half(run.Find<LevelManager>().Level!.Solution)) run.Player.Fire(angle);
    }
}
