using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Reads and builds content files as the game does, and tells all that is wrong with them.</summary>
internal static class Check
{
    public static readonly Command Command = new("check", "[scene…]",
        "Checks the scenes of these names, or every scene, template and data file of the content folder: one line a fault, exit code 1 if there is any.", Run);

    static int Run(string[] scenes)
    {
        using var stage = Game.Begin(new StageOptions { Headless = true, DataFolder = Directory.CreateTempSubdirectory("zeza-check-").FullName });
        var faults = stage.Content.Check(scenes);
        foreach (var fault in faults) Console.WriteLine(fault);
        Directory.Delete(stage.Options.DataFolder, recursive: true);
        return faults.Count > 0 ? 1 : 0;
    }
}
