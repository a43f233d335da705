/*
 * Gathers lines from the engine's content check, the rule texts, the levels' own faults and the
 * text check, each marked as a fault or a mere note. Run prints them and makes the exit code from
 * the marks. Lines does the gathering, and its CheckLevel is called back with written scenes
 * during the engine's check.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>Reads and builds content files as the game does, and tells all that is wrong with them.</summary>
internal static class Check
{
    public static readonly Command Command = new("check", "[SCENE|LEVEL…] " + Workshop.Usage, """
        Checks these scenes, or every scene, template, data file, drawing and text of content and drafts: one line a fault, exit code 1 if there is any.
            Texts that aren't translated yet are told, but no fault. What a draft lacks to be a whole level is a fault only when it is named.
        """, Run);

    static int Run(string[] arguments)
    {
        var (scenes, options) = Arguments.Read(arguments, Workshop.Names);
        // An option takes two words, so one scene and one option account for three arguments; a
        // fourth would be left over and shows wrong usage.
        if (scenes.Length + 2 * options.Count < arguments.Length) return Arguments.Wrong(Command);
        var lines = Lines(Workshop.Of(options), [.. scenes.Select(Workshop.SceneOf)]);
        foreach (var (line, _) in lines) Console.WriteLine(line);
        return lines.Exists(line => line.IsFault) ? 1 : 0;
    }

    /// <param name="scenes">None means all that there is.</param>
    public static List<(string Line, bool IsFault)> Lines(Workshop workshop, string[] scenes)
    {
        string content = workshop.Options.ContentFolder;
        using var data = new TempFolder("check");
        using var stage = workshop.Begin(data.Path);
        var lines = new List<(string Line, bool IsFault)>();
        var rules = new RuleTexts(content);
        // Inserted at the front, so the engine's faults come before the lines that CheckLevel has
        // appended in the meantime.
        lines.InsertRange(0, stage.Content.Check(scenes, CheckLevel).Select(fault => (fault.ToString(), true)));
        if (scenes.Length == 0)
        {
            lines.AddRange(TextCheck.Check(content));
            // Notes on drafts are dropped here; only faults in their texts are told.
            if (Directory.Exists(workshop.Drafts)) lines.AddRange(TextCheck.Check(content, workshop.Drafts).Where(line => line.IsFault));
        }
        // The same text is told once, unless it stands there both as a fault and as a note.
        return [.. lines.Distinct()];

        void CheckLevel(WrittenScene scene)
        {
            lines.AddRange(rules.Faults(scene).Select(fault => (fault.ToString(), true)));
            if (WrittenLevel.Of(scene, workshop) is not { } level) return;
            var faults = level.Faults();
            // When everything is checked, a draft with five faults gives one note, which leaves
            // the exit code alone.
            if (scenes.Length == 0 && level.Folder.StartsWith(workshop.Drafts, StringComparison.Ordinal))
            {
                if (faults.Count > 0) lines.Add(($"{scene.Scene.Name} is a draft, and 'check {scene.Scene.Name}' has {faults.Count} things to say of it", false));
                return;
            }
            lines.AddRange(faults.Select(fault => (fault.ToString(), true)));
            if (scenes.Length > 0) lines.AddRange(TextCheck.Check(content, level.Folder));
        }
    }
}
