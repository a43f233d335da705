/*
 * Plays optional steps in a scene through Playing.In and saves a picture of what is there
 * afterwards.
 */
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Takes a picture of a scene without a window, after playing some steps in it.</summary>
internal static class Shot
{
    public static readonly Command Command = new("shot", "SCENE OUT.png [--do STEPS] [--size 1920x1080] " + Playing.Options,
        $"Plays a scene without a window and takes a picture. STEPS are separated by semicolons: \"tap door; wait 2\".\n\n{Indent(Steps.Help)}", Run);

    static string Indent(string text) => "    " + text.Replace("\n", "\n    ");

    static int Run(string[] arguments)
    {
        var (plain, options) = Arguments.Read(arguments, ["do", "size", .. Playing.Names]);
        if (plain is not [var scene, var file]) return Arguments.Wrong(Command);
        // "1920x1080" becomes [1920, 1080]. A part that is no number from 1 to 8192 becomes 0,
        // which the pattern below rejects, as it does "100" or "1x2x3" for their count.
        int[] size = [.. options.GetValueOrDefault("size", "1280x720").Split('x').Select(s => int.TryParse(s, out int n) && n is > 0 and <= 8192 ? n : 0)];
        if (size is not [> 0, > 0]) return Arguments.Wrong(Command);
        // A step that throws leaves no picture. Errors that are merely logged are counted after
        // the picture is saved, so there is one despite exit code 1.
        return Playing.In(scene, options, player =>
        {
            new Steps(player).Do(options.GetValueOrDefault("do", ""));
            player.Save(file, size[0], size[1]);
        });
    }
}
