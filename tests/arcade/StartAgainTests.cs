/*
 * Compares impressions of the scene to show that a restart brings back its first state. Look lets
 * the scene come to rest and records how its things look; AssertSame rests it again and fails with
 * the changes, if there are any. The first test plays half a solution in between and, except in
 * game 3, repeats it after the restart and then kills the run. The second loses a round through
 * Lose and starts again from the panel.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common;
using Zeza_Common.Bubbles;

namespace Zeza.Tests;

/// <summary>Who starts a half played level again, or leaves it and returns, finds it as it was when he came, and his moves do what they did.</summary>
public sealed class StartAgainTests
{
    [Theory]
    [InlineData(2, "start-again", 3)]
    [InlineData(2, "start-again", 17)]
    [InlineData(3, "restart", 0)]
    [InlineData(3, "restart", 9)]
    [InlineData(4, "again-key", 0)]
    [InlineData(4, "again-key", 7)]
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
        using var run = ArcadeRun.AtLevel(state, level);
        if (run.Sees("understood")) run.Do("tap understood; wait 0.3");
        var start = Look(run);
        run.PlaySolution(half: 1);
        // Without a visible change here the comparisons below would prove nothing.
        Assert.NotNull(start.Changes(run.Player));
        var half = Look(run);
        Assert.True(run.Stage.Hears(() => run.Do($"tap {again}")));
        AssertSame(start, run);
        if (state == 3) return; // Its beans never roll twice the same way.
        run.PlaySolution(half: 1);
        AssertSame(half, run);
        // The kill comes in the half played state, but the start must come back.
        run.KillAndRestart();
        if (run.Sees("understood")) run.Do("tap understood; wait 0.3");
        AssertSame(start, run);
    }

    [Theory]
    [InlineData(6)]
    [InlineData(8)]
    [InlineData(9)]
    public void A_round_begins_as_the_lost_one_did(int state)
    {
        using var run = new ArcadeRun(state);
        if (state == 9) run.Do("tap start");
        var start = Look(run);
        Lose(run, state);
        run.Until(() => run.Shell.RestartPanelObj!.Active);
        run.Do("wait 0.4; tap again");
        AssertSame(start, run);
    }

    static void Lose(ArcadeRun run, int state)
    {
        if (state == 6) run.Do("key space; wait restart");
        else if (state == 8) TrayTests.Fill(run);
        else for (int shot = 0; !run.Shell.RestartPanelObj!.Active; shot++)
        {
            // 47 shares no factor with 121, so the shots go through all angles from 30 to 150
            // before one repeats: 30, 77, 124, 50 and so on.
            run.Player.Fire(30 + shot * 47 % 121);
            run.Until(() => run.Find<CannonController>().CanFire || run.Shell.RestartPanelObj.Active);
        }
    }

    static void AssertSame(Impression expected, ArcadeRun run)
    {
        ComeToRest(run);
        if (expected.Changes(run.Player) is { } changes) Assert.Fail(changes);
    }

    static Impression Look(ArcadeRun run)
    {
        ComeToRest(run);
        var balls = run.Stage.Find.First<BallShooterManager>()?.Pool.Looks.ConvertAll(look => look.Face) ?? [];
        // The first rule that fits is used. Loose bodies may rest a little elsewhere, so their
        // place is rounded to steps of 20: 29 gives 1, 31 gives 2. Adding 0f turns -0 into 0, as
        // the two would read differently in the text.
        return new Impression(run.Player, thing =>
            thing.Name == "dot" || thing.Get<Particles>() is not null || thing.GetInParents<Hand>() is not null || thing == run.Shell.StarText.Object ? []
            : thing.Get<Picture>() is { Image: { } face } && balls.Contains(face) ? Impression.Look(thing)[..2] // It may have any colour.
            : thing.Get<Body>() is { Kind: BodyKind.Dynamic } ? [$"{thing.Path} lies near {MathF.Round(thing.At.X / 20) + 0f},{MathF.Round(thing.At.Y / 20) + 0f}", .. Impression.Look(thing)[1..^1]]
            : Impression.Look(thing));
    }

    static void ComeToRest(ArcadeRun run)
    {
        run.Stage.Find.First<Zeza_Common.ExtraHex.Manager>()?.spwanObjects(1); // Which pieces come is left to chance.
        run.Player.Play(2);
    }
}
