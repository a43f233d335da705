/*
 * Plays a scene and feeds each played frame to one Ear, which writes the wave files and gathers
 * the figures. Run sets up the ear, then Do carries out the steps and WalkThrough, if asked for,
 * plays a level afterwards. Both pass their frames to Listen, which prints what has just begun.
 * Mix sums it all up at the end.
 */
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Records what is heard in a scene, and tells which sound began with which step and how well all of it is mixed.</summary>
internal static class Hear
{
    // The walker acts as soon as he can; a player looks around before each deed. In seconds.
    const float Musing = 4;

    public static readonly Command Command = new("hear", "SCENE OUT.wav [--do STEPS] [--walk LEVEL] " + Playing.Options, """
        Plays steps as shot does and records what is heard: the whole in OUT.wav, and music, voices, ambience and effects by themselves beside it.
            Tells when each step was done and when each sound began. In the end come the figures of the mix; loudness is that of 0.4 seconds, in LUFS.
            --walk    then plays a level by its hints, at a player's leisure, and hears its talks out
        """, Run);

    static int Run(string[] arguments)
    {
        var (plain, options) = Arguments.Read(arguments, ["do", "walk", .. Playing.Names]);
        if (plain is not [var scene, var path]) return Arguments.Wrong(Command);
        // Stays open until Playing.In has returned; the wave files get their headers only when the
        // ear is disposed.
        using var ear = new Ear(path);
        return Playing.In(scene, options, player =>
        {
            Do(options.GetValueOrDefault("do", "wait 10"), player, ear);
            if (options.TryGetValue("walk", out string? level)) WalkThrough(Workshop.SceneOf(level), Workshop.Of(options), player.Stage, ear);
        }, _ => new Mix(ear).ToString());
    }

    static void Do(string script, Headless player, Ear ear)
    {
        // Hooked up before the first step, so that no frame is missed: the ear counts time by
        // calls, 1/60 second each, and a skipped frame would shift all later times.
        player.Played += () => Listen(ear, player.Stage);
        var steps = new Steps(player);
        foreach (var step in Steps.Read(script))
        {
            Tell(player.Stage, $"{step}");
            steps.Do(step);
        }
    }

    static void WalkThrough(string scene, Workshop workshop, Stage stage, Ear ear)
    {
        using var walker = new Walker(workshop, scene, new Way { Solves = true });
        walker.Played += at => Listen(ear, at);
        walker.Resting += sitting => sitting.Player.Play(Musing);
        // A walker that is stuck ends the run as a failed step, with its message kept.
        try { walker.Walk(stage); }
        catch (StuckException e) { throw new StepException(e.Message); }
    }

    static void Listen(Ear ear, Stage stage)
    {
        foreach (var begun in ear.Hear(stage)) Tell(stage, FormattableString.Invariant($"    {begun.Name} {Ear.NameOf(begun.Group)} {begun.Volume:0.##}"));
    }

    static void Tell(Stage stage, string what) => Console.WriteLine(FormattableString.Invariant($"{stage.Time.RealNow,7:0.00}  {what}"));
}
