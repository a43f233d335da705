/*
 * Asks a headless stage for each scene and each template of the named content folder, and only
 * then calls Drawing.KeepMeasures, which needs that pass behind it to have something to keep.
 */
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Measures the drawings of a published game.</summary>
internal static class Measure
{
    public static readonly Command Command = new("measure", "CONTENT",
        "Leaves in a content folder what the layers of all its drawings cover, so that levels open sooner the first time. Publishing the game does so.", Run);

    static int Run(string[] arguments)
    {
        if (arguments is not [var content]) return Arguments.Wrong(Command);
        using var data = new TempFolder("measure");
        // Usings end in reverse order, so the stage is closed before the temporary folder that
        // holds its data and cache is deleted.
        using var stage = Game.Begin(new StageOptions { Headless = true, ContentFolder = Path.GetFullPath(content), DataFolder = data.Path, CacheFolder = Path.Combine(data.Path, "drawings") });
        foreach (string scene in stage.Content.SceneNames) stage.Content.Scene(scene);
        // A template goes by its path below templates, without the extension:
        // templates/rooms/door.template is asked for as rooms/door.
        foreach (string template in Directory.EnumerateFiles(Path.Combine(content, "templates"), "*.template", SearchOption.AllDirectories))
            stage.Content.Template(Path.GetRelativePath(Path.Combine(content, "templates"), Path.ChangeExtension(template, null)));
        Drawing.KeepMeasures();
        return 0;
    }
}
