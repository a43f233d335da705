/*
 * Builds a stage over the content, gathers the faults that its check finds and prints them, with
 * exit code 1 if a line counts as a fault. The stage gets a new temporary data folder, which is
 * deleted at the end.
 */
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>Reads and builds content files as the game does, and tells all that is wrong with them.</summary>
internal static class Check
{
    public static readonly Command Command = new("check", "[scene…]",
        "Checks the scenes of these names, or every scene, template, data file, drawing and text of the content folder: one line a fault, exit code 1 if there is any. Texts that aren't translated yet are told, but no fault.", Run);

    static int Run(string[] scenes)
    {
        var workshop = Workshop.Of(new Dictionary<string, string>());
        using var stage = workshop.Begin(Directory.CreateTempSubdirectory("zeza-check-").FullName);
        var faults = stage.Content.Check([.. scenes.Select(Workshop.SceneOf)]).Select(fault => (Line: fault.ToString(), IsFault: true)).ToList();
        // Runs only when no scene is named. These lines may carry a false IsFault, and then they
        // are printed but leave the exit code at 0.
        if (scenes.Length == 0) faults.AddRange(TextCheck.Check(stage.Options.ContentFolder));
        foreach (var fault in faults) Console.WriteLine(fault.Line);
        Directory.Delete(stage.Options.DataFolder, recursive: true);
        return faults.Exists(f => f.IsFault) ? 1 : 0;
    }
}
