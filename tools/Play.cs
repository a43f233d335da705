/*
 * Hands a script of steps to Playing.In, which opens the scene, runs them and turns the outcome
 * into the exit code.
 */
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Plays a scene from a file of steps and tells whether all went as expected.</summary>
internal static class Play
{
    public static readonly Command Command = new("play", "SCENE SCRIPT " + Playing.Options,
        "Plays the steps of a file in a scene, as fast as it can; exit code 1 if one can't be done, something isn't as expected or an error is logged.", Run);

    static int Run(string[] arguments)
    {
        var (plain, options) = Arguments.Read(arguments, Playing.Names);
        if (plain is not [var scene, var script]) return Arguments.Wrong(Command);
        // The script is read once the scene is open. If that fails with an IOException, Playing.In
        // lets it pass, and the main program reports it and returns 1.
        return Playing.In(scene, options, player => new Steps(player).Do(File.ReadAllText(script)),
            success: player => FormattableString.Invariant($"{Path.GetFileName(script)}: all as expected after {player.Stage.Time.RealNow:0.0} s"));
    }
}
