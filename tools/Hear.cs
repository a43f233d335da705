/*
 * Plays a scene step by step and writes its sound to a file, while the console tells what happened
 * when. Listen hooks into the player's Played event before the first step, and the steps then move
 * the player on, so the recording grows as they are done.
 */
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Records what is heard in a scene, and tells which sound began with which step.</summary>
internal static class Hear
{
    public static readonly Command Command = new("hear", "SCENE OUT.wav [--do STEPS] " + Playing.Options,
        "Plays steps as shot does and records what is heard. Tells when each step was done, when each sound began, and how loud it was played.", Run);

    static int Run(string[] arguments)
    {
        var (plain, options) = Arguments.Read(arguments, ["do", .. Playing.Names]);
        if (plain is not [var scene, var path]) return Arguments.Wrong(Command);
        using var file = new WaveFile(path);
        return Playing.In(scene, options, player =>
        {
            Listen(player, file);
            var steps = new Steps(player);
            foreach (var step in Steps.Read(options.GetValueOrDefault("do", "wait 10")))
            {
                // Told before it is done, so the sounds it starts are listed below it.
                Tell(player, $"{step}");
                steps.Do(step);
            }
        });
    }

    static void Tell(Headless player, string what) => Console.WriteLine($"{player.Stage.Time.RealNow,7:0.00}  {what}");

    static void Listen(Headless player, WaveFile file)
    {
        var mixer = player.Stage.Mixer;
        var sound = new float[2 * Mixer.Rate / 60];
        IReadOnlyList<Playback> known = [];
        player.Played += () =>
        {
            // A playback that wasn't in the last list has just begun, so it is told once however
            // long it plays.
            foreach (var begun in mixer.Playing.Except(known))
            {
                // Waits until the clip is prepared, before Render is called below.
                begun.Clip.Prepare().Wait();
                Tell(player, $"    {Path.GetFileName(begun.Clip.Name)} {begun.Group} {begun.Volume:0.##}");
            }
            known = mixer.Playing;
            mixer.Render(sound);
            file.Write(sound);
        };
    }
}
