using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Plays a scene without a window for a tool: as a new player, unless a data folder is named.</summary>
internal static class Playing
{
    public const string Options = "[--data FOLDER] " + Workshop.Usage;
    public static readonly string[] Names = ["data", .. Workshop.Names];

    /// <returns>1 if it can't be played, or if an error was logged on the way.</returns>
    public static int In(string scene, Dictionary<string, string> options, Action<Headless> play, Func<Headless, string>? success = null)
    {
        int errors = 0;
        Log.Written += (level, _) =>
        {
            if (level == Log.Level.Error) Interlocked.Increment(ref errors);
        };
        using var newPlayer = options.ContainsKey("data") ? null : new TempFolder("tool");
        using var stage = Workshop.Of(options).Begin(newPlayer?.Path ?? options["data"]);
        try
        {
            var player = new Headless(stage);
            player.Open(Workshop.SceneOf(scene));
            play(player);
            if (errors > 0) throw new StepException(errors == 1 ? "An error was logged." : $"{errors} errors were logged.");
            if (success is not null) Console.WriteLine(success(player));
            return 0;
        }
        catch (Exception e) when (e is StepException or InvalidOperationException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
        finally
        {
            stage.Close();
        }
    }
}
